// The table of a sheet in which a cell stands.
import { refsIn } from '../../formula/rewriting/names'
import { cellAt, isFormula } from '../cells'
import { moved } from '../joining/table-lines'
import { currentRegion } from '../order/region'
import { isDateKind } from '../values/display'
import { literal } from '../values/literal'
import type { CellArea, SheetModel } from '../workbook'
import type { Reach, ValueAt } from './contents'
import { COUNTS_NAME, suspectRows } from './suspect-rows'
import { readTable, type Table } from './table'

/** Values without those of formulas, so that a file says the same as the screen: mostly these are amounts. */
export const writtenIn =
  (sheet: SheetModel): ValueAt =>
  (r, c) => {
    const text = cellAt(sheet, r, c)?.v
    return isFormula(text) ? 0 : literal(text)
  }

export const tableAt = (sheet: SheetModel, r: number, c: number, valueAt: ValueAt): Table =>
  tableIn(sheet, currentRegion(sheet, r, c), valueAt)

/** What the cells of an area are when it is taken for a table with all that belongs to it. */
export function tableIn(sheet: SheetModel, area: CellArea, valueAt: ValueAt): Table {
  const suspects = suspectRows(sheet, area)
  return readTable({
    area,
    valueAt,
    merges: sheet.merges,
    isStrong(r, c) {
      const { b, bg } = cellAt(sheet, r, c)?.s ?? {}
      return Boolean(b || bg)
    },
    isDate: (r, c) => isDateKind(cellAt(sheet, r, c)?.s),
    reachOf: r => reachOf(sheet, area, r),
    suspects: () => suspects,
  })
}

/** What the formulas of a row read of other rows of the table, as far as they read nothing of their own. */
function reachOf(sheet: SheetModel, { r1, c1, r2, c2 }: CellArea, r: number): Reach[] {
  const found: Reach[] = []
  for (let c = c1; c <= c2; c++) {
    const text = cellAt(sheet, r, c)?.v
    if (!isFormula(text)) continue
    const refs = refsIn(text.slice(1)).filter(
      ref => ref.sheet === undefined && ref.c1 <= c2 && ref.c2 >= c1 && ref.r1 <= r2 && ref.r2 >= r1,
    )
    if (COUNTS_NAME.test(text)) found.push({ first: r1, last: r2, isOver: true })
    const ranges = refs.filter(ref => text.slice(1 + ref.p, 1 + ref.p + ref.len).includes(':'))
    const over = ranges.filter(ref => ref.r1 > r || ref.r2 < r)
    if (over.length > 0 && !slides(sheet, r, c, text)) {
      found.push(...over.map(ref => ({ first: ref.r1, last: ref.r2, isOver: true })))
      continue
    }
    // A record goes by what stands beside it; "=C2+C3+C4" below these cells is their sum.
    if (ranges.length > 0 || refs.some(ref => ref.r1 === r)) continue
    const isSum = refs.length > 1 && refs.every(ref => ref.c1 === c)
    const rows = refs.map(ref => ref.r1)
    if (isSum) found.push({ first: Math.min(...rows), last: Math.max(...rows), isOver: true })
    else found.push(...rows.map(row => ({ first: row, last: row, isOver: false })))
  }
  return found
}

/** Whether what a formula looks over moves on from row to row, as an average of the last three months does. */
function slides(sheet: SheetModel, r: number, c: number, text: string): boolean {
  const isNext = (other: number): boolean => {
    const there = cellAt(sheet, other, c)?.v
    return isFormula(there) && there !== text && moved(text, 'row', other - r) === there
  }
  return isNext(r - 1) || isNext(r + 1)
}
