// Rows and columns come and go by their place in the grid: a merged cell that reaches over the place grows or
// shrinks with it.

import { areaOf } from '../../../richtext/model/cell-areas'
import { withoutFormerLook } from '../../../richtext/model/former-looks'
import { tableGrid } from '../../../richtext/model/table-grid'
import { h } from '../../../shell/base/dom'
import { type Cell, emptyLike, putCell, setSpan, tableOf } from '../cells'
import { keepWidths } from './column-widths'

export function insertRow(cell: Cell, where: 'above' | 'below'): HTMLTableRowElement | undefined {
  const table = tableOf(cell)
  if (!table) return undefined
  const grid = tableGrid(table)
  const { top, bottom } = areaOf(grid, cell)
  const [like, beyond] = where === 'above' ? [top, top - 1] : [bottom - 1, bottom]
  // What a file says of a row, such as that it stays whole, holds for one beside it, too.
  const own = grid.rows[like]?.dataset['own']
  const fresh = h('tr', { 'data-own': own && withoutFormerLook(own) })
  for (const other of new Set(grid.grid[like])) {
    if (!other) continue
    const area = areaOf(grid, other)
    if (area.top <= beyond && beyond < area.bottom) setSpan(other, 'rowSpan', area.bottom - area.top + 1)
    else {
      const empty = emptyLike(other)
      setSpan(empty, 'colSpan', area.right - area.left)
      if (other.style.width) empty.style.width = other.style.width
      fresh.append(empty)
    }
  }
  grid.rows[like]?.[where === 'above' ? 'before' : 'after'](fresh)
  return fresh
}

/** Removes the row in which the cell begins; the table goes with its last row. Gives the cell to go on from. */
export function deleteRow(cell: Cell): Cell | undefined {
  const table = tableOf(cell)
  if (!table) return undefined
  const grid = tableGrid(table)
  const { top: row, left } = areaOf(grid, cell)
  for (const other of new Set(grid.grid[row])) {
    if (!other) continue
    const { top, bottom, left: column } = areaOf(grid, other)
    if (bottom - top < 2) continue
    setSpan(other, 'rowSpan', bottom - top - 1)
    if (top === row) putCell(grid, row + 1, column, other)
  }
  const section = grid.rows[row]?.parentElement
  grid.rows[row]?.remove()
  if (section && !section.childElementCount) section.remove()
  if (!table.rows.length) table.remove()
  return grid.grid[row + 1]?.[left] ?? grid.grid[row - 1]?.[left]
}

export function insertColumn(cell: Cell, where: 'left' | 'right'): void {
  const table = tableOf(cell)
  if (!table) return
  const settleWidths = keepWidths(table)
  const grid = tableGrid(table)
  const { left, right } = areaOf(grid, cell)
  const at = where === 'left' ? left : right
  const widened = new Set<Cell>()
  grid.grid.forEach((line, row) => {
    const [before, behind] = [line[at - 1], line[at]]
    const like = (where === 'left' ? behind : before) ?? line.findLast(Boolean)
    if (before && before === behind) widened.add(before)
    else if (like) putCell(grid, row, at, emptyLike(like))
  })
  for (const wide of widened) setSpan(wide, 'colSpan', wide.colSpan + 1)
  settleWidths(at, 'added')
}

/** Removes the column in which the cell begins; the table goes with its last column. */
export function deleteColumn(cell: Cell): Cell | undefined {
  const table = tableOf(cell)
  if (!table) return undefined
  const settleWidths = keepWidths(table)
  const grid = tableGrid(table)
  const { top, left: at } = areaOf(grid, cell)
  for (const other of new Set(grid.grid.map(line => line[at]))) {
    if (!other) continue
    const { left, right } = areaOf(grid, other)
    if (right - left > 1) setSpan(other, 'colSpan', right - left - 1)
    else other.remove()
  }
  grid.grid.forEach((line, row) => {
    if (!line.some((other, column) => other && column !== at)) grid.rows[row]?.remove()
  })
  if (!table.rows.length) table.remove()
  settleWidths(at, 'removed')
  return grid.grid[top]?.[at + 1] ?? grid.grid[top]?.[at - 1]
}
