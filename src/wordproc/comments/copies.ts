// Keeps anchors and comments together while text is copied, moved and pasted. A copy of commented text gets comments of
// its own; an anchor that came from elsewhere without its comment means nothing here and goes.
import { $$, h } from '../../shell/base/dom'
import type { Editor } from '../editing/editor'
import {
  anchorsOf,
  answersOf,
  entriesOf,
  isEmptyAnchor,
  newId,
  removeAnchors,
  removeComment,
  storeOf,
} from './comments'

export interface Copies {
  /** Readies markup that is about to be put into the document: marks that stand there already get new ids. */
  rename(html: string): string
  /** Gives copies their texts, and takes away anchors that have none. */
  settle(): void
}

export function watchCopies(editor: Editor): Copies {
  /** The comments of which renamed anchors are copies. Their texts are made with the change, so undo takes them back. */
  const origins = new Map<string, string>()

  /** Where commented text stood twice for a while, as when it is moved or a copy is refused, one comment is left of two. */
  const dropLeftOver = () => {
    const here = anchorsOf(editor)
    const comments = entriesOf(editor)
      .filter(({ dataset }) => !dataset.p)
      .map(entry => ({ id: entry.dataset.cid ?? '', words: wordsOf(entry) }))
    const answers = answersOf(editor)
    const known = new Map(comments.filter(({ id }) => here.has(id)).map(({ id, words }) => [words, id]))
    for (const { id, words } of comments) {
      const other = known.get(words)
      if (here.has(id) || !other) continue
      // What was answered to one of them since then goes on below the other.
      const said = (answers.get(other) ?? []).map(wordsOf)
      for (const answer of answers.get(id) ?? [])
        if (!said.includes(wordsOf(answer))) answer.dataset.p = other
      removeComment(editor, id)
      // It may come back from the clipboard.
      origins.set(id, other)
    }
  }

  return {
    rename(html) {
      if (!html.includes('cmt')) return html
      const { content } = h('template', { html })
      const here = anchorsOf(editor)
      const copies = new Map<string, string>()
      for (const anchor of $$('span.cmt', content)) {
        const id = anchor.dataset.cid ?? ''
        if (!here.has(id)) continue
        const copy = copies.get(id) ?? newId()
        copies.set(id, copy)
        origins.set(copy, id)
        anchor.dataset.cid = copy
      }
      return h('div', null, content).innerHTML
    },
    settle() {
      for (const anchor of $$('span.cmt', editor.root)) if (isEmptyAnchor(anchor)) anchor.remove()
      dropLeftOver()
      const entries = new Map(entriesOf(editor).map(entry => [entry.dataset.cid, entry]))
      const missing = [...anchorsOf(editor)].filter(([id]) => !entries.has(id))
      if (missing.length === 0) return
      const answers = answersOf(editor)
      const lost: HTMLElement[] = []
      for (const [id, anchors] of missing) {
        const origin = origins.get(id)
        const source = origin && entries.get(origin)
        if (source) {
          const copy = copyOf(source, { cid: id })
          const replies = (answers.get(origin) ?? []).map(answer => copyOf(answer, { cid: newId(), p: id }))
          storeOf(editor)?.append(copy, ...replies)
          // This copy may have been copied too.
          entries.set(id, copy)
          answers.set(id, replies)
        } else lost.push(...anchors)
      }
      removeAnchors(editor, lost)
    },
  }
}

const wordsOf = ({ dataset, innerHTML }: HTMLElement): string => `${dataset.a} ${dataset.d} ${innerHTML}`

function copyOf(entry: HTMLElement, data: DOMStringMap): HTMLElement {
  const copy = entry.cloneNode(true) as HTMLElement
  Object.assign(copy.dataset, data)
  return copy
}
