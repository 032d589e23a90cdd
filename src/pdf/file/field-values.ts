// Where a field has several boxes on the pages, the engine writes its value into the boxes. Other readers look for it
// in the field itself.
import { type PDFArray, type PDFDict, type PDFObject, pdfWriter, type Writer } from '../lib/writer'

const DEEPEST = 20

export async function movedToFields(bytes: Uint8Array): Promise<Uint8Array> {
  try {
    const writer = await pdfWriter()
    const document = await writer.PDFDocument.load(bytes, { updateMetadata: false })
    const form = document.catalog.lookup(writer.PDFName.of('AcroForm'))
    if (!(form instanceof writer.PDFDict) || !moveIn(writer, form.lookup(writer.PDFName.of('Fields')), 0))
      return bytes
    return await document.save({ updateFieldAppearances: false })
  } catch (error) {
    console.warn('Values stay in the boxes of their fields', error)
    return bytes
  }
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
