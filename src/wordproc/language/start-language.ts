// What the word processor does with the language of its document: spelling, alphabets, apostrophes.
import { isBackgroundFrame } from '../../workspace/autosave/background/background-frame'
import type { CommandTable } from '../editing/commands'
import type { Editor } from '../editing/editor'
import { startApostropheCommands } from './apostrophes'
import { conversionCommands, type Keeping } from './convert-document'
import { startSpelling } from './spelling'

export const startLanguage = (editor: Editor, keeping: Keeping): CommandTable => ({
  ...conversionCommands(keeping),
  ...startApostropheCommands(editor),
  // Nobody reads a document that is only being uploaded.
  ...(isBackgroundFrame() ? {} : startSpelling(editor)),
})
