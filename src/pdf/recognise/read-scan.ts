// Reads one page: draws it as sharp as the engine likes it, and gives the words their places on the page.

import { drawPage, release } from '../drawing/draw-page'
import type { PageViewport, PdfPage, TextItem } from '../lib/engine'
import type { Found, FoundLine, Language, Recogniser } from './recogniser'
import type { PlacedWord } from './text-layer'

/**
 * Turns a page into a picture, has it recognised and gives each word its place in the page's own
 * coordinates. If the result is doubtful the page is turned and read again, and the surest reading
 * wins. Pixels are led back through the scale of the picture and the viewport it was drawn with,
 * so these belong together. Two helpers then leave out words already written on the page and mend
 * apostrophes.
 */
const DOTS_PER_INCH = 300
const MOST_PIXELS = 12_000_000
/** Below this the page may lie on its side. */
const DOUBTFUL = 60
/**
 * Upright comes first and upside down last; a later turn is drawn only while the earlier ones stay
 * doubtful.
 */
const TURNS = [0, 90, 270, 180]

export async function readScan(
  page: PdfPage,
  recogniser: Recogniser,
  onProgress: (part: number) => void,
): Promise<PlacedWord[]> {
  let best: (Found & { viewport: PageViewport; scale: number }) | undefined
  for (const turn of TURNS) {
    // Adds to the page's own rotation: 270 and 180 make 450, which is 90.
    const viewport = page.getViewport({ scale: DOTS_PER_INCH / 72, rotation: (page.rotate + turn) % 360 })
    const { picture, scale } = await drawn(page, viewport)
    // Further turns report 1, so that the progress doesn't run back.
    const found = await recogniser.read(picture, part => onProgress(turn === 0 ? part : 1))
    // Keeps the viewport and scale of that very turn, because the boxes are pixels of its picture.
    // On a tie the earlier turn stays.
    if (!best || found.confidence > best.confidence) best = { ...found, viewport, scale }
    // No lines at all ends the search, too, so an empty page isn't drawn four times.
    if (found.confidence >= DOUBTFUL || found.lines.length === 0) break
  }
  const { lines = [], viewport, scale = 1 } = best ?? {}
  return viewport ? lines.flatMap(line => placed(line, viewport, scale)) : []
}

async function drawn(page: PdfPage, viewport: PageViewport): Promise<{ picture: Uint8Array; scale: number }> {
  const { surface, done } = await drawPage(page, viewport, { density: 1, pixels: MOST_PIXELS })
  await done
  // Below 1 when the pixel limit made the surface smaller than the viewport. It must be read
  // before the surface is released.
  const scale = surface.width / viewport.width
  const blob = await new Promise<Blob | null>(resolve => surface.toBlob(resolve, 'image/jpeg', 0.95))
  release(surface)
  if (!blob) throw new Error('The page is too large for a picture')
  return { picture: new Uint8Array(await blob.arrayBuffer()), scale }
}

function placed({ words, baseline }: FoundLine, viewport: PageViewport, scale: number): PlacedWord[] {
  const point = (x: number, y: number) => viewport.convertToPdfPoint(x / scale, y / scale) as [number, number]
  // At least 1 below the line, so a baseline without width doesn't divide by zero.
  const slope = (baseline.y1 - baseline.y0) / Math.max(1, baseline.x1 - baseline.x0)
  const height = Math.max(...words.map(({ bbox }) => bbox.y1 - bbox.y0))
  return words
    .filter(({ text, confidence }) => text.trim() && confidence > 20)
    .map(({ text, bbox: { x0, x1 } }) => {
      // The baseline may slant: from (100, 500) to (1100, 520) the slope is 0.02, so a word at 600
      // stands at 510.
      const y = baseline.y0 + slope * (x0 - baseline.x0)
      // Pixels count downwards, so the top is `y - height`.
      const [at, end, top] = [point(x0, y), point(x1, y), point(x0, y - height)]
      return {
        text: text.trim(),
        at,
        along: [end[0] - at[0], end[1] - at[1]],
        up: [top[0] - at[0], top[1] - at[1]],
      }
    })
}

/** The words of the scan itself. What was written onto it is text already. */
export const beside = (written: readonly TextItem[], words: readonly PlacedWord[]): PlacedWord[] =>
  words.filter(({ at, along, up }) => {
    const [x, y] = [0, 1].map(side => (at[side] ?? 0) + ((along[side] ?? 0) + (up[side] ?? 0)) / 2) as [
      number,
      number,
    ]
    return !written.some(({ transform, width, height }) => {
      const [a = 1, b = 0, , , left = 0, foot = 0] = transform as number[]
      const size = Math.hypot(a, b) || 1
      // Measures the word's middle along the written text and, below, across it, so slanted text
      // works too. For a = 10, b = 0 at (100, 200), the middle (120, 205) gives 20 and 5.
      const far = ((x - left) * a + (y - foot) * b) / size
      const high = ((y - foot) * a - (x - left) * b) / size
      return far > 0 && far < width && high > -0.3 * height && high < height
    })
  })

/** Scans have the apostrophes of many programs; oʻ, gʻ and ʼ are found in the one official form. */
export const withOfficialSigns = (text: string, languages: readonly Language[]): string =>
  languages.includes('uzb')
    ? text
        .replace(/(?<=[og])['`´‘](?=\p{L}|$)|(?<=[og])’(?=\p{L})/giu, 'ʻ')
        .replace(/(?<=\p{L})['`´‘’](?=\p{L})/gu, 'ʼ')
    : text
