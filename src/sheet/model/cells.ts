// Reading and writing cells. Cells are written through `editCell`, which keeps what is known of a sheet
// (its extent, its changed formulas) true without a scan: an edit costs the same on a small and a large sheet.
// Whoever changes `cells` in bulk calls `forgetIndex` afterwards.
import { addr, MAXC, MAXR, parseAddr } from '../../formula/addresses'
import { lookOfLines } from './line-looks'
import type { CellArea, CellRecord, SheetModel } from './workbook'

export interface Extent {
  rows: number
  cols: number
}

interface SheetIndex extends Extent {
  /** The records by column and row: quicker than the map, whose keys are texts. */
  columns: (CellRecord | undefined)[][]
  /** A cell at the edge went away: the extent is found anew at the next question. */
  edgeLost: boolean
  /** Cells whose text changed since the formulas were last looked through; null before the first look. */
  changed: Set<string> | null
  /** Cells whose text changed since the last computation; null when all may have. */
  uncomputed: Set<string> | null
  /** Cells that changed in any way since the sheet was last made a text; null when all have to be looked at. */
  unsaved: Set<string> | null
}

/** Keyed by the sheet's map of cells, so that an index goes with the cells it describes. */
const indexes = new WeakMap<SheetModel['cells'], SheetIndex>()

export const DEFAULT_WIDTH = 80
export const DEFAULT_HEIGHT = 21

/**
 * A cell's place as one number, small for the columns that people use: small numbers are the quickest keys. Sheets
 * follow each other, if one is given.
 */
export const placeKey = (r: number, c: number, si = 0): number => (si * (MAXC + 1) + c) * (MAXR + 1) + r

export function placeOf(key: number): { si: number; r: number; c: number } {
  const column = Math.floor(key / (MAXR + 1))
  return { si: Math.floor(column / (MAXC + 1)), r: key % (MAXR + 1), c: column % (MAXC + 1) }
}

/** What a cell holds and how it looks; one without a record goes by its row or column. */
export const cellAt = (sheet: SheetModel, r: number, c: number): Readonly<CellRecord> | undefined =>
  ownCell(sheet, r, c) ?? lookOfLines(sheet, r, c)

const ownCell = (sheet: SheetModel, r: number, c: number): Readonly<CellRecord> | undefined =>
  indexOf(sheet).columns[c]?.[r]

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

/**
 * Changes a cell by changing a copy of its record: records that were read before stay as they were. A record that
 * ends up without value, style and note goes away.
 */
export function editCell(sheet: SheetModel, r: number, c: number, change: (cell: CellRecord) => void): void {
  const before = cellAt(sheet, r, c)
  const cell: CellRecord = { ...before }
  change(cell)
  // Without anything new a cell goes on to look like its row or column.
  if (cell.v || cell.n || cell.s !== before?.s || ownCell(sheet, r, c)) replaceCell(sheet, r, c, cell)
}

/** Puts a record in a cell's place; an empty one makes it plain, without one it looks like its row or column. */
export function replaceCell(sheet: SheetModel, r: number, c: number, record?: Readonly<CellRecord>): void {
  const { v, s, n, r: parts } = record ?? {}
  const key = addr(r, c)
  const cells = sheet.cells as Record<string, CellRecord>
  const index = indexOf(sheet)
  const before = index.columns[c]?.[r]
  const cell: CellRecord = {}
  if (v) cell.v = v
  if (v && parts?.of === v) cell.r = parts
  if (n?.t) cell.n = n
  if (s && Object.keys(s).length > 0) cell.s = s
  else if (record && !v && !cell.n && lookOfLines(sheet, r, c)) cell.s = {}
  const kept = Boolean(cell.v || cell.s || cell.n)
  if (kept) cells[key] = cell
  else if (before) delete cells[key]

  index.columns[c] ??= []
  index.columns[c][r] = kept ? cell : undefined
  index.unsaved?.add(key)
  if (cell.v !== before?.v) {
    index.changed?.add(key)
    index.uncomputed?.add(key)
  }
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

/** Writes a note, or takes it away with an empty text. Its author stays. */
export function setNote(sheet: SheetModel, r: number, c: number, text: string): void {
  editCell(sheet, r, c, cell => {
    cell.n = { a: cell.n?.a ?? '', t: text.trim() }
  })
}

/** Areas larger than this are walked by the cells that exist, not by their places. */
const MOST_PLACES = 500_000

export const isVast = ({ r1, c1, r2, c2 }: CellArea): boolean => (r2 - r1 + 1) * (c2 - c1 + 1) > MOST_PLACES

/** The area without empty rows and columns at its end, where a stray style makes it vast. */
export function filledPart(sheet: SheetModel, area: CellArea, spilled: Extent): CellArea {
  if (!isVast(area)) return area
  let [r2, c2] = [spilled.rows - 1, spilled.cols - 1]
  forCells(sheet, area, ({ v }, r, c) => {
    if (!v) return
    r2 = Math.max(r2, r)
    c2 = Math.max(c2, c)
  })
  return {
    ...area,
    r2: Math.min(Math.max(r2, area.r1), area.r2),
    c2: Math.min(Math.max(c2, area.c1), area.c2),
  }
}

/** Visits the cells of an area that have a record. */
export function forCells(
  sheet: SheetModel,
  area: CellArea,
  visit: (cell: Readonly<CellRecord>, r: number, c: number) => void,
): void {
  const used = usedExtent(sheet)
  const [r2, c2] = [Math.min(area.r2, used.rows - 1), Math.min(area.c2, used.cols - 1)]
  if (isVast({ ...area, r2, c2 })) {
    for (const key of Object.keys(sheet.cells)) {
      const place = parseAddr(key)
      const cell = sheet.cells[key]
      if (!place || !cell || place.r < area.r1 || place.r > r2 || place.c < area.c1 || place.c > c2) continue
      visit(cell, place.r, place.c)
    }
    return
  }
  for (let r = area.r1; r <= r2; r++)
    for (let c = area.c1; c <= c2; c++) {
      const cell = ownCell(sheet, r, c)
      if (cell) visit(cell, r, c)
    }
}

export interface CellMap {
  readonly cells: SheetModel['cells']
  get(r: number, c: number): Readonly<CellRecord> | undefined
  put(r: number, c: number, cell: CellRecord): void
}

/** A new map for cells that come one after the other, as from a file. */
export function createCellMap(): CellMap {
  const cells: Record<string, CellRecord> = {}
  const index = madeIndex(cells)
  const { columns } = index
  indexes.set(cells, index)
  return {
    cells,
    get: (r, c) => columns[c]?.[r],
    put(r, c, cell) {
      cells[addr(r, c)] = cell
      columns[c] ??= []
      columns[c][r] = cell
      if (r >= index.rows) index.rows = r + 1
      if (c >= index.cols) index.cols = c + 1
    },
  }
}

/** Visits all cells, column by column: the quickest way. */
export function everyCell(
  sheet: SheetModel,
  visit: (cell: Readonly<CellRecord>, r: number, c: number) => void,
): void {
  indexOf(sheet).columns.forEach((column, c) => {
    column.forEach((cell, r) => {
      if (cell) visit(cell, r, c)
    })
  })
}

/**
 * Moves all records of a sheet to other rows or columns, `null` for those that go, and lets them change on the way. The
 * map keeps its keys where a cell takes another one's place: making them anew would cost more than all the rest.
 */
export function moveRecords(
  sheet: SheetModel,
  axis: 'row' | 'col',
  move: (line: number) => number | null,
  change: (record: CellRecord) => CellRecord,
): void {
  const { columns } = indexOf(sheet)
  const cells = sheet.cells as Record<string, CellRecord>
  const moved: SheetIndex['columns'] = []
  const added: [r: number, c: number, record: CellRecord][] = []
  columns.forEach((column, c) => {
    const toColumn = axis === 'col' ? move(c) : c
    if (toColumn === null) return
    const into: (CellRecord | undefined)[] = []
    moved[toColumn] = into
    column.forEach((record, r) => {
      const row = axis === 'row' ? move(r) : r
      if (!record || row === null) return
      into[row] = change(record)
      if (!columns[toColumn]?.[row]) added.push([row, toColumn, into[row]])
    })
  })
  for (const key in cells) {
    const place = parseAddr(key)
    const record = place && moved[place.c]?.[place.r]
    if (record) cells[key] = record
    else delete cells[key]
  }
  for (const [r, c, record] of added) cells[addr(r, c)] = record
  recent = null
  indexes.set(cells, {
    rows: 0,
    cols: 0,
    columns: moved,
    edgeLost: true,
    changed: null,
    uncomputed: null,
    unsaved: null,
  })
}

/** To be called after `cells` was changed in bulk, past `editCell`. */
export function forgetIndex(sheet: SheetModel): void {
  indexes.delete(sheet.cells)
  recent = null
}

/** One more than the highest row and column that hold anything; nothing at all gives zeros. */
export function usedExtent(sheet: SheetModel): Extent {
  const index = indexOf(sheet)
  if (index.edgeLost) findExtent(sheet, index)
  return index
}

/** The cells whose text changed since the last call; null when all have to be looked at. */
export function takeChangedTexts(sheet: SheetModel): Set<string> | null {
  const index = indexOf(sheet)
  const changed = index.changed
  index.changed = new Set()
  return changed
}

/** The cells whose text changed since the last call, for who keeps values; null when all have to be computed anew. */
export function takeUncomputed(sheet: SheetModel): Set<string> | null {
  const index = indexOf(sheet)
  const { uncomputed } = index
  index.uncomputed = new Set()
  return uncomputed
}

/** The cells that changed in any way since the last call; null when all have to be looked at. */
export function takeUnsaved(sheet: SheetModel): Set<string> | null {
  const index = indexOf(sheet)
  const unsaved = index.unsaved
  index.unsaved = new Set()
  return unsaved
}

/** The sheet asked for last: nearly always it is asked for again. */
let recent: { cells: SheetModel['cells']; index: SheetIndex } | null = null

function indexOf({ cells }: SheetModel): SheetIndex {
  if (recent?.cells === cells) return recent.index
  const index = indexes.get(cells) ?? madeIndex(cells)
  indexes.set(cells, index)
  recent = { cells, index }
  return index
}

/**
 * Takes over a map of cells from outside, without what is no cell. They are indexed on the way: a large map takes long to
 * walk.
 */
export function takeCells(
  given: Record<string, unknown>,
  isCell: (value: unknown) => value is CellRecord,
): SheetModel['cells'] {
  const cells = given as Record<string, CellRecord>
  // What has an index was made here.
  if (indexes.has(cells)) return cells
  indexes.set(cells, madeIndex(cells, isCell))
  recent = null
  return cells
}

function madeIndex(
  cells: Record<string, CellRecord>,
  isCell?: (value: unknown) => value is CellRecord,
): SheetIndex {
  const columns: SheetIndex['columns'] = []
  let [rows, cols] = [0, 0]
  for (const key in cells) {
    const place = parseAddr(key)
    const cell = cells[key]
    if (isCell && !(place && isCell(cell))) {
      delete cells[key]
      continue
    }
    if (!place) continue
    const { r, c } = place
    columns[c] ??= []
    columns[c][r] = cell
    if (r >= rows) rows = r + 1
    if (c >= cols) cols = c + 1
  }
  return { rows, cols, columns, edgeLost: false, changed: null, uncomputed: null, unsaved: null }
}

function findExtent({ cells }: SheetModel, index: SheetIndex): void {
  index.edgeLost = false
  index.rows = 0
  index.cols = 0
  for (const key in cells) {
    const place = parseAddr(key)
    if (!place) continue
    if (place.r >= index.rows) index.rows = place.r + 1
    if (place.c >= index.cols) index.cols = place.c + 1
  }
}
