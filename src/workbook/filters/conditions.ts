// Whether a cell meets the condition of its column. Texts are compared as they are shown, numbers by their value.
import { cmpNumbers, comparable } from '../../formula/compare'
import type { Scalar } from '../../formula/values'
import { rankLimit } from '../order/rank-limit'
import type { FilterCondition, FilterOperator } from '../tool-records'
import { typedNumber } from '../values/typed-value'

/** The text is asked for only where it decides. */
export type CellTest = (value: Scalar | undefined, shown: () => string) => boolean

const isBlank = (value: Scalar | undefined): boolean => value === null || value === undefined || value === ''

/** Below this difference two numbers are the same. */
const SAME = 1e-9

const textTests: Record<FilterOperator, (shown: string, wanted: string) => boolean> = {
  eq: (shown, wanted) => shown === wanted,
  ne: (shown, wanted) => shown !== wanted,
  gt: (shown, wanted) => shown !== '' && shown > wanted,
  ge: (shown, wanted) => shown !== '' && shown >= wanted,
  lt: (shown, wanted) => shown !== '' && shown < wanted,
  le: (shown, wanted) => shown !== '' && shown <= wanted,
  begins: (shown, wanted) => shown.startsWith(wanted),
  ends: (shown, wanted) => shown.endsWith(wanted),
  contains: (shown, wanted) => shown.includes(wanted),
  notContains: (shown, wanted) => !shown.includes(wanted),
  blank: () => false,
  notBlank: () => true,
}

/** Computed numbers have dust behind their last digit: 0.1 + 0.2 is no more than 0.3. */
const order = (value: number, wanted: number): number =>
  Math.abs(value - wanted) < SAME ? 0 : cmpNumbers(value, wanted)

const numberTests: Partial<Record<FilterOperator, (order: number) => boolean>> = {
  eq: order => order === 0,
  ne: order => order !== 0,
  gt: order => order > 0,
  ge: order => order >= 0,
  lt: order => order < 0,
  le: order => order <= 0,
}

function comparison(op: FilterOperator, criterion: string): CellTest {
  if (op === 'blank') return isBlank
  if (op === 'notBlank') return value => !isBlank(value)
  const [byText, byNumber] = [textTests[op], numberTests[op]]
  // An operator that nobody knows lets everything pass.
  if (!byText) return () => true
  const [text, number] = [comparable(criterion), typedNumber(criterion)]
  return (value, shown) =>
    byNumber && number !== null && typeof value === 'number'
      ? byNumber(order(value, number))
      : byText(comparable(shown()), text)
}

/** `numbers` gives those of the column's data rows; it is asked only where they decide. */
export function conditionTest(condition: FilterCondition, numbers: () => number[]): CellTest {
  if ('op' in condition) {
    const first = comparison(condition.op, condition.v)
    if (!condition.op2) return first
    const second = comparison(condition.op2, condition.v2 ?? '')
    return condition.or
      ? (value, shown) => first(value, shown) || second(value, shown)
      : (value, shown) => first(value, shown) && second(value, shown)
  }
  const test = 'top' in condition ? rankTest(condition, numbers()) : averageTest(condition.avg, numbers())
  return value => typeof value === 'number' && test(value)
}

function rankTest(
  { n, bottom, pct }: Extract<FilterCondition, { top: true }>,
  numbers: number[],
): (value: number) => boolean {
  if (numbers.length === 0) return () => false
  const limit = rankLimit(
    numbers.sort((a, b) => a - b),
    { rank: n || 10, percent: pct, bottom },
  )
  return bottom ? value => value <= limit : value => value >= limit
}

function averageTest(avg: 'above' | 'below', numbers: readonly number[]): (value: number) => boolean {
  if (numbers.length === 0) return () => false
  const average = numbers.reduce((sum, number) => sum + number, 0) / numbers.length
  return avg === 'below' ? value => order(value, average) < 0 : value => order(value, average) > 0
}
