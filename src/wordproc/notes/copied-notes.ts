// Marks that are copied carry the texts of their notes: in another document nothing else knows them, and there another
// note may have the same name.
import { sanitizeHtml } from '../../richtext/foreign/sanitize'
import { $$, h } from '../../shell/base/dom'
import type { Editor } from '../editing/editor'
import { kindOf, NOTE_KINDS, newNoteId, newText, noteAreas, noteMarks, waitingTexts } from './keep-notes'

const MARKS = 'sup.fn-ref,sup.en-ref'

/** The browser writes the clipboard when those who hear of the copy are done. */
export function startCopiedNotes(editor: Editor): void {
  const send = () => {
    const selection = getSelection()
    const marks = NOTE_KINDS.flatMap(kind => noteMarks(editor, kind)).filter(mark =>
      selection?.containsNode(mark, true),
    )
    if (marks.length === 0) return
    const texts = textsOf(NOTE_KINDS.flatMap(kind => noteAreas(editor, kind)))
    for (const mark of marks) mark.dataset.note = texts.get(mark.dataset.fn ?? '')?.innerHTML
    setTimeout(() => {
      for (const mark of marks) delete mark.dataset.note
    })
  }
  for (const event of ['copy', 'cut'])
    document.addEventListener(event, send, { capture: true, signal: editor.signal })
}

/** Takes the texts out of what is pasted. They wait for their marks, which get names of their own. */
export function receiveNotes(editor: Editor, { body }: Document): void {
  const marks = $$(MARKS, body).filter(mark => !mark.closest('.notes'))
  if (marks.length === 0) return
  const areas = $$('.notes', body)
  const texts = textsOf(areas)
  for (const mark of marks) {
    const html = mark.dataset.note ?? texts.get(mark.dataset.fn ?? '')?.innerHTML
    if (html === undefined) continue
    const kind = kindOf(mark)
    mark.dataset.fn = newNoteId(kind)
    const { content } = h('template', { html: sanitizeHtml(html) })
    waitingTexts(editor).set(mark.dataset.fn, newText(kind, ...content.childNodes))
  }
  for (const area of areas) area.remove()
}

const textsOf = (areas: readonly Element[]): Map<string, Element> =>
  new Map(areas.flatMap(area => [...area.children].map(text => [text.getAttribute('data-fn') ?? '', text])))
