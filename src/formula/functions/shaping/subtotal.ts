// SUBTOTAL and AGGREGATE: another function over the cells one can see, without what is a subtotal itself.
import { lift } from '../../arrays'
import { type ArrayValue, E, FErr, isArr, type RangeRef, type Scalar, type Value } from '../../values'
import { col, num, optN } from '../arguments'
import { type EagerFunction, type EvalContext, type FunctionTable, newer } from '../entry'
import { sumFunctions } from '../math/sums'
import { averageFunctions } from '../statistics/averages'
import { rankFunctions } from '../statistics/ranks'
import { spreadFunctions } from '../statistics/spread'

type Compute = EagerFunction['fn']

function functionOf(table: FunctionTable, name: string): Compute {
  const entry = table[name]
  if (typeof entry !== 'object' || 'same' in entry || entry.lazy)
    throw new Error(`${name} is no function of its own`)
  return entry.fn
}

/** The functions in the order of their numbers, from 1. Those from LARGE on take one range and a number. */
const BY_NUMBER: readonly Compute[] = [
  functionOf(averageFunctions, 'AVERAGE'),
  functionOf(averageFunctions, 'COUNT'),
  functionOf(averageFunctions, 'COUNTA'),
  functionOf(averageFunctions, 'MAX'),
  functionOf(averageFunctions, 'MIN'),
  functionOf(sumFunctions, 'PRODUCT'),
  functionOf(spreadFunctions, 'STDEV'),
  functionOf(spreadFunctions, 'STDEVP'),
  functionOf(sumFunctions, 'SUM'),
  functionOf(spreadFunctions, 'VAR'),
  functionOf(spreadFunctions, 'VARP'),
  functionOf(averageFunctions, 'MEDIAN'),
  functionOf(averageFunctions, 'MODE'),
  functionOf(rankFunctions, 'LARGE'),
  functionOf(rankFunctions, 'SMALL'),
  functionOf(rankFunctions, 'PERCENTILE'),
  functionOf(rankFunctions, 'QUARTILE'),
  functionOf(rankFunctions, 'PERCENTILE.EXC'),
  functionOf(rankFunctions, 'QUARTILE.EXC'),
]
const SUBTOTALS = 11
const ARRAY_FORM = 14

const NESTED = /(?:^|[^\p{L}\d_])(?:SUBTOTAL|AGGREGATE)\s*\(/iu

/** By column and row, whether a cell is a subtotal itself: running counts ask for the same cells over and over. */
type Subtotals = boolean[][]

function subtotalsOf(context: EvalContext, sheet: string): Subtotals {
  const memo = context.memo?.()
  // No sheet can have such a name, as the ranges of sheets stand beside it.
  const key = `${sheet}/subtotals`
  const found = (memo?.get(key) as Subtotals | undefined) ?? []
  memo?.set(key, found)
  return found
}

function isSubtotal(context: EvalContext, columns: Subtotals, ref: RangeRef, i: number, j: number): boolean {
  const [row, column] = [ref.r1 + i, ref.c1 + j]
  columns[column] ??= []
  const cells = columns[column]
  cells[row] ??= NESTED.test(context.formulaText?.(ref.sheet, row, column) ?? '')
  return cells[row]
}

interface LeftOut {
  /** Rows hidden by hand. Those that the filter hides are always left out. */
  byHand: boolean
  errors: boolean
}

/** What is left of ranges that are kept, by how it was chosen: a hundred ranks in a list look at one selection. */
type Selections = Map<ArrayValue, Map<string, ArrayValue>>

function visible(value: Value, leftOut: LeftOut, context: EvalContext): Value {
  if (!isArr(value)) return value
  const memo = value.kept && context.memo?.()
  if (!memo) return selection(value, leftOut, context)
  const known: Selections = (memo.get('/visible') as Selections | undefined) ?? new Map()
  memo.set('/visible', known)
  const way = `${leftOut.byHand} ${leftOut.errors}`
  const selections = known.get(value) ?? new Map<string, ArrayValue>()
  const found = selections.get(way) ?? selection(value, leftOut, context)
  known.set(value, selections.set(way, found))
  return found
}

function selection(value: ArrayValue, { byHand, errors }: LeftOut, context: EvalContext): ArrayValue {
  const kept: Scalar[] = []
  const { ref } = value
  const columns = ref ? subtotalsOf(context, ref.sheet) : []
  value.rows.forEach((row, i) => {
    const hidden = ref && context.rowHidden?.(ref.sheet, ref.r1 + i)
    if (hidden === 'filter' || (hidden === 'hand' && byHand)) return
    row.forEach((cell, j) => {
      if (cell === null || (errors && cell instanceof FErr)) return
      if (!ref || !isSubtotal(context, columns, ref, i, j)) kept.push(cell)
    })
  })
  return kept.length === 0 ? BLANK : col(kept)
}

const BLANK: ArrayValue = col([null])

export const subtotalFunctions = {
  SUBTOTAL: {
    args: 'funk_n,havola,havola...',
    visible: true,
    lists: [0],
    each: 'all',
    ref: 'all',
    fn: ([which, ...references], context, engine) => {
      const number = Math.trunc(num(which))
      const byHand = number > 100
      const compute = BY_NUMBER[(byHand ? number - 100 : number) - 1]
      if (!compute || number > 100 + SUBTOTALS || (!byHand && number > SUBTOTALS)) throw E.VALUE
      const values = references.map(value => visible(value, { byHand, errors: false }, context))
      return compute(values, context, engine)
    },
  },
  AGGREGATE: newer({
    args: 'funk_n,turi,massiv,[k]',
    visible: true,
    most: Number.POSITIVE_INFINITY,
    whole: 'all',
    lists: [0, 1],
    each: 'all',
    ref: 'all',
    fn: (args, context, engine) => {
      const number = Math.trunc(num(args[0]))
      const compute = BY_NUMBER[number - 1]
      if (!compute) throw E.VALUE
      const options = Math.trunc(optN(args, 1, 0))
      const leftOut = { byHand: [1, 3, 5, 7].includes(options), errors: [2, 3, 6, 7].includes(options) }
      const references = args.slice(2)
      if (number < ARRAY_FORM)
        return compute(
          references.map(value => visible(value, leftOut, context)),
          context,
          engine,
        )
      const [data = null, k = null] = references
      const chosen = visible(data, leftOut, context)
      return lift([k], one => compute([chosen, one], context, engine))
    },
  }),
} satisfies FunctionTable
