/*
 * Runs formula texts through the parser and the array check, with no workbook and nothing
 * computed.
 */
import { expect, test } from 'vitest'
import { parsed } from './formula-trees'
import { formulaMayGiveArray } from './may-give-array'

test.each([
  ['=A1*2', false],
  ['=SUM(narxlar)', false],
  ['=A1:A3*stavka', true],
  ['=IF(A1:A3>0,1,0)', true],
  ['=IFS(A1:A3>0,1)', false],
  ['=ROUND(A1*stavka,0)+qqs', ['stavka', 'qqs']],
])('%s gives an array: %j, or if one of these names does', (formula, expected) => {
  const may = formulaMayGiveArray(formula, text => parsed(text.slice(1)))
  // Undecided formulas give name nodes, left to right, so `stavka` comes before `qqs`; only their
  // `v` is compared.
  expect(typeof may === 'boolean' ? may : may.map(({ v }) => v)).toEqual(expected)
})
