// The cells of a sheet, straight from its XML. Sheets are by far the largest parts of a workbook, so they are read once, sign
// by sign where it pays, and never by the library.
import { colIndex, colName, MAXC, MAXR } from '../../../formula/addresses'
import { dateToSerial } from '../../../formula/serial-dates'
import { attributeOf, unescaped } from '../../../office/tags'
import type { CellArea } from '../../../workbook/workbook'
import { type WhatIfTable, whatIfFormula } from '../../formulas/what-if'
import type { LineFormat } from '../../looks/line-looks'
import type { LibraryCell, LibrarySheet } from '../library'
import { areaOf } from '../sheet-sizes'
import { readText, signsOf, type XmlText } from './xml-texts'

export interface CellSources {
  /** The texts that cells name by number. */
  strings: readonly XmlText[]
  /** Codes of number formats, by the numbers of cell formats. */
  codes: readonly (string | undefined)[]
}

/** Rows, and cells with all that is in them. */
const TAGS = /<(?:\w+:)?(?:row(?=[\s/>])([^>]*)|c(?=[\s/>])([^>]*?)(?:\/>|>([\s\S]*?)<\/(?:\w+:)?c\s*>))/g
const ROW = /<(?:\w+:)?row(?=[\s/>])([^>]*)/g
const CELL = /<(?:\w+:)?c(?=[\s/>])([^>]*)/g
/** The attributes of nearly all cells: place, format and type. */
const USUAL = /^ r="([A-Z]+)(\d+)"(?: s="(\d+)")?(?: t="(\w+)")?$/
const PLACE = /(?:^|\s)r\s*=\s*["']([A-Z]*)(\d+)["']/
const FORMAT = /(?:^|\s)s\s*=\s*["'](\d+)["']/
const TYPE = /(?:^|\s)t\s*=\s*["'](\w+)["']/
const VALUE = /<(?:\w+:)?v(?:\s[^>]*)?>([\s\S]*?)<\/(?:\w+:)?v\s*>/
const FORMULA = /<(?:\w+:)?f(?=[\s/>])([^>]*?)(?:\/>|>([\s\S]*?)<\/(?:\w+:)?f\s*>)/
const INLINE = /<(?:\w+:)?is(?:\s[^>]*)?>([\s\S]*?)<\/(?:\w+:)?is\s*>/
const isOn = (value: string | undefined): boolean => value === '1' || value === 'true'

export interface RowsRead {
  /** The formats of whole rows. */
  formats: LineFormat[]
  /** The cells row by row, each read when its turn comes: all of them at once would take many times their XML. */
  rows: () => Generator<{ r: number; row: LibraryCell[] }>
}

/** Puts the sizes of rows into a sheet, and how far its cells reach. */
export function readRows(data: string, sheet: LibrarySheet, sources: CellSources): RowsRead {
  const sizes: NonNullable<LibrarySheet['!rows']> = []
  const formats: LineFormat[] = []
  let [r, last, lastColumn] = [-1, -1, -1]
  let before = -1
  const endRow = (end: number): void => {
    if (before >= 0) lastColumn = Math.max(lastColumn, lastCellOf(data, before, end))
  }
  ROW.lastIndex = 0
  for (let tag = ROW.exec(data); tag; tag = ROW.exec(data)) {
    endRow(tag.index)
    const [, attributes = ''] = tag
    const place = PLACE.exec(attributes)
    r = place ? Number(place[2]) - 1 : r + 1
    before = r <= MAXR ? ROW.lastIndex : -1
    if (before >= 0) last = Math.max(last, r)
    if (attributes) rowLook(attributes, r, sizes, formats)
  }
  endRow(data.length)
  sheet['!rows'] = sizes
  if (last >= 0 && lastColumn >= 0) sheet['!ref'] = `A1:${colName(lastColumn)}${last + 1}`
  return { formats, rows: () => cellsByRow(data, sources) }
}

/** The column of the last cell in a row; -1 when it has none. */
function lastCellOf(data: string, from: number, end: number): number {
  const at = data.lastIndexOf('<c ', end)
  const place = at >= from && PLACE.exec(data.slice(at, data.indexOf('>', at)))
  if (place) return Math.min(colIndex(place[1] ?? ''), MAXC)
  // Its cells don't say where they stand, or come with a prefix.
  let c = -1
  CELL.lastIndex = from
  for (let tag = CELL.exec(data); tag && tag.index < end; tag = CELL.exec(data)) {
    const named = PLACE.exec(tag[1] ?? '')?.[1]
    c = named ? colIndex(named) : c + 1
  }
  return Math.min(c, MAXC)
}

function* cellsByRow(
  data: string,
  { strings, codes }: CellSources,
): Generator<{ r: number; row: LibraryCell[] }> {
  const groups = new Map<string, NonNullable<LibraryCell['shared']>>()
  let arrays: ({ ref: string } & CellArea)[] = []
  let whatIf: WhatIfTable[] = []
  let [r, c] = [-1, -1]
  let row: LibraryCell[] = []

  const formulaOf = (cell: LibraryCell, attributes: string, text: string | undefined): void => {
    const type = attributes && attributeOf(attributes, 't')
    const formula = text && signsOf(text)
    if (type === 'array' && formula) {
      const ref = attributeOf(attributes, 'ref') ?? `${colName(c)}${r + 1}`
      const area = ref.includes(':') && areaOf(ref)
      if (area) arrays.push({ ref, ...area })
      cell.F = ref
    }
    if (type === 'dataTable') {
      const table = whatIfTable(attributes)
      if (table) whatIf.push(table)
    }
    if (type === 'shared') {
      const group = attributeOf(attributes, 'si') ?? ''
      const first = groups.get(group)
      if (first) cell.shared = first
      else if (formula) groups.set(group, { formula, r, c })
    }
    if (formula) cell.f = formula
  }

  const pattern = new RegExp(TAGS)
  for (let tag = pattern.exec(data); tag; tag = pattern.exec(data)) {
    const [, newRow, attributes, content = ''] = tag
    const usual = attributes === undefined ? null : USUAL.exec(attributes)
    const place = usual ?? PLACE.exec(attributes ?? newRow ?? '')
    const named = place ? Number(place[2]) - 1 : attributes === undefined ? r + 1 : r
    if (attributes === undefined || named !== r) {
      if (row.length > 0 && r <= MAXR) yield { r, row }
      r = named
      c = -1
      row = []
      arrays = arrays.filter(({ r2 }) => r2 >= r)
      whatIf = whatIf.filter(({ area }) => area.r2 >= r)
    }
    if (attributes === undefined) continue
    c = place ? colIndex(place[1] ?? '') : c + 1
    if (c > MAXC) continue
    const cell: LibraryCell = { t: 'z' }
    const format = usual ? usual[3] : FORMAT.exec(attributes)?.[1]
    if (format) {
      cell.format = Number(format)
      const code = codes[cell.format]
      if (code) cell.z = code
    }
    row[c] = cell
    if (content) {
      // Nearly all cells hold a value and nothing else.
      const isPlain = content.startsWith('<v>') && content.indexOf('<', 3) === content.length - 4
      const formula = isPlain ? null : FORMULA.exec(content)
      if (formula) formulaOf(cell, formula[1] ?? '', formula[2])
      const value = isPlain ? content.slice(3, -4) : VALUE.exec(content)?.[1]
      const type = usual ? usual[4] : TYPE.exec(attributes)?.[1]
      setValue(cell, type ?? 'n', value, content, strings)
      if (formula && !type && cell.t === 'z') Object.assign(cell, { t: 'n', v: 0 })
      if (attributes.includes('cm=') && cell.F) cell.D = true
    }
    for (const area of arrays) if (isIn(area, r, c)) cell.F = area.ref
    for (const table of whatIf) if (isIn(table.area, r, c)) cell.f = whatIfFormula(table, r, c)
  }
  if (row.length > 0 && r <= MAXR) yield { r, row }
}

const isIn = ({ r1, c1, r2, c2 }: CellArea, r: number, c: number): boolean =>
  r >= r1 && r <= r2 && c >= c1 && c <= c2

function whatIfTable(attributes: string): WhatIfTable | undefined {
  const get = (name: string): string | undefined => attributeOf(attributes, name)
  const [area, first, second] = [areaOf(get('ref')), get('r1'), get('r2')]
  if (!area || area.r1 < 1 || area.c1 < 1 || !first) return undefined
  if (isOn(get('dt2D'))) return { area, row: first, column: second }
  return isOn(get('dtr')) ? { area, row: first } : { area, column: first }
}

function setText(cell: LibraryCell, { text, parts }: XmlText): void {
  cell.t = 's'
  cell.v = text
  if (parts) cell.r = parts
}

function setValue(
  cell: LibraryCell,
  type: string,
  value: string | undefined,
  content: string,
  strings: CellSources['strings'],
): void {
  const inline = type === 'inlineStr' ? INLINE.exec(content)?.[1] : undefined
  if (inline !== undefined) {
    setText(cell, readText(inline))
    return
  }
  if (value === undefined || (value === '' && type !== 'str' && type !== 'inlineStr')) return
  switch (type) {
    case 's': {
      const text = strings[Number(value)]
      if (text) setText(cell, text)
      return
    }
    // The result of a formula may call itself so, too.
    case 'inlineStr':
    case 'str':
      cell.t = 's'
      cell.v = signsOf(value)
      return
    case 'b':
      cell.t = 'b'
      cell.v = isOn(value.trim())
      return
    case 'e':
      cell.t = 'e'
      cell.v = unescaped(value)
      return
    case 'd': {
      const [, year, month, day, hour = 0, minute = 0, second = 0] =
        /^(\d{4})-(\d\d)-(\d\d)(?:T(\d\d):(\d\d)(?::(\d\d(?:\.\d+)?))?)?/.exec(value) ?? []
      if (!year) return
      cell.t = 'n'
      cell.v =
        dateToSerial(Number(year), Number(month), Number(day)) +
        (Number(hour) * 3600 + Number(minute) * 60 + Number(second)) / 86_400
      return
    }
    default: {
      const number = Number.parseFloat(value)
      if (Number.isNaN(number)) return
      cell.t = 'n'
      cell.v = number
    }
  }
}

function rowLook(
  attributes: string,
  r: number,
  sizes: NonNullable<LibrarySheet['!rows']>,
  formats: LineFormat[],
): void {
  const height = attributes.includes('ht=') ? attributeOf(attributes, 'ht') : undefined
  const hidden = attributes.includes('hidden=') && isOn(attributeOf(attributes, 'hidden'))
  const level = attributes.includes('outlineLevel=') ? Number(attributeOf(attributes, 'outlineLevel')) : 0
  if (r <= MAXR && (height || hidden || level > 0))
    sizes[r] = {
      ...(height && { hpt: Number(height) }),
      ...(height && !isOn(attributeOf(attributes, 'customHeight')) && { fitted: true as const }),
      ...(hidden && { hidden }),
      ...(level > 0 && { level }),
    }
  if (!attributes.includes('customFormat=') || !isOn(attributeOf(attributes, 'customFormat'))) return
  const format = Number(FORMAT.exec(attributes)?.[1] ?? 0)
  const before = formats.at(-1)
  if (before?.format === format && before.last === r - 1) before.last = r
  else formats.push({ first: r, last: r, format })
}
