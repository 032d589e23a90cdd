// The format painter: takes the look of the text at the caret and gives it to the text selected next with the
// mouse.
import { _t } from '../../shell/texts/translate'
import { $$ } from '../../shell/ui/dom'
import { toast } from '../../shell/ui/toast'
import type { CommandTable } from '../../wordproc/editing/commands'
import type { Editor } from '../../wordproc/editing/editor'
import { currentSizePt, sizeSelection } from './font-size'
import { anchorEl } from '../surface/primitives'
import { inEachPart } from '../selection/selected-cells'
import { lettersAt } from './selected-look'

interface Look extends ReturnType<typeof lettersAt> {
  colour: string
  font: string
  /** In points. */
  size: number
}

const ARMED = 'painting'

/** The painter waits for a selection. */
export const isPainting = ({ root }: Editor): boolean => root.classList.contains(ARMED)

export function startPainter(editor: Editor): CommandTable {
  let look: Look | undefined
  const arm = (next: Look | undefined) => {
    look = next
    editor.root.classList.toggle(ARMED, next !== undefined)
    for (const control of $$('[data-cmd="formatPainter"]')) control.classList.toggle('on', next !== undefined)
  }
  const paintSelection = () => {
    if (!look || editor.lastRange?.collapsed !== false) return
    const paint = look
    arm(undefined)
    applyLook(editor, paint)
  }
  // A press inside a selection clears it only after the button was released.
  editor.desk.addEventListener('mouseup', () => look && setTimeout(paintSelection))
  return {
    formatPainter() {
      const found = lookAt(editor)
      if (!found) return
      arm(found)
      toast(_t('Formatni qoʻllash uchun matnni belgilang'))
    },
  }
}

function lookAt(editor: Editor): Look | undefined {
  const element = anchorEl(editor)
  if (!element) return undefined
  const { fontFamily, color } = getComputedStyle(element)
  return {
    ...lettersAt(editor, element),
    colour: color,
    font: (fontFamily.split(',')[0] ?? '').replace(/["']/g, '').trim(),
    size: currentSizePt(editor),
  }
}

function applyLook(editor: Editor, look: Look): void {
  editor.restoreSel()
  editor.checkpoint()
  document.execCommand('styleWithCSS', false, 'true')
  inEachPart(editor, () => {
    document.execCommand('removeFormat')
    // Headings and quotations are bold or italic by themselves.
    for (const name of ['bold', 'italic'] as const)
      if (document.queryCommandState(name) !== look[name]) document.execCommand(name)
    for (const name of ['underline', 'strikeThrough'] as const) if (look[name]) document.execCommand(name)
    document.execCommand('foreColor', false, look.colour)
    document.execCommand('fontName', false, look.font)
  })
  sizeSelection(editor, look.size)
  editor.changed()
}
