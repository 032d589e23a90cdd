// What the presentation editor can do. Features add their commands; everybody runs them by name.
import { createCommands } from '../../editor/commands'
import type { CommandTable as TableOf } from '../../shell/frame/command'
import type { Stage } from './stage'

export type CommandTable = TableOf<Stage>

export const commands = createCommands<Stage>({
  readOnly: stage => stage.hooks.readOnly(),
  endEdit: stage => {
    stage.hooks.endText()
    return true
  },
})
export const { run, menuItems } = commands

/** Keys of commands on elements belong to the text while one types. */
export const notTyping = (stage: Stage): boolean => !stage.hooks.editing()
