// The places that luggage names, when cells, sheets and names change.
import { refsIn } from '../../formula/rewriting/names'
import type { KeptLink } from '../../office/package/kept-parts'
import { attributeOf, unescaped } from '../../office/tags'
import { xmlText } from '../../office/xml-text'
import { areaText } from '../areas/areas'
import type { Rewrite } from '../references/references'
import type { SheetModel } from '../workbook'
import type { SheetControl, SheetObject } from './luggage'

const LOST = '#REF!'

/** Attributes with cells of the sheet itself. */
const OWN = /(\s(?:ref|sqref|r|activeCell)=")(\$?[A-Z]{1,3}\$?\d[^"]*)/g
/** Those with places anywhere, and the formulas and ranges of newer elements. */
const ANYWHERE = /(\s(?:location|textlink)=")([^"]+)/g
const ELEMENTS = /(<(?:\w+:)?(f|sqref)>)([^<]+)(?=<\/(?:\w+:)?\2>)/g

/** What is left without a place: an entry that names one cell or area, a small chart, and a group of them that is empty. */
const HOMELESS = [
  /<[\w:]+\s[^<>]*="#REF!"[^<>]*\/>/g,
  /<((?:\w+:)?singleXmlCell)\s[^<>]*="#REF!"[^<>]*>[\s\S]*?<\/\1>/g,
  /<(\w+:sparkline)>(?:(?!<\/\1>)[\s\S])*#REF![\s\S]*?<\/\1>/g,
  /<(\w+:sparklineGroup)\s(?:(?!<\/\1>)[\s\S])*<(\w+:sparklines)>\s*<\/\2>\s*<\/\1>/g,
  // Lists may not be empty, nor what holds them.
  /<((?:\w+:)?(?:ignoredErrors|cellWatches|scenarios|sparklineGroups))(?:\s[^<>]*)?>\s*<\/\1>/g,
  /<(ext)(?:\s[^<>]*)?>\s*<\/\1>/g,
]

/** With its places as they are now, and in those of lost cells a mark. */
const marked = (xml: string, { formula, ranges }: Rewrite): string =>
  xml
    .replace(OWN, (_, start: string, areas: string) => start + (ranges(areas) || LOST))
    .replace(ANYWHERE, (_, start: string, place: string) => start + xmlText(formula(unescaped(place))))
    .replace(ELEMENTS, (_, start: string, kind: string, text: string) => {
      const place = unescaped(text)
      return start + xmlText(kind === 'f' ? formula(place) : ranges(place) || LOST)
    })

/** The words of a file with their places as they are now. */
export function movedXml(xml: string, rewrite: Rewrite): string {
  const moved = marked(xml, rewrite)
  return moved === xml ? xml : withoutLost(moved)
}

/** The cells of a table, those of a pivot table, or the last one that a list of single cells named. */
const NOWHERE =
  /^[^>]*\sref="#REF!"|<(?:\w+:)?location\s[^>]*?ref="#REF!"|^<(?:\w+:)?singleXmlCells(?:\s[^>]*)?>\s*<\//

/** The cells that a control shows or changes. */
const OF_CONTROLS =
  /(\s(?:fmla(?:Link|Range|Group|Txbx|Pict)|linkedCell|listFillRange)="|<x:Fmla(?:Link|Range|Group|Txbx|Pict)>)([^"<]+)/g

function movedControl(control: SheetControl, { formula }: Rewrite): SheetControl {
  const moved = (xml: string): string =>
    xml.replace(OF_CONTROLS, (_, start: string, place: string) => start + xmlText(formula(unescaped(place))))
  const { vml, controls, oleObjects, does } = control
  return {
    ...control,
    vml: moved(vml),
    ...(controls && { controls: moved(controls) }),
    ...(oleObjects && { oleObjects: moved(oleObjects) }),
    ...(does && { does: Object.fromEntries(Object.entries(does).map(([id, xml]) => [id, moved(xml)])) }),
  }
}

const SCENARIO = /<((?:\w+:)?scenario)(\s[^<>]*)>([\s\S]*?)<\/\1>/g
const ENTRY = /<(?:\w+:)?inputCells\s[^<>]*>/g

/** A scenario counts the cells that it changes, and without any it is none. The list knows by number which one was chosen. */
function scenariosLeft(xml: string): string {
  let gone = false
  const left = xml.replace(SCENARIO, (_, name: string, attributes: string, content: string) => {
    const cells = (content.match(ENTRY) ?? []).filter(entry => !entry.includes(LOST))
    gone ||= cells.length === 0
    const own = attributes.replace(/(\scount=")\d+/, `$1${cells.length}`)
    return cells.length > 0 ? `<${name}${own}>${cells.join('')}</${name}>` : ''
  })
  const lost = gone ? /\s(?:current|show)="\d+"|\ssqref="#REF!"/g : /\ssqref="#REF!"/g
  return left.replace(/<(?:\w+:)?scenarios\s[^<>]*/, list => list.replace(lost, ''))
}

/** Leaves out what belongs to no cell any more. */
export const withoutLost = (xml: string): string =>
  xml.includes(LOST) ? HOMELESS.reduce((left, pattern) => left.replace(pattern, ''), scenariosLeft(xml)) : xml

/** A shape may lead to a place in the workbook. */
function movedPlace(link: KeptLink, { formula }: Rewrite): KeptLink {
  const written = String(link.to).slice(1)
  // Others' per cent signs needn't stand for anything.
  const place = /%(?![\da-f]{2})/i.test(written) ? written : decodeURIComponent(written)
  const now = formula(place)
  return now === place || now.includes(LOST) ? link : { ...link, to: `#${encodeURI(now)}` }
}

const TOTALS = /\stotalsRowCount="[1-9]\d*"/

/** Without its row of totals a table has none: otherwise its last record would be taken for them. */
function withoutLostTotals(xml: string, { ranges }: Rewrite): string {
  const [start = ''] = /^<(?:\w+:)?table\s[^>]*>/.exec(xml) ?? []
  const [area] = TOTALS.test(start) ? refsIn(attributeOf(start, 'ref') ?? '') : []
  return area && !ranges(areaText({ ...area, r1: area.r2 })) ? xml.replace(TOTALS, '') : xml
}

/** Passes every place that the luggage of a sheet names through `rewrite`. */
export function moveLuggage({ luggage }: SheetModel, rewrite: Rewrite): void {
  const { elements = {}, objects = [], parts } = luggage ?? {}
  for (const [name, xml] of Object.entries(elements)) elements[name] = movedXml(xml, rewrite)
  for (const object of objects) {
    if (object.xml.includes('textlink="')) object.xml = movedXml(object.xml, rewrite)
    if (object.control) object.control = movedControl(object.control, rewrite)
    if (object.links?.some(({ inside }) => inside))
      object.links = object.links.map(link => (link.inside ? movedPlace(link, rewrite) : link))
  }
  const { printed = {} } = luggage ?? {}
  if (printed.areas) printed.areas = rewrite.ranges(printed.areas)
  if (printed.columns) printed.columns = rewrite.ranges(printed.columns)
  if (!luggage || !parts) return
  luggage.parts = parts.filter(part => {
    const moved = marked(withoutLostTotals(part.xml, rewrite), rewrite)
    part.xml = moved === part.xml ? moved : withoutLost(moved)
    if (part.source) part.source = rewrite.formula(part.source)
    return !NOWHERE.test(moved) && !NOWHERE.test(part.xml)
  })
}

/** Where a line stands afterwards; of one that is gone, where the next one stands, as `~place`. */
type LineMove = (line: number) => number

/** Takes an object along with the rows or columns under it. */
export function moveObject(object: SheetObject, axis: 'r' | 'c', lines: LineMove): void {
  const { from, to, moves } = object
  if (!from || moves === 'absolute') return
  const place = (line: number): number => {
    const moved = lines(line)
    return moved < 0 ? ~moved : moved
  }
  const before = from[axis]
  object.from = { ...from, [axis]: place(before) }
  if (to)
    object.to = { ...to, [axis]: moves === 'twoCell' ? place(to[axis]) : to[axis] + place(before) - before }
}
