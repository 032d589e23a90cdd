// Which cell stands where in a table with merged cells, and how wide its columns are drawn.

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
  const ends = sectionEnds(rows)
  rows.forEach((row, top) => {
    let column = 0
    for (const cell of row.cells) {
      while (grid[top]?.[column]) column++
      pos.set(cell, { row: top, column })
      // A span ends with its section, and a span of 0 reaches that far.
      const end = Math.min(top + (cell.rowSpan || rows.length), ends[top] ?? 0)
      for (const line of grid.slice(top, end))
        for (let right = 0; right < Math.max(1, cell.colSpan); right++) line[column + right] = cell
    }
  })
  return { rows, grid, pos, columns: grid.reduce((most, line) => Math.max(most, line.length), 0) }
}

/** For each row the place after the last row of its section. */
function sectionEnds(rows: readonly HTMLTableRowElement[]): number[] {
  const ends: number[] = []
  for (let row = rows.length - 1; row >= 0; row--) {
    const goesOn = rows[row]?.parentElement === rows[row + 1]?.parentElement
    ends[row] = (goesOn && ends[row + 1]) || row + 1
  }
  return ends
}

/** Widths of the columns of a table, in px at true size; `scale` is how much larger the page is drawn. */
export function columnWidths(table: HTMLTableElement, scale: number, grid = tableGrid(table)): number[] {
  const { pos, columns } = grid
  const edges: (number | undefined)[] = Array.from({ length: columns + 1 }, () => undefined)
  for (const [cell, { column }] of pos) {
    const end = Math.min(columns, column + Math.max(1, cell.colSpan))
    if (edges[column] !== undefined && edges[end] !== undefined) continue
    const { left, right } = cell.getBoundingClientRect()
    edges[column] ??= left / scale
    edges[end] ??= right / scale
  }
  return edges.slice(1).map((_, column) => {
    // Columns that no cell parts share the width between the edges around them.
    const first = edges.findLastIndex((edge, index) => index <= column && edge !== undefined)
    const last = edges.findIndex((edge, index) => index > column && edge !== undefined)
    return ((edges[last] ?? 0) - (edges[first] ?? 0)) / Math.max(1, last - first)
  })
}
