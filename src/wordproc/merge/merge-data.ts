// The list of recipients: a table whose head names the columns. Reading tables is the spreadsheet's work, in a
// script that comes on first need.

import { h } from '../../shell/base/dom'
import { loadScriptOnce } from '../../shell/base/load-script'
import { published } from '../../shell/base/publish'
import { _t } from '../../shell/texts/translate'
import { modal } from '../../shell/ui/modal'
import { toast } from '../../shell/ui/toast'
import { isTotalRow } from '../../workbook/order/totals'
import { openFile, type PickedFile } from '../../workspace/files/file-io'
import { extOf } from '../../workspace/files/file-types'

export interface MergeData {
  name: string
  cols: readonly string[]
  /** One text for each column. */
  rows: readonly (readonly string[])[]
}

type ReadTables = (bytes: Uint8Array, ext: string) => Promise<{ name: string; rows: string[][] }[]>

const NAME_LENGTH = 60

export async function loadMergeData(): Promise<MergeData | null> {
  const file = await openFile(['xlsx', 'xls', 'csv', 'ods'])
  return file && readMergeFile(file)
}

/** Null when it is no list; the user has been told why. */
async function readMergeFile({ name, data }: PickedFile): Promise<MergeData | null> {
  try {
    await loadScriptOnce('scripts/merge-data.js')
    const read = published<ReadTables>('readTables')
    if (!read) throw new Error(_t('Javob yoʻq'))
    const lists = (await read(new Uint8Array(data), extOf(name))).flatMap(sheet => {
      const table = mergeTable(sheet.rows)
      return table ? [{ sheet: sheet.name, table }] : []
    })
    const [only, ...others] = lists
    if (only && others.length === 0) return { name, ...only.table }
    if (only) {
      const at = await askSheet(lists.map(({ sheet }) => sheet))
      const chosen = at === null ? undefined : lists[at]
      return chosen ? { name: `${name}, ${chosen.sheet}`, ...chosen.table } : null
    }
    toast(_t('Faylda kamida sarlavha qatori va bitta yozuv boʻlishi kerak'), 3500)
  } catch (error) {
    console.error(error)
    toast(
      _t('Faylni oʻqib boʻlmadi: {xato}', { xato: error instanceof Error ? error.message : `${error}` }),
      4000,
    )
  }
  return null
}

/** A payroll has a sheet for each month: letters with the amounts of another one would look right. */
async function askSheet(names: readonly string[]): Promise<number | null> {
  const select = h(
    'select',
    { class: 'sel', 'aria-label': _t('Roʻyxat qaysi varaqda?') },
    names.map((name, at) => h('option', { value: at }, name)),
  )
  const ok = await modal(_t('Roʻyxat qaysi varaqda?'), h('div', { class: 'field' }, select), [
    { label: _t('Bekor qilish'), value: false },
    { label: 'OK', value: true, primary: true },
  ])
  return ok ? select.selectedIndex : null
}

/**
 * The columns and records of a table; null without any record. Above the head may stand titles, which fill few cells of
 * a row; below the records totals and signatures.
 */
export function mergeTable(table: readonly (readonly string[])[]): Omit<MergeData, 'name'> | null {
  const filled = (row: readonly string[]) => row.filter(text => text.trim()).length
  const half = Math.max(0, ...table.map(filled)) / 2
  const [head, ...below] = table.slice(table.findIndex(row => filled(row) > half))
  if (!head || half === 0) return null
  const area = { r1: 0, c1: 0, r2: below.length - 1, c2: head.length - 1 }
  const isTotal = below.map((_, r) => isTotalRow(area, r, (row, c) => below[row]?.[c]?.trim()))
  const lastTotal = isTotal.lastIndexOf(true)
  const rows = below.filter(
    (row, r) => !isTotal[r] && filled(row) > (lastTotal >= 0 && r > lastTotal ? half : 0),
  )
  if (rows.length === 0) return null
  const cols = head.map((text, at) => columnName(text) || _t('Ustun {n}', { n: at + 1 }))
  return { cols, rows: rows.map(row => cols.map((_, at) => row[at] ?? '')) }
}

/** Fields name their column in the markup of the document. */
const columnName = (text: string): string =>
  text
    .replace(/["<>\\]/g, '')
    .trim()
    .slice(0, NAME_LENGTH)
