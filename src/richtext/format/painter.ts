// The format painter: takes the look of the text at the caret and gives it to the text selected next with the
// mouse.
import { COMMON } from '../../shell/frame/common-commands'
import { _t } from '../../shell/texts/translate'
import { toast } from '../../shell/ui/toast'
import { withPlainMarks } from '../selection/plain-marks'
import { anchorEl } from '../surface/primitives'
import type { TextCommands, TextSurface } from '../surface/text-surface'
import { currentSizePt } from './font-size'
import { dressSelected } from './letters'
import type { LookChanges } from './looks'
import { lettersAt, lookOf } from './selected-look'

/**
 * Set and removed by `arm` alone, in step with `look`, so that isPainting can tell from the root.
 */
const ARMED = 'painting'

/** The painter waits for a selection. */
export const isPainting = ({ root }: TextSurface): boolean => root.classList.contains(ARMED)

/**
 * The button takes a look and arms the painter, the next release of the mouse over a selection
 * spends it. Pressing the button again or Escape puts it down unused.
 */
export function startPainter(surface: TextSurface): TextCommands {
  let look: LookChanges | undefined
  // `look` changes before the states are shown, since `on` reads it.
  const arm = (next: LookChanges | undefined) => {
    look = next
    surface.root.classList.toggle(ARMED, next !== undefined)
    surface.showStates(true)
  }
  const paintSelection = () => {
    // A mere click selects nothing and leaves the painter armed.
    if (!look || surface.lastRange?.collapsed !== false) return
    const paint = look
    // Disarming clears `look`, which is why it was kept in `paint` first.
    arm(undefined)
    applyLook(surface, paint)
  }
  // A press inside a selection clears it only after the button was released.
  surface.desk.addEventListener('mouseup', () => look && setTimeout(paintSelection), {
    signal: surface.signal,
  })
  surface.onKey('Escape', () => {
    if (!look) return false
    arm(undefined)
    return true
  })
  return {
    formatPainter: {
      ...COMMON.painter,
      on: () => look !== undefined,
      run() {
        if (look) {
          arm(undefined)
          return
        }
        const found = withPlainMarks(() => lookAt(surface))
        if (!found) return
        arm(found)
        toast(_t('Formatni qoʻllash uchun matnni belgilang'))
      },
    },
  }
}

/**
 * Switches that are off come along as false, so painting from plain text also takes bold or
 * underline away. The size is given with its unit, such as "14pt", because `dress` writes it into
 * the style as it is.
 */
function lookAt(surface: TextSurface): LookChanges | undefined {
  const element = anchorEl(surface)
  if (!element) return undefined
  const { fontName, foreColor } = lookOf(element)
  return { ...lettersAt(surface, element), fontName, foreColor, fontSize: `${currentSizePt(surface)}pt` }
}

/**
 * dressSelected works in the middle of a change, so the checkpoint and the closing `changed` are
 * made here, in the order exec has. Highlighting isn't copied: null takes it off the painted text.
 */
function applyLook(surface: TextSurface, look: LookChanges): void {
  surface.restoreSel()
  surface.checkpoint()
  dressSelected(surface, () => ({ ...look, hiliteColor: null }))
  surface.changed()
}
