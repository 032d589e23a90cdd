// Notes under the page and at the end: a mark in the text, and its own text that is written at the foot.
import { removeRange } from '../../richtext/input/remove-range'
import { anchorEl, inEditor } from '../../richtext/surface/primitives'
import { h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import type { MenuItem } from '../../shell/ui/menu'
import { toast } from '../../shell/ui/toast'
import type { CommandTable } from '../editing/commands'
import type { Editor } from '../editing/editor'
import { kindOf, type NoteKind, newNoteId, noteMarks, noteTexts, repairNotes } from './keep-notes'

/**
 * Both commands run the same steps and differ only in the kind, from which the class of the mark,
 * the area of the text and the start of the id follow.
 */
export const noteCommands: CommandTable = {
  footnote: {
    label: 'Sahifa ostiga izoh',
    short: 'Sahifa\nostiga izoh',
    icon: 'footnote',
    keys: 'Ctrl+Alt+F',
    run: editor => insertNote(editor, 'fn'),
  },
  endnote: {
    label: 'Hujjat oxiriga izoh',
    short: 'Hujjat\noxiriga izoh',
    icon: 'endnote',
    keys: 'Ctrl+Alt+D',
    run: editor => insertNote(editor, 'en'),
  },
}

/**
 * Puts in the mark alone. repairNotes finds no text under the fresh id, makes an empty one and
 * places it in its area, and only then can the caret go there.
 */
export function insertNote(editor: Editor, kind: NoteKind): void {
  editor.restoreSel()
  const selection = getSelection()
  if (!selection?.rangeCount || !inEditor(editor, selection.anchorNode)) return
  // noteMarks passes over marks that stand inside the areas, so a mark set there would never get a
  // text of its own.
  if (anchorEl(editor)?.closest('.notes')) {
    toast(_t('Izoh ichiga izoh qoʻshib boʻlmaydi'))
    return
  }
  // Stands behind the refusals above, so a call that changes nothing leaves no checkpoint.
  editor.checkpoint()
  const place = selection.getRangeAt(0).cloneRange()
  // Selected words stay: the mark goes behind their end.
  place.collapse(false)
  const id = newNoteId(kind)
  editor.edits.place(place)
  const mark = h('sup', { class: `${kind}-ref`, 'data-fn': id, contenteditable: 'false' })
  place.insertNode(mark)
  place.selectNode(mark)
  // The range now surrounds the mark itself, so those who watch insertions can read the new
  // element out of it.
  editor.edits.insert(place)
  // Called at once, not left to the refresh that waits for changes to rest, because the next line
  // needs the text to stand in its area.
  repairNotes(editor)
  const text = textOf(editor, kind, id)
  // A new text holds one empty paragraph. The caret goes into that paragraph; the text element
  // itself serves only when it has no child.
  if (text) caretIn(editor, text.firstElementChild ?? text, true)
  editor.changed()
}

/**
 * Searches the areas as they stand, not the waiting texts, so a text whose mark is gone is no
 * longer found after a repair.
 */
const textOf = (editor: Editor, kind: NoteKind, id: string | undefined): HTMLElement | undefined =>
  noteTexts(editor, kind).find(text => text.dataset.fn === id)

function caretIn(editor: Editor, element: Element, atStart: boolean): void {
  const range = document.createRange()
  range.selectNodeContents(element)
  range.collapse(atStart)
  show(editor, range, element)
}

/**
 * Focus comes before the selection, since focusing an editable element can move the caret by
 * itself. It must not scroll either: the last step brings the element to the middle. lastRange
 * gets a copy, which the Escape handler reads to learn whether the writer is in a note.
 */
function show(editor: Editor, range: Range, element: Element): void {
  element.closest<HTMLElement>('[contenteditable="true"]')?.focus({ preventScroll: true })
  const selection = getSelection()
  selection?.removeAllRanges()
  selection?.addRange(range)
  editor.lastRange = range.cloneRange()
  element.scrollIntoView({ block: 'center' })
}

/**
 * The caret goes to the end of the last block, so that writing goes on behind what the note
 * already says.
 */
function goToText(editor: Editor, mark: HTMLElement): void {
  const text = textOf(editor, kindOf(mark), mark.dataset.fn)
  if (text) caretIn(editor, text.lastElementChild ?? text, false)
}

/**
 * The caret lands directly behind the mark, where the sentence goes on. Without a mark of the same
 * id nothing moves.
 */
function goToMark(editor: Editor, text: HTMLElement): void {
  const mark = noteMarks(editor, kindOf(text)).find(one => one.dataset.fn === text.dataset.fn)
  if (!mark) return
  const range = document.createRange()
  range.setStartAfter(mark)
  range.collapse(true)
  show(editor, range, mark)
}

/**
 * Takes a mark or a text, as both carry the id and show their kind in the class. Only marks are
 * removed here; repairNotes then drops the text that no mark claims, though it goes on waiting for
 * its mark to return.
 */
function deleteNote(editor: Editor, element: HTMLElement): void {
  const kind = kindOf(element)
  const { fn } = element.dataset
  editor.checkpoint()
  // Several marks can share an id while a pasted copy has not yet been given its own; they all go.
  for (const mark of noteMarks(editor, kind).filter(one => one.dataset.fn === fn)) {
    const place = document.createRange()
    place.selectNode(mark)
    removeRange(editor, place)
  }
  repairNotes(editor)
  editor.changed()
}

/**
 * Leaves out marks within the areas, as noteMarks does, so a click or menu there is never taken
 * for one on a mark in the text.
 */
const markAt = (target: Element) => {
  const mark = target.closest<HTMLElement>('.fn-ref,.en-ref')
  return mark?.closest('.notes') ? null : mark
}

/** Rows of the context menu on a mark or in a note's text. */
export function noteItems(editor: Editor, { target }: { target: Element }): readonly MenuItem[] {
  const mark = markAt(target)
  const text = target.closest<HTMLElement>('.fn-body,.en-body')
  const remove = (element: HTMLElement): MenuItem => ({
    label: _t('Izohni oʻchirish##note'),
    icon: 'trash',
    action: () => deleteNote(editor, element),
  })
  if (mark)
    return [
      { label: _t('Izoh matniga oʻtish'), icon: 'footnote', action: () => goToText(editor, mark) },
      remove(mark),
    ]
  if (text)
    return [
      {
        label: _t('Matndagi izoh belgisiga qaytish'),
        icon: 'footnote',
        kbd: 'Esc',
        action: () => goToMark(editor, text),
      },
      remove(text),
    ]
  return []
}

/** A press on a mark leads to its text, Escape back to where the writer was. */
export function startNoteMarks(editor: Editor): void {
  // Outside a note's text the answer is false and the caret stays where it is.
  editor.onKey('Escape', () => {
    const text = editor.lastRange?.startContainer.parentElement?.closest<HTMLElement>('.fn-body,.en-body')
    if (!text) return false
    goToMark(editor, text)
    return true
  })
  editor.root.addEventListener(
    'click',
    ({ target }) => {
      const mark = target instanceof Element && markAt(target)
      if (mark) goToText(editor, mark)
    },
    { signal: editor.signal },
  )
}
