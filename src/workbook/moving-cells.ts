// Records that move with their rows or columns. Most cells refer to nothing: they are taken over as they are, without a look
// into them.
import {
  type CellStore,
  cellsIn,
  getCell,
  hasReferences,
  lengthOf,
  PIECE,
  type Piece,
  pieceForLater,
  pieceOf,
  type Run,
  sizeOf,
  storeOf,
  withoutArrays,
} from './cell-store'
import type { CellRecord, SheetModel } from './workbook'

/** Lines that stay together. */
interface Stretch {
  from: number
  to: number
  count: number
}

/** Where a line stands afterwards, `null` for those that go. The others keep their order. */
type Move = (line: number) => number | null
type Change = (record: Readonly<CellRecord>) => Readonly<CellRecord>

/** A place in a piece takes as much memory as two letters, a formula as a rule as much as so many. */
const PLACE = 2
const FORMULA = 45
/** So many moves may wait until somebody asks for the cells: all together shall not hold anybody up. */
const MOST_WAITING = 4

/**
 * Moves all records of a sheet to other rows or columns and lets those with formulas and links change on the way. What
 * becomes of a formula may give an array only if it did before.
 */
export function moveRecords(sheet: SheetModel, axis: 'row' | 'col', move: Move, change: Change): void {
  const store = storeOf(sheet)
  const { columns } = store
  const rows = columns.reduce((most, pieces) => Math.max(most, pieces.length), 0) * PIECE
  const stretches = axis === 'row' ? stretchesOf(move, rows) : [{ from: 0, to: 0, count: rows }]
  store.columns = []
  store.own.clear()
  columns.forEach((pieces, c) => {
    const to = axis === 'col' ? move(c) : c
    if (to === null) return
    store.columns[to] = movedParts(pieces, stretches).map(parts => movedPiece(parts, change, store))
  })
  store.state = undefined
  store.edgeLost = true
  store.uncomputed = null
}

function stretchesOf(move: Move, count: number): Stretch[] {
  const stretches: Stretch[] = []
  let last: Stretch | undefined
  for (let line = 0; line < count; line++) {
    const to = move(line)
    if (to === null) last = undefined
    else if (last && last.to + last.count === to) last.count++
    else {
      last = { from: line, to, count: 1 }
      stretches.push(last)
    }
  }
  return stretches
}

/** Some rows of a piece, and from where on they stand in the new one. */
interface Part {
  piece: Piece
  from: number
  count: number
  place: number
}

/** By new pieces, what they are made of. */
function movedParts(pieces: readonly (Piece | undefined)[], stretches: readonly Stretch[]): Part[][] {
  const moved: Part[][] = []
  for (const { from: first, to, count: rows } of stretches)
    for (let done = 0, length = 0; done < rows; done += length) {
      const [from, place] = [(first + done) % PIECE, (to + done) % PIECE]
      length = Math.min(PIECE - from, PIECE - place, rows - done)
      const piece = pieces[Math.floor((first + done) / PIECE)]
      const count = piece ? Math.min(length, lengthOf(piece) - from) : 0
      if (!piece || count <= 0) continue
      const at = Math.floor((to + done) / PIECE)
      moved[at] ??= []
      moved[at].push({ piece, from, count, place })
    }
  return moved
}

/**
 * What becomes of formulas further down is found out when somebody asks for them: a row is inserted as quickly above many as
 * above few.
 */
function movedPiece(parts: readonly Part[], change: Change, store: CellStore): Piece {
  const [{ piece, from, place, count }] = parts as [Part]
  if (parts.length === 1 && from === 0 && place === 0 && count === lengthOf(piece))
    return changedPiece(piece, change, store)
  store.replaced += PIECE * PLACE
  const length = Math.max(...parts.map(part => part.place + part.count))
  const referring = parts.map(part => part.piece).filter(hasReferences)
  if (referring.length === 0) return pieceOf(joined(parts, length, change), false)
  store.replaced += length * FORMULA
  const waiting = 1 + Math.max(...parts.map(part => part.piece.later?.waiting ?? 0))
  const moved = pieceForLater({ length, waiting, make: () => joined(parts, length, change) })
  if (waiting >= MOST_WAITING) cellsIn(moved)
  if (referring.every(part => withoutArrays.has(part))) withoutArrays.add(moved)
  return moved
}

/** A piece that stays where it is; the same one when nothing in it changes. */
function changedPiece(piece: Piece, change: Change, store: CellStore): Piece {
  if (!hasReferences(piece)) return piece
  const before = cellsIn(piece)
  const cells = before.map(record => {
    const now = record && change(record)
    if (record && now !== record) store.replaced += sizeOf(record)
    return now
  })
  if (cells.every((record, i) => record === before[i])) return piece
  store.replaced += PIECE * PLACE
  const changed = pieceOf(cells, true)
  if (withoutArrays.has(piece)) withoutArrays.add(changed)
  return changed
}

/** Written one by one the records are there sooner than joined as lists. */
function joined(parts: readonly Part[], length: number, change: Change): Run {
  const cells: Run = new Array(length)
  for (const { piece, from, count, place } of parts) {
    const before = cellsIn(piece)
    const refers = hasReferences(piece)
    for (let i = 0; i < count; i++) {
      const record = before[from + i]
      cells[place + i] = refers && record ? change(record) : record
    }
  }
  return cells
}

/**
 * Puts the records of a column in another order: in each row from `first` on stands then what stood in the row that `order`
 * names. Those with formulas and links may change on the way. All values count as changed.
 */
export function reorderColumn(
  sheet: SheetModel,
  c: number,
  first: number,
  order: readonly (number | undefined)[],
  change: (record: Readonly<CellRecord>, from: number, to: number) => Readonly<CellRecord>,
): void {
  const store = storeOf(sheet)
  const before = store.columns[c]
  if (!before) return
  const pieces = before.slice()
  const referring = before.map(piece => piece !== undefined && hasReferences(piece))
  const last = first + order.length - 1
  for (let at = Math.floor(first / PIECE); at <= Math.floor(last / PIECE); at++) {
    const piece = before[at]
    const cells: Run = piece ? cellsIn(piece).slice() : []
    let mayRefer = referring[at] ?? false
    for (let r = Math.max(first, at * PIECE); r <= Math.min(last, at * PIECE + PIECE - 1); r++) {
      const from = order[r - first]
      const source = from === undefined ? 0 : Math.floor(from / PIECE)
      const record = from === undefined ? undefined : getCell(store, from, c)
      const isChanging = record !== undefined && from !== undefined && from !== r && referring[source]
      cells[r % PIECE] = isChanging ? change(record, from, r) : record
      if (isChanging) mayRefer = true
    }
    pieces[at] = pieceOf(cells, mayRefer)
    store.replaced += PIECE * PLACE
  }
  store.columns[c] = pieces
  store.state = undefined
  store.edgeLost = true
  store.uncomputed = null
}
