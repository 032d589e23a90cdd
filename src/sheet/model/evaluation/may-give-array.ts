// Whether a formula's value may be an array, told from its tree alone. Only such formulas have to be
// evaluated before an empty cell can be called empty.
import { includes } from '../../../formula/functions/entry'
import { functions } from '../../../formula/functions/registry'
import { shapeOf } from '../../../formula/rewriting/shape'
import { type FormulaAst, MEET, STORED } from '../../../formula/syntax/tree'

const MOST_SHAPES = 10_000
const shapes = new Map<string, boolean>()

/** The same for a formula's text. Formulas of one shape are read once: a sheet may hold hundreds of thousands. */
export function formulaMayGiveArray(formula: string, treeOf: (formula: string) => FormulaAst): boolean {
  const shape = shapeOf(formula)
  let found = shapes.get(shape)
  if (found === undefined) {
    found = mayGiveArray(treeOf(formula))
    if (shapes.size >= MOST_SHAPES) shapes.clear()
    shapes.set(shape, found)
  }
  return found
}

/** A formula nested deeper than this is not looked through: it counts as one that may. */
const DEEPEST = 500
let depth = 0

export function mayGiveArray(tree: FormulaAst): boolean {
  if (depth >= DEEPEST) return true
  depth++
  const found = look(tree)
  depth--
  return found
}

function look(tree: FormulaAst): boolean {
  switch (tree.t) {
    case 'range':
    case 'spill':
    case 'arr':
    case 'name':
    case 'rng':
      return true
    case 'bin':
      return mayGiveArray(tree.a) || mayGiveArray(tree.b)
    case 'un':
    case 'pct':
      return mayGiveArray(tree.a)
    case 'fn': {
      const entry = functions.get(tree.name)
      if (!entry) return tree.name === MEET || (tree.name === STORED && tree.args[1]?.t === 'arr')
      const { array, passes, lift } = entry
      if (array) return true
      return tree.args.some((argument, i) => (passes?.(i) ?? includes(lift, i)) && mayGiveArray(argument))
    }
    default:
      return false
  }
}
