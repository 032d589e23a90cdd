// Keeps the texts of notes with their marks. A mark is numbered by its place in the text and a note text by its place in
// its area, so after every change each mark must have one text, in the order of the marks. Where letters to many people
// stand in one document, each has its own areas.
import { BEGINS_ANEW } from '../../richtext/model/pieces'
import { $$, h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import type { Editor } from '../editing/editor'

export type NoteKind = 'fn' | 'en'
/** Their areas end the document, or each letter, in this order. */
export const NOTE_KINDS = ['fn', 'en'] as const

const REST = 250
const TITLE_LENGTH = 200

/** The marks of a kind in the order of the text. */
export const noteMarks = ({ root }: Editor, kind: NoteKind): HTMLElement[] =>
  $$(`sup.${kind}-ref`, root).filter(mark => !mark.closest('.notes'))

export const noteAreas = ({ root }: Editor, kind: NoteKind): HTMLElement[] =>
  $$(`:scope > .${kind}-area`, root)

export const noteTexts = (editor: Editor, kind: NoteKind): HTMLElement[] =>
  noteAreas(editor, kind).flatMap(area => [...area.children] as HTMLElement[])

export const kindOf = (element: Element): NoteKind => (/\bfn-/.test(element.className) ? 'fn' : 'en')

export const newNoteId = (kind: NoteKind): string =>
  `${kind}${Date.now().toString(36)}${Math.random().toString(36).slice(2, 6)}`

/** Sees to the notes when changes rest. */
export function startNotes(editor: Editor): void {
  editor.on('load', () => {
    for (const kind of NOTE_KINDS) remember(editor, kind)
  })
  editor.refresh({ delay: REST, while: 'sup.fn-ref,sup.en-ref,.notes', run: () => repairNotes(editor) })
}

/** Texts by their ids, also those without a mark. Each waits for its mark, which may be pasted. */
const waiting = new WeakMap<Editor, Map<string, Element>>()

export function waitingTexts(editor: Editor): Map<string, Element> {
  const texts = waiting.get(editor) ?? new Map()
  waiting.set(editor, texts)
  return texts
}

function remember(editor: Editor, kind: NoteKind): void {
  const known = waitingTexts(editor)
  for (const text of noteTexts(editor, kind)) known.set(text.dataset.fn ?? '', text)
}

/** Puts texts and marks together again. */
export function repairNotes(editor: Editor): void {
  const ends = [...$$(`:scope > ${BEGINS_ANEW}`, editor.root), null]
  for (const kind of NOTE_KINDS) {
    const pairs = markedTexts(editor, kind)
    const areas = noteAreas(editor, kind)
    for (const end of ends) {
      const texts = takeBefore(pairs, end, ([mark]) => mark).map(([, text]) => text)
      const [known, ...others] = takeBefore(areas, end, area => area)
      for (const other of others) other.remove()
      if (texts.length > 0) fill(known ?? newArea(editor, kind, end), texts)
      else known?.remove()
    }
  }
  const areas = $$(':scope > .notes', editor.root)
  for (const end of ends) {
    const own = takeBefore(areas, end, area => area)
    putLast(editor, own, end)
  }
}

/** Takes those that stand before the end of a letter away from the beginning of a list. */
function takeBefore<Item>(items: Item[], end: Element | null, nodeOf: (item: Item) => Node): Item[] {
  const isBehind = (item: Item) =>
    end !== null && !(nodeOf(item).compareDocumentPosition(end) & Node.DOCUMENT_POSITION_FOLLOWING)
  const next = items.findIndex(isBehind)
  return items.splice(0, next < 0 ? items.length : next)
}

/** Footnotes come first, and both stand behind what was typed after them. The text stays in its place, with the caret. */
function putLast({ root }: Editor, areas: readonly Element[], end: Element | null): void {
  const inOrder = NOTE_KINDS.flatMap(kind => areas.find(area => kindOf(area) === kind) ?? [])
  let next: Node | null = end
  for (const area of inOrder.reverse()) {
    if (area.nextSibling !== next) root.insertBefore(area, next)
    next = area
  }
}

/** The marks in their order, each with a text of its own. */
function markedTexts(editor: Editor, kind: NoteKind): [mark: HTMLElement, text: Element][] {
  remember(editor, kind)
  const known = waitingTexts(editor)
  const given = new Set<Element>()
  return noteMarks(editor, kind).map(mark => {
    const id = mark.dataset.fn ?? ''
    const own = known.get(id)
    const isCopy = own !== undefined && given.has(own)
    const text = own && !isCopy ? own : copyOf(own, kind)
    if (isCopy || !id) mark.dataset.fn = newNoteId(kind)
    if (text.getAttribute('data-fn') !== mark.dataset.fn) text.setAttribute('data-fn', mark.dataset.fn ?? '')
    if (mark.contentEditable !== 'false') mark.contentEditable = 'false'
    const name = nameOf(kind)
    if (text.ariaLabel !== name) Object.assign(text, { role: 'textbox', ariaLabel: name })
    const title = (text.textContent ?? '').trim().slice(0, TITLE_LENGTH)
    if (mark.title !== title) mark.title = title
    given.add(text)
    return [mark, text]
  })
}

const nameOf = (kind: NoteKind): string =>
  kind === 'fn' ? _t('Sahifa ostiga izoh') : _t('Hujjat oxiriga izoh')

/** Gives an area these texts and no others. */
function fill(area: Element, texts: readonly Element[]): void {
  let place = area.firstElementChild
  for (const text of texts)
    if (text === place) place = place.nextElementSibling
    else area.insertBefore(text, place)
  while (place) {
    const next: Element | null = place.nextElementSibling
    place.remove()
    place = next
  }
}

function newArea({ root }: Editor, kind: NoteKind, end: Element | null): HTMLElement {
  const area = h('div', { class: `notes ${kind}-area`, contenteditable: 'false' })
  root.insertBefore(area, end)
  return area
}

/** The text for a mark that was copied or has none. */
function copyOf(text: Element | undefined, kind: NoteKind): Element {
  if (text) return text.cloneNode(true) as Element
  return newText(kind, h('p', null, h('br')))
}

export const newText = (kind: NoteKind, ...content: ChildNode[]): HTMLElement =>
  h('div', { class: `${kind}-body`, contenteditable: 'true' }, content)
