// What runs by itself in tables: Tab, dragged column borders, the frame of selected cells, sums that follow
// their numbers.
import type { Editor } from '../editing/editor'
import { startColumnDrag } from './column-drag'
import { startLineAbove } from './line-above'
import { startCellKeys } from './next-cell'
import { startSums } from './numbers/sums'
import { startSelectedCells } from './selected-cells'

/** Start it before other features that take Tab: inside a table the key belongs to the cells. */
export function startTables(editor: Editor): void {
  startCellKeys(editor)
  startLineAbove(editor)
  startColumnDrag(editor)
  startSelectedCells(editor)
  startSums(editor)
}
