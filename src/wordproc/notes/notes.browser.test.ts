/*
 * Checks that marks and note texts stay paired while marks are cut, pasted, moved between letters
 * or copied to another document. The builders write the markup of a document by hand, with ids
 * that tie a mark to its text; the tests then change the DOM directly and call repairNotes
 * themselves instead of waiting for the delayed refresh. In the documents given to editorWith a
 * bar stands for the caret and square brackets for a selection. The later tests go through
 * insertNote, the Escape key and the watchers of edits.
 */
import { expect, test } from 'vitest'
import { insertContent } from '../../richtext/input/insert-content'
import { typeText } from '../../richtext/input/put-text'
import { markupOf } from '../../richtext/surface/markup'
import { breakCommands } from '../blocks/breaks'
import type { Editor } from '../editing/editor'
import { editorWith } from '../testing'
import { receiveNotes, startCopiedNotes } from './copied-notes'
import { repairNotes, startNotes } from './keep-notes'
import { insertNote, startNoteMarks } from './note-commands'

/**
 * The mark is empty, so it adds nothing to the text of its paragraph, and the comparisons below
 * see only the words.
 */
const mark = (id: string, kind = 'fn') =>
  `<sup class="${kind}-ref" contenteditable="false" data-fn="${id}"></sup>`
const text = (id: string, words: string, kind = 'fn') =>
  `<div class="${kind}-body" contenteditable="true" data-fn="${id}"><p>${words}</p></div>`
const area = (texts: string, kind = 'fn') =>
  `<div class="notes ${kind}-area" contenteditable="false">${texts}</div>`

/** The marks as "text of the mark's own note", in order, and the note texts as they stand. */
const shown = ({ root }: Editor) => [
  [...root.querySelectorAll('p > sup')]
    .map(one => root.querySelector(`div[data-fn="${one.getAttribute('data-fn')}"]`)?.textContent)
    .join(),
  [...root.querySelectorAll('.notes > div')].map(one => one.textContent).join(),
]

// With the mark of "bir" gone its text leaves the area but is kept under its id. The first mark
// pasted back gets that very text, the second a clone of it.
test('a note text goes with its mark, comes back with it, and is doubled with it', () => {
  const editor = editorWith(
    `<p>a${mark('fn1')}b${mark('fn2')}</p><p>c${mark('fn3')}</p>${area(text('fn1', 'bir') + text('fn2', 'ikki') + text('fn3', 'uch'))}`,
  )
  const repair = () => repairNotes(editor)
  const [first, last] = editor.root.querySelectorAll('p')
  const cut = first?.querySelector('sup') as Element
  cut.remove()
  repair()
  expect(shown(editor)).toEqual(['ikki,uch', 'ikki,uch'])

  // Pasted elsewhere, twice
  last?.append(cut.cloneNode(), cut.cloneNode())
  // Both pasted marks say fn1. The first keeps the id; the second finds the text already given
  // away and receives a new id together with its clone.
  repair()
  expect(shown(editor)).toEqual(['ikki,uch,bir,bir', 'ikki,uch,bir,bir'])
  // Four texts with four different ids: the doubled note shares its words with the first one, not
  // its id.
  expect(
    new Set(Array.from(editor.root.querySelectorAll('.notes > div'), one => one.getAttribute('data-fn')))
      .size,
  ).toBe(4)
})

// The endnote area begins in the wrong place, between two paragraphs, and there is no footnote
// area at all, though a footnote mark stands in the second paragraph. One repair has to make the
// one and move the other.
test('the areas end the document, footnotes first, and go with their last mark', () => {
  const editor = editorWith(
    `<p>a${mark('en1', 'en')}</p>${area(text('en1', 'oxir', 'en'), 'en')}<p>b${mark('fn1')}</p>`,
  )
  const repair = () => repairNotes(editor)
  repair()
  // Areas are told by their classes and paragraphs, which have none, by their words.
  const places = () => Array.from(editor.root.children, child => child.className || child.textContent)
  expect(places()).toEqual(['a', 'b', 'notes fn-area', 'notes en-area'])
  editor.root.querySelector('.fn-ref')?.remove()
  repair()
  expect(places()).toEqual(['a', 'b', 'notes en-area'])
})

test('the text of a note has a name for screen readers, which is not stored', () => {
  const editor = editorWith(`<p>a${mark('fn1')}</p>${area(text('fn1', 'bir'))}`)
  repairNotes(editor)
  const note = editor.root.querySelector('.fn-body') as HTMLElement
  expect([note.role, note.ariaLabel]).toEqual(['textbox', 'Sahifa ostiga izoh'])
  // The stored markup equals what the builder wrote, so role and label are on the live element
  // only.
  expect(markupOf(note)).toBe(text('fn1', 'bir'))
})

// The caret stands in the note. Neither the command nor pasted content brings a break into it, and
// the pasted words still arrive: "bir", "ikki" and "uch" in one text.
test('no page begins inside a note', () => {
  const editor = editorWith(`<p>a${mark('fn1')}</p>${area(text('fn1', 'bir|'))}`)
  breakCommands['pageBreak']?.run?.(editor, {})
  insertContent(editor, '<p>ikki</p><div class="page-break"></div><p>uch</p>')
  expect(editor.root.querySelector('.page-break')).toBeNull()
  expect(editor.root.querySelector('.fn-body')?.textContent).toBe('birikkiuch')
})

test('a copied mark brings its text to a document whose own note has the same name', () => {
  const from = editorWith(`<p>[a${mark('fn1')}b]</p>${area(text('fn1', 'bir'))}`)
  startCopiedNotes(from)
  document.dispatchEvent(new Event('copy'))
  const copied = new DOMParser().parseFromString(from.root.innerHTML, 'text/html')
  // This document has an fn1 of its own with other words. Were the ids simply matched, the pasted
  // mark would count as a copy of it and the result would be "ikki,ikki".
  const to = editorWith(`<p>c${mark('fn1')}</p>${area(text('fn1', 'ikki'))}`)
  // Must come before the nodes go in, while the marks of the copy can still be told from those of
  // the document.
  receiveNotes(to, copied)
  to.root.querySelector('p')?.after(...copied.body.childNodes)
  repairNotes(to)
  expect(shown(to)).toEqual(['ikki,bir', 'ikki,bir'])
})

test('a new note is seen by those who watch edits', () => {
  const editor = editorWith('<p>a|</p>')
  const seen: string[] = []
  // The watcher gets a range around the new mark, so the first element of its contents is the mark
  // itself.
  editor.onEdit({ insert: range => void seen.push(range.cloneContents().firstElementChild?.className ?? '') })
  insertNote(editor, 'fn')
  expect(seen).toEqual(['fn-ref'])
})

// After Escape the letter "c" is typed behind the mark, between "a" and "b". Had the caret stayed
// in the note, its text would read "izohc".
test('Escape leads from the text of a note back to its mark', () => {
  const editor = editorWith('<p>a|b</p>')
  startNoteMarks(editor)
  insertNote(editor, 'fn')
  typeText(editor, 'izoh')
  getSelection()?.anchorNode?.parentElement?.dispatchEvent(
    new KeyboardEvent('keydown', { key: 'Escape', code: 'Escape', bubbles: true, cancelable: true }),
  )
  typeText(editor, 'c')
  expect(shown(editor)).toEqual(['izoh', 'izoh'])
  expect(editor.root.firstElementChild?.textContent).toBe('acb')
})

// The break that counts anew divides the document into two letters, each with an area in front of
// its end.
test('each letter of many has its notes behind it; texts stay with their marks where letters are joined', () => {
  const end = '<div class="page-break" data-counts="anew"></div>'
  const editor = editorWith(
    `<p>a${mark('fn1')}</p>${area(text('fn1', 'bir'))}${end}<p>b${mark('fn2')}</p>${area(text('fn2', 'ikki'))}`,
  )
  startNotes(editor)
  editor.load(editor.html())
  const { root } = editor
  const places = () => Array.from(root.children, child => child.textContent || child.className)
  // In document order the mark comes before its text, so the first element with this id is the
  // mark. Moved to the first letter, it draws "ikki" into the area there, and the second letter,
  // now without marks, loses its area.
  root.querySelector('p')?.append(root.querySelector('[data-fn="fn2"]') ?? '')
  repairNotes(editor)
  expect(places()).toEqual(['a', 'birikki', 'page-break', 'b'])
  // A deletion over the end of a letter takes its notes along.
  for (const gone of root.querySelectorAll('.notes, .page-break')) gone.remove()
  // The areas are gone from the document, so the texts come from those kept by id. Without a break
  // there is one letter, and both texts share one area at its end.
  repairNotes(editor)
  expect(places()).toEqual(['a', 'b', 'birikki'])
})
