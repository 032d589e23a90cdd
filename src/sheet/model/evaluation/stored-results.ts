// Formulas that aren't computed here keep the value from their file. Once the file is read, each is marked with what it reads
// now: as soon as that changes, its value counts as unknown.
import { evaluate } from '../../../formula/evaluation/evaluate'
import { markOf } from '../../../formula/evaluation/forms'
import { isStored, withMark } from '../../../formula/rewriting/stored-form'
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
  const marks = found.map(({ si, r, c, text }) => {
    const tree = evaluation.tree(text)
    const [formula] = tree.t === 'fn' ? tree.args : []
    return formula && markOf(formula, part => evaluate(part, evaluation.context(si, r, c)))
  })
  for (const [i, { si, r, c, text }] of found.entries()) {
    const [sheet, mark] = [workbook.sheets[si], marks[i]]
    if (sheet && mark) setText(sheet, r, c, withMark(text, mark))
  }
}

/** Whether a cell shows the value that its file gave it, or showed it until something else changed. */
export const keepsResult = (text: string | undefined): boolean => isKept(text)
