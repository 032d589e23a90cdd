// A pivot table that is built anew may have more rows and columns, or fewer. Whatever refers to it follows its labels: a chart
// goes on to show all regions, and who reads the total reads the total. What people have written beside its rows goes along.
import { comparable } from '../../formula/compare'
import { adjustTo } from '../../formula/rewriting/adjust'
import type { LineMove } from '../../formula/rewriting/lines'
import { cellAt, isFormula, replaceCell } from '../cells'
import { moved } from '../joining/table-lines'
import { changeReferences } from '../references/references'
import { literal } from '../values/literal'
import type { CellArea, CellRecord, SheetModel, Workbook } from '../workbook'
import type { TablePlace } from './formulas'
import type { Layout } from './layout'
import { addSeries } from './new-series'

/** What stands between the first line and the totals. */
type Labels = readonly string[]

const labelOf = (text: string | undefined): string => comparable(String(literal(text) ?? ''))

const labelsOf = ({ rows, columns }: Layout) => ({
  down: rows.map(({ v }) => labelOf(v)),
  across: columns.map(({ v }) => labelOf(v)),
})

function labelsIn(sheet: SheetModel, { r, c, h, w }: TablePlace, hasColumns: boolean) {
  const textAt = (row: number, column: number) => labelOf(cellAt(sheet, row, column)?.v)
  return {
    down: Array.from({ length: h - 2 }, (_, i) => textAt(r + 1 + i, c)),
    across: hasColumns ? Array.from({ length: w - 2 }, (_, i) => textAt(r, c + 1 + i)) : [],
  }
}

/** Where each line of the table stands by the new labels. A range over all of them covers all of them again. */
function moveBy(start: number, before: Labels, after: Labels): LineMove {
  const places = new Map(after.map((label, i) => [label, start + 1 + i]))
  const [total, newTotal] = [start + before.length + 1, start + after.length + 1]
  return (line, end, other = line) => {
    if (line <= start || line > total) return line
    if (line === total) return newTotal
    if (end === 'first' && line === start + 1 && other >= total - 1) return start + 1
    if (end === 'last' && line === total - 1 && other <= start + 1) return newTotal - 1
    const own = places.get(before[line - start - 1] ?? '')
    if (own !== undefined) return own
    const next = before.slice(line - start).find(label => places.has(label))
    return ~(next === undefined ? newTotal : (places.get(next) ?? newTotal))
  }
}

const areSame = (a: Labels, b: Labels): boolean =>
  a.length === b.length && a.every((label, i) => label === b[i])

/** The last column that has something beside the rows of a table: it belongs to them. */
function lastBeside(sheet: SheetModel, { r, c, h, w }: TablePlace): number {
  let last = c + w - 1
  const isFilled = (column: number) =>
    Array.from({ length: h - 2 }, (_, i) => cellAt(sheet, r + 1 + i, column)?.v).some(Boolean)
  while (isFilled(last + 1)) last++
  return last
}

/**
 * What keeps the table from becoming what is planned: something else stands there, or a remark would lose the label beside
 * which it was written. `own` has the cells of the table itself.
 */
export function inTheWay(
  sheet: SheetModel,
  table: TablePlace,
  { cells, rows }: Layout,
  own: ReadonlyMap<string, unknown>,
): CellArea | undefined {
  const { r, c, h, w } = table
  const last = lastBeside(sheet, table)
  const left = new Set(rows.map(({ v }) => labelOf(v)))
  const isBeside = (row: number, column: number) => row < r + h && column >= c + w && column <= last
  const isLost = (row: number) => row > r && row < r + h - 1 && !left.has(labelOf(cellAt(sheet, row, c)?.v))
  for (let row = r; row < r + Math.max(cells.length, h); row++)
    for (let column = c; column <= last + (cells[0]?.length ?? 0) - w; column++) {
      const text = cellAt(sheet, row, column)?.v
      if (!text || own.has(`${row}:${column}`)) continue
      const isMet = isBeside(row, column) ? isLost(row) && !isFormula(text) : row < r + cells.length
      if (isMet) return { r1: row, c1: column, r2: row, c2: column }
    }
  return undefined
}

/** To be called while the table still stands as it was; the answer puts notes and remarks beside their labels. */
export function followLabels(
  workbook: Workbook,
  sheet: SheetModel,
  table: TablePlace,
  layout: Layout,
): () => void {
  const hasColumns = layout.columns.length > 0
  const [before, after] = [labelsIn(sheet, table, hasColumns), labelsOf(layout)]
  if (areSame(before.down, after.down) && areSame(before.across, after.across)) return () => {}
  const { r, c, h, w } = table
  const last = lastBeside(sheet, table)
  const wider = hasColumns ? after.across.length - before.across.length : 0
  const rows = moveBy(r, before.down, after.down)
  const own = moveBy(c, before.across, after.across)
  const columns: LineMove = (line, end, other) => {
    if (!hasColumns) return line
    return line >= c + w && line <= last ? line + wider : own(line, end, other)
  }
  const end = r + Math.max(h, after.down.length + 2) - 1
  changeReferences(workbook, (formula, home) => {
    if (home !== sheet.name && !formula.includes('!')) return formula
    const down = adjustTo(formula, home, sheet.name, 'row', rows, (from, to) => from >= c && to <= last)
    return hasColumns
      ? adjustTo(down, home, sheet.name, 'col', columns, (from, to) => from >= r && to <= end)
      : down
  })

  if (hasColumns) {
    const area = { r1: r, c1: c + 1, r2: end, c2: c + after.across.length }
    const known = before.across.map((_, i) => columns(c + 1 + i)).filter(column => column >= 0)
    addSeries(workbook, sheet, area, known)
  }

  const carried: { r: number; c: number; record: CellRecord }[] = []
  for (let row = r; row < r + h; row++)
    for (let column = c; column <= last; column++) {
      const isBeside = column >= c + w
      const place = { r: rows(row), c: columns(column) }
      const cell = cellAt(sheet, row, column)
      if (!cell) continue
      const record = isBeside ? cell : cell.n && { n: cell.n }
      if (record && place.r >= 0 && place.c >= 0) carried.push({ ...place, record })
      if (record) replaceCell(sheet, row, column, isBeside ? undefined : { ...cell, n: undefined })
    }
  return () => {
    for (const { r, c, record } of carried) replaceCell(sheet, r, c, { ...cellAt(sheet, r, c), ...record })
    const known = new Set(before.down)
    for (const [i, label] of after.down.entries())
      if (!known.has(label))
        for (let column = c + w; column <= last; column++) goOn(sheet, r + 1 + i, column + wider)
  }
}

/** A formula that the rows around a new one share is its own, too. */
function goOn(sheet: SheetModel, r: number, c: number): void {
  const shared = [r - 1, r + 1].find(near => {
    const [cell, next] = [cellAt(sheet, near, c), cellAt(sheet, near + near - r, c)]
    return isFormula(cell?.v) && moved(cell.v, 'row', near - r) === next?.v
  })
  const model = shared === undefined ? undefined : cellAt(sheet, shared, c)
  if (shared !== undefined && model?.v)
    replaceCell(sheet, r, c, { ...model, v: moved(model.v, 'row', r - shared) })
}
