// The rows of a table in the order of one column: by dates or numbers when it holds nothing else, by the alphabet
// otherwise. Headings, totals and signatures stay where they are; rows with an empty cell come last.

import { compareText } from '../../../language/text-order'
import { areaOf } from '../../../richtext/model/cell-areas'
import { type TableGrid, tableGrid } from '../../../richtext/model/table-grid'
import { cellNow } from '../../../richtext/model/text-now'
import type { Rows } from '../../../workbook/tables/contents'
import { type Cell, tableOf } from '../cells'
import { cellDate } from './cell-date'
import { cellNumber } from './cell-number'
import { rowsOfTable } from './table-rows'

export interface SortableRows {
  grid: TableGrid
  /** From above; totals part them. */
  records: readonly Rows[]
  /** What the first row says, when it may name the columns or be a record: it is none of the records. */
  unsure?: readonly string[]
}

export function sortableRows(cell: Cell): SortableRows | null {
  const table = tableOf(cell)
  if (!table) return null
  const grid = tableGrid(table)
  const { heading, records } = rowsOfTable(grid)
  const begin = table.tHead?.rows.length ?? 0
  const below = records.flatMap(({ first, last }) =>
    last < begin ? [] : { first: Math.max(first, begin), last },
  )
  const names = heading?.isGuess && begin === 0 ? grid.rows[heading.first]?.cells : undefined
  return { grid, records: below, ...(names && { unsure: Array.from(names, cellNow) }) }
}

/** The same when its first row is a record like the others. */
export const withFirstRow = ({ grid, records: [top, ...others] }: SortableRows): SortableRows => ({
  grid,
  records: top ? [{ ...top, first: 0 }, ...others] : [],
})

/** Cells that reach over several records tie them together. */
export const canSort = ({ grid, records }: SortableRows): boolean =>
  records.every(({ first, last }) =>
    grid.rows.slice(first, last + 1).every(row => [...row.cells].every(({ rowSpan }) => rowSpan === 1)),
  )

export function sortRows({ grid, records }: SortableRows, cell: Cell, direction: 1 | -1): void {
  const { left: column } = areaOf(grid, cell)
  for (const { first, last } of records) {
    const rows = grid.rows.slice(first, last + 1).map((row, i) => {
      const at = grid.grid[first + i]?.[column]
      const key = at ? cellNow(at) : ''
      return { row, key, number: cellNumber(key), date: cellDate(key) }
    })
    const behind = rows.at(-1)?.row.nextSibling ?? null
    const body = rows[0]?.row.parentElement
    const kind = (['date', 'number'] as const).find(one =>
      rows.every(cell => !cell.key || cell[one] !== undefined),
    )
    rows.sort((a, b) => {
      if (!a.key || !b.key) return Number(!a.key) - Number(!b.key)
      return direction * (kind ? (a[kind] ?? 0) - (b[kind] ?? 0) : compareText(a.key, b.key))
    })
    for (const { row } of rows) body?.insertBefore(row, behind)
  }
}
