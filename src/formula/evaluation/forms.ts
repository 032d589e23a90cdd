// What looks like a call in a tree and is none: areas united and intersected, and results that a file brought along.
import { at, dims, mk } from '../arrays'
import type { LazyApi } from '../functions/entry'
import { functions } from '../functions/registry'
import { UNTRIED } from '../rewriting/stored-form'
import { BOUND, type FormulaAst, MEET, STORED, UNION } from '../syntax/tree'
import { E, FErr, isArr, type RangeRef, type Scalar, type Value } from '../values'
import { readRange } from './ranges'

/** Larger areas than this show the array as it is. */
const MOST_BOUND = 1_000_000

type Form = (args: readonly FormulaAst[], api: LazyApi) => Value

/** All stored cells, one below the other. */
const united: Form = (args, api) => {
  const rows: Scalar[][] = []
  for (const area of args.map(api.evRef)) {
    if (area instanceof FErr) return area
    for (const row of isArr(area) ? area.rows : [[area]]) for (const value of row) rows.push([value])
  }
  return { range: true, rows, h: rows.length, w: 1 }
}

const common: Form = (args, api) => {
  const areas: RangeRef[] = []
  for (const area of args.map(api.evRef)) {
    if (area instanceof FErr) return area
    if (!isArr(area) || !area.ref) return E.VALUE
    areas.push(area.ref)
  }
  const [a, b] = areas
  if (!a || !b || a.sheet.toLowerCase() !== b.sheet.toLowerCase()) return E.VALUE
  const [r1, c1] = [Math.max(a.r1, b.r1), Math.max(a.c1, b.c1)]
  const [r2, c2] = [Math.min(a.r2, b.r2), Math.min(a.c2, b.c2)]
  return r1 <= r2 && c1 <= c2 ? readRange(api.ctx, { sheet: a.sheet, r1, c1, r2, c2 }) : E.NULL
}

/** The result from the file, as long as the formula reads what it read when the file was opened. */
const stored: Form = ([formula, value, mark], api) =>
  formula && mark?.t === 'str' && mark.v !== UNTRIED && mark.v !== markOf(formula, api.ev)
    ? E.NAME
    : api.ev(value)

/** An array in the area of its file: what is beyond isn't shown, and places beyond the array say so. One value fills it. */
const bounded: Form = ([formula, height, width], api) => {
  const value = api.ev(formula)
  const [h, w] = [Number(api.ev(height)), Number(api.ev(width))]
  if (value === E.CIRC || !(h * w <= MOST_BOUND)) return value
  if (!isArr(value)) return mk(Array.from({ length: h }, () => Array.from({ length: w }, () => value)))
  const [ownHeight, ownWidth] = dims(value)
  const cell = (i: number, j: number): Scalar => {
    // A single row or column repeats, as in all arrays.
    const [r, c] = [ownHeight === 1 ? 0 : i, ownWidth === 1 ? 0 : j]
    return r < ownHeight && c < ownWidth ? at(value, r, c) : E.NA
  }
  return mk(Array.from({ length: h }, (_, i) => Array.from({ length: w }, (_, j) => cell(i, j))))
}

const FORMS: Readonly<Record<string, Form>> = {
  [UNION]: united,
  [MEET]: common,
  [STORED]: stored,
  [BOUND]: bounded,
}

/** The value of a call to what is no function. */
export const valueOfForm = (name: string, args: readonly FormulaAst[], api: LazyApi): Value =>
  Object.hasOwn(FORMS, name) ? (FORMS[name]?.(args, api) ?? E.NAME) : E.NAME

const insideOf = (tree: FormulaAst): readonly FormulaAst[] =>
  tree.t === 'fn' ? tree.args : 'a' in tree ? ('b' in tree ? [tree.a, tree.b] : [tree.a]) : []

/** Collects the largest parts of a formula that can be computed, and tells whether all of it can. */
function collect(tree: FormulaAst, parts: FormulaAst[]): boolean {
  const before = parts.length
  const areComputed = insideOf(tree)
    .map(part => collect(part, parts))
    .every(Boolean)
  if (!areComputed || (tree.t === 'fn' && !functions.has(tree.name))) return false
  parts.length = before
  parts.push(tree)
  return true
}

/** A short text that changes when what a formula reads gives other values. */
export function markOf(formula: FormulaAst, compute: (tree: FormulaAst) => Value): string {
  let hash = 0x811c9dc5
  const add = (text: string): void => {
    for (let i = 0; i < text.length; i++) hash = Math.imul(hash ^ text.charCodeAt(i), 0x01000193)
  }
  const read = (part: FormulaAst, i: number): void => {
    const value = compute(part)
    // An error may be the same for many values: what counts is what led to it.
    if (value instanceof FErr && insideOf(part).length > 0) insideOf(part).forEach(read)
    // Cells of other files have no values here, but a copied formula may mean another one of them.
    if ('sheet' in part && part.sheet?.includes(']')) add(JSON.stringify(part))
    const rows = isArr(value) ? value.rows : [[value]]
    rows.forEach((row, r) => {
      row.forEach((cell, c) => {
        // An empty cell and one that isn't there read the same.
        if (cell !== null && cell !== 0) add(`${i},${r},${c},${typeof cell}${cell};`)
      })
    })
  }
  const parts: FormulaAst[] = []
  collect(formula, parts)
  parts.forEach(read)
  return (hash >>> 0).toString(36)
}
