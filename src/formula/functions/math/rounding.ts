// Rounding to digits and to multiples. Both look at the first 15 digits of a number, as people do, so that
// 0.1 + 0.2 counts as 0.3.
import { E } from '../../values'
import { clean15, num, optN, orZero, roundTo } from '../arguments'
import { type EagerFunction, type FunctionTable, newer } from '../entry'
import { real } from './arithmetic'

type ToWhole = (x: number) => number

/** Rounds the size of a number at a decimal place; its sign stays. */
function atDigit(x: number, digits: number, toWhole: ToWhole): number {
  const size = Math.abs(x)
  const unit = 10 ** Math.abs(digits)
  const scaled = digits < 0 ? size / unit : size * unit
  // Beyond 15 digits there is nothing left to round.
  if (!(scaled < 1e15)) return x
  const whole = toWhole(clean15(scaled))
  if (whole === 0) return 0
  return Math.sign(x) * (digits < 0 ? whole * unit : whole / unit)
}

const toDigits = (args: string, round: (x: number, digits: number) => number): EagerFunction => ({
  args,
  least: 1,
  lift: 'all',
  fn: values => round(num(values[0]), Math.trunc(optN(values, 1, 0))),
})

const multiple = (x: number, unit: number, toWhole: ToWhole): number =>
  unit === 0 ? 0 : clean15(toWhole(clean15(x / unit)) * unit) + 0

/** CEILING and FLOOR: the multiple takes the sign of the number unless it is written. */
const toMultiple = (toWhole: ToWhole): EagerFunction => ({
  args: 'son,karrali',
  least: 1,
  lift: 'all',
  fn: values => {
    const x = num(values[0])
    const unit = orZero(values, 1, x < 0 ? -1 : 1)
    if (unit === 0 && toWhole === Math.floor) throw E.DIV0
    if (x > 0 && unit < 0) throw E.NUM
    return multiple(x, unit, toWhole)
  },
})

/** Upward or downward whatever the signs. */
const directed = (toWhole: ToWhole): EagerFunction => ({
  args: 'son,[karrali]',
  lift: 'all',
  omits: [1],
  fn: values => multiple(num(values[0]), Math.abs(orZero(values, 1, 1)), toWhole),
})

/** The same with a switch that sends negative numbers the other way. */
const mirrored = (toWhole: ToWhole): EagerFunction => ({
  args: 'son,[karrali],[rejim]',
  lift: 'all',
  omits: [1],
  fn: values => {
    const x = num(values[0])
    const unit = Math.abs(orZero(values, 1, 1))
    const away = optN(values, 2, 0) !== 0 && x < 0
    return away ? -multiple(-x, unit, toWhole) + 0 : multiple(x, unit, toWhole)
  },
})

/** The next even or odd whole number away from zero. */
const toParity = (parity: 0 | 1): EagerFunction =>
  real(x => {
    const size = Math.ceil(Math.abs(x))
    return (x < 0 ? -1 : 1) * (size % 2 === parity ? size : size + 1) + 0
  })

export const roundingFunctions = {
  INT: real(x => Math.floor(clean15(x))),
  TRUNC: toDigits('son,[xonalar]', (x, digits) => atDigit(x, digits, Math.floor)),
  ROUND: toDigits('son,xonalar', roundTo),
  ROUNDUP: toDigits('son,xonalar', (x, digits) => atDigit(x, digits, Math.ceil)),
  ROUNDDOWN: toDigits('son,xonalar', (x, digits) => atDigit(x, digits, Math.floor)),
  MROUND: {
    args: 'son,karrali',
    lift: 'all',
    fn: ([value, unit]) => {
      const [x, of] = [num(value), num(unit)]
      if (x * of < 0) throw E.NUM
      return multiple(x, of, Math.round)
    },
  },
  CEILING: toMultiple(Math.ceil),
  'CEILING.MATH': newer(mirrored(Math.ceil)),
  'CEILING.PRECISE': newer(directed(Math.ceil)),
  'ISO.CEILING': 'CEILING.PRECISE',
  FLOOR: toMultiple(Math.floor),
  'FLOOR.MATH': newer(mirrored(Math.floor)),
  'FLOOR.PRECISE': newer(directed(Math.floor)),
  EVEN: toParity(0),
  ODD: toParity(1),
} satisfies FunctionTable
