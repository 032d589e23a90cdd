// Today's date and the time as text, in the language of the interface.

import { dateForms } from '../../shell/texts/dates'
import { currentLanguage } from '../../shell/texts/translate'
import { insertTyped } from '../input/put-text'
import type { TextCommands } from '../surface/text-surface'

export const dateCommands: TextCommands = {
  date: {
    label: 'Sana',
    icon: 'calendar',
    menu: surface =>
      dateForms(new Date(), currentLanguage()).map(label => ({
        label,
        action: () => insertTyped(surface, label),
      })),
  },
}
