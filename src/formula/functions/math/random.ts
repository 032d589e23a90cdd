// Random numbers, drawn anew at every computation.
import { E, type Value } from '../../values'
import { bool, num, optN } from '../arguments'
import type { FunctionTable } from '../entry'
import { build } from '../grids'

/** A whole number from low to high, both included. */
const whole = (low: number, high: number): number => low + Math.floor(Math.random() * (high - low + 1))

function randomArray(args: readonly Value[]): Value {
  const height = Math.trunc(optN(args, 0, 1))
  const width = Math.trunc(optN(args, 1, 1))
  const low = optN(args, 2, 0)
  const high = optN(args, 3, 1)
  const draw = bool(args[4]) ? () => whole(low, high) : () => low + Math.random() * (high - low)
  if (height < 1 || width < 1 || low > high) throw E.VALUE
  return build(height, width, draw)
}

export const randomFunctions: FunctionTable = {
  RAND: { args: '', fn: Math.random },
  RANDBETWEEN: {
    args: 'quyi,yuqori',
    lift: 'all',
    fn: ([from, to]) => {
      const [low, high] = [Math.ceil(num(from)), Math.floor(num(to))]
      if (low > high) throw E.NUM
      return whole(low, high)
    },
  },
  RANDARRAY: { args: '[qatorlar],[ustunlar],[quyi],[yuqori],[butun]', fn: randomArray },
}
