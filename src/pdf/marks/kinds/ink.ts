// What the pen draws.
import { _t } from '../../../shell/texts/translate'
import type { InkMark } from '../../screen/mark'
import { mapped, rounded } from '../drawing/shapes'
import { BLUE, LINES } from './families/colours'
import { inkAnnotation } from './families/lines'
import type { MarkKind } from './kind'

export const ink: MarkKind<InkMark> = {
  label: 'Qalam',
  colours: { offered: LINES, first: BLUE },
  takesWords: true,
  button: { command: 'ink', among: 'page', shown: { label: 'Qalam', tip: 'Qoʻlda chizish', icon: 'pen' } },
  tool: { hand: 'pen', hint: () => _t('Sahifada chizing. Tugatgach — «Tayyor»') },

  // A path lists its numbers flat, x then y, so the strokes can serve as the outline without being
  // changed.
  outline: ({ paths }) => paths,
  thickness: ({ width }) => width,
  // The width grows by the square root of `times`: with 4, a width of 2 becomes 4. A plain move
  // passes 1 and keeps the width exactly as it was.
  carried: (mark, to, times) => ({
    ...mark,
    paths: mark.paths.map(path => mapped(path, to)),
    width: times === 1 ? mark.width : rounded(mark.width * Math.sqrt(times)),
  }),
  grows: 'evenly',
  catches: 'along',
  overhang: 1,
  parts: ({ paths, color, width }) => [{ lines: paths, color, width }],

  annotation: (_mark, parts) => inkAnnotation(parts),
  found: {
    is: ({ subtype }) => subtype === 'Ink',
    read({ own, color, annotation: { inkLists = [], borderStyle } }) {
      // One point is two numbers, so a dot passes this test and stays, while an empty path is
      // dropped.
      const paths = inkLists.map(path => Array.from(path, rounded)).filter(path => path.length > 1)
      // With no path left the annotation can't be edited as ink. A border width of 0 becomes 1.
      return paths.length > 0
        ? { ...own, type: 'ink', color, width: borderStyle.width || 1, paths }
        : undefined
    },
  },
}
