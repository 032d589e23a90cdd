// What a change costs: the values that depend on it are dropped, the others stay. An empty cell can't know by itself whether
// an array spills over it, so formulas that may give one are computed before anything else is read (`settle`). Where an array
// comes to lie over cells that somebody has read, those are computed again, until all fits.

import { endAbove, memoKept } from '../../formula/evaluation/running-totals'
import { nowSerial } from '../../formula/serial-dates'
import type { FormulaAst } from '../../formula/syntax/tree'
import { E, type FErr } from '../../formula/values'
import { cellAt, type Extent, isFormula, placeKey, placeOf } from '../cells'
import type { SheetModel, Workbook } from '../workbook'
import { createChangedTexts } from './changed-texts'
import type { Computation } from './computation'
import { createDependents } from './dependents'
import { createDueArrays } from './due-arrays'
import type { FormulaTrees, ReadFormula } from './formula-trees'
import { createReadings } from './readings'
import { createSeenExtents } from './seen-extents'
import type { Spills } from './spills'

export interface Upkeep {
  /** To be called when a formula is computed. */
  computed(si: number, r: number, c: number, formula: ReadFormula): void
  /** To be called before the first blank of a sheet is read. */
  ask(si: number): void
  /** Places all arrays. To be called before anything is read from outside. */
  settle(): void
  isSettled(): boolean
  /** The used extent of a sheet with what formulas spill. For a formula `filled` tells where that has changed since. */
  extent(si: number): Extent & { filled?: Extent }
  /** To be called when an array's formula depends on a cell that it covers. */
  readsItself(si: number, r: number, c: number): void
  /** What a formula shows whose array never comes to rest. */
  faultOf(si: number, r: number, c: number): FErr | undefined
  cellsChanged(): void
  /** Forgets what one cell showed, to be called when an array comes or goes. */
  cellChanged(si: number, r: number, c: number): void
  invalidate(): void
  /** For idle moments: notes what some of the formulas computed lately read. False when more are left. */
  prepare(): boolean
  /** The formulas that give another value each time. */
  restless(): ReadonlySet<number>
  /** When something last changed in these columns. */
  changedAt(si: number, c1: number, c2: number): number
  memo(): Map<string, unknown>
}

interface Host {
  workbook(): Workbook
  /** Nobody changes the workbook. */
  isStill: boolean
  computation: Computation
  spills: Spills
  trees: FormulaTrees
  sheetIndex(name: string): number
  nameTree(name: string, qualifier: string | undefined, si: number): FormulaAst | null
  usedExtent(si: number): Extent
  forget(): void
}

/** More formulas than this that were changed are worth a new beginning. */
const MOST_OUTDATED = 200_000
/** So many formulas are looked through in an idle moment without anybody noticing. */
const MOST_AT_ONCE = 1000
/** Arrays that depend on each other mostly come to rest in three rounds; those that feed themselves never do. */
const ROUNDS = 20
const MOST_GROWTH = 4

export function createUpkeep(host: Host): Upkeep {
  const { workbook, computation, spills, trees } = host
  const sheetAt = (si: number): SheetModel | undefined => workbook().sheets[si]
  let dependents = createDependents(host)
  let readings = createReadings(dependents)
  let memo = new Map<string, unknown>()
  let changes = 0
  /** By sheet and column, the number of the last change. */
  let changedAt: number[][] = []
  let today = 0
  const texts = createChangedTexts(workbook)

  const newArrays = () => createDueArrays({ sheetAt, nameTree: host.nameTree })
  let arrays = newArrays()
  const filled = new Map<number, Extent>()
  const newExtents = () =>
    createSeenExtents(
      {
        used: host.usedExtent,
        spilled: spills.extent,
        isComputing: () => computation.busy,
        isSpillChanged: () => spills.isChanged,
        ask: si => arrays.ask(si),
      },
      filled,
    )
  let extents = newExtents()
  /** Some array didn't come to rest: everything is settled from the start, in the order of the sheets. */
  let inOrder = false
  let faults = new Map<number, FErr>()
  /** Arrays that read what they cover: how they lie may depend on how they came there, so they begin anew each time. */
  let circular = new Set<number>()
  /** How often an array has made the sheet longer since all were at rest. */
  const grown = new Map<number, number>()
  let settling = false
  /** Arrays went away: sheets may be used less far. */
  let lifted = false
  /** No value will ever be dropped; undefined until somebody wants to know. */
  let atPeace: boolean | undefined

  function invalidate(): void {
    host.forget()
    computation.dropAll()
    spills.forget()
    dependents = createDependents(host)
    readings = createReadings(dependents)
    memo = new Map()
    changedAt = []
    arrays = newArrays()
    extents = newExtents()
    inOrder = false
    faults = new Map()
    circular = new Set()
    today = Math.floor(nowSerial())
    atPeace = undefined
    texts.forget()
  }

  /** Without any array nothing changes in a workbook by itself. */
  function isAtPeace(): boolean {
    if (atPeace === undefined) {
      for (const si of workbook().sheets.keys()) arrays.ask(si)
      atPeace = arrays.due.size === 0 && !spills.any
    }
    return atPeace
  }

  /**
   * Drops the values of cells and of all that depends on them. With `anew` their arrays go too, as if none had ever been
   * there; without, an array stays until its formula gives another one.
   */
  function drop(starts: Iterable<number>, anew: boolean): void {
    readings.note()
    changes++
    const pass = changes
    const kept = memoKept(memo)
    memo = kept.memo
    const first = new Set(starts)
    const waiting = [...first]
    const start = (key: number): void => {
      if (first.has(key)) return
      first.add(key)
      waiting.push(key)
    }
    // A formula without a value has no readers with one: they would have asked for it.
    const visit = (reader: number): void => {
      const { si, r, c } = placeOf(reader)
      if (computation.drop(si, r, c)) waiting.push(reader)
    }
    const sums = workbook().sheets.map(({ name }) => kept.sumsOf(name))
    for (let key = waiting.pop(); key !== undefined; key = waiting.pop()) {
      const { si, r, c } = placeOf(key)
      cellChanged(si, r, c)
      const sheet = sheetAt(si)
      for (const sum of sums[si] ?? []) endAbove(sum, r, c)
      const text = sheet && cellAt(sheet, r, c)?.v
      if (
        isFormula(text) &&
        arrays.hasAsked(si) &&
        arrays.maySpill(si, trees.maySpill(trees.at(si, r, c, text)))
      )
        arrays.due.add(key)
      if (spills.any) {
        if (anew) {
          if (extents.endsSheet(si, spills.area(si, r, c))) dependents.sized(si).forEach(start)
          spills.lift(si, r, c)
          const changed = spills.takeChanged()
          if (changed) lifted = true
          if (changed) readCells(changed.cells).forEach(start)
          changed?.anchors.forEach(start)
        } else readCells(spills.coveredBy(si, r, c)).forEach(start)
      }
      dependents.each(si, r, c, pass, visit)
    }
  }

  /** Forgets what an array shows in these cells, and gives those that some formula may have read. */
  function readCells(cells: Iterable<number>): number[] {
    const read: number[] = []
    for (const key of cells) {
      const { si, r, c } = placeOf(key)
      if (dependents.isRead(si, c)) read.push(key)
      else cellChanged(si, r, c)
    }
    return read
  }

  function cellChanged(si: number, r: number, c: number): void {
    changedAt[si] ??= []
    changedAt[si][c] = changes
    computation.drop(si, r, c)
  }

  /** The formulas to which it matters that a sheet is used farther or less far than they saw. */
  function resized(): number[] {
    const sheets = extents.resized()
    if (sheets.length > 0) readings.note()
    return sheets.flatMap(si => [...dependents.sized(si)])
  }

  const isSettled = (): boolean => arrays.due.size === 0 && !lifted && !spills.isChanged

  function settle(): void {
    if (isSettled() || settling || computation.busy) return
    settling = true
    let moved: ReadonlySet<number> = new Set()
    try {
      for (let round = 1; ; round++) {
        const changed = spills.takeChanged()
        if (changed) moved = changed.moved
        if (changed) readings.note()
        const starts = changed ? [...readCells(changed.cells), ...changed.anchors] : []
        if (changed || lifted) starts.push(...dependents.roaming, ...resized())
        lifted = false
        if (starts.length > 0) drop(starts, false)
        if (arrays.due.size === 0) return
        if (round > ROUNDS) {
          if (inOrder) giveUp(moved)
          else beginInOrder()
          round = 0
        }
        const next = [...arrays.due].map(placeOf).sort((a, b) => a.si - b.si || a.r - b.r || a.c - b.c)
        for (const { si, r, c } of next) {
          arrays.due.delete(placeKey(r, c, si))
          computation.value(si, r, c)
          // The others go on when it is known how long their sheets are without it.
          if (!spills.any || !stopGrowth(si, r, c)) continue
          round = 0
          break
        }
      }
    } finally {
      grown.clear()
      settling = false
    }
  }

  /**
   * An array as long as its sheet fits nowhere but in the first row: below, it makes the sheet longer, and so itself.
   */
  function stopGrowth(si: number, r: number, c: number): boolean {
    const area = spills.area(si, r, c)
    const seen = extents.seen(si)
    if (!area || !seen || (area.r2 < seen.rows && area.c2 < seen.cols)) return false
    const key = placeKey(r, c, si)
    const times = (grown.get(key) ?? 0) + 1
    grown.set(key, times)
    if (times < MOST_GROWTH) return false
    readings.note()
    if (!dependents.sized(si).has(key)) return false
    faults.set(key, E.SPILL)
    // What it has made longer meanwhile begins anew, too.
    drop([key], true)
    return true
  }

  function beginInOrder(): void {
    invalidate()
    inOrder = true
    for (const si of workbook().sheets.keys()) arrays.ask(si)
  }

  /** The arrays that are still moving won't stop by themselves. */
  function giveUp(moved: ReadonlySet<number>): void {
    const isFree = (key: number): boolean => !faults.has(key)
    const moving = [...moved].filter(isFree)
    // Each time some more are stopped, so this comes to an end.
    const stopped = moving.length > 0 ? moving : [...arrays.due].filter(isFree)
    for (const key of stopped) faults.set(key, E.CIRC)
    if (stopped.length > 0) drop(stopped, true)
    else arrays.due.clear()
  }

  function cellsChanged(): void {
    const changed = texts.take(spills.any)
    if (!changed || inOrder || dependents.outdated > MOST_OUTDATED) {
      invalidate()
      return
    }
    host.forget()
    readings.note()
    const starts = [...changed, ...dependents.roaming, ...dependents.restless, ...resized()]
    starts.push(...faults.keys(), ...circular)
    for (const key of spills.any ? changed : []) {
      const { si, r, c } = placeOf(key)
      starts.push(...spills.concerned(si, r, c))
    }
    const day = Math.floor(nowSerial())
    if (day !== today) starts.push(...dependents.daily)
    today = day
    // What never came to rest may do so now.
    faults = new Map()
    circular = new Set()
    drop(starts, true)
  }

  return {
    computed(si, r, c, formula) {
      if (formula.notedBy === dependents || (host.isStill && isAtPeace())) return
      readings.add(formula, placeKey(r, c, si))
    },
    ask: si => arrays.ask(si),
    settle,
    isSettled,
    extent: si => extents.extent(si),
    readsItself: (si, r, c) => circular.add(placeKey(r, c, si)),
    faultOf: (si, r, c) => (faults.size > 0 ? faults.get(placeKey(r, c, si)) : undefined),
    cellsChanged,
    cellChanged(si, r, c) {
      changes++
      cellChanged(si, r, c)
    },
    invalidate,
    prepare() {
      readings.note(MOST_AT_ONCE)
      return readings.isDone()
    },
    restless() {
      readings.note()
      return dependents.restless
    },
    changedAt(si, c1, c2) {
      const columns = changedAt[si]
      let last = 0
      if (columns)
        for (let c = Math.min(c2, columns.length - 1); c >= c1; c--) last = Math.max(last, columns[c] ?? 0)
      return last
    },
    memo: () => memo,
  }
}
