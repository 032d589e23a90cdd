// Whether a cell meets the condition of a rule.
import { toBool, toStr } from '../../formula/coercion'
import { binop, cmpNumbers, comparable, type Operator } from '../../formula/compare'
import { nowSerial, serialToDate } from '../../formula/serial-dates'
import { isErr, type Scalar } from '../../formula/values'
import { rankLimit } from '../order/rank-limit'
import type { CfPeriod, CfRule, RuleOperator } from '../tool-records'
import type { PlaceFormula } from './place-formulas'
import type { RuleStatistics } from './statistics'

/**
 * Row and column count from 0. They matter to tests with formulas, whose references move with the
 * cell; the others go by the value alone.
 */
export type RuleTest = (value: Scalar, r: number, c: number) => boolean

/**
 * Both members are taken off the object and called without it, so an implementation must not rely
 * on `this`.
 */
export interface RuleMeans {
  /** A formula of the rule at any of its cells. */
  formula(text: string): PlaceFormula
  /**
   * Asked for when a cell is tested, not when the test is built, so a rule that is never tried
   * costs no reading of its range.
   */
  statistics(): RuleStatistics
}

const isEmpty = (value: Scalar): boolean => value === null || value === ''
/**
 * The two "between" operators are absent on purpose of the lookup: `comparison` handles them after
 * it finds no sign.
 */
const SIGNS: Partial<Record<RuleOperator, Operator>> = {
  greaterThan: '>',
  lessThan: '<',
  greaterThanOrEqual: '>=',
  lessThanOrEqual: '<=',
  equal: '=',
  notEqual: '<>',
}

/** Where a bound is an error nothing can be said, so nothing matches. */
function comparison({ op, f = [] }: CfRule, means: RuleMeans): RuleTest {
  const [first, second] = f.map(means.formula)
  const sign = op && SIGNS[op]
  if (!first) return () => false
  // `binop` may give an error instead of a boolean; comparing with `true` makes that a miss.
  if (sign) return (value, r, c) => !isEmpty(value) && binop(sign, value, first(r, c)) === true
  if (op !== 'between' && op !== 'notBetween') return () => false
  return (value, r, c) => {
    const [a, b] = [first(r, c), second?.(r, c) ?? null]
    // Errors have to leave here: they would make `within` false, and "notBetween" would then
    // match.
    if (isEmpty(value) || isErr(value) || isErr(a) || isErr(b)) return false
    const within = (low: Scalar, high: Scalar) =>
      binop('>=', value, low) === true && binop('<=', value, high) === true
    // The bounds may stand in either order: 5 is between 10 and 4 because `within(4, 10)` holds.
    // For "notBetween" the same 5 gives true === false, a miss, and 3 gives false === false, a
    // match.
    return (within(a, b) || within(b, a)) === (op === 'between')
  }
}

type WordTest = (text: string, wanted: string) => boolean

/** A file may look for what a cell holds: then its formula says more than its text. */
function textual(rule: CfRule, test: WordTest, means: RuleMeans): RuleTest {
  const formula = rule.f?.[0]
  // A formula without a quoted text, such as LEFT(A1,1)=$A$6, takes what it looks for from
  // elsewhere and is evaluated for each cell. One with quotes is passed over for `rule.text`.
  if (formula && !formula.includes('"')) return expression(rule, means)
  const wanted = comparable(rule.text ?? '')
  return value => value !== null && test(comparable(toStr(value)), wanted)
}

function expression({ f: [formula] = [] }: CfRule, means: RuleMeans): RuleTest {
  const at = formula ? means.formula(formula) : undefined
  // A number other than 0 counts as true, so ISNUMBER(A1)*(A1<5) works as a condition. An error,
  // also that of an unreadable formula, is a miss.
  return (_, r, c) => at !== undefined && toBool(at(r, c)) === true
}

/**
 * Wider than `isEmpty`: a text of spaces is blank as well.
 */
const isBlank = (value: Scalar): boolean => toStr(value).trim() === ''

/** The test of a rule; none for a kind that colours by scale, or that nobody knows. */
export function ruleTest(rule: CfRule, means: RuleMeans): RuleTest | null {
  const { statistics } = means
  switch (rule.type) {
    case 'cellIs':
      return comparison(rule, means)
    case 'expression':
      return expression(rule, means)
    case 'top10': {
      const { rank = 10, percent, bottom } = rule
      // Found when the first number is tested, then kept. Cells equal to the limit match too, so
      // ties can mark more cells than the rank: of 5, 5, 4, 3 a limit of 5 marks two.
      const limit = once(() => rankLimit(statistics().ascending(), { rank, percent, bottom }))
      return value => typeof value === 'number' && (bottom ? value <= limit() : value >= limit())
    }
    case 'aboveAverage': {
      const { below, eq, deviations = 0 } = rule
      // For 5, 5, 4, 3 and one deviation below, the limit is 4.25 - 0.96 = 3.29. With no
      // deviations it is the plain average.
      const limit = once(() => {
        const { average, deviation } = statistics()
        return deviations ? average + (below ? -deviations : deviations) * deviation() : average
      })
      return value => {
        if (typeof value !== 'number') return false
        const order = cmpNumbers(value, limit())
        return (below ? order < 0 : order > 0) || (eq === true && order === 0)
      }
    }
    case 'duplicateValues':
      return value => !isEmpty(value) && statistics().times(value) > 1
    case 'uniqueValues':
      return value => !isEmpty(value) && statistics().times(value) === 1
    case 'containsText':
      return textual(rule, (text, wanted) => text.includes(wanted), means)
    case 'notContainsText': {
      // Without its formula the rule is judged by its text, and that answer can be turned round.
      // An empty cell contains nothing and so matches.
      const contains = textual({ ...rule, f: undefined }, (text, wanted) => text.includes(wanted), means)
      return (value, r, c) => !contains(value, r, c)
    }
    case 'beginsWith':
      return textual(rule, (text, wanted) => text.startsWith(wanted), means)
    case 'endsWith':
      return textual(rule, (text, wanted) => text.endsWith(wanted), means)
    case 'containsBlanks':
      return isBlank
    case 'notContainsBlanks':
      return value => !isBlank(value)
    case 'containsErrors':
      return isErr
    case 'notContainsErrors':
      return value => !isErr(value)
    case 'timePeriod': {
      const { period } = rule
      return value => typeof value === 'number' && period !== undefined && isInPeriod(period, value)
    }
    default:
      return null
  }
}

/**
 * The wrapping object lets any result count as known, even undefined. It is never computed again,
 * so a test built before its cells changed keeps the old limit.
 */
function once<T>(compute: () => T): () => T {
  let known: { value: T } | undefined
  return () => {
    known ??= { value: compute() }
    return known.value
  }
}

/**
 * Months numbered in one row, so that neighbours differ by 1 across a new year: December 2025 is
 * 24311, January 2026 is 24312.
 */
const monthOf = (day: number): number => {
  const date = serialToDate(day)
  return date.getUTCFullYear() * 12 + date.getUTCMonth()
}

/** Weeks begin on Sunday, as in the files. */
export function isInPeriod(period: CfPeriod, serial: number, today = Math.floor(nowSerial())): boolean {
  const day = Math.floor(serial)
  // A Sunday's serial leaves 1 when divided by 7. Wednesday, 18 March 2026 is 46099; 46098 % 7 =
  // 3, so the week starts at 46096, the 15th.
  const week = today - ((today - 1) % 7)
  const inWeek = (start: number) => day >= start && day < start + 7
  switch (period) {
    case 'today':
      return day === today
    case 'yesterday':
      return day === today - 1
    case 'tomorrow':
      return day === today + 1
    case 'last7Days':
      // Today and the six days before it.
      return day > today - 7 && day <= today
    case 'thisWeek':
      return inWeek(week)
    case 'lastWeek':
      return inWeek(week - 7)
    case 'nextWeek':
      return inWeek(week + 7)
    case 'thisMonth':
      return monthOf(day) === monthOf(today)
    case 'lastMonth':
      return monthOf(day) === monthOf(today) - 1
    case 'nextMonth':
      return monthOf(day) === monthOf(today) + 1
    default:
      return false
  }
}
