// The picture of an office stamp: a double frame around a word, with lines below it.
import type { Colour } from '../screen/mark'

export interface StampPicture {
  url: string
  /** In points. */
  width: number
  height: number
}

/** The picture is four times finer than its size says. */
const FINE = 4
const FAMILY = 'Arial, "Segoe UI", Roboto, sans-serif'
const [TITLE, LINE] = [`700 18px ${FAMILY}`, `600 9px ${FAMILY}`]

export function stampPicture(title: string, color: Colour, lines: readonly string[]): StampPicture {
  const canvas = document.createElement('canvas')
  const pen = canvas.getContext('2d')
  if (!pen) throw new Error('No pictures can be drawn')
  // Leaves its font set on the pen, so the font has to be set again before anything is drawn.
  const widthOf = (text: string, font: string) => {
    pen.font = font
    return pen.measureText(text).width
  }
  // The widest of the title and the lines decides, so no text runs into the frame.
  const inside = Math.max(0, widthOf(title, TITLE), ...lines.map(line => widthOf(line, LINE)))
  // Giving a canvas its size resets the pen. Scale, colours and alignment must therefore be set
  // after these two lines.
  canvas.width = Math.ceil((inside + 2 * 12) * FINE)
  // With two lines this is 16 + 18 + 24 + 2 = 60 points, so 240 pixels; without lines it is 34
  // points.
  canvas.height = Math.ceil((2 * 8 + 18 + 12 * lines.length + (lines.length > 0 ? 2 : 0)) * FINE)
  // Taken back from the rounded pixels, so that the size told matches the picture exactly.
  const [width, height] = [canvas.width / FINE, canvas.height / FINE]
  pen.scale(FINE, FINE)
  Object.assign(pen, { globalAlpha: 0.92, strokeStyle: color, fillStyle: color, textAlign: 'center' })
  for (const [thick, inset, corner] of [
    [2.4, 1.6, 6],
    [0.8, 4.6, 4],
  ] as const) {
    pen.lineWidth = thick
    pen.beginPath()
    pen.roundRect(inset, inset, width - 2 * inset, height - 2 * inset, corner)
    pen.stroke()
  }
  pen.font = TITLE
  pen.fillText(title, width / 2, 23)
  pen.font = LINE
  // Baselines 12 points apart: the first line stands at 37, the second at 49.
  for (const [at, line] of lines.entries()) pen.fillText(line, width / 2, 25 + 12 * (at + 1))
  return { url: canvas.toDataURL('image/png'), width, height }
}
