// Whether a formula is written to give more than one cell. Another question than whether it ever may: INDEX(A:B,C1,2) gives
// one cell unless C1 happens to be 0.
import { type FunctionEntry, isSingle } from '../../formula/functions/entry'
import { functions } from '../../formula/functions/registry'
import type { FormulaAst } from '../../formula/syntax/tree'
import type { IsArea } from './formulas'

/** No formula of a file is nested deeper. */
const DEEPEST = 200

export function givesArea(tree: FormulaAst, isArea: IsArea, depth = 0): boolean {
  if (depth > DEEPEST) return true
  const asked = (part: FormulaAst): boolean => givesArea(part, isArea, depth + 1)
  switch (tree.t) {
    case 'range':
    case 'spill':
    case 'arr':
    case 'rng':
      return true
    case 'name':
      return isArea(tree.v, tree.sheet)
    case 'bin':
      return asked(tree.a) || asked(tree.b)
    case 'un':
    case 'pct':
      return asked(tree.a)
    case 'fn': {
      const entry: Partial<FunctionEntry> = functions.get(tree.name) ?? {}
      const { array, area, passes } = entry
      if (area) return area(tree.args, asked)
      if (array === 'old' || array === 'new') return true
      return tree.args.some((argument, i) => (passes?.(i) ?? isSingle(entry, i)) && asked(argument))
    }
    default:
      return false
  }
}
