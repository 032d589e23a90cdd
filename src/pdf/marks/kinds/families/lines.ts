// Drawn lines in a file.
import type { Part } from '../../drawing/parts'
import { number } from '../../writing/appearance'

/**
 * Turns the first part of a mark into the entries of an ink annotation, or into none where it has
 * no lines.
 */
export const border = (width: number) => ({ Type: 'Border', W: number(width), S: 'S' })

export function inkAnnotation([ink]: readonly Part[]) {
  if (!ink || !('lines' in ink)) return {}
  return { Subtype: 'Ink', InkList: ink.lines.map(line => line.map(number)), BS: border(ink.width) }
}
