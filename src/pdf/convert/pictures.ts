// Pictures of a page as data for a document: placed as they are seen, turned or mirrored, in their own sharpness.
import type { PdfPage } from '../lib/engine'
import type { Box, PlacedPicture } from './drawn/drawings'
import type { PageView } from './page-content'

/** What the library holds of a picture: ready to be drawn, or as raw data. */
interface Held {
  width: number
  height: number
  bitmap?: ImageBitmap
  data?: Uint8Array | Uint8ClampedArray
  /** 1: one bit a point, 2: three bytes, 3: four. */
  kind?: number
}

const MOST_PIXELS = 2400
/** Pixels for each point of the page; more can't be told apart on paper. */
const SHARPEST = 300 / 72
/** Of drawings. */
const DRAWN = 200 / 72

/** Undefined when the page can't give it. `view` is that of the places. */
export async function pictureData(
  page: PdfPage,
  picture: PlacedPicture,
  view: PageView,
): Promise<string | undefined> {
  const { source, matrix, x, y, right, bottom } = picture
  if (!matrix) return partOf(page, picture, view)
  const held = (typeof source === 'string' ? await heldBy(page, source) : source) as Held | null
  if (!held?.width || !(held.bitmap || held.data)) return undefined
  const [width, height] = [right - x, bottom - y]
  const own = held.width / Math.max(1, Math.hypot(matrix[0], matrix[1]))
  const density = Math.min(Math.max(own, 1), SHARPEST, MOST_PIXELS / Math.max(width, height))
  const surface = document.createElement('canvas')
  surface.width = Math.max(1, Math.round(width * density))
  surface.height = Math.max(1, Math.round(height * density))
  const context = surface.getContext('2d')
  const drawable = held.bitmap ?? (await bitmapOf(held))
  if (!context || !drawable) return undefined
  context.scale(density, density)
  context.translate(-x, -y)
  context.transform(...matrix)
  // A picture fills the unit square, from its lower edge up.
  context.scale(1 / held.width, -1 / held.height)
  context.drawImage(drawable, 0, -held.height)
  const data = isDrawn(surface, context)
    ? surface.toDataURL('image/png')
    : surface.toDataURL('image/jpeg', 0.88)
  surface.width = surface.height = 0
  return data
}

/** A drawing is seen through no further than its page. */
async function partOf(
  page: PdfPage,
  { x, y, right, bottom }: Box,
  view: PageView,
): Promise<string | undefined> {
  const [width, height] = [right - x, bottom - y]
  const density = Math.min(DRAWN, MOST_PIXELS / Math.max(width, height))
  const canvas = document.createElement('canvas')
  canvas.width = Math.max(1, Math.round(width * density))
  canvas.height = Math.max(1, Math.round(height * density))
  const [offsetX, offsetY] = [-x * density, -y * density]
  const viewport = page.getViewport({
    scale: view.scale * density,
    rotation: view.rotation,
    offsetX,
    offsetY,
  })
  await page.render({ canvas, viewport, background: 'white' }).promise
  const data = canvas.toDataURL('image/png')
  canvas.width = canvas.height = 0
  return data
}

function heldBy({ objs, commonObjs }: PdfPage, id: string): Promise<unknown> {
  const store = id.startsWith('g_') ? commonObjs : objs
  return new Promise(resolve => {
    const timer = setTimeout(() => resolve(null), 10_000)
    store.get(id, (held: unknown) => {
      clearTimeout(timer)
      resolve(held)
    })
  })
}

async function bitmapOf({ width, height, data, kind }: Held): Promise<ImageBitmap | undefined> {
  if (!data) return undefined
  const points = new Uint8ClampedArray(width * height * 4).fill(255)
  const row = Math.ceil(width / 8)
  for (let i = 0; i < width * height; i++)
    if (kind === 1) {
      const bit =
        ((data[Math.floor(i / width) * row + ((i % width) >> 3)] ?? 0) >> (7 - ((i % width) & 7))) & 1
      points.fill(bit * 255, 4 * i, 4 * i + 3)
    } else {
      const size = kind === 3 ? 4 : 3
      for (let c = 0; c < size; c++) points[4 * i + c] = data[size * i + c] ?? 0
    }
  return createImageBitmap(new ImageData(points, width, height))
}

/** Drawings and what can be seen through keep every point; photographs are smaller otherwise. */
function isDrawn({ width, height }: HTMLCanvasElement, context: CanvasRenderingContext2D): boolean {
  const { data } = context.getImageData(0, 0, width, height)
  const colors = new Set<number>()
  const step = 4 * Math.max(1, Math.floor((width * height) / 20_000))
  for (let i = 0; i < data.length; i += step) {
    if ((data[i + 3] ?? 255) < 250) return true
    colors.add(((data[i] ?? 0) << 16) | ((data[i + 1] ?? 0) << 8) | (data[i + 2] ?? 0))
  }
  return colors.size < 200
}
