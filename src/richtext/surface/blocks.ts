// What is known of each top-level node of the document, worked out once and again only after the node
// changed. It keeps the cost of undo steps, records and word counts at the size of the change, however long
// the document is.
import { childHolding } from '../../shell/base/dom'

export interface Blocks {
  /** Grows with every change under the root. */
  version(): number
  /** Returns a function that gives the values of all top-level nodes in order, most of them remembered. */
  memo<Value>(compute: (node: ChildNode) => Value): () => Value[]
}

export function watchBlocks(root: HTMLElement, signal: AbortSignal): Blocks {
  const memos: WeakMap<Node, unknown>[] = []
  let version = 0

  const forget = (node: Node) => {
    for (const memo of memos) memo.delete(node)
  }
  const note = (records: readonly MutationRecord[]) => {
    if (records.length) version++
    for (const { target, removedNodes } of records) {
      removedNodes.forEach(forget)
      const block = childHolding(root, target)
      if (block) forget(block)
    }
  }
  const observer = new MutationObserver(note)
  signal.addEventListener('abort', () => observer.disconnect())
  observer.observe(root, { subtree: true, childList: true, characterData: true, attributes: true })

  return {
    version() {
      note(observer.takeRecords())
      return version
    },
    memo<Value>(compute: (node: ChildNode) => Value) {
      const known = new WeakMap<Node, Value>()
      memos.push(known)
      return () => {
        note(observer.takeRecords())
        return Array.from(root.childNodes, node => {
          const before = known.get(node)
          if (before !== undefined) return before
          const value = compute(node)
          known.set(node, value)
          return value
        })
      }
    },
  }
}

/** How many values are equal at the beginning, and how many of the others at the end. */
export function sharedEnds<Value>(
  a: readonly Value[],
  b: readonly Value[],
  isSame: (one: Value, other: Value) => boolean = Object.is,
): { head: number; tail: number } {
  const length = Math.min(a.length, b.length)
  let [head, tail] = [0, 0]
  const isSameAt = (one: number, other: number) => isSame(a[one] as Value, b[other] as Value)
  while (head < length && isSameAt(head, head)) head++
  while (tail < length - head && isSameAt(a.length - 1 - tail, b.length - 1 - tail)) tail++
  return { head, tail }
}
