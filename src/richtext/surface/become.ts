// A step of undo brings the markup of a whole table or list, of which most often a single cell or item differs. The others
// stay as they stand, or the browser would lay out thousands of rows anew.
import { sharedEnds } from './blocks'

/** Makes an element what another is. What is equal in both isn't touched. */
export function become(old: ChildNode, fresh: ChildNode): void {
  if (!isSameFrame(old, fresh)) {
    old.replaceWith(fresh)
    return
  }
  const [before, after] = [[...old.childNodes], [...fresh.childNodes]]
  const { head, tail } = sharedEnds(before, after, (one, other) => one.isEqualNode(other))
  const [gone, come] = [before.slice(head, before.length - tail), after.slice(head, after.length - tail)]
  const [first, next] = [gone[0], come[0]]
  if (first && next && gone.length === 1 && come.length === 1) {
    become(first, next)
    return
  }
  const behind = before[before.length - tail] ?? null
  for (const node of gone) node.remove()
  for (const node of come) old.insertBefore(node, behind)
}

const FRAMES = 'table,thead,tbody,tfoot,tr,td,th,ul,ol,li'

const isSameFrame = (old: Node, fresh: Node): old is Element =>
  old instanceof Element && old.matches(FRAMES) && old.cloneNode(false).isEqualNode(fresh.cloneNode(false))
