// What the user put under all slides, in a file whose masters are another program's: it goes into each of them, and into
// the layouts that hide their master.
import { attr, deep, find, kid, kids, num } from '../../../../office/xml'
import { isMasterName, masterName } from '../../names'
import { newPage } from '../page'
import { treeXml } from '../shapes/tree'
import { fragment, keptBytes } from './fragment'
import { type Keeping, treeOf } from './keeping'

export function fillMasters({ draft, source, scale }: Keeping): void {
  const { file, deck } = draft
  const els = deck.master?.els ?? []
  const related = (part: string, type: string) =>
    [...source.linksOf(part).values()].flatMap(link => (link.type === type ? [link.target] : []))
  const masters = related(source.main, 'slideMaster')
  for (const part of masters.flatMap(master => [master, ...related(master, 'slideLayout')])) {
    const root = source.office.xml(part)
    const tree = treeOf(root)
    const old = kids(tree).filter(shape => isMasterName(attr(find(shape, 'p:cNvPr'), 'name') ?? ''))
    const isShown = masters.includes(part) || attr(root, 'showMasterSp') === '0'
    if (!root || !tree || !(old.length || (isShown && els.length))) continue
    for (const shape of old) shape.remove()
    if (isShown) {
      const last = Math.max(1, ...deep(tree, 'p:cNvPr').map(name => num(name, 'id') ?? 0))
      const xml = treeXml(newPage(draft, part, 1), els, last + 1)
      const end = kid(tree, 'p:extLst') ?? null
      for (const [at, shape] of (xml ? fragment(xml, scale) : []).entries()) {
        find(shape, 'p:cNvPr')?.setAttribute('name', masterName(at + 1))
        tree.insertBefore(shape, end)
      }
    }
    file.add(part, keptBytes(root), source.typeOf(part))
  }
}
