// The format of the slides.

import { resizeDeck } from '../../deck/elements/resize-deck'
import { _t } from '../../shell/texts/translate'
import type { CommandTable } from '../stage/commands'

export const sizeCommand: CommandTable = {
  sizeMenu: {
    label: 'Slayd oʻlchami',
    short: 'Slayd\noʻlchami',
    icon: 'slideSize',
    menu: stage =>
      (
        [
          ['16:9', _t('Keng ekran (16:9)')],
          ['4:3', _t('Standart (4:3)')],
        ] as const
      ).map(([size, label]) => ({
        label,
        on: stage.deck.size === size,
        action() {
          // Where resizeDeck answers that it did nothing, the view isn't fitted and no change is
          // reported. Otherwise the view takes the new proportions first, and then the whole deck
          // is reported as changed.
          if (!resizeDeck(stage.deck, size)) return
          stage.view.fit()
          stage.changed('deck')
        },
      })),
  },
}
