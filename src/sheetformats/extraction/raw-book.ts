// A workbook as its file tells it, before it is put in the suite's words.
import { MAXR } from '../../formula/addresses'
import type { CellStyle } from '../../workbook/workbook'

export interface RawCell {
  /** Number, boolean, error, text, date, or nothing at all. */
  t: 'n' | 'b' | 'e' | 's' | 'd' | 'z'
  /** Of an error its number or its text. */
  v?: string | number | boolean | Date
  /** The formula without "=", as the file has it. */
  f?: string
  /** The area of the array formula that the cell belongs to. */
  F?: string
  /** The array may be of any size: it isn't bound to its area. */
  D?: boolean
  /** A text's XML. */
  r?: string
  /** The number format's code. */
  z?: string | number
  s?: { patternType?: string; fgColor?: { rgb?: string } }
  c?: { a?: string; t?: string }[]

  // What is known of the cell from elsewhere:
  /** The number of its format in the styles part. */
  format?: number
  /** The number of its text among those that the cells of the file share. */
  string?: number
  /** The first cell of those that share its formula. */
  shared?: { formula: string; r: number; c: number }
  style?: CellStyle
  /** The number of what stands behind its value, such as a picture in the cell. */
  behind?: string
  /** The raw text, where the value says nothing more. */
  text?: string
}

interface ColumnSize {
  width?: number
  wpx?: number
  wch?: number
  hidden?: boolean | undefined
  level?: number | undefined
  /** Somebody has set it. */
  fixed?: boolean
  /** It has the width that its contents gave it. */
  grown?: boolean
}

interface RowSize {
  hpx?: number
  hpt?: number
  hidden?: boolean
  level?: number
  /** The row took its height by itself, or somebody has set it. */
  fitted?: true
  fixed?: true
}

export interface RawArea {
  s: { r: number; c: number }
  e: { r: number; c: number }
}

export interface RawSheet {
  /** By row and column, with gaps. */
  '!data'?: (RawCell[] | undefined)[]
  '!ref'?: string
  '!type'?: string
  '!merges'?: RawArea[]
  '!cols'?: (ColumnSize | undefined)[]
  '!rows'?: (RowSize | undefined)[]
  '!autofilter'?: { ref: string }
}

export interface RawName {
  Name?: string
  Ref?: string | number
  /** The place of the sheet that it belongs to. */
  Sheet?: number
  Comment?: string
  /** What else the file says of it. */
  attributes?: Record<string, string>
}

export interface RawBook {
  SheetNames: string[]
  Sheets: Record<string, RawSheet | undefined>
  Workbook?: {
    Sheets?: ({ Hidden?: 0 | 1 | 2 } | undefined)[]
    Names?: RawName[]
    WBProps?: { date1904?: boolean }
  }
}

/** The rows that hold cells; a file may begin its first one anywhere. */
export function rowsOf(sheet: RawSheet): { r: number; row: RawCell[] }[] {
  const rows: { r: number; row: RawCell[] }[] = []
  sheet['!data']?.forEach((row, r) => {
    if (row && r <= MAXR) rows.push({ r, row })
  })
  return rows
}
