// Cutting sides off a picture. Its box shrinks with it, so what is left stays where it is and isn't stretched.
import type { ImageElement } from '../elements'

export type Crop = NonNullable<ImageElement['crop']>

export const NO_CROP: Crop = [0, 0, 0, 0]

export function cropImage(el: ImageElement, [left, top, right, bottom]: Crop): void {
  const [l, t, r, b] = el.crop ?? NO_CROP
  const [w, h] = [el.w / Math.max(0.01, 1 - l - r), el.h / Math.max(0.01, 1 - t - b)]
  const [width, height] = [w * (1 - left - right), h * (1 - top - bottom)]
  // The centre moves along the sides of the picture, which may be mirrored and turned.
  const across = ((left - right - l + r) * w * (el.flipH ? -1 : 1)) / 2
  const down = ((top - bottom - t + b) * h * (el.flipV ? -1 : 1)) / 2
  const angle = ((el.rot ?? 0) * Math.PI) / 180
  const x = el.x + el.w / 2 + across * Math.cos(angle) - down * Math.sin(angle)
  const y = el.y + el.h / 2 + across * Math.sin(angle) + down * Math.cos(angle)
  Object.assign(el, { x: x - width / 2, y: y - height / 2, w: width, h: height })
  if (left || top || right || bottom) el.crop = [left, top, right, bottom]
  else delete el.crop
}

/** Another picture in its place, as wide as before and around the same middle. */
export function replacePicture(el: ImageElement, media: string, size: { w: number; h: number }): void {
  const height = Math.round((el.w * size.h) / size.w)
  el.y += Math.round((el.h - height) / 2)
  el.h = height
  el.media = media
  delete el.crop
  delete el.src
}
