// What the criteria of a filter leave out, column by column.
import type { ValueAt } from '../order/region'
import type { FilterState } from '../tool-records'
import { shownText } from '../values/shown-text'
import type { CellArea, SheetModel } from '../workbook'
import { type CellTest, conditionTest } from './conditions'

/** Null where a column lets everything pass. */
export function columnTest(
  { ex, cond }: FilterState,
  c: number,
  rows: CellArea,
  valueAt: ValueAt,
): CellTest | null {
  const numbers = () => {
    const found = []
    for (let r = rows.r1; r <= rows.r2; r++) {
      const value = valueAt(r, c)
      if (typeof value === 'number') found.push(value)
    }
    return found
  }
  const excluded = ex[c]?.length ? new Set(ex[c]) : null
  const condition = cond?.[c] && conditionTest(cond[c], numbers)
  if (!excluded) return condition ?? null
  return (value, shown) => !excluded.has(shown()) && (condition?.(value, shown) ?? true)
}

/** The rows that some column leaves out. */
export function rowsLeftOut(
  sheet: SheetModel,
  filter: FilterState,
  rows: CellArea,
  valueAt: ValueAt,
): Set<number> {
  const hidden = new Set<number>()
  for (let c = filter.c1; c <= filter.c2; c++) {
    const test = columnTest(filter, c, rows, valueAt)
    if (!test) continue
    for (let r = rows.r1; r <= rows.r2; r++)
      if (!hidden.has(r) && !test(valueAt(r, c), () => shownText(sheet, valueAt, r, c))) hidden.add(r)
  }
  return hidden
}
