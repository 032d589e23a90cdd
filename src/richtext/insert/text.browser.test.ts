import { expect, test } from 'vitest'
import type { Editor } from '../../wordproc/editing/editor'
import { exec } from '../surface/primitives'
import { countWords, selectedText } from '../selection/words'
import { editorWith, htmlOf } from '../testing'
import { changeCase } from '../format/case-commands'
import { startLinks } from './links'
import { startPainter } from '../format/painter'

test('sentence case goes on through formatting, and a new paragraph begins a sentence', () => {
  const before = '<p>[HELLO <b>WORLD. </b>GOOD</p><p>DAY]</p>'
  const editor = editorWith(before)
  changeCase(editor, 'sentence')
  expect(editor.html()).toBe('<p>Hello <b>world. </b>Good</p><p>Day</p>')
  expect(getSelection()?.toString()).toMatch(/^Hello world. Good\s+Day$/)
  editor.undo()
  expect(editor.html()).toBe(before.replace(/[[\]]/g, ''))
})

test('the painter takes the look of the caret to the next selection, in one undoable change', async () => {
  const editor = editorWith(
    '<p><u style="color: rgb(192, 0, 0); font-size: 15pt;">a|</u></p><h1>b <i>c</i></h1>',
  )
  const commands = startPainter(editor)
  commands['formatPainter']?.(editor, {})
  editor.root.dispatchEvent(new MouseEvent('mouseup', { bubbles: true }))
  await new Promise(resolve => setTimeout(resolve))
  expect(editor.root.className).toContain('painting')

  const before = editor.html()
  getSelection()?.selectAllChildren(editor.root.lastElementChild as Element)
  await new Promise(resolve => setTimeout(resolve))
  editor.root.dispatchEvent(new MouseEvent('mouseup', { bubbles: true }))
  await expect.poll(() => editor.root.className).not.toContain('painting')
  expect(editor.root.querySelector('h1')?.innerHTML).toBe(
    '<span style="font-weight: normal; text-decoration-line: underline; color: rgb(192, 0, 0);">' +
      '<span style="font-size: 15pt;">b c</span></span>',
  )
  editor.undo()
  expect(editor.html()).toBe(before)
})

test('case, painter and count take the selected cells, not the text between them', async () => {
  const editor = editorWith(
    '<table><tbody><tr><td><b>[a</b></td><td>b</td></tr><tr><td>c]</td><td>d</td></tr></tbody></table>',
  )
  changeCase(editor, 'upper')
  startPainter(editor)['formatPainter']?.(editor, {})
  editor.root.dispatchEvent(new MouseEvent('mouseup', { bubbles: true }))
  await expect.poll(() => editor.root.className).not.toContain('painting')
  const cells = Array.from(editor.root.querySelectorAll('td'), cell => {
    const text = document.createTreeWalker(cell, NodeFilter.SHOW_TEXT).nextNode()
    return `${cell.textContent} ${getComputedStyle(text?.parentElement ?? cell).fontWeight}`
  })
  expect(cells).toEqual(['A 700', 'b 400', 'C 700', 'd 400'])
  expect(countWords(selectedText(editor))).toBe(2)
})

async function link(editor: Editor, address: string): Promise<void> {
  const asked = startLinks(editor)['link']?.(editor, {})
  const field = document.querySelector<HTMLInputElement>('.modal input')
  if (field) field.value = address
  document.querySelector<HTMLElement>('.modal .primary')?.click()
  await asked
}

test.each([
  ['<p>a|</p>', 'https://a.uz', '<p>a<a href="https://a.uz">https://a.uz</a>&nbsp;|</p>'],
  ['<p>[a <b>b]</b></p>', 'a.html', '<p><a href="a.html">|a <b>b</b></a></p>'],
  ['<p><a href="b">a|</a></p>', 'a@b.uz', '<p><a href="mailto:a@b.uz">a|</a></p>'],
  ['<p><a href="b">a|</a></p>', ' my.gov.uz/uz ', '<p><a href="https://my.gov.uz/uz">a|</a></p>'],
  ['<p>a|</p>', 'java\tscript:alert(1)', '<p>a|</p>'],
  ['<p>a|</p>', '', '<p>a|</p>'],
])('%s linked to %s', async (before, address, after) => {
  const editor = editorWith(before)
  await link(editor, address)
  expect(htmlOf(editor)).toBe(after)
})

test('letters typed next take every format chosen at the caret', () => {
  const editor = editorWith('<p>a|</p>')
  exec(editor, 'bold')
  exec(editor, 'italic')
  document.execCommand('insertText', false, 'b')
  const { fontWeight, fontStyle } = getComputedStyle(getSelection()?.anchorNode?.parentElement as Element)
  expect([fontWeight, fontStyle]).toEqual(['700', 'italic'])
})
