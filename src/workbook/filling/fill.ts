// Filling: a block of cells goes on, or repeats, over the cells beside it.
import { shift } from '../../formula/rewriting/rewrite'
import { wholeLinesUsed } from '../areas/areas'
import { cellAt, type Extent, isFormula, replaceCell } from '../cells'
import { tableAt, writtenIn } from '../tables/table-at'
import { fmtKind } from '../values/display'
import { literal, rawText } from '../values/literal'
import type { CellArea, CellRecord, SheetModel } from '../workbook'
import { monthSeries } from './months'
import { fillSeries, incText } from './series'

export type FillDirection = 'down' | 'up' | 'right' | 'left'

interface Place {
  r: number
  c: number
}

/**
 * The part of an area that filling changes: whole rows and columns end where the sheet is used, and the source
 * always stays inside.
 */
export function fillTarget(source: CellArea, to: CellArea, used: Extent): CellArea {
  const part = wholeLinesUsed(to, used)
  return { ...part, r2: Math.max(part.r2, source.r2), c2: Math.max(part.c2, source.c2) }
}

/**
 * Fills the cells of `to` that lie outside `source`. With `copy`, values repeat instead of going on. Rows that are left
 * out stay as they are, and series go on behind them.
 */
export function doFill(
  sheet: SheetModel,
  source: CellArea,
  to: CellArea,
  direction: FillDirection,
  copy = false,
  leftOut: ReadonlySet<number> = new Set(),
): void {
  const { r1, c1, r2, c2 } = source
  const down = direction === 'down' || direction === 'up'
  const back = direction === 'up' || direction === 'left'
  const [first, last] = down ? [r1, r2] : [c1, c2]
  const count = back ? first - (down ? to.r1 : to.c1) : (down ? to.r2 : to.c2) - last
  const length = last - first + 1
  for (let line = down ? c1 : r1; line <= (down ? c2 : r2); line++) {
    const at = (i: number): Place => (down ? { r: i, c: line } : { r: line, c: i })
    const places = Array.from({ length }, (_, i) => at(first + i))
    const cells = places.map(({ r, c }) => cellAt(sheet, r, c))
    const goOn = copy ? repeated : continuation(cells)
    let done = 0
    for (let k = 0; k < count; k++) {
      const target = at(back ? first - 1 - k : last + 1 + k)
      if (leftOut.has(target.r)) continue
      const i = back ? length - 1 - (done % length) : done % length
      const from = places[i]
      done++
      const distance = back ? -done : done
      if (from) write(sheet, target, from, cells[i], cell => goOn(cell, distance))
    }
  }
}

function write(
  sheet: SheetModel,
  { r, c }: Place,
  from: Place,
  source: CellRecord | undefined,
  value: (source: CellRecord) => string | undefined,
): void {
  const text = source?.v
  const v = isFormula(text) ? `=${shift(text.slice(1), r - from.r, c - from.c)}` : source && value(source)
  replaceCell(sheet, r, c, { ...source, v })
}

/** The raw text of the cell at a distance from the source: positive behind it, negative before it. */
type Next = (source: CellRecord, distance: number) => string | undefined

const repeated: Next = ({ v }) => v

function continuation(cells: readonly (CellRecord | undefined)[]): Next {
  const values = cells.map(cell => (isFormula(cell?.v) ? null : literal(cell?.v)))
  const numbers = values.filter(value => typeof value === 'number')
  if (numbers.length === values.length) return numberSeries(numbers, cells[0])
  const series = fillSeries(values)
  // "'09.2026" goes on with "'10.2026", which would be a number without its apostrophe.
  if (series)
    return ({ v }, distance) => (v?.startsWith("'") ? `'${series(distance)}` : rawText(series(distance)))
  if (cells.length > 1) return repeated
  return ({ v }, distance) => (typeof values[0] === 'string' && v ? incText(v, distance) : v)
}

/**
 * Numbers that people type are whole when they are counted in one of these parts: tenths, hundredths, the seconds of a day.
 * Counted so, a series gives the very numbers that are typed, and a lookup finds them.
 */
const UNITS = [1, 10, 100, 1000, 1e4, 86_400, 1e5, 1e6, 1e7, 1e8, 1e9, 1e10]

/** The largest part in which all numbers are whole, but for the dust of binary arithmetic; 0 when there is none. */
function unitOfSeries(numbers: readonly number[]): number {
  const largest = Math.max(...numbers.map(Math.abs))
  const isWhole = (number: number, unit: number): boolean => {
    const count = number * unit
    const isLost = number !== 0 && Math.round(count) === 0
    return !isLost && Math.abs(count - Math.round(count)) <= largest * unit * 4e-15
  }
  return UNITS.find(unit => largest * unit < 1e11 && numbers.every(number => isWhole(number, unit))) ?? 0
}

function numberSeries(numbers: readonly number[], cell: CellRecord | undefined): Next {
  const isDate = fmtKind(cell?.s).startsWith('date')
  const months = isDate ? monthSeries(numbers) : null
  if (months) return (_, distance) => String(months(distance))
  const [first = 0, last = 0] = [numbers[0], numbers.at(-1)]
  const nextDay = isDate ? 1 : 0
  const step = numbers.length > 1 ? (last - first) / (numbers.length - 1) : nextDay
  if (step === 0) return repeated
  const unit = unitOfSeries([first, last, step])
  const counted = Math.round(step * unit)
  return (_, distance) => {
    const begin = distance > 0 ? last : first
    if (unit > 0) return String((Math.round(begin * unit) + counted * distance) / unit)
    const value = begin + step * distance
    return String(Math.abs(value) < 1e15 ? Number(value.toPrecision(15)) : value)
  }
}

/**
 * How far a double click on the fill handle reaches: to the last record of the table, over gaps in it. Cells that are filled
 * already end it; when they begin right below, they are what is to be filled anew.
 */
export function fillToEnd(sheet: SheetModel, area: CellArea): CellArea | null {
  const { area: block, records } = tableAt(sheet, area.r1, area.c1, writtenIn(sheet))
  // Totals have formulas of their own.
  const end = records.find(({ first, last }) => first <= area.r2 && last >= area.r2)?.last ?? block.r2
  const isFilled = (r: number): boolean => {
    for (let c = area.c1; c <= area.c2; c++) if (cellAt(sheet, r, c)?.v) return true
    return false
  }
  const anew = isFilled(area.r2 + 1)
  let r2 = area.r2
  while (r2 < end && isFilled(r2 + 1) === anew) r2++
  return r2 > area.r2 ? { ...area, r2 } : null
}

/** What "fill down" and "fill right" copy, and over which area; null at the edge of the sheet. */
export function fillFromEdge(
  selection: CellArea,
  direction: 'down' | 'right',
): { source: CellArea; to: CellArea } | null {
  const to = { ...selection }
  // A single row or column takes what stands before it.
  if (direction === 'down' && to.r1 === to.r2) to.r1--
  if (direction === 'right' && to.c1 === to.c2) to.c1--
  if (to.r1 < 0 || to.c1 < 0) return null
  return { source: direction === 'down' ? { ...to, r2: to.r1 } : { ...to, c2: to.c1 }, to }
}
