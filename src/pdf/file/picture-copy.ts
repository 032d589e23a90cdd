// A copy of a file whose pages are pictures, for files that can be shown but not taken apart. Each page keeps its space
// and its turn, so marks made on the original land where they were seen.

import { drawPage, release } from '../drawing/draw-page'
import { openPdf } from '../lib/engine'
import { pdfWriter } from '../lib/writer'

const QUALITY = 0.92

export async function picturesOfPages(bytes: Uint8Array, password?: string): Promise<Uint8Array> {
  const { PDFDocument, PDFName, degrees } = await pdfWriter()
  const opened = await openPdf(bytes, { password })
  if (!opened) throw new Error('No password')
  const { pdf } = opened
  try {
    const copy = await PDFDocument.create()
    const dotsPerInch = pdf.numPages > 100 ? 150 : 200
    for (let n = 1; n <= pdf.numPages; n++) {
      const page = await pdf.getPage(n).catch(() => undefined)
      if (!page) {
        // Nobody can read it. Empty, it keeps the numbers of the others.
        copy.addPage()
        continue
      }
      const [x1 = 0, y1 = 0, x2 = 0, y2 = 0] = page.view
      const viewport = page.getViewport({ scale: dotsPerInch / 72, rotation: 0 })
      const { surface, done } = await drawPage(
        page,
        viewport,
        { density: 1, pixels: 24_000_000 },
        { fields: true },
      )
      await done
      const picture = await copy.embedJpg(await jpeg(surface))
      release(surface)
      const sheet = copy.addPage([x2 - x1, y2 - y1])
      sheet.setMediaBox(x1, y1, x2 - x1, y2 - y1)
      sheet.drawImage(picture, { x: x1, y: y1, width: x2 - x1, height: y2 - y1 })
      sheet.setRotation(degrees(page.rotate))
      if (page.userUnit !== 1) sheet.node.set(PDFName.of('UserUnit'), copy.context.obj(page.userUnit))
      page.cleanup()
    }
    return await copy.save()
  } finally {
    await pdf.loadingTask.destroy()
  }
}

async function jpeg(surface: HTMLCanvasElement): Promise<Uint8Array> {
  const blob = await new Promise<Blob | null>(resolve => surface.toBlob(resolve, 'image/jpeg', QUALITY))
  if (!blob) throw new Error('The page is too large for a picture')
  return new Uint8Array(await blob.arrayBuffer())
}
