// Borders of paragraphs and cells as CSS.
import type { Side } from '../../docx/read/parts/properties'
import type { Border, Borders } from './reading'

export const SIDES: readonly Side[] = ['top', 'right', 'bottom', 'left']

const STYLES = new Map([
  ['db', 'double'],
  ['triple', 'double'],
  ['dot', 'dotted'],
  ['dash', 'dashed'],
  ['dashsm', 'dashed'],
  ['dashd', 'dashed'],
  ['dashdd', 'dashed'],
])

/** A border as a CSS value; "none" when nothing is drawn. */
export function borderCss(border: Border | undefined): string {
  if (!border?.kind || border.kind === 'none' || border.kind === 'nil') return 'none'
  const style = STYLES.get(border.kind) ?? 'solid'
  const width = Math.max(style === 'double' ? 3 : 1, Math.round(border.width / 15))
  return `${width}px ${style} ${border.colour ?? '#000000'}`
}

export const isDrawn = (border: Border | undefined): boolean => borderCss(border) !== 'none'

export const drawnBorders = (borders: Borders): Partial<Record<Side, string>> =>
  Object.fromEntries(
    SIDES.filter(side => isDrawn(borders[side])).map(side => [side, borderCss(borders[side])]),
  )
