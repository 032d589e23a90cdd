// The formulas of rules are written once, for the first cell of the rule, and mean other cells elsewhere. Those that say
// the same everywhere, such as a number or an average of fixed cells, are computed once.
import { first } from '../../formula/arrays'
import { evaluate } from '../../formula/evaluation/evaluate'
import { shift, tokensOf } from '../../formula/rewriting/rewrite'
import type { FormulaToken } from '../../formula/syntax/tokens'
import type { Scalar } from '../../formula/values'
import type { Evaluation } from '../evaluation/evaluation'
import type { CellArea } from '../workbook'

export type PlaceFormula = (r: number, c: number) => Scalar

/** Functions that tell cells apart without naming one. */
const OF_THE_PLACE = /^(?:ROW|COLUMN|CELL|INDIRECT|OFFSET|RAND|RANDBETWEEN|RANDARRAY)$/

function dependsOnPlace(token: FormulaToken): boolean {
  switch (token.t) {
    case 'ref':
      return !(token.ar && token.ac)
    case 'colrange':
    case 'rowrange':
      return !(token.a1 && token.a2)
    case 'fn':
      return OF_THE_PLACE.test(token.v)
    case 'op':
      return token.v === '@'
    default:
      // A name may stand for anything.
      return token.t === 'name'
  }
}

/** Whether a formula has one value for all cells. */
export const isSameEverywhere = (formula: string): boolean => !tokensOf(formula).some(dependsOnPlace)

/** The formula as one of the other cells means it. */
export function formulaAt(formula: string, [anchor]: readonly CellArea[], r: number, c: number): string {
  return anchor ? shift(formula, r - anchor.r1, c - anchor.c1) : formula
}

/** `text` is written for the first cell of the ranges. A formula that can't be read gives #NAME?. */
export function placeFormula(
  evaluation: Evaluation,
  si: number,
  text: string,
  ranges: readonly CellArea[],
): PlaceFormula {
  const formula = text.replace(/^=/, '')
  const anchor = ranges[0]
  const computed = (at: string, r: number, c: number): Scalar =>
    first(evaluate(evaluation.tree(`=${at}`), evaluation.context(si, r, c)))
  if (!isSameEverywhere(formula)) return (r, c) => computed(formulaAt(formula, ranges, r, c), r, c)
  let value: Scalar | undefined
  return (r, c) => {
    value ??= computed(formula, anchor?.r1 ?? r, anchor?.c1 ?? c)
    return value
  }
}
