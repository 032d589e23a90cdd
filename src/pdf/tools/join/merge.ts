// Joins files: their pages one after the other, their forms and outlines in one.
import {
  type PDFContext,
  type PDFDict,
  type PDFDocument,
  type PDFObject,
  pdfWriter,
  type Writer,
} from '../../lib/writer'
import { freeName } from './free-name'
import { joinOutline } from './joined-outline'
import { labelPages, pageLabels } from './page-labels'

/** Adds all pages of a document at the end of another. `name` is the file's: its outline stands under it. */
export async function appendDocument(into: PDFDocument, from: PDFDocument, name: string): Promise<void> {
  const writer = await pdfWriter()
  const labels = [...pageLabels(writer, into), ...pageLabels(writer, from)]
  const pages = await into.copyPages(from, from.getPageIndices())
  for (const page of pages) into.addPage(page)
  labelPages(writer, into, labels)
  joinOutline(writer, into, from, pages, name)
  joinForms(
    writer,
    into,
    from,
    pages.map(({ node }) => node),
  )
}

/** Fields belong to the document, not to its pages: those of copied pages are entered anew. */
function joinForms(writer: Writer, into: PDFDocument, from: PDFDocument, pages: readonly PDFDict[]): void {
  const { PDFArray, PDFDict, PDFHexString, PDFName, PDFString } = writer
  const key = (name: string) => PDFName.of(name)
  const source = from.catalog.lookup(key('AcroForm'))
  if (!(source instanceof PDFDict)) return
  const roots = new Set<PDFObject>()
  for (const page of pages) {
    const marks = page.lookup(key('Annots'))
    if (!(marks instanceof PDFArray)) continue
    for (let i = 0; i < marks.size(); i++) {
      const mark = marks.lookup(i)
      if (mark instanceof PDFDict && mark.lookup(key('Subtype')) === key('Widget'))
        roots.add(rootOf(writer, into.context, marks.get(i)))
    }
  }
  const form = into.getForm().acroForm.dict
  const fields = form.lookup(key('Fields'), PDFArray)
  const nameOf = (ref: PDFObject): string | undefined => {
    const field = into.context.lookup(ref)
    const name = field instanceof PDFDict ? field.lookup(key('T')) : undefined
    return name instanceof PDFString || name instanceof PDFHexString ? name.decodeText() : undefined
  }
  const taken = new Set(fields.asArray().map(nameOf))
  for (const root of roots) {
    // Of the same form, filled in by several people, each keeps what is in it.
    const name = nameOf(root)
    const free = name && freeName(name, one => taken.has(one))
    if (free && free !== name) into.context.lookup(root, PDFDict).set(key('T'), PDFHexString.fromText(free))
    taken.add(free)
    fields.push(root)
  }
  // Fonts and looks of the fields, as far as the document has none of its own.
  const copier = writer.PDFObjectCopier.for(from.context, into.context)
  for (const name of ['DR', 'DA'])
    if (!form.has(key(name)) && source.has(key(name)))
      form.set(key(name), copier.copy(source.get(key(name)) as PDFDict))
}

/** The field at the top, under which a box on a page stands. */
function rootOf({ PDFDict, PDFName, PDFRef }: Writer, context: PDFContext, box: PDFObject): PDFObject {
  let root = box
  for (let depth = 0; depth < 20; depth++) {
    const field = context.lookup(root)
    const parent = field instanceof PDFDict ? field.get(PDFName.of('Parent')) : undefined
    if (!(parent instanceof PDFRef)) break
    root = parent
  }
  return root
}
