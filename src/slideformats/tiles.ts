// Pictures that are laid side by side until a place is full. The deck stretches pictures, so it gets one that shows all of
// them.
import { xmlText } from '../office/xml-text'

interface Size {
  w: number
  h: number
}

/** More can't be told apart, and would take long to draw. */
const LEAST_TILE = 4

/** The picture itself when one is enough. */
export function tiled(address: string, tile: Size, area: Size): string {
  if (!(tile.w >= LEAST_TILE && tile.h >= LEAST_TILE) || (tile.w >= area.w && tile.h >= area.h))
    return address
  const sides = ({ w, h }: Size) =>
    `width="${Math.round(w * 100) / 100}" height="${Math.round(h * 100) / 100}"`
  const image = `<image href="${xmlText(address)}" ${sides(tile)} preserveAspectRatio="none"/>`
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" ${sides(area)}><pattern id="t" patternUnits="userSpaceOnUse" ${sides(tile)}>${image}</pattern><rect ${sides(area)} fill="url(#t)"/></svg>`
  return `data:image/svg+xml;base64,${btoa(svg)}`
}
