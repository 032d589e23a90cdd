// A cross in a box of a form.
import type { TickMark } from '../../screen/mark'
import { tick } from './families/tick'
import type { MarkKind } from './kind'

/**
 * Draws two diagonals of the unit square; placing, moving, stroke width and the ink annotation all
 * come from the tick family.
 */
export const cross: MarkKind<TickMark> = {
  ...tick('cross', [
    [0.18, 0.82, 0.82, 0.18],
    [0.82, 0.82, 0.18, 0.18],
  ]),
  label: 'Belgi ✗',
  button: {
    command: 'crossMark',
    among: 'form',
    shown: { label: 'Belgi ✗', tip: 'Belgi qoʻyish ✗', icon: 'close' },
  },
}
