// The day of today, written at a tap.
import { _t } from '../../../shell/texts/translate'
import type { WrittenMark } from '../../screen/mark'
import { today } from '../../tools/today'
import { matrixFor } from '../drawing/shapes'
import { textPicture } from '../text/text-picture'
import { written } from './families/written'
import type { MarkKind } from './kind'

/**
 * Writes the current day as text where the user taps. The text is first made into a picture, whose
 * measures give the box and so the matrix.
 */
export const date: MarkKind<WrittenMark> = {
  ...written,
  label: 'Sana',
  button: {
    command: 'dateMark',
    among: 'form',
    shown: { label: 'Sana', tip: 'Bugungi sanani qoʻyish', icon: 'calendar' },
  },
  tool: {
    hand: 'place',
    hint: () => _t('Sana qoʻyiladigan joyga bosing'),
    made(own, { page, x, y }, { colorOf, size }) {
      const color = colorOf('date')
      const text = today()
      const { url, width, height } = textPicture(text, size, color)
      // The tap gives the left edge at mid height: tapped at y 100, a picture 20 high reaches from
      // 90 to 110.
      const m = matrixFor({ x, y: y - height / 2, width, height }, page)
      return { ...own, type: 'date', color, size, text, url, m }
    },
  },
}
