// A tick in a box of a form.
import type { TickMark } from '../../screen/mark'
import { tick } from './families/tick'
import type { MarkKind } from './kind'

export const check: MarkKind<TickMark> = {
  ...tick('check', [[0.14, 0.45, 0.4, 0.18, 0.88, 0.84]]),
  label: 'Belgi ✓',
  button: {
    command: 'checkMark',
    among: 'form',
    shown: { label: 'Belgi ✓', tip: 'Belgi qoʻyish ✓', icon: 'check' },
  },
}
