// Ctrl with an arrow: to the edge of the data, or over empty cells to the next data.
import { cellAt } from '../../../workbook/cells'
import type { Place, SheetScreen } from '../../screen/screen'

export interface Field {
  filled(place: Place): boolean
  /** The last row and column that can be jumped to. */
  last: Place
}

export function jump({ filled, last }: Field, from: Place, rows: number, columns: number): Place {
  const next = ({ r, c }: Place): Place => ({ r: r + rows, c: c + columns })
  const inside = ({ r, c }: Place) => r >= 0 && c >= 0 && r <= last.r && c <= last.c
  let place = next(from)
  if (!inside(place)) return from
  if (filled(from) && filled(place)) {
    for (let further = next(place); inside(further) && filled(further); further = next(further))
      place = further
    return place
  }
  while (!filled(place)) {
    const further = next(place)
    if (!inside(further)) return place
    place = further
  }
  return place
}

/** The same on the sheet that is shown. */
export function jumpFrom(screen: SheetScreen, from: Place, rows: number, columns: number): Place {
  const { sheet, evaluation, current, grid } = screen
  const used = evaluation.extent(current)
  const last = {
    r: Math.max(used.rows, grid.extent.rows) - 1,
    c: Math.max(used.cols, grid.extent.cols) - 1,
  }
  const filled = ({ r, c }: Place) => Boolean(cellAt(sheet, r, c)?.v)
  return jump({ filled, last }, from, rows, columns)
}
