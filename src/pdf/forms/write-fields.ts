// Fields in the file itself: new ones, other names, and those that go. Functions from bytes to bytes.
import { loadForWriting, type PDFDocument, type PDFObject, type PDFRef, pdfWriter } from '../lib/writer'
import { freeName } from '../tools/join/free-name'
import { withoutPlaces } from '../tools/kept-fields'
import { dropUnreached } from '../tools/reached'
import type { FieldKind } from './kinds'

/** In points of the page; any two corners. */
export type FieldBox = readonly [x1: number, y1: number, x2: number, y2: number]

export interface NewField {
  kind: FieldKind
  /** Counts from 1. */
  page: number
  box: FieldBox
  /**
   * A wish: `withField` returns the name that was really given.
   */
  name: string
  isRequired?: boolean
  /** Explains the field to whoever fills it in. */
  tip?: string
}

const DATE_TIP = 'Sana: kk.oo.yyyy'
/**
 * The library does not redraw fields while saving, so other fields keep their look and a new one
 * has to be drawn before this is called. A document without pages gets none added.
 */
const save = (document: PDFDocument) =>
  document.save({ useObjectStreams: false, addDefaultPage: false, updateFieldAppearances: false })

export async function withField(
  plain: Uint8Array,
  field: NewField,
): Promise<{ bytes: Uint8Array; name: string }> {
  const { AnnotationFlags, degrees, rgb } = await pdfWriter()
  const document = await loadForWriting(plain)
  const form = document.getForm()
  // The library counts pages from 0.
  const page = document.getPage(field.page - 1)
  // Read before the field is made, or its own name would count as taken.
  const taken = namesIn(document)
  const name = freeName(cleanName(field.name), one => taken.has(one))
  const [x1, y1, x2, y2] = field.box
  // Turns any two corners into the lower left one and a size: 10, 40, 190, 10 becomes 10, 10, 180,
  // 30.
  const [x, y, width, height] = [Math.min(x1, x2), Math.min(y1, y2), Math.abs(x2 - x1), Math.abs(y2 - y1)]
  // A check is a square with the shorter side of the drawing, but at least 10: 40 by 20 gives 20,
  // and 8 by 30 gives 10.
  const side = Math.max(10, Math.min(width, height))
  const place = field.kind === 'check' ? { x, y, width: side, height: side } : { x, y, width, height }
  const { angle } = page.getRotation()
  // The turn is brought into 0 to 359, so a page with -90 gives 270.
  const look = {
    ...place,
    borderWidth: 1,
    borderColor: rgb(0.55, 0.6, 0.7),
    backgroundColor: rgb(0.94, 0.96, 1),
    // Upright for the reader, however the page lies.
    rotate: degrees(((angle % 360) + 360) % 360),
  }
  const made = field.kind === 'check' ? form.createCheckBox(name) : form.createTextField(name)
  if ('enableMultiline' in made && field.kind === 'multi') made.enableMultiline()
  made.addToPage(page, look)
  // `addToPage` works the border and the turn into the rectangle, so the one that was drawn is set
  // again. This comes before the appearance is made, which takes its size from it.
  for (const widget of made.acroField.getWidgets()) {
    widget.setRectangle(place)
    widget.setFlagTo(AnnotationFlags.Print, true)
  }
  if ('setFontSize' in made) {
    // On a page that lies on its side the reader's height is the width in the file.
    const seen = angle % 180 === 0 ? height : width
    // Six tenths of the height, kept between 6 and 12: 18 gives 11, 30 stops at 12 and 10 gives 6.
    // Text of several lines has a fixed size, as its height says nothing about one line.
    made.setFontSize(field.kind === 'multi' ? 10 : Math.min(12, Math.max(6, Math.round(seen * 0.6))))
    // A date written as in `DATE_TIP` has ten characters.
    if (field.kind === 'date') made.setMaxLength(10)
    made.updateAppearances(form.getDefaultFont())
  } else made.updateAppearances()
  if (field.isRequired) made.enableRequired()
  // For a date the caller's `tip` is passed over.
  const tip = field.kind === 'date' ? DATE_TIP : field.tip
  if (tip) await explain(made.acroField.dict, tip)
  return { bytes: await save(document), name }
}

/**
 * `TU` is the name that PDF viewers show to the reader in place of the technical one. The hex
 * string holds Unicode, so letters beyond Latin survive.
 */
async function explain(field: { set(key: PDFObject, value: PDFObject): void }, tip: string): Promise<void> {
  const { PDFHexString, PDFName } = await pdfWriter()
  field.set(PDFName.of('TU'), PDFHexString.fromText(tip))
}

const fieldsOf = (document: PDFDocument) => document.getForm().acroForm.getAllFields()

/**
 * Full names join the levels with dots. Groups that only hold other fields are in the list too, so
 * their names also count as taken.
 */
const namesIn = (document: PDFDocument): Set<string> =>
  new Set(fieldsOf(document).map(([field]) => field.getFullyQualifiedName() ?? ''))

/** Dots part the levels of names. */
const cleanName = (wish: string): string => wish.replaceAll('.', ' ').trim() || 'Field'

/** Null when no field has the old name. */
export async function withRenamedField(
  plain: Uint8Array,
  from: string,
  to: string,
): Promise<Uint8Array | null> {
  const { PDFHexString, PDFName } = await pdfWriter()
  const document = await loadForWriting(plain)
  const [field] = fieldsOf(document).find(([one]) => one.getFullyQualifiedName() === from) ?? []
  if (!field) return null
  // The part of the full name that stays: for `a.b.old` with the last level `old` it is `a.b.`.
  const before = from.slice(0, from.length - (field.getPartialName() ?? '').length)
  const taken = namesIn(document)
  // The field must not stand in its own way, or keeping the same name would change it.
  taken.delete(from)
  // `T` holds the last level only, while names have to be unique in full, so each candidate is
  // tried with `before` in front.
  field.dict.set(
    PDFName.of('T'),
    PDFHexString.fromText(freeName(cleanName(to), name => taken.has(before + name))),
  )
  return save(document)
}

export async function withoutFields(plain: Uint8Array, names: readonly string[]): Promise<Uint8Array> {
  const writer = await pdfWriter()
  const { PDFArray, PDFName } = writer
  const document = await loadForWriting(plain)
  // Holds references, not the objects behind them. The library keeps one instance for each
  // reference, so the marks of a page can be looked up here directly.
  const going = new Set<PDFObject>()
  // Takes a field with all that hangs below it. What was already taken is passed over, which ends
  // circles in a broken file, and the depth is limited to 50.
  const take = (ref: PDFObject, depth = 0): void => {
    if (going.has(ref) || depth > 50) return
    going.add(ref)
    const field = document.context.lookup(ref)
    const kids = field instanceof writer.PDFDict ? field.lookup(PDFName.of('Kids')) : undefined
    if (kids instanceof PDFArray) for (const kid of kids.asArray()) take(kid, depth + 1)
  }
  for (const [field, ref] of fieldsOf(document))
    if (names.includes(field.getFullyQualifiedName() ?? '')) take(ref satisfies PDFRef)
  // The places of a field are also listed among the marks of its pages. A list is written anew
  // only when something fell out of it.
  for (const { node } of document.getPages()) {
    const marks = node.lookup(PDFName.of('Annots'))
    if (!(marks instanceof PDFArray)) continue
    const left = marks.asArray().filter(mark => !going.has(mark))
    if (left.length < marks.size()) node.set(PDFName.of('Annots'), document.context.obj(left))
  }
  withoutPlaces(writer, document, going)
  await dropUnreached(document)
  return save(document)
}
