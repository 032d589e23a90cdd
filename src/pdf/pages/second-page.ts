// A page that stands in a document twice. What lies on it is one's own for each of the two; a field has a place on both.
import type { PDFContext, PDFDict, PDFObject, PDFPage, PDFRef, Writer } from '../lib/writer'

/** What belongs to a field itself, where field and place share one object. */
const OF_FIELD = [
  'FT',
  'Parent',
  'T',
  'TU',
  'TM',
  'Ff',
  'V',
  'DV',
  'DA',
  'Q',
  'DS',
  'RV',
  'MaxLen',
  'Opt',
  'TI',
  'I',
]

export function secondPage(writer: Writer, context: PDFContext, { node }: PDFPage): PDFRef {
  const { PDFArray, PDFDict, PDFName, PDFRef } = writer
  const key = (name: string) => PDFName.of(name)
  const copy = node.clone(context)
  const ref = context.register(copy)
  const marks = node.lookup(key('Annots'))
  if (!(marks instanceof PDFArray)) return ref
  const first: PDFObject[] = []
  const second: PDFObject[] = []
  for (const mark of marks.asArray()) {
    const dict = context.lookup(mark)
    const kind = dict instanceof PDFDict ? dict.lookup(key('Subtype')) : undefined
    if (!(dict instanceof PDFDict) || kind === key('Popup')) first.push(mark)
    else if (kind === key('Widget') && mark instanceof PDFRef) {
      const place = placeOf(mark, dict)
      first.push(place)
      second.push(anotherPlace(context.lookup(place, PDFDict)))
    } else {
      first.push(mark)
      const one = dict.clone(context)
      one.delete(key('Popup'))
      one.set(key('P'), ref)
      second.push(context.register(one))
    }
  }
  node.set(key('Annots'), context.obj(first))
  copy.set(key('Annots'), context.obj(second))
  return ref

  /** The place alone, as a child of its field. */
  function placeOf(mark: PDFRef, dict: PDFDict): PDFRef {
    if (!dict.has(key('T'))) return mark
    const place = dict.clone(context)
    for (const name of OF_FIELD) place.delete(key(name))
    for (const [name] of dict.entries()) if (!OF_FIELD.includes(name.decodeText())) dict.delete(name)
    place.set(key('Parent'), mark)
    const own = context.register(place)
    dict.set(key('Kids'), context.obj([own]))
    return own
  }

  function anotherPlace(place: PDFDict): PDFRef {
    const one = place.clone(context)
    one.set(key('P'), ref)
    const own = context.register(one)
    const field = place.lookup(key('Parent'))
    const places = field instanceof PDFDict ? field.lookup(key('Kids')) : undefined
    if (places instanceof PDFArray) places.push(own)
    return own
  }
}
