// Pictures that fill a place in another way than the deck, which stretches them and turns them with their place: it gets a
// drawing that shows the same.
import { xmlText } from '../office/xml-text'

interface Size {
  w: number
  h: number
}
interface Point {
  x: number
  y: number
}

/** More can't be told apart, and would take long to draw. */
const LEAST_TILE = 4

/** How much red, green and blue add to the brightness. */
const BRIGHTNESS = [0.2126, 0.7152, 0.0722]

const hundredth = (value: number): number => Math.round(value * 100) / 100
const sides = ({ w, h }: Size): string => `width="${hundredth(w)}" height="${hundredth(h)}"`
const at = ({ x, y }: Point): string => `x="${hundredth(x)}" y="${hundredth(y)}"`
const image = (address: string, attributes: string): string =>
  `<image href="${xmlText(address)}" ${attributes} preserveAspectRatio="none"/>`
const drawing = (size: Size, content: string): string =>
  `data:image/svg+xml;base64,${btoa(`<svg xmlns="http://www.w3.org/2000/svg" ${sides(size)}>${content}</svg>`)}`

/** The picture side by side until the area is full, one of them at `start`. Of a large one only a part is seen. */
export function tiled(address: string, tile: Size, area: Size, start: Point = { x: 0, y: 0 }): string {
  const isWhole = Math.abs(tile.w - area.w) < 1 && Math.abs(tile.h - area.h) < 1
  if (!(tile.w >= LEAST_TILE && tile.h >= LEAST_TILE) || isWhole) return address
  return drawing(
    area,
    `<pattern id="t" patternUnits="userSpaceOnUse" ${at(start)} ${sides(tile)}>${image(address, sides(tile))}</pattern><rect ${sides(area)} fill="url(#t)"/>`,
  )
}

/** The picture in two colours and what lies between them: one for its darkest parts, one for its brightest. */
export function toned(address: string, size: Size, dark: string, bright: string): string {
  const rows = [1, 3, 5].map(at => {
    const [low = 0, high = 0] = [dark, bright].map(
      color => Number.parseInt(color.slice(at, at + 2), 16) / 255,
    )
    return [...BRIGHTNESS.map(share => share * (high - low)), 0, low]
  })
  const matrix = [...rows.flat(), 0, 0, 0, 1, 0].map(value => Number(value.toFixed(4))).join(' ')
  return drawing(
    size,
    `<filter id="f" x="0" y="0" width="1" height="1" color-interpolation-filters="sRGB"><feColorMatrix values="${matrix}"/></filter><g filter="url(#f)">${image(address, sides(size))}</g>`,
  )
}

/** What a place covers that is turned about its middle. */
export function covered({ w, h }: Size, degrees: number): Size {
  const angle = (degrees * Math.PI) / 180
  const [along, across] = [Math.abs(Math.cos(angle)), Math.abs(Math.sin(angle))]
  return { w: w * along + h * across, h: w * across + h * along }
}

/** The picture stretched over all that a turned place covers, and upright there. */
export function upright(address: string, place: Size, degrees: number): string {
  const all = covered(place, degrees)
  const start = { x: (place.w - all.w) / 2, y: (place.h - all.h) / 2 }
  const turn = [-degrees, place.w / 2, place.h / 2].map(hundredth).join(' ')
  return drawing(place, image(address, `${at(start)} ${sides(all)} transform="rotate(${turn})"`))
}
