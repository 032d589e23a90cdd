/*
 * Runs real function names through `findFunctions` with empty descriptions, so that only names and
 * the table of everyday words decide the result.
 */
import { expect, test } from 'vitest'
import { functionNames } from '../functions/registry'
import { findFunctions } from './search-words'

test.each(
  Object.entries({
    ...{ сумма: 'SUM', сложить: 'SUM', округлить: 'ROUND', количество: 'COUNT', посчитать: 'COUNT' },
    ...{ найти: 'VLOOKUP', максимум: 'MAX', склеить: 'CONCAT', если: 'IF' },
    ...{ qoʻshish: 'SUM', "qo'shish": 'SUM', sanash: 'COUNT', qidirish: 'VLOOKUP', agar: 'IF' },
    ...{ birlashtirish: 'CONCAT', yaxlitlash: 'ROUND', sumif: 'SUMIF', average: 'AVERAGE' },
  }),
)('"%s" finds %s first', (query, name) => {
  expect(findFunctions(query, functionNames, () => '')[0]).toBe(name)
})

test('who looks for a place finds what gives one', () => {
  // Not asked to be first: VLOOKUP has "topish" too and stands earlier in the table.
  expect(findFunctions('topish', functionNames, () => '')).toContain('MATCH')
})
