// The work on letters and words: one table of commands for the page, and what listens in the document.
import type { AutosaveHandle } from '../../workspace/autosave/types'
import type { CommandTable } from '../editing/commands'
import type { Editor } from '../editing/editor'
import { caseCommands } from '../../richtext/format/case-commands'
import { colourCommands } from '../../richtext/format/colours'
import { dateCommands } from '../../richtext/insert/dates'
import { startFind } from '../../richtext/find/find-bar'
import { startLinks } from '../../richtext/insert/links'
import { startPainter } from '../../richtext/format/painter'
import { symbolCommands } from '../../richtext/insert/symbols'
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
