// A sheet as delimited text: what its cells read when they are edited, and the values of formulas.
import { isFormula } from '../../workbook/cells'
import type { Evaluation } from '../../workbook/evaluation/evaluation'
import { rawText } from '../../workbook/values/literal'
import type { CellRecord, TextNotation, Workbook } from '../../workbook/workbook'
import { placesByRow } from '../write/cells/places'
import { encode } from './encodings'
import { plainField, written } from './fields'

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
  /** Those with fields as they came. */
  const kept = new Set<string[]>()
  let columns = 0
  if (sheet)
    placesByRow(sheet, si, evaluation).forEach((places, r) => {
      const row: string[] = []
      for (const { c, cell, spilled } of places) {
        const isComputed = isFormula(cell?.v)
        const v = isComputed ? rawText(evaluation.value(si, r, c)) : (cell?.v ?? rawText(spilled))
        const field = plainField({ v, s: cell?.s }, notation)
        const came = isComputed ? undefined : asItCame(cell, delimiter)
        if (field) row[c] = came ?? written(field, notation)
        if (came) kept.add(row)
      }
      if (row.length > 0) rows[r] = row
      columns = Math.max(columns, row.length)
    })
  const empty = written('', notation)
  /** In a single column a comma would be taken for the delimiter. */
  const alone = (row: string[] = [empty]): string => {
    const [field = empty] = row
    return /^[^"]*,/.test(field) && !kept.has(row) ? `"${field}"` : field
  }
  const lines = Array.from(rows, row =>
    columns === 1 ? alone(row) : Array.from({ length: columns }, (_, c) => row?.[c] ?? empty).join(delimiter),
  )
  const text = `${named ? `sep=${delimiter}${end}` : ''}${lines.map(line => line + end).join('')}`
  // A letter such as ʻ has no place in old encodings.
  return encode(mark ? `\ufeff${text}` : text, encoding) ?? new TextEncoder().encode(`\ufeff${text}`)
}

/** The field that a cell was read from, while it says the same. */
function asItCame(cell: CellRecord | undefined, delimiter: string): string | undefined {
  const { of, field } = cell?.r ?? {}
  const isOne = field?.startsWith('"') || !field?.includes(delimiter)
  return of === cell?.v && isOne ? field : undefined
}
