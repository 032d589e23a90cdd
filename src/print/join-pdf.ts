// Several PDF files as one, page after page.
import { pdfWriter } from './pdf-writer'

export async function joinPdfs(files: readonly Uint8Array[]): Promise<Uint8Array> {
  const { PDFDocument } = await pdfWriter()
  const joined = await PDFDocument.create()
  for (const file of files) {
    const source = await PDFDocument.load(file)
    // A page belongs to its own document, so pdf-lib needs a copy made for the new one before it
    // can be added.
    for (const page of await joined.copyPages(source, source.getPageIndices())) joined.addPage(page)
  }
  return joined.save()
}
