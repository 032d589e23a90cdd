// Which cell stands where in a table with merged cells.

export interface TableGrid {
  /** The table's own rows, header rows first. */
  rows: HTMLTableRowElement[]
  /** For each row the cell at each column; a merged cell stands at every place it covers. */
  grid: (HTMLTableCellElement | undefined)[][]
  /** Row and column of each cell's first place. */
  pos: Map<HTMLTableCellElement, { row: number; column: number }>
  columns: number
}

export function tableGrid(table: HTMLTableElement): TableGrid {
  const rows = [...table.rows]
  const grid: TableGrid['grid'] = rows.map(() => [])
  const pos: TableGrid['pos'] = new Map()
  rows.forEach((row, top) => {
    let column = 0
    for (const cell of row.cells) {
      while (grid[top]?.[column]) column++
      pos.set(cell, { row: top, column })
      for (const line of grid.slice(top, top + rowsOf(cell, rows, top)))
        for (let right = 0; right < Math.max(1, cell.colSpan); right++) line[column + right] = cell
    }
  })
  return { rows, grid, pos, columns: Math.max(0, ...grid.map(line => line.length)) }
}

/** How many rows a cell covers: a span ends with its section, and a span of 0 reaches that far. */
function rowsOf(cell: HTMLTableCellElement, rows: readonly HTMLTableRowElement[], top: number): number {
  const section = cell.parentElement?.parentElement
  let left = 0
  while (rows[top + left]?.parentElement === section && rows[top + left]) left++
  return cell.rowSpan === 0 ? left : Math.min(cell.rowSpan, left)
}
