// What a range means to a chart: which cells name the series, which the categories, and whether series run down or
// across. People select whole tables, with a column of numbers at the front and totals at the end.

import type { ChartSeries, ChartType } from '../../charts/chart-model'
import { isRound } from '../../charts/kinds'
import { addr, sheetPrefix } from '../../formula/addresses'
import { cellAt } from '../cells'
import { nameColumns } from '../order/region'
import { isDateKind } from '../values/display'
import type { CellArea } from '../workbook'
import { type ChartSource, rangeOf } from './cells-of'

/** Parts of a table, such as its names and its last column: "B4:B16;J4:J16". */
export const BETWEEN = /;(?=(?:[^']*'[^']*')*[^']*$)/

/** A column is judged by its first rows. */
const JUDGED = 1000

type Kind = 'text' | 'date' | 'number' | 'empty'

const COUNTER = /^(?:№|n|no|nr|t\/?r|т\/?р|п\/?п|#)\.?$/i

export function seriesOfRange(text: string, source: ChartSource, type: ChartType): ChartSeries[] | null {
  const { workbook, evaluation } = source
  const ranges = text.split(BETWEEN).flatMap(part => rangeOf(part, source) ?? [])
  const [range] = ranges
  const si = range ? evaluation.sheetIndex(range.sheet) : -1
  const sheet = workbook.sheets[si]
  if (!range || !sheet) return null
  const { r1, r2 } = range
  if (ranges.some(one => one.r1 !== r1 || one.r2 !== r2 || one.sheet !== range.sheet)) return null

  const kindAt = (r: number, c: number): Kind => {
    const value = evaluation.value(si, r, c)
    if (typeof value === 'string') return value.trim() ? 'text' : 'empty'
    if (typeof value !== 'number') return 'empty'
    return isDateKind(cellAt(sheet, r, c)?.s) ? 'date' : 'number'
  }
  const columns = [
    ...new Set(ranges.flatMap(one => Array.from({ length: one.c2 - one.c1 + 1 }, (_, at) => one.c1 + at))),
  ].sort((a, b) => a - b)
  const [c1 = 0, c2 = c1] = [columns[0], columns.at(-1)]
  const lastJudged = Math.min(r2, r1 + JUDGED)
  /** Labels are texts or dates; a column with both texts and numbers holds data with remarks in it. */
  const judge = (c: number, from: number): Kind => {
    const counts = { text: 0, date: 0, number: 0, empty: 0 }
    for (let r = from; r <= lastJudged; r++) counts[kindAt(r, c)]++
    if (counts.date > counts.number && counts.date >= counts.text) return 'date'
    return counts.number ? (counts.text > counts.number ? 'text' : 'number') : counts.text ? 'text' : 'empty'
  }

  const below = columns.map(c => (r2 > r1 ? judge(c, r1 + 1) : 'empty'))
  const isHeader =
    r2 > r1 &&
    !beginsWithData() &&
    (columns.some(c => kindAt(r1, c) === 'text') ||
      (columns.length > 1 && kindAt(r1, c1) === 'empty' && below[0] !== 'empty'))
  const first = isHeader ? r1 + 1 : r1
  const kinds = isHeader ? below : columns.map(c => judge(c, r1))
  const headerText = (c: number) => (isHeader ? String(evaluation.value(si, r1, c) ?? '').trim() : '')

  const labels = findLabels()
  const data = columns.filter((c, at) => c > (labels ?? -1) && (kinds[at] === 'number' || isDataDate(at)))
  const values = data.length ? data : columns.filter(c => c !== labels)

  const prefix = sheetPrefix(range.sheet)
  const refTo = (area: CellArea): string => prefix + fixed(area)
  const oneRow = r2 - first < values.length - 1 && type !== 'scatter'
  if (oneRow && ranges.length === 1 && values.length > 1 && (isHeader || first === r2))
    // More columns than rows: each row is a series, the header has the categories.
    return Array.from({ length: r2 - first + 1 }, (_, at): ChartSeries => {
      const r = first + at
      const [from = c1, to = c2] = [values[0], values.at(-1)]
      return {
        ...(labels !== undefined && { name: `=${refTo({ r1: r, c1: labels, r2: r, c2: labels })}` }),
        ...(isHeader && { cat: refTo({ r1, c1: from, r2: r1, c2: to }) }),
        val: refTo({ r1: r, c1: from, r2: r, c2: to }),
      }
    })
  // Slices show one series.
  const drawn = isRound({ type }) ? values.slice(0, 1) : values
  return drawn.map(c => ({
    ...(isHeader && { name: `=${refTo({ r1, c1: c, r2: r1, c2: c })}` }),
    ...(labels !== undefined && { cat: refTo({ r1: first, c1: labels, r2, c2: labels }) }),
    val: refTo({ r1: first, c1: c, r2, c2: c }),
  }))

  /** A number over numbers is one of them, unless years or days count on over the columns. */
  function beginsWithData(): boolean {
    if (kindAt(r1, c1) === 'empty') return false
    const above = columns.filter((c, at) => below[at] === 'number' && kindAt(r1, c) === 'number')
    return !nameColumns(above.map(c => Number(evaluation.value(si, r1, c))))
  }

  /** Dates among the values: only when nothing else is there. */
  function isDataDate(at: number): boolean {
    return kinds[at] === 'date' && !kinds.includes('number')
  }

  function findLabels(): number | undefined {
    if (columns.length < 2) return undefined
    if (type === 'scatter') return columns.find((c, at) => kinds[at] !== 'text' && !isCounter(c)) ?? c1
    const named = kinds.findIndex(kind => kind === 'text' || kind === 'date')
    // Columns in front of the names only count the rows; a text behind the data is a remark.
    if (
      named >= 0 &&
      columns.slice(0, named).every(c => isCounter(c) || kinds[columns.indexOf(c)] === 'empty')
    )
      return columns[named]
    return isCounter(c1) || isYears(c1) ? c1 : undefined
  }

  function numbersIn(c: number): number[] {
    const numbers: number[] = []
    for (let r = first; r <= lastJudged; r++) {
      const value = evaluation.value(si, r, c)
      if (typeof value === 'number') numbers.push(value)
    }
    return numbers
  }

  function isCounter(c: number): boolean {
    const numbers = numbersIn(c)
    return COUNTER.test(headerText(c)) || (numbers.length > 2 && numbers.every((one, at) => one === at + 1))
  }

  /** 2021, 2022, 2023 … */
  function isYears(c: number): boolean {
    const numbers = numbersIn(c)
    return (
      numbers.length > 1 &&
      numbers.every(
        (one, at) =>
          Number.isInteger(one) && one > 1900 && one < 2200 && (at === 0 || one > (numbers[at - 1] ?? 0)),
      )
    )
  }
}

const fixed = ({ r1, c1, r2, c2 }: CellArea): string => {
  const [from, to] = [addr(r1, c1), addr(r2, c2)].map(text => text.replace(/^[A-Z]+/, '$$$&$$'))
  return from === to ? `${from}` : `${from}:${to}`
}
