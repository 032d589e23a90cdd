/*
 * Checks which quoted texts withTurnedTexts rewrites, with upper case in place of another alphabet
 * so that a changed text shows at once.
 */
import { expect, test } from 'vitest'
import { withTurnedTexts } from './formula-texts'

const turned = (formula: string, own: boolean): string =>
  withTurnedTexts(formula, {
    own,
    // A reference that names a sheet, such as Narx!B2:B9, leads elsewhere, so texts compared with
    // it stay.
    reaches: ({ sheet }) => sheet === undefined,
    turn: text => text.toUpperCase(),
  })

test.each([
  ['COUNTIF(B2:B9;"k")', 'COUNTIF(B2:B9;"K")'],
  ['COUNTIF(Narx!B2:B9;"k")', 'COUNTIF(Narx!B2:B9;"k")'],
  ['SUM(COUNTIF(B2:B9;{"k","t"}))', 'SUM(COUNTIF(B2:B9;{"K","T"}))'],
  ['IF(Narx!A1="nok";"bor";"yoʻq")', 'IF(Narx!A1="nok";"BOR";"YOʻQ")'],
  ['IF(UPPER(B2)="ha";Narx!A1="ha";"a")', 'IF(UPPER(B2)="HA";Narx!A1="ha";"A")'],
  ['TEXT(A1;"dd.mm")&" yil"', 'TEXT(A1;"dd.mm")&" YIL"'],
  ['DATEDIF(A1;A2;"y")&" ""yosh"""', 'DATEDIF(A1;A2;"y")&" ""YOSH"""'],
])('%s', (formula, after) => {
  expect(turned(formula, true)).toBe(after)
})

test('formulas elsewhere change only what they compare with the cells that change', () => {
  // "ha" turns because A1 is reached; the branches are compared with no cell and fall back on own,
  // here false.
  expect(turned('IF(A1="ha";"bor";"yoʻq")', false)).toBe('IF(A1="HA";"bor";"yoʻq")')
})
