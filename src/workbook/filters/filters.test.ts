/*
 * Checks which rows a sheet's filter hides and which texts it offers, on small sheets built in
 * memory. Criteria go in as left-out texts, as conditions, or as columns taken from a file, and
 * hiddenRows judges them by evaluated values. Criteria given as _x wait in the filter until hidden
 * rows are first asked for, so a test must look at the rows before it inspects what the criteria
 * became. Row numbers count from 0 with the header as row 0, while cell names count from 1.
 */
import { expect, test } from 'vitest'
import { createEvaluation } from '../evaluation/evaluation'
import { shiftAxis } from '../references/lines'
import { area, bookOf, put } from '../testing'
import type { FileFilterColumn, FilterCondition, FilterState } from '../tool-records'
import type { CellRecord } from '../workbook'
import { takeFileFilter } from './file-filter'
import { filterTable } from './filter-rows'
import { filterAnew, hiddenRows, textsOfColumn } from './hidden-rows'

/** A table of one column under a header; its rows count from 1 as the user sees them. */
function column(cells: (string | CellRecord)[], filter: Partial<FilterState>) {
  const { sheet, evaluation } = bookOf({ A1: 'Sarlavha' })
  cells.forEach((cell, i) => {
    put(sheet, { [`A${i + 2}`]: typeof cell === 'string' ? { v: cell } : cell })
    // Keeps the table together where the column is empty.
    put(sheet, { [`B${i + 2}`]: { v: 'x' } })
  })
  // Without `last` the records end with the region around the header. The spread comes at the end
  // so that a case can override the area, as the one with a total does with c2: 2.
  sheet.filter = { r: 0, c1: 0, c2: 1, ex: {}, ...filter }
  const valueAt = (r: number, c: number) => evaluation.value(0, r, c)
  // The hidden rows are worked out at each call, so a test may still change the sheet or its
  // filter before it looks.
  const shown = () => {
    const hidden = hiddenRows(sheet, valueAt)
    // An empty cell in sight gives '', which survives joining as an extra space: '1.5  99 150' has
    // the empty row between its two spaces.
    return cells.flatMap((cell, i) =>
      hidden.has(i + 1) ? [] : [typeof cell === 'string' ? cell : (cell.v ?? '')],
    )
  }
  return { sheet, shown, texts: () => textsOfColumn(sheet, valueAt, 0) }
}

// Texts rank above numbers, so "greater than 100" keeps xabcx. Of the three numbers 40 % is 1.2,
// which leaves one row, and their average is 250.5 / 3 = 83.5, with just 1.5 below it.
test.each<[FilterCondition, string]>([
  [{ op: 'gt', v: '100' }, '150 xabcx'],
  [{ op: 'le', v: '1,5' }, '1.5'],
  [{ op: 'eq', v: '150' }, '150'],
  [{ op: 'contains', v: 'ABC' }, 'xabcx'],
  [{ op: 'notContains', v: 'abc' }, '1.5  99 150'],
  [{ op: 'blank', v: '' }, ''],
  [{ op: 'notBlank', v: '' }, '1.5 99 150 xabcx'],
  [{ op: 'lt', v: '50', op2: 'gt', v2: '120', or: true }, '1.5 150 xabcx'],
  [{ op: 'gt', v: '50', op2: 'lt', v2: '120' }, '99'],
  [{ top: true, n: 2 }, '99 150'],
  [{ top: true, n: 40, pct: true, bottom: true }, '1.5'],
  [{ avg: 'below' }, '1.5'],
])('%j leaves %j', (condition, left) => {
  const { shown } = column(['1.5', {}, '99', '150', 'xabcx'], { cond: { 0: condition } })
  expect(shown().join(' ')).toBe(left)
})

// In floating point 0.1+0.2 is 0.30000000000000004 and 4.35*100 is 434.99999999999994, so an exact
// comparison would drop both rows.
test('computed numbers are compared by the digits that count', () => {
  const left = (condition: FilterCondition) =>
    column(['=0.1+0.2', '0.3', '=4.35*100'], { cond: { 0: condition } }).shown()
  expect(left({ op: 'le', v: '0,3' })).toEqual(['=0.1+0.2', '0.3'])
  expect(left({ op: 'ge', v: '435' })).toEqual(['=4.35*100'])
  // Adding 0.1 three times and dividing by 3 can give 0.10000000000000002. Compared exactly, every
  // row would then count as below the average.
  expect(column(['0.1', '0.1', '0.1'], { cond: { 0: { avg: 'below' } } }).shown()).toEqual([])
})

test('texts are left out as they are shown, and offered in the order of their values', () => {
  const money = { fmt: 'number', dec: 2, th: true } as const
  // Both cells hold 1500, but the criterion names the formatted text with its no-break space, so
  // the row that shows plain 1500 stays.
  const { shown, texts } = column([{ v: '1500', s: money }, { v: '20', s: money }, '1500'], {
    ex: { 0: ['1\u00a0500,00'] },
  })
  expect(shown()).toEqual(['20', '1500'])
  // A text that is left out is still offered, or nobody could choose it again. Equal values keep
  // the order of their rows.
  expect(texts()).toEqual(['20,00', '1\u00a0500,00', '1500'])
})

const date = { fmt: 'date' } as const
const dates = [{ v: '46096', s: date }, { v: '46127', s: date }, { v: '45731', s: date }, 'a', {}]
/**
 * Omit on a union keeps just the keys that its members share. Inferring Column makes the condition
 * run over each member by itself, so that every kind of criteria keeps its own fields.
 */
type Criteria = FileFilterColumn extends infer Column
  ? Column extends unknown
    ? Omit<Column, 'id'>
    : never
  : never

// Without a third entry no condition may result: such criteria end as texts or rows. Names match
// in either case, so 'A' keeps 'a'. The serial number 46100 lies four days after 46096, hence
// 19.03.2026 in the condition.
test.each<[Criteria, string, FilterCondition?]>([
  [{ include: ['A'], blank: true }, 'a '],
  // 15.03.2026, 15.04.2026, 15.03.2025
  [{ include: [], dates: ['2026-03'] }, '46096'],
  [{ include: ['a'], dates: ['2026'] }, '46096 46127 a'],
  [{ include: ['15.04.2026'] }, '46127'],
  // As the rows were when the file was saved: the header is row 0.
  [{ hidden: [1, 3, 5] }, '46127 a'],
  [{ custom: [{ op: 'greaterThan', v: '46100' }] }, '46127 a', { op: 'gt', v: '19.03.2026' }],
  [{ custom: [{ op: 'notEqual', v: ' ' }] }, '46096 46127 45731 a', { op: 'notBlank', v: '' }],
  [{ custom: [{ op: 'equal', v: '*2026' }] }, '46096 46127', { op: 'ends', v: '2026' }],
  [{ dyn: 'belowAverage' }, '45731', { avg: 'below' }],
])('the column %j of a file leaves %j', (criteria, left, condition) => {
  const { shown, sheet } = column(dates, { _x: [{ id: 0, ...criteria }] })
  // This look settles the waiting _x, so it has to come before the two checks below.
  expect(shown().join(' ')).toBe(left)
  expect(sheet.filter?.cond?.[0]).toEqual(condition)
  expect(sheet.filter?._x).toBeUndefined()
})

const begins: Criteria = { custom: [{ op: 'equal', v: 'a*' }] }
const above: Criteria = { custom: [{ op: 'greaterThan', v: '5' }] }
const cutList: Criteria = { hidden: [], choices: { include: ['a1'] } }

// The last two columns are what is in sight on opening and after filterAnew. In the second case a1
// meets the criteria, so its hidden row was hidden by hand and stays so. In the fourth, c lies
// below the file's area and is judged once the whole table counts.
test.each<[string, string, number[], Criteria, string, string]>([
  ['hides what its criteria leave out', 'A1:A5', [2, 4], begins, 'a1 a2', 'a1 a2'],
  ['leaves rows hidden that somebody hid', 'A1:A5', [1, 2, 4], begins, 'a2', 'a2'],
  ['shows rows that have changed since', 'A1:A5', [2], begins, 'a1 a2 c', 'a1 a2'],
  ['ends where the file says', 'A1:A4', [2], begins, 'a1 a2 c', 'a1 a2'],
  ['hides texts where it asks for numbers', 'A1:A5', [1, 2, 3, 4], above, '', 'a1 b a2 c'],
  ['goes by its rows where choices were cut', 'A1:A5', [2], cutList, 'a1 a2 c', 'a1 a2 c'],
])('a filter from a file %s, until somebody filters anew', (_, ref, hidden, criteria, opened, anew) => {
  const texts = ['a1', 'b', 'a2', 'c']
  const { shown, sheet } = column(texts, {})
  // The rows have to be marked as hidden before the filter is taken over, since they tell what it
  // hid when the file was saved.
  sheet.hidR = Object.fromEntries(hidden.map(r => [r, true]))
  takeFileFilter(sheet, area(ref), [{ id: 0, ...criteria } as FileFilterColumn])
  // A row is in sight if neither the filter nor hidR hides it. Finding the row by indexOf needs
  // the texts to differ.
  const inSight = () =>
    shown()
      .filter(text => !sheet.hidR?.[texts.indexOf(text) + 1])
      .join(' ')
  expect(inSight()).toBe(opened)
  if (sheet.filter) filterAnew(sheet.filter)
  expect(inSight()).toBe(anew)
})

// To judge rows 2 and 4 the filter needs the values of subtotals, which themselves ask which rows
// are filtered. Just the 9 in row 5 is above 5.
test('subtotals among the rows of a file’s filter don’t bring back what it hides', () => {
  const texts = { A1: 'Summa', A2: '1', A3: '=SUBTOTAL(9,A2:A2)', A4: '2', A5: '=SUBTOTAL(9,A4:A4)', A6: '9' }
  const { workbook, sheet } = bookOf(texts)
  sheet.hidR = { 1: true, 2: true, 3: true, 4: true }
  takeFileFilter(sheet, area('A1:A6'), [{ id: 0, custom: [{ op: 'greaterThan', v: '5' }] }])
  const evaluation = createEvaluation({
    workbook: () => workbook,
    filterRows: (si, value) => hiddenRows(sheet, (r, c) => value(si, r, c)),
  })
  expect([...evaluation.filteredRows(0)]).toEqual([1, 2, 3, 4])
})

// The table's records are rows 1 to 3, as its last row holds totals. Row 2 is left out as
// filtered; row 5 lies outside, hidden by hand, and still counts: 1 + 4 + 8 = 13.
test('rows that the filter of a named table hides are no part of a subtotal, others are', () => {
  const { sheet, evaluation } = bookOf({ A2: '1', A3: '2', A4: '4', A6: '8', B1: '=SUBTOTAL(9,A1:A6)' })
  sheet.hidR = { 2: true, 5: true }
  const xml =
    '<table ref="A1:A5" totalsRowCount="1"><autoFilter ref="A1:A4"><filterColumn colId="0"><top10 val="1"/></filterColumn></autoFilter></table>'
  sheet.luggage = { parts: [{ relation: '/table', type: '', xml }] }
  expect(evaluation.value(0, 0, 1)).toBe(13)
})

test('a total below the table is no text to choose, and stays in sight', () => {
  const { sheet, shown, texts } = column(['Ali', 'Vali', 'Jami'], { c2: 2, ex: { 0: ['Vali'] } })
  // The sum turns the row of Jami into a row of totals, which is no record: its text isn't offered
  // and the criteria don't reach it.
  put(sheet, { C4: { v: '=SUM(C2:C3)' } })
  expect([texts(), shown()]).toEqual([
    ['Ali', 'Vali'],
    ['Ali', 'Jami'],
  ])
})

test('rows below one that is inserted or emptied stay hidden', () => {
  const { workbook, sheet, evaluation } = bookOf({ A1: 'Boʻlim', A2: 'a', A3: 'b', A4: 'a', A5: 'b' })
  sheet.charts = []
  filterTable(sheet, { r1: 0, c1: 0, c2: 0 })
  const hidden = () => {
    evaluation.invalidate()
    return [...hiddenRows(sheet, (r, c) => evaluation.value(0, r, c))]
  }
  // The spread keeps the `last` that filterTable has noted. Without it the records would end at
  // the first empty row.
  sheet.filter = { ...sheet.filter, ex: { 0: ['b'] } } as FilterState
  expect(hidden()).toEqual([2, 4])
  // The new row 3 parts the table, and the second b moves from row 4 to 5. As `last` lies beyond
  // the region of the header, the end is looked up from below the gap.
  shiftAxis(workbook, sheet, 'row', 3, 1)
  expect(hidden()).toEqual([2, 5])
  put(sheet, { A2: { v: '' } })
  expect(hidden()).toEqual([2, 5])
})
