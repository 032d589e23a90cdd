// Reading and writing cells. Cells are written through `editCell`, which keeps what is known of a sheet
// (its extent, its changed formulas) true without a scan: an edit costs the same on a small and a large sheet.
// Whoever changes `cells` in bulk calls `forgetIndex` afterwards.
import { addr, parseAddr } from '../../formula/addresses'
import type { CellRecord, SheetModel } from './workbook'

export interface Extent {
  rows: number
  cols: number
}

interface SheetIndex extends Extent {
  /** A cell at the edge went away: the extent is found anew at the next question. */
  edgeLost: boolean
  /** Cells whose text changed since the formulas were last looked through; null before the first look. */
  changed: Set<string> | null
}

/** Keyed by the sheet's map of cells, so that an index goes with the cells it describes. */
const indexes = new WeakMap<SheetModel['cells'], SheetIndex>()

export const DEFAULT_WIDTH = 80
export const DEFAULT_HEIGHT = 21

export const cellAt = (sheet: SheetModel, r: number, c: number): CellRecord | undefined =>
  sheet.cells[addr(r, c)]

/** The drawn width of a column: 0 when it is hidden. */
export function columnWidth(sheet: SheetModel, c: number): number {
  return sheet.hidC?.[c] ? 0 : (sheet.colW[c] ?? DEFAULT_WIDTH)
}

/** The drawn height of a row: 0 when it is hidden by hand. */
export function rowHeight(sheet: SheetModel, r: number): number {
  return sheet.hidR?.[r] ? 0 : (sheet.rowH[r] ?? DEFAULT_HEIGHT)
}

export const isFormula = (text: unknown): text is `=${string}` =>
  typeof text === 'string' && text.length > 1 && text.startsWith('=')

/** Changes one cell's record. A record that ends up without value, style and note goes away. */
export function editCell(sheet: SheetModel, r: number, c: number, change: (cell: CellRecord) => void): void {
  const key = addr(r, c)
  const before = sheet.cells[key]
  const textBefore = before?.v
  const cell = before ?? {}
  change(cell)
  if (cell.v === undefined || cell.v === null || cell.v === '') delete cell.v
  if (cell.s && Object.keys(cell.s).length === 0) delete cell.s
  if (cell.n && !cell.n.t) delete cell.n
  const kept = cell.v !== undefined || cell.s !== undefined || cell.n !== undefined
  if (kept) sheet.cells[key] = cell
  else delete sheet.cells[key]

  const index = indexes.get(sheet.cells)
  if (!index) return
  if (cell.v !== textBefore) index.changed?.add(key)
  if (kept) {
    index.rows = Math.max(index.rows, r + 1)
    index.cols = Math.max(index.cols, c + 1)
  } else if (before && (r + 1 === index.rows || c + 1 === index.cols)) index.edgeLost = true
}

/** Writes a cell's raw text; undefined or empty takes the value away. */
export function setText(sheet: SheetModel, r: number, c: number, text: string | undefined): void {
  editCell(sheet, r, c, cell => {
    cell.v = text
  })
}

/** To be called after `cells` was changed in bulk, past `editCell`. */
export function forgetIndex(sheet: SheetModel): void {
  indexes.delete(sheet.cells)
}

/** One more than the highest row and column that hold anything; nothing at all gives zeros. */
export function usedExtent(sheet: SheetModel): Extent {
  return indexOf(sheet)
}

/** The cells whose text changed since the last call; null when all have to be looked at. */
export function takeChangedTexts(sheet: SheetModel): Set<string> | null {
  const index = indexOf(sheet)
  const changed = index.changed
  index.changed = new Set()
  return changed
}

function indexOf(sheet: SheetModel): SheetIndex {
  let index = indexes.get(sheet.cells)
  if (!index) {
    index = { rows: 0, cols: 0, edgeLost: true, changed: null }
    indexes.set(sheet.cells, index)
  }
  if (index.edgeLost) {
    index.edgeLost = false
    index.rows = 0
    index.cols = 0
    for (const key in sheet.cells) {
      const place = parseAddr(key)
      if (!place) continue
      if (place.r >= index.rows) index.rows = place.r + 1
      if (place.c >= index.cols) index.cols = place.c + 1
    }
  }
  return index
}
