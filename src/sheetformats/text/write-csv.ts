// A sheet as delimited text: what its cells read when they are edited, and the values of formulas.
import { isFormula } from '../../workbook/cells'
import type { Evaluation } from '../../workbook/evaluation/evaluation'
import { fmtKind } from '../../workbook/values/display'
import { literal, rawText } from '../../workbook/values/literal'
import { rawForEdit } from '../../workbook/values/typed-input'
import { HOURS } from '../../workbook/values/units'
import type { CellStyle, TextNotation, Workbook } from '../../workbook/workbook'
import { type Place, placesByRow } from '../write/cells/places'
import { encode } from './encodings'

/** Fields are quoted wherever a program could take them for two; a decimal comma is safe among others. */
const QUOTED = /[;\t|"\r\n]|^\s|\s$|(?:^|\D),|,(?:\D|$)/

/** What everybody here can open. */
const USUAL: TextNotation = { encoding: 'utf-8', delimiter: ';', mark: true }

/** The content of a file with one sheet: in the notation that the workbook came with, else in the usual one. */
export function writeCsv(
  { sheets, keep }: Workbook,
  si: number,
  evaluation: Evaluation,
): Uint8Array<ArrayBuffer> {
  const notation = keep?.text ?? USUAL
  const { encoding, delimiter, mark, named, unix } = notation
  const end = unix ? '\n' : '\r\n'
  const sheet = sheets[si]
  const rows: string[][] = []
  let columns = 0
  if (sheet)
    placesByRow(sheet, si, evaluation).forEach((places, r) => {
      const row: string[] = []
      for (const place of places) {
        const field = fieldOf(place, () => evaluation.value(si, r, place.c), notation)
        if (field) row[place.c] = field
      }
      if (row.length > 0) rows[r] = row
      columns = Math.max(columns, row.length)
    })
  const written = (field = ''): string =>
    QUOTED.test(field) || field.includes(delimiter) || (columns === 1 && field.includes(','))
      ? `"${field.replaceAll('"', '""')}"`
      : field
  const lines = Array.from(rows, row =>
    Array.from({ length: columns }, (_, c) => written(row?.[c])).join(delimiter),
  )
  const text = `${named ? `sep=${delimiter}${end}` : ''}${lines.map(line => line + end).join('')}`
  // A letter such as ʻ has no place in old encodings.
  return encode(mark ? `\ufeff${text}` : text, encoding) ?? new TextEncoder().encode(`\ufeff${text}`)
}

function fieldOf(
  { cell, spilled }: Place,
  computed: () => ReturnType<Evaluation['value']>,
  { point, yearFirst }: TextNotation,
): string {
  const raw = cell?.v ? (isFormula(cell.v) ? rawText(computed()) : cell.v) : rawText(spilled)
  const value = literal(raw)
  if (typeof value !== 'string') {
    const text =
      withDecimals(value, cell?.s) ?? negativeHours(value, cell?.s) ?? rawForEdit({ v: raw, s: cell?.s })
    if (point && /^-?\d+,\d+$/.test(text)) return text.replace(',', '.')
    return yearFirst ? text.replace(/^(\d\d)\.(\d\d)\.(\d{4})/, '$3-$2-$1') : text
  }
  // A text goes out as it is, also where it reads as a number: an apostrophe would be a part of the data elsewhere.
  return value
}

/** "-16:00" for a shift over midnight that was reckoned the wrong way round, as the cell shows it. */
const negativeHours = (value: unknown, style?: CellStyle): string | undefined =>
  typeof value === 'number' && value < 0 && fmtKind(style) === 'time'
    ? `-${rawForEdit({ v: String(-value), s: { nf: HOURS } })}`
    : undefined

/** A number as it is shown, with its last zeros, unless it has more decimals than that. */
function withDecimals(value: unknown, { fmt, nf, dec = 0 }: CellStyle = {}): string | undefined {
  if (typeof value !== 'number' || fmt !== 'number' || nf || dec === 0) return undefined
  const text = value.toFixed(Math.min(dec, 15))
  return Number(text) === value && !text.includes('e') ? text.replace('.', ',') : undefined
}
