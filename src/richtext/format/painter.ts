// The format painter: takes the look of the text at the caret and gives it to the text selected next with the
// mouse.
import { _t } from '../../shell/texts/translate'
import { toast } from '../../shell/ui/toast'
import { inEachPart } from '../selection/selected-cells'
import { anchorEl } from '../surface/primitives'
import type { TextCommands, TextSurface } from '../surface/text-surface'
import { currentSizePt, sizeSelection } from './font-size'
import { lettersAt } from './selected-look'

interface Look extends ReturnType<typeof lettersAt> {
  colour: string
  font: string
  /** In points. */
  size: number
}

const ARMED = 'painting'

/** The painter waits for a selection. */
export const isPainting = ({ root }: TextSurface): boolean => root.classList.contains(ARMED)

export function startPainter(surface: TextSurface): TextCommands {
  let look: Look | undefined
  const arm = (next: Look | undefined) => {
    look = next
    surface.root.classList.toggle(ARMED, next !== undefined)
    surface.showStates(true)
  }
  const paintSelection = () => {
    if (!look || surface.lastRange?.collapsed !== false) return
    const paint = look
    arm(undefined)
    applyLook(surface, paint)
  }
  // A press inside a selection clears it only after the button was released.
  surface.desk.addEventListener('mouseup', () => look && setTimeout(paintSelection), {
    signal: surface.signal,
  })
  return {
    formatPainter: {
      label: 'Formatni koʻchirish',
      icon: 'brush',
      on: () => look !== undefined,
      run() {
        const found = lookAt(surface)
        if (!found) return
        arm(found)
        toast(_t('Formatni qoʻllash uchun matnni belgilang'))
      },
    },
  }
}

function lookAt(surface: TextSurface): Look | undefined {
  const element = anchorEl(surface)
  if (!element) return undefined
  const { fontFamily, color } = getComputedStyle(element)
  return {
    ...lettersAt(surface, element),
    colour: color,
    font: (fontFamily.split(',')[0] ?? '').replace(/["']/g, '').trim(),
    size: currentSizePt(surface),
  }
}

function applyLook(surface: TextSurface, look: Look): void {
  surface.restoreSel()
  surface.checkpoint()
  document.execCommand('styleWithCSS', false, 'true')
  inEachPart(surface, () => {
    document.execCommand('removeFormat')
    // Headings and quotations are bold or italic by themselves.
    for (const name of ['bold', 'italic'] as const)
      if (document.queryCommandState(name) !== look[name]) document.execCommand(name)
    for (const name of ['underline', 'strikeThrough'] as const) if (look[name]) document.execCommand(name)
    document.execCommand('foreColor', false, look.colour)
    document.execCommand('fontName', false, look.font)
  })
  sizeSelection(surface, look.size)
  surface.changed()
}
