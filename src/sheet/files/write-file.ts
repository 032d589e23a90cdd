// The workbook as a file.

import { writeCsv } from '../../sheetformats/text/write-csv'
import { type WrittenKind, writeWorkbook } from '../../sheetformats/write-workbook'
import { _t } from '../../shell/texts/translate'
import { TYPES } from '../../workspace/files/file-types'
import type { WrittenFile } from '../../workspace/files/saving'
import type { RecordOf } from '../../workspace/store/types'
import { isFormula } from '../model/cells'
import type { CellRecord, Workbook } from '../model/workbook'
import type { SheetScreen } from '../screen/screen'

export type WrittenFormat = WrittenKind | 'csv' | 'tsv'

/**
 * What Ctrl+S writes: a delimited text stays one; macros need their own kind of file, unless the user has chosen one
 * without them.
 */
export function saveExt({ keep }: Workbook, record: RecordOf<'sheet'> | undefined): WrittenFormat {
  const ext = record?.fileExt
  if (keep?.text && (ext === 'csv' || ext === 'tsv')) return ext
  return keep?.vba && !(record?.handle && ext === 'xlsx') ? 'xlsm' : 'xlsx'
}

export async function writeFile(
  { workbook, evaluation, current }: SheetScreen,
  ext: WrittenFormat,
): Promise<WrittenFile> {
  const { bytes, losses } =
    ext === 'csv' || ext === 'tsv'
      ? { bytes: writeCsv(workbook, current, evaluation), losses: beyondText(workbook, current) }
      : await writeWorkbook({ ...workbook, active: current }, evaluation, ext)
  return { blob: new Blob([bytes], { type: TYPES[ext]?.mime }), losses }
}

/** What a delimited text can't hold, in words for the user. */
function beyondText({ sheets }: Workbook, si: number): string[] {
  const sheet = sheets[si]
  const cells = Object.values(sheet?.cells ?? {})
  const isLook = ({ s }: CellRecord): boolean =>
    s !== undefined && Object.keys(s).some(key => !['fmt', 'dec', 'cur', 'th', 'nf'].includes(key))
  return [
    sheets.some((other, i) => i !== si && Object.keys(other.cells).length > 0) && _t('boshqa varaqlar'),
    cells.some(({ v }) => isFormula(v)) && _t('formulalar (qiymatlari qoladi)'),
    cells.some(isLook) && _t('ranglar, shriftlar va chiziqlar'),
    sheet?.charts.length && _t('diagrammalar'),
  ].filter(text => typeof text === 'string')
}
