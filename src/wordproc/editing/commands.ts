// What the word processor can do. Features add their commands; everybody runs them by name.
import { createCommands } from '../../editor/commands'
import type { Command as CommandOf, Run as RunOf, CommandTable as TableOf } from '../../shell/frame/command'
import type { Editor } from './editor'

export type { MenuEntry, Press } from '../../shell/frame/command'
export type Command = CommandOf<Editor>
export type CommandTable = TableOf<Editor>
export type Run = RunOf<Editor>

export const commands = createCommands<Editor>({
  readOnly(editor) {
    if (editor.root.isContentEditable) return false
    // Whoever keeps the document answers a change that can't be kept.
    editor.changed()
    return true
  },
})
export const { run, menuItems } = commands
