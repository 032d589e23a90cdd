// The cells of rules, changed: their formulas are written for the first one, and have to go on to say the same.
import { areaText } from '../areas/areas'
import type { CfRule, DvRule } from '../tool-records'
import type { CellArea, SheetModel } from '../workbook'
import { formulaAt } from './place-formulas'
import { rangesOf } from './ranges'

export type Rule = CfRule | DvRule
export const RULE_LISTS = ['cf', 'dv'] as const

/** A rule for other cells; `change` gives its formulas as the first of them means them. */
export function ruleFor<Kind extends Rule>(
  rule: Kind,
  ranges: readonly CellArea[],
  change: (formula: string) => string,
): Kind {
  const changed = (text: string) => (text.startsWith('=') ? `=${change(text.slice(1))}` : change(text))
  const own: Kind = { ...rule, sqref: ranges.map(areaText).join(' ') }
  if ('f' in own && own.f) own.f = own.f.map(changed)
  if ('cfvo' in own && own.cfvo) own.cfvo = own.cfvo.map(one => (one.v ? { ...one, v: changed(one.v) } : one))
  if ('f1' in own && own.f1) own.f1 = changed(own.f1)
  if ('f2' in own && own.f2) own.f2 = changed(own.f2)
  return own
}

/** Lets the rules of a table whose cells end at a row, or begin there, reach on to another: records have come to it. */
export function growRules(sheet: SheetModel, from: number, to: number): void {
  for (const list of RULE_LISTS) {
    const rules = (sheet[list] ?? []).map((rule: Rule) => {
      const ranges = rangesOf(rule.sqref)
      const grown = ranges.map(range => {
        // What is asked of a single record is asked of no other.
        if (range.r1 === range.r2) return range
        if (to > from) return range.r2 === from ? { ...range, r2: to } : range
        return range.r1 === from ? { ...range, r1: to } : range
      })
      const [first] = grown
      if (!first || grown.every((range, i) => range === ranges[i])) return rule
      return ruleFor(rule, grown, text => formulaAt(text, ranges, first.r1, first.c1))
    })
    if (rules.length > 0) Object.assign(sheet, { [list]: rules })
  }
}
