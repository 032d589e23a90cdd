// What the spreadsheet can do. Features add their commands; everybody runs them by name.

import { createCommands } from '../../editor/commands'
import type { Command as CommandOf, Run as RunOf, CommandTable as TableOf } from '../../shell/frame/command'
import type { SheetScreen } from './screen'

export type { MenuEntry, Press } from '../../shell/frame/command'
export type Command = CommandOf<SheetScreen>
export type CommandTable = TableOf<SheetScreen>
export type Run = RunOf<SheetScreen>

export const commands = createCommands<SheetScreen>({
  readOnly: screen => screen.hooks.readOnly(),
  endEdit: screen => screen.edit.commit(),
})
export const { run, menuItems } = commands
