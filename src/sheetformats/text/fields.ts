// What a field of a text or of a web page's table becomes in a cell: numbers, dates and amounts as if they had
// been typed. It is data: never a formula, and a text stays exactly the text it was.
import { isFormula } from '../../sheet/model/cells'
import { literal, rawText } from '../../sheet/model/values/literal'
import { normalizeInput, type TypedInput } from '../../sheet/model/values/typed-input'
import type { CellRecord } from '../../sheet/model/workbook'

export interface FieldOptions {
  /** Whether "." is the decimal mark and "," groups thousands, or the other way round; absent where nothing tells. */
  dot?: boolean | undefined
  /** Everything stays text. */
  text?: boolean
}

/** Numbers in groups of thousands, perhaps with the signs of an amount around them. */
const COMMA_GROUPS = /^[-+$€£]*\s*\d{1,3}(?:,\d{3})+(?![\d,])/
const POINT_GROUPS = /^[-+$€£]*\s*\d{1,3}(?:\.\d{3})+(?![\d.])/

/** "1,234.5" and "1,234,567" leave no doubt, nor does "1.234,5"; "1,234" alone could be either. */
const SURE_POINT = /^[-+$€£]*\s*\d{1,3}(?:(?:,\d{3})+\.\d|(?:,\d{3}){2,}(?![\d,]))/
const SURE_COMMA = /^[-+$€£]*\s*\d{1,3}(?:\.\d{3})+,\d/
const DECIMAL_COMMA = /^[-+$€£]*\s*\d[\d\s]*,\d{1,2}(?![\d,])/

/** The value of `dot` that the fields of a file speak for, when they agree. Each is to be shown once. */
export function createDotGuess(): { see(field: string): void; dot(): boolean | undefined } {
  const seen = { point: false, comma: false, decimal: false }
  return {
    see(field) {
      if (!/[.,]/.test(field)) return
      seen.point ||= SURE_POINT.test(field)
      seen.comma ||= SURE_COMMA.test(field)
      seen.decimal ||= DECIMAL_COMMA.test(field)
    },
    dot() {
      if (seen.point) return seen.comma || seen.decimal ? undefined : true
      return seen.comma ? false : undefined
    },
  }
}

export function readField(field: string, { dot, text }: FieldOptions = {}): CellRecord {
  if (field.startsWith("'")) return { v: field }
  if (text || isFormula(field)) return { v: rawText(field) }
  const { v, fmt, dec, cur } = (dot !== undefined && grouped(field.trim(), dot)) || normalizeInput(field)
  if (!fmt) return { v }
  return { v, s: { fmt, ...(dec !== undefined && { dec }), ...(cur && { cur }) } }
}

function grouped(field: string, dot: boolean): TypedInput | undefined {
  if (!(dot ? COMMA_GROUPS : POINT_GROUPS).test(field)) return undefined
  const typed = normalizeInput(field.replaceAll(dot ? ',' : '.', ''))
  return typeof literal(typed.v) === 'number' ? typed : undefined
}
