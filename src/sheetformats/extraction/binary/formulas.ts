// What the library gets wrong in the formulas of old binary workbooks. It takes sheets of other files for the workbook's own
// and whole columns for areas, and knows nothing of what-if tables.
import { addr } from '../../../formula/addresses'
import { bytesOf } from '../../../office/binary/bytes'
import { bracketed, sheetElsewhere } from '../../formulas/other-files'
import type { WhatIfTable } from '../../formulas/what-if'
import { type ToldFormulas, toldFormulas } from '../../xls/told-formulas'
import { fillTable } from '../cells/what-if'
import type { RawBook, RawCell } from '../raw-book'

const [BOOK, SHEET, TABLE, BEGINNING, FORMULA] = [0x01ae, 0x0085, 0x0236, 0x0809, 0x0006]

/** What the library says of a sheet that the file doesn't tell. */
const NOWHERE = /\bSH33TJSERR\w!\$?[A-Z]+\$?\d+(?::\$?[A-Z]+\$?\d+)?/g

/** Old sheets end with row 65536 and column IV: an area from edge to edge stands for whole columns or rows. */
const withWholeLines = (formula: string): string =>
  /\$65536|\$IV/.test(formula)
    ? formula.replace(
        /"[^"]*"|(?<![\w$])(?:(\$?[A-Z]{1,2})\$1:(\$?[A-Z]{1,2})\$65536|\$A(\$?\d+):\$IV(\$?\d+))(?!\d)/g,
        (whole, c1?: string, c2?: string, r1?: string, r2?: string) =>
          c1 ? `${c1}:${c2}` : r1 ? `${r1}:${r2}` : whole,
      )
    : formula

/** What the library puts in the place of what it doesn't know. */
const UNTOLD = /\bundefined\b|SH33TJS|^$/

/**
 * Puts whole columns, the names of other files and the formulas of what-if tables into cells and names. False when there are
 * formulas that nobody can tell: their cells keep the values alone.
 */
export function mendFormulas(book: RawBook, { elsewhere, tables, told }: BinaryFormulas): boolean {
  const untold: RawCell[] = []
  const withFiles = (formula: string): string =>
    formula.replace(/'((?:[^']|'')*)'!/g, (whole, name: string) => {
      const found = elsewhere.get(name.replaceAll("''", "'"))
      return found ? sheetElsewhere(found.file, found.sheet) : whole
    })
  const mended = (formula: string): string =>
    withWholeLines(elsewhere.size > 0 ? withFiles(formula) : formula).replace(NOWHERE, '#REF!')
  for (const [i, name] of book.SheetNames.entries()) {
    const data = book.Sheets[name]?.['!data'] ?? []
    data.forEach((row, r) => {
      row?.forEach((cell, c) => {
        if (cell?.f === undefined) return
        const formula = mended(cell.f)
        if (!UNTOLD.test(formula)) cell.f = formula
        else {
          cell.f = told?.ofCell(i, r, c)
          if (!cell.f) untold.push(cell)
        }
      })
    })
    for (const table of tables[i] ?? []) fillTable(table, data)
  }
  for (const [i, name] of (book.Workbook?.Names ?? []).entries())
    if (typeof name.Ref === 'string')
      name.Ref = UNTOLD.test(name.Ref) ? (told?.ofName(i) ?? '#REF!') : mended(name.Ref)
  return untold.every(({ f }) => f)
}

export interface BinaryFormulas {
  /** The records, where sheets of other files have names by which they can be told apart; none when there are none. */
  stream?: Uint8Array
  /** What these names stand for: file and sheet as formulas name them. */
  elsewhere: ReadonlyMap<string, { file: string; sheet: string }>
  /** By the places of sheets. */
  tables: readonly WhatIfTable[][]
  /** Tells formulas that the library gets wrong. */
  told?: ToldFormulas
}

/** The heading of a column as a name for its cells. The library doesn't open files with any. */
const HEADING = 0x18
/** They begin behind their length. */
const TOKENS = 22

/** Where the records of formulas say how long these are: those of cells, areas and names. In damaged ones the library goes astray. */
const LENGTHS = new Map([
  ...[FORMULA, 0x0206, 0x0406].map(kind => [kind, TOKENS - 2] as const),
  ...[0x0021, 0x0221].map(kind => [kind, 12] as const),
  ...[0x0018, 0x0218].map(kind => [kind, 4] as const),
  [0x04bc, 8],
])

/**
 * What else keeps it busy: a theme, which lies packed in its record from a place on and is left out of sound files as well, a text
 * of much older files, and a list of sheets without its count. It steps over records of no kind.
 */
const [THEME, OLD_TEXT, SHEETS, NO_KIND] = [0x0896, 0x0007, 0x0017, 0xff]
const PACKED = 16

/** `hide` keeps formulas from the library that it may have failed at, or all those of a damaged file, and its theme. */
export function readBinaryFormulas(records: Uint8Array, hide?: 'headings' | 'all'): BinaryFormulas {
  const view = new DataView(records.buffer, records.byteOffset, records.byteLength)
  const starts: number[] = []
  const tables: WhatIfTable[][] = []
  const elsewhere: [number, SheetName][] = []
  const told = toldFormulas(bytesOf(records))
  /** Places of two bytes, the lengths of formulas or the beginning of a theme, without which the library passes these over. */
  const hidden: number[] = []
  const dropped: number[] = []
  let sheet = -1
  for (let at = 0; at + 4 <= records.length; ) {
    const [kind, size, start] = [view.getUint16(at, true), view.getUint16(at + 2, true), at + 4]
    if (start + size > records.length) break
    if (kind === SHEET) starts.push(view.getUint32(start, true))
    // Charts have a beginning of their own inside a sheet.
    if (kind === BEGINNING && starts.includes(at)) sheet = starts.indexOf(at)
    if (kind === TABLE && size >= 16) (tables[sheet] ??= []).push(whatIf(view, start, size))
    if (kind === BOOK && size > 4)
      for (const name of sheetNames(records, start, size)) elsewhere.push([elsewhere.length, name])
    const length = hide === 'all' ? LENGTHS.get(kind) : undefined
    const isTrap = kind === THEME || kind === OLD_TEXT || (kind === SHEETS && size < 2)
    if (hide === 'all' && (isTrap || (length !== undefined && length + 2 > size))) dropped.push(at)
    else if (length !== undefined) hidden.push(start + length)
    else if (kind === THEME && size > PACKED + 2) hidden.push(start + PACKED)
    if (
      hide === 'headings' &&
      kind === FORMULA &&
      sheet >= 0 &&
      records.subarray(start + TOKENS, start + size).includes(HEADING)
    ) {
      const [r, c] = [view.getUint16(start, true), view.getUint16(start + 2, true)]
      if (!told.ofCell(sheet, r, c)) hidden.push(start + TOKENS - 2)
    }
    at = start + size
  }
  const isChanged = elsewhere.length + hidden.length + dropped.length > 0
  const marked = isChanged ? Uint8Array.from(records) : undefined
  for (const at of dropped) marked?.fill(NO_KIND, at, at + 2)
  for (const at of hidden) marked?.fill(0, at, at + 2)
  const known = new Map(
    elsewhere.flatMap(([number, { at, step, file, sheet }]) => {
      const mark = markFor(number, sheet.length)
      if (!mark || !marked) return []
      for (let i = 0; i < mark.length; i++) marked[at + i * step] = mark.charCodeAt(i)
      if (step === 2) for (let i = 0; i < mark.length; i++) marked[at + i * step + 1] = 0
      return [[mark + sheet.slice(mark.length), { file, sheet }] as const]
    }),
  )
  return { ...(marked && { stream: marked }), elsewhere: known, tables, told }
}

function whatIf(view: DataView, at: number, size: number): WhatIfTable {
  const flags = view.getUint16(at + 6, true)
  // Some programs write long numbers of rows here.
  const wide = size > 16 ? 4 : 2
  const cell = (from: number): string =>
    addr(
      wide === 4 ? view.getUint32(from, true) : view.getUint16(from, true),
      view.getUint16(from + wide, true),
    )
  const first = cell(at + 8)
  const area = {
    r1: view.getUint16(at, true),
    r2: view.getUint16(at + 2, true),
    c1: view.getUint8(at + 4),
    c2: view.getUint8(at + 5),
  }
  if (flags & 8) return { area, row: first, column: cell(at + 10 + wide) }
  return flags & 4 ? { area, row: first } : { area, column: first }
}

interface SheetName {
  /** Where the name begins, and how many bytes each sign takes. */
  at: number
  step: 1 | 2
  file: string
  sheet: string
}

/** The sheets that the workbook knows of another file. */
function sheetNames(records: Uint8Array, start: number, size: number): SheetName[] {
  const end = start + size
  const read = (at: number): { text: string; at: number; step: 1 | 2; next: number } => {
    const length = (records[at] ?? 0) | ((records[at + 1] ?? 0) << 8)
    const step = (records[at + 2] ?? 0) & 1 ? 2 : 1
    let text = ''
    for (let i = 0; i < length; i++) {
      const place = at + 3 + i * step
      text += String.fromCharCode((records[place] ?? 0) | (step === 2 ? (records[place + 1] ?? 0) << 8 : 0))
    }
    return { text, at: at + 3, step, next: at + 3 + length * step }
  }
  const path = read(start + 2)
  const file = bracketed(pathOf(path.text))
  const found: SheetName[] = []
  for (let at = path.next; at + 3 < end; ) {
    const { text, next, ...place } = read(at)
    if (text) found.push({ ...place, file, sheet: text })
    at = next
  }
  return found
}

/** Signs for folders in paths. */
const FOLDERS: Readonly<Record<string, string>> = { '\x02': '\\', '\x03': '\\', '\x04': '..\\' }

function pathOf(text: string): string {
  const path = text.startsWith('\x01') ? text.slice(1) : text
  // A long address comes with its length, a drive with its letter.
  if (path.startsWith('\x05')) return path.slice(2)
  // A server stands behind an "@" in the place of the letter.
  const onDrive = path.startsWith('\x01')
    ? `${path.charAt(1) === '@' ? '\\\\' : `${path.charAt(1)}:\\`}${path.slice(2)}`
    : path
  return onDrive.replace(/[^ -\uffff]/g, sign => FOLDERS[sign] ?? '')
}

/** Signs that no sheet's name can begin with. */
const FIRST = 0x0e
const SIGNS = 0x20 - FIRST

/** A beginning for the name of a sheet elsewhere, as long as the name has room for. */
function markFor(number: number, room: number): string | undefined {
  if (number < SIGNS && room === 1) return String.fromCharCode(FIRST + number)
  if (room < 2 || number >= SIGNS * SIGNS) return undefined
  return String.fromCharCode(FIRST + Math.floor(number / SIGNS), FIRST + (number % SIGNS))
}
