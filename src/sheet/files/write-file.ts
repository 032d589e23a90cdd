// The workbook as a file.
import { writeCsv } from '../../sheetformats/text/write-csv'
import { type WrittenKind, writeWorkbook } from '../../sheetformats/write-workbook'
import { TYPES } from '../../workspace/files/file-types'
import type { WrittenFile } from '../../workspace/files/saving'
import type { RecordOf } from '../../workspace/store/types'
import type { Workbook } from '../model/workbook'
import type { SheetScreen } from '../screen/screen'

export type WrittenFormat = WrittenKind | 'csv'

/** What Ctrl+S writes: macros need their own kind of file, unless the user has chosen one without them. */
export const saveExt = ({ keep }: Workbook, record: RecordOf<'sheet'> | undefined): 'xlsx' | 'xlsm' =>
  keep?.vba && !(record?.handle && record.fileExt === 'xlsx') ? 'xlsm' : 'xlsx'

export async function writeFile(
  { workbook, evaluation, current }: SheetScreen,
  ext: WrittenFormat,
): Promise<WrittenFile> {
  const { bytes, losses } =
    ext === 'csv'
      ? { bytes: writeCsv(workbook, current, evaluation), losses: [] }
      : await writeWorkbook({ ...workbook, active: current }, evaluation, ext)
  return { blob: new Blob([bytes], { type: TYPES[ext]?.mime }), losses }
}
