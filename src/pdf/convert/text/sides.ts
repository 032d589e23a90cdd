// The two sides of a contract at its foot, each with its own line to sign on. Each is read by itself, and they stay beside one
// another. Where both have their lines at the same heights they are rows, as in any table without lines.
import { groupLines, type TextItem, type TextLine } from './lines'
import { paragraphsOf } from './paragraphs'

/** Longer ones are columns of a page, whatever stands in them. */
const MOST_LINES = 16
/** In text that runs on, so many lines make a paragraph. */
const RUNNING = 1.8

/** Where one signs. */
const LINE_TO_SIGN = /_{4}/

/** `columns` go on one below the other, `sides` belong side by side, and `rows` are read line by line. */
export type Reading = 'columns' | 'sides' | 'rows'

/** `areFilled`: their lines are about equally long, as those of columns are. */
export function readingOf(
  left: readonly TextItem[],
  right: readonly TextItem[],
  areFilled: boolean,
): Reading {
  const sides = [groupLines(left), groupLines(right)] as const
  const [a, b] = sides
  const usual = areFilled ? 'columns' : 'rows'
  const areSigned = sides.every(lines => lines.some(({ text }) => LINE_TO_SIGN.test(text)))
  if (!areSigned || (areFilled && (Math.max(a.length, b.length) >= MOST_LINES || doRun(sides)))) return usual
  if (isAmong(a, b) || isAmong(b, a) || !overlap(a, b)) return 'rows'
  return sides.every(isOneText) ? 'sides' : usual
}

/** A table has gaps in its lines; here only the name of who signs may stand apart. */
const isOneText = (lines: readonly TextLine[]): boolean =>
  lines.filter(({ segments }) => segments.length > 1).length <= 1

function doRun(sides: readonly (readonly TextLine[])[]): boolean {
  const count = sides.flat().length
  const paragraphs = sides.flatMap(lines => {
    const [left, right] = [Math.min(...lines.map(({ x }) => x)), Math.max(...lines.map(line => line.right))]
    return paragraphsOf(lines, { left, right })
  })
  return count >= RUNNING * paragraphs.length
}

/** Each line has one at its height on the other side. */
const isAmong = (lines: readonly TextLine[], others: readonly TextLine[]): boolean =>
  lines.every(line => others.some(({ y }) => Math.abs(y - line.y) < 0.3 * line.maxSize))

/** At least half of the shorter one stands beside the other. */
function overlap(a: readonly TextLine[], b: readonly TextLine[]): boolean {
  const [from, to] = [Math.max(a[0]?.top ?? 0, b[0]?.top ?? 0), Math.min(a.at(-1)?.y ?? 0, b.at(-1)?.y ?? 0)]
  const heights = [a, b].map(lines => (lines.at(-1)?.y ?? 0) - (lines[0]?.top ?? 0))
  return to - from > 0.5 * Math.min(...heights)
}
