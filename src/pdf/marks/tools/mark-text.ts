// Selected text gets its mark: when a tool for it is in the hand and the pointer is released, or from the bar beside the
// selection.
import { isPhone } from '../../../shell/input/phone-layout'
import { toast } from '../../../shell/ui/toast'
import type { SelectionBar } from '../../input/selection-bar'
import { newId, type TextMark } from '../../screen/mark'
import type { MarkEditor } from '../editor'
import { selectedText } from './selected-text'
import { marksText, toolOf } from './tools'

/** After the last change of a selection that is made with a finger, in ms. */
const REST = 1500

/** One mark for each page, all in one step. Gives the last of them. */
export function markSelection(editor: MarkEditor, type: TextMark['type']): TextMark | undefined {
  if (!editor.mayMark()) return undefined
  const { screen, looks } = editor
  const found = selectedText(screen)
  if (!found) {
    toast(toolOf(type)?.hint(isPhone()) ?? '', 3000)
    return undefined
  }
  const marks = Array.from(
    found.pages,
    ([{ n }, quads]): TextMark => ({
      id: newId(),
      page: n,
      type,
      color: looks.colorOf(type),
      quads,
      text: '',
      quote: found.quote,
    }),
  )
  editor.add(...marks)
  getSelection()?.removeAllRanges()
  return marks.at(-1)
}

export function startTextMarks(editor: MarkEditor, bar: SelectionBar): void {
  const { screen } = editor
  let tool = editor.tool

  function markIfAny(least = 1): void {
    if (!marksText(editor.tool) || `${getSelection() ?? ''}`.trim().length < least) return
    if (!selectedText(screen)) return
    markSelection(editor, editor.tool)
    bar.hide()
  }

  // Text that is selected already is marked at once.
  screen.on('chosen', () => {
    if (tool === editor.tool) return
    tool = editor.tool
    markIfAny()
  })
  screen.area.addEventListener('pointerup', ({ pointerType }) => {
    // The selection is complete only after the event.
    if (pointerType !== 'touch') setTimeout(markIfAny)
  })
  let timer = 0
  document.addEventListener('selectionchange', () => {
    clearTimeout(timer)
    if (isPhone() && marksText(editor.tool)) timer = window.setTimeout(markIfAny, REST, 2)
  })
}
