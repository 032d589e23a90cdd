// A sheet as delimited text: what its cells read when they are edited, and the values of formulas. Read again, it
// gives the same values.
import { isFormula } from '../../sheet/model/cells'
import type { Evaluation } from '../../sheet/model/evaluation/evaluation'
import { literal, rawText } from '../../sheet/model/values/literal'
import { rawForEdit } from '../../sheet/model/values/typed-input'
import type { TextNotation, Workbook } from '../../sheet/model/workbook'
import { type Place, placesByRow } from '../write/places'
import { encode } from './encodings'
import { readField } from './fields'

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
  const { encoding, delimiter, mark, named, point } = keep?.text ?? USUAL
  const sheet = sheets[si]
  const rows: string[][] = []
  let columns = 0
  if (sheet)
    placesByRow(sheet, si, evaluation).forEach((places, r) => {
      const row: string[] = []
      for (const place of places) {
        const field = fieldOf(place, () => evaluation.value(si, r, place.c), point)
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
  const text = `${named ? `sep=${delimiter}\r\n` : ''}${lines.map(line => `${line}\r\n`).join('')}`
  // A letter such as ʻ has no place in old encodings.
  return encode(mark ? `\ufeff${text}` : text, encoding) ?? new TextEncoder().encode(`\ufeff${text}`)
}

function fieldOf(
  { cell, spilled }: Place,
  computed: () => ReturnType<Evaluation['value']>,
  point: boolean | undefined,
): string {
  const raw = cell?.v ? (isFormula(cell.v) ? rawText(computed()) : cell.v) : rawText(spilled)
  const value = literal(raw)
  if (typeof value !== 'string') {
    const text = rawForEdit({ v: raw, s: cell?.s })
    return point && /^-?\d+,\d+$/.test(text) ? text.replace(',', '.') : text
  }
  // A text that would come back as something else is marked as one.
  return literal(readField(value).v) === value ? value : `'${value}`
}
