/*
 * Offers the caption command to the editor and imports the dialog's code only when the command
 * runs.
 */
import type { CommandTable } from '../editing/commands'

export const captionCommands: CommandTable = {
  caption: {
    label: 'Rasm yoki jadval nomi',
    tip: 'Rasm yoki jadval nomi — avtomatik raqam bilan (1-rasm, 2-jadval)',
    short: 'Rasm/jadval\nnomi',
    icon: 'caption',
    run: async editor => (await import('./caption-dialog')).askCaption(editor),
  },
}
