// What the presentation editor can do. Features add their commands; everybody runs them by name.
import { createCommands } from '../../editor/commands'
import type { CommandTable as TableOf } from '../../shell/frame/command'
import type { Stage } from './stage'

export type CommandTable = TableOf<Stage>

export const commands = createCommands<Stage>({
  readOnly: stage => isClosed(stage) || stage.hooks.readOnly(),
  endEdit: stage => {
    stage.hooks.endText()
    return true
  },
})
export const { run, menuItems } = commands

/** The deck isn't there yet. */
export const isClosed = ({ view }: Stage): boolean => view.area.closest('[inert]') !== null

/** Keys of commands on elements belong to the text while one types. */
export const notTyping = (stage: Stage): boolean => !stage.hooks.editing()

export const hasSelected = ({ selection }: Stage): boolean => selection.els.length > 0
