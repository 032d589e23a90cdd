// What the user can have in the hand: the pointer itself, a picture on its way to its place, or a kind of mark.
import { _t } from '../../../shell/texts/translate'
import type { Mark, MarkType, TextMark } from '../../screen/mark'
import type { MarkTool } from '../kinds/kind'
import { KINDS } from '../kinds/kinds'

export type Tool = 'select' | 'place' | MarkType

const PLACE: MarkTool<Mark> = { hand: 'place', hint: () => _t('Qoʻyiladigan joyga bosing') }

/** Undefined for the pointer. */
export function toolOf(tool: Tool): MarkTool<Mark> | undefined {
  if (tool === 'select') return undefined
  return tool === 'place' ? PLACE : KINDS[tool].tool
}

/** Whether it marks the text that the user selects. */
export const marksText = (tool: Tool): tool is TextMark['type'] => {
  const facts = toolOf(tool)
  return facts !== undefined && !facts.hand
}
