// What formulas read is noted a while after they were computed: while a workbook is computed for the first time nobody
// asks for it, and idle moments have room for it.
import { placeOf } from '../cells'
import type { Dependents } from './dependents'
import type { ReadFormula } from './formula-trees'

export interface Readings {
  add(formula: ReadFormula, key: number): void
  /** Notes all, or some of them. */
  note(most?: number): void
  isDone(): boolean
}

export function createReadings(dependents: Dependents): Readings {
  /** The formulas computed since their readings were noted last, and their places. */
  let computed: ReadFormula[] = []
  let places: number[] = []
  /** How many of them are noted. */
  let noted = 0
  return {
    add(formula, key) {
      computed.push(formula)
      places.push(key)
    },
    note(most = computed.length) {
      const end = Math.min(noted + most, computed.length)
      for (; noted < end; noted++) {
        const [formula, key] = [computed[noted], places[noted]]
        if (!formula || key === undefined || formula.notedBy === dependents) continue
        formula.notedBy = dependents
        dependents.add(key, placeOf(key).si, formula.tree)
      }
      if (noted < computed.length) return
      computed = []
      places = []
      noted = 0
    },
    isDone: () => computed.length === 0,
  }
}
