// Text that the user types on the page.
import { _t } from '../../../shell/texts/translate'
import type { WrittenMark } from '../../screen/mark'
import { rounded } from '../drawing/shapes'
import { LINE_HEIGHT, MARGIN } from '../drawing/text-lines'
import { colourOf } from '../taken/annotation'
import { asDrawn } from './families/framed'
import { written } from './families/written'
import type { MarkKind } from './kind'

/** Nobody writes in smaller letters. */
const SMALLEST = 2

/**
 * `found` is set after the spread, so this way of reading replaces any that `written` brings
 * along.
 */
export const text: MarkKind<WrittenMark> = {
  ...written,
  label: 'Matn',
  button: {
    command: 'textMark',
    among: 'page',
    shown: { label: 'Matn yozish', short: 'Matn', tip: 'Sahifaga matn yozish', icon: 'textbox' },
  },
  tool: { hand: 'place', hint: () => _t('Matn yoziladigan joyga bosing') },
  found: {
    is: ({ subtype }) => subtype === 'FreeText',
    async read(found) {
      const drawn = await asDrawn(found)
      if (!drawn) return undefined
      const { own, box, annotation, file } = found
      const look = annotation.defaultAppearanceData
      // Our own texts are written with letters of the size 1, which their box makes larger.
      const [left, bottom, right, top] = box
      const { rotate, userUnit } = await file.pdf.getPage(own.page)
      // On a page turned by 90 or 270 the lines of text run along the height of the box, so its
      // width tells how high the text is.
      const high = rotate % 180 === 0 ? top - bottom : right - left
      // Turns the layout around: a box is as high as its size times the line heights and both
      // margins together.
      const ofBox = high / (LINE_HEIGHT * own.text.split('\n').length + 2 * MARGIN)
      const told = look?.fontSize ?? 0
      // A told size of 1 is not above `SMALLEST`, so the box decides. A told 10 with a user unit
      // of 2 gives 20.
      const size = rounded((told > SMALLEST ? told : ofBox) * userUnit)
      return { ...drawn, type: 'text', color: colourOf(look?.fontColor), size }
    },
  },
}
