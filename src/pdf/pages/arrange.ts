// Gives a document its pages in another order: some turned, some left out, some twice. What belongs to the document as
// a whole goes along: fields and outline entries of pages that go are taken out, the others stay as they are.
import {
  loadForWriting,
  type PDFDocument,
  type PDFPage,
  type PDFRef,
  pdfWriter,
  type Writer,
} from '../lib/writer'
import { labelPages, pageLabels } from '../tools/join/page-labels'
import { goingWith, withoutPlaces } from '../tools/kept-fields'
import { dropUnreached } from '../tools/reached'
import { withoutTraces } from './gone-pages'
import { withoutEntriesTo } from './kept-outline'
import { secondPage } from './second-page'

export interface PlacedPage {
  /** Counts from 0, in the order of the document. */
  page: number
  /** In degrees, clockwise, on top of the turn that the page has. */
  turn?: number
}

/** Page trees hand these down to their pages. */
const INHERITED = ['Resources', 'MediaBox', 'CropBox', 'Rotate']

export async function arrangePages(document: PDFDocument, order: readonly PlacedPage[]): Promise<void> {
  const writer = await pdfWriter()
  const { PDFDict, PDFName, PDFNumber } = writer
  const { context, catalog } = document
  const pages = document.getPages()
  const used = new Set<PDFPage>()
  const labels = pageLabels(writer, document)
  const placed = order.flatMap(({ page: index, turn = 0 }): PDFRef[] => {
    const page = pages[index]
    if (!page) return []
    const isSecond = used.has(page)
    if (!isSecond) takeAlong(writer, page)
    used.add(page)
    const ref = isSecond ? secondPage(writer, context, page) : page.ref
    const node = context.lookup(ref, PDFDict)
    if (turn % 360 !== 0)
      node.set(PDFName.of('Rotate'), PDFNumber.of((((page.getRotation().angle + turn) % 360) + 360) % 360))
    return [ref]
  })
  if (placed.length === 0) throw new Error('A document needs a page')

  const gone = pages.filter(page => !used.has(page))
  if (gone.length > 0) {
    const refs = new Set(gone.map(({ ref }) => ref))
    withoutEntriesTo(writer, document, refs)
    withoutPlaces(writer, document, goingWith(writer, gone, [...used]))
    await withoutTraces(document, gone, used)
    // Links that lead here lead nowhere from now on.
    for (const ref of refs) context.delete(ref)
  }

  const root = catalog.Pages()
  const rootRef = catalog.get(PDFName.of('Pages')) as PDFRef
  for (const name of INHERITED) root.delete(PDFName.of(name))
  root.set(PDFName.of('Kids'), context.obj(placed))
  root.set(PDFName.of('Count'), PDFNumber.of(placed.length))
  for (const ref of placed) context.lookup(ref, PDFDict).set(PDFName.of('Parent'), rootRef)
  labelPages(
    writer,
    document,
    order.flatMap(({ page }) => (pages[page] ? [labels[page]] : [])),
  )
  await dropUnreached(document)
}

function takeAlong({ PDFName }: Writer, { node }: PDFPage): void {
  for (const name of INHERITED) {
    const key = PDFName.of(name)
    const value = node.get(key) ?? node.getInheritableAttribute(key)
    if (value) node.set(key, value)
  }
}

/** The bytes of a document with these pages. */
export async function arranged(plain: Uint8Array, order: readonly PlacedPage[]): Promise<Uint8Array> {
  const document = await loadForWriting(plain)
  await arrangePages(document, order)
  return document.save({ addDefaultPage: false, updateFieldAppearances: false })
}
