// Links of an added document that lead to the name of a place. The names of another document may mean other places, so
// that each link gets the place itself.
import type { PDFDocument, PDFObject, Writer } from '../../lib/writer'
import { listIn } from './joining'
import { namedPlaces } from './named-places'

export function withPlacesInLinks(writer: Writer, from: PDFDocument): void {
  const { PDFArray, PDFDict, PDFName } = writer
  const places = namedPlaces(writer, from)
  const lead = (one: PDFObject | undefined, name: string) => {
    const target = one instanceof PDFDict ? one.lookup(PDFName.of(name)) : undefined
    const place = target instanceof PDFArray ? undefined : places.resolve(target)
    if (one instanceof PDFDict && place instanceof PDFArray) one.set(PDFName.of(name), place)
  }
  for (const { node } of from.getPages())
    for (const item of listIn(writer, node, 'Annots')) {
      const mark = from.context.lookup(item)
      if (!(mark instanceof PDFDict)) continue
      lead(mark, 'Dest')
      const action = mark.lookup(PDFName.of('A'))
      if (action instanceof PDFDict && action.lookup(PDFName.of('S')) === PDFName.of('GoTo'))
        lead(action, 'D')
    }
}
