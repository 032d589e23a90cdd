/*
 * Checks that 1462 days are added just where a rule means days, so 40000 becomes 41462 beside a
 * date and stays 40000 beside a number.
 */
import { expect, test } from 'vitest'
import { bookOf, put } from '../../../workbook/testing'
import { moveDaysOfRules } from './days-since-1904'

test('rules that compare cells with a day keep their day, others their number', () => {
  const { sheet } = bookOf({ C2: '5' })
  put(sheet, { B2: { v: '46086', s: { fmt: 'date' } } })
  const above = { type: 'cellIs', op: 'greaterThan', f: ['40000'] } as const
  sheet.cf = ['B2:B9', 'C2:C9'].map(sqref => ({ ...above, f: [...above.f], sqref }))
  // Validation goes by its own type, not by cells, and TODAY() is no plain number.
  sheet.dv = [
    { sqref: 'B2', type: 'date', f1: '40000', f2: 'TODAY()' },
    { sqref: 'C2', type: 'whole', f1: '40000' },
  ]
  moveDaysOfRules(sheet)
  expect(sheet.cf.map(({ f }) => f)).toEqual([['41462'], ['40000']])
  expect(sheet.dv.map(({ f1, f2 }) => [f1, f2])).toEqual([
    ['41462', 'TODAY()'],
    ['40000', undefined],
  ])
})
