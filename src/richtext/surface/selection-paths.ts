// A selection as plain data: child indexes from the document's root down to each end. It outlives the nodes,
// because the same markup always builds the same tree. Editing leaves texts split or empty where markup gives
// one text, so neighbouring texts count as one child here and empty ones as none.

export interface Point {
  path: readonly number[]
  /** Characters of a text, else children of an element. */
  offset: number
}

export interface SelectionPath {
  start: Point
  end: Point
}

/** The range as a path, or null when it isn't wholly inside the root. */
export function saveSelection(root: Node, range: Range | null | undefined): SelectionPath | null {
  const start = range && pointOf(root, range.startContainer, range.startOffset)
  const end = range && pointOf(root, range.endContainer, range.endOffset)
  return start && end ? { start, end } : null
}

/**
 * The range that a path leads to now; offsets that have become too large mean the end of their node.
 * Null when a node on the way no longer exists.
 */
export function findSelection(root: Node, saved: SelectionPath | null | undefined): Range | null {
  const start = saved && placeOf(root, saved.start)
  const end = saved && placeOf(root, saved.end)
  if (!start || !end) return null
  const range = document.createRange()
  range.setStart(...start)
  range.setEnd(...end)
  return range
}

function pointOf(root: Node, container: Node, offset: number): Point | null {
  const { parentNode } = container
  if (container instanceof Text && parentNode) {
    if (!container.data) return pointOf(root, parentNode, [...parentNode.childNodes].indexOf(container))
    let [first, before] = [container, 0]
    while (first.previousSibling instanceof Text) {
      first = first.previousSibling
      before += first.length
    }
    const path = pathTo(root, first)
    return path && { path, offset: before + offset }
  }
  const last = container.childNodes[offset - 1]
  if (last instanceof Text && last.data) return pointOf(root, last, last.length)
  const path = pathTo(root, container)
  return path && { path, offset: countBefore(container, container.childNodes[offset]) }
}

function pathTo(root: Node, node: Node): number[] | null {
  const path: number[] = []
  for (let at = node; at !== root; ) {
    if (!at.parentNode) return null
    path.unshift(countBefore(at.parentNode, at))
    at = at.parentNode
  }
  return path
}

function placeOf(root: Node, { path, offset }: Point): [Node, number] | null {
  let node: Node | undefined = root
  for (const index of path) {
    node = children(node)[index]
    if (!node) return null
  }
  if (!(node instanceof Text)) {
    const next = children(node)[offset]
    return [node, next ? [...node.childNodes].indexOf(next) : node.childNodes.length]
  }
  let [text, rest] = [node, offset]
  while (rest > text.length && text.nextSibling instanceof Text) {
    rest -= text.length
    text = text.nextSibling
  }
  return [text, Math.min(rest, text.length)]
}

/** The children as markup would build them: of neighbouring texts only the first. */
function children(parent: Node): ChildNode[] {
  let text = false
  return [...parent.childNodes].filter(child => {
    if (!(child instanceof Text)) return !(text = false)
    if (!child.data || text) return false
    return (text = true)
  })
}

function countBefore(parent: Node, stop: Node | undefined): number {
  let [count, text] = [0, false]
  for (let child = parent.firstChild; child && child !== stop; child = child.nextSibling) {
    if (!(child instanceof Text)) {
      count++
      text = false
    } else if (child.data && !text) {
      count++
      text = true
    }
  }
  return count
}
