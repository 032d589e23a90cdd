// Header rows: the rows of the table's head repeat at the top of every page on which the table goes on.

import { areaOf } from '../../../richtext/model/cell-areas'
import { tableGrid } from '../../../richtext/model/table-grid'
import { h } from '../../../shell/base/dom'
import { type Cell, tableOf } from '../cells'

export const inHeader = (cell: Cell): boolean => cell.parentElement?.parentElement?.localName === 'thead'

/** Makes the rows down to the cell's the header, or ends the header when the cell is in it. */
export function toggleHeaderRows(cell: Cell): void {
  const table = tableOf(cell)
  if (!table) return
  const body = table.tBodies[0] ?? table.appendChild(h('tbody'))
  const head = table.tHead
  // What a file says of them ends here.
  for (const row of table.rows) delete row.dataset['head']
  if (head && inHeader(cell)) {
    body.prepend(...head.rows)
    head.remove()
  } else if (cell.parentElement?.parentElement === body) {
    const grid = tableGrid(table)
    const first = head?.rows.length ?? 0
    let end = areaOf(grid, cell).top + 1
    // A merged cell ends with its section, so the rows that it joins move together.
    for (let row = first; row < end; row++)
      for (const joined of new Set(grid.grid[row]))
        if (joined) end = Math.max(end, areaOf(grid, joined).bottom)
    const target = head ?? h('thead')
    if (!head) body.before(target)
    target.append(...grid.rows.slice(first, end))
  }
}
