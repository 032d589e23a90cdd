// The formulas that have to be computed before anything else, as their arrays may lie over cells that others read. Each
// sheet is looked through for them once.
import type { FormulaAst } from '../../formula/syntax/tree'
import { placeKey } from '../cells'
import type { SheetModel } from '../workbook'
import { arrayFormulas } from './array-formulas'
import { type DecidingNames, type MayGiveArray, mayGiveArray } from './may-give-array'

export interface DueArrays {
  readonly due: Set<number>
  /** Looks through a sheet, unless that has been done. */
  ask(si: number): void
  hasAsked(si: number): boolean
  maySpill(si: number, may: MayGiveArray): boolean
}

interface Host {
  sheetAt(si: number): SheetModel | undefined
  nameTree(name: string, qualifier: string | undefined, si: number): FormulaAst | null
}

export function createDueArrays({ sheetAt, nameTree }: Host): DueArrays {
  const asked = new Set<number>()
  const due = new Set<number>()
  /** By sheet, whether some of these names may be arrays. */
  const named: Map<DecidingNames, boolean>[] = []

  /** A name that isn't known may be one within the formula. */
  function maySpill(si: number, may: MayGiveArray): boolean {
    if (typeof may === 'boolean') return may
    named[si] ??= new Map()
    let found = named[si].get(may)
    if (found === undefined) {
      found = may.some(({ v, sheet }) => {
        const tree = nameTree(v, sheet, si)
        return !tree || mayGiveArray(tree)
      })
      named[si].set(may, found)
    }
    return found
  }

  return {
    due,
    hasAsked: si => asked.has(si),
    maySpill,
    ask(si) {
      if (asked.has(si)) return
      asked.add(si)
      const sheet = sheetAt(si)
      if (!sheet) return
      for (const { r, c } of arrayFormulas(sheet, names => maySpill(si, names))) due.add(placeKey(r, c, si))
    },
  }
}
