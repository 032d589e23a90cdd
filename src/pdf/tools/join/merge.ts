// Joins files: their pages one after the other, and all that belongs to a document as a whole: its form, outline, layers,
// attached files and structure. What can't go along is named by `left-behind.ts` before.
import { type PDFDocument, type PDFPageLeaf, pdfWriter } from '../../lib/writer'
import { joinFiles } from './joined-files'
import { joinForm, withoutSignatures } from './joined-form'
import { joinLayers } from './joined-layers'
import { joinOutline } from './joined-outline'
import { countOn, joinStructure } from './joined-structure'
import type { Joining } from './joining'
import { withPlacesInLinks } from './named-links'
import { labelPages, pageLabels } from './page-labels'

/** Adds all pages of a document at the end of another. `name` is the file's: its outline stands under it. */
export async function appendDocument(into: PDFDocument, from: PDFDocument, name: string): Promise<void> {
  const writer = await pdfWriter()
  const { PDFObjectCopier, PDFPage } = writer
  await from.flush()
  const labels = [...pageLabels(writer, into), ...pageLabels(writer, from)]
  withPlacesInLinks(writer, from)
  withoutSignatures(writer, from)
  countOn({ writer, into, from })
  const copier = PDFObjectCopier.for(from.context, into.context)
  const pages = from.getPages().map(({ ref }) => {
    const own = copier.copy(ref)
    return PDFPage.of(into.context.lookup(own) as PDFPageLeaf, own, into)
  })
  for (const page of pages) into.addPage(page)
  labelPages(writer, into, labels)
  joinOutline(writer, into, from, pages, name)
  const joining: Joining = { writer, into, from, pages, copy: object => copier.copy(object) }
  joinForm(joining)
  joinLayers(joining)
  joinFiles(joining)
  joinStructure(joining)
}
