// Cuts a table over pages: between rows, with the header rows repeated, and never through rows that merged
// cells join, as long as those fit on a page. What is higher than a page is cut through its cells, between the
// lines of each, and begins where it stands.

import { tableGrid } from '../../../richtext/model/table-grid'
import { type Line, piecesOf } from './line-boxes'
import type { CellCut, Paper, Split } from './paper'
import { type Box, type DocPoint, EPS, isShown, type Ruler } from './ruler'

/** Lines of a cell that stay behind at least. */
const TOGETHER = 2

interface Row {
  element: HTMLTableRowElement
  box: Box
  /** Merged cells that begin in an earlier row and reach into this one. */
  joined: HTMLTableCellElement[]
}

/** Keeps what it measured: a row higher than a page is read again for each page, with all tables in its cells. */
interface TableRuler extends Ruler {
  pieces(node: Node): readonly Line[]
  /** The rows of a table inside a cell. */
  rows(table: HTMLTableElement): readonly Row[]
}

/** The page is left its turns after each break. */
export function* splitTable(table: HTMLTableElement, atTop: boolean, paper: Paper): Generator<void, Split> {
  const ruler = createTableRuler(paper.ruler)
  const head = headHeight(table, paper)
  const rows = rowsOf(table, ruler, head > 0)
  if (!rows.length) return atTop ? 'stays' : 'move'

  /** The first row of the current page. */
  let first = 0
  let fresh = atTop
  for (let index = 0; index < rows.length; ) {
    const row = rows[index]
    if (!row || row.box.bottom <= paper.limit + EPS) {
      index++
      continue
    }
    let cut = index
    while (cut > first && rows[cut]?.joined.length) cut--
    const target = rows[cut]
    const isAtTop = cut === first && fresh
    if (!isAtTop && !beginsHere(rows, cut, head, paper, ruler)) {
      if (cut === first || !target) return 'move'
      paper.turn({ kind: 'row', y: target.box.top, pt: ruler.before(target.element), head }, head)
      first = index = cut
    } else {
      const next = cutThrough(rows, cut, index, head, paper, ruler)
      if (next === null) index++
      else first = index = next
    }
    fresh = true
    yield
  }
  paper.filled++
  return 'done'
}

function createTableRuler(ruler: Ruler): TableRuler {
  const pieces = remembered((node: Node): readonly Line[] => piecesOf(node, ruler, pieces))
  return { ...ruler, pieces, rows: remembered(table => rowsOf(table, ruler, false)) }
}

function remembered<Key, Value>(measure: (key: Key) => Value): (key: Key) => Value {
  const known = new Map<Key, Value>()
  return key => {
    const value = known.get(key) ?? measure(key)
    known.set(key, value)
    return value
  }
}

/** Rows between which pages may begin: those of a header that repeats go with each page. */
function rowsOf(table: HTMLTableElement, ruler: Ruler, repeats: boolean): Row[] {
  const { rows, grid, pos } = tableGrid(table)
  return rows.flatMap((element, index) => {
    if ((repeats && element.parentElement === table.tHead) || !isShown(element)) return []
    const cells = new Set(grid[index])
    const joined = [...cells].filter(cell => cell && (pos.get(cell)?.row ?? index) < index)
    return [{ element, box: ruler.box(element), joined: joined as HTMLTableCellElement[] }]
  })
}

/**
 * Whether the row and those that merged cells join to it begin on this page although they don't fit: they are higher
 * than a page, and have room for a few lines.
 */
function beginsHere(
  rows: readonly Row[],
  first: number,
  head: number,
  { height, limit }: Paper,
  ruler: TableRuler,
): boolean {
  const row = rows[first]
  let last = first
  while (rows[last + 1]?.joined.length) last++
  if (!row || (rows[last]?.box.bottom ?? 0) - row.box.top <= height - head + EPS) return false
  return [...row.element.cells].some(cell => {
    const lines = ruler.pieces(cell)
    const staying = lines[Math.min(lines.length, TOGETHER) - 1]
    return staying && staying.bottom <= limit - edgeOf(cell) + EPS
  })
}

/** Height that the repeated header rows take. A header that would fill most of a page isn't repeated. */
function headHeight(table: HTMLTableElement, paper: Paper): number {
  if (!table.tHead || !isShown(table.tHead)) return 0
  const { top, bottom } = paper.ruler.box(table.tHead)
  return bottom - top < paper.height / 2 ? bottom - top : 0
}

/**
 * Begins a page inside rows that are higher than a page: `first` stands on it, `last` doesn't fit. Answers
 * the row with which the new page begins, or null when there is no text left to send over.
 */
function cutThrough(
  rows: readonly Row[],
  first: number,
  last: number,
  head: number,
  paper: Paper,
  ruler: TableRuler,
): number | null {
  const cut = (cells: readonly HTMLTableCellElement[], y: number) =>
    paper.isRough ? [] : cells.flatMap(cell => cutCell(cell, y, ruler))
  // Between two rows, if no merged cell has a line there that would not fit.
  for (let index = last; index > first; index--) {
    const row = rows[index]
    if (!row || row.box.top <= paper.top + EPS || beginsHere(rows, index, head, paper, ruler)) break
    const y = row.box.top
    const pieces = row.joined.flatMap(ruler.pieces)
    if (pieces.some(piece => piece.top < y - EPS && piece.bottom > paper.limit + EPS)) continue
    const cells = cut(row.joined, y)
    paper.turn({ kind: 'row', y, pt: ruler.before(row.element), head, cells }, head)
    return index
  }
  const row = rows[last]
  if (!row) return null
  const crossed = [...row.joined, ...row.element.cells]
  const edge = Math.max(0, ...crossed.map(edgeOf))
  // The highest line that doesn't fit begins the page, and in the other cells all that begin below its top.
  const y = crossed
    .flatMap(ruler.pieces)
    .filter(piece => piece.bottom > paper.limit - edge && piece.top > paper.top + EPS)
    .reduce((highest, { top }) => Math.min(highest, top), Number.POSITIVE_INFINITY)
  if (y === Number.POSITIVE_INFINITY) return null
  const cells = cut(crossed, y)
  paper.turn({ kind: 'row', y, pt: { node: row.element, offset: 0 }, head, cells }, head + edge)
  return last
}

/** Space and border between the content of a cell and its edge: a cut cell is closed and opened again. */
function edgeOf(cell: Element): number {
  const style = getComputedStyle(cell)
  const pair = (side: 'Top' | 'Bottom') =>
    Number.parseFloat(style[`padding${side}`]) + Number.parseFloat(style[`border${side}Width`])
  return Math.max(pair('Top'), pair('Bottom'))
}

/** Where the content of a cell is cut at a height. A table inside the cell is cut through its own cells. */
function cutCell(cell: HTMLTableCellElement, y: number, ruler: TableRuler): CellCut[] {
  const inner: CellCut[] = []
  const pt = pointBelow(cell, y, ruler, inner) ?? { node: cell, offset: cell.childNodes.length }
  return [{ cell, pt }, ...inner]
}

/** The point in front of the first piece that stands below a height; null when there is none. */
function pointBelow(parent: Node, y: number, ruler: TableRuler, inner: CellCut[]): DocPoint | null {
  const isBelow = (box: Box) => box.top >= y - EPS
  let offset = -1
  for (const node of parent.childNodes) {
    offset++
    const pieces = ruler.pieces(node)
    const first = pieces.find(isBelow)
    if (!first) continue
    if (pieces.every(isBelow)) return { node: parent, offset }
    if (node instanceof Text) return first.start()
    const point = node instanceof HTMLTableElement ? pointInTable(node, y, ruler, inner) : null
    return point ?? pointBelow(node, y, ruler, inner)
  }
  return null
}

function pointInTable(
  table: HTMLTableElement,
  y: number,
  ruler: TableRuler,
  inner: CellCut[],
): DocPoint | null {
  const row = ruler.rows(table).find(({ box }) => box.bottom > y + EPS)
  if (!row) return null
  const through = row.box.top < y - EPS
  for (const cell of [...row.joined, ...(through ? row.element.cells : [])])
    inner.push(...cutCell(cell, y, ruler))
  return through ? { node: row.element, offset: 0 } : ruler.before(row.element)
}
