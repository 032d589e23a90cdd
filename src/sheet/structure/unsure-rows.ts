// Rows below a total may be records that somebody has added, or be reckoned from it: where nothing tells, the user does.
import { h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { modal } from '../../shell/ui/modal'
import { areaText } from '../../workbook/areas/areas'
import type { ComparedTable } from '../../workbook/tables/compared-table'

/** The table with the rows that are meant; null when the user gives up. */
export async function withRowsAsked(title: string, compared: ComparedTable): Promise<ComparedTable | null> {
  const { area, table, isWhole } = compared
  const { unsure, records } = table
  if (!isWhole || !unsure) return compared
  const rows = areaText({ ...area, r1: unsure.first, r2: unsure.last })
  const areRecords = await modal<boolean | null>(
    title,
    h('p', null, _t('{r} jamidan pastda turibdi. Bu qatorlar ham yozuvmi?', { r: rows })),
    [
      { label: _t('Bekor qilish'), value: null },
      { label: _t('Yoʻq, olinmasin'), value: false },
      { label: _t('Ha, ular ham yozuv'), value: true, primary: true },
    ],
  )
  if (areRecords === null) return null
  if (areRecords) return compared
  const above = records.filter(({ last }) => last < unsure.first)
  const r2 = above.at(-1)?.last ?? area.r2
  return { area: { ...area, r2 }, table: { ...table, records: above, unsure: null }, isWhole: false }
}
