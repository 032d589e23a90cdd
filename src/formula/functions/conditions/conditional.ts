// Counting, adding and comparing the cells that meet conditions. Errors are tested like any other value; one among the
// cells to be added is the result, as a sum without it would be wrong.
import { dims } from '../../arrays'
import { readRange } from '../../evaluation/ranges'
import { type ArrayValue, E, FErr, isArr, type Value } from '../../values'
import { mean, sum } from '../arguments'
import { type EagerFunction, type EvalContext, type FunctionTable, newer } from '../entry'
import { largest, smallest } from '../math/sums'
import { criterion } from './criterion'
import {
  areAlike,
  asColumn,
  type Condition,
  cellCount,
  countMatches,
  eachMatch,
  rangeOf,
  withColumns,
} from './matches'

/** Range and criterion, two by two. A last range without a criterion is ignored. */
function conditionPairs(args: readonly Value[], from: number): Condition[] {
  const conditions: Condition[] = []
  for (let i = from; i + 1 < args.length; i += 2)
    conditions.push({ range: rangeOf(args[i]), criterion: criterion(args[i + 1]) })
  const size = conditions[0] && cellCount(conditions[0].range)
  if (conditions.some(({ range }) => cellCount(range) !== size)) throw E.VALUE
  return conditions
}

/** The numbers of `values` at the places where all conditions hold. Beyond the end of a range all is blank. */
function numbersWhere(values: ArrayValue, conditions: readonly Condition[]): number[] {
  const alike = areAlike(values, conditions)
  const added = alike ? values : asColumn(values)
  const found: number[] = []
  eachMatch(
    alike ? conditions : withColumns(conditions),
    (i, j) => {
      const value = added.rows[i]?.[j]
      if (typeof value === 'number') found.push(value)
      else if (value instanceof FErr) throw value
    },
    added,
  )
  return found
}

/**
 * What SUMIF and AVERAGEIF add up: the cells from the top left corner of the written range on, in the shape of
 * the range that is tested.
 */
function besides(range: ArrayValue, written: Value | undefined, context: EvalContext): ArrayValue {
  if (written instanceof FErr) throw written
  if (written === undefined || !isArr(written)) return range
  const { ref } = written
  const [height, width] = dims(range)
  if (!ref || (written.h === height && written.w === width)) return written
  const shaped = readRange(context, { ...ref, r2: ref.r1 + height - 1, c2: ref.c1 + width - 1 })
  if (shaped instanceof FErr) throw shaped
  return shaped
}

const byOne = (args: string, combine: (numbers: number[]) => number): EagerFunction => ({
  args,
  lift: [1],
  each: [0, 2],
  ref: [2],
  fn: ([first, condition, written], context) => {
    const range = rangeOf(first)
    return combine(
      numbersWhere(besides(range, written, context), [{ range, criterion: criterion(condition) }]),
    )
  },
})

const byMany = (args: string, combine: (numbers: number[]) => number): EagerFunction => ({
  args,
  lift: { everySecondFrom: 2 },
  each: 'all',
  fn: args => {
    const values = rangeOf(args[0])
    const conditions = conditionPairs(args, 1)
    // Paired one off, the numbers would belong to others.
    if (conditions.some(({ range }) => cellCount(range) !== cellCount(values))) throw E.VALUE
    return combine(numbersWhere(values, conditions))
  },
})

function average(numbers: readonly number[]): number {
  if (numbers.length === 0) throw E.DIV0
  return mean(numbers)
}

const MANY = 'diapazon,shart_diap,shart,shart_diap,shart...'

export const conditionalFunctions = {
  SUMIF: byOne('diapazon,shart,[yig_diap]', sum),
  SUMIFS: byMany('yig_diap,shart_diap,shart,shart_diap,shart...', sum),
  COUNTIF: {
    sized: [0],
    args: 'diapazon,shart',
    lift: [1],
    each: [0],
    fn: ([range, condition]) => countMatches([{ range: rangeOf(range), criterion: criterion(condition) }]),
  },
  COUNTIFS: {
    sized: { everySecondFrom: 0 },
    args: 'shart_diap,shart,shart_diap,shart...',
    lift: { everySecondFrom: 1 },
    each: 'all',
    fn: args => {
      if (args.length % 2 === 1) throw E.VALUE
      const conditions = conditionPairs(args, 0)
      const [first] = conditions
      return countMatches(!first || areAlike(first.range, conditions) ? conditions : withColumns(conditions))
    },
  },
  AVERAGEIF: byOne('diapazon,shart,[diapazon]', average),
  AVERAGEIFS: byMany(MANY, average),
  MAXIFS: newer(byMany(MANY, largest)),
  MINIFS: newer(byMany(MANY, smallest)),
} satisfies FunctionTable
