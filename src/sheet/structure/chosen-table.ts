// Which table a command for whole rows works on.

import { h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { modal } from '../../shell/ui/modal'
import { areaText, isOneCell } from '../../workbook/areas/areas'
import { belowTitles, hasHeader, tableAround, workRange } from '../../workbook/order/region'
import { withoutTotalRows } from '../../workbook/order/totals'
import type { CellArea } from '../../workbook/workbook'
import type { SheetScreen } from '../screen/screen'

export interface ChosenTable {
  range: CellArea
  /** Its first row has the names of the columns. */
  header: boolean
}

/**
 * What is selected, or the table around a single cell. Of a part of a table the rows would come apart, so the user is
 * warned and the whole one proposed; null when he gives up. Totals at its end are no rows like others.
 */
export async function chooseTable(
  { sheet, selection, evaluation, current }: SheetScreen,
  title: string,
  warning: string,
): Promise<ChosenTable | null> {
  const valueAt = (r: number, c: number) => evaluation.value(current, r, c)
  const chosen = workRange(sheet, selection, evaluation.extent(current))
  let range = isOneCell(selection) ? belowTitles(sheet, chosen, valueAt) : chosen
  const whole = isOneCell(selection) ? null : tableAround(sheet, chosen, valueAt)
  if (whole) {
    const answer = await modal<'whole' | 'part' | null>(title, h('p', null, warning), [
      { label: _t('Bekor qilish'), value: null },
      { label: _t('Faqat {r}', { r: areaText(chosen) }), value: 'part' },
      { label: _t('Butun jadval: {r}', { r: areaText(whole) }), value: 'whole', primary: true },
    ])
    if (answer === null) return null
    if (answer === 'whole') range = whole
  }
  return { range: withoutTotalRows(range, valueAt), header: hasHeader(sheet, range, valueAt) }
}
