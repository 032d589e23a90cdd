// Lines put together into paragraphs, as they were before a page cut them into lines.
import { commonest, type TextLine } from './lines'

/** Between which edges the text runs. */
export interface Edges {
  left: number
  right: number
}

export interface Paragraph {
  lines: TextLine[]
  align: 'left' | 'center' | 'right' | 'justify'
  /** From the left edge to the lines, and from there to the first one. */
  indent: number
  firstIndent: number
  size: number
  /** From line to line, in parts of the size; undefined for a single line. */
  leading: number | undefined
  /** The free space above, to the line before. */
  above: number
  /** And below, where something else than text follows. */
  below?: number
  /** The sign or number of an item in a list, with the space behind it. */
  marker: string | undefined
  edges: Edges
}

const MARKER = /^(?:[•●▪◦‣·\uf0b7\uf0a7\uf0d8–—-]|\d{1,3}[.)])\s+(?=\S)/u
/** Wherever these stand at the beginning of a line, something new begins. */
const CLAUSE = /^(?:\d{1,2}(?:\.\d{1,3}){1,4}\.?|\p{L}\)|[IVX]{1,5}\.)\s/u
const ENDS = /[.!?:;]["»”’)]*$/

/** `top` is where the space above the first line begins. */
export function paragraphsOf(lines: readonly TextLine[], edges: Edges, top?: number): Paragraph[] {
  const joined = lines.map(withMarker)
  const steps = joined
    .slice(1)
    .map((line, i) => (line.y - (joined[i]?.y ?? 0)) / line.maxSize)
    .filter(leading => leading > 0.9 && leading < 2.2)
    .sort((a, b) => a - b)
  // Lines of one paragraph are nearer to each other than paragraphs are.
  const usual = steps[Math.floor(steps.length / 4)]
  const groups: TextLine[][] = []
  for (const line of joined) {
    const group = groups.at(-1)
    if (group && goesOn(group, line, edges, usual || 1.2)) group.push(line)
    else groups.push([line])
  }
  return groups.map((group, i) => {
    const paragraph = paragraphOf(group, groups[i - 1]?.at(-1), edges)
    const [first] = group
    return i === 0 && top !== undefined && first ? { ...paragraph, above: first.top - top } : paragraph
  })
}

/** The sign of an item stands apart from its text, and belongs to it. */
function withMarker(line: TextLine): TextLine {
  const [sign, text, ...others] = line.segments
  if (!sign || !text || !MARKER.test(`${sign.text} .`) || text.x - sign.right > 4 * line.maxSize) return line
  const [first, ...rest] = text.items
  const items = [...sign.items, ...(first ? [{ ...first, s: ` ${first.s.trimStart()}` }] : []), ...rest]
  const whole = { items, x: sign.x, right: text.right, text: `${sign.text} ${text.text}` }
  const segments = [whole, ...others]
  return { ...line, segments, text: segments.map(segment => segment.text).join('\t') }
}

function goesOn(group: readonly TextLine[], line: TextLine, edges: Edges, usual: number): boolean {
  const [first, last] = [group[0], group.at(-1)]
  if (!first || !last || isSplit(last) || isSplit(line)) return false
  const size = Math.max(last.maxSize, line.maxSize)
  const step = line.y - last.y
  const own = group.length > 1 ? (last.y - first.y) / (group.length - 1) : usual * size
  if (step < 0.5 * size || step > Math.max(1.15 * own, own + 2) || step > 2.4 * size) return false
  if (Math.abs(last.maxSize - line.maxSize) > 0.12 * size) return false
  if (isBold(last) !== isBold(line) && (isBold(last) || isBold(line)) && last.right < edges.right - 2 * size)
    return false
  if (CLAUSE.test(line.text) || (MARKER.test(line.text) && (ENDS.test(last.text) || MARKER.test(first.text))))
    return false
  // The first word would have found room on the line before: its end was the end of the paragraph.
  const [word = ''] = line.text.split(' ')
  const wide = ((line.right - line.x) * word.length) / Math.max(1, line.text.length)
  const isCentred = Math.abs(last.x - edges.left - (edges.right - last.right)) < 0.6 * size
  const room = isCentred ? edges.right - edges.left - (last.right - last.x) : edges.right - last.right
  if (room > wide + 0.8 * size) return false
  if (room > 0.12 * (edges.right - edges.left) && /^\p{Lu}/u.test(line.text)) return false
  // An indented line begins a paragraph, unless the others of its own are indented too.
  const isList = MARKER.test(first.text) || CLAUSE.test(first.text)
  const indented = line.x - last.x > 0.9 * size && !isCentred
  return !indented || (group.length === 1 && isList)
}

/** A line with a wide gap, or with dots that lead to a number, stands for itself. */
const isSplit = ({ segments, text }: TextLine): boolean => segments.length > 1 || LEADER.test(text)
export const LEADER = /\s*[.…]{5,}\s*/

export const isBold = ({ items }: TextLine): boolean => items.every(({ b, s }) => b || !s.trim())

function paragraphOf(lines: TextLine[], before: TextLine | undefined, edges: Edges): Paragraph {
  const [first, last] = [lines[0], lines.at(-1)]
  if (!first || !last) throw new Error('A paragraph has a line')
  const size = commonest(lines.flatMap(({ items }) => items.map(item => [round(item.size), item.n]))) ?? 12
  const rest = lines.slice(1)
  const left = Math.min(...(rest.length > 0 ? rest : lines).map(({ x }) => x))
  const align = alignOf(lines, edges, size)
  const isSet = align === 'left' || align === 'justify'
  const marker = MARKER.exec(first.text)?.[0]
  // A single line that is set in a little begins like the first line of a paragraph.
  const isFirstOnly = rest.length === 0 && first.x - edges.left < 60
  const indent = !isSet || isFirstOnly ? 0 : near(left - edges.left)
  const step = rest.length > 0 ? (last.y - first.y) / rest.length / size : undefined
  return {
    lines,
    align,
    indent,
    firstIndent: isSet ? near(first.x - edges.left - indent) : 0,
    size,
    leading: step,
    above: before ? first.y - before.y - (step ?? 1.2) * size : 0,
    marker: first.segments.length === 1 ? marker : undefined,
    edges,
  }
}

const round = (size: number) => Math.round(2 * size) / 2
const near = (indent: number) => (Math.abs(indent) < 3 ? 0 : Math.round(indent))

function alignOf(lines: readonly TextLine[], { left, right }: Edges, size: number): Paragraph['align'] {
  if (lines.some(isSplit)) return 'left'
  const width = right - left
  const sides = lines.map(line => [line.x - left, right - line.right] as const)
  const isCentred = sides.every(([before, after]) => Math.abs(before - after) < Math.max(4, 0.5 * size))
  if (isCentred && sides.some(([before]) => before > Math.max(5, 0.05 * width))) return 'center'
  if (sides.every(([before, after]) => after < 4 && before > Math.max(12, 0.25 * width))) return 'right'
  const full = sides.slice(0, -1)
  if (full.length > 0 && full.every(([, after]) => Math.abs(after) < 4)) return 'justify'
  return 'left'
}
