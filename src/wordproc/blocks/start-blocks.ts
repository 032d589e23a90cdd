// The work on paragraphs and lists: one table of commands for the page, and the keys of lists.
import type { CommandTable } from '../editing/commands'
import type { Editor } from '../editing/editor'
import { breakCommands } from './breaks'
import { indentCommands } from './indents'
import { startListKeys } from './list-keys'
import { listCommands } from './lists'
import { paragraphCommands } from './paragraph-dialog'
import { spacingCommands } from './spacing'

export function startBlocks(editor: Editor): CommandTable {
  startListKeys(editor)
  return {
    ...breakCommands,
    ...indentCommands,
    ...listCommands,
    ...paragraphCommands,
    ...spacingCommands,
  }
}
