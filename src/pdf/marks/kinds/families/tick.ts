// Ticks and crosses, as forms ask for them.

import { _t } from '../../../../shell/texts/translate'
import type { TickMark } from '../../../screen/mark'
import { mapped, matrixFor, type Points, unitPoint } from '../../drawing/shapes'
import type { MarkKind } from '../kind'
import { BLACK, LINES } from './colours'
import { framed } from './framed'
import { inkAnnotation } from './lines'

/** The lines stand in the unit square, y upwards. */
export const tick = (type: TickMark['type'], lines: readonly Points[]) =>
  ({
    ...framed,
    colours: { offered: LINES, first: BLACK },
    tool: {
      hand: 'place',
      hint: () => _t('Belgi qoʻyiladigan joyga bosing'),
      made(own, { page, x, y }, looks) {
        // Grows with the chosen letter size but never below 14: size 12 gives 19.2, size 8 would
        // give 12.8 and so gets 14.
        const side = Math.max(14, 1.6 * looks.size)
        const m = matrixFor({ x: x - side / 2, y: y - side / 2, width: side, height: side }, page)
        return { ...own, type, color: looks.colorOf(type), m }
      },
    },
    // The matrix is applied anew at each call, so a moved or resized mark needs no other change.
    // The stroke is 12% of the box's width, 2.4 for 20; the lower limit comes to 1 once drawPart
    // multiplies by page.unit.
    parts: ({ m, color }, page) => [
      {
        lines: lines.map(line => mapped(line, (u, v) => unitPoint(m, u, v))),
        color,
        width: Math.max(1 / page.unit, 0.12 * Math.hypot(m[0], m[1])),
      },
    ],
    annotation: (_mark, parts) => inkAnnotation(parts),
  }) satisfies Partial<MarkKind<TickMark>>
