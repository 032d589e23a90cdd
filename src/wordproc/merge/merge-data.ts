// The list of recipients: a table whose head names the columns. Reading tables is the spreadsheet's work, in a
// script that comes on first need.

import { h } from '../../shell/base/dom'
import { loadScriptOnce } from '../../shell/base/load-script'
import { published } from '../../shell/base/publish'
import { _t } from '../../shell/texts/translate'
import { modal } from '../../shell/ui/modal'
import { toast } from '../../shell/ui/toast'
import type { SheetRows } from '../../workbook/tables/contents'
import { openFile, type PickedFile } from '../../workspace/files/file-io'
import { extOf } from '../../workspace/files/file-types'

export interface MergeData {
  name: string
  cols: readonly string[]
  /** One text for each column. */
  rows: readonly (readonly string[])[]
  /** So many records are hidden in the list, and get no letter. */
  hidden?: number
}

type ReadTables = (bytes: Uint8Array, ext: string) => Promise<SheetRows[]>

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
    const lists = sheets.flatMap(sheet => {
      const heads = sheet.names ? [] : usableHeads(sheet)
      const isList = heads.length > 0 || (sheet.names && listOf(sheet, sheet.names) !== null)
      return isList ? { ...sheet, heads } : []
    })
    if (lists.length > 0) {
      // A payroll has a sheet for each month: letters with the amounts of another one would look right.
      const open = lists.findIndex(({ isOpen }) => isOpen)
      const sheet = await choose(_t('Roʻyxat qaysi varaqda?'), lists, list => list.name, open)
      if (!sheet) return null
      const head = sheet.names ?? (await choose(_t('Ustun nomlari qaysi qatorda?'), sheet.heads, rowText))
      const list = head && listOf(sheet, head)
      return list ? { name: lists.length > 1 ? `${name}, ${sheet.name}` : name, ...list } : null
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

type List = Omit<MergeData, 'name'>

/** Those with records below, the likely one first. */
const usableHeads = (sheet: SheetRows): Row[] =>
  headsOf(sheet.rows)
    .filter(head => listOf(sheet, head))
    .reverse()

/** The records of a sheet that are shown; null when there is none. */
export function listOf({ rows, records, hidden }: SheetRows, head: Row): List | null {
  const begin = rows.indexOf(head as string[]) + 1
  const all = records.filter(r => r >= begin && filled(rows[r] ?? []) > 0)
  const isHidden = new Set(hidden)
  const shown = all.filter(r => !isHidden.has(r)).map(r => rows[r] ?? [])
  if (shown.length === 0) return null
  const left = all.length - shown.length
  return { ...withColumns(head, shown), ...(left > 0 && { hidden: left }) }
}

/** Asks which one is meant, where there are several. */
async function choose<Item>(
  question: string,
  items: readonly Item[],
  nameOf: (item: Item) => string,
  first = 0,
): Promise<Item | undefined> {
  if (items.length < 2) return items[0]
  const select = h(
    'select',
    { class: 'sel', 'aria-label': question },
    items.map((item, at) => h('option', { value: at, selected: at === first }, nameOf(item))),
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

function withColumns(head: Row, records: readonly Row[]): List {
  const cols = head.map((text, at) => columnName(text) || _t('Ustun {n}', { n: at + 1 }))
  return { cols, rows: records.map(row => cols.map((_, at) => row[at] ?? '')) }
}

/** Fields name their column in the markup of the document. */
const columnName = (text: string): string =>
  text
    .replace(/["<>\\]/g, '')
    .trim()
    .slice(0, NAME_LENGTH)
