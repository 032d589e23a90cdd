// The values of an OpenDocument spreadsheet, which the library reads. It takes many times the memory of what it is given,
// so a long table reaches it some rows at a time.
import { attributeOf } from '../../../office/tags'
import { readWithLibrary } from '../library'
import type { RawBook, RawSheet } from '../raw-book'

/** Text in a shape, which would be taken for that of the cell under it. */
const SHAPES = /<draw:([\w-]+)(?:\s[^>]*[^/])?>[\s\S]*?<\/draw:\1>/g
/** Empty places up to the last column, which would be visited one by one. */
const ROW_ENDS = /<table:table-cell(?:\s[^>]*)?\/>\s*(?=<\/table:table-row>)/g
/** Read elsewhere: the library knows simple ones only. */
const FORMATS = /<number:([\w-]+-style)(?=[\s>])[^>]*[^/]>[\s\S]*?<\/number:\1>/g
const TABLE = /<table:table(?=[\s>])[^>]*>[\s\S]*?<\/table:table\s*>/g
const ROW = /<table:table-row(?=[\s/>])([^>]*)>/g
/** What holds rows together says nothing of their values. */
const GROUPS = /<\/?table:table-(?:row-group|header-rows|rows)(?:\s[^>]*)?>/g

/** So many signs are read at once. */
const LONG = 1_000_000

export function readValues(content: string): RawBook {
  const [body, ending] = [content.indexOf('<office:body'), content.lastIndexOf('</office:document-content')]
  const head = content.slice(content.indexOf('<office:document-content'), body)
  const start = `<?xml version="1.0" encoding="UTF-8"?>${head
    .replace(FORMATS, '')
    .replace('<office:document-content', '<office:document')}`
  const read = (text: string): RawBook =>
    readWithLibrary(
      `${start}${withSpaces(withNotes(text.replace(SHAPES, '').replace(ROW_ENDS, '')))}</office:document>`,
    )
  const cells = content.slice(body, ending)
  // An array belongs to places all over its sheet.
  if (cells.length < LONG || cells.includes('number-matrix-')) return read(cells)

  const book = read(cells.replace(TABLE, table => `${table.slice(0, firstRow(table))}</table:table>`))
  for (const [i, [table]] of [...cells.matchAll(TABLE)].entries()) {
    const sheet = book.Sheets[book.SheetNames[i] ?? '']
    if (sheet) readInPieces(table, sheet, read)
  }
  return book
}

function firstRow(table: string): number {
  const at = table.search(ROW)
  return at < 0 ? table.lastIndexOf('</') : at
}

function readInPieces(table: string, sheet: RawSheet, read: (text: string) => RawBook): void {
  const columns = table.slice(0, firstRow(table)).replace(GROUPS, '')
  const data: NonNullable<RawSheet['!data']> = []
  let [from, top] = [firstRow(table), 0]
  const take = (end: number): void => {
    const rows = table.slice(from, end).replace(GROUPS, '')
    const { SheetNames, Sheets } = read(
      `<office:body><office:spreadsheet>${columns}${rows}</table:table></office:spreadsheet></office:body>`,
    )
    Sheets[SheetNames[0] ?? '']?.['!data']?.forEach((row, r) => {
      data[top + r] = row
    })
  }
  let r = 0
  for (const { index, 1: attributes = '' } of table.matchAll(ROW)) {
    if (index - from > LONG) {
      take(index)
      ;[from, top] = [index, r]
    }
    r += Math.max(1, Math.trunc(Number(attributeOf(attributes, 'number-rows-repeated'))) || 1)
  }
  take(table.lastIndexOf('</'))
  sheet['!data'] = data
}

/** Where a formula says its text in an attribute, the library reads none between the tags, that of a note neither. */
const withNotes = (content: string): string =>
  content.includes('<office:annotation')
    ? content.replace(/<table:table-cell[^>]* table:formula=[^>]*>(?=\s*<office:annotation)/g, cell =>
        cell.replace(/ office:string-value="[^"]*"/, ''),
      )
    : content

/** The library drops spaces at the ends of a text and all but one of those between words. */
const withSpaces = (content: string): string =>
  content
    .replace(/<text:s(?:\s+text:c="(\d{1,4})")?\s*\/>/g, (_, count = 1) => SPACE.repeat(Number(count)))
    .replace(/ (?= *<\/text:(?:p|span)>)/g, SPACE)
    .replace(
      /(<text:(?:p|span)(?:\s[^>]*)?>)( +)/g,
      (_, tag: string, spaces: string) => tag + SPACE.repeat(spaces.length),
    )
    // Between attributes, too, there may be several.
    .replace(/(?<=[^\s>]) {2,}(?=[^\s<][^<>]*<)/g, spaces => SPACE.repeat(spaces.length))

/** Stands for a space in the values that come back. */
export const SPACE = '\ue020'
