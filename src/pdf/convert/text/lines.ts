// Pieces of text put together into the lines that people see. Lengths are points, y grows downwards.
import type { TextStart } from '../drawn/inks'

/** A piece of text as the page has it. */
export interface TextItem {
  s: string
  x: number
  /** The baseline. */
  y: number
  w: number
  size: number
  /** Written upwards, downwards or slanting. */
  rot: boolean
  /** How many of its signs can be seen. */
  n: number
  font: string
  b: boolean
  i?: boolean
  u?: boolean
  /** Its colour, unless it is black. */
  color?: string | undefined
  /** Where it leads. */
  link?: string
  /** Texts that were set anew inside it: after how many letters, and where. */
  starts?: readonly TextStart[]
}

/** What stands together on a line, with a wide gap to the next. */
export interface Segment {
  items: TextItem[]
  x: number
  right: number
  text: string
}

export interface TextLine {
  /** The segments with tabs between them. */
  text: string
  items: TextItem[]
  segments: Segment[]
  maxSize: number
  top: number
  /** The baseline that most of it has. */
  y: number
  x: number
  right: number
}

/** In parts of the size: a space between words, and a gap that no line of words has. */
const WORD_GAP = 0.17
const WIDE_GAP = 1.25
/** How much the gaps of a justified line may differ. */
const EVEN = 0.1
/** The height of a letter above the baseline. */
const ASCENT = 0.82
const LOOK_BACK = 4

interface Group {
  y: number
  size: number
  items: TextItem[]
}

/** The lines of a page, top to bottom. */
export function groupLines(items: readonly TextItem[]): TextLine[] {
  const groups: Group[] = []
  for (const item of [...items].sort((a, b) => a.y - b.y || a.x - b.x)) {
    const line = groups
      .slice(-LOOK_BACK)
      .reverse()
      .find(({ y, size }) => Math.abs(item.y - y) <= Math.max(1.2, 0.3 * Math.min(size, item.size)))
    if (line) {
      line.items.push(item)
      line.size = Math.max(line.size, item.size)
    } else groups.push({ y: item.y, size: item.size, items: [item] })
  }
  return withRaised(groups)
    .map(({ items }) => lineOf(items))
    .filter(({ text }) => text.trim())
    .sort((a, b) => a.y - b.y || a.x - b.x)
    .map((line, index, all) => (isStretched(line, all[index + 1]) ? lineOf(line.items, Infinity) : line))
}

/**
 * A justified line before a long word has wide gaps, too, all of one width; it reaches as far to the right as the text goes on
 * below it.
 */
function isStretched({ segments, maxSize, y, right }: TextLine, below: TextLine | undefined): boolean {
  const gaps = segments.slice(1).map((segment, index) => segment.x - (segments[index]?.right ?? 0))
  return (
    gaps.length > 1 &&
    Math.max(...gaps) - Math.min(...gaps) < EVEN * maxSize &&
    below?.segments.length === 1 &&
    below.y - y < 1.6 * maxSize &&
    below.x < (segments[1]?.x ?? 0) &&
    below.right < right + 1
  )
}

/** Small signs above or below a line, such as the number of a note, belong to it. */
function withRaised(groups: Group[]): Group[] {
  const kept: Group[] = []
  for (const [index, group] of groups.entries()) {
    const host = [groups[index + 1], groups[index - 1]].find(other => other && isRaisedFrom(group, other))
    if (host) host.items.push(...group.items)
    else kept.push(group)
  }
  return kept
}

function isRaisedFrom(small: Group, line: Group): boolean {
  if (small.size > 0.8 * line.size || Math.abs(small.y - line.y) > 0.6 * line.size) return false
  const [from, to] = extent(line.items)
  return small.items.every(({ x, w, n }) => n <= 6 && x >= from - line.size && x + w <= to + line.size)
}

export const extent = (items: readonly TextItem[]): [from: number, to: number] => [
  Math.min(...items.map(({ x }) => x)),
  Math.max(...items.map(({ x, w }) => x + w)),
]

function lineOf(items: TextItem[], wideGap = WIDE_GAP): TextLine {
  const sorted = items.sort((a, b) => a.x - b.x)
  const segments: Segment[] = []
  for (const item of sorted) {
    const last = segments.at(-1)
    // Spaces say nothing: what counts is how far apart the words stand.
    if (!item.s.trim()) continue
    const gap = last ? item.x - last.right : 0
    const { size } = item
    if (!last || gap > wideGap * size)
      segments.push({ items: [item], x: item.x, right: item.x + item.w, text: item.s.trimStart() })
    else {
      const apart = gap > WORD_GAP * size && !/\s$/.test(last.text) && !/^\s/.test(item.s)
      last.text += (apart ? ' ' : '') + item.s
      last.items.push(apart ? { ...item, s: ` ${item.s}` } : item)
      last.right = Math.max(last.right, item.x + item.w)
    }
  }
  for (const segment of segments) segment.text = segment.text.replace(/\s+/g, ' ').trim()
  const maxSize = Math.max(...sorted.map(({ size }) => size))
  const large = sorted.filter(({ size }) => size > 0.8 * maxSize)
  const y = median(large.map(item => item.y))
  return {
    text: segments.map(({ text }) => text).join('\t'),
    items: sorted,
    segments,
    maxSize,
    y,
    top: y - ASCENT * maxSize,
    x: segments[0]?.x ?? 0,
    right: Math.max(...segments.map(({ right }) => right)),
  }
}

export function median(values: readonly number[]): number {
  const sorted = [...values].sort((a, b) => a - b)
  return sorted[Math.floor(sorted.length / 2)] ?? 0
}

/** The value that weighs most. */
export function commonest<T>(values: Iterable<readonly [value: T, weight: number]>): T | undefined {
  const weights = new Map<T, number>()
  for (const [value, weight] of values) weights.set(value, (weights.get(value) ?? 0) + weight)
  return [...weights].reduce<[T | undefined, number]>(
    (best, one) => (one[1] > best[1] ? one : best),
    [undefined, 0],
  )[0]
}
