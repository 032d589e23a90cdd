// What a range means to a chart: which cells name the series, which the categories, and whether series run down or
// across. People select whole tables, with a column of numbers at the front and totals at the end.

import type { ChartSeries, ChartType } from '../../charts/chart-model'
import { isRound, kindOf } from '../../charts/kinds'
import { addr, sheetPrefix } from '../../formula/addresses'
import { cellAt } from '../cells'
import { nameCell } from '../tables/column-names'
import { rowsIn } from '../tables/contents'
import { countOn } from '../tables/heading'
import { tableIn } from '../tables/table-at'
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
  const { isNumbered } = kindOf({ type })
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
  const valueAt = (r: number, c: number) => evaluation.value(si, r, c)
  const textAt = (r: number, c: number) => String(valueAt(r, c) ?? '')
  const table = tableIn(sheet, { r1, c1, r2, c2 }, valueAt)
  const lines = table.heading?.isGuess === false ? table.heading : null
  /** Labels are texts or dates; a column with both texts and numbers holds data with remarks in it. */
  const judge = (c: number, from: number): Kind => {
    const counts = { text: 0, date: 0, number: 0, empty: 0 }
    for (let r = from; r <= Math.min(r2, from + JUDGED); r++) counts[kindAt(r, c)]++
    if (counts.date > counts.number && counts.date >= counts.text) return 'date'
    return counts.number ? (counts.text > counts.number ? 'text' : 'number') : counts.text ? 'text' : 'empty'
  }

  const top = (lines?.last ?? r1) + 1
  const below = columns.map(c => (r2 >= top ? judge(c, top) : 'empty'))
  const isHeader =
    r2 >= top &&
    (lines !== null ||
      (!beginsWithData() &&
        (columns.some(c => kindAt(r1, c) === 'text') ||
          (columns.length > 1 && kindAt(r1, c1) === 'empty' && below[0] !== 'empty'))))
  const first = isHeader ? top : r1
  const kinds = isHeader ? below : columns.map(c => judge(c, r1))
  /** Where the name of a column stands. */
  const nameOf = (c: number) => (lines && nameCell(table, sheet.merges, textAt, c)) ?? { r: r1, c }
  const headerText = (c: number) => {
    const name = nameOf(c)
    return isHeader ? textAt(name.r, name.c).trim() : ''
  }
  const records = table.records.flatMap(run =>
    run.last < first ? [] : { ...run, first: Math.max(run.first, first) },
  )
  const count = records.reduce((sum, run) => sum + run.last - run.first + 1, 0)

  const labels = findLabels()
  const data = columns.filter((c, at) => c > (labels ?? -1) && (kinds[at] === 'number' || isDataDate(at)))
  const values = data.length ? data : columns.filter(c => c !== labels)

  const prefix = sheetPrefix(range.sheet)
  const refTo = (area: CellArea): string => prefix + fixed(area)
  const refToAll = (areas: readonly CellArea[]): string =>
    areas.length === 1 ? areas.map(refTo).join('') : `(${areas.map(refTo).join(',')})`
  const refToColumn = (c: number) =>
    refToAll(records.map(run => ({ r1: run.first, c1: c, r2: run.last, c2: c })))
  const oneRow = count - 1 < values.length - 1 && !isNumbered
  if (oneRow && ranges.length === 1 && values.length > 1 && (isHeader || first === r2))
    // More columns than rows: each row is a series, the header has the categories.
    return [...rowsIn(records)].map((r): ChartSeries => {
      const [from = c1, to = c2] = [values[0], values.at(-1)]
      return {
        ...(labels !== undefined && { name: `=${refTo({ r1: r, c1: labels, r2: r, c2: labels })}` }),
        ...(isHeader && { cat: refToAll(namesFrom(from, to)) }),
        val: refTo({ r1: r, c1: from, r2: r, c2: to }),
      }
    })
  // Slices show one series.
  const drawn = isRound({ type }) ? values.slice(0, 1) : values
  return drawn.map(c => {
    const name = nameOf(c)
    return {
      ...(isHeader && { name: `=${refTo({ r1: name.r, c1: name.c, r2: name.r, c2: name.c })}` }),
      ...(labels !== undefined && { cat: refToColumn(labels) }),
      val: refToColumn(c),
    }
  })

  /** The names of columns that follow each other: in a heading of several lines they stand in different rows. */
  function namesFrom(from: number, to: number): CellArea[] {
    const areas: CellArea[] = []
    for (let c = from; c <= to; c++) {
      const name = nameOf(c)
      const last = areas.at(-1)
      if (last?.r1 === name.r && last.c2 === name.c - 1) last.c2 = name.c
      else areas.push({ r1: name.r, c1: name.c, r2: name.r, c2: name.c })
    }
    return areas
  }

  /** A number over numbers is one of them, unless years or days count on over the columns. */
  function beginsWithData(): boolean {
    if (kindAt(r1, c1) === 'empty') return false
    const above = columns.filter((c, at) => below[at] === 'number' && kindAt(r1, c) === 'number')
    return !countOn(above.map(c => Number(valueAt(r1, c))))
  }

  /** Dates among the values: only when nothing else is there. */
  function isDataDate(at: number): boolean {
    return kinds[at] === 'date' && !kinds.includes('number')
  }

  function findLabels(): number | undefined {
    if (columns.length < 2) return undefined
    if (isNumbered) return columns.find((c, at) => kinds[at] !== 'text' && !isCounter(c)) ?? c1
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
    for (let r = first; r <= Math.min(r2, first + JUDGED); r++) {
      const value = valueAt(r, c)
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
