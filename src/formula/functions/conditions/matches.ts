// Finding the places where several ranges meet their conditions. Only stored cells are visited. A column asked
// a second time for equal values gets a table of its groups, so that counting each name in a list of ten
// thousand doesn't read the list ten thousand times.
import { dims, flat, mk } from '../../arrays'
import { cmpNumbers } from '../../compare'
import { type ArrayValue, E, isArr, type Value } from '../../values'
import { storedSize } from '../grids'
import { createNumberChains, type NumberChains } from '../number-chains'
import { countBelow, sorted } from '../statistics/sorted'
import { type Criterion, type Group, groupsOf, numberGroup, textGroup } from './criterion'
import { rowsMatching } from './joined-texts'

export interface Condition {
  range: ArrayValue
  criterion: Criterion
}

/** A range as an argument. A lost reference or name is an error, not a cell that holds one. */
export function rangeOf(value: Value | undefined): ArrayValue {
  if (value === E.REF || value === E.NAME) throw value
  return value !== undefined && isArr(value) ? value : mk([[value ?? null]])
}

export const cellCount = (range: ArrayValue): number => range.h * range.w

/** Whether all conditions look at ranges of this shape. */
export const areAlike = (shape: ArrayValue, conditions: readonly Condition[]): boolean =>
  conditions.every(({ range }) => range.h === shape.h && range.w === shape.w)

/** The cells of a range as one column: so those of ranges that differ in shape meet in row order. */
export const asColumn = (range: ArrayValue): ArrayValue => mk(flat(range).map(value => [value]))

export const withColumns = (conditions: readonly Condition[]): Condition[] =>
  conditions.map(({ range, criterion }) => ({ range: asColumn(range), criterion }))

/** The rows of each group, ascending. A row may stand among texts and among numbers. */
interface Table {
  numbers: NumberChains
  /** For each text its first row; `nextText` leads on to the next row of the same text. */
  texts: ReadonlyMap<string, number>
  nextText: Int32Array
}

const WORTH_A_TABLE = 32
const tables = new WeakMap<ArrayValue, Table | 'asked once'>()

function tableOf(range: ArrayValue): Table | null {
  const { rows } = range
  if (rows.length < WORTH_A_TABLE || dims(range)[1] !== 1) return null
  const known = tables.get(range)
  if (known === undefined) tables.set(range, 'asked once')
  if (known !== 'asked once') return known ?? null
  const numbers = createNumberChains(rows.length)
  const texts = new Map<string, number>()
  const nextText = new Int32Array(rows.length)
  for (let i = rows.length - 1; i >= 0; i--) {
    const value = rows[i]?.[0] ?? null
    const number = numberGroup(value)
    if (number !== null) numbers.add(number, i)
    const text = textGroup(value)
    if (text === null) continue
    nextText[i] = texts.get(text) ?? -1
    texts.set(text, i)
  }
  const table = { numbers, texts, nextText }
  tables.set(range, table)
  return table
}

/** The rows of the groups and perhaps a few more: whoever asks tests them anyway. */
function rowsIn({ numbers, texts, nextText }: Table, groups: readonly Group[]): number[] {
  const rows: number[] = []
  const chains: number[] = []
  for (const group of groups) {
    if (typeof group === 'string') {
      for (let i = texts.get(group) ?? -1; i >= 0; i = nextText[i] ?? -1) rows.push(i)
      continue
    }
    const chain = numbers.chainOf(group)
    if (chains.includes(chain)) continue
    chains.push(chain)
    for (let i = numbers.start(chain); i >= 0; i = numbers.after(i)) rows.push(i)
  }
  return groups.length === 1 ? rows : rows.sort((a, b) => a - b)
}

/** The rows of a column that may hold a value, ascending; null when nobody has asked for the column before. */
export function rowsAlike(column: ArrayValue, value: string | number): number[] | null {
  const table = tableOf(column)
  return table && rowsIn(table, groupsOf(value))
}

interface Candidates {
  rows: readonly number[]
  /** The condition that holds in all of them. */
  met?: Condition
}

/** The fewest rows that may hold what the conditions ask for, or null when all must be read. */
function candidates(conditions: readonly Condition[]): Candidates | null {
  let fewest: Candidates | null = null
  for (const condition of conditions) {
    const { range, criterion } = condition
    const { groups, pattern } = criterion
    const table = (groups || pattern?.part) && tableOf(range)
    if (!table) continue
    const rows = pattern ? rowsMatching(range, pattern) : rowsIn(table, groups ?? [])
    if (!fewest || rows.length < fewest.rows.length) fewest = pattern ? { rows, met: condition } : { rows }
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
  beside?: ArrayValue,
): void {
  const few = candidates(conditions)
  const open = few?.met ? conditions.filter(condition => condition !== few.met) : conditions
  const check = (i: number, j: number): void => {
    for (const { range, criterion } of open) if (!criterion.test(range.rows[i]?.[j] ?? null)) return
    visit(i, j)
  }
  if (few) {
    for (const i of few.rows) check(i, 0)
    return
  }
  const [height, width] = storedSize([...(beside ? [beside] : []), ...conditions.map(({ range }) => range)])
  for (let i = 0; i < height; i++) for (let j = 0; j < width; j++) check(i, j)
}

/** The numbers of ranges that were asked for one beyond a limit, in ascending order. */
const ascending = new WeakMap<ArrayValue, Float64Array>()

/** How many numbers are beyond a limit; undefined for other conditions. In a list of ranks each row asks for its own. */
function countBeyond({ range, criterion: { beyond } }: Condition): number | undefined {
  if (!beyond || !range.kept) return undefined
  let numbers = ascending.get(range)
  if (!numbers) {
    numbers = sorted(range.rows.flatMap(row => row.filter(value => typeof value === 'number')))
    ascending.set(range, numbers)
  }
  const { limit, above, orEqual } = beyond
  // Numbers that "=" holds equal to the limit are the limit.
  const upTo = countBelow(numbers, limit, above !== orEqual, cmpNumbers)
  return above ? numbers.length - upTo : upTo
}

/** At how many places every condition holds, those that are blank without being stored included. */
export function countMatches(conditions: readonly Condition[]): number {
  const [only] = conditions
  const counted = conditions.length === 1 && only ? countBeyond(only) : undefined
  if (counted !== undefined) return counted
  let count = 0
  eachMatch(conditions, () => {
    count++
  })
  const [first] = conditions
  if (!first || conditions.some(({ criterion }) => !criterion.test(null))) return count
  const [height, width] = storedSize(conditions.map(({ range }) => range))
  return count + cellCount(first.range) - height * width
}
