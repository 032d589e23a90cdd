// The paragraph styles that have keys of their own.
import { applyBlockStyle, type BlockStyle } from '../../richtext/format/block-style'
import type { CommandTable, Run } from '../editing/commands'

/**
 * Takes the style first and the editor later, so applies('h1') in the table changes nothing yet:
 * the block style is applied when the returned function is run with an editor.
 */
const applies =
  (style: BlockStyle): Run =>
  editor =>
    applyBlockStyle(editor, style)

export const styleCommands: CommandTable = {
  heading1: { label: 'Sarlavha 1', keys: 'Ctrl+Alt+1', run: applies('h1') },
  heading2: { label: 'Sarlavha 2', keys: 'Ctrl+Alt+2', run: applies('h2') },
  heading3: { label: 'Sarlavha 3', keys: 'Ctrl+Alt+3', run: applies('h3') },
  normalText: {
    label: 'Oddiy matn##paragraph',
    keys: ['Ctrl+Alt+0', 'Ctrl+Shift+N'],
    run: applies('p'),
  },
}
