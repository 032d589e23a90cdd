// Whether a formula's value may be an array, told from its tree alone. Only such formulas have to be
// evaluated before an empty cell can be called empty.
import { includes } from '../../../formula/functions/entry'
import { functions } from '../../../formula/functions/registry'
import type { FormulaAst } from '../../../formula/syntax/tree'

/** Functions that may give an array of any shape. */
const arrayFunctions = new Set(
  `FILTER SORT SORTBY UNIQUE SEQUENCE RANDARRAY TRANSPOSE MMULT MINVERSE MUNIT FREQUENCY MODE.MULT TEXTSPLIT
  TAKE DROP VSTACK HSTACK CHOOSEROWS CHOOSECOLS TOCOL TOROW WRAPROWS WRAPCOLS EXPAND TREND GROWTH LINEST LOGEST
  ROW COLUMN REGEXEXTRACT XLOOKUP INDEX OFFSET INDIRECT`.split(/\s+/),
)
/** Functions that give back one of their arguments. */
const passing = new Set(['IF', 'IFERROR', 'IFNA', 'IFS', 'SWITCH', 'CHOOSE', 'LET'])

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
      if (arrayFunctions.has(tree.name)) return true
      if (passing.has(tree.name)) return tree.args.some(mayGiveArray)
      const lift = functions.get(tree.name)?.lift
      return tree.args.some((argument, i) => includes(lift, i) && mayGiveArray(argument))
    }
    default:
      return false
  }
}
