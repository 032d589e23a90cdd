// The form of a document that loses pages or fields: a field whose last place goes, goes with it.
import type { PDFArray, PDFDict, PDFDocument, PDFObject, PDFPage, Writer } from '../lib/writer'

const DEEPEST = 50

/** What lies on the pages that go, and on none of the others. */
export function goingWith(
  { PDFArray, PDFName, PDFRef }: Writer,
  gone: readonly PDFPage[],
  kept: readonly PDFPage[],
): Set<PDFObject> {
  const marksOf = ({ node }: PDFPage): PDFObject[] => {
    const marks = node.lookup(PDFName.of('Annots'))
    return marks instanceof PDFArray ? marks.asArray().filter(mark => mark instanceof PDFRef) : []
  }
  const staying = new Set(kept.flatMap(marksOf))
  return new Set(gone.flatMap(marksOf).filter(mark => !staying.has(mark)))
}

/** Takes fields, or places of fields, out of the form. */
export function withoutPlaces(
  writer: Writer,
  { context, catalog }: PDFDocument,
  going: ReadonlySet<PDFObject>,
): void {
  const { PDFArray, PDFDict, PDFName, PDFRef } = writer
  const form = catalog.lookup(PDFName.of('AcroForm'))
  const lost = new Set(going)
  if (form instanceof PDFDict) {
    prune(form, 'Fields', 0)
    // The order of calculation names fields that may have gone with their last place.
    prune(form, 'CO', DEEPEST)
  }
  // Comments of people stand in them, and other objects may still name them.
  for (const mark of going) if (mark instanceof PDFRef) context.delete(mark)

  /** True when nothing is left of a list that had something. */
  function prune(of: PDFDict, name: string, depth: number): boolean {
    const list = of.lookup(PDFName.of(name))
    if (!(list instanceof PDFArray) || list.size() === 0) return false
    const left = list.asArray().filter(item => {
      if (lost.has(item)) return false
      const field = context.lookup(item)
      if (!(field instanceof PDFDict && depth < DEEPEST && prune(field, 'Kids', depth + 1))) return true
      lost.add(item)
      return false
    })
    if (left.length < list.size()) of.set(PDFName.of(name), context.obj(left) as PDFArray)
    return left.length === 0
  }
}
