// PDF files as they are opened for changes.
import type * as Library from '@cantoo/pdf-lib'
import { pdfWriter } from '../../print/pdf-writer'
import { _t } from '../../shell/texts/translate'
import { plainFile } from '../crypt/plain-file'

export type {
  PDFArray,
  PDFContext,
  PDFDict,
  PDFDocument,
  PDFName,
  PDFObject,
  PDFPage,
  PDFRawStream,
  PDFRef,
} from '@cantoo/pdf-lib'

export { pdfWriter, type Writer } from '../../print/pdf-writer'

/** The file can be shown, but is built in a way that nothing can be changed in it. */
export class UnwritableError extends Error {}

/** Opens a plain file for changes. One with faults is written anew first, as far as it can be read. */
export async function loadForWriting(bytes: Uint8Array): Promise<Library.PDFDocument> {
  const { PDFDocument } = await pdfWriter()
  const load = async (file: Uint8Array) => {
    const document = await PDFDocument.load(file, { updateMetadata: false })
    if (document.getPageCount() === 0) throw new Error('No pages')
    return document
  }
  try {
    return await load(bytes)
  } catch (fault) {
    try {
      return await load(await plainFile(bytes))
    } catch {
      console.warn('The file can only be shown', fault)
      throw new UnwritableError(_t('Bu PDF tuzilishi nostandart, uni oʻzgartirib boʻlmaydi'))
    }
  }
}
