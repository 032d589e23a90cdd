// Tells the picture of a paper from a page of text. It stays a picture whatever was written onto it: numbers, a date, the answers
// of a form. Only text that lies in it, as recognition leaves it there, makes it a page that can be read.

import { type PdfPage, pdfEngine, type TextItem } from '../lib/engine'
import { drawPage, release } from './draw-page'
import { type Matrix, product } from './places'

/** The part of a page that pictures have to cover. Photos on a sheet of their own leave a margin. */
const MOST = 0.65
const WHOLE = 0.9
/** So many letters are a number, a stamp and a date; with more of them the picture may be the ground of a page of text. */
const FEW = 120
/** Nobody writes so much onto a scan. */
const MANY = 2000

/** False for a page without pictures, whether it has text or not. */
export async function isScanned(page: PdfPage): Promise<boolean> {
  const written = await writtenOn(page)
  const letters = written.reduce((sum, { str }) => sum + str.replace(/\s/g, '').length, 0)
  if (letters > MANY) return false
  const { covered, inside } = await picturesOn(page)
  if (covered < MOST || inside > 0) return false
  return letters <= FEW || (await hasInk(page, written))
}

/** The pieces of text in the lines of a page, without watermarks, which run across it. */
export async function writtenOn(page: PdfPage): Promise<TextItem[]> {
  const { items } = await page.getTextContent()
  return items.filter((item): item is TextItem => {
    if (!('str' in item) || !item.str.trim()) return false
    const [a = 1, b = 0] = item.transform as number[]
    return Math.min(Math.abs(a), Math.abs(b)) < 0.1 * Math.hypot(a, b)
  })
}

const INVISIBLE = new Set([3, 7])
/** The page is looked at in so many places each way. */
const PLACES = 24

/** How much of the page they cover, and how many letters lie invisibly over them or below. */
async function picturesOn(page: PdfPage): Promise<{ covered: number; inside: number }> {
  const { OPS, AnnotationMode } = await pdfEngine()
  const { fnArray, argsArray } = await page.getOperatorList({ annotationMode: AnnotationMode.DISABLE })
  const { width, height, transform } = page.getViewport({ scale: 1 })
  const places = new Set<number>()
  let state = { matrix: transform as unknown as Matrix, isSeen: true }
  const stack: (typeof state)[] = []
  let [inside, before] = [0, 0]
  for (const [index, operator] of fnArray.entries()) {
    const given = argsArray[index] as unknown[] | null
    if (operator === OPS.save || operator === OPS.paintFormXObjectBegin) {
      stack.push({ ...state })
      if (operator === OPS.paintFormXObjectBegin && given?.[0])
        state.matrix = product(state.matrix, given[0] as Matrix)
    } else if (operator === OPS.restore || operator === OPS.paintFormXObjectEnd) state = stack.pop() ?? state
    else if (operator === OPS.transform) state.matrix = product(state.matrix, given as unknown as Matrix)
    else if (operator === OPS.setTextRenderingMode) state.isSeen = !INVISIBLE.has(Number(given?.[0]))
    else if (operator === OPS.showText) {
      const letters = lettersOf(given?.[0])
      if (state.isSeen) before += letters
      else inside += letters
    } else if (PICTURES.some(name => OPS[name] === operator)) {
      const own = placesIn(state.matrix, width, height)
      for (const place of own) places.add(place)
      // What was written before it is hidden now.
      if (own.length > WHOLE * PLACES ** 2) inside += before
      before = 0
    }
  }
  return { covered: places.size / PLACES ** 2, inside }
}

/** Fax machines write masks. */
const PICTURES = ['paintImageXObject', 'paintInlineImageXObject', 'paintImageMaskXObject'] as const

const lettersOf = (glyphs: unknown): number =>
  Array.isArray(glyphs)
    ? glyphs.filter(one => typeof one === 'object' && one && (one as { unicode?: string }).unicode?.trim())
        .length
    : 0

/** The places of the page that fall into the unit square of the matrix. */
function placesIn([a, b, c, d, e, f]: Matrix, width: number, height: number): number[] {
  const whole = a * d - b * c
  if (!whole) return []
  const isIn = (place: number) => {
    const x = ((place % PLACES) + 0.5) * (width / PLACES) - e
    const y = (Math.floor(place / PLACES) + 0.5) * (height / PLACES) - f
    const [u, v] = [(d * x - c * y) / whole, (a * y - b * x) / whole]
    return u >= 0 && u <= 1 && v >= 0 && v <= 1
  }
  return Array.from({ length: PLACES ** 2 }, (_, place) => place).filter(isIn)
}

const DOTS = 100 / 72
const MOST_PIXELS = 2_000_000
/** Of 255: paper is lighter, in the shade too, and ink so much darker than the paper beside it. */
const [PAPER, DARKER] = [110, 50]
/** In a row of points that runs through written words. Frames, signs and patterns have fewer. */
const STROKES = 20
/** The part of all rows that do. */
const LINES = 0.02

/** Whether the pictures show a written paper, besides the text that stands over them. */
async function hasInk(page: PdfPage, written: readonly TextItem[]): Promise<boolean> {
  const viewport = page.getViewport({ scale: DOTS })
  const { surface, done } = await drawPage(page, viewport, { density: 1, pixels: MOST_PIXELS })
  await done
  const pen = surface.getContext('2d', { willReadFrequently: true })
  if (!pen) return false
  const scale = surface.width / viewport.width
  pen.resetTransform()
  pen.fillStyle = 'white'
  for (const { transform, width, height } of written) {
    const [a = 1, b = 0, , , x = 0, y = 0] = transform
    const size = Math.hypot(a, b) || 1
    const [along, up] = [
      [(a / size) * width, (b / size) * width],
      [(-b / size) * height, (a / size) * height],
    ] as [[number, number], [number, number]]
    const corners = [-0.3, 1].flatMap(high =>
      [0, 1].map(far =>
        viewport.convertToViewportPoint(x + far * along[0] + high * up[0], y + far * along[1] + high * up[1]),
      ),
    ) as [number, number][]
    const [xs, ys] = [corners.map(([at]) => at * scale), corners.map(([, at]) => at * scale)]
    pen.fillRect(
      Math.min(...xs) - 1,
      Math.min(...ys) - 1,
      Math.max(...xs) - Math.min(...xs) + 2,
      Math.max(...ys) - Math.min(...ys) + 2,
    )
  }
  const { data, width, height } = pen.getImageData(0, 0, surface.width, surface.height)
  release(surface)
  const light = (at: number): number =>
    ((data[4 * at] ?? 0) + 2 * (data[4 * at + 1] ?? 0) + (data[4 * at + 2] ?? 0)) / 4
  const isEdge = (at: number): boolean => light(at - 2) > PAPER && light(at) < light(at - 2) - DARKER
  let lines = 0
  for (let row = 0; row < height; row++) {
    let strokes = 0
    for (let at = row * width + 3; at < (row + 1) * width; at++) if (isEdge(at) && !isEdge(at - 1)) strokes++
    if (strokes >= STROKES) lines++
  }
  return lines > LINES * height
}
