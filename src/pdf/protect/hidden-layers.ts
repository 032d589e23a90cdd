// Takes what hidden layers draw out of the pages. Without it the layers would show as soon as nothing hides them.
import { type PDFDict, type PDFDocument, type PDFObject, type PDFRawStream, pdfWriter } from '../lib/writer'
import { dropSharedPictures, picturesOf } from '../tools/shared-pictures'
import { drawingBytes, drawingText, redraw } from './drawing-text'

// A string, a picture within the text, a list, or a word with the white space before it.
const TOKEN =
  /\s*(?:\((?:\\[\s\S]|[^\\()]|\((?:\\[\s\S]|[^\\()]|\((?:\\[\s\S]|[^\\()])*\))*\))*\)|%[^\r\n]*|BI\s[\s\S]*?\sID\s[\s\S]*?\sEI(?=\s|$)|<<|>>|<[^<>]*>|[[\]{}]|\/[^\s()<>[\]{}/%]*|[^\s()<>[\]{}/%]+|[\s\S])/g
/**
 * The words true, false and null fit this pattern too, though they are operands; the loop below
 * sorts them out.
 */
const OPERATOR = /^(?:[A-Za-z][A-Za-z0-9]*\*?|['"])$/
/**
 * The clipping signs W and W* count as path, so that they wait with it until the painting operator
 * decides what is kept.
 */
const PATH = new Set(['m', 'l', 'c', 'v', 'y', 'h', 're', 'W', 'W*'])
const PAINT = new Set(['S', 's', 'f', 'F', 'f*', 'B', 'B*', 'b', 'b*', 'n'])
/**
 * Dropped outright in a hidden section. Operators in none of these three sets, such as rg, Tf, cm
 * or q, set a state or keep a pair whole, so they stay even there.
 */
const SHOW = new Set(['Tj', 'TJ', "'", '"', 'Do', 'sh', 'MP', 'DP'])

/** The drawing without its hidden sections. What they set for the rest of the drawing stays set. */
export function withoutSections(content: string, isHidden: (name: string) => boolean): string {
  let result = ''
  let operation = ''
  let path = ''
  /** For each open section, whether it or one around it is hidden. */
  const sections: boolean[] = []
  // Operands gather in front of their operator, each with its leading white space, so that a whole
  // operation is kept or dropped at once. A picture within the text is one token and ends its
  // operation by itself.
  for (const [token] of content.matchAll(TOKEN)) {
    operation += token
    const operator = token.trim()
    const isPicture = /^BI\s/.test(operator)
    if (!isPicture && (!OPERATOR.test(operator) || /^(?:true|false|null)$/.test(operator))) continue
    // Read before sections changes, so an EMC is judged by the section it closes and goes or stays
    // together with its opening.
    const hidden = sections.at(-1) ?? false
    const whole = operation
    operation = ''
    if (operator === 'BDC' || operator === 'BMC') {
      // Only a named layer can hide a section by itself. Other sections are pushed all the same,
      // or their EMC would close the wrong one.
      const name = /^\s*\/OC\s*\/(\S+)\s+BDC$/.exec(whole)?.[1]
      sections.push(hidden || (name !== undefined && isHidden(name)))
      if (!sections.at(-1)) result += whole
    } else if (operator === 'EMC') {
      sections.pop()
      if (!hidden) result += whole
    } else if (!hidden) result += whole
    else if (PATH.has(operator)) path += whole
    else if (PAINT.has(operator)) {
      // A path that also cuts what follows is still needed.
      if (/\sW\*?(?=\s|$)/.test(path)) result += `${path} n`
      path = ''
    } else if (!isPicture && !SHOW.has(operator)) result += whole
  }
  // Operands or white space after the last operator are handed back as they were.
  return result + operation
}

export async function dropHiddenLayers(document: PDFDocument): Promise<void> {
  const writer = await pdfWriter()
  const { PDFArray, PDFDict, PDFName, PDFRawStream } = writer
  const { context, catalog } = document
  const get = (from: PDFObject | undefined, key: string) =>
    from instanceof PDFDict ? from.lookup(PDFName.of(key)) : undefined
  const list = (from: PDFObject | undefined) =>
    from instanceof PDFArray ? from.asArray().map(item => context.lookup(item)) : []
  const layers = get(catalog, 'OCProperties')
  const shown = get(layers, 'D')
  // The order matters: the base state fills the set, ON takes layers out, OFF puts them in last,
  // so a layer named in both lists ends up hidden. The set holds resolved objects and compares by
  // identity, which is why list looks up each reference first.
  const off = new Set(`${get(shown, 'BaseState')}` === '/OFF' ? list(get(layers, 'OCGs')) : [])
  for (const layer of list(get(shown, 'ON'))) off.delete(layer)
  for (const layer of list(get(shown, 'OFF'))) off.add(layer)
  if (off.size === 0) return

  // Takes a layer itself or a group of layers with a rule. With one layer shown and one hidden,
  // AllOn and AllOff hide the content, while AnyOff and the default, any layer on, show it.
  function isOff(layer: PDFObject | undefined): boolean {
    const group = get(layer, 'OCGs')
    const members = group instanceof PDFArray ? list(group) : group ? [group] : []
    if (members.length === 0) return off.has(layer)
    const isHidden = (one: PDFObject | undefined) => off.has(one)
    const rule = `${get(layer, 'P')}`
    if (rule === '/AllOn') return members.some(isHidden)
    if (rule === '/AllOff') return !members.every(isHidden)
    if (rule === '/AnyOff') return !members.some(isHidden)
    return members.every(isHidden)
  }
  const textOf = (stream: PDFRawStream) => drawingText(writer, stream)
  const cleaned = (text: string, resources: PDFObject | undefined) =>
    text.includes('/OC')
      ? withoutSections(text, name => isOff(get(get(resources, 'Properties'), name)))
      : text

  // Gathered while the pages still have their old drawings, and used only after all drawings have
  // been changed.
  const pictures = new Set<PDFObject>()
  for (const page of document.getPages()) {
    const { node } = page
    for (const picture of await picturesOf(page)) pictures.add(picture)
    const contents = node.Contents()
    const streams = (contents instanceof PDFArray ? list(contents) : [contents]).filter(
      one => one instanceof PDFRawStream,
    )
    // A section may open in one stream and close in the next, so they are read as one text. The
    // line break keeps the last word of one from running into the first of the next.
    const text = streams.map(textOf).join('\n')
    const rest = cleaned(text, node.Resources())
    // A new stream is registered instead of changing the old ones, so another page that uses those
    // keeps its drawing.
    if (rest !== text)
      node.set(PDFName.of('Contents'), context.register(context.flateStream(drawingBytes(rest))))
    const marks = node.Annots()
    const kept = marks?.asArray().filter(mark => !isOff(get(context.lookup(mark), 'OC')))
    if (kept && kept.length < (marks?.size() ?? 0)) node.set(PDFName.of('Annots'), context.obj(kept))
  }
  for (const [ref, object] of context.enumerateIndirectObjects()) {
    if (!(object instanceof PDFRawStream)) continue
    const dict: PDFDict = object.dict
    const isDrawing = `${dict.get(PDFName.of('Subtype'))}` === '/Form'
    if (isOff(get(dict, 'OC'))) {
      // The object stays under its reference as an empty form, so drawings that still call it find
      // something valid that paints nothing.
      context.assign(ref, context.stream('', { Type: 'XObject', Subtype: 'Form', BBox: [0, 0, 0, 0] }))
    } else if (isDrawing) {
      const text = textOf(object)
      const rest = cleaned(text, get(dict, 'Resources'))
      if (rest === text) continue
      redraw(context, ref, object, rest)
    }
  }
  await dropSharedPictures(document, pictures)
}
