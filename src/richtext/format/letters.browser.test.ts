/*
 * Runs commands on small texts in a real browser and compares the markup that comes out. In the
 * texts "[" and "]" stand for the ends of the selection and "|" for the caret; `textWith` makes a
 * selection of them, and `marked` writes the brackets back from `lastRange`. A comparison through
 * `marked` therefore fails when the looks are right but other letters are selected afterwards.
 */
import { expect, test } from 'vitest'
import { insertContent } from '../input/insert-content'
import type { TextSurface } from '../surface/text-surface'
import { press, textWith } from '../testing'
import { setFontSize, stepFont } from './font-size'
import { exec } from './letters'
import { selectedLook } from './selected-look'

const bold = (text: string) => `<span style="font-weight: bold;">${text}</span>`
const size = (points: number, text: string) => `<span style="font-size: ${points}pt;">${text}</span>`
const tab = '<span class="tab" contenteditable="false"></span>'

/** The text with "[" and "]" at the ends of the selection. */
function marked(surface: TextSurface): string {
  const range = surface.lastRange?.cloneRange() as Range
  const [start, end] = ['[', ']'].map(sign => document.createTextNode(sign)) as [Text, Text]
  const behind = range.cloneRange()
  behind.collapse(false)
  // The end goes in first, because a sign put in at the start would move what lies behind it.
  behind.insertNode(end)
  range.insertNode(start)
  const html = surface.root.innerHTML
  start.remove()
  end.remove()
  // Putting in the signs has split texts; joined again, they are fit for the next command.
  surface.root.normalize()
  return html
}

// In the third case all that is selected is bold, so bold goes off and the element is split around
// it. The heading is bold by itself, so there "normal" has to be said. With only "b" underlined,
// the sixth case underlines "c" too. Subscript takes the place of superscript, as both rules take
// off both elements.
test.each<[string, string, string]>([
  ['bold', '<p>a[b c]d</p>', `<p>a${bold('[b c]')}d</p>`],
  [
    'bold',
    `<p>[a <b>b</b>${tab}c</p><ul><li>d]</li></ul>`,
    `<p>${bold(`[a b${tab}c`)}</p><ul><li>${bold('d]')}</li></ul>`,
  ],
  ['bold', '<p><b>a[b]c</b></p>', '<p><b>a</b>[b]<b>c</b></p>'],
  [
    'bold',
    '<h1 style="font-weight: bold;">a[b]</h1>',
    '<h1 style="font-weight: bold;">a<span style="font-weight: normal;">[b]</span></h1>',
  ],
  ['bold', '<p>a<a href="b">b[c</a>d]</p>', `<p>a<a href="b">b${bold('[c')}</a>${bold('d]')}</p>`],
  [
    'underline',
    '<p><u>a<i>[b</i></u>c]</p>',
    '<p><u>a</u><span style="text-decoration-line: underline;"><i>[b</i>c]</span></p>',
  ],
  ['underline', '<p><u>a<i>[b]</i></u></p>', '<p><u>a</u><i>[b]</i></p>'],
  ['superscript', '<p>m[2]</p>', '<p>m<sup>[2]</sup></p>'],
  ['subscript', '<p>m<sup>[2]</sup></p>', '<p>m<sub>[2]</sub></p>'],
  ['removeFormat', `<p>a<b>b[b</b>${size(20, '<i>c</i>d]')}</p>`, '<p>a<b>b</b>[bcd]</p>'],
])('%s of %s', (command, before, after) => {
  const surface = textWith(before)
  exec(surface, command)
  expect(marked(surface)).toBe(after)
  // exec makes one checkpoint, so a single undo has to bring back everything, even where several
  // paragraphs were changed.
  surface.undo()
  expect(surface.html()).toBe(before.replace(/[[\]]/g, ''))
})

test('a size for several paragraphs leaves them selected, and steps keep what is larger larger', () => {
  const surface = textWith(`<p>[bir</p><p><br></p><p>ikki ${size(20, 'uch]')}</p>`)
  // Letters step from their own size: 12 becomes 14 and 20 becomes 22. The empty paragraph takes
  // part, as its size gives the line its height.
  stepFont(surface, 1)
  expect(marked(surface)).toBe(
    `<p>${size(14, '[bir')}</p><p>${size(14, '<br>')}</p><p>${size(14, 'ikki ')}${size(22, 'uch]')}</p>`,
  )
  surface.lastRange = getSelection()?.getRangeAt(0).cloneRange() ?? null
  setFontSize(surface, 16)
  expect(marked(surface)).toBe(
    `<p>${size(16, '[bir')}</p><p>${size(16, '<br>')}</p><p>${size(16, 'ikki uch]')}</p>`,
  )
})

test.each([
  ['[ab]', false],
  ['[a]b', true],
])('the size of %s is that of the end of its paragraph: %s', (text, stays) => {
  const surface = textWith(`<p style="--end-size: 20pt;">${text}</p>`)
  // With "[ab]" nothing is left behind the selection, so the mark at the end follows the letters;
  // with "[a]b" the "b" keeps it.
  setFontSize(surface, 16)
  expect(surface.root.innerHTML.includes('--end-size')).toBe(stays)
})

test('all of the text stays selected when it is made bold, and goes whole, with an empty last line', () => {
  const surface = textWith('<p>[a</p><p>b</p><p>]<br></p>')
  // The selection ends in a line of which it holds nothing. Put back behind "b" instead, it would
  // leave that line out of the deletion.
  exec(surface, 'bold')
  press(surface, 'deleteContentBackward')
  expect(surface.root.children).toHaveLength(1)
})

test('a size chosen at a caret is shown, stepped on from, and holds behind a tab', () => {
  const surface = textWith('<p>|<br></p>')
  // Nothing is selected, so the second step has to start from the size just chosen: 12, 14, 16.
  stepFont(surface, 1)
  stepFont(surface, 1)
  expect(selectedLook(surface)?.fontSize).toBe('16')
  insertContent(surface, tab)
  press(surface, 'insertText', 'a')
  insertContent(surface, tab)
  press(surface, 'insertText', 'b')
  expect(surface.html()).toBe(`<p>${tab}${size(16, `a${tab}b`)}</p>`)
})
