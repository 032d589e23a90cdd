// Records that move with their rows or columns. Most cells refer to nothing: they are taken over as they are, without a look
// into them.
import { hasReferences, PIECE, type Piece, pieceOf, sizeOf, storeOf, withoutArrays } from './cell-store'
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

/** A place in a piece takes as much memory as two letters. */
const PLACE = 2

/**
 * Moves all records of a sheet to other rows or columns and lets those with formulas and links change on the way. What
 * becomes of a formula may give an array only if it did before.
 */
export function moveRecords(sheet: SheetModel, axis: 'row' | 'col', move: Move, change: Change): void {
  const store = storeOf(sheet)
  const { columns } = store
  const rows = columns.reduce((most, pieces) => Math.max(most, pieces.length), 0) * PIECE
  const stretches = axis === 'row' ? stretchesOf(move, rows) : [{ from: 0, to: 0, count: rows }]
  const changed: Change = record => {
    const now = change(record)
    if (now !== record) store.replaced += sizeOf(record)
    return now
  }
  store.columns = []
  store.own.clear()
  columns.forEach((pieces, c) => {
    const to = axis === 'col' ? move(c) : c
    if (to === null) return
    const moved = movedPieces(pieces, stretches, changed)
    store.columns[to] = moved
    for (const [at, piece] of moved.entries()) if (piece !== pieces[at]) store.replaced += PIECE * PLACE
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

type Cells = (CellRecord | undefined)[]
type Pieces = (Cells | undefined)[]

function movedPieces(pieces: Pieces, stretches: readonly Stretch[], change: Change): Pieces {
  const moved: Pieces = []
  for (const { from: first, to, count } of stretches)
    for (let done = 0, length = 0; done < count; done += length) {
      const [start, place] = [(first + done) % PIECE, (to + done) % PIECE]
      length = Math.min(PIECE - start, PIECE - place, count - done)
      const piece = pieces[Math.floor((first + done) / PIECE)]
      if (!piece || piece.length <= start) continue
      const at = Math.floor((to + done) / PIECE)
      if (start === 0 && place === 0 && length >= piece.length) {
        moved[at] = changedPart(piece, piece, change)
        continue
      }
      const isPlain = !hasReferences(piece)
      const cells = isPlain ? piece : changedPart(piece.slice(start, start + length), piece, change)
      const left = Math.min(length, piece.length - start)
      moved[at] = joined(moved[at] ?? [], place, cells, isPlain ? start : 0, left)
    }
  return moved
}

/** A part of a piece with what becomes of its records. */
function changedPart(part: Cells, piece: Piece, change: Change): Cells {
  if (!hasReferences(piece)) return part
  const changed = part.map(record => record && change(record))
  if (part === piece && changed.every((record, i) => record === piece[i])) return part
  pieceOf(changed, true)
  if (withoutArrays.has(piece)) withoutArrays.add(changed)
  return changed
}

/** The first cells with some of the others behind them. Written one by one they are there sooner than joined as lists. */
function joined(first: Cells, place: number, others: Cells, from: number, count: number): Cells {
  const cells: Cells = new Array(place + count)
  for (let i = 0; i < first.length; i++) cells[i] = first[i]
  for (let i = 0; i < count; i++) cells[place + i] = others[from + i]
  const referring = [first, others].filter(hasReferences)
  pieceOf(cells, referring.length > 0)
  if (referring.every(part => withoutArrays.has(part))) withoutArrays.add(cells)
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
    const cells: Cells = before[at]?.slice() ?? []
    let mayRefer = referring[at] ?? false
    for (let r = Math.max(first, at * PIECE); r <= Math.min(last, at * PIECE + PIECE - 1); r++) {
      const from = order[r - first]
      const source = from === undefined ? 0 : Math.floor(from / PIECE)
      const record = from === undefined ? undefined : before[source]?.[from % PIECE]
      const isChanging = record !== undefined && from !== undefined && from !== r && referring[source]
      cells[r % PIECE] = isChanging ? change(record, from, r) : record
      if (isChanging) mayRefer = true
    }
    pieceOf(cells, mayRefer)
    pieces[at] = cells
    store.replaced += PIECE * PLACE
  }
  store.columns[c] = pieces
  store.state = undefined
  store.edgeLost = true
  store.uncomputed = null
}
