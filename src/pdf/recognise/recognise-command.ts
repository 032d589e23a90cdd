/*
 * Describes the command for text recognition; the code that does the work is loaded only when the
 * command is run.
 */
import type { PdfCommands } from '../screen/commands'

export const recogniseCommands: PdfCommands = {
  ocr: {
    label: 'Matnni tanib olish (OCR)',
    short: 'Matnni tanib\nolish',
    tip: 'Skaner qilingan sahifalardagi matnni tanib olish: keyin uni qidirish va nusxalash mumkin',
    icon: 'ocr',
    keys: 'Ctrl+Shift+O',
    keysIn: 'page',
    // What one sees stays as it is.
    inReadOnly: true,
    run: async screen => (await import('./recognise')).recogniseText(screen),
  },
}
