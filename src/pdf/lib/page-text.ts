// The text of a page as people read it. Programs that borrow letters from a second font, such as the sign of oʻ and gʻ or the
// Cyrillic қ, ғ and ҳ, draw a line without them and all such letters after that: "ша ри" and then "ҳ". Here they go back into
// their gaps, so that words can be found and copied.
import type { PdfPage, TextContent, TextItem } from './engine'

/** The width of a text in some font of the size 1. */
export type Measure = (text: string, family: string) => number

export const readText = async (page: PdfPage): Promise<TextContent> =>
  withSignsInPlace(await page.getTextContent(), measureOnCanvas())

/** Letters that were drawn together, and where. */
interface Word {
  text: string
  from: number
  to: number
}

const startOf = ({ transform }: TextItem): number => transform[4]
const endOf = (item: TextItem): number => startOf(item) + item.width
const lineOf = ({ transform }: TextItem): number => transform[5]
const isBlank = ({ str }: TextItem): boolean => !str.trim()
/** Parts of a letter's height that still are a space, and within which letters touch. */
const [SPACE, TOUCH] = [0.15, 0.15]

export function withSignsInPlace(content: TextContent, measure: Measure): TextContent {
  const items = [...content.items]
  const widthIn = (item: TextItem) => (text: string) =>
    measure(text, content.styles[item.fontName]?.fontFamily ?? 'serif')
  /** The pieces before on the same line. An empty piece keeps the numbers of the others, and the end of the line. */
  let line: number[] = []
  const before = () => line.map(at => [at, items[at] as TextItem] as const).filter(([, { str }]) => str)

  for (const [index, item] of items.entries()) {
    if (!('str' in item) || !item.str) continue
    const [a, b] = item.transform as number[]
    const first = line[0] === undefined ? undefined : (items[line[0]] as TextItem)
    // Blank pieces have no height. A sign before the line may be smaller than its text, and stand higher.
    const size = item.height || Math.max(0, ...line.map(at => (items[at] as TextItem).height))
    if (!a || b || (first && Math.abs(lineOf(first) - lineOf(item)) > size / 2)) line = []
    const texts = before().filter(([, other]) => !isBlank(other))
    const overlap = ([, other]: readonly [number, TextItem]) =>
      Math.min(endOf(other), endOf(item)) - Math.max(startOf(other), startOf(item))
    if (isBlank(item)) {
      // The way back from the end of a line to the gap where a letter is still to be drawn; or from there on to the next cell.
      const over = texts.filter(one => overlap(one) > 1)
      const start = Math.max(startOf(item), ...over.map(([, other]) => endOf(other)))
      const width = endOf(item) - start
      if (over.length === 0) line.push(index)
      else if (width <= SPACE * size) items[index] = { ...item, str: '' }
      else {
        items[index] = { ...item, transform: movedTo(item, start), width }
        line.push(index)
      }
      continue
    }
    const isLate = texts.some(([, other]) => startOf(item) < endOf(other) - 1)
    const changes = isLate && placed(wordsOf(item, widthIn(item)), item, before(), widthIn)
    if (changes) {
      for (const [at, change] of changes) items[at] = change
      items[index] = { ...item, str: '' }
    } else line.push(index)
  }
  return { ...content, items }
}

/** The spaces between them are as wide as the text over which they were drawn. */
function wordsOf(item: TextItem, width: (text: string) => number): Word[] {
  const words = item.str.trim().split(/\s+/)
  const widths = words.map(word => width(word) * item.height)
  const rest = item.width - widths.reduce((sum, one) => sum + one, 0)
  const space = words.length > 1 ? rest / (words.length - 1) : 0
  let from = startOf(item)
  return words.map((text, at) => {
    const to = words.length > 1 ? from + (widths[at] ?? 0) : endOf(item)
    const word = { text, from, to }
    from = to + space
    return word
  })
}

/** The pieces that take the words in; undefined when there isn't a gap for each. */
function placed(
  words: readonly Word[],
  late: TextItem,
  line: readonly (readonly [number, TextItem])[],
  widthIn: (item: TextItem) => (text: string) => number,
): Map<number, TextItem> | undefined {
  const now = new Map(line)
  for (const word of words) {
    const middle = (word.from + word.to) / 2
    const holds = (item: TextItem) => startOf(item) - 1 < middle && middle < endOf(item) + 1
    const all = [...now]
    const gap = all.find(([, item]) => isBlank(item) && holds(item))
    const host = all.find(([, item]) => !isBlank(item) && holds(item))
    const next = all.find(([, item]) => Math.abs(startOf(item) - word.to) < TOUCH * late.height)
    if (gap) now.set(gap[0], inGap(gap[1], word, late))
    else if (host) {
      const str = filled(host[1], word, widthIn(host[1]))
      if (str === undefined) return undefined
      now.set(host[0], { ...host[1], str })
    } else if (next) now.set(next[0], withStart(next[1], word))
    else return undefined
  }
  return now
}

/** What is left of the gap on either side is a space, and a wide one stays a gap. */
function inGap(gap: TextItem, { text, from, to }: Word, late: TextItem): TextItem {
  const [start, end] = [
    Math.max(startOf(gap), from - late.height / 4),
    Math.min(endOf(gap), to + late.height / 4),
  ]
  const space = (width: number) => (width > SPACE * late.height ? ' ' : '')
  const str = space(from - start) + text + space(end - to)
  return { ...late, str, transform: movedTo(gap, start), width: end - start, hasEOL: gap.hasEOL }
}

const movedTo = ({ transform }: TextItem, x: number): number[] =>
  (transform as number[]).map((value, at) => (at === 4 ? x : value))

function withStart(item: TextItem, { text, from }: Word): TextItem {
  return { ...item, str: text + item.str, transform: movedTo(item, from), width: endOf(item) - from }
}

/** The text with the word in the gap that lies under it. */
function filled(
  host: TextItem,
  { text, from, to }: Word,
  width: (text: string) => number,
): string | undefined {
  const middle = (from + to) / 2
  const gaps = [...host.str.matchAll(/ /g)].map(({ index }) => {
    const [before, after] = [host.str.slice(0, index), host.str.slice(index + 1)]
    // As it would stand there.
    const centre = width(before) + width(text) / 2
    const whole = width(before + text + after) || 1
    return {
      str: before + text + after,
      far: Math.abs(startOf(host) + (centre / whole) * host.width - middle),
    }
  })
  const nearest = gaps.reduce((best, gap) => (gap.far < best.far ? gap : best), { str: '', far: Infinity })
  return nearest.far < host.height ? nearest.str : undefined
}

let context: CanvasRenderingContext2D | null | undefined

/** What most papers are written in, where the library only knows the kind of the font. */
const FONTS: Readonly<Record<string, string>> = {
  'sans-serif': 'Arial, "Liberation Sans", Arimo, sans-serif',
  serif: '"Times New Roman", "Liberation Serif", Tinos, serif',
}

export function measureOnCanvas(): Measure {
  context ??= document.createElement('canvas').getContext('2d')
  return (text, family) => {
    if (!context) return text.length / 2
    context.font = `100px ${FONTS[family] ?? family}`
    return context.measureText(text).width / 100
  }
}
