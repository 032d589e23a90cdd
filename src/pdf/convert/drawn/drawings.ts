// What is drawn on a page beside its text: straight lines, filled areas and pictures, with their places. Lines and areas
// make tables and underlines.

import { type Matrix, type Point, placed, product } from '../../drawing/places'
import type { Engine, PageViewport, PdfPage } from '../../lib/engine'
import { addInk, type Inks, noInks } from './inks'
import { textPlaces } from './text-places'

export interface Box {
  x: number
  y: number
  right: number
  bottom: number
}

/** A level or upright line; it may be as short as the side of one cell. */
export interface Rule {
  level: boolean
  /** Where it lies: y of a level one, x of an upright one. */
  at: number
  from: number
  to: number
}

export interface Fill extends Box {
  color: string
}

/** Anything that is seen, be it a bar of a chart or the ground of a table's cell. */
export interface Shape extends Box {
  /** Round or slanting: no part of a table. */
  isFree: boolean
}

export interface PlacedPicture extends Box {
  /** How its unit square lies on the page; undefined for a part of the page itself, as it is drawn. */
  matrix?: Matrix
  /** The name under which the page holds it, or the picture itself. */
  source?: unknown
}

export interface Drawings {
  rules: Rule[]
  fills: Fill[]
  shapes: Shape[]
  pictures: PlacedPicture[]
  inks: Inks
}

/** Thicker ones are areas. */
const RULE = 2.5
/** What is smaller is an ornament. */
const SMALLEST = 8

interface State {
  matrix: Matrix
  /** What is drawn outside isn't seen. */
  clip: Box
  fill: string
  stroke: string
}

export async function drawingsOf(engine: Engine, page: PdfPage, viewport: PageViewport): Promise<Drawings> {
  const { OPS, AnnotationMode } = engine
  const { fnArray, argsArray } = await page.getOperatorList({ annotationMode: AnnotationMode.DISABLE })
  const drawings: Drawings = { rules: [], fills: [], shapes: [], pictures: [], inks: noInks() }
  const strokes = new Set([OPS.stroke, OPS.closeStroke])
  const fills = new Set([OPS.fill, OPS.eoFill])
  const both = new Set([OPS.fillStroke, OPS.eoFillStroke, OPS.closeFillStroke, OPS.closeEOFillStroke])
  let state: State = {
    matrix: viewport.transform as unknown as Matrix,
    clip: { x: 0, y: 0, right: viewport.width, bottom: viewport.height },
    fill: '#000000',
    stroke: '#000000',
  }
  const stack: State[] = []
  const restore = () => {
    state = stack.pop() ?? state
  }
  const move = (matrix: unknown) => {
    if (Array.isArray(matrix) || ArrayBuffer.isView(matrix))
      state.matrix = product(state.matrix, matrix as unknown as Matrix)
  }
  const clipTo = (box: Box) => {
    state.clip = shared(state.clip, box)
  }
  const places = textPlaces(engine)
  let isClipping = false
  /** How deep inside a mask: what is drawn there is not seen itself. */
  let masked = 0
  for (const [index, operator] of fnArray.entries()) {
    const given = argsArray[index] as unknown[] | null
    places.move(operator, given)
    if (operator === OPS.beginGroup && (masked > 0 || (given?.[0] as { smask?: unknown } | null)?.smask))
      masked++
    else if (operator === OPS.endGroup && masked > 0) masked--
    else if (operator === OPS.save || operator === OPS.paintFormXObjectBegin) {
      stack.push({ ...state })
      if (operator === OPS.paintFormXObjectBegin) {
        move(given?.[0])
        const frame = given?.[1] as readonly number[] | null
        if (frame) clipTo(boxOf(cornersOf(frame, state.matrix)))
      }
    } else if (operator === OPS.restore || operator === OPS.paintFormXObjectEnd) restore()
    else if (operator === OPS.transform) move(given)
    else if (operator === OPS.setFillRGBColor) state.fill = String(given?.[0])
    else if (operator === OPS.setFillColorN) state.fill = PATTERN
    else if (operator === OPS.clip || operator === OPS.eoClip) isClipping = true
    else if (operator === OPS.shadingFill && masked === 0) addShape(drawings, state.clip, state.clip, true)
    else if (operator === OPS.showText)
      addInk(drawings.inks, given?.[0], state.fill, places.begin(state.matrix))
    else if (operator === OPS.setStrokeRGBColor) state.stroke = String(given?.[0])
    else if (operator === OPS.constructPath && masked === 0) {
      const [how, data] = given as [number, (Float32Array | undefined)[]]
      const all = data[0] instanceof Float32Array ? pathsOf(data[0], state.matrix) : []
      const paths = all.flatMap(({ isStraight, points }) => (isStraight && points.length > 1 ? [points] : []))
      const isStroked = strokes.has(how) || both.has(how)
      const isFilled = fills.has(how) || both.has(how)
      if (isStroked) drawings.rules.push(...strokedRules(paths, state.stroke))
      if (isFilled) addFilled(drawings, paths, state.fill)
      for (const path of all)
        if ((isFilled && !isWhite(state.fill)) || (isStroked && !isWhite(state.stroke)))
          addPath(drawings, path, state.clip, isFilled)
      if (isClipping && all.length > 0) clipTo(boxOf(all.flatMap(({ points }) => points)))
      isClipping = false
    } else if (
      masked === 0 &&
      (operator === OPS.paintImageXObject || operator === OPS.paintInlineImageXObject)
    ) {
      const box = boxOf([0, 1, 2, 3].map(i => placed(state.matrix, i & 1, i >> 1)))
      if (box.right - box.x >= SMALLEST && box.bottom - box.y >= SMALLEST)
        drawings.pictures.push({ ...box, matrix: state.matrix, source: given?.[0] })
    }
  }
  return drawings
}

/** A ground of stripes or of colours that run into each other. */
const PATTERN = 'pattern'

const shared = (a: Box, b: Box): Box => ({
  x: Math.max(a.x, b.x),
  y: Math.max(a.y, b.y),
  right: Math.min(a.right, b.right),
  bottom: Math.min(a.bottom, b.bottom),
})

const cornersOf = ([x1 = 0, y1 = 0, x2 = 0, y2 = 0]: readonly number[], matrix: Matrix): Point[] =>
  [x1, x2].flatMap(x => [placed(matrix, x, y1), placed(matrix, x, y2)])

function boxOf(points: readonly Point[]): Box {
  const [xs, ys] = [points.map(([x]) => x), points.map(([, y]) => y)]
  return { x: Math.min(...xs), y: Math.min(...ys), right: Math.max(...xs), bottom: Math.max(...ys) }
}

/** How many numbers follow each sign of a path: moves, lines, two kinds of curves, and its closing. */
const LENGTHS = [2, 2, 6, 4, 0]

interface Path {
  points: Point[]
  isStraight: boolean
}

/** The parts of a path; of curves only their ends. */
function pathsOf(data: Float32Array, matrix: Matrix): Path[] {
  const paths: Path[] = []
  let path: Point[] = []
  let isStraight = true
  const end = () => {
    if (path.length > 0) paths.push({ points: path, isStraight })
    path = []
    isStraight = true
  }
  for (let at = 0; at < data.length; ) {
    const sign = data[at] ?? 0
    const count = LENGTHS[sign]
    if (count === undefined) break
    if (sign === 0) end()
    if (sign === 4 && path[0]) path.push(path[0])
    else if (sign > 1) isStraight = false
    if (count > 0) path.push(placed(matrix, data[at + count - 1] ?? 0, data[at + count] ?? 0))
    at += count + 1
  }
  end()
  return paths
}

/** The sides of a frame count, not what it surrounds. */
function addPath(drawings: Drawings, { points, isStraight }: Path, clip: Box, isFilled: boolean): void {
  const sides = points.slice(1).map((point, i) => [points[i] ?? point, point] as const)
  const isFree = !isStraight || sides.some(([a, b]) => Math.abs(a[0] - b[0]) > 1 && Math.abs(a[1] - b[1]) > 1)
  if (isFree || isFilled) addShape(drawings, boxOf(points), clip, isFree)
  else for (const side of sides) addShape(drawings, boxOf(side), clip, false)
}

function addShape({ shapes }: Drawings, box: Box, clip: Box, isFree: boolean): void {
  const seen = shared(box, clip)
  if (seen.right >= seen.x && seen.bottom >= seen.y) shapes.push({ ...seen, isFree })
}

const isWhite = (color: string): boolean => /^#f[a-f]f[a-f]f[a-f]$/i.test(color)

function* strokedRules(paths: readonly Point[][], color: string): Generator<Rule> {
  if (isWhite(color)) return
  for (const path of paths)
    for (const [i, [x2, y2]] of path.entries()) {
      const [x1, y1] = path[i - 1] ?? [x2, y2]
      if (Math.abs(y1 - y2) < 0.6 && Math.abs(x1 - x2) > 2)
        yield { level: true, at: (y1 + y2) / 2, from: Math.min(x1, x2), to: Math.max(x1, x2) }
      else if (Math.abs(x1 - x2) < 0.6 && Math.abs(y1 - y2) > 2)
        yield { level: false, at: (x1 + x2) / 2, from: Math.min(y1, y2), to: Math.max(y1, y2) }
    }
}

/** Many programs draw their lines as thin areas. */
function addFilled({ rules, fills }: Drawings, paths: readonly Point[][], color: string): void {
  for (const path of paths) {
    const box = boxOf(path)
    const { x, y, right, bottom } = box
    const [width, height] = [right - x, bottom - y]
    if (height <= RULE && width > 2 * height) {
      if (!isWhite(color)) rules.push({ level: true, at: (y + bottom) / 2, from: x, to: right })
    } else if (width <= RULE && height > 2 * width) {
      if (!isWhite(color)) rules.push({ level: false, at: (x + right) / 2, from: y, to: bottom })
    } else if (path.length <= 5 && width > RULE && color !== PATTERN) fills.push({ ...box, color })
  }
}
