// The list of recipients: a table whose first row names the columns. Reading tables is the spreadsheet's work, in a
// script that comes on first need.
import { loadScriptOnce } from '../../shell/base/load-script'
import { published } from '../../shell/base/publish'
import { _t } from '../../shell/texts/translate'
import { toast } from '../../shell/ui/toast'
import { openFile, type PickedFile } from '../../workspace/files/file-io'
import { extOf } from '../../workspace/files/file-types'

export interface MergeData {
  name: string
  cols: readonly string[]
  /** One text for each column. */
  rows: readonly (readonly string[])[]
}

type ReadTableRows = (bytes: Uint8Array, ext: string) => Promise<string[][]>

const NAME_LENGTH = 60

export async function loadMergeData(): Promise<MergeData | null> {
  const file = await openFile(['xlsx', 'xls', 'csv', 'ods'])
  return file && readMergeFile(file)
}

/** Null when it is no list; the user has been told why. */
async function readMergeFile({ name, data }: PickedFile): Promise<MergeData | null> {
  try {
    await loadScriptOnce('scripts/merge-data.js')
    const read = published<ReadTableRows>('readTableRows')
    if (!read) throw new Error(_t('Javob yoʻq'))
    const table = mergeTable(await read(new Uint8Array(data), extOf(name)))
    if (table) return { name, ...table }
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

/** The columns and records of a table; null without any record. */
export function mergeTable(table: readonly (readonly string[])[]): Omit<MergeData, 'name'> | null {
  const [head, ...rows] = table.filter(row => row.some(text => text.trim()))
  if (!head || rows.length === 0) return null
  const cols = head.map((text, at) => columnName(text) || _t('Ustun {n}', { n: at + 1 }))
  return { cols, rows: rows.map(row => cols.map((_, at) => row[at] ?? '')) }
}

/** Fields name their column in the markup of the document. */
const columnName = (text: string): string =>
  text
    .replace(/["<>\\]/g, '')
    .trim()
    .slice(0, NAME_LENGTH)
