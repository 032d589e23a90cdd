// Factorials, selections and divisors. Counts are whole numbers, so their products are taken exactly and
// rounded once at the end.
import { E } from '../../values'
import { iter, num } from '../arguments'
import { type EagerFunction, type FunctionTable, newer } from '../entry'
import { factorial } from '../special/gamma'
import { real } from './arithmetic'

/** n·(n − step)·(n − 2·step)···, `count` factors. */
function falling(n: number, count: number, step = 1): bigint {
  let product = 1n
  for (let i = 0; i < count; i++) product *= BigInt(n - i * step)
  return product
}

function fact(n: number): number {
  if (n < 0) throw E.NUM
  return factorial(Math.floor(n))
}

/** How many ways there are to pick k of n. */
export function combin(n: number, k: number): number {
  const all = Math.floor(n)
  const picked = Math.floor(k)
  if (!(all >= 0 && picked >= 0 && picked <= all && all < Number.POSITIVE_INFINITY)) throw E.NUM
  const few = Math.min(picked, all - picked)
  // There are at least so many ways.
  if ((all / few) ** few === Number.POSITIVE_INFINITY) throw E.NUM
  let ways = 1
  for (let i = 1; i <= few; i++) {
    const product = ways * (all - few + i)
    if (product > Number.MAX_SAFE_INTEGER) return Number(falling(all, few) / falling(few, few))
    ways = product / i
  }
  return ways
}

function permutations(n: number, k: number): number {
  if (!(k >= 0 && k <= n && n < Number.POSITIVE_INFINITY)) throw E.NUM
  // k different factors are at least k!.
  if (k > 170) throw E.NUM
  return Number(falling(n, k))
}

function combinationsWithRepeats(n: number, k: number): number {
  if (n < 0 || k < 0) throw E.NUM
  return n === 0 && k === 0 ? 1 : combin(n + k - 1, k)
}

function doubleFactorial(n: number): number {
  if (!(n >= -1 && n <= 300)) throw E.NUM
  return Number(falling(n, Math.ceil(n / 2), 2))
}

function gcd(a: number, b: number): number {
  while (b > 0) [a, b] = [b, a % b]
  return a
}

/** The product grows past the numbers that are exact, so it is kept as a whole number without bounds. */
function lcm(counts: readonly number[]): number {
  if (counts.includes(0)) return 0
  let multiple = 1n
  for (const n of counts) {
    const shared = gcd(n, Number(multiple % BigInt(n)))
    multiple *= BigInt(n / shared)
    if (Number(multiple) === Number.POSITIVE_INFINITY) throw E.NUM
  }
  return Number(multiple)
}

/** Beyond these, the neighbours of a whole number can't be told apart: its divisors would be made up. */
function exact(n: number): number {
  if (!(n <= Number.MAX_SAFE_INTEGER)) throw E.NUM
  return n
}

function multinomial(counts: readonly number[]): number {
  const all = counts.reduce((sum, n) => sum + n, 0)
  if (!(all <= 170)) throw E.NUM
  return Number(counts.reduce((ways, n) => ways / falling(n, n), falling(all, all)))
}

/** A function of two counts, both rounded down. */
const ofCounts = (args: string, f: (n: number, k: number) => number): EagerFunction => ({
  args,
  lift: 'all',
  fn: ([n, k]) => f(Math.floor(num(n)), Math.floor(num(k))),
})

/** Of cells only the numbers count, as in sums. */
const ofManyCounts = (f: (counts: number[]) => number): EagerFunction => ({
  args: 'son,son...',
  ref: 'all',
  fn: args => {
    const counts: number[] = []
    iter(args, (value, direct) => {
      if (value === null || (!direct && (typeof value === 'string' || typeof value === 'boolean'))) return
      counts.push(exact(Math.floor(num(value))))
    })
    if (!counts.every(n => n >= 0)) throw E.NUM
    return f(counts)
  },
})

export const countingFunctions = {
  FACT: real(fact),
  FACTDOUBLE: real(n => doubleFactorial(Math.floor(n))),
  COMBIN: ofCounts('soni,k', combin),
  COMBINA: newer(ofCounts('soni,k', combinationsWithRepeats)),
  PERMUT: ofCounts('son,tanlangan', permutations),
  PERMUTATIONA: newer(
    ofCounts('son,tanlangan', (n, k) => {
      if (n < 0 || k < 0) throw E.NUM
      return n ** k
    }),
  ),
  GCD: ofManyCounts(counts => counts.reduce(gcd, 0)),
  LCM: ofManyCounts(lcm),
  MULTINOMIAL: ofManyCounts(multinomial),
} satisfies FunctionTable
