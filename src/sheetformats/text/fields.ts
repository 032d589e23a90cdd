// What a field of a text or of a web page's table becomes in a cell: numbers, dates and amounts as if they had
// been typed. It is data: never a formula, and a text stays exactly the text it was.
import { isFormula } from '../../sheet/model/cells'
import { literal, rawText } from '../../sheet/model/values/literal'
import { normalizeInput, type TypedInput } from '../../sheet/model/values/typed-input'
import type { CellRecord } from '../../sheet/model/workbook'

export interface FieldOptions {
  /** "." is the decimal mark and "," groups thousands. */
  dot?: boolean
  /** Everything stays text. */
  text?: boolean
}

/** A number in groups of thousands, perhaps with the signs of an amount around it. */
const GROUPED = /^[-+$€£]*\s*\d{1,3}(?:,\d{3})+(?![\d,])/

export function readField(field: string, { dot, text }: FieldOptions = {}): CellRecord {
  if (field.startsWith("'")) return { v: field }
  if (text || isFormula(field)) return { v: rawText(field) }
  const { v, fmt, dec, cur } = (dot && grouped(field.trim())) || normalizeInput(field)
  if (!fmt) return { v }
  return { v, s: { fmt, ...(dec !== undefined && { dec }), ...(cur && { cur }) } }
}

function grouped(field: string): TypedInput | undefined {
  if (!GROUPED.test(field)) return undefined
  const typed = normalizeInput(field.replaceAll(',', ''))
  return typeof literal(typed.v) === 'number' ? typed : undefined
}
