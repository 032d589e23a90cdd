// The command table of the word processor. While another window holds the document, only commands that leave it
// as it is run; the others remind the user of that.
import { type CommandOf, type CommandTableOf, createCommands, type Press } from '../../shell/frame/commands'
import type { Editor } from './editor'

export type { Press } from '../../shell/frame/commands'
export type Command = CommandOf<Editor>
export type CommandTable = CommandTableOf<Editor>

const commands = createCommands<Editor>()

const LOOKING = new Set(
  'save open newDocument print about shortcuts copy find wordCount zoom100 zoomWidth toggleMarks navPane cmtPane'.split(
    ' ',
  ),
)

function mayRun(editor: Editor, name: string): boolean {
  if (editor.root.isContentEditable || LOOKING.has(name)) return true
  // Whoever keeps the document answers a change that can't be kept.
  editor.changed()
  return false
}

export const CMD = commands.table
export const addCommands = commands.add
export const run = (editor: Editor, name: string, press?: Press): unknown =>
  mayRun(editor, name) ? commands.run(editor, name, press) : undefined
export const startCommands = (editor: Editor): void => commands.start(editor, name => mayRun(editor, name))
