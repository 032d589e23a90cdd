// A copy in which filled fields, signatures and other marks are a part of their pages, as everyone sees them: only what is on a
// page goes into another document.

import { _t } from '../../shell/texts/translate'
import { decryptPdf } from '../crypt/decrypt'
import type { OpenFile } from '../file/opening/open-file'
import { valuesOf, withDrawnSigns } from '../file/values'
import { annotationsOf } from '../lib/annotations'
import { openPdf, type PdfDocument } from '../lib/engine'
import { pagesWithCoveredText } from '../protect/covers'
import type { PdfScreen } from '../screen/screen'
import { flattenForPrint } from '../tools/flatten/flatten'
import { wholeInPlain } from '../tools/new-document'

export interface FlatCopy {
  pdf: PdfDocument
  /** What the user has to know of it; empty when there is nothing. */
  warning: string
  close(): Promise<void>
}

/**
 * With all unsaved work; `why` names what it is for. Undefined when the user was asked for something and refused. A file
 * without marks, or one that can't be taken apart, serves as it is.
 */
export async function flatCopy(
  screen: PdfScreen,
  file: OpenFile,
  why: string,
): Promise<FlatCopy | undefined> {
  const asItIs = { pdf: file.pdf, warning: '', close: async () => {} }
  const isMarked = screen.unsaved.marks.length > 0
  if (!isMarked && !(await hasMarks(file.pdf))) return asItIs
  const plain = isMarked ? await wholeInPlain(screen, why) : await plainOf(file)
  if (isMarked && !plain) return undefined
  try {
    const opened = plain && (await openPdf(await flattenForPrint(plain, { keepLinks: true, dropForm: true })))
    if (!opened) return asItIs
    const warning = coverWarning(await pagesWithCoveredText(plain))
    return { pdf: opened.pdf, warning, close: () => opened.pdf.loadingTask.destroy() }
  } catch (error) {
    console.warn('Fields and marks are left out', error)
    return asItIs
  }
}

async function plainOf(file: OpenFile): Promise<Uint8Array | null> {
  try {
    const filled = valuesOf(file) ? await withDrawnSigns(file, () => file.pdf.saveDocument()) : file.bytes
    return file.isProtected ? await decryptPdf(filled, file.password) : filled
  } catch (error) {
    console.warn('Fields and marks are left out', error)
    return null
  }
}

/** Other documents have no paint over their words. */
const coverWarning = (pages: readonly number[]): string =>
  pages.length > 0
    ? _t('Diqqat: boʻyoq bilan yopilgan yozuv yangi hujjatda yana koʻrinadi (sahifalar: {p}).', {
        p: pages.join(', '),
      })
    : ''

async function hasMarks(pdf: PdfDocument): Promise<boolean> {
  for (let n = 1; n <= pdf.numPages; n++) {
    const page = await pdf.getPage(n).catch(() => undefined) // Others can be read.
    const marks = page ? await annotationsOf(page) : []
    if (marks.some(({ subtype }) => subtype !== 'Link' && subtype !== 'Popup')) return true
  }
  return false
}
