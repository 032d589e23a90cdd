// A pivot table whose definition is gone: other programs write its cells back and not the part that tells what they were made
// from. Its formulas say all of that, so it is a pivot table again when every one of its cells is what the suite would write.
import { addr, sheetPrefix } from '../../formula/addresses'
import { refsIn } from '../../formula/rewriting/names'
import { areaText } from '../areas/areas'
import { cellAt, everyFormula, isFormula } from '../cells'
import { currentRegion } from '../order/region'
import type { PivotDefinition } from '../tool-records'
import { literal } from '../values/literal'
import type { SheetModel, Workbook } from '../workbook'
import { CONDITIONAL, type PivotFunction } from './formulas'
import { ownCells, withCommas } from './own-cells'

const FUNCTIONS = Object.entries(CONDITIONAL) as [PivotFunction, string][]
const BEGINNING = new RegExp(`^=(?:IFERROR\\()?(${FUNCTIONS.map(([, name]) => name).join('|')})\\(`)
/** What the totals are called, in whatever language the table was made. */
const TOTALS: readonly unknown[] = ['Jami', 'Итого', 'Total']

/** Gives the sheets of a workbook that was read the pivot tables that can be told by their cells. */
export function knowPivots({ sheets }: Pick<Workbook, 'sheets'>): void {
  for (const sheet of sheets) {
    const found = new Map<string | undefined, PivotDefinition | null>()
    everyFormula(sheet, (formula, r, c) => {
      const name = BEGINNING.exec(formula)?.[1]
      const fn = FUNCTIONS.find(([, conditional]) => conditional === name)?.[0]
      const pivot = fn && pivotWith(sheets, sheet, formula, fn, { r, c })
      if (pivot && !found.has(pivot.at)) found.set(pivot.at, isWhole(sheets, sheet, pivot) ? pivot : null)
    })
    const pivots = [...found.values()].filter(pivot => pivot !== null)
    if (pivots.length > 0) sheet.pivots = pivots
  }
}

/** The table that a formula would belong to; a label of its row is what it looks for. */
function pivotWith(
  sheets: readonly SheetModel[],
  sheet: SheetModel,
  formula: string,
  fn: PivotFunction,
  place: { r: number; c: number },
): PivotDefinition | undefined {
  const text = withCommas(formula.slice(1))
  const ranges = refsIn(text).filter(({ r1, r2 }) => r1 < r2)
  const [range] = ranges
  const source = sheets.find(({ name }) => name === (range?.sheet ?? sheet.name))
  if (!range || !source) return undefined
  const { c1, c2 } = currentRegion(source, range.r1, range.c1)
  const fields = ranges.map(({ c1: c, p, len }, i) => ({
    offset: c - c1,
    condition: text.slice(p + len, ranges[i + 1]?.p).replace(/^,|[,)]+(?:"")?\)*$/g, ''),
  }))
  const [row, column] = [/^\$[A-Z]+\d+$/, /^[A-Z]+\$\d+$/].map(label =>
    fields.find(({ condition }) => label.test(condition)),
  )
  const others = fields.filter(field => field !== row && field !== column)
  const value = fn === 'COUNT' ? (others.pop() ?? row) : others.shift()
  const [label] = refsIn(row?.condition ?? '')
  if (!row || !value || !label || label.r1 !== place.r) return undefined
  const left = label.c1
  const top = column ? (refsIn(column.condition)[0]?.r1 ?? 0) : headOf(sheet, place)
  const only = others.map(
    ({ offset, condition }) => [offset, condition.slice(1, -1).replaceAll('""', '"')] as const,
  )
  return {
    src: sheetPrefix(source.name) + areaText({ r1: range.r1 - 1, c1, r2: range.r2, c2 }),
    row: row.offset,
    ...(column && { col: column.offset }),
    val: value.offset,
    fn,
    grows: true,
    ...(only.length > 0 && { only }),
    at: addr(top, left),
    size: sizeFrom(sheet, top, left),
  }
}

/** The row above the formulas of a column. */
function headOf(sheet: SheetModel, { r, c }: { r: number; c: number }): number {
  let top = r
  while (top > 0 && isFormula(cellAt(sheet, top, c)?.v)) top--
  return top
}

/** As far as the first totals. */
function sizeFrom(sheet: SheetModel, top: number, left: number): { h: number; w: number } {
  const isTotal = (r: number, c: number) => TOTALS.includes(literal(cellAt(sheet, r, c)?.v))
  const isFilled = (r: number, c: number) => Boolean(cellAt(sheet, r, c)?.v)
  let [r, c] = [top + 1, left + 1]
  while (!isTotal(r, left) && isFilled(r, left)) r++
  while (!isTotal(top, c) && isFilled(top, c + 1)) c++
  return { h: r - top + 1, w: c - left + 1 }
}

/** Whether all that stands there is what the table would write, its totals included. */
function isWhole(sheets: readonly SheetModel[], sheet: SheetModel, pivot: PivotDefinition): boolean {
  const [source, at] = [refsIn(pivot.src)[0], refsIn(pivot.at ?? '')[0]]
  const { h = 0, w = 0 } = pivot.size ?? {}
  const name = source?.sheet ?? ''
  if (!source || !at || h < 3) return false
  const place = { si: sheets.findIndex(one => one.name === name), name, area: source }
  const isTotal = TOTALS.includes(literal(cellAt(sheet, at.r1 + h - 1, at.c1)?.v))
  return isTotal && ownCells(pivot, place, sheet, { r: at.r1, c: at.c1, h, w }).size === h * w
}
