// Where the cells of one sheet stand, in px of the unzoomed grid from the corner of the headers. Rebuilt when
// sizes, hidden rows, panes or the reachable extent change.
import { MAXC, MAXR } from '../../formula/addresses'
import { columnWidth, rowHeight, usualHeight, usualWidth } from '../cells'
import type { CellArea, SheetModel } from '../workbook'
import { type Axis, createAxis } from './axis'

/** The row headers' width and the column headers' height. */
export const HEAD_W = 46
export const HEAD_H = 22

/** A rectangle in px of the unzoomed grid, counted from the corner of the headers. */
export interface Rect {
  x: number
  y: number
  w: number
  h: number
}

export interface Extent {
  rows: number
  cols: number
}

export interface Geometry {
  readonly rows: Axis
  readonly cols: Axis
  /** Frozen rows and columns, and where what scrolls begins. */
  readonly frozen: Extent
  readonly edge: { x: number; y: number }
  readonly width: number
  readonly height: number
  x(column: number): number
  y(row: number): number
  rect(area: CellArea): Rect
}

/** A row or column whose border is being pulled: the size it has for now. */
export interface Pulled {
  axis: 'rows' | 'cols'
  index: number
  size: number
}

export interface RowState {
  /** Rows that the filter hides. */
  filtered: ReadonlySet<number>
  /** Heights of rows that have none of their own. */
  natural: ReadonlyMap<number, number>
  /** The size that can be seen. Without it, everything can. */
  room?: { w: number; h: number }
}

/**
 * Frozen cells leave at least a quarter of what can be seen to those that scroll. Of the columns as many stay as fit, for
 * names come first; the headings are the last of the rows, which stay together or not at all.
 */
export const MOST_FROZEN: number = 3 / 4

export function createGeometry(
  sheet: SheetModel,
  { rows: rowCount, cols: colCount }: Extent,
  state: RowState,
  pulled?: Pulled | null,
): Geometry {
  const heights = rowSizes(sheet, state)
  const widths = columnSizes(sheet)
  if (pulled) (pulled.axis === 'rows' ? heights : widths).set(pulled.index, pulled.size)
  const rows = createAxis(rowCount, usualHeight(sheet), heights)
  const cols = createAxis(colCount, usualWidth(sheet), widths)
  const x = (column: number) => HEAD_W + cols.start(column)
  const y = (row: number) => HEAD_H + rows.start(row)
  const frozen = {
    rows: Math.min(sheet.freezeR || 0, rowCount),
    cols: Math.min(sheet.freezeC || 0, colCount),
  }
  const { w = 0, h = 0 } = state.room ?? {}
  while (w > 0 && frozen.cols > 0 && x(frozen.cols) > w * MOST_FROZEN) frozen.cols--
  if (h > 0 && y(frozen.rows) > h * MOST_FROZEN) frozen.rows = 0
  return {
    rows,
    cols,
    frozen,
    edge: { x: x(frozen.cols), y: y(frozen.rows) },
    width: HEAD_W + cols.length,
    height: HEAD_H + rows.length,
    x,
    y,
    rect: ({ r1, c1, r2, c2 }) => {
      const [left, top] = [x(c1), y(r1)]
      return { x: left, y: top, w: x(c2 + 1) - left, h: y(r2 + 1) - top }
    },
  }
}

/** Letters are a little larger in one program than in the other; a new line is more than this. */
const SPARE = 8

/** Whether a row has the height that it took by itself in its file. */
export const isFitted = ({ rowH, fittedH }: SheetModel, r: number | string): boolean =>
  rowH[r] !== undefined && rowH[r] === fittedH?.[r]

/** The height of a row that took its own in a file, where its texts now want another one. */
export const grownHeight = (own: number, wanted: number): number => (wanted > own + SPARE ? wanted : own)

function rowSizes(sheet: SheetModel, { filtered, natural }: RowState): Map<number, number> {
  const sizes = new Map(natural)
  for (const key in sheet.rowH) {
    const [height, wanted = 0] = [rowHeight(sheet, Number(key)), natural.get(Number(key))]
    add(sizes, key, MAXR, isFitted(sheet, key) ? grownHeight(height, wanted) : height)
  }
  for (const key in sheet.hidR) add(sizes, key, MAXR, 0)
  for (const row of filtered) sizes.set(row, 0)
  return sizes
}

function columnSizes(sheet: SheetModel): Map<number, number> {
  const sizes = new Map<number, number>()
  for (const key in sheet.colW) add(sizes, key, MAXC, columnWidth(sheet, Number(key)))
  for (const key in sheet.hidC) add(sizes, key, MAXC, 0)
  return sizes
}

/** Files may hold keys and sizes that are no numbers; the default size stands in for them. */
function add(sizes: Map<number, number>, key: string, last: number, size: number): void {
  const index = Number(key)
  if (Number.isInteger(index) && index >= 0 && index <= last && size >= 0) sizes.set(index, Number(size))
}
