// All that reads and writes files of workbooks. The spreadsheet has it in a script of its own.
import { readSheetFile } from './read-sheet-file'
import { readCsv } from './text/csv'
import { writeCsv } from './text/write-csv'
import { writeWorkbook } from './write-workbook'

export const sheetFormats = { readSheetFile, readCsv, writeCsv, writeWorkbook }
