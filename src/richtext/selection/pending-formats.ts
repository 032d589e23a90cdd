// Formats chosen at a bare caret hold for what is typed next. Only the browser knows of them, and forgets them as
// soon as the caret is set anew.

import { browserCommand } from '../surface/browser-command'
import { withPlainMarks } from './plain-marks'

const TOGGLES = ['bold', 'italic', 'underline', 'strikeThrough', 'subscript', 'superscript'] as const
const VALUES = ['fontName', 'fontSize', 'foreColor', 'backColor'] as const

/** Takes the formats waiting at the caret; the answer puts them back at the caret as it then stands. */
export function takePendingFormats(): () => void {
  const selection = getSelection()
  if (!selection?.isCollapsed || !selection.anchorNode) return () => {}
  const { anchorNode, anchorOffset } = selection
  const pending = withPlainMarks(() => {
    const chosen = formats()
    // Set at the same place again, not every browser takes the caret for a new one.
    selection.removeAllRanges()
    selection.collapse(anchorNode, anchorOffset)
    const usual = formats()
    return [...chosen].filter(([name, value]) => value !== usual.get(name))
  })
  if (pending.length === 0) return () => {}
  return () =>
    withPlainMarks(() => {
      const now = formats()
      browserCommand('styleWithCSS', 'true')
      for (const [name, value] of pending) if (now.get(name) !== value) browserCommand(name, value)
    })
}

const formats = (): Map<string, string> =>
  new Map([
    ...TOGGLES.map((name): [string, string] => [name, `${document.queryCommandState(name)}`]),
    ...VALUES.map((name): [string, string] => [name, document.queryCommandValue(name)]),
  ])
