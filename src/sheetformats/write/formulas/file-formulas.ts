// Formulas on their way into a file: with the names that the file gives to sheets, and in its notation.
import { addr } from '../../../formula/addresses'
import { cellText } from '../../../formula/rewriting/rewrite'
import { withSheetRanges } from '../../../formula/rewriting/sheet-ranges'
import { writtenFormula } from '../../../formula/rewriting/stored-form'
import type { RefToken } from '../../../formula/syntax/tokens'
import type { CellArea, Workbook } from '../../../workbook/workbook'
import { areasAmong, type FileFormula, toFile } from '../../formulas/formulas'
import type { FileNames } from './names'
import type { OtherFiles } from './other-files'

/** Formulas come without "=". */
export type InFile = (formula: string) => FileFormula

export function fileFormulas({ names = [] }: Workbook, file: FileNames, others: OtherFiles): InFile {
  const isArea = areasAmong(names)
  return formula => {
    const { text, isArray } = toFile(file.inFormula(writtenFormula(formula)), isArea, anchored)
    return { text: others.inFormula(withSheetRanges(text, file.sheets)), isArray }
  }
}

/** "A1#", whatever its array covers. */
const anchored = (token: RefToken): string => `_xlfn.ANCHORARRAY(${cellText(token, token.r, token.c)})`

/** "A1:B5", or one cell. */
export function areaText({ r1, c1, r2, c2 }: CellArea): string {
  const [start, end] = [addr(r1, c1), addr(r2, c2)]
  return start === end ? start : `${start}:${end}`
}

/** "$A$1:$B$5", or one cell. */
export const fixedArea = (area: CellArea): string => areaText(area).replace(/[A-Z]+/g, '$$$&$$')
