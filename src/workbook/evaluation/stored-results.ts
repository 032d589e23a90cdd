// Formulas that aren't computed here keep the value from their file. Once the file is read, each is marked with what it reads
// now: as soon as that changes, its value counts as unknown.
import { evaluate } from '../../formula/evaluation/evaluate'
import { markOf } from '../../formula/evaluation/forms'
import { refsIn } from '../../formula/rewriting/names'
import {
  bound,
  isStored,
  UNTRIED,
  withMark,
  withoutMark,
  writtenFormula,
} from '../../formula/rewriting/stored-form'
import type { FormulaAst } from '../../formula/syntax/tree'
import { isArr, isErr, type Value } from '../../formula/values'
import { cellAt, everyFormula, forCells, isFormula, placeKey, setText } from '../cells'
import type { Workbook } from '../workbook'
import { createEvaluation, type Evaluation } from './evaluation'

const isKept = (text: string | undefined): text is string => isFormula(text) && isStored(text.slice(1))

export function markStoredResults(workbook: Workbook): void {
  const found: { si: number; r: number; c: number; text: `=${string}` }[] = []
  for (const [si, sheet] of workbook.sheets.entries())
    everyFormula(sheet, (text, r, c) => {
      if (isKept(text)) found.push({ si, r, c, text })
    })
  if (found.length === 0) return
  const evaluation = createEvaluation({ workbook: () => workbook })
  // Formulas that read each other's values: none may be marked before all are known.
  const readsItself = (text: `=${string}`, si: number, r: number, c: number): boolean =>
    refsIn(text).some(
      ({ sheet, r1, c1, r2, c2 }) =>
        (sheet === undefined || evaluation.sheetIndex(sheet) === si) &&
        r >= r1 &&
        r <= r2 &&
        c >= c1 &&
        c <= c2,
    )
  const marked = found.map(({ si, r, c, text }) => {
    const tree = evaluation.tree(text)
    const [formula, result, mark] = tree.t === 'fn' ? tree.args : []
    const compute = (part: FormulaAst): Value => evaluate(part, evaluation.context(si, r, c))
    const isUntried = mark?.t === 'str' && mark.v === UNTRIED
    if (!formula) return text
    // What reads its own cell, as the width of its column does, would never find the same there again.
    if (readsItself(text, si, r, c)) return isUntried ? withoutMark(text) : text
    if (isUntried && !hasErrors(compute(formula))) {
      const written = writtenFormula(text.slice(1))
      // An array formula goes on to fill its area.
      const { rows } = result?.t === 'arr' ? result : {}
      return `=${rows ? bound(written, rows.length, rows[0]?.length ?? 1) : written}`
    }
    return withMark(text, markOf(formula, compute), isUntried)
  })
  for (const [i, { si, r, c }] of found.entries()) {
    const [sheet, text] = [workbook.sheets[si], marked[i]]
    if (sheet && text) setText(sheet, r, c, text)
  }
}

const hasErrors = (value: Value): boolean =>
  isArr(value) ? value.rows.some(row => row.some(isErr)) : isErr(value)

/** Whether a cell shows the value that its file gave it, or showed it until something else changed. */
export const keepsResult = (text: string | undefined): boolean => isKept(text)

/** So many cells are looked at for the reason of an error. */
const MOST = 10_000

/** Whether a cell shows #NAME? for a result from the file that it reads, be it through other cells, and that is out of date. */
export function readsOutdated(
  { sheets }: Workbook,
  evaluation: Evaluation,
  si: number,
  r: number,
  c: number,
) {
  const seen = new Set<number>()
  const open: { si: number; r: number; c: number }[] = []
  const visit = (on: number, row: number, column: number): void => {
    const key = placeKey(row, column, on)
    const value = seen.size < MOST && !seen.has(key) && evaluation.value(on, row, column)
    if (!isErr(value) || value.err !== '#NAME?') return
    seen.add(key)
    open.push({ si: on, r: row, c: column })
  }
  visit(si, r, c)
  for (let place = open.pop(); place; place = open.pop()) {
    const sheet = sheets[place.si]
    const text = sheet && cellAt(sheet, place.r, place.c)?.v
    if (isKept(text)) return true
    for (const area of isFormula(text) ? refsIn(text) : []) {
      const on = area.sheet === undefined ? place.si : evaluation.sheetIndex(area.sheet)
      const read = sheets[on]
      if (read) forCells(read, area, ({ v }, row, column) => isFormula(v) && visit(on, row, column))
    }
  }
  return false
}
