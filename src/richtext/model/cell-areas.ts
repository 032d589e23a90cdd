// Rectangles of cells in a table, merged cells included.
import { type TableGrid, tableGrid } from './table-grid'

type Cell = HTMLTableCellElement
type Table = HTMLTableElement

/** The cell of this table around a node. */
export function cellIn(table: Table, node: Node | null): Cell | null {
  let cell = (node instanceof Element ? node : node?.parentElement)?.closest<Cell>('td,th') ?? null
  while (cell && cell.closest('table') !== table) cell = cell.parentElement?.closest<Cell>('td,th') ?? null
  return cell
}

/** The rows and columns that a cell covers; the end is the first one behind it. */
export function areaOf({ grid, pos }: TableGrid, cell: Cell) {
  const { row, column } = pos.get(cell) ?? { row: 0, column: 0 }
  let [bottom, right] = [row + 1, column + 1]
  while (grid[bottom]?.[column] === cell) bottom++
  while (grid[row]?.[right] === cell) right++
  return { top: row, bottom, left: column, right }
}

export interface CellArea {
  /** Row by row. */
  cells: readonly Cell[]
  rows: number
  columns: number
}

/** The cells of the rectangle between two corners; null when a cell reaches out of it or is missing. */
export function rectangle(table: Table, one: Cell, other: Cell): CellArea | null {
  const grid = tableGrid(table)
  const [a, b] = [areaOf(grid, one), areaOf(grid, other)]
  const [top, bottom] = [Math.min(a.top, b.top), Math.max(a.bottom, b.bottom)]
  const [left, right] = [Math.min(a.left, b.left), Math.max(a.right, b.right)]
  const cells = new Set<Cell>()
  for (let row = top; row < bottom; row++)
    for (let column = left; column < right; column++) {
      const cell = grid.grid[row]?.[column]
      if (!cell) return null
      cells.add(cell)
    }
  const inside = [...cells].every(cell => {
    const area = areaOf(grid, cell)
    return area.top >= top && area.bottom <= bottom && area.left >= left && area.right <= right
  })
  return inside ? { cells: [...cells], rows: bottom - top, columns: right - left } : null
}
