/*
 * Plays single inputs on small texts in a real browser and compares the HTML and the caret they
 * leave. In most tests textWith builds the text from HTML with the caret as a bar or the selection
 * in brackets, press sends an input by its inputType, and htmlOf writes the result with the caret
 * in it. Undo is checked with surface.html(), which has no such marks. The last two tests give the
 * text a small box and look at how far it is scrolled.
 */
import { expect, test } from 'vitest'
import { createSurface } from '../create-surface'
import { followCaret } from '../selection/show-range'
import { htmlOf, press, textWith } from '../testing'

const row = (...cells: string[]) => `<tr>${cells.map(cell => `<td>${cell}</td>`).join('')}</tr>`
const table = (...rows: string[]) => `<table><tbody>${rows.join('')}</tbody></table>`
/**
 * Contents, note marks and page breaks can't be edited inside, so deletion has to treat them as
 * wholes: a page break is taken away, contents stay.
 */
const contents = '<div class="toc" contenteditable="false"><p>1</p></div>'
const mark = '<sup class="fn-ref" contenteditable="false"></sup>'
const pageBreak = '<div class="page-break" contenteditable="false"></div>'

// Joined lines keep the element of the earlier one, unless that one is empty: then the heading
// below survives. Contents and tables lose nothing; beside a table only the caret moves, into its
// last cell, and even an empty line below it remains.
test.each([
  ['a heading', '<p>bir</p><h2>|ikki</h2>', '<p>bir|ikki</p>'],
  ['an empty line before', '<p><br></p><h2>|ikki</h2>', '<h2>|ikki</h2>'],
  ['a quotation', '<blockquote>a</blockquote><p>|b</p>', '<blockquote>a|b</blockquote>'],
  [
    'a list before',
    '<ul><li>a<ul><li>b</li></ul></li></ul><p>|c</p>',
    '<ul><li>a<ul><li>b|c</li></ul></li></ul>',
  ],
  [
    'an item, its list goes along',
    '<ul><li>a</li><li>|b<ul><li>c</li></ul></li></ul>',
    '<ul><li>a|b<ul><li>c</li></ul></li></ul>',
  ],
  ['a paragraph in a cell', table(row('<p>a</p><p>|b</p>')), table(row('<p>a|b</p>'))],
  [
    'a picture behind the text',
    '<p>a</p><p><img class="apart behind">|b</p>',
    '<p><img class="apart behind">a|b</p>',
  ],
  ['a page break', `<p>a</p>${pageBreak}<p>|b</p>`, '<p>a</p><p>|b</p>'],
  ['contents', `${contents}<p>|b</p>`, `${contents}<p>|b</p>`],
  ['a table', `${table(row('a', 'b'))}<p>|c</p>`, `${table(row('a', 'b|'))}<p>c</p>`],
  [
    'a table, from an empty line',
    `${table(row('a', '<p>b</p>'))}<p>|<br></p>`,
    `${table(row('a', '<p>b|</p>'))}<p><br></p>`,
  ],
])('Backspace at the start of a line meets %s', (_, before, after) => {
  const surface = textWith(before)
  press(surface, 'deleteContentBackward')
  expect(htmlOf(surface)).toBe(after)
})

// The line below comes up to the caret, and what hung on it must find a new home: the inner list
// of b moves out a level in the first case, and d, left behind an inner list, gets a paragraph of
// its own in the second. A table is entered at its first cell.
test.each([
  ['a list', '<p>a|</p><ul><li>b<ul><li>c</li></ul></li></ul>', '<p>a|b</p><ul><li>c</li></ul>'],
  [
    'an item with more text behind its inner list',
    '<ul><li>a|</li><li>b<ul><li>c</li></ul>d</li></ul>',
    '<ul><li>a|b<ul><li>c</li></ul><p>d</p></li></ul>',
  ],
  [
    'the inner list of an item that goes on behind it',
    '<ul><li>a|</li><li><ul><li>b</li></ul>c</li></ul>',
    '<ul><li>a|b</li><li>c</li></ul>',
  ],
  [
    'the list of its item',
    '<ul><li>a|<ul><li>b</li><li>c</li></ul></li></ul>',
    '<ul><li>a|b<ul><li>c</li></ul></li></ul>',
  ],
  ['an empty line behind a note', `<p>${mark}|<br></p><p><br></p>`, `<p>${mark}|</p>`],
  ['a table', `<p>a|</p>${table(row('b', 'c'))}`, `<p>a</p>${table(row('|b', 'c'))}`],
  ['an empty line', '<h1>a|</h1><p><br></p>', '<h1>a|</h1>'],
])('Delete at the end of a line meets %s', (_, before, after) => {
  const surface = textWith(before)
  press(surface, 'deleteContentForward')
  expect(htmlOf(surface)).toBe(after)
})

// A table wholly inside the selection goes, while one that is cut keeps its grid and only has the
// selected cells emptied. Where the cells form no rectangle the order of the text decides: b,
// between a and c, is emptied too, and d stays.
test.each([
  ['three paragraphs', '<h1>b[ir</h1><p>ikki</p><p>u]ch</p>', '<h1>b|ch</h1>'],
  ['all there is', '<h1>[bir</h1><p>ikki]</p>', '<h1>|<br></h1>'],
  [
    'two lists',
    '<ul><li>a[</li><li>b</li></ul><p>c</p><ol><li>]d</li><li>e</li></ol>',
    '<ul><li>a|d</li></ul><ol><li>e</li></ol>',
  ],
  [
    'items, and the list inside the last',
    '<ul><li>a[a</li><li>b]b<ul><li>c</li></ul></li></ul>',
    '<ul><li>a|b<ul><li>c</li></ul></li></ul>',
  ],
  ['a heading that is an item', '<ul><li><h1>[a</h1></li></ul><h1>]b</h1>', '<h1>|b</h1>'],
  ['all items of a list', '<ul><li><br>[a</li><li>]<br></li></ul>', '<ul><li>|<br></li></ul>'],
  [
    'a line before an item that holds a heading',
    '<p>[x</p><ul><li><h1>]a</h1></li></ul>',
    '<ul><li><h1>|a</h1></li></ul>',
  ],
  ['words', '<p>bir [ikki</p><p>uch] toʻrt</p>', '<p>bir&nbsp;| toʻrt</p>'],
  ['a table on the way', `<p>a[</p>${table(row('b'))}<p>]c</p>`, '<p>a|c</p>'],
  [
    'the start of a table',
    `<p>a[b</p>${table(row('c', 'd]e'), row('f', 'g'))}`,
    `<p>a|</p>${table(row('<br>', 'e'), row('f', 'g'))}`,
  ],
  [
    'the end of a table',
    `${table(row('a', 'b'), row('c[d', 'e'))}<p>f]g</p>`,
    `${table(row('a', 'b'), row('c|', '<br>'))}<p>g</p>`,
  ],
  ['a whole table and more', `${table(row('[a', 'b'))}<p>c]d</p>`, '<p>|d</p>'],
  [
    'cells that are no rectangle',
    table('<tr><td colspan="2">[a</td><td>b</td></tr>', '<tr><td>c]</td><td colspan="2">d</td></tr>'),
    table('<tr><td colspan="2">|<br></td><td><br></td></tr>', '<tr><td><br></td><td colspan="2">d</td></tr>'),
  ],
])('a selection over %s is removed, and tables that are cut keep their cells', (_, before, after) => {
  const surface = textWith(before)
  press(surface, 'deleteContentBackward')
  // An emptied cell may come out with or without a line break; both count as the same here.
  expect(htmlOf(surface).replaceAll('<td></td>', '<td><br></td>')).toBe(after)
  // However many blocks were joined, one undo has to bring them all back.
  surface.undo()
  expect(surface.html()).toBe(before.replace(/[[\]]/g, ''))
})

// The new paragraph keeps the bold of the old one. An empty one needs a line break to hold the
// caret, and a space that comes to its start turns into a no-break space, as a plain one would
// collapse there.
test.each([
  [`<p><b>a${mark}|</b></p>`, `<p><b>a${mark}</b></p><p><b>|<br></b></p>`],
  [`<p><b>a${mark}| b</b></p>`, `<p><b>a${mark}</b></p><p><b>|&nbsp;b</b></p>`],
  [`<ol><li><b>a${mark}|</b></li></ol>`, `<ol><li><b>a${mark}</b></li><li><b>|<br></b></li></ol>`],
])('Enter beside the mark of a note parts the paragraph: %s', (before, after) => {
  const surface = textWith(before)
  press(surface, 'insertParagraph')
  expect(htmlOf(surface)).toBe(after)
})

// The x must not land in the raised sup of the mark. In the second case the selection ends before
// the first letter of the heading, so the heading isn't joined to the paragraph.
test.each([
  ['a mark alone', `<p>[${mark}]</p><p>b</p>`, '<p>x|</p><p>b</p>'],
  ['a paragraph up to the next one', '<p>[a</p><h1>]b</h1>', '<p>x|</p><h1>b</h1>'],
])('what is typed over %s looks like the text around', (_, before, after) => {
  const surface = textWith(before)
  press(surface, 'insertText', 'x')
  expect(htmlOf(surface)).toBe(after)
})

// A step is set before each Enter, and the letters behind it belong to that step. The first undo
// therefore takes d together with the Enter before it, the second c with its own.
test('typing without a rest goes back paragraph by paragraph', () => {
  const surface = textWith('<p>a|</p>')
  for (const line of ['b', 'c']) {
    press(surface, 'insertText', line)
    press(surface, 'insertParagraph')
  }
  press(surface, 'insertText', 'd')
  surface.undo()
  expect(surface.html()).toBe('<p>ab</p><p>c</p>')
  surface.undo()
  expect(surface.html()).toBe('<p>ab</p>')
})

test('a button pressed right after selecting means what was selected', () => {
  const surface = textWith('<p>a|</p><p>b</p>')
  surface.root.focus()
  // The browser reports a changed selection only later, and nothing is awaited here, so the
  // pointerdown itself has to bring lastRange up to date.
  getSelection()?.selectAllChildren(surface.root.lastElementChild as Element)
  document.body.dispatchEvent(new PointerEvent('pointerdown', { bubbles: true }))
  expect(surface.lastRange?.toString()).toBe('b')
})

test('typing here and there without a rest goes back place by place', () => {
  const surface = textWith('<p>a|</p><p>b</p>')
  press(surface, 'insertText', 'x')
  // The arrow key parts the two places into steps. An event made by script moves no caret, so the
  // next line does that. y and z then go in one undo, and x stays.
  surface.root.dispatchEvent(new KeyboardEvent('keydown', { key: 'ArrowDown', bubbles: true }))
  getSelection()?.collapse(surface.root.lastChild, 1)
  press(surface, 'insertText', 'y')
  press(surface, 'insertText', 'z')
  surface.undo()
  expect(surface.html()).toBe('<p>ax</p><p>b</p>')
})

// A no-break space that was in the text keeps words together and stays. One at the end of a line
// only keeps the space from collapsing, so it becomes a plain space once a letter follows, also
// when the word before it is bold.
test.each([
  ['a blank of a date', '<p>«14»&nbsp;[____]&nbsp;20__&nbsp;й.</p>', '<p>«14»&nbsp;x|&nbsp;20__&nbsp;й.</p>'],
  ['an amount', '<p>[5]&nbsp;000&nbsp;soʻm</p>', '<p>x|&nbsp;000&nbsp;soʻm</p>'],
  ['beside a bold year', '<p>12&nbsp;<b>[20]</b>&nbsp;y.</p>', '<p>12&nbsp;<b>x|</b>&nbsp;y.</p>'],
  ['into a word', '<p>5&nbsp;|000</p>', '<p>5&nbsp;x|000</p>'],
  ['behind the space that ends a line', '<p>bir&nbsp;|</p>', '<p>bir x|</p>'],
  ['behind a space that follows a bold word', '<p><b>bir</b>&nbsp;|</p>', '<p><b>bir</b> x|</p>'],
])('no-break spaces between words stay when somebody types: %s', (_, before, after) => {
  const surface = textWith(before)
  press(surface, 'insertText', 'x')
  expect(htmlOf(surface)).toBe(after)
})

// A plain space before a line break or at the end of a block would collapse and the words would
// run together. Which kind of space holds it is left open, so both are compared as one.
test.each([
  ['a line break', '<p>|<br>x</p>', '<p>a b c|<br>x</p>'],
  ['a line break behind a filled blank', '<p>Ism: [__]<br>x</p>', '<p>Ism: a b c|<br>x</p>'],
  ['a list below', '<ul><li>y|<ul><li>x</li></ul></li></ul>', '<ul><li>ya b c|<ul><li>x</li></ul></li></ul>'],
])('words keep their spaces before %s', (_, before, after) => {
  const surface = textWith(before)
  for (const letter of 'a b c') press(surface, 'insertText', letter)
  expect(htmlOf(surface).replaceAll('&nbsp;', ' ')).toBe(after)
})

// Here the kind of space counts: those typed between words must end up plain so that the line can
// break, while the no-break spaces around the blank stay.
test.each([
  ['[__]&nbsp;soʻm', 'a b c|&nbsp;soʻm'],
  ['12&nbsp;[__]&nbsp;soʻm', '12&nbsp;a b c|&nbsp;soʻm'],
  ['a |x', 'a a b c|x'],
])('a line may break between words typed into %s', (before, after) => {
  const surface = textWith(`<p>${before}</p>`)
  for (const letter of 'a b c') press(surface, 'insertText', letter)
  expect(htmlOf(surface)).toBe(`<p>${after}</p>`)
})

test('the text follows whoever writes, also where the browser does not type itself', () => {
  const text = textWith('<p>a|</p>', root => createSurface({ root }))
  const { root } = text
  Object.assign(root.style, { height: '100px', overflow: 'auto' })
  // Pixels still hidden below the visible part; 0 means scrolled to the very end.
  const toEnd = () => root.scrollHeight - root.clientHeight - root.scrollTop
  // Line breaks aren't left to the browser, so it doesn't scroll for them either and the surface
  // has to.
  for (let line = 0; line < 20; line++) press(text, 'insertLineBreak')
  expect(toEnd()).toBeLessThan(40)
  root.scrollTop = 0
  press(text, 'insertLineBreak')
  expect(toEnd()).toBeLessThan(40)
})

test('behind the space that ends a line the text stays where it stands', () => {
  const text = textWith(`<p><b>aaaa |</b>bbbb</p>${'<p>c</p>'.repeat(20)}`, root => createSurface({ root }))
  const { root } = text
  // About six letters fit into a line, so it wraps behind the space after aaaa, where the caret
  // has no box to measure. The paragraphs below make the text long enough to scroll.
  Object.assign(root.style, {
    margin: '50px',
    height: '100px',
    width: '60px',
    font: '16px monospace',
    overflow: 'auto',
  })
  root.scrollTop = 10
  // Makes sure the case is the one meant: without a rectangle for the caret, the check below would
  // prove nothing.
  expect(getSelection()?.getRangeAt(0).getClientRects()).toHaveLength(0)
  followCaret(text)
  expect(root.scrollTop).toBe(10)
})
