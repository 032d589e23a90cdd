// What the word processor does with the language of its document: spelling, alphabets, apostrophes.

import { alphabetCommands } from '../../language/scripts/new-alphabet-dialog'
import { startApostropheCommands } from '../../richtext/language/apostrophes'
import { type Keeping, textConversion } from '../../richtext/language/convert-text'
import { startSpelling } from '../../richtext/language/spelling'
import { isBackgroundFrame } from '../../workspace/autosave/background/background-frame'
import type { CommandTable } from '../editing/commands'
import type { Editor } from '../editing/editor'
import { startHeaderConversion } from '../headers/convert-headers'

export const startLanguage = (editor: Editor, keeping: Keeping): CommandTable => ({
  ...alphabetCommands,
  ...textConversion(keeping, startHeaderConversion(editor)),
  ...startApostropheCommands(editor),
  // Nobody reads a document that is only being uploaded.
  ...(isBackgroundFrame() ? {} : startSpelling(editor)),
})
