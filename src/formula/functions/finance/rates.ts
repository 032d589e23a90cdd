// Interest rates in different terms, and prices quoted in fractions.
import { E } from '../../values'
import { clean15, num } from '../arguments'
import { type EagerFunction, type FunctionTable, newer } from '../entry'
import { growth, lnRatio } from './annuities'

const convertedRate = (args: string, f: (rate: number, perYear: number) => number): EagerFunction => ({
  args,
  lift: 'all',
  fn: ([given, periods]) => {
    const rate = num(given)
    const perYear = Math.trunc(num(periods))
    if (rate <= 0 || perYear < 1) throw E.NUM
    return f(rate, perYear)
  },
})

/** `unit` is what the digits after the point count: with a denominator of 16, 1.02 means 1 and 2/16. */
const fraction = (f: (digits: number, unit: number, denominator: number) => number): EagerFunction => ({
  args: 'son,maxraj',
  lift: 'all',
  fn: ([value, below]) => {
    const price = num(value)
    const denominator = Math.trunc(num(below))
    if (denominator < 1) throw E.DIV0
    const whole = Math.trunc(price)
    return clean15(whole + f(price - whole, 10 ** Math.ceil(Math.log10(denominator)), denominator))
  },
})

export const rateFunctions = {
  EFFECT: convertedRate('stavka,davrlar', (rate, perYear) => growth(rate / perYear, perYear)),
  NOMINAL: convertedRate(
    'samarali_stavka,yil_davrlar',
    (rate, perYear) => perYear * growth(rate, 1 / perYear),
  ),
  PDURATION: newer({
    args: 'stavka,joriy,kelajak',
    lift: 'all',
    fn: args => {
      const [rate = 0, present = 0, future = 0] = [0, 1, 2].map(i => num(args[i]))
      if (rate <= 0 || present <= 0 || future <= 0) throw E.NUM
      return lnRatio(future, present) / Math.log1p(rate)
    },
  }),
  RRI: newer({
    args: 'davrlar,joriy,kelajak',
    lift: 'all',
    fn: args => {
      const [n = 0, present = 0, future = 0] = [0, 1, 2].map(i => num(args[i]))
      if (n <= 0 || present === 0) throw E.NUM
      const ratio = future / present
      return ratio > 0 ? Math.expm1(lnRatio(future, present) / n) : ratio ** (1 / n) - 1
    },
  }),
  DOLLARDE: fraction((digits, unit, denominator) => (digits * unit) / denominator),
  DOLLARFR: fraction((digits, unit, denominator) => (digits * denominator) / unit),
} satisfies FunctionTable
