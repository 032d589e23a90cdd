// Two series side by side: how closely they go together, and the line or growth curve that fits them best.
import { dims, flat, lift } from '../../arrays'
import { type ArrayValue, E, isArr, type Scalar, type Value } from '../../values'
import { arr2, center, col, isGiven, num, optBool, pairs, sum } from '../arguments'
import { type EagerFunction, type FunctionTable, newer } from '../entry'
import { build } from '../grids'

/** The deviations from both means, and the sums of their products. */
interface Spread {
  deviations: [x: number, y: number][]
  middleX: number
  middleY: number
  xx: number
  xy: number
  yy: number
}

function spreadOf(x: Value | undefined, y: Value | undefined, aroundZero = false): Spread {
  const [xs, ys] = pairs(x ?? null, y ?? null)
  const middleX = aroundZero ? 0 : center(xs)
  const middleY = aroundZero ? 0 : center(ys)
  const deviations = xs.map((value, i): [number, number] => [value - middleX, (ys[i] ?? 0) - middleY])
  let [xx, xy, yy] = [0, 0, 0]
  for (const [dx, dy] of deviations) {
    xx += dx * dx
    xy += dx * dy
    yy += dy * dy
  }
  return { deviations, middleX, middleY, xx, xy, yy }
}

function correlation(x: Value | undefined, y: Value | undefined): number {
  const { xx, xy, yy } = spreadOf(x, y)
  if (xx === 0 || yy === 0) throw E.DIV0
  // A last digit too many would make the closest relation impossible.
  return Math.max(-1, Math.min(1, xy / yy / Math.sqrt(xx / yy)))
}

function covariance(x: Value | undefined, y: Value | undefined, lost: 0 | 1): number {
  const { deviations, xy } = spreadOf(x, y)
  if (deviations.length <= lost) throw E.DIV0
  return xy / (deviations.length - lost)
}

interface Line {
  slope: number
  intercept: number
}

/** y = intercept + slope · x. Without a constant the line goes through zero. */
function fitLine(y: Value | undefined, x: Value | undefined, constant = true): Line {
  if (!isKept(y) || !isKept(x) || !constant) return newLine(y, x, constant)
  const known = lines.get(y)
  if (known && known.x === x) return known.line
  const line = newLine(y, x, constant)
  lines.set(y, { x, line })
  return line
}

/** The last line through the y of a range: a forecast in each row asks for the same one. */
const lines = new WeakMap<ArrayValue, { x: ArrayValue; line: Line }>()

const isKept = (value: Value | undefined): value is ArrayValue =>
  value !== undefined && isArr(value) && value.kept === true

function newLine(y: Value | undefined, x: Value | undefined, constant: boolean): Line {
  const { middleX, middleY, xx, xy } = spreadOf(x, y, !constant)
  if (xx === 0) throw E.DIV0
  const slope = xy / xx
  return { slope, intercept: middleY - slope * middleX }
}

function residualError(y: Value | undefined, x: Value | undefined): number {
  const { deviations, xx, xy } = spreadOf(x, y)
  if (deviations.length < 3 || xx === 0) throw E.DIV0
  const slope = xy / xx
  const squares = deviations.map(([dx, dy]) => (dy - slope * dx) ** 2)
  return Math.sqrt(sum(squares) / (deviations.length - 2))
}

/**
 * How well the line fits, as the four rows below it: the errors of its two numbers; the share it explains and the
 * error of y; F and its degrees of freedom; the explained and the remaining squares.
 */
function fitQuality(y: Value | undefined, x: Value | undefined, constant: boolean): Scalar[][] {
  const { deviations, middleX, xx, xy } = spreadOf(x, y, !constant)
  const slope = xy / xx
  const remaining = sum(deviations.map(([dx, dy]) => (dy - slope * dx) ** 2))
  const explained = slope * xy
  const freedom = deviations.length - (constant ? 2 : 1)
  const error = freedom > 0 ? Math.sqrt(remaining / freedom) : 0
  return [
    [error / Math.sqrt(xx), constant ? error * Math.sqrt(1 / deviations.length + middleX ** 2 / xx) : E.NA],
    [explained / (explained + remaining), error],
    [explained / (remaining / freedom), freedom],
    [explained, remaining],
  ].map(row => row.map(value => (typeof value === 'number' ? inArray(value) : value)))
}

/** The line's two numbers, and with the fourth argument its quality; `shown` turns them into what is asked for. */
function estimate(args: Value[], y: Value | undefined, shown: (x: number) => number): Value {
  const known = xFor(y, args[1])
  const constant = optBool(args, 2, true)
  const { slope, intercept } = fitLine(y, known, constant)
  const line = [inArray(shown(slope)), inArray(shown(intercept))]
  return arr2(optBool(args, 3, false) ? [line, ...fitQuality(y, known, constant)] : [line])
}

/** The written x values, or a column 1, 2, 3, ... for the cells of y. */
function xFor(y: Value | undefined, x: Value | undefined): Value {
  if (isGiven(x)) return x
  const [height, width] = dims(y ?? null)
  return build(height * width, 1, i => i + 1)
}

function logarithms(y: Value | undefined): Value {
  return col(
    flat(y ?? null).map(value => {
      const number = num(value)
      if (!(number > 0)) throw E.NUM
      return Math.log(number)
    }),
  )
}

/** In an array, what outgrows all numbers is an error of its own. */
const inArray = (x: number): Scalar => (Number.isFinite(x) ? x : E.NUM)

/** The curve at x, or at every element of x. */
const along = (curve: (x: number) => number, x: Value): Value =>
  isArr(x) ? lift([x], value => inArray(curve(num(value)))) : curve(num(x))

const straight =
  ({ slope, intercept }: Line) =>
  (x: number): number =>
    intercept + slope * x

/** y = b · mˣ has a straight line for its logarithm. */
const growing = (line: Line) => {
  const logarithm = straight(line)
  return (x: number): number => Math.exp(logarithm(x))
}

const ofPair = (
  args: string,
  fn: (first: Value | undefined, second: Value | undefined) => number,
): EagerFunction => ({
  args,
  fn: ([first, second]) => fn(first, second),
})

const SERIES = 'massiv1,massiv2'
const KNOWN = 'qiymatlar_y,qiymatlar_x'

/** One value for each new x, or for each known one. */
const ofNewValues: EagerFunction['area'] = ([, , at], isArea) =>
  at === undefined || at.t === 'blank' || isArea(at)

export const fitFunctions = {
  CORREL: { ...ofPair(SERIES, correlation), whole: 'all' },
  PEARSON: { ...ofPair('massiv,massiv', correlation), whole: 'all' },
  RSQ: { ...ofPair(KNOWN, (y, x) => correlation(x, y) ** 2), whole: 'all' },
  COVAR: { ...ofPair(SERIES, (x, y) => covariance(x, y, 0)), whole: 'all' },
  'COVARIANCE.P': newer('COVAR'),
  'COVARIANCE.S': newer(ofPair(SERIES, (x, y) => covariance(x, y, 1))),
  SLOPE: { ...ofPair(KNOWN, (y, x) => fitLine(y, x).slope), whole: 'all' },
  INTERCEPT: { ...ofPair(KNOWN, (y, x) => fitLine(y, x).intercept), whole: 'all' },
  STEYX: { ...ofPair(KNOWN, residualError), whole: 'all' },
  FORECAST: {
    whole: 'all',
    args: 'yangi_x,qiymatlar_y,qiymatlar_x',
    lift: [0],
    fn: ([at, y, x]) => along(straight(fitLine(y, x)), at ?? null),
  },
  'FORECAST.LINEAR': newer('FORECAST'),
  TREND: {
    whole: 'all',
    array: 'maybe',
    area: ofNewValues,
    args: 'qiymatlar_y,[qiymatlar_x],[yangi_x]',
    most: 4,
    fn: args => {
      const [y, x, at] = args
      const known = xFor(y, x)
      const line = fitLine(y, known, optBool(args, 3, true))
      return along(straight(line), isGiven(at) ? at : known)
    },
  },
  GROWTH: {
    whole: 'all',
    array: 'maybe',
    area: ofNewValues,
    args: 'qiymatlar_y,[qiymatlar_x],[yangi_x],[doimiy]',
    fn: args => {
      const [y, x, at] = args
      const known = xFor(y, x)
      const line = fitLine(logarithms(y), known, optBool(args, 3, true))
      return along(growing(line), isGiven(at) ? at : known)
    },
  },
  LINEST: {
    whole: 'all',
    array: 'old',
    args: 'qiymatlar_y,[qiymatlar_x],[konst],[stat]',
    fn: args => estimate(args, args[0], x => x),
  },
  LOGEST: {
    whole: 'all',
    array: 'old',
    args: 'qiymatlar_y,[qiymatlar_x],[konst],[stat]',
    fn: args => estimate(args, logarithms(args[0]), Math.exp),
  },
} satisfies FunctionTable
