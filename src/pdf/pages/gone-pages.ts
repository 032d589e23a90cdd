// What pages leave behind when they go: pictures in the lists of other pages, and the words that were read out for them.
import { type PDFDocument, type PDFObject, type PDFPage, pdfWriter } from '../lib/writer'
import { dropSharedPictures, picturesOf } from '../tools/shared-pictures'

/** What parts of the text's structure say to those who can't see them. */
const SPOKEN = ['Alt', 'ActualText', 'E', 'T']

export async function withoutTraces(
  document: PDFDocument,
  gone: readonly PDFPage[],
  kept: Iterable<PDFPage>,
): Promise<void> {
  const { PDFDict, PDFName } = await pdfWriter()
  const pictures = new Set<PDFObject>()
  for (const page of gone) for (const picture of await picturesOf(page)) pictures.add(picture)
  try {
    await dropSharedPictures(document, pictures, kept)
  } catch (error) {
    // A drawing that can't be read may show any of them.
    console.warn('Pictures of pages that are gone stay in the file', error)
  }
  const refs = new Set<PDFObject | undefined>(gone.map(({ ref }) => ref))
  for (const [, object] of document.context.enumerateIndirectObjects())
    if (object instanceof PDFDict && refs.has(object.get(PDFName.of('Pg'))))
      for (const name of SPOKEN) object.delete(PDFName.of(name))
}
