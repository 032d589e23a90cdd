// The rows of a table in the order of one column: by dates or numbers when it holds nothing else, by the alphabet
// otherwise. A heading row stays on top and totals at the end; rows with an empty cell come before these.

import { compareText } from '../../../language/text-order'
import { areaOf } from '../../../richtext/model/cell-areas'
import { tableGrid } from '../../../richtext/model/table-grid'
import { cellNow } from '../../../richtext/model/text-now'
import { isTotalRow } from '../../../workbook/order/totals'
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
    const key = textOf(grid.grid[first + index]?.[column])
    return { row, key, number: cellNumber(key), date: cellDate(key) }
  })
  const [top, second] = rows
  const amount = (cell: typeof top) => cell?.number ?? cell?.date
  const numbersBegin = amount(top) === undefined && amount(second) !== undefined
  const hasHeading =
    top && second && (numbersBegin || isHeading(top.row) || standsOverAmounts(top.row, second.row))
  const begin = !table.tHead && rows.length > 2 && hasHeading ? 1 : 0
  let end = rows.length
  while (end > begin + 1 && isTotal(rows[end - 1]?.row)) end--
  const sorted = rows.slice(begin, end)
  const kind = (['date', 'number'] as const).find(one =>
    sorted.every(cell => !cell.key || cell[one] !== undefined),
  )
  sorted.sort((a, b) => {
    if (!a.key || !b.key) return Number(!a.key) - Number(!b.key)
    return direction * (kind ? (a[kind] ?? 0) - (b[kind] ?? 0) : compareText(a.key, b.key))
  })
  body.append(...[...rows.slice(0, begin), ...sorted, ...rows.slice(end)].map(({ row }) => row))
}

const textOf = (cell: Cell | null | undefined) => (cell ? cellNow(cell) : '')
const isAmount = (cell: Cell) => (cellNumber(textOf(cell)) ?? cellDate(textOf(cell))) !== undefined
const standsOverAmounts = (top: HTMLTableRowElement, next: HTMLTableRowElement) =>
  ![...top.cells].some(isAmount) && [...next.cells].some(isAmount)
const isTotal = (row: HTMLTableRowElement | undefined) =>
  row !== undefined &&
  (row.querySelector('span.fld[data-f="=SUM(ABOVE)"]') !== null ||
    isTotalRow({ r1: 0, r2: 0, c1: 0, c2: row.cells.length - 1 }, 0, (_, column) =>
      textOf(row.cells[column]),
    ))

const isHeading = (row: HTMLTableRowElement) =>
  Boolean(row.querySelector('b,strong,th')) || Number(getComputedStyle(row.cells[0] ?? row).fontWeight) >= 600
