// The command table of the word processor.
import { type CommandOf, type CommandTableOf, createCommands } from '../../shell/frame/commands'
import type { Editor } from './editor'

export type { Press } from '../../shell/frame/commands'
export type Command = CommandOf<Editor>
export type CommandTable = CommandTableOf<Editor>

const commands = createCommands<Editor>()

export const CMD = commands.table
export const addCommands = commands.add
export const run = commands.run
export const startCommands = (editor: Editor): void => commands.start(editor)
