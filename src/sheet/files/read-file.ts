// The bytes of a file that was just picked become a workbook, and its record learns how it goes back.
import type { Content } from '../../editor/document/kind'
import { macrosKept } from '../../editor/document/notices'
import { _t } from '../../shell/texts/translate'
import type { Workbook } from '../../workbook/workbook'
import { isBackgroundFrame } from '../../workspace/autosave/background/background-frame'
import { isTemplateExt } from '../../workspace/files/file-types'
import { partlyRead } from '../../workspace/files/partly-read'
import type { RecordOf } from '../../workspace/store/types'
import { loadFormats } from './formats'

/** Delimited texts ask how they are to be read, unless nobody is there to answer. */
export async function readFile(record: RecordOf<'sheet'>, signal: AbortSignal): Promise<Content<'sheet'>> {
  const { importData = new ArrayBuffer(0), importExt = 'xlsx', handle } = record
  const bytes = new Uint8Array(importData)
  const { readSheetFile } = await loadFormats()
  const { workbook, losses, partly } = await readSheetFile(bytes, importExt, !isBackgroundFrame(), signal)
  const keepsMacros = importExt === 'xlsm' && workbook.keep?.vba !== undefined
  const isText = importExt === 'csv' || importExt === 'tsv'
  const fileExt = isText ? importExt : keepsMacros ? 'xlsm' : 'xlsx'
  // A file of another kind must not be replaced by this one.
  const stays = fileExt === importExt && !isTemplateExt(importExt)
  return {
    wb: workbook,
    fileExt,
    handle: stays ? (handle ?? null) : null,
    ...(losses.length > 0 && { lossy: losses }),
    ...(partly && partlyRead(record, partly)),
  }
}

/** What is different from other workbooks when the file is saved. */
export function noticesOf({ importExt = 'xlsx' }: RecordOf<'sheet'>, { keep }: Workbook): string[] {
  const kind = noticeOf(importExt, keep?.vba !== undefined)
  return [...(kind ? [kind] : []), ...(keep?.vba ? [macrosKept()] : [])]
}

function noticeOf(ext: string, macros: boolean): string | undefined {
  if (isTemplateExt(ext))
    return _t(
      'Andoza ochildi — undan yangi jadval yaratildi. Saqlaganda yangi .xlsx fayl boʻladi, andozaning oʻzi oʻzgarmaydi.',
    )
  if (ext === 'xls') return _t('Eski .xls fayl ochildi. Saqlaganda .xlsx formatida saqlanadi.')
  if (ext === 'xlsb') return _t('Ikkilik .xlsb fayl ochildi. Saqlaganda .xlsx formatida saqlanadi.')
  if (['xlsx', 'csv', 'tsv'].includes(ext) || (ext === 'xlsm' && macros)) return undefined
  return _t('Fayl ochildi. Saqlaganda .xlsx formatida saqlanadi (Excel va boshqa dasturlarda ochiladi).')
}
