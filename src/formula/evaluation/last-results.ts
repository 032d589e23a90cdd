// What each function gave last for a range. Whoever compares every row with the average of its column asks for
// the same average ten thousand times.
import type { EagerFunction, EvalContext } from '../functions/entry'
import { type ArrayValue, isArr, type Value } from '../values'

interface Call {
  values: readonly Value[]
  result: Value
}

interface LastCalls {
  get(range: ArrayValue): Map<string, Call> | undefined
  set(range: ArrayValue, calls: Map<string, Call>): unknown
}

/** By the range and the function's name. A kept range lives until its cells change, and so does what follows from it. */
const lastCalls: LastCalls = new WeakMap()

/** What leaves out hidden rows holds until the next change of any kind. */
function callsUntilChange(context: EvalContext): LastCalls | undefined {
  const memo = context.memo?.()
  const known = (memo?.get('/calls') as LastCalls | undefined) ?? new Map()
  memo?.set('/calls', known)
  return memo && known
}

/** The range that a call is remembered by, where its result follows from its arguments. */
function keptRange({ lift, ref, random }: EagerFunction, values: readonly Value[]): ArrayValue | undefined {
  if (lift !== undefined || random || (ref !== undefined && ref !== 'all')) return undefined
  // SUBTOTAL and AGGREGATE name the function before the range.
  for (let i = 0; i < 3; i++) {
    const value = values[i]
    if (isArr(value)) return value.kept ? value : undefined
  }
  return undefined
}

/** The result of a call: the last one again where nothing has changed, else what `compute` gives. */
export function resultOf(
  name: string,
  entry: EagerFunction,
  values: readonly Value[],
  context: EvalContext,
  compute: () => Value,
): Value {
  const range = keptRange(entry, values)
  const known = range && (entry.visible ? callsUntilChange(context) : lastCalls)
  if (!known) return compute()
  const calls = known.get(range) ?? new Map<string, Call>()
  const last = calls.get(name)
  if (last?.values.length === values.length && values.every((value, i) => value === last.values[i]))
    return last.result
  const result = compute()
  known.set(range, calls.set(name, { values, result }))
  return result
}
