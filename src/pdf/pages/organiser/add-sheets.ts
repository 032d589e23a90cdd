// Pages that come into the list from elsewhere: other PDFs, pictures, empty paper.
import { openPdf } from '../../lib/engine'
import { pdfWriter } from '../../lib/writer'
import { loadForeign } from '../../tools/added/foreign'
import { documentOfPictures, isPicture } from '../../tools/added/picture-pages'
import { isPdf } from '../../tools/added/run-input'
import { type Sheet, type Source, sheetsOf } from './plan'

/**
 * Gives a list of one source or none, so that callers can join the results without asking whether
 * the file could be opened.
 */
async function sourceOf(bytes: Uint8Array, name?: string): Promise<Source[]> {
  const opened = await openPdf(bytes, { isBeside: true })
  return opened ? [{ pdf: opened.pdf, bytes, name }] : []
}

/** A file whose password the user doesn't know gives no pages. */
export async function sourcesOf(files: readonly File[]): Promise<Source[]> {
  // PDFs come first, each as a source of its own; the pictures follow together as one document,
  // wherever they stood among the files. From a.png, b.pdf and c.jpg come b.pdf and then one
  // source holding a and c.
  const sources: Source[] = []
  for (const file of files.filter(isPdf)) {
    const document = await loadForeign(new Uint8Array(await file.arrayBuffer()), file.name)
    if (document)
      sources.push(...(await sourceOf(await document.save({ updateFieldAppearances: false }), file.name)))
  }
  const pictures = files.filter(file => !isPdf(file) && isPicture(file))
  const bytes = pictures.length > 0 && (await documentOfPictures(pictures, 'a4'))
  return bytes ? [...sources, ...(await sourceOf(bytes))] : sources
}

/** As large as the sheet is seen. */
export async function emptyLike(sheet: Sheet): Promise<Source[]> {
  const { PDFDocument } = await pdfWriter()
  const page = await sheet.source.pdf.getPage(sheet.page + 1)
  // The turn goes into the size: a page of 300 × 400 seen turned by 90 degrees gives an empty one
  // of 400 × 300 that needs no turn itself.
  const { width, height } = page.getViewport({ scale: 1, rotation: (page.rotate + sheet.turn) % 360 })
  const document = await PDFDocument.create()
  document.addPage([width, height])
  return sourceOf(await document.save())
}

export const sheetsOfAll = (sources: readonly Source[]): Sheet[] => sources.flatMap(sheetsOf)
