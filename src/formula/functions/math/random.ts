// Random numbers, drawn anew at every computation.
import { E, type Value } from '../../values'
import { bool, num, optN } from '../arguments'
import { type FunctionTable, newer } from '../entry'
import { build } from '../grids'

/** Draws between two numbers. Whole ones are drawn from those that lie there, both ends included. */
function drawer(low: number, high: number, whole: boolean): (() => number) | null {
  const [from, to] = whole ? [Math.ceil(low), Math.floor(high)] : [low, high]
  // Counts both ends: 3 to 5 gives 3, and the floor of a draw below 3 is 0, 1 or 2.
  const span = to - from + (whole ? 1 : 0)
  // Null leaves the error to the caller: RANDBETWEEN gives #NUM!, RANDARRAY #VALUE!.
  if (from > to) return null
  // Finite limits can still overflow here, as -1E+308 and 1E+308 do.
  if (!Number.isFinite(span)) throw E.NUM
  return whole ? () => from + Math.floor(Math.random() * span) : () => from + Math.random() * span
}

function randomArray(args: readonly Value[]): Value {
  const height = Math.trunc(optN(args, 0, 1))
  const width = Math.trunc(optN(args, 1, 1))
  // Runs before the size is checked, so an endless span gives #NUM! even when the height is 0.
  const draw = drawer(optN(args, 2, 0), optN(args, 3, 1), bool(args[4]))
  if (height < 1 || width < 1 || !draw) throw E.VALUE
  return build(height, width, draw)
}

export const randomFunctions = {
  RAND: { args: '', random: true, fn: Math.random },
  RANDBETWEEN: {
    args: 'quyi,yuqori',
    lift: 'all',
    random: true,
    fn: ([from, to]) => {
      const draw = drawer(num(from), num(to), true)
      if (!draw) throw E.NUM
      return draw()
    },
  },
  RANDARRAY: newer({
    array: 'new',
    args: '[qatorlar],[ustunlar],[quyi],[yuqori],[butun]',
    random: true,
    fn: randomArray,
  }),
} satisfies FunctionTable
