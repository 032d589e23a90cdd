/*
 * Puts mail merge into the command table; the dialog and what it imports are loaded when the
 * command runs, not at start.
 */
import type { CommandTable } from '../editing/commands'
import type { Editor } from '../editing/editor'
import type { MergedDocument } from './merge-dialog'

export const mergeCommands = (editor: Editor, document: MergedDocument): CommandTable => ({
  mailMerge: {
    label: 'Ommaviy xat',
    tip: 'Excel yoki CSV roʻyxatidagi har bir kishiga alohida xat',
    icon: 'mailmerge',
    run: async () => (await import('./merge-dialog')).mailMerge(editor, document),
  },
})
