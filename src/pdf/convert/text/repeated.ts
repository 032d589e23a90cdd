// Lines that stand on every page at the same height are headers and footers, and numbers that count along are those of the
// pages. They leave the text and become settings of the document.
import { esc } from '../../../shell/base/dom'
import { holds } from '../drawn/grids'
import type { PageContent } from '../page-content'
import { commonest, groupLines, type TextItem, type TextLine } from './lines'

export interface Repeated {
  header: string
  footer: string
  /** The same with its places and the numbers as fields, for the margins of the document. */
  headerHtml: string
  footerHtml: string
  /** How many lines were taken out, and how many page numbers. */
  lines: number
  numbers: number
}

/** The outer parts of a page where they may stand. */
const EDGE = 0.12
const MOST_LINES = 3

interface Candidate {
  page: PageContent
  index: number
  line: TextLine
  isTop: boolean
  /** The same for lines that differ only in their numbers. */
  key: string
}

/** Takes them out of the pages. */
export function takeRepeated(pages: readonly PageContent[]): Repeated {
  const found: Repeated = { header: '', footer: '', headerHtml: '', footerHtml: '', lines: 0, numbers: 0 }
  if (pages.length < 2) return found
  const candidates = pages.flatMap(candidatesOf)
  const groups = new Map<string, Candidate[]>()
  for (const candidate of candidates)
    groups.set(candidate.key, [...(groups.get(candidate.key) ?? []), candidate])
  /** Of the lines at one place, the one that most pages have. */
  const texts = new Map<string, { isTop: boolean; text: string; html: string; count: number }>()
  for (const group of groups.values()) {
    const own = new Set(group.map(({ index }) => index)).size
    // Left and right pages may differ, and so may chapters.
    if (own < Math.max(2, Math.min(0.4 * pages.length, 5))) continue
    const place = placeOfNumber(group)
    const [first] = group
    if (!first || (place < 0 && new Set(group.map(({ line }) => line.text)).size > 1)) continue
    for (const { page, line } of group) page.items = page.items.filter(item => !line.items.includes(item))
    const text = place < 0 ? first.line.text : withoutNumber(first.line.text, place)
    if (place >= 0) found.numbers += group.length
    if (text) found.lines += group.length
    const key = first.key.split(':', 2).join()
    if ((texts.get(key)?.count ?? 0) >= group.length) continue
    texts.set(key, {
      count: group.length,
      isTop: first.isTop,
      text: text.replaceAll('\t', ' '),
      html: htmlOf(first, place, pages.length),
    })
  }
  const joined = (top: boolean, part: 'text' | 'html', space: string) =>
    [...texts.values()]
      .filter(({ isTop }) => isTop === top)
      .map(text => text[part])
      .filter(Boolean)
      .join(space)
  return {
    ...found,
    header: joined(true, 'text', ' '),
    footer: joined(false, 'text', ' '),
    headerHtml: joined(true, 'html', ''),
    footerHtml: joined(false, 'html', ''),
  }
}

const NUMBER = /\d+/g

/** Which number of the text grows with the pages; -1 for none. */
function placeOfNumber(group: readonly Candidate[]): number {
  const numbers = group.map(({ line: { text } }) => (text.match(NUMBER) ?? []).map(Number))
  return (numbers[0] ?? []).findIndex((_, place) => {
    const offsets = group.map(({ index }, i) => (numbers[i]?.[place] ?? Number.NaN) - index)
    const usual = commonest(offsets.map(offset => [offset, 1]))
    return offsets.filter(offset => offset === usual).length > 0.8 * group.length
  })
}

/** "Report - 3 / 10" is "Report"; a number with nothing but its own word is nothing. */
function withoutNumber(text: string, place: number): string {
  let at = 0
  const rest = text
    .replace(NUMBER, number => (at++ === place ? '\0' : number))
    .replace(/[\s–—|-]*\0(?:\s*\/\s*\d+|-?\s*(?:bet|sahifa|стр\.?|page))?[\s–—|-]*/i, ' ')
    .trim()
  return rest.replace(/[^\p{L}]/gu, '').length > 6 ? rest : ''
}

const field = (kind: 'PAGE' | 'NUMPAGES', number: string): string =>
  `<span class="fld" data-f="${kind}">${number}</span>`

function htmlOf({ line: { text, x, right }, page }: Candidate, place: number, pages: number): string {
  let at = 0
  const content = esc(text.replaceAll('\t', ' ')).replace(/&#?\w+;|\d+/g, number => {
    if (number.startsWith('&')) return number
    const own = at++
    if (own === place) return field('PAGE', number)
    return own === place + 1 && place >= 0 && Number(number) === pages ? field('NUMPAGES', number) : number
  })
  const middle = (x + right) / 2 / page.width
  const align = middle > 0.58 ? 'right' : middle < 0.42 ? 'left' : 'center'
  return `<p style="text-align:${align};margin-bottom:0pt">${content}</p>`
}

function candidatesOf(page: PageContent, index: number): Candidate[] {
  const { height } = page
  // The head of a table that goes on stays with its table.
  const isFree = ({ x, y, w }: TextItem) => !page.grids.some(grid => holds(grid, x + w / 2, y))
  const isOutside = ({ y }: TextItem) => y < EDGE * height || y > (1 - EDGE) * height
  const lines = groupLines(page.items.filter(item => isOutside(item) && isFree(item)))
  const top = lines.filter(({ y }) => y < height / 2).slice(0, MOST_LINES)
  const bottom = lines.filter(({ y }) => y > height / 2).slice(-MOST_LINES)
  return [...top, ...bottom].map(line => {
    const isTop = line.y < height / 2
    const place = Math.round((isTop ? line.y : height - line.y) / 6)
    return { page, index, line, isTop, key: `${isTop}:${place}:${line.text.replace(/\d+/g, '#')}` }
  })
}

/** The size that most of the text has, and its font. */
export function bodyLook(pages: readonly PageContent[]): { size: number; font: string } {
  const items = pages.flatMap(page => page.items)
  return {
    size: commonest(items.map(({ size, n }) => [Math.round(2 * size) / 2, n])) ?? 12,
    font: commonest(items.map(({ font, n }) => [font, n])) ?? '',
  }
}
