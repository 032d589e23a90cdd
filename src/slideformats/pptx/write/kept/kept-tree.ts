// The shapes of a slide of which some came from the deck's source. What the user didn't touch is the file's own XML, down
// to what the deck can't show; what was changed keeps the rest of its looks; everything else is written by the suite.

import { hasParagraphs, isLine, type SlideElement } from '../../../../deck/elements'
import { chartLook } from '../../../../deck/themes/palette'
import type { ColorScheme } from '../../../../office/colors/drawing-colors'
import { attr, deep, find, kid, num } from '../../../../office/xml'
import { emu } from '../../markup'
import { type ElementOrigin, originOf, type SlideOrigin, shiftOf } from '../../source/origins'
import { asRead, type Changes, changesSince } from '../../source/prints'
import { type SourceShape, shapesIn } from '../../source/shapes'
import type { Page } from '../page'
import { frameXml } from '../shapes/frames'
import { elementXml, groupXml } from '../shapes/tree'
import { keepCapitals } from './capitals'
import { inkTexts, paintChart, paintGround } from './chart-colors'
import { fragment, grow } from './fragment'
import { count, type Keeping, outright, take, treeOf } from './keeping'
import { changeChart, keepChart } from './kept-chart'
import { addEffects, canKeep, keepShape, looksOtherwise, losesPicture, nameShape } from './kept-shape'
import { hasMixedCells } from './kept-table'
import { fitGroups, isPlaced, moveBy, placeIn, removeFrom, type Space, spacesOf } from './move'
import { type Piece, piecesOf, type Stays } from './pieces'
import { meanSame, writeOutColors, writeOutGroupFill, writeOutInk, writeOutStyles } from './references'

export interface TreeJob {
  readonly keeping: Keeping
  readonly page: Page
  readonly tree: Element
  /** The slide of the source to which the tree belongs; absent for new slides. */
  readonly base?: { readonly part: string; readonly origin: SlideOrigin; readonly isFirst: boolean }
  /** The slide of the source that is made anew here, where there is no base. */
  readonly home?: TreeJob['base'] | undefined
  /** What the colours of the theme are called here, and which they are. */
  colors(): ColorScheme
  readonly nameOf: (el: SlideElement) => string | undefined
}

/** The shape that an element was. */
interface Came {
  readonly origin: ElementOrigin
  readonly shape: SourceShape
  readonly part: string
  /** It stands in this tree and can be used; otherwise it is copied. */
  readonly isHere: boolean
}

interface Work extends TreeJob {
  readonly shapes: readonly SourceShape[]
  readonly used: Set<SourceShape>
  /** Diagrams that become plain shapes. */
  readonly broken: Set<SourceShape>
}

/** Puts the elements into the tree, in place of those of its shapes that were shown. */
export function fillTree(job: TreeJob, els: readonly SlideElement[]): void {
  const { keeping, page, tree, base } = job
  const work: Work = { ...job, shapes: base ? shapesIn(tree) : [], used: new Set(), broken: new Set() }
  const { shapes, used } = work
  const known = new Map<SlideElement, Stays | undefined>()
  const pieces = piecesOf(els, shapes, base?.origin, el => {
    if (!known.has(el)) known.set(el, keptPlace(work, el))
    return known.get(el)
  })
  numberShapes(work, pieces)

  for (const { top, shift, members, gone = [] } of pieces) {
    if (!top || !base) continue
    for (const { element } of gone) removeFrom(top, element)
    take(keeping, top, base.part, page.part, base.isFirst)
    for (const el of members) changeInPlace(work, el, !shift)
    if (shift) moveBy(top, emu(shift.x) * keeping.scale.across, emu(shift.y) * keeping.scale.down)
    if (!shift || gone.length) fitGroups(top)
    for (const shape of shapes) if (shape.top === top) used.add(shape)
  }
  // Lines come last: they may be glued only to what is in the file.
  const loose = pieces.flatMap(({ top, members }) => (top ? [] : members))
  const nodes = new Map<SlideElement, Element | undefined>()
  for (const el of [...loose.filter(each => !isLine(each)), ...loose.filter(isLine)])
    nodes.set(el, nodeOf(work, el))
  const written = pieces.map(({ top, members }) => top ?? joined(work, members, nodes))

  const tops = [...new Set(shapes.map(({ top }) => top))]
  const behind = unseenBehind(
    tops,
    tops.filter(top => isUnseen(work, top)),
    written,
  )
  if (base)
    for (const top of [...behind.values()].flat()) take(keeping, top, base.part, page.part, base.isFirst)
  const end = kid(tree, 'p:extLst') ?? null
  // Some lie in new groups now.
  for (const top of tops) if (top.parentNode === tree) top.remove()
  for (const node of [undefined, ...written]) {
    if (node) tree.insertBefore(node, end)
    for (const top of behind.get(node) ?? []) tree.insertBefore(top, end)
    behind.delete(node)
  }
  if (!base) bringUnseen(work, end)
  unglue(tree)
}

function cameFrom({ keeping, base, shapes, used }: Work, el: SlideElement): Came | undefined {
  const origin = originOf(el, keeping.source.key)
  if (!origin) return undefined
  const here = base && origin.page === `s${base.origin.slide}` ? shapes[origin.shape] : undefined
  if (base && here) return { origin, shape: here, part: base.part, isHere: !used.has(here) }
  const page = keeping.shapesOf(origin.page)
  const shape = page.shapes[origin.shape]
  return shape && { origin, shape, part: page.part, isHere: false }
}

const isSame = ({ groups, text }: Changes): boolean => !groups.size && !text

/** The element as it was read. */
function readFrom({ keeping }: Work, el: SlideElement, origin: ElementOrigin, changes: Changes) {
  const read = keeping.asRead.element(origin)
  return read?.type === el.type ? asRead(el, read, changes) : undefined
}

/** How the element was changed, but for its place. */
const changesAt = (el: SlideElement, { x, y, prints }: ElementOrigin): Changes =>
  changesSince(prints, { ...el, x: x / 10, y: y / 10 })

/** For elements that may stay where they are in the tree, since they were only moved or changed in themselves. */
function keptPlace(work: Work, el: SlideElement): Stays | undefined {
  const came = cameFrom(work, el)
  if (!came) return undefined
  const { origin, shape } = came
  const { element, top } = shape
  const isPlain = origin.parts === 1 && top.nodeName !== 'mc:AlternateContent'
  const isFree = isPlain && top !== element && spacesOf(element, top) !== undefined
  const shift = shiftOf(el, origin)
  if (!isFree && (!shift || ((shift.x || shift.y) && !isPlaced(top)))) return undefined
  const changes = changesAt(el, origin)
  const stays = { origin, shape, shift, isFree }
  if (isSame(changes)) return stays
  const isInside =
    changes.groups.has('data') ||
    (el.type === 'chart' && (changes.groups.has('fill') || changes.groups.has('content')))
  const read = isPlain && !isInside ? readFrom(work, el, origin, changes) : undefined
  return read && canKeep(element, el, read, changes) ? stays : undefined
}

/** `isAlone`: it got another place than what it belongs to. */
function changeInPlace(work: Work, el: SlideElement, isAlone: boolean): void {
  const came = cameFrom(work, el)
  if (!came) return
  const { origin, shape } = came
  letGo(work, el, came)
  const changes = isAlone ? changesSince(origin.prints, el) : changesAt(el, origin)
  if (isSame(changes)) return
  const now = isAlone ? el : { ...el, x: origin.x / 10, y: origin.y / 10 }
  keepChanges(work, shape.element, now, origin, changes, isAlone ? spacesOf(shape.element, shape.top) : [])
}

/** A line that was drawn away from what it was glued to doesn't follow it any more. */
function letGo({ keeping }: Work, el: SlideElement, { origin, shape }: Came): void {
  if (!isLine(el)) return
  for (const [name, side] of [
    ['a:stCxn', 'from'],
    ['a:endCxn', 'to'],
  ] as const) {
    const end = el[side] ? undefined : find(shape.element, name)
    const read = end && keeping.asRead.element(origin)
    // What the deck can't show may hold the line, too.
    if (read && isLine(read) && read[side]) end.remove()
  }
}

/**
 * Brings what the user changed into a shape of the file; false when it can't be told. `spaces` are those of the groups in which
 * it stays; without them it gets a place on the slide itself.
 */
function keepChanges(
  work: Work,
  shape: Element,
  el: SlideElement,
  origin: ElementOrigin,
  changes: Changes,
  spaces?: readonly Space[],
): boolean {
  const { page, keeping } = work
  const read = readFrom(work, el, origin, changes)
  const was = pageAsRead(work)
  const [old, ours] = [
    read && writtenAs(shape, { ...work, page: was }, { ...read, id: el.id }),
    writtenAs(shape, work, el),
  ]
  if (!read || !old || !ours) return false
  for (const xml of [old, ours]) placeIn(spaces ?? [], xml)
  keepShape(shape, { el: read, xml: old, page: was }, { el, xml: ours, page }, keeping.scale, !spaces)
  return true
}

/** The page under its theme, with the elements that were read from it, so that lines find what they were glued to. */
function pageAsRead({ page, keeping, base, shapes }: Work): Page {
  const draft = { ...page.draft, theme: keeping.asRead.theme }
  const known = {
    ...{ ...page, draft, ids: new Map(page.ids) },
    ...{ els: new Map(page.els), written: new Map(page.written) },
  }
  for (const el of (base && keeping.asRead.slide(base.origin.slide)?.els) ?? []) {
    const [, shape] = el.origin?.split('.') ?? []
    const id = num(deep(shapes[Number(shape)]?.element, 'p:cNvPr')[0], 'id')
    if (id === undefined || !el.origin?.startsWith('s')) continue
    known.ids.set(el.id, id)
    known.els.set(el.id, el)
    known.written.set(el.id, 'shape')
  }
  return known
}

/** The colours of the place where a shape stood, when they mean something else here. */
function otherColors({ keeping, base, colors }: Work, { origin, part }: Came): ColorScheme | undefined {
  if (part === base?.part) return undefined
  const meant = keeping.asRead.colors(origin.page)
  return meanSame(meant, colors()) ? undefined : meant
}

/** The element as the suite writes it. */
function writtenAnew({ page, keeping, nameOf }: Work, el: SlideElement) {
  const xml = elementXml(page, el, page.ids.get(el.id) ?? 0, nameOf(el))
  return xml ? outright(keeping, fragment(xml, keeping.scale)[0]) : undefined
}

/** The same in the form of the shape. What charts, objects and diagrams hold stays, so of them only the frame is needed. */
function writtenAs(shape: Element, work: Work, el: SlideElement) {
  if (shape.nodeName !== 'p:graphicFrame' || el.type === 'table') return writtenAnew(work, el)
  const { page, keeping } = work
  return fragment(frameXml(page, el, page.ids.get(el.id) ?? 0, 'chart', ''), keeping.scale)[0]
}

function nodeOf(work: Work, el: SlideElement): Element | undefined {
  const { keeping, page, base, used, broken } = work
  const came = cameFrom(work, el)
  if (!came) return writtenAnew(work, el)
  const { shape, origin, part, isHere } = came
  // What stands here may have been changed already: a copy is made of what the file had.
  const element = (!isHere && keeping.shapesOf(origin.page).shapes[origin.shape]?.element) || shape.element
  const isFrame = element.nodeName === 'p:graphicFrame'
  const isDiagram = origin.parts > 1 && el.type !== 'chart'
  const breakDiagram = () => {
    if (!broken.has(shape)) count(keeping, 'smart')
    broken.add(shape)
  }
  if (isDiagram && el.smart) breakDiagram()
  used.add(shape)

  const { top } = shape
  // Only the form for older programs is shown, and goes on alone.
  if (!isFrame && deep(top, 'mc:Fallback').some(form => form.contains(shape.element)))
    count(keeping, deep(top, 'p:contentPart').length ? 'ink' : 'objects')

  const changes = changesSince(origin.prints, el)
  const isPicture = element.nodeName === 'p:pic' && !deep(element, 'p:ph').length
  const looksOther = part !== base?.part && looksOtherwise(keeping, element, origin.page, base?.origin.slide)
  const isBound = !isFrame && !isPicture && (!keeping.sameLooks || looksOther)
  const read = readFrom(work, el, origin, changes)
  const meant = otherColors(work, came)
  const anew = () => {
    if (isFrame && el.type === 'chart') count(keeping, 'charts')
    if (isFrame && el.type === 'table' && hasMixedCells(element)) count(keeping, 'tables')
    // Its picture stays, without the table or formula behind it.
    if (isFrame && el.type === 'image') count(keeping, 'objects')
    if (isFrame && hasParagraphs(el)) breakDiagram()
    const ours = writtenAnew(work, el)
    if (!isFrame) addEffects(ours, element)
    if (ours && read && hasParagraphs(read)) keepCapitals(ours, element, read.paras ?? [])
    if (ours && meant) writeOutColors(ours, meant)
    return ours
  }
  const isLeft = base && part !== base.part && losesPicture(keeping, element, base.part)
  if (isDiagram || isBound || isLeft || !read || !canKeep(element, el, read, changes)) return anew()
  const node = isHere ? element : (element.cloneNode(true) as Element)
  writeOutGroupFill(node, element)
  if (part !== base?.part) for (const place of deep(node, 'p:ph')) place.remove()
  nameShape(node, el, page.ids.get(el.id))
  grow(node, keeping.growth)
  if (meant) {
    writeOutInk(node, read, meant)
    writeOutStyles(keeping, node, meant)
    writeOutColors(node, meant)
  }
  const { theme } = page.draft
  const change = (root: Element) => {
    if (el.type === 'chart') inkTexts(root, chartLook(theme, el.fill).color)
    if (meant) writeOutColors(root, meant)
  }
  take(keeping, node, part, page.part, isHere && (base?.isFirst ?? false), meant && change)
  // What held the shape may have scaled or turned it, and is gone now.
  const isOnSlide = keeping.sameLooks && shape.top === shape.element
  if (!keepChanges(work, node, el, origin, changes, isOnSlide ? [] : undefined)) return anew()
  if (
    el.type === 'chart' &&
    (changes.groups.has('data') || changes.groups.has('content')) &&
    !keepChart(page.draft, node, page.part, el.chart)
  ) {
    count(keeping, 'charts')
    return writtenAnew(work, el)
  }
  if (el.type === 'chart' && (meant || changes.groups.has('fill')))
    changeChart(page.draft, node, page.part, root => {
      if (meant) paintChart(root, el, theme)
      paintGround(root, el, theme)
    })
  return node
}

/** Members of a group become one shape. */
function joined(
  { page, keeping }: Work,
  members: readonly SlideElement[],
  nodes: ReadonlyMap<SlideElement, Element | undefined>,
): Element | undefined {
  const inside = members.map(el => nodes.get(el)).filter(node => node !== undefined)
  const key = members[0]?.g
  if (members.length === 1 || !inside.length || !key) return inside[0]
  const [group] = fragment(groupXml(page.ids.get(key) ?? 0, members, ''), keeping.scale)
  group?.append(...inside)
  return group
}

/** Shapes keep their numbers, by which animations and lines know them. */
function numberShapes(work: Work, pieces: readonly Piece[]): void {
  const { page, tree, base, home, keeping } = work
  const idOf = (holder: Element | undefined) => num(deep(holder, 'p:cNvPr')[0], 'id')
  const known = base || !home ? tree : treeOf(keeping.source.office.xml(home.part))
  let last = Math.max(1, ...deep(known, 'p:cNvPr').map(name => num(name, 'id') ?? 0))
  const taken = new Set<number>()
  for (const { members, top } of pieces) {
    const [first] = members
    const key = members.length > 1 ? first?.g : undefined
    if (key) {
      // A tree that is made anew has the groups once more.
      const was = !base && first ? cameFrom(work, first) : undefined
      const old = was && was.part === home?.part ? idOf(was.shape.top) : undefined
      const id = idOf(top) ?? (old && !taken.has(old) ? old : ++last)
      if (!top) taken.add(id)
      page.ids.set(key, id)
      page.written.set(key, 'group')
    }
    for (const el of members) {
      const came = cameFrom(work, el)
      const old = came && came.part === home?.part ? idOf(came.shape.element) : undefined
      const id = old && (top || !taken.has(old)) ? old : ++last
      // Simple programs call their pictures 0, by which nothing finds them.
      if (top && old === 0) deep(came?.shape.element, 'p:cNvPr')[0]?.setAttribute('id', String(id))
      taken.add(id)
      page.ids.set(el.id, id)
      page.els.set(el.id, el)
      page.written.set(el.id, el.type === 'text' || el.type === 'shape' ? 'shape' : 'frame')
    }
  }
}

/** Nothing of it was ever shown. Footers of the suite are made anew. */
function isUnseen({ shapes, base }: Work, top: Element): boolean {
  const isFooter = attr(deep(top, 'p:cNvPr')[0], 'name')?.startsWith('Kelvara:')
  return !isFooter && shapes.every((shape, number) => shape.top !== top || base?.origin.unseen.has(number))
}

/** What the suite can't show, such as handwriting, comes along; empty places belong to the layout that is gone. */
function bringUnseen({ keeping, page, tree, home }: Work, end: Element | null): void {
  if (!home) return
  const { shapes } = keeping.shapesOf(`s${home.origin.slide}`)
  for (const top of new Set(shapes.map(shape => shape.top))) {
    const isShown = shapes.some((shape, at) => shape.top === top && !home.origin.unseen.has(at))
    if (isShown || deep(top, 'p:ph').length) continue
    const copy = top.cloneNode(true) as Element
    const meant = keeping.asRead.colors(`s${home.origin.slide}`)
    grow(copy, keeping.growth)
    writeOutColors(copy, meant)
    take(keeping, copy, home.part, page.part, home.isFirst, root => writeOutColors(root, meant))
    tree.insertBefore(copy, end)
  }
}

/** Unseen shapes stay behind the one that they followed; those at the beginning stand under undefined. */
function unseenBehind(
  tops: readonly Element[],
  unseen: readonly Element[],
  written: readonly (Element | undefined)[],
): Map<Element | undefined, Element[]> {
  const behind = new Map<Element | undefined, Element[]>()
  let last: Element | undefined
  for (const top of tops) {
    if (unseen.includes(top)) behind.set(last, [...(behind.get(last) ?? []), top])
    else if (written.includes(top)) last = top
  }
  return behind
}

/** Lines let go of shapes that are gone. */
function unglue(tree: Element): void {
  const ids = new Set(deep(tree, 'p:cNvPr').map(name => attr(name, 'id')))
  for (const end of [...deep(tree, 'a:stCxn'), ...deep(tree, 'a:endCxn')])
    if (!ids.has(attr(end, 'id'))) end.remove()
}
