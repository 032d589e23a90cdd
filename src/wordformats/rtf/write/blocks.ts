// The walk over the blocks of the page. Inline content gathers until a block ends it, and becomes a paragraph;
// lists are paragraphs that begin with their number or bullet.

import { type Clause, clauseOf, gapOf, signOfFirst } from '../../../richtext/model/clauses'
import { markerOf } from '../../../richtext/model/list-markers'
import { BLOCKS } from '../../../richtext/model/pieces'
import { signOfType } from '../../../richtext/model/signs'
import { px } from '../../docx/write/story'
import { hex, numberLook, placeIn } from '../../docx/write/text/looks'
import { isFixed, spaceAbove } from '../../docx/write/text/spacing'
import { numbersOfBreak, numbersRtf } from '../page-numbers'
import { headingBookmark } from './bookmarks'
import { insetOf, linesAround } from './borders'
import { type Draft, escapeRtf, type Flow, inTable, type ListItem, numberOf, unlessZero } from './draft'
import { changeWords, inlineRtf, lookRtf, twipsOf } from './inline'
import { listWords } from './lists'
import { tableRtf } from './tables'
import { addTextBox } from './text-boxes'

/**
 * In twips, thus 18 points: the least step inwards for a list, and the room for its number unless
 * the list gives another.
 */
const INDENT = 360

/**
 * The block is the element whose looks and spacing a paragraph takes. It differs from the
 * container when that is a mere wrapper, whose text then belongs to the block around it.
 */
export function writeBlocks(flow: Flow, container: HTMLElement, block = container): void {
  let line: Node[] = []
  // Remembered to find out at the end whether anything was written for this container.
  const before = flow.out.length
  const endLine = () => {
    if (line.length > 0) addParagraph(flow, block, line)
    line = []
  }
  // White space begins no paragraph, so the line breaks between blocks vanish, but it is kept once
  // a line has begun. A no-break space isn't in the pattern and does begin one.
  for (const child of container.childNodes) {
    if (child instanceof Text ? line.length > 0 || /[^ \t\r\n\f]/.test(child.data) : isInline(child))
      line.push(child)
    else if (child instanceof HTMLElement) {
      // What gathered so far stands before this block and has to be written first.
      endLine()
      writeBlock(flow, child, block)
    }
  }
  endLine()
  // An empty block still makes an empty paragraph, otherwise an item without text would lose its
  // number. The page itself and mere wrappers add none.
  if (flow.out.length === before && container === block && container !== flow.draft.page)
    addParagraph(flow, block, [])
}

/**
 * An inline element with a block somewhere inside doesn't count as inline: writeBlock walks into
 * it, and its text keeps the looks of the block around.
 */
const isInline = (node: Node): boolean =>
  node instanceof HTMLElement && !node.matches(BLOCKS) && !node.querySelector(BLOCKS)

function writeBlock(flow: Flow, element: HTMLElement, block: HTMLElement): void {
  const { out, draft, depth, item } = flow
  const { classList, localName } = element
  // The text refers to its notes, which stand there in the file.
  if (classList.contains('notes')) return
  // Asked before the display, so a break is written however it is shown. Inside a table it writes
  // nothing, yet its empty entry still counts as content for writeBlocks.
  if (classList.contains('page-break'))
    out.push({ rtf: depth > 0 ? '' : breakRtf(draft, element), isParagraph: false })
  else if (getComputedStyle(element).display === 'none') return
  else if (classList.contains('txbx') && addTextBox(flow, element)) return
  else if (element instanceof HTMLTableElement) {
    // An item that begins with a table has no paragraph for its number yet, so an empty one
    // carries it.
    if (item?.isNew) addParagraph(flow, block, [])
    out.push({ rtf: tableRtf(draft, element, depth + 1), isParagraph: false })
  } else if (localName === 'ul' || localName === 'ol') {
    // The same for an item that begins with a list: its own number has to come before those
    // inside.
    if (item?.isNew) addParagraph(flow, block, [])
    writeList(flow, element)
  } else if (localName === 'hr')
    out.push({
      rtf: `\\pard${inTable(depth)}\\brdrb\\brdrs\\brdrw10\\sb120\\sa100\\sl-20\\slmult0 `,
      isParagraph: true,
    })
  else writeBlocks(flow, element, element.matches(BLOCKS) ? element : block)
}

/** Pages that are numbered anew need a section of their own. */
function breakRtf({ section }: Draft, { dataset }: HTMLElement): string {
  // The word sectd sets a section back to its defaults, so the words of the document's section are
  // repeated behind it.
  const numbers = dataset['numbers']
  return numbers ? `\\sect\\sectd\\sbkpage${section}${numbersRtf(numbersOfBreak(numbers))}\n` : '\\page\n'
}

function writeList(flow: Flow, list: HTMLElement): void {
  const { item, draft } = flow
  const isMultilevel = list.matches('ol.ml')
  // The counter is reset to one less than the first number: ml 4 makes the first item 5. Without a
  // reset the list begins at 1.
  const [, reset] = list.style.counterReset.match(/^ml (-?\d+)$/) ?? []
  const start = Number.parseInt(list.getAttribute('start') ?? '1', 10)
  const first = isMultilevel ? Number(reset ?? 0) + 1 : Number.isNaN(start) ? 1 : start
  // One below the first, since each item counts up before it is written.
  let number = first - 1
  const css = getComputedStyle(list)
  const indent = twipsOf(css.paddingLeft) + twipsOf(css.marginLeft)
  // The property is taken as points. If it is missing this becomes NaN, and INDENT takes its place
  // below.
  const hanging = isMultilevel ? Math.round(Number.parseFloat(css.getPropertyValue('--number')) * 20) : INDENT
  const left = (item?.left ?? 0) + Math.max(INDENT, indent)
  const inner = { left, hanging: hanging || INDENT, clause: clauseOfList(draft, list, first, item) }
  for (const child of list.children) {
    if (!(child instanceof HTMLElement)) continue
    // A list directly inside another one goes on below the item before it.
    if (child.matches('ul, ol')) {
      // This list belongs to the item just written, so nothing is counted, and its path goes on
      // from there: after item 2 the first item of an inner multilevel list has the path 2, 1. It
      // has no marker to write itself.
      const path = [...(item?.path ?? []), number]
      writeList({ ...flow, item: { ...inner, marker: '', isNew: false, path } }, child)
      continue
    }
    number++
    // Only multilevel lists show the numbers around them; others begin a path of their own.
    const path = [...(isMultilevel ? (item?.path ?? []) : []), number]
    // Each item gets its own record, because addParagraph clears isNew in it once the number is
    // written; further paragraphs of the item then go without one.
    writeBlocks({ ...flow, item: { ...inner, marker: markerOf(list, path), isNew: true, path } }, child)
  }
}

/** The items of a list as clauses. Numbers that stand together are those of one list. */
function clauseOfList({ lists }: Draft, list: HTMLElement, first: number, around?: ListItem): Clause {
  // Levels run from 0 to 8, so deeper lists share the last one.
  const level = around ? Math.min(8, around.clause.level + 1) : 0
  const isMultilevel = list.matches('ol.ml')
  // A multilevel list inside another takes over its name, so that both count as levels of one
  // list.
  const joined = isMultilevel && around?.clause.list.startsWith('ml') ? around.clause.list : undefined
  // The pattern has a part for each level: level 1 gives 1.1. and level 2 gives 1.1.1.
  const usual = isMultilevel ? '1.'.repeat(level + 1) : signOfType(list.getAttribute('type'))
  const sign = list.dataset['num'] ?? (list.localName === 'ul' ? '•' : usual)
  const name = `${isMultilevel ? 'ml' : 'list'} ${lists.lists.size}`
  // Levels above its own begin at 1. A list at level 2 that starts with 4 gives 1, 1, 4. A joined
  // list leaves this empty and asks for a new start only if its first number isn't 1.
  const starts = Array.from({ length: level + 1 }, (_, at) => (at === level ? first : 1))
  return {
    list: joined ?? name,
    level,
    sign: signOfFirst(sign, level + 1),
    starts: joined ? [] : starts,
    ...(joined && first !== 1 && { anew: { id: name, number: first } }),
  }
}

function addParagraph(flow: Flow, block: HTMLElement, nodes: readonly Node[]): void {
  const { draft, out, depth, item } = flow
  // The number's look, the marker and the words of the paragraph all depend on isNew, so they are
  // worked out before it is cleared.
  const number = numberLookRtf(draft, block, nodes, item)
  const marker = item?.isNew
    ? `{\\listtext ${escapeRtf(item.marker)}\\tab }`
    : numberRtf(draft, block, number)
  const look = paragraphWords(draft, block, depth, item) + placeWords(draft, block, item)
  if (item) item.isNew = false
  // A change of the paragraph's end can be marked on a gathered element or anywhere inside it.
  const ends = nodes
    .filter(node => node instanceof HTMLElement)
    .flatMap(element => [element, ...element.querySelectorAll<HTMLElement>('[data-end]')])
    .filter(({ dataset }) => dataset['end'])
  const end = ends.flatMap(change => changeWords(draft, change)).map(word => `\\${word}`)
  const text = headingBookmark(block) + inlineRtf(draft, block, nodes)
  // An empty line is as high as the letters of its end.
  const mark = text ? '' : lookRtf(draft, placeIn(draft, block, block))
  out.push({
    rtf: `${look}${mark} ${marker}${text}`,
    isParagraph: true,
    // Programs that count by themselves give the number the look of the paragraph's end.
    end: (text && number) + end.join(''),
  })
}

/** How the number or the sign before a paragraph looks; empty where there is none. */
function numberLookRtf(
  draft: Draft,
  block: HTMLElement,
  nodes: readonly Node[],
  item: ListItem | undefined,
): string {
  const place = placeIn(draft, block, block)
  if (!item?.isNew)
    return draft.numbers.has(block)
      ? lookRtf(draft, { ...place, look: { ...place.look, ...numberLook(getComputedStyle(block)) } })
      : ''
  // Signs of items are as large as the text behind them.
  const text = nodes.find(({ textContent }) => textContent?.trim())
  // The size is that of the innermost element around the first text. Where the text stands
  // directly in the block, the block's own size holds.
  const inner = text instanceof HTMLElement ? placeIn(draft, deepest(text), block) : place
  return lookRtf(draft, { ...place, look: { ...place.look, size: inner.look.size } })
}

/** The element around the first text. */
const deepest = (element: HTMLElement): HTMLElement => {
  // For text in an i inside a b this gives the i. The search stops where the first child with text
  // is a text node.
  const first = [...element.childNodes].find(({ textContent }) => textContent?.trim())
  return first instanceof HTMLElement ? deepest(first) : element
}

/** The number of a clause, in its looks. */
function numberRtf(draft: Draft, block: HTMLElement, look: string): string {
  const number = draft.numbers.get(block)
  if (!number) return ''
  const gap = { tab: '\\tab ', space: ' ', none: '' }[gapOf(block)]
  return `{\\listtext${look} ${escapeRtf(number)}${gap}}`
}

/** The list and level that count a paragraph. */
function placeWords({ lists }: Draft, block: HTMLElement, item?: ListItem): string {
  // Only the first paragraph of an item is counted. Its first line goes back by the hanging room,
  // hence the minus.
  if (item) return item.isNew ? listWords(lists, item.clause, 'tab', item.left, -item.hanging) : ''
  const clause = clauseOf(block)
  const { marginLeft, textIndent } = getComputedStyle(block)
  if (!clause) return ''
  const [left, first] = [twipsOf(marginLeft), twipsOf(textIndent)]
  return listWords(lists, clause, gapOf(block), left, first, block.dataset['side'])
}

const ALIGNMENTS = new Map([
  ['center', '\\qc'],
  ['right', '\\qr'],
  ['end', '\\qr'],
  ['justify', '\\qj'],
])

function paragraphWords(draft: Draft, block: HTMLElement, depth: number, item?: ListItem): string {
  const css = getComputedStyle(block)
  // Text directly in a cell or on the page gets no indents, spacing, ground or lines from here, as
  // those of the element aren't the paragraph's.
  const isCell = block.matches('td, th') || block === draft.page
  const level = block.localName.match(/^h([1-6])$/)?.[1]
  // The first paragraph of an item begins further left, at its number; later ones align with the
  // text.
  const [left, first] = item
    ? [item.left, item.isNew ? -item.hanging : 0]
    : isCell
      ? [0, 0]
      : [insetOf(block, css, 'left'), twipsOf(css.textIndent)]
  // The reset has to come first, as it would wipe out any word before it.
  const words = [
    `\\pard\\plain${inTable(depth)}`,
    ALIGNMENTS.get(css.textAlign) ?? '',
    unlessZero('li', left),
    unlessZero('ri', isCell ? 0 : insetOf(block, css, 'right')),
    unlessZero('fi', first),
    isCell
      ? ''
      : unlessZero('sb', twipsOf(`${spaceAbove(block, css)}px`)) +
        unlessZero('sa', twipsOf(css.marginBottom)),
    lineWords(draft, block, css),
    block.classList.contains('kwn') || level ? '\\keepn' : '',
    block.classList.contains('kl') ? '\\keep' : '',
    level ? `\\outlinelevel${Number(level) - 1}` : '',
    groundWords(draft, css, isCell),
    isCell ? '' : linesAround(draft, block, css),
    tabWords(block),
  ]
  return words.join('')
}

/** The page counts single spacing as 1.15 of the letters' size, the file as 240. Lines of a given height keep it. */
function lineWords(
  { page }: Draft,
  block: HTMLElement,
  { lineHeight, fontSize }: CSSStyleDeclaration,
): string {
  if (isFixed(block, page)) {
    const sized = block.querySelectorAll('[style*="font-size"]')
    // Letters taller than the line need an exact height, written as negative, or the line would
    // grow. With letters of 20px and a line of 16px, 16 is less than 23, which gives sl-240. A
    // picture gets a minimum instead, since an exact height would cut it off.
    const largest = Math.max(px(fontSize), ...Array.from(sized, one => px(getComputedStyle(one).fontSize)))
    const isEnough = px(lineHeight) >= largest * 1.15 || block.querySelector('img') !== null
    return `\\sl${isEnough ? '' : '-'}${twipsOf(lineHeight)}\\slmult0`
  }
  // At 16px a line height of 27.6px is 1.725 / 1.15 = 1.5 lines, thus 360. Results within 2 of 240
  // are single spacing with rounding and aren't written; NaN fails the comparison too.
  const lines = px(lineHeight) / (px(fontSize) || 16) / 1.15
  const parts = Math.round(lines * 240)
  return parts > 0 && Math.abs(parts - 240) > 2 ? `\\sl${parts}\\slmult1` : ''
}

function groundWords(draft: Draft, { backgroundColor }: CSSStyleDeclaration, isCell: boolean): string {
  const colour = isCell ? undefined : hex(backgroundColor)
  return colour ? `\\cbpat${numberOf(draft.colours, colour)}` : ''
}

/**
 * Left is missing because a stop without a word for its kind is a left one.
 */
const KINDS = new Map([
  ['right', '\\tqr'],
  ['center', '\\tqc'],
  ['decimal', '\\tqdec'],
])
const LEADERS = new Map([
  ['dot', '\\tldot'],
  ['middleDot', '\\tlmdot'],
  ['hyphen', '\\tlhyph'],
  ['underscore', '\\tlul'],
  ['heavy', '\\tlth'],
])

/**
 * Each stop is position:kind:leader, with the position in points: 72:right:dot becomes tqr, tldot,
 * tx1440. Kind and leader must precede tx, which closes the stop. An empty list gives NaN as
 * position and so no words.
 */
const tabWords = ({ dataset }: HTMLElement): string =>
  (dataset['tabs'] ?? '')
    .split(';')
    .map(stop => {
      const [position = '', align = '', leader = ''] = stop.split(':')
      const at = Math.round(Number.parseFloat(position) * 20)
      return at > 0 ? `${KINDS.get(align) ?? ''}${LEADERS.get(leader) ?? ''}\\tx${at}` : ''
    })
    .join('')
