// Lines around paragraphs and cells, and the room between them and the text.
import type { ParaProps } from '../../read/parts/properties'
import { px } from '../story'
import { hex } from './looks'

const SIDES = ['top', 'left', 'bottom', 'right'] as const
export type Side = (typeof SIDES)[number]

/** The most that Word takes between text and a line around it, in points. */
const MOST_ROOM = 31

/** The lines around a paragraph, where they aren't those that it has anyway. */
export function bordersOf(block: HTMLElement, css: CSSStyleDeclaration, base: ParaProps = {}): string {
  // One question in place of many.
  const isBare = css.borderStyle === 'none'
  const { bdr = {}, room = {} } = base
  let isGiven = true
  const borders = SIDES.map(side => {
    const border = isBare ? '' : borderAt(block, css, side)
    const given = givenLine(bdr[side])
    if (border !== given) isGiven = false
    if (!border) return given && `<w:${side} w:val="nil"/>`
    const space = Math.max(
      1,
      Math.min(MOST_ROOM, Math.round(px(css.getPropertyValue(`padding-${side}`)) * 0.75)),
    )
    if (space !== Math.min(MOST_ROOM, room[side] || 1)) isGiven = false
    return `<w:${side} ${border} w:space="${space}"/>`
  }).join('')
  return isGiven ? '' : `<w:pBdr>${borders}</w:pBdr>`
}

const LINES = new Set(['double', 'dotted', 'dashed'])

/** The attributes of a border; empty where there is none. */
export function borderAt(element: HTMLElement, css: CSSStyleDeclaration, side: Side): string {
  const line = css.getPropertyValue(`border-${side}-style`)
  const points = lineWidth(element, css, side)
  if (!line || line === 'none' || line === 'hidden' || points <= 0) return ''
  return lineXml(line, points, hex(css.getPropertyValue(`border-${side}-color`)))
}

/** In points. The page draws lines in whole pixels, but knows how wide they are meant to be. */
export function lineWidth({ style }: HTMLElement, css: CSSStyleDeclaration, side: Side): number {
  const drawn = px(css.getPropertyValue(`border-${side}-width`)) * 0.75
  const own = drawn > 0 ? style.getPropertyValue(`border-${side}-width`) : ''
  return own.endsWith('pt') ? Number.parseFloat(own) : drawn
}

function lineXml(line: string, points: number, color = '000000'): string {
  // Of a double line, other programs count one of the two.
  const eighths = Math.min(96, Math.max(2, Math.round((line === 'double' ? points / 3 : points) * 8)))
  return `w:val="${LINES.has(line) ? line : 'single'}" w:sz="${eighths}" w:color="${color}"`
}

/** The same for a line as the reader gives it, such as "0.5pt solid #000000". */
export function givenLine(css: string | undefined): string {
  const [width = '', line = '', color = ''] = css?.split(' ') ?? []
  return line ? lineXml(line, Number.parseFloat(width), color.slice(1).toUpperCase()) : ''
}
