// The states of sheets, for undo and for the stored record. Cells are shared by all states in which they are the same,
// so a state costs what changed since the one before, in time and in memory.
import { type Columns, cellsIn, type Piece, sizeBetween, sizeOf } from '../cell-store'
import { cellsNow, cellsOf, putBackCells } from '../cells'
import type { SheetModel } from '../workbook'

export interface SheetState {
  /** Tells a sheet from others through all its states. */
  readonly id: number
  /** The sheet without its cells, as JSON. */
  readonly head: string
  readonly cells: Columns
}

export interface SheetStates {
  of(sheet: SheetModel): SheetState
  /** To be called after every change. Which sheets it touched is found out here: nobody can forget one. */
  changed(): void
  /** The sheet of an earlier state: `current`, changed back, when it is the same sheet, else a new one. */
  restore(state: SheetState, current: readonly SheetModel[]): SheetModel
}

export function createSheetStates(): SheetStates {
  const states = new WeakMap<SheetModel, SheetState>()
  /** The change after which a sheet was looked at last. */
  const lookedAt = new WeakMap<SheetModel, number>()
  let changes = 0
  let ids = 0

  function of(sheet: SheetModel): SheetState {
    const before = states.get(sheet)
    if (before && lookedAt.get(sheet) === changes) return before
    lookedAt.set(sheet, changes)
    const [text, cells] = [headOf(sheet), cellsNow(sheet)]
    // The old text, not an equal one: it may be long, and all states share it.
    const head = before?.head === text ? before.head : text
    if (before?.head === head && before.cells === cells) return before
    const state = { id: before?.id ?? ids++, head, cells }
    states.set(sheet, state)
    return state
  }

  return {
    of,
    changed() {
      changes++
    },
    restore(state, current) {
      const same = current.find(sheet => states.get(sheet)?.id === state.id)
      if (same && of(same) === state) return same
      const head = JSON.parse(state.head) as SheetModel
      const sheet = same ? changedBack(same, head, state.cells) : { ...head, cells: cellsOf(state.cells) }
      states.set(sheet, state)
      lookedAt.set(sheet, changes)
      return sheet
    },
  }
}

const headOf = ({ cells: _, ...head }: SheetModel): string => JSON.stringify(head)

function changedBack(sheet: SheetModel, head: SheetModel, cells: Columns): SheetModel {
  for (const key of Object.keys(sheet))
    if (key !== 'cells' && !(key in head)) delete sheet[key as keyof SheetModel]
  Object.assign(sheet, head)
  putBackCells(sheet, cells)
  return sheet
}

/** What a state takes in memory beside the next one of its sheet: what both have counts for the later. */
export function sizeBeside(state: SheetState, next: SheetState | undefined): number {
  if (state === next) return 0
  const head = state.head === next?.head ? 0 : state.head.length
  return head + (next ? sizeBetween(state.cells, next.cells) : wholeSize(state))
}

const wholeSizes = new WeakMap<SheetState, number>()

function wholeSize(state: SheetState): number {
  let size = wholeSizes.get(state)
  if (size !== undefined) return size
  size = 0
  for (const pieces of state.cells)
    for (const piece of pieces ?? [])
      for (const cell of piece ? cellsIn(piece) : []) if (cell) size += sizeOf(cell)
  wholeSizes.set(state, size)
  return size
}

const filled = new WeakMap<Piece, number>()

/** How many cells hold something. */
export function filledIn({ cells }: SheetState): number {
  let count = 0
  for (const pieces of cells)
    for (const piece of pieces ?? []) {
      if (!piece) continue
      const here =
        filled.get(piece) ?? cellsIn(piece).reduce((sum, cell) => sum + Number(Boolean(cell?.v)), 0)
      filled.set(piece, here)
      count += here
    }
  return count
}
