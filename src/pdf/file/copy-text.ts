// The text of the current page for the clipboard.
import { _t } from '../../shell/texts/translate'
import { toast } from '../../shell/ui/toast'
import type { TextContent } from '../lib/engine'
import { readText } from '../lib/page-text'
import type { PdfScreen } from '../screen/screen'

export async function copyPageText({ file, view }: PdfScreen): Promise<void> {
  if (!file) return
  // Kept before the first wait, so that the message names the page that was read even if the
  // reader has turned to another meanwhile.
  const n = view.current
  try {
    const text = linesOf(await readText(await file.pdf.getPage(n)))
    if (!text) return toast(_t('Bu sahifada matn yoʻq (skaner yoki rasm boʻlishi mumkin)'), 3500)
    await navigator.clipboard.writeText(text)
    toast(_t('{n}-sahifa matni nusxalandi', { n }))
  } catch (error) {
    console.warn('The text was not copied', error)
    toast(_t('Nusxalab boʻlmadi'), 3000)
  }
}

/** All pages, also those that aren't drawn. */
export async function copyAllText({ file }: PdfScreen): Promise<void> {
  if (!file) return
  try {
    const pages: string[] = []
    for (let n = 1; n <= file.pdf.numPages; n++)
      pages.push(linesOf(await readText(await file.pdf.getPage(n))))
    // Pages without text leave no gap of blank lines here, yet they count in the number that the
    // message gives.
    const text = pages.filter(Boolean).join('\n\n')
    if (!text) return toast(_t('Bu sahifada matn yoʻq (skaner yoki rasm boʻlishi mumkin)'), 3500)
    await navigator.clipboard.writeText(text)
    toast(_t('{n} ta sahifa matni nusxalandi', { n: pages.length }))
  } catch (error) {
    console.warn('The text was not copied', error)
    toast(_t('Nusxalab boʻlmadi'), 3000)
  }
}

/**
 * Pieces are joined without a separator, and a line ends only where hasEOL says so. Items without
 * str add nothing. Blanks before a line end go, so "a " with hasEOL followed by "b" gives "a" and
 * "b" on two lines.
 */
const linesOf = ({ items }: TextContent): string =>
  items
    .map(item => ('str' in item ? item.str + (item.hasEOL ? '\n' : '') : ''))
    .join('')
    .replace(/[ \t]+\n/g, '\n')
    .trim()
