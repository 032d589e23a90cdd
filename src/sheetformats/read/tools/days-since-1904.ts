// Workbooks that count their days from 1904. Their cells are read with the days of all others; rules that compare them with a
// day have to follow.

import { cellAt } from '../../../workbook/cells'
import { rangesOf } from '../../../workbook/rules/ranges'
import { fmtKind } from '../../../workbook/values/display'
import type { SheetModel } from '../../../workbook/workbook'

/** Days between the two beginnings of the calendar that workbooks know. */
export const FOUR_YEARS = 1462

const later = (formula: string): string =>
  /^\d+(?:\.\d+)?$/.test(formula.trim()) ? String(Number(formula) + FOUR_YEARS) : formula

export function moveDaysOfRules(sheet: SheetModel): void {
  /** A rule means days when its first cells are days. */
  const meansDays = (sqref: string): boolean =>
    rangesOf(sqref).some(({ r1, c1, r2, c2 }) => {
      const first = cellAt(sheet, r1, c1) ?? cellAt(sheet, Math.min(r1 + 1, r2), c2)
      return fmtKind(first?.s).startsWith('date')
    })
  for (const rule of sheet.dv ?? []) {
    if (rule.type !== 'date') continue
    if (rule.f1) rule.f1 = later(rule.f1)
    if (rule.f2) rule.f2 = later(rule.f2)
  }
  for (const rule of sheet.cf ?? []) {
    if (!meansDays(rule.sqref)) continue
    if (rule.type === 'cellIs' && rule.f) rule.f = rule.f.map(later)
    for (const threshold of rule.cfvo ?? [])
      if (threshold.t === 'num' && threshold.v) threshold.v = later(threshold.v)
  }
}
