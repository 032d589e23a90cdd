// One paragraph: its properties as the page shows its block, then its runs.
import { TWIPS_PER_POINT } from '../../../../office/units'
import { xmlText } from '../../../../office/xml-text'
import { CHANGE_KINDS } from '../../../../richtext/model/changed-ends'
import { clauseOf, gapOf } from '../../../../richtext/model/clauses'
import { PARAGRAPHS, PIECES } from '../../../../richtext/model/pieces'
import { END_SIZE } from '../../../../richtext/model/vocabulary'
import { isBesideNumber } from '../../../gather-lists'
import { v } from '../../markup'
import { tabStops } from '../../read/css'
import type { ParaProps } from '../../read/parts/properties'
import type { ListLevel } from '../../read/text/lists'
import { isOfPictures } from '../source/own-drawings'
import type { OwnWords } from '../source/own-words'
import type { ListNumber } from '../source/source-lists'
import { distance, px, type Story, twips } from '../story'
import { bordersOf } from './borders'
import { alignmentOf, indentsOf, type ListPlace, listIndents } from './indents'
import { type Line, writeLine } from './inline'
import { fillXml, hex, numberLook, placeIn, type TextLook } from './looks'
import { changeTag } from './runs'
import { spacingOf } from './spacing'

/** Writes the inline `nodes` as a paragraph that looks like `block`. */
export function paragraph(
  story: Story,
  block: HTMLElement,
  nodes: readonly Node[],
  list?: ListPlace,
): string {
  const letter = largeLetter(nodes[0])
  const frame =
    letter && !letter.querySelector(`${PIECES},br`) && story.draft.words.of('w:pPr', letter.dataset['drop'])
  if (!frame) return textParagraph(story, block, nodes, list)
  // A large first letter stands in a frame beside its word.
  const { xml } = writeLine(story, block, [letter], styleOf(story, block, list))
  return `<w:p><w:pPr>${frame.with('')}</w:pPr>${xml}</w:p>${textParagraph(story, block, nodes, list, letter)}`
}

/** It may share a look with its word, whose element is then around both. */
function largeLetter(first: Node | null | undefined): HTMLElement | undefined {
  if (!(first instanceof HTMLElement)) return undefined
  return first.dataset['drop'] === undefined ? largeLetter(first.firstChild) : first
}

function textParagraph(
  story: Story,
  block: HTMLElement,
  nodes: readonly Node[],
  list: ListPlace | undefined,
  apart?: HTMLElement,
): string {
  const css = getComputedStyle(block)
  const style = styleOf(story, block, list)
  const { draft } = story
  const own = draft.words.of('w:pPr', block.dataset['own'])
  const clause = list ? undefined : clausePlace(story, block, css, style, own)
  const number = list?.number ?? clause?.number
  const place = number ? (list ?? clause)?.place : placeWithoutNumber(story, block, style, own)
  const base = draft.sheet.paragraph(style, own, story.cell, place)
  const given = { base, own }
  const numbering = numberXml(story, number, place, style, own)
  // Where the picture in it stands is said by that.
  const isLine = block.dataset['line'] === 'here' && isOfPictures(block)
  const bookmark = /^H\d$/.test(block.tagName) && block.dataset['bm']
  const isNamed = bookmark && draft.marks.name(bookmark)
  const line = writeLine(story, block, nodes, style, apart)
  const besideOf = (isAbove: boolean) => besideInKind(story, block, isAbove, style)
  const spacing = spacingOf(story, block, css, { ...line, ...given, besideOf })
  const properties =
    (style ? v('pStyle', style) : '') +
    keeping(block, base) +
    numbering.xml +
    (hasOwnBox(story, block) ? bordersOf(block, css, base) + fillOf(css, base) : '') +
    tabsOf(block, list, base) +
    spacing.xml +
    (list
      ? listIndents(list, css, given)
      : isLine
        ? ''
        : indentsOf(story, block, css, given, numbering.isNew || (!base && style === 'Quote'))) +
    (spacing.isOpen || (!base && style === 'ListParagraph') ? v('contextualSpacing', 0) : '') +
    (isLine ? '' : alignmentOf(css, base)) +
    endXml(story, block, nodes, {
      line,
      style,
      isItem: list?.number !== undefined,
      number: clause?.look,
      own: own?.part('w:rPr'),
    })
  const pPr = `<w:pPr>${own ? own.with(properties, ['w:rPr', ...numbering.gone]) : properties}</w:pPr>`
  if (!isNamed) return `<w:p>${pPr}${line.xml}</w:p>`
  const id = draft.newId()
  return (
    `<w:p>${pPr}<w:bookmarkStart w:id="${id}" w:name="${xmlText(bookmark)}"/>` +
    `${line.xml}<w:bookmarkEnd w:id="${id}"/></w:p>`
  )
}

interface Numbered {
  readonly xml: string
  /** What the source says of a list doesn't hold any more. */
  readonly gone: readonly string[]
  /** The paragraph has another place in a list than its source gives it, or has lost it. */
  readonly isNew: boolean
}

/** What a paragraph says of its number beside its style and the words of the source. */
function numberXml(
  { draft }: Story,
  number: ListPlace['number'],
  place: ListNumber | undefined,
  style: string | undefined,
  own: OwnWords | undefined,
): Numbered {
  const say = (id: number | string, level: number) =>
    `<w:numPr>${v('ilvl', level)}${v('numId', id)}</w:numPr>`
  const given = draft.sheet.placeInList(style, own)
  const isGiven = number ? `${number.id}` === given?.id && number.level === given.level : place
  if (isGiven) return { xml: '', gone: [], isNew: false }
  if (number) return { xml: say(number.id, number.level), gone: [], isNew: !place }
  const isOfStyle = (draft.sheet.placeInList(style)?.id ?? '0') !== '0'
  return { xml: isOfStyle ? say(0, 0) : '', gone: ['w:numPr'], isNew: isOfStyle }
}

/** A paragraph may have a place in a list of the source that shows nothing. */
function placeWithoutNumber(
  { draft }: Story,
  block: HTMLElement,
  style: string | undefined,
  own: OwnWords | undefined,
): ListNumber | undefined {
  const given = draft.sheet.placeInList(style, own)
  // Empty lines that end a section aren't counted.
  const next = block.nextElementSibling
  const end = next?.classList.contains('page-break') ? next : block
  const isUncounted = end.hasAttribute('data-section') && !block.textContent.trim()
  const sign = given && draft.lists?.levelAt(given)?.sign
  return given?.id === '0' || sign === '' || (sign && isUncounted) ? given : undefined
}

interface ClausePlace {
  readonly number: NonNullable<ListPlace['number']>
  readonly place: ListNumber | undefined
  /** How the number looks: like the mark at the end of the paragraph. */
  readonly look: Partial<TextLook>
}

/** The list and level of a clause. */
function clausePlace(
  { draft }: Story,
  block: HTMLElement,
  css: CSSStyleDeclaration,
  style: string | undefined,
  own: OwnWords | undefined,
): ClausePlace | undefined {
  const clause = clauseOf(block)
  if (!clause) return undefined
  const { level } = clause
  const look = clause.sign ? numberLook(css) : {}
  const place = draft.lists?.placeOf(block.dataset, draft.sheet.placeInList(style, own))
  if (place) {
    draft.numbering.pass(clause)
    return {
      number: { id: Number(place.id), level },
      place,
      look: besideLevel(look, draft.lists?.levelAt(place)),
    }
  }
  const indent = {
    left: twips(px(css.marginLeft) + px(css.paddingLeft)),
    first: twips(px(css.textIndent)),
    side: block.dataset['side'],
  }
  const id = draft.numbering.clause(clause, block.dataset, gapOf(block), indent)
  return { number: { id, level }, place, look }
}

/** The look of a number without what its level gives to it. */
function besideLevel(look: Partial<TextLook>, place: ListLevel | undefined): Partial<TextLook> {
  const { b, i, color, sz } = place?.level.look ?? {}
  const given = { bold: b, italic: i, color: color?.toUpperCase(), size: sz && sz * 2 }
  const isOwn = ([name, value]: [string, unknown]) => given[name as keyof typeof given] !== value
  return Object.fromEntries(Object.entries(look).filter(isOwn))
}

interface End {
  readonly line: Line
  readonly style: string | undefined
  /** What stands before it looks like the item. */
  readonly isItem: boolean
  /** What the number of a clause has of its own. */
  readonly number: Partial<TextLook> | undefined
  readonly own: OwnWords | undefined
}

/** The look of the mark at the end, and the tracked changes that reach over it. */
function endXml(
  { draft, cell }: Story,
  block: HTMLElement,
  nodes: readonly Node[],
  { line, style, isItem, number, own }: End,
): string {
  // It is as high as the text before it, unless it is larger itself; an empty paragraph has only its own height. The number of a
  // clause looks like it, and is as large as the paragraph.
  const { look } = placeIn(draft, line.last ? block : placeOfWords(block, nodes), block)
  const { font, size } = line.last ?? look
  const end = line.last ? 2 * Number.parseFloat(block.style.getPropertyValue(END_SIZE)) : 0
  const { bold, italic, color } = look
  const shown = {
    font,
    size: number ? look.size : Math.max(size, end || 0),
    ...(isItem && { bold, italic, color }),
    ...number,
  }
  // The page shows the mark by the number of its clause alone.
  const properties = draft.sheet.letters({ ...look, ...shown }, style, {
    own,
    cell,
    shown: Object.keys(shown),
  })
  const marks = nodes
    .filter(node => node instanceof HTMLElement)
    .flatMap(element => [element, ...element.querySelectorAll<HTMLElement>('[data-end]')])
  const changes = CHANGE_KINDS.flatMap(
    kind => marks.find(mark => mark.matches(`${kind}[data-end]`)) ?? [],
  ).map(change => `<${changeTag(draft, change)}/>`)
  // Moves stand behind all others.
  const xml = changes.sort((one, other) => Number(MOVED.test(one)) - Number(MOVED.test(other))).join('')
  return xml ? `<w:rPr>${xml}${properties ? properties.slice('<w:rPr>'.length) : '</w:rPr>'}` : properties
}

const MOVED = /^<w:move/

/** Where words would come in an empty paragraph: the element that gives them their look may be there already. */
function placeOfWords(block: HTMLElement, nodes: readonly Node[]): HTMLElement {
  const last = nodes.at(-1)
  const ends = last instanceof HTMLElement ? last.querySelectorAll('br') : []
  return ends[ends.length - 1]?.parentElement ?? block
}

/** The style with which a paragraph came, or the one that stands for what it is here. */
export function styleOf(
  story: Story,
  block: HTMLElement,
  list?: Pick<ListPlace, 'number'>,
): string | undefined {
  const { sheet } = story.draft
  const own = ownStyleOf(story, block, list)
  return sheet.ofBlock(block) ?? (own && sheet.id(own))
}

/** Whether the paragraph above or below is of the same style, which wants no space between its paragraphs, and has none. */
function besideInKind(
  story: Story,
  block: HTMLElement,
  isAbove: boolean,
  style: string | undefined,
): 'close' | 'open' | undefined {
  const beside = nextOfKind(story, block, isAbove, style)
  if (!beside) return undefined
  const css = getComputedStyle(beside)
  const isOpen =
    (px(css.marginTop) > 0 && nextOfKind(story, beside, true, style)) ||
    (px(css.marginBottom) > 0 && nextOfKind(story, beside, false, style))
  return isOpen ? 'open' : 'close'
}

function nextOfKind(
  story: Story,
  block: HTMLElement,
  isAbove: boolean,
  style: string | undefined,
): HTMLElement | undefined {
  const { sheet, words } = story.draft
  const elements = document.createTreeWalker(story.root, NodeFilter.SHOW_ELEMENT)
  elements.currentNode = block
  const step = () => (isAbove ? elements.previousNode() : elements.nextNode())
  for (let beside = step(); beside instanceof HTMLElement; beside = step()) {
    if (beside.matches('table, hr, .page-break, .txbx')) return undefined
    if (!beside.matches(PARAGRAPHS)) continue
    const place = beside.matches('li') ? FIRST_OF_ITEM : undefined
    const isOfKind =
      beside.closest(ROOMS) === block.closest(ROOMS) &&
      styleOf(story, beside, place) === style &&
      sheet.paragraph(style, words.of('w:pPr', beside.dataset['own']), story.cell)?.ctx === true
    return isOfKind ? beside : undefined
  }
  return undefined
}

const ROOMS = 'td, th, .txbx'
const FIRST_OF_ITEM = { number: { id: 0, level: 0 } }

function ownStyleOf(story: Story, block: HTMLElement, list?: Pick<ListPlace, 'number'>): string | undefined {
  const { classList, tagName } = block
  if (classList.contains('title')) return 'Title'
  if (classList.contains('caption')) return 'Caption'
  if (/^H[1-6]$/.test(tagName)) return `Heading${tagName[1]}`
  if (list) return list.number ? 'ListParagraph' : story.style
  return block.closest('blockquote, td, th')?.tagName === 'BLOCKQUOTE' ? 'Quote' : story.style
}

const KEEPING = [
  ['kwn', 'keepNext'],
  ['kl', 'keepLines'],
  ['pbb', 'pageBreakBefore'],
] as const

/** Headings keep with the next text by their style alone. */
const keeping = ({ classList, tagName }: HTMLElement, base: ParaProps = {}): string =>
  KEEPING.map(([name, property]) => {
    if (classList.contains(name)) return base[name] ? '' : `<w:${property}/>`
    return base[name] && (name === 'pbb' || !/^H\d$/.test(tagName)) ? v(property, 0) : ''
  }).join('')

const isCell = ({ tagName }: Element): boolean => tagName === 'TD' || tagName === 'TH'

/** The page itself, a cell or a text box have lines and grounds that aren't those of a paragraph. */
const hasOwnBox = ({ root }: Story, block: HTMLElement): boolean =>
  block !== root && !isCell(block) && !block.classList.contains('txbx')

function fillOf({ backgroundColor }: CSSStyleDeclaration, base?: ParaProps): string {
  const color = hex(backgroundColor)
  const given = base?.shd?.slice(1).toUpperCase()
  return color === given ? '' : fillXml(color ?? 'auto')
}

const LEADERS = new Set(['dot', 'hyphen', 'underscore', 'heavy', 'middleDot'])
const ALIGNMENTS = new Set(['right', 'center', 'decimal'])

function tabsOf({ dataset }: HTMLElement, list: ListPlace | undefined, base?: ParaProps): string {
  const besides = list?.number && !dataset['tabs'] ? stopsBesideNumber(list, base) : []
  if (dataset['tabs'] === tabStops(base?.tabs) || (!dataset['tabs'] && besides.length === 0)) return ''
  const stays = base?.tabs?.filter(stop => !besides.includes(stop))
  const gone = besides.map(({ pos }) => `<w:tab w:val="clear" w:pos="${Math.round(pos * TWIPS_PER_POINT)}"/>`)
  const xml = gone.join('') + stopsXml(dataset['tabs'] ?? tabStops(stays))
  return xml && `<w:tabs>${xml}</w:tabs>`
}

/** Stops of its style at which the text of an item would begin, before the indent of its list. On the page it doesn't. */
const stopsBesideNumber = ({ left, hanging = 0 }: ListPlace, { tabs = [] }: ParaProps = {}) =>
  tabs.filter(({ pos }) => isBesideNumber(pos, left / TWIPS_PER_POINT, -hanging / TWIPS_PER_POINT))

const stopsXml = (stops = ''): string =>
  stops
    .split(';')
    .map(stop => {
      const [position = '', align = '', leader = ''] = stop.split(':')
      // A point is 96 / 72 px.
      const at = distance((Number.parseFloat(position) || 0) / 0.75)
      const dots = LEADERS.has(leader) ? ` w:leader="${leader}"` : ''
      return at > 0 ? `<w:tab w:val="${ALIGNMENTS.has(align) ? align : 'left'}"${dots} w:pos="${at}"/>` : ''
    })
    .join('')

/** The space before, behind and in a block as the page shows it. */
export const spaceOf = (story: Story, block: HTMLElement): string =>
  spacingOf(story, block, getComputedStyle(block), { largest: 0, hasPicture: false }).xml
