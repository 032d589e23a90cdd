// The commands that take the open PDF into other kinds of documents.
import type { PdfCommands } from '../screen/commands'
import { tablesToExcel } from './to-excel'
import { convertToWord } from './to-word'

export const convertCommands = (go: (address: string) => unknown): PdfCommands => ({
  convert: {
    label: 'Wordʼga aylantirish',
    short: 'Wordʼga',
    icon: 'pdf2doc',
    inReadOnly: true,
    run: screen => convertToWord(screen, go),
  },
  toExcel: {
    label: 'Excelʼga (jadvallar)',
    short: 'Excelʼga',
    icon: 'pdf2xls',
    keys: 'Ctrl+Shift+E',
    keysIn: 'page',
    inReadOnly: true,
    run: screen => tablesToExcel(screen, go),
  },
})
