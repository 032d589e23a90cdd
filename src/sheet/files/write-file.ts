// The workbook as a file.
import { writeCsv } from '../../sheetformats/text/write-csv'
import { type WrittenKind, writeWorkbook } from '../../sheetformats/write-workbook'
import { TYPES } from '../../workspace/files/file-types'
import type { SheetScreen } from '../screen/screen'

export type WrittenFormat = WrittenKind | 'csv'

export interface WrittenFile {
  blob: Blob
  /** What of the workbook the file doesn't hold, in words for the user. */
  losses: readonly string[]
}

/** What Ctrl+S writes: macros need their own kind of file, unless the user has chosen one without them. */
export const saveExt = ({ workbook, record }: SheetScreen): 'xlsx' | 'xlsm' =>
  workbook.keep?.vba && !(record?.handle && record.fileExt === 'xlsx') ? 'xlsm' : 'xlsx'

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

/**
 * The file that goes back to its place without a question. It fails when that would take anything away; from then
 * on the file waits for the user's own save.
 */
export async function writeForItself(screen: SheetScreen): Promise<Blob> {
  const { blob, losses } = await writeFile(screen, 'xlsx')
  const { record } = screen
  if (losses.length > 0 && record && !record.lossyOk) {
    record.lossy = losses
    throw new Error(`The file can't hold everything: ${losses.join(', ')}`)
  }
  return blob
}
