// Colours of letters, of the background behind them, and of whole paragraphs.
import { setSwatch } from '../../shell/frame/controls'
import { _t } from '../../shell/texts/translate'
import { colorMenu } from '../../shell/ui/color-menu'
import { $$ } from '../../shell/ui/dom'
import type { CommandTable } from '../../wordproc/editing/commands'
import { exec, styleBlocks } from '../surface/primitives'

export const colourCommands: CommandTable = {
  colorMenu: (editor, { anchor = null }) =>
    colorMenu(
      anchor,
      colour => {
        showLast('colorMenu', colour ?? '#000000')
        exec(editor, 'foreColor', colour ?? '#000000')
      },
      _t('Avtomatik (qora)'),
    ),
  highlightMenu: (editor, { anchor = null }) =>
    colorMenu(
      anchor,
      colour => {
        if (colour) showLast('highlightMenu', colour)
        exec(editor, 'hiliteColor', colour ?? 'transparent')
      },
      _t('Rangsiz'),
    ),
  shadeMenu: (editor, { anchor = null }) =>
    colorMenu(
      anchor,
      colour =>
        styleBlocks(editor, block => {
          block.style.backgroundColor = colour ?? ''
        }),
      _t('Rangsiz'),
    ),
}

/** The button shows the colour that was chosen last. */
function showLast(command: string, colour: string): void {
  for (const control of $$(`[data-cmd="${command}"]`)) setSwatch(control, colour)
}
