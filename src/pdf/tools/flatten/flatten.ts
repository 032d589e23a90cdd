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
  /**
   * Nothing is left to be filled in. The paper stays a file: all that can be seen on it stays, wherever it is shown, and
   * notes keep their words.
   */
  dropForm?: boolean
  /** Of a form that is dropped only the fields become a part of the page. */
  keepMarks?: boolean
  /** What is only shown on screens is taken as well, and what has no picture is left to the reader. */
  asOnScreen?: boolean
}

const HIDDEN = 2
const PRINT = 4
const NO_ROTATE = 16
const NO_VIEW = 32

interface Placed {
  one: PDFObject
  annotation: PDFDict
  kind: string
  flags: number
  box: number[]
}

/** Bytes that can't be taken apart come back as they are. */
export async function flattenForPrint(bytes: Uint8Array, options: FlattenOptions = {}): Promise<Uint8Array> {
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
    const placed = annotations.asArray().flatMap((one): Placed | [] => {
      const annotation = context.lookup(one)
      if (!(annotation instanceof PDFDict)) return []
      return {
        one,
        annotation,
        kind: nameOf(writer, annotation, 'Subtype'),
        flags: Number(`${annotation.lookup(PDFName.of('F')) ?? 0}`),
        box: numbersOf(writer, annotation.lookup(PDFName.of('Rect'))),
      }
    })
    const operators: string[] = []
    const left: PDFObject[] = []
    for (const [at, { one, annotation, kind, flags, box }] of placed.entries()) {
      const fate = fateOf(placed, at, options)
      if (fate === 'stays') left.push(one)
      if (fate !== 'drawn') continue
      const appearance = await appearanceOf(writer, document, annotation, text, isStale)
      const place = appearance && box.length === 4 && fitted(writer, appearance, box)
      if (!place) {
        // Readers may have a picture of their own for it.
        if (kind !== 'Widget' || options.asOnScreen) left.push(one)
        continue
      }
      // Readers forgive in an annotation what they don't in a page.
      appearance.dict.set(PDFName.of('Type'), PDFName.of('XObject'))
      appearance.dict.set(PDFName.of('Subtype'), PDFName.of('Form'))
      const name = page.node.newXObject('KvFlat', appearance.ref)
      const turn = kind === 'Text' || flags & NO_ROTATE ? uprightOn(page.getRotation().angle, box) : ''
      operators.push(`q ${turn}${place} cm ${name} Do Q`)
    }
    if (operators.length === 0 && !(options.dropForm && left.length < placed.length)) continue
    changed = true
    if (operators.length > 0) addContent(writer, context, page.node, operators.join('\n'))
    // The window for the words of a mark goes with it.
    const gone = new Set(placed.map(({ one }) => one).filter(one => !left.includes(one)))
    const rest = left.filter(one => {
      const parent = (context.lookup(one) as PDFDict).get(PDFName.of('Parent'))
      return !parent || !gone.has(parent)
    })
    page.node.set(PDFName.of('Annots'), context.obj(rest))
  }
  if (options.dropForm && form) {
    catalog.delete(PDFName.of('AcroForm'))
    changed = true
  }
  text.finish()
  return changed ? document.save({ updateFieldAppearances: false }) : bytes
}

function fateOf(
  placed: readonly Placed[],
  at: number,
  { keepLinks, dropForm, keepMarks, asOnScreen }: FlattenOptions,
): 'drawn' | 'stays' | 'gone' {
  const { kind = '', flags = 0, box = [] } = placed[at] ?? {}
  if (kind === 'Link') return keepLinks ? 'stays' : 'gone'
  const isHidden = (flags & HIDDEN) > 0
  const [onPaper, onScreen] = [!isHidden && (flags & PRINT) > 0, !isHidden && (flags & NO_VIEW) === 0]
  if (!dropForm) return kind !== 'Popup' && (asOnScreen ? onScreen : onPaper) ? 'drawn' : 'gone'
  const isSeen = onPaper || onScreen
  if (kind === 'Widget') return isSeen ? 'drawn' : 'gone'
  if (!isSeen || kind === 'Popup' || kind === 'Text') return 'stays'
  // What lies below a field must not come to cover it.
  const isBelow = () => placed.slice(at + 1).some(other => other.kind === 'Widget' && overlap(other.box, box))
  return !keepMarks || isBelow() ? 'drawn' : 'stays'
}

/** Corners of a box are written in any order. */
const overlap = (a: readonly number[], b: readonly number[]): boolean =>
  [0, 1].every(side => {
    const [p = 0, q = 0, r = 0, s = 0] = [a[side], a[side + 2], b[side], b[side + 2]]
    return Math.min(p, q) < Math.max(r, s) && Math.min(r, s) < Math.max(p, q)
  })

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
