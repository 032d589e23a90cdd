/*
 * Runs the comment functions on small documents in a real browser and compares the markup that
 * they leave. In the markup given to `editorWith`, square brackets stand for the selection and a
 * bar for the caret; both reach the code as `editor.lastRange`. The first tests call the functions
 * directly, while the last two go through `startComments`, by a command and by a cut event.
 * Anchors in the text and entries in the store are tied only by their ids, so both sides are
 * checked.
 */
import { expect, test } from 'vitest'
import type { Editor } from '../editing/editor'
import { editorWith } from '../testing'
import { addAnswer, addComment, anchorsOf, answersTo, entriesOf, removeComment } from './comments'
import { watchCopies } from './copies'
import { startComments } from './start-comments'

/** The document with "<c>" around commented text, without the store. */
const seen = ({ root }: Editor) =>
  root.innerHTML
    .replace(/<div class="cmt-store".*/, '')
    .replace(/<span class="cmt"[^>]*>(.*?)<\/span>/g, '<c>$1</c>')

// Each row holds a name, the markup with its selection, and the expected text as `seen` shows it.
// One comment may need several anchors, since each piece of text is wrapped by itself and never
// across an element's edge.
test.each([
  [
    'formats and paragraphs',
    '<p>a[b<b>c</b></p><p>d]e</p>',
    '<p>a<c>b</c><b><c>c</c></b></p><p><c>d</c>e</p>',
  ],
  [
    'whole rows, with white space between them',
    '<table><tbody>\n<tr>\n<td>[a</td><td><p>b</p>\n</td></tr>\n<tr><td>c</td><td>d]</td></tr></tbody></table>',
    '<table><tbody>\n<tr>\n<td><c>a</c></td><td><p><c>b</c></p>\n</td></tr>\n<tr><td><c>c</c></td><td><c>d</c></td></tr></tbody></table>',
  ],
  [
    'text around a note',
    '<p>[a<sup class="fn-ref">1</sup>b]</p>',
    '<p><c>a</c><sup class="fn-ref">1</sup><c>b</c></p>',
  ],
])('a comment on %s marks its text alone, and leaves it as it was', (_, before, after) => {
  const editor = editorWith(before)
  const old = editor.root.innerHTML
  const id = addComment(editor, [editor.lastRange as Range], 'Ali') ?? ''
  expect(seen(editor)).toBe(after)
  addAnswer(editor, id, 'Vali')
  // The answer goes with its comment, and the store goes once it is empty; otherwise the markup
  // could not equal the old one.
  removeComment(editor, id)
  expect(editor.root.innerHTML).toBe(old)
})

test('contents and other locked text take no comment', () => {
  const editor = editorWith('<div class="toc"><p>[a]</p></div>')
  // `piecesIn` gives nothing inside `.toc`, so `addComment` returns before it would make a store.
  expect(addComment(editor, [editor.lastRange as Range], 'Ali')).toBeUndefined()
  expect(entriesOf(editor)).toEqual([])
})

test('what was made of commented text stays when the comment goes', () => {
  const editor = editorWith(
    '<p><span class="cmt" data-cid="c1" style="font-size: 20pt">a</span></p><div class="cmt-store"><div class="cmt-data" data-cid="c1">x</div></div>',
  )
  removeComment(editor, 'c1')
  expect(editor.root.innerHTML).toBe('<p><span style="font-size: 20pt">a</span></p>')
})

test('a copy of commented text has comments of its own; text that was cut keeps its own ones', () => {
  const text = '<span class="cmt" data-cid="c1">a</span>'
  const editor = editorWith(
    `<p>${text}</p><p>b</p><div class="cmt-store"><div class="cmt-data" data-cid="c1">x</div><div class="cmt-data" data-cid="c2" data-p="c1">y</div></div>`,
  )
  const copies = watchCopies(editor)
  const [first, second] = editor.root.querySelectorAll('p')
  // The id c1 still stands in the text, so `rename` gives the pasted mark a new one and remembers
  // c1 as its origin. `settle` then clones x and y for it.
  second?.insertAdjacentHTML('beforeend', copies.rename(text))
  copies.settle()
  const [, copy] = [...anchorsOf(editor).keys()]
  expect(entriesOf(editor).map(({ textContent, dataset }) => [textContent, dataset.p])).toEqual([
    ['x', undefined],
    ['y', 'c1'],
    ['x', undefined],
    ['y', copy],
  ])

  const answer = addAnswer(editor, 'c1', 'Vali')
  first?.replaceChildren()
  copies.settle()
  // With its anchor gone, c1 counts as left over beside the copy, which has the same words. Only
  // the new answer moves below the copy; y is there already, so c2 goes with c1.
  expect(entriesOf(editor).map(({ dataset }) => dataset.cid)).toEqual([answer, copy, expect.any(String)])
  expect(answersTo(editor, copy ?? '')).toHaveLength(2)
  // No anchor has c1 any more, so this is a move and the id stays.
  expect(copies.rename(text)).toBe(text)
  // The id cx has neither an entry nor an origin, so `settle` unwraps the mark and keeps its text.
  second?.insertAdjacentHTML('beforeend', '<span class="cmt" data-cid="cx">c</span>')
  copies.settle()
  expect(second?.lastChild).toEqual(new Text('c'))
})

test('a caret comments the word that it stands in', async () => {
  // With a name stored, `ensureAuthor` returns at once instead of waiting for a prompt.
  localStorage.setItem('kelvara.author', 'Ali')
  const editor = editorWith('<p>bir ik|ki uch</p><p><span class="cmt" data-cid="c1">toʻrt</span></p>')
  const { commands } = startComments(editor)
  await commands['addComment']?.run?.(editor, {})
  expect(seen(editor)).toBe('<p>bir <c>ikki</c> uch</p><p><c>toʻrt</c></p>')
})

test('words that are cut exactly as far as their comment reaches take it along', () => {
  const mark = '<b><span class="cmt" data-cid="c1">ikki</span></b>'
  const editor = editorWith(`<p>bir ${mark.replace('ikki', '[ikki]')} uch</p>`)
  startComments(editor)
  const clipboardData = new DataTransfer()
  const cut = new ClipboardEvent('cut', { clipboardData, bubbles: true, cancelable: true })
  document.querySelector('.cmt')?.dispatchEvent(cut)
  expect(clipboardData.getData('text/html')).toBe(mark)
  // The pattern leaves open which white space the browser keeps where the word was.
  expect(editor.root.textContent).toMatch(/^bir\s+uch$/)
})
