/*
 * Runs each formula through `adjustPlain` and `adjustTo` for three line changes on both axes, and
 * wants equal text wherever the quick way answers.
 */
import { expect, test } from 'vitest'
import { adjustTo } from './adjust'
import { adjustPlain } from './adjust-plain'
import { linesDeleted, linesShifted } from './lines'

const PLAIN = ['=A1*$B$7+SUM(A7:F7)/2', '=IF(C5>=1.5,"A7 ""B7""",-D12%)', '=SUM($A$2:A5) & E2:E9']
const OTHERS = [
  "=V1!A7+'V 1'!B7:B9",
  '=A7#+LOG10(B7)',
  '=SUM(5:9)+SUM(C:F)+1E5',
  '=VLOOKUP(A7,B2:F9,4,0)',
  '=Narx7*e7+Ўн7+A7.b',
  '=XFE7+A1048577+AB$7:$B1048576',
]

test('the quick way moves references as the careful one does, or leaves them to it', () => {
  // Lines count from 0: the deletion takes rows 1 and 6 to 8, so E9 becomes E5.
  for (const lines of [
    linesShifted(4, 2),
    linesShifted(2, -1),
    linesDeleted([
      [0, 0],
      [5, 7],
    ]),
  ])
    for (const axis of ['row', 'col'] as const)
      for (const formula of [...PLAIN, ...OTHERS]) {
        const moved = adjustPlain(formula, axis, lines)
        if (moved !== null) expect(moved).toBe(`=${adjustTo(formula.slice(1), 'V1', 'V1', axis, lines)}`)
      }
  // The loop above skips null, so giving up on everything would pass there; here it fails.
  for (const formula of PLAIN) expect(adjustPlain(formula, 'row', linesShifted(4, 2))).not.toBeNull()
})
