// Columns that are carried from row to row, as a balance or a numbering. When records change places their formulas stay, and
// count in the new order; how the cells look goes with the records.
import { refsIn } from '../../formula/rewriting/names'
import { isFormula } from '../cells'
import { goingOn, linesOf, moved } from '../joining/table-lines'
import { literal } from '../values/literal'
import type { CellArea, SheetModel } from '../workbook'

export interface Carried {
  columns: ReadonlySet<number>
  /** The rows that can change places: what a balance begins with stays above them. */
  rows: CellArea
}

export function carriedIn(sheet: SheetModel, rows: CellArea): Carried {
  const { textAt } = linesOf(sheet, 'row')
  const { r1, c1, r2, c2 } = rows
  const columns = new Set<number>()
  let hasBeginning = false
  for (let c = c1; c <= c2 && r2 > r1 + 1; c++) {
    const second = textAt(r1 + 1, c)
    if (!isFormula(second) || goingOn(second, 'row', r1 + 1) !== 'from the line before') continue
    let r = r1 + 2
    while (r <= r2 && textAt(r, c) === moved(textAt(r - 1, c) ?? '', 'row', 1)) r++
    if (r <= r2) continue
    columns.add(c)
    // A numbering begins with its first record, and so does what only compares records. A balance begins with a number that
    // was there before, to which each record adds.
    const refs = refsIn(second.slice(1)).filter(({ sheet }) => sheet === undefined)
    const goesOn = refs.some(ref => ref.r1 <= r1 && ref.r2 >= r1 && ref.c1 <= c && ref.c2 >= c)
    const countsRecords = refs.some(ref => ref.r1 <= r1 + 1 && ref.r2 > r1)
    const first = textAt(r1, c)
    hasBeginning ||= goesOn && countsRecords && !isFormula(first) && typeof literal(first) === 'number'
  }
  return { columns, rows: hasBeginning ? { ...rows, r1: r1 + 1 } : rows }
}
