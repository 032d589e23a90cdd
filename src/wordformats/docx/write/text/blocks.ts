// The walk over the blocks of a story. Inline content gathers until a block ends it, and becomes a paragraph.
import { BLOCKS, COUNTS_PAGES } from '../../../../richtext/model/pieces'
import { isOfPictures } from '../source/own-drawings'
import { MAIN_PART } from '../story'
import { writeContents } from './contents'
import { BETWEEN_TABLES, endsWithTable, type Flow, HELD, standIn } from './flow'
import { writeLine } from './inline'
import { takePlace, writeList } from './lists'
import { paragraph } from './paragraphs'
import { writeTable } from './tables'
import { textBox } from './text-boxes'
import { unseenBehind, unseenParagraph } from './unseen'

/** Writes what an element holds, or some of it. Inline content looks like `block`. */
export function writeBlocks(
  flow: Flow,
  container: HTMLElement,
  block = container,
  nodes: Iterable<Node> = container.childNodes,
): void {
  const { story, out, item } = flow
  const before = out.length
  let line: Node[] = []
  const endLine = () => {
    if (line.length > 0) writeParagraph(flow, block, line)
    line = []
  }
  for (const child of nodes) {
    if (child instanceof Text) {
      if (line.length > 0 || /[^ \t\r\n\f]/.test(child.data)) line.push(child)
    } else if (child instanceof HTMLElement) {
      if (!holdsBlocks(child)) {
        line.push(child)
        continue
      }
      endLine()
      writeBlock(flow, child, block)
    }
  }
  endLine()
  // An empty block is an empty line, and an item has its number whatever it holds.
  const isEmpty = out.length === before && container === block && container !== story.root
  if (item ? item.isNew && item.element === container : isEmpty && container.matches(BLOCKS))
    writeParagraph(flow, block, [])
  if (container.dataset['section']) endSection(flow, container)
}

/** Whether an element is a block, or holds some, as text does that was pasted bold as a whole. */
const holdsBlocks = (element: HTMLElement): boolean =>
  element.matches(BLOCKS) || (element.firstElementChild !== null && element.querySelector(BLOCKS) !== null)

function writeBlock(flow: Flow, element: HTMLElement, block: HTMLElement): void {
  const before = flow.out.length
  writeBare(flow, element, block)
  standIn(flow, element, before)
}

function writeBare(flow: Flow, element: HTMLElement, block: HTMLElement): void {
  const { story, out, item } = flow
  const { classList, tagName } = element
  if (classList.contains('notes') || classList.contains('cmt-store')) return
  if (classList.contains('page-break')) {
    const { alone } = element.dataset
    const own = alone && unseenParagraph(alone, story.draft.words, PAGE_BREAK)
    if (own) out.push(own)
    if (!endSection(flow, element) && !own) breakPage(out, element)
  } else if (/^(above|below)$/.test(element.dataset['line'] ?? '') && isOfPictures(element)) {
    const { xml } = writeLine(story, element, [...element.childNodes], undefined)
    const last = out.at(-1) ?? ''
    if (element.dataset['line'] === 'above') out.push(`${HELD}${xml}`)
    else if (last.endsWith('</w:p>')) out[out.length - 1] = `${last.slice(0, -'</w:p>'.length)}${xml}</w:p>`
    else out.push(`<w:p>${xml}</w:p>`)
  } else if (classList.contains('txbx') && addTextBox(flow, element)) return
  else if (classList.contains('toc'))
    for (const line of writeContents(story, element)) addParagraph(out, line)
  else if (tagName === 'HR') out.push(RULE)
  else if (tagName === 'UL' || tagName === 'OL') {
    if (item?.isNew) writeParagraph(flow, block, [])
    writeList(flow, element)
  } else if (element instanceof HTMLTableElement) {
    if (item?.isNew) writeParagraph(flow, block, [])
    if (element.caption) writeBlocks(flow, element.caption)
    if (endsWithTable(flow)) out.push(BETWEEN_TABLES)
    out.push(writeTable(story, element), ...unseenBehind(element, story.draft.words))
  } else if ((item && !isHeading(element)) || !element.matches(BLOCKS)) writeBlocks(flow, element, block)
  else writeBlocks(flow, element)
}

/** A box of the source hangs on the paragraph above it. */
function addTextBox(flow: Flow, element: HTMLElement): boolean {
  const { story, out } = flow
  const box = textBox(story, element)
  const above = out.findLastIndex(one => one !== '')
  const last = out[above] ?? ''
  const end = '</w:p>'
  const begin = element.dataset['before'] && beginningOf(flow, last)
  if (box && begin) {
    flow.boxesBefore = `${begin}${box}`
    out[above] = `${flow.boxesBefore}${last.slice(begin.length)}`
  } else if (box && last.endsWith(end)) out[above] = `${last.slice(0, -end.length)}${box}${end}`
  else if (box) addParagraph(out, `<w:p>${box}${end}`)
  return box !== undefined
}

/** What stands before the text of a paragraph: its properties, and the boxes that were put there already. */
const beginningOf = ({ boxesBefore }: Flow, xml: string): string | undefined =>
  boxesBefore && xml.startsWith(boxesBefore) ? boxesBefore : PROPERTIES.exec(xml)?.[0]

const isHeading = ({ tagName }: Element): boolean => /^H[1-6]$/.test(tagName)

/** Paragraphs of a list item look like the item, unless they are headings; the first of them has its number. */
function writeParagraph(flow: Flow, block: HTMLElement, line: readonly Node[]): void {
  const { story, out, item } = flow
  const shown = item && !isHeading(block) ? item.element : block
  addParagraph(out, paragraph(story, shown, line, item && takePlace(flow, item)))
}

/** An empty paragraph with a line below it, as low and as long as the page draws it, whatever paragraphs have in this file. */
const RULE =
  '<w:p><w:pPr><w:pBdr><w:bottom w:val="single" w:sz="6" w:space="1" w:color="000000"/></w:pBdr>' +
  '<w:spacing w:before="120" w:beforeAutospacing="0" w:after="81" w:afterAutospacing="0" w:line="20" w:lineRule="exact"/>' +
  '<w:ind w:left="0" w:right="0" w:firstLine="0"/></w:pPr></w:p>'

const PAGE_BREAK = '<w:r><w:br w:type="page"/></w:r>'

/** The properties that stand before this one. */
const BEFORE_BREAK = /^<w:p><w:pPr>(?:<w:(?:pStyle|keepNext|keepLines)\b[^>]*>)*/

/**
 * A break goes back to where its file has it. Others stand at the end of the text before them, or the paragraph behind begins a
 * page: in a paragraph of its own a break would need a line, and where the page is full it would leave an empty one.
 */
function breakPage(out: string[], element: HTMLElement): void {
  const { before } = element.dataset
  const above = element.previousElementSibling
  const last = out.at(-1)
  const end = '</w:p>'
  const isBefore = element.nextElementSibling?.matches('p, h1, h2, h3, h4, h5, h6')
  // Between two breaks is an empty page.
  if (above?.classList.contains('page-break')) out.push(`<w:p>${PAGE_BREAK}</w:p>`)
  else if (before === '1' && (isBefore || element.nextElementSibling?.matches('.toc'))) out.push(BREAK_BEFORE)
  else if (isBefore && before === 'text') out.push(BREAK_IN_TEXT)
  else if (last?.endsWith(end) && /<w:(t|drawing)[ >]/.test(last)) {
    out[out.length - 1] = `${last.slice(0, -end.length)}${PAGE_BREAK}${end}`
    if (before === 'within' && isOneParagraph(above, element.nextElementSibling)) out.push(GOES_ON)
  } else if (isBefore) out.push(BREAK_BEFORE)
  else out.push(`<w:p>${PAGE_BREAK}</w:p>`)
}

/** Both parts of a paragraph with a page break in it still look alike. */
const isOneParagraph = (above: Element | null, below: Element | null): boolean =>
  above instanceof HTMLElement && below instanceof HTMLElement && lookOf(above) === lookOf(below)

function lookOf({ tagName, className, dataset, style }: HTMLElement): string {
  const { own, letters, style: named } = dataset
  // Only the first line of the first part is indented.
  const css = Array.from(style, name =>
    name === 'text-indent' ? '' : `${name}:${style.getPropertyValue(name)}`,
  )
  return [tagName, className, own, letters, named, ...css.filter(Boolean).sort()].join('|')
}

/** What a paragraph looked like formerly is said last. */
const END_OF_PROPERTIES = /(<w:pPrChange [^>]*\/>)?<\/w:pPr>/

/** Stands for the properties of a section until its headers are written. */
export const SECTION = /<!--section (\w+)(?: ([^-]+))?-->/g

/**
 * A page break or a paragraph that ends a section of the source ends it again; its properties stand in the last paragraph. Of
 * several that go on from one, the last does. Pages that are counted in another way have a section, too.
 */
function endSection({ story, out }: Flow, element: HTMLElement): boolean {
  const { sections, ended } = story.draft
  const own = element.dataset['section'] ?? ''
  const next = element.nextElementSibling?.getAttribute('data-section')
  const isInText = story.part === MAIN_PART && !element.closest('table, .txbx')
  const isKnown = sections.has(own) && !ended.has(own) && next !== own
  const sign = isKnown ? own : element.matches(COUNTS_PAGES) ? 'new' : undefined
  if (!sign || !isInText) return false
  ended.add(sign)
  const numbers = isKnown ? undefined : element.dataset['numbers']
  const section = `<!--section ${sign}${numbers ? ` ${numbers}` : ''}-->`
  const last = out.at(-1) ?? ''
  const ownText = last.replace(/<w:txbxContent>.*<\/w:txbxContent>/s, '')
  if (/^<w:p><w:pPr>(?!.*(<w:p>|<!--section)).*<\/w:p>$/s.test(ownText))
    out[out.length - 1] = last.replace(END_OF_PROPERTIES, `${section}$&`)
  else out.push(`<w:p><w:pPr>${section}</w:pPr></w:p>`)
  return true
}

/** Stand for a break until the paragraph behind it is written, or for the end of one that goes on. */
const BREAK_BEFORE = '<!--page-->'
const BREAK_IN_TEXT = '<!--page in text-->'
const GOES_ON = '<!--goes on-->'

/** The properties of a paragraph. */
const PROPERTIES = /^<w:p>(<w:pPr>.*?<\/w:pPr>)?/s

/** Adds a paragraph; one that begins a page says so. */
function addParagraph(out: string[], content: string): void {
  /** Places before it stay empty where something has joined a paragraph. */
  const last = () => out.findLastIndex(one => one !== '')
  const held = last()
  const pictures = out[held]?.startsWith(HELD) ? out[held].slice(HELD.length) : ''
  if (pictures) out[held] = ''
  const xml = pictures ? content.replace(PROPERTIES, start => start + pictures) : content
  const before = last()
  const waits = out[before]
  if (waits === GOES_ON) {
    out[before] = ''
    const above = last()
    const begun = out[above]?.slice(0, -'</w:p>'.length)
    out[above] = ''
    out.push(`${begun}${xml.replace(PROPERTIES, '')}`)
  } else if (waits === BREAK_IN_TEXT) {
    out[before] = ''
    out.push(xml.replace(PROPERTIES, start => start + PAGE_BREAK))
  } else if (waits === BREAK_BEFORE) {
    out[before] = ''
    const isSaid = /<w:pageBreakBefore\b/.test(xml)
    if (isSaid) out.push(xml.replace('<w:pageBreakBefore w:val="0"/>', '<w:pageBreakBefore/>'))
    else out.push(xml.replace(BEFORE_BREAK, '$&<w:pageBreakBefore/>'))
  } else out.push(xml)
}
