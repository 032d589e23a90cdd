// Lines around paragraphs, cells and pages.
import type { Properties } from '../../../office/open-document/styles'
import { points } from '../../../office/open-document/xml'
import { safeColor } from '../../../shell/safe/colours'

const KINDS = new Map([
  ['solid', 'single'],
  ['double', 'double'],
  ['double-thin', 'double'],
  ['dotted', 'dotted'],
  ['dashed', 'dashed'],
  ['fine-dashed', 'dashSmallGap'],
  ['dash-dot', 'dotDash'],
  ['dash-dot-dot', 'dotDotDash'],
  ['groove', 'threeDEngrave'],
  ['ridge', 'threeDEmboss'],
  ['inset', 'inset'],
  ['outset', 'outset'],
])

/** Files count the thickness of lines in eighths of a point, and know none thinner than two of them. */
const [EIGHTHS, THINNEST, THICKEST] = [8, 2, 96]
/** The most room between a line and its text, in points. */
const MOST_ROOM = 31

export type Side = 'top' | 'left' | 'bottom' | 'right'
export const SIDES: readonly Side[] = ['top', 'left', 'bottom', 'right']

const saidOf = (properties: Properties, side: Side): string | undefined =>
  properties[`border-${side}`] ?? properties['border']

const lineOf = (border: string | undefined) => {
  const [width = '', style = '', colour = ''] = border?.trim().split(/\s+/) ?? []
  const kind = KINDS.get(style)
  const size = points(width) ?? 0
  return kind && size > 0
    ? { kind, size, colour: safeColor(colour, '#000000').slice(1).toUpperCase() }
    : undefined
}

/** The thickness of a line with the room between it and the text, in points; 0 where there is no line. */
export const roomOfBorder = (properties: Properties, side: Side): number => {
  const line = lineOf(saidOf(properties, side))
  return line ? line.size + (points(properties[`padding-${side}`] ?? properties['padding']) ?? 0) : 0
}

/** The line of one side; undefined where a look says nothing of it. */
export function lineXml(properties: Properties, side: Side, hasRoom: boolean): string | undefined {
  const border = saidOf(properties, side)
  if (border === undefined) return undefined
  const line = lineOf(border)
  if (!line) return `<w:${side} w:val="nil"/>`
  const room = points(properties[`padding-${side}`] ?? properties['padding']) ?? 0
  // A double line says the thickness of one.
  const size = line.kind === 'double' ? line.size / 3 : line.size
  const eighths = Math.min(THICKEST, Math.max(THINNEST, Math.round(size * EIGHTHS)))
  const space = hasRoom ? Math.min(MOST_ROOM, Math.round(room)) : 0
  return `<w:${side} w:val="${line.kind}" w:sz="${eighths}" w:space="${space}" w:color="${line.colour}"/>`
}

/** The lines of all sides; undefined where a look says nothing of any. */
export function bordersXml(properties: Properties, name: string, hasRoom: boolean): string | undefined {
  const sides = SIDES.map(side => lineXml(properties, side, hasRoom) ?? '').join('')
  return sides ? `<w:${name}>${sides}</w:${name}>` : undefined
}
