// The rows of a table in the order of one column: by dates or numbers when it holds nothing else, by the alphabet
// otherwise. A heading row stays on top, rows with an empty cell come last.

import { compareText } from '../../../language/text-order'
import { areaOf } from '../../../richtext/model/cell-areas'
import { tableGrid } from '../../../richtext/model/table-grid'
import { type Cell, tableOf } from '../cells'
import { cellDate } from './cell-date'
import { cellNumber } from './cell-number'

/** Cells that reach over several rows tie them together. */
export const canSort = (cell: Cell): boolean =>
  [...(tableOf(cell)?.rows ?? [])].every(row => [...row.cells].every(({ rowSpan }) => rowSpan === 1))

export function sortRows(cell: Cell, direction: 1 | -1): void {
  const table = tableOf(cell)
  const body = table?.tBodies[0]
  if (!table || !body) return
  const grid = tableGrid(table)
  const { left: column } = areaOf(grid, cell)
  const first = grid.rows.indexOf(body.rows[0] as HTMLTableRowElement)
  const rows = [...body.rows].map((row, index) => {
    const key = grid.grid[first + index]?.[column]?.textContent?.trim() ?? ''
    return { row, key, number: cellNumber(key), date: cellDate(key) }
  })
  const [top, second] = rows
  const amount = (cell: typeof top) => cell?.number ?? cell?.date
  const numbersBegin = amount(top) === undefined && amount(second) !== undefined
  const heading = !table.tHead && rows.length > 2 && top && (numbersBegin || isHeading(top.row)) ? [top] : []
  const sorted = rows.slice(heading.length)
  const kind = (['date', 'number'] as const).find(one =>
    sorted.every(cell => !cell.key || cell[one] !== undefined),
  )
  sorted.sort((a, b) => {
    if (!a.key || !b.key) return Number(!a.key) - Number(!b.key)
    return direction * (kind ? (a[kind] ?? 0) - (b[kind] ?? 0) : compareText(a.key, b.key))
  })
  body.append(...[...heading, ...sorted].map(({ row }) => row))
}

const isHeading = (row: HTMLTableRowElement) =>
  Boolean(row.querySelector('b,strong,th')) || Number(getComputedStyle(row.cells[0] ?? row).fontWeight) >= 600
