// Typed text as a picture. Made four times as large as it stands on the page, it stays sharp on paper.
import { h } from '../../../shell/ui/dom'
import type { Colour } from '../mark'

export interface TextPicture {
  url: string
  /** In points. */
  width: number
  height: number
}

export const MARK_FONT = 'Arial, "Liberation Sans", Arimo, "Segoe UI", Roboto, "Noto Sans", sans-serif'
export const LINE_HEIGHT = 1.22

const SHARPNESS = 4
/** From the top of a line to its foot, and around the text, in parts of the size. */
const ASCENT = 0.95
export const MARGIN = 0.15

export function textPicture(text: string, size: number, color: Colour): TextPicture {
  const canvas = h('canvas')
  const pen = canvas.getContext('2d')
  if (!pen) throw new Error('No canvas to write on')
  const font = `${SHARPNESS * size}px ${MARK_FONT}`
  const lines = text.split('\n')
  const margin = Math.round(SHARPNESS * MARGIN * size)
  const height = SHARPNESS * LINE_HEIGHT * size
  pen.font = font
  const widest = Math.max(1, ...lines.map(line => pen.measureText(line).width))
  canvas.width = Math.ceil(widest) + 2 * margin
  canvas.height = Math.ceil(height * lines.length) + 2 * margin
  pen.font = font
  pen.fillStyle = color
  for (const [i, line] of lines.entries())
    pen.fillText(line, margin, margin + i * height + SHARPNESS * ASCENT * size)
  return {
    url: canvas.toDataURL('image/png'),
    width: canvas.width / SHARPNESS,
    height: canvas.height / SHARPNESS,
  }
}
