// Texts in formulas belong to the cells that they are compared with: when the words of these cells change, as they do with
// another alphabet, the texts have to change alike, or COUNTIF(B2:B9;"K") counts nothing any more.
import { functions } from '../../formula/functions/registry'
import { type RefSpan, refsIn } from '../../formula/rewriting/names'
import { applied, type Change, tokensOf } from '../../formula/rewriting/rewrite'
import type { FormulaToken } from '../../formula/syntax/tokens'

/** Arguments that are codes, places or units, no words. */
const CODES: Readonly<Record<string, readonly number[]>> = {
  TEXT: [1],
  DATEDIF: [2],
  CONVERT: [1, 2],
  ADDRESS: [4],
  INDIRECT: [0],
  HYPERLINK: [0],
  CELL: [0],
  VALUE: [0],
  DATEVALUE: [0],
  TIMEVALUE: [0],
  NUMBERVALUE: [0, 1, 2],
}

const isOp = (token: FormulaToken | undefined, ...signs: string[]): boolean =>
  token?.t === 'op' && signs.includes(token.v)
const opens = (token: FormulaToken | undefined): boolean => token?.t === 'fn' || isOp(token, '(')

export interface MeantTexts {
  /** Whether a reference leads to the cells whose words change. */
  reaches(reference: RefSpan): boolean
  /** Whether texts change that are compared with no cell: those that the formula shows itself. */
  own: boolean
  turn(text: string): string
}

/** The formula with its texts turned as far as they belong to the cells that change. */
export function withTurnedTexts(formula: string, { reaches, own, turn }: MeantTexts): string {
  if (!formula.includes('"')) return formula
  const tokens = tokensOf(formula)
  const references = refsIn(formula)
  const changes: Change[] = []

  /** Undefined where no cell is referred to. */
  const meant = (...parts: readonly (readonly [from: number, to: number])[]): boolean | undefined => {
    const inside = references.filter(({ p }) =>
      parts.some(
        ([from, to]) => p >= (tokens[from]?.p ?? formula.length) && p < (tokens[to]?.p ?? formula.length),
      ),
    )
    return inside.length > 0 ? inside.some(reaches) : undefined
  }

  const closing = (from: number): number => {
    let depth = 0
    for (let i = from; i < tokens.length; i++) {
      if (opens(tokens[i])) depth++
      else if (isOp(tokens[i], ')') && --depth === 0) return i
    }
    return tokens.length
  }

  const expression = (from: number, to: number, outside: boolean): void => {
    const here = meant([from, to]) ?? outside
    for (let i = from; i < to; i++) {
      const token = tokens[i]
      if (token?.t === 'str' && here) {
        const turned = turn(token.v)
        if (turned !== token.v)
          changes.push({ p: token.p, len: token.len, text: `"${turned.replaceAll('"', '""')}"` })
      }
      if (!token || !opens(token)) continue
      const end = closing(i)
      const around = meant([from, i], [end + 1, to]) ?? outside
      if (token.t === 'fn') call(token.v, i + 1, end, around)
      else expression(i + 1, end, around)
      i = end
    }
  }

  const call = (name: string, from: number, to: number, outside: boolean): void => {
    const ends: number[] = []
    for (let i = from; i < to; i++) {
      if (opens(tokens[i])) i = closing(i)
      else if (isOp(tokens[i], '{')) while (i < to && !isOp(tokens[i], '}')) i++
      else if (isOp(tokens[i], ';', ',')) ends.push(i)
    }
    let start = from
    for (const [argument, end] of [...ends, to].entries()) {
      // What IF hands on is compared where IF stands, not with its condition.
      const isHandedOn = functions.get(name)?.passes?.(argument)
      const beside = isHandedOn ? outside : (meant([from, start], [end, to]) ?? outside)
      if (!CODES[name]?.includes(argument)) expression(start, end, beside)
      start = end + 1
    }
  }

  expression(0, tokens.length, own)
  return applied(
    formula,
    changes.sort((a, b) => a.p - b.p),
  )
}
