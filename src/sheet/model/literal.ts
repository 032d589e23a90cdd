// What a cell's raw text stands for when it is no formula.
import type { Scalar } from '../../formula/values'

const number = /^[+-]?(?:\d+\.?\d*|\.\d+)(?:[eE][+-]?\d+)?$/

/** "'…" is forced text, "TRUE" and "FALSE" are booleans, decimal texts numbers; anything else is itself. */
export function literal(text: string | undefined | null): Scalar {
  if (text === undefined || text === null || text === '') return null
  const first = text.charCodeAt(0)
  if (first === 39) return text.slice(1)
  if (text === 'TRUE') return true
  if (text === 'FALSE') return false
  // Letters can't begin a number: most texts need no pattern at all.
  if (first > 57 || !number.test(text)) return text
  const value = Number(text)
  return Number.isFinite(value) ? value : text
}
