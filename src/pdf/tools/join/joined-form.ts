// The form of an added document. Fields belong to the document, not to its pages: those of copied pages are entered anew.
import type { PDFDict, PDFDocument, PDFObject, Writer } from '../../lib/writer'
import { freeName } from './free-name'
import { dictIn, type Joining, listIn } from './joining'

const DEEPEST = 20

/** Fields in which a digital signature lies. */
export function signedFields({ PDFDict, PDFName }: Writer, { context }: PDFDocument): PDFDict[] {
  return context.enumerateIndirectObjects().flatMap(([, field]) => {
    const value = field instanceof PDFDict ? field.lookup(PDFName.of('V')) : undefined
    const isSigned = value instanceof PDFDict && value.has(PDFName.of('ByteRange'))
    return field instanceof PDFDict && isSigned ? [field] : []
  })
}

/**
 * A digital signature holds for the bytes of its own file. In another one it would look forged, so that only its picture
 * goes along. Before anything is copied.
 */
export function withoutSignatures(writer: Writer, from: PDFDocument): void {
  for (const field of signedFields(writer, from)) field.delete(writer.PDFName.of('V'))
}

export function joinForm({ writer, into, from, pages, copy }: Joining): void {
  const { PDFDict, PDFHexString, PDFName, PDFRef, PDFString } = writer
  const { context } = into
  const key = (name: string) => PDFName.of(name)
  const source = from.catalog.lookup(key('AcroForm'))
  if (!(source instanceof PDFDict)) return
  const isBox = (mark: PDFObject) => {
    const box = context.lookup(mark)
    return box instanceof PDFDict && box.lookup(key('Subtype')) === key('Widget')
  }
  const boxes = pages.flatMap(({ node }) => listIn(writer, node, 'Annots')).filter(isBox)
  const form = into.getForm().acroForm.dict
  const fields = listIn(writer, form, 'Fields')
  const nameOf = (ref: PDFObject): string | undefined => {
    const field = context.lookup(ref)
    const name = field instanceof PDFDict ? field.lookup(key('T')) : undefined
    return name instanceof PDFString || name instanceof PDFHexString ? name.decodeText() : undefined
  }
  const taken = new Set(fields.map(nameOf))
  const fonts = joinFonts(source.lookup(key('DR')), dictIn(writer, context, form, 'DR'))
  for (const root of new Set(boxes.map(box => withParents(box).at(-1)))) {
    const field = context.lookup(root)
    if (!root || !(field instanceof PDFDict)) continue
    // Of the same form, filled in by several people, each keeps what is in it.
    const name = nameOf(root)
    const free = name && freeName(name, one => taken.has(one))
    if (free && free !== name) field.set(key('T'), PDFHexString.fromText(free))
    taken.add(free)
    // How their form writes in fields that don't say it themselves.
    for (const look of ['DA', 'Q'].map(key)) {
      const usual = source.lookup(look)
      if (usual && !field.has(look)) field.set(look, copy(usual))
    }
    fields.push(root)
  }
  form.set(key('Fields'), context.obj(fields))
  if (!form.has(key('DA')) && source.has(key('DA')))
    form.set(key('DA'), copy(source.get(key('DA')) as PDFObject))
  for (const one of fonts.size > 0 ? new Set(boxes.flatMap(withParents)) : []) {
    const field = context.lookup(one)
    const look = field instanceof PDFDict ? field.lookup(key('DA')) : undefined
    if (!(field instanceof PDFDict && (look instanceof PDFString || look instanceof PDFHexString))) continue
    const renamed = look.decodeText().replace(/(?<=\/)[^\s/]+/g, font => fonts.get(font) ?? font)
    field.set(key('DA'), PDFString.of(renamed))
  }

  /** A box on a page, and the fields under which it stands. */
  function withParents(box: PDFObject): PDFObject[] {
    const chain = [box]
    for (let at: PDFObject | undefined = box; chain.length < DEEPEST; chain.push(at)) {
      const field: PDFObject | undefined = context.lookup(at)
      at = field instanceof PDFDict ? field.get(key('Parent')) : undefined
      if (!(at instanceof PDFRef)) break
    }
    return chain
  }

  /** Two forms may call different fonts by one name. Gives the new names of those that get one. */
  function joinFonts(added: PDFObject | undefined, all: PDFDict): Map<string, string> {
    const renamed = new Map<string, string>()
    const own = added instanceof PDFDict ? added.lookup(key('Font')) : undefined
    if (!(own instanceof PDFDict)) return renamed
    const known = dictIn(writer, context, all, 'Font')
    const faceOf = (fonts: PDFDict, name: string) => {
      const font = fonts.lookup(key(name))
      return font instanceof PDFDict ? `${font.lookup(key('BaseFont'))}` : ''
    }
    for (const [entry, font] of own.entries()) {
      const name = entry.decodeText()
      const free = freeFont(name, one => known.has(key(one)) && faceOf(known, one) !== faceOf(own, name))
      if (free !== name) renamed.set(name, free)
      if (!known.has(key(free))) known.set(key(free), copy(font))
    }
    return renamed
  }
}

function freeFont(wish: string, isTaken: (name: string) => boolean): string {
  let name = wish
  for (let n = 2; isTaken(name); n++) name = `${wish}-${n}`
  return name
}
