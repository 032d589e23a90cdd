// The workbook as a file.

import type { sheetFormats } from '../../sheetformats/formats'
import type { WrittenKind, WrittenWorkbook } from '../../sheetformats/write-workbook'
import { type Breath, createBreath } from '../../shell/base/breath'
import { _t } from '../../shell/texts/translate'
import { everyCell, isFormula, usedExtent } from '../../workbook/cells'
import { createEvaluation, type Evaluation } from '../../workbook/evaluation/evaluation'
import { copyOf } from '../../workbook/references/sheets'
import { display as shown } from '../../workbook/values/display'
import type { CellRecord, CellStyle, TextExt, Workbook } from '../../workbook/workbook'
import { TYPES } from '../../workspace/files/file-types'
import type { WrittenFile } from '../../workspace/files/saving'
import type { RecordOf } from '../../workspace/store/types'
import { naturalHeight } from '../grid/painting/texts/natural-heights'
import type { Measure } from '../grid/painting/texts/text-size'
import type { SheetScreen } from '../screen/screen'
import { loadFormats } from './formats'

export type WrittenFormat = WrittenKind | 'csv' | 'tsv'
export const WRITTEN: readonly WrittenFormat[] = ['xlsx', 'xlsm', 'xltx', 'csv', 'tsv']

/** The sheets that something stands on. */
const filledSheets = ({ sheets }: Workbook): number[] =>
  sheets.flatMap((sheet, i) => (usedExtent(sheet).rows > 0 || sheet.charts.length > 0 ? i : []))

/** A delimited text holds one sheet: the one on the screen, unless nothing stands there. */
function sheetForText(workbook: Workbook): number {
  const filled = filledSheets(workbook)
  return filled.includes(workbook.active) ? workbook.active : (filled[0] ?? workbook.active)
}

/**
 * What Ctrl+S writes: a delimited text stays one while it has a single sheet; macros need their own kind of file, unless
 * the user has chosen one without them.
 */
export function saveExt(workbook: Workbook, record: RecordOf<'sheet'> | undefined): WrittenFormat {
  const { keep } = workbook
  const ext = record?.fileExt
  if (keep?.text && (ext === 'csv' || ext === 'tsv') && filledSheets(workbook).length < 2) return ext
  return keep?.vba && !(record?.handle && ext === 'xlsx') ? 'xlsm' : 'xlsx'
}

/** Writes the workbook as it is now, however long that takes: what the user does meanwhile stays out of the file. */
export async function writeFile(
  { workbook, evaluation, current, grid }: SheetScreen,
  ext: WrittenFormat,
): Promise<WrittenFile> {
  const breath = createBreath()
  const then = momentOf(workbook, evaluation, current)
  const { writeCsv, writeWorkbook } = await loadFormats()
  await breath()
  const { bytes, losses } =
    ext === 'csv' || ext === 'tsv'
      ? await writeText(then, writeCsv, ext)
      : await writeWorkbook(then.workbook, then.evaluation, ext, naturalHeights(then, grid.measure))
  return { blob: await blobOf(bytes, TYPES[ext]?.mime, breath), losses }
}

/** The heights that rows without one of their own have on the screen. */
const naturalHeights =
  ({ workbook, evaluation }: Moment, measure: Measure) =>
  (si: number, r: number): number | undefined => {
    const sheet = workbook.sheets[si]
    const display = (row: number, c: number, { s }: CellRecord) => shown(evaluation.value(si, row, c), s)
    return sheet && naturalHeight({ sheet, columns: evaluation.extent(si).cols, display, measure }, r)
  }

/** So many bytes are copied at once. */
const PIECE = 1 << 20

/** Handing a large file over takes long enough to be felt on a phone. */
async function blobOf(
  bytes: Uint8Array<ArrayBuffer>,
  type: string | undefined,
  breath: Breath,
): Promise<Blob> {
  const pieces: Blob[] = []
  for (let at = 0; at < bytes.length; at += PIECE) {
    await breath()
    pieces.push(new Blob([bytes.subarray(at, at + PIECE)]))
  }
  return new Blob(pieces, { type })
}

async function writeText(
  { workbook, evaluation }: Moment,
  write: typeof sheetFormats.writeCsv,
  ext: TextExt,
): Promise<WrittenWorkbook> {
  const one = sheetForText(workbook)
  return { bytes: await write(workbook, one, evaluation, ext), losses: beyondText(workbook, one) }
}

interface Moment {
  workbook: Workbook
  evaluation: Evaluation
}

/** The workbook with values of its own. Nothing is copied of its cells until the one on the screen changes. */
function momentOf(open: Workbook, shown: Evaluation, active: number): Moment {
  // A filter that came with a file gets its criteria with the first question, also on a sheet that nobody has looked at.
  const hidden = open.sheets.map((_, si) => shown.filteredRows(si))
  const workbook = { ...open, active, names: structuredClone(open.names), sheets: open.sheets.map(copyOf) }
  const evaluation = createEvaluation({
    workbook: () => workbook,
    copyOf: shown,
    filterRows: si => hidden[si] ?? new Set(),
  })
  return { workbook, evaluation }
}

/** What a delimited text can't hold, in words for the user. */
function beyondText(workbook: Workbook, si: number): string[] {
  const sheet = workbook.sheets[si]
  const looks = new Set<CellStyle>()
  let hasFormulas = false
  if (sheet)
    everyCell(sheet, ({ v, s }) => {
      hasFormulas ||= isFormula(v)
      if (s) looks.add(s)
    })
  const isLook = (look: CellStyle): boolean =>
    Object.keys(look).some(key => !['fmt', 'dec', 'cur', 'th', 'nf', 'file'].includes(key)) ||
    Object.keys(look.file ?? {}).some(key => key !== 'marks')
  return [
    filledSheets(workbook).some(i => i !== si) && _t('boshqa varaqlar'),
    hasFormulas && _t('formulalar (qiymatlari qoladi)'),
    [...looks].some(isLook) && _t('ranglar, shriftlar va chiziqlar'),
    sheet?.charts.length && _t('diagrammalar'),
  ].filter(text => typeof text === 'string')
}
