// Rows without a height of their own are as high as their tallest text. That is worked out when a row is
// drawn: until then it counts as a normal one.
import { cellAt, columnWidth, usualHeight } from '../../../../workbook/cells'
import type { Display } from '../../../../workbook/values/display'
import type { CellArea, CellRecord, SheetModel } from '../../../../workbook/workbook'
import { countLines, lineHeight, type Measure, PADDING } from './text-size'

/** Further right, cells don't make their row higher. */
const MOST_COLUMNS = 200
/** A row never fills the whole window. */
const HIGHEST = 400

export interface RowTexts {
  sheet: SheetModel
  columns: number
  display(r: number, c: number, cell: CellRecord): Display
  measure: Measure
}

export function naturalHeight({ sheet, columns, display, measure }: RowTexts, r: number): number {
  let height = usualHeight(sheet)
  for (let c = 0; c < Math.min(columns, MOST_COLUMNS); c++) {
    const cell = cellAt(sheet, r, c)
    const large = Number(cell?.s?.fs) > 11
    if (!cell?.v || !(large || cell.s?.wrap || cell.v.includes('\n'))) continue
    const merge = mergeFrom(sheet.merges, r, c)
    // A text in several merged rows has room enough.
    if (merge && merge.r2 > merge.r1) continue
    let width = 0
    for (let column = c; column <= (merge?.c2 ?? c); column++) width += columnWidth(sheet, column)
    // What is hidden takes no room.
    if (width === 0) continue
    const { text, cls } = display(r, c, cell)
    let lines = 1
    if (cell.s?.wrap && cls !== 'num') lines = countLines(text, Math.max(1, width - PADDING), cell.s, measure)
    else if (cell.v.includes('\n')) lines = text.split('\n').length
    height = Math.max(height, lines * lineHeight(cell.s) + 3)
  }
  return Math.min(height, HIGHEST)
}

const mergeFrom = (merges: readonly CellArea[], r: number, c: number): CellArea | undefined =>
  merges.find(({ r1, c1 }) => r1 === r && c1 === c)
