// Copies the part of the document between two page breaks. Whatever lies wholly between them is copied as it
// is; what a break runs through is copied without the part that belongs to another page. The document itself
// stays untouched.
import type { PageBreak } from '../breaks/paper'
import type { DocPoint } from '../breaks/ruler'

/**
 * How a break divides the nodes it runs through, as places among their children or characters: the page
 * before ends at `end`, the next one begins at `begin`. They differ only in a row that is cut through all its
 * cells. A child at `end` that is cut itself belongs to both pages.
 */
export type Cut = Map<Node, { begin: number; end: number }>

export function createCut(
  root: Element,
  { pt, cells = [] }: PageBreak,
  indexOf: (node: Node) => number,
): Cut {
  const cut: Cut = new Map()
  const add = ({ node, offset }: DocPoint, top: Element) => {
    cut.set(node, { begin: offset, end: offset })
    for (let at = node; at !== top && at.parentNode; at = at.parentNode) {
      const place = indexOf(at)
      cut.set(at.parentNode, { begin: place, end: place })
    }
  }
  add(pt, root)
  for (const { cell, pt: point } of cells) {
    add(point, cell)
    // A row is cut through its cells: each page gets all of them.
    if (cell.parentNode) cut.set(cell.parentNode, { begin: 0, end: cell.parentNode.childNodes.length })
  }
  return cut
}

/** Called with each copy of an element that one of the breaks runs through. */
export type Finish = (copy: Element, source: Element) => void

export function copyBetween(source: Node, from: Cut | null, to: Cut | null, finish: Finish): Node {
  const begin = from?.get(source)?.begin
  const end = to?.get(source)?.end
  if (begin === undefined && end === undefined) return source.cloneNode(true)
  const copy = source.cloneNode(false)
  if (copy instanceof Text) {
    copy.data = copy.data.slice(begin, end)
    return copy
  }
  let index = begin ?? 0
  for (let child = source.childNodes[index] ?? null; child; child = child.nextSibling, index++) {
    if (end !== undefined && index >= end && !(index === end && to?.has(child))) break
    copy.appendChild(copyBetween(child, from, to, finish))
  }
  if (copy instanceof Element && source instanceof Element) finish(copy, source)
  return copy
}
