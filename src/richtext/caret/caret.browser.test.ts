import { expect, test } from 'vitest'
import { htmlOf, press, textWith } from '../testing'

const tab = '<span class="tab" contenteditable="false" style="padding-left: 40px;"></span>'
const mark = '<sup class="fn-ref" contenteditable="false"></sup>'
const table = (first: string) => `<table><tbody><tr><td>${first}</td><td>b</td></tr></tbody></table>`

test.each([
  ['ArrowRight', `<p>ab|${tab}</p>`, `<p>ab${tab}|</p>`],
  ['ArrowRight', `<p>a|${tab}${tab}</p>`, `<p>a${tab}|${tab}</p>`],
  ['ArrowLeft', `<p>a${tab}|b</p>`, `<p>a|${tab}b</p>`],
  ['ArrowLeft', `<p>a${tab}\u200b|</p>`, `<p>a|${tab}\u200b</p>`],
  ['End', `<p>|ab<b>c${mark}</b></p>`, `<p>ab<b>c${mark}|</b></p>`],
  ['Home', `<p>${tab}ab|</p>`, `<p>|${tab}ab</p>`],
  ['Backspace', `<p>a${mark}|b</p>`, '<p>a|b</p>'],
  ['Backspace', `<p>${tab}|</p>`, '<p>|<br></p>'],
  ['Delete', `<p>a|${tab}b</p>`, '<p>a|b</p>'],
])('%s takes a tab or the mark of a note as one thing: %s', (key, before, after) => {
  const surface = textWith(before)
  surface.root.dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true, cancelable: true }))
  if (key === 'Backspace') press(surface, 'deleteContentBackward')
  if (key === 'Delete') press(surface, 'deleteContentForward')
  surface.lastRange = getSelection()?.getRangeAt(0).cloneRange() ?? null
  expect(htmlOf(surface)).toBe(after)
})

test.each([
  ['under a line', '<p>ab</p><p>c</p>', [500, 19], '<p>ab|</p><p>c</p>'],
  ['above a line', '<p>ab</p><p>c</p>', [500, 29], '<p>ab</p><p>c|</p>'],
  ['beside a cell', `${table('a')}<p>c</p>`, [500, 12], `${table('a').replace('>b<', '>b|<')}<p>c</p>`],
])('a press %s lands in that line', async (_, before, [x = 0, y = 0], after) => {
  const surface = textWith(before)
  for (const block of surface.root.querySelectorAll<HTMLElement>('p'))
    block.style.cssText = 'margin: 0 0 14px; line-height: 18px'
  const { left, top } = surface.root.getBoundingClientRect()
  surface.root.dispatchEvent(
    new MouseEvent('mousedown', { clientX: left + x, clientY: top + y, detail: 1, bubbles: true }),
  )
  surface.root.focus()
  await expect
    .poll(() => {
      surface.lastRange = getSelection()?.getRangeAt(0).cloneRange() ?? null
      return htmlOf(surface).replaceAll(/ style="[^"]*"/g, '')
    })
    .toBe(after)
})

test('a caret beside a page break goes over it, in the direction in which it goes', async () => {
  const pageBreak = '<div class="page-break" contenteditable="false"></div>'
  const surface = textWith(`<p>a</p>${pageBreak}<p>b</p>`)
  const go = async (from: number, to: number) => {
    for (const [node, offset] of [
      [surface.root.children[from]?.firstChild, 0],
      [surface.root, to],
    ] as const) {
      getSelection()?.collapse(node as Node, offset)
      await new Promise(resolve => setTimeout(resolve, 20))
    }
    return htmlOf(surface)
  }
  expect(await go(0, 1)).toBe(`<p>a</p>${pageBreak}<p>|b</p>`)
  expect(await go(2, 2)).toBe(`<p>a|</p>${pageBreak}<p>b</p>`)
})

test('a caret before a table goes into its first cell, and one that leaves the cell into the line before', async () => {
  const surface = textWith(`<p>x</p>${table('a')}`)
  const caretBetween = async () => {
    getSelection()?.collapse(surface.root, 1)
    await new Promise(resolve => setTimeout(resolve, 20))
    return htmlOf(surface)
  }
  expect(await caretBetween()).toBe(`<p>x</p>${table('|a')}`)
  expect(await caretBetween()).toBe(`<p>x|</p>${table('a')}`)
})

test.each([
  ['a', false, 'bcd'],
  ['End', true, 'cd'],
  ['Home', true, 'b'],
])('Ctrl+%s reaches the ends of a text that stands between contents and notes', (key, shiftKey, selected) => {
  const fixed = (inner: string) => `<div contenteditable="false">${inner}</div>`
  const note = '<div contenteditable="true"><p>x</p></div>'
  const { root } = textWith(`${fixed('<p>a</p>')}<p>b|c</p><p>d</p>${fixed(note)}`)
  root.dispatchEvent(new KeyboardEvent('keydown', { key, ctrlKey: true, shiftKey, bubbles: true }))
  expect(getSelection()?.toString().replace(/\s/g, '')).toBe(selected)
})
