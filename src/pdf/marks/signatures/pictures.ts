// Pictures that are placed on pages: made small enough to be kept, with the paper taken away where that is wanted.
import { withPicture } from '../../../editor/picture-files'
import { h } from '../../../shell/base/dom'
import { clearPaper, inkBox } from './clean-paper'

export interface Picture {
  /** A data URL. */
  url: string
  /** In pixels. */
  width: number
  height: number
}

export const PICTURE_TYPES = 'image/png,image/jpeg,image/webp'
const LONGEST = 1200

/** Undefined when the file is no picture. */
export const loadPicture = (file: Blob, withoutPaper: boolean): Promise<Picture | undefined> =>
  withPicture(file, picture => {
    const { naturalWidth, naturalHeight } = picture
    const scale = Math.min(1, LONGEST / Math.max(naturalWidth, naturalHeight))
    const width = Math.max(1, Math.round(naturalWidth * scale))
    const height = Math.max(1, Math.round(naturalHeight * scale))
    const canvas = h('canvas', { width, height })
    const pen = penOf(canvas)
    pen.drawImage(picture, 0, 0, width, height)
    if (!withoutPaper) return pictureOf(canvas)
    const pixels = pen.getImageData(0, 0, width, height)
    clearPaper(pixels)
    pen.putImageData(pixels, 0, 0)
    return trimmed(canvas) ?? pictureOf(canvas)
  })

/** Without its empty margins; undefined when nothing can be seen on it. */
export function trimmed(canvas: HTMLCanvasElement): Picture | undefined {
  const box = inkBox(penOf(canvas).getImageData(0, 0, canvas.width, canvas.height))
  if (!box) return undefined
  const { left, top, width, height } = box
  const cut = h('canvas', { width, height })
  penOf(cut).drawImage(canvas, -left, -top)
  return pictureOf(cut)
}

const pictureOf = (canvas: HTMLCanvasElement): Picture => ({
  url: canvas.toDataURL('image/png'),
  width: canvas.width,
  height: canvas.height,
})

export function penOf(canvas: HTMLCanvasElement): CanvasRenderingContext2D {
  const pen = canvas.getContext('2d', { willReadFrequently: true })
  if (!pen) throw new Error('No canvas to draw on')
  return pen
}
