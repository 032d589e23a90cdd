// The library that changes and writes PDF files, brought in on first need.
import type * as Library from '@cantoo/pdf-lib'
import { loadScriptOnce } from '../../shell/start/load-script'
import { published } from '../../shell/start/publish'
import { _t } from '../../shell/texts/translate'
import { plainFile } from '../crypt/plain-file'

export type Writer = typeof Library
export type {
  PDFArray,
  PDFContext,
  PDFDict,
  PDFDocument,
  PDFName,
  PDFObject,
  PDFPage,
  PDFRef,
} from '@cantoo/pdf-lib'

const WRITER = 'KelvaraPdfWriter'

/** The file can be shown, but is built in a way that nothing can be changed in it. */
export class UnwritableError extends Error {}

export async function pdfWriter(): Promise<Writer> {
  if (!published(WRITER)) await loadScriptOnce('scripts/pdf-writer.js')
  const writer = published<Writer>(WRITER)
  if (!writer) throw new Error('scripts/pdf-writer.js')
  return writer
}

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
