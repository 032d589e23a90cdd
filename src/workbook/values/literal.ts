// A cell's raw text and the value it stands for when it is no formula.
import { parseNumber } from '../../formula/numbers'
import { ERRS, isErr, type Scalar } from '../../formula/values'

const number = /^[+-]?(?:\d+\.?\d*|\.\d+)(?:[eE][+-]?\d+)?$/

/** "'…" is forced text, "TRUE" and "FALSE" are booleans, "#N/A" and its like errors, decimal texts numbers, all else itself. */
export function literal(text: string | undefined | null): Scalar {
  if (text === undefined || text === null || text === '') return null
  const first = text.charCodeAt(0)
  if (first === 39) return text.slice(1)
  if (text === 'TRUE') return true
  if (text === 'FALSE') return false
  if (first === 35) return ERRS.get(text) ?? text
  // Letters can't begin a number: most texts need no pattern at all.
  if (first > 57 || !number.test(text)) return text
  const value = Number(text)
  return Number.isFinite(value) ? value : text
}

/** The raw text that stands for a value. Texts that could be taken for something else are marked as texts. */
export function rawText(value: Scalar | undefined): string | undefined {
  if (value === null || value === undefined || value === '') return undefined
  if (isErr(value)) return ERRS.has(value.err) ? value.err : `'${value.err}`
  if (typeof value === 'boolean') return value ? 'TRUE' : 'FALSE'
  if (typeof value === 'number') return String(value)
  return /^[='+]/.test(value) || literal(value) !== value || parseNumber(value) !== null ? `'${value}` : value
}
