// The styles of the file being written. A document that came from a file keeps all styles of that file, and its
// paragraphs stay attached to them: they say themselves only what they have other than their style. What the editor needs
// beside that is added. A new document has the editor's own styles.
import { readTheme } from '../../../../office/colors/theme'
import { parseXml } from '../../../../office/parse-xml'
import { TWIPS_PER_POINT } from '../../../../office/units'
import { attr, deep, kid, kids } from '../../../../office/xml'
import { XML_DECLARATION, xmlText } from '../../../../office/xml-text'
import { safeColor } from '../../../../shell/safe/colours'
import { LINK_COLOR, part, v } from '../../markup'
import { type KnownTableStyles, type TableWords, tableWords } from '../../read/parts/cell-looks'
import type { Numbering } from '../../read/parts/numbering'
import {
  type FontOf,
  type ParaProps,
  type RunProps,
  readLevelNumber,
  readParaProps,
  readRunProps,
  value,
} from '../../read/parts/properties'
import { type CellFormat, makeResolver } from '../../read/parts/resolve'
import { readStyleRun, readStyles } from '../../read/parts/styles'
import type { OwnWords } from '../source/own-words'
import type { Source } from '../source/source'
import type { ListNumber, SourceLists } from '../source/source-lists'
import { tidy } from '../source/tidy'
import { wordsInPart } from '../source/words-in-part'
import { ELEMENTS, lookXml, ownParts, runProperties, runPropertiesOf, type TextLook } from '../text/looks'
import { STYLES, stylesXml, styleXml, textOfStyle } from './styles'

export interface StyleSheet {
  /** The id in this file of a style that the editor knows by its own. */
  id(own: string): string
  /** The style with which a block came from its file, as long as it is still what that style makes of it. */
  ofBlock(block: HTMLElement): string | undefined
  /** The properties of text: what it says itself of its look in a paragraph, and what the source says of it. */
  letters(look: TextLook, paragraph: string | undefined, more?: Letters): string
  /**
   * What a paragraph has by its style, by its place in a list of the source and by what that says of it; undefined where
   * paragraphs say everything themselves.
   */
  paragraph(
    style: string | undefined,
    own?: OwnWords,
    cell?: CellFormat,
    place?: ListNumber,
  ): ParaProps | undefined
  /** The place in a list that a paragraph has by its style and by what the source says of it. */
  placeInList(style: string | undefined, own?: OwnWords): ListNumber | undefined
  /** What a table of the source says of its cells, by its properties. */
  table(properties: Element | undefined): TableWords | undefined
  /** The part itself. Other parts may name styles that nobody has written. */
  xml(others: readonly (Element | undefined)[]): string
}

export interface Letters {
  /** The character style that the page gives them. */
  readonly character?: string | undefined
  readonly own?: OwnWords | undefined
  /** What the style of the table around them gives them. */
  readonly cell?: CellFormat | undefined
  /** What the page shows of them; all where nothing is said. */
  readonly shown?: readonly string[]
}

export function styleSheet(
  plain: TextLook,
  source: Source | undefined,
  lists: SourceLists | undefined,
): StyleSheet {
  // A file without styles looks as the format says by itself.
  const root = source && (source.related('styles') ?? parseXml(part('w:styles', '', ['w'])))
  return root ? sheetOf(source, root, lists) : newSheet(plain)
}

/** The editor has contents of six levels, files of nine. */
const ownLevel = (id: string): string => id.replace(/^TOC[789]$/, 'TOC6')

const newSheet = (plain: TextLook): StyleSheet => ({
  id: ownLevel,
  ofBlock: () => undefined,
  letters(look, paragraph, { character } = {}) {
    const link = { color: LINK_COLOR.slice(1).toUpperCase(), underline: true }
    const base = character === 'Hyperlink' ? { ...plain, ...link } : plain
    return runProperties(ownParts(look, base, textOfStyle(paragraph)), character)
  },
  paragraph: () => undefined,
  placeInList: () => undefined,
  table: () => undefined,
  xml(others) {
    const root = others.length > 0 ? parseXml(stylesXml(plain)) : undefined
    return root ? xmlWith(root, others) : stylesXml(plain)
  },
})

function sheetOf(source: Source, original: Element, lists: SourceLists | undefined): StyleSheet {
  const { related } = source
  const root = original.cloneNode(true) as Element
  // Some programs know styles by their names alone.
  for (const style of kids(root, 'w:style'))
    for (const [name, usual] of [
      ['w:type', 'paragraph'],
      ['w:styleId', value(style, 'w:name') ?? ''],
    ] as const)
      if (!style.hasAttribute(name)) style.setAttributeNS(style.namespaceURI, name, usual)
  partDoubles(root, source)
  const numberings = lists?.numberings ?? new Map<string, Numbering>()
  for (const place of deep(root, 'w:numPr')) {
    const id = value(place, 'w:numId') ?? '0'
    if (id !== '0' && !numberings.has(id)) place.remove()
  }
  tidy(root)
  const ids = addOwnStyles(root)
  const theme = readTheme(related('theme'))
  const styles = readStyles(root, theme)
  const resolver = makeResolver(styles, new Map())
  const inLists = lists ? makeResolver(styles, numberings) : resolver
  const idOf = stylesByName(root)

  const tableStyles: KnownTableStyles = new Map()
  const outsideTables = {}
  const known = new WeakMap<object, Map<string, TextLook>>()
  function lookOf(cell?: CellFormat, paragraph?: string, character?: string): TextLook {
    const key = `${paragraph} ${character}`
    const looks = known.get(cell ?? outsideTables) ?? new Map<string, TextLook>()
    known.set(cell ?? outsideTables, looks)
    let look = looks.get(key)
    if (!look) {
      const run = { ...resolver.ofStyle(paragraph, cell).R }
      look = lookOfRun(character === undefined ? run : readStyleRun(styles, character, run))
      looks.set(key, look)
    }
    return look
  }

  const characters = new Set(
    kids(root, 'w:style').flatMap(style =>
      attr(style, 'w:type') === 'character' ? [attr(style, 'w:styleId')] : [],
    ),
  )
  const characterOf = ({ element }: OwnWords) => {
    const id = value(element, 'w:rStyle')
    return characters.has(id) ? id : undefined
  }

  const said = new WeakMap<OwnWords, Partial<TextLook>>()
  /** What letters say beside the words of the source: only what is otherwise now. */
  function besideWords(
    parts: Partial<TextLook>,
    look: TextLook,
    own: OwnWords,
    shown?: readonly string[],
  ): Partial<TextLook> {
    const words = said.get(own) ?? saidIn(own.element, styles.fontOf)
    said.set(own, words)
    const beside: Partial<Record<keyof TextLook, unknown>> = { ...parts }
    for (const name of Object.keys({ ...parts, ...words }) as (keyof TextLook)[])
      if (shown?.includes(name) === false) delete beside[name]
      else if (name in words && words[name] === look[name]) delete beside[name]
      else if (name in words) beside[name] = look[name]
    return beside as Partial<TextLook>
  }

  return {
    id: own => ids.get(own) ?? idOf('paragraph', own.replace('TOC', 'toc ')) ?? ids.get(ownLevel(own)) ?? own,
    ofBlock(block) {
      const id = idOf('paragraph', block.dataset['style'] ?? '')
      return id && kindOf(block) === styles.kind(id)?.replace(/^toc.*/, '') ? id : undefined
    },
    letters(look, paragraph, { character: usual, own, cell, shown } = {}) {
      const named = own && characterOf(own)
      const character = named ?? usual
      let parts = ownParts(look, lookOf(cell, paragraph, character), {})
      // Lines belong to text: a block never shows that its style has them.
      if (shown) parts = { ...parts, underline: undefined, strike: undefined }
      if (!own) return runProperties(parts, character)
      const beside = besideWords(parts, look, own, shown)
      const gone = (Object.keys(beside) as (keyof TextLook)[]).flatMap(name => ELEMENTS[name])
      return runPropertiesOf(own.with(lookXml(beside, character), named ? gone : ['w:rStyle', ...gone]))
    },
    paragraph(style, own, cell, place) {
      const { P } = (place ? inLists : resolver).ofStyle(style, cell)
      const isOfStyle = !place || (place.id === P.numId && place.level === (P.ilvl ?? 0))
      const isSaid = place && (!isOfStyle || kid(own?.element, 'w:numPr'))
      const given = isSaid ? inLists.inList(P, place.id, place.level) : P
      return own ? readParaProps(own.element, { ...given }) : given
    },
    placeInList(style, own) {
      const { P } = inLists.ofStyle(style)
      const said = kid(own?.element, 'w:numPr')
      const id = value(said, 'w:numId') ?? P.numId
      return id === undefined ? undefined : { id, level: readLevelNumber(kid(said, 'w:ilvl')) ?? P.ilvl ?? 0 }
    },
    table: properties => tableWords(styles, tableStyles, properties),
    xml: others => xmlWith(root, others),
  }
}

/**
 * Finds the id of a style by its name, as it is written or in other letter case: some programs write "Caption" and take
 * "caption" of others for a second style.
 */
function stylesByName(root: Element): (type: string, name: string) => string | undefined {
  const ids = new Map<string, string>()
  for (const style of kids(root, 'w:style')) {
    const name = attr(kid(style, 'w:name'), 'w:val') ?? ''
    const key = `${attr(style, 'w:type') ?? 'paragraph'} ${name}`
    const id = attr(style, 'w:styleId') ?? ''
    ids.set(key, id)
    if (!ids.has(key.toLowerCase())) ids.set(key.toLowerCase(), id)
  }
  return (type, name) => ids.get(`${type} ${name}`) ?? ids.get(`${type} ${name.toLowerCase()}`)
}

/**
 * Programs don't tell names apart by their letter case, and refuse a file that has one twice. The style that no text uses
 * goes; of two that are used, the second gets another name.
 */
function partDoubles(root: Element, { part: main, office, relationships }: Source): void {
  const groups = new Map<string, Element[]>()
  for (const style of kids(root, 'w:style')) {
    const key = `${attr(style, 'w:type')} ${value(style, 'w:name')?.toLowerCase()}`
    groups.set(key, [...(groups.get(key) ?? []), style])
  }
  const doubles = [...groups.values()].filter(styles => styles.length > 1)
  if (doubles.length === 0) return
  const texts = [...relationships.values()]
    .filter(({ type }) => /^(header|footer|footnotes|endnotes)$/.test(type))
    .map(({ target }) => office.xml(target))
  // All places that name a style are in some set of properties.
  const used = new Set(
    [...wordsInPart(office, main), ...texts].flatMap(text =>
      TYPES.flatMap(([name]) => deep(text, name).map(reference => attr(reference, 'w:val'))),
    ),
  )
  const idOf = (style: Element | undefined) => attr(style, 'w:styleId') ?? ''
  for (const styles of doubles) {
    const kept = styles.find(style => used.has(idOf(style))) ?? styles[0]
    for (const style of styles) {
      if (style === kept) continue
      if (used.has(idOf(style))) {
        kid(style, 'w:name')?.setAttribute('w:val', `${value(style, 'w:name')} (${idOf(style)})`)
        continue
      }
      style.remove()
      for (const name of ['w:basedOn', 'w:next', 'w:link'])
        for (const reference of deep(root, name))
          if (attr(reference, 'w:val') === idOf(style)) reference.setAttribute('w:val', idOf(kept))
    }
  }
}

/** What a block is, in the words of the styles. */
function kindOf({ classList, tagName }: HTMLElement): string | undefined {
  if (classList.contains('title')) return 'title'
  if (classList.contains('caption')) return 'caption'
  return /^(H[1-6]|BLOCKQUOTE)$/.test(tagName) ? tagName.toLowerCase() : undefined
}

/** Adds those of the editor's own styles that a file lacks. Gives the ids that all of them have there. */
function addOwnStyles(root: Element): Map<string, string> {
  const known = stylesByName(root)
  const taken = new Set<string>()
  const defaults = new Set<string>()
  for (const style of kids(root, 'w:style')) {
    const type = attr(style, 'w:type') ?? 'paragraph'
    const id = attr(style, 'w:styleId') ?? ''
    taken.add(id)
    if (/^(1|true|on)$/.test(attr(style, 'w:default') ?? '')) defaults.add(type)
  }
  const free = (id: string): string => (taken.has(id) ? free(`${id}0`) : id)
  const ids = new Map<string, string>()
  const missing = STYLES.filter(({ id, name, type = 'paragraph' }) => {
    const there = known(type, name)
    ids.set(id, there || free(id))
    return !there
  })
  const idOf = (id: string | undefined) => id && ids.get(id)
  const added = missing.map(style =>
    styleXml({ ...style, id: idOf(style.id) ?? '', basedOn: idOf(style.basedOn), next: idOf(style.next) }),
  )
  for (const style of kids(parseXml(part('w:styles', added.join(''), ['w'])))) {
    if (defaults.has(attr(style, 'w:type') ?? '')) style.removeAttribute('w:default')
    root.append(root.ownerDocument.importNode(style, true))
  }
  return ids
}

const TYPES = [
  ['w:pStyle', 'paragraph'],
  ['w:rStyle', 'character'],
  ['w:tblStyle', 'table'],
] as const

function xmlWith(root: Element, others: readonly (Element | undefined)[]): string {
  addUnknownStyles(root, others)
  return XML_DECLARATION + new XMLSerializer().serializeToString(root)
}

/** Parts that are copied may name styles that their file never had: strict programs refuse that. */
function addUnknownStyles(root: Element, others: readonly (Element | undefined)[]): void {
  const known = new Set(kids(root, 'w:style').map(style => attr(style, 'w:styleId')))
  for (const other of others)
    for (const [name, type] of TYPES)
      for (const reference of deep(other, name)) {
        const id = attr(reference, 'w:val') ?? ''
        if (known.has(id)) continue
        known.add(id)
        // Programs that know no such style take the usual one.
        const usual = kids(root, 'w:style').find(
          style => attr(style, 'w:type') === type && /^(1|true|on)$/.test(attr(style, 'w:default') ?? ''),
        )
        const base = usual ? v('basedOn', xmlText(attr(usual, 'w:styleId') ?? '')) : ''
        const xml = `<w:style w:type="${type}" w:styleId="${xmlText(id)}">${v('name', xmlText(id))}${base}</w:style>`
        for (const style of kids(parseXml(part('w:styles', xml, ['w']))))
          root.append(root.ownerDocument.importNode(style, true))
      }
}

/** Which elements name which part of a look. Those for Arabic and the like say nothing of the letters that the page shows. */
const NAMED = new Map(
  (Object.keys(ELEMENTS) as (keyof TextLook)[]).flatMap(look =>
    ELEMENTS[look].filter(name => !name.endsWith('Cs')).map(name => [name, look] as const),
  ),
)

/** The parts of a look that some properties name themselves. */
function saidIn(properties: Element, fontOf: FontOf): Partial<TextLook> {
  const look = lookOfRun(readRunProps(properties, fontOf))
  const names = kids(properties).flatMap(({ nodeName }) => NAMED.get(nodeName) ?? [])
  // Some say nothing of letters that people here write.
  const said = names.filter(name => look[name] !== undefined || !/^(font|lang)$/.test(name))
  return Object.fromEntries(said.map(name => [name, look[name]]))
}

/** A look as the reader resolves it, in the words of the writer. */
function lookOfRun(run: RunProps): TextLook {
  const color = (value: string | null | undefined) =>
    safeColor(value, '')?.slice(1).toUpperCase() || undefined
  const { va } = run
  return {
    font: run.font,
    bold: !!run.b,
    italic: !!run.i,
    caps: !!run.caps,
    smallCaps: !!run.smallCaps,
    strike: !!(run.strike || run.dstrike),
    color: color(run.color) ?? '000000',
    spacing: Math.round((run.spacing ?? 0) * TWIPS_PER_POINT),
    size: Math.round((run.sz ?? 10) * 2),
    underline: !!run.u,
    fill: color(run.hl ?? run.shd),
    raised: va === 'superscript' || va === 'subscript' ? va : undefined,
    lang: run.lang,
  }
}
