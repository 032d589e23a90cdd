// Which rows a command for whole tables works on.

import { h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { modal } from '../../shell/ui/modal'
import { areaText, isOneCell } from '../../workbook/areas/areas'
import { tableAround, workRange } from '../../workbook/order/region'
import type { Rows } from '../../workbook/tables/contents'
import type { Table } from '../../workbook/tables/table'
import { tableAt, tableIn } from '../../workbook/tables/table-at'
import type { CellArea } from '../../workbook/workbook'
import type { SheetScreen } from '../screen/screen'

export interface ChosenTable {
  /** Totals and names of groups part the records. */
  records: readonly CellArea[]
  /** Of the whole table, where its heading is among the chosen rows. */
  heading: Table['heading']
}

/**
 * What is selected, or the table around a single cell, always without rows that are no records. Of a part of a table the
 * rows would come apart, so the user is warned and the whole one proposed; null when he gives up.
 */
export async function chooseTable(
  { sheet, selection, evaluation, current }: SheetScreen,
  title: string,
  warning: string,
): Promise<ChosenTable | null> {
  const valueAt = (r: number, c: number) => evaluation.value(current, r, c)
  const chosen = workRange(sheet, selection, evaluation.extent(current))
  const table = tableAt(sheet, selection.r1, selection.c1, valueAt)
  if (isOneCell(selection)) return partOf(table, chosen)
  const whole = tableAround(sheet, chosen)
  let range = chosen
  if (whole) {
    const answer = await modal<'whole' | 'part' | null>(title, h('p', null, warning), [
      { label: _t('Bekor qilish'), value: null },
      { label: _t('Faqat {r}', { r: areaText(chosen) }), value: 'part' },
      { label: _t('Butun jadval: {r}', { r: areaText(whole) }), value: 'whole', primary: true },
    ])
    if (answer === null) return null
    if (answer === 'whole') range = whole
  }
  const part = partOf(table, range)
  // Who selects totals alone means them.
  return part.records.length > 0 ? part : partOf(tableIn(sheet, range, valueAt), range)
}

function partOf({ records, heading }: Table, { r1, c1, r2, c2 }: CellArea): ChosenTable {
  const within = ({ first, last }: Rows) => {
    const part = { r1: Math.max(first, r1), c1, r2: Math.min(last, r2), c2 }
    return part.r1 <= part.r2 ? part : []
  }
  return { records: records.flatMap(within), heading: heading && heading.first >= r1 ? heading : null }
}

/** The same table when its first row is a record like the others. */
export function withFirstRow({ records, heading }: ChosenTable): ChosenTable {
  const [top, ...others] = records
  return { records: top && heading ? [{ ...top, r1: heading.first }, ...others] : records, heading: null }
}

/** From the first to the last record. */
export function recordsArea({ records }: ChosenTable): CellArea | null {
  const [first, last] = [records[0], records.at(-1)]
  return first && last ? { ...first, r2: last.r2 } : null
}
