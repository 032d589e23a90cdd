// Cells of tables: the blocks they are merged into, and their looks. Rows and columns count from 0.
import type { CellLook, TableElement } from '../elements'

/** Both corners belong to it. */
export interface CellRect {
  r0: number
  c0: number
  r1: number
  c1: number
}

export interface MergeInfo {
  /** The cells that stand for a block, by "row,column", with its rows and columns. */
  head: Map<string, [rows: number, columns: number]>
  /** The other cells of the blocks. */
  covered: Set<string>
}

export function mergeInfo({ merge = [] }: Pick<TableElement, 'merge'>): MergeInfo {
  const info: MergeInfo = { head: new Map(), covered: new Set() }
  for (const [row, column, rows, columns] of merge) {
    if (rows <= 1 && columns <= 1) continue
    info.head.set(`${row},${column}`, [rows, columns])
    for (let r = row; r < row + rows; r++)
      for (let c = column; c < column + columns; c++)
        if (r !== row || c !== column) info.covered.add(`${r},${c}`)
  }
  return info
}

export const columnCount = ({ rows }: Pick<TableElement, 'rows'>): number =>
  Math.max(1, ...rows.map(row => row.length))

export const wholeTable = (table: TableElement): CellRect => ({
  r0: 0,
  c0: 0,
  r1: table.rows.length - 1,
  c1: columnCount(table) - 1,
})

export function* cellsIn({ r0, c0, r1, c1 }: CellRect): Generator<[row: number, column: number]> {
  for (let r = r0; r <= r1; r++) for (let c = c0; c <= c1; c++) yield [r, c]
}

/** Joins the cells of an area, their texts as lines; false for a single cell. */
export function mergeCells(table: TableElement, area: CellRect): boolean {
  const { r0, c0, r1, c1 } = area
  if (r0 === r1 && c0 === c1) return false
  const apart = (table.merge ?? []).filter(
    ([row, column, rows, columns]) => row > r1 || row + rows <= r0 || column > c1 || column + columns <= c0,
  )
  const texts: string[] = []
  for (const [r, c] of cellsIn(area)) {
    const text = table.rows[r]?.[c]
    if (text) texts.push(text)
    setText(table, r, c, '')
  }
  setText(table, r0, c0, texts.join('\n'))
  table.merge = [...apart, [r0, c0, r1 - r0 + 1, c1 - c0 + 1]]
  return true
}

/** Rows of files may be shorter than others. */
function setText({ rows }: TableElement, r: number, c: number, text: string): void {
  const row = rows[r]
  if (!row) return
  while (row.length < c) row.push('')
  row[c] = text
}

/** Parts the block that holds a cell; false when there is none. */
export function splitCell(table: TableElement, r: number, c: number): boolean {
  const kept = (table.merge ?? []).filter(
    ([row, column, rows, columns]) => r < row || r >= row + rows || c < column || c >= column + columns,
  )
  if (kept.length === (table.merge ?? []).length) return false
  setMerges(table, kept)
  return true
}

export function setMerges(table: TableElement, merge: NonNullable<TableElement['merge']>): void {
  if (merge.length) table.merge = merge
  else delete table.merge
}

/** Changes the looks of the cells of an area, those covered by others too. */
export function changeLooks(table: TableElement, area: CellRect, change: (look: CellLook) => void): void {
  const looks = { ...table.cs }
  for (const [r, c] of cellsIn(area)) {
    const look = { ...looks[`${r},${c}`] }
    change(look)
    if (Object.keys(look).length) looks[`${r},${c}`] = look
    else delete looks[`${r},${c}`]
  }
  setLooks(table, looks)
}

export function setLooks(table: TableElement, looks: Record<string, CellLook>): void {
  if (Object.keys(looks).length) table.cs = looks
  else delete table.cs
}
