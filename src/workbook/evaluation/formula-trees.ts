// Formulas as trees. Each text is parsed once, however many cells hold it and however often they are computed.
import { parse } from '../../formula/syntax/parse'
import type { FormulaAst } from '../../formula/syntax/tree'
import { formulaMayGiveArray, type MayGiveArray } from './may-give-array'

export interface FormulaTrees {
  /** The tree of a text with its "=". */
  of(formula: string): FormulaAst
  /** What is known of a cell's formula: found without the text as long as that stays the same. */
  at(si: number, r: number, c: number, formula: string): ReadFormula
  /** Whether it may give an array. */
  maySpill(read: ReadFormula): MayGiveArray
  forget(): void
}

export interface ReadFormula {
  readonly formula: string
  readonly tree: FormulaAst
  maySpill?: MayGiveArray
  /** Who has noted what it reads. */
  notedBy?: object
}

const MOST_TREES = 300_000

/** So many are kept where each formula is computed once: a text that comes again comes soon. */
const FEW_TREES = 50

export function createFormulaTrees(isForOnce: boolean): FormulaTrees {
  const most = isForOnce ? FEW_TREES : MOST_TREES
  const trees = new Map<string, FormulaAst>()
  /** By sheet, column and row. */
  let cells: ReadFormula[][][] = []

  function of(formula: string): FormulaAst {
    const known = trees.get(formula)
    if (known) return known
    if (trees.size >= most) forget()
    const made = parsed(formula.slice(1))
    trees.set(formula, made)
    return made
  }

  function forget(): void {
    trees.clear()
    cells = []
  }

  function at(si: number, r: number, c: number, formula: string): ReadFormula {
    if (isForOnce) return { formula, tree: of(formula), maySpill: undefined, notedBy: undefined }
    cells[si] ??= []
    const columns = cells[si]
    columns[c] ??= []
    const known = columns[c][r]
    if (known?.formula === formula) return known
    const read: ReadFormula = { formula, tree: of(formula), maySpill: undefined, notedBy: undefined }
    columns[c][r] = read
    return read
  }

  return {
    of,
    at,
    maySpill(read) {
      read.maySpill ??= formulaMayGiveArray(read.formula, of)
      return read.maySpill
    },
    forget,
  }
}

export function parsed(source: string): FormulaAst {
  try {
    return parse(source)
  } catch {
    // A formula from a file that doesn't parse shows as an unknown name; its text stays as it is.
    return { t: 'err', v: '#NAME?' }
  }
}
