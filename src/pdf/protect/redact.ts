// Blacks out places of pages for good. Such a page becomes a picture of itself: nothing of what stood on it, neither
// text nor pictures nor fields, stays in the file.
import { openPdf, type PdfPage } from '../lib/engine'
import {
  loadForWriting,
  type PDFDocument,
  type PDFArray as PDFList,
  type PDFObject,
  type PDFPage,
  type PDFRef,
  pdfWriter,
} from '../lib/writer'
import type { Rect } from '../marks/mark'
import type { Tell } from '../tools/progress'
import { dropUnreached } from '../tools/reached'
import { drawPage, release } from '../view/draw-page'
import { dropSharedPictures, picturesOf } from './shared-pictures'

export interface Redaction {
  /** Counts from 1. */
  page: number
  rect: Rect
}

const DOTS = 200 / 72
const QUALITY = 0.92
const MOST_PIXELS = 24_000_000

export const pagesOf = (places: readonly Redaction[]): number[] =>
  [...new Set(places.map(({ page }) => page))].sort((a, b) => a - b)

export async function redacted(
  bytes: Uint8Array,
  places: readonly Redaction[],
  tell: Tell = async () => {},
): Promise<Uint8Array> {
  const { PDFName } = await pdfWriter()
  const opened = await openPdf(bytes.slice())
  if (!opened) throw new Error('The file is protected')
  const { pdf } = opened
  try {
    const document = await loadForWriting(bytes)
    const pages = pagesOf(places)
    const pictures = new Set<PDFObject>()
    for (const [at, number] of pages.entries()) {
      await tell(at + 1, pages.length)
      const source = await pdf.getPage(number)
      const rects = places.filter(({ page }) => page === number).map(({ rect }) => rect)
      const page = document.getPage(number - 1)
      for (const picture of await picturesOf(page)) pictures.add(picture)
      await becomePicture(document, page, source, await blackened(source, rects))
      source.cleanup()
    }
    await dropSharedPictures(document, pictures)
    // The tree of the text's structure may hold the removed words.
    for (const key of ['StructTreeRoot', 'MarkInfo']) document.catalog.delete(PDFName.of(key))
    await dropUnreached(document)
    return await document.save({ updateFieldAppearances: false })
  } finally {
    await pdf.loadingTask.destroy()
  }
}

async function blackened(page: PdfPage, rects: readonly Rect[]): Promise<Uint8Array> {
  const viewport = page.getViewport({ scale: DOTS, rotation: 0 })
  const { surface, done } = await drawPage(
    page,
    viewport,
    { density: 1, pixels: MOST_PIXELS },
    { fields: true },
  )
  await done
  const [left = 0, , , top = 0] = page.view
  const scale = (surface.width / viewport.width) * DOTS
  const context = surface.getContext('2d')
  if (!context) throw new Error('The page can’t be drawn')
  context.resetTransform()
  context.fillStyle = '#000'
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
  await dropFields(document, page)
  const { node } = page
  const kept = new Set(['Type', 'Parent', 'MediaBox', 'CropBox', 'Rotate', 'UserUnit'])
  for (const key of node.keys()) if (!kept.has(key.decodeText())) node.delete(key)
  node.set(PDFName.of('Resources'), document.context.obj({}))
  node.set(PDFName.of('Contents'), document.context.obj([]))
  const image = await document.embedJpg(picture)
  page.drawImage(image, { x: x1, y: y1, width: x2 - x1, height: y2 - y1 })
}

/** A field that loses its last place goes, with its value and its look. */
async function dropFields({ catalog, context }: PDFDocument, page: PDFPage): Promise<void> {
  const { PDFArray, PDFDict, PDFName, PDFRef } = await pdfWriter()
  const lost = new Set(page.node.Annots()?.asArray())
  const form = catalog.lookup(PDFName.of('AcroForm'))
  if (lost.size === 0 || !(form instanceof PDFDict)) return
  const seen = new Set<PDFRef>()

  /** Whether something of the field is left. */
  const prune = (ref: PDFRef): boolean => {
    if (lost.has(ref)) return false
    const field = context.lookup(ref)
    if (seen.has(ref) || !(field instanceof PDFDict)) return true
    seen.add(ref)
    const kids = field.lookup(PDFName.of('Kids'))
    if (!(kids instanceof PDFArray)) return true
    return pruneList(kids) > 0
  }
  const pruneList = (list: PDFList): number => {
    for (let at = list.size() - 1; at >= 0; at--) {
      const ref = list.get(at)
      if (ref instanceof PDFRef && !prune(ref)) list.remove(at)
    }
    return list.size()
  }
  const fields = form.lookup(PDFName.of('Fields'))
  if (fields instanceof PDFArray) pruneList(fields)
}
