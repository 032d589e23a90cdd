// The outline of a document that loses pages. An entry that leads to one of them goes; when there are others under it,
// it stays and leads to the first of these.
import type { PDFDict, PDFDocument, PDFObject, PDFRef, Writer } from '../lib/writer'
import { namedPlaces } from '../tools/join/named-places'

export function withoutEntriesTo(writer: Writer, document: PDFDocument, gone: ReadonlySet<PDFRef>): void {
  const { PDFArray, PDFDict, PDFName, PDFNumber, PDFRef } = writer
  const { context, catalog } = document
  const key = (name: string) => PDFName.of(name)
  const root = catalog.lookup(key('Outlines'))
  if (!(root instanceof PDFDict)) return
  const places = namedPlaces(writer, document)
  const seen = new Set<PDFObject>()
  if (keepUnder(root, catalog.get(key('Outlines')))) return
  catalog.delete(key('Outlines'))

  /** Links the entries that stay, and tells how many of them are in sight; 0 when none is left. */
  function keepUnder(parent: PDFDict, parentRef: PDFObject | undefined): number {
    const left: { ref: PDFRef; entry: PDFDict; inSight: number }[] = []
    let ref = parent.get(key('First'))
    // A damaged outline may lead in circles.
    while (ref instanceof PDFRef && !seen.has(ref)) {
      seen.add(ref)
      const entry = context.lookup(ref)
      if (!(entry instanceof PDFDict)) break
      const inside = entry.has(key('First')) ? keepUnder(entry, ref) : 0
      if (!leadsAway(entry) || inside > 0) {
        if (leadsAway(entry)) leadToFirst(entry)
        left.push({ ref, entry, inSight: 1 + (isOpen(entry) ? inside : 0) })
      }
      ref = entry.get(key('Next'))
    }
    for (const [index, { entry }] of left.entries()) {
      put(entry, 'Prev', left[index - 1]?.ref)
      put(entry, 'Next', left[index + 1]?.ref)
      put(entry, 'Parent', parentRef)
    }
    put(parent, 'First', left[0]?.ref)
    put(parent, 'Last', left.at(-1)?.ref)
    const inSight = left.reduce((sum, one) => sum + one.inSight, 0)
    put(
      parent,
      'Count',
      inSight > 0 ? PDFNumber.of(parent === root || isOpen(parent) ? inSight : -inSight) : undefined,
    )
    return inSight
  }

  function put(into: PDFDict, name: string, value: PDFObject | undefined): void {
    if (value) into.set(key(name), value)
    else into.delete(key(name))
  }

  function isOpen(entry: PDFDict): boolean {
    const count = entry.lookup(key('Count'))
    return count instanceof PDFNumber && count.asNumber() > 0
  }

  function leadsAway(entry: PDFDict): boolean {
    const action = entry.lookup(key('A'))
    const target =
      entry.lookup(key('Dest')) ?? (action instanceof PDFDict ? action.lookup(key('D')) : undefined)
    const place = places.resolve(target)
    const page = place instanceof PDFArray && place.size() > 0 ? place.get(0) : undefined
    return page instanceof PDFRef && gone.has(page)
  }

  function leadToFirst(entry: PDFDict): void {
    const first = entry.lookup(key('First'), PDFDict)
    for (const name of ['Dest', 'A']) put(entry, name, first.get(key(name)))
  }
}
