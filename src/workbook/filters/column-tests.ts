// What the criteria of a filter leave out, column by column.
import { type Rows, rowsIn, type ValueAt } from '../tables/contents'
import type { FilterState } from '../tool-records'
import { shownText } from '../values/shown-text'
import type { SheetModel } from '../workbook'
import { type CellTest, conditionTest } from './conditions'

/** Null where a column lets everything pass. */
export function columnTest(
  { ex, cond }: FilterState,
  c: number,
  rows: readonly Rows[],
  valueAt: ValueAt,
): CellTest | null {
  // Builds a new array on each call, which matters because a rank condition sorts it in place.
  const numbers = () => {
    const found = []
    for (const r of rowsIn(rows)) {
      const value = valueAt(r, c)
      if (typeof value === 'number') found.push(value)
    }
    return found
  }
  // An empty list excludes nothing, the same as a missing one.
  const excluded = ex[c]?.length ? new Set(ex[c]) : null
  const condition = cond?.[c] && conditionTest(cond[c], numbers)
  if (!excluded) return condition ?? null
  // Excluded texts must match the shown text exactly, case included; the condition is asked only
  // about cells that pass this.
  return (value, shown) => !excluded.has(shown()) && (condition?.(value, shown) ?? true)
}

/** The rows that some column leaves out. */
export function rowsLeftOut(
  sheet: SheetModel,
  filter: FilterState,
  rows: readonly Rows[],
  valueAt: ValueAt,
): Set<number> {
  const hidden = new Set<number>()
  for (let c = filter.c1; c <= filter.c2; c++) {
    // The test gets all the rows, also those an earlier column has hidden, so a top or average
    // condition doesn't depend on the order of columns.
    const test = columnTest(filter, c, rows, valueAt)
    if (!test) continue
    for (const { first, last } of rows)
      for (let r = first; r <= last; r++)
        if (!hidden.has(r) && !test(valueAt(r, c), () => shownText(sheet, valueAt, r, c))) hidden.add(r)
  }
  return hidden
}
