// The quick way to let references follow rows or columns that come or go. Most formulas are plain: cells, numbers, texts and
// functions. They are gone through sign by sign, without tokens; whatever else a formula holds is left to `adjustTo`.
import { colName, MAXC, MAXR } from '../addresses'
import type { Axis } from './lines'
import { COUNTING } from './positions'

const [QUOTE, DOLLAR, BRACKET, POINT] = [34, 36, 40, 46]
const OPERATORS = new Set(Array.from(' =+-*/^&<>%(),;:', sign => sign.charCodeAt(0)))

/** 0 behind the end: asking there for a sign would make all reading slow. */
const signAt = (text: string, at: number): number => (at < text.length ? text.charCodeAt(at) : 0)
const isCapital = (code: number): boolean => code >= 65 && code <= 90
const isDigit = (code: number): boolean => code >= 48 && code <= 57

/**
 * The formula, with its "=", after lines of its own sheet moved; null when it isn't plain, or when a line that it names is
 * gone. `move` says of each line where it stands afterwards.
 */
export function adjustPlain(formula: string, axis: Axis, move: (line: number) => number): string | null {
  const end = axis === 'row' ? MAXR : MAXC
  const { length } = formula
  /** Joined at the end: a text that grows piece by piece takes more than twice the memory. */
  const parts: (string | number)[] = []
  let copied = 0
  let at = 0
  while (at < length) {
    const code = signAt(formula, at)
    if (code === DOLLAR || isCapital(code)) {
      const letters = code === DOLLAR ? at + 1 : at
      at = letters
      let column = 0
      for (let sign = signAt(formula, at); isCapital(sign); sign = signAt(formula, ++at))
        column = column * 26 + sign - 64
      const behind = at
      if (signAt(formula, at) === BRACKET && code !== DOLLAR) continue
      if (signAt(formula, at) === DOLLAR) at++
      const digits = at
      let row = 0
      for (let sign = signAt(formula, at); isDigit(sign); sign = signAt(formula, ++at))
        row = row * 10 + sign - 48
      const isCell = column > 0 && column <= MAXC + 1 && row > 0 && row <= MAXR + 1
      const next = signAt(formula, at)
      if (!isCell || (at < length && (next === BRACKET || !OPERATORS.has(next)))) return null
      const line = axis === 'row' ? row - 1 : column - 1
      const moved = move(line)
      if (moved < 0 || moved > end) return null
      if (moved === line) continue
      if (axis === 'row') parts.push(formula.slice(copied, digits), moved + 1)
      else parts.push(formula.slice(copied, letters), colName(moved))
      copied = axis === 'row' ? at : behind
    } else if (isDigit(code) || code === POINT) {
      while (isDigit(signAt(formula, at)) || signAt(formula, at) === POINT) at++
      // A colon makes it a row, a letter a number like 1E5.
      if (at < length && (formula[at] === ':' || !OPERATORS.has(signAt(formula, at)))) return null
    } else if (code === QUOTE) {
      at = formula.indexOf('"', at + 1) + 1
      if (at === 0) return null
    } else if (OPERATORS.has(code)) at++
    else return null
  }
  if (copied === 0) return formula
  // What counts lines of a table is counted anew.
  if (COUNTING.test(formula)) return null
  parts.push(formula.slice(copied))
  return parts.join('')
}
