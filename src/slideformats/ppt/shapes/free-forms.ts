// Free forms: points, and how they are joined.

import type { FreePath, PathCommand } from '../../../deck/elements'
import { arcCurves } from '../../../deck/shapes/arcs'
import { bytesOf } from '../../../office/binary/bytes'
import { guidesOf } from './guides'
import type { Looks } from './paint'

type Point = readonly [x: number, y: number]

const [LINES, CURVES, MOVE, CLOSE, END, MORE] = [0, 1, 2, 3, 4, 5]
/** Further ways to go on, by their numbers. */
const [ACROSS, DOWN, BEND, UNFILLED, UNDRAWN] = [7, 8, 9, 10, 11]
const SHORT = 0xfff0
/** What stands for the far side of a shape that is larger than 16 bits can say. */
const LARGEST = 0x7fff
/** More points than anybody sees. */
const MOST = 20_000
/** Farther out than this nothing is seen, and browsers never finish what is drawn there. */
const FARTHEST = 50
/** Hundredths of them in a unit of the file. */
const MILLIMETRES = 2540 / 576

/**
 * In fractions of the box; undefined when the shape says no points. Shapes without a measure of their own count in
 * hundredths of a millimetre: their sides are given in units of the file.
 */
export function freeForm(looks: Looks, sides: Point): FreePath[] | undefined {
  const points = pointsOf(looks)
  if (points.length < 2) return undefined
  const segments = segmentsOf(looks)
  const paths = segments.length > 0 ? pathsOf(points, segments) : [plain(points)]
  if (!paths) return undefined
  const [left, top, right, bottom] = [320, 321, 322, 323].map(
    (name, index) => (looks.value(name) ?? (index < 2 ? 0 : 21_600)) | 0,
  ) as [number, number, number, number]
  const [width, height] = [
    right - left || sides[0] * MILLIMETRES || 1,
    bottom - top || sides[1] * MILLIMETRES || 1,
  ]
  const share = (value: number, index: number) => {
    const [from, size] = index % 2 ? [top, height] : [left, width]
    const place = value === LARGEST && size > LARGEST ? 1 : (value - from) / size
    return Math.min(FARTHEST, Math.max(-FARTHEST, Math.round(place * 10_000) / 10_000))
  }
  return paths.map(path => ({
    ...path,
    cmds: path.cmds.map(([letter, ...numbers]): PathCommand => [letter, ...numbers.map(share)]),
  }))
}

const plain = (points: readonly Point[]): FreePath => ({
  cmds: points.map((point, index) => [index > 0 ? 'L' : 'M', ...point]),
  fill: true,
  stroke: true,
})

/** Undefined when points are left over: some programs write arcs in a way that nobody can read. */
function pathsOf(points: readonly Point[], segments: readonly number[]): FreePath[] | undefined {
  const paths: FreePath[] = []
  let path = { cmds: [] as PathCommand[], fill: true, stroke: true }
  let at = 0
  const take = (letter: 'M' | 'L' | 'C' | 'Q', count: number, times = 1) => {
    for (let time = 0; time < times && at + count <= points.length; time++, at += count)
      path.cmds.push([letter, ...points.slice(at, at + count).flat()])
  }
  /** A quarter of an ellipse from the last point to the next one; it begins across or down. */
  const quarter = (isAcross: boolean) => {
    const [next, [x, y]] = [points[at], points[at - 1] ?? [0, 0]]
    if (next) path.cmds.push(['Q', ...(isAcross ? [next[0], y] : [x, next[1]]), ...next])
    at++
  }
  const end = () => {
    if (path.cmds.length > 0) paths.push(path)
    path = { cmds: [], fill: true, stroke: true }
  }
  for (const segment of segments) {
    const kind = segment >> 13
    const count = Math.max(1, segment & 0x1fff)
    if (kind === MOVE) take('M', 1)
    else if (kind === LINES) take('L', 1, count)
    else if (kind === CURVES) take('C', 3, count)
    else if (kind === CLOSE) path.cmds.push(['Z'])
    else if (kind === END) end()
    else if (kind === MORE) {
      const [more, times] = [(segment >> 8) & 31, segment & 255]
      if (more === UNFILLED) path.fill = false
      else if (more === UNDRAWN) path.stroke = false
      else if (more === BEND) take('Q', 2, times >> 1)
      else if (more === ACROSS || more === DOWN)
        for (let time = 0; time < times; time++) quarter((more === ACROSS) === (time % 2 === 0))
      else {
        // Ellipses tell centre, sides and angles; arcs tell a box and where they begin and end in it.
        const size = more <= 2 ? 3 : 4
        for (let time = 0; time < Math.floor(times / size); time++, at += size)
          path.cmds.push(...arcOf(points.slice(at, at + size), more, path.cmds.length > 0))
      }
    }
  }
  end()
  return at < points.length ? undefined : paths
}

const TURN = 2 * Math.PI
/** Whole degrees, or with a fraction of 16 bits. */
const radians = (angle: number): number => ((Math.abs(angle) > 720 ? angle / 65_536 : angle) / 180) * Math.PI
/** Arcs with these numbers go clockwise. */
const CLOCKWISE = 5

function arcOf(
  [first, second, third, fourth]: readonly Point[],
  kind: number,
  goesOn: boolean,
): PathCommand[] {
  if (!first || !second || !third) return []
  let [centre, sides, from]: [Point, Point, number] = [first, second, radians(third[0])]
  let way = Math.min(TURN, Math.max(-TURN, radians(third[1]) - from))
  if (fourth) {
    centre = [(first[0] + second[0]) / 2, (first[1] + second[1]) / 2]
    sides = [Math.abs(second[0] - first[0]) / 2, Math.abs(second[1] - first[1]) / 2]
    const angleOf = ([x, y]: Point) =>
      Math.atan2((y - centre[1]) / (sides[1] || 1), (x - centre[0]) / (sides[0] || 1))
    from = angleOf(third)
    const turned = (angleOf(fourth) - from + 2 * TURN) % TURN
    way = kind >= CLOCKWISE ? turned || TURN : turned - TURN
  }
  const curves = arcCurves(centre, sides, from, way).map((curve): PathCommand => ['C', ...curve])
  const start = [centre[0] + sides[0] * Math.cos(from), centre[1] + sides[1] * Math.sin(from)]
  // Arcs of odd numbers are joined to what was drawn before.
  return [[goesOn && kind % 2 === 1 ? 'L' : 'M', ...start], ...curves]
}

function pointsOf(looks: Looks): Point[] {
  const bytes = bytesOf(looks.data(325))
  const guides = guidesOf(looks)
  const size = bytes.u16(4)
  const wide = size !== SHORT && size >= 8
  const count = Math.min(bytes.u16(0), Math.floor((bytes.length - 6) / (wide ? 8 : 4)), MOST)
  const read = (index: number): number => {
    if (!wide) return bytes.i16(6 + index * 2)
    const value = bytes.i32(6 + index * 4)
    // The lowest numbers there are stand for results of formulas.
    return guides[value + 0x80000000] ?? value
  }
  return Array.from({ length: Math.max(0, count) }, (_, index) => [read(index * 2), read(index * 2 + 1)])
}

function segmentsOf(looks: Looks): number[] {
  const bytes = bytesOf(looks.data(326))
  const count = Math.min(bytes.u16(0), Math.floor((bytes.length - 6) / 2), MOST)
  return Array.from({ length: Math.max(0, count) }, (_, index) => bytes.u16(6 + index * 2))
}
