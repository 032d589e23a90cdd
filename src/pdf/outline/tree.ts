// The outline as it is edited: entries with others under them, and the ways in which one entry moves.

export interface OutlineItem {
  title: string
  /** Counts from 1; null when nobody knows where it leads. */
  page: number | null
  /** The height on the page, in its own space; null for the whole page. */
  top: number | null
  bold: boolean
  italic: boolean
  /** From 0 to 1; null for black. */
  color: readonly number[] | null
  /** It leads out of the document. */
  url: string | null
  kids: OutlineItem[]
}

/** An entry with the list in which it stands. */
export interface OutlineRow {
  item: OutlineItem
  depth: number
  siblings: OutlineItem[]
  index: number
  parent: OutlineRow | null
}

/** Entries can be moved inwards down to here. */
export const DEEPEST = 6

export function rowsOf(siblings: OutlineItem[], parent: OutlineRow | null = null): OutlineRow[] {
  return siblings.flatMap((item, index) => {
    const row = { item, depth: parent ? parent.depth + 1 : 0, siblings, index, parent }
    return [row, ...rowsOf(item.kids, row)]
  })
}

export interface Move {
  can(row: OutlineRow): boolean
  run(row: OutlineRow): void
}

export const MOVES: Readonly<Record<'up' | 'down' | 'outdent' | 'indent' | 'remove', Move>> = {
  up: {
    can: ({ index }) => index > 0,
    run: ({ item, siblings, index }) => {
      siblings.splice(index, 1)
      siblings.splice(index - 1, 0, item)
    },
  },
  down: {
    can: ({ siblings, index }) => index < siblings.length - 1,
    run: ({ item, siblings, index }) => {
      siblings.splice(index, 1)
      siblings.splice(index + 1, 0, item)
    },
  },
  outdent: {
    can: ({ parent }) => parent !== null,
    // Those behind it come along, so that the order on the screen stays.
    run: ({ item, siblings, index, parent }) => {
      item.kids.push(...siblings.splice(index + 1))
      siblings.splice(index, 1)
      parent?.siblings.splice(parent.index + 1, 0, item)
    },
  },
  indent: {
    can: ({ index, depth }) => index > 0 && depth < DEEPEST,
    run: ({ item, siblings, index }) => {
      siblings.splice(index, 1)
      siblings[index - 1]?.kids.push(item)
    },
  },
  remove: {
    can: () => true,
    run: ({ item, siblings, index }) => void siblings.splice(index, 1, ...item.kids),
  },
}

/** Puts an entry among those of the top level, by its place in the document. */
export function insertByPlace(tree: OutlineItem[], item: OutlineItem): void {
  const isBehind = (other: OutlineItem): boolean => {
    if (!other.page || !item.page) return false
    if (other.page !== item.page) return other.page > item.page
    return other.top !== null && item.top !== null && other.top < item.top
  }
  const at = tree.findIndex(isBehind)
  tree.splice(at < 0 ? tree.length : at, 0, item)
}
