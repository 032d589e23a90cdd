// Places of a document that have a name. Links and outline entries may lead to the name only.
import type { PDFDict, PDFDocument, PDFObject, Writer } from '../../lib/writer'
import { nameEntries } from './name-tree'

export interface NamedPlaces {
  /** The page with the place to show there; a target without a name is given back as it is. */
  resolve(target: PDFObject | undefined): PDFObject | undefined
}

export function namedPlaces(writer: Writer, { catalog, context }: PDFDocument): NamedPlaces {
  const { PDFDict, PDFHexString, PDFName, PDFString } = writer
  const key = (name: string) => PDFName.of(name)
  let known: Map<string, PDFObject | undefined> | undefined

  function read(): Map<string, PDFObject | undefined> {
    const places = new Map<string, PDFObject | undefined>()
    const old = catalog.lookup(key('Dests'))
    if (old instanceof PDFDict)
      for (const [name] of old.entries()) places.set(name.decodeText(), old.lookup(name))
    const names = catalog.lookup(key('Names'))
    const tree = names instanceof PDFDict ? names.lookup(key('Dests')) : undefined
    for (const [name, place] of nameEntries(writer, tree))
      places.set(textOf(name) ?? '', context.lookup(place))
    return places
  }

  function textOf(value: PDFObject | undefined): string | undefined {
    return value instanceof PDFString || value instanceof PDFHexString || value instanceof PDFName
      ? value.decodeText()
      : undefined
  }

  return {
    resolve(target) {
      const name = textOf(target)
      const place = name === undefined ? target : (known ??= read()).get(name)
      return place instanceof PDFDict ? placeIn(place) : place
    },
  }

  function placeIn(from: PDFDict): PDFObject | undefined {
    return from.lookup(key('D'))
  }
}
