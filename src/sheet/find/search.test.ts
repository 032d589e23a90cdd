/*
 * Runs searching and replacing on one small sheet and on single formulas. The first table turns a
 * wish into a matcher and compares the places that findCells returns. The second writes the
 * replacements and then compares the text of every sample cell, so a cell changed by mistake fails
 * too. The third only looks at the input proposed for a formula and writes nothing. Cases that
 * write build their own book, so none sees the changes of another.
 */
import { expect, test } from 'vitest'
import { cellAt } from '../../workbook/cells'
import { at, bookOf, put } from '../../workbook/testing'
import { display } from '../../workbook/values/display'
import { type CellSearch, findCells, matcherFor, replacementsIn, writeReplacements } from './search'

/**
 * Day 46096 is 15.03.2026, which is why "15" finds A3 and "46096" finds nothing.
 */
const cells = {
  A1: { v: '1500', s: { fmt: 'currency', cur: 'soʻm' } },
  A2: { v: '=A1+5' },
  A3: { v: '46096', s: { fmt: 'date' } },
  A4: { v: 'Oʻrik a.b' },
  A5: { v: "'0051" },
  A6: { v: '0.5' },
  A7: { v: 'oʻrik' },
} as const

/**
 * Besides the book this gives the text that each cell shows, in its own style. findCells needs it
 * for "1 500", which stands in A1 only as shown, not as edited.
 */
function book() {
  const made = bookOf({})
  put(made.sheet, cells)
  const shown = (r: number, c: number) =>
    display(made.evaluation.value(0, r, c), cellAt(made.sheet, r, c)?.s).text
  return { ...made, shown }
}
const wish = (text: string, more: Partial<CellSearch> = {}) =>
  matcherFor({ text, matchCase: false, wholeCell: false, ...more })

test.each<[string, Partial<CellSearch>, string]>([
  // As it is typed, as it is shown, in a formula and in a date.
  ['15', {}, 'A1 A2 A3'],
  ['1 500', {}, 'A1'],
  ['a1+', {}, 'A2'],
  ['.03.2026', {}, 'A3'],
  // The number behind a date is nothing that anybody sees.
  ['46096', {}, ''],
  ['a.b', {}, 'A4'],
  ["o'rik", {}, 'A4 A7'],
  ['oʻrik', { matchCase: true }, 'A7'],
  ["O'RIK", { wholeCell: true }, 'A7'],
  ['0,5', { wholeCell: true }, 'A6'],
])('%j with %j is found in %s', (text, more, expected) => {
  const { sheet, shown } = book()
  // Splitting an empty string gives one empty piece; the filter drops it, so '' expects no cells.
  expect(findCells(sheet, wish(text, more), shown)).toEqual(expected.split(' ').filter(Boolean).map(at))
})

// Only the cells that change are listed. With "1" to "2" the date 15.03.2026 becomes 25.03.2026,
// day 46106, while the 1 in "=A1+5" is a row and stays. "$& $1" has to arrive letter by letter,
// not as a pattern for replacing.
test.each([
  // Numbers in formulas are numbers, not the rows of their references.
  ['1', '2', { A1: '2500', A3: '46106', A5: "'0052" }],
  ['5', '6', { A1: '1600', A2: '=A1+6', A3: '46097', A5: "'0061", A6: '0.6' }],
  ['2026', '2027', { A3: '46461' }],
  ['a.b', '$& $1', { A4: 'Oʻrik $& $1' }],
  ['oʻrik', '', { A4: 'a.b', A7: undefined }],
  // A formula is never left in pieces.
  ['+', '+)', {}],
])('%j replaced by %j', (text, replacement, changed: Record<string, string | undefined>) => {
  const { sheet } = book()
  writeReplacements(sheet, replacementsIn(sheet, wish(text), replacement))
  const texts = Object.fromEntries(Object.keys(cells).map(key => [key, sheet.cells[key]?.v?.trim()]))
  expect(texts).toEqual({
    ...Object.fromEntries(Object.entries(cells).map(([key, { v }]) => [key, v])),
    ...changed,
  })
})

const taxed = '=Stavka!A10*norma+COUNTIF(A1:A9;"usta")'

// An undefined result means that no replacement is offered: "norm" is only a part of "norma".
test.each([
  ['a', 'o', '=Stavka!A10*norma+COUNTIF(A1:A9;"usto")'],
  ['A1', 'B1', '=Stavka!B10*norma+COUNTIF(B1:A9;"usta")'],
  ['Stavka', 'Narx', '=Narx!A10*norma+COUNTIF(A1:A9;"usta")'],
  ['norm', 'x', undefined],
  ['1', '2', '=2*$A$1+SUM(1:9)', '=1*$A$1+SUM(1:9)'],
])(
  'in the names of a formula whole words are replaced: %s by %s',
  (text, replacement, after, before = taxed) => {
    const { sheet } = bookOf({ A1: before })
    expect(replacementsIn(sheet, wish(text, { matchCase: true }), replacement)[0]?.input.v).toBe(after)
  },
)
