// The layers of a document that is added to another: what they hide stays hidden, and each can still be shown by its name.
import type { PDFObject } from '../../lib/writer'
import { dictIn, type Joining, listIn } from './joining'

/** Lists of the way in which layers are shown. */
const LISTS = ['Order', 'Locked', 'RBGroups', 'AS']

export function joinLayers({ writer, into, from, copy }: Joining): void {
  const { PDFDict, PDFName } = writer
  const { context, catalog } = into
  const key = (name: string) => PDFName.of(name)
  const source = from.catalog.lookup(key('OCProperties'))
  if (!(source instanceof PDFDict)) return
  if (!(catalog.lookup(key('OCProperties')) instanceof PDFDict))
    return void catalog.set(key('OCProperties'), copy(source))

  const all = dictIn(writer, context, catalog, 'OCProperties')
  const add = (to: PDFObject, name: string, more: readonly PDFObject[]) => {
    if (to instanceof PDFDict && more.length > 0)
      to.set(key(name), context.obj([...listIn(writer, to, name), ...more]))
  }
  const way = dictIn(writer, context, all, 'D')
  const [ownWay, layers] = [source.lookup(key('D')), listIn(writer, source, 'OCGs')]
  const isOffAtFirst = (one: PDFObject | undefined) =>
    one instanceof PDFDict && one.lookup(key('BaseState')) === key('OFF')
  const listed = new Set(listIn(writer, ownWay, isOffAtFirst(ownWay) ? 'ON' : 'OFF'))
  const isOff = (layer: PDFObject) => listed.has(layer) !== isOffAtFirst(ownWay)
  add(all, 'OCGs', layers.map(copy))
  add(way, 'OFF', layers.filter(isOff).map(copy))
  add(way, 'ON', layers.filter(layer => !isOff(layer)).map(copy))
  for (const name of LISTS) add(way, name, listIn(writer, ownWay, name).map(copy))
}
