/*
 * Tables of input and expected output run through the filters for links, colours, font names and
 * file names. One link row checks two functions at once: "open" has to pass both, "keep" passes
 * safeHref only, and "drop" gives undefined from both.
 */
import { expect, test } from 'vitest'
import { safeColor } from './colours'
import { safeFileName } from './file-names'
import { safeFontName } from './fonts'
import { openableHref, safeHref } from './links'

test.each([
  ['https://misol.uz/a?b=1#c', 'open'],
  [' \u0001mailto:a@b.uz\n', 'open'],
  ['tel:+998901234567', 'keep'],
  ['file:///C:/a.docx', 'keep'],
  ['#bob_1', 'keep'],
  ['../rasm.png?x=a:b', 'keep'],
  ['\u0000 javascript:alert(1)', 'drop'],
  ['java\tscript:alert(1)', 'drop'],
  ['JavaScript:alert(1)', 'drop'],
  ['data:text/html,x', 'drop'],
  ['C:\\a.docx', 'drop'],
  ['a\u0007b', 'drop'],
  ['', 'drop'],
  [null, 'drop'],
])('the link %j may be: %s', (href, verdict) => {
  // The test trims for itself: everything from NUL to space in front, white space at the end. Rows
  // with a tab or a control character inside are all "drop", so this simple form is enough.
  const cleaned = href?.replace(/^[\0- ]+|\s+$/g, '')
  expect(safeHref(href)).toBe(verdict === 'drop' ? undefined : cleaned)
  expect(openableHref(href)).toBe(verdict === 'open' ? cleaned : undefined)
})

test.each([
  ['#AbCdEf', '#AbCdEf'],
  [' #abc ', '#aabbcc'],
  ['A1b2C3', '#A1b2C3'],
  ['red', ''],
  ['rgb(1,2,3)', ''],
  ['abc', ''],
  ['#abcd', ''],
  [undefined, ''],
])('the colour %j becomes %j', (colour, expected) => {
  expect(safeColor(colour, '')).toBe(expected)
  // An empty expectation stands for a refused colour: the fallback '' comes back above, and
  // undefined here, where none is given.
  expect(safeColor(colour)).toBe(expected || undefined)
})

test.each([
  ['Times "New;\n  Roman', 'Times New Roman'],
  ['Ўзбек عربي 2.0+', 'Ўзбек عربي 2.0+'],
  ['";:()', undefined],
  ['x'.repeat(100), 'x'.repeat(64)],
  [12, '12'],
])('the font name %j becomes %j', (name, expected) => {
  expect(safeFontName(name)).toBe(expected)
})

test.each([
  ['Hisobot 12/2026: "yakuniy".docx', 'Hisobot 12-2026- -yakuniy-.docx'],
  ['..\\..\\windows', '-..-windows'],
  ['hujjat\u202Excod.exe', 'hujjatxcod.exe'],
  ['  . ', 'fayl'],
  ['???', 'fayl'],
  ['Con.docx', 'Con_.docx'],
  [`${'ў'.repeat(200)}.xlsx`, `${'ў'.repeat(115)}.xlsx`],
])('the file name %j becomes %j', (name, expected) => {
  // The longest row is cut to 115 letters because ".xlsx" takes 5 of the 120.
  expect(safeFileName(name, 'fayl')).toBe(expected)
})
