// What the word processor does with the language of its document: spelling, alphabets, apostrophes.

import { alphabetCommands } from '../../language/scripts/conversion-commands'
import { startApostropheCommands } from '../../richtext/language/apostrophes'
import { BEGINNING, type Keeping, languageOfText, textConversion } from '../../richtext/language/convert-text'
import { startSpelling } from '../../richtext/language/spelling'
import { showText } from '../../shell/frame/status-bar'
import { isBackgroundFrame } from '../../workspace/autosave/background/background-frame'
import type { CommandTable } from '../editing/commands'
import type { Editor } from '../editing/editor'
import { startHeaderConversion } from '../headers/convert-headers'

/** The status bar follows a pause in typing. */
const REST = 1000

export function startLanguage(editor: Editor, keeping: Keeping): CommandTable {
  editor.refresh({
    delay: REST,
    run: () => showText('stLang', languageOfText(beginningOf(editor.root))),
  })
  return {
    ...alphabetCommands,
    ...textConversion(keeping, startHeaderConversion(editor)),
    ...startApostropheCommands(editor),
    // Nobody reads a document that is only being uploaded.
    ...(isBackgroundFrame() ? {} : startSpelling(editor)),
  }
}

function beginningOf(root: HTMLElement): string {
  let text = ''
  for (const block of root.children) {
    text += `${block.textContent} `
    if (text.length > BEGINNING) break
  }
  return text
}
