// Keeps anchors and comments together while text is copied, moved and pasted. A copy of commented text gets comments of
// its own; an anchor that came from elsewhere without its comment means nothing here and goes.
import { $$, h } from '../../shell/base/dom'
import type { Editor } from '../editing/editor'
import {
  anchorsOf,
  answersTo,
  entriesOf,
  entryOf,
  isEmptyAnchor,
  newId,
  removeAnchors,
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
      const known = new Set(entriesOf(editor).map(({ dataset }) => dataset.cid))
      for (const [id, anchors] of anchorsOf(editor))
        if (!known.has(id) && !copyEntries(editor, origins.get(id), id)) removeAnchors(editor, anchors)
    },
  }
}

function copyEntries(editor: Editor, origin: string | undefined, id: string): boolean {
  const source = origin && entryOf(editor, origin)
  if (!source) return false
  const copy = source.cloneNode(true) as HTMLElement
  copy.dataset.cid = id
  const answers = answersTo(editor, origin).map(answer => {
    const own = answer.cloneNode(true) as HTMLElement
    Object.assign(own.dataset, { cid: newId(), p: id })
    return own
  })
  storeOf(editor)?.append(copy, ...answers)
  return true
}
