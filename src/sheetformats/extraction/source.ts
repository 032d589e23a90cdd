// A file as the library and its own XML tell it, before it is put in the suite's words.
import type { KeptPart } from '../../office/package/kept-parts'
import type { FileFilterColumn } from '../../workbook/tool-records'
import type { CellRecord, KeptFile, KeptLooks, LineLook, SheetModel } from '../../workbook/workbook'
import type { Feature } from '../features'
import type { AreaLink } from '../read/links'
import type { RawBook, RawSheet } from './raw-book'

export interface SheetSource {
  name: string
  cells: RawSheet
  /** Its notes by the addresses of their cells, where they don't stand in the cells. */
  notes?: Record<string, CellRecord>
  /** Attributes by which the sheet sizes all rows and columns that have no size of their own. */
  properties?: string
  /** The same in px, where other records say it. */
  usual?: { width?: number; height?: number }
  /** The px of a digit in the workbook's standard font, in which widths are told. */
  digit?: number
  /** The looks of whole columns and rows. */
  colS?: LineLook[]
  rowS?: LineLook[]
  /** In px, by column and row, where the library knows none. */
  widths?: number[]
  heights?: number[]
  /** Rows and columns that stay in view, and lines that aren't drawn, where only the file's own records say it. */
  frozen?: readonly [rows: number, columns: number]
  /** What the columns of the filter ask for, unless a part of it isn't known. */
  filtering?: FileFilterColumn[] | 'unknown'
  gridOff?: true
  /** What else only the file's own records say, as the sheet keeps it. */
  more?: Partial<SheetModel>
  links?: AreaLink[]
}

export interface BookSource {
  /** Its program computes with whole arrays in plain formulas. */
  keepsArrays?: boolean
  book: RawBook
  sheets: SheetSource[]
  /** See `ExtractedBook`. */
  unread?: Feature[]
  kept?: KeptPart[]
  looks?: KeptLooks
  attributes?: KeptFile['attributes']
  damaged?: string[]
}

export const sheetsOf = (book: RawBook): SheetSource[] =>
  book.SheetNames.map(name => ({ name, cells: whole(book.Sheets[name]) }))

/** Half a workbook is never given. A sheet that is one chart has no cells of its own. */
export function whole(sheet: RawSheet | undefined): RawSheet {
  if (!sheet) throw new Error('Varaq buzilgan')
  return sheet['!type'] === 'chart' ? {} : sheet
}
