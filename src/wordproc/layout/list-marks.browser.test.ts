/*
 * Measures in the browser what size and place the marks of list items get. The first two tests
 * start the marks and announce settings, which draws them without the delay of a refresh; the last
 * needs only the style sheet.
 */
import { expect, test } from 'vitest'
import './document.css'
import { editorWith } from '../testing'
import { startListMarks } from './list-marks'

// In the second case "a" has no size of its own, so the item keeps 12 and only its mark grows to
// 20.
test.each([
  ['<li><span style="font-size:8pt">a</span></li>', 8, 8],
  ['<li>a <span style="font-size:20pt">b</span></li>', 12, 20],
  ['<li>a<sup>2</sup></li>', 12, 12],
])(
  'the number of %s is as large as the end of its line, and the document knows nothing of it',
  (item, own, mark) => {
    const html = `<ol>${item}</ol>`
    const editor = editorWith(html)
    startListMarks(editor)
    editor.root.style.fontSize = '12pt'
    editor.settingsChanged()
    const [first] = editor.root.querySelectorAll('li')
    // From px to pt: 16px * 0.75 = 12.
    const size = (part?: string) =>
      Math.round(Number.parseFloat(getComputedStyle(first as Element, part).fontSize) * 0.75)
    expect([size(), size('::marker')]).toEqual([own, mark])
    // The marks are drawn through properties in the item's style, which must not get into the
    // saved text.
    expect(editor.html()).toBe(html)
  },
)

test.each([
  ['<ol class="ml"><li>', ''],
  ['<ol class="ml"><li>', 'text-align:center'],
  ['<ol class="ml" data-num="1)"><li>', ''],
  ['<ol type="a"><li>', 'text-align:center'],
  ['<ol><li>', ''],
])('the number of a heading stands in its line: %s %s', (list, style) => {
  const editor = editorWith(`${list}<h1 style="margin:0;${style}">a</h1></li></ol>`)
  startListMarks(editor)
  editor.settingsChanged()
  // A mark on a line of its own would make the item higher than its heading, which has no margin.
  const [item, heading] = ['li', 'h1'].map(name => editor.root.querySelector<HTMLElement>(name))
  expect(item?.offsetHeight).toBe(heading?.offsetHeight)
})

test.each(['<ol>', '<ol class="ml">'])('an item of %s with a first line begins as the others', list => {
  const { root } = editorWith(`${list}<li style="text-indent:35pt">a</li><li>a</li></ol>`)
  // The box of an item doesn't move with its indent, so the text itself is measured.
  const starts = Array.from(root.querySelectorAll('li'), item => {
    const text = document.createRange()
    text.selectNodeContents(item)
    return text.getClientRects()[0]?.left
  })
  expect(starts[0]).toBe(starts[1])
})
