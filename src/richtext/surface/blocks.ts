// What is known of each top-level node of the document, worked out once and again only after the node
// changed. It keeps the cost of undo steps, records and word counts at the size of the change, however long
// the document is.
import { h } from '../../shell/ui/dom'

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
      let node: Node | null = target
      while (node && node.parentNode !== root) node = node.parentNode
      if (node) forget(node)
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

/** Marks that the screen puts on elements for the moment; they belong to no document. */
const PASSING = 'img.selected,ins[title],del[title]'

/** Markup of one node as it is stored. */
export function markupOf(node: ChildNode): string {
  if (!(node instanceof Element)) return h('div', null, node.cloneNode(true)).innerHTML
  if (!node.matches(PASSING) && !node.querySelector(PASSING)) return node.outerHTML
  const copy = h('div', null, node.cloneNode(true))
  for (const marked of copy.querySelectorAll(PASSING)) {
    marked.removeAttribute('title')
    marked.classList.remove('selected')
    if (!marked.classList.length) marked.removeAttribute('class')
  }
  return copy.innerHTML
}
