/*
 * Opens real menus in a browser and checks where they stand, what the keyboard does in them and
 * who has the focus afterwards. Rows made by the command helper note their label when they run, so
 * a test can compare what ran with what was left in the editor. Placing is measured from the drawn
 * boxes, hence the style sheet.
 */
import { beforeEach, expect, test } from 'vitest'
import { userEvent } from 'vitest/browser'
import { h } from '../base/dom'
import { colorMenu } from './color-menu'
import { closeMenu, menu } from './menu'
import { modal } from './modal'
import './shell.css'

let ran: string[]
const command = (label: string) => ({ label, action: () => ran.push(label) })
const openMenus = () => document.querySelectorAll('.menu').length

// The open menu is module state with listeners on the document, so emptying the body alone would
// leave both behind for the next test.
beforeEach(() => {
  closeMenu()
  document.body.replaceChildren()
  ran = []
})

test('a menu at the lower right corner moves inside the window, and a tall one never starts above it', () => {
  const corner = menu(null, [command('a')], {
    x: innerWidth - 10,
    y: innerHeight - 10,
  }).getBoundingClientRect()
  // The 4 is EDGE: place() moves the box back until that much is free on the right and at the
  // bottom.
  expect([innerWidth - corner.right, innerHeight - corner.bottom].map(Math.round)).toEqual([4, 4])
  const tall = menu(null, [{ el: h('div', { style: 'height:4000px' }) }], { x: 0, y: 300 })
  tall.style.maxHeight = 'none'
  expect(tall.getBoundingClientRect().top).toBeGreaterThanOrEqual(4)
})

// For the first row the word ends at 118 and the menu starts at 120. In the second, only 42 px are
// left under the word, so it goes above. In the third neither side has the height, and it moves to
// the right of the word, at 90 + 4 = 94.
test.each([
  ['below', 100, 120],
  ['above', innerHeight - 60, 120],
  ['beside', innerHeight / 2, innerHeight - 60],
])('a menu opens %s a word that it must not cover', (_, y, height) => {
  const word = new DOMRect(40, y, 50, 18)
  const box = menu(null, [{ el: h('div', { style: { height: `${height}px` } }) }], { beside: word })
  const { left, top, right, bottom } = box.getBoundingClientRect()
  const covers = left < word.right && right > word.left && top < word.bottom && bottom > word.top
  expect([covers, top >= 0, bottom <= innerHeight]).toEqual([false, true, true])
})

test('a press leaves the selection in the editor for the command', async () => {
  const editor = h('div', { contenteditable: 'true' }, 'Toshkent')
  document.body.append(editor)
  editor.focus()
  getSelection()?.selectAllChildren(editor)
  let selected = ''
  menu(null, [{ label: 'Qalin', action: () => (selected = String(getSelection())) }], { x: 50, y: 50 })
  // The row cancels mousedown, so the focus stays in the editor and the action still finds the
  // selection.
  await userEvent.click(document.querySelector('.mi') as Element)
  expect([selected, document.activeElement === editor, openMenus()]).toEqual(['Toshkent', true, 0])
})

test('arrows, Home, End and letters move; Enter runs; the focus returns to where it was', async () => {
  const editor = h('textarea', null, 'matn')
  document.body.append(editor)
  editor.focus()
  const items = [command('bir'), '-', command('ikki'), command('uch')] as const
  // The first arrow comes from the editor: down enters at the first row, up at the last. After
  // End, another step down goes round to the first row.
  for (const [keys, expected] of [
    ['{ArrowDown}{ArrowDown}{Enter}', 'ikki'],
    ['{ArrowUp}{Enter}', 'uch'],
    ['{ArrowDown}{End}{ArrowDown}{Enter}', 'bir'],
    ['{ArrowDown}u{Enter}', 'uch'],
  ] as const) {
    menu(null, items, { x: 20, y: 100 })
    await userEvent.keyboard(keys)
    expect([ran.pop(), document.activeElement]).toEqual([expected, editor])
  }
  expect(editor.value).toBe('matn')
})

test('typing on closes a menu that was opened by mouse; Enter only closes it', async () => {
  const text = h('div', { contenteditable: 'true' })
  document.body.append(text)
  text.focus()
  menu(null, [command('a')])
  await userEvent.keyboard('b')
  expect([openMenus(), text.textContent, ran]).toEqual([0, 'b', []])
  menu(null, [command('a')])
  await userEvent.keyboard('{Enter}')
  // Compared as innerHTML, because a line break from Enter would not show in textContent.
  expect([openMenus(), text.innerHTML, ran]).toEqual([0, 'b', []])
})

test('in the palette the arrows follow its rows', async () => {
  const picked: (string | null)[] = []
  const button = h('button', null, 'rang')
  document.body.append(button)
  // Tab, unlike a call of focus() after a mouse press, makes the button match :focus-visible, on
  // which menu() moves the focus into its first control.
  await userEvent.tab()
  colorMenu(button, colour => picked.push(colour), 'Rangsiz')
  await userEvent.keyboard('{ArrowDown}{ArrowRight}{ArrowDown}{Enter}')
  colorMenu(button, colour => picked.push(colour), 'Rangsiz')
  await userEvent.keyboard('{Enter}')
  expect(picked).toEqual(['#ff0000', null])
})

test('a press elsewhere or Escape closes the menu; under a dialog the Escape is the dialog’s', async () => {
  menu(null, [command('a')], { x: 200, y: 200 })
  document.body.dispatchEvent(new PointerEvent('pointerdown', { bubbles: true }))
  expect(openMenus()).toBe(0)
  menu(null, [command('a')], { x: 200, y: 200 })
  const answer = modal('Savol', h('p'))
  await userEvent.keyboard('{Escape}')
  // While a .modal-back is in the page, onKey returns before it looks at the key, so the first
  // Escape leaves the menu open.
  expect([await answer, openMenus()]).toEqual([null, 1])
  await userEvent.keyboard('{Escape}')
  expect(openMenus()).toBe(0)
})
