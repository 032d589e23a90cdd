// What screen readers go by: headings, paragraphs, tables and the words for pictures. Pages lead to their part of it by a
// number. Those of an added document are counted on, so that no page reads out the text of another.
import type { PDFDict, PDFDocument, PDFObject, Writer } from '../../lib/writer'
import { dictIn, type Joining, listIn } from './joining'
import { nameEntries } from './name-tree'

/** Before anything is copied. */
export function countOn({ writer, into, from }: Pick<Joining, 'writer' | 'into' | 'from'>): void {
  const { PDFName, PDFNumber } = writer
  const first = 1 + numbersIn(writer, into).reduce((most, { number }) => Math.max(most, number), -1)
  for (const { dict, name, number } of numbersIn(writer, from))
    dict.set(PDFName.of(name), PDFNumber.of(number + first))
  const tree = rootOf(writer, from)?.lookup(PDFName.of('ParentTree'))
  if (!(tree instanceof writer.PDFDict)) return
  const parts = nameEntries(writer, tree, 'Nums').map(([number, part]) => [Number(`${number}`) + first, part])
  tree.delete(PDFName.of('Kids'))
  tree.delete(PDFName.of('Limits'))
  tree.set(PDFName.of('Nums'), from.context.obj(parts.flat()))
}

export function joinStructure({ writer, into, from, pages, copy }: Joining): void {
  const { PDFDict, PDFName, PDFRef } = writer
  const { context, catalog } = into
  const key = (name: string) => PDFName.of(name)
  if (into.getPageCount() === pages.length) {
    for (const name of ['MarkInfo', 'Lang']) {
      const said = from.catalog.get(key(name))
      if (said && !catalog.has(key(name))) catalog.set(key(name), copy(said))
    }
  }
  const source = from.catalog.get(key('StructTreeRoot'))
  if (!source || !rootOf(writer, from)) {
    // Readers that trust it would pass over pages without a structure.
    catalog.delete(key('MarkInfo'))
    return
  }
  const added = copy(source)
  const root = rootOf(writer, into)
  if (!root) return void catalog.set(key('StructTreeRoot'), added)

  const own = context.lookup(added, PDFDict)
  const rootRef = catalog.get(key('StructTreeRoot')) as PDFObject
  const tops = topsOf(writer, own)
  for (const top of tops) {
    const part = context.lookup(top)
    if (part instanceof PDFDict) part.set(key('P'), rootRef)
  }
  root.set(key('K'), context.obj([...topsOf(writer, root), ...tops]))
  const parts = [root, own].flatMap(one => nameEntries(writer, one.lookup(key('ParentTree')), 'Nums'))
  const sorted = parts.sort(([a], [b]) => Number(`${a}`) - Number(`${b}`))
  root.set(key('ParentTree'), context.obj({ Nums: sorted.flat() }))
  root.set(key('ParentTreeNextKey'), context.obj(Number(`${sorted.at(-1)?.[0] ?? -1}`) + 1))
  // What the parts call themselves, and the looks that they name.
  for (const name of ['RoleMap', 'ClassMap']) {
    const known = dictIn(writer, context, root, name)
    const more = own.lookup(key(name))
    if (more instanceof PDFDict)
      for (const [word, value] of more.entries()) if (!known.has(word)) known.set(word, value)
  }
  if (added instanceof PDFRef) context.delete(added)
}

const rootOf = ({ PDFDict, PDFName }: Writer, { catalog }: PDFDocument): PDFDict | undefined => {
  const root = catalog.lookup(PDFName.of('StructTreeRoot'))
  return root instanceof PDFDict ? root : undefined
}

/** A single one stands there without a list. */
function topsOf(writer: Writer, root: PDFDict): PDFObject[] {
  const tops = root.get(writer.PDFName.of('K'))
  return root.lookup(writer.PDFName.of('K')) instanceof writer.PDFArray
    ? listIn(writer, root, 'K')
    : tops
      ? [tops]
      : []
}

function numbersIn({ PDFDict, PDFName, PDFNumber, PDFStream }: Writer, { context }: PDFDocument) {
  return context.enumerateIndirectObjects().flatMap(([, object]) => {
    const dict = object instanceof PDFStream ? object.dict : object
    if (!(dict instanceof PDFDict)) return []
    return ['StructParents', 'StructParent'].flatMap(name => {
      const number = dict.lookup(PDFName.of(name))
      return number instanceof PDFNumber ? [{ dict, name, number: number.asNumber() }] : []
    })
  })
}
