// Two series side by side: how closely they go together, and the line or growth curve that fits them best.
import { dims, flat, lift } from '../../arrays'
import { E, isArr, type Value } from '../../values'
import { arr2, bool, col, mean, num, pairs } from '../arguments'
import type { EagerFunction, FunctionTable } from '../entry'
import { build } from '../grids'

/** Sums of products of the deviations from both means. */
interface Spread {
  count: number
  middleX: number
  middleY: number
  xx: number
  xy: number
  yy: number
}

function spreadOf(x: Value | undefined, y: Value | undefined, aroundZero = false): Spread {
  const [xs, ys] = pairs(x ?? null, y ?? null)
  const middleX = aroundZero ? 0 : mean(xs)
  const middleY = aroundZero ? 0 : mean(ys)
  const result = { count: xs.length, middleX, middleY, xx: 0, xy: 0, yy: 0 }
  xs.forEach((value, i) => {
    const dx = value - middleX
    const dy = (ys[i] ?? 0) - middleY
    result.xx += dx * dx
    result.xy += dx * dy
    result.yy += dy * dy
  })
  return result
}

function correlation(x: Value | undefined, y: Value | undefined): number {
  const { count, xx, xy, yy } = spreadOf(x, y)
  if (count < 2 || xx === 0 || yy === 0) throw E.DIV0
  return xy / Math.sqrt(xx) / Math.sqrt(yy)
}

function covariance(x: Value | undefined, y: Value | undefined, lost: 0 | 1): number {
  const { count, xy } = spreadOf(x, y)
  if (count <= lost) throw E.DIV0
  return xy / (count - lost)
}

interface Line {
  slope: number
  intercept: number
}

/** y = intercept + slope · x. Without a constant the line goes through zero. */
function fitLine(y: Value | undefined, x: Value | undefined, constant = true): Line {
  const { count, middleX, middleY, xx, xy } = spreadOf(x, y, !constant)
  if (count === 0 || xx === 0) throw E.DIV0
  const slope = xy / xx
  return { slope, intercept: middleY - slope * middleX }
}

function residualError(y: Value | undefined, x: Value | undefined): number {
  const { count, xx, xy, yy } = spreadOf(x, y)
  if (count < 3 || xx === 0) throw E.DIV0
  return Math.sqrt(Math.max(0, yy - (xy * xy) / xx) / (count - 2))
}

const isMissing = (value: Value | undefined): boolean => value === undefined || value === null
const switchedOn = (value: Value | undefined): boolean => isMissing(value) || bool(value)

/** The written x values, or a column 1, 2, 3, ... for the cells of y. */
function xFor(y: Value | undefined, x: Value | undefined): Value {
  if (x !== undefined && x !== null) return x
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

const along = ({ slope, intercept }: Line, x: Value): Value =>
  isArr(x) ? lift([x], value => intercept + slope * num(value)) : intercept + slope * num(x)

const ofPair = (
  args: string,
  fn: (first: Value | undefined, second: Value | undefined) => number,
): EagerFunction => ({
  args,
  fn: ([first, second]) => fn(first, second),
})

const SERIES = 'massiv1,massiv2'
const KNOWN = 'qiymatlar_y,qiymatlar_x'

export const fitFunctions: FunctionTable = {
  CORREL: ofPair(SERIES, correlation),
  PEARSON: ofPair('massiv,massiv', correlation),
  RSQ: ofPair(KNOWN, (y, x) => correlation(x, y) ** 2),
  COVAR: ofPair(SERIES, (x, y) => covariance(x, y, 0)),
  'COVARIANCE.P': 'COVAR',
  'COVARIANCE.S': ofPair(SERIES, (x, y) => covariance(x, y, 1)),
  SLOPE: ofPair(KNOWN, (y, x) => fitLine(y, x).slope),
  INTERCEPT: ofPair(KNOWN, (y, x) => fitLine(y, x).intercept),
  STEYX: ofPair(KNOWN, residualError),
  FORECAST: {
    args: 'yangi_x,qiymatlar_y,qiymatlar_x',
    lift: [0],
    fn: ([at, y, x]) => along(fitLine(y, x), at ?? null),
  },
  'FORECAST.LINEAR': 'FORECAST',
  TREND: {
    args: 'qiymatlar_y,[qiymatlar_x],[yangi_x]',
    fn: ([y, x, at, constant]) => {
      const known = xFor(y, x)
      return along(fitLine(y, known, switchedOn(constant)), at ?? known)
    },
  },
  GROWTH: {
    args: 'qiymatlar_y,[qiymatlar_x],[yangi_x],[doimiy]',
    fn: ([y, x, at, constant]) => {
      const known = xFor(y, x)
      const exponent = along(fitLine(logarithms(y), known, switchedOn(constant)), at ?? known)
      return isArr(exponent) ? lift([exponent], value => Math.exp(num(value))) : Math.exp(num(exponent))
    },
  },
  LINEST: {
    args: 'qiymatlar_y,[qiymatlar_x],[konst],[stat]',
    fn: ([y, x, constant]) => {
      const { slope, intercept } = fitLine(y, xFor(y, x), switchedOn(constant))
      return arr2([[slope, intercept]])
    },
  },
  LOGEST: {
    args: 'qiymatlar_y,[qiymatlar_x],[konst],[stat]',
    fn: ([y, x, constant]) => {
      const { slope, intercept } = fitLine(logarithms(y), xFor(y, x), switchedOn(constant))
      return arr2([[Math.exp(slope), Math.exp(intercept)]])
    },
  },
}
