// The shapes of a page as elements of the deck. Groups don't nest there: what lies in a group of the file, at any depth,
// shares one key.

import type { InlineChart } from '../../../../charts/chart-model'
import { inlineChart, readChart } from '../../../../charts/files/read-chart'
import type { ChartElement, SlideElement } from '../../../../deck/elements'
import { newGroupKey, uid } from '../../../../deck/ids'
import { palette } from '../../../../deck/themes/palette'
import type { ColorScheme } from '../../../../office/colors/drawing-colors'
import { readTheme } from '../../../../office/colors/theme'
import { relatedPart, relationshipsOf } from '../../../../office/package/package'
import { plainPart } from '../../../../office/package/plain-parts'
import type { XmlElement } from '../../../../office/plain-tree'
import { attr, deep, find, kid, kids } from '../../../../office/xml'
import { isBackdropName } from '../../names'
import { placeName } from '../../source/origins'
import type { Page } from '../page'
import { linkTo } from '../text/paragraphs'
import { diagramTexts, drawingOf } from './diagram'
import { fillIn, readFill } from './fills'
import { objectPicture } from './object'
import { readPicture } from './picture'
import { type Carry, carryOf, elementPlace, placeOf, stay } from './place'
import { nameOf, readShape, type Surroundings } from './shape'
import { readTable } from './table'

/**
 * Handed down from group to group. A missing group key means that the shape lies directly on the
 * page, which readGroup relies on to tell the outermost group.
 */
interface Around extends Surroundings {
  /** Of the outermost group. */
  group?: string
}

/**
 * Passing on an undefined `around` lets the default of readShapes apply.
 */
export const readTree = (tree: XmlElement | undefined, page: Page, around?: Around): SlideElement[] =>
  readShapes(kids(tree), page, around)

/**
 * The result keeps the order of the file. One child may give several elements, as a group does, or
 * none.
 */
export function readShapes(
  shapes: readonly XmlElement[],
  page: Page,
  around: Around = { carry: stay },
): SlideElement[] {
  return shapes.flatMap(child => {
    // Groups come back here for their members, so a shape that fails deep inside a group costs
    // only itself, not the group.
    try {
      return readChild(child, page, around)
    } catch (error) {
      // One shape doesn't take the others with it.
      console.warn(`${child.nodeName} is left out`, error)
      page.losses.other++
      return []
    }
  })
}

function readChild(child: XmlElement, page: Page, around: Around): SlideElement[] {
  switch (child.nodeName) {
    // These are siblings of the shapes in the same tree and hold nothing to draw, so they are
    // passed over without counting as a loss.
    case 'p:nvGrpSpPr':
    case 'p:grpSpPr':
    case 'p:extLst':
      return []
    // The chosen form is read as if its shapes stood here themselves, with the same group, fill
    // and carry.
    case 'mc:AlternateContent':
      return readTree(chosen(child), page, around)
    case 'p:grpSp':
      return readGroup(child, page, around)
    case 'p:sp':
    case 'p:cxnSp':
      return one(child, readShape(child, around, page), page, around)
    case 'p:pic':
      return one(child, readPicture(child, around, page), page, around)
    case 'p:graphicFrame':
      return readFrame(child, page, around)
    default:
      // The local name is compared, so the prefix that the file uses for it doesn't matter.
      page.losses[child.localName === 'contentPart' ? 'ink' : 'other']++
      return []
  }
}

/** Enters an element into the lists of the page, with what all kinds share. */
function one(
  shape: XmlElement,
  el: SlideElement | 'unknown' | undefined,
  page: Page,
  { group }: Around,
): SlideElement[] {
  // 'unknown' is counted as a loss, while undefined drops the shape silently. A reader that has
  // already counted its loss must not return 'unknown' too.
  if (el === 'unknown') page.losses.other++
  if (!el || el === 'unknown') return []
  if (group) el.g = group
  const origin = originOf(shape, page)
  if (origin) el.origin = origin
  const name = nameOf(shape)
  if (page.source.isOwn && isBackdropName(attr(name, 'name') ?? '')) el.deco = true
  const number = attr(name, 'id')
  // From the shape's number in the file to the new id. readSlide hands this map to readAnimations,
  // so it has to be filled before the animations are read.
  if (number) page.ids.set(number, el.id)
  const locks =
    find(shape.firstElementChild ?? undefined, 'a:spLocks') ??
    find(shape, 'a:cxnSpLocks') ??
    find(shape, 'a:picLocks') ??
    find(shape, 'a:graphicFrameLocks')
  if (/^(?:1|true)$/.test(attr(locks, 'noMove') ?? '')) el.lock = true
  const click = kid(name, 'a:hlinkClick')
  const { link } = linkTo(page.links.get(attr(click, 'r:id') ?? ''), page)
  // An action that contains "hlinkshowjump?jump=nextslide" gives "nextslide". It is used only if
  // the click has no link.
  const [, jump] = /hlinkshowjump\?jump=(\w+)/i.exec(attr(click, 'action') ?? '') ?? []
  if (link) el.link = link
  else if (jump) el.jump = jump
  return [el]
}

function originOf(shape: XmlElement, { origin }: Page): string | undefined {
  // The numbers are found by the node itself, so the shapes must come from the same parsed tree
  // that was numbered. Zero would be a valid number, hence the comparison with undefined.
  const number = origin?.numbers.get(shape)
  return origin && number !== undefined ? placeName(origin.page, number) : undefined
}

const SHAPES = ['p:sp', 'p:pic', 'p:grpSp', 'p:graphicFrame', 'p:cxnSp']

/** The first form that can be shown; programs write the newest first and a picture of it last. */
function chosen(alternatives: XmlElement): XmlElement | undefined {
  // A form needs a known shape directly inside it. Formulas and charts of the "chartex" kind rule
  // it out, and an embedded object passes only if it brings a picture.
  const isShown = (choice: XmlElement) =>
    kids(choice).some(({ nodeName }) => SHAPES.includes(nodeName)) &&
    !choice.getElementsByTagNameNS('*', 'oMath')[0] &&
    !deep(choice, 'a:graphicData').some(data => /chartex$/.test(attr(data, 'uri') ?? '')) &&
    (!find(choice, 'p:oleObj') || Boolean(find(choice, 'p:pic')))
  const choices = kids(alternatives, 'mc:Choice')
  // The fallback is taken without this test. If there is none either, the first choice is read
  // after all, and readChild counts what it can't read in it.
  return choices.find(isShown) ?? kid(alternatives, 'mc:Fallback') ?? choices[0]
}

function readGroup(child: XmlElement, page: Page, around: Around): SlideElement[] {
  const properties = kid(child, 'p:grpSpPr')
  // An inner group takes over the key of the outermost one: shapes in B, which lies in A, carry
  // A's key.
  const group = around.group ?? newGroupKey()
  const painted = fillIn(properties)
  // A group without a fill, or with one that refers to its own group, passes on the fill from
  // around it.
  const fill = painted && painted.nodeName !== 'a:grpFill' ? readFill(painted, page) : around.fill
  // The group's own transform is combined with the one from outside, so members at any depth end
  // up in the coordinates of the page.
  const members = readTree(child, page, {
    group,
    fill,
    carry: carryOf(kid(properties, 'a:xfrm'), around.carry),
  })
  const number = attr(nameOf(child), 'id')
  const [alone] = members
  // An outermost group with a single element is no group in the deck: the element loses its key,
  // and the group's number leads to the element instead.
  if (!around.group && members.length === 1 && alone) {
    delete alone.g
    if (number) page.ids.set(number, alone.id)
  } else if (number && members.length) page.ids.set(number, group)
  return members
}

function readFrame(child: XmlElement, page: Page, around: Around): SlideElement[] {
  const frame = kid(child, 'p:xfrm')
  if (!frame) return []
  // The place is carried through the surrounding groups first and only then turned into the
  // measures of the deck.
  const place = { id: uid(), ...elementPlace(around.carry(placeOf(frame)), page.source) }
  const data = find(child, 'a:graphicData')
  const uri = attr(data, 'uri') ?? ''
  // An external target is no part of the package, so it counts as missing.
  const targetOf = (name: string, id: string) => {
    const link = page.links.get(attr(find(data, name), id) ?? '')
    return link && !link.external ? link.target : undefined
  }

  // A table is known by its element, the other kinds by the end of their uri.
  const table = kid(data, 'a:tbl')
  if (table) return one(child, readTable(table, place, page) ?? 'unknown', page, around)
  if (uri.endsWith('/chart')) {
    const part = targetOf('c:chart', 'r:id')
    const chart = part ? readChart(plainPart(page.source.office, part), colorsOf(part, page)) : undefined
    if (!chart) return one(child, 'unknown', page, around)
    const el: ChartElement = {
      ...place,
      type: 'chart',
      ...(chart.ground && { fill: chart.ground }),
      chart: withoutTheme(inlineChart(chart), page.source),
    }
    return one(child, el, page, around)
  }
  if (uri.endsWith('/diagram')) return readDiagram(child, frame, targetOf('dgm:relIds', 'r:dm'), page, around)
  // Counted even if a picture can stand in for the object. Without a picture the frame leaves
  // nothing but this count.
  if (uri.endsWith('/ole')) page.losses.ole++
  else page.losses.other++
  const media = objectPicture(data, page)
  return media ? one(child, { ...place, type: 'image', media }, page, around) : []
}

/** A chart that came from elsewhere may have brought its own theme. */
function colorsOf(chart: string, { source, theme }: Page): ColorScheme {
  const own = relatedPart(relationshipsOf(source.office, chart), 'themeOverride')
  // Only the colours are replaced; the names that the page gives them stay as they are.
  return own ? { ...theme.colors, colors: readTheme(plainPart(source.office, own)).colors } : theme.colors
}

/** The colours that the suite took from the theme follow the next one. */
function withoutTheme(chart: InlineChart, { isPure, theme }: Page['source']): InlineChart {
  if (!isPure) return chart
  const own = palette(theme)
  // The palette starts over when it runs out: with six colours, the series at position 7 is
  // compared with the colour at position 1.
  const isThemes = (color: string | undefined, at: number) =>
    color?.toLowerCase() === own[at % own.length]?.toLowerCase()
  return {
    ...chart,
    series: chart.series.map(({ color, colors, ...series }, at) => ({
      ...series,
      ...(color && !isThemes(color, at) && { color }),
      ...(colors?.some((each, point) => each && !isThemes(each, point)) && { colors }),
    })),
  }
}

/** A diagram comes with a drawing of itself; without one its texts become a list. */
function readDiagram(
  child: XmlElement,
  frame: XmlElement,
  part: string | undefined,
  page: Page,
  around: Around,
): SlideElement[] {
  // Counted whichever way the diagram is shown, as a drawing or as a list.
  page.losses.smart++
  const data = part ? plainPart(page.source.office, part) : undefined
  const drawing = drawingOf(data, page)
  if (!drawing) {
    const box = elementPlace(around.carry(placeOf(frame)), page.source)
    return one(child, diagramTexts(data, { id: uid(), ...box }, page), page, around)
  }
  const { x, y } = placeOf(frame)
  // The shapes of the drawing are placed from the corner of the frame. With the frame at 100, 50 a
  // shape at 10, 20 goes to 110, 70 before the outer groups carry it on.
  const carry: Carry = place => around.carry({ ...place, x: place.x + x, y: place.y + y })
  const group = around.group ?? newGroupKey()
  const links = relationshipsOf(page.source.office, drawing.part)
  // The drawing has its own relationships and its own shape numbers. With a fresh map its numbers
  // can't overwrite those of the slide, while the losses are still the page's object and keep
  // counting there.
  const inner = { ...page, links, ids: new Map(), origin: undefined }
  const members = readTree(drawing.tree, inner, { group, carry })
  const origin = originOf(child, page)
  // The members have no origin of their own, so each gets that of the frame. Without one,
  // Object.assign skips the undefined.
  for (const el of members) Object.assign(el, { smart: 1 }, origin && { origin })
  const number = attr(nameOf(child), 'id')
  if (number && members.length) page.ids.set(number, group)
  return members
}
