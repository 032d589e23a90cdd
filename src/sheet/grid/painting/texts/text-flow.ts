// A text that is longer than its cell runs on over the empty cells beside it: to the right, a right-aligned one to the
// left, a centred one to both sides.
import { cellAt } from '../../../../workbook/cells'
import type { CellStyle } from '../../../../workbook/workbook'
import type { Painting } from '../types'
import { PADDING } from './text-size'

/** Texts run on over no more columns than this. */
export const FARTHEST = 14

export interface Flow {
  /** The columns that the text takes, its own among them. */
  first: number
  last: number
  /** Declarations for the element that holds the text. */
  css: string
}

/** `width` is that of the cell, `needed` that of the text. Null when the text keeps to its cell. */
export function flowOf(
  painting: Painting,
  r: number,
  c: number,
  width: number,
  needed: number,
  al: CellStyle['al'],
): Flow | null {
  const missing = needed + PADDING - width
  const share = al === 'center' ? missing / 2 : missing
  const before = al === 'center' || al === 'right' ? roomBeside(painting, r, c, -1, share) : none
  const behind = al === 'right' ? none : roomBeside(painting, r, c, 1, share)
  if (before.columns + behind.columns === 0) return null
  const all = width + before.px + behind.px - PADDING + 1
  let css = `width:${all}px`
  if (before.px > 0) css = `left:${3 - before.px}px;${css}`
  // Its middle stays where it is, however much room there is on each side.
  if (al === 'center')
    css += `;text-align:left;text-indent:${Math.max(0, Math.round(before.px + (width - PADDING - needed) / 2))}px`
  return { first: c - before.columns, last: c + behind.columns, css }
}

interface Room {
  columns: number
  px: number
}

const none: Room = { columns: 0, px: 0 }

function roomBeside(painting: Painting, r: number, c: number, direction: 1 | -1, wanted: number): Room {
  const { sheet, geometry } = painting
  const room = { ...none }
  for (let next = c + direction; room.px < wanted && room.columns < FARTHEST; next += direction) {
    if (next < 0 || next >= geometry.cols.count) break
    const cell = cellAt(sheet, r, next)
    if (cell?.v || painting.mergeOf(r, next) || painting.text(r, next, cell, null).text) break
    room.px += geometry.cols.size(next)
    room.columns++
  }
  return room
}
