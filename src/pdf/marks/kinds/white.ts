// White over old text, on which new text can be written.
import { _t } from '../../../shell/texts/translate'
import type { AreaMark } from '../../screen/mark'
import { colourOf } from '../taken/annotation'
import { area, areaTool, around } from './families/area'
import { border } from './families/lines'
import type { MarkKind } from './kind'

/**
 * Compared by `===` with what `colourOf` gives, so its spelling matters, not only the colour.
 */
const WHITE = '#ffffff'

export const white: MarkKind<AreaMark> = {
  ...area,
  label: 'Oq boʻyoq',
  button: {
    command: 'whiteOut',
    among: 'cover',
    shown: {
      label: 'Oq boʻyoq',
      tip: 'Eski yozuvni oq rang bilan yopish (ustidan yangisini yozish mumkin)',
      icon: 'whiteout',
    },
  },
  tool: {
    ...areaTool('white', WHITE, () => _t('Yopiladigan joyni sichqoncha yoki barmoq bilan belgilang')),
    caution: () =>
      _t(
        'Ostidagi yozuv faqat koʻzdan yopildi: u faylda qoladi va nusxalab olinadi. Butunlay oʻchirish uchun: Himoya → «Oʻchiriladigan joy».',
      ),
  },
  parts: ({ rect }) => [{ area: [around(rect)], fill: WHITE }],
  // The border of 0 is what `found` looks for. With another width a saved one would not be
  // recognised when the file is opened again.
  annotation: () => ({ Subtype: 'Square', IC: [1, 1, 1], BS: border(0) }),
  found: {
    // A Square with a visible border or in another colour is not taken for this kind, since it
    // wasn't meant to cover anything.
    is: ({ subtype, borderStyle, color }) =>
      subtype === 'Square' && borderStyle.width === 0 && colourOf(color) === WHITE,
    read: ({ own, color, box }) => ({ ...own, type: 'white', color, rect: box }),
  },
}
