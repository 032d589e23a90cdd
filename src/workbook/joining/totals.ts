// The totals at the foot of a column. A number that comes into the free cell between a column's numbers and their total is
// counted by it; no other formula changes for it, and none that is locked.
import { adjustTo } from '../../formula/rewriting/adjust'
import { rangesReaching } from '../../formula/rewriting/lines'
import { cellAt, isFormula, setText } from '../cells'
import { hasLockedCells } from '../protection/protection'
import { growRules } from '../rules/rule-ranges'
import { fmtKind } from '../values/display'
import { literal } from '../values/literal'
import { differ, unitOf } from '../values/units'
import type { CellArea, CellStyle, SheetModel } from '../workbook'
import { countedBy, moved, type Span, WIDEST_GAP } from './table-lines'

/** A total that has come to count more rows, and its texts. */
export interface GrownTotal {
  /** The last row that it counts now. */
  row: number
  r: number
  c: number
  before: string
  after: string
}

const textAt = (sheet: SheetModel, r: number, c: number): string | undefined => cellAt(sheet, r, c)?.v

/** Lets the ranges of one formula that end at a row reach on to another. */
export function growTotal(
  sheet: SheetModel,
  r: number,
  c: number,
  from: number,
  to: number,
): GrownTotal | undefined {
  const before = textAt(sheet, r, c)
  if (!isFormula(before) || hasLockedCells(sheet, { r1: r, c1: c, r2: r, c2: c })) return undefined
  const grown = adjustTo(before.slice(1), sheet.name, sheet.name, 'row', rangesReaching(from, to))
  const after = `=${grown}`
  if (after === before) return undefined
  setText(sheet, r, c, after)
  return { row: to, r, c, before, after }
}

/** A total and those that follow it at once, as an average under a sum, which count the same rows. */
export function footOf(sheet: SheetModel, r: number, c: number, counts: (span: Span) => boolean): number[] {
  const rows: number[] = []
  for (let at = r; countedBy(sheet, 'row', at, c).some(counts); at++) rows.push(at)
  return rows
}

/** What is free between the numbers of a column and their total, as far as it begins in the area. */
function freePart(sheet: SheetModel, { r1, r2 }: CellArea, c: number) {
  let total = r2 + 1
  while (total <= r2 + WIDEST_GAP && !textAt(sheet, total, c)) total++
  if (countedBy(sheet, 'row', total, c).length === 0) return []
  let first = total
  while (first > r1 && !textAt(sheet, first - 1, c)) first--
  const totals = first > r2 ? [] : footOf(sheet, total, c, span => span[1] === first - 1)
  return totals.length > 0 ? [{ c, first, totals }] : []
}

/** Writes into the cells of an area, and lets the totals below count the numbers that came into free cells there. */
export function countNumbers(sheet: SheetModel, area: CellArea, work: () => void): GrownTotal[] {
  const free: ReturnType<typeof freePart> = []
  for (let c = area.c1; c <= area.c2; c++) free.push(...freePart(sheet, area, c))
  work()
  return free.flatMap(({ c, first, totals }) => {
    let end = first
    while (end <= area.r2 && isRecord(sheet, end, first - 1, c)) end++
    const grown = end === first ? [] : totals.flatMap(r => growTotal(sheet, r, c, first - 1, end - 1) ?? [])
    if (grown.length > 0) growRules(sheet, first - 1, end - 1)
    return grown
  })
}

/** Whether a cell holds a number like those above it, also as "=500+200", or goes on with their formula. */
function isRecord(sheet: SheetModel, r: number, last: number, c: number): boolean {
  const [cell, above] = [cellAt(sheet, r, c), cellAt(sheet, last, c)]
  const text = cell?.v
  if (isFormula(text) && isFormula(above?.v) && moved(above.v, 'row', r - last) === text) return true
  const isNumber = isFormula(text) ? /^=[-+*/().,\d\s%]+$/.test(text) : typeof literal(text) === 'number'
  return isNumber && (!above?.v || areAlike(above.s, cell?.s))
}

/** Whether numbers of two styles can be added: no days to amounts, and no dollars to another money. */
function areAlike(a: CellStyle | undefined, b: CellStyle | undefined): boolean {
  return kindOf(a) === kindOf(b) && !differ(unitOf(a), unitOf(b))
}

function kindOf(style: CellStyle | undefined): string {
  const kind = fmtKind(style)
  return ['date', 'datetime', 'time', 'percent'].includes(kind) ? kind : 'number'
}

/** Gives totals back the texts that they had, where nobody has changed them since. */
export function ungrow(sheet: SheetModel, totals: readonly GrownTotal[]): void {
  for (const { r, c, before, after } of totals)
    if (textAt(sheet, r, c) === after) setText(sheet, r, c, before)
}
