// The forms in which distribution functions are written down.
import { E } from '../../values'
import { bool, num } from '../arguments'
import type { EagerFunction } from '../entry'

/** #NUM! unless all of the conditions hold. */
export function need(...conditions: readonly boolean[]): void {
  if (conditions.includes(false)) throw E.NUM
}

/** What a probability leaves to 1. Of one that was written in a few decimals, as written: 0.975 leaves 0.025. */
export function restOf(p: number): number {
  const written = Number((1 - p).toFixed(6))
  return 1 - written === p ? written : 1 - p
}

const positions = (args: string): number[] => args.split(',').map((_, i) => i)

/** A function of numbers that are all written. */
export const ofNumbers = (args: string, f: (...numbers: number[]) => number): EagerFunction => {
  const all = positions(args)
  return { args, lift: 'all', fn: values => f(...all.map(i => num(values[i]))) }
}

/**
 * A distribution: its last argument asks for the probability up to a point. Without it the result is the
 * density there, or the probability of just this count.
 */
export const distribution = (
  args: string,
  f: (cumulative: boolean, ...numbers: number[]) => number,
): EagerFunction => {
  const numbers = positions(args).slice(0, -1)
  return {
    args,
    lift: 'all',
    fn: values => {
      const read = numbers.map(i => num(values[i]))
      return f(bool(values[numbers.length]), ...read)
    },
  }
}
