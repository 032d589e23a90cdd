// What the engine leaves open when it writes values, for other readers. Where a field has several boxes on the pages, it
// writes the value into the boxes, not the field. Letters that the font of the form lacks, such as Cyrillic ones, get no
// picture: readers are asked to draw them, and many then show an empty field.
import { appendHidden } from '../../crypt/append'
import { opened } from '../../crypt/decrypt'
import { objectsOf } from '../../crypt/objects'
import { unlock } from '../../crypt/unlock'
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
import type { FormValues } from '../opening/open-file'

const DEEPEST = 20

/** The same for a protected file, which stays behind its lock. */
export async function finishedHidden(
  bytes: Uint8Array,
  before: Uint8Array,
  password?: string,
  typed: FormValues = {},
): Promise<Uint8Array> {
  try {
    const unlocked = await unlock(bytes, password)
    if (!unlocked) return bytes
    const plain = await opened(bytes, unlocked)
    const finished = await finishedValues(plain, await opened(before, unlocked), true, typed)
    const added = [...objectsOf(finished.subarray(plain.length))].filter(
      ({ value }) => !(value instanceof Map && value.get('/Type') === '/XRef'),
    )
    return added.length > 0 ? await appendHidden(bytes, unlocked, added) : bytes
  } catch (error) {
    console.warn('Values stay as the engine wrote them', error)
    return bytes
  }
}

/** `before` is the file without the values, `typed` what the user filled in. `adds` leaves all that was there in its place, so that signatures stay whole. */
export async function finishedValues(
  bytes: Uint8Array,
  before: Uint8Array,
  adds = false,
  typed: FormValues = {},
): Promise<Uint8Array> {
  try {
    const writer = await pdfWriter()
    const document = await writer.PDFDocument.load(bytes, {
      updateMetadata: false,
      forIncrementalUpdate: adds,
    })
    const form = document.catalog.lookup(writer.PDFName.of('AcroForm'))
    if (!(form instanceof writer.PDFDict)) return bytes
    const added = addMissing(writer, document, typed)
    const moved = moveIn(writer, form.lookup(writer.PDFName.of('Fields')), 0) || added
    // Whether the engine could say so or not: a form may stand where it can't write that readers have to draw.
    const { drawn, missing } = await drawMissing(writer, document)
    const isAsking = asksReaders(writer, document)
    // Readers that draw all fields anew would lose the letters again. A form that asked for it from the start needs it.
    if (isAsking && missing === 0 && !asksReaders(writer, await loadForWriting(before)))
      form.delete(writer.PDFName.of('NeedAppearances'))
    if (!moved && drawn === 0 && !isAsking) return bytes
    return adds
      ? await document.commit({ useObjectStreams: false })
      : await document.save({ updateFieldAppearances: false })
  } catch (error) {
    console.warn('Values stay as the engine wrote them', error)
    return bytes
  }
}

function asksReaders({ PDFDict, PDFName }: Writer, { catalog }: PDFDocument): boolean {
  const form = catalog.lookup(PDFName.of('AcroForm'))
  return form instanceof PDFDict && `${form.lookup(PDFName.of('NeedAppearances'))}` === 'true'
}

/** The engine leaves out what was typed into fields for passwords. True when anything was. */
function addMissing(writer: Writer, { context }: PDFDocument, typed: FormValues): boolean {
  const { PDFDict, PDFHexString, PDFName, PDFRef, PDFString } = writer
  const plain = (text: string) => text.replace(/\s+/g, ' ')
  let added = false
  for (const [id, { value }] of Object.entries(typed)) {
    const [, number, generation] = /^(\d+)R(\d*)$/.exec(id) ?? []
    const box = number && context.lookup(PDFRef.of(Number(number), Number(generation)))
    if (!(box instanceof PDFDict) || typeof value !== 'string') continue
    if (inherited(writer, box, 'FT') !== PDFName.of('Tx')) continue
    const written = inherited(writer, box, 'V')
    const text = written instanceof PDFHexString || written instanceof PDFString ? written.decodeText() : ''
    if (plain(text) === plain(value)) continue
    box.set(PDFName.of('V'), PDFHexString.fromText(value))
    // Its picture shows the old value.
    box.delete(PDFName.of('AP'))
    added = true
  }
  return added
}

/** Gives a picture to every text that has none. */
async function drawMissing(
  writer: Writer,
  document: PDFDocument,
): Promise<{ drawn: number; missing: number }> {
  const { PDFDict, PDFName } = writer
  const store = await textStore(document)
  let [drawn, missing] = [0, 0]
  for (const { node } of document.getPages())
    for (const item of node.Annots()?.asArray() ?? []) {
      const box = document.context.lookup(item)
      if (!(box instanceof PDFDict) || box.has(PDFName.of('AP'))) continue
      if (/^(?:undefined|\(\)|<(?:feff)?>)$/i.test(`${inherited(writer, box, 'V')}`)) continue
      const kind = inherited(writer, box, 'FT')
      if (kind !== PDFName.of('Tx') && kind !== PDFName.of('Ch')) continue
      const picture = await drawnValue(writer, document, box, store)
      if (picture) {
        box.set(PDFName.of('AP'), document.context.obj({ N: picture.ref }))
        drawn++
      } else missing++
    }
  store.finish()
  return { drawn, missing }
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
