// One paragraph: its properties as the page shows its block, then its runs.
import { TWIPS_PER_POINT } from '../../../../office/units'
import { xmlText } from '../../../../office/xml-text'
import { CHANGE_KINDS } from '../../../../richtext/model/changed-ends'
import { clauseOf, gapOf } from '../../../../richtext/model/clauses'
import { SINGLE_LINE, v } from '../../markup'
import type { ParaProps } from '../../read/parts/properties'
import { distance, px, type Story, twips } from '../story'
import { writeLine } from './inline'
import { fillXml, halfPoints, hex, numberLook, placeIn, runProperties, type TextLook } from './looks'
import { changeTag } from './runs'

/** The place of a paragraph in a list. */
export interface ListPlace {
  /** The list and level that number it; absent for what follows the first paragraph of an item. */
  readonly number?: { readonly id: number; readonly level: number }
  /** Left indent of the text in twips; absent where the list's own level gives it. */
  readonly left?: number
  /** How far the number stands out of it. */
  readonly hanging?: number
}

/** Writes the inline `nodes` as a paragraph that looks like `block`. */
export function paragraph(
  story: Story,
  block: HTMLElement,
  nodes: readonly Node[],
  list?: ListPlace,
): string {
  const css = getComputedStyle(block)
  const style = styleOf(story, block, list)
  const { draft } = story
  const base = draft.sheet.paragraph(style)
  const bookmark = /^H\d$/.test(block.tagName) && block.dataset['bm']
  const isNamed = bookmark && draft.marks.name(bookmark)
  const line = writeLine(story, block, nodes, style)
  // The mark at the end is as high as the text before it; an empty paragraph has only its own height.
  const { look } = placeIn(draft, block, block)
  const { font, size } = line.last ?? look
  const clause = list ? undefined : clausePlace(story, block, css)
  const mark = draft.sheet.textParts({ ...look, font, size, ...clause?.look }, style)
  const properties =
    (style ? v('pStyle', style) : '') +
    keeping(block, base) +
    numberXml(list?.number ?? clause?.number) +
    (hasOwnBox(story, block) ? bordersOf(block, css, base) + fillOf(css, base) : '') +
    tabsOf(block) +
    spacingOf(story, block, css, { ...line, base }) +
    (list ? listIndents(list, base) : indentsOf(story, block, css, base ?? style, clause !== undefined)) +
    (base?.ctx || style === 'ListParagraph' ? v('contextualSpacing', 0) : '') +
    alignmentOf(css, base) +
    markProperties(story, nodes, runProperties(mark))
  if (!isNamed) return `<w:p><w:pPr>${properties}</w:pPr>${line.xml}</w:p>`
  const id = draft.newId()
  return (
    `<w:p><w:pPr>${properties}</w:pPr><w:bookmarkStart w:id="${id}" w:name="${xmlText(bookmark)}"/>` +
    `${line.xml}<w:bookmarkEnd w:id="${id}"/></w:p>`
  )
}

const numberXml = (number: ListPlace['number']): string =>
  number ? `<w:numPr>${v('ilvl', number.level)}${v('numId', number.id)}</w:numPr>` : ''

/** The list and level of a clause, and how its number looks: like the mark at the end of the paragraph. */
function clausePlace(
  { draft }: Story,
  block: HTMLElement,
  css: CSSStyleDeclaration,
): { number: ListPlace['number']; look: Partial<TextLook> } | undefined {
  const clause = clauseOf(block)
  if (!clause) return undefined
  const indent = {
    left: twips(px(css.marginLeft) + px(css.paddingLeft)),
    first: twips(px(css.textIndent)),
    side: block.dataset['side'],
  }
  const { level } = clause
  const number = { id: draft.numbering.clause(clause, gapOf(block), indent), level }
  return { number, look: clause.sign ? numberLook(css) : {} }
}

/** The look of the mark at the end, and the tracked changes that reach over it. */
function markProperties({ draft }: Story, nodes: readonly Node[], look: string): string {
  const marks = nodes
    .filter(node => node instanceof HTMLElement)
    .flatMap(element => [element, ...element.querySelectorAll<HTMLElement>('[data-end]')])
  const xml = CHANGE_KINDS.map(kind => {
    const change = marks.find(mark => mark.matches(`${kind}[data-end]`))
    return change ? `<${changeTag(draft, change)}/>` : ''
  }).join('')
  return xml ? `<w:rPr>${xml}${look ? look.slice('<w:rPr>'.length) : '</w:rPr>'}` : look
}

/** The style with which a paragraph came, or the one that stands for what it is here. */
function styleOf(story: Story, block: HTMLElement, list?: ListPlace): string | undefined {
  const { sheet } = story.draft
  const own = ownStyleOf(story, block, list)
  return sheet.ofBlock(block) ?? (own && sheet.id(own))
}

function ownStyleOf(story: Story, block: HTMLElement, list?: ListPlace): string | undefined {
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
    if (classList.contains(name)) return `<w:${property}/>`
    return base[name] && (name === 'pbb' || !/^H\d$/.test(tagName)) ? v(property, 0) : ''
  }).join('')

const isCell = ({ tagName }: Element): boolean => tagName === 'TD' || tagName === 'TH'

/** The page itself, a cell or a text box have lines and grounds that aren't those of a paragraph. */
const hasOwnBox = ({ root }: Story, block: HTMLElement): boolean =>
  block !== root && !isCell(block) && !block.classList.contains('txbx')

const SIDES = ['top', 'left', 'bottom', 'right'] as const
export type Side = (typeof SIDES)[number]

/** The most that Word takes between text and a line around it, in points. */
const MOST_ROOM = 31

function bordersOf(block: HTMLElement, css: CSSStyleDeclaration, { bdr = {} }: ParaProps = {}): string {
  // One question in place of many.
  const isBare = css.borderStyle === 'none'
  const borders = SIDES.map(side => {
    const border = isBare ? '' : borderAt(block, css, side)
    if (!border) return (bdr[side] ?? 'none') === 'none' ? '' : `<w:${side} w:val="nil"/>`
    const room = side === 'top' ? css.paddingTop : side === 'bottom' ? css.paddingBottom : ''
    const space = Math.max(1, Math.min(MOST_ROOM, Math.round(px(room) * 0.75)))
    return `<w:${side} ${border} w:space="${space}"/>`
  }).join('')
  return borders && `<w:pBdr>${borders}</w:pBdr>`
}

const LINES = new Set(['double', 'dotted', 'dashed'])

/** The attributes of a border; empty where there is none. */
export function borderAt({ style }: HTMLElement, css: CSSStyleDeclaration, side: Side): string {
  const line = css.getPropertyValue(`border-${side}-style`)
  const drawn = px(css.getPropertyValue(`border-${side}-width`))
  if (!line || line === 'none' || line === 'hidden' || drawn <= 0) return ''
  // The page draws lines in whole pixels, but knows how wide they are meant to be.
  const own = style.getPropertyValue(`border-${side}-width`)
  const points = own.endsWith('pt') ? Number.parseFloat(own) : drawn * 0.75
  // Of a double line, other programs count one of the two.
  const eighths = Math.min(96, Math.max(2, Math.round((line === 'double' ? points / 3 : points) * 8)))
  const color = hex(css.getPropertyValue(`border-${side}-color`)) ?? '000000'
  return `w:val="${LINES.has(line) ? line : 'single'}" w:sz="${eighths}" w:color="${color}"`
}

function fillOf({ backgroundColor }: CSSStyleDeclaration, base?: ParaProps): string {
  const color = hex(backgroundColor) ?? (base?.shd && 'auto')
  return color ? fillXml(color) : ''
}

const LEADERS = new Set(['dot', 'hyphen', 'underscore', 'heavy', 'middleDot'])
const ALIGNMENTS = new Set(['right', 'center', 'decimal'])

function tabsOf({ dataset }: HTMLElement): string {
  const stops = (dataset['tabs'] ?? '').split(';').map(stop => {
    const [position = '', align = '', leader = ''] = stop.split(':')
    // A point is 96 / 72 px.
    const at = distance((Number.parseFloat(position) || 0) / 0.75)
    const dots = LEADERS.has(leader) ? ` w:leader="${leader}"` : ''
    return at > 0 ? `<w:tab w:val="${ALIGNMENTS.has(align) ? align : 'left'}"${dots} w:pos="${at}"/>` : ''
  })
  const xml = stops.join('')
  return xml && `<w:tabs>${xml}</w:tabs>`
}

/** Word counts a line of this many parts as single. */
const LINE = 240

function spacingOf(
  { root }: Story,
  block: HTMLElement,
  css: CSSStyleDeclaration,
  { largest, hasPicture, base }: { largest: number; hasPicture: boolean; base?: ParaProps | undefined },
): string {
  const outside = block === root || isCell(block)
  const before = outside ? 0 : distance(px(css.marginTop))
  const after = outside ? 0 : distance(px(css.marginBottom))
  const size = px(css.fontSize) || 16
  const height = px(css.lineHeight) || size * SINGLE_LINE
  let line = Math.max(120, Math.round((LINE * height) / size / SINGLE_LINE))
  let rule = 'auto'
  if (isFixed(block, root)) {
    // A line of fixed height doesn't grow with its text. Pictures must still fit.
    const natural = (Math.max(halfPoints(css.fontSize), largest) / 1.5) * SINGLE_LINE
    line = Math.max(1, distance(height))
    rule = hasPicture || height >= natural ? 'atLeast' : 'exact'
  }
  if (base && !isInTable(block) && isSpacing(base, { before, after, line, rule })) return ''
  const auto = base?.autoBefore || base?.autoAfter ? ' w:beforeAutospacing="0" w:afterAutospacing="0"' : ''
  return `<w:spacing w:before="${before}" w:after="${after}"${auto} w:line="${line}" w:lineRule="${rule}"/>`
}

/** The space before, behind and in a block as the page shows it. */
export const spaceOf = (story: Story, block: HTMLElement): string =>
  spacingOf(story, block, getComputedStyle(block), { largest: 0, hasPicture: false })

/** In a table its style has a word on paragraphs, too: they say everything themselves. */
const isInTable = (block: HTMLElement): boolean => block.closest('td, th') !== null

/** Screens round lengths. */
const isNear = (one: number, points = 0): boolean => Math.abs(one - points * TWIPS_PER_POINT) <= 3

function isSpacing(
  { before, after, line = LINE, lineRule = 'auto' }: ParaProps,
  own: { before: number; after: number; line: number; rule: string },
): boolean {
  return (
    isNear(own.before, before) &&
    isNear(own.after, after) &&
    Math.abs(own.line - line) <= 3 &&
    own.rule === lineRule
  )
}

/** Whether the height of lines was given as a length; the page tells only what it comes to. */
function isFixed(block: HTMLElement, root: HTMLElement): boolean {
  for (let around: HTMLElement | null = block; around && around !== root; around = around.parentElement)
    if (around.style.lineHeight)
      return /[a-z]$/i.test(around.style.lineHeight) && around.style.lineHeight !== 'normal'
  return false
}

const listIndents = ({ left, hanging = 0 }: ListPlace, base: ParaProps = {}): string =>
  left === undefined
    ? ''
    : `<w:ind w:left="${left}"${firstLine(-hanging) || (base.first ? ' w:firstLine="0"' : '')}/>`

const firstLine = (indent: number): string =>
  indent ? ` w:${indent > 0 ? 'firstLine' : 'hanging'}="${Math.abs(indent)}"` : ''

/** Indents of the block and of the blocks around it; a block in a list stands where the list stands. */
function indentsOf(
  { root }: Story,
  block: HTMLElement,
  css: CSSStyleDeclaration,
  base: ParaProps | string | undefined,
  isNumbered: boolean,
): string {
  let left = 0
  let right = 0
  for (
    let around: HTMLElement | null = block;
    around && around !== root && !isCell(around);
    around = around.parentElement
  ) {
    if (around.classList.contains('txbx')) continue
    const box = around === block ? css : getComputedStyle(around)
    if (box.display === 'inline') continue
    // The line beside a quotation keeps its distance by itself.
    left += px(box.marginLeft) + (around.tagName === 'BLOCKQUOTE' ? 0 : px(box.paddingLeft))
    right += px(box.marginRight) + px(box.paddingRight)
  }
  const first = block === root || isCell(block) ? 0 : twips(px(css.textIndent))
  const [start, end] = [twips(left), twips(right)]
  const by = typeof base === 'object' ? base : {}
  const isLike = ({ left, right, first: indent }: ParaProps) =>
    isNear(start, left) && isNear(end, right) && isNear(first, indent)
  const isSame = isLike(by) && (!isInTable(block) || isLike({}))
  if (isSame && base !== 'Quote' && !isNumbered) return ''
  // The level of its list has indents of its own, and so may its style.
  const line = firstLine(first) || (isNumbered || by.first ? ' w:firstLine="0"' : '')
  return `<w:ind w:left="${start}" w:right="${end}"${line}/>`
}

const JUSTIFICATIONS = new Map([
  ['center', 'center'],
  ['right', 'right'],
  ['end', 'right'],
  ['justify', 'both'],
])

function alignmentOf({ textAlign }: CSSStyleDeclaration, base?: ParaProps): string {
  const align = JUSTIFICATIONS.get(textAlign) ?? 'left'
  return align === (base?.jc ?? 'left') ? '' : v('jc', align)
}
