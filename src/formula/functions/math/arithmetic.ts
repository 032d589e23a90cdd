// Signs, powers, logarithms and division.
import { power } from '../../compare'
import { E, type Value } from '../../values'
import { clean15, num, optN, roundTo } from '../arguments'
import type { EagerFunction, FunctionTable } from '../entry'

/** A function of one number. */
export const real = (f: (x: number) => number, args = 'son'): EagerFunction => ({
  args,
  lift: 'all',
  fn: ([x]) => f(num(x)),
})

/** A function of one number that exists only where `inside` holds; elsewhere it gives the error. */
export const partial = (
  inside: (x: number) => boolean,
  f: (x: number) => number,
  error = E.NUM,
): EagerFunction =>
  real(x => {
    if (!inside(x)) throw error
    return f(x)
  })

/** The logarithm. That of a whole power is whole: the quotient alone would miss it by the last digits. */
function log(x: number, base: number): number {
  if (x <= 0 || base <= 0) throw E.NUM
  if (base === 1) throw E.DIV0
  if (base === 10) return Math.log10(x)
  const result = Math.log(x) / Math.log(base)
  const whole = Math.round(result)
  return clean15(base ** whole) === clean15(x) ? whole : result
}

/** Unlike the operator, the function has no value for 0 to the power of 0. */
const raise = (x: number, y: number): Value => (x === 0 && y === 0 ? E.NUM : power(x, y))

/**
 * What remains has the sign of the divisor. The 15 digits of the numbers bound those of the remainder, so that 0.3
 * holds 0.1 three times and leaves nothing, as on paper.
 */
function modulo(given: number, d: number): number {
  if (d === 0) throw E.DIV0
  const whole = clean15(given)
  // As INT sees it: both together are the number again.
  const n = Number.isInteger(whole) ? whole : given
  const left = n % d
  const rest = left !== 0 && left < 0 !== d < 0 ? left + d : left
  if (Number.isInteger(d)) return (Number.isInteger(n) ? rest : clean15(rest)) + 0
  const largest = rest === left ? Math.abs(n) : Math.max(Math.abs(n), Math.abs(d))
  const digits = 14 - Math.floor(Math.log10(largest))
  const rounded = roundTo(rest, digits)
  return rounded === roundTo(d, digits) ? 0 : rounded + 0
}

export const arithmeticFunctions = {
  ABS: real(Math.abs),
  SIGN: real(x => Math.sign(x) + 0),
  EXP: real(Math.exp),
  SQRT: real(Math.sqrt),
  SQRTPI: real(x => Math.sqrt(x * Math.PI)),
  POWER: { args: 'son,daraja', lift: 'all', fn: ([x, y]) => raise(num(x), num(y)) },
  LN: partial(x => x > 0, Math.log),
  LOG10: real(x => log(x, 10)),
  LOG: { args: 'son,[asos]', lift: 'all', fn: args => log(num(args[0]), optN(args, 1, 10)) },
  PI: { args: '', fn: () => Math.PI },
  MOD: { args: 'son,maxraj', lift: 'all', fn: ([n, d]) => modulo(num(n), num(d)) },
  QUOTIENT: {
    args: 'son,maxraj',
    lift: 'all',
    fn: ([n, d]) => {
      const divisor = num(d)
      if (divisor === 0) throw E.DIV0
      return Math.trunc(clean15(num(n) / divisor)) + 0
    },
  },
} satisfies FunctionTable
