// The bytes of a file that was just picked become a workbook, and its record learns how it goes back.
import type { Content } from '../../editor/document/kind'
import { readSheetFile } from '../../sheetformats/read-sheet-file'
import { _t } from '../../shell/texts/translate'
import { toast } from '../../shell/ui/toast'
import { isBackgroundFrame } from '../../workspace/autosave/background/background-frame'
import { isTemplateExt } from '../../workspace/files/file-types'
import { partlyRead } from '../../workspace/files/partly-read'
import type { RecordOf } from '../../workspace/store/types'
import type { Workbook } from '../model/workbook'

/** How long the notice about the format stands before the next one takes its place, in ms. */
const FIRST_NOTICE = 6200

/** Delimited texts ask how they are to be read, unless nobody is there to answer. */
export async function readFile(record: RecordOf<'sheet'>): Promise<Content<'sheet'>> {
  const { importData = new ArrayBuffer(0), importExt = 'xlsx', handle } = record
  const bytes = new Uint8Array(importData)
  const { workbook, losses, partly } = await readSheetFile(bytes, importExt, !isBackgroundFrame())
  const keepsMacros = importExt === 'xlsm' && workbook.keep?.vba !== undefined
  const fileExt = importExt === 'csv' ? 'csv' : keepsMacros ? 'xlsm' : 'xlsx'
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

/** Says what is different from other workbooks when the file is saved. */
export function tellAbout({ importExt: ext = 'xlsx' }: RecordOf<'sheet'>, workbook: Workbook): void {
  const notice = noticeOf(ext, workbook)
  if (notice) toast(...notice)
  if (workbook.keep?.vba)
    setTimeout(
      toast,
      notice ? FIRST_NOTICE : 0,
      _t(
        'Bu faylda makroslar (dastur kodi) bor. Kelvara ularni ishga tushirmaydi, lekin saqlaganda oʻchirib ham yubormaydi.',
      ),
      6500,
    )
}

function noticeOf(ext: string, { keep }: Workbook): [text: string, ms: number] | null {
  if (isTemplateExt(ext))
    return [
      _t(
        'Andoza ochildi — undan yangi jadval yaratildi. Saqlaganda yangi .xlsx fayl boʻladi, andozaning oʻzi oʻzgarmaydi.',
      ),
      6000,
    ]
  if (ext === 'xls') return [_t('Eski .xls fayl ochildi. Saqlaganda .xlsx formatida saqlanadi.'), 4500]
  if (ext === 'xlsb') return [_t('Ikkilik .xlsb fayl ochildi. Saqlaganda .xlsx formatida saqlanadi.'), 5000]
  if (['xlsx', 'csv', 'tsv'].includes(ext) || (ext === 'xlsm' && keep?.vba)) return null
  return [
    _t('Fayl ochildi. Saqlaganda .xlsx formatida saqlanadi (Excel va boshqa dasturlarda ochiladi).'),
    5000,
  ]
}
