// What the engine leaves open when it writes values, for other readers. Where a field has several boxes on the pages, it
// writes the value into the boxes, not the field. Letters that the font of the form lacks, such as Cyrillic ones, get no
// picture: readers are asked to draw them, and many then show an empty field.
import { textStore } from '../../fonts/embed-text'
import {
  loadForWriting,
  type PDFArray,
  type PDFDict,
  type PDFDocument,
  type PDFObject,
  pdfWriter,
  type Writer,
} from '../../lib/writer'
import { drawnValue, inherited } from '../field-value'

const DEEPEST = 20

/** `before` is the file without the values. */
export async function finishedValues(bytes: Uint8Array, before: Uint8Array): Promise<Uint8Array> {
  try {
    const writer = await pdfWriter()
    const document = await writer.PDFDocument.load(bytes, { updateMetadata: false })
    const form = document.catalog.lookup(writer.PDFName.of('AcroForm'))
    if (!(form instanceof writer.PDFDict)) return bytes
    const moved = moveIn(writer, form.lookup(writer.PDFName.of('Fields')), 0)
    const isAsking = asksReaders(writer, document)
    const isWhole = isAsking && (await drawMissing(writer, document))
    // Readers that draw all fields anew would lose the letters again. A form that asked for it from the start needs it.
    if (isWhole && !asksReaders(writer, await loadForWriting(before)))
      form.delete(writer.PDFName.of('NeedAppearances'))
    return moved || isAsking ? await document.save({ updateFieldAppearances: false }) : bytes
  } catch (error) {
    console.warn('Values stay as the engine wrote them', error)
    return bytes
  }
}

function asksReaders({ PDFDict, PDFName }: Writer, { catalog }: PDFDocument): boolean {
  const form = catalog.lookup(PDFName.of('AcroForm'))
  return form instanceof PDFDict && `${form.lookup(PDFName.of('NeedAppearances'))}` === 'true'
}

/** True when every text that had no picture has one now. */
async function drawMissing(writer: Writer, document: PDFDocument): Promise<boolean> {
  const { PDFDict, PDFName } = writer
  const store = await textStore(document)
  let whole = true
  for (const { node } of document.getPages())
    for (const item of node.Annots()?.asArray() ?? []) {
      const box = document.context.lookup(item)
      if (!(box instanceof PDFDict) || box.has(PDFName.of('AP'))) continue
      if (/^(?:undefined|\(\)|<(?:feff)?>)$/i.test(`${inherited(writer, box, 'V')}`)) continue
      const kind = inherited(writer, box, 'FT')
      if (kind !== PDFName.of('Tx') && kind !== PDFName.of('Ch')) continue
      const picture = await drawnValue(writer, document, box, store)
      if (picture) box.set(PDFName.of('AP'), document.context.obj({ N: picture.ref }))
      else whole = false
    }
  store.finish()
  return whole
}

/** True when a value was moved. */
function moveIn(writer: Writer, fields: PDFObject | undefined, depth: number): boolean {
  if (!(fields instanceof writer.PDFArray) || depth > DEEPEST) return false
  const key = (name: string) => writer.PDFName.of(name)
  let moved = false
  for (const field of dictionaries(writer, fields)) {
    const kids = field.lookup(key('Kids'))
    if (!(kids instanceof writer.PDFArray)) continue
    for (const kid of dictionaries(writer, kids)) {
      const value = kid.get(key('V'))
      if (!value || kid.has(key('T'))) continue
      field.set(key('V'), value)
      kid.delete(key('V'))
      moved = true
    }
    moved = moveIn(writer, kids, depth + 1) || moved
  }
  return moved
}

const dictionaries = (writer: Writer, array: PDFArray): PDFDict[] =>
  Array.from({ length: array.size() }, (_, i) => array.lookup(i)).filter(
    item => item instanceof writer.PDFDict,
  )
