// Comments as the document holds them: anchors around the commented text, and a hidden store with an entry for each
// comment and each answer.
import { keepSelection } from '../../richtext/selection/keep-selection'
import { $$, h } from '../../shell/base/dom'
import type { Editor } from '../editing/editor'
import { piecesIn, unwrap, wrap } from './marked-text'
import { nowIso } from './reviewer'

export const storeOf = ({ root }: Editor): HTMLElement | undefined => $$(':scope > .cmt-store', root)[0]

/** Comments and answers in the order of the store. */
export const entriesOf = (editor: Editor): HTMLElement[] =>
  ([...(storeOf(editor)?.children ?? [])] as HTMLElement[]).filter(({ dataset }) => dataset.cid)

export const entryOf = (editor: Editor, id: string): HTMLElement | undefined =>
  entriesOf(editor).find(({ dataset }) => dataset.cid === id)

/** The answers to each comment, the newest first; files have them in the order in which they were given. */
export function answersOf(editor: Editor): Map<string, HTMLElement[]> {
  const answers = new Map<string, HTMLElement[]>()
  for (const entry of entriesOf(editor)) {
    const { p: comment } = entry.dataset
    const known = answers.get(comment ?? '')
    if (known) known.push(entry)
    else if (comment) answers.set(comment, [entry])
  }
  for (const some of answers.values())
    some.sort((a, b) => (b.dataset.d ?? '').localeCompare(a.dataset.d ?? ''))
  return answers
}

export const answersTo = (editor: Editor, id: string): HTMLElement[] => answersOf(editor).get(id) ?? []

/** The browser can leave an anchor behind when its text goes. */
export const isEmptyAnchor = (anchor: Element): boolean => !anchor.textContent && !anchor.querySelector('img')

/** The anchors of each comment in the order of the text. */
export function anchorsOf({ root }: Editor): Map<string, HTMLElement[]> {
  const anchors = new Map<string, HTMLElement[]>()
  for (const anchor of $$('span.cmt', root)) {
    if (isEmptyAnchor(anchor)) continue
    const id = anchor.dataset.cid ?? ''
    const known = anchors.get(id)
    if (known) known.push(anchor)
    else anchors.set(id, [anchor])
  }
  return anchors
}

export const newId = (): string =>
  `c${Date.now().toString(36)}${Math.random().toString(36).slice(2, 6).padEnd(4, '0')}`

/** Marks the text of the ranges and adds an empty comment to it; none where there is nothing to mark. */
export function addComment(editor: Editor, ranges: readonly Range[], author: string): string | undefined {
  const id = newId()
  // Pictures and line breaks alone are no text, and need no mark beside it.
  const pieces = ranges.flatMap(piecesIn).filter(piece => piece instanceof Text || piece.matches('.mf'))
  keepSelection(editor, () => {
    for (const piece of pieces) wrap(piece, h('span', { class: 'cmt', 'data-cid': id }))
  })
  if (pieces.length === 0) return undefined
  const store =
    storeOf(editor) ?? editor.root.appendChild(h('div', { class: 'cmt-store', contenteditable: 'false' }))
  store.append(newEntry(id, author))
  return id
}

/** Adds an empty answer right behind the comment, before older ones. */
export function addAnswer(editor: Editor, comment: string, author: string): string {
  const answer = newEntry(newId(), author, comment)
  entryOf(editor, comment)?.after(answer)
  return answer.dataset.cid ?? ''
}

const newEntry = (id: string, author: string, comment?: string): HTMLElement =>
  h('div', { class: 'cmt-data', 'data-cid': id, 'data-a': author, 'data-d': nowIso(), 'data-p': comment })

/** Their text stays, and the caret in it. */
export function removeAnchors(editor: Editor, anchors: readonly Element[]): void {
  if (anchors.length === 0) return
  keepSelection(editor, () => anchors.forEach(unwrap))
  editor.root.normalize()
}

/** Removes a comment with its answers, or one answer. The text that it was about stays as it looks. */
export function removeComment(editor: Editor, id: string): void {
  removeAnchors(editor, anchorsOf(editor).get(id) ?? [])
  for (const entry of [entryOf(editor, id), ...answersTo(editor, id)]) entry?.remove()
  const store = storeOf(editor)
  if (store && !store.childElementCount) store.remove()
}
