// The values formulas compute with. A blank is null; errors are shared instances, so they can be compared
// by identity; an array exists only inside an evaluation.

/** A formula error. Functions return or throw one of the shared instances of `E`. */
export class FErr {
  readonly err: string
  constructor(err: string) {
    this.err = err
  }
  toString(): string {
    return this.err
  }
}

export const E = {
  DIV0: new FErr('#DIV/0!'),
  NAME: new FErr('#NAME?'),
  REF: new FErr('#REF!'),
  VALUE: new FErr('#VALUE!'),
  NA: new FErr('#N/A'),
  NUM: new FErr('#NUM!'),
  CIRC: new FErr('#CIRC!'),
  NULL: new FErr('#NULL!'),
  SPILL: new FErr('#SPILL!'),
  CALC: new FErr('#CALC!'),
} as const

/** Error text → shared instance. */
export const ERRS: ReadonlyMap<string, FErr> = new Map(Object.values(E).map(error => [error.err, error]))

/** What one cell can hold. */
export type Scalar = number | string | boolean | null | FErr
export type Value = Scalar | ArrayValue

/** A rectangle on a named sheet, 0-based and inclusive. */
export interface RangeRef {
  sheet: string
  r1: number
  c1: number
  r2: number
  c2: number
}

/** Rows may be shorter than the declared size: what is not stored is blank. */
export interface ArrayValue {
  readonly range: true
  rows: Scalar[][]
  h: number
  w: number
  /** Where the content came from, when it is that of a reference. */
  ref?: RangeRef
  /** Several references made at once, by a list in OFFSET or INDIRECT: in `rows` stand those that are one cell. */
  areas?: readonly Value[]
  /** The same object stands for this range until the next change: what is found out of it is worth keeping. */
  kept?: true
}

export const isErr = (value: unknown): value is FErr => value instanceof FErr
export const isArr = (value: unknown): value is ArrayValue =>
  typeof value === 'object' && value !== null && (value as ArrayValue).range === true
