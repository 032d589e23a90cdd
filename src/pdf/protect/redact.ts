// Blacks out places of pages for good. Such a page becomes a picture of itself: nothing of what stood on it, neither
// text nor pictures nor fields, stays in the file.

import { drawPage, release } from '../drawing/draw-page'
import type { PdfPage } from '../lib/engine'
import { loadForWriting, type PDFDocument, type PDFObject, type PDFPage, pdfWriter } from '../lib/writer'
import type { Rect } from '../screen/mark'
import { openAsSeen } from '../tools/flatten/open-as-seen'
import { goingWith, withoutPlaces } from '../tools/kept-fields'
import type { Tell } from '../tools/progress'
import { dropUnreached } from '../tools/reached'
import { dropSharedPictures, ownResources, picturesOf } from '../tools/shared-pictures'

export interface Redaction {
  /** Counts from 1. */
  page: number
  /**
   * Left, bottom, right and top in the page's own coordinates, with y going up and the page's
   * rotation left out.
   */
  rect: Rect
}

/**
 * Pixels to a point, of which an inch has 72: 200 to the inch, so a page of 300 by 400 points
 * comes to about 833 by 1111.
 */
const DOTS = 200 / 72
const QUALITY = 0.92
const MOST_PIXELS = 24_000_000

/**
 * Each page once, in the order of numbers: 10, 2, 10 gives 2, 10. Without the comparison, sort
 * would go by text and put 10 first.
 */
export const pagesOf = (places: readonly Redaction[]): number[] =>
  [...new Set(places.map(({ page }) => page))].sort((a, b) => a - b)

export async function redacted(
  bytes: Uint8Array,
  places: readonly Redaction[],
  tell: Tell = async () => {},
): Promise<Uint8Array> {
  const writer = await pdfWriter()
  const { PDFDict, PDFName } = writer
  // The same bytes are opened twice: this copy is only drawn from, the other one is changed. So a
  // page's picture doesn't depend on what has already been removed.
  const pdf = await openAsSeen(bytes)
  if (!pdf) throw new Error('The file is protected')
  try {
    const document = await loadForWriting(bytes)
    const pages = pagesOf(places)
    const pictures = new Set<PDFObject>()
    const gone = pages.map(number => document.getPage(number - 1))
    const kept = document.getPages().filter(page => !gone.includes(page))
    // Asked while the pages are still whole, since becomePicture deletes their annotations along
    // with the rest.
    const going = goingWith(writer, gone, kept)
    await ownResources(document)
    for (const [at, number] of pages.entries()) {
      await tell(at + 1, pages.length)
      const source = await pdf.getPage(number)
      // All places of a page are blacked out in one go, so it becomes a picture only once.
      const rects = places.filter(({ page }) => page === number).map(({ rect }) => rect)
      const page = document.getPage(number - 1)
      // Has to come before becomePicture, which replaces the resources that name these pictures.
      for (const picture of await picturesOf(page)) pictures.add(picture)
      await becomePicture(document, page, source, await blackened(source, rects))
      source.cleanup()
    }
    withoutPlaces(writer, document, going)
    // A second description of the form holds the values of all its fields.
    const form = document.catalog.lookup(PDFName.of('AcroForm'))
    if (form instanceof PDFDict) form.delete(PDFName.of('XFA'))
    await dropSharedPictures(document, pictures)
    // The tree of the text's structure may hold the removed words.
    for (const key of ['StructTreeRoot', 'MarkInfo']) document.catalog.delete(PDFName.of(key))
    // Comes after all the removals: they only cut references, and pdf-lib writes out each object
    // it holds, whether anything refers to it or not.
    await dropUnreached(document)
    return await document.save({ updateFieldAppearances: false })
  } finally {
    await pdf.loadingTask.destroy()
  }
}

async function blackened(page: PdfPage, rects: readonly Rect[]): Promise<Uint8Array> {
  // Drawn unturned, because the page keeps its Rotate entry and would otherwise be turned twice.
  const viewport = page.getViewport({ scale: DOTS, rotation: 0 })
  const { surface, done } = await drawPage(
    page,
    viewport,
    { density: 1, pixels: MOST_PIXELS },
    { fields: true },
  )
  // The black goes on last; painting that was still under way could cover it.
  await done
  const [left = 0, , right = 0, top = 0] = page.view
  // Not that of the viewport: a page may have a unit of its own.
  const scale = surface.width / (right - left)
  const context = surface.getContext('2d')
  if (!context) throw new Error('The page can’t be drawn')
  context.resetTransform()
  context.fillStyle = '#000'
  // One pixel more on each side, against rounding at the edges. With a scale of 5 and a top of
  // 400, the place 200, 340, 260, 360 starts at pixel 999, 199 and measures 302 by 102.
  for (const [x1, y1, x2, y2] of rects)
    context.fillRect(
      (x1 - left) * scale - 1,
      (top - y2) * scale - 1,
      (x2 - x1) * scale + 2,
      (y2 - y1) * scale + 2,
    )
  const blob = await new Promise<Blob | null>(resolve => surface.toBlob(resolve, 'image/jpeg', QUALITY))
  release(surface)
  if (!blob) throw new Error('The page is too large for a picture')
  return new Uint8Array(await blob.arrayBuffer())
}

async function becomePicture(
  document: PDFDocument,
  page: PDFPage,
  { view: [x1 = 0, y1 = 0, x2 = 0, y2 = 0] }: PdfPage,
  picture: Uint8Array,
): Promise<void> {
  const { PDFName } = await pdfWriter()
  const { node } = page
  const kept = new Set(['Type', 'Parent', 'MediaBox', 'CropBox', 'Rotate', 'UserUnit'])
  for (const key of node.keys()) if (!kept.has(key.decodeText())) node.delete(key)
  // Set empty rather than deleted: a page without the entry would inherit the resources of the
  // page tree.
  node.set(PDFName.of('Resources'), document.context.obj({}))
  node.set(PDFName.of('Contents'), document.context.obj([]))
  const image = await document.embedJpg(picture)
  // The picture fills the visible box, which needn't begin at 0, 0.
  page.drawImage(image, { x: x1, y: y1, width: x2 - x1, height: y2 - y1 })
}
