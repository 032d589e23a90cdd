// Borders of paragraphs and cells as CSS.
import type { ParaProps, Side } from '../../docx/read/parts/properties'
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

/** The lines around a paragraph in points, and the room between them and its text. */
export function linesAround(borders: Borders): Pick<ParaProps, 'bdr' | 'room'> {
  const drawn = SIDES.flatMap(side => {
    const border = borders[side]
    return border && isDrawn(border) ? [[side, border] as const] : []
  })
  const lines = drawn.map(([side, { kind, width, colour = '#000000' }]) => {
    const style = STYLES.get(kind) ?? 'solid'
    // Of a double line, files count one of the two.
    const points = Math.max(0.25, width / 20) * (style === 'double' ? 3 : 1)
    return [side, `${points}pt ${style} ${colour}`]
  })
  return {
    bdr: Object.fromEntries(lines),
    room: Object.fromEntries(drawn.map(([side, { room = 0 }]) => [side, room / 20])),
  }
}
