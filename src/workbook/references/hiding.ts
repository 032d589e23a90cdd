// Rows and columns hidden by hand. They keep their sizes.
import { usedPart } from '../areas/areas'
import type { Extent } from '../cells'
import type { CellArea, SheetModel } from '../workbook'
import type { Axis } from './lines'

/** How far beyond the used area whole rows and columns are hidden. */
const BEYOND = { row: 1000, col: 100 }

/** Hides the rows or columns of an area, or shows them; a single one is shown with its hidden neighbours. */
export function hideAxis(sheet: SheetModel, axis: Axis, area: CellArea, used: Extent, on: boolean): void {
  const { rows, cols } = used
  const reach = usedPart(area, {
    rows: Math.max(rows, area.r1 + 1) + BEYOND.row,
    cols: Math.max(cols, area.c1 + 1) + BEYOND.col,
  })
  const [key, sizes] = axis === 'row' ? (['hidR', 'rowH'] as const) : (['hidC', 'colW'] as const)
  let [first, last] = axis === 'row' ? [reach.r1, reach.r2] : [reach.c1, reach.c2]
  const hidden = { ...sheet[key] }
  if (on) for (let line = first; line <= last; line++) hidden[line] = true
  else {
    if (first === last) {
      first--
      last++
    }
    for (let line = first; line <= last; line++) {
      delete hidden[line]
      // An older way of hiding.
      if (sheet[sizes][line] === 0) delete sheet[sizes][line]
    }
  }
  if (Object.keys(hidden).length > 0) sheet[key] = hidden
  else delete sheet[key]
}
