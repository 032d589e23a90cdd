// A sheet as texts, with what is known of its rows: for whoever takes a list over, as letters do.
import { rowHeight, usedExtent } from '../cells'
import { createEvaluation } from '../evaluation/evaluation'
import { hiddenRows } from '../filters/hidden-rows'
import { shownText } from '../values/shown-text'
import type { Workbook } from '../workbook'
import { columnNamer } from './column-names'
import { rowsIn, type SheetRows } from './contents'
import { tableIn } from './table-at'

/** Those of the sheets that are shown; `open` is the name of the one that people see first. */
export function sheetRows(workbook: Workbook, open?: string): SheetRows[] {
  const evaluation = createEvaluation({ workbook: () => workbook })
  return workbook.sheets.flatMap((sheet, index) => {
    const { rows, cols } = usedExtent(sheet)
    if (sheet.hidden || rows === 0) return []
    const valueAt = (r: number, c: number) => evaluation.value(index, r, c)
    const textAt = (r: number, c: number) => shownText(sheet, valueAt, r, c)
    const table = tableIn(sheet, { r1: 0, c1: 0, r2: rows - 1, c2: cols - 1 }, valueAt)
    const nameOf = columnNamer(table, sheet.merges, textAt)
    const filtered = hiddenRows(sheet, valueAt)
    const lines = Array.from({ length: rows }, (_, r) => r)
    const columns = Array.from({ length: cols }, (_, c) => c)
    return {
      name: sheet.name,
      isOpen: sheet.name === open,
      rows: lines.map(r => columns.map(c => textAt(r, c))),
      records: [...rowsIn(table.records)],
      hidden: lines.filter(r => filtered.has(r) || rowHeight(sheet, r) === 0),
      ...(table.heading?.isGuess === false && { names: columns.map(nameOf) }),
    }
  })
}
