// Where charts stand. A chart keeps px of the sheet at its stored sizes, as if no filter hid anything and no row had grown
// with its text; what it really stands on is the cell under its corner. Screen and files go by that cell.
import { MAXC, MAXR } from '../../formula/addresses'
import { createGeometry, type Geometry } from '../places/geometry'
import type { CellArea, SheetModel } from '../workbook'

/** A point inside a cell, in px from its corner. */
export interface CellPoint {
  r: number
  c: number
  dx: number
  dy: number
}

export const storedPlaces = (sheet: SheetModel): Geometry =>
  createGeometry(sheet, { rows: MAXR + 1, cols: MAXC + 1 }, { filtered: new Set(), natural: new Map() })

/** Beside the cells counts the first one there. */
export function cellUnder({ rows, cols, x, y }: Geometry, left: number, top: number): CellPoint {
  const c = cols.at(Math.max(0, left - x(0)))
  const r = rows.at(Math.max(0, top - y(0)))
  return { r, c, dx: Math.max(0, left - x(c)), dy: Math.max(0, top - y(r)) }
}

/** The same point where cells have other sizes; it doesn't leave its cell. */
export const pointIn = ({ rows, cols, x, y }: Geometry, { r, c, dx, dy }: CellPoint) => ({
  x: x(c) + Math.min(dx, cols.size(c)),
  y: y(r) + Math.min(dy, rows.size(r)),
})

/** To be called before cells move; the answer puts the charts on their cells again, wherever those have gone. */
export function holdCharts(sheet: SheetModel): (moved: (point: CellPoint) => CellPoint) => void {
  if (sheet.charts.length === 0) return () => {}
  const places = storedPlaces(sheet)
  const points = sheet.charts.map(({ x, y }) => cellUnder(places, x, y))
  return moved => {
    const after = storedPlaces(sheet)
    for (const [at, chart] of sheet.charts.entries()) {
      const point = points[at]
      if (point) Object.assign(chart, pointIn(after, moved(point)))
    }
  }
}

/** The cells that the charts of a sheet cover, where cells have these sizes. */
export function chartAreas(sheet: SheetModel, geometry: Geometry): CellArea[] {
  const stored = storedPlaces(sheet)
  return sheet.charts.map(({ x, y, w, h }) => {
    const from = cellUnder(stored, x, y)
    const corner = pointIn(geometry, from)
    const to = cellUnder(geometry, corner.x + w - 1, corner.y + h - 1)
    return { r1: from.r, c1: from.c, r2: to.r, c2: to.c }
  })
}

/** Work that changes the sizes of rows and columns; charts go along with their cells. */
export const withCharts = (sheet: SheetModel, work: () => void) => (): void => {
  const placeCharts = holdCharts(sheet)
  work()
  placeCharts(point => point)
}
