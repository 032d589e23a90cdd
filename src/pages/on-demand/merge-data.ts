// Reads the list of recipients for letters: any table that the spreadsheet opens, as the texts that its cells show.

import { readSheetFile } from '../../sheetformats/read-sheet-file'
import { publish } from '../../shell/base/publish'
import { formulas } from '../../shell/texts/dictionary/formulas'
import { sheetformats } from '../../shell/texts/dictionary/sheetformats'
import { startScript } from '../../shell/texts/script-texts'
import { cellAt, usedExtent } from '../../workbook/cells'
import { createEvaluation } from '../../workbook/evaluation/evaluation'
import { display } from '../../workbook/values/display'

startScript(formulas, sheetformats)

/** The sheets that are shown, each with its rows. */
async function readTables(bytes: Uint8Array, ext: string): Promise<{ name: string; rows: string[][] }[]> {
  const { workbook } = await readSheetFile(bytes, ext, false)
  const evaluation = createEvaluation({ workbook: () => workbook })
  return workbook.sheets.flatMap((sheet, index) => {
    if (sheet.hidden) return []
    const { rows, cols } = usedExtent(sheet)
    const textAt = (r: number, c: number) =>
      display(evaluation.value(index, r, c), cellAt(sheet, r, c)?.s).text
    const texts = Array.from({ length: rows }, (_, r) => Array.from({ length: cols }, (_, c) => textAt(r, c)))
    return [{ name: sheet.name, rows: texts }]
  })
}

publish({ readTables })
