// The cells of a sheet, straight from its XML. Sheets are by far the largest parts of a workbook, so they are read once, sign
// by sign where it pays, and never by the library.
import { colIndex, colName, MAXC, MAXR } from '../../../formula/addresses'
import { dateToSerial } from '../../../formula/serial-dates'
import { attributeOf, unescaped } from '../../../ooxml/tags'
import type { LineFormat } from '../../line-looks'
import type { LibraryCell, LibrarySheet } from '../library'

export interface CellSources {
  /** The texts that cells name by number, and their XML. */
  strings: readonly { t?: string; r?: string }[]
  /** Codes of number formats, by the numbers of cell formats. */
  codes: readonly (string | undefined)[]
}

/** Rows, and cells with all that is in them. */
const TAGS = /<(?:\w+:)?(?:row(?=[\s/>])([^>]*)|c(?=[\s/>])([^>]*?)(?:\/>|>([\s\S]*?)<\/(?:\w+:)?c\s*>))/g
const PLACE = /(?:^|\s)r\s*=\s*["']([A-Z]*)(\d+)["']/
const FORMAT = /(?:^|\s)s\s*=\s*["'](\d+)["']/
const TYPE = /(?:^|\s)t\s*=\s*["'](\w+)["']/
const VALUE = /<(?:\w+:)?v(?:\s[^>]*)?>([\s\S]*?)<\/(?:\w+:)?v\s*>/
const FORMULA = /<(?:\w+:)?f(?=[\s/>])([^>]*?)(?:\/>|>([\s\S]*?)<\/(?:\w+:)?f\s*>)/
const INLINE = /<(?:\w+:)?is(?:\s[^>]*)?>([\s\S]*?)<\/(?:\w+:)?is\s*>/
const RUN_TEXT = /<(?:\w+:)?t(?:\s[^>]*)?>([\s\S]*?)<\/(?:\w+:)?t\s*>/g
const PHONETIC = /<(?:\w+:)?rPh[\s>][\s\S]*?<\/(?:\w+:)?rPh\s*>/g
const isOn = (value: string | undefined): boolean => value === '1' || value === 'true'

/** "_x000D_" stands for a sign that XML can't hold. */
const textOf = (xml: string): string =>
  unescaped(xml)
    .replace(/_x([\da-f]{4})_/gi, (_, code: string) => String.fromCharCode(Number.parseInt(code, 16)))
    .replaceAll('\r\n', '\n')

/** Puts the cells and the sizes of rows into a sheet, and gives the formats of rows. */
export function readCells(data: string, sheet: LibrarySheet, { strings, codes }: CellSources): LineFormat[] {
  const notes = sheet['!data'] ?? []
  const rows: LibraryCell[][] = []
  const sizes: NonNullable<LibrarySheet['!rows']> = []
  const formats: LineFormat[] = []
  const groups = new Map<string, NonNullable<LibraryCell['shared']>>()
  const arrays: { ref: string; r1: number; c1: number; r2: number; c2: number }[] = []
  let [r, c, lastColumn] = [-1, -1, -1]
  let line: LibraryCell[] = []

  const formulaOf = (cell: LibraryCell, attributes: string, text: string | undefined): void => {
    const type = attributes && attributeOf(attributes, 't')
    const formula = text && textOf(text)
    if (type === 'array' && formula) {
      const ref = attributeOf(attributes, 'ref') ?? `${colName(c)}${r + 1}`
      const [start, end = start] = ref.split(':').map(corner => PLACE.exec(` r="${corner}"`))
      if (start && end && ref.includes(':'))
        arrays.push({
          ref,
          ...{ r1: Number(start[2]) - 1, c1: colIndex(start[1] ?? '') },
          ...{ r2: Number(end[2]) - 1, c2: colIndex(end[1] ?? '') },
        })
      cell.F = ref
    }
    if (type === 'shared') {
      const group = attributeOf(attributes, 'si') ?? ''
      const first = groups.get(group)
      if (first) cell.shared = first
      else if (formula) groups.set(group, { formula, r, c })
    }
    if (formula) cell.f = formula
  }

  TAGS.lastIndex = 0
  for (let tag = TAGS.exec(data); tag; tag = TAGS.exec(data)) {
    const [, row, attributes, content = ''] = tag
    if (attributes === undefined) {
      const place = PLACE.exec(row ?? '')
      r = place ? Number(place[2]) - 1 : r + 1
      c = -1
      line = []
      if (r <= MAXR) rows[r] = line
      if (row) rowLook(row, r, sizes, formats)
      continue
    }
    const place = PLACE.exec(attributes)
    if (place) {
      c = colIndex(place[1] ?? '')
      const named = Number(place[2]) - 1
      if (named !== r) {
        r = named
        line = rows[r] ?? []
        if (r <= MAXR) rows[r] = line
      }
    } else c++
    if (c > MAXC) continue
    if (c > lastColumn) lastColumn = c
    const cell: LibraryCell = { t: 'z' }
    const format = FORMAT.exec(attributes)
    if (format) {
      cell.format = Number(format[1])
      const code = codes[cell.format]
      if (code) cell.z = code
    }
    line[c] = cell
    if (!content) continue
    // Nearly all cells hold a value and nothing else.
    const isPlain = content.startsWith('<v>') && content.indexOf('<', 3) === content.length - 4
    const formula = isPlain ? null : FORMULA.exec(content)
    if (formula) formulaOf(cell, formula[1] ?? '', formula[2])
    const value = isPlain ? content.slice(3, -4) : VALUE.exec(content)?.[1]
    const type = TYPE.exec(attributes)?.[1]
    setValue(cell, type ?? 'n', value, content, strings)
    if (formula && !type && cell.t === 'z') Object.assign(cell, { t: 'n', v: 0 })
    if (attributes.includes('cm=') && cell.F) cell.D = true
  }
  for (const { ref, r1, c1, r2, c2 } of arrays)
    for (let row = r1; row <= Math.min(r2, rows.length - 1); row++)
      for (let column = c1; column <= c2; column++) {
        const covered = rows[row]?.[column]
        if (covered) covered.F = ref
      }
  notes.forEach((cells, row) => {
    cells?.forEach((note, column) => {
      if (!note.c) return
      rows[row] ??= []
      const cell = (rows[row][column] ??= { t: 'z' })
      cell.c = note.c
    })
  })
  sheet['!data'] = rows
  sheet['!rows'] = sizes
  if (rows.length > 0 && lastColumn >= 0) sheet['!ref'] = `A1:${colName(lastColumn)}${rows.length}`
  return formats
}

function setValue(
  cell: LibraryCell,
  type: string,
  value: string | undefined,
  content: string,
  strings: CellSources['strings'],
): void {
  if (type === 'inlineStr') {
    const text = INLINE.exec(content)?.[1]
    if (text === undefined) return
    cell.t = 's'
    cell.v = [...text.replace(PHONETIC, '').matchAll(RUN_TEXT)].map(([, part = '']) => textOf(part)).join('')
    cell.r = text
    return
  }
  if (value === undefined || (value === '' && type !== 'str')) return
  switch (type) {
    case 's': {
      const text = strings[Number(value)]
      if (!text) return
      cell.t = 's'
      cell.v = text.t ?? ''
      if (text.r) cell.r = text.r
      return
    }
    case 'str':
      cell.t = 's'
      cell.v = textOf(value)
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
  if (r <= MAXR && (height || hidden))
    sizes[r] = { ...(height && { hpt: Number(height) }), ...(hidden && { hidden }) }
  if (!attributes.includes('customFormat=') || !isOn(attributeOf(attributes, 'customFormat'))) return
  const format = Number(FORMAT.exec(attributes)?.[1] ?? 0)
  const before = formats.at(-1)
  if (before?.format === format && before.last === r - 1) before.last = r
  else formats.push({ first: r, last: r, format })
}
