/*
 * Runs short pieces of markup through textNow and cellNow and compares the single line that each
 * gives back.
 */
import { expect, test } from 'vitest'
import { h } from '../../shell/base/dom'
import { cellNow, textNow } from './text-now'

test.each([
  ['Narxi <del>50</del><ins>60</ins> soʻm', 'Narxi 60 soʻm'],
  ['Kafolat<sup class="fn-ref" data-fn="fn1">1</sup> 24 oy', 'Kafolat 24 oy'],
  ['<p>Umumiy</p><p>narx<br>jami</p>', 'Umumiy narx jami'],
  ['100 m<sup>2</sup>', '100 m2'],
])('%s says %s', (html, text) => {
  expect(textNow(h('div', { html }))).toBe(text)
})

// A raised sign goes only when a number stands before it: 300 loses its 2, while x fails the
// number pattern and keeps it.
test.each([
  ['300<sup>2</sup>', '300'],
  ['1 250,5<sup>*</sup>', '1 250,5'],
  ['x<sup>2</sup>', 'x2'],
])('a cell with %s holds %s', (html, text) => {
  expect(cellNow(h('td', { html }))).toBe(text)
})
