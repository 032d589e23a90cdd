// What a field of a text or of a web page's table becomes in a cell: numbers, dates and amounts as if they had
// been typed. It is data: never a formula, and a text stays exactly the text it was.
import type { CellRecord } from '../workbook'
import { belowZero } from './below-zero'
import { literal, rawText } from './literal'
import { normalizeInput } from './typed-input'
import type { TypedInput } from './typed-value'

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

/** "12E5" is a code: nobody writes such a number without a point or a sign. */
export const isCode = (field: string): boolean => /^\s*\d+e\d+\s*$/i.test(field)

export function readField(field: string, { dot, text }: FieldOptions = {}): CellRecord {
  // An apostrophe belongs to the data here.
  if (text || /^['=]/.test(field) || isCode(field)) return { v: rawText(field) }
  const amount = belowZero(field) ?? field
  const { v, fmt, nf, dec, cur } = groupedNumber(amount, dot) ?? normalizeInput(field)
  // "18500,50" goes on to be shown, and written, with both of its decimals.
  const [, whole = '', zeros = ''] = (!fmt && /^-?([\d\s.,]*\d)[.,](\d*0)$/.exec(amount.trim())) || []
  const number = zeros && literal(v)
  // The last zeros of "1,500,000" are no decimals.
  if (typeof number === 'number' && Math.abs(number) === Number(`${whole.replace(/\D/g, '')}.${zeros}`))
    return { v, s: { fmt: 'number', dec: zeros.length } }
  if (!fmt) return { v }
  if (nf) return { v, s: { nf } }
  return { v, s: { fmt, ...(dec !== undefined && { dec }), ...(cur && { cur }) } }
}

/** A number whose thousands are grouped as its neighbours tell; undefined for all others. */
export function groupedNumber(text: string, dot: boolean | undefined): TypedInput | undefined {
  const field = text.trim()
  if (dot === undefined || !(dot ? COMMA_GROUPS : POINT_GROUPS).test(field)) return undefined
  const typed = normalizeInput(field.replaceAll(dot ? ',' : '.', ''))
  return typeof literal(typed.v) === 'number' ? typed : undefined
}
