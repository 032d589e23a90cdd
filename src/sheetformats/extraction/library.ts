// The one place that touches the package which knows the inside of workbook files. It runs in a worker, where a
// file that keeps it busy can't hold up the page. Its result is told here as far as it is used.
import { CFB, read, set_cptable } from '@e965/xlsx'
import { MAXC, MAXR } from '../../formula/addresses'
import type { CellStyle } from '../../workbook/workbook'
import { decode, encodingOf } from '../text/encodings'

export interface LibraryCell {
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
  /** The first cell of those that share its formula. */
  shared?: { formula: string; r: number; c: number }
  style?: CellStyle
  /** The raw text, where the value says nothing more. */
  text?: string
}

interface RowSize {
  hpx?: number
  hpt?: number
  hidden?: boolean
  level?: number
  /** The row took its height by itself. */
  fitted?: true
}

export interface LibraryArea {
  s: { r: number; c: number }
  e: { r: number; c: number }
}

export interface LibrarySheet {
  /** By row and column, with gaps. */
  '!data'?: (LibraryCell[] | undefined)[]
  '!ref'?: string
  '!type'?: string
  '!merges'?: LibraryArea[]
  '!cols'?: (
    | { width?: number; wpx?: number; wch?: number; hidden?: boolean | undefined; level?: number | undefined }
    | undefined
  )[]
  '!rows'?: (RowSize | undefined)[]
  '!autofilter'?: { ref: string }
}

export interface LibraryName {
  Name?: string
  Ref?: string | number
  /** The place of the sheet that it belongs to. */
  Sheet?: number
  Comment?: string
}

export interface LibraryBook {
  SheetNames: string[]
  Sheets: Record<string, LibrarySheet | undefined>
  Workbook?: {
    Sheets?: ({ Hidden?: 0 | 1 | 2 } | undefined)[]
    Names?: LibraryName[]
    WBProps?: { date1904?: boolean }
  }
}

/** The rows that hold cells; a file may begin its first one anywhere. */
export function rowsOf(sheet: LibrarySheet): { r: number; row: LibraryCell[] }[] {
  const rows: { r: number; row: LibraryCell[] }[] = []
  sheet['!data']?.forEach((row, r) => {
    if (row && r <= MAXR) rows.push({ r, row })
  })
  return rows
}

/** Tables of code pages as the package asks for them, one sign for each byte. */
const pages = new Map<number, string>()
const everyByte = Uint8Array.from({ length: 256 }, (_, byte) => byte)

function fromCodePage(codePage: number, data: ArrayLike<number>): string {
  const encoding = encodingOf(codePage)
  if (encoding.startsWith('utf')) return decode(Uint8Array.from(data), encoding)
  let page = pages.get(codePage)
  if (!page) {
    try {
      page = decode(everyByte, encoding)
    } catch {
      // A page that nobody knows: what Western Europe has is right for its ASCII half at least.
      page = decode(everyByte, 'windows-1252')
    }
    pages.set(codePage, page)
  }
  let text = ''
  for (let i = 0; i < data.length; i++) text += page.charAt(data[i] ?? 0)
  return text
}

/** The records of an old binary workbook; undefined when the file holds no such stream. */
export function workbookStream(bytes: Uint8Array): Uint8Array | undefined {
  if (bytes[0] !== 0xd0 || bytes[1] !== 0xcf) return bytes
  const file = CFB.read(bytes, { type: 'buffer' })
  const entry = CFB.find(file, '/Workbook') ?? CFB.find(file, '/Book')
  return entry ? Uint8Array.from(entry.content) : undefined
}

/** Reads a workbook. A text is that of a markup file; `raw` leaves the texts of its cells as they are. */
export function readWithLibrary(data: Uint8Array | string): LibraryBook {
  set_cptable({ utils: { decode: fromCodePage } })
  const book = read(data, {
    type: typeof data === 'string' ? 'string' : 'array',
    dense: true,
    cellStyles: true,
    cellFormula: true,
    cellNF: true,
    cellText: false,
    cellHTML: false,
    cellDates: false,
    xlfn: true,
  }) as unknown as LibraryBook
  for (const sheet of Object.values(book.Sheets)) if (sheet) keepInside(sheet)
  return book
}

/** Rows and columns beyond the last one: walking an array to its far end takes long even where it is empty. */
function keepInside({ '!data': data = [], '!rows': rows = [], '!cols': columns = [] }: LibrarySheet): void {
  data.length = Math.min(data.length, MAXR + 1)
  rows.length = Math.min(rows.length, MAXR + 1)
  columns.length = Math.min(columns.length, MAXC + 1)
}
