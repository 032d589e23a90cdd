/*
 * Runs editing commands on small documents with tracking on and checks which changes they leave in
 * the markup. Most cases stand in one large table: a document in shorthand is opened, a command
 * runs, the markup is turned back into the shorthand and compared, and undoing must bring back the
 * start. The tests behind it cover commands that are only reported as untracked, text that is
 * converted or copied, and what remains once the recorded changes are accepted or rejected.
 */
import { expect, test } from 'vitest'
import '../layout/document.css'
import { findMatches, replaceMatches } from '../../richtext/find/matches'
import { readForeignHtml } from '../../richtext/foreign/read-html'
import { applyBlockStyle } from '../../richtext/format/block-style'
import { changeCase } from '../../richtext/format/case-commands'
import { insertContent } from '../../richtext/input/insert-content'
import { insertTyped } from '../../richtext/input/put-text'
import { startApostropheCommands } from '../../richtext/language/apostrophes'
import { convertText } from '../../richtext/language/convert-text'
import { startListKeys } from '../../richtext/lists/list-keys'
import { clauseNumbers } from '../../richtext/model/clauses'
import { moveSelected } from '../../richtext/paste/move-text'
import { caretAt } from '../../richtext/selection/select'
import { press } from '../../richtext/testing'
import { newCaption, putCaption } from '../contents/caption-dialog'
import type { Editor } from '../editing/editor'
import { startPaste } from '../paste/start-paste'
import { removePicture } from '../pictures/picture-tools'
import { changeTable } from '../tables/change-table'
import { fillCells } from '../tables/fill-cells'
import { insertColumn } from '../tables/grid/rows-columns'
import { addRow, removeColumn, removeRow } from '../tables/kept-lines'
import { editorWith } from '../testing'
import { changesOf } from './changes'
import { decide } from './decide'
import { startReview } from './start-review'

/**
 * The input types that browsers report for Backspace and Delete; they are handed to the editor as
 * they are.
 */
const back = 'deleteContentBackward'
const forth = 'deleteContentForward'

/** An editor that tracks the changes of "Ali". */
function tracked(html: string): Editor {
  // The recorded changes carry this name, which is why the expected markup says "Ali" for new ones
  // and "Vali" for those of somebody else.
  localStorage.setItem('kelvara.author', 'Ali')
  // Writes the shorthand out: <ins data-end="1" Vali> becomes <ins data-a="Vali" data-end="1">.
  // The pattern wants data-end before the name, and tags that already have data-a stay as they
  // are.
  const editor = editorWith(html.replaceAll(/<(ins|del)( data-end="1")? (\w+)>/g, '<$1 data-a="$3"$2>'))
  editor.settings.track = true
  startReview(editor)
  startPaste(editor)
  return editor
}

/** Changes as "<ins Ali>", with "¶" where one reaches over the end of its paragraph. */
const seen = ({ root }: Editor) =>
  root.innerHTML
    .replace(/ data-d="[^"]*"/g, '')
    .replace(/ data-end="1"([^>]*>)/g, '$1¶')
    .replace(/ data-a="(\w+)"/g, ' $1')

/**
 * A plain string is an input type without text, and a pair brings its text along. Both may be
 * mixed in one call, and they are pressed in the order given.
 */
const keys = (editor: Editor, ...types: (string | [string, string])[]) => {
  for (const type of types)
    if (typeof type === 'string') press(editor, type)
    else press(editor, ...type)
}
/**
 * Gives one input for each sign, so "xy" becomes two. A test that expects one insertion thereby
 * also checks that the second letter joins the first.
 */
const type = (text: string) => [...text].map((letter): [string, string] => ['insertText', letter])

/**
 * A paste event made by a script inserts nothing by itself, so whatever arrives comes from the
 * editor's own handler, which tracked() has started.
 */
function paste({ root }: Editor, content: Record<string, string>): void {
  const clipboardData = new DataTransfer()
  for (const [type, text] of Object.entries(content)) clipboardData.setData(type, text)
  // It has to bubble to reach handlers further up, and be cancelable so that a handler can claim
  // it.
  root.dispatchEvent(new ClipboardEvent('paste', { clipboardData, bubbles: true, cancelable: true }))
}

/**
 * The wish is read as a regular expression and minds upper and lower case. The g flag is required,
 * as matchAll throws without it.
 */
const replaceAll = (editor: Editor, wish: string, text: string) => {
  editor.checkpoint()
  replaceMatches(
    editor,
    findMatches(editor, within => [...within.matchAll(new RegExp(wish, 'g'))]),
    () => text,
  )
  editor.changed()
}

// Each case has a title, the document, the command and the expected markup. "|" is the caret, and
// "[" and "]" enclose the selection. In the result "¶" stands right behind the opening tag,
// wherever the text is: <del Ali>¶b</del> has struck out "b" and the end of the paragraph behind
// it.
test.each<[string, string, (editor: Editor) => void, string]>([
  ['typing is one insertion', '<p>a|b</p>', e => keys(e, ...type('xy')), '<p>a<ins Ali>xy</ins>b</p>'],
  ['own letters are deleted for real', '<p>a|b</p>', e => keys(e, ...type('xy'), back, back), '<p>ab</p>'],
  [
    'Backspace grows one deletion',
    '<p>abcd|</p>',
    e => keys(e, back, back, back),
    '<p>a<del Ali>bcd</del></p>',
  ],
  [
    'Delete goes on behind it',
    '<p>|abcd</p>',
    e => keys(e, forth, forth, ...type('x')),
    '<p><del Ali>ab</del><ins Ali>x</ins>cd</p>',
  ],
  [
    'a word is replaced',
    '<p>a [bc] d</p>',
    e => keys(e, ...type('xy')),
    '<p>a <del Ali>bc</del><ins Ali>xy</ins> d</p>',
  ],
  [
    'typing in a deletion',
    '<p>a<del Vali>b|c</del>d</p>',
    e => keys(e, ...type('x')),
    '<p>a<del Vali>bc</del><ins Ali>x</ins>d</p>',
  ],
  [
    'typing in an insertion of somebody else',
    '<p><ins Vali>b|c</ins></p>',
    e => keys(e, ...type('x')),
    '<p><ins Vali>b</ins><ins Ali>x</ins><ins Vali>c</ins></p>',
  ],
  [
    'an insertion of somebody else is deleted in it',
    '<p><ins Vali>b[c]</ins></p>',
    e => keys(e, back),
    '<p><ins Vali>b<del Ali>c</del></ins></p>',
  ],
  [
    'a selection over paragraphs',
    '<p>a[b</p><p>c]d</p>',
    e => keys(e, back),
    '<p>a<del Ali>¶b</del></p><p><del Ali>c</del>d</p>',
  ],
  ['joined paragraphs', '<p>a</p><p>|b</p>', e => keys(e, back), '<p>a<del Ali>¶</del></p><p>b</p>'],
  [
    'joined paragraphs, and on',
    '<p>ab</p><p>|c</p>',
    e => keys(e, back, back),
    '<p>a<del Ali>¶b</del></p><p>c</p>',
  ],
  [
    'a new paragraph of somebody else',
    '<p><ins data-end="1" Vali>a[b</ins></p><p>c]d</p>',
    e => keys(e, back),
    '<p><ins Vali>¶a<del Ali>b</del></ins><del Ali>¶</del></p><p><del Ali>c</del>d</p>',
  ],
  [
    'the end of a new paragraph outlives its text, in whatever looks',
    '<p><ins data-end="1" Ali>a[b</ins></p><p><b><i><ins Ali>c</ins></i><ins data-end="1" Ali></ins></b></p><p><ins data-end="1" Ali>d]e</ins></p><p>f</p>',
    e => keys(e, back),
    '<p><ins Ali>¶a</ins><ins Ali>e</ins></p><p>f</p>',
  ],
  [
    'so does a picture in looks of its own',
    '<p>a<b><ins Ali>[b]</ins><i><img></i></b></p>',
    e => keys(e, back),
    '<p>a<b><i><img></i></b></p>',
  ],
  [
    'a reference comes in with its number',
    '<p>a|</p>',
    e => insertContent(e, 'b <data value="1:fldChar0" data-ref="n c">1.2</data>'),
    '<p>a<ins Ali>b <data value="1:fldChar0" data-ref="n c">1.2</data></ins></p>',
  ],
  [
    'and goes with it',
    '<p>a <data value="1:fldChar0" data-ref="n c">[1.2]</data></p>',
    e => keys(e, ...type('bc')),
    '<p>a <del Ali><data value="1:fldChar0" data-ref="n c">1.2</data></del><ins Ali>bc</ins></p>',
  ],
  [
    'text copied out of a new paragraph has no end',
    '<p>a|b</p><p>c</p>',
    e => insertContent(e, '<p>x</p><p><ins data-end="1" data-a="Ali">y</ins></p>'),
    '<p>a<ins Ali>¶x</ins></p><p><ins Ali>y</ins>b</p><p>c</p>',
  ],
  [
    'a new item after another',
    '<ul><li>a|</li></ul><p>d</p>',
    e => keys(e, 'insertParagraph', ...type('b'), 'insertParagraph', ...type('c'), back, back),
    '<ul><li>a</li><li><ins Ali>¶b</ins></li></ul><p>d</p>',
  ],
  ['a new paragraph taken back', '<p>ab|c</p>', e => keys(e, 'insertParagraph', back), '<p>abc</p>'],
  [
    'text in a new paragraph carries it',
    '<p>a|</p><p>d</p>',
    e => keys(e, 'insertParagraph', ...type('bc')),
    '<p>a</p><p><ins Ali>¶bc</ins></p><p>d</p>',
  ],
  [
    'text in a new last paragraph carries the end before it',
    '<p>a|</p>',
    e => keys(e, 'insertParagraph', ...type('bc')),
    '<p>a<ins Ali>¶</ins></p><p><ins Ali>bc</ins></p>',
  ],
  [
    'a paragraph parted in deleted text',
    '<p>a[bc]</p>',
    e => keys(e, 'insertParagraph', ...type('d')),
    '<p>a<del Ali>bc</del><ins Ali>¶</ins></p><p><ins Ali>d</ins></p>',
  ],
  ['a parted paragraph', '<p>a|b</p>', e => keys(e, 'insertParagraph'), '<p>a<ins Ali>¶</ins></p><p>b</p>'],
  [
    'an empty new paragraph',
    '<p>a|</p><p>d</p>',
    e => keys(e, 'insertParagraph'),
    '<p>a</p><p><ins Ali>¶</ins><br></p><p>d</p>',
  ],
  [
    'a new paragraph of somebody else, parted',
    '<p><ins data-end="1" Vali>b|c</ins></p><p>d</p>',
    e => keys(e, 'insertParagraph'),
    '<p><ins Vali>b</ins><ins Ali>¶</ins></p><p><ins Vali>¶c</ins></p><p>d</p>',
  ],
  [
    'an empty new paragraph that is selected by itself goes, and the one before keeps its end',
    '<p><ins data-end="1" Ali>a</ins></p><p><ins data-end="1" Ali>[b]</ins></p><p>c</p>',
    e => {
      // Backspace takes only the text of the second paragraph. Its inserted end still holds the
      // paragraph open, so it can be selected by itself and deleted in the next step.
      keys(e, back)
      getSelection()?.selectAllChildren(e.root.children[1] ?? e.root)
      keys(e, forth)
    },
    '<p><ins Ali>¶a</ins></p><p>c</p>',
  ],
  [
    'two new items',
    '<ul><li>a|</li><li>d</li></ul>',
    e => keys(e, 'insertParagraph', ...type('b'), 'insertParagraph'),
    '<ul><li>a</li><li><ins Ali>¶b</ins></li><li><ins Ali>¶</ins><br></li><li>d</li></ul>',
  ],
  ['a new line', '<p>a|</p>', e => keys(e, 'insertLineBreak', ...type('b')), '<p>a<ins Ali><br>b</ins></p>'],
  ['a new line taken back', '<p>a|b</p>', e => keys(e, 'insertLineBreak', back), '<p>ab</p>'],
  [
    'a new row',
    '<table><tbody><tr><td>a|</td><td>b</td></tr></tbody></table>',
    e => changeTable(e, cell => addRow(e, cell, 'below')),
    '<table><tbody><tr><td>a</td><td>b</td></tr><tr><td><ins Ali>¶</ins><br></td><td><ins Ali>¶</ins><br></td></tr></tbody></table><p><br></p>',
  ],
  [
    'an empty row, and a new one',
    '<table><tbody><tr><td>a</td></tr><tr><td><br></td></tr><tr><td><ins data-end="1" Ali></ins>|<br></td></tr></tbody></table><p>b</p>',
    e => {
      e.checkpoint()
      // Leaves out the first cell, so both empty rows are removed. The one that was there before
      // is only struck out, while the one that Ali had added goes for good.
      for (const cell of [...e.root.querySelectorAll('td')].slice(1)) removeRow(e, cell)
      e.changed()
    },
    '<table><tbody><tr><td>a</td></tr><tr><td><del Ali>¶</del><br></td></tr></tbody></table><p>b</p>',
  ],
  [
    'an empty paragraph',
    '<p>a</p><p><br></p><p>|b</p>',
    e => keys(e, back),
    '<p>a</p><p><del Ali>¶</del><br></p><p>b</p>',
  ],
  [
    'empty paragraphs, one after the other',
    '<p>a|</p><p><br></p><p><br></p><p>b</p>',
    e => keys(e, forth, forth, ...type('c')),
    '<p>a<del Ali>¶</del></p><p><del Ali>¶</del><br></p><p><ins Ali>c</ins></p><p>b</p>',
  ],
  ['a line break', '<p>a<br>|b</p>', e => keys(e, back), '<p>a<del Ali><br></del>b</p>'],
  [
    'pasted paragraphs',
    '<p>a|b</p>',
    e => insertContent(e, '<p>1</p><p>2</p>'),
    '<p>a<ins Ali>¶1</ins></p><p><ins Ali>2</ins>b</p>',
  ],
  [
    'a table parts its paragraph',
    '<p>a|b</p>',
    e => insertContent(e, '<table><tbody><tr><td>1</td></tr></tbody></table>'),
    '<p>a<ins Ali>¶</ins></p><table><tbody><tr><td><ins Ali>¶1</ins></td></tr></tbody></table><p>b</p>',
  ],
  [
    'a table behind a paragraph leaves it its end',
    '<p>a|</p><p>b</p>',
    e => insertContent(e, '<table><tbody><tr><td>1</td></tr></tbody></table>'),
    '<p>a</p><table><tbody><tr><td><ins Ali>¶1</ins></td></tr></tbody></table><p>b</p>',
  ],
  [
    'a pasted list parts its paragraph',
    '<p>a|b</p>',
    e => insertContent(e, '<ul><li>1</li><li>2</li></ul>'),
    '<p>a<ins Ali>¶</ins></p><ul><li><ins Ali>¶1</ins></li><li><ins Ali>¶2</ins></li></ul><p>b</p>',
  ],
  [
    'paragraphs pasted into an empty new one and behind a new one',
    '<p><ins data-end="1" Ali>a</ins></p><p><ins data-end="1" Ali></ins>|<br></p><p>d</p>',
    e => {
      // The first piece fills the empty new paragraph. The second starts behind it, so 1 and 2
      // share a paragraph and 3 gets one of its own, with an inserted end.
      insertContent(e, '<p>1</p>')
      insertContent(e, '<p>2</p><p>3</p>')
    },
    '<p><ins Ali>¶a</ins></p><p><ins Ali>¶12</ins></p><p><ins Ali>¶3</ins></p><p>d</p>',
  ],
  [
    'a line break is part of its insertion',
    '<p>a|</p>',
    e => insertContent(e, 'b<br>c'),
    '<p>a<ins Ali>b<br>c</ins></p>',
  ],
  [
    'pasted words are one insertion without formats',
    '<p>a|</p>',
    e => paste(e, { 'text/plain': '1 2', 'text/html': '<p><b>1</b> 2</p>' }),
    '<p>a<ins Ali>1 2</ins></p>',
  ],
  [
    'typing goes on behind words pasted into an insertion',
    '<p>a</p><p><ins Ali>b|c</ins></p>',
    e => {
      // Pasted once as plain text and once as bold markup: both must join the insertion around the
      // caret without a format. The x then shows that the caret is still inside, between "b12" and
      // "c".
      paste(e, { 'text/plain': '1' })
      paste(e, { 'text/html': '<p><b>2</b></p>' })
      keys(e, ...type('x'))
    },
    '<p>a</p><p><ins Ali>b12xc</ins></p>',
  ],
  [
    'typing over new lines from the beginning of one',
    '<p><ins data-end="1" Ali>[ab</ins></p><p><ins Ali>c]d</ins></p>',
    e => keys(e, ...type('x')),
    '<p><ins Ali>xd</ins></p>',
  ],
  [
    'letters in another case',
    '<p>[a <b>bc</b> D]</p>',
    e => changeCase(e, 'upper'),
    '<p><del Ali>a</del><ins Ali>A</ins> <b><del Ali>bc</del><ins Ali>BC</ins></b> D</p>',
  ],
  [
    'apostrophes',
    "<p>o'zbek |tili</p>",
    e => void startApostropheCommands(e).fixApos?.run?.(e, {}),
    "<p><del Ali>o'zbek</del><ins Ali>oʻzbek</ins> tili</p>",
  ],
  [
    'a paragraph that is moved with its end',
    '<p>a</p><p>[b</p><p>]c</p>',
    e => moveSelected(e, caretAt(e.root.firstChild?.firstChild ?? e.root, 0), false),
    '<p><ins Ali>¶b</ins></p><p>a</p><p><del Ali>¶b</del></p><p>c</p>',
  ],
  [
    'a pasted list stays one',
    '<p>a|</p>',
    e => paste(e, { 'text/plain': '1\n2', 'text/html': '<ul><li><b>1</b></li><li>2</li></ul>' }),
    '<p>a<ins Ali>¶</ins></p><ul><li><b><ins Ali>1</ins></b><ins Ali>¶</ins></li><li><ins Ali>2</ins></li></ul>',
  ],
  [
    'a pasted list between two words',
    '<p>a|b</p><p>c</p>',
    e => paste(e, { 'text/html': '<ul><li>1</li><li>2</li></ul>' }),
    '<p>a<ins Ali>¶</ins></p><ul><li><ins Ali>¶1</ins></li><li><ins Ali>¶2</ins></li></ul><p>b</p><p>c</p>',
  ],
  [
    'found words are replaced, and never again',
    '<p>bir |ikki <b>b</b>ir</p>',
    e => {
      // The second "bir" is spread over a bold and a plain piece, so it is struck out in two
      // parts, yet "bitta" comes in only once.
      replaceAll(e, 'bir', 'bitta')
      // The old words still stand in the text as deletions. If they were found again, a second
      // "bitta" would appear beside each.
      replaceAll(e, 'bir', 'bitta')
    },
    '<p><del Ali>bir</del><ins Ali>bitta</ins> ikki <b><del Ali>b</del></b><del Ali>ir</del><ins Ali>bitta</ins></p>',
  ],
  [
    'a picture',
    '<p>a<img>b|</p>',
    e => {
      // The picture is removed by a direct call, so the case itself takes the checkpoint and
      // reports the change, as replaceAll does.
      e.checkpoint()
      removePicture(e.root.querySelector('img') as HTMLImageElement, e.edits)
      e.changed()
    },
    '<p>a<del Ali><img></del>b</p>',
  ],
  [
    'a caption',
    '<p>a|</p><p>b</p>',
    e => putCaption(e, newCaption('fig', 'c'), e.root.firstElementChild, false),
    '<p>a</p><p class="caption" style="text-align: center;"><ins Ali>¶<span class="seq" data-seq="Rasm" contenteditable="false">1</span>-rasm. c</ins></p><p>b</p>',
  ],
  ['a symbol', '<p>a|</p>', e => insertTyped(e, '№'), '<p>a<ins Ali>№</ins></p>'],
  [
    'items of a list, with white space between them',
    '<ul>\n<li>a[b</li>\n<li>c]</li>\n</ul>',
    e => keys(e, back),
    '<ul>\n<li>a<del Ali>¶b</del></li>\n<li><del Ali>c</del></li>\n</ul>',
  ],
  [
    'the mark of a note goes with its text',
    '<p>[a<sup class="fn-ref" contenteditable="false"></sup>b]</p>',
    e => keys(e, back),
    '<p><del Ali>a<sup class="fn-ref" contenteditable="false"></sup>b</del></p>',
  ],
  [
    'Enter in a cell',
    '<table><tbody><tr><td>a|b</td></tr></tbody></table>',
    e => keys(e, 'insertParagraph'),
    '<table><tbody><tr><td>a<ins Ali><br></ins>b</td></tr></tbody></table>',
  ],
  [
    'typing over the edge of a table',
    '<p>a[b</p><table><tbody><tr><td>c</td></tr><tr><td>d]e</td></tr></tbody></table>',
    e => keys(e, ...type('x')),
    '<p>a<ins Ali>x</ins><del Ali>b</del></p><table><tbody><tr><td><del Ali>c</del></td></tr><tr><td><del Ali>d</del>e</td></tr></tbody></table>',
  ],
  [
    'a selection that ends with the text of a table',
    '<p>a[b</p><table><tbody><tr><td>c]</td></tr></tbody></table><p>d</p>',
    e => keys(e, back),
    '<p>a<del Ali>b</del></p><table><tbody><tr><td><del Ali>¶c</del></td></tr></tbody></table><p>d</p>',
  ],
  [
    'cells over the text of others',
    '<table><tbody><tr><td><p>|a</p></td><td>b</td></tr></tbody></table><p><br></p>',
    e => void fillCells(e, '<table><tbody><tr><td>c</td><td><p>d</p></td></tr></tbody></table>'),
    '<table><tbody><tr><td><p><del Ali>a</del><ins Ali>c</ins></p></td><td><del Ali>b</del><ins Ali>d</ins></td></tr></tbody></table><p><br></p>',
  ],
])('%s', (_, before, change, after) => {
  const editor = tracked(before)
  // Read back from the editor and not taken from the case, so that both sides of the last
  // comparison have gone through the same rewriting.
  const old = seen(editor)
  change(editor)
  expect(seen(editor)).toBe(after)
  // Goes back further than the few edits of a case should need. Steps beyond the beginning must
  // change nothing, or the comparison below fails.
  for (let step = 0; step < 9; step++) editor.undo()
  // Signs for caret and selection are dropped from the undone side alone, so the editor must have
  // taken them out of the old markup already.
  expect(seen(editor).replace(/[[\]|]/g, '')).toBe(old)
})

// These commands change lists, columns, styles or pages rather than words. The last entry of a
// case is only a part of the message that has to appear.
test.each<[string, string, (editor: Editor) => void, string]>([
  ['an item that leaves its list', '<ul><li>|a</li></ul>', e => keys(e, back), 'Roʻyxatdagi'],
  [
    'a clause that loses its number',
    '<p data-list="a" data-level="0" data-num="%11.">|a</p>',
    e => keys(e, back),
    'Roʻyxatdagi',
  ],
  [
    'the cells of a column that is deleted',
    '<table><tbody><tr><td>|a</td><td>b</td></tr></tbody></table>',
    e => changeTable(e, cell => removeColumn(e, cell)),
    'Ustunning',
  ],
  [
    'a chapter that becomes text',
    '<h1 data-list="a" data-level="0" data-num="%11.">|a</h1>',
    e => applyBlockStyle(e, 'p'),
    'Roʻyxatdagi',
  ],
  ['a new page', '<p>a|b</p>', e => insertContent(e, '<div class="page-break"></div>'), 'Sahifa uzilishi'],
])('%s: the page says that it is not tracked', (_, html, change, said) => {
  // A message left by an earlier case would be found first and checked in place of the new one.
  for (const old of document.querySelectorAll('.toast')) old.remove()
  const editor = tracked(html)
  // tracked() doesn't start the list keys, and the cases with Backspace at the start of an item or
  // clause are about leaving the list.
  startListKeys(editor)
  change(editor)
  expect(document.querySelector('.toast')?.textContent).toContain(said)
})

test('contents and comments have the new text alone, and the page says that it is not tracked', async () => {
  // The table of contents can't be edited by hand, and neither can the store of comments below.
  // Their words are replaced outright, whereas the paragraph between them gets tracked changes.
  const contents =
    '<div class="toc" contenteditable="false"><p class="toc-1"><span class="toc-t">KIRISH</span></p></div>'
  const store =
    '<div class="cmt-store" contenteditable="false"><div class="cmt-data" data-cid="c1">Qaysi yilda?</div></div>'
  const editor = tracked(`${contents}<p>|Kirish</p>${store}`)
  // Struck-out text counts in textContent, so a tracked word shows up as the old and the new one
  // in a row.
  const texts = () => Array.from(editor.root.children, block => block.textContent)
  // Case matters in the search: "KIRISH" in the contents is replaced, and "Kirish" in the
  // paragraph stays.
  replaceAll(editor, 'KIRISH', 'Muqaddima')
  expect(texts()).toEqual(['Muqaddima', 'Kirish', 'Qaysi yilda?'])
  await convertText(editor, 'cyr')
  // "KirishКириш" is the deleted word followed by the inserted one. The contents and the comment
  // show the new alphabet alone.
  expect(texts()).toEqual(['Муқаддима', 'KirishКириш', 'Қайси йилда?'])
  // Both parts must stand in one message and in this order: that the text was converted, and that
  // this isn't marked.
  expect(document.querySelector('.toast')?.textContent).toMatch(/oʻgirildi.*belgilanmaydi/)
})

test('words that came in change their alphabet where they stand, with their comments, and without the old word beside them', async () => {
  // Builds the start and the expected result alike, with only the inserted word differing. This
  // works because seen() writes the same shorthand that tracked() reads.
  const come = (word: string) =>
    `<p>|<del Ali>Xodimlar</del><ins Ali>${word} <span class="cmt" data-cid="c1"><b>${word}</b></span></ins></p>`
  const editor = tracked(come('Ходимлар'))
  // The inserted words are Ali's own, so they are rewritten in place. Marking them would strike
  // out a word that was only just put in, and would part it from its comment.
  await convertText(editor, 'lat')
  expect(seen(editor)).toBe(come('Xodimlar').replace('|', ''))
})

// Each case has the keys, the decision and the numbered lines. Accepting removes b, c and d, so x
// becomes 2 and e becomes 3. Rejecting brings them back as 2, 2.1 and 2.2, takes x away, and e is
// 3 again.
test.each([
  ['¶x', true, ['1.a', '2.x', '3.e']],
  ['x', true, ['1.a', '2.x', '3.e']],
  ['¶x', false, ['1.a', '2.b', '2.1.c', '2.2.d', '3.e']],
])(
  'behind points that are struck out, %s stands in the place that they leave: %s',
  (typed, accept, result) => {
    const point = (level: number, text: string) =>
      `<p data-list="a" data-level="${level}" data-num="${level ? '%11.%21.' : '%11.'}">${text}</p>`
    // The deletion includes the end of the paragraph, so that accepting it removes the whole point
    // and not just its words.
    const gone = (text: string) => `<del data-end="1" Vali>${text}</del>`
    const editor = tracked(
      point(0, 'a') + point(0, gone('b')) + point(1, gone('c')) + point(1, gone('d|')) + point(0, 'e'),
    )
    // The caret stands in the last struck-out point, which is on the lower level. The new text
    // must still end up as a point of the upper one.
    for (const letter of typed) keys(editor, letter === '¶' ? 'insertParagraph' : ['insertText', letter])
    decide(editor, changesOf(editor), accept)
    const numbers = [...clauseNumbers(editor.root)]
    // Joins each number to the text of its paragraph, so "2." and "x" give "2.x", and one
    // comparison covers order, number and text.
    expect(numbers.map(([{ textContent }, sign]) => sign + textContent)).toEqual(result)
  },
)

// Rejecting an inserted row and accepting a deleted one come to the same: the row must be gone.
test.each([
  ['ins', false],
  ['del', true],
])('a row that came or went goes as a whole, also with a column that was added: %s', (kind, accept) => {
  // The end of the cell is marked as well, which stands for the row as a whole having come or
  // gone.
  const end = `<${kind} data-end="1" Vali>b</${kind}>`
  const editor = tracked(`<table><tbody><tr><td>|a</td></tr><tr><td>${end}</td></tr></tbody></table><p>c</p>`)
  // The marked row now also has a cell that wasn't there when the row was marked. That cell must
  // not keep the row alive, so one row out of two remains.
  changeTable(editor, cell => insertColumn(cell, 'right'))
  decide(editor, changesOf(editor), accept)
  expect(editor.root.querySelectorAll('tr')).toHaveLength(1)
})

test('lowered letters are marked, too', () => {
  const editor = tracked('<p>a|b</p>')
  // With nothing selected this sets the look of the next letter only. The typed 2 then comes in
  // with a new element around it, and has to be marked all the same.
  document.execCommand('subscript')
  keys(editor, ...type('2'))
  expect(editor.root.querySelector('ins')?.textContent).toBe('2')
})

// Contents aren't tracked, so the new ones replace "a" for good. The rejection only brings back
// the selected "b" and drops the pasted "d", which leaves "cb".
test('contents that are pasted take the place of those that stay there', () => {
  const contents = (text: string) =>
    `<div class="toc" contenteditable="false"><p class="toc-1">${text}</p></div>`
  const editor = tracked(`${contents('a')}<p>[b]</p>`)
  insertContent(editor, `${contents('c')}<p>d</p>`)
  decide(editor, changesOf(editor), false)
  expect(editor.root.textContent).toBe('cb')
})

/**
 * Serves both as pasted content and as a table that is already in the document.
 */
const table = '<table><tbody><tr><td>1</td></tr></tbody></table>'

// The struck-out end joins the first two paragraphs, whose c and d are deleted. What is left of
// the selection is "b" and, in the next paragraph, "e".
test('paragraphs that are struck out with their ends are copied as if they were gone', () => {
  const editor = tracked('<p>a[b<del data-end="1" Ali>c</del></p><p><del Ali>d</del></p><p>e]</p>')
  editor.root.dispatchEvent(new ClipboardEvent('copy', { bubbles: true }))
  // Browsers put one or more line breaks between blocks, so a run of them counts as one border.
  expect(getSelection()?.toString().split(/\n+/)).toEqual(['b', 'e'])
})

test('paragraphs with a struck-out end between them are copied as the one that they are now', () => {
  const editor = tracked('<p>[a<del data-end="1" Ali> </del></p><p><del Ali>b</del>c</p><p>d]</p>')
  editor.root.dispatchEvent(new ClipboardEvent('copy', { bubbles: true }))
  // Only the space with the end of the first paragraph and the "b" are struck out. "a" and "c"
  // therefore meet in one line, and "d" keeps its own.
  expect(getSelection()?.toString().split(/\n+/)).toEqual(['ac', 'd'])
  // Once the struck-out pieces are cut out, the markup still has two paragraphs for "a" and "c".
  // Reading it must join them all the same.
  const copied = editor.root.innerHTML.replace(/<del.*?<\/del>/g, '')
  expect(readForeignHtml(editor, copied)).toBe('<p>ac</p><p>d</p>')
})

// The first document has the caret inside a list item, which the table has to part along with its
// list. The second has it at the very end, with no paragraph behind it.
test.each([['<ol><li>a</li><li>b|c</li><li>d</li></ol><p>e</p>'], ['<p>a</p><p>b|</p>']])(
  'a table that is pasted into %s and rejected leaves no trace',
  html => {
    const editor = tracked(html)
    insertContent(editor, table)
    decide(editor, changesOf(editor), false)
    editor.root.normalize()
    // The markup must match exactly: a list left in two halves, or an empty paragraph behind the
    // table, would show here.
    expect(editor.root.innerHTML).toBe(html.replace('|', ''))
  },
)

// Each case has the document, the inserted content and the markup after accepting. In the first,
// the selection runs from "a" over an old table, so only the new table and "b" remain. In the
// second, "c" was not selected and keeps its paragraph.
test.each([
  [`<p>[a</p>${table}<p>]b</p>`, table, `${table}<p>b</p>`],
  ['<p>a</p><p>[b]c</p>', table, `<p>a</p>${table}<p>c</p>`],
  ['<p>[a]</p><p>b</p>', '<h1>c</h1><p>d</p>', '<h1>c</h1><p>d</p><p>b</p>'],
  ['<p>a</p><p>[b]</p>', '<h1>c</h1>', '<p>a</p><h1>c</h1>'],
])('%s: what comes in place leaves no empty paragraph once it is accepted', (html, content, accepted) => {
  const editor = tracked(html)
  insertContent(editor, content)
  decide(editor, changesOf(editor), true)
  // Compared as markup and not as text, because an empty paragraph left over from the replaced
  // words would not show in the text.
  expect(editor.root.innerHTML).toBe(accepted)
})
