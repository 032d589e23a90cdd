import { expect, test } from 'vitest'
import { bytesOf } from '../../office/binary/bytes'
import { formulaAt } from './formula'

const places = { names: ['Narx'], sheets: [undefined, 'Tuman 1'], beyond: [undefined, ['Kurs']] }

test.each([
  // A2 of the column in which the rule stands, and the function of that number.
  [[0x4c, 0, 0, 0, 0x80, 0x42, 1, 148, 0], 'INDIRECT($A3)'],
  [[0x23, 1, 0, 0, 0, 0x1e, 3, 0, 0x41, 0x45, 1], 'LARGE(Narx;3)'],
  [[0x3b, 1, 0, 0, 0, 8, 0, 1, 0, 1, 0], "'Tuman 1'!$B$1:$B$9"],
  [[0x3a, 0, 0, 0, 0, 0, 0], undefined],
  // What two areas have in common, found beforehand; a function that others have added.
  [[0x29, 11, 0, 0x24, 0, 0, 0, 0, 0x24, 1, 0, 0, 0, 0x0f], '$A$1 $A$2'],
  [[0x39, 1, 0, 1, 0, 0, 0, 0x1e, 3, 0, 0x42, 2, 255, 0], 'Kurs(3)'],
  [[0x2a, 0, 0, 0, 0, 0x1c, 42, 0x0b], '#REF!=#N/A'],
])('the tokens %j are %s', (tokens, formula) => {
  const bytes = bytesOf(Uint8Array.from(tokens))
  expect(formulaAt(bytes, 0, tokens.length, { r: 2, c: 1 }, places)).toBe(formula)
})
