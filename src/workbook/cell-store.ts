// Where the cells of a sheet stand: by column, in pieces of some rows. A piece that a state of the past shares is never
// changed but copied first, so that keeping a state costs next to nothing, however large the sheet is.
import { addr, MAXC, MAXR, parseAddr } from '../formula/addresses'
import type { CellArea, CellRecord, SheetModel } from './workbook'

type Cell = Readonly<CellRecord>
type Cells = SheetModel['cells']

/** Records that stand below each other. */
export type Run = (Cell | undefined)[]

/**
 * Cells of one column, from a row that is a multiple of `PIECE`. `cellsIn` gives them: after rows came or went, what becomes of
 * formulas is found out when somebody asks for them.
 */
export interface Piece {
  cells: Run | undefined
  later: Later | undefined
}

interface Later {
  length: number
  /** How many moves of its cells wait. */
  waiting: number
  make(): Run
}

export function cellsIn(piece: Piece): Readonly<Run> {
  if (!piece.cells) {
    piece.cells = piece.later?.make() ?? []
    piece.later = undefined
  }
  return piece.cells
}

/** How many rows it reaches down; the last one holds something as a rule. */
export const lengthOf = ({ cells, later }: Piece): number => cells?.length ?? later?.length ?? 0
/** All cells of a sheet at some moment: the pieces of each column. */
export type Columns = readonly (readonly (Piece | undefined)[] | undefined)[]

const BITS = 8
export const PIECE = 1 << BITS
const IN_PIECE = PIECE - 1

export interface CellStore {
  /** The cells as a map by their addresses, for whoever wants plain data. It is slow. */
  readonly view: Cells
  columns: (Piece | undefined)[][]
  /** One more than the highest row and column that hold anything; to be found anew when a cell at the edge went away. */
  rows: number
  cols: number
  edgeLost: boolean
  /** The pieces that no state shares. */
  own: Set<Piece>
  /** The cells as they are, once somebody has asked for their state. */
  state: Columns | undefined
  /** Cells whose text changed since the last computation, by `placeKey`; null when all may have. */
  uncomputed: Set<number> | null
  /** What all records that were replaced take in memory, counted on from state to state. */
  replaced: number
}

/** Pieces in which formulas or links stand, or stood once: all others needn't be looked through for them. */
const withReferences = new WeakSet<Piece>()

const EQUALS = 61
const refers = (cell: Cell | undefined): boolean =>
  cell !== undefined && (cell.v?.charCodeAt(0) === EQUALS || cell.r?.link !== undefined)

export const hasReferences = (piece: Piece): boolean => withReferences.has(piece)

/** Pieces that have been looked through and hold no formula that may give an array. */
export const withoutArrays = new WeakSet<Piece>()

/** Makes a piece of cells that were put together elsewhere. */
export function pieceOf(cells: Run, mayRefer = cells.some(refers)): Piece {
  const piece = { cells, later: undefined }
  if (mayRefer) withReferences.add(piece)
  return piece
}

/** A piece with references whose cells are put together when somebody asks for them. */
export function pieceForLater(later: Later): Piece {
  const piece = { cells: undefined, later }
  withReferences.add(piece)
  return piece
}

/** What a record takes in memory, as characters of its texts. */
const RECORD = 30

export const sizeOf = (cell: Cell): number => RECORD + (cell.v?.length ?? 0)

/** By states, what was replaced until then. */
const replacedUntil = new WeakMap<Columns, number>()

/** What one of two states of a sheet takes in memory beside the other. */
export const sizeBetween = (a: Columns, b: Columns): number =>
  Math.abs((replacedUntil.get(a) ?? 0) - (replacedUntil.get(b) ?? 0))

/** By the maps of cells that sheets hold: views, and plain ones that became a store. */
const stores = new WeakMap<Cells, CellStore>()

/** The sheet asked for last: nearly always it is asked for again. */
let recent: CellStore | undefined

/** The store of a sheet. The plain map of one from outside becomes a store with the first question. */
export function storeOf(sheet: SheetModel): CellStore {
  if (recent && recent.view === sheet.cells) return recent
  const store = stores.get(sheet.cells) ?? storeFrom(sheet.cells)
  sheet.cells = store.view
  recent = store
  return store
}

export function emptyStore(): CellStore {
  const store: CellStore = {
    view: new Proxy(
      {},
      viewing(() => store),
    ),
    columns: [],
    rows: 0,
    cols: 0,
    edgeLost: false,
    own: new Set(),
    state: undefined,
    uncomputed: null,
    replaced: 0,
  }
  stores.set(store.view, store)
  return store
}

/** Takes over a map of cells from outside, but for what is no cell. */
export function storeFrom(
  cells: Readonly<Record<string, unknown>>,
  isCell?: (value: unknown) => value is CellRecord,
): CellStore {
  const known = stores.get(cells as Cells)
  if (known) return known
  const store = emptyStore()
  for (const key in cells) {
    const place = parseAddr(key)
    const cell = cells[key]
    if (place && (!isCell || isCell(cell))) setCell(store, place.r, place.c, cell as CellRecord)
  }
  stores.set(cells as Cells, store)
  return store
}

export function getCell({ columns }: CellStore, r: number, c: number): Cell | undefined {
  const piece = columns[c]?.[r >> BITS]
  return piece && (piece.cells ?? cellsIn(piece))[r & IN_PIECE]
}

export function setCell(store: CellStore, r: number, c: number, cell: Cell | undefined): void {
  store.columns[c] ??= []
  const pieces = store.columns[c]
  const at = r >> BITS
  let piece = pieces[at]
  if (!piece || !store.own.has(piece)) {
    if (!piece && !cell) return
    const before = piece
    piece = pieceOf(before ? cellsIn(before).slice() : [], before !== undefined && withReferences.has(before))
    pieces[at] = piece
    store.own.add(piece)
  }
  const cells = cellsIn(piece) as Run
  const before = cells[r & IN_PIECE]
  if (before) store.replaced += sizeOf(before)
  cells[r & IN_PIECE] = cell
  if (refers(cell)) withReferences.add(piece)
  store.state = undefined
  if (cell) {
    if (r >= store.rows) store.rows = r + 1
    if (c >= store.cols) store.cols = c + 1
  } else if (r + 1 === store.rows || c + 1 === store.cols) store.edgeLost = true
}

/** The cells as they are now, for good. */
export function stateOf(store: CellStore): Columns {
  if (!store.state) {
    store.state = store.columns.map(pieces => pieces.slice())
    replacedUntil.set(store.state, store.replaced)
    store.own.clear()
  }
  return store.state
}

/** Puts the cells of a state in the place of all others. What changed with it is for the caller to say. */
export function setState(store: CellStore, state: Columns): void {
  store.columns = state.map(pieces => pieces?.slice() ?? []) as CellStore['columns']
  store.own.clear()
  store.state = state
  store.replaced = replacedUntil.get(state) ?? 0
  store.edgeLost = true
}

export function findEdge(store: CellStore): void {
  store.edgeLost = false
  ;[store.rows, store.cols] = [0, 0]
  store.columns.forEach((pieces, c) => {
    for (let at = pieces.length - 1; at >= 0; at--) {
      const piece = pieces[at]
      const last = piece ? cellsIn(piece).findLastIndex(cell => cell !== undefined) : -1
      if (last < 0) continue
      store.rows = Math.max(store.rows, at * PIECE + last + 1)
      store.cols = c + 1
      return
    }
  })
}

export type Visit = (cell: Cell, r: number, c: number) => void

/** Column by column, the quickest way; without most that refer to nothing when only references are wanted. */
export function eachCell(state: Columns, visit: Visit, references = false): void {
  state.forEach((pieces, c) => {
    pieces?.forEach((piece, at) => {
      if (!piece || (references && !hasReferences(piece))) return
      const top = at * PIECE
      const cells = cellsIn(piece)
      for (let i = 0; i < cells.length; i++) {
        const cell = cells[i]
        if (cell) visit(cell, top + i, c)
      }
    })
  })
}

/** Row by row, as far as an area reaches. */
export function eachInOrder(columns: Columns, visit: Visit, area = EVERYWHERE): void {
  const filled: number[] = []
  let end = 0
  columns.forEach((pieces, c) => {
    if (!pieces?.length || c < area.c1 || c > area.c2) return
    filled.push(c)
    end = Math.max(end, pieces.length * PIECE - 1)
  })
  end = Math.min(end, area.r2)
  for (let at = area.r1 >> BITS; at <= end >> BITS; at++) {
    const here = filled.flatMap(c => {
      const piece = columns[c]?.[at]
      return piece ? { c, cells: cellsIn(piece) } : []
    })
    if (here.length === 0) continue
    const [first, last] = [Math.max(area.r1, at * PIECE), Math.min(end, at * PIECE + PIECE - 1)]
    for (let r = first; r <= last; r++)
      for (const { c, cells } of here) {
        const cell = cells[r & IN_PIECE]
        if (cell) visit(cell, r, c)
      }
  }
}

const EVERYWHERE: CellArea = { r1: 0, c1: 0, r2: MAXR, c2: MAXC }

/** Behaves like a plain map. Scripts from outside may write to it, and then ask for everything anew. */
function viewing(store: () => CellStore): ProxyHandler<Cells> {
  const placeOf = (key: string | symbol) => {
    const place = typeof key === 'string' ? parseAddr(key) : null
    return place && addr(place.r, place.c) === key ? place : null
  }
  const find = (key: string | symbol): Cell | undefined => {
    const place = placeOf(key)
    return place ? getCell(store(), place.r, place.c) : undefined
  }
  const write = (key: string | symbol, cell: Cell | undefined): boolean => {
    const place = placeOf(key)
    if (place) setCell(store(), place.r, place.c, cell)
    store().uncomputed = null
    return place !== null
  }
  return {
    get: (target, key) => find(key) ?? Reflect.get(target, key),
    has: (target, key) => find(key) !== undefined || Reflect.has(target, key),
    ownKeys() {
      const keys: string[] = []
      eachInOrder(store().columns, (_, r, c) => keys.push(addr(r, c)))
      return keys
    },
    getOwnPropertyDescriptor(_, key) {
      const value = find(key)
      return value && { value, enumerable: true, configurable: true, writable: true }
    },
    set: (_, key, value) => write(key, value),
    defineProperty: (_, key, { value }) => write(key, value),
    deleteProperty: (_, key) => write(key, undefined),
  }
}
