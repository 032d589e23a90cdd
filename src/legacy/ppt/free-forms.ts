// Free forms: points, and how they are joined.

import { bytesOf } from '../../ooxml/bytes'
import type { FreePath, PathCommand } from '../../slides/model/deck/elements'
import type { Looks } from './paint'

const [LINES, CURVES, MOVE, CLOSE] = [0, 1, 2, 3]
/**
 * In the field for the size of a point, this value stands for two coordinates of 2 bytes each.
 */
const SHORT = 0xfff0
/** More points than anybody sees. */
const MOST = 20_000

/** Undefined when the shape says no points. */
export function freeForm(looks: Looks): FreePath[] | undefined {
  const points = pointsOf(looks)
  if (points.length < 2) return undefined
  const cmds: PathCommand[] = []
  let at = 0
  // `at` moves on even when points run out, and a command short of coordinates is dropped.
  const take = (letter: 'M' | 'L' | 'C', count: number) => {
    const coordinates = points.slice(at, at + count).flat()
    at += count
    if (coordinates.length === count * 2) cmds.push([letter, ...coordinates])
  }
  for (const segment of segmentsOf(looks)) {
    // The upper three bits are the kind, the rest a count: 0x2003 is three curves, nine points.
    // The cap keeps a huge count from looping long after the points are used up.
    const [kind, count] = [segment >> 13, Math.min(segment & 0x1fff, points.length)]
    if (kind === MOVE) take('M', 1)
    else if (kind === CLOSE) cmds.push(['Z'])
    else if (kind === LINES) for (let line = 0; line < Math.max(1, count); line++) take('L', 1)
    else if (kind === CURVES) for (let curve = 0; curve < Math.max(1, count); curve++) take('C', 3)
  }
  // Without segments the points are joined by lines in their order.
  if (cmds.length === 0) {
    take('M', 1)
    while (at < points.length) take('L', 1)
  }
  return [{ cmds, fill: true, stroke: true }]
}

/** In fractions of the box. */
function pointsOf(looks: Looks): [x: number, y: number][] {
  const bytes = bytesOf(looks.data(325))
  // A box that isn't told runs from 0 to 21600, so 10800 becomes 0.5; `| 0` makes the values
  // signed.
  const [left, top, right, bottom] = [320, 321, 322, 323].map(
    (name, index) => (looks.value(name) ?? (index < 2 ? 0 : 21_600)) | 0,
  ) as [number, number, number, number]
  const size = bytes.u16(4)
  const wide = size !== SHORT && size >= 8
  // The stated count is believed only as far as the bytes after the head of 6 reach.
  const count = Math.min(bytes.u16(0), Math.floor((bytes.length - 6) / (wide ? 8 : 4)), MOST)
  const read = (index: number) => (wide ? bytes.i32(6 + index * 4) : bytes.i16(6 + index * 2))
  return Array.from({ length: Math.max(0, count) }, (_, index) => [
    (read(index * 2) - left) / (right - left || 1),
    (read(index * 2 + 1) - top) / (bottom - top || 1),
  ])
}

function segmentsOf(looks: Looks): number[] {
  const bytes = bytesOf(looks.data(326))
  // Each segment takes 2 bytes, so 20 bytes of data give 7 at most.
  const count = Math.min(bytes.u16(0), Math.floor((bytes.length - 6) / 2), MOST)
  return Array.from({ length: Math.max(0, count) }, (_, index) => bytes.u16(6 + index * 2))
}
