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
    const sheets = await read(new Uint8Array(data), extOf(name))
    const lists = sheets.map(sheet => ({ ...sheet, heads: usableHeads(sheet.rows) })).filter(hasHead)
    if (lists.length > 0) {
      // A payroll has a sheet for each month: letters with the amounts of another one would look right.
      const sheet = await choose(_t('Roʻyxat qaysi varaqda?'), lists, list => list.name)
      const head = sheet && (await choose(_t('Ustun nomlari qaysi qatorda?'), sheet.heads, rowText))
      const table = head && mergeTable(sheet.rows, head)
      return table ? { name: lists.length > 1 ? `${name}, ${sheet.name}` : name, ...table } : null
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

const hasHead = ({ heads }: { heads: readonly Row[] }): boolean => heads.length > 0

/** Those with records below, the likely one first. */
const usableHeads = (rows: readonly Row[]): Row[] =>
  headsOf(rows)
    .filter(head => mergeTable(rows, head))
    .reverse()

/** Asks which one is meant, where there are several. */
async function choose<Item>(
  question: string,
  items: readonly Item[],
  nameOf: (item: Item) => string,
): Promise<Item | undefined> {
  if (items.length < 2) return items[0]
  const select = h(
    'select',
    { class: 'sel', 'aria-label': question },
    items.map((item, at) => h('option', { value: at }, nameOf(item))),
  )
  const ok = await modal(question, h('div', { class: 'field' }, select), [
    { label: _t('Bekor qilish'), value: false },
    { label: 'OK', value: true, primary: true },
  ])
  return ok ? items[select.selectedIndex] : undefined
}

type Row = readonly string[]

const filled = (row: Row): number => row.filter(text => text.trim()).length
const rowText = (row: Row): string => row.filter(text => text.trim()).join(' | ')
const widest = (table: readonly Row[]): number => Math.max(0, ...table.map(filled))

/**
 * The rows that may name the columns; the last one is the likely one. Titles above it fill few cells of a row, but in a
 * list of two columns so does a head that names only one of them.
 */
export function headsOf(table: readonly Row[]): Row[] {
  const width = widest(table)
  const first = table.findIndex(row => filled(row) > width / 2)
  return table.slice(0, first + 1).filter((row, at) => at === first || (width === 2 && filled(row) > 0))
}

/** The columns and records of a table; null without any record. Below the records stand totals and signatures. */
export function mergeTable(
  table: readonly Row[],
  head: Row | undefined = headsOf(table).at(-1),
): Omit<MergeData, 'name'> | null {
  if (!head) return null
  const half = widest(table) / 2
  const below = table.slice(table.indexOf(head) + 1)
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
