// Whole columns and rows of several sheets in one formula. Each is read as far as its sheet is used, but all of them are
// equally long: "(Baza!A:A=1)*Narx!B:B" pairs their cells to the end of the longer one.
import type { EvalContext } from '../functions/entry'
import type { FormulaAst } from '../syntax/tree'

/** The sheets of which a formula names whole columns or rows, "" for its own, and the names that could stand for such. */
interface Named {
  sheets: ReadonlySet<string>
  names: readonly (FormulaAst & { t: 'name' })[]
}

const known = new WeakMap<FormulaAst, Named>()

function namedIn(tree: FormulaAst): Named {
  const found = known.get(tree)
  if (found) return found
  const sheets = new Set<string>()
  const names: Named['names'][number][] = []
  const open = [tree]
  for (let part = open.pop(); part; part = open.pop()) {
    if (part.t === 'range') {
      if (part.r2 === Number.POSITIVE_INFINITY || part.c2 === Number.POSITIVE_INFINITY)
        sheets.add(part.sheet ?? '')
    } else if (part.t === 'name') names.push(part)
    else if (part.t === 'fn') open.push(...part.args)
    else if (part.t === 'bin' || part.t === 'rng') open.push(part.a, part.b)
    else if ('a' in part) open.push(part.a)
  }
  const named = { sheets, names }
  known.set(tree, named)
  return named
}

function sheetsOf(tree: FormulaAst, context: EvalContext, sheets: Set<string>, seen: Set<FormulaAst>): void {
  if (seen.has(tree)) return
  seen.add(tree)
  const named = namedIn(tree)
  for (const sheet of named.sheets) sheets.add(sheet || context.sheet)
  for (const { v, sheet } of named.names) {
    const meant = context.name(v, sheet ?? context.sheet)
    if (meant) sheetsOf(meant, context, sheets, seen)
  }
}

/** How many whole columns, rows and names there are. Most formulas have none, and nothing is kept of those. */
function countLines(tree: FormulaAst): number {
  switch (tree.t) {
    case 'range':
      return Number(tree.r2 === Number.POSITIVE_INFINITY || tree.c2 === Number.POSITIVE_INFINITY)
    case 'name':
      return 1
    case 'fn': {
      let count = 0
      for (const argument of tree.args) count += countLines(argument)
      return count
    }
    case 'bin':
    case 'rng':
      return countLines(tree.a) + countLines(tree.b)
    default:
      return 'a' in tree ? countLines(tree.a) : 0
  }
}

/** The context of a formula, in which the sheets whose whole columns and rows it names all end at one place. */
export function withEqualLines(tree: FormulaAst, context: EvalContext): EvalContext {
  if (countLines(tree) < 2) return context
  const { sheets, names } = namedIn(tree)
  if (sheets.size + names.length < 2) return context
  const all = new Set<string>()
  sheetsOf(tree, context, all, new Set())
  if (all.size < 2) return context
  const ends = [...all].flatMap(sheet => context.bounds(sheet) ?? [])
  const rows = Math.max(...ends.map(end => end.rows))
  const cols = Math.max(...ends.map(end => end.cols))
  const equal: EvalContext = Object.create(context)
  equal.bounds = sheet => {
    const own = context.bounds(sheet)
    return own && all.has(sheet) ? { rows, cols, filled: own.filled ?? own } : own
  }
  return equal
}
