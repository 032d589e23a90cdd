// Makes annotations and filled fields a part of their pages, for printers and readers that leave them out, and for papers that
// nobody should change any more.

import { drawnValue, inherited } from '../../file/field-value'
import { type TextStore, textStore } from '../../fonts/embed-text'
import { type Appearance, fitted, numbersOf, uprightOn } from '../../lib/fitted'
import {
  loadForWriting,
  type PDFDict,
  type PDFDocument,
  type PDFObject,
  pdfWriter,
  type Writer,
} from '../../lib/writer'
import { addContent } from '../page-content'

export interface FlattenOptions {
  /** They go on leading somewhere. */
  keepLinks?: boolean
  /** Nothing is left to be filled in. */
  dropForm?: boolean
  /** What is only shown on screens is taken as well, and what has no picture is left to the reader. */
  asOnScreen?: boolean
}

const HIDDEN = 2
const PRINT = 4
const NO_ROTATE = 16
const NO_VIEW = 32

/** Bytes that can't be taken apart come back as they are. */
export async function flattenForPrint(
  bytes: Uint8Array,
  { keepLinks = false, dropForm = false, asOnScreen = false }: FlattenOptions = {},
): Promise<Uint8Array> {
  const document = await loadForWriting(bytes).catch(() => undefined)
  if (!document) return bytes
  const writer = await pdfWriter()
  const { PDFArray, PDFDict, PDFName } = writer
  const { context, catalog } = document
  const text = await textStore(document)
  const form = catalog.lookup(PDFName.of('AcroForm'))
  const isStale = form instanceof PDFDict && `${form.lookup(PDFName.of('NeedAppearances'))}` === 'true'
  let changed = false

  for (const page of document.getPages()) {
    const annotations = page.node.lookup(PDFName.of('Annots'))
    if (!(annotations instanceof PDFArray)) continue
    const operators: string[] = []
    const left: PDFObject[] = []
    const links: PDFObject[] = []
    for (const one of annotations.asArray()) {
      const annotation = context.lookup(one)
      if (!(annotation instanceof PDFDict)) continue
      const kind = nameOf(writer, annotation, 'Subtype')
      if (kind === 'Link') links.push(one)
      const flags = Number(`${annotation.lookup(PDFName.of('F')) ?? 0}`)
      if (
        kind === 'Link' ||
        kind === 'Popup' ||
        flags & HIDDEN ||
        !(asOnScreen ? ~flags & NO_VIEW : flags & PRINT)
      )
        continue
      const appearance = await appearanceOf(writer, document, annotation, text, isStale)
      const box = numbersOf(writer, annotation.lookup(PDFName.of('Rect')))
      const place = appearance && box.length === 4 && fitted(writer, appearance, box)
      if (!place) {
        // Readers may have a picture of their own for it.
        if (kind !== 'Widget' || asOnScreen) left.push(one)
        continue
      }
      // Readers forgive in an annotation what they don't in a page.
      appearance.dict.set(PDFName.of('Type'), PDFName.of('XObject'))
      appearance.dict.set(PDFName.of('Subtype'), PDFName.of('Form'))
      const name = page.node.newXObject('KvFlat', appearance.ref)
      const turn = kind === 'Text' || flags & NO_ROTATE ? uprightOn(page.getRotation().angle, box) : ''
      operators.push(`q ${turn}${place} cm ${name} Do Q`)
    }
    if (operators.length === 0) continue
    changed = true
    addContent(writer, context, page.node, operators.join('\n'))
    page.node.set(PDFName.of('Annots'), context.obj([...(keepLinks ? links : []), ...left]))
  }
  if (dropForm && form) {
    catalog.delete(PDFName.of('AcroForm'))
    changed = true
  }
  text.finish()
  return changed ? document.save({ updateFieldAppearances: false }) : bytes
}

const nameOf = ({ PDFName }: Writer, from: PDFDict, key: string): string => {
  const name = from.lookup(PDFName.of(key))
  return name instanceof PDFName ? name.decodeText() : ''
}

/** The picture of an annotation: its own, that of its state, or one made of the value that was filled in. */
async function appearanceOf(
  writer: Writer,
  document: PDFDocument,
  annotation: PDFDict,
  text: TextStore,
  isStale: boolean,
): Promise<Appearance | undefined> {
  const { PDFDict, PDFName, PDFRef, PDFStream } = writer
  const { context } = document
  const pictures = annotation.lookup(PDFName.of('AP'))
  let normal = pictures instanceof PDFDict ? pictures.get(PDFName.of('N')) : undefined
  const states = context.lookup(normal)
  if (states instanceof PDFDict) normal = states.get(PDFName.of(nameOf(writer, annotation, 'AS') || 'Off'))
  const stream = context.lookup(normal)
  const own =
    normal instanceof PDFRef && stream instanceof PDFStream ? { ref: normal, dict: stream.dict } : undefined
  const kind = inherited(writer, annotation, 'FT')
  const isWritten = kind === PDFName.of('Tx') || kind === PDFName.of('Ch')
  if (!isWritten || (own && !isStale)) return own
  return (await drawnValue(writer, document, annotation, text)) ?? own
}
