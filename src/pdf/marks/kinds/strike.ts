// A line through the text.
import { _t } from '../../../shell/texts/translate'
import type { TextMark } from '../../screen/mark'
import { LINES, RED } from './families/colours'
import { foundOnText, lineThrough, onText, textAnnotation } from './families/on-text'
import type { MarkKind } from './kind'

/**
 * `onText` is spread first, so that whatever is set below wins over it. The tool has no `hand`,
 * which means that selected text is marked.
 */
export const strike: MarkKind<TextMark> = {
  ...onText,
  label: 'Ustidan chizilgan',
  colours: { offered: LINES, first: RED },
  button: {
    command: 'strike',
    among: 'text',
    shown: { label: 'Ustidan chizish##mark', tip: 'Matn ustidan chizish', icon: 'strike' },
    besideText: () => _t('Ustidan'),
  },
  tool: {
    hint: isPhone =>
      isPhone
        ? _t('Matnni barmoq bilan uzoq bosib belgilang — ustidan chiziladi')
        : _t('Matnni sichqoncha bilan belgilang — ustidan chiziladi'),
  },
  // Each quad gets a line of its own. The 0.5 is what sets this apart from an underline, which
  // hands 0.1 to the same function.
  parts: ({ quads, color }) => quads.map(quad => lineThrough(quad, 0.5, color)),
  annotation: mark => textAnnotation('StrikeOut', mark),
  found: foundOnText('StrikeOut', 'strike'),
}
