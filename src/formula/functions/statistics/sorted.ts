// Numbers in ascending order. Those of a range are sorted once, however many ranks and percentiles are asked.
import { type ArrayValue, isArr, type Value } from '../../values'
import { nums } from '../arguments'

export const sorted = (numbers: readonly number[]): Float64Array => Float64Array.from(numbers).sort()

const known = new WeakMap<ArrayValue, Float64Array>()

export function sortedNumbers(value: Value | undefined): Float64Array {
  if (value === undefined || !isArr(value)) return sorted(nums([value ?? null]))
  let list = known.get(value)
  if (!list) {
    list = sorted(nums([value]))
    known.set(value, list)
  }
  return list
}

/** How many numbers of a sorted list are below x; with `orEqual`, how many are not above it. */
export function countBelow(
  list: Float64Array,
  x: number,
  orEqual = false,
  compare: (a: number, b: number) => number = (a, b) => a - b,
): number {
  let low = 0
  let high = list.length
  while (low < high) {
    const middle = (low + high) >> 1
    const order = compare(list[middle] ?? 0, x)
    if (order < 0 || (orEqual && order === 0)) low = middle + 1
    else high = middle
  }
  return low
}
