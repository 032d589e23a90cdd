// Picking rows and columns of an array, and laying its cells out anew. Results without cells are empty arrays.
import { at, dims, first, flat } from '../../arrays'
import { toNum } from '../../coercion'
import { fits } from '../../limits'
import { E, FErr, isArr, type Scalar, type Value } from '../../values'
import { arr2, bool, num, optInt } from '../arguments'
import { type FunctionTable, newer } from '../entry'
import { build, storedSize } from '../grids'

/** Places named by numbers from 1 on, or from -1 back. Every cell of every argument names one. */
function places(args: readonly Value[], count: number): number[] {
  return args.flatMap(flat).map(value => {
    const number = toNum(value)
    const index = number instanceof FErr ? 0 : Math.trunc(number)
    const place = index > 0 ? index - 1 : count + index
    if (!(place >= 0 && place < count)) throw E.VALUE
    return place
  })
}

/** The cells in one list. `ignore`: 1 leaves out blanks, 2 errors, 3 both. Blanks that stay become 0. */
function toList([array = null, kept = null, columnwise]: readonly Value[]): Scalar[] {
  const ignore = optInt([kept], 0, 0)
  const byColumn = bool(columnwise)
  const blanks = ignore !== 1 && ignore !== 3
  const errors = ignore !== 2 && ignore !== 3
  const [height, width] = !blanks && isArr(array) ? storedSize([array]) : dims(array)
  if (!fits(height * width)) throw E.NUM
  const found: Scalar[] = []
  for (let k = 0; k < height * width; k++) {
    const value = byColumn
      ? at(array, k % height, Math.floor(k / height))
      : at(array, Math.floor(k / width), k % width)
    if (value === null ? blanks : errors || !(value instanceof FErr)) found.push(value ?? 0)
  }
  return found
}

/** What fills new cells: #N/A unless something is written. */
const filling = (value: Value | undefined): Scalar => first(value ?? null) ?? E.NA

/** Cuts a list into pieces of `count` and hands out the size of the result and the cell at each place. */
function wrap([values = null, size, pad]: readonly Value[], intoRows: boolean): Value {
  const count = Math.trunc(num(size))
  if (!(count >= 1)) throw E.NUM
  const [height, width] = dims(values)
  const length = height * width
  const pieces = Math.ceil(length / count)
  const rest = filling(pad)
  const cell = (k: number): Scalar => (k < length ? at(values, Math.floor(k / width), k % width) : rest)
  return intoRows
    ? build(pieces, count, (i, j) => cell(i * count + j))
    : build(count, pieces, (i, j) => cell(j * count + i))
}

function expand(args: readonly Value[]): Value {
  const array = args[0] ?? null
  const [height, width] = dims(array)
  const rows = optInt(args, 1, height)
  const columns = optInt(args, 2, width)
  if (rows < height || columns < width) throw E.VALUE
  const rest = filling(args[3])
  return build(rows, columns, (i, j) => (i < height && j < width ? at(array, i, j) : rest))
}

const LIST = 'massiv,[etiborsiz],[ustun_boyicha]'
const WRAP = 'massiv,soni,[toldirish]'

export const shapingFunctions = {
  CHOOSEROWS: newer({
    array: 'new',
    args: 'massiv,qator_n,qator_n...',
    fn: ([array = null, ...indexes]) => {
      const [height, width] = dims(array)
      const chosen = places(indexes, height)
      return build(chosen.length, width, (i, j) => at(array, chosen[i] ?? 0, j))
    },
  }),
  CHOOSECOLS: newer({
    array: 'new',
    args: 'massiv,ustun_n,ustun_n...',
    fn: ([array = null, ...indexes]) => {
      const [height, width] = dims(array)
      const chosen = places(indexes, width)
      return build(height, chosen.length, (i, j) => at(array, i, chosen[j] ?? 0))
    },
  }),
  TOCOL: newer({ array: 'new', args: LIST, fn: args => arr2(toList(args).map(value => [value])) }),
  TOROW: newer({
    array: 'new',
    args: LIST,
    fn: args => {
      const list = toList(args)
      return arr2(list.length === 0 ? [] : [list])
    },
  }),
  WRAPROWS: newer({ array: 'new', args: WRAP, fn: args => wrap(args, true) }),
  WRAPCOLS: newer({ array: 'new', args: WRAP, fn: args => wrap(args, false) }),
  EXPAND: newer({ array: 'new', args: 'massiv,qatorlar,[ustunlar],[toldirish]', fn: expand }),
} satisfies FunctionTable
