/*
 * Runs formulas that pick records from the table in A1:C5, with the criteria taken from columns E,
 * F and H of the same sheet. Titles and conditions differ from the table in case and must still
 * match.
 */
import { expect, test } from 'vitest'
import { type Cells, calc, type Plain } from '../../testing'

/**
 * The title in C1 ends in a space that isn't trimmed, so the field `"soni"` gives #VALUE!. The
 * error in B5 is no number and is passed over: all prices add up to 60.
 */
const cells: Cells = {
  ...{ A1: 'Meva', B1: 'Narx', C1: 'Soni ' },
  ...{ A2: 'olma', B2: 10, C2: 1 },
  ...{ A3: 'nok', B3: 20, C3: 'yoʻq' },
  ...{ A4: 'Olma', B4: 30, C4: 3 },
  ...{ A5: 'uzum', B5: '=1/0' },
  // Apples above 15, or pears.
  ...{ E1: 'MEVA', F1: 'narx', E2: 'olma', F2: '>15', E3: 'nok' },
  ...{ H1: 'Rang', H2: 'qizil' },
}

test.each<[string, Plain]>([
  ['DSUM(A1:C5,"narx",E1:F3)', 50],
  ['DSUM(A1:C5,2,E1:F2)', 30],
  ['DSUM(A1:C5,2,E1:F1)', 60],
  ['DSUM(A1:C5,2,E1:F4)', 60],
  ['DAVERAGE(A1:C5,2,E1:E2)', 20],
  ['DAVERAGE(A1:C5,1,E1:E2)', '#DIV/0!'],
  ['DCOUNT(A1:C5,,E1:F3)', 2],
  ['DCOUNT(A1:C5,"Meva",E1:F3)', 0],
  ['DCOUNT(A1:C1048576,,E1)', 1048575],
  ['DCOUNTA(A1:C5,3,E1:F1)', 3],
  ['DMAX(A1:C5,2,E1:F1)', 30],
  ['DMIN(A1:C5,2,H1)', 10],
  ['DPRODUCT(A1:C5,2,E1:F3)', 600],
  ['DVAR(A1:C5,2,E1:F1)', 100],
  ['DSTDEVP(A1:C5,2,E1:F2)', 0],
  ['DSTDEV(A1:C5,2,E1:F2)', '#DIV/0!'],
  ['DGET(A1:C5,1,E1:F2)', 'Olma'],
  ['DGET(A1:C5,1,E1:F3)', '#NUM!'],
  ['DGET(A1:C3,1,E1:F2)', '#VALUE!'],
  ['DSUM(A1:C5,2,H1:H2)', '#VALUE!'],
  ['DSUM(A1:C5,2,H1:H9)', '#VALUE!'],
  ['DSUM(A1:C5,0,E1:F2)', '#VALUE!'],
  ['DSUM(A1:C5,"soni",E1:F2)', '#VALUE!'],
])('%s', (formula, value) => {
  expect(calc(formula, cells)).toEqual(value)
})
