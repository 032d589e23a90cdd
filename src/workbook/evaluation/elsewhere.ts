// Cells of other files, as far as the workbook's own file tells what was seen there.
import { addr, parseAddr } from '../../formula/addresses'
import { ERRS, type Scalar } from '../../formula/values'
import type { Extent } from '../cells'
import type { SheetElsewhere } from '../workbook'

export function valueElsewhere(sheet: SheetElsewhere | undefined, r: number, c: number): Scalar | undefined {
  const value = sheet?.[addr(r, c)]
  return typeof value === 'string' ? (ERRS.get(value) ?? value) : (value ?? (sheet && null))
}

export function extentElsewhere(sheet: SheetElsewhere | undefined): Extent | null {
  if (!sheet) return null
  const places = Object.keys(sheet).flatMap(address => parseAddr(address) ?? [])
  return places.reduce<Extent>(
    ({ rows, cols }, { r, c }) => ({ rows: Math.max(rows, r + 1), cols: Math.max(cols, c + 1) }),
    { rows: 0, cols: 0 },
  )
}
