// Formulas that aren't computed here keep the value from their file. Once the file is read, each is marked with what it reads
// now: as soon as that changes, its value counts as unknown.
import { evaluate } from '../../../formula/evaluation/evaluate'
import { markOf } from '../../../formula/evaluation/forms'
import { isStored, UNTRIED, withMark, writtenFormula } from '../../../formula/rewriting/stored-form'
import type { FormulaAst } from '../../../formula/syntax/tree'
import { isArr, isErr, type Value } from '../../../formula/values'
import { everyCell, isFormula, setText } from '../cells'
import type { Workbook } from '../workbook'
import { createEvaluation } from './evaluation'

const isKept = (text: string | undefined): text is string => isFormula(text) && isStored(text.slice(1))

export function markStoredResults(workbook: Workbook): void {
  const found: { si: number; r: number; c: number; text: string }[] = []
  for (const [si, sheet] of workbook.sheets.entries())
    everyCell(sheet, ({ v }, r, c) => {
      if (isKept(v)) found.push({ si, r, c, text: v })
    })
  if (found.length === 0) return
  const evaluation = createEvaluation({ workbook: () => workbook })
  // Formulas that read each other's values: none may be marked before all are known.
  const marked = found.map(({ si, r, c, text }) => {
    const tree = evaluation.tree(text)
    const [formula, , mark] = tree.t === 'fn' ? tree.args : []
    const compute = (part: FormulaAst): Value => evaluate(part, evaluation.context(si, r, c))
    const isUntried = mark?.t === 'str' && mark.v === UNTRIED
    if (!formula) return text
    if (isUntried && !hasErrors(compute(formula))) return `=${writtenFormula(text.slice(1))}`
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
