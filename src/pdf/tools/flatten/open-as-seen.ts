// Opens a file from which pictures of pages are made. The library draws fields above everything else, which would hide the
// signature on a field; so there both become a part of the page first, in their order.

import { decryptPdf } from '../../crypt/decrypt'
import { isProtected } from '../../crypt/security'
import { isSigned } from '../../drawing/covered-fields'
import { annotationsOf } from '../../lib/annotations'
import { openPdf, type PdfDocument } from '../../lib/engine'
import { flattenForPrint } from './flatten'

export async function openAsSeen(bytes: Uint8Array, password?: string): Promise<PdfDocument | undefined> {
  const pdf = (await openPdf(bytes, { password }))?.pdf
  if (!pdf || !(await hasSignedFields(pdf))) return pdf
  try {
    const plain = isProtected(bytes) ? await decryptPdf(bytes, password) : bytes
    const flat = plain && (await openPdf(await flattenForPrint(plain, { asOnScreen: true })))
    if (!flat) return pdf
    await pdf.loadingTask.destroy()
    return flat.pdf
  } catch (error) {
    console.warn('What lies over fields may be hidden', error)
    return pdf
  }
}

async function hasSignedFields(pdf: PdfDocument): Promise<boolean> {
  for (let n = 1; n <= pdf.numPages; n++) {
    const page = await pdf.getPage(n).catch(() => undefined) // Others can be read.
    const all = page ? await annotationsOf(page, { intent: 'display' }) : []
    if (all.some(one => isSigned(one, all))) return true
  }
  return false
}
