// The cells of a sheet, straight from its XML. Sheets are by far the largest parts of a workbook, so they are read once, as they
// are unpacked. Nearly all programs write nearly all cells in one notation, which is read sign by sign; whatever is written
// otherwise goes by patterns.
import { colIndex, colName, MAXC, MAXR } from '../../../formula/addresses'
import { dateToSerial } from '../../../formula/serial-dates'
import { attributeOf, unescaped } from '../../../office/tags'
import type { CellArea } from '../../../workbook/workbook'
import { type WhatIfTable, whatIfFormula } from '../../formulas/what-if'
import type { LineFormat } from '../../looks/line-looks'
import type { SheetRow } from '../cells/rows-ahead'
import type { RawCell, RawSheet } from '../raw-book'
import { areaOf } from '../sheet-sizes'
import { readText, signsOf, withoutCdata, type XmlText } from './xml-texts'

export interface CellSources {
  /** The texts that cells name by number. */
  strings: readonly XmlText[]
  /** Codes of number formats, by the numbers of cell formats. */
  codes: readonly (string | undefined)[]
  /** Set when a cell names a text that isn't there. */
  lacksTexts?: true
}

/** Rows, and cells with all that is in them. The end of a cell isn't looked for behind the next one: it may have none. */
const TAGS =
  /<(?:\w+:)?(?:row(?=[\s/>])([^>]*)|c(?=[\s/>])([^>]*?)(?:\/>|>([^<]*(?:<(?!(?:\w+:)?c[\s/>])[^<]*)*?)<\/(?:\w+:)?c\s*>))/g
/**
 * Serves rows and cells alike: a row's r="12" has no letters, so the first group may be empty. The
 * blank or start before the name keeps out attributes that merely end in the same letter.
 */
const PLACE = /(?:^|\s)r\s*=\s*["']([A-Z]*)(\d+)["']/
const FORMAT = /(?:^|\s)s\s*=\s*["'](\d+)["']/
const TYPE = /(?:^|\s)t\s*=\s*["'](\w+)["']/
const VALUE = /<(?:\w+:)?v(?:\s[^>]*)?>([\s\S]*?)<\/(?:\w+:)?v\s*>/
const FORMULA = /<(?:\w+:)?f(?=[\s/>])([^>]*?)(?:\/>|>([\s\S]*?)<\/(?:\w+:)?f\s*>)/
const INLINE = /<(?:\w+:)?is(?:\s[^>]*)?>([\s\S]*?)<\/(?:\w+:)?is\s*>/
const isOn = (value: string | undefined): boolean => value === '1' || value === 'true'

const USUAL = '<c r="'
const [SPACE, QUOTE, SLASH, EQUALS, END] = [32, 34, 47, 61, 62]
const [MINUS, POINT, ZERO, NINE, A, Z] = [45, 46, 48, 57, 65, 90]
/** The names of elements and attributes. */
const [C, F, R, S, T] = [99, 102, 114, 115, 116]

export interface RowReader {
  /** Reads whole rows, from one place in the text to another. */
  read(text: string, from: number, end: number): SheetRow[]
  /** The formats of whole rows, so far. */
  readonly formats: LineFormat[]
  /** The sizes of rows, and how far the cells reach. */
  readonly sheet: Pick<RawSheet, '!rows' | '!ref'>
}

/**
 * The state lives as long as the reader and carries over from one `read` to the next: the current
 * row, shared formulas, and areas that reach further down. One reader therefore serves one sheet,
 * and its pieces have to come in the order of the file.
 */
export function createRowReader(sources: CellSources): RowReader {
  const { codes } = sources
  const sizes: NonNullable<RawSheet['!rows']> = []
  const formats: LineFormat[] = []
  // Filled by the first cell of a group that has a text. Unlike `arrays` and `whatIf`, groups
  // aren't dropped with passing rows, as copies name them only by number and don't say where they
  // end.
  const groups = new Map<string, NonNullable<RawCell['shared']>>()
  let arrays: ({ ref: string } & CellArea)[] = []
  let whatIf: WhatIfTable[] = []
  let [r, c] = [-1, -1]
  let [last, lastColumn] = [-1, -1]
  let rows: SheetRow[] = []
  let row: RawCell[] = []

  const endRow = (): void => {
    if (row.length === 0) return
    // Some scripts count from nought on.
    if (r >= 0 && r <= MAXR) {
      lastColumn = Math.max(lastColumn, row.length - 1)
      // The cells of an array show its results, which the first of them has to know.
      const until = arrays.reduce((end, { r2 }) => Math.max(end, r2), r)
      // With an array over A1:A3, row 0 is handed over with `until` 2, which tells the receiver
      // that rows up to 2 belong to its results.
      rows.push(until > r ? { r, row, until } : { r, row })
    }
    row = []
  }

  // The row before has to be ended first, while `r` and `arrays` still speak of it. Only then are
  // areas dropped that end above the new row, which counts on rows coming from top to bottom.
  const beginRow = (next: number): void => {
    endRow()
    r = next
    c = -1
    if (r <= MAXR) last = Math.max(last, r)
    if (arrays.length > 0) arrays = arrays.filter(({ r2 }) => r2 >= r)
    if (whatIf.length > 0) whatIf = whatIf.filter(({ area }) => area.r2 >= r)
  }

  const formulaOf = (cell: RawCell, attributes: string, text: string | undefined): void => {
    const type = attributes.includes('t=') ? attributeOf(attributes, 't') : ''
    const formula = text && signsOf(text)
    if (type === 'array' && formula) {
      // Without a `ref` the array is the cell itself: column 1 in row 4 gives B5. An array of one
      // cell has no colon and isn't kept in `arrays`, since no other cell can lie in it.
      const ref = attributeOf(attributes, 'ref') ?? `${colName(c)}${r + 1}`
      const area = ref.includes(':') && areaOf(ref)
      if (area) arrays.push({ ref, ...area })
      cell.F = ref
    }
    if (type === 'dataTable') {
      const table = whatIfTable(attributes)
      if (table) whatIf.push(table)
    }
    // The first cell of a group keeps its own formula and gets no `shared`. Later ones point to
    // it, text or not, and it brings along the place from which their references have to be
    // shifted.
    if (type === 'shared') {
      const group = attributeOf(attributes, 'si') ?? ''
      const first = groups.get(group)
      if (first) cell.shared = first
      else if (formula) groups.set(group, { formula, r, c })
    }
    if (formula) cell.f = formula
  }

  // Expects `r` and `c` to be set already. The cell starts as an empty one and stays so unless a
  // value is found; columns passed over remain holes in `row`.
  const begin = (format: number | undefined): RawCell => {
    const cell: RawCell = { t: 'z', v: undefined, format }
    const code = format === undefined ? undefined : codes[format]
    if (code) cell.z = code
    row[c] = cell
    return cell
  }

  const finish = (cell: RawCell): void => {
    for (const area of arrays) if (isIn(area, r, c)) cell.F = area.ref
    for (const table of whatIf) if (isIn(table.area, r, c)) cell.f = whatIfFormula(table, r, c)
  }

  /** Reads the cell at a place in the notation of nearly all cells. Gives the place behind it; 0 when it is written otherwise. */
  const usualCell = (text: string, from: number): number => {
    // Letters count in base 26 without a nought: AB is 1 * 26 + 2 = 28, thus the place 27 once 1
    // is taken off.
    let at = from + USUAL.length
    let sign = text.charCodeAt(at)
    let column = 0
    for (; sign >= A && sign <= Z; sign = text.charCodeAt(++at)) column = column * 26 + sign - A + 1
    let line = 0
    for (; sign >= ZERO && sign <= NINE; sign = text.charCodeAt(++at)) line = line * 10 + sign - ZERO
    // Up to the call of `beginRow` below, nothing outside this function is changed. Any return of
    // 0 before it is thus free of traces, and `otherCell` can read the same cell anew.
    if (column === 0 || line === 0 || sign !== QUOTE) return 0
    let format: number | undefined
    let type = ''
    // Takes only names of one letter, after a single space and with double quotes. `cm=` and `vm=`
    // fail here on purpose of the notation, and `otherCell` takes care of them.
    while ((sign = text.charCodeAt(++at)) === SPACE) {
      const name = text.charCodeAt(at + 1)
      if (text.charCodeAt(at + 2) !== EQUALS || text.charCodeAt(at + 3) !== QUOTE) return 0
      at += 4
      if (name === S) {
        format = 0
        for (sign = text.charCodeAt(at); sign >= ZERO && sign <= NINE; sign = text.charCodeAt(++at))
          format = format * 10 + sign - ZERO
        if (sign !== QUOTE) return 0
      } else if (name === T) {
        const end = text.indexOf('"', at)
        if (end < 0) return 0
        type = text.slice(at, end)
        at = end
      } else return 0
    }
    const isEmpty = sign === SLASH && text.charCodeAt(at + 1) === END
    let formula: string | undefined
    let attributes = ''
    let value: string | undefined
    if (isEmpty) at += 2
    else {
      if (sign !== END || type === 'inlineStr') return 0
      at++
      if (text.charCodeAt(at + 1) === F) {
        const open = text.indexOf('>', at)
        attributes = text.slice(at + 2, open)
        // Else it is another element.
        if (attributes && attributes.charCodeAt(0) !== SPACE) return 0
        // A copy of a shared formula often has no text. The empty string, unlike undefined, still
        // leads to `formulaOf`, which finds the group by the attributes.
        if (attributes.endsWith('/')) {
          formula = ''
          at = open + 1
        } else {
          const close = text.indexOf('<', open)
          if (!text.startsWith('</f>', close)) return 0
          formula = text.slice(open + 1, close)
          at = close + 4
        }
      }
      if (text.startsWith('<v>', at)) {
        const close = text.indexOf('<', at + 3)
        // The value has to be followed at once by both end tags; a comment or CDATA inside it
        // leads to the slower way.
        if (!text.startsWith('</v></c>', close)) return 0
        value = text.slice(at + 3, close)
        at = close + 8
      } else if (text.startsWith('</c>', at)) at += 4
      else return 0
    }
    if (line - 1 !== r) beginRow(line - 1)
    c = column - 1
    // A cell beyond the last column is passed over, but its end is still returned, or it would be
    // read again by the patterns.
    if (c > MAXC) return at
    const cell = begin(format)
    if (formula !== undefined) formulaOf(cell, attributes, formula)
    // A plain number stays as the file's text in `text`, and `v` remains undefined. That holds
    // only where no formula, array or what-if table is in play; otherwise `setValue` parses it.
    const isAlone = formula === undefined && arrays.length === 0 && whatIf.length === 0
    if (isAlone && value && !type && isShortest(value)) {
      cell.t = 'n'
      cell.text = value
      return at
    }
    if (value !== undefined) setValue(cell, type, value, sources)
    if (arrays.length > 0 || whatIf.length > 0) finish(cell)
    return at
  }

  // A cell without a place stands right of the one before it, in the same row. After `beginRow`
  // that is column 0, because `c` was set to -1.
  const otherCell = (attributes: string, xml: string): void => {
    const place = PLACE.exec(attributes)
    const named = place ? Number(place[2]) - 1 : r
    if (named !== r) beginRow(named)
    c = place ? colIndex(place[1] ?? '') : c + 1
    if (c > MAXC) return
    const format = FORMAT.exec(attributes)?.[1]
    const cell = begin(format ? Number(format) : undefined)
    if (xml) {
      const content = withoutCdata(xml)
      const formula = FORMULA.exec(content)
      if (formula) formulaOf(cell, formula[1] ?? '', formula[2])
      const type = TYPE.exec(attributes)?.[1]
      const inline = type === 'inlineStr' ? INLINE.exec(content)?.[1] : undefined
      const value = VALUE.exec(content)?.[1]
      if (inline !== undefined) setText(cell, readText(inline))
      else if (value !== undefined) setValue(cell, type, value, sources)
      // This has to come before `finish`, which gives `F` to the other cells of an array too: here
      // only the cell that holds the array's formula has it.
      if (attributes.includes('cm=') && cell.F) cell.D = true
      if (attributes.includes('vm=')) cell.behind = attributeOf(attributes, 'vm')
    }
    finish(cell)
  }

  return {
    read(text, from, end) {
      rows = []
      for (let at = from; at < end; ) {
        const isCell = text.charCodeAt(at + 1) === C && text.charCodeAt(at + 3) === R
        const next = isCell && text.startsWith(USUAL, at) ? usualCell(text, at) : 0
        if (next > 0) {
          at = next
          continue
        }
        TAGS.lastIndex = at
        const tag = TAGS.exec(text)
        // The pattern searches ahead past anything between, so it may find a tag behind `end`.
        // That one isn't part of this piece.
        if (!tag || tag.index >= end) break
        at = TAGS.lastIndex
        const [, newRow, attributes = '', content = ''] = tag
        // For a row the first group is a string, if an empty one; for a cell it is undefined.
        if (newRow === undefined) otherCell(attributes, content)
        else {
          const place = PLACE.exec(newRow)
          beginRow(place ? Number(place[2]) - 1 : r + 1)
          if (newRow) rowLook(newRow, r, sizes, formats)
        }
      }
      // End tags of rows aren't looked at: a row ends when the next begins, or here. One split
      // over two calls would come out as two rows.
      endRow()
      return rows
    },
    formats,
    // Worked out on each access, so it is complete only after the last `read`. With `lastColumn` 2
    // and `last` 9 it gives A1:C10.
    get sheet() {
      const isFilled = last >= 0 && lastColumn >= 0
      return { '!rows': sizes, ...(isFilled && { '!ref': `A1:${colName(lastColumn)}${last + 1}` }) }
    },
  }
}

const isIn = ({ r1, c1, r2, c2 }: CellArea, r: number, c: number): boolean =>
  r >= r1 && r <= r2 && c >= c1 && c <= c2

/**
 * Whether a number is written as the suite itself would write it: neither longer nor with an exponent. Nearly all are, and needn't
 * be read.
 */
function isShortest(number: string): boolean {
  const { length } = number
  const begin = number.charCodeAt(0) === MINUS ? 1 : 0
  if (length > 15 || begin === length) return false
  let point = length
  for (let at = begin; at < length; at++) {
    const sign = number.charCodeAt(at)
    if (sign === POINT && point === length) point = at
    else if (!(sign >= ZERO && sign <= NINE)) return false
  }
  const isWhole = point === length
  const last = number.charCodeAt(length - 1)
  // Turns away ".5", "5." and "1.50", whereas the whole number "100" may end in noughts.
  if (point === begin || last === POINT || (last === ZERO && !isWhole)) return false
  // A nought stands alone or right before the point, and very small numbers have an exponent.
  if (number.charCodeAt(begin) !== ZERO) return true
  // "0.5" and "0.00001" pass; "007", "-0" and "0.000001" don't, and are parsed instead.
  return isWhole ? number === '0' : point === begin + 1 && !number.startsWith('00000', point + 1)
}

function whatIfTable(attributes: string): WhatIfTable | undefined {
  const get = (name: string): string | undefined => attributeOf(attributes, name)
  const [area, first, second] = [areaOf(get('ref')), get('r1'), get('r2')]
  // The inputs' values stand in the row above and the column to the left, so an area that begins
  // in the first row or column can't be a table.
  if (!area || area.r1 < 1 || area.c1 < 1 || !first) return undefined
  if (isOn(get('dt2D'))) return { area, row: first, column: second }
  return isOn(get('dtr')) ? { area, row: first } : { area, column: first }
}

function setText(cell: RawCell, { text, parts }: XmlText): void {
  cell.t = 's'
  cell.v = text
  if (parts) cell.r = parts
}

function setValue(cell: RawCell, type: string | undefined, value: string, sources: CellSources): void {
  // An empty value leaves the cell empty. Without this, Number('') would be 0 and the cell would
  // show the first of the shared texts. Only a result that is a text may be empty.
  if (value === '' && type !== 'str' && type !== 'inlineStr') return
  switch (type) {
    case 's': {
      const number = Number(value)
      const text = sources.strings[number]
      if (!text) {
        sources.lacksTexts = true
        return
      }
      setText(cell, text)
      cell.string = number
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
      // Noon is 12 * 3600 / 86,400 = 0.5 on top of the day's number. A value that doesn't begin
      // with a full date leaves the cell empty.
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
  sizes: NonNullable<RawSheet['!rows']>,
  formats: LineFormat[],
): void {
  // `includes` is only a quick sieve: "ht=" is also the end of "customHeight=", so `height` may
  // still be undefined after it.
  const height = attributes.includes('ht=') ? attributeOf(attributes, 'ht') : undefined
  const hidden = attributes.includes('hidden=') && isOn(attributeOf(attributes, 'hidden'))
  const isFixed = height !== undefined && isOn(attributeOf(attributes, 'customHeight'))
  const level = attributes.includes('outlineLevel=') ? Number(attributeOf(attributes, 'outlineLevel')) : 0
  if (r <= MAXR && (height || hidden || level > 0))
    sizes[r] = {
      ...(height && { hpt: Number(height) }),
      ...(height && (isFixed ? { fixed: true as const } : { fitted: true as const })),
      ...(hidden && { hidden }),
      ...(level > 0 && { level }),
    }
  if (!attributes.includes('customFormat=') || !isOn(attributeOf(attributes, 'customFormat'))) return
  const format = Number(FORMAT.exec(attributes)?.[1] ?? 0)
  // Neighbouring rows of one format join into one entry: rows 3, 4 and 5 give first 3 and last 5.
  // A gap or another format begins a new one.
  const before = formats.at(-1)
  if (before?.format === format && before.last === r - 1) before.last = r
  else formats.push({ first: r, last: r, format })
}
