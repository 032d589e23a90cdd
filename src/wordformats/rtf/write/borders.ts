// Lines around paragraphs and cells.
import { lineWidth, type Side } from '../../docx/write/text/borders'
import { hex } from '../../docx/write/text/looks'
import { type Draft, numberOf } from './draft'
import { twipsOf } from './inline'

const SIDES = ['top', 'left', 'bottom', 'right'] as const
const KINDS = new Map([
  ['double', 'db'],
  ['dotted', 'dot'],
  ['dashed', 'dash'],
])

/** What a line looks like; empty where none is drawn. `widthOf` gives its twips. */
export function lineRtf(
  draft: Draft,
  css: CSSStyleDeclaration,
  side: Side,
  widthOf: (kind: string) => number,
): string {
  const line = css.getPropertyValue(`border-${side}-style`)
  const width = line === 'none' || line === 'hidden' ? 0 : widthOf(line)
  if (width <= 0) return ''
  const colour = hex(css.getPropertyValue(`border-${side}-color`)) ?? '000000'
  const own = colour === '000000' ? '' : `\\brdrcf${numberOf(draft.colours, colour)}`
  return `\\brdr${KINDS.get(line) ?? 's'}\\brdrw${width}${own}`
}

const roomOf = (css: CSSStyleDeclaration, side: Side): number =>
  twipsOf(css.getPropertyValue(`padding-${side}`))

export const linesAround = (draft: Draft, block: HTMLElement, css: CSSStyleDeclaration): string =>
  css.borderStyle === 'none'
    ? ''
    : SIDES.map(side => {
        // Of a double line, other programs count one of the two.
        const line = lineRtf(draft, css, side, kind =>
          Math.round((lineWidth(block, css, side) * 20) / (kind === 'double' ? 3 : 1)),
        )
        return line && `\\brdr${side.charAt(0)}${line}\\brsp${roomOf(css, side)}`
      }).join('')

/** How far the text stands from the edge that its indent counts from: lines stand outside of it. */
export const insetOf = (block: HTMLElement, css: CSSStyleDeclaration, side: 'left' | 'right'): number =>
  twipsOf(css.getPropertyValue(`margin-${side}`)) +
  Math.round(lineWidth(block, css, side) * 20) +
  roomOf(css, side)
