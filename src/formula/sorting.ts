// Sorting rows by several keys. A key becomes a few levels of plain numbers: the value itself, or the beginning
// of a text. Rows are sorted by the first level; where they are equal in it, by the next. So comparisons
// nearly always look at two numbers that stand side by side in memory.
import { textKey, writeUnits } from '../language/text-order'
import { cmpNumbers, cmpTexts } from './compare'
import type { Scalar } from './values'

export interface SortKey {
  /** The key value of the row at a position. */
  at(position: number): Scalar
  /** Positive sorts ascending, negative descending; 0 leaves the key without effect. */
  direction: number
}

interface Numbers {
  /** One for every row. */
  numbers: Float64Array
  /** Whether numbers that are nearly the same differ all the same: parts of texts do, values don't. */
  exact: boolean
}
/** Where numbers can't tell, two rows are compared. */
type Level = Numbers | ((a: number, b: number) => number)

const UNITS = 6

/** Six units of a text's sort key as one number. */
function packed(units: readonly number[], from: number, count: number): number {
  let result = 0
  for (let i = from; i < from + UNITS; i++) result = result * 256 + (i < count ? (units[i] as number) : 0)
  return result
}

/** Numbers stand before texts, texts before booleans and errors. */
const kindOf = (value: Scalar): number => (typeof value === 'number' ? 0 : typeof value === 'string' ? 1 : 2)

/** The texts of a column beyond their first six units. */
interface Texts {
  /** The next six units. */
  more: Float64Array
  /** The units after those, all in one list, and where those of each row end in it. */
  rest: Uint8Array
  ends: Uint32Array
  /** Rows with a sign that no single unit stands for: only their whole keys tell the rest. */
  unusual: Set<number>
}

const noTexts = (count: number): Texts => ({
  more: new Float64Array(count),
  rest: new Uint8Array(count * 4),
  ends: new Uint32Array(count),
  unusual: new Set(),
})

/** Compares two rows whose first twelve units are the same. */
function wholeTexts({ rest, ends, unusual }: Texts, at: SortKey['at'], sign: number): Level {
  const textOf = (row: number): string => {
    const value = at(row)
    return typeof value === 'string' ? value : ''
  }
  const keys = new Map<number, string>()
  const keyOf = (row: number): string => {
    const key = keys.get(row) ?? textKey(textOf(row))
    keys.set(row, key)
    return key
  }
  return (a, b) => {
    const left = textOf(a)
    const right = textOf(b)
    if (left === right) return 0
    if (unusual.size > 0 && (unusual.has(a) || unusual.has(b))) {
      const x = keyOf(a)
      const y = keyOf(b)
      return (x < y ? -1 : x > y ? 1 : cmpTexts(left, right)) * sign
    }
    let i = ends[a - 1] ?? 0
    let j = ends[b - 1] ?? 0
    const iEnd = ends[a] as number
    const jEnd = ends[b] as number
    while (i < iEnd && j < jEnd && rest[i] === rest[j]) {
      i++
      j++
    }
    const order = (i < iEnd ? (rest[i] as number) : 0) - (j < jEnd ? (rest[j] as number) : 0)
    return (order || cmpTexts(left, right)) * sign
  }
}

function levelsOf({ at, direction }: SortKey, count: number): Level[] {
  const sign = Math.sign(direction)
  const values = new Float64Array(count)
  const present = [false, false, false]
  // Most columns are numbers alone: the lists for texts are made when the first one comes.
  let found: Texts | undefined
  const units: number[] = []
  let end = 0
  for (let i = 0; i < count; i++) {
    const value = at(i)
    // A blank is the least there is: 0, an empty text or FALSE.
    if (value === null) {
      if (found) found.ends[i] = end
      continue
    }
    present[kindOf(value)] = true
    if (typeof value === 'number') values[i] = value * sign
    else if (typeof value === 'string') {
      found ??= noTexts(count)
      let length = writeUnits(value, units)
      // After a unit that doesn't fit, numbers can tell nothing more.
      for (let k = 0; k < length; k++)
        if ((units[k] as number) > 255) {
          length = k
          found.unusual.add(i)
        }
      values[i] = packed(units, 0, length) * sign
      found.more[i] = packed(units, UNITS, length) * sign
      if (end + length > found.rest.length) {
        const longer = new Uint8Array(2 * (end + length))
        longer.set(found.rest)
        found.rest = longer
      }
      for (let k = 2 * UNITS; k < length; k++) found.rest[end++] = units[k] as number
    } else values[i] = value === false ? 0 : sign
    if (found) found.ends[i] = end
  }

  const levels: Level[] = []
  if (present.filter(Boolean).length > 1) {
    const kinds = new Float64Array(count)
    const least = present.indexOf(true)
    for (let i = 0; i < count; i++) {
      const value = at(i)
      kinds[i] = (value === null ? least : kindOf(value)) * sign
    }
    levels.push({ numbers: kinds, exact: true })
  }
  levels.push({ numbers: values, exact: !present[0] })
  if (found) levels.push({ numbers: found.more, exact: true }, wholeTexts(found, at, sign))
  return levels
}

/** 0 to count - 1. Lists that are made by a callback or an iterator would take longer than the sorting. */
function upTo(count: number): Uint32Array {
  const list = new Uint32Array(count)
  for (let i = 0; i < count; i++) list[i] = i
  return list
}

/** Below this many rows comparing is quicker than counting. */
const FEW = 400
const DIGIT = 11
const DIGITS = 6
const SIZE = 1 << DIGIT

/** The digit at a place of a number whose bits are two halves, the lower first. */
const digitAt = (bits: Uint32Array, row: number, place: number): number =>
  ((bits[2 * row + (place < 3 ? 0 : 1)] as number) >>> ((place % 3) * DIGIT)) & (SIZE - 1)

/**
 * Sorts positions by their numbers without comparing any: their bits are read as six digits, and a pass for
 * each digit, the last first, deals the rows out by it in the order they come.
 */
function sortByNumbers(positions: Uint32Array, numbers: Float64Array): void {
  const count = positions.length
  // All rows at once: nothing has moved yet.
  const all = count === numbers.length
  if (count < FEW) {
    positions.sort((a, b) => (numbers[a] as number) - (numbers[b] as number) || a - b)
    return
  }
  // The numbers of a whole column change places with their bits for a while: that saves a copy of them.
  const values = all ? numbers : new Float64Array(count)
  // Adding 0 makes no difference but to -0.
  for (let i = 0; i < count; i++) values[i] = (numbers[positions[i] as number] as number) + 0
  const bits = new Uint32Array(values.buffer)
  const amounts = new Uint32Array(DIGITS * SIZE)
  for (let i = 0; i < count; i++) {
    const low = bits[2 * i] as number
    const high = bits[2 * i + 1] as number
    // Below zero a greater size means a smaller number.
    const negative = high >>> 31 === 1
    bits[2 * i] = negative ? ~low : low
    bits[2 * i + 1] = negative ? ~high : high ^ 0x8000_0000
    for (let place = 0; place < DIGITS; place++) (amounts[place * SIZE + digitAt(bits, i, place)] as number)++
  }
  let order = all ? positions : upTo(count)
  let next: Uint32Array = new Uint32Array(count)
  for (let place = 0; place < DIGITS; place++) {
    const starts = amounts.subarray(place * SIZE, (place + 1) * SIZE)
    // A digit that all rows share changes nothing.
    if (starts[digitAt(bits, 0, place)] === count) continue
    let start = 0
    for (let i = 0; i < SIZE; i++) {
      const own = starts[i] as number
      starts[i] = start
      start += own
    }
    for (let i = 0; i < count; i++) {
      const row = order[i] as number
      const digit = digitAt(bits, row, place)
      next[starts[digit] as number] = row
      ;(starts[digit] as number)++
    }
    ;[order, next] = [next, order]
  }
  if (!all) {
    for (let i = 0; i < count; i++) next[i] = positions[order[i] as number] as number
    positions.set(next)
    return
  }
  if (order !== positions) positions.set(order)
  for (let i = 0; i < count; i++) {
    const high = bits[2 * i + 1] as number
    const negative = high >>> 31 === 0
    if (negative) bits[2 * i] = ~(bits[2 * i] as number)
    bits[2 * i + 1] = negative ? ~high : high ^ 0x8000_0000
  }
}

/** Sorts positions by one level. Gives a test whether the row at a place is equal to the one before it. */
function sortByLevel(positions: Uint32Array, level: Level): (place: number) => boolean {
  if (typeof level === 'function') {
    positions.set(Array.from(positions).sort(level))
    return place => level(positions[place - 1] as number, positions[place] as number) === 0
  }
  const { numbers, exact } = level
  sortByNumbers(positions, numbers)
  const value = (place: number): number => numbers[positions[place] as number] as number
  if (exact) return place => value(place - 1) === value(place)
  // Numbers that differ in nothing but dust are equal, and equal rows keep their order.
  const same = (place: number): boolean => cmpNumbers(value(place - 1), value(place)) === 0
  for (let place = 1; place < positions.length; place++) {
    if (value(place - 1) === value(place) || !same(place)) continue
    positions.sort((a, b) => cmpNumbers(numbers[a] as number, numbers[b] as number) || a - b)
    break
  }
  return same
}

function compareRows(levels: readonly Level[], depth: number, a: number, b: number): number {
  for (let i = depth; i < levels.length; i++) {
    const level = levels[i] as Level
    let order: number
    if (typeof level === 'function') order = level(a, b)
    else {
      const x = level.numbers[a] as number
      const y = level.numbers[b] as number
      order = x === y ? 0 : level.exact ? x - y : cmpNumbers(x, y)
    }
    if (order !== 0) return order
  }
  return 0
}

/** Stretches of so few rows are sorted where they stand. There are thousands of them in a list of names. */
const SHORT = 16

function sortShort(
  positions: Uint32Array,
  start: number,
  end: number,
  levels: readonly Level[],
  depth: number,
): void {
  for (let i = start + 1; i < end; i++) {
    const row = positions[i] as number
    let place = i
    while (place > start && compareRows(levels, depth, positions[place - 1] as number, row) > 0) {
      positions[place] = positions[place - 1] as number
      place--
    }
    positions[place] = row
  }
}

/** Sorts a stretch of the positions by one level, and what is equal in it by the following ones. */
function refine(positions: Uint32Array, levels: readonly Level[], depth: number): void {
  const level = levels[depth]
  if (!level || positions.length < 2) return
  const same = sortByLevel(positions, level)
  if (depth + 1 === levels.length) return
  let start = 0
  for (let i = 1; i <= positions.length; i++) {
    if (i < positions.length && same(i)) continue
    if (i - start <= SHORT) sortShort(positions, start, i, levels, depth + 1)
    else refine(positions.subarray(start, i), levels, depth + 1)
    start = i
  }
}

/** The positions 0 to count - 1 in sorted order. Rows whose keys are all equal keep their order. */
export function sortedPositions(count: number, keys: readonly SortKey[]): Uint32Array {
  const positions = upTo(count)
  const levels = keys.filter(key => key.direction !== 0).flatMap(key => levelsOf(key, count))
  refine(positions, levels, 0)
  return positions
}
