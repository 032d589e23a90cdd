// What conditional formats make of a cell. The rules are looked through in their order and put together key by key: what
// an earlier rule says stands.
import type { Scalar } from '../../formula/values'
import type { Evaluation } from '../evaluation/evaluation'
import type { CfRule, RuleLook } from '../tool-records'
import type { CellArea, SheetModel } from '../workbook'
import { mixColor } from './colors'
import { placeFormula } from './place-formulas'
import { inRanges, rangesOf } from './ranges'
import { type RuleStatistics, statisticsOf } from './statistics'
import { ruleTest } from './tests'
import { thresholdValue } from './thresholds'

export const BAR_COLOR = '#638ec6'

/** A rule between two changes: what it needs of all its cells is found out once. */
interface ReadyRule {
  ranges: readonly CellArea[]
  stop: boolean
  look(value: Scalar, r: number, c: number): RuleLook | null
}

export function ruleLook(
  evaluation: Evaluation,
  sheet: SheetModel,
  si: number,
  r: number,
  c: number,
): RuleLook | null {
  if (!sheet.cf) return null
  let value: Scalar | undefined
  const looks: RuleLook[] = []
  for (const rule of rulesNear(evaluation, sheet.cf, si, r)) {
    if (!inRanges(rule.ranges, r, c)) continue
    value ??= evaluation.value(si, r, c) ?? null
    const look = rule.look(value, r, c)
    if (!look) continue
    looks.unshift(look)
    if (rule.stop) break
  }
  return looks.length > 1 ? Object.assign({}, ...looks) : (looks[0] ?? null)
}

/** Files may bring thousands of rules, of which a few reach into the rows that are painted. */
const ROWS_TOGETHER = 32

interface ReadySheet {
  all: readonly ReadyRule[]
  /** By the number of the stretch of rows. */
  near: Map<number, readonly ReadyRule[]>
}

/** The rules that may mean cells of a row. They stand where the engine keeps what is valid until the next change. */
function rulesNear(
  evaluation: Evaluation,
  rules: readonly CfRule[],
  si: number,
  r: number,
): readonly ReadyRule[] {
  const memo = evaluation.context(si).memo?.()
  let sheet = memo?.get(`/rules ${si}`) as ReadySheet | undefined
  if (!sheet) {
    sheet = { all: rules.map(rule => readyRule(evaluation, rule, si)), near: new Map() }
    memo?.set(`/rules ${si}`, sheet)
  }
  const stretch = Math.floor(r / ROWS_TOGETHER)
  const [first, last] = [stretch * ROWS_TOGETHER, (stretch + 1) * ROWS_TOGETHER - 1]
  const near =
    sheet.near.get(stretch) ??
    sheet.all.filter(({ ranges }) => ranges.some(({ r1, r2 }) => r1 <= last && r2 >= first))
  sheet.near.set(stretch, near)
  return near
}

type LookAt = (value: Scalar, r: number, c: number) => RuleLook | null

function readyRule(evaluation: Evaluation, rule: CfRule, si: number): ReadyRule {
  const ranges = rangesOf(rule.sqref)
  let lookAt: LookAt | undefined
  return {
    ranges,
    // Scales colour whatever they cover, so they stop nothing.
    stop: rule.stop === true && !SCALED.has(rule.type),
    look(value, r, c) {
      try {
        lookAt ??= lookOf(evaluation, rule, si, ranges)
        return lookAt(value, r, c)
      } catch (problem) {
        // The other rules still colour the cell.
        console.warn(`The rule for ${rule.sqref} failed: ${problem}`)
        return null
      }
    },
  }
}

const SCALED: ReadonlySet<CfRule['type']> = new Set(['colorScale', 'dataBar', 'iconSet'])

function lookOf(evaluation: Evaluation, rule: CfRule, si: number, ranges: readonly CellArea[]): LookAt {
  const statistics = (): RuleStatistics => statisticsOf(evaluation, si, rule.sqref)
  if (SCALED.has(rule.type)) return scaledLook(rule, statistics, evaluation, si)
  const test = ruleTest(rule, { statistics, formula: text => placeFormula(evaluation, si, text, ranges) })
  return (value, r, c) => (test?.(value, r, c) ? (rule.style ?? {}) : null)
}

/** Colours, bars and icons for numbers, by their place between the others. */
function scaledLook(
  rule: CfRule,
  statistics: () => RuleStatistics,
  evaluation: Evaluation,
  si: number,
): (value: Scalar) => RuleLook | null {
  const { type, cfvo = [], colors = [] } = rule
  let limits: number[] | undefined
  const limitsOf = (): number[] => {
    const given = cfvo.length > 0 ? cfvo : [undefined, undefined]
    limits ??= given.map((threshold, i) =>
      thresholdValue(threshold, i < given.length - 1 ? 'min' : 'max', statistics(), evaluation, si),
    )
    return limits
  }
  const looks: Partial<Record<CfRule['type'], (value: number) => RuleLook>> = {
    colorScale: value => ({ bg: scaleColor(value, limitsOf(), colors) }),
    dataBar(value) {
      const [low = 0, high = 0] = limitsOf()
      const start = Math.min(0, low)
      const part = Math.min(1, Math.max(0, (value - start) / (high - start || 1)))
      const [shortest, longest] = rule.lengths ?? [0, 100]
      const pct = shortest + part * (longest - shortest)
      return { bar: { pct, color: colors[0] ?? BAR_COLOR }, ...(rule.bare && { bare: true }) }
    },
    iconSet(value) {
      const set = rule.icons ?? '3TrafficLights1'
      const last = limitsOf().length - 1
      let index = last
      while (index > 0 && !reaches(value, limitsOf()[index], cfvo[index]?.above)) index--
      return { icon: { set, index: rule.reversed ? last - index : index }, ...(rule.bare && { bare: true }) }
    },
  }
  const look = looks[type]
  return value => (look && typeof value === 'number' && statistics().count > 0 ? look(value) : null)
}

const reaches = (value: number, limit = Number.POSITIVE_INFINITY, above?: boolean): boolean =>
  above ? value > limit : value >= limit

function scaleColor(value: number, limits: readonly number[], colors: readonly string[]): string {
  const [low = 0, middle = 0] = limits
  const high = limits.at(-1) ?? 0
  const part = (from: number, to: number): number => (value - from) / (to - from || 1)
  if (colors.length < 3) return mixColor(colors[0], colors[1], part(low, high))
  return value <= middle
    ? mixColor(colors[0], colors[1], part(low, middle))
    : mixColor(colors[1], colors[2], part(middle, high))
}
