// Formulas on their way into a file: with the names that the file gives to sheets, and in its notation.
import { addr, sheetPrefix } from '../../../formula/addresses'
import { withSheetRanges } from '../../../formula/rewriting/sheet-ranges'
import { writtenFormula } from '../../../formula/rewriting/stored-form'
import type { RefToken } from '../../../formula/syntax/tokens'
import type { Evaluation } from '../../../workbook/evaluation/evaluation'
import type { CellArea, Workbook } from '../../../workbook/workbook'
import { areasAmong, type FileFormula, toFile } from '../../formulas/formulas'
import type { FileNames } from './names'
import type { OtherFiles } from './other-files'

/** Formulas stand on a sheet, here given by its place, and come without "=". */
export type InFile = (formula: string, si: number) => FileFormula

export function fileFormulas(
  { names = [] }: Workbook,
  file: FileNames,
  evaluation: Evaluation,
  others: OtherFiles,
): InFile {
  const isArea = areasAmong(names)
  const spilled =
    (si: number) =>
    ({ sheet, r, c }: RefToken): string => {
      const place =
        sheet === undefined ? si : file.sheets.findIndex(name => name.toLowerCase() === sheet.toLowerCase())
      return (
        sheetPrefix(sheet) + fixedArea(evaluation.spillArea(place, r, c) ?? { r1: r, c1: c, r2: r, c2: c })
      )
    }
  return (formula, si) => {
    const { text, isArray } = toFile(file.inFormula(writtenFormula(formula)), isArea, spilled(si))
    return { text: others.inFormula(withSheetRanges(text, file.sheets)), isArray }
  }
}

/** "A1:B5", or one cell. */
export function areaText({ r1, c1, r2, c2 }: CellArea): string {
  const [start, end] = [addr(r1, c1), addr(r2, c2)]
  return start === end ? start : `${start}:${end}`
}

/** "$A$1:$B$5", or one cell. */
export const fixedArea = (area: CellArea): string => areaText(area).replace(/[A-Z]+/g, '$$$&$$')
