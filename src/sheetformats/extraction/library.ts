// The one place that touches the package which knows the inside of workbook files. It runs in a worker, where a
// file that keeps it busy can't hold up the page.
import { read, set_cptable } from '@e965/xlsx'
import { MAXC, MAXR } from '../../formula/addresses'
import { openCompoundFile } from '../../office/binary/compound-file'
import { decode, encodingOf } from '../text/encodings'
import type { RawBook, RawSheet } from './raw-book'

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

/**
 * The records of an old binary workbook; undefined when the file holds no such stream. The library isn't given the file around
 * them: a damaged one may keep it busy for ever.
 */
export function workbookStream(bytes: Uint8Array): Uint8Array | undefined {
  if (bytes[0] !== 0xd0 || bytes[1] !== 0xcf) return bytes
  const file = openCompoundFile(bytes)
  return file?.stream('Workbook') ?? file?.stream('Book')
}

/** Reads a workbook. A text is that of a markup file; `raw` leaves the texts of its cells as they are. */
export function readWithLibrary(data: Uint8Array | string): RawBook {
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
  }) as unknown as RawBook
  for (const sheet of Object.values(book.Sheets)) if (sheet) keepInside(sheet)
  quoteSheets(book)
  return book
}

/** Texts, names in quotes, an error that ends like a sheet's name, and what the package takes for a plain name. */
const BARE =
  /"[^"]*"|'[^']*'|#DIV\/0!|(?<![\w\u3040-\u30ff\u4e00-\u9fff.])(\d[\w\u3040-\u30ff\u4e00-\u9fff]*)!/g

/** The package leaves the quotes away where a sheet's name begins with a digit: "2024!A1" would be a number. */
function quoteSheets({ SheetNames: names, Sheets: sheets, Workbook: book }: RawBook): void {
  if (!names.some(name => /^\d/.test(name))) return
  const quoted = (formula: string): string =>
    formula.replace(BARE, (whole, name?: string) => (name ? `'${name}'!` : whole))
  for (const sheet of Object.values(sheets))
    for (const row of sheet?.['!data'] ?? [])
      row?.forEach(cell => {
        if (cell?.f) cell.f = quoted(cell.f)
      })
  for (const name of book?.Names ?? []) if (typeof name.Ref === 'string') name.Ref = quoted(name.Ref)
}

/** Rows and columns beyond the last one: walking an array to its far end takes long even where it is empty. */
function keepInside({ '!data': data = [], '!rows': rows = [], '!cols': columns = [] }: RawSheet): void {
  data.length = Math.min(data.length, MAXR + 1)
  rows.length = Math.min(rows.length, MAXR + 1)
  columns.length = Math.min(columns.length, MAXC + 1)
}
