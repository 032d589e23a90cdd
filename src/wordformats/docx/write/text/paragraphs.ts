// One paragraph: its properties as the page shows its block, then its runs.
import { xmlText } from '../../../../office/xml-text'
import { CHANGE_KINDS } from '../../../../richtext/model/changed-ends'
import { clauseOf, gapOf } from '../../../../richtext/model/clauses'
import { PARAGRAPHS } from '../../../../richtext/model/pieces'
import { v } from '../../markup'
import type { ParaProps } from '../../read/parts/properties'
import { tabStops } from '../../read/text/css'
import { isOfPictures } from '../parts/own-drawings'
import type { OwnWords } from '../parts/own-words'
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
  const [first, ...others] = nodes
  const frame = first instanceof HTMLElement && story.draft.words.of('w:pPr', first.dataset['drop'])
  if (!frame) return textParagraph(story, block, nodes, list)
  // A large first letter stands in a frame beside its word.
  const { xml } = writeLine(story, block, [first], styleOf(story, block, list))
  return `<w:p><w:pPr>${frame.with('')}</w:pPr>${xml}</w:p>${textParagraph(story, block, others, list)}`
}

function textParagraph(
  story: Story,
  block: HTMLElement,
  nodes: readonly Node[],
  list: ListPlace | undefined,
): string {
  const css = getComputedStyle(block)
  const style = styleOf(story, block, list)
  const { draft } = story
  const own = draft.words.of('w:pPr', block.dataset['own'])
  const base = draft.sheet.paragraph(style, own, story.cell)
  const given = { base, own }
  // Where the picture in it stands is said by that.
  const isLine = block.dataset['line'] === 'here' && isOfPictures(block)
  const bookmark = /^H\d$/.test(block.tagName) && block.dataset['bm']
  const isNamed = bookmark && draft.marks.name(bookmark)
  const line = writeLine(story, block, nodes, style)
  const clause = list ? undefined : clausePlace(story, block, css)
  const isClose = (isAbove: boolean) => isOfOneKind(story, block, isAbove, style)
  const spacing = spacingOf(story, block, css, { ...line, ...given, isClose })
  const properties =
    (style ? v('pStyle', style) : '') +
    keeping(block, base) +
    numberXml(list?.number ?? clause?.number) +
    (hasOwnBox(story, block) ? bordersOf(block, css, base) + fillOf(css, base) : '') +
    tabsOf(block, base) +
    spacing.xml +
    (list
      ? listIndents(list, css, given)
      : isLine
        ? ''
        : indentsOf(story, block, css, given, clause !== undefined || (!base && style === 'Quote'))) +
    (spacing.isOpen || (!base && style === 'ListParagraph') ? v('contextualSpacing', 0) : '') +
    (isLine ? '' : alignmentOf(css, base)) +
    endXml(story, block, nodes, { line, style, number: clause?.look, own: own?.part('w:rPr') })
  const pPr = `<w:pPr>${own ? own.with(properties, ['w:rPr']) : properties}</w:pPr>`
  if (!isNamed) return `<w:p>${pPr}${line.xml}</w:p>`
  const id = draft.newId()
  return (
    `<w:p>${pPr}<w:bookmarkStart w:id="${id}" w:name="${xmlText(bookmark)}"/>` +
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

interface End {
  readonly line: Line
  readonly style: string | undefined
  /** What the number of a clause has of its own. */
  readonly number: Partial<TextLook> | undefined
  readonly own: OwnWords | undefined
}

/** The look of the mark at the end, and the tracked changes that reach over it. */
function endXml(
  { draft, cell }: Story,
  block: HTMLElement,
  nodes: readonly Node[],
  { line, style, number, own }: End,
): string {
  // It is as high as the text before it; an empty paragraph has only its own height.
  const { look } = placeIn(draft, block, block)
  const { font, size } = line.last ?? look
  const shown = { font, size, ...number }
  // The page shows the mark by the number of its clause alone.
  const properties = draft.sheet.letters({ ...look, ...shown }, style, {
    own,
    cell,
    shown: Object.keys(shown),
  })
  const marks = nodes
    .filter(node => node instanceof HTMLElement)
    .flatMap(element => [element, ...element.querySelectorAll<HTMLElement>('[data-end]')])
  const xml = CHANGE_KINDS.map(kind => {
    const change = marks.find(mark => mark.matches(`${kind}[data-end]`))
    return change ? `<${changeTag(draft, change)}/>` : ''
  }).join('')
  return xml ? `<w:rPr>${xml}${properties ? properties.slice('<w:rPr>'.length) : '</w:rPr>'}` : properties
}

/** The style with which a paragraph came, or the one that stands for what it is here. */
function styleOf(story: Story, block: HTMLElement, list?: Pick<ListPlace, 'number'>): string | undefined {
  const { sheet } = story.draft
  const own = ownStyleOf(story, block, list)
  return sheet.ofBlock(block) ?? (own && sheet.id(own))
}

/** Whether the paragraph above or below is of the same style, which wants no space between its paragraphs. */
function isOfOneKind(story: Story, block: HTMLElement, isAbove: boolean, style: string | undefined): boolean {
  const { sheet, words } = story.draft
  const elements = document.createTreeWalker(story.root, NodeFilter.SHOW_ELEMENT)
  elements.currentNode = block
  const step = () => (isAbove ? elements.previousNode() : elements.nextNode())
  for (let beside = step(); beside instanceof HTMLElement; beside = step()) {
    if (beside.matches('table, .page-break, .txbx')) return false
    if (!beside.matches(PARAGRAPHS)) continue
    const place = beside.matches('li') ? FIRST_OF_ITEM : undefined
    return (
      beside.closest(ROOMS) === block.closest(ROOMS) &&
      styleOf(story, beside, place) === style &&
      sheet.paragraph(style, words.of('w:pPr', beside.dataset['own']), story.cell)?.ctx === true
    )
  }
  return false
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
    if (classList.contains(name)) return `<w:${property}/>`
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

function tabsOf({ dataset }: HTMLElement, base?: ParaProps): string {
  if (dataset['tabs'] === tabStops(base?.tabs)) return ''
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

/** The space before, behind and in a block as the page shows it. */
export const spaceOf = (story: Story, block: HTMLElement): string =>
  spacingOf(story, block, getComputedStyle(block), { largest: 0, hasPicture: false }).xml
