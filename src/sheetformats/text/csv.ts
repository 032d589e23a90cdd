// Delimited text as a workbook and back. Such files say neither how they are encoded nor what parts their fields:
// both are guessed, and the user may know better.
import { MAXC, MAXR } from '../../formula/addresses'
import { createBreath } from '../../shell/base/breath'
import { _t } from '../../shell/texts/translate'
import { createCellMap, DEFAULT_WIDTH } from '../../workbook/cells'
import { fieldText, writtenRows } from '../../workbook/clipboard/delimited'
import { guessDelimiter } from '../../workbook/clipboard/delimiter'
import { createDotGuess, type FieldOptions, readField } from '../../workbook/values/fields'
import { literal } from '../../workbook/values/literal'
import {
  type CellRecord,
  type CellStyle,
  type FieldKind,
  newSheet,
  type TextNotation,
} from '../../workbook/workbook'
import type { ReadWorkbook } from '../read-workbook'
import { decode } from './encodings'
import { kindOf, needsQuotes, plainField, written } from './fields'

export interface CsvOptions extends FieldOptions {
  /** The name of the encoding; absent for a guess. */
  encoding?: string
  delimiter?: string
}

/** More empty lines than this at the end of a file are nobody's work. */
const MOST_EMPTY = 1000

const HEAD = 4096
const MORE = 65_536

/** What "№ 5" and a Cyrillic name among Latin ones look like in the Latin code page, where nobody means them. */
const CYRILLIC_SIGNS = /(?:^|[\s;,"(])¹\s*\d|[À-ÿ]{4}/

/** The encoding that the bytes speak for. */
export function guessEncoding(bytes: Uint8Array): string {
  const [first, second, third] = bytes
  if (first === 0xef && second === 0xbb && third === 0xbf) return 'utf-8'
  if (first === 0xff && second === 0xfe) return 'utf-16le'
  if (first === 0xfe && second === 0xff) return 'utf-16be'
  const zeros = [0, 0]
  let [high, dos, windows, letters] = [0, 0, 0, 0]
  const head = bytes.subarray(0, HEAD)
  for (const [i, byte] of head.entries()) {
    if (byte === 0) zeros[i % 2] = (zeros[i % 2] ?? 0) + 1
    if (byte >= 0xc0) high++
    // Both have letters from 0xe0 to 0xef.
    if (byte >= 0x80 && byte < 0xb0) dos++
    else if (byte >= 0xf0 || (byte >= 0xc0 && byte < 0xe0)) windows++
    if ((byte | 32) >= 97 && (byte | 32) <= 122) letters++
  }
  const [even = 0, odd = 0] = zeros
  if (odd > head.length / 4 && even < head.length / 40) return 'utf-16le'
  if (even > head.length / 4 && odd < head.length / 40) return 'utf-16be'
  try {
    decode(bytes, 'utf-8', true)
    return 'utf-8'
  } catch {
    // Cyrillic letters are most of a text, accented ones are few.
    if (dos > windows && dos > letters / 3) return 'ibm866'
    if (high > letters / 3) return 'windows-1251'
    return CYRILLIC_SIGNS.test(decode(bytes.subarray(0, MORE), 'windows-1252'))
      ? 'windows-1251'
      : 'windows-1252'
  }
}

export function decodeCsv(bytes: Uint8Array, encoding = guessEncoding(bytes)): string {
  try {
    return decode(bytes, encoding)
  } catch {
    return decode(bytes, 'utf-8')
  }
}

/** The rows of a text with their fields as they stand there; the break after its last line begins no other. */
export const csvRows = (text: string, delimiter: string): Generator<string[]> =>
  // Old computers ended lines with a carriage return alone.
  writtenRows((text.includes('\n') ? text : text.replaceAll('\r', '\n')).replace(/\r?\n$/, ''), delimiter)

const DIGIT_NINE = 57
/** So many different fields are remembered. */
const MOST_FIELDS = 100_000

/** An integer, the most usual number, is written as it was read. */
const INTEGER = /^(?:0|[1-9]\d{0,14})$/

/** Texts and looks of a table come again and again: each is read once, as records can be shared. */
function fieldReader(options: FieldOptions, notation: TextNotation): (field: string) => CellRecord {
  const known = new Map<string, CellRecord>()
  const looks = new Map<string, CellStyle>()
  return field => {
    // Most numbers are others each time.
    const isText = field.charCodeAt(field.startsWith('"') ? 1 : 0) > DIGIT_NINE
    const found = isText && known.get(field)
    if (found) return found
    const cell = readField(fieldText(field), options)
    // What nobody changes goes back as it came.
    const isUsual = INTEGER.test(field) && !notation.quoted?.includes('number')
    if (cell.v && !isUsual && written(plainField(cell, notation), notation) !== field)
      cell.r = { of: cell.v, field }
    if (cell.s) {
      const text = JSON.stringify(cell.s)
      cell.s = looks.get(text) ?? cell.s
      looks.set(text, cell.s)
    }
    if (isText && known.size < MOST_FIELDS) known.set(field, cell)
    return cell
  }
}

/** Accounts, cards and the like, which the usual column is too narrow for. */
const LONG_NUMBER = /^[+-]?\d[\d -]{9,}$/
const LONGEST_SHOWN = 30
const DIGIT = 8
const PADDING = 12
/** What parts the digits of an amount is half as wide. */
const AMOUNT = /^[+-]?\d[\d\s.,'\u00a0\u202f]*$/

/** The width that a field needs so that none of its digits is hidden; 0 where any column will do. */
function widthOf(field: string, isNumber: boolean): number {
  const length = Math.min(field.length, LONGEST_SHOWN)
  if (LONG_NUMBER.test(field)) return length * DIGIT + PADDING
  if (!isNumber || !AMOUNT.test(field)) return 0
  const digits = field.replace(/\D/g, '').length
  const width = digits * DIGIT + ((length - digits) * DIGIT) / 2 + PADDING
  return width > DEFAULT_WIDTH ? width : 0
}

const isEmpty = (field: string): boolean => !field || field === '""'

/** What stands behind the last line with data, where it isn't the end of that line. */
function endOf(text: string, rows: readonly string[][], delimiter: string): Pick<TextNotation, 'end'> {
  const last = rows.findLastIndex(row => !row.every(isEmpty))
  const line = text.includes('\r\n') ? '\r\n' : '\n'
  const empty = rows.slice(last + 1).map(row => line + row.join(delimiter))
  const end = empty.join('') + (/[\r\n]$/.test(text) ? line : '')
  return end === line || empty.length > MOST_EMPTY ? {} : { end }
}

/** Some programs write a first line such as "sep=;": it is no data. */
export function withoutDelimiterLine(text: string): { text: string; named?: string } {
  const [line, named] = /^\ufeff?sep=(.)(?:\r\n?|\n|$)/i.exec(text) ?? []
  return line === undefined ? { text } : { text: text.slice(line.length), named }
}

/** Counts how the fields of a text are written; each is to be shown once. */
function createMarkCount(delimiter: string) {
  let [points, commas, years, days] = [0, 0, 0, 0]
  const quoted: Record<FieldKind, number> = { text: 0, number: 0, empty: 0 }
  return {
    see(written: string): void {
      const field = fieldText(written)
      if (/^-?\d+\.\d+$/.test(field)) points++
      else if (/^-?\d+,\d+$/.test(field)) commas++
      else if (/^\d{4}-\d\d-\d\d/.test(field)) years++
      else if (/^\d\d?\.\d\d?\.\d/.test(field)) days++
      if (!needsQuotes(field, delimiter)) quoted[kindOf(field)] += written === field ? -1 : 1
    },
    notation(dot = points > commas): Partial<TextNotation> {
      const kinds = (['text', 'number', 'empty'] as const).filter(kind => quoted[kind] > 0)
      return {
        ...(dot && { point: true }),
        ...(years > days && { yearFirst: true }),
        ...(kinds.length > 0 && { quoted: kinds }),
      }
    },
  }
}

/** Says when the text has more rows or columns than a sheet. A long one is read a little at a time. */
export async function readCsv(bytes: Uint8Array, options: CsvOptions = {}): Promise<ReadWorkbook> {
  const breath = createBreath()
  const encoding = options.encoding ?? guessEncoding(bytes)
  const { text, named } = withoutDelimiterLine(decodeCsv(bytes, encoding))
  const sheet = newSheet(_t('Varaq{n}', { n: 1 }))
  const cells = createCellMap()
  const delimiter = options.delimiter ?? named ?? guessDelimiter(text)
  const rows: string[][] = []
  const guess = createDotGuess()
  const marks = createMarkCount(delimiter)
  let columns = 0
  /** As many as are filled. */
  let filled = 0
  for (const row of csvRows(text, delimiter)) {
    rows.push(row)
    columns = Math.max(columns, row.length)
    filled = Math.max(filled, row.findLastIndex(field => !isEmpty(field)) + 1)
    for (const field of row) {
      marks.see(field)
      guess.see(fieldText(field))
    }
    await breath()
  }
  const dot = options.dot ?? guess.dot()
  const notation: TextNotation = {
    encoding,
    delimiter,
    ...(/^(?:\xef\xbb\xbf|\xff\xfe|\xfe\xff)/.test(String.fromCharCode(...bytes.subarray(0, 3))) && {
      mark: true,
    }),
    ...(named && { named: true }),
    ...marks.notation(dot),
    ...(!text.includes('\r\n') && text.includes('\n') && { unix: true }),
    ...(columns > 1 && rows.find(row => row.every(isEmpty))?.length === 1 && { blank: true }),
    ...endOf(text, rows, delimiter),
  }
  /** As for numbers that are typed, the columns go on to grow. */
  const widths: Record<string, number> = {}
  const read = fieldReader({ ...options, dot }, notation)
  for (const [r, row] of rows.entries()) {
    if (r > MAXR) break
    // A line as long as all others needs no word about its end.
    const last =
      row.length === columns && filled === columns ? -1 : row.findLastIndex(field => !isEmpty(field))
    for (const [c, field] of row.entries()) {
      if (isEmpty(field) || c > MAXC) continue
      const cell = read(field)
      const { v: of = '', r: came } = cell
      cells.put(r, c, c === last ? { ...cell, r: { ...came, of, behind: row.length - 1 - c } } : cell)
      const width = widthOf(fieldText(field).trim(), typeof literal(of) === 'number')
      if (width > (sheet.colW[c] ?? 0)) widths[c] = sheet.colW[c] = width
    }
    await breath()
  }
  sheet.cells = cells.cells
  if (Object.keys(widths).length > 0) sheet.grownW = widths
  const fits = rows.length <= MAXR + 1 && columns <= MAXC + 1
  return {
    workbook: { sheets: [sheet], active: 0, names: [], keep: { text: notation } },
    losses: [],
    ...(!fits && { partly: tooLargeText(rows.length, columns) }),
  }
}

function tooLargeText(rows: number, columns: number): string {
  const shown = (count: number): string => String(count).replace(/\B(?=(?:\d{3})+$)/g, '\u00a0')
  return _t(
    'Faylda {rows} qator va {columns} ustun bor, varaqqa esa {maxRows} qator va {maxColumns} ustun sigʻadi. Qolgani ochilmadi.',
    {
      rows: shown(rows),
      columns: shown(columns),
      maxRows: shown(MAXR + 1),
      maxColumns: shown(MAXC + 1),
    },
  )
}
