// A formula that isn't computed here stands in its cell together with the value that its file gave it:
// _STORED(IMABS("3+4i");5;"k3x"). References in it follow their cells like all others. The last part is a mark of what the
// formula read then. People see and edit the formula alone, and files get it alone. Likewise an array that its file binds to
// an area: _BOUND(A1:A8*10;2;1) fills two cells, however many values there are.

import { BOUND, STORED } from '../syntax/tree'
import { FErr, type Scalar } from '../values'
import { tokensOf } from './rewrite'

const START = `${STORED}(`

export const isStored = (formula: string): boolean => formula.startsWith(START)

function constant(value: Scalar): string {
  if (typeof value === 'string') return `"${value.replaceAll('"', '""')}"`
  if (value instanceof FErr) return value.err
  return value === null ? '""' : String(value).toUpperCase()
}

/** A formula without "=" with its value, or with those of the cells that it fills. */
export function withResult(formula: string, rows: readonly (readonly Scalar[])[]): string {
  const [[only = null] = []] = rows
  const isOne = rows.length === 1 && rows[0]?.length === 1
  const value = isOne ? constant(only) : `{${rows.map(row => row.map(constant).join(',')).join(';')}}`
  return `${START}${formula};${value})`
}

/** An array formula with the size of the area that its file gives it. */
export const bound = (formula: string, height: number, width: number): string =>
  `${BOUND}(${formula};${height};${width})`

export const isBound = (formula: string): boolean => formula.startsWith(`${BOUND}(`)

/** Stands in the place of the mark while nobody has tried whether the formula can be computed after all. */
export const UNTRIED = '?'

const END = `;"${UNTRIED}")`

export const untried = (stored: string): string => stored.slice(0, -1) + END

/** A result that stays whatever happens. */
export const withoutMark = (stored: string): string => `${stored.slice(0, -END.length)})`

/** Gives a result its mark, also in the place of `UNTRIED`. */
export const withMark = (stored: string, mark: string, wasUntried = false): string =>
  `${stored.slice(0, wasUntried ? -END.length : -1)};"${mark}")`

/** The formula as its author wrote it. */
export function writtenFormula(text: string): string {
  const start = [START, `${BOUND}(`].find(form => text.startsWith(form))
  if (!start) return text
  let depth = 0
  for (const token of tokensOf(text).slice(1)) {
    if (token.t === 'fn') depth++
    if (token.t !== 'op') continue
    if (depth === 0 && (token.v === ';' || token.v === ',')) return text.slice(start.length, token.p)
    if ('({'.includes(token.v)) depth++
    else if (')}'.includes(token.v)) depth--
  }
  return text
}
