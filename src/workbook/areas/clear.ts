// Clearing an area.
import { editCell, forCells, usedExtent } from '../cells'
import type { CellArea, SheetModel } from '../workbook'
import { dropMerges } from './merges'
import { styleCells } from './styles'

/**
 * "contents" takes the values, "formats" the styles, "all" both and the notes. True when merges ended too, which
 * only contents leave alone.
 */
export function clearCells(sheet: SheetModel, area: CellArea, what: 'all' | 'contents' | 'formats'): boolean {
  if (what !== 'contents' && (sheet.rowS || sheet.colS)) makePlain(sheet, area)
  forCells(sheet, area, (_, r, c) =>
    editCell(sheet, r, c, cell => {
      if (what !== 'formats') delete cell.v
      if (what !== 'contents') delete cell.s
      if (what === 'all') delete cell.n
    }),
  )
  return what !== 'contents' && dropMerges(sheet, area)
}

/** Also where rows and columns have looks, which hold for cells without a record too. */
const makePlain = (sheet: SheetModel, area: CellArea): void =>
  styleCells(sheet, area, usedExtent(sheet), style => {
    for (const key of Object.keys(style)) delete style[key as keyof typeof style]
  })
