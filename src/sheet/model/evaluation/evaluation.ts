// Cell values on demand: a value is computed the first time somebody asks for it. A change of texts drops the values that
// depend on them (`dependents.ts`), any other change everything derived. Long chains of references are evaluated in pieces:
// past a certain depth the evaluation gives up with a `Defer`, the deep cell is computed first on a fresh
// stack, and the waiting one is tried again.

import { parseAddr } from '../../../formula/addresses'
import { evaluate } from '../../../formula/evaluation/evaluate'
import { totalsKept } from '../../../formula/evaluation/running-totals'
import type { EvalContext } from '../../../formula/functions/entry'
import { toTyped } from '../../../formula/rewriting/typed-form'
import type { FormulaAst } from '../../../formula/syntax/tree'
import { E, type RangeRef, type Scalar } from '../../../formula/values'
import { cellAt, type Extent, isFormula, placeKey, placeOf, takeUncomputed, usedExtent } from '../cells'
import { findName } from '../references/names'
import { literal } from '../values/literal'
import type { DefinedName, SheetModel, Workbook } from '../workbook'
import { createDependents } from './dependents'
import { createFormulaTrees } from './formula-trees'
import { mayGiveArray } from './may-give-array'
import { createSpills, type Spills } from './spills'

/** Thrown when an evaluation runs too deep; names the cell that has to be computed first. */
export class Defer {
  readonly $defer = true
  readonly si: number
  readonly r: number
  readonly c: number
  constructor(si: number, r: number, c: number) {
    this.si = si
    this.r = r
    this.c = c
  }
}

export interface Evaluation {
  /** The value of a cell; undefined when there is no such sheet. */
  value(si: number, r: number, c: number): Scalar | undefined
  /** Drops everything derived. To be called after a change of the workbook. */
  invalidate(): void
  /** The same after a change of cells alone: what doesn't depend on them stays. */
  cellsChanged(): void
  /** For idle moments: the next change finds what depends on it sooner. */
  prepare(): void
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
  spillRange(si: number, r: number, c: number): RangeRef | null
  /** What has been spilled on a sheet: anchors and the cells they cover. */
  spills: Spills
}

export interface EvaluationOptions {
  workbook: () => Workbook
  /** Computes the rows that a sheet's filter hides; it may read values. */
  filterRows?: (si: number, value: Evaluation['value']) => ReadonlySet<number>
}

const DEEP = 120
/** More formulas than this that were changed are worth a new beginning. */
const MOST_OUTDATED = 200_000
const none: ReadonlySet<number> = new Set()

/** Everything that lives from one change to the next. */
interface Derived {
  /** By sheet, column and row: long columns are what workbooks are made of. */
  values: (Scalar | undefined)[][][]
  sheets: Map<string, number> | null
  filtered: Map<number, ReadonlySet<number>>
  names: ReadonlyMap<string, DefinedName[]> | null
  /** Ranges and search tables that the engine keeps for itself. */
  ranges: Map<string, unknown>
}

const fresh = (): Derived => ({
  values: [],
  sheets: null,
  filtered: new Map(),
  names: null,
  ranges: new Map(),
})

export function createEvaluation({ workbook, filterRows }: EvaluationOptions): Evaluation {
  const trees = createFormulaTrees()
  let derived = fresh()
  let visiting = new Set<number>()
  let depth = 0
  const names = { sheetIndex, nameTree }
  let dependents = createDependents(names)
  /** The formulas computed since the last change. */
  let computed: number[] = []
  /** Values from circles, or from a stack that ran out, hang together in ways that no reference tells. */
  let unsure = false
  /** The sheets that the values belong to, by their order. */
  let sheetsThen: { sheet: SheetModel; name: string }[] = []

  const sheetAt = (si: number): SheetModel | undefined => workbook().sheets[si]
  const keep = (si: number, r: number, c: number, result: Scalar): void => {
    derived.values[si] ??= []
    const columns = derived.values[si]
    columns[c] ??= []
    columns[c][r] = result
    if (result === E.CIRC) unsure = true
  }

  function value(si: number, r: number, c: number): Scalar | undefined {
    if (depth > 0) return valueAt(si, r, c)
    const known = derived.values[si]?.[c]?.[r]
    if (known !== undefined) return known
    return fromTheTop(si, r, c)
  }

  /** Computes a cell on a shallow stack. */
  function fromTheTop(si: number, r: number, c: number): Scalar | undefined {
    depth = 1
    try {
      return valueAt(si, r, c)
    } catch (signal) {
      if (!(signal instanceof Defer)) throw signal
      return afterOthers(new Defer(si, r, c), signal)
    } finally {
      depth = 0
    }
  }

  /** The value of a cell that has to wait for a deep one: each is computed on a fresh stack, the deepest first. */
  function afterOthers(...work: Defer[]): Scalar | undefined {
    const waiting = new Set(work.map(({ si, r, c }) => placeKey(r, c, si)))
    let result: Scalar | undefined
    for (let next = work.at(-1); next; next = work.at(-1)) {
      depth = 1
      try {
        result = valueAt(next.si, next.r, next.c)
        work.pop()
        waiting.delete(placeKey(next.r, next.c, next.si))
      } catch (signal) {
        if (!(signal instanceof Defer)) throw signal
        const key = placeKey(signal.r, signal.c, signal.si)
        // It waits for itself: a circle longer than the depth we allow.
        if (waiting.has(key)) keep(signal.si, signal.r, signal.c, E.CIRC)
        else {
          waiting.add(key)
          work.push(signal)
        }
      }
    }
    return result
  }

  function valueAt(si: number, r: number, c: number): Scalar | undefined {
    const sheet = sheetAt(si)
    if (!sheet) return undefined
    const known = derived.values[si]?.[c]?.[r]
    if (known !== undefined) return known
    const text = cellAt(sheet, r, c)?.v
    let result: Scalar
    if (text === undefined || text === null || text === '') {
      const spilled = spills.at(si, r, c)
      if (spilled === undefined && spills.placing(si)) return null
      result = spilled ?? null
    } else if (isFormula(text)) {
      const computed = compute(si, r, c, text)
      if (computed === undefined) {
        unsure = true
        return E.VALUE
      }
      if (computed === E.CIRC && visiting.has(placeKey(r, c, si))) return E.CIRC
      result = computed
    } else result = literal(text)
    keep(si, r, c, result)
    return result
  }

  /** Evaluates a formula cell; undefined when the stack ran out, which is no lasting result. */
  function compute(si: number, r: number, c: number, text: string): Scalar | undefined {
    const key = placeKey(r, c, si)
    if (visiting.has(key)) {
      unsure = true
      return E.CIRC
    }
    if (depth > DEEP) throw new Defer(si, r, c)
    const chain = visiting
    chain.add(key)
    computed.push(key)
    depth++
    try {
      const result = evaluate(trees.at(si, r, c, text), context(si, r, c))
      return result === undefined ? E.REF : spills.place(si, r, c, result)
    } catch (problem) {
      if (problem instanceof Defer) throw problem
      console.warn(`${text}: ${problem}`)
      return problem instanceof RangeError ? undefined : E.VALUE
    } finally {
      chain.delete(key)
      depth--
    }
  }

  /** Runs a task in the middle of an evaluation as if nothing were being evaluated. */
  function aside<T>(task: () => T): T {
    const [outerVisiting, outerDepth] = [visiting, depth]
    visiting = new Set()
    depth = 0
    try {
      return task()
    } finally {
      visiting = outerVisiting
      depth = outerDepth
    }
  }

  function sheetIndex(name: string): number {
    if (!derived.sheets) {
      derived.sheets = new Map()
      for (const [index, sheet] of workbook().sheets.entries()) {
        const key = sheet.name.toLowerCase()
        if (!derived.sheets.has(key)) derived.sheets.set(key, index)
      }
    }
    const known = derived.sheets.get(name)
    if (known !== undefined) return known
    // Every cell read comes by here: the next time the name is found as it is written.
    const found = derived.sheets.get(String(name).toLowerCase()) ?? -1
    derived.sheets.set(name, found)
    return found
  }

  /** The workbook's names by their lower-case text; one text may stand for several sheets' names. */
  function namesByText(): ReadonlyMap<string, DefinedName[]> {
    if (derived.names) return derived.names
    const names = new Map<string, DefinedName[]>()
    for (const entry of workbook().names ?? []) {
      const text = entry.name.toLowerCase()
      names.set(text, [...(names.get(text) ?? []), entry])
    }
    derived.names = names
    return names
  }

  function nameTree(name: string, qualifier: string | undefined, si: number): FormulaAst | null {
    const owner = sheetAt(qualifier ? sheetIndex(qualifier) : si)?.name
    const entry = findName(namesByText().get(name.toLowerCase()) ?? [], name, owner)
    return entry ? trees.of(`=${entry.ref.replace(/^=/, '')}`) : null
  }

  function filteredRows(si: number): ReadonlySet<number> {
    if (!filterRows || !sheetAt(si)?.filter) return none
    const known = derived.filtered.get(si)
    if (known) return known
    // While the filter is being worked out, SUBTOTAL sees no hidden rows. What is computed on that
    // provisional ground is thrown away afterwards.
    const [kept, placed] = [derived, spills.takeOut()]
    // Filters that depend on each other see none of the rows that the other one hides.
    derived = { ...fresh(), filtered: new Map(kept.filtered).set(si, none) }
    let rows: ReadonlySet<number>
    try {
      rows = aside(() => filterRows(si, value))
    } finally {
      derived = kept
      spills.putBack(placed)
    }
    derived.filtered.set(si, rows)
    return rows
  }

  function extent(si: number): Extent {
    const sheet = sheetAt(si)
    if (!sheet) return { rows: 0, cols: 0 }
    const used = usedExtent(sheet)
    const spilled = spills.extent(si)
    return { rows: Math.max(used.rows, spilled.rows), cols: Math.max(used.cols, spilled.cols) }
  }

  function spillRange(si: number, r: number, c: number): RangeRef | null {
    value(si, r, c)
    const sheet = sheetAt(si)
    const area = spills.anchorArea(si, r, c)
    return sheet && area ? { sheet: sheet.name, ...area } : null
  }

  /** Runs `found` on the index of the named sheet; `missing` is the answer when there is none. */
  const onSheet = <T>(name: string, missing: T, found: (si: number, sheet: SheetModel) => T): T => {
    const si = sheetIndex(name)
    const sheet = sheetAt(si)
    return sheet ? found(si, sheet) : missing
  }

  // What the engine may ask, shared by the contexts of all cells.
  const cell: EvalContext['cell'] = (name, row, col) => {
    const si = sheetIndex(name)
    return si < 0 ? undefined : value(si, row, col)
  }
  const answers = {
    cell,
    bounds: (name: string) => onSheet<Extent | null>(name, null, extent),
    spill: (name: string, r: number, c: number) =>
      onSheet<RangeRef | null>(name, null, (si, sheet) => {
        const one = { sheet: sheet.name, r1: r, c1: c, r2: r, c2: c }
        return spillRange(si, r, c) ?? (cellAt(sheet, r, c) ? one : null)
      }),
    isFormula: (name: string, r: number, c: number) =>
      onSheet(name, false, (_, sheet) => isFormula(cellAt(sheet, r, c)?.v)),
    formulaText: (name: string, r: number, c: number) =>
      onSheet<string | null>(name, null, (_, sheet) => {
        const text = cellAt(sheet, r, c)?.v
        return isFormula(text) ? `=${toTyped(text.slice(1))}` : null
      }),
    rowHidden: (name: string, r: number) =>
      onSheet<'filter' | 'hand' | null>(name, null, (si, sheet) => {
        if (filteredRows(si).has(r)) return 'filter'
        return sheet.hidR?.[r] || sheet.rowH[r] === 0 ? 'hand' : null
      }),
    sheetIndex: (name: string) => sheetIndex(name) + 1,
    sheetCount: () => workbook().sheets.length,
    memo: () => derived.ranges,
  }

  function context(si: number, row?: number, col?: number): EvalContext {
    return {
      sheet: sheetAt(si)?.name ?? '',
      row,
      col,
      refMode: false,
      cell: answers.cell,
      bounds: answers.bounds,
      name: (name, qualifier) => nameTree(name, qualifier || undefined, si),
      spill: answers.spill,
      isFormula: answers.isFormula,
      formulaText: answers.formulaText,
      rowHidden: answers.rowHidden,
      sheetIndex: answers.sheetIndex,
      sheetCount: answers.sheetCount,
      memo: answers.memo,
    }
  }

  const spills = createSpills({
    sheetAt,
    tree: trees.of,
    value,
    aside,
    forgetValues: () => {
      derived.values = []
      derived.ranges.clear()
    },
  })

  function invalidate(): void {
    derived = fresh()
    spills.forget()
    visiting = new Set()
    dependents = createDependents(names)
    computed = []
    unsure = false
    sheetsThen = workbook().sheets.map(sheet => ({ sheet, name: sheet.name }))
    for (const { sheet } of sheetsThen) takeUncomputed(sheet)
  }

  /** The cells whose texts changed; null when more than texts may have. */
  function changedCells(): { si: number; r: number; c: number }[] | null {
    const { sheets } = workbook()
    const edits = sheets.map(takeUncomputed)
    const sameSheets =
      sheets.length === sheetsThen.length &&
      sheets.every((sheet, i) => sheetsThen[i]?.sheet === sheet && sheetsThen[i]?.name === sheet.name)
    if (!sameSheets || edits.includes(null)) return null
    return edits.flatMap((texts, si) =>
      [...(texts ?? [])].flatMap(address => {
        const place = parseAddr(address)
        return place ? { si, ...place } : []
      }),
    )
  }

  /** Notes what the formulas computed lately read. */
  function noteReaders(): void {
    for (const key of computed) {
      const { si, r, c } = placeOf(key)
      const sheet = sheetAt(si)
      const text = sheet && cellAt(sheet, r, c)?.v
      if (isFormula(text)) dependents.add(key, si, trees.at(si, r, c, text))
    }
    computed = []
  }

  function cellsChanged(): void {
    const changed = changedCells()
    if (!changed || unsure || !spills.none || dependents.outdated > MOST_OUTDATED) {
      invalidate()
      return
    }
    // Filters and rules may have changed too: what was worked out for them goes in any case.
    noteReaders()
    const totals = totalsKept(derived.ranges)
    derived.ranges = totals.memo
    derived.filtered.clear()

    // A formula without a value has no readers with one: they would have asked for it.
    const waiting = [...changed.map(({ si, r, c }) => placeKey(r, c, si)), ...dependents.unsteady]
    const mayBeArrays: { si: number; r: number; c: number }[] = []
    const first = new Set(waiting)
    const seen = new Set(waiting)
    for (let key = waiting.pop(); key !== undefined; key = waiting.pop()) {
      const { si, r, c } = placeOf(key)
      const column = derived.values[si]?.[c]
      const isKept = column?.[r] !== undefined
      if (column && isKept) column[r] = undefined
      if (!isKept && !first.has(key)) continue
      totals.forget(sheetAt(si)?.name ?? '', r, c)
      const sheet = sheetAt(si)
      const text = sheet && cellAt(sheet, r, c)?.v
      if (isFormula(text) && mayGiveArray(trees.at(si, r, c, text))) mayBeArrays.push({ si, r, c })
      dependents.each(si, r, c, reader => {
        if (seen.has(reader)) return
        seen.add(reader)
        waiting.push(reader)
      })
    }
    // Whether they spill decides what their neighbours hold.
    for (const { si, r, c } of mayBeArrays) value(si, r, c)
    if (!spills.none) invalidate()
  }

  return {
    value,
    invalidate,
    cellsChanged,
    prepare: noteReaders,
    forgetNames: trees.forget,
    tree: trees.of,
    nameTree,
    context,
    sheetIndex,
    extent,
    filteredRows,
    spillRange,
    spills,
  }
}
