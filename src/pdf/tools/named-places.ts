// Places of a document that have a name. Links and outline entries may lead to the name only.
import type { PDFDict, PDFDocument, PDFObject, Writer } from '../lib/writer'

export interface NamedPlaces {
  /** The page with the place to show there; a target without a name is given back as it is. */
  resolve(target: PDFObject | undefined): PDFObject | undefined
}

export function namedPlaces(writer: Writer, { catalog }: PDFDocument): NamedPlaces {
  const { PDFArray, PDFDict, PDFHexString, PDFName, PDFString } = writer
  const key = (name: string) => PDFName.of(name)
  let known: Map<string, PDFObject | undefined> | undefined

  /** The tree may be damaged so that a branch hangs from itself. */
  function read(): Map<string, PDFObject | undefined> {
    const places = new Map<string, PDFObject | undefined>()
    const old = catalog.lookup(key('Dests'))
    if (old instanceof PDFDict)
      for (const [name] of old.entries()) places.set(name.decodeText(), old.lookup(name))
    const names = catalog.lookup(key('Names'))
    const waiting = [names instanceof PDFDict ? names.lookup(key('Dests')) : undefined]
    const seen = new Set<PDFObject>()
    for (let node = waiting.pop(); node; node = waiting.pop()) {
      if (!(node instanceof PDFDict) || seen.has(node)) continue
      seen.add(node)
      const pairs = node.lookup(key('Names'))
      if (pairs instanceof PDFArray)
        for (let i = 0; i + 1 < pairs.size(); i += 2)
          places.set(textOf(pairs.lookup(i)) ?? '', pairs.lookup(i + 1))
      const kids = node.lookup(key('Kids'))
      if (kids instanceof PDFArray) for (let i = 0; i < kids.size(); i++) waiting.push(kids.lookup(i))
    }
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
