// The work on letters and words: one table of commands for the page, and what listens in the document.

import { startFind } from '../../richtext/find/find-bar'
import { caseCommands } from '../../richtext/format/case-commands'
import { colourCommands } from '../../richtext/format/colours'
import { startPainter } from '../../richtext/format/painter'
import { dateCommands } from '../../richtext/insert/dates'
import { startLinks } from '../../richtext/insert/links'
import { symbolCommands } from '../../richtext/insert/symbols'
import type { AutosaveHandle } from '../../workspace/autosave/types'
import type { CommandTable } from '../editing/commands'
import type { Editor } from '../editing/editor'
import { wordCountCommands } from './word-count'

/** `keep` stores a version of the document before a change that is hard to take back by hand. */
export const startText = (editor: Editor, keep: AutosaveHandle['snapshot']): CommandTable => ({
  ...caseCommands,
  ...colourCommands,
  ...dateCommands,
  ...symbolCommands,
  ...wordCountCommands,
  ...startLinks(editor),
  ...startPainter(editor),
  ...startFind(editor, keep),
})
