// Cell values on demand. This is the side that the rest of the suite sees, and what formulas may ask of the workbook:
// `computation.ts` computes cells, `upkeep.ts` drops what a change made untrue, `spills.ts` knows where arrays lie.

import { evaluate } from '../../formula/evaluation/evaluate'
import type { CircleWatch, EvalContext } from '../../formula/functions/entry'
import { toTyped } from '../../formula/rewriting/typed-form'
import type { FormulaAst } from '../../formula/syntax/tree'
import { E, type RangeRef, type Scalar, type Value } from '../../formula/values'
import { cellAt, type Extent, isFormula, placeKey, placeOf, usedExtent } from '../cells'
import { isFilteredInTable } from '../filters/table-filters'
import { findName } from '../references/names'
import type { CellArea, DefinedName, SheetElsewhere, SheetModel, Workbook } from '../workbook'
import { createComputation, ENTANGLED } from './computation'
import { extentElsewhere, valueElsewhere } from './elsewhere'
import { createFormulaTrees } from './formula-trees'
import { createSpills, type SpilledCell } from './spills'
import { createUpkeep } from './upkeep'

export interface Evaluation {
  /** The value of a cell; undefined when there is no such sheet. */
  value(si: number, r: number, c: number): Scalar | undefined
  /** Drops everything derived. To be called when names were edited, or another workbook came. */
  invalidate(): void
  /** Drops what a change concerns, and nothing else. To be called after every other change. */
  cellsChanged(): void
  /** Another object after every change: whoever keeps what he made of values knows by it whether they still hold. */
  readonly state: object
  /** For idle moments: the next change finds what depends on it sooner. False when there is more to do. */
  prepare(): boolean
  /** Drops the parsed formulas too. To be called when names were edited or the workbook was replaced. */
  forgetNames(): void
  tree(formula: string): FormulaAst
  nameTree(name: string, qualifier: string | undefined, si: number): FormulaAst | null
  /** The context of a formula on a sheet, at a cell when one is given. */
  context(si: number, row?: number, col?: number): EvalContext
  sheetIndex(name: string): number
  /** The used extent including what formulas spill. */
  extent(si: number): Extent
  /** The rows that the sheet's filter hides. */
  filteredRows(si: number): ReadonlySet<number>
  /** What the formula of a cell spills over, with the cell itself. */
  spillArea(si: number, r: number, c: number): CellArea | undefined
  /** The anchor whose array covers a cell, the anchor itself left out. */
  spillAnchor(si: number, r: number, c: number): { r: number; c: number } | undefined
  /** All cells that show a part of an array, without the anchors. */
  spilledCells(si: number): Iterable<SpilledCell>
  /** How far arrays reach on a sheet. */
  spilledExtent(si: number): Extent
  /** What formulas show that give another value each time, by their places. */
  restless(): ReadonlyMap<number, Value>
}

export interface EvaluationOptions {
  workbook: () => Workbook
  /** Computes the rows that a sheet's filter hides; it may read values. */
  filterRows?: (si: number, value: Evaluation['value']) => ReadonlySet<number>
  /**
   * The workbook is a copy that nobody changes, of the one that this evaluates. What gives another value each time shows the
   * same in both, and formulas needn't be remembered.
   */
  copyOf?: Evaluation
  /** What is known of a sheet in another file, by addresses; formulas that look there show an error without it. */
  elsewhere?: (sheet: string) => SheetElsewhere | undefined
}

/** Whether the file of a workbook wants its circles to be gone round. */
export const goesRound = ({ keep }: Workbook): boolean =>
  /^(?:1|true)$/.test(keep?.attributes?.['calcPr']?.['iterate'] ?? '')

const none: ReadonlySet<number> = new Set()

export function createEvaluation(options: EvaluationOptions): Evaluation {
  return createFiltered({ ...options, given: options.copyOf?.restless() }, none)
}

interface Options extends EvaluationOptions {
  /** What formulas of the copy give, by their places. */
  given?: ReadonlyMap<number, Value> | undefined
}

/** `unfiltered` are sheets whose filters hide nothing, as they are being worked out. */
function createFiltered(options: Options, unfiltered: ReadonlySet<number>): Evaluation {
  const { workbook, filterRows, given } = options
  const isStill = given !== undefined
  const trees = createFormulaTrees(isStill)
  let sheetNames: Map<string, number> | null = null
  let names: ReadonlyMap<string, DefinedName[]> | null = null
  let filtered = new Map<number, ReadonlySet<number>>()
  const filtering = new Set<number>()
  /** Nothing has changed since a value was read from outside: those that are known hold. */
  let atRest = false
  let state = {}

  const sheetAt = (si: number): SheetModel | undefined => workbook().sheets[si]
  const spills = createSpills({ sheetAt, cellChanged: (si, r, c) => upkeep.cellChanged(si, r, c) })

  const computation = createComputation({
    sheetAt,
    compute(si, r, c, text) {
      const fault = upkeep.faultOf(si, r, c)
      if (fault) return spills.place(si, r, c, fault)
      const same = given?.get(placeKey(r, c, si))
      if (same !== undefined) return spills.place(si, r, c, same)
      const read = trees.at(si, r, c, text)
      upkeep.computed(si, r, c, read)
      const result = evaluate(read.tree, context(si, r, c))
      return result === undefined ? E.REF : spills.place(si, r, c, result)
    },
    anchorOf(si, r, c) {
      upkeep.ask(si)
      return spills.anchorOf(si, r, c)
    },
    readsItself: (si, r, c) => upkeep.readsItself(si, r, c),
    spilled: spills.spilled,
    goesRound: () => goesRound(workbook()),
  })

  const upkeep = createUpkeep({
    workbook,
    isStill,
    computation,
    spills,
    trees,
    sheetIndex,
    nameTree,
    usedExtent(si) {
      const sheet = sheetAt(si)
      return sheet ? usedExtent(sheet) : { rows: 0, cols: 0 }
    },
    forget() {
      sheetNames = null
      names = null
      filtered = new Map()
    },
  })

  function value(si: number, r: number, c: number): Scalar | undefined {
    const kept = atRest ? computation.known(si, r, c) : undefined
    if (kept !== undefined) return kept
    if (computation.busy) return computation.value(si, r, c)
    atRest = false
    upkeep.ask(si)
    let found: Scalar | undefined
    // What is read on the way may bring arrays to light that lie over the cell.
    do {
      upkeep.settle()
      found = computation.known(si, r, c) ?? computation.value(si, r, c)
    } while (!upkeep.isSettled())
    atRest = true
    return found
  }

  function sheetIndex(name: string): number {
    if (!sheetNames) {
      sheetNames = new Map()
      for (const [index, sheet] of workbook().sheets.entries()) {
        const key = sheet.name.toLowerCase()
        if (!sheetNames.has(key)) sheetNames.set(key, index)
      }
    }
    const known = sheetNames.get(name)
    if (known !== undefined) return known
    // Every cell read comes by here: the next time the name is found as it is written.
    const found = sheetNames.get(String(name).toLowerCase()) ?? -1
    sheetNames.set(name, found)
    return found
  }

  /** The workbook's names by their lower-case text; one text may stand for several sheets' names. */
  function namesByText(): ReadonlyMap<string, DefinedName[]> {
    if (names) return names
    const found = new Map<string, DefinedName[]>()
    for (const entry of workbook().names ?? []) {
      const text = entry.name.toLowerCase()
      found.set(text, [...(found.get(text) ?? []), entry])
    }
    names = found
    return found
  }

  function nameTree(name: string, qualifier: string | undefined, si: number): FormulaAst | null {
    const owner = sheetAt(qualifier ? sheetIndex(qualifier) : si)?.name
    const entry = findName(namesByText().get(name.toLowerCase()) ?? [], name, owner)
    return entry ? trees.of(`=${entry.ref.replace(/^=/, '')}`) : null
  }

  function filteredRows(si: number): ReadonlySet<number> {
    if (!filterRows || unfiltered.has(si) || !sheetAt(si)?.filter) return none
    const known = filtered.get(si)
    if (known) return known
    // What leaves out hidden rows can't be asked which ones these are.
    if (filtering.has(si)) throw ENTANGLED
    filtering.add(si)
    let rows: ReadonlySet<number> | undefined
    try {
      rows = computation.apart(() => filterRows(si, value))
    } finally {
      filtering.delete(si)
    }
    // A filter that goes by such values finds them as they are without it.
    rows ??= filterRows(si, createFiltered(options, new Set([...unfiltered, si])).value)
    filtered.set(si, rows)
    return rows
  }

  function extent(si: number): Extent {
    if (!sheetAt(si)) return { rows: 0, cols: 0 }
    upkeep.ask(si)
    upkeep.settle()
    return upkeep.extent(si)
  }

  function spillRange(si: number, r: number, c: number): RangeRef | null {
    value(si, r, c)
    const sheet = sheetAt(si)
    // In a circle nobody knows yet how far it will reach.
    const area = computation.known(si, r, c) === undefined ? undefined : spills.area(si, r, c)
    return sheet && area ? { sheet: sheet.name, ...area } : null
  }

  /** Runs `found` on the index of the named sheet; `missing` is the answer when there is none. */
  const onSheet = <T>(name: string, missing: T, found: (si: number, sheet: SheetModel) => T): T => {
    const si = sheetIndex(name)
    const sheet = sheetAt(si)
    return sheet ? found(si, sheet) : missing
  }

  /** What a formula may ask. One is made for every formula that is computed, so it is small. */
  class CellContext implements EvalContext {
    readonly refMode = false
    readonly sheet: string
    readonly si: number
    readonly row: number | undefined
    readonly col: number | undefined
    constructor(si: number, row: number | undefined, col: number | undefined) {
      this.sheet = sheetAt(si)?.name ?? ''
      this.si = si
      this.row = row
      this.col = col
    }
    cell(name: string, row: number, col: number): Scalar | undefined {
      const si = name === this.sheet ? this.si : sheetIndex(name)
      return si < 0 ? valueElsewhere(options.elsewhere?.(name), row, col) : value(si, row, col)
    }
    bounds(name: string): Extent | null {
      return onSheet<Extent | null>(name, null, extent) ?? extentElsewhere(options.elsewhere?.(name))
    }
    name(name: string, qualifier: string): FormulaAst | null {
      return nameTree(name, qualifier || undefined, this.si)
    }
    spill(name: string, r: number, c: number): RangeRef | null {
      return onSheet<RangeRef | null>(name, null, (si, sheet) => {
        const one = { sheet: sheet.name, r1: r, c1: c, r2: r, c2: c }
        return spillRange(si, r, c) ?? (cellAt(sheet, r, c)?.v ? one : null)
      })
    }
    isFormula(name: string, r: number, c: number): boolean {
      return onSheet(name, false, (_, sheet) => isFormula(cellAt(sheet, r, c)?.v))
    }
    formulaText(name: string, r: number, c: number): string | null {
      return onSheet<string | null>(name, null, (_, sheet) => {
        const text = cellAt(sheet, r, c)?.v
        return isFormula(text) ? `=${toTyped(text.slice(1))}` : null
      })
    }
    rowHidden(name: string, r: number): 'filter' | 'hand' | null {
      return onSheet<'filter' | 'hand' | null>(name, null, (si, sheet) => {
        if (filteredRows(si).has(r)) return 'filter'
        if (!sheet.hidR?.[r] && sheet.rowH[r] !== 0) return null
        return isFilteredInTable(sheet, r) ? 'filter' : 'hand'
      })
    }
    sheetIndex(name: string): number {
      return sheetIndex(name) + 1
    }
    sheetCount(): number {
      return workbook().sheets.length
    }
    memo(): Map<string, unknown> {
      return upkeep.memo()
    }
    changedAt(name: string, c1: number, c2: number): number {
      return upkeep.changedAt(sheetIndex(name), c1, c2)
    }
    circles(): CircleWatch {
      return computation.circles
    }
  }

  const context = (si: number, row?: number, col?: number): EvalContext => new CellContext(si, row, col)

  function restless(): ReadonlyMap<number, Value> {
    const shown = new Map<number, Value>()
    for (const key of upkeep.restless()) {
      const { si, r, c } = placeOf(key)
      const value = computation.known(si, r, c)
      if (value !== undefined) shown.set(key, spills.result(si, r, c) ?? value)
    }
    return shown
  }

  /** Runs a question about arrays once they all lie where they belong. */
  const settled = <T>(si: number, answer: () => T): T => {
    upkeep.ask(si)
    upkeep.settle()
    return answer()
  }

  return {
    value,
    get state() {
      return state
    },
    invalidate() {
      atRest = false
      state = {}
      upkeep.invalidate()
    },
    cellsChanged() {
      atRest = false
      state = {}
      upkeep.cellsChanged()
    },
    prepare: upkeep.prepare,
    forgetNames: trees.forget,
    tree: trees.of,
    nameTree,
    context,
    sheetIndex,
    extent,
    filteredRows,
    spillArea: (si, r, c) => settled(si, () => spills.area(si, r, c)),
    spillAnchor: (si, r, c) => settled(si, () => spills.anchorOf(si, r, c)),
    spilledCells: si => settled(si, () => spills.cells(si)),
    spilledExtent: si => settled(si, () => spills.extent(si)),
    restless,
  }
}
