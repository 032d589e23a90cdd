// Notes of a PDF stand upright on a turned page: they hang from the upper left corner that they have on the unturned one. The
// library hands such pictures out, for a page that puts them into elements; here they go into the picture of the page.
import { annotationsOf } from '../lib/annotations'
import type { PageViewport, PdfPage } from '../lib/engine'

export type Apart = ReadonlyMap<string, HTMLCanvasElement>

export async function putUpright(
  apart: Apart,
  page: PdfPage,
  viewport: PageViewport,
  surface: HTMLCanvasElement,
): Promise<void> {
  const pen = surface.getContext('2d')
  if (apart.size === 0 || !pen) return
  for (const { id, rect, noRotate } of await annotationsOf(page)) {
    const picture = apart.get(id)
    if (!picture) continue
    const [x1 = 0, y1 = 0, x2 = 0, y2 = 0] = (rect ?? []) as number[]
    pen.save()
    pen.setTransform(surface.width / viewport.width, 0, 0, surface.height / viewport.height, 0, 0)
    if (noRotate) {
      const [x, y] = viewport.convertToViewportPoint(x1, y2) as [number, number]
      pen.transform(viewport.scale, 0, 0, viewport.scale, x, y)
    } else {
      pen.transform(...(viewport.transform as [number, number, number, number, number, number]))
      pen.transform(1, 0, 0, -1, x1, y2)
    }
    pen.drawImage(picture, 0, 0, x2 - x1, y2 - y1)
    pen.restore()
    picture.width = picture.height = 0
  }
}
