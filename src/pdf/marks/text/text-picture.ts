// Typed text as a picture. Made four times as large as it stands on the page, it stays sharp on paper.
import { h } from '../../../shell/base/dom'
import { TEXT_FONT } from '../../fonts/text-fonts'
import type { Colour } from '../../screen/mark'
import { ASCENT, LINE_HEIGHT, MARGIN } from '../drawing/text-lines'

export interface TextPicture {
  url: string
  /** In points. */
  width: number
  height: number
}

export const MARK_FONT = `"${TEXT_FONT}", Arial, "Liberation Sans", "Segoe UI", Roboto, "Noto Sans", sans-serif`

const SHARPNESS = 4

/** Breaks lines that are longer than the room for them, in points: what lies beside the page is lost. */
export function brokenAt(text: string, size: number, room: number): string {
  const pen = h('canvas').getContext('2d')
  if (!pen) return text
  Object.assign(pen, { font: `${size}px ${MARK_FONT}`, fontKerning: 'none' })
  const fits = (line: string) => pen.measureText(line).width <= room - 2 * MARGIN * size
  return text
    .split('\n')
    .flatMap(paragraph => {
      const lines: string[] = []
      let line = ''
      for (const word of paragraph.split(/(?<= )/)) {
        if (line && !fits((line + word).trimEnd())) {
          lines.push(line.trimEnd())
          line = ''
        }
        line += word
        // A word without any place to break it.
        while (!fits(line.trimEnd()) && line.length > 1) {
          let end = line.length - 1
          while (end > 1 && !fits(line.slice(0, end))) end--
          lines.push(line.slice(0, end))
          line = line.slice(end)
        }
      }
      return [...lines, line]
    })
    .join('\n')
}

export function textPicture(text: string, size: number, color: Colour): TextPicture {
  const canvas = h('canvas')
  const pen = canvas.getContext('2d')
  if (!pen) throw new Error('No canvas to write on')
  const font = `${SHARPNESS * size}px ${MARK_FONT}`
  const lines = text.split('\n')
  const margin = Math.round(SHARPNESS * MARGIN * size)
  const height = SHARPNESS * LINE_HEIGHT * size
  Object.assign(pen, { font, fontKerning: 'none' })
  const widest = Math.max(1, ...lines.map(line => pen.measureText(line).width))
  canvas.width = Math.ceil(widest) + 2 * margin
  canvas.height = Math.ceil(height * lines.length) + 2 * margin
  // The file has the letters at their plain widths.
  Object.assign(pen, { font, fontKerning: 'none', fillStyle: color })
  for (const [i, line] of lines.entries())
    pen.fillText(line, margin, margin + i * height + SHARPNESS * ASCENT * size)
  return {
    url: canvas.toDataURL('image/png'),
    width: canvas.width / SHARPNESS,
    height: canvas.height / SHARPNESS,
  }
}
