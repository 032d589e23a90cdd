// PDF files for tests, and their way onto a page.
import { PDFDocument, StandardFonts } from '@cantoo/pdf-lib'
import type { Page } from 'playwright-core'

/** A document with a line on each page, and a field on the first where one is named. */
export async function pdf(lines: readonly string[], field?: string): Promise<Uint8Array> {
  const document = await PDFDocument.create()
  const font = await document.embedFont(StandardFonts.TimesRoman)
  for (const line of lines) document.addPage([300, 400]).drawText(line, { x: 20, y: 300, font, size: 14 })
  if (field) {
    const name = document.getForm().createTextField(field)
    name.setText('Eski')
    name.addToPage(document.getPage(0), { x: 20, y: 200, width: 200, height: 24 })
  }
  return document.save({ useObjectStreams: false })
}

/** Drops a file on the page, as a user does. */
export const drop = (page: Page, bytes: Uint8Array, name: string) =>
  page.evaluate(
    ([content, file]) => {
      const dataTransfer = new DataTransfer()
      dataTransfer.items.add(new File([Uint8Array.from(atob(content), sign => sign.charCodeAt(0))], file))
      document.body.dispatchEvent(new DragEvent('drop', { bubbles: true, cancelable: true, dataTransfer }))
    },
    [Buffer.from(bytes).toString('base64'), name] as const,
  )
