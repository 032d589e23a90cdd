// Numbers as text and text as numbers, the way formulas see them.
import { existingDay } from './serial-dates'

/** The general text of a number, with the decimal point ".". */
export function fmtGeneral(value: number): string {
  if (!Number.isFinite(value)) return '#NUM!'
  const size = Math.abs(value)
  if (size < 1e15 && Number.isInteger(value)) return String(value)
  if (size < 1e-9 || size >= 1e15) return value.toExponential(5).replace(/\.?0+e/, 'e')
  return String(Number(value.toPrecision(12)))
}

/** The text with all 15 digits that are sure: what texts and conditions are put together with loses no tiyin. */
export function textOfNumber(value: number): string {
  if (!Number.isFinite(value)) return '#NUM!'
  const size = Math.abs(value)
  if (size < 1e15 && Number.isInteger(value)) return String(value)
  if (size < 1e-9 || size >= 1e15) return value.toExponential(14).replace(/\.?0+e/, 'e')
  return String(round15(value))
}

/** Rounded to 15 significant digits, which drops the dust of binary arithmetic. */
export const round15 = (value: number): number =>
  value === 0 || !Number.isFinite(value) ? value : Number(value.toPrecision(15))

/** What a sum may be off by, as a part of its terms. */
const DUST = 2 ** -50

/**
 * What is left of two terms that partly cancel out, without the dust of binary arithmetic where four decimals at most are
 * meant. So balances come out even: 0.3 - 0.2 - 0.1 is 0, and a thousand entries later it still is.
 */
export function settled(result: number, x: number, y: number): number {
  if (Number.isInteger(result)) return result
  const largest = Math.max(Math.abs(x), Math.abs(y))
  return Math.abs(result) < largest ? withoutDust(result, largest) : result
}

/** The number with four decimals that is meant, when the terms of a sum are so large that it can't be told apart. */
export function withoutDust(result: number, terms: number): number {
  const even = Math.round(result * 10_000) / 10_000
  return Math.abs(result - even) <= terms * DUST ? even + 0 : result
}

/**
 * The digits of a number's size before and after the point, rounded to so many places the way one does on
 * paper: by its 15 significant decimal digits, halves upward. So 2.675 has the digits 2 and 68.
 */
export function fixedDigits(value: number, places: number): [whole: string, fraction: string] {
  if (Number.isInteger(value) && Math.abs(value) < 1e15) return [String(Math.abs(value)), '0'.repeat(places)]
  const [mantissa = '0', exponent = '0'] = Math.abs(value).toExponential(14).split('e')
  const digits = mantissa.replace('.', '')
  const kept = Number(exponent) + 1 + places
  let all = ''
  if (kept >= digits.length) all = digits + '0'.repeat(kept - digits.length)
  else if (kept >= 0) {
    const up = digits.charAt(kept) >= '5' ? 1 : 0
    all = String(Number(digits.slice(0, kept)) + up)
  }
  all = all.padStart(places + 1, '0')
  return [all.slice(0, all.length - places).replace(/^0+(?=.)/, ''), all.slice(all.length - places)]
}

const PLAIN = /^[+-]?(?:\d+(?:\.\d+)?(?:[eE][+-]?\d+)?|\.\d+)$/
const DECIMAL_COMMA = /^[+-]?\d+,\d+$/
const COMMA_THOUSANDS = /^[+-]?\d{1,3}(?:,\d{3})+(?:\.\d+)?$/

const SPACE = '[ \\u00a0\\u202f\\u2009]'
const SPACES = new RegExp(SPACE, 'g')
/** Spaces part thousands, and perhaps the sign from its number: "10 12" and "90 123 45 67" are no numbers. */
const SPACED = new RegExp(`^[+-]?${SPACE}*(?:[1-9]\\d{0,2}(?:${SPACE}\\d{3})+(?:[.,]\\d+)?|[^\\s]+)$`)

/** Reads "12", "-1.5", "2.5E-3", "1,5", "1 234,5" and "1,234,567". What is no number gives null. */
export function parseNumber(text: string): number | null {
  const trimmed = text.trim()
  const digits = trimmed.replace(SPACES, '')
  if (digits.length < trimmed.length && !SPACED.test(trimmed)) return null
  let value: number
  if (PLAIN.test(digits)) value = Number(digits)
  else if (DECIMAL_COMMA.test(digits)) value = Number(digits.replace(',', '.'))
  else if (COMMA_THOUSANDS.test(digits)) value = Number(digits.replaceAll(',', ''))
  else return null
  return Number.isFinite(value) ? value : null
}

const PERCENT = /^[+-]?[\d\s.,]+%$/
const DAY_FIRST = /^(\d{1,2})[./](\d{1,2})[./](\d{4}|\d{2})(?:\s+(\d{1,2}):(\d{2})(?::(\d{2}))?)?$/
const ISO = /^(\d{4})-(\d{1,2})-(\d{1,2})(?:(?:T|\s+)(\d{1,2}):(\d{2})(?::(\d{2}))?)?$/
const TIME = /^(\d{1,4}):(\d{2})(?::(\d{2}(?:\.\d*)?))?$/

const dayFraction = (hours = '0', minutes = '0', seconds = '0'): number =>
  (Number(hours) * 3600 + Number(minutes) * 60 + Number(seconds)) / 86_400

function moment(year: number, month: number, day: number, time: number): number | null {
  const date = existingDay(year, month, day)
  return date === null ? null : date + time
}

/** A two-digit year below 30 belongs to this century, the others to the last one: most are years of birth. */
export const fullYear = (year: string): number =>
  year.length > 2 ? Number(year) : Number(year) + (Number(year) < 30 ? 2000 : 1900)

/** What a text is worth where a number is wanted: also percentages, dates and times. */
export function parseValue(text: string): number | null {
  const trimmed = text.trim()
  const first = trimmed.charCodeAt(0)
  // Nothing that reads as a value begins with a letter.
  if (Number.isNaN(first) || (first > 57 && first < 128)) return null
  const number = parseNumber(trimmed)
  if (number !== null) return number
  if (PERCENT.test(trimmed)) {
    const part = parseNumber(trimmed.slice(0, -1))
    return part === null ? null : part / 100
  }
  const date = DAY_FIRST.exec(trimmed)
  if (date) {
    const [, day = '', month = '', year = '', hours, minutes, seconds] = date
    return moment(fullYear(year), Number(month), Number(day), dayFraction(hours, minutes, seconds))
  }
  const iso = ISO.exec(trimmed)
  if (iso) {
    const [, year, month, day, hours, minutes, seconds] = iso
    return moment(Number(year), Number(month), Number(day), dayFraction(hours, minutes, seconds))
  }
  const time = TIME.exec(trimmed)
  if (time && Number(time[2]) < 60) return dayFraction(time[1], time[2], time[3])
  return null
}
