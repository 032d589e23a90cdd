// The cells that a reference of a chart means, as points in a row: their values, and what they show. Cells out of sight
// don't count, as in every other program. A long column is read only as densely as it can be drawn.
import { evaluate } from '../../formula/evaluation/evaluate'
import { contextWith } from '../../formula/functions/entry'
import { refsIn } from '../../formula/rewriting/names'
import { parse } from '../../formula/syntax/parse'
import { isArr, isErr, type RangeRef, type Scalar } from '../../formula/values'
import { wholeLinesUsed } from '../areas/areas'
import { cellAt, columnWidth, rowHeight } from '../cells'
import type { Evaluation } from '../evaluation/evaluation'
import { display } from '../values/display'
import type { CellStyle, Workbook } from '../workbook'

export interface Points {
  values: (Scalar | undefined)[]
  /** What the cells show. */
  texts: string[]
  /** How the first cell with a value looks. */
  style?: CellStyle
}

export interface ChartSource {
  workbook: Workbook
  evaluation: Evaluation
  /** Index of the sheet that references without a name mean. */
  sheet: number
  /** Hidden cells count as well. */
  hiddenToo?: boolean
  /** No more points than this are read. */
  most?: number
}

const RANGE = /^=?\s*(?:'(?:[^']|'')+'!|[^\s'!(),:]+!)?\$?[A-Z]{1,3}\$?\d+(?::\$?[A-Z]{1,3}\$?\d+)?\s*$/

/** Null when the text is no reference, or one to what isn't there. */
export function rangeOf(text: string, { evaluation, sheet }: ChartSource): RangeRef | null {
  const formula = text.replace(/^=/, '').trim()
  if (!formula) return null
  try {
    const context = evaluation.context(sheet)
    const plain = RANGE.test(formula) ? refsIn(formula)[0] : undefined
    if (plain) return { ...plain, sheet: plain.sheet ?? context.sheet }
    // Names, and functions such as OFFSET.
    const result = evaluate(parse(formula), contextWith(context, { row: 0, col: 0, refMode: true }))
    return (isArr(result) && result.ref) || null
  } catch {
    return null
  }
}

/** "(Varaq1!B2:B5,Varaq1!B7:B9)": cells with others between them. Some programs write no brackets. */
const PARTS = /^=?\s*(?:\((.+)\)|([^()]+))\s*$/

function partsOf(text: string): string[] {
  if (!/[,;]/.test(text)) return []
  const [, inBrackets, bare = ''] = PARTS.exec(text) ?? []
  const list = inBrackets ?? bare
  const refs = refsIn(list)
  const between = refs.reduceRight((rest, { p, len }) => rest.slice(0, p) + rest.slice(p + len), list)
  return refs.length > 1 && /^[\s,;]*$/.test(between) ? refs.map(({ p, len }) => list.slice(p, p + len)) : []
}

/** As all programs read it. */
export const withBrackets = (text: string): string =>
  partsOf(text).length > 0 && !text.includes('(') ? `(${text})` : text

export function pointsOf(text: string, source: ChartSource): Points | null {
  const parts = partsOf(text)
  if (parts.length === 0) return pointsIn(text, source)
  const all = parts.flatMap(part => pointsIn(part, { ...source, most: undefined }) ?? [])
  return {
    values: all.flatMap(({ values }) => values),
    texts: all.flatMap(({ texts }) => texts),
    style: all.find(({ style }) => style)?.style,
  }
}

function pointsIn(text: string, source: ChartSource): Points | null {
  const { workbook, evaluation, hiddenToo, most = Number.POSITIVE_INFINITY } = source
  const range = rangeOf(text, source)
  const si = range ? evaluation.sheetIndex(range.sheet) : -1
  const sheet = workbook.sheets[si]
  if (!range || !sheet) return computedPoints(text, source)
  const area = wholeLinesUsed(range, evaluation.extent(si))
  const filtered = evaluation.filteredRows(si)
  const hasHiddenRows = !hiddenToo && (filtered.size > 0 || hidesAny(sheet.hidR, sheet.rowH))
  const isShown = (r: number) => !filtered.has(r) && rowHeight(sheet, r) > 0
  const rows = shownLines(area.r1, area.r2, hasHiddenRows && isShown)
  const hasHiddenColumns = !hiddenToo && hidesAny(sheet.hidC, sheet.colW)
  const columns = shownLines(area.c1, area.c2, hasHiddenColumns && (c => columnWidth(sheet, c) > 0))

  const points: Points = { values: [], texts: [] }
  const wide = columns.count
  for (const at of sampled(rows.count * wide, wide === 1 ? most : Number.POSITIVE_INFINITY)) {
    const [r, c] = [rows.at(Math.floor(at / wide)), columns.at(at % wide)]
    const value = evaluation.value(si, r, c)
    const style = cellAt(sheet, r, c)?.s
    points.values.push(value)
    points.texts.push(display(value, style).text)
    if (value !== null && value !== undefined) points.style ??= style ?? {}
  }
  return points
}

/** What a formula gives that is no reference: a number, a text, a list in braces. */
function computedPoints(text: string, { evaluation, sheet }: ChartSource): Points | null {
  const formula = text.replace(/^=/, '').trim()
  if (!formula) return null
  try {
    const result = evaluate(parse(formula), contextWith(evaluation.context(sheet), { row: 0, col: 0 }))
    const values = isArr(result)
      ? result.rows.flatMap(row => Array.from({ length: result.w }, (_, c) => row[c] ?? null))
      : [result]
    if (values.length === 1 && isErr(values[0])) return null
    return { values, texts: values.map(value => display(value).text) }
  } catch {
    return null
  }
}

interface ShownLines {
  count: number
  at(place: number): number
}

/** Without a test all lines are shown, and a long column costs as little as a short one. */
function shownLines(first: number, last: number, isShown: false | ((line: number) => boolean)): ShownLines {
  if (!isShown) return { count: Math.max(0, last - first + 1), at: place => first + place }
  const lines: number[] = []
  for (let line = first; line <= last; line++) if (isShown(line)) lines.push(line)
  return { count: lines.length, at: place => lines[place] ?? first }
}

const hidesAny = (hidden: object | undefined, sizes: Record<string, number>): boolean =>
  Object.keys(hidden ?? {}).length > 0 || Object.values(sizes).includes(0)

/** Evenly spread places among so many, the last one included. */
export function sampled(count: number, most: number): number[] {
  if (count <= most) return Array.from({ length: count }, (_, at) => at)
  return Array.from({ length: most }, (_, at) =>
    at === most - 1 ? count - 1 : Math.floor((at * count) / most),
  )
}
