// Typed letters: kept as text and as a picture. The file gets the text where its font has the letters.
import type { WrittenMark } from '../../../screen/mark'
import { number } from '../../writing/appearance'
import type { MarkKind } from '../kind'
import { BLACK, LINES } from './colours'
import { framed, larger } from './framed'
import { border } from './lines'

export const written = {
  ...framed,
  colours: { offered: LINES, first: BLACK },
  isWritten: true,
  carried: (mark, to, times) => ({ ...framed.carried(mark, to, times), size: larger(mark.size, times) }),
  parts: ({ text = '', color, size, url, m }, page) => [
    { picture: url, m, written: { text, color, size: size / page.unit } },
  ],
  annotation: ({ size }, _parts, { PDFString }) => ({
    Subtype: 'FreeText',
    DA: PDFString.of(`0 g /Helv ${number(size)} Tf`),
    Q: 0,
    BS: border(0),
  }),
} satisfies Partial<MarkKind<WrittenMark>>
