// The command table of the spreadsheet.
import { type CommandOf, type CommandTableOf, createCommands } from '../../shell/frame/commands'
import type { SheetScreen } from './screen'

export type { Press } from '../../shell/frame/commands'
export type Command = CommandOf<SheetScreen>
export type CommandTable = CommandTableOf<SheetScreen>

const commands = createCommands<SheetScreen>()

export const CMD = commands.table
export const addCommands = commands.add
export const run = commands.run

/** Commands that act on the text being typed; every other one finds the edit committed. */
const duringEdit = /insertFn|fnCat|undo|redo|formulaGuide/

export const startCommands = (screen: SheetScreen): void =>
  commands.start(screen, name => duringEdit.test(name) || screen.edit.commit())
