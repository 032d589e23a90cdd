// The commands that take the open PDF into other kinds of documents.
import type { PdfCommands } from '../screen/commands'

export const convertCommands = (go: (address: string) => unknown): PdfCommands => ({
  convert: {
    label: 'Wordʼga aylantirish',
    short: 'Wordʼga',
    icon: 'pdf2doc',
    inReadOnly: true,
    run: async screen => (await import('./to-word')).convertToWord(screen, go),
  },
  toExcel: {
    label: 'Excelʼga (jadvallar)',
    short: 'Excelʼga',
    icon: 'pdf2xls',
    keys: 'Ctrl+Shift+E',
    keysIn: 'page',
    inReadOnly: true,
    run: async screen => (await import('./to-excel')).tablesToExcel(screen, go),
  },
})
