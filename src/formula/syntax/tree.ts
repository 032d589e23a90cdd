// The tree of a parsed formula. It is never changed once built, so all cells with the same text share one.
import type { Operator } from '../compare'
import type { Scalar } from '../values'

/**
 * Forms that look like calls in a tree, so that whoever walks one needs to know nothing of them. `UNION` is "(A1:A3,C1)" as
 * one argument, `MEET` what "A1:C3 B2:D4" have in common. `STORED` and
 * `BOUND` can also be written: see `stored-form.ts`.
 */
export const UNION = '(,)'
export const MEET = '( )'
export const STORED = '_STORED'
export const BOUND = '_BOUND'

export type FormulaAst =
  | { t: 'num'; v: number }
  | { t: 'str'; v: string }
  | { t: 'bool'; v: boolean }
  | { t: 'err'; v: string }
  /** An empty argument. */
  | { t: 'blank' }
  /** Constants in braces. */
  | { t: 'arr'; rows: Scalar[][] }
  /** Smaller ends first. Whole columns and rows end at infinity. */
  | { t: 'range'; sheet?: string; r1: number; c1: number; r2: number; c2: number }
  | { t: 'ref'; sheet?: string; r: number; c: number }
  /** "A1#": all that the formula in A1 fills. */
  | { t: 'spill'; sheet?: string; r: number; c: number }
  /** ":" between operands that only the evaluation can turn into a rectangle. */
  | { t: 'rng'; a: FormulaAst; b: FormulaAst }
  | { t: 'name'; v: string; sheet?: string }
  | { t: 'at'; a: FormulaAst }
  | { t: 'un'; op: '-'; a: FormulaAst }
  | { t: 'pct'; a: FormulaAst }
  | { t: 'bin'; op: Operator; a: FormulaAst; b: FormulaAst }
  | { t: 'fn'; name: string; args: FormulaAst[] }
