// Sections. Those of the source go back with all that they say; on the one whose pages the document shows stands what the
// page says of paper, margins and headers now.
import { partCopier } from '../../../../office/package/kept-parts'
import { parseXml } from '../../../../office/parse-xml'
import { kid, kids, num } from '../../../../office/xml'
import type { ExportSettings } from '../../../../richtext/model/page-settings'
import { wordFormat } from '../../../../richtext/model/signs'
import { twipsOfPaper } from '../../../paper'
import { part, xmlOf } from '../../markup'
import { paperOfSection } from '../../read/parts/sections'
import type { Source } from '../source/source'
import type { SourceHeaders } from '../source/source-headers'
import { tidy } from '../source/tidy'
import { type Draft, distance, MAIN_PART } from '../story'
import type { HeaderReference } from './headers'

/** Writes the sections of a document in their order; the last one of the source is its last, and that of a new document. */
export function sectionWriter(
  draft: Draft,
  settings: ExportSettings,
  headers: SourceHeaders,
  source: Source | undefined,
): (section: Element | undefined, behind?: string) => string {
  const shown = source?.shown.at(-1)
  const own = ownSection(draft, settings, headers, source, shown)
  const order = source?.sections ?? []
  let next = 0
  /** How a break that the source doesn't have numbers the pages behind it. */
  let begun: string | undefined
  /**
   * Where a break is gone, text of several sections has become one: with that of the shown one it has its pages, and it goes on
   * with the numbers of its first one.
   */
  return (section, behind) => {
    const joined = section ? order.slice(next, order.indexOf(section) + 1) : []
    next += joined.length
    const isKept = source && section && shown && section !== shown && !joined.includes(shown)
    const whole = isKept ? keptSection(draft, source, section, headers, { source: shown, xml: own }) : own
    const first = joined[0] !== section && joined[0]
    const xml = begun ? goingOn(whole, begun) : first ? withNumbers(whole, kid(first, 'w:pgNumType')) : whole
    begun = behind
    return settings.formerPages === 'accepted' ? xml : withFormerPages(draft, xml, isKept ? section : shown)
  }
}

const referencesXml = (references: readonly HeaderReference[]): string =>
  (['header', 'footer'] as const)
    .flatMap(kind => references.filter(reference => reference.kind === kind))
    .map(({ kind, type, id }) => `<w:${kind}Reference w:type="${type}" r:id="${id}"/>`)
    .join('')

const elementOf = (xml: string): Element[] => kids(parseXml(part('w:sectPr', xml, ['w', 'r'])))

/** A section of the source without its headers; what hangs on it, such as the settings of a printer, comes along. */
function copyOf({ file }: Draft, { office, relationships }: Source, section: Element): Element {
  const copy = section.cloneNode(true) as Element
  const copyPart = partCopier(file, office)
  for (const child of kids(copy)) {
    const isOther = /^w:(header|footer)Reference$|Change$/.test(child.nodeName)
    const link = isOther ? undefined : relationships.get(child.getAttribute('r:id') ?? '')
    const target = link && !link.external ? copyPart(link.target) : undefined
    if (isOther || (link && !target)) child.remove()
    else if (link && target) child.setAttribute('r:id', file.relate(MAIN_PART, link.address, target))
  }
  for (const { name } of [...copy.attributes]) if (name.startsWith('w:')) copy.removeAttribute(name)
  tidy(copy)
  return copy
}

const numbersXml = (signs: string, start: number | undefined): string =>
  `<w:pgNumType w:fmt="${wordFormat(signs)}"${start === undefined ? '' : ` w:start="${start}"`}/>`

/** Only its numbers make it a section: it has no title page. */
function goingOn(xml: string, numbers: string): string {
  const [signs = '1', start] = numbers.split(':')
  const [own] = elementOf(numbersXml(signs, start === undefined ? undefined : Number(start)))
  return withNumbers(xml.replace(/<w:titlePg\b[^>]*\/>/, ''), own)
}

function withNumbers(xml: string, numbers: Element | undefined): string {
  const [own] = elementOf(xml)
  if (!own) return xml
  kid(own, 'w:pgNumType')?.remove()
  if (numbers) own.append(own.ownerDocument.importNode(numbers, true))
  tidy(own)
  return xmlOf(own)
}

const PAPER = /<w:pgSz\b[^>]*\/>|<w:pgMar\b[^>]*\/>/g

/**
 * A section of the source as it was, but for headers that the user has changed: those are of all pages. So is the paper,
 * where it was that of the `shown` section.
 */
function keptSection(
  draft: Draft,
  source: Source,
  section: Element,
  { references, ofSections, opensTitled }: SourceHeaders,
  shown: { readonly source: Element; readonly xml: string },
): string {
  const own = copyOf(draft, source, section)
  if (opensTitled !== undefined && section === source.sections[0]) {
    kid(own, 'w:titlePg')?.remove()
    own.append(...(opensTitled ? elementOf('<w:titlePg/>') : []))
    tidy(own)
  }
  own.prepend(...elementOf(referencesXml(ofSections?.get(section) ?? references)))
  const paperOf = (xml: string) => xml.match(PAPER)?.join('') ?? ''
  const isLike = paperOf(xmlOf(section)) === paperOf(xmlOf(shown.source))
  const papers = [...shown.xml.matchAll(PAPER)].map(([xml]) => xml)
  return xmlOf(own).replace(
    PAPER,
    xml => (isLike && papers.find(paper => paper.slice(0, 8) === xml.slice(0, 8))) || xml,
  )
}

/** What the pages of a section were like goes back beside what they are, but for the paper that the user has changed. */
function withFormerPages(draft: Draft, xml: string, section: Element | undefined): string {
  const look = kid(section, 'w:sectPrChange')?.cloneNode(true) as Element | undefined
  const former = kid(look, 'w:sectPr')
  if (!section || !look || !former) return xml
  for (const now of elementOf([...xml.matchAll(PAPER)].join(''))) {
    const before = kid(section, now.nodeName)
    if (before && xmlOf(before) !== xmlOf(now)) kid(former, now.nodeName)?.replaceWith(now)
  }
  for (const one of kids(former)) if (one.hasAttribute('r:id')) one.remove()
  tidy(former)
  look.setAttribute('w:id', `${draft.newId()}`)
  return xml
    .replace(/^<w:sectPr\/>$/, '<w:sectPr></w:sectPr>')
    .replace(/<\/w:sectPr>$/, end => xmlOf(look) + end)
}

/** Distances of headers and footers from the edges of the paper, in twips. */
const DISTANCE = 708

function paperXml({ pw, ph, orient }: ExportSettings): string {
  const [short, long] = twipsOfPaper(Math.min(pw, ph), Math.max(pw, ph))
  return orient === 'landscape'
    ? `<w:pgSz w:w="${long}" w:h="${short}" w:orient="landscape"/>`
    : `<w:pgSz w:w="${short}" w:h="${long}"/>`
}

const columnsXml = ({ columns }: ExportSettings): string =>
  columns
    ? `<w:cols w:num="${columns.count}"${columns.hasLine ? ' w:sep="1"' : ''} w:space="${distance(columns.gap)}"/>`
    : '<w:cols w:space="708"/>'

/** Each letter of many begins with note 1. */
const NOTES_ANEW = ['footnote', 'endnote']
  .map(kind => `<w:${kind}Pr><w:numRestart w:val="eachSect"/></w:${kind}Pr>`)
  .join('')

/** The section whose pages the document shows. */
function ownSection(
  draft: Draft,
  settings: ExportSettings,
  { references, titlePage }: SourceHeaders,
  source: Source | undefined,
  shown: Element | undefined,
): string {
  const { pw, ph, mt, mr, mb, ml, edges } = settings
  const margins = { top: mt, right: mr, bottom: mb, left: ml }
  const edge = (side: 0 | 1) => (edges ? distance(edges[side]) : DISTANCE)
  const fresh =
    paperXml(settings) +
    `<w:pgMar${Object.entries(margins)
      .map(([side, width]) => ` w:${side}="${distance(width)}"`)
      .join('')} w:header="${edge(0)}" w:footer="${edge(1)}" w:gutter="0"/>`
  const titles = titlePage ? '<w:titlePg/>' : ''
  const notes = draft.countsAnew ? NOTES_ANEW : ''
  const { firstPage, pageSigns = '1' } = settings
  const isNumbered = !source && ((firstPage ?? -1) >= 0 || pageSigns !== '1')
  const pages = draft.countsAnew
    ? `<w:pgNumType w:start="${firstPage ?? 1}"/>`
    : isNumbered
      ? numbersXml(pageSigns, firstPage)
      : ''
  if (!source || !shown)
    return `<w:sectPr>${referencesXml(references)}${notes}${fresh}${pages}${columnsXml(settings)}${titles}<w:docGrid w:linePitch="360"/></w:sectPr>`

  const own = copyOf(draft, source, shown)
  const given = paperOfSection(shown)
  const [paper, around] = elementOf(fresh)
  const put = (name: string, element: Element | undefined) => {
    kid(own, name)?.remove()
    if (element) own.append(element)
  }
  if (given.width !== pw || given.height !== ph) put('w:pgSz', paper)
  const isOther = (width: number, side: number) => Math.round(width) !== given.margins[side]
  const known = kid(own, 'w:pgMar')
  for (const [index, [side, width]] of Object.entries(margins).entries())
    if (isOther(width, index)) {
      if (!known) put('w:pgMar', around)
      known?.setAttribute(`w:${side}`, `${distance(width)}`)
    }
  put('w:titlePg', elementOf(titles)[0])
  if (num(kid(own, 'w:pgNumType'), 'w:start') === undefined)
    for (const element of elementOf(notes + pages)) put(element.nodeName, element)
  tidy(own)
  own.prepend(...elementOf(referencesXml(references)))
  return xmlOf(own)
}
