// The rows that a sheet's filter hides. Its criteria are texts as cells show them and conditions, by column.
import type { Scalar } from '../../formula/values'
import type { ValueAt } from '../order/region'
import { dataRows, inOrder } from '../order/sorting'
import { filterRange } from '../order/totals'
import type { FilterState, JudgedElsewhere } from '../tool-records'
import { shownText } from '../values/shown-text'
import type { CellArea, SheetModel } from '../workbook'
import { type CellTest, conditionTest } from './conditions'
import { takeFileColumns } from './file-columns'

/** Whether a column leaves rows out. */
export const isFiltering = ({ ex, cond, judged }: FilterState, c: number): boolean =>
  Boolean(ex[c]?.length || cond?.[c] || judged?.columns[c])

export const isAnyFiltering = (filter: FilterState): boolean =>
  filter.judged !== undefined ||
  [...Object.keys(filter.ex), ...Object.keys(filter.cond ?? {})].some(c => isFiltering(filter, Number(c)))

export function hiddenRows(sheet: SheetModel, valueAt: ValueAt): Set<number> {
  const hidden = new Set<number>()
  const { filter } = sheet
  const rows = filter && dataRows(filterRange(sheet) ?? NOTHING, true)
  if (!filter || !rows) return hidden
  if (filter._x) takeFileColumns(sheet, filter, rows, valueAt)
  for (let c = filter.c1; c <= filter.c2; c++) {
    const test = columnTest(filter, c, rows, valueAt)
    if (!test) continue
    for (let r = rows.r1; r <= rows.r2; r++)
      if (!hidden.has(r) && !test(valueAt(r, c), () => shownText(sheet, valueAt, r, c))) hidden.add(r)
  }
  for (const key of Object.keys(filter.judged?.rows ?? {})) hidden.add(Number(key))
  return hidden
}

/** The rows that a filter left hidden whose criteria can't be judged here become its own: clearing it shows them. */
export function leaveToOthers(
  sheet: SheetModel,
  filter: FilterState,
  last: number,
  columns: JudgedElsewhere['columns'] = {},
): void {
  const { hidR = {} } = sheet
  const rows = Object.keys(hidR).filter(key => Number(key) > filter.r && Number(key) <= last)
  if (rows.length === 0) return
  filter.judged = { rows: Object.fromEntries(rows.map(key => [key, true as const])), columns }
  for (const key of rows) delete hidR[Number(key)]
  if (Object.keys(hidR).length === 0) delete sheet.hidR
}

/** Takes away what another program asked of a column; with the last one its rows come back. */
export function clearJudged(filter: FilterState, c: number): void {
  if (!filter.judged?.columns[c]) return
  const { [c]: _, ...columns } = filter.judged.columns
  if (Object.keys(columns).length > 0) filter.judged = { ...filter.judged, columns }
  else delete filter.judged
}

const NOTHING = { r1: 0, c1: 0, r2: 0, c2: 0 }

function columnTest({ ex, cond }: FilterState, c: number, rows: CellArea, valueAt: ValueAt): CellTest | null {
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

/** The different texts of a column's data rows with the first value behind each. */
function textsIn(
  sheet: SheetModel,
  valueAt: ValueAt,
  c: number,
  test?: CellTest | null,
): Map<string, Scalar> {
  const rows = dataRows(filterRange(sheet) ?? NOTHING, true)
  const values = new Map<string, Scalar>()
  for (let r = rows?.r1 ?? 0; rows && r <= rows.r2; r++) {
    const text = shownText(sheet, valueAt, r, c)
    const value = valueAt(r, c) ?? null
    if (!values.has(text) && (test?.(value, () => text) ?? true)) values.set(text, value)
  }
  return values
}

/** The different texts that a column shows, in the order of their values. */
export const textsOfColumn = (sheet: SheetModel, valueAt: ValueAt, c: number): string[] =>
  inOrder(textsIn(sheet, valueAt, c), ([, value]) => value).map(([text]) => text)

/** Those among them that the column's own criteria let pass. */
export function keptTexts(sheet: SheetModel, valueAt: ValueAt, c: number): string[] {
  const rows = dataRows(filterRange(sheet) ?? NOTHING, true)
  const test = sheet.filter && rows && columnTest(sheet.filter, c, rows, valueAt)
  return [...textsIn(sheet, valueAt, c, test).keys()]
}
