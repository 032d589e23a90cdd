// The formulas of a sheet that may give an array. They are found piece by piece: a piece never changes, so each is looked
// through once, and after an entry one of them is new.
import { createBreath } from '../../shell/base/breath'
import { cellsIn, hasReferences, PIECE, type Piece, withoutArrays } from '../cell-store'
import { cellsNow, isFormula } from '../cells'
import type { SheetModel, Workbook } from '../workbook'
import { parsed } from './formula-trees'
import { type DecidingNames, formulaMayGiveArray } from './may-give-array'

/** Places in a piece, by the names that decide about them; true for those that need none. */
type Found = ReadonlyMap<true | DecidingNames, readonly number[]>

const none: Found = new Map()
const known = new WeakMap<Piece, Found>()

function arraysIn(piece: Piece): Found {
  if (!hasReferences(piece) || withoutArrays.has(piece)) return none
  const before = known.get(piece)
  if (before) return before
  const found = new Map<true | DecidingNames, number[]>()
  for (const [i, cell] of cellsIn(piece).entries()) {
    const may = isFormula(cell?.v) && formulaMayGiveArray(cell.v, formula => parsed(formula.slice(1)))
    if (!may) continue
    const places = found.get(may)
    if (places) places.push(i)
    else found.set(may, [i])
  }
  if (found.size === 0) withoutArrays.add(piece)
  else known.set(piece, found)
  return found
}

/** In reading order. `isArray` tells whether one of some names may be an array. */
export function arrayFormulas(
  sheet: SheetModel,
  isArray: (names: DecidingNames) => boolean,
): { r: number; c: number }[] {
  const places: { r: number; c: number }[] = []
  cellsNow(sheet).forEach((pieces, c) => {
    pieces?.forEach((piece, at) => {
      if (!piece) return
      for (const [may, found] of arraysIn(piece))
        if (may === true || isArray(may)) for (const i of found) places.push({ r: at * PIECE + i, c })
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
