/*
 * Runs case changes, the format painter, links and caret formats in a real browser and compares
 * the HTML or computed styles that result. In the text given to textWith, square brackets are the
 * ends of a selection and a bar is the caret. surface.html() returns the text without these marks,
 * htmlOf with them.
 */
import { expect, test } from 'vitest'
import { changeCase } from '../format/case-commands'
import { exec } from '../format/letters'
import { startPainter } from '../format/painter'
import { selectedWords } from '../selection/words'
import type { TextSurface } from '../surface/text-surface'
import { htmlOf, textWith } from '../testing'
import { startLinks } from './links'

// The stop inside the bold word counts for GOOD in the next text node, and DAY gets its capital
// although no stop ends the paragraph before it.
test('sentence case goes on through formatting, and a new paragraph begins a sentence', () => {
  const before = '<p>[HELLO <b>WORLD. </b>GOOD</p><p>DAY]</p>'
  const surface = textWith(before)
  changeCase(surface, 'sentence')
  expect(surface.html()).toBe('<p>Hello <b>world. </b>Good</p><p>Day</p>')
  expect(getSelection()?.toString()).toMatch(/^Hello world. Good\s+Day$/)
  surface.undo()
  expect(surface.html()).toBe(before.replace(/[[\]]/g, ''))
})

test('the painter takes the look of the caret to the next selection, in one undoable change', async () => {
  const surface = textWith(
    '<p><u style="color: rgb(192, 0, 0); font-size: 15pt;">a|</u></p><h1>b <i>c</i></h1>',
  )
  const commands = startPainter(surface)
  commands['formatPainter']?.run?.(surface, {})
  // The selection is still a mere caret, so this mouseup must not use the painter up.
  surface.root.dispatchEvent(new MouseEvent('mouseup', { bubbles: true }))
  await new Promise(resolve => setTimeout(resolve))
  expect(surface.root.className).toContain('painting')

  const before = surface.html()
  getSelection()?.selectAllChildren(surface.root.lastElementChild as Element)
  await new Promise(resolve => setTimeout(resolve))
  surface.root.dispatchEvent(new MouseEvent('mouseup', { bubbles: true }))
  await expect.poll(() => surface.root.className).not.toContain('painting')
  // A heading is bold by itself, so the plain weight of the source has to be written out; the
  // italics go because the source had none.
  expect(surface.root.querySelector('h1')?.innerHTML).toBe(
    '<span style="font-weight: normal; text-decoration-line: underline; color: rgb(192, 0, 0); font-size: 15pt;">b c</span>',
  )
  surface.undo()
  expect(surface.html()).toBe(before)
})

// In the text b stands between a and c, but the selected cells are the first column: C takes the
// 700 of the bold A, and b and d stay as they were.
test('case, painter and count take the selected cells, not the text between them', async () => {
  const surface = textWith(
    '<table><tbody><tr><td><b>[a</b></td><td>b</td></tr><tr><td>c]</td><td>d</td></tr></tbody></table>',
  )
  changeCase(surface, 'upper')
  startPainter(surface)['formatPainter']?.run?.(surface, {})
  surface.root.dispatchEvent(new MouseEvent('mouseup', { bubbles: true }))
  await expect.poll(() => surface.root.className).not.toContain('painting')
  const cells = Array.from(surface.root.querySelectorAll('td'), cell => {
    const text = document.createTreeWalker(cell, NodeFilter.SHOW_TEXT).nextNode()
    return `${cell.textContent} ${getComputedStyle(text?.parentElement ?? cell).fontWeight}`
  })
  expect(cells).toEqual(['A 700', 'b 400', 'C 700', 'd 400'])
  expect(selectedWords(surface)).toBe(2)
})

async function link(surface: TextSurface, address: string): Promise<void> {
  const asked = startLinks(surface)['link']?.run?.(surface, {})
  const field = document.querySelector<HTMLInputElement>('.modal input')
  if (field) field.value = address
  document.querySelector<HTMLElement>('.modal .primary')?.click()
  // Awaited only after the click, since the dialog has to be filled in and confirmed first.
  await asked
}

// A caret gets the address as its text, a selection is wrapped, and a link around the caret
// changes its target. Browsers drop a tab inside an address, so the fifth would be read as a
// script; like the empty one, it leaves the text alone.
test.each([
  ['<p>a|</p>', 'https://a.uz', '<p>a<a href="https://a.uz">https://a.uz</a>&nbsp;|</p>'],
  ['<p>[a <b>b]</b></p>', 'a.html', '<p><a href="a.html">|a <b>b</b></a></p>'],
  ['<p><a href="b">a|</a></p>', 'a@b.uz', '<p><a href="mailto:a@b.uz">a|</a></p>'],
  ['<p><a href="b">a|</a></p>', ' my.gov.uz/uz ', '<p><a href="https://my.gov.uz/uz">a|</a></p>'],
  ['<p>a|</p>', 'java\tscript:alert(1)', '<p>a|</p>'],
  ['<p>a|</p>', '', '<p>a|</p>'],
])('%s linked to %s', async (before, address, after) => {
  const surface = textWith(before)
  await link(surface, address)
  expect(htmlOf(surface)).toBe(after)
})

test('letters typed next take every format chosen at the caret', () => {
  const surface = textWith('<p>a|</p>')
  exec(surface, 'bold')
  exec(surface, 'italic')
  document.execCommand('insertText', false, 'b')
  const { fontWeight, fontStyle } = getComputedStyle(getSelection()?.anchorNode?.parentElement as Element)
  expect([fontWeight, fontStyle]).toEqual(['700', 'italic'])
})
