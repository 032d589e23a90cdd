// Lists. A list names its style, or takes that of the list around it; the style says for each level what stands
// before the items and where their text begins. In a Word file the first paragraph of an item names a numbering and its
// level; what else the item holds follows without a number.

import { symbolSign } from '../../office/binary/code-pages'
import type { ListLevel, Properties, Styles } from '../../office/open-document/styles'
import { attr, kid, kids, points } from '../../office/open-document/xml'
import type { XmlElement } from '../../office/plain-tree'
import { xmlText } from '../../office/xml-text'
import type { Rule } from './looks/rules'
import { element as said, saidIn, twips } from './looks/rules'
import type { Odt, Spot } from './odt'

/** A paragraph in a list. */
export interface ListPlace {
  readonly level: number
  readonly definition: ListLevel
  /** The numbering; nothing for what follows the first paragraph of an item. */
  readonly number?: number
}

export interface Lists {
  /** The numbering in which a series of a style counts. */
  numberOf(series: string, style: string): number
  /** One that goes on, but for a level that begins anew. */
  restarted(series: string, style: string, level: number, start: number): number
  readonly series: Map<string, string>
  xml(rules: readonly Rule[]): string
}

const PLAIN: ListLevel = { isNumbered: false, format: '', prefix: '', suffix: '', start: 1, shown: 1 }
const LEVELS = 9
/** How much further in a level stands that says nothing, in points. */
const USUAL = 18
const OUTLINE = 'outline'

const levelsOf = (styles: Styles, style: string): readonly ListLevel[] =>
  style === OUTLINE ? styles.outline : (styles.lists.get(style) ?? [])

export function draftLists(styles: Styles): Lists {
  const definitions = new Map<string, number>()
  const current = new Map<string, number>()
  const uses: string[] = []
  const use = (style: string, overrides: string) => {
    const definition = definitions.get(style) ?? definitions.size
    definitions.set(style, definition)
    return uses.push(`${said('abstractNumId', definition)}${overrides}`)
  }
  const override = (level: number, start: number) =>
    `<w:lvlOverride w:ilvl="${level}">${said('startOverride', start)}</w:lvlOverride>`
  return {
    series: new Map(),
    numberOf(series, style) {
      const key = `${series} ${style}`
      const known = current.get(key)
      if (known !== undefined) return known
      // Numberings of one definition count on together, unless they say where they begin.
      const isFirst = !definitions.has(style)
      const starts = Array.from({ length: LEVELS }, (_, level) => levelsOf(styles, style)[level]?.start ?? 1)
      const number = use(style, isFirst ? '' : starts.map((start, level) => override(level, start)).join(''))
      current.set(key, number)
      return number
    },
    restarted(series, style, level, start) {
      const number = use(style, override(level, start))
      current.set(`${series} ${style}`, number)
      return number
    },
    xml: rules =>
      [...definitions]
        .map(([style, id]) => {
          const levels = levelsOf(styles, style)
          const xml = Array.from({ length: LEVELS }, (_, level) => levelXml(styles, levels, level, rules))
          return `<w:abstractNum w:abstractNumId="${id}">${said('multiLevelType', 'multilevel')}${xml.join('')}</w:abstractNum>`
        })
        .join('') + uses.map((xml, index) => `<w:num w:numId="${index + 1}">${xml}</w:num>`).join(''),
  }
}

interface Around {
  /** Its levels count from 0. */
  readonly level: number
  readonly style?: string
  readonly series: string
}

export function writeList(odt: Odt, spot: Spot, list: XmlElement, around?: Around): string {
  const { styles, lists } = odt
  const style = attr(list, 'style-name') ?? around?.style ?? ''
  const level = around ? Math.min(LEVELS - 1, around.level + 1) : 0
  const own: Around = { level, style, series: seriesOf(lists, list, style, around) }
  let xml = ''
  for (const item of kids(list)) {
    if (item.localName !== 'list-item' && item.localName !== 'list-header') continue
    // An item may look like those of another list.
    const look = attr(item, 'style-override') ?? style
    const definition = levelsOf(styles, look)[level] ?? PLAIN
    const start = Number.parseInt(attr(item, 'start-value') ?? '', 10)
    let isFirst = item.localName === 'list-item'
    for (const child of kids(item)) {
      if (child.localName === 'list') xml += writeList(odt, spot, child, own)
      else if (child.localName === 'p' || child.localName === 'h') {
        const number = !isFirst
          ? undefined
          : Number.isNaN(start)
            ? lists.numberOf(own.series, look)
            : lists.restarted(own.series, look, level, start)
        xml += odt.writeItem(odt, spot, child, { level, definition, ...(number !== undefined && { number }) })
      } else xml += odt.write(odt, spot, [child])
      isFirst = false
    }
  }
  return xml
}

/** A list may go on from another one, named by its id, or from the last one of its style. */
function seriesOf({ series }: Lists, list: XmlElement, style: string, around: Around | undefined): string {
  const id = attr(list, 'id')
  const from = attr(list, 'continue-list')
  const goesOn = attr(list, 'continue-numbering') === 'true'
  const inner = around && (attr(list, 'style-name') ?? around.style) === around.style
  const known =
    (from !== undefined && series.get(`id ${from}`)) ||
    (inner && around.series) ||
    (goesOn && series.get(`style ${style}`))
  const name = known || (id ?? `list${series.size}`)
  series.set(name, name)
  series.set(`style ${style}`, name)
  if (id !== undefined) series.set(`id ${id}`, name)
  return name
}

/** Headings are numbered by their level in the outline, where that has numbers. */
export function headingPlace({ styles, lists }: Odt, outlineLevel: number): ListPlace | undefined {
  const definition = styles.outline[outlineLevel - 1]
  if (!definition || !styles.outline.some(({ format }) => format)) return undefined
  const level = Math.min(LEVELS, outlineLevel) - 1
  return { level, definition, number: lists.numberOf(OUTLINE, OUTLINE) }
}

const FORMATS = new Map([
  ['1', 'decimal'],
  ['a', 'lowerLetter'],
  ['A', 'upperLetter'],
  ['i', 'lowerRoman'],
  ['I', 'upperRoman'],
  ['1st', 'ordinal'],
  ['', 'none'],
])

/** Letters of another alphabet are told by the first of them. */
function formatOf(format: string): string {
  if (/^[аА],/.test(format)) return format.startsWith('а') ? 'russianLower' : 'russianUpper'
  if (format.startsWith('01')) return 'decimalZero'
  return FORMATS.get(format) ?? 'decimal'
}

function textOf(levels: readonly ListLevel[], level: number): string {
  const { isNumbered, format, shown, prefix, suffix, pattern } = levels[level] ?? PLAIN
  if (!isNumbered) return signOf(levels[level] ?? PLAIN)
  if (pattern)
    return pattern.replace(/%(\d+)%([^%]*)/g, (_, at: string, behind: string) =>
      levels[Number(at) - 1]?.format ? `%${at}${behind}` : '',
    )
  if (!format) return ''
  const upper = Array.from({ length: Math.min(shown, level + 1) }, (_, at) => level + 1 - shown + at)
  const numbers = upper.filter(at => (levels[Math.max(0, at)]?.format ?? '1') !== '')
  return prefix + numbers.map(at => `%${Math.max(0, at) + 1}`).join('.') + suffix
}

/** The sign that a symbol font shows; others would show it in each program in another way. */
function signOf({ sign = '•', font }: ListLevel): string {
  if (!/[\ue000-\uf8ff]/.test(sign)) return sign.trim()
  const known = symbolSign(font, sign.charCodeAt(0))
  return /^[\0-\xff\ue000-\uf8ff]/.test(known) ? '•' : known
}

interface LevelPlace {
  /** In points. */
  readonly left: number
  readonly first: number
  readonly stop?: number | undefined
  readonly follower: string
}

/** Newer files give the place of the text itself, older ones the room before and behind the number. */
function placeOf({ left: place }: ListLevel, level: number): LevelPlace {
  const aligned = kid(place, 'list-level-label-alignment')
  const length = (element: XmlElement | undefined, property: string) => points(attr(element, property)) ?? 0
  if (aligned) {
    const follower = attr(aligned, 'label-followed-by')
    return {
      left: length(aligned, 'margin-left'),
      first: length(aligned, 'text-indent'),
      stop: points(attr(aligned, 'list-tab-stop-position')),
      follower: follower === 'space' || follower === 'nothing' ? follower : 'tab',
    }
  }
  if (!place) return { left: USUAL * (level + 1), first: -USUAL, follower: 'tab' }
  const room = length(place, 'min-label-width')
  const distance = length(place, 'min-label-distance')
  const follower = room > 0 ? 'tab' : distance > 0 ? 'space' : 'nothing'
  // A number at the right side of its room ends before the text.
  const isRight = /^(end|right)$/.test(attr(place, 'text-align') ?? '')
  return { left: length(place, 'space-before') + room, first: isRight ? -distance : -room, follower }
}

const indentXml = (left: number, first: number): string =>
  `<w:ind w:left="${twips(left)}" w:${first < 0 ? 'hanging' : 'firstLine'}="${Math.abs(twips(first))}"/>`

function levelXml(
  styles: Styles,
  levels: readonly ListLevel[],
  level: number,
  rules: readonly Rule[],
): string {
  const own = levels[level] ?? PLAIN
  const { left, first, stop, follower } = placeOf(own, level)
  const format = own.isNumbered ? formatOf(own.format) : 'bullet'
  const align = attr(own.left, 'text-align')
  const side = align === 'end' || align === 'right' ? 'right' : align === 'center' ? align : 'left'
  const tab =
    stop !== undefined && stop !== left ? `<w:tabs><w:tab w:val="num" w:pos="${twips(stop)}"/></w:tabs>` : ''
  const look = own.isNumbered ? saidIn(rules, styles.resolve('text', 'text', own.style)) : ''
  return (
    `<w:lvl w:ilvl="${level}">${said('start', own.start)}${said('numFmt', format)}` +
    `${follower === 'tab' ? '' : said('suff', follower)}${said('lvlText', xmlText(textOf(levels, level)))}` +
    `${said('lvlJc', side)}<w:pPr>${tab}${indentXml(left, first)}</w:pPr>${look && `<w:rPr>${look}</w:rPr>`}</w:lvl>`
  )
}

/** Where a paragraph of a list stands: where it says itself, else where the level has its text. */
export function listIndents(
  { styles }: Odt,
  name: string | undefined,
  { level, definition, number }: ListPlace,
) {
  const place = placeOf(definition, level)
  const said = styles.indentsInList(name)
  const margin = points(said?.['margin-left'] ?? said?.['margin'])
  const indent = points(said?.['text-indent'])
  // In older files the room before the text comes on top of what the paragraph says.
  const isOnTop = definition.left !== undefined && !kid(definition.left, 'list-level-label-alignment')
  const left = isOnTop ? (margin ?? 0) + place.left : (margin ?? place.left)
  const ownFirst = isOnTop ? (indent ?? 0) + place.first : (indent ?? place.first)
  const first = number === undefined ? 0 : ownFirst
  const pt = (length: number) => `${length}pt`
  const own: Properties = { 'margin-left': pt(left), 'text-indent': pt(first) }
  // The level gives its indents only to what it numbers.
  const under: Properties | undefined =
    number === undefined ? undefined : { 'margin-left': pt(place.left), 'text-indent': pt(place.first) }
  const numbered = number ?? 0
  return { own, under, number: `<w:numPr><w:ilvl w:val="${level}"/><w:numId w:val="${numbered}"/></w:numPr>` }
}
