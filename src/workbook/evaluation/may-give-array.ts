// Whether a formula's value may be an array, told from its tree alone. Only such formulas have to be
// evaluated before an empty cell can be called empty.
import { includes, isSingle } from '../../formula/functions/entry'
import { functions } from '../../formula/functions/registry'
import { shapeOf } from '../../formula/rewriting/shape'
import { BOUND, type FormulaAst, MEET, STORED } from '../../formula/syntax/tree'

/** A formula that gives an array only if one of its names does: rates and the like are single cells. */
export type DecidingNames = readonly Extract<FormulaAst, { t: 'name' }>[]
export type MayGiveArray = boolean | DecidingNames

const MOST_SHAPES = 10_000
const shapes = new Map<string, MayGiveArray>()

/** The same for a formula's text. Formulas of one shape are read once: a sheet may hold hundreds of thousands. */
export function formulaMayGiveArray(formula: string, treeOf: (formula: string) => FormulaAst): MayGiveArray {
  const shape = shapeOf(formula)
  let found = shapes.get(shape)
  if (found === undefined) {
    const names: Extract<FormulaAst, { t: 'name' }>[] = []
    found = mayGiveArray(treeOf(formula), names) || (names.length > 0 && names)
    if (shapes.size >= MOST_SHAPES) shapes.clear()
    shapes.set(shape, found)
  }
  return found
}

/** A formula nested deeper than this is not looked through: it counts as one that may. */
const DEEPEST = 500
let depth = 0

/** Names count as arrays, unless there is a list to put them in. */
export function mayGiveArray(tree: FormulaAst, names?: FormulaAst[]): boolean {
  if (depth >= DEEPEST) return true
  depth++
  const found = look(tree, names)
  depth--
  return found
}

/** Several references at once give as many results. */
const refers = (tree: FormulaAst): boolean => tree.t === 'fn' && functions.get(tree.name)?.refers === true

function look(tree: FormulaAst, names: FormulaAst[] | undefined): boolean {
  switch (tree.t) {
    case 'range':
    case 'spill':
    case 'arr':
    case 'rng':
      return true
    case 'name':
      names?.push(tree)
      return !names
    case 'bin':
      return mayGiveArray(tree.a, names) || mayGiveArray(tree.b, names)
    case 'un':
    case 'pct':
      return mayGiveArray(tree.a, names)
    case 'fn': {
      const entry = functions.get(tree.name)
      if (!entry)
        return (
          tree.name === MEET || tree.name === BOUND || (tree.name === STORED && tree.args[1]?.t === 'arr')
        )
      const { array, passes, decides, each } = entry
      if (array) return true
      return tree.args.some(
        (argument, i) =>
          (passes?.(i) ||
            includes(decides, i) ||
            isSingle(entry, i) ||
            (includes(each, i) && refers(argument))) &&
          mayGiveArray(argument, names),
      )
    }
    default:
      return false
  }
}
