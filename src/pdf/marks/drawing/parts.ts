// What each mark looks like, said once for the screen and for the file: areas, lines and pictures in the space of the
// page. So every other reader shows what was seen here.

import type { Colour, Mark, Matrix, Point, Quad } from '../../screen/mark'
import { type PageShape, toPage, toSeen } from '../../view/geometry'

/** x0, y0, x1, y1 and so on. */
export type Points = readonly number[]

export interface AreaPart {
  area: readonly Points[]
  fill: Colour
  opacity?: number
  /** The page shows through, as through a text marker. */
  multiply?: true
}

export interface LinePart {
  lines: readonly Points[]
  color: Colour
  /** In the units of the page. */
  width: number
  flat?: true
}

export interface PicturePart {
  picture: string
  m: Matrix
  /** What the picture says. Where fonts can be stored, it is written instead. */
  written?: { text: string; size: number; color: Colour }
}

export type Part = AreaPart | LinePart | PicturePart

const HIGHLIGHT_OPACITY = 0.42
/** The side of the icon of a note, in points as seen. */
export const NOTE_SIZE = 22

/** A point of the unit square of a matrix, on the page. */
export const unitPoint = ([a, b, c, d, e, f]: Matrix, u: number, v: number): Point => [
  e + u * a + v * c,
  f + u * b + v * d,
]

/** Lines of a tick and of a cross in the unit square, y upwards. */
const SIGNS = {
  check: [[0.14, 0.45, 0.4, 0.18, 0.88, 0.84]],
  cross: [
    [0.18, 0.82, 0.82, 0.18],
    [0.82, 0.82, 0.18, 0.18],
  ],
} as const

/** The page matters for what stands upright however it lies. */
export function partsOf(mark: Mark, page: PageShape): readonly Part[] {
  switch (mark.type) {
    case 'highlight':
      return [
        {
          area: mark.quads.map(([ulX, ulY, urX, urY, llX, llY, lrX, lrY]) => [
            ulX,
            ulY,
            urX,
            urY,
            lrX,
            lrY,
            llX,
            llY,
          ]),
          fill: mark.color,
          opacity: HIGHLIGHT_OPACITY,
          multiply: true,
        },
      ]
    case 'underline':
    case 'strike':
      return mark.quads.map(quad => lineThrough(quad, mark.type === 'strike' ? 0.5 : 0.1, mark.color))
    case 'ink':
      return [{ lines: mark.paths, color: mark.color, width: mark.width }]
    case 'check':
    case 'cross': {
      const { m, color } = mark
      const lines = SIGNS[mark.type].map(line => mapped(line, (u, v) => unitPoint(m, u, v)))
      return [{ lines, color, width: Math.max(1 / page.unit, 0.12 * Math.hypot(m[0], m[1])) }]
    }
    case 'note':
      return notePaper(mark.pt, mark.color, page)
    case 'white':
    case 'redact': {
      const [x1, y1, x2, y2] = mark.rect
      const area = [[x1, y1, x2, y1, x2, y2, x1, y2]]
      return [mark.type === 'white' ? { area, fill: '#ffffff' } : { area, fill: '#0f172a', opacity: 0.22 }]
    }
    case 'text':
    case 'date': {
      const { text = '', color, size } = mark
      return [{ picture: mark.url, m: mark.m, written: { text, color, size: size / page.unit } }]
    }
    default:
      return [{ picture: mark.url, m: mark.m }]
  }
}

/** `height` counts from the foot of the line of text. */
function lineThrough(
  [ulX, ulY, urX, urY, llX, llY, lrX, lrY]: Quad,
  height: number,
  color: Colour,
): LinePart {
  const from = [llX + height * (ulX - llX), llY + height * (ulY - llY)]
  const to = [lrX + height * (urX - lrX), lrY + height * (urY - lrY)]
  const width = Math.max(0.8, 0.075 * Math.hypot(ulX - llX, ulY - llY))
  return { lines: [[...from, ...to]], color, width, flat: true }
}

const INK = '#4b4636'

/** A sheet with a folded corner and three lines, drawn on a grid of 20 with y downwards. */
function notePaper(at: Point, color: Colour, page: PageShape): Part[] {
  const [left, top] = toSeen(page, ...at, 1).map(middle => middle - NOTE_SIZE / 2) as [number, number]
  const cell = NOTE_SIZE / 20
  const place = (line: Points) => mapped(line, (x, y) => toPage(page, left + x * cell, top + y * cell, 1))
  const width = cell / page.unit
  const sheet = [1.5, 1.5, 18.5, 1.5, 18.5, 13.5, 13.5, 18.5, 1.5, 18.5]
  const fold = [13.5, 18.5, 13.5, 13.5, 18.5, 13.5]
  return [
    { area: [place(sheet)], fill: color },
    { area: [place(fold)], fill: '#000000', opacity: 0.14 },
    { lines: [place([...sheet, 1.5, 1.5]), place(fold)], color: INK, width },
    {
      lines: [place([5, 6, 15, 6]), place([5, 9, 15, 9]), place([5, 12, 11, 12])],
      color: INK,
      width: 1.2 * width,
    },
  ]
}

export function mapped(line: Points, place: (x: number, y: number) => Point): Points {
  const points: number[] = []
  for (let i = 0; i + 1 < line.length; i += 2) points.push(...place(line[i] ?? 0, line[i + 1] ?? 0))
  return points
}
