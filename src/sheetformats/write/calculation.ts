// Programs compute a whole file anew when they don't know who computed it. Where formulas keep results that can't be had
// again, the file says that its values hold.
import { everyCell } from '../../sheet/model/cells'
import { keepsResult } from '../../sheet/model/evaluation/stored-results'
import type { Workbook } from '../../sheet/model/workbook'

export function calculationXml({ sheets }: Workbook): string {
  let keeps = false
  for (const sheet of sheets)
    everyCell(sheet, ({ v }) => {
      keeps ||= keepsResult(v)
    })
  return keeps ? '<calcPr calcId="191029"/>' : ''
}
