// What a file marks in its text holds its own letters after any edit. Marks are written as {a:text}, hints as {a?text},
// references to another place as {a@1.2}.
import { expect, test } from 'vitest'
import { htmlOf, press, textWith } from '../testing'
import { typeText } from './put-text'

/**
 * Writes the shorthand out as data elements: {a:Ali} becomes one with the value #a around Ali.
 * Every closing brace ends an element, whatever opened it, so a case can't hold a brace as plain
 * text. References all get the same value and differ in data-ref alone.
 */
const marked = (text: string) =>
  text
    .replaceAll(/\{(\w+):/g, '<data value="#$1">')
    .replaceAll(/\{(\w+)\?/g, '<data value="#$1" data-hint="1">')
    .replaceAll(/\{(\w+)@/g, '<data value="1:fldChar0" data-ref="n $1">')
    .replaceAll('}', '</data>')

/**
 * Goes the other way, and matches the attributes to the letter and in this order. A hint that has
 * lost data-hint therefore comes back as {a: instead of {a?, which is how the cases see that it
 * was answered. No-break spaces turn into ordinary ones, so no case here can tell the two apart.
 */
const plain = (html: string) =>
  html
    .replaceAll(/<data value="#(\w+)">/g, '{$1:')
    .replaceAll(/<data value="#(\w+)" data-hint="1">/g, '{$1?')
    .replaceAll(/<data value="1:fldChar0" data-ref="n (\w+)">/g, '{$1@')
    .replaceAll('</data>', '}')
    .replaceAll('&ZeroWidthSpace;', '')
    .replaceAll('\u200b', '')
    .replaceAll('&nbsp;', ' ')

const BACK = 'deleteContentBackward'
const AHEAD = 'deleteContentForward'
const ENTER = 'insertParagraph'

// Square brackets enclose the selection, a bar is the caret. With two marks selected, S lands in
// {a:}, which held the first selected letter, and the emptied {b:} goes. Where the selection
// begins before the mark, S stays outside and the mark keeps its i. A reference goes once its
// whole number is deleted, but 1.2 may become 1.3 within it.
test.each<[title: string, before: string, keys: readonly string[], after: string]>([
  [
    'replaced',
    '<p>Ism: {a:[Ali]}, kasbi {b:hisobchi}.</p>',
    ['V', 'a'],
    '<p>Ism: {a:Va|}, kasbi {b:hisobchi}.</p>',
  ],
  [
    'replaced from outside',
    '<p>Ism: [{a:Ali}], kasbi {b:x}.</p>',
    ['Vali'],
    '<p>Ism: {a:Vali|}, kasbi {b:x}.</p>',
  ],
  ['replaced at its beginning', '<p>Summa [{a:125] 000}.</p>', ['130'], '<p>Summa {a:130| 000}.</p>'],
  [
    'replaced with what stands behind it',
    '<p>Ism: {a:[Ali} Valiyev] va {b:x}</p>',
    ['S'],
    '<p>Ism: {a:S|} va {b:x}</p>',
  ],
  ['replaced with what stands before it', '<p>[Ism: {a:Al]i}</p>', ['S'], '<p>S|{a:i}</p>'],
  ['emptied and written anew', '<p>Ism: {a:A|}, x</p>', [BACK, 'V', 'a'], '<p>Ism: {a:Va|}, x</p>'],
  ['emptied at once', '<p>Ism: {a:[Ali]}, x</p>', [AHEAD, 'Vali'], '<p>Ism: {a:Vali|}, x</p>'],
  ['emptied, and then the text before it', '<p>Ism: {a:A|}, x</p>', [BACK, BACK, BACK], '<p>Ism|{a:}, x</p>'],
  ['emptied, and then the text behind it', '<p>Ism: {a:|A}, x</p>', [AHEAD, AHEAD], '<p>Ism: {a:}| x</p>'],
  ['replaced with a part of the next line', '<p>{a:[Ali}</p><p>{b:x]y}</p>', ['S'], '<p>{a:S|}{b:y}</p>'],
  ['the whole line', '<p>{a:[Ali]}</p>', [BACK, 'V'], '<p>{a:V|}</p>'],
  ['taken out with its surroundings', '<p>a [b {a:Ali} c] d</p>', [BACK], '<p>a | d</p>'],
  ['two marks, the first one goes on', '<p>{a:[Ali}, {b:x]}.</p>', ['S'], '<p>{a:S|}.</p>'],
  ['one in another', '<p>{a:b {c:[Ali]}}.</p>', [BACK, 'S'], '<p>{a:b {c:S|}}.</p>'],
  ['a reference goes with its number', '<p>Bu {a@[1.2]}-band</p>', [BACK, 'shu'], '<p>Bu shu|-band</p>'],
  ['a reference loses a part of it', '<p>Bu {a@1.[2]}-band</p>', ['3'], '<p>Bu {a@1.3|}-band</p>'],
  ['a mark without text', '<p>a|{a:}bc</p>', [BACK], '<p>|{a:}bc</p>'],
  [
    'a hint leaves its looks',
    '<p>{a?<span style="color:gray">[Matn]</span>} b</p>',
    ['S'],
    '<p>{a:S|} b</p>',
  ],
  [
    'a hint gives way as a whole',
    '<p data-letters="1">{a?<span style="color:gray">Ma|tn</span>}</p>',
    ['S'],
    '<p>{a:S|}</p>',
  ],
  ['parted behind', '<p>{a:Ali|}</p>', [ENTER, 'b'], '<p>{a:Ali}</p><p>b|</p>'],
  ['parted before', '<p>{a:|Ali}</p>', [ENTER], '<p><br></p><p>{a:|Ali}</p>'],
  ['parted between', '<p>{a:Ali},|{b:x}</p>', [ENTER], '<p>{a:Ali},</p><p>{b:|x}</p>'],
  ['parted inside', '<p>{a:Al|i} b</p>', [ENTER], '<p>{a:Al}</p><p>{a:|i} b</p>'],
  [
    'the name of a heading goes with its text',
    '<h2 data-bm="_Toc1">|Xulosa</h2>',
    [ENTER],
    '<h2><br></h2><h2 data-bm="_Toc1">|Xulosa</h2>',
  ],
  ['joined', '<p>a</p><p>{a:|Ali} b</p>', [BACK], '<p>a|{a:Ali} b</p>'],
  ['joined from above', '<p>a|</p><p>{a:Ali} b</p>', [AHEAD], '<p>a|{a:Ali} b</p>'],
])('%s', (_, before, keys, after) => {
  const surface = textWith(marked(before))
  // The keys act on one surface in turn, so each meets the caret and the emptied marks that the
  // one before left.
  for (const key of keys) {
    // Any other string is typed in one go: 'Vali' is a single insertText.
    if (key.startsWith('delete') || key === ENTER) press(surface, key)
    else press(surface, 'insertText', key)
  }
  expect(plain(htmlOf(surface))).toBe(after)
})

// Were the root taken for a hint, each letter would replace all that stands before it, and only
// the last one would be left.
test('a prompt around a whole text is no part of it: every typed letter stays', () => {
  const text = textWith('<p>a|</p>')
  text.root.dataset['hint'] = 'Sarlavha'
  for (const letter of 'bc') typeText(text, letter)
  expect(text.html()).toBe('<p>abc</p>')
})
