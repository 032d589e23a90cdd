// Finding the places where several ranges meet their conditions. Only stored cells are visited. A column asked
// a second time for equal values gets a table of its groups, so that counting each name in a list of ten
// thousand doesn't read the list ten thousand times.
import { dims, flat, mk } from '../../arrays'
import { type ArrayValue, E, isArr, type Value } from '../../values'
import { storedSize } from '../grids'
import { type Criterion, type Group, numberGroup, textGroup } from './criterion'

export interface Condition {
  range: ArrayValue
  criterion: Criterion
}

/** A range as an argument. A lost reference or name is an error, not a cell that holds one. */
export function rangeOf(value: Value | undefined): ArrayValue {
  if (value === E.REF || value === E.NAME) throw value
  return value !== undefined && isArr(value) ? value : mk([[value ?? null]])
}

export const cellCount = (range: ArrayValue): number => dims(range)[0] * dims(range)[1]

/** Ranges of one shape as they are; others as columns, so that their cells meet in row order. */
export function aligned(ranges: readonly ArrayValue[]): readonly ArrayValue[] {
  const [height, width] = dims(ranges[0] ?? null)
  const alike = ranges.every(range => dims(range)[0] === height && dims(range)[1] === width)
  return alike ? ranges : ranges.map(range => mk(flat(range).map(value => [value])))
}

/** For each group its first row; from there `texts` or `numbers` lead to the next row of the same group. */
interface Table {
  first: ReadonlyMap<Group, number>
  texts: Int32Array
  numbers: Int32Array
}

const WORTH_A_TABLE = 32
const tables = new WeakMap<ArrayValue, Table | 'asked once'>()

function tableOf(range: ArrayValue): Table | null {
  if (dims(range)[1] !== 1 || range.rows.length < WORTH_A_TABLE) return null
  const known = tables.get(range)
  if (known === undefined) tables.set(range, 'asked once')
  if (known !== 'asked once') return known ?? null
  const first = new Map<Group, number>()
  const texts = new Int32Array(range.rows.length)
  const numbers = new Int32Array(range.rows.length)
  const chain = (next: Int32Array, group: Group | null, i: number): void => {
    if (group === null) return
    next[i] = first.get(group) ?? -1
    first.set(group, i)
  }
  for (let i = range.rows.length - 1; i >= 0; i--) {
    const value = range.rows[i]?.[0] ?? null
    chain(texts, textGroup(value), i)
    chain(numbers, numberGroup(value), i)
  }
  const table = { first, texts, numbers }
  tables.set(range, table)
  return table
}

function rowsIn({ first, texts, numbers }: Table, groups: readonly Group[]): number[] {
  const rows: number[] = []
  for (const group of groups) {
    const next = typeof group === 'string' ? texts : numbers
    for (let i = first.get(group) ?? -1; i >= 0; i = next[i] ?? -1) rows.push(i)
  }
  return groups.length === 1 ? rows : rows.sort((a, b) => a - b)
}

/** The fewest rows that may hold what the conditions ask for, or null when all must be read. */
function candidates(conditions: readonly Condition[]): readonly number[] | null {
  let fewest: readonly number[] | null = null
  for (const { range, criterion } of conditions) {
    const table = criterion.groups && tableOf(range)
    if (!table) continue
    const rows = rowsIn(table, criterion.groups ?? [])
    if (!fewest || rows.length < fewest.length) fewest = rows
  }
  return fewest
}

/**
 * Visits the places at which every condition holds, row by row, as far as one of the ranges or `beside` is
 * stored. All have one shape.
 */
export function eachMatch(
  conditions: readonly Condition[],
  visit: (i: number, j: number) => void,
  beside: readonly ArrayValue[] = [],
): void {
  const check = (i: number, j: number): void => {
    for (const { range, criterion } of conditions) if (!criterion.test(range.rows[i]?.[j] ?? null)) return
    visit(i, j)
  }
  const few = candidates(conditions)
  if (few) {
    for (const i of few) check(i, 0)
    return
  }
  const [height, width] = storedSize([...beside, ...conditions.map(({ range }) => range)])
  for (let i = 0; i < height; i++) for (let j = 0; j < width; j++) check(i, j)
}

/** At how many places every condition holds, those that are blank without being stored included. */
export function countMatches(conditions: readonly Condition[]): number {
  let count = 0
  eachMatch(conditions, () => {
    count++
  })
  const [first] = conditions
  if (!first || conditions.some(({ criterion }) => !criterion.test(null))) return count
  const [height, width] = storedSize(conditions.map(({ range }) => range))
  return count + cellCount(first.range) - height * width
}
