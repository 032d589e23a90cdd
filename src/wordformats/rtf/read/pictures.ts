// Pictures stand in a file as hexadecimal digits or as plain bytes, with their size in words before them.
import { bitmapFile } from '../../../office/metafiles/canvas'
import { toBase64 } from '../../../office/pictures/pictures'
import { pictureAddress } from '../../../office/pictures/shown-pictures'
import { short } from '../../docx/read/css'
import type { ShapeFrame } from './reading'
import { hexDigit } from './scan'

export interface Picture {
  /** Bitmaps stand without the head of a file. Other formats are left out. */
  type?: 'png' | 'jpeg' | 'drawing' | 'bitmap'
  /** In twips, and percent. */
  width?: number
  height?: number
  scaleX: number
  scaleY: number
  /** Cut away at the left, top, right and bottom, in twips. */
  readonly crop: [number, number, number, number]
  /** Places of its digits, or of its bytes. */
  readonly digits: [from: number, to: number][]
  binary?: Uint8Array
}

export const startPicture = (): Picture => ({ scaleX: 100, scaleY: 100, crop: [0, 0, 0, 0], digits: [] })

/** Fewer digits are no picture. */
const FEWEST_DIGITS = 16

/** Text flows around shapes that are set so; those further to the right than this stand at its right. */
const [SQUARE, TIGHT] = [2, 4]
const MIDDLE = 3750

function floatOf({ left, wrap }: ShapeFrame): string[] {
  if (wrap !== SQUARE && wrap !== TIGHT) return []
  return left > MIDDLE ? ['float:right', 'margin:2pt 0 4pt 9pt'] : ['float:left', 'margin:2pt 9pt 4pt 0']
}

/** `frame` is the shape that holds the picture, if it isn't in the line. */
export function pictureHtml(bytes: Uint8Array, picture: Picture, frame?: ShapeFrame): string | undefined {
  const address = addressOf(picture.binary ?? fromDigits(bytes, picture.digits), picture.type)
  if (!address) return undefined
  const { crop, scaleX, scaleY } = picture
  const { width = frame ? frame.right - frame.left : 0, height = frame ? frame.bottom - frame.top : 0 } =
    picture
  const [left, top, right, bottom] = crop
  const side = (goal: number, cut: number, scale: number) => Math.round(((goal - cut) * scale) / 100 / 15)
  const [shownWidth, shownHeight] = [side(width, left + right, scaleX), side(height, top + bottom, scaleY)]
  const css: string[] = []
  if (shownWidth > 0) css.push(`width:${shownWidth}px`)
  if (shownWidth > 0 && shownHeight > 0) css.push(`height:${shownHeight}px`)
  if (frame) css.push(...floatOf(frame))
  let cut = ''
  if (width > 0 && height > 0 && crop.some(part => part > 0)) {
    const parts = [left / width, top / height, right / width, bottom / height].map(part =>
      short(Math.max(0, part * 100)),
    )
    cut = ` data-crop="${parts.join(',')}"`
    css.push(
      `object-view-box:inset(${[parts[1], parts[2], parts[3], parts[0]].map(part => `${part}%`).join(' ')})`,
    )
  }
  const style = css.length > 0 ? ` style="${css.join(';')}"` : ''
  return `<img src="${address}"${cut}${style}>`
}

function addressOf(data: Uint8Array, type: Picture['type']): string | undefined {
  if (!type || data.length * 2 <= FEWEST_DIGITS) return undefined
  if (type === 'png' || type === 'jpeg') return `data:image/${type};base64,${toBase64(data)}`
  const file = type === 'bitmap' ? bitmapFile(data) : data
  return file && pictureAddress(file)
}

function fromDigits(bytes: Uint8Array, digits: Picture['digits']): Uint8Array {
  const data = new Uint8Array(digits.reduce((sum, [from, to]) => sum + to - from, 0) >> 1)
  let at = 0
  let high = -1
  for (const [from, to] of digits)
    for (let place = from; place < to; place++) {
      const digit = hexDigit(bytes[place])
      if (digit < 0) continue
      if (high < 0) high = digit
      else {
        data[at++] = high * 16 + digit
        high = -1
      }
    }
  return data.subarray(0, at)
}
