// A pivot table as cells: labels, and formulas that go on following the source. Only the labels are fixed when it is
// built.
import { parseAddr, sheetPrefix } from '../../formula/addresses'
import { areaText, overlap } from '../areas/areas'
import { cellAt, isFormula, replaceCell, setText } from '../cells'
import { withCharts } from '../charts/chart-places'
import type { Evaluation } from '../evaluation/evaluation'
import type { PivotDefinition } from '../tool-records'
import { literal } from '../values/literal'
import type { CellArea, CellRecord, SheetModel, Workbook } from '../workbook'
import { followLabels, inTheWay } from './follow-labels'
import { sourceOf } from './formulas'
import { type Key, layout } from './layout'
import { ownCells, sameFormula } from './own-cells'
import { recordsOf } from './records'

export type Built =
  | { table: CellArea }
  /** Others have something there: nothing was changed. */
  | { taken: CellArea }

const NARROW = 120
const WIDE = 140

/** Null when the source isn't there any more. The output of the last time is replaced, and nothing else. */
export function buildPivot(
  workbook: Workbook,
  evaluation: Evaluation,
  pivot: PivotDefinition,
  sheet: SheetModel,
): Built | null {
  const before = sourceOf(workbook, evaluation, pivot)
  const at = parseAddr(pivot.at ?? 'A1')
  if (!before || !at) return null
  const records = recordsOf(workbook, evaluation, before, pivot.grows)
  if (!records) return null
  const planned = layout(workbook, evaluation, pivot, records, at)
  const { cells } = planned
  const size = { h: cells.length, w: cells[0]?.length ?? 0 }
  const table = { ...at, ...(pivot.size ?? { h: 0, w: 0 }) }
  const own = ownCells(pivot, before, sheet, table)
  const area = { r1: at.r, c1: at.c, r2: at.r + size.h - 1, c2: at.c + size.w - 1 }
  const taken = sheet.merges.find(one => overlap(one, area)) ?? inTheWay(sheet, table, planned, own)
  if (taken) return { taken }

  const putBeside = own.size > 0 ? followLabels(workbook, sheet, table, planned) : undefined
  for (const [r, c] of own.values()) replaceCell(sheet, r, c, noteOf(sheet, r, c))
  for (const [i, row] of cells.entries())
    for (const [j, cell] of row.entries())
      replaceCell(sheet, at.r + i, at.c + j, { ...cell, ...noteOf(sheet, at.r + i, at.c + j) })
  putBeside?.()
  renameTitle(sheet, at, pivot.src, sheetPrefix(records.source.name) + areaText(records.source.area))
  const { source, only } = records
  pivot.size = size
  pivot.src = sheetPrefix(source.name) + areaText(source.area)
  if (only.length > 0) pivot.only = only
  else delete pivot.only
  if ((sheet.colW[at.c] ?? 0) < NARROW)
    withCharts(sheet, () => {
      sheet.colW[at.c] = WIDE
      sheet.grownW = { ...sheet.grownW, [at.c]: WIDE }
    })()
  return { table: area }
}

/** Whether building a table anew would give other labels or count other rows. */
export function isOutdated(
  workbook: Workbook,
  evaluation: Evaluation,
  pivot: PivotDefinition,
  sheet: SheetModel,
): boolean {
  const before = sourceOf(workbook, evaluation, pivot)
  const at = parseAddr(pivot.at ?? 'A1')
  if (!before || !at || !pivot.size) return false
  const records = recordsOf(workbook, evaluation, before, pivot.grows)
  if (!records) return false
  const { cells, rows, columns } = layout(workbook, evaluation, pivot, records, at)
  if (cells.length !== pivot.size.h || cells[0]?.length !== pivot.size.w) return true
  // The table's own words may have been written in another language.
  const isOther = ({ kind, v }: Key, r: number, c: number) =>
    kind !== 'empty' && literal(v) !== literal(cellAt(sheet, r, c)?.v)
  return (
    rows.some((key, i) => isOther(key, at.r + 1 + i, at.c)) ||
    columns.some((key, j) => isOther(key, at.r, at.c + 1 + j)) ||
    cells.some((row, i) =>
      row.some(({ v }, j) => {
        const text = cellAt(sheet, at.r + i, at.c + j)?.v ?? ''
        return isFormula(v) && !sameFormula(v, text)
      }),
    )
  )
}

/** The line above a table on its own sheet names the source, too. */
function renameTitle(
  sheet: SheetModel,
  { r, c }: { r: number; c: number },
  before: string,
  now: string,
): void {
  const title = r > 1 ? cellAt(sheet, r - 2, c)?.v : undefined
  if (title?.endsWith(`: ${before}`)) setText(sheet, r - 2, c, title.slice(0, -before.length) + now)
}

/** A note on a cell is the reader's. */
function noteOf(sheet: SheetModel, r: number, c: number): CellRecord | undefined {
  const note = cellAt(sheet, r, c)?.n
  return note && { n: note }
}
