// Ctrl with an arrow: to the edge of the data, or over empty cells to the next data.
import { cellAt } from '../../../workbook/cells'
import type { Place, SheetScreen } from '../../screen/screen'

export interface Field {
  filled(place: Place): boolean
  /** Hidden rows and columns are passed over. */
  shown(place: Place): boolean
  /** The last row and column that can be jumped to. */
  last: Place
}

export function jump({ filled, shown, last }: Field, from: Place, rows: number, columns: number): Place {
  const inside = ({ r, c }: Place) => r >= 0 && c >= 0 && r <= last.r && c <= last.c
  const next = ({ r, c }: Place): Place => {
    const place = { r: r + rows, c: c + columns }
    while (inside(place) && !shown(place)) {
      place.r += rows
      place.c += columns
    }
    return place
  }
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
  return jump({ filled, shown: lineShown(screen, rows), last }, from, rows, columns)
}

/** Whether the next row, or the next column, of a walk is seen. */
export const lineShown = ({ grid: { geometry } }: SheetScreen, rows: number): ((place: Place) => boolean) =>
  rows ? ({ r }) => geometry.rows.size(r) > 0 : ({ c }) => geometry.cols.size(c) > 0

/** The nearest cell that is seen, looked for in one direction and then in the other. */
export function nearestSeen(screen: SheetScreen, place: Place, direction: 1 | -1): Place {
  const { rows, cols } = screen.grid.extent
  const nearest = (rowsToo: boolean): Place => {
    const shown = lineShown(screen, rowsToo ? 1 : 0)
    for (const step of [direction, -direction])
      for (
        let { r, c } = place;
        r >= 0 && c >= 0 && r < rows && c < cols;
        rowsToo ? (r += step) : (c += step)
      )
        if (shown({ r, c })) return { r, c }
    return place
  }
  return { r: nearest(true).r, c: nearest(false).c }
}
