// Typed text as a picture. Made four times as large as it stands on the page, it stays sharp on paper.
import { h } from '../../../shell/ui/dom'
import { TEXT_FONT } from '../../fonts/text-fonts'
import { ASCENT, LINE_HEIGHT, MARGIN } from '../drawing/text-lines'
import type { Colour } from '../mark'

export interface TextPicture {
  url: string
  /** In points. */
  width: number
  height: number
}

export const MARK_FONT = `"${TEXT_FONT}", Arial, "Liberation Sans", "Segoe UI", Roboto, "Noto Sans", sans-serif`

const SHARPNESS = 4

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
