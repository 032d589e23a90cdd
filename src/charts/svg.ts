// The pieces of a drawing as SVG text, and the look that all of them share.
import { xmlText } from '../office/xml-text'

export interface ChartStyle {
  palette: readonly string[]
  /** A CSS list of fonts. */
  font: string
  /** Of texts and of the base line. */
  color: string
  grid: string
  /** The colour under the chart. */
  ground: string
  /** The size of plain texts in px; everything else follows it. */
  size: number
  /** A value as a label; beside an axis it has to differ from the next one, a step away. */
  valueText(value: number, step?: number): string
}

export interface Area {
  left: number
  top: number
  right: number
  bottom: number
}

export const px = (value: number): string => String(Math.round(value * 10) / 10)

export interface TextLook {
  anchor?: 'start' | 'middle' | 'end'
  color?: string
  bold?: boolean
  size?: number
}

/** Lines of text; the first stands on the base line at y. */
export function textSvg(
  lines: string | readonly string[],
  x: number,
  y: number,
  look: TextLook & { lineSize: number },
): string {
  const { anchor, color, bold, size, lineSize } = look
  const style = [
    anchor && anchor !== 'start' && ` text-anchor="${anchor}"`,
    color && ` fill="${color}"`,
    bold && ' font-weight="700"',
    size && ` font-size="${px(size)}"`,
  ]
  return [lines]
    .flat()
    .map(
      (line, at) =>
        `<text x="${px(x)}" y="${px(y + at * lineSize)}"${style.map(part => part || '').join('')}>${xmlText(line)}</text>`,
    )
    .join('')
}

export const rectSvg = (x: number, y: number, w: number, h: number, color: string): string =>
  `<rect x="${px(x)}" y="${px(y)}" width="${px(Math.max(0.5, w))}" height="${px(Math.max(0.5, h))}" fill="${color}"/>`

export const lineSvg = (x1: number, y1: number, x2: number, y2: number, color: string, opacity = 1): string =>
  `<line x1="${px(x1)}" y1="${px(y1)}" x2="${px(x2)}" y2="${px(y2)}" stroke="${color}"${opacity < 1 ? ` stroke-opacity="${opacity}"` : ''}/>`
