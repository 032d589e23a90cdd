// Clearing an area.
import { editCell, forCells } from '../cells'
import type { CellArea, SheetModel } from '../workbook'
import { dropMerges } from './merges'

/**
 * "contents" takes the values, "formats" the styles, "all" both and the notes. True when merges ended too, which
 * only contents leave alone.
 */
export function clearCells(sheet: SheetModel, area: CellArea, what: 'all' | 'contents' | 'formats'): boolean {
  forCells(sheet, area, (_, r, c) =>
    editCell(sheet, r, c, cell => {
      if (what !== 'formats') delete cell.v
      if (what !== 'contents') delete cell.s
      if (what === 'all') delete cell.n
    }),
  )
  return what !== 'contents' && dropMerges(sheet, area)
}
