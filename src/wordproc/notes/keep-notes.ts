// Keeps the texts of notes with their marks. A mark is numbered by its place in the text and a note text by its place in
// its area, so after every change each mark must have one text, in the order of the marks.
import { $$, h } from '../../shell/base/dom'
import type { Editor } from '../editing/editor'

export type NoteKind = 'fn' | 'en'
/** Their areas end the document in this order. */
export const NOTE_KINDS = ['fn', 'en'] as const

const REST = 250
const TITLE_LENGTH = 200

/** The marks of a kind in the order of the text. */
export const noteMarks = ({ root }: Editor, kind: NoteKind): HTMLElement[] =>
  $$(`sup.${kind}-ref`, root).filter(mark => !mark.closest('.notes'))

export const noteArea = ({ root }: Editor, kind: NoteKind): HTMLElement | undefined =>
  $$(`:scope > .${kind}-area`, root)[0]

export const kindOf = (element: Element): NoteKind => (/\bfn-/.test(element.className) ? 'fn' : 'en')

export const newNoteId = (kind: NoteKind): string =>
  `${kind}${Date.now().toString(36)}${Math.random().toString(36).slice(2, 6)}`

/** Sees to the notes when changes rest. */
export function startNotes(editor: Editor): void {
  editor.refresh({ delay: REST, while: 'sup.fn-ref,sup.en-ref,.notes', run: () => repairNotes(editor) })
}

/** Texts without a mark, by their ids. Each waits for its mark, which may be pasted. */
const waiting = new WeakMap<Editor, Map<string, Element>>()

export function waitingTexts(editor: Editor): Map<string, Element> {
  const texts = waiting.get(editor) ?? new Map()
  waiting.set(editor, texts)
  return texts
}

/** Puts texts and marks together again. */
export function repairNotes(editor: Editor): void {
  for (const kind of NOTE_KINDS) repair(editor, kind, waitingTexts(editor))
  const [first, ...others] = NOTE_KINDS.flatMap(kind => noteArea(editor, kind) ?? [])
  if (!first) return
  // What was typed behind the notes goes before them.
  const last = others.at(-1) ?? first
  for (let next = last.nextSibling; next; next = last.nextSibling) first.before(next)
  if (last !== first && first.nextSibling !== last) first.after(last)
}

function repair(editor: Editor, kind: NoteKind, gone: Map<string, Element>): void {
  const marks = noteMarks(editor, kind)
  const area = noteArea(editor, kind) ?? newArea(editor, kind, marks.length > 0)
  if (!area) return
  const texts = new Map([...area.children].map(text => [text.getAttribute('data-fn') ?? '', text]))
  const wanted = new Set<Element>()
  for (const mark of marks) {
    const id = mark.dataset.fn ?? ''
    const known = texts.get(id) ?? gone.get(id)
    const isCopy = known !== undefined && wanted.has(known)
    const text = known && !isCopy ? known : copyOf(known, kind)
    if (isCopy || !id) mark.dataset.fn = newNoteId(kind)
    if (text.getAttribute('data-fn') !== mark.dataset.fn) text.setAttribute('data-fn', mark.dataset.fn ?? '')
    if (mark.contentEditable !== 'false') mark.contentEditable = 'false'
    const title = (text.textContent ?? '').trim().slice(0, TITLE_LENGTH)
    if (mark.title !== title) mark.title = title
    wanted.add(text)
  }
  for (const [id, text] of texts) if (!wanted.has(text)) gone.set(id, text)
  let place = area.firstElementChild
  for (const text of wanted)
    if (text === place) place = place.nextElementSibling
    else area.insertBefore(text, place)
  while (place) {
    const next: Element | null = place.nextElementSibling
    place.remove()
    place = next
  }
  if (wanted.size === 0) area.remove()
}

function newArea({ root }: Editor, kind: NoteKind, isNeeded: boolean): HTMLElement | undefined {
  if (!isNeeded) return undefined
  const area = h('div', { class: `notes ${kind}-area`, contenteditable: 'false' })
  const endnotes = $$(':scope > .en-area', root)[0]
  if (kind === 'fn' && endnotes) endnotes.before(area)
  else root.append(area)
  return area
}

/** The text for a mark that was copied or has none. */
function copyOf(text: Element | undefined, kind: NoteKind): Element {
  if (text) return text.cloneNode(true) as Element
  return newText(kind, h('p', null, h('br')))
}

export const newText = (kind: NoteKind, ...content: ChildNode[]): HTMLElement =>
  h('div', { class: `${kind}-body`, contenteditable: 'true' }, content)
