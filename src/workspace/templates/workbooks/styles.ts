// The looks that the template workbooks share.
import type { CellRecord, CellStyle } from '../../../workbook/workbook'

const border: CellStyle['bd'] = { t: 1, r: 1, b: 1, l: 1 }

export const bold: CellStyle = { b: true }
export const header: CellStyle = { b: true, bg: '#0f766e', fc: '#ffffff', al: 'center', bd: border }
export const framed: CellStyle = { bd: border }
/** Whole numbers with spaces between the thousands. */
export const number: CellStyle = { fmt: 'number', dec: 0, th: true }
export const money: CellStyle = { ...framed, ...number }
export const total: CellStyle = { b: true, bd: border, bg: '#dcf1ee' }

/** A row of cells from column A on; null leaves one out. */
export type Row = readonly (CellRecord | null)[]

export const cell = (v: string, s?: CellStyle): CellRecord => ({ v, ...(s && { s: { ...s } }) })

/** Cells by their address, out of rows by their number. */
export function cellsOf(rows: Readonly<Record<number, Row>>): Record<string, CellRecord> {
  const cells: Record<string, CellRecord> = {}
  for (const [number, row] of Object.entries(rows))
    for (const [column, record] of row.entries())
      if (record) cells[`${String.fromCharCode(65 + column)}${number}`] = record
  return cells
}
