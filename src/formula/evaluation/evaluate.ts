// Computes trees. The first evaluation of a node turns it into a function that does exactly its work, which
// the node remembers: cells are computed again after every change, and then nothing is left to decide.
import { dims, first, lift } from '../arrays'
import { toNum } from '../coercion'
import { binop, type Operator } from '../compare'
import type {
  EagerFunction,
  Engine,
  EvalContext,
  FunctionEntry,
  LazyApi,
  Positions,
} from '../functions/entry'
import { functions } from '../functions/registry'
import type { FormulaAst } from '../syntax/tree'
import { type ArrayValue, E, ERRS, FErr, isArr, type Scalar, type Value } from '../values'
import { readRange, readRef } from './ranges'

/** Names bound while one formula is computed, innermost first. */
export interface NameScope {
  readonly vars: ReadonlyMap<string, Value>
  readonly parent?: NameScope
}

type Run = (context: EvalContext, scope: NameScope | undefined) => Value

const runs = new WeakMap<FormulaAst, Run>()

function run(tree: FormulaAst): Run {
  let known = runs.get(tree)
  if (!known) {
    known = compile(tree)
    runs.set(tree, known)
  }
  return known
}

/**
 * The value of a formula. Without a scope and outside of reference mode it is that of a cell: one element
 * instead of an array of one, and 0 for a blank. Larger arrays come back whole. What the host throws to
 * interrupt an evaluation, and an exhausted stack, pass through.
 */
export function evaluate(tree: FormulaAst, context: EvalContext, scope?: NameScope): Value {
  const value = run(tree)(context, scope)
  if (scope || context.refMode) return value
  if (!isArr(value)) return value ?? 0
  const [height, width] = dims(value)
  return height === 1 && width === 1 ? (first(value) ?? 0) : value
}

const engine: Engine = { reference: (tree, context) => referenceTo(tree, context) }

function compile(tree: FormulaAst): Run {
  switch (tree.t) {
    case 'num':
    case 'str':
    case 'bool': {
      const { v } = tree
      return () => v
    }
    case 'blank':
      return () => null
    case 'err': {
      const error = ERRS.get(tree.v) ?? new FErr(tree.v)
      return () => error
    }
    case 'arr': {
      const { rows } = tree
      return () => ({ range: true, rows: rows.map(row => [...row]), h: rows.length, w: rows[0]?.length ?? 0 })
    }
    case 'name':
      return (context, scope) => nameValue(tree, context, scope)
    case 'ref': {
      const { sheet, r, c } = tree
      return context => {
        const on = sheet ?? context.sheet
        if (context.refMode) return readRange(context, on, r, c, r, c)
        const value = context.cell(on, r, c)
        return value === undefined ? E.REF : value
      }
    }
    case 'range': {
      const { sheet, r1, c1, r2, c2 } = tree
      return context => readRange(context, sheet ?? context.sheet, r1, c1, r2, c2)
    }
    case 'spill': {
      const { sheet, r, c } = tree
      return context => {
        const ref = context.spill(sheet ?? context.sheet, r, c)
        return ref ? readRef(context, ref) : E.REF
      }
    }
    case 'rng':
      return (context, scope) =>
        join(referenceTo(tree.a, context, scope), referenceTo(tree.b, context, scope), context)
    case 'at': {
      const a = run(tree.a)
      return (context, scope) => implicit(a(context, scope), context)
    }
    case 'un':
      return perNumber(run(tree.a), value => -value)
    case 'pct':
      return perNumber(run(tree.a), value => value / 100)
    case 'bin':
      return chain(tree)
    case 'fn': {
      const entry = functions.get(tree.name)
      if (!entry) return () => E.NAME
      return entry.lazy
        ? (context, scope) => guarded(tree.name, () => entry.lazy(tree.args, lazyApi(context, scope)))
        : call(tree.name, entry, tree.args)
    }
    default:
      return () => E.VALUE
  }
}

function perNumber(a: Run, f: (value: number) => number): Run {
  const one = (value: Scalar): Scalar => {
    const number = toNum(value)
    return typeof number === 'number' ? f(number) : number
  }
  return (context, scope) => {
    const value = a(context, scope)
    return typeof value === 'number' ? f(value) : isArr(value) ? lift([value], one) : one(value)
  }
}

const operate = (op: Operator, x: Value, y: Value): Value =>
  isArr(x) || isArr(y) ? lift([x, y], (a, b) => binop(op, a, b)) : binop(op, x, y)

const infix =
  (op: Operator, a: Run, b: Run): Run =>
  (context, scope) =>
    operate(op, a(context, scope), b(context, scope))

/** Sums may have thousands of terms, each the left side of the next: they are no reason to go that deep. */
const LONG_CHAIN = 200

function chain(tree: FormulaAst): Run {
  const steps: { op: Operator; b: Run }[] = []
  let left = tree
  for (; left.t === 'bin'; left = left.a) steps.push({ op: left.op, b: run(left.b) })
  steps.reverse()
  const start = run(left)
  if (steps.length <= LONG_CHAIN) return steps.reduce((a, { op, b }) => infix(op, a, b), start)
  return (context, scope) => {
    let value = start(context, scope)
    for (const { op, b } of steps) value = operate(op, value, b(context, scope))
    return value
  }
}

function nameValue(tree: FormulaAst & { t: 'name' }, context: EvalContext, scope?: NameScope): Value {
  const bound = boundValue(tree.v, scope)
  if (bound !== undefined) return bound
  const named = context.name(tree.v, tree.sheet ?? context.sheet)
  return named ? evaluate(named, context) : E.NAME
}

function boundValue(name: string, scope: NameScope | undefined): Value | undefined {
  if (!scope) return undefined
  const key = name.toUpperCase()
  for (let at: NameScope | undefined = scope; at; at = at.parent) {
    const value = at.vars.get(key)
    if (value !== undefined) return value
  }
  return undefined
}

const inRefMode = (context: EvalContext): EvalContext =>
  context.refMode ? context : Object.assign(Object.create(context), { refMode: true })

/** The value with its place on the sheet, where the tree has one. */
function referenceTo(tree: FormulaAst, context: EvalContext, scope?: NameScope): Value {
  if (tree.t === 'ref') return readRange(context, tree.sheet ?? context.sheet, tree.r, tree.c, tree.r, tree.c)
  if (tree.t !== 'name') return run(tree)(context, scope)
  const bound = boundValue(tree.v, scope)
  if (bound !== undefined) return bound
  const named = context.name(tree.v, tree.sheet ?? context.sheet)
  return named ? evaluate(named, inRefMode(context)) : E.NAME
}

/** The smallest rectangle that holds both references. */
function join(a: Value, b: Value, context: EvalContext): Value {
  if (a instanceof FErr) return a
  if (b instanceof FErr) return b
  const x = isArr(a) ? a.ref : undefined
  const y = isArr(b) ? b.ref : undefined
  if (!x || !y || x.sheet !== y.sheet) return E.VALUE
  return readRange(
    context,
    x.sheet,
    Math.min(x.r1, y.r1),
    Math.min(x.c1, y.c1),
    Math.max(x.r2, y.r2),
    Math.max(x.c2, y.c2),
  )
}

/** Of a column the element in the formula's row, of a row the one in its column. */
export function implicit(value: Value, { row, col }: EvalContext): Value {
  if (!isArr(value)) return value
  const [height, width] = dims(value)
  const { ref } = value
  if ((height === 1 && width === 1) || !ref || row === undefined) return first(value)
  if (width === 1 && row >= ref.r1 && row <= ref.r2) return value.rows[row - ref.r1]?.[0] ?? null
  if (height === 1 && col !== undefined && col >= ref.c1 && col <= ref.c2)
    return value.rows[0]?.[col - ref.c1] ?? null
  return E.VALUE
}

const lazyApi = (ctx: EvalContext, scope?: NameScope): LazyApi => ({
  ctx,
  ev: tree => (tree ? run(tree)(ctx, scope) : null),
  evRef: tree => (tree ? referenceTo(tree, ctx, scope) : null),
  implicit: value => implicit(value, ctx),
  with: (vars, tree) => (tree ? run(tree)(ctx, { vars, parent: scope }) : null),
})

const includes = (positions: Positions | undefined, i: number): boolean =>
  positions === 'all' || (positions?.includes(i) ?? false)

function call(name: string, entry: EagerFunction, trees: readonly FormulaAst[]): Run {
  const { fn, lift: lifted, ref } = entry
  const arguments_ = trees.map((tree, i): Run => {
    if (!includes(ref, i)) return run(tree)
    return (context, scope) => referenceTo(tree, context, scope)
  })
  const single = trees.map((_, i) => i).filter(i => includes(lifted, i))
  return (context, scope) => {
    const values = arguments_.map(argument => argument(context, scope))
    const arrays = single.filter(i => isArr(values[i]))
    if (arrays.length === 0) return guarded(name, () => fn(values, context, engine))
    if (arrays.every(i => dims(values[i] ?? null).every(size => size === 1))) {
      for (const i of arrays) values[i] = first(values[i] ?? null)
      return guarded(name, () => fn(values, context, engine))
    }
    return lift(
      arrays.map(i => values[i] ?? null),
      (...elements) => {
        const own = [...values]
        arrays.forEach((i, k) => {
          own[i] = elements[k] ?? null
        })
        return guarded(name, () => fn(own, context, engine))
      },
    )
  }
}

/** What the host throws to put an evaluation off, and a stack that ran out, are not the formula's failures. */
const isSignal = (thrown: unknown): boolean =>
  typeof thrown === 'object' &&
  thrown !== null &&
  ('$defer' in thrown ||
    (thrown instanceof Error &&
      /call stack|recursion/i.test(thrown.message) &&
      !(thrown instanceof TypeError)))

function guarded(name: string, compute: () => Value | undefined): Value {
  let value: Value | undefined
  try {
    value = compute()
  } catch (thrown) {
    if (thrown instanceof FErr) return thrown
    if (isSignal(thrown)) throw thrown
    console.warn(`${name} failed`, thrown)
    return E.VALUE
  }
  if (value === undefined) return E.VALUE
  if (typeof value === 'number') return Number.isFinite(value) ? value : E.NUM
  if (isArr(value) && (value.h === undefined || value.w === undefined)) return sized(value)
  return value
}

const sized = (value: ArrayValue): ArrayValue => {
  const [h, w] = dims(value)
  return { ...value, h, w }
}

export type { FunctionEntry }
