// Outlines that shapes bring along as paths of their own kind: coordinates may be results of formulas over the size of the shape
// and its adjustments, and arcs are told in several ways.

import type { FreePath, PathCommand } from '../../deck/elements'
import { arcCurves } from '../../deck/shapes/arcs'
import { attr, kids } from '../../office/open-document/xml'
import type { XmlElement } from '../../office/plain-tree'
import { formulasOf } from './formulas'

const SIZES: Readonly<Record<string, number>> = {
  M: 2,
  L: 2,
  C: 6,
  Q: 4,
  X: 2,
  Y: 2,
  T: 6,
  U: 6,
  A: 8,
  B: 8,
  W: 8,
  V: 8,
  G: 4,
}
const MOST_COMMANDS = 20_000
/** Farther out than this nothing is seen. */
const FARTHEST = 50
/** How far the handles of a curve reach that looks like a quarter of a circle. */
const QUARTER = 0.5523
const TURN = 2 * Math.PI

export interface Outline {
  paths: FreePath[]
  /** Where the text stands, in fractions of the box. */
  area?: [left: number, top: number, right: number, bottom: number]
}

/** In fractions of the box; undefined when the shape brings no outline that can be drawn. */
export function outlineOf(
  geometry: XmlElement | undefined,
  width: number,
  height: number,
): Outline | undefined {
  const path = attr(geometry, 'enhanced-path')
  if (!geometry || !path) return undefined
  const [left = 0, top = 0, seenWidth = 0, seenHeight = 0] = (attr(geometry, 'viewBox') ?? '')
    .split(/[\s,]+/)
    .map(Number)
  // Without a space of its own a shape counts in its real size.
  const box = {
    left,
    top,
    width: seenWidth || width,
    height: seenHeight || height,
    real: [width, height] as const,
  }
  if (!(box.width > 0 && box.height > 0)) return undefined
  const equations = kids(geometry, 'equation').map(
    equation => [attr(equation, 'name') ?? '', attr(equation, 'formula') ?? ''] as const,
  )
  const modifiers = (attr(geometry, 'modifiers') ?? '')
    .trim()
    .split(/[\s,]+/)
    .map(Number)
  const value = formulasOf(new Map(equations), modifiers, box)
  const paths = pathsOf(path, value)
  if (!paths.length) return undefined
  const share =
    (across = box.width, down = box.height) =>
    (number: number, at: number) => {
      const place = at % 2 ? (number - top) / (down || box.height) : (number - left) / (across || box.width)
      return Math.min(FARTHEST, Math.max(-FARTHEST, Math.round(place * 10_000) / 10_000))
    }
  // Some paths are written for spaces of their own.
  const sizes = (attr(geometry, 'sub-view-size') ?? '').match(/\d+/g)?.map(Number) ?? []
  const area = (attr(geometry, 'text-areas') ?? '').match(TERMS)?.slice(0, 4).map(value).map(share())
  return {
    paths: paths.map((each, at) => ({
      ...each,
      cmds: each.cmds.map(
        ([letter, ...numbers]): PathCommand => [
          letter,
          ...numbers.map(share(...sizes.slice(2 * at, 2 * at + 2))),
        ],
      ),
    })),
    ...(isArea(area) && { area }),
  }
}

const isArea = (area: number[] | undefined): area is NonNullable<Outline['area']> => {
  const [left = 0, top = 0, right = 0, bottom = 0] = area ?? []
  return area?.length === 4 && right > left && bottom > top
}

const TERMS = /\?\w+|\$\d+|-?(?:\d+\.?\d*|\.\d+)(?:e[-+]?\d+)?|[a-z]+/gi

function pathsOf(text: string, value: (term: string) => number): FreePath[] {
  const paths: FreePath[] = []
  let path: FreePath = { cmds: [], fill: true, stroke: true }
  const end = () => {
    if (path.cmds.length) paths.push(path)
    path = { cmds: [], fill: true, stroke: true }
  }
  let pen: [number, number] = [0, 0]
  const draw = (letter: 'M' | 'L' | 'C' | 'Q', ...numbers: number[]) => {
    path.cmds.push([letter, ...numbers])
    pen = numbers.slice(-2) as [number, number]
  }
  const arc = (
    centre: readonly [number, number],
    sides: readonly [number, number],
    from: number,
    way: number,
    isNew: boolean,
  ) => {
    const start = [centre[0] + sides[0] * Math.cos(from), centre[1] + sides[1] * Math.sin(from)]
    draw(isNew || !path.cmds.length ? 'M' : 'L', ...start)
    for (const curve of arcCurves(centre, sides, from, way)) draw('C', ...curve)
  }

  for (const [, letter = '', rest = ''] of text.matchAll(/([A-Z])((?:\?\w+|[^A-Z])*)/g)) {
    if (letter === 'N') end()
    else if (letter === 'F') path.fill = false
    else if (letter === 'S') path.stroke = false
    else if (letter === 'Z') path.cmds.push(['Z'])
    const size = SIZES[letter]
    const numbers = size ? (rest.match(TERMS) ?? []).map(value) : []
    for (let at = 0; size && at + size <= numbers.length && path.cmds.length < MOST_COMMANDS; at += size) {
      const own = numbers.slice(at, at + size)
      const [a = 0, b = 0, c = 0, d = 0, e = 0, f = 0, g = 0, h = 0] = own
      if (letter === 'M') draw(at ? 'L' : 'M', a, b)
      else if (letter === 'L' || letter === 'C' || letter === 'Q') draw(letter, ...own)
      else if (letter === 'X' || letter === 'Y') {
        // Quarters begin along one axis and along the other by turns.
        const isAcross = (letter === 'X') === ((at / size) % 2 === 0)
        const [x, y] = pen
        const [dx, dy] = [QUARTER * (a - x), QUARTER * (b - y)]
        draw('C', ...(isAcross ? [x + dx, y, a, b - dy] : [x, y + dy, a - dx, b]), a, b)
      } else if (letter === 'T' || letter === 'U') {
        const from = (e / 360) * TURN
        const way = ((f - e) / 360) * TURN
        arc([a, b], [c, d], from, way || TURN, letter === 'U')
      } else if (letter === 'G') {
        // Radii, and angles from where the pen is.
        const [from, way] = [(c / 360) * TURN, (d / 360) * TURN]
        arc([pen[0] - a * Math.cos(from), pen[1] - b * Math.sin(from)], [a, b], from, way, false)
      } else {
        const centre = [(a + c) / 2, (b + d) / 2] as const
        const sides = [Math.abs(c - a) / 2, Math.abs(d - b) / 2] as const
        const angle = (x: number, y: number) =>
          Math.atan2((y - centre[1]) / (sides[1] || 1), (x - centre[0]) / (sides[0] || 1))
        const from = angle(e, f)
        const turned = (angle(g, h) - from + 2 * TURN) % TURN
        const isClockwise = letter === 'W' || letter === 'V'
        arc(
          centre,
          sides,
          from,
          isClockwise ? turned || TURN : turned - TURN,
          letter === 'B' || letter === 'V',
        )
      }
    }
  }
  end()
  return paths
}
