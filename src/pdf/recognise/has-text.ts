import { isScanned } from '../drawing/scanned'
import type { PdfDocument } from '../lib/engine'

/** Whether there is anything that can be searched and copied. What was written onto a scan doesn't tell what the scan says. */
export async function hasText(pdf: PdfDocument, n: number): Promise<boolean> {
  const page = await pdf.getPage(n)
  const { items } = await page.getTextContent()
  return items.some(item => 'str' in item && item.str.trim() !== '') && !(await isScanned(page))
}
