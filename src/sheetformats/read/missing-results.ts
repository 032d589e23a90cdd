// Scripts write formulas without their results. Most are simply computed; those that look into other files or belong to a
// what-if table get a result here, once, from what the file holds, and keep it as if it had come along.
import { tokensOf } from '../../formula/rewriting/rewrite'
import { isBound, isStored, withResult, writtenFormula } from '../../formula/rewriting/stored-form'
import { isErr, type Scalar } from '../../formula/values'
import { everyFormula, ownCell, replaceCell, setText } from '../../workbook/cells'
import { createEvaluation, type Evaluation } from '../../workbook/evaluation/evaluation'
import { rawText } from '../../workbook/values/literal'
import type { Workbook } from '../../workbook/workbook'
import { splitElsewhere } from '../formulas/other-files'
import { triedValues, WHAT_IF } from '../formulas/what-if'

interface Missing {
  si: number
  r: number
  c: number
  /** Without "=". */
  formula: string
}

/** Each trial computes anew what depends on the tried value. */
const MOST_TRIALS = 2000

export function addMissingResults(workbook: Workbook): void {
  const { sheets, names = [], keep } = workbook
  const strange = new Set(names.filter(({ ref }) => ref.includes('[')).map(({ name }) => name.toLowerCase()))
  const looksAway = (formula: string): boolean =>
    (strange.size > 0 || formula.includes('[')) &&
    tokensOf(formula).some(
      token =>
        ('sheet' in token && token.sheet?.includes(']')) ||
        (token.t === 'name' && strange.has(token.v.toLowerCase())),
    )
  const missing: Missing[] = []
  for (const [si, sheet] of sheets.entries())
    everyFormula(sheet, (text, r, c) => {
      const formula = text.slice(1)
      if (!isStored(formula) && (formula.includes(WHAT_IF) || (keep?.elsewhere && looksAway(formula))))
        missing.push({ si, r, c, formula })
    })
  if (missing.length === 0) return

  const evaluation = createEvaluation({
    workbook: () => workbook,
    elsewhere(name) {
      const place = splitElsewhere(name)
      const sheet = place && keep?.elsewhere?.[place.file]?.[place.sheet]
      // One that was never looked into says nothing, not even that its cells are empty.
      return sheet && Object.keys(sheet).length > 0 ? sheet : undefined
    },
  })
  const trials = missing.filter(({ formula }) => formula.includes(WHAT_IF)).slice(0, MOST_TRIALS)
  const results = [
    ...missing
      .filter(({ formula }) => !formula.includes(WHAT_IF))
      .map(one => ({ one, rows: shown(evaluation, one) })),
    ...trials.map(one => ({ one, rows: [[tried(workbook, evaluation, one)]] })),
  ]
  for (const { one, rows } of results) {
    const sheet = sheets[one.si]
    if (sheet && !rows.some(row => row.some(value => value === undefined || isErr(value))))
      setText(sheet, one.r, one.c, `=${withResult(writtenFormula(one.formula), rows as Scalar[][])}`)
  }
}

type Shown = (Scalar | undefined)[][]

/** What the cell shows, or all cells that it fills. */
function shown(evaluation: Evaluation, { si, r, c, formula }: Missing): Shown {
  const own = evaluation.value(si, r, c)
  const area = isBound(formula) ? evaluation.spillArea(si, r, c) : undefined
  if (!area) return [[own]]
  return Array.from({ length: area.r2 - r + 1 }, (_, i) =>
    Array.from({ length: area.c2 - c + 1 }, (_, j) => evaluation.value(si, r + i, c + j)),
  )
}

/** What the formula of a table gives with other values in the cells that it depends on. */
function tried({ sheets }: Workbook, evaluation: Evaluation, { si, formula }: Missing): Scalar | undefined {
  const sheet = sheets[si]
  const trial = triedValues(formula)
  if (!sheet || !trial) return undefined
  const inputs = trial.inputs.map(({ cell, value }) => ({
    ...cell,
    before: ownCell(sheet, cell.r, cell.c),
    text: rawText(evaluation.value(si, value.r, value.c)),
  }))
  for (const { r, c, text } of inputs) setText(sheet, r, c, text)
  evaluation.cellsChanged()
  const result = evaluation.value(si, trial.result.r, trial.result.c)
  for (const { r, c, before } of inputs) replaceCell(sheet, r, c, before)
  evaluation.cellsChanged()
  return result
}
