// Reading and writing cells. Cells are written through `editCell`, which keeps what is known of a sheet
// (its extent, its changed formulas) true without a scan: an edit costs the same on a small and a large sheet.
import { MAXC, MAXR } from '../formula/addresses'
import {
  type CellStore,
  type Columns,
  cellsIn,
  eachCell,
  eachInOrder,
  emptyStore,
  findEdge,
  getCell,
  PIECE,
  setCell,
  setState,
  stateOf,
  storeFrom,
  storeOf,
} from './cell-store'
import { lookOfLines } from './line-looks'
import type { CellArea, CellRecord, CellStyle, SheetModel } from './workbook'

export interface Extent {
  rows: number
  cols: number
}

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

/** The record that a cell has itself. */
export const ownCell = (sheet: SheetModel, r: number, c: number): Readonly<CellRecord> | undefined =>
  getCell(storeOf(sheet), r, c)

/** The sizes of columns and rows that have none of their own. */
export const usualWidth = ({ usualW }: SheetModel): number => usualW ?? DEFAULT_WIDTH
export const usualHeight = ({ usualH }: SheetModel): number => usualH ?? DEFAULT_HEIGHT

/** The drawn width of a column: 0 when it is hidden. */
export function columnWidth(sheet: SheetModel, c: number): number {
  return sheet.hidC?.[c] ? 0 : (sheet.colW[c] ?? usualWidth(sheet))
}

/** The drawn height of a row: 0 when it is hidden by hand. */
export function rowHeight(sheet: SheetModel, r: number): number {
  return sheet.hidR?.[r] ? 0 : (sheet.rowH[r] ?? usualHeight(sheet))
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
export const replaceCell = (sheet: SheetModel, r: number, c: number, record?: Readonly<CellRecord>): void =>
  putCell(sheet, r, c, record, record?.s)

/** Puts what another cell holds in a cell's place. Records never change, so both can have the same one. */
export function shareCell(sheet: SheetModel, r: number, c: number, record: Readonly<CellRecord>): void {
  const { v, s } = record
  if (!v || record.r || record.n || (s && isEmpty(s))) {
    replaceCell(sheet, r, c, record)
    return
  }
  const store = storeOf(sheet)
  const before = getCell(store, r, c)
  setCell(store, r, c, record)
  if (store.uncomputed && v !== before?.v) noteText(store, placeKey(r, c))
}

const NOTHING: Readonly<CellRecord> = {}

/** Puts a record with another look than its own in a cell's place. */
export function putCell(
  sheet: SheetModel,
  r: number,
  c: number,
  record: Readonly<CellRecord> | undefined,
  look: Readonly<CellStyle> | undefined,
): void {
  const { v, n, r: parts } = record ?? NOTHING
  const store = storeOf(sheet)
  const before = getCell(store, r, c)
  const isPlain = record && !v && !n?.t && lookOfLines(sheet, r, c)
  const s = look && !isEmpty(look) ? look : isPlain ? {} : undefined
  setCell(store, r, c, n?.t || parts ? fullRecord(v, parts, n, s) : plainRecord(v, s))
  if (store.uncomputed && (v || undefined) !== before?.v) noteText(store, placeKey(r, c))
}

/** A record with another text. What a file said of the old one goes with it, but for a link. */
export const withText = ({ s, n, r }: Readonly<CellRecord>, v: string): CellRecord =>
  (n || r ? fullRecord(v, r, n, s) : plainRecord(v, s)) ?? {}

/** Most records are of these kinds. Made in one go they take less memory. */
const plainRecord = (v: CellRecord['v'], s: CellRecord['s']): CellRecord | undefined =>
  v ? (s ? { v, s } : { v }) : s && { s }

function fullRecord(
  v: CellRecord['v'],
  parts: CellRecord['r'],
  n: CellRecord['n'],
  s: CellRecord['s'],
): CellRecord | undefined {
  const cell: CellRecord = {}
  if (v) cell.v = v
  if (v && parts?.of === v) cell.r = parts
  else if (v && parts?.link) {
    const { shown: _, ...link } = parts.link
    cell.r = { of: v, link }
  }
  if (n?.t) cell.n = n
  if (s) cell.s = s
  return isEmpty(cell) ? undefined : cell
}

function isEmpty(record: object): boolean {
  for (const _ in record) return false
  return true
}

/** So many changed cells are quicker looked at all together. */
const MOST_CHANGED = 50_000

function noteText(store: CellStore, key: number): void {
  store.uncomputed?.add(key)
  if (store.uncomputed && store.uncomputed.size > MOST_CHANGED) store.uncomputed = null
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
    cell.n = { a: '', ...cell.n, t: text.trim() }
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

/** Visits the cells of an area that have a record, row by row. */
export const forCells = (
  sheet: SheetModel,
  area: CellArea,
  visit: (cell: Readonly<CellRecord>, r: number, c: number) => void,
): void => eachInOrder(storeOf(sheet).columns, visit, area)

/** Visits all cells, column by column: the quickest way. */
export const everyCell = (
  sheet: SheetModel,
  visit: (cell: Readonly<CellRecord>, r: number, c: number) => void,
): void => eachCell(storeOf(sheet).columns, visit)

/** Visits the cells that may refer to others, formulas and links among them. */
export const everyReferring = (
  sheet: SheetModel,
  visit: (cell: Readonly<CellRecord>, r: number, c: number) => void,
): void => eachCell(storeOf(sheet).columns, visit, true)

/** Visits the formulas of a sheet, column by column. */
export const everyFormula = (
  sheet: SheetModel,
  visit: (formula: `=${string}`, r: number, c: number) => void,
): void =>
  everyReferring(sheet, ({ v }, r, c) => {
    if (isFormula(v)) visit(v, r, c)
  })

export interface CellMap {
  readonly cells: SheetModel['cells']
  get(r: number, c: number): Readonly<CellRecord> | undefined
  put(r: number, c: number, cell: CellRecord): void
}

/** A new map for cells that come one after the other, as from a file. */
export function createCellMap(): CellMap {
  const store = emptyStore()
  return {
    cells: store.view,
    get: (r, c) => getCell(store, r, c),
    put: (r, c, cell) => setCell(store, r, c, cell),
  }
}

/** Takes over a map of cells from outside, without what is no cell. */
export const takeCells = (
  given: Record<string, unknown>,
  isCell: (value: unknown) => value is CellRecord,
): SheetModel['cells'] => storeFrom(given, isCell).view

/** The cells as they are now. Nothing is copied: later states share whatever stays the same. */
export const cellsNow = (sheet: SheetModel): Columns => stateOf(storeOf(sheet))

/** Puts the cells of an earlier moment back. */
export function putBackCells(sheet: SheetModel, then: Columns): void {
  const store = storeOf(sheet)
  const now = stateOf(store)
  // Rows came or went, and nobody has looked at all of them yet.
  if ([...now, ...then].some(pieces => pieces?.some(piece => piece?.later))) store.uncomputed = null
  for (let c = 0; c < Math.max(now.length, then.length) && store.uncomputed; c++) {
    const [here, there] = [now[c] ?? [], then[c] ?? []]
    for (let at = 0; at < Math.max(here.length, there.length) && store.uncomputed; at++) {
      if (here[at] === there[at]) continue
      const [a, b] = [here[at], there[at]].map(piece => (piece ? cellsIn(piece) : []))
      for (let i = 0; i < PIECE; i++)
        if (a?.[i]?.v !== b?.[i]?.v) noteText(store, placeKey(at * PIECE + i, c))
    }
  }
  setState(store, then)
}

/** Cells of an earlier moment as those of a new sheet. */
export function cellsOf(then: Columns): SheetModel['cells'] {
  const store = emptyStore()
  setState(store, then)
  return store.view
}

/** One more than the highest row and column that hold anything; nothing at all gives zeros. */
export function usedExtent(sheet: SheetModel): Extent {
  const store = storeOf(sheet)
  if (store.edgeLost) findEdge(store)
  return store
}

/** The cells whose text changed since the last call, for who keeps values; null when all have to be computed anew. */
export function takeUncomputed(sheet: SheetModel): Set<number> | null {
  const store = storeOf(sheet)
  const { uncomputed } = store
  store.uncomputed = new Set()
  return uncomputed
}
