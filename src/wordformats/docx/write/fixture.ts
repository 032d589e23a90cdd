// For tests: a page as the editor has it, written as a Word file and read back.
import { type OfficePackage, openPackage } from '../../../office/package/package'
import { sanitizeHtml } from '../../../richtext/foreign/sanitize'
import { type ExportSettings, exportSettings, freshSettings } from '../../../richtext/model/page-settings'
import { readDocx } from '../read/read-docx'
import { type WriteOptions, writeDocx } from './write-docx'

let sheet: Promise<unknown> | undefined

/** A page with this content, laid out by the document's own style sheet. It takes the place of the last one. */
export async function livePage(html: string): Promise<HTMLElement> {
  sheet ??= new Promise((resolve, reject) => {
    const link = document.createElement('link')
    link.rel = 'stylesheet'
    link.href = new URL('../../../wordproc/layout/document.css', import.meta.url).href
    link.onload = resolve
    link.onerror = reject
    document.head.append(link)
  })
  await sheet
  document.querySelector('.page')?.remove()
  const page = document.createElement('div')
  page.className = 'page'
  page.innerHTML = html
  document.body.append(page)
  return page
}

export const write = async (
  html: string,
  settings: Partial<ExportSettings> = {},
  options?: WriteOptions,
): Promise<Uint8Array<ArrayBuffer>> =>
  writeDocx(await livePage(html), { ...exportSettings(freshSettings(), 'Hujjat'), ...settings }, options)

export const written = async (...of: Parameters<typeof write>): Promise<OfficePackage> =>
  openPackage(await write(...of))

/** The document that comes back when one is written and read again. */
export const again = async (html: string): Promise<string> =>
  sanitizeHtml((await readDocx(await write(html))).html)

/** Markup without the look of its elements; the first numbers of lists stay. */
export const bare = (html: string): string =>
  html
    .replace(/style="[^"]*(counter-reset:ml \d+)[^"]*"/g, 'style="$1"')
    .replace(
      / (style="(?!counter)[^"]*"|(contenteditable|data-own|data-letters|data-below|data-alone)="[^"]*")/g,
      '',
    )
