// A text behind an apostrophe, such as '007, is a number to other programs as soon as somebody edits it there, unless the look
// of its cell says so.
import type { CellStyle } from '../workbook'
import { fmtKind } from './display'

const plain: CellStyle = {}
/** Many cells have the same look, and share it. */
const known = new WeakMap<CellStyle, CellStyle>()

export function quotedLook(text: string, style: CellStyle | undefined): CellStyle | undefined {
  const { marks = [], ...others } = style?.file ?? {}
  const isQuoted = text.startsWith("'") && fmtKind(style) !== 'text'
  if (isQuoted === marks.includes('quotePrefix')) return style
  const found = known.get(style ?? plain)
  if (found) return found
  const left = marks.filter(mark => mark !== 'quotePrefix')
  const now = isQuoted ? [...left, 'quotePrefix' as const] : left
  const file = { ...others, ...(now.length > 0 && { marks: now }) }
  const { file: _, ...look } = style ?? plain
  const result = { ...look, ...(Object.keys(file).length > 0 && { file }) }
  known.set(style ?? plain, result)
  return result
}
