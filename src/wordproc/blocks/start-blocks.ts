// The work on paragraphs and lists: one table of commands for the page, and the keys of lists.

import { indentCommands } from '../../richtext/lists/indents'
import { startListKeys } from '../../richtext/lists/list-keys'
import { listCommands } from '../../richtext/lists/lists'
import type { CommandTable } from '../editing/commands'
import type { Editor } from '../editing/editor'
import { startAfterHeadings } from './after-headings'
import { breakCommands } from './breaks'
import { spacingCommands } from './spacing'

/**
 * Installs the handlers for list keys and for Enter behind headings, then hands back the commands.
 * In the merged table a later entry replaces an earlier one of the same name.
 */
export function startBlocks(editor: Editor): CommandTable {
  startListKeys(editor)
  startAfterHeadings(editor)
  return {
    ...breakCommands,
    ...indentCommands,
    ...listCommands,
    paraDialog: {
      label: 'Paragraf sozlamalari...',
      short: 'Paragraf\nsozlamalari',
      tip: 'Chekinishlar, oraliqlar, sahifalash',
      icon: 'para',
      // The dialog's code is loaded only when the command runs. The spacing menu refers to this
      // entry by its name, so the two must agree.
      run: async editor => (await import('./paragraph-dialog')).paraDialog(editor),
    },
    ...spacingCommands,
  }
}
