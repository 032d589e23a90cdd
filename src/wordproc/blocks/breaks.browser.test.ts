/*
 * Runs the page break command on small documents and compares markup and caret, then checks the
 * looks carried into a new table. A "|" marks the caret both in the markup given and in that
 * expected.
 */
import { expect, test } from 'vitest'
import { insertTable } from '../tables/new-table'
import { editorWith, htmlOf } from '../testing'
import { breakCommands } from './breaks'

/**
 * Must equal the markup that the command inserts, attribute by attribute.
 */
const pageBreak = '<div class="page-break" contenteditable="false"></div>'

// Where the caret stands at the start of an empty page, an extra line is expected before the
// break. A heading keeps its bookmark and its style below the break.
test.each([
  ['<p>a|</p>', `<p>a</p>${pageBreak}<p>|<br></p>`],
  ['<p>bir. |ikki</p>', `<p>bir. </p>${pageBreak}<p>|ikki</p>`],
  ['<p>a</p><h1 data-bm="_Toc1">|b</h1>', `<p>a</p>${pageBreak}<h1 data-bm="_Toc1">|b</h1>`],
  [
    '<p style="text-align: center;"><span style="font-size: 14pt;">a|</span></p>',
    `<p style="text-align: center;"><span style="font-size: 14pt;">a</span></p>${pageBreak}` +
      '<p style="text-align: center;"><span style="font-size: 14pt;">|<br></span></p>',
  ],
  [
    '<h1 style="text-align: center;">|b</h1>',
    `<p><br></p>${pageBreak}<h1 style="text-align: center;">|b</h1>`,
  ],
  [`<p>a</p>${pageBreak}<p>|b</p>`, `<p>a</p>${pageBreak}<p><br></p>${pageBreak}<p>|b</p>`],
  ['<p>|<br></p>', `<p><br></p>${pageBreak}<p>|<br></p>`],
])('a page break in %s', (before, after) => {
  const editor = editorWith(before)
  breakCommands['pageBreak']?.run?.(editor, {})
  expect(htmlOf(editor)).toBe(after)
})

test('what is written into a new table and below it looks like the text before it', () => {
  const editor = editorWith('<p><b>a|</b></p>')
  insertTable(editor, 1, 1)
  expect(editor.root.querySelector('td')?.innerHTML).toBe('<b><br></b>')
  expect(editor.root.querySelector('td')?.contains(getSelection()?.anchorNode ?? null)).toBe(true)
  // The paragraph below the table is ready for typing in bold too.
  expect(editor.root.lastElementChild?.innerHTML).toBe('<b><br></b>')
})
