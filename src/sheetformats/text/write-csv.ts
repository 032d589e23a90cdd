// A sheet as delimited text: what its cells read when they are edited, and the values of formulas. Read again, it
// gives the same values.
import { isFormula } from '../../sheet/model/cells'
import type { Evaluation } from '../../sheet/model/evaluation/evaluation'
import { literal, rawText } from '../../sheet/model/values/literal'
import { rawForEdit } from '../../sheet/model/values/typed-input'
import type { Workbook } from '../../sheet/model/workbook'
import { type Place, placesByRow } from '../write/places'
import { readField } from './fields'

/** Fields are quoted wherever a program could take them for two; a decimal comma is safe among others. */
const QUOTED = /[;\t|"\r\n]|^\s|\s$|(?:^|\D),|,(?:\D|$)/

/** The content of a file with one sheet: UTF-8 with its mark, semicolons, CRLF. */
export function writeCsv({ sheets }: Workbook, si: number, evaluation: Evaluation): Uint8Array<ArrayBuffer> {
  const sheet = sheets[si]
  const rows: string[][] = []
  let columns = 0
  if (sheet)
    placesByRow(sheet, si, evaluation).forEach((places, r) => {
      const row: string[] = []
      for (const place of places) {
        const field = fieldOf(place, () => evaluation.value(si, r, place.c))
        if (field) row[place.c] = field
      }
      if (row.length > 0) rows[r] = row
      columns = Math.max(columns, row.length)
    })
  const written = (field = ''): string =>
    QUOTED.test(field) || (columns === 1 && field.includes(',')) ? `"${field.replaceAll('"', '""')}"` : field
  const lines = Array.from(rows, row =>
    Array.from({ length: columns }, (_, c) => written(row?.[c])).join(';'),
  )
  return new TextEncoder().encode(`\ufeff${lines.map(line => `${line}\r\n`).join('')}`)
}

function fieldOf({ cell, spilled }: Place, computed: () => ReturnType<Evaluation['value']>): string {
  const raw = cell?.v ? (isFormula(cell.v) ? rawText(computed()) : cell.v) : rawText(spilled)
  const value = literal(raw)
  if (typeof value !== 'string') return rawForEdit({ v: raw, s: cell?.s })
  // A text that would come back as something else is marked as one.
  return literal(readField(value).v) === value ? value : `'${value}`
}
