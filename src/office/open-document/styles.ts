// Styles. Each names a parent, whose properties hold where it says nothing; the automatic ones of the text hang
// on those of the document. Some look different by their place, in a table for example.
import type { XmlElement } from '../plain-tree'
import { attr, kid, kids, points } from './xml'

/** Attributes by their local names, and elements, as "<drop-cap>", with what they say. */
export type Properties = Readonly<Record<string, string>>

const KINDS = [
  'text',
  'paragraph',
  'table-cell',
  'table-column',
  'table-row',
  'table',
  'graphic',
  'section',
  'drawing-page',
  'chart',
] as const
export type PropertyKind = (typeof KINDS)[number]

/** No program puts so many styles upon each other; walking up thousands of them for each one would never end. */
export const MOST_ANCESTORS = 100

interface Style {
  readonly element: XmlElement
  readonly parent?: string
  /** What stands at a place: its condition, and the style that holds there. */
  readonly maps: readonly (readonly [condition: string, style: string])[]
}

export interface ListLevel {
  readonly isNumbered: boolean
  /** "1", "a", "A", "i", "I", or empty for no number. */
  readonly format: string
  readonly prefix: string
  readonly suffix: string
  /** What newer files say in place of these three: the numbers of levels between percent signs, as in "%1%.%2%)". */
  readonly pattern?: string
  /** The character style of the number. */
  readonly style?: string
  /** What stands before items without numbers. */
  readonly sign?: string
  /** The font of that sign, and the colour of sign or number. */
  readonly font?: string
  readonly color?: string
  readonly start: number
  /** How many levels a number shows. */
  readonly shown: number
  /** The left edge of the text in points, when the level says it. */
  readonly left?: XmlElement
}

/** A style that a user sees. */
export interface NamedStyle {
  readonly family: string
  readonly name: string
  /** As users read it. */
  readonly title: string
  readonly parent?: string | undefined
  /** The style of the paragraph behind one of this style. */
  readonly next?: string | undefined
}

export interface Styles {
  readonly named: readonly NamedStyle[]
  /** The properties in force for a style: its ancestors' under its own. */
  resolve(kind: PropertyKind, family: string, name: string | undefined, place?: Place): Properties
  /** All properties that were asked for until now: those of styles that are in use. */
  inUse(): Iterable<readonly [kind: PropertyKind, properties: Properties]>
  /** The page for which the style asks, by its name. */
  pageOf(family: string, name: string | undefined): string | undefined
  /** The style that a user sees: automatic ones only change it at one place. */
  commonStyle(family: string, name: string | undefined): string | undefined
  /** The outline level of a paragraph style; 0 for none. */
  level(name: string | undefined): number
  /** The paragraph properties that hold the tab stops in force. */
  tabStops(name: string | undefined): XmlElement | undefined
  /** The columns of a part of the text. */
  columns(name: string | undefined): XmlElement | undefined
  /** The style that a style takes after. */
  parentOf(family: string, name: string | undefined): string | undefined
  /** What holds for a family where no style says anything. */
  usual(kind: PropertyKind, family: string): Properties
  readonly lists: ReadonlyMap<string, readonly ListLevel[]>
  /** The levels that number headings. */
  readonly outline: readonly ListLevel[]
  /** The indents by which a paragraph leaves those of its list; none where it has the list's. */
  indentsInList(name: string | undefined): Properties | undefined
  /** The look of text that no style touches. */
  readonly base: Properties
}

/** Where a paragraph stands, as conditions of styles ask for it. */
export type Place = 'table-header' | 'table' | 'footnote' | 'text-box' | 'body'

const none: Properties = {}
const SECTIONS = new Set(['styles', 'automatic-styles'])

export function readStyles(parts: readonly (XmlElement | undefined)[]): Styles {
  const styles = new Map<string, Style>()
  const defaults = new Map<string, XmlElement>()
  const lists = new Map<string, ListLevel[]>()
  const automatic = new Set<XmlElement>()
  let outline: ListLevel[] = []
  for (const part of parts)
    for (const section of kids(part))
      if (SECTIONS.has(section.localName)) for (const element of kids(section)) read(element)

  function read(element: XmlElement): void {
    if (element.parentElement?.localName === 'automatic-styles') automatic.add(element)
    const name = attr(element, 'name')
    const family = attr(element, 'family') ?? ''
    if (element.localName === 'default-style') defaults.set(family, element)
    else if (element.localName === 'list-style' && name !== undefined)
      lists.set(name, kids(element).map(readLevel))
    else if (element.localName === 'outline-style') outline = kids(element).map(readLevel)
    else if (element.localName === 'style' && name !== undefined)
      styles.set(`${family} ${name}`, {
        element,
        parent: attr(element, 'parent-style-name'),
        maps: kids(element, 'map').map(map => [
          attr(map, 'condition') ?? '',
          attr(map, 'apply-style-name') ?? '',
        ]),
      })
  }

  const chains = new Map<string, Style[]>()
  function chain(family: string, name: string | undefined, place: Place): Style[] {
    const key = `${family} ${place} ${name}`
    let found = chains.get(key)
    if (!found) chains.set(key, (found = findChain(family, name, place)))
    return found
  }

  /** The style and its ancestors, the topmost first. Damaged files may name them in a circle. */
  function findChain(family: string, name: string | undefined, place: Place): Style[] {
    const found: Style[] = []
    let next = name
    while (next !== undefined && found.length < MOST_ANCESTORS) {
      const style = styles.get(`${family} ${next}`)
      if (!style || found.includes(style)) break
      const map = style.maps.find(([condition]) => condition.startsWith(`${place}()`))
      const other = map && styles.get(`${family} ${map[1]}`)
      found.unshift(style)
      if (other && !found.includes(other)) found.unshift(other)
      next = style.parent
    }
    return found
  }

  const known = new Map<string, Properties>()
  const kinds = new Map<Properties, PropertyKind>()
  function resolve(
    kind: PropertyKind,
    family: string,
    name: string | undefined,
    place: Place = 'body',
  ): Properties {
    // The look of text counts from that of the page instead.
    const usual = kind === 'paragraph' ? propertiesOf(defaults.get(family), kind) : none
    if (name === undefined) return usual
    const key = `${kind} ${family} ${place} ${name}`
    let properties = known.get(key)
    if (!properties) {
      properties = chain(family, name, place).reduce<Properties>(
        (under, { element }) => layOver(under, propertiesOf(element, kind)),
        usual,
      )
      known.set(key, properties)
      kinds.set(properties, kind)
    }
    return properties ?? none
  }

  const pageOf: Styles['pageOf'] = (family, name) =>
    chain(family, name, 'body')
      .map(({ element }) => attr(element, 'master-page-name'))
      .findLast(page => page !== undefined)

  return {
    named: [...styles].flatMap(([key, { element, parent }]) => {
      const [family = ''] = key.split(' ', 1)
      const name = attr(element, 'name') ?? ''
      const title = attr(element, 'display-name') ?? name
      return automatic.has(element)
        ? []
        : [{ family, name, title, parent, next: attr(element, 'next-style-name') }]
    }),
    resolve,
    inUse: () => [...kinds].map(([properties, kind]) => [kind, properties]),
    pageOf,
    commonStyle(family, name) {
      const style = styles.get(`${family} ${name}`)
      return style && automatic.has(style.element) ? style.parent : name
    },
    level(name) {
      const leveled = chain('paragraph', name, 'body').findLast(style => levelOf(style.element) > 0)
      return leveled ? levelOf(leveled.element) : 0
    },
    tabStops: name =>
      chain('paragraph', name, 'body')
        .map(({ element }) => kid(element, 'paragraph-properties'))
        .findLast(properties => kid(properties, 'tab-stops')),
    columns: name =>
      chain('section', name, 'body')
        .map(({ element }) => kid(kid(element, 'section-properties'), 'columns'))
        .findLast(columns => columns),
    parentOf: (family, name) => styles.get(`${family} ${name}`)?.parent,
    usual: (kind, family) => propertiesOf(defaults.get(family), kind),
    lists,
    outline,
    indentsInList(name) {
      for (const { element } of chain('paragraph', name, 'body').toReversed()) {
        const own = propertiesOf(element, 'paragraph')
        const list = attr(element, 'list-style-name')
        // A style speaks for its list when it belongs to the paragraph alone, or brings the list.
        if (!automatic.has(element) && !list) return undefined
        if ('margin-left' in own || 'text-indent' in own || 'margin' in own) return own
        if (list) return undefined
      }
      return undefined
    },
    base: {
      ...propertiesOf(defaults.get('paragraph'), 'text'),
      ...resolve('text', 'paragraph', 'Standard'),
    },
  }
}

/** What one property says for all sides, or in another way, takes the place of what ancestors said. */
const REPLACED = new Map([
  ...['margin', 'padding', 'border'].map((name): [string, RegExp] => [name, new RegExp(`^${name}-`)]),
  ['line-height', /^line-(height-at-least|spacing)$/],
  ['line-height-at-least', /^line-(height|spacing)$/],
])

function layOver(under: Properties, own: Properties): Properties {
  const replaced = Object.keys(own).flatMap(name => REPLACED.get(name) ?? [])
  const kept = Object.entries(under).filter(([name]) => !replaced.some(pattern => pattern.test(name)))
  const layered = { ...(replaced.length > 0 ? Object.fromEntries(kept) : under), ...own }
  const size = sizeOver(under['font-size'], own['font-size'])
  return size === undefined ? layered : { ...layered, 'font-size': size }
}

/** The size of letters, which may be a part of the size around them. */
export function sizeOver(under: string | undefined, own: string | undefined): string | undefined {
  const around = points(under)
  if (!own?.endsWith('%') || around === undefined) return own
  return `${Math.round(around * Number.parseFloat(own)) / 100}pt`
}

const saidBy = (element: XmlElement): string =>
  [...element.attributes].map(({ localName, value }) => `${localName}=${value}`).join(' ') ||
  `${kids(element).length || ''}`

function propertiesOf(style: XmlElement | undefined, kind: PropertyKind): Properties {
  const element = kid(style, `${kind}-properties`)
  const attributes = [...(element?.attributes ?? [])].map(({ localName, value }) => [localName, value])
  const inner = kids(element).map(child => [`<${child.localName}>`, saidBy(child)])
  const properties: Record<string, string> = Object.fromEntries([...attributes, ...inner])
  // A font has two names. Under one of them it takes the place of what ancestors said in either.
  const { 'font-name': font, ...others } = properties
  const named = font === undefined ? properties : { 'font-family': font, ...others }
  // So has a colour: ancestors mostly ask for that of the window.
  return named['color'] === undefined ? named : { 'use-window-font-color': 'false', ...named }
}

function levelOf(style: XmlElement): number {
  const level = Number.parseInt(attr(style, 'default-outline-level') ?? '', 10)
  if (!Number.isNaN(level)) return level
  return Number(attr(style, 'name')?.match(/heading.*?(\d)$/i)?.[1] ?? 0)
}

const readLevel = (element: XmlElement): ListLevel => ({
  isNumbered:
    element.localName !== 'list-level-style-bullet' && element.localName !== 'list-level-style-image',
  format: attr(element, 'num-format') ?? '1',
  prefix: attr(element, 'num-prefix') ?? '',
  pattern: attr(element, 'num-list-format'),
  style: attr(element, 'style-name'),
  suffix: attr(element, 'num-suffix') ?? '',
  sign: attr(element, 'bullet-char'),
  font:
    attr(kid(element, 'text-properties'), 'font-name') ??
    attr(kid(element, 'text-properties'), 'font-family'),
  color: attr(kid(element, 'text-properties'), 'color'),
  start: Number.parseInt(attr(element, 'start-value') ?? '1', 10) || 0,
  shown: Number.parseInt(attr(element, 'display-levels') ?? '1', 10) || 1,
  left: kid(element, 'list-level-properties'),
})
