// What is written into a table joins it. The first number of a new row brings the formulas that go down the table, and totals
// count it also where lines were left empty above them.
import type { Axis } from '../../formula/rewriting/adjust'
import { isFormula } from '../cells'
import { literal } from '../values/literal'
import type { CellArea, SheetModel, Workbook } from '../workbook'
import { reachOn } from './inserted-lines'
import { countedBy, goingOn, hasNames, isTotal, linesOf, moved, WIDEST_GAP } from './table-lines'

/** A table is seen as far as this from the cell that is written. */
const NEAR = 500
/** Of a large area the first lines tell where it stands. */
const MOST_ASKED = 100

const isNumber = (text: string | undefined): boolean => typeof literal(text) === 'number'

/** Work that writes into the cells of an area. */
export const intoTable = (workbook: Workbook, sheet: SheetModel, area: CellArea, work: () => void) => () => {
  const axes = ['row', 'col'] as const
  const totals = axes.flatMap(axis => totalAfter(sheet, area, axis))
  const records = axes.flatMap(axis => newLines(sheet, area, axis))
  work()
  for (const { axis, end, first, last, place } of totals)
    if (isNumber(linesOf(sheet, axis).textAt(first, place))) reachOn(workbook, sheet, axis, end, last)
  for (const { axis, line } of records) fillFormulas(sheet, axis, line, area)
}

const spansOf = ({ r1, c1, r2, c2 }: CellArea, axis: Axis) =>
  axis === 'row' ? { first: r1, last: r2, from: c1, to: c2 } : { first: c1, last: c2, from: r1, to: r2 }

/** The total that counts a list up to the empty lines in which the area stands. */
function totalAfter(sheet: SheetModel, area: CellArea, axis: Axis) {
  const { textAt } = linesOf(sheet, axis)
  const { first, last, from, to } = spansOf(area, axis)
  for (let place = from; place <= Math.min(to, from + MOST_ASKED); place++) {
    let total = first
    while (total <= last + WIDEST_GAP && !textAt(total, place)) total++
    if (total <= last) continue
    const end = filledBefore(sheet, axis, first, place)
    if (countedBy(sheet, axis, total, place).some(span => span[1] === end))
      return [{ axis, end, first, last, place }]
  }
  return []
}

function filledBefore(sheet: SheetModel, axis: Axis, line: number, place: number): number {
  let end = line - 1
  while (end > line - WIDEST_GAP && end >= 0 && !linesOf(sheet, axis).textAt(end, place)) end--
  return end
}

/** The lines of the area that hold no number near it yet. */
function newLines(sheet: SheetModel, area: CellArea, axis: Axis): { axis: Axis; line: number }[] {
  const { textAt } = linesOf(sheet, axis)
  const { first, last, from, to } = spansOf(area, axis)
  const isNew = (line: number): boolean => {
    // From the area outwards: in most lines the next cell tells.
    for (let place = from; place <= to + NEAR; place++) if (isNumber(textAt(line, place))) return false
    for (let place = from - 1; place >= Math.max(0, from - NEAR); place--)
      if (isNumber(textAt(line, place))) return false
    return true
  }
  const found: { axis: Axis; line: number }[] = []
  for (let line = first; line <= Math.min(last, first + MOST_ASKED); line++)
    if (isNew(line)) found.push({ axis, line })
  return found
}

/** Gives a line that has got its first number the formulas that the lines around it share. */
function fillFormulas(sheet: SheetModel, axis: Axis, line: number, area: CellArea): void {
  const { textAt, styleAt, formulas, write } = linesOf(sheet, axis)
  const { from, to } = spansOf(area, axis)
  let hasNumber = false
  for (let place = from; place <= Math.min(to, from + MOST_ASKED); place++)
    hasNumber ||= isNumber(textAt(line, place))
  if (!hasNumber) return
  const near = (at: number) => formulas(at, Math.max(0, from - NEAR), to + NEAR)
  /** The formula of a line when the next one has the same. */
  const shared = (at: number, place: number, next = at + 1): string | undefined => {
    const text = textAt(at, place)
    return isFormula(text) && moved(text, axis, next - at) === textAt(next, place) ? text : undefined
  }
  const nearest = (step: 1 | -1): number => {
    let at = line + step
    while (Math.abs(at - line) < WIDEST_GAP && at >= 0 && near(at).length === 0) at += step
    return at
  }
  const [before, after] = [nearest(-1), nearest(1)]
  const endsTable = isTotal(sheet, axis, after, ([first, last]) => first <= line && last >= line, near(after))
  const isFirst = hasNames(sheet, axis, line - 1)
  for (const place of new Set([...near(before), ...near(after)])) {
    if (textAt(line, place)) continue
    const model = shared(before, place, after)
      ? before
      : endsTable && shared(before - 1, place)
        ? before
        : isFirst && shared(after, place)
          ? after
          : undefined
    if (model === undefined) continue
    const text = textAt(model, place) ?? ''
    const going = goingOn(text, axis, model)
    if (going === 'on its own' || (going && model === line - 1))
      write(line, place, moved(text, axis, line - model), styleAt(model, place))
  }
}
