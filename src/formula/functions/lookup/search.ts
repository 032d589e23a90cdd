// Finding a value in a row, a column or a whole array, without copying it. A list that is searched again and
// again gets a table of its values, so that ten thousand lookups don't read ten thousand rows each.
import { dims } from '../../arrays'
import { cmpNumbers, cmpOrder, comparable, equalTexts } from '../../compare'
import { type ArrayValue, FErr, isArr, type Scalar, type Value } from '../../values'
import { createNumberChains, type NumberChains } from '../number-chains'
import { hasWildcards, wildcardTest } from '../wildcards'

/** Values in order. Those from `stored` on are all blank. */
export interface List {
  readonly length: number
  readonly stored: number
  at(i: number): Scalar
  /** What the list is a part of, and which part, to recognise it the next time: a column, a row as `~row`, or all. */
  readonly source: ArrayValue | null
  readonly part: number
}
const ALL = Number.POSITIVE_INFINITY

/** The array as an argument; an error in its place is the result. */
export function whole(value: Value | undefined): ArrayValue {
  if (value instanceof FErr) throw value
  return value !== undefined && isArr(value) ? value : { range: true, rows: [[value ?? null]], h: 1, w: 1 }
}

export const column = (source: ArrayValue, j: number): List => ({
  length: dims(source)[0],
  stored: source.rows.length,
  at: i => source.rows[i]?.[j] ?? null,
  source,
  part: j,
})

export const row = (source: ArrayValue, i: number): List => ({
  length: dims(source)[1],
  stored: source.rows[i]?.length ?? 0,
  at: j => source.rows[i]?.[j] ?? null,
  source,
  part: ~i,
})

/** All elements, row by row. */
export function list(value: Value | undefined): List {
  const source = whole(value)
  const [height, width] = dims(source)
  if (width === 1) return column(source, 0)
  if (height === 1) return row(source, 0)
  return {
    length: height * width,
    stored: source.rows.length * width,
    at: i => source.rows[Math.floor(i / width)]?.[i % width] ?? null,
    source,
    part: ALL,
  }
}

const isComparable = (value: Scalar): boolean => value !== null && !(value instanceof FErr)

/** A test for exactly this value: texts in either case, numbers to the last digit, a blank only a blank. */
function equalTo(key: Scalar, wildcards: boolean): (value: Scalar) => boolean {
  if (typeof key !== 'string') return value => value === key && !(key instanceof FErr)
  if (wildcards && hasWildcards(key)) {
    const matches = wildcardTest(key)
    return value => typeof value === 'string' && matches(value)
  }
  return value => typeof value === 'string' && equalTexts(value, key)
}

interface Places {
  numbers: NumberChains
  /** The first place of every other value. */
  others: ReadonlyMap<Scalar, number>
}
/** How often a list was searched, and from the second time on where each of its values stands first. */
const searched = new WeakMap<ArrayValue, Map<number, Places | 'once'>>()
const WORTH_A_TABLE = 32

const indexKey = (value: Scalar): Scalar => (typeof value === 'string' ? comparable(value) : value)

function placesOf(values: List): Places | null {
  if (!values.source || values.stored < WORTH_A_TABLE) return null
  let parts = searched.get(values.source)
  if (!parts) {
    parts = new Map()
    searched.set(values.source, parts)
  }
  const known = parts.get(values.part)
  if (known === undefined) parts.set(values.part, 'once')
  if (known !== 'once') return known ?? null
  const numbers = createNumberChains(values.stored)
  const others = new Map<Scalar, number>()
  for (let i = values.stored - 1; i >= 0; i--) {
    const value = values.at(i)
    if (typeof value === 'number') numbers.add(value, i)
    else others.set(indexKey(value), i)
  }
  const places = { numbers, others }
  parts.set(values.part, places)
  return places
}

function firstPlace({ numbers, others }: Places, values: List, key: Scalar): number {
  if (typeof key !== 'number') return others.get(indexKey(key)) ?? -1
  let i = numbers.start(numbers.chainOf(key))
  while (i >= 0 && values.at(i) !== key) i = numbers.after(i)
  return i
}

/** The first value equal to the key, the last one when searching backwards, or -1. */
export function findEqual(values: List, key: Scalar, wildcards: boolean, backwards = false): number {
  if (key instanceof FErr) return -1
  const { length, stored } = values
  const beyond = key === null && length > stored
  const pattern = wildcards && typeof key === 'string' && hasWildcards(key)
  const places = pattern || backwards ? null : placesOf(values)
  if (places) {
    const place = firstPlace(places, values, key)
    return place < 0 && beyond ? stored : place
  }
  const test = equalTo(key, wildcards)
  if (backwards) {
    if (beyond) return length - 1
    for (let i = stored - 1; i >= 0; i--) if (test(values.at(i))) return i
    return -1
  }
  for (let i = 0; i < stored; i++) if (test(values.at(i))) return i
  return beyond ? stored : -1
}

/** In ascending order the last value not greater than the key, or -1. Values of other kinds are passed over. */
export function findAscending(values: List, key: Scalar): number {
  if (!isComparable(key)) return -1
  const kind = typeof key
  let low = 0
  let high = values.length - 1
  let answer = -1
  while (low <= high) {
    const middle = Math.floor((low + high) / 2)
    const end = Math.min(high, values.stored - 1)
    let i = middle
    let value = values.at(i)
    // What lies behind the list may need the very lookup.
    while (i < end && typeof value !== kind) value = values.at(++i)
    const order =
      typeof value === 'number' && typeof key === 'number' ? cmpNumbers(value, key) : cmpOrder(value, key)
    if (typeof value === kind && order <= 0) {
      answer = i
      low = i + 1
    } else high = middle - 1
  }
  return answer
}

/** In descending order the last value not less than the key, or -1. */
export function findDescending(values: List, key: Scalar): number {
  if (!isComparable(key)) return -1
  let answer = -1
  for (let i = 0; i < values.stored; i++) {
    const value = values.at(i)
    if (typeof value !== typeof key) continue
    if (cmpOrder(value, key) < 0) break
    answer = i
  }
  return answer
}

/** The nearest value below (-1) or above (1) the key stands in when none is equal. */
type Nearest = number

function findSorted(values: List, key: Scalar, nearest: Nearest, ascending: boolean): number {
  let low = 0
  // A list that ends before its range is sorted as far as it goes.
  let high = Math.min(values.length, values.stored) - 1
  while (high >= 0 && values.at(high) === null) high--
  let best = -1
  let equal = -1
  while (low <= high) {
    const middle = Math.floor((low + high) / 2)
    const order = cmpOrder(values.at(middle), key)
    // Of equal values the smallest place counts in ascending order, the largest in descending order.
    if (order === 0) equal = middle
    else if (nearest === Math.sign(order)) best = middle
    if (order < 0 === ascending) low = middle + 1
    else high = middle - 1
  }
  return equal < 0 ? best : equal
}

function findNearest(values: List, key: Scalar, nearest: Nearest, backwards: boolean): number {
  if (!isComparable(key)) return -1
  let best = -1
  for (let step = 0; step < values.stored; step++) {
    const i = backwards ? values.stored - 1 - step : step
    const value = values.at(i)
    if (typeof value !== typeof key) continue
    const order = cmpOrder(value, key)
    if (order === 0) return i
    if (nearest === Math.sign(order) && (best < 0 || cmpOrder(value, values.at(best)) * nearest < 0)) best = i
  }
  return best
}

/**
 * The search of XLOOKUP and XMATCH. Match mode: 0 exact, 2 with wildcards, -1 or 1 else the nearest smaller
 * or larger value. Search mode: -1 from the end, 2 and -2 by halves in a sorted list, else from the start.
 */
export function findByModes(values: List, key: Scalar, matchMode: number, searchMode: number): number {
  if (Math.abs(searchMode) === 2) return findSorted(values, key, matchMode, searchMode > 0)
  const backwards = searchMode === -1
  if (matchMode === 0 || matchMode === 2) return findEqual(values, key, matchMode === 2, backwards)
  return findNearest(values, key, matchMode, backwards)
}
