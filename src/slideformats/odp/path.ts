// Outlines that a file draws as SVG paths or as lists of points, in fractions of their box.

import type { FreePath, PathCommand } from '../../deck/elements'
import { attr } from '../../office/open-document/xml'
import type { XmlElement } from '../../office/plain-tree'

/**
 * How many numbers a command takes for one step. A path with a letter that is not listed is
 * refused as a whole.
 */
const SIZES: Readonly<Record<string, number>> = { M: 2, L: 2, H: 1, V: 1, C: 6, S: 4, Q: 4, Z: 0 }
const MOST_COMMANDS = 20_000

/** The outline of a shape; undefined when it has none that can be drawn. */
export function freePathOf(shape: XmlElement): FreePath | undefined {
  const numbers = (name: string) => (attr(shape, name) ?? '').split(/[\s,]+/).map(Number)
  const [left = 0, top = 0, ...seen] = numbers('viewBox')
  const [width = 0, height = 0] = seen
  // One side may be zero, as for a level line; dividing by 1 then keeps the numbers finite.
  if (!(width > 0 || height > 0)) return undefined
  const x = (value: number) => Math.round(((value - left) / (width || 1)) * 10_000) / 10_000
  const y = (value: number) => Math.round(((value - top) / (height || 1)) * 10_000) / 10_000
  const listed = (attr(shape, 'points') ?? '').trim().split(/\s+/).filter(Boolean)
  const closed = shape.localName === 'polygon'
  // A list of points goes before path data.
  const commands = listed.length
    ? [
        ...listed.map((point, at) => [at ? 'L' : 'M', ...point.split(',').map(Number)] as PathCommand),
        ...(closed ? [['Z'] as PathCommand] : []),
      ]
    : absolute(attr(shape, 'd') ?? '')
  // Numbers at even places go across and those at odd places down. This holds because `absolute`
  // turns H and V into full points.
  const cmds = commands.map(
    ([letter, ...numbers]): PathCommand => [
      letter,
      ...numbers.map((value, at) => (at % 2 ? y(value) : x(value))),
    ],
  )
  // Open outlines are stroked but not filled.
  const isClosed = cmds.some(([letter]) => letter === 'Z')
  return cmds.length ? { cmds, fill: isClosed, stroke: true } : undefined
}

function absolute(d: string): PathCommand[] {
  const commands: PathCommand[] = []
  let [x, y, startX, startY] = [0, 0, 0, 0]
  // The second handle of the curve just drawn, in absolute numbers; S mirrors it.
  let control: [number, number] | undefined
  for (const [, letter = '', text = ''] of d.matchAll(/([a-z])([^a-z]*)/gi)) {
    const name = letter.toUpperCase()
    const size = SIZES[name]
    // An empty list makes `freePathOf` give undefined, so no half-read outline is drawn.
    if (size === undefined || commands.length > MOST_COMMANDS) return []
    const numbers = (text.match(/-?(?:\d+\.?\d*|\.\d+)(?:e[-+]?\d+)?/gi) ?? []).map(Number)
    // Closing moves the pen back to where the outline began, from where relative commands go on.
    if (!size) {
      commands.push(['Z'])
      ;[x, y] = [startX, startY]
    }
    // A letter may be followed by several groups of numbers; an incomplete last group is dropped.
    for (let at = 0; size && at + size <= numbers.length; at += size) {
      const isRelative = letter !== name
      const own = numbers.slice(at, at + size)
      // Relative numbers of a whole group, handles included, count from the pen before it.
      const [px, py] = [x, y]
      const points =
        name === 'H'
          ? [(own[0] ?? 0) + (isRelative ? px : 0), py]
          : name === 'V'
            ? [px, (own[0] ?? 0) + (isRelative ? py : 0)]
            : own.map((value, index) => value + (isRelative ? (index % 2 ? py : px) : 0))
      // With the pen at 3,4 and the last handle at 1,2 the new one is 5,6. After anything but a
      // curve it is the pen itself.
      if (name === 'S') points.unshift(...(control ? [2 * px - control[0], 2 * py - control[1]] : [px, py]))
      ;[x, y] = points.slice(-2) as [number, number]
      // Further pairs after M are lines, so they must not move the start to which Z returns.
      if (name === 'M' && !at) [startX, startY] = [x, y]
      const written = name === 'S' ? 'C' : name === 'H' || name === 'V' || (name === 'M' && at) ? 'L' : name
      commands.push([written as 'L', ...points])
      control = written === 'C' ? [points[2] ?? x, points[3] ?? y] : undefined
    }
  }
  return commands
}
