// The files that are attached to a document go along when it is added to another.
import type { PDFObject, Writer } from '../../lib/writer'
import { freeName } from './free-name'
import { dictIn, type Joining, listIn } from './joining'
import { nameEntries, nameTree } from './name-tree'

/**
 * Goes by the name tree of embedded files, then by the catalog's AF list. The tree is only rebuilt
 * when `from` brings entries; `into` otherwise keeps its own as it is.
 */
export function joinFiles({ writer, into, from, copy }: Joining): void {
  const { PDFDict, PDFHexString, PDFName } = writer
  const { context, catalog } = into
  const key = (name: string) => PDFName.of(name)
  const names = from.catalog.lookup(key('Names'))
  const added = nameEntries(writer, names instanceof PDFDict ? names.lookup(key('EmbeddedFiles')) : undefined)
  if (added.length > 0) {
    const all = dictIn(writer, context, catalog, 'Names')
    const entries = nameEntries(writer, all.lookup(key('EmbeddedFiles')))
    // Two names have to stay free: the one in the tree and the one the file itself bears. They may
    // differ, so each has its own set.
    const places = new Set(entries.map(([name]) => textOf(writer, name)))
    const files = new Set(entries.map(([, file]) => fileName(writer, context.lookup(file))))
    for (const [name, value] of added) {
      const file = copy(value)
      const entry = context.lookup(file)
      const own = fileName(writer, entry)
      const free = own && freeFileName(own, one => files.has(one))
      // Saved side by side, one would take the place of the other.
      if (free !== own && entry instanceof PDFDict)
        for (const part of ['F', 'UF']) entry.set(key(part), PDFHexString.fromText(free))
      // Noted at once, so that two files of one name within `from` are told apart as well.
      files.add(free)
      const place = freeName(textOf(writer, name), one => places.has(one))
      places.add(place)
      entries.push([place === textOf(writer, name) ? copy(name) : PDFHexString.fromText(place), file])
    }
    all.set(key('EmbeddedFiles'), nameTree(writer, into, entries))
  }
  // `copy` gives back the copies made above, so a file that stands in both lists is one object
  // here, with its new name.
  const belonging = listIn(writer, from.catalog, 'AF').map(copy)
  if (belonging.length > 0)
    catalog.set(key('AF'), context.obj([...listIn(writer, catalog, 'AF'), ...belonging]))
}

/** "reja.xlsx" is "reja 2.xlsx" when the name is taken. */
function freeFileName(wish: string, isTaken: (name: string) => boolean): string {
  // The ending needs a character before its dot: ".env" is all stem, and "a.tar.gz" becomes "a.tar
  // 2.gz".
  const ending = /(?<=.)\.[^./\\\s]{1,8}$/.exec(wish)?.[0] ?? ''
  const stem = wish.slice(0, wish.length - ending.length)
  return freeName(stem, name => isTaken(name + ending)) + ending
}

/**
 * UF comes before F; an entry without either gives no name and is never renamed.
 */
function fileName(writer: Writer, entry: PDFObject | undefined): string {
  const { PDFDict, PDFName } = writer
  if (!(entry instanceof PDFDict)) return ''
  return textOf(writer, entry.lookup(PDFName.of('UF'))) || textOf(writer, entry.lookup(PDFName.of('F')))
}

const textOf = ({ PDFHexString, PDFString }: Writer, value: PDFObject | undefined): string =>
  value instanceof PDFString || value instanceof PDFHexString ? value.decodeText() : ''
