// The results of all formulas, to tell whether a change of mere words has changed more than words.
import { addr, sheetPrefix } from '../../formula/addresses'
import { fnsIn } from '../../formula/rewriting/names'
import { isErr, type Scalar } from '../../formula/values'
import { everyCell, isFormula } from '../../workbook/cells'
import type { SheetScreen } from '../screen/screen'

/** By place, as a formula of another sheet would name it. */
export type Results = ReadonlyMap<string, Scalar>

/** These give another value each time. */
const RESTLESS = new Set(['RAND', 'RANDBETWEEN', 'RANDARRAY', 'NOW'])

export function resultsOf({ workbook, evaluation }: SheetScreen): Results {
  const results = new Map<string, Scalar>()
  workbook.sheets.forEach((sheet, si) => {
    everyCell(sheet, ({ v }, r, c) => {
      if (isFormula(v) && !fnsIn(v.slice(1)).some(name => RESTLESS.has(name)))
        results.set(`${sheetPrefix(sheet.name)}${addr(r, c)}`, evaluation.value(si, r, c) ?? null)
    })
  })
  return results
}

/** Where a formula gives something else than the counterpart of what it gave before. */
export function otherResults(before: Results, now: Results, turned: ReadonlyMap<string, string>): string[] {
  const isSame = (was: Scalar, is: Scalar): boolean => {
    if (was === is || (isErr(was) && isErr(is) && was.err === is.err)) return true
    if (typeof was !== 'string' || typeof is !== 'string') return false
    // A text that was put together from several was never turned as one.
    return turned.has(was) ? turned.get(was) === is : (was === '') === (is === '')
  }
  return [...before].flatMap(([place, was]) => (isSame(was, now.get(place) ?? null) ? [] : place))
}
