// What is known while a deck is written into the file that it came from.

import type { Slide } from '../../../../deck/types'
import type { OfficePackage } from '../../../../office/package/package'
import { attr, deep, find, kid, kids } from '../../../../office/xml'
import type { AsRead } from '../../source/as-read'
import type { SourceFile } from '../../source/open-source'
import type { PageName } from '../../source/origins'
import { type SourceShape, shapesIn } from '../../source/shapes'
import type { Draft } from '../page'
import type { Carrier, Change } from './carry'
import type { Scale } from './fragment'

/** What could not stay as the file had it, although the user only changed something beside it. */
export type Lost = 'smart' | 'charts' | 'tables' | 'objects' | 'ink' | 'animations'

export interface Keeping {
  readonly draft: Draft
  readonly source: SourceFile
  readonly carrier: Carrier
  /** How much larger the file's slides are than the deck's. */
  readonly scale: Scale
  /** By how much lengths of the source grow on their way: its slides may have had another size. */
  readonly growth: Scale
  /** Layouts, masters and theme are those of the file. */
  readonly sameLooks: boolean
  readonly lost: Map<Lost, number>
  /** The parts of the source's slides that are still in the deck. */
  readonly alive: ReadonlySet<string>
  /** Relationships that no attribute names, as the part and the id. */
  readonly hidden: Set<string>
  /** Layouts that were made for single slides, with their masters. */
  readonly layouts: { part: string; master: string }[]
  shapesOf(page: PageName): PageShapes
  /** What the presentation switches on for letters outside of places, and how they say that it isn't so for them. */
  readonly letters: readonly (readonly [attribute: string, off: string])[]
  /** What was read from the source. */
  readonly asRead: AsRead
  /** Styles that tables got because theirs would mean something else now. */
  readonly styles: Map<string, Element>
  /** Where the slides of the deck go. */
  readonly placed: readonly PlacedSlide[]
}

export interface PlacedSlide {
  slide: Slide
  /** Its part, and the number by which the presentation names it. */
  own: string
  id: number
  /** The relationship by which the source names it. */
  link?: string
}

export interface PageShapes {
  part: string
  shapes: readonly SourceShape[]
}

export const count = ({ lost }: Keeping, what: Lost): void => void lost.set(what, (lost.get(what) ?? 0) + 1)

export const treeOf = (root: Element | undefined): Element | undefined => kid(kid(root, 'p:cSld'), 'p:spTree')

const OFF = [
  ['b', '0'],
  ['i', '0'],
  ['u', 'none'],
  ['strike', 'noStrike'],
] as const

export function lettersOf({ office, main }: SourceFile): Keeping['letters'] {
  const first = kid(kid(kid(office.xml(main), 'p:defaultTextStyle'), 'a:lvl1pPr'), 'a:defRPr')
  return OFF.filter(([name, off]) => (attr(first, name) ?? off) !== off)
}

/** A shape of the suite, whose letters say all that the file would say for them. */
export function outright({ letters }: Keeping, shape: Element | undefined): Element | undefined {
  for (const look of [...deep(shape, 'a:rPr'), ...deep(shape, 'a:endParaRPr')])
    for (const [name, off] of letters) if (!look.hasAttribute(name)) look.setAttribute(name, off)
  return shape
}

/** The shapes of the source's pages; each page is read once. */
export function pageReader(source: SourceFile): Keeping['shapesOf'] {
  const known = new Map<string, PageShapes>()
  return page => {
    const part = partOf(source, page)
    const found = known.get(part) ?? { part, shapes: shapesIn(treeOf(source.office.xml(part))) }
    known.set(part, found)
    return found
  }
}

function partOf({ slides, linksOf }: SourceFile, page: PageName): string {
  const related = (part: string, type: string) =>
    [...linksOf(part).values()].find(link => link.type === type)?.target ?? ''
  const slide = slides[Number(page.slice(1))]?.part ?? ''
  if (page.startsWith('s')) return slide
  const layout = related(slide, 'slideLayout')
  return page.startsWith('l') ? layout : related(layout, 'slideMaster')
}

const RELATION = /^r:/

/** Shares its pictures with others; charts, diagrams and objects belong to one place, and may be changed on the way. */
export function take(
  { draft, source, carrier, alive, hidden }: Keeping,
  element: Element,
  from: string,
  to: string,
  isFirst: boolean,
  change?: Change,
): void {
  const links = source.linksOf(from)
  const relate = (id: string): string | undefined => {
    const link = links.get(id)
    if (!link) return id
    const { address, type, target, external } = link
    if (external) return draft.file.relate(to, address, target, true, id)
    if (type === 'slide')
      return alive.has(target) ? draft.file.relate(to, address, target, false, id) : undefined
    if (isFirst) carrier.whole(target, change)
    return draft.file.relate(to, address, isFirst ? target : carrier.copy(target, change), false, id)
  }
  for (const each of [element, ...element.getElementsByTagName('*')])
    for (const attribute of [...each.attributes]) {
      if (!RELATION.test(attribute.name) || !attribute.value) continue
      const id = relate(attribute.value)
      // It led to a slide that is gone.
      if (id === undefined) each.remove()
      else attribute.value = id
    }
  for (const id of hiddenLinks(source.office, element, links)) hidden.add(`${to} ${relate(id)}`)
}

/** Diagrams and old objects have parts that no attribute here names. */
function hiddenLinks(
  office: OfficePackage,
  element: Element,
  links: ReturnType<SourceFile['linksOf']>,
): string[] {
  const diagrams = [...element.getElementsByTagName('dgm:relIds')].flatMap(ids => {
    const data = links.get(ids.getAttribute('r:dm') ?? '')
    const drawing = data && find(office.xml(data.target), 'p:dataModelExt')?.getAttribute('relId')
    return drawing ? [drawing] : []
  })
  const isOld = kids(element).length > 0 && /\sspid="/.test(element.outerHTML)
  return diagrams.concat(
    isOld ? [...links].flatMap(([id, { type }]) => (type === 'vmlDrawing' ? [id] : [])) : [],
  )
}
