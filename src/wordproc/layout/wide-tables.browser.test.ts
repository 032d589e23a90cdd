/*
 * Checks that tables too wide for their place are shown smaller while the saved HTML keeps their
 * own width. One test fits them to a paper page, the other to a narrow flowing column.
 */
import { expect, test } from 'vitest'
import { $ } from '../../shell/base/dom'
import { editorWith } from '../testing'
import { startPageSetup } from './page-setup'
import './document.css'
import { fitFlowing, fitTables, leastLetters } from './wide-tables'

const table = (width: number, indent = 0) =>
  `<table style="width: ${width}px; margin-left: ${indent}px; table-layout: fixed;"><tbody><tr><td style="font-size:10pt">a|</td></tr></tbody></table>`

// The paper is 794 px wide and the text begins at 113. A table of 760 px moved by -90 runs from 23
// to 783 and still fits; one of 500 moved by 300 would end at 913, so it must be narrowed.
test.each([
  ['beyond the paper', 1200, 0, true],
  ['a little into the margin', 660, 0, false],
  ['over both margins', 760, -90, false],
  ['pushed beyond the paper', 500, 300, true],
])('a table %s', (_what, width, indent, isNarrowed) => {
  const html = table(width, indent)
  const editor = editorWith(html)
  editor.root.classList.add('page')
  Object.assign(editor.root.style, {
    position: 'absolute',
    boxSizing: 'border-box',
    width: '794px',
    padding: '0 57px 0 113px',
  })
  startPageSetup(editor)
  editor.settings = { ...editor.settings, margins: [96, 57, 96, 113] }
  editor.settingsChanged()
  fitTables(editor)
  const box = $('table', editor.root)?.getBoundingClientRect()
  const { left, right } = editor.root.getBoundingClientRect()
  expect([(box?.left ?? 0) >= left, (box?.right ?? 0) <= right]).toEqual([true, true])
  expect(leastLetters(editor.root) !== undefined).toBe(isNarrowed)
  expect(editor.html()).toBe(html.replace('|', ''))
})

// The padding leaves 320 of 348 px. 400 px shrink to just that, a factor of 0.8; 1200 px stop at
// 0.675 and stay wider than the column, which keeps letters of 10 points at 9 px.
test.each([
  [400, 320],
  [1200, 810],
])(
  'in text that flows to 320 px a table of %i px is seen %i px wide, and stays as wide as it is',
  (width, seen) => {
    const html = table(width)
    const editor = editorWith(html)
    Object.assign(editor.root.style, { boxSizing: 'border-box', width: '348px', padding: '0 14px' })
    const style = document.createElement('style')
    style.textContent = 'table[style*="--flowing"] { zoom: var(--flowing) }'
    document.head.append(style)
    fitFlowing(editor.root)
    const shown = $('table', editor.root)?.getBoundingClientRect().width ?? 0
    // Removed before the first expectation, so that a failure doesn't leave the rule to the next
    // case.
    style.remove()
    expect(Math.abs(shown - seen)).toBeLessThan(3)
    expect(leastLetters(editor.root)).toBeUndefined()
    expect(editor.html()).toBe(html.replace('|', ''))
  },
)
