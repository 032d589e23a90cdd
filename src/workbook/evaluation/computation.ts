// Values on demand: a cell is computed the first time somebody asks for it, and what it reads on the way. Two things
// need care.
//
// Long chains. Past a certain depth a formula isn't computed at once: everything above it gives up, it is
// computed on a fresh stack, and those that asked for it follow, the last one first.
//
// Circles. The cells of a circle take each other for #CIRC!, whichever of them is asked for first; what only depends on
// them goes by the values that they got from that. To tell the two apart every open cell knows the earliest open cell that it
// leads to (Tarjan's strongly connected components): a circle is closed when its first cell is done.
//
// In workbooks that want it, as for a bonus that is a part of the profit after it, a circle is gone round until its numbers
// stay. It has values when they are the same wherever it began; others depend on what stood there before, which nobody knows.

import type { CircleWatch } from '../../formula/functions/entry'
import { E, type Scalar } from '../../formula/values'
import { cellAt, isFormula } from '../cells'
import { literal } from '../values/literal'
import type { SheetModel } from '../workbook'

/** A formula cell that is being computed, or has to wait for the rest of its circle. */
class OpenCell {
  readonly si: number
  readonly r: number
  readonly c: number
  /** The cell that asked for this one. */
  readonly asker: OpenCell | null
  /** The place among the open cells. */
  readonly place: number
  /** The place of the earliest open cell that this one leads to. */
  leadsTo: number
  /** Somebody read it before it was done. */
  isMet = false
  result: Scalar
  constructor(si: number, r: number, c: number, asker: OpenCell | null, place: number, result: Scalar) {
    this.si = si
    this.r = r
    this.c = c
    this.asker = asker
    this.place = place
    this.leadsTo = place
    this.result = result
  }
}

/** Thrown when an evaluation runs too deep: the cell has to be computed first. */
class Defer {
  readonly $defer = true
  readonly cell: OpenCell
  constructor(cell: OpenCell) {
    this.cell = cell
  }
}

/** Thrown when a task that was to be kept apart needs what is open around it. */
export const ENTANGLED = { $defer: true }

export interface Computation {
  /** The value of a cell; undefined when there is no such sheet. */
  value(si: number, r: number, c: number): Scalar | undefined
  /** The value if it has been computed. */
  known(si: number, r: number, c: number): Scalar | undefined
  /** Drops a value and tells whether there was one. */
  drop(si: number, r: number, c: number): boolean
  dropAll(): void
  /** An evaluation is going on. */
  readonly busy: boolean
  /** Runs a task in the middle of an evaluation; undefined when it needs a cell that is open already. */
  apart<T>(task: () => T): T | undefined
  readonly circles: CircleWatch
}

interface Host {
  sheetAt(si: number): SheetModel | undefined
  /** What a formula cell shows. May throw when the stack is exhausted. */
  compute(si: number, r: number, c: number, formula: string): Scalar
  /** The anchor of the array that covers an empty cell. */
  anchorOf(si: number, r: number, c: number): { r: number; c: number } | undefined
  /** Told of an array whose formula depends on a cell that it covers. */
  readsItself(si: number, r: number, c: number): void
  /** What the array puts there. */
  spilled(si: number, r: number, c: number): Scalar | undefined
  /** Whether circles are gone round. */
  goesRound(): boolean
}

const DEEP = 120

const MOST_ROUNDS = 1000
/** So many cells are computed on the way round a large circle: an entry mustn't take seconds. */
const MOST_STEPS = 400_000

/** Whether values are the same; numbers may differ by a part of themselves. */
const isSame = (a: Scalar, b: Scalar, part: number): boolean =>
  typeof a === 'number' && typeof b === 'number'
    ? Math.abs(a - b) <= part * Math.max(1, Math.abs(a))
    : a === b

const isExhausted = (problem: unknown): boolean =>
  problem instanceof Error && /call stack|recursion/i.test(problem.message)

export function createComputation({
  sheetAt,
  compute,
  anchorOf,
  readsItself,
  spilled,
  goesRound,
}: Host): Computation {
  /** By sheet, column and row: long columns are what workbooks are made of. */
  let values: (Scalar | OpenCell | undefined)[][][] = []
  /** In the order in which they were opened. */
  const open: OpenCell[] = []
  let reader: OpenCell | null = null
  let depth = 0
  /** Of the open cells that were read lately, the one that was opened first. */
  let met: OpenCell | null = null
  /** The place of the first open cell that may be read. */
  let from = 0
  /** While a circle is gone round, what was read of its cells holds for one round alone. */
  let isGoingRound = false
  /** What cells of a circle are taken for before they are computed. */
  let beginning: Scalar = E.CIRC

  function columnOf(si: number, c: number): (Scalar | OpenCell | undefined)[] {
    values[si] ??= []
    const columns = values[si]
    columns[c] ??= []
    return columns[c]
  }

  function read(si: number, r: number, c: number): Scalar | undefined {
    const known = values[si]?.[c]?.[r]
    if (known !== undefined) return known instanceof OpenCell ? meet(known) : known
    const sheet = sheetAt(si)
    if (!sheet) return undefined
    const text = cellAt(sheet, r, c)?.v
    if (isFormula(text)) {
      const cell = new OpenCell(si, r, c, reader, open.length, beginning)
      open.push(cell)
      columnOf(si, c)[r] = cell
      return run(cell, text)
    }
    const result = text ? literal(text) : blank(si, r, c)
    if (result === undefined) return E.CIRC
    columnOf(si, c)[r] = result
    return result
  }

  /** What stands in an empty cell; undefined while the formula that spills there is open. */
  function blank(si: number, r: number, c: number): Scalar | undefined {
    const anchor = anchorOf(si, r, c)
    if (!anchor) return null
    const { r: row, c: col } = anchor
    read(si, row, col)
    if (!(values[si]?.[col]?.[row] instanceof OpenCell)) return spilled(si, r, c) ?? null
    readsItself(si, row, col)
    return undefined
  }

  const note = (cell: OpenCell): void => {
    if (!met || cell.place < met.place) met = cell
  }

  const circles: CircleWatch<OpenCell> = {
    begin() {
      const before = met
      met = null
      return before
    },
    end(before) {
      const found = met
      if (before) note(before)
      return found
    },
    isOpen(cell) {
      if (isGoingRound || open[cell.place] !== cell) return false
      meet(cell)
      return true
    },
  }

  /** Reads a cell whose value is still to come: a circle. */
  function meet(cell: OpenCell): Scalar {
    if (cell.place < from) throw ENTANGLED
    note(cell)
    cell.isMet = true
    if (reader && cell.place < reader.leadsTo) reader.leadsTo = cell.place
    return isGoingRound ? cell.result : E.CIRC
  }

  function run(cell: OpenCell, formula: string): Scalar {
    if (depth > DEEP) throw new Defer(cell)
    const before = reader
    reader = cell
    depth++
    try {
      cell.result = compute(cell.si, cell.r, cell.c, formula)
    } catch (problem) {
      if (problem instanceof Defer || problem === ENTANGLED) throw problem
      // On a fresh stack there may be room enough.
      if (isExhausted(problem) && depth > 2) throw new Defer(cell)
      console.warn(`${formula}: ${problem}`)
      cell.result = E.VALUE
    } finally {
      reader = before
      depth--
    }
    return finish(cell)
  }

  function finish(cell: OpenCell): Scalar {
    const { asker } = cell
    if (cell.isMet && cell.leadsTo === cell.place && goesRound()) settle(cell)
    if (asker && cell.leadsTo < cell.place) {
      asker.leadsTo = Math.min(asker.leadsTo, cell.leadsTo)
      note(open[cell.leadsTo] ?? cell)
      return isGoingRound ? cell.result : E.CIRC
    }
    for (let last = open.pop(); last; last = open.pop()) {
      columnOf(last.si, last.c)[last.r] = last.result
      if (last === cell) break
    }
    return cell.result
  }

  /**
   * Gives the cells of a circle the values to which it comes from two beginnings; #CIRC! when there are none. On the way it may
   * turn out to be a part of a larger one, to which its first cell leads then.
   */
  function settle(cell: OpenCell): void {
    const first = cell.place
    const before = { reader, isGoingRound, beginning }
    const size = open.length
    isGoingRound = true
    try {
      const one = goRound(first, 0)
      const other = one && goRound(first, 1)
      if (other && one.every((value, i) => isSame(value, other[i] ?? null, 1e-9))) return
    } catch (signal) {
      // What is computed first belongs to the circle, or is known when it is gone round again.
      if (signal instanceof Defer) throw signal
      abandon(size)
      if (signal === ENTANGLED) throw signal
    } finally {
      ;({ reader, isGoingRound, beginning } = before)
    }
    for (const each of open.slice(first)) each.result = cell.leadsTo < first ? beginning : E.CIRC
  }

  /** The values of the open cells from a place on, once they stay. Cells that are read for the first time join them. */
  function goRound(first: number, start: number): Scalar[] | null {
    beginning = start
    for (const cell of open.slice(first)) cell.result = start
    for (let round = 0, steps = 0; round < MOST_ROUNDS && steps < MOST_STEPS; round++) {
      let isSettled = true
      for (let i = first; i < open.length; i++, steps++) {
        const cell = open[i] as OpenCell
        const { result } = cell
        reader = cell
        const sheet = sheetAt(cell.si)
        cell.result = compute(cell.si, cell.r, cell.c, (sheet && cellAt(sheet, cell.r, cell.c)?.v) ?? '')
        const root = open[first]
        if (root && cell.leadsTo < first) {
          root.leadsTo = cell.leadsTo
          return null
        }
        // It has grown beyond all numbers.
        if (cell.result === E.NUM && typeof result === 'number' && round > 0) return null
        isSettled &&= isSame(result, cell.result, 1e-14)
      }
      if (isSettled) return open.slice(first).map(({ result }) => result)
    }
    return null
  }

  function abandon(first: number): void {
    for (const cell of open.splice(first)) columnOf(cell.si, cell.c)[cell.r] = undefined
  }

  /** Computes a cell on a shallow stack. */
  function fromTheTop(si: number, r: number, c: number): Scalar | undefined {
    let next: OpenCell | null = null
    for (;;) {
      depth = 1
      met = null
      try {
        if (!next) return read(si, r, c)
        run(next, cellAt(sheetAt(next.si) as SheetModel, next.r, next.c)?.v as string)
        next = next.asker
      } catch (signal) {
        if (!(signal instanceof Defer)) {
          abandon(0)
          throw signal
        }
        next = signal.cell
      } finally {
        depth = 0
      }
    }
  }

  return {
    value: (si, r, c) => (depth > 0 ? read(si, r, c) : fromTheTop(si, r, c)),
    known(si, r, c) {
      const value = values[si]?.[c]?.[r]
      return value instanceof OpenCell ? undefined : value
    },
    drop(si, r, c) {
      const column = values[si]?.[c]
      if (column?.[r] === undefined) return false
      column[r] = undefined
      return true
    },
    dropAll() {
      values = []
    },
    apart(task) {
      const before = from
      from = open.length
      try {
        return task()
      } catch (signal) {
        if (signal !== ENTANGLED) throw signal
        abandon(from)
        return undefined
      } finally {
        from = before
      }
    },
    get busy() {
      return depth > 0
    },
    circles: circles as CircleWatch,
  }
}
