// The formulas of a sheet that may give an array. They are found piece by piece: a piece never changes, so each is looked
// through once, and after an entry one of them is new.
import { createBreath } from '../../../shell/start/breath'
import { hasFormulas, PIECE, type Piece } from '../cell-store'
import { cellsNow, isFormula } from '../cells'
import type { SheetModel, Workbook } from '../workbook'
import { parsed } from './formula-trees'
import { formulaMayGiveArray } from './may-give-array'

const none: readonly number[] = []
/** By their places in the piece. */
const known = new WeakMap<Piece, readonly number[]>()

function arraysIn(piece: Piece): readonly number[] {
  if (!hasFormulas(piece)) return none
  let found = known.get(piece)
  if (!found) {
    found = piece.flatMap((cell, i) =>
      isFormula(cell?.v) && formulaMayGiveArray(cell.v, formula => parsed(formula.slice(1))) ? i : [],
    )
    known.set(piece, found)
  }
  return found
}

/** In reading order. */
export function arrayFormulas(sheet: SheetModel): { r: number; c: number }[] {
  const places: { r: number; c: number }[] = []
  cellsNow(sheet).forEach((pieces, c) => {
    pieces?.forEach((piece, at) => {
      if (piece) for (const i of arraysIn(piece)) places.push({ r: at * PIECE + i, c })
    })
  })
  return places.sort((a, b) => a.r - b.r || a.c - b.c)
}

/** Looks through a workbook before it is shown, a little at a time: the first value that is asked for needs it all. */
export async function lookThrough({ sheets }: Workbook): Promise<void> {
  const breath = createBreath()
  for (const sheet of sheets)
    for (const pieces of cellsNow(sheet))
      for (const piece of pieces ?? []) {
        if (piece) arraysIn(piece)
        await breath()
      }
}
