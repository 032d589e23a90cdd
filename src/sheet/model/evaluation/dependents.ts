// Which formulas read a cell. A single cell lists its readers. Areas stand in trees over the rows of a column, or over the
// columns of a row where they are wider than high: each in few nodes, and a cell finds all that hold it on its way up.
import { MAXC, MAXR } from '../../../formula/addresses'
import { functions } from '../../../formula/functions/registry'
import type { FormulaAst } from '../../../formula/syntax/tree'
import { placeKey } from '../cells'

export interface Dependents {
  /** Notes what a formula reads; its place is a `placeKey`. */
  add(reader: number, si: number, tree: FormulaAst): void
  /** Visits the formulas that read a cell. Some may have changed since. */
  each(si: number, r: number, c: number, visit: (reader: number) => void): void
  /** Formulas whose cells only show while they are computed, and those that give another value each time. */
  readonly unsteady: ReadonlySet<number>
  /** How much is kept for nothing, as formulas changed. */
  readonly outdated: number
}

interface Host {
  sheetIndex(name: string): number
  nameTree(name: string, sheet: string | undefined, si: number): FormulaAst | null
}

/** They depend on more than the cells that they name. */
const UNSTEADY = new Set(
  'TODAY NOW OFFSET INDIRECT CELL INFO SUBTOTAL AGGREGATE ROWS COLUMNS COUNTBLANK SHEET SHEETS'.split(' '),
)

const ROWS = MAXR + 1
const COLUMNS = MAXC + 1

type Readers = number[]

export function createDependents({ sheetIndex, nameTree }: Host): Dependents {
  const trees = new Map<number, FormulaAst>()
  const cells = new Map<number, number | Readers>()
  const areas = new Map<string, Readers>()
  const inColumns = new Map<number, Readers[]>()
  const inRows = new Map<number, Readers[]>()
  const unsteady = new Set<number>()
  let outdated = 0

  function readCell(reader: number, si: number, r: number, c: number): void {
    const key = placeKey(r, c, si)
    const known = cells.get(key)
    if (known === undefined) cells.set(key, reader)
    else if (typeof known === 'number') cells.set(key, [known, reader])
    else known.push(reader)
  }

  function readArea(reader: number, si: number, area: FormulaAst & { t: 'range' }): void {
    const [r1, c1] = [area.r1, area.c1]
    const [r2, c2] = [Math.min(area.r2, MAXR), Math.min(area.c2, MAXC)]
    const name = `${si},${r1},${c1},${r2},${c2}`
    const known = areas.get(name)
    if (known) {
      known.push(reader)
      return
    }
    const readers = [reader]
    areas.set(name, readers)
    if (r2 - r1 >= c2 - c1)
      for (let c = c1; c <= c2; c++) cover(inColumns, si * COLUMNS + c, ROWS, r1, r2, readers)
    else for (let r = r1; r <= r2; r++) cover(inRows, si * ROWS + r, COLUMNS, c1, c2, readers)
  }

  return {
    unsteady,
    get outdated() {
      return outdated
    },
    add(reader, own, tree) {
      const before = trees.get(reader)
      if (before === tree) return
      if (before) outdated++
      trees.set(reader, tree)
      const names = new Set<string>()
      const open = [tree]
      for (let node = open.pop(); node; node = open.pop()) {
        if (node.t === 'ref' || node.t === 'range') {
          const si = node.sheet === undefined ? own : sheetIndex(node.sheet)
          if (si >= 0 && node.t === 'ref') readCell(reader, si, node.r, node.c)
          else if (si >= 0 && node.t === 'range') readArea(reader, si, node)
        } else if (node.t === 'fn') {
          if (UNSTEADY.has(node.name) || isRandom(node.name)) unsteady.add(reader)
          open.push(...node.args)
        } else if (node.t === 'name') {
          const named = names.has(node.v) ? null : nameTree(node.v, node.sheet, own)
          names.add(node.v)
          if (named) open.push(named)
        } else if (node.t === 'bin') open.push(node.a, node.b)
        else if (node.t === 'rng' || node.t === 'spill') unsteady.add(reader)
        else if (node.t === 'un' || node.t === 'pct' || node.t === 'at') open.push(node.a)
      }
    },
    each(si, r, c, visit) {
      const single = cells.get(placeKey(r, c, si))
      if (typeof single === 'number') visit(single)
      else single?.forEach(visit)
      holding(inColumns, si * COLUMNS + c, ROWS, r, visit)
      holding(inRows, si * ROWS + r, COLUMNS, c, visit)
    },
  }
}

function isRandom(name: string): boolean {
  const entry = functions.get(name)
  return entry !== undefined && 'random' in entry && entry.random === true
}

/** Puts the readers of an area into the nodes of a line's tree that make it up. `size` is a power of two. */
function cover(
  nodes: Map<number, Readers[]>,
  line: number,
  size: number,
  first: number,
  last: number,
  readers: Readers,
): void {
  const put = (node: number): void => {
    const key = line * size * 2 + node
    const known = nodes.get(key)
    if (known) known.push(readers)
    else nodes.set(key, [readers])
  }
  let [left, right] = [first + size, last + size + 1]
  while (left < right) {
    if (left & 1) put(left++)
    if (right & 1) put(--right)
    left >>= 1
    right >>= 1
  }
}

function holding(
  nodes: Map<number, Readers[]>,
  line: number,
  size: number,
  place: number,
  visit: (reader: number) => void,
): void {
  if (nodes.size === 0) return
  for (let node = place + size; node >= 1; node >>= 1)
    for (const readers of nodes.get(line * size * 2 + node) ?? []) readers.forEach(visit)
}
