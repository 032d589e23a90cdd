/*
 * Checks what filling writes and which area it covers. Most cases go through a table of source
 * texts, direction and expected texts, with a helper that builds a sheet, fills it and reads back
 * the new cells. The others call the functions directly for copies, whole columns, double clicks,
 * fills from the edge, hidden rows and rounding.
 */
import { expect, test } from 'vitest'
import { area, bookOf, put, textsOf } from '../testing'
import type { CellStyle } from '../workbook'
import { doFill, type FillDirection, fillFromEdge, fillTarget, fillToEnd } from './fill'

/** Fills from B5 on, so that there is room in every direction. */
function filled(source: string[], direction: FillDirection, count: number, style?: CellStyle): string[] {
  const { sheet } = bookOf(Object.fromEntries(source.map((text, i) => [`B${5 + i}`, text])))
  // The style has to be on the cells before filling: with a date format a lone number goes on by a
  // day, without one it repeats.
  for (const [address, cell] of Object.entries(sheet.cells)) put(sheet, { [address]: { ...cell, s: style } })
  const from = area(`B5:B${4 + source.length}`)
  // The target area includes the source, so exactly `count` cells beside it are new.
  const to = direction === 'up' ? { ...from, r1: from.r1 - count } : { ...from, r2: from.r2 + count }
  doFill(sheet, from, to, direction)
  return Array.from({ length: count }, (_, k) => {
    // Results are listed outward from the source: filling up reads row 4 first, then row 3.
    const row = direction === 'up' ? 4 - k : 5 + source.length + k
    return sheet.cells[`B${row}`]?.v ?? ''
  })
}

// Plain numbers go on by their mean step: 1, 2, 4 gives (4 - 1) / 2 = 1.5, counted from the last
// number, so 5.5 comes next. Filling up counts from the first one instead. Sources that form no
// series repeat in their order, as 5 and "matn" do.
test.each<[string[], FillDirection, string[], CellStyle?]>([
  [['1', '3'], 'down', ['5', '7', '9']],
  [['1', '3'], 'up', ['-1', '-3', '-5']],
  [['1', '2', '4'], 'down', ['5.5', '7', '8.5']],
  [['0.1', '0.2'], 'down', ['0.3', '0.4', '0.5']],
  [['1e-12', '2e-12'], 'down', ['3e-12', '4e-12']],
  [['5'], 'down', ['5', '5']],
  [['46086'], 'down', ['46087', '46088'], { fmt: 'date' }],
  // 01.01. and 01.02., 30.01. and 28.02., 31.01. and 28.02. of 2026, 30.06. and 31.12. of 2025.
  [['46023', '46054'], 'down', ['46082', '46113'], { fmt: 'date' }],
  [['46052', '46081'], 'down', ['46111'], { fmt: 'date' }],
  [['46053', '46081'], 'down', ['46112', '46142'], { fmt: 'date' }],
  [['45838', '46022'], 'up', ['45657'], { fmt: 'date' }],
  [['46023', '46030'], 'down', ['46037'], { fmt: 'date' }],
  [['0.5'], 'down', ['0.5'], { fmt: 'time' }],
  [['Noyabr'], 'down', ['Dekabr', 'Yanvar']],
  // Months and days as time sheets write them.
  [["'09.2026"], 'down', ["'10.2026", "'11.2026"]],
  [["'01.2026", "'04.2026"], 'up', ["'10.2025"]],
  [["'30.09"], 'down', ["'01.10"]],
  [['Mon', 'Wed'], 'down', ['Fri', 'Sun', 'Tue']],
  [['MON'], 'up', ['SUN']],
  [['yan'], 'down', ['fev']],
  [['May', 'Jun'], 'down', ['Jul']],
  [['Чоршанба'], 'down', ['Пайшанба']],
  [['Band 1', 'Band 3'], 'down', ['Band 5', 'Band 7']],
  [['Band 009'], 'down', ['Band 010']],
  [['3-chorak'], 'down', ['4-chorak', '1-chorak']],
  [['2026-yil 4-chorak'], 'down', ['2027-yil 1-chorak', '2027-yil 2-chorak']],
  [['Xona 1'], 'up', ['Xona 0', 'Xona 0']],
  [["'001", "'002"], 'down', ["'003", "'004"]],
  [["'20208000900123456009"], 'down', ["'20208000900123456010"]],
  [["'20208000900123456001", "'20208000900123456003"], 'down', ["'20208000900123456005"]],
  [['5', 'matn'], 'down', ['5', 'matn', '5']],
  [['=A5*$A$1'], 'down', ['=A6*$A$1', '=A7*$A$1']],
])('%j filled %s gives %j', (source, direction, result, style) => {
  expect(filled(source, direction, result.length, style)).toEqual(result)
})

test('a copy repeats; an empty source cell empties its targets', () => {
  const { sheet } = bookOf({ A1: '1', B1: '=A1', A2: 'x', C2: 'y' })
  // The formula moves along with its row even in a copy, and the empty C1 clears the "y" in C2.
  doFill(sheet, area('A1:C1'), area('A1:C2'), 'down', true)
  expect(textsOf(sheet)).toEqual({ A1: '1', B1: '=A1', A2: '1', B2: '=A2' })
})

test('filling whole columns stops where the sheet is used', () => {
  expect(fillTarget(area('B1'), area('B1:B1048576'), { rows: 40, cols: 2 })).toEqual(area('B1:B40'))
})

test('a double click fills to the end of the table over gaps, and takes nothing that is beyond one', () => {
  const { sheet } = bookOf({
    A1: '1',
    A2: '1',
    C3: '1',
    C4: '1',
    A5: '1',
    A7: '1',
    D1: '1',
    D2: '2',
    D5: '9',
  })
  // Column C bridges rows 3 and 4, so the table runs to row 5; the empty row 6 cuts off A7.
  expect(fillToEnd(sheet, area('B1'))).toEqual(area('B1:B5'))
  expect(fillToEnd(sheet, area('B5'))).toBeNull()
  // D2 right below is filled already, so the filled cells are the ones to replace, up to the gap
  // at D3.
  expect(fillToEnd(sheet, area('D1'))).toEqual(area('D1:D2'))
  // Here the cell below is empty, so the fill stops before the 9 in D5.
  expect(fillToEnd(sheet, area('D2'))).toEqual(area('D2:D4'))
})

test('filling down takes the first row, of a single row the one above', () => {
  expect(fillFromEdge(area('B2:C5'), 'down')).toEqual({ source: area('B2:C2'), to: area('B2:C5') })
  expect(fillFromEdge(area('B5'), 'down')).toEqual({ source: area('B4'), to: area('B4:B5') })
  // Nothing stands to the left of column A.
  expect(fillFromEdge(area('A5'), 'right')).toBeNull()
})

test('rows that a filter hides are left out, and a series goes on behind them', () => {
  const { sheet } = bookOf({ A1: '1', A2: '2', A4: 'yashirin' })
  // Rows count from 0, so 3 is the row of A4. A skipped row uses up no step: A5 gets 4, not 5.
  doFill(sheet, area('A1:A2'), area('A1:A5'), 'down', false, new Set([3]))
  expect(textsOf(sheet)).toEqual({ A1: '1', A2: '2', A3: '3', A4: 'yashirin', A5: '4' })
})

// Times are counted in seconds of a day: 8:00 and 8:30 are 28800 and 30600, and place 60 is (30600
// + 58 * 1800) / 86400 = 1.5625. In tenths, 0.1 and 0.2 give exactly 0.3. The last case is too
// large for any such unit and is rounded to 15 digits.
test.each([
  ['0.3333333333333333', '0.3541666666666667', 60, '1.5625'],
  // 9:30, as it is typed
  ['0.3333333333333333', '0.3541666666666667', 4, String(9.5 / 24)],
  ['0.1', '0.2', 3, '0.3'],
  ['0.9', '0.8', 11, '-0.1'],
  ['0.30000001', '0.30000002', 3, '0.30000003'],
  ['1', '1.5', 4, '2.5'],
  ['100000000001.5', '100000000002.5', 3, '100000000003.5'],
])('the series %s, %s … has the typed number in place %i: %s', (first, second, place, value) => {
  const { sheet } = bookOf({ A1: first, A2: second })
  doFill(sheet, area('A1:A2'), area('A1:A60'), 'down')
  expect(textsOf(sheet)[`A${place}`]).toBe(value)
})
