// The first number of a row that was inserted between others brings the formulas that go down their table. Rows that
// nobody inserted keep to what is typed.
import { refsIn } from '../../formula/rewriting/names'
import { cellAt, isFormula } from '../cells'
import { hasLockedCells } from '../protection/protection'
import { literal } from '../values/literal'
import type { CellArea, SheetModel } from '../workbook'
import { goingOn, hasNames, isTotal, linesOf, moved } from './table-lines'
import { countNumbers, type GrownTotal } from './totals'

/** Work that writes into the cells of an area; the answer tells which totals count what came. */
export function intoTable(sheet: SheetModel, area: CellArea, work: () => void): GrownTotal[] {
  const grown = countNumbers(sheet, area, work)
  for (const line of Object.keys(sheet.freshR ?? {}).map(Number)) {
    if (line < area.r1 || line > area.r2 || !hasNumber(sheet, line, area)) continue
    fillFormulas(sheet, line)
    const { [line]: _, ...others } = sheet.freshR ?? {}
    sheet.freshR = others
  }
  if (sheet.freshR && Object.keys(sheet.freshR).length === 0) delete sheet.freshR
  return grown
}

function hasNumber(sheet: SheetModel, r: number, { c1, c2 }: CellArea): boolean {
  for (let c = c1; c <= c2; c++) if (typeof literal(cellAt(sheet, r, c)?.v) === 'number') return true
  return false
}

/** Gives a row the formulas that the ones around it share. */
function fillFormulas(sheet: SheetModel, line: number): void {
  const { textAt, styleAt, formulas, write } = linesOf(sheet, 'row')
  /** The formula of a line when the next one has the same. */
  const shared = (at: number, place: number, next = at + 1): string | undefined => {
    const text = textAt(at, place)
    return isFormula(text) && moved(text, 'row', next - at) === textAt(next, place) ? text : undefined
  }
  const nearest = (step: 1 | -1): number => {
    let at = line + step
    while (sheet.freshR?.[at]) at += step
    return at
  }
  const [before, after] = [nearest(-1), nearest(1)]
  const endsTable = isTotal(sheet, 'row', after, ([first, last]) => first <= line && last >= line)
  const isFirst = hasNames(sheet, 'row', before)
  for (const place of new Set([...formulas(before), ...formulas(after)])) {
    if (textAt(line, place) || hasLockedCells(sheet, { r1: line, c1: place, r2: line, c2: place })) continue
    const model = shared(before, place, after)
      ? before
      : endsTable && shared(before - 1, place)
        ? before
        : isFirst && shared(after, place)
          ? after
          : undefined
    if (model === undefined) continue
    const text = textAt(model, place) ?? ''
    const going = goingOn(text, 'row', model)
    const own = moved(text, 'row', line - model)
    if (leavesOut(own, model, line)) continue
    if (going === 'on its own' || (going && model === line - 1))
      write(line, place, own, styleAt(model, place))
  }
}

/** Whether a formula looks through the rows of a table without the one that is new, as "RANK(A5,A$2:A$4)". */
const leavesOut = (formula: string, model: number, line: number): boolean =>
  refsIn(formula.slice(1)).some(({ sheet, r1, r2 }) => {
    const holds = (row: number): boolean => row >= r1 && row <= r2
    return sheet === undefined && r1 < r2 && holds(model) && !holds(line)
  })
