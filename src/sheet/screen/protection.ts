// Whether protection lets cells change.
import { _t } from '../../shell/texts/translate'
import { toast } from '../../shell/ui/toast'
import { cellAt } from '../model/cells'
import type { CellArea } from '../model/workbook'
import type { SheetScreen } from './screen'

/** Whole rows and columns are looked through a little beyond what is used. */
const ROWS_BEYOND = 100
/**
 * Keeps the scan of whole rows and columns short, as ROWS_BEYOND does for rows.
 */
const COLS_BEYOND = 30

/**
 * One cell without `unlocked` refuses the whole area.
 */
export function mayEdit({ sheet, evaluation, current }: SheetScreen, { r1, c1, r2, c2 }: CellArea): boolean {
  if (sheet.protect?.on !== true) return true
  const used = evaluation.extent(current)
  // With 20 used rows, a whole column is looked through up to index 120; an area that starts at
  // row 500 is looked through up to 601 at most.
  const lastRow = Math.min(r2, Math.max(used.rows, r1 + 1) + ROWS_BEYOND)
  const lastCol = Math.min(c2, Math.max(used.cols, c1 + 1) + COLS_BEYOND)
  for (let r = r1; r <= lastRow; r++)
    for (let c = c1; c <= lastCol; c++) {
      // A cell that isn't stored counts as locked.
      if (cellAt(sheet, r, c)?.s?.unlocked) continue
      toast(
        _t(
          'Varaq himoyalangan — bu katakni oʻzgartirib boʻlmaydi. Himoyani «Maʼlumotlar → Himoya» orqali olib tashlang.',
        ),
        3500,
      )
      return false
    }
  return true
}
