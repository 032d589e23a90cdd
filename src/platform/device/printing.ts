// Printing on the phone, where the page's own print call does nothing.
import { fromBase64, toBase64 } from '../../office/pictures/pictures'
import { $ } from '../../shell/base/dom'
import type { PagePdf, PrintPdf } from '../../shell/base/native'
import { _t } from '../../shell/texts/translate'
import { toast } from '../../shell/ui/toast'
import { filePlugin, messageOf, uiPlugin } from './plugins'

/** A print view that is built right before the call needs a moment to be in place. */
const IN_PLACE = 60

const jobName = () => $<HTMLInputElement>('#docName')?.value || document.title || 'Kelvara'

export function printPage(): void {
  setTimeout(() => {
    const job = { name: jobName(), landscape: isLandscape(document.styleSheets) }
    void Promise.resolve(filePlugin()?.print?.(job)).catch((error: unknown) =>
      toast(_t('Chop etib boʻlmadi: {err}', { err: messageOf(error) }), 5000),
    )
  }, IN_PLACE)
}

/** The size of "A4 landscape" or "297mm 210mm". */
export function isLandscapeSize(size: string): boolean {
  if (/landscape/i.test(size)) return true
  const [, width, unit, height, other] = /^([\d.]+)([a-z]+)\s+([\d.]+)([a-z]+)$/i.exec(size.trim()) ?? []
  return unit !== undefined && unit === other && Number(width) > Number(height)
}

/** The page rules say it: editors write one for each document. */
function isLandscape(sheets: Iterable<CSSStyleSheet>): boolean {
  return [...sheets].some(sheet => {
    try {
      return [...sheet.cssRules].some(
        rule =>
          rule instanceof CSSPageRule &&
          !rule.selectorText &&
          isLandscapeSize(rule.style.getPropertyValue('size')),
      )
    } catch {
      return false // The rules of a foreign sheet can't be read.
    }
  })
}

export const pagePdf: PagePdf = async (name, landscape = false, paper) => {
  const page = {
    name: name || 'Kelvara',
    landscape,
    ...(paper && { wMils: paper.wMils, hMils: paper.hMils }),
  }
  try {
    const answer = await uiPlugin()?.pagePdf?.(page)
    return answer?.data ? fromBase64(answer.data) : null
  } catch (error) {
    console.warn('The phone could not make a PDF of the page', error)
    return null
  }
}

export const printPdf: PrintPdf = async (name, data) =>
  filePlugin()?.printPdf?.({ name, data: toBase64(data) })
