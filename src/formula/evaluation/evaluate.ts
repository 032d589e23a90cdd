// Computes trees by walking them. A reference asks the host for the cell at that moment; arrays are computed
// element by element, and nothing is allocated for single values.
import { MAXC, MAXR } from '../addresses'
import { dims, first, lift, liftPair } from '../arrays'
import { operand } from '../coercion'
import { binop, type Operator } from '../compare'
import {
  type EagerFunction,
  type Engine,
  type EvalContext,
  includes,
  isSingle,
  type LazyApi,
} from '../functions/entry'
import { functions } from '../functions/registry'
import { fits } from '../limits'
import type { FormulaAst } from '../syntax/tree'
import { type ArrayValue, E, ERRS, FErr, isArr, type RangeRef, type Scalar, type Value } from '../values'
import { compare, timesWhole } from './comparisons'
import { withEqualLines } from './equal-lines'
import { negatedFew, operateFew } from './few-rows'
import { valueOfForm } from './forms'
import { resultOf } from './last-results'
import { readRange, unreadRange } from './ranges'
import { rangeSum } from './running-totals'

/** Names bound while one formula is computed, innermost first. */
export interface NameScope {
  readonly vars: ReadonlyMap<string, Value>
  readonly parent?: NameScope
}

/**
 * The value of a formula. Without a scope and outside of reference mode it is that of a cell: one element
 * instead of an array of one, and 0 for a blank. Larger arrays come back whole. What the host throws to
 * interrupt an evaluation, and an exhausted stack, pass through.
 */
export function evaluate(tree: FormulaAst, context: EvalContext, scope?: NameScope): Value {
  const value = compute(tree, withEqualLines(tree, context), scope)
  if (scope || context.refMode) return value
  if (!isArr(value)) return value ?? 0
  const [height, width] = dims(value)
  if (height === 1 && width === 1) return first(value) ?? 0
  // No sheet could show it, and nobody should have to fill it out.
  return fits(height * width, value.rows.length * width) ? value : E.NUM
}

function compute(tree: FormulaAst, context: EvalContext, scope?: NameScope): Value {
  switch (tree.t) {
    case 'num':
    case 'str':
    case 'bool':
      return tree.v
    case 'ref': {
      if (context.refMode) return referenceTo(tree, context)
      const value = context.cell(tree.sheet ?? context.sheet, tree.r, tree.c)
      return value === undefined ? E.REF : value
    }
    case 'bin':
      return infix(tree, context, scope)
    case 'fn':
      return call(tree, context, scope)
    case 'range':
      return readRange(context, areaOf(tree, context))
    case 'name': {
      const bound = boundValue(tree.v, scope)
      if (bound !== undefined) return bound
      const named = context.name(tree.v, tree.sheet ?? context.sheet)
      return named ? evaluate(named, context) : E.NAME
    }
    case 'un':
      return minus(compute(tree.a, context, scope))
    case 'pct':
      return numeric(compute(tree.a, context, scope), hundredth)
    case 'at':
      return implicit(compute(tree.a, context, scope), context)
    case 'rng':
      return join(cornerOf(tree.a, context, scope), cornerOf(tree.b, context, scope), context)
    case 'spill': {
      const ref = context.spill(tree.sheet ?? context.sheet, tree.r, tree.c)
      return ref ? readRange(context, ref) : E.REF
    }
    case 'arr': {
      const { rows } = tree
      return { range: true, rows: rows.map(row => [...row]), h: rows.length, w: rows[0]?.length ?? 0 }
    }
    case 'err':
      return ERRS.get(tree.v) ?? new FErr(tree.v)
    case 'blank':
      return null
    default:
      return E.VALUE
  }
}

const negated = (value: number): number => -value
const hundredth = (value: number): number => value / 100

function numeric(value: Value, f: (value: number) => number): Value {
  if (typeof value === 'number') return f(value)
  const one = (single: Scalar): Scalar => {
    const number = operand(single)
    return typeof number === 'number' ? f(number) : number
  }
  return isArr(value) ? lift([value], one) : one(value)
}

const minus = (value: Value): Value => negatedFew(value) ?? timesWhole(value, -1) ?? numeric(value, negated)

function operate(op: Operator, x: Value, y: Value): Value {
  if (!isArr(x) && !isArr(y)) return binop(op, x, y)
  const short = operateFew(op, x, y) ?? (op === '*' ? timesWhole(x, y) : compare(op, x, y))
  return short ?? liftPair(x, y, (a, b) => binop(op, a, b))
}

function infix(tree: FormulaAst & { t: 'bin' }, context: EvalContext, scope?: NameScope): Value {
  if (tree.a.t !== 'bin' || tree.a.a.t !== 'bin')
    return operate(tree.op, compute(tree.a, context, scope), compute(tree.b, context, scope))
  // A sum may have thousands of terms, each the left side of the next: that is no reason to go so deep.
  const steps = [tree]
  let left: FormulaAst = tree.a
  for (; left.t === 'bin'; left = left.a) steps.push(left)
  let value = compute(left, context, scope)
  for (let i = steps.length - 1; i >= 0; i--) {
    const step = steps[i]
    if (step) value = operate(step.op, value, compute(step.b, context, scope))
  }
  return value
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

/** What a written reference refers to. */
function areaOf(tree: FormulaAst & { t: 'ref' | 'range' }, context: EvalContext): RangeRef {
  const sheet = tree.sheet ?? context.sheet
  if (tree.t === 'ref') return { sheet, r1: tree.r, c1: tree.c, r2: tree.r, c2: tree.c }
  return { sheet, r1: tree.r1, c1: tree.c1, r2: tree.r2, c2: tree.c2 }
}

/** The same where the tree is nothing but a reference, or a name for one. */
function writtenArea(tree: FormulaAst, context: EvalContext, scope?: NameScope): RangeRef | undefined {
  if (tree.t === 'ref' || tree.t === 'range') return areaOf(tree, context)
  if (tree.t !== 'name' || boundValue(tree.v, scope) !== undefined) return undefined
  const named = context.name(tree.v, tree.sheet ?? context.sheet)
  return named?.t === 'ref' || named?.t === 'range' ? areaOf(named, context) : undefined
}

/** The value with its place on the sheet, where the tree has one. */
function referenceTo(tree: FormulaAst, context: EvalContext, scope?: NameScope): Value {
  if (tree.t === 'ref') return readRange(context, areaOf(tree, context))
  if (tree.t !== 'name') return compute(tree, context, scope)
  const bound = boundValue(tree.v, scope)
  if (bound !== undefined) return bound
  const named = context.name(tree.v, tree.sheet ?? context.sheet)
  return named ? evaluate(named, inRefMode(context)) : E.NAME
}

const inRefMode = (context: EvalContext): EvalContext =>
  context.refMode ? context : Object.assign(Object.create(context), { refMode: true })

/** What stands beside a ":". A function such as CHOOSE hands on the cell there, not only its value. */
const cornerOf = (tree: FormulaAst, context: EvalContext, scope?: NameScope): Value =>
  referenceTo(tree, tree.t === 'fn' ? inRefMode(context) : context, scope)

/** The smallest rectangle that holds both references. */
function join(a: Value, b: Value, context: EvalContext): Value {
  if (a instanceof FErr) return a
  if (b instanceof FErr) return b
  const x = isArr(a) ? a.ref : undefined
  const y = isArr(b) ? b.ref : undefined
  if (!x || !y || x.sheet !== y.sheet) return E.VALUE
  return readRange(context, {
    sheet: x.sheet,
    r1: Math.min(x.r1, y.r1),
    c1: Math.min(x.c1, y.c1),
    r2: Math.max(x.r2, y.r2),
    c2: Math.max(x.c2, y.c2),
  })
}

/** Of a column the element in the formula's row, of a row the one in its column. */
function implicit(value: Value, { row, col }: EvalContext): Value {
  if (!isArr(value)) return value
  const [height, width] = dims(value)
  const { ref } = value
  if ((height === 1 && width === 1) || !ref || row === undefined) return first(value)
  if (width === 1 && row >= ref.r1 && row <= ref.r2) return value.rows[row - ref.r1]?.[0] ?? null
  if (height === 1 && col !== undefined && col >= ref.c1 && col <= ref.c2)
    return value.rows[0]?.[col - ref.c1] ?? null
  return E.VALUE
}

const engine: Engine = { reference: (tree, context) => referenceTo(tree, context) }

const lazyApi = (ctx: EvalContext, scope?: NameScope): LazyApi => ({
  ctx,
  ev: tree => (tree ? compute(tree, ctx, scope) : null),
  evRef: tree => (tree ? referenceTo(tree, ctx, scope) : null),
  implicit: value => implicit(value, ctx),
  with: (vars, tree) => (tree ? compute(tree, ctx, { vars, parent: scope }) : null),
})

/** In such a context references are made without a look into their cells, which may need the very formula that asks. */
const unseen = (context: EvalContext): EvalContext =>
  Object.assign(Object.create(context), { cell: () => null, memo: undefined })

/** `unread`: the size and place of the result are all that is wanted. */
function call(
  { name, args }: FormulaAst & { t: 'fn' },
  context: EvalContext,
  scope?: NameScope,
  unread = false,
): Value {
  const entry = functions.get(name)
  if (!entry) return valueOfForm(name, args, lazyApi(context, scope))
  if (entry.lazy) {
    try {
      return checked(entry.lazy(args, lazyApi(context, scope)))
    } catch (thrown) {
      return failure(name, thrown)
    }
  }
  const [only] = args
  if (entry.adds && args.length === 1 && only?.t === 'range') {
    const sum = rangeSum(context, areaOf(only, context))
    if (sum !== undefined) return checked(sum)
  }
  const values = new Array<Value>(args.length)
  let arrays = 0
  for (let i = 0; i < args.length; i++) {
    const tree = args[i] as FormulaAst
    if (tree.t === 'blank' && includes(entry.omits, i)) continue
    const isSized = includes(entry.sized, i)
    const isUnread = entry.unread && i === 0
    const isPicked = includes(entry.picks, i)
    const area = isSized || isUnread || isPicked ? writtenArea(tree, context, scope) : undefined
    const value = area
      ? (isUnread || isPicked ? unreadRange : readRange)(context, isSized ? wholeArea(area) : area)
      : isUnread && tree.t === 'fn' && functions.get(tree.name)?.refers
        ? call(tree, context, scope, true)
        : includes(entry.ref, i)
          ? referenceTo(tree, context, scope)
          : compute(tree, context, scope)
    if (isArr(value) && (isSingle(entry, i) || (value.areas && includes(entry.each, i)))) arrays++
    values[i] = value
  }
  const seen = unread ? unseen(context) : context
  return arrays === 0 ? apply(name, entry, values, seen) : applyLifted(name, entry, values, seen)
}

/** Whole columns and rows end where every sheet does. */
const wholeArea = (area: RangeRef): RangeRef => ({
  ...area,
  r2: Math.min(area.r2, MAXR),
  c2: Math.min(area.c2, MAXC),
})

function apply(name: string, entry: EagerFunction, values: Value[], context: EvalContext): Value {
  return resultOf(name, entry, values, context, () => {
    try {
      return checked(entry.fn(values, context, engine))
    } catch (thrown) {
      return failure(name, thrown)
    }
  })
}

/** Runs a function for every element of the arrays that stand where it takes single values. */
function applyLifted(name: string, entry: EagerFunction, values: Value[], context: EvalContext): Value {
  const areasOf = (i: number): readonly Value[] | undefined => {
    const value = values[i]
    return includes(entry.each, i) && isArr(value ?? null) ? (value as ArrayValue).areas : undefined
  }
  const places = values.flatMap((value, i) => (isArr(value) && (isSingle(entry, i) || areasOf(i)) ? i : []))
  const arrays = places.map(i => numbered(values[i] ?? null, areasOf(i)))
  const withElements = (elements: readonly Scalar[]): Value[] => {
    const own = [...values]
    places.forEach((i, k) => {
      const element = elements[k] ?? null
      own[i] = areasOf(i)?.[Number(element)] ?? element
    })
    return own
  }
  if (arrays.every(array => dims(array).every(size => size === 1)))
    return apply(name, entry, withElements(arrays.map(first)), context)
  const one = (...elements: Scalar[]): Value => apply(name, entry, withElements(elements), context)
  return entry.refers ? severalAreas(arrays, one) : lift(arrays, one, entry.random)
}

/** Areas as their numbers, so that they can be gone through like the elements of an array. */
function numbered(value: Value, areas: readonly Value[] | undefined): Value {
  if (!areas || !isArr(value)) return value
  const rows = Array.from({ length: value.h }, (_, i) =>
    Array.from({ length: value.w }, (_, j) => i * value.w + j),
  )
  return { range: true, rows, h: value.h, w: value.w }
}

/** A reference for each element. What isn't a single cell has no value of its own: only some functions look into it. */
function severalAreas(arrays: readonly Value[], one: (...elements: Scalar[]) => Value): Value {
  const areas: Value[] = []
  const places = lift(arrays, (...elements) => areas.push(one(...elements)) - 1, true)
  if (!isArr(places)) return places
  const rows = places.rows.map(row =>
    row.map(place => (typeof place === 'number' ? cellOf(areas[place]) : place)),
  )
  return {
    ...places,
    rows,
    areas: places.rows.flat().map(place => (typeof place === 'number' ? (areas[place] ?? null) : place)),
  }
}

const cellOf = (area: Value = null): Scalar => (dims(area).every(size => size === 1) ? first(area) : E.VALUE)

/** What a function gave, as a value: never nothing, never a number that is none. */
function checked(value: Value | undefined): Value {
  if (typeof value === 'number') return Number.isFinite(value) ? value : E.NUM
  if (value === undefined) return E.VALUE
  if (!isArr(value) || (value.h !== undefined && value.w !== undefined)) return value
  const [h, w] = dims(value)
  return { ...value, h, w }
}

function failure(name: string, thrown: unknown): Value {
  if (thrown instanceof FErr) return thrown
  if (isSignal(thrown)) throw thrown
  console.warn(`${name} failed`, thrown)
  return E.VALUE
}

/** What the host throws to put an evaluation off, and a stack that ran out, are not the formula's failures. */
const isSignal = (thrown: unknown): boolean =>
  typeof thrown === 'object' &&
  thrown !== null &&
  ('$defer' in thrown || (thrown instanceof Error && /call stack|recursion/i.test(thrown.message)))
