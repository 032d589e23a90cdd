// A line under the text.
import { _t } from '../../../shell/texts/translate'
import type { TextMark } from '../../screen/mark'
import { LINES, RED } from './families/colours'
import { foundOnText, lineThrough, onText, textAnnotation } from './families/on-text'
import type { MarkKind } from './kind'

/**
 * What is set below replaces the same fields of `onText`. Having no `hand`, the tool works on
 * selected text instead of following the pointer.
 */
export const underline: MarkKind<TextMark> = {
  ...onText,
  label: 'Tagiga chizilgan',
  colours: { offered: LINES, first: RED },
  button: {
    command: 'underline',
    among: 'text',
    shown: { label: 'Tagiga chizish##mark', tip: 'Matn tagiga chizish', icon: 'underline' },
    besideText: () => _t('Tagiga'),
  },
  tool: {
    hint: isPhone =>
      isPhone
        ? _t('Matnni barmoq bilan uzoq bosib belgilang — tagiga chiziladi')
        : _t('Matnni sichqoncha bilan belgilang — tagiga chiziladi'),
  },
  parts: ({ quads, color }) => quads.map(quad => lineThrough(quad, 0.1, color)),
  // The subtype here has to stay the same as the one in `found`, or saved underlines would no
  // longer be read back as this kind.
  annotation: mark => textAnnotation('Underline', mark),
  found: foundOnText('Underline', 'underline'),
}
