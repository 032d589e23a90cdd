// The order of values, shared by comparisons, sorting and searching, and the operators on single values.
import { fold } from '../language/apostrophes/rules'
import { compareText } from '../language/text-order'
import { operand, toStr } from './coercion'
import { LIMIT } from './limits'
import { round15, settled } from './numbers'
import { E, FErr, type Scalar, type Value } from './values'

/** Numbers are equal when their first 15 digits are: 0.1 + 0.2 equals 0.3. */
export function cmpNumbers(a: number, b: number): number {
  if (a === b) return 0
  if (Math.abs(a - b) <= Math.max(Math.abs(a), Math.abs(b)) * 1e-13) {
    const [x, y] = [round15(a), round15(b)]
    return x < y ? -1 : x > y ? 1 : 0
  }
  return a < b ? -1 : 1
}

/** The text as comparisons see it: either case, and whichever apostrophe was typed for oʻ, gʻ and the tutuq. */
export const comparable = (text: string): string => fold(text.toLowerCase())

const APOSTROPHE = 0x27
const LIKE_APOSTROPHE = new Set([0x60, 0xb4, 0x2bb, 0x2bc, 0x2018, 0x2019])
/** A plain letter in its small form, one apostrophe for all, -1 for a sign that isn't as simple. */
function simple(code: number): number {
  if (code >= 0x61 && code < 0x80) return code
  if (code >= 0x41 && code <= 0x5a) return code + 0x20
  if (LIKE_APOSTROPHE.has(code)) return APOSTROPHE
  return code < 0x80 ? code : -1
}

/** Whether comparisons hold two texts equal. Most texts differ in their first letters: then nothing is built. */
export function equalTexts(a: string, b: string): boolean {
  if (a === b) return true
  const shorter = Math.min(a.length, b.length)
  for (let i = 0; i < shorter; i++) {
    const [x, y] = [a.charCodeAt(i), b.charCodeAt(i)]
    if (x === y) continue
    const [left, right] = [simple(x), simple(y)]
    if (left < 0 || right < 0) return comparable(a) === comparable(b)
    if (left !== right) return false
  }
  // Some letters become longer when they are made small.
  return a.length === b.length || comparable(a) === comparable(b)
}

/** Texts are equal only when they are equal apart from case and apostrophes; the order is that of the Uzbek alphabet. */
export function cmpTexts(a: string, b: string): number {
  if (a === b) return 0
  const x = comparable(a)
  const y = comparable(b)
  if (x === y) return 0
  // Where the alphabet sees no difference, the word without an apostrophe comes first: mamura, maʼmura.
  return compareText(x, y) || x.length - y.length || (x < y ? -1 : 1)
}

const rank = (value: Value): number => (typeof value === 'number' ? 0 : typeof value === 'string' ? 1 : 2)
/** What a blank stands for beside another value. */
const blankLike = (other: Value): Scalar =>
  typeof other === 'string' ? '' : typeof other === 'boolean' ? false : 0

/** Numbers, then texts, then booleans. Only the sign has meaning. */
export function cmpOrder(a: Value, b: Value): number {
  const x = a ?? blankLike(b)
  const y = b ?? blankLike(a)
  if (typeof x === 'number' && typeof y === 'number') return cmpNumbers(x, y)
  if (typeof x === 'string' && typeof y === 'string') return cmpTexts(x, y)
  return rank(x) - rank(y) || Number(x !== false) - Number(y !== false)
}

const areEqual = (a: Scalar, b: Scalar): boolean =>
  typeof a === 'string' && typeof b === 'string' ? equalTexts(a, b) : cmpOrder(a, b) === 0

export type Operator = '+' | '-' | '*' | '/' | '^' | '&' | '=' | '<>' | '<' | '>' | '<=' | '>='

/** What is beyond all numbers is an error, so that it can be caught like one and no sum goes on with it. */
const finite = (result: number): number | FErr => (Number.isFinite(result) ? result : E.NUM)

export function power(base: number, exponent: number): number | FErr {
  if (base === 0 && exponent < 0) return E.DIV0
  // Some browsers miss the last digit of 10^-4, but none that of 10^4.
  const inverse = exponent < 0 && Number.isInteger(exponent) ? base ** -exponent : 0
  const result = Number.isSafeInteger(inverse) && inverse !== 0 ? 1 / inverse : base ** exponent
  return finite(result)
}

const joined = (a: string, b: string): string | FErr => (a.length + b.length > LIMIT ? E.VALUE : a + b)

/** An infix operator on two single values. The error of the left one comes first. */
export function binop(operator: Operator, a: Scalar, b: Scalar): Scalar {
  if (a instanceof FErr) return a
  if (b instanceof FErr) return b
  switch (operator) {
    case '&':
      return joined(toStr(a), toStr(b))
    case '=':
      return areEqual(a, b)
    case '<>':
      return !areEqual(a, b)
    case '<':
      return cmpOrder(a, b) < 0
    case '>':
      return cmpOrder(a, b) > 0
    case '<=':
      return cmpOrder(a, b) <= 0
    case '>=':
      return cmpOrder(a, b) >= 0
  }
  const x = operand(a)
  if (x instanceof FErr) return x
  const y = operand(b)
  if (y instanceof FErr) return y
  switch (operator) {
    case '+':
      return finite(settled(x + y, x, y))
    case '-':
      return finite(settled(x - y, x, y))
    case '*':
      return finite(x * y)
    case '/':
      return y === 0 ? E.DIV0 : finite(x / y)
    case '^':
      return power(x, y)
  }
}
