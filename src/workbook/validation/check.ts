// Whether a value may stand in a cell.
import { toBool, toNum, toStr } from '../../formula/coercion'
import { cmpNumbers } from '../../formula/compare'
import { round15 } from '../../formula/numbers'
import type { Scalar } from '../../formula/values'
import { usedPart } from '../areas/areas'
import { ownCell, replaceCell, setText } from '../cells'
import type { Evaluation } from '../evaluation/evaluation'
import { isSameEverywhere, placeFormula } from '../rules/place-formulas'
import { inRanges, rangesOf } from '../rules/ranges'
import type { DvRule, RuleOperator } from '../tool-records'
import { literal, rawText } from '../values/literal'
import type { CellArea, SheetModel, Workbook } from '../workbook'
import { choicesOf, choiceTest } from './choices'

/** The first rule that covers a cell. */
export const ruleAt = ({ dv }: SheetModel, r: number, c: number): DvRule | undefined =>
  dv?.find(({ sqref }) => inRanges(rangesOf(sqref), r, c))

export type ValueCheck = (value: Scalar, r: number, c: number) => boolean

/** Whether a rule lets a value into a cell. Formulas that read the cell, or what follows from it, find the value there. */
export function mayStand(
  workbook: Workbook,
  evaluation: Evaluation,
  rule: DvRule,
  { si, r, c }: { si: number; r: number; c: number },
  value: Scalar,
): boolean {
  const sheet = workbook.sheets[si]
  // Wrapped in a function so that formulas are placed and choices read only after the value has
  // been written below.
  const judge = () => checkOf(workbook, evaluation, si, rule)(value, r, c)
  // Limits such as 1 and 5, or a quoted list, are judged without touching the sheet; $B$1 stays a
  // string and goes on.
  const isFixed = (text = '') => text.startsWith('"') || typeof literal(text) !== 'string'
  if (!sheet || (isFixed(rule.f1) && isFixed(rule.f2))) return judge()
  const before = ownCell(sheet, r, c)
  try {
    setText(sheet, r, c, rawText(value))
    evaluation.cellsChanged()
    // 60 tried in H1 beside 50 in H3 makes K1, their sum, 110 here, so K1<100 refuses. This is
    // worked out before the finally block runs.
    return judge()
  } finally {
    // Runs even when judging throws; the second notice lets dependent values follow the old cell
    // again.
    replaceCell(sheet, r, c, before)
    evaluation.cellsChanged()
  }
}

/** The check of a rule for all its cells. Empty cells are always right. */
export function checkOf(workbook: Workbook, evaluation: Evaluation, si: number, rule: DvRule): ValueCheck {
  const ranges = rangesOf(rule.sqref)
  const [first, second] = [rule.f1, rule.f2].map(text =>
    text === undefined ? undefined : placeFormula(evaluation, si, text, ranges),
  )
  const isRight = ((): ValueCheck => {
    switch (rule.type) {
      case 'any':
        return () => true
      case 'list': {
        const testAt = (r: number, c: number) => choiceTest(choicesOf(workbook, evaluation, si, rule, r, c))
        // A relative source such as B1 becomes B2 one row down, so each cell needs its own
        // choices.
        if (!isSameEverywhere(rule.f1 ?? '')) return (value, r, c) => testAt(r, c)(value)
        let test: ReturnType<typeof testAt> | undefined
        return (value, r, c) => {
          // Built at the first filled cell and then kept, so choices changed later need a new
          // check.
          test ??= testAt(r, c)
          return test(value)
        }
      }
      case 'custom':
        // The passed value is ignored: the formula reads the sheet, which is why mayStand writes
        // the value there first.
        return (_, r, c) => first !== undefined && toBool(first(r, c)) === true
      default:
        return (value, r, c) => {
          const number = rule.type === 'textLength' ? toStr(value).length : value
          // Texts and booleans fail, even '3'. Rounding comes first so that noise in the last
          // binary digits doesn't make a whole number fail.
          if (typeof number !== 'number' || (rule.type === 'whole' && !Number.isInteger(round15(number))))
            return false
          const [a, b] = [toNum(first?.(r, c)), toNum(second?.(r, c))]
          return compares(rule.op ?? 'between', number, asNumber(a), asNumber(b))
        }
    }
  })()
  return (value, r, c) => value === null || value === '' || isRight(value, r, c)
}

/** An error is different from every number. */
const asNumber = (value: unknown): number => (typeof value === 'number' ? value : Number.NaN)

function compares(op: RuleOperator, value: number, a: number, b: number): boolean {
  // An error as limit stays NaN, which fails each comparison but notEqual: nothing is less than
  // =1/0, yet every number differs from it.
  const order = (limit: number): number => (Number.isNaN(limit) ? limit : cmpNumbers(value, limit))
  switch (op) {
    case 'between':
      // Both ends count, and the limits are not swapped: 3 between 5 and 1 fails at the first.
      return order(a) >= 0 && order(b) <= 0
    case 'notBetween':
      return order(a) < 0 || order(b) > 0
    case 'equal':
      return order(a) === 0
    case 'notEqual':
      return order(a) !== 0
    case 'greaterThan':
      return order(a) > 0
    case 'lessThan':
      return order(a) < 0
    case 'greaterThanOrEqual':
      return order(a) >= 0
    case 'lessThanOrEqual':
      return order(a) <= 0
    default:
      return true
  }
}

/** The filled cells that break a rule, each once. */
export function wrongCells(
  workbook: Workbook,
  evaluation: Evaluation,
  si: number,
): { r: number; c: number }[] {
  // Keyed by place, since several rules may cover a cell: a 5 in B1 that breaks both 1 to 4 and
  // less than 2 is listed once.
  const found = new Map<string, { r: number; c: number }>()
  for (const rule of workbook.sheets[si]?.dv ?? []) {
    const isRight = checkOf(workbook, evaluation, si, rule)
    for (const range of rangesOf(rule.sqref)) {
      const { r1, c1, r2, c2 }: CellArea = usedPart(range, evaluation.extent(si))
      for (let r = r1; r <= r2; r++)
        for (let c = c1; c <= c2; c++)
          if (!isRight(evaluation.value(si, r, c) ?? null, r, c)) found.set(`${r} ${c}`, { r, c })
    }
  }
  return [...found.values()]
}
