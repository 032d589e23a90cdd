// Which formulas read a cell. A single cell lists its readers. Areas stand in trees over the rows of a column, or over the
// columns of a row where they are wider than high: each in few nodes, and a cell finds all that hold it on its way up.
import { MAXC, MAXR } from '../../formula/addresses'
import { functions } from '../../formula/functions/registry'
import type { FormulaAst } from '../../formula/syntax/tree'
import { placeKey } from '../cells'

export interface Dependents {
  /** Notes what a formula reads; its place is a `placeKey`. */
  add(reader: number, si: number, tree: FormulaAst): void
  /**
   * Visits the formulas that read a cell. Some may have changed since. Those that read an area are visited once in each
   * `pass`, however many of its cells are asked about.
   */
  each(si: number, r: number, c: number, pass: number, visit: (reader: number) => void): void
  /** Whether any formula may read cells of this column. */
  isRead(si: number, c: number): boolean
  /** Formulas that may depend on more cells than they name. */
  readonly roaming: ReadonlySet<number>
  /** Formulas that give another value each time. */
  readonly restless: ReadonlySet<number>
  /** Formulas that say which day it is. */
  readonly daily: ReadonlySet<number>
  /** Formulas to which it matters how far a sheet is used. */
  sized(si: number): ReadonlySet<number>
  /** How much is kept for nothing, as formulas changed. */
  readonly outdated: number
}

interface Host {
  sheetIndex(name: string): number
  nameTree(name: string, sheet: string | undefined, si: number): FormulaAst | null
}

/** What they read only shows while they are computed. */
const ROAMING = new Set('OFFSET INDIRECT CELL INFO'.split(' '))

/** To them whole columns and rows mean the same, however many empty cells follow the last used one. */
const ANY_LENGTH = new Set(
  'SUM COUNT COUNTA AVERAGE MIN MAX PRODUCT MEDIAN SUMIF VLOOKUP HLOOKUP MATCH ROWS COLUMNS COUNTBLANK'.split(
    ' ',
  ),
)

const ROWS = MAXR + 1
const COLUMNS = MAXC + 1

type Readers = number[]
/** By row or column, the nodes of its tree. */
type Lines = Map<number, Map<number, AreaReaders[]>>
interface AreaReaders {
  readonly readers: Readers
  /** The last pass in which they were visited. */
  pass: number
}
const nobody: ReadonlySet<number> = new Set()

export function createDependents({ sheetIndex, nameTree }: Host): Dependents {
  const trees = new Map<number, FormulaAst>()
  const cells = new Map<number, number | Readers>()
  const areas = new Map<string, AreaReaders>()
  const inColumns: Lines = new Map()
  const inRows: Lines = new Map()
  const readColumns = new Set<number>()
  const roaming = new Set<number>()
  const restless = new Set<number>()
  const daily = new Set<number>()
  const sized = new Map<number, Set<number>>()
  let outdated = 0

  function readCell(reader: number, si: number, r: number, c: number): void {
    readColumns.add(si * COLUMNS + c)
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
      known.readers.push(reader)
      return
    }
    const readers = { readers: [reader], pass: 0 }
    areas.set(name, readers)
    if (r2 - r1 >= c2 - c1)
      for (let c = c1; c <= c2; c++) cover(inColumns, si * COLUMNS + c, ROWS, r1, r2, readers)
    else for (let r = r1; r <= r2; r++) cover(inRows, si * ROWS + r, COLUMNS, c1, c2, readers)
  }

  const sheetOf = (node: { sheet?: string }, own: number): number =>
    node.sheet === undefined ? own : sheetIndex(node.sheet)

  /** Notes what a node reads by itself and gives the parts in which it may read more. */
  function read(reader: number, own: number, node: FormulaAst): readonly FormulaAst[] {
    switch (node.t) {
      case 'ref':
      case 'spill': {
        const si = sheetOf(node, own)
        if (si >= 0) readCell(reader, si, node.r, node.c)
        return []
      }
      case 'range': {
        const si = sheetOf(node, own)
        if (si < 0) return []
        readArea(reader, si, node)
        if (isWhole(node)) {
          const readers = sized.get(si) ?? new Set()
          sized.set(si, readers.add(reader))
        }
        return []
      }
      case 'fn':
        return call(reader, own, node)
      case 'bin':
        return [node.a, node.b]
      case 'rng':
        roaming.add(reader)
        return []
      case 'un':
      case 'pct':
      case 'at':
        return [node.a]
      default:
        return []
    }
  }

  function call(
    reader: number,
    own: number,
    { name, args }: FormulaAst & { t: 'fn' },
  ): readonly FormulaAst[] {
    const entry = functions.get(name)
    if (name === 'TODAY') daily.add(reader)
    else if (name === 'NOW' || (entry && 'random' in entry)) restless.add(reader)
    else if (ROAMING.has(name) || (entry && 'visible' in entry)) roaming.add(reader)
    const added = BESIDES.has(name) && besides(args)
    // Where the shape only shows when it is computed, nobody knows what is read.
    if (added === undefined) roaming.add(reader)
    if (added) read(reader, own, added)
    if (!ANY_LENGTH.has(name)) return args
    return args.filter(arg => {
      if (arg.t !== 'range' || !isWhole(arg)) return true
      const si = sheetOf(arg, own)
      if (si >= 0) readArea(reader, si, arg)
      return false
    })
  }

  return {
    isRead: (si, c) =>
      inRows.size > 0 || readColumns.has(si * COLUMNS + c) || inColumns.has(si * COLUMNS + c),
    roaming,
    restless,
    daily,
    sized: si => sized.get(si) ?? nobody,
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
        if (node.t === 'name') {
          const named = names.has(node.v) ? null : nameTree(node.v, node.sheet, own)
          names.add(node.v)
          if (named) open.push(named)
        } else open.push(...read(reader, own, node))
      }
    },
    each(si, r, c, pass, visit) {
      const single = cells.get(placeKey(r, c, si))
      if (typeof single === 'number') visit(single)
      else single?.forEach(visit)
      holding(inColumns, si * COLUMNS + c, ROWS, r, pass, visit)
      holding(inRows, si * ROWS + r, COLUMNS, c, pass, visit)
    },
  }
}

const isWhole = ({ r2, c2 }: { r2: number; c2: number }): boolean =>
  r2 === Number.POSITIVE_INFINITY || c2 === Number.POSITIVE_INFINITY

/** What they add up begins where the last range does and is as large as the first. */
const BESIDES = new Set(['SUMIF', 'AVERAGEIF'])

/** What is added up beside a tested range; null when it is that range, undefined when only computing tells. */
function besides([tested, , added]: readonly FormulaAst[]): FormulaAst | null | undefined {
  if (!added || added.t === 'blank') return null
  const [first, from] = [cornersOf(tested), cornersOf(added)]
  if (!first || !from) return undefined
  const [r2, c2] = [from.r1 + first.r2 - first.r1, from.c1 + first.c2 - first.c1]
  return { t: 'range', sheet: from.sheet, r1: from.r1, c1: from.c1, r2, c2 }
}

function cornersOf(tree: FormulaAst | undefined): (FormulaAst & { t: 'range' }) | undefined {
  if (tree?.t === 'range') return tree
  if (tree?.t !== 'ref') return undefined
  return { t: 'range', sheet: tree.sheet, r1: tree.r, c1: tree.c, r2: tree.r, c2: tree.c }
}

/** Puts the readers of an area into the nodes of a line's tree that make it up. `size` is a power of two. */
function cover(
  lines: Lines,
  line: number,
  size: number,
  first: number,
  last: number,
  readers: AreaReaders,
): void {
  const nodes = lines.get(line) ?? new Map<number, AreaReaders[]>()
  lines.set(line, nodes)
  const put = (node: number): void => {
    const known = nodes.get(node)
    if (known) known.push(readers)
    else nodes.set(node, [readers])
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
  lines: Lines,
  line: number,
  size: number,
  place: number,
  pass: number,
  visit: (reader: number) => void,
): void {
  const nodes = lines.get(line)
  if (!nodes) return
  for (let node = place + size; node >= 1; node >>= 1)
    for (const area of nodes.get(node) ?? []) {
      if (area.pass === pass) continue
      area.pass = pass
      area.readers.forEach(visit)
    }
}
