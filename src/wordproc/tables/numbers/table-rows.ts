// The rows of a document's table by the rule that sheets go by: what they are is told by their values, their sum fields and
// the look of their names.
import type { TableGrid } from '../../../richtext/model/table-grid'
import { cellNow } from '../../../richtext/model/text-now'
import type { TableCells, ValueAt } from '../../../workbook/tables/contents'
import { findHeading, isYear } from '../../../workbook/tables/heading'
import { readTable, type Table } from '../../../workbook/tables/table'
import type { Cell } from '../cells'
import { cellDate } from './cell-date'
import { cellNumber } from './cell-number'

const SUM_ABOVE = 'span.fld[data-f="=SUM(ABOVE)"]'

export const rowsOfTable = (grid: TableGrid): Table => readTable(cellsOf(grid))

const known = new WeakMap<TableGrid, number>()

/** How many rows at the top hold names and no amounts: years and the numbers of columns are names, too. */
export function rowsWithNames(grid: TableGrid): number {
  const rows = known.get(grid) ?? countNames(grid)
  known.set(grid, rows)
  return rows
}

function countNames(grid: TableGrid): number {
  const cells = cellsOf(grid)
  const { heading } = findHeading(cells)
  if (!heading) return 0
  const { c1, c2 } = cells.area
  // Only a year that stands alone may be either, and is no amount.
  const isYears = Array.from({ length: c2 + 1 - c1 }, (_, i) => cells.valueAt(heading.first, c1 + i)).every(
    value => typeof value !== 'number' || isYear(value),
  )
  return heading.isGuess && !isYears ? 0 : heading.last + 1
}

function cellsOf({ grid, pos, rows, columns }: TableGrid): TableCells {
  const texts = new Map<Cell, string>()
  const textOf = (cell: Cell): string => {
    const text = texts.get(cell) ?? cellNow(cell)
    texts.set(cell, text)
    return text
  }
  /** A merged cell holds something in its first place alone. */
  const cellAt = (r: number, c: number): Cell | undefined => {
    const cell = grid[r]?.[c]
    const place = cell && pos.get(cell)
    return place?.row === r && place.column === c ? cell : undefined
  }
  const valueAt: ValueAt = (r, c) => {
    const cell = cellAt(r, c)
    const text = cell ? textOf(cell) : ''
    return cellNumber(text) ?? cellDate(text) ?? (text || null)
  }
  return {
    area: { r1: 0, c1: 0, r2: rows.length - 1, c2: columns - 1 },
    valueAt,
    merges: [...pos].flatMap(([cell, { row, column }]) => {
      const [down, across] = [cell.rowSpan, cell.colSpan]
      return down > 1 || across > 1
        ? { r1: row, c1: column, r2: row + down - 1, c2: column + across - 1 }
        : []
    }),
    isStrong(r, c) {
      const cell = cellAt(r, c)
      return cell !== undefined && isStrong(cell)
    },
    isDate(r, c) {
      const cell = cellAt(r, c)
      return cell !== undefined && cellNumber(textOf(cell)) === undefined
    },
    reachOf: r => (rows[r]?.querySelector(SUM_ABOVE) ? [{ first: 0, last: r - 1, isOver: true }] : []),
  }
}

const isStrong = (cell: Cell): boolean =>
  cell.localName === 'th' ||
  cell.querySelector('b,strong') !== null ||
  Number(getComputedStyle(cell).fontWeight) >= 600
