// Programs compute a whole file anew when they don't know who computed it. Where formulas keep results that can't be had
// again, the file says that its values hold; unless some are out of date, which other programs may know how to compute.
import { isErr } from '../../../formula/values'
import { everyFormula } from '../../../workbook/cells'
import type { Evaluation } from '../../../workbook/evaluation/evaluation'
import { keepsResult } from '../../../workbook/evaluation/stored-results'
import type { Workbook } from '../../../workbook/workbook'

export function calculationXml({ sheets }: Workbook, evaluation: Evaluation): string {
  let [keeps, isOutdated] = [false, false]
  for (const [si, sheet] of sheets.entries())
    everyFormula(sheet, (formula, r, c) => {
      if (isOutdated || !keepsResult(formula)) return
      keeps = true
      isOutdated = isErr(evaluation.value(si, r, c))
    })
  return keeps && !isOutdated ? '<calcPr calcId="191029"/>' : ''
}
