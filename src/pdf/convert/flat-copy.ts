// A copy in which filled fields, signatures and other marks are a part of their pages, as everyone sees them: only what is on a
// page goes into another document.

import { decryptPdf } from '../crypt/decrypt'
import type { OpenFile } from '../file/opening/open-file'
import { valuesOf, withDrawnSigns } from '../file/values'
import { annotationsOf } from '../lib/annotations'
import { openPdf, type PdfDocument } from '../lib/engine'
import { flattenForPrint } from '../tools/flatten/flatten'

export interface FlatCopy {
  pdf: PdfDocument
  close(): Promise<void>
}

/** A file without such marks, or one that can't be taken apart, serves as it is. */
export async function flatCopy(file: OpenFile): Promise<FlatCopy> {
  const asItIs = { pdf: file.pdf, close: async () => {} }
  if (!(await hasMarks(file.pdf))) return asItIs
  try {
    const filled = valuesOf(file) ? await withDrawnSigns(file, () => file.pdf.saveDocument()) : file.bytes
    const plain = file.isProtected ? await decryptPdf(filled, file.password) : filled
    const opened = plain && (await openPdf(await flattenForPrint(plain, { keepLinks: true, dropForm: true })))
    return opened ? { pdf: opened.pdf, close: () => opened.pdf.loadingTask.destroy() } : asItIs
  } catch (error) {
    console.warn('Fields and marks are left out', error)
    return asItIs
  }
}

async function hasMarks(pdf: PdfDocument): Promise<boolean> {
  for (let n = 1; n <= pdf.numPages; n++) {
    const page = await pdf.getPage(n).catch(() => undefined) // Others can be read.
    const marks = page ? await annotationsOf(page) : []
    if (marks.some(({ subtype }) => subtype !== 'Link' && subtype !== 'Popup')) return true
  }
  return false
}
