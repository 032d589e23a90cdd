// The outline of a file that is added to another document. It hangs there under an entry with the name of the file.
import type { PDFArray, PDFDict, PDFDocument, PDFObject, PDFPage, PDFRef, Writer } from '../../lib/writer'
import { namedPlaces } from './named-places'

/** Deeper ones come from damaged files only. */
const DEEPEST = 50

/** `pages` are those of `from`, as they stand in `into` now. */
export function joinOutline(
  writer: Writer,
  into: PDFDocument,
  from: PDFDocument,
  pages: readonly PDFPage[],
  name: string,
): void {
  const { PDFArray, PDFDict, PDFHexString, PDFName, PDFNumber, PDFRef, PDFString } = writer
  const { context } = into
  const key = (text: string) => PDFName.of(text)
  const source = from.catalog.lookup(key('Outlines'))
  const [start] = pages
  // Without a page there is nothing the file's entry could lead to.
  if (!(source instanceof PDFDict) || !start) return
  const places = namedPlaces(writer, from)
  // Old and new pages are matched by their index, so `pages` must be in the order of
  // `from.getPages()`.
  const newPages = new Map<PDFObject, PDFRef>()
  for (const [index, { ref }] of from.getPages().entries()) {
    const page = pages[index]
    if (page) newPages.set(ref, page.ref)
  }
  // Holds every old entry that was met, and the root, so that a chain leading back to any of them
  // ends there.
  const seen = new Set<PDFObject>([source])

  // The ending goes in either case: "Ilova.PDF" hangs there as "Ilova".
  const file = context.obj({ Title: PDFHexString.fromText(name.replace(/\.pdf$/i, '')) })
  // The nulls leave position and zoom as the reader has them.
  file.set(key('Dest'), context.obj([start.ref, 'XYZ', null, null, null]))
  // Registered before its entries are copied, since they need its reference as their Parent.
  const fileRef = context.register(file)
  const count = copyUnder(source, file, fileRef, 0)
  // An outline without entries leaves no trace: the file's entry is taken out again and never hung
  // in.
  if (count === 0) return void context.delete(fileRef)
  hangIn(file, fileRef)

  /** All are closed at first. Gives their number. */
  function copyUnder(old: PDFDict, parent: PDFDict, parentRef: PDFRef, depth: number): number {
    const copies: [PDFRef, PDFDict][] = []
    for (let entry = old.lookup(key('First')); entry instanceof PDFDict; entry = entry.lookup(key('Next'))) {
      // Leaves the whole chain, not just this entry; what was copied before it stays.
      if (seen.has(entry) || depth > DEEPEST) break
      seen.add(entry)
      const copy = copyOf(entry)
      const ref = context.register(copy)
      copyUnder(entry, copy, ref, depth + 1)
      copies.push([ref, copy])
    }
    // A second pass, since Next needs the reference of an entry that is copied later.
    for (const [index, [, copy]] of copies.entries()) {
      const [before, after] = [copies[index - 1], copies[index + 1]]
      copy.set(key('Parent'), parentRef)
      if (before) copy.set(key('Prev'), before[0])
      if (after) copy.set(key('Next'), after[0])
    }
    const [first, last] = [copies[0], copies.at(-1)]
    if (!first || !last) return 0
    parent.set(key('First'), first[0])
    parent.set(key('Last'), last[0])
    // Below zero means closed. As the entries beneath are closed too, only direct ones count:
    // three of them give -3, whatever lies deeper.
    parent.set(key('Count'), PDFNumber.of(-copies.length))
    return copies.length
  }

  function copyOf(entry: PDFDict): PDFDict {
    const copy = context.obj({ Title: textIn(entry, 'Title') ?? PDFString.of('') })
    const action = entry.lookup(key('A'))
    const url = action instanceof PDFDict && textIn(action, 'URI')
    // An entry leads to its place either directly or through an action; the direct one comes
    // first.
    const target =
      entry.lookup(key('Dest')) ?? (action instanceof PDFDict ? action.lookup(key('D')) : undefined)
    const place = places.resolve(target)
    // A place begins with its page. One that isn't among the copied pages gives nothing here, and
    // the entry keeps its title without a target.
    const page = place instanceof PDFArray && place.size() > 0 ? newPages.get(place.get(0)) : undefined
    if (url) copy.set(key('A'), context.obj({ Type: 'Action', S: 'URI', URI: url }))
    else if (page && place instanceof PDFArray)
      copy.set(key('Dest'), context.obj([page, ...plain(place).slice(1)]))
    const style = entry.lookup(key('F'))
    if (style instanceof PDFNumber) copy.set(key('F'), style)
    const colour = entry.lookup(key('C'))
    if (colour instanceof PDFArray) copy.set(key('C'), context.obj(plain(colour)))
    return copy
  }

  function textIn(dict: PDFDict, name: string): PDFObject | undefined {
    const text = dict.lookup(key(name))
    return text instanceof PDFString || text instanceof PDFHexString ? text : undefined
  }

  // A reference means something in its own document only, so the values themselves are taken. One
  // that leads nowhere becomes null, which keeps the others in their positions.
  function plain(list: PDFArray): PDFObject[] {
    return list
      .asArray()
      .map((one, index) => (one instanceof PDFRef ? (list.lookup(index) ?? writer.PDFNull) : one))
  }

  /** Behind what the document has already. */
  function hangIn(entry: PDFDict, ref: PDFRef): void {
    const old = into.catalog.lookup(key('Outlines'))
    const root = old instanceof PDFDict ? old : context.obj({ Type: 'Outlines' })
    const known = into.catalog.get(key('Outlines'))
    // Entries name the root as their Parent by reference, so a root that stands directly in the
    // catalog is registered first.
    const rootRef = old instanceof PDFDict && known instanceof PDFRef ? known : context.register(root)
    into.catalog.set(key('Outlines'), rootRef)
    entry.set(key('Parent'), rootRef)
    // The end is found by walking the chain from First, not by trusting Last. `met` stops a chain
    // that runs in a circle, and counts the entries.
    const met = new Set<PDFObject>()
    let last: PDFRef | undefined
    for (let next = root.get(key('First')); next instanceof PDFRef && !met.has(next); ) {
      const one = context.lookup(next)
      if (!(one instanceof PDFDict)) break
      met.add(next)
      last = next
      next = one.get(key('Next'))
    }
    if (last) {
      context.lookup(last, PDFDict).set(key('Next'), ref)
      entry.set(key('Prev'), last)
    } else root.set(key('First'), ref)
    root.set(key('Last'), ref)
    const inSight = root.lookup(key('Count'))
    // The file's entry is closed, so it adds just one line: a Count of 4 becomes 5. Where there is
    // no Count, the entries met on the way are counted; a new root gets 1.
    root.set(
      key('Count'),
      PDFNumber.of((inSight instanceof PDFNumber ? Math.max(0, inSight.asNumber()) : met.size) + 1),
    )
  }
}
