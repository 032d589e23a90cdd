// A table in whose cells others stand, as on pages that are laid out with tables. On a sheet the inner cells stand where their
// table does, and the outer rows and columns make room for them.
import { tableGrid } from '../../richtext/model/table-grid'
import type { CellArea } from '../workbook'
import type { ForeignCells, StyledText } from './html-table'

/** Reads a cell without the tables in it. */
type ReadCell = (cell: HTMLTableCellElement) => StyledText

const NOTHING: StyledText = { text: '' }

const down = ({ r1, c1, r2, c2 }: CellArea, rows: number, columns = 0): CellArea => ({
  r1: r1 + rows,
  c1: c1 + columns,
  r2: r2 + rows,
  c2: c2 + columns,
})

/** The text of a cell, and the tables in it below. */
function contentOf(
  cell: HTMLTableCellElement,
  inner: readonly HTMLTableElement[],
  read: ReadCell,
): ForeignCells {
  const tables = inner.map(table => spreadOut(table, read))
  for (const table of inner) table.remove()
  const own = read(cell)
  const rows = own.text ? [[own]] : []
  const merges: CellArea[] = []
  for (const table of tables) {
    merges.push(...table.merges.map(merge => down(merge, rows.length)))
    rows.push(...table.rows.map(row => [...row]))
  }
  return { rows, merges }
}

export function spreadOut(table: HTMLTableElement, read: ReadCell): ForeignCells {
  const { grid, pos, columns } = tableGrid(table)
  const heights = grid.map(() => 1)
  const widths = Array.from({ length: columns }, () => 1)
  /** Lets the last of some lines grow until all of them have room. */
  const makeRoom = (sizes: number[], first: number, last: number, size: number): void => {
    const free = sizes.slice(first, last + 1).reduce((sum, one) => sum + one, 0)
    if (size > free) sizes[last] = (sizes[last] ?? 1) + size - free
  }
  const places = [...pos].map(([cell, { row, column }]) => {
    let r2 = row
    while (grid[r2 + 1]?.[column] === cell) r2++
    const place = { r1: row, c1: column, r2, c2: column + Math.max(1, cell.colSpan) - 1 }
    const inner = [...cell.querySelectorAll('table')].filter(
      one => one.parentElement?.closest('table') === table,
    )
    if (inner.length === 0) return { place, text: read(cell) }
    const content = contentOf(cell, inner, read)
    makeRoom(heights, place.r1, place.r2, content.rows.length)
    makeRoom(widths, place.c1, place.c2, Math.max(1, ...content.rows.map(row => row.length)))
    return { place, content }
  })
  const startOf = (sizes: readonly number[]): number[] => {
    const starts = [0]
    for (const [i, size] of sizes.entries()) starts.push((starts[i] ?? 0) + size)
    return starts
  }
  const [tops, lefts] = [startOf(heights), startOf(widths)]
  const rows = Array.from({ length: tops.at(-1) ?? 0 }, () =>
    Array<StyledText>(lefts.at(-1) ?? 0).fill(NOTHING),
  )
  const merges: CellArea[] = []
  for (const { place, text, content } of places) {
    const [top, left] = [tops[place.r1] ?? 0, lefts[place.c1] ?? 0]
    const shown = content ?? { rows: [[text ?? NOTHING]], merges: [] }
    for (const [i, row] of shown.rows.entries()) rows[top + i]?.splice(left, row.length, ...row)
    merges.push(...shown.merges.map(merge => down(merge, top, left)))
    if (!content && (place.r2 > place.r1 || place.c2 > place.c1))
      merges.push({
        r1: top,
        c1: left,
        r2: (tops[place.r2 + 1] ?? 1) - 1,
        c2: (lefts[place.c2 + 1] ?? 1) - 1,
      })
  }
  return { rows, merges }
}
