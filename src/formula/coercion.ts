// Turning any value into a number, a text or a boolean. An error comes back as itself; of an array its
// first element counts.
import { fold } from '../language/apostrophes/rules'
import { first } from './arrays'
import { parseValue, textOfNumber } from './numbers'
import { E, FErr, type Scalar, type Value } from './values'

export function toNum(value: Value | undefined): number | FErr {
  if (typeof value === 'number') return value
  if (value === null || value === undefined || value === '') return 0
  if (typeof value === 'string') return parseValue(value) ?? E.VALUE
  if (typeof value === 'boolean') return value ? 1 : 0
  if (value instanceof FErr) return value
  return toNum(first(value))
}

/** What an operator computes with. An empty text is no number there: else every place behind a text would hold a digit. */
export const operand = (value: Scalar): number | FErr => (value === '' ? E.VALUE : toNum(value))

/** A number becomes text with a decimal comma: 1.5 gives "1,5". */
export function toStr(value: Value | undefined): string {
  if (typeof value === 'string') return value
  if (typeof value === 'number') return textOfNumber(value).replace('.', ',')
  if (value === null || value === undefined) return ''
  if (typeof value === 'boolean') return value ? 'TRUE' : 'FALSE'
  if (value instanceof FErr) return value.err
  return toStr(first(value))
}

export function toBool(value: Value | undefined): boolean | FErr {
  if (typeof value === 'boolean') return value
  if (typeof value === 'number') return value !== 0
  if (value === null || value === undefined) return false
  if (value instanceof FErr) return value
  if (typeof value !== 'string') return toBool(first(value))
  const word = fold(value.toLowerCase())
  if (word === 'true' || word === 'rost') return true
  if (word === 'false' || word === "yolg'on") return false
  return E.VALUE
}
