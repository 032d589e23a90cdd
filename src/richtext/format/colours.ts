// Colours of letters, of the background behind them, and of whole paragraphs.

import { COMMON } from '../../shell/frame/common-commands'
import { showColour } from '../../shell/frame/controls'
import { _t } from '../../shell/texts/translate'
import { colorMenu } from '../../shell/ui/color-menu'
import { styleBlocks } from '../surface/primitives'
import type { TextCommands } from '../surface/text-surface'
import { exec } from './letters'

export const colourCommands: TextCommands = {
  colorMenu: {
    ...COMMON.colorMenu,
    swatch: '#c00000',
    run: (surface, { anchor = null }) =>
      colorMenu(
        anchor,
        colour => {
          // No colour means the automatic one here: button and letters both get black, so letters
          // that had another colour are set to black explicitly.
          showColour('colorMenu', colour ?? '#000000')
          exec(surface, 'foreColor', colour ?? '#000000')
        },
        _t('Avtomatik (qora)'),
      ),
  },
  highlightMenu: {
    label: 'Matnni belgilash rangi',
    icon: 'highlight',
    swatch: '#ffff00',
    run: (surface, { anchor = null }) =>
      colorMenu(
        anchor,
        colour => {
          // Without a colour the button keeps the one it showed last, while the text behind the
          // letters is set to `transparent`.
          if (colour) showColour('highlightMenu', colour)
          exec(surface, 'hiliteColor', colour ?? 'transparent')
        },
        _t('Rangsiz'),
      ),
  },
  shadeMenu: {
    label: 'Paragraf foni',
    icon: 'fill',
    // Unlike the two menus above, this one goes through `styleBlocks` and not `exec`, so whole
    // paragraphs are shaded however little of them is selected.
    run: (surface, { anchor = null }) =>
      colorMenu(
        anchor,
        colour =>
          styleBlocks(surface, block => {
            // An empty string takes the inline background away instead of setting one.
            block.style.backgroundColor = colour ?? ''
          }),
        _t('Rangsiz'),
      ),
  },
}
