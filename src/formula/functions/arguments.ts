// How functions read their arguments, and the arithmetic they share. Every routine throws the error value
// it meets, which becomes the result of the call.

import { first, flat, full, mk } from '../arrays'
import { toBool, toNum, toStr } from '../coercion'
import { numbersOf } from '../evaluation/lazy-columns'
import { round15, withoutDust } from '../numbers'
import { type ArrayValue, E, FErr, isArr, type Scalar, type Value } from '../values'
import { storedSize } from './grids'

const orThrow = <T>(value: T | FErr): T => {
  if (value instanceof FErr) throw value
  return value
}

/** What is needed once. A list has no element that is meant before the others: its first alone would be a wrong result. */
function single(value: Value | undefined): Scalar | undefined {
  if (!isArr(value)) return value
  if (value.h > 1 || value.w > 1) throw E.VALUE
  return first(value)
}

export const num = (value: Value | undefined): number =>
  typeof value === 'number' ? value : orThrow(toNum(single(value)))

export function str(value: Value | undefined): string {
  if (typeof value === 'string') return value
  return toStr(orThrow(single(value)))
}

export const bool = (value: Value | undefined): boolean => orThrow(toBool(single(value)))

/** Whether an optional argument is there: absent, blank and a reference to an empty cell all mean it isn't. */
export const isGiven = (value: Value | undefined): value is Exclude<Value, null> =>
  value !== undefined &&
  value !== null &&
  !(isArr(value) && value.h === 1 && value.w === 1 && first(value) === null)

/** An optional number, or the default when it isn't given. */
export const optN = <D>(args: readonly Value[], i: number, otherwise: D): number | D =>
  isGiven(args[i]) ? num(args[i]) : otherwise

/** The same where one that is written but empty means 0: LEFT(A1;) takes nothing, VLOOKUP(…;) looks for just this value. */
export const orZero = (args: readonly Value[], i: number, otherwise: number): number =>
  args[i] === undefined ? otherwise : num(args[i])

/** As `optN`, cut to a whole number. */
export const optInt = (args: readonly Value[], i: number, otherwise: number): number =>
  Math.trunc(optN(args, i, otherwise))

export const optBool = (args: readonly Value[], i: number, otherwise: boolean): boolean =>
  isGiven(args[i]) ? bool(args[i]) : otherwise

/** Visits every stored element of the arguments in order. `direct` tells a written value from a cell of a range. */
export function iter(args: readonly Value[], visit: (value: Scalar, direct: boolean) => void): void {
  for (const arg of args) {
    if (!isArr(arg)) {
      visit(arg, true)
      continue
    }
    for (const row of arg.rows) for (const value of row) visit(value ?? null, false)
  }
}

/** The numbers among the arguments. In ranges only numbers count; a written text must read as a number. */
export function nums(args: readonly Value[]): number[] {
  const known = args.length === 1 ? numbersOf(args[0]) : undefined
  if (known) return known
  const found: number[] = []
  iter(args, (value, direct) => {
    if (typeof value === 'number') found.push(value)
    else if (value instanceof FErr) throw value
    else if (direct && value !== null) found.push(num(value))
  })
  return found
}

/** As `nums`, for the functions whose names end in A: in ranges TRUE counts as 1, FALSE and text as 0. */
export function numsA(args: readonly Value[]): number[] {
  const found: number[] = []
  iter(args, (value, direct) => {
    if (typeof value === 'number') found.push(value)
    else if (value instanceof FErr) throw value
    else if (value !== null) found.push(typeof value === 'string' && !direct ? 0 : num(value))
  })
  return found
}

/** Two arrays of one shape without what is stored in neither: the empty end of whole columns. */
function withoutEmptyEnds(x: Value, y: Value): [Value, Value] {
  if (!isArr(x) || !isArr(y) || x.h !== y.h || x.w !== y.w) return [x, y]
  const [h, w] = storedSize([x, y])
  return [
    { ...x, h, w },
    { ...y, h, w },
  ]
}

/** The positions where both arguments hold numbers. Different sizes give #N/A. */
export function pairs(x: Value, y: Value): [number[], number[]] {
  const [a = [], b = []] = withoutEmptyEnds(x, y).map(flat)
  if (a.length !== b.length) throw E.NA
  const xs: number[] = []
  const ys: number[] = []
  a.forEach((left, i) => {
    const right = b[i]
    if (left instanceof FErr) throw left
    if (right instanceof FErr) throw right
    if (typeof left === 'number' && typeof right === 'number') {
      xs.push(left)
      ys.push(right)
    }
  })
  return [xs, ys]
}

export function sum(list: readonly number[]): number {
  let total = 0
  let negative = 0
  for (const value of list) {
    total += value
    if (value < 0) negative -= value
  }
  return negative === 0 || Number.isInteger(total) ? total : withoutDust(total, Math.abs(total) + negative)
}

/** Callers test for an empty list first. */
export const mean = (list: readonly number[]): number => sum(list) / list.length

/** The mean from which deviations are taken. It is good to the last digit, so that equal numbers have none. */
export function center(list: readonly number[]): number {
  const near = mean(list)
  let rest = 0
  for (const value of list) rest += value - near
  return near + rest / list.length
}

export function vari(list: readonly number[], population = false): number {
  const divisor = list.length - (population ? 0 : 1)
  if (divisor < 1) throw E.DIV0
  const middle = center(list)
  let total = 0
  for (const value of list) total += (value - middle) ** 2
  return total / divisor
}

/** Rounded to 15 significant digits, which drops the dust of binary arithmetic. */
export const clean15 = round15

/** Decimal rounding, half away from zero, as one does on paper: 2.675 gives 2.68. */
export function roundTo(x: number, digits: number): number {
  if (!Number.isFinite(x)) return x
  const size = Math.abs(x)
  if (digits < 0) {
    const unit = 10 ** -digits
    return unit > size * 10 ? 0 : Math.sign(x) * Math.round(size / unit) * unit + 0
  }
  const [mantissa = '0', exponent = '0'] = size.toExponential(14).split('e')
  const places = Number(exponent) + digits
  const whole = places < 14 ? Math.round(Number(`${mantissa}e${places}`)) : null
  return Math.sign(x) * (whole === null ? clean15(size) : Number(`${whole}e${-digits}`)) + 0
}

/** The rows of an argument, filled out to its declared size. */
export const rows = full
export const arr2 = mk
export const col = (list: readonly Scalar[]): ArrayValue => mk(list.map(value => [value]))
