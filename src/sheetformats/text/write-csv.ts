// A sheet as delimited text: what its cells read when they are edited, and the values of formulas.
import { round15 } from '../../formula/numbers'
import type { Scalar } from '../../formula/values'
import { isFormula } from '../../workbook/cells'
import type { Evaluation } from '../../workbook/evaluation/evaluation'
import { rawText } from '../../workbook/values/literal'
import type { CellRecord, TextNotation, Workbook } from '../../workbook/workbook'
import { placesByRow } from '../write/cells/places'
import { encode } from './encodings'
import { plainField, written } from './fields'

/** What everybody here can open. */
const USUAL: TextNotation = { encoding: 'utf-8', delimiter: ';', mark: true }

interface Line {
  fields: string[]
  /** One of the fields is written as it came. */
  isKept?: boolean
  /** So many fields it had, where nothing has come behind them; else it is as long as the others. */
  length?: number
}

/** The content of a file with one sheet: in the notation that the workbook came with, else in the usual one. */
export function writeCsv(
  { sheets, keep }: Workbook,
  si: number,
  evaluation: Evaluation,
): Uint8Array<ArrayBuffer> {
  const notation = keep?.text ?? USUAL
  const { encoding, delimiter, mark, named, unix, blank } = notation
  const end = unix ? '\n' : '\r\n'
  const sheet = sheets[si]
  const rows: Line[] = []
  let columns = 0
  if (sheet)
    placesByRow(sheet, si, evaluation).forEach((places, r) => {
      const line: Line = { fields: [] }
      for (const { c, cell, spilled } of places) {
        const isComputed = isFormula(cell?.v)
        const v = isComputed ? resultText(evaluation.value(si, r, c)) : (cell?.v ?? resultText(spilled))
        const field = plainField({ v, s: cell?.s }, notation)
        if (!field) continue
        const came = isComputed ? undefined : asItCame(cell, delimiter)
        line.fields[c] = came ?? written(field, notation)
        line.isKept ||= came !== undefined
        line.length = cell?.r?.behind !== undefined && cell.r.of === v ? c + 1 + cell.r.behind : undefined
      }
      if (line.fields.length > 0) rows[r] = line
      columns = Math.max(columns, line.length ?? line.fields.length)
    })
  const empty = written('', notation)
  /** In a single column a comma would be taken for the delimiter. */
  const alone = ({ fields: [field = empty], isKept }: Line): string =>
    /^[^"]*,/.test(field) && !isKept ? `"${field}"` : field
  const lines = Array.from(rows, (line = { fields: [], length: blank && 0 }) =>
    columns === 1
      ? alone(line)
      : Array.from({ length: line.length ?? columns }, (_, c) => line.fields[c] ?? empty).join(delimiter),
  )
  const table = lines.join(end) + (notation.end ?? (lines.length > 0 ? end : ''))
  const text = `${named ? `sep=${delimiter}${end}` : ''}${table}`
  // A letter such as ʻ has no place in old encodings.
  return encode(mark ? `\ufeff${text}` : text, encoding) ?? new TextEncoder().encode(`\ufeff${text}`)
}

/** A result in the 15 digits that hold for sure: what makes 150000 isn't handed on as 149999.99999999985. */
const resultText = (value: Scalar | undefined): string | undefined =>
  rawText(typeof value === 'number' ? round15(value) : value)

/** The field that a cell was read from, while it says the same. */
function asItCame(cell: CellRecord | undefined, delimiter: string): string | undefined {
  const { of, field } = cell?.r ?? {}
  const isOne = field?.startsWith('"') || !field?.includes(delimiter)
  return of === cell?.v && isOne ? field : undefined
}
