// Finds the headings of a document by their type: larger than the text, or bold with a number.

import { itemsOf } from '../convert/page-content'
import { groupLines, type TextItem } from '../convert/text/lines'
import type { PdfDocument } from '../lib/engine'
import type { Tell } from '../tools/progress'
import type { OutlineItem } from './tree'

/** The texts of a page, in points from its upper edge as it is seen. */
export interface ReadPage {
  items: readonly TextItem[]
  /** The height in the page's own space; null where the page lies on its side. */
  topOf(y: number): number | null
}

/**
 * A line that may turn out to be a heading. Its size is rounded to half points and its page counts
 * from 1.
 */
interface Candidate {
  text: string
  size: number
  isBold: boolean
  page: number
  top: number | null
}

/**
 * Both factors are taken of the body size: with text of 12, a heading needs 14.16 by size alone,
 * or 11.76 when it is bold and numbered.
 */
const LARGER = 1.18
const AS_LARGE = 0.98
const LEVELS = 3
/** Two lines of one heading, in points. */
const CLOSE = 40
/**
 * Counts the signs of both titles together, before they are joined.
 */
const LONGEST = 140

/**
 * Saves "2." or "1.1." from being dropped for the full stop at its end.
 */
const NUMBER_ALONE = /^\d+(\.\d+)*\.$/
const PAGE_NUMBER = /^(page|sahifa|bet|стр\.?)\s*\d+/i
/**
 * The word must end where it is matched, so "chapter 2" fits and "chapters" doesn't; something has
 * to follow the number or word.
 */
const NUMBERED = /^(?:\d+(?:\.\d+)*\.?|[IVX]+\.|§|(?:bob|боб|глава|chapter)(?!\p{L}))\s*\S/iu

export async function fromHeadings(pdf: PdfDocument, tell: Tell): Promise<OutlineItem[]> {
  const pages: ReadPage[] = []
  for (let n = 1; n <= pdf.numPages; n++) {
    const page = await pdf.getPage(n)
    const viewport = page.getViewport({ scale: 1 })
    await page.getOperatorList()
    const [a = 1, b = 0, c = 0, d = 1, e = 0, f = 0] = viewport.transform as number[]
    const items = await itemsOf(page, [a, b, c, d, e, f])
    const isSideways = viewport.rotation % 180 !== 0
    // Text written at an angle is left out, so stamps across a page can't become headings.
    pages.push({
      items: items.filter(({ rot }) => !rot),
      // On an upright page the height doesn't depend on x, so 0 will do. On its side, the seen
      // height runs along the page's x axis and gives no top.
      topOf: y => (isSideways ? null : (viewport.convertToPdfPoint(0, y)[1] ?? null)),
    })
    // Lets go of the page's resources before the next one is read, which matters in long
    // documents.
    page.cleanup()
    await tell(n, pdf.numPages)
  }
  return headingsOf(pages)
}

/**
 * 12.2 becomes 12 and 12.3 becomes 12.5, so tiny differences don't make sizes of their own.
 */
const half = (size: number): number => Math.round(size * 2) / 2

export function headingsOf(pages: readonly ReadPage[]): OutlineItem[] {
  const candidates = pages.flatMap(candidatesOn)
  const body = bodySize(pages)
  const headings = candidates.filter(
    ({ text, size, isBold }) =>
      size >= LARGER * body || (isBold && size >= AS_LARGE * body && NUMBERED.test(text)),
  )
  // What stands at the head of many pages names none of them.
  const often = Math.max(3, 0.3 * pages.length)
  // With ten pages or fewer a text found three times is dropped, with twenty it takes six. Repeats
  // are counted by line, not by page.
  const counts = new Map<string, number>()
  for (const { text } of headings) counts.set(text, (counts.get(text) ?? 0) + 1)
  return joined(treeOf(headings.filter(({ text }) => (counts.get(text) ?? 0) < often)))
}

function candidatesOn({ items, topOf }: ReadPage, index: number): Candidate[] {
  return groupLines(items).flatMap(line => {
    const text = line.text.replace(/\s+/g, ' ').trim()
    const isNone =
      text.length < 2 ||
      text.length > 120 ||
      (/[.,;:]$/.test(text) && !NUMBER_ALONE.test(text)) ||
      /^\d+$/.test(text) ||
      PAGE_NUMBER.test(text)
    if (isNone) return []
    // Blank pieces are ignored: a space in the regular font doesn't spoil a bold line.
    const isBold = line.items.every(({ b, s }) => b || !s.trim())
    return [{ text, size: half(line.maxSize), isBold, page: index + 1, top: topOf(line.top) }]
  })
}

/** The size in which most signs are written. */
function bodySize(pages: readonly ReadPage[]): number {
  // Sizes are weighed by the number of signs, so many short pieces don't outweigh long text.
  // Without any text the size stays 10.
  const counts = new Map<number, number>()
  for (const { items } of pages)
    for (const { size, n } of items) counts.set(half(size), (counts.get(half(size)) ?? 0) + n)
  let best = 10
  let most = 0
  for (const [size, count] of counts) if (count > most) [best, most] = [size, count]
  return best
}

function treeOf(headings: readonly Candidate[]): OutlineItem[] {
  // The largest three sizes get levels of their own. With 24, 18, 16 and 12, the size 12 shares
  // the last level with 16.
  const sizes = [...new Set(headings.map(({ size }) => size))].sort((a, b) => b - a).slice(0, LEVELS)
  const tree: OutlineItem[] = []
  const above: { level: number; item: OutlineItem }[] = []
  for (const { text, size, page, top } of headings) {
    const found = sizes.indexOf(size)
    const level = found < 0 ? sizes.length - 1 : found
    // Drops entries of the same or a deeper level, so that what remains on top is the parent; an
    // empty stack means the top level.
    while ((above.at(-1)?.level ?? -1) >= level) above.pop()
    const looks = { bold: false, italic: false, color: null, url: null }
    // Page space grows upwards, so adding 4 lands a little above the line.
    const item = { title: text, page, top: top === null ? null : Math.round(top + 4), ...looks, kids: [] }
    ;(above.at(-1)?.item.kids ?? tree).push(item)
    above.push({ level, item })
  }
  return tree
}

/** A heading of two lines is one. */
function joined(items: OutlineItem[]): OutlineItem[] {
  // Goes from the end, so a heading of three lines folds up: the third into the second, then both
  // into the first. Removing an item also leaves the indexes still to come as they are.
  for (let i = items.length - 2; i >= 0; i--) {
    const [first, second] = [items[i], items[i + 1]]
    if (!first || !second || first.kids.length > 0 || first.page !== second.page) continue
    if (first.top === null || second.top === null || Math.abs(first.top - second.top) >= CLOSE) continue
    if (first.title.length + second.title.length >= LONGEST) continue
    first.title += ` ${second.title}`
    first.kids = second.kids
    items.splice(i + 1, 1)
  }
  for (const { kids } of items) joined(kids)
  return items
}
