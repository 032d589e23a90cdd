/*
 * Checks `tabWidth` on plain numbers, then `layoutTabs` on rendered text at two zooms, and last
 * the listeners of `startTabStops` while text is typed and undone. The later tests need a browser,
 * since widths come from measured boxes.
 */
import { expect, test } from 'vitest'
import './document.css'
import { press } from '../../richtext/testing'
import { createEditor } from '../editing/create-editor'
import { editorWith } from '../testing'
import { layoutTabs, parseStops, startTabStops, tabWidth } from './tab-stops'

const PT = 96 / 72

// Stops are in points, `x` and widths in px: 150 points are 200 px, so the right stop gives 200 -
// 10 - 50 = 140. Default stops lie 48 px apart; from 47 the one at 48 is too near, which leaves 96
// - 47 = 49.
test.each([
  ['the next default stop', 10, '', 0, 38],
  ['the one after, a px before a stop', 47, '', 0, 49],
  ['the first stop beyond the tab', 10, '30:left;75:left', 0, 30],
  ['a default stop behind the last one', 50, '30:left', 0, 46],
  ['the text before a right stop', 10, '150:right', 50, 140],
  ['the text around a centred one', 10, '150:center', 50, 165],
  ['nearly nothing when the text is too wide', 10, '30:right', 80, 2],
])('a tab reaches %s', (_name, x, stops, following, width) => {
  const stop = parseStops(stops).find(({ at }) => at > x + 1)
  expect(tabWidth(x, stop, following, 36 * PT)).toBe(width)
})

test('each tab begins where the text before it ends, at every zoom and in cells', () => {
  const root = document.createElement('div')
  root.className = 'page'
  root.contentEditable = 'true'
  document.body.replaceChildren(root)
  const editor = createEditor({ root, desk: document.body, wrap: root })
  const tab = '<span class="tab"></span>'
  editor.open(
    `<p data-tabs="90:left;240:right:dot">a${tab}b${tab}oxiri</p>
    <table><tbody><tr><td>birinchi</td><td>a${tab}<b>b</b></td></tr></tbody></table>`,
    editor.settings,
  )
  // Scale and zoom must change together: measured boxes grow with the one, and `layoutTabs`
  // divides by the other.
  const widths = [1, 2].map(zoom => {
    root.style.scale = `${zoom}`
    editor.zoom = zoom
    layoutTabs(editor)
    return [...root.querySelectorAll<HTMLElement>('.tab')].map(one => one.style.paddingLeft)
  })
  expect(widths[1]).toEqual(widths[0])
  root.style.scale = ''

  const left = root.getBoundingClientRect().left + 96
  const text = document.createRange()
  text.selectNodeContents(root.querySelector('p')?.lastChild as Node)
  // The text ends at its right stop, 320 px into the column; a precision of -0.5 allows about 1.6
  // px.
  expect(text.getBoundingClientRect().right - left).toBeCloseTo(240 * PT, -0.5)
  expect(root.querySelector('.dot')).toBe(root.querySelectorAll('.tab')[1])
  const [cell, bold] = [root.querySelectorAll('td')[1], root.querySelector('b')].map(
    one => one?.getBoundingClientRect().left,
  )
  expect((bold ?? 0) - (cell ?? 0)).toBeCloseTo(36 * PT + 8.5, -0.5)
})

test('tabs follow what is typed before them and what is undone', async () => {
  const tab = '<span class="tab" contenteditable="false"></span>'
  const editor = editorWith(`<p>a${tab}b</p><p>c|${tab}d</p>`)
  startTabStops(editor)
  const widths = () =>
    [...editor.root.querySelectorAll<HTMLElement>('.tab')].map(one => one.style.paddingLeft)
  // The widths are read before everything is laid out anew, so a tab that the listeners left stale
  // shows as a difference.
  const settled = () => {
    const now = widths()
    layoutTabs(editor)
    return expect(now).toEqual(widths())
  }
  for (const letter of 'abc') {
    const before = widths()
    press(editor, 'insertText', letter)
    // Typing is followed only after a delay, undo at once.
    await expect.poll(widths).not.toEqual(before)
  }
  settled()
  editor.undo()
  settled()
  editor.close()
})
