// PDF files as they are opened for changes.
import type * as Library from '@cantoo/pdf-lib'
import { pdfWriter } from '../../print/pdf-writer'
import { _t } from '../../shell/texts/translate'
import { objectsOf } from '../crypt/objects'
import { plainFile } from '../crypt/plain-file'

export type {
  PDFArray,
  PDFContext,
  PDFDict,
  PDFDocument,
  PDFName,
  PDFObject,
  PDFPage,
  PDFPageLeaf,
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
    await mendStreams(document, file)
    await dropEmptyFields(document)
    await dropOddNotes(document)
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

/** Where the length of a stream stands elsewhere, the library looks for its end, and takes a last line break for none of it. */
async function mendStreams({ context }: Library.PDFDocument, bytes: Uint8Array): Promise<void> {
  const { PDFName, PDFNumber, PDFRawStream, PDFRef } = await pdfWriter()
  const short = new Map<number, Library.PDFRawStream>()
  for (const [ref, object] of context.enumerateIndirectObjects()) {
    if (!(object instanceof PDFRawStream)) continue
    const length = object.dict.get(PDFName.of('Length'))
    const known = length instanceof PDFRef ? context.lookup(length) : undefined
    if (known instanceof PDFNumber && known.asNumber() > object.contents.length)
      short.set(ref.objectNumber, object)
  }
  if (short.size === 0) return
  for (const { number, generation, data } of objectsOf(bytes)) {
    const stream = short.get(number)
    if (stream && data && data.length > stream.contents.length)
      context.assign(PDFRef.of(number, generation), PDFRawStream.of(stream.dict, data.slice()))
  }
}

/** Nobody could add a field to a form whose list names one that isn't there. */
async function dropEmptyFields({ catalog }: Library.PDFDocument): Promise<void> {
  const { PDFArray, PDFDict, PDFName } = await pdfWriter()
  const form = catalog.lookup(PDFName.of('AcroForm'))
  const fields = form instanceof PDFDict ? form.lookup(PDFName.of('Fields')) : undefined
  if (!(fields instanceof PDFArray)) return
  for (let i = fields.size() - 1; i >= 0; i--) if (!(fields.lookup(i) instanceof PDFDict)) fields.remove(i)
}

/** Nothing could be put on a page whose list of notes is no list. */
async function dropOddNotes(document: Library.PDFDocument): Promise<void> {
  const { PDFArray, PDFName } = await pdfWriter()
  const key = PDFName.of('Annots')
  for (const { node } of document.getPages())
    if (node.has(key) && !(node.lookup(key) instanceof PDFArray)) node.delete(key)
}
