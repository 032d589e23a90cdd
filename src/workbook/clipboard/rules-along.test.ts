/*
 * Checks that conditional colours, lists of choices and the filter end up in the right ranges when
 * cells of a table are cut or copied. `people` builds the same table for each test, and its `take`
 * makes the clip. `moveClip` brings the rules along by itself, whereas after `pasteClip` they come
 * only with a call of `pasteRules`.
 */
import { expect, test } from 'vitest'
import { area, bookOf } from '../testing'
import type { CfRule, DvRule } from '../tool-records'
import { copyArea } from './clip'
import { moveClip, pasteClip, pasteRules } from './paste'

/** A list of three people with colours over large amounts, a list of departments, and a filter. */
function people() {
  const book = bookOf(
    {
      ...{ A1: 'Ism', B1: 'Boʻlim', C1: 'Maosh', A2: 'Ali', B2: 'Savdo', C2: '500' },
      ...{ A3: 'Vali', B3: 'Ombor', C3: '300', E1: '400', F2: 'Savdo', F3: 'Ombor' },
    },
    {},
  )
  // The row in $C2 is relative to the first cell of the range, and $E$1 lies outside the table, so
  // it stays behind when A1:C3 is cut.
  const large: CfRule = { sqref: 'C2:C3', type: 'expression', f: ['$C2>$E$1'], style: { bg: '#ff0000' } }
  const list: DvRule = { sqref: 'B2:B3', type: 'list', f1: '$F$2:$F$3' }
  Object.assign(book.sheet, { cf: [large], dv: [list], filter: { r: 0, c1: 0, c2: 2, ex: {} } })
  const take = (text: string, cut = false) =>
    copyArea(book.workbook, book.evaluation, 0, area(text), { cut }).clip
  return { ...book, large, list, take }
}

// From A1 to H5 is four down and seven right: C2:C3 becomes J6:J7, and the filter's row 0 and
// columns 0 to 2 become 4 and 7 to 9.
test.each([
  [0, 'H5:J7', { cf: ['J6:J7', '$J6>$E$1'], dv: ['I6:I7', '$F$2:$F$3'], filter: [4, 7, 9] }],
  [1, 'A1:C3', { cf: ['C2:C3', '$C2>Varaq1!$E$1'], dv: ['B2:B3', 'Varaq1!$F$2:$F$3'], filter: [0, 0, 2] }],
])('a table that is cut takes its colours, choices and filter along to sheet %i', (si, to, expected) => {
  const { workbook, sheet, sheetAt, take } = people()
  const there = sheetAt(si)
  moveClip(workbook, sheet, there, area(to), take('A1:C3', true))
  const { cf, dv, filter } = there
  expect({
    cf: [cf?.[0]?.sqref, cf?.[0]?.f?.[0]],
    dv: [dv?.[0]?.sqref, dv?.[0]?.f1],
    filter: [filter?.r, filter?.c1, filter?.c2],
  }).toEqual(expected)
  expect([cf?.length, dv?.length]).toEqual([1, 1])
  if (si === 1) expect([sheet.cf, sheet.dv, sheet.filter]).toEqual([undefined, undefined, null])
})

test('a part of a table that is cut leaves the rules of the rest where they are', () => {
  const { workbook, sheet, take } = people()
  // The rule splits in two. What remains starts at C3, so its formula has to be rewritten from $C2
  // to $C3 to mean the same there.
  moveClip(workbook, sheet, sheet, area('H9:J9'), take('A2:C2', true))
  expect(sheet.cf?.map(({ sqref, f }) => [sqref, f?.[0]])).toEqual([
    ['J9', '$J9>$E$1'],
    ['C3', '$C3>$E$1'],
  ])
  expect(sheet.filter).toMatchObject({ r: 0, c1: 0 })
})

test('copied rows have the colours and choices of those that they come from', () => {
  const { workbook, sheet, sheetAt, take } = people()
  const rows = take('A2:C2')
  const paste = (si: number, to: string) => {
    pasteClip(sheetAt(si), area(to), rows)
    pasteRules(workbook, sheetAt(si), area(to), rows)
  }
  // One copied row fills two. The rule's range grows by C4:C5 instead of a second, equal rule
  // being added.
  paste(0, 'A4:C5')
  // Where the rule counts already, nothing comes to it.
  paste(0, 'A3:C3')
  expect([sheet.cf?.map(({ sqref }) => sqref), sheet.dv?.map(({ sqref }) => sqref)]).toEqual([
    ['C2:C3 C4:C5'],
    ['B2:B3 B4:B5'],
  ])
  // Another sheet needs a rule of its own, with the row counted from C1 and the sheet's name
  // before what stayed behind.
  paste(1, 'A1:C1')
  expect(sheetAt(1)).toMatchObject({
    cf: [{ sqref: 'C1', f: ['$C1>Varaq1!$E$1'] }],
    dv: [{ sqref: 'B1', f1: 'Varaq1!$F$2:$F$3' }],
  })
})
