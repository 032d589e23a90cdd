// Reads the list of recipients for letters: any table that the spreadsheet opens, as the texts that its cells show.

import { readSheetFile } from '../../sheetformats/read-sheet-file'
import { publish } from '../../shell/base/publish'
import { formulas } from '../../shell/texts/dictionary/formulas'
import { sheetformats } from '../../shell/texts/dictionary/sheetformats'
import { startScript } from '../../shell/texts/script-texts'
import type { SheetRows } from '../../workbook/tables/contents'
import { sheetRows } from '../../workbook/tables/sheet-rows'

startScript(formulas, sheetformats)

async function readTables(bytes: Uint8Array, ext: string): Promise<SheetRows[]> {
  const { workbook, open } = await readSheetFile(bytes, ext, false)
  return sheetRows(workbook, open)
}

publish({ readTables })
