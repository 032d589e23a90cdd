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

/** The rows of the first sheet that is shown. */
async function readTableRows(bytes: Uint8Array, ext: string): Promise<string[][]> {
  const { workbook } = await readSheetFile(bytes, ext, false)
  const evaluation = createEvaluation({ workbook: () => workbook })
  const index = Math.max(
    0,
    workbook.sheets.findIndex(({ hidden }) => !hidden),
  )
  const sheet = workbook.sheets[index]
  if (!sheet) return []
  const { rows, cols } = usedExtent(sheet)
  return Array.from({ length: rows }, (_, r) =>
    Array.from(
      { length: cols },
      (_, c) => display(evaluation.value(index, r, c), cellAt(sheet, r, c)?.s).text,
    ),
  )
}

publish({ readTableRows })
