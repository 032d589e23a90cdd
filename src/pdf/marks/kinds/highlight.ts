// A text marker: colour over the lines, through which the page shows.
import { _t } from '../../../shell/texts/translate'
import type { TextMark } from '../../screen/mark'
import { MARKER } from './families/colours'
import { foundOnText, onText, textAnnotation } from './families/on-text'
import type { MarkKind } from './kind'

/**
 * Lays one translucent area over the quads of the selected text and writes the same quads as a
 * Highlight annotation. Screen and file share this opacity, so a change here alters both.
 */
const OPACITY = 0.42

export const highlight: MarkKind<TextMark> = {
  ...onText,
  label: 'Marker',
  colours: { offered: MARKER, first: MARKER[0] },
  button: {
    command: 'highlight',
    among: 'text',
    shown: {
      label: 'Marker (belgilash)',
      short: 'Marker',
      tip: 'Matnni rang bilan belgilash',
      icon: 'highlight',
    },
    besideText: () => _t('Marker'),
  },
  tool: {
    hint: isPhone =>
      isPhone
        ? _t('Matnni barmoq bilan uzoq bosib belgilang — rang bilan ajratiladi')
        : _t('Matnni sichqoncha bilan belgilang — rang bilan ajratiladi'),
  },
  // Quads name the lower left corner before the lower right. The last two are swapped to go around
  // the edge; in the stored order the outline would cross itself like a bow tie.
  parts: ({ quads, color }) => [
    {
      area: quads.map(([ulX, ulY, urX, urY, llX, llY, lrX, lrY]) => [ulX, ulY, urX, urY, lrX, lrY, llX, llY]),
      fill: color,
      opacity: OPACITY,
      multiply: true,
    },
  ],
  annotation: mark => ({ ...textAnnotation('Highlight', mark), CA: OPACITY }),
  found: foundOnText('Highlight', 'highlight'),
}
