// A second look at blacked out places, in the file as it was written: people rely on it with their names and numbers.
import { drawPage, release } from '../drawing/draw-page'
import { openPdf, type PdfPage } from '../lib/engine'
import type { Rect } from '../screen/mark'
import type { Redaction } from './redact'

const SCALE = 2
const MOST_PIXELS = 8_000_000
/** Of 255: what is left of black in a compressed picture. */
const DARK = 60

/** The pages on which something can still be read, or where a place isn't black. */
export async function stillSeen(bytes: Uint8Array, places: readonly Redaction[]): Promise<number[]> {
  const opened = await openPdf(bytes)
  if (!opened) throw new Error('The file is protected')
  const { pdf } = opened
  try {
    const seen: number[] = []
    for (const number of new Set(places.map(({ page }) => page))) {
      const page = await pdf.getPage(number)
      const { items } = await page.getTextContent()
      const rects = places.filter(place => place.page === number).map(({ rect }) => rect)
      if (items.some(item => 'str' in item && item.str.trim()) || !(await areBlack(page, rects)))
        seen.push(number)
      page.cleanup()
    }
    return seen
  } finally {
    await pdf.loadingTask.destroy()
  }
}

async function areBlack(page: PdfPage, rects: readonly Rect[]): Promise<boolean> {
  const viewport = page.getViewport({ scale: SCALE, rotation: 0 })
  const { surface, done } = await drawPage(page, viewport, { density: 1, pixels: MOST_PIXELS }, {})
  await done
  const pen = surface.getContext('2d', { willReadFrequently: true })
  const [left = 0, bottom = 0, right = 0, top = 0] = page.view
  const isBlack = ([x1, y1, x2, y2]: Rect): boolean => {
    const [x, y] = [(x1 + x2) / 2, (y1 + y2) / 2]
    // What was drawn over the edge of the page covers nothing there.
    if (x < left || x > right || y < bottom || y > top) return true
    const at = (share: number, size: number) => Math.min(size - 1, Math.floor(share * size))
    const [across, down] = [(x - left) / (right - left), (top - y) / (top - bottom)]
    const [red = 255, green = 255, blue = 255] =
      pen?.getImageData(at(across, surface.width), at(down, surface.height), 1, 1).data ?? []
    return Math.max(red, green, blue) < DARK
  }
  const all = rects.every(isBlack)
  release(surface)
  return all
}
