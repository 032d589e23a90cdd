// What lies under the slides, in a file whose masters are another program's. What the user put under all of them goes into each
// master, and into the layouts that hide their master; what was changed on one slide into a layout for that slide.

import type { SlideElement } from '../../../../deck/elements'
import type { ColorScheme } from '../../../../office/colors/drawing-colors'
import { attr, deep, find, kid, kids, num } from '../../../../office/xml'
import { emu, partType } from '../../markup'
import { isDrawnAnew, isMasterName, masterName } from '../../names'
import { type Draft, newPage } from '../page'
import { treeXml } from '../shapes/tree'
import { fragment, keptBytes, type Scale } from './fragment'
import { type Keeping, treeOf } from './keeping'
import { fillTree } from './kept-tree'

export function* fillMasters({ draft, source, scale, layouts }: Keeping): Generator<void, void> {
  const { file, shared } = draft
  const related = (part: string, type: string) =>
    [...source.linksOf(part).values()].flatMap(link => (link.type === type ? [link.target] : []))
  const users = draft.deck.master?.els ?? []
  const parts = related(source.main, 'slideMaster').flatMap(master => [
    { part: master, isMaster: true },
    ...related(master, 'slideLayout').map(part => ({ part, isMaster: false })),
  ])
  for (const { part, isMaster } of parts) {
    yield
    const root = source.office.xml(part)
    // Layouts lie over their master: one that would cover the user's shapes draws them once more.
    const draws = isMaster || covers(treeOf(root), users, scale)
    const own = layouts.filter(({ master }) => master === part)
    const known = isMaster && source.hasOwnLooks ? isOnOwnMaster : isMarked
    if (!root || !(putUsersShapes(draft, part, root, scale, draws, known) || own.length)) continue
    const list = kid(root, 'p:sldLayoutIdLst')
    for (const layout of own) {
      // The suite's own master and its layout have the first two numbers.
      const id = shared.id + 2 + layouts.indexOf(layout)
      const link = file.relate(part, 'slideLayout', layout.part)
      list?.append(...fragment(`<p:sldLayoutId id="${id}" r:id="${link}"/>`))
    }
    file.add(part, keptBytes(root), source.typeOf(part))
  }
}

/** Whether something that the page draws itself lies where one of the elements does. */
function covers(tree: Element | undefined, els: readonly SlideElement[], scale: Scale): boolean {
  const shapes = kids(tree).filter(shape => find(shape, 'a:xfrm') && !find(shape, 'p:ph'))
  return shapes.some(shape => {
    const [place, size] = ['a:off', 'a:ext'].map(name => find(shape, name))
    const [x, y] = [(num(place, 'x') ?? 0) / scale.across, (num(place, 'y') ?? 0) / scale.down]
    const [w, h] = [(num(size, 'cx') ?? 0) / scale.across, (num(size, 'cy') ?? 0) / scale.down]
    return els.some(
      el => emu(el.x) < x + w && x < emu(el.x + el.w) && emu(el.y) < y + h && y < emu(el.y + el.h),
    )
  })
}

const nameOf = (shape: Element): string => attr(find(shape, 'p:cNvPr'), 'name') ?? ''
/** The user put it there, and the suite said so by its name. */
const isMarked = (shape: Element): boolean => isMasterName(nameOf(shape))
/** The suite's own master holds nothing but decorations and what the user put there, whatever others call it. */
const isOnOwnMaster = (shape: Element): boolean =>
  !['p:nvGrpSpPr', 'p:grpSpPr', 'p:extLst'].includes(shape.nodeName) &&
  !isDrawnAnew(nameOf(shape)) &&
  !find(shape, 'p:ph')

/**
 * Puts what the user wants under all slides into a master, or a layout that hides its master, in place of what was there;
 * false when nothing changes.
 */
function putUsersShapes(
  draft: Draft,
  part: string,
  root: Element,
  scale: Scale,
  draws: boolean,
  isUsers: (shape: Element) => boolean = isMarked,
): boolean {
  const tree = treeOf(root)
  const els = draft.deck.master?.els ?? []
  const old = kids(tree).filter(isUsers)
  const isShown = draws || attr(root, 'showMasterSp') === '0'
  if (!tree || !(old.length || (isShown && els.length))) return false
  for (const shape of old) shape.remove()
  if (!isShown) return true
  const last = Math.max(1, ...deep(tree, 'p:cNvPr').map(name => num(name, 'id') ?? 0))
  const xml = treeXml(newPage(draft, part, 1), els, last + 1)
  const end = kid(tree, 'p:extLst') ?? null
  for (const [at, shape] of (xml ? fragment(xml, scale) : []).entries()) {
    find(shape, 'p:cNvPr')?.setAttribute('name', masterName(at + 1))
    tree.insertBefore(shape, end)
  }
  return true
}

/**
 * The user changed what a layout draws on one slide. That slide gets a layout of its own, like the old one, that draws these
 * elements; so everything else under the slide stays. Gives its part.
 */
export function addOwnLayout(
  keeping: Keeping,
  from: string,
  els: readonly SlideElement[],
  index: number,
  colors: () => ColorScheme,
): string {
  const { draft, source, carrier, scale, layouts } = keeping
  const { file, nameOf } = draft
  const root = source.office.xml(from)
  const tree = treeOf(root)
  if (!root || !tree) throw new Error(`The layout ${from} has no shapes`)
  const part = nameOf(from)
  for (const [id, { type, address, target, external }] of source.linksOf(from)) {
    file.relate(part, address, target, external, id)
    if (!external) carrier.whole(target)
    if (type === 'slideMaster') layouts.push({ part, master: target })
  }
  // Places of the layout give slides their looks, and show nothing themselves.
  for (const shape of kids(tree).slice(2))
    if (shape.nodeName !== 'p:extLst' && !find(shape, 'p:ph')) shape.remove()
  root.setAttribute('showMasterSp', '0')
  const title = kid(root, 'p:cSld')
  title?.setAttribute('name', `${attr(title, 'name') ?? ''} ${index + 1}`.trim())
  fillTree({ keeping, page: newPage(draft, part, index + 1), tree, colors, nameOf: () => undefined }, els)
  putUsersShapes(draft, part, root, scale, false)
  file.add(part, keptBytes(root), partType('slideLayout'))
  return part
}
