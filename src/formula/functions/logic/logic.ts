// Logic. The lazy functions get their arguments as trees and compute only those that are needed.

import { dims, first, lift } from '../../arrays'
import { toBool, toNum } from '../../coercion'
import { cmpOrder } from '../../compare'
import { chosenFew } from '../../evaluation/few-rows'
import type { FormulaAst } from '../../syntax/tree'
import { E, FErr, isArr, type Value } from '../../values'
import { bool, iter } from '../arguments'
import { type FunctionTable, type LazyApi, newer } from '../entry'

/** The truth values among the arguments. Texts in cells don't count, nor do written texts that are no booleans. */
function truths(args: readonly Value[]): boolean[] {
  const found: boolean[] = []
  iter(args, (value, direct) => {
    if (value instanceof FErr) throw value
    if (value === null || value === '' || (typeof value === 'string' && !direct)) return
    const truth = toBool(value)
    if (typeof truth === 'boolean') found.push(truth)
  })
  if (found.length === 0) throw E.VALUE
  return found
}

const isWritten = (tree: FormulaAst | undefined): tree is FormulaAst =>
  tree !== undefined && tree.t !== 'blank'

/** The value of a branch: 0 when it is left empty, the given boolean when it isn't there at all. */
const branch = (tree: FormulaAst | undefined, absent: boolean, api: LazyApi): Value => {
  if (tree === undefined) return absent
  return tree.t === 'blank' ? 0 : api.ev(tree)
}

/**
 * A range of one cell, as INDEX, OFFSET and INDIRECT give it, decides like that cell: the other branch must not
 * be computed, nor its size count.
 */
const deciding = (value: Value): Value => (dims(value).every(size => size === 1) ? first(value) : value)

function choose([condition, yes, no]: readonly FormulaAst[], api: LazyApi): Value {
  const test = deciding(api.ev(condition))
  if (!isArr(test)) {
    const truth = toBool(test)
    if (truth instanceof FErr) return truth
    return truth ? branch(yes, true, api) : branch(no, false, api)
  }
  const [first, second] = [branch(yes, true, api), branch(no, false, api)]
  const few = chosenFew(test, first, second)
  if (few !== undefined) return few
  return lift([test, first, second], (one, a, b) => {
    const truth = toBool(one)
    return truth instanceof FErr ? truth : ((truth ? a : b) ?? 0)
  })
}

function replaceErrors(
  [tried, otherwise]: readonly FormulaAst[],
  api: LazyApi,
  caught: (value: Value) => boolean,
): Value {
  const value = api.ev(tried)
  const single = deciding(value)
  if (!isArr(single)) return caught(single) ? (api.ev(otherwise) ?? 0) : value
  return lift([value, api.ev(otherwise)], (one, instead) => (caught(one) ? (instead ?? 0) : one))
}

function firstTrue(trees: readonly FormulaAst[], api: LazyApi): Value {
  if (trees.length < 2 || trees.length % 2 === 1) return E.NA
  for (let i = 0; i < trees.length; i += 2) {
    const truth = toBool(api.implicit(api.ev(trees[i])))
    if (truth instanceof FErr) return truth
    if (truth) return api.ev(trees[i + 1])
  }
  return E.NA
}

function switchCase([subject, ...cases]: readonly FormulaAst[], api: LazyApi): Value {
  const value = api.implicit(api.ev(subject))
  if (value instanceof FErr) return value
  let i = 0
  for (; i + 1 < cases.length; i += 2) {
    const other = api.implicit(api.ev(cases[i]))
    if (typeof other === typeof value && !(other instanceof FErr) && cmpOrder(other, value) === 0)
      return api.ev(cases[i + 1])
  }
  return i < cases.length ? api.ev(cases[i]) : E.NA
}

function pick([index, ...choices]: readonly FormulaAst[], api: LazyApi): Value {
  const which = deciding(api.ev(index))
  if (!isArr(which)) {
    const number = toNum(which)
    if (number instanceof FErr) return number
    const chosen = choices[Math.trunc(number) - 1]
    return chosen ? api.ev(chosen) : E.VALUE
  }
  const values = choices.map(tree => api.ev(tree))
  return lift([which, ...values], (one, ...elements) => {
    const position = typeof one === 'number' ? Math.trunc(one) - 1 : -1
    return position in elements ? (elements[position] ?? null) : E.VALUE
  })
}

function bindNames(trees: readonly FormulaAst[], api: LazyApi): Value {
  if (trees.length < 3 || trees.length % 2 === 0) return E.VALUE
  const names = new Map<string, Value>()
  for (let i = 0; i + 1 < trees.length; i += 2) {
    const name = trees[i]
    if (name?.t !== 'name' || name.sheet !== undefined) return E.VALUE
    names.set(name.v.toUpperCase(), api.with(names, trees[i + 1]))
  }
  return api.with(names, trees.at(-1))
}

export const logicFunctions = {
  AND: { args: 'mantiq,mantiq...', ref: 'all', fn: args => truths(args).every(Boolean) },
  OR: { args: 'mantiq,mantiq...', ref: 'all', fn: args => truths(args).some(Boolean) },
  XOR: newer({
    args: 'mantiq,mantiq...',
    ref: 'all',
    fn: args => truths(args).filter(Boolean).length % 2 === 1,
  }),
  NOT: { args: 'mantiq', lift: 'all', fn: ([value]) => !bool(value) },
  TRUE: { args: '', fn: () => true },
  FALSE: { args: '', fn: () => false },
  NA: { args: '', fn: () => E.NA },
  IF: { decides: [0], passes: argument => argument > 0, args: 'mantiq,[rost],[yolgon]', lazy: choose },
  IFERROR: {
    passes: () => true,
    args: 'qiymat,xato',
    lazy: (trees, api) => replaceErrors(trees, api, value => value instanceof FErr),
  },
  IFNA: newer({
    passes: () => true,
    args: 'qiymat,xato',
    lazy: (trees, api) => replaceErrors(trees, api, value => value === E.NA),
  }),
  IFS: newer({ passes: argument => argument % 2 === 1, args: 'mantiq,rost,mantiq,rost...', lazy: firstTrue }),
  SWITCH: newer({
    passes: argument => argument > 1,
    args: 'ifoda,qiymat,natija,qiymat...',
    lazy: switchCase,
  }),
  CHOOSE: { decides: [0], passes: argument => argument > 0, args: 'indeks,qiymat,qiymat...', lazy: pick },
  LET: newer({
    most: Number.POSITIVE_INFINITY,
    passes: () => true,
    args: 'nom,qiymat,ifoda',
    lazy: bindNames,
  }),
  ISOMITTED: newer({ args: 'qiymat', lazy: ([tree]) => !isWritten(tree) }),
} satisfies FunctionTable
