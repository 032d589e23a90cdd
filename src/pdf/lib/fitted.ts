// Where the picture of an annotation goes: its own box, turned by its matrix, is fitted into the rectangle on the page.
import type { PDFDict, PDFObject, PDFRef, Writer } from './writer'

export interface Appearance {
  ref: PDFRef
  dict: PDFDict
}

export function numbersOf({ PDFArray, PDFNumber }: Writer, from: PDFObject | undefined): number[] {
  if (!(from instanceof PDFArray)) return []
  return Array.from({ length: from.size() }, (_, i) => {
    const value = from.lookup(i)
    return value instanceof PDFNumber ? value.asNumber() : 0
  })
}

/** The matrix that does it, as numbers of an operator; undefined for a picture without any size. */
export function fitted(writer: Writer, { dict }: Appearance, rect: readonly number[]): string | undefined {
  const { PDFName } = writer
  const [x1 = 0, y1 = 0, x2 = 0, y2 = 0] = numbersOf(writer, dict.lookup(PDFName.of('BBox')))
  const matrix = numbersOf(writer, dict.lookup(PDFName.of('Matrix')))
  const [a = 1, b = 0, c = 0, d = 1, e = 0, f = 0] = matrix
  const corners = [
    [x1, y1],
    [x2, y1],
    [x1, y2],
    [x2, y2],
  ].map(([x = 0, y = 0]) => [a * x + c * y + e, b * x + d * y + f] as const)
  const [xs, ys] = [corners.map(([x]) => x), corners.map(([, y]) => y)]
  const [left, bottom] = [Math.min(...xs), Math.min(...ys)]
  const [width, height] = [Math.max(...xs) - left, Math.max(...ys) - bottom]
  if (width === 0 || height === 0) return undefined
  const [rx1 = 0, ry1 = 0, rx2 = 0, ry2 = 0] = rect
  const [sx, sy] = [Math.abs(rx2 - rx1) / width, Math.abs(ry2 - ry1) / height]
  return numbers(sx, 0, 0, sy, Math.min(rx1, rx2) - left * sx, Math.min(ry1, ry2) - bottom * sy)
}

/** What stays upright on a turned page hangs from its upper left corner. */
export function uprightOn(turn: number, rect: readonly number[]): string {
  if (turn % 360 === 0) return ''
  const [x1 = 0, y1 = 0, x2 = 0, y2 = 0] = rect
  const [x, y] = [Math.min(x1, x2), Math.max(y1, y2)]
  const angle = (turn * Math.PI) / 180
  const [cos, sin] = [Math.round(Math.cos(angle)), Math.round(Math.sin(angle))]
  return `${numbers(cos, sin, -sin, cos, x - cos * x + sin * y, y - sin * x - cos * y)} cm `
}

const numbers = (...values: readonly number[]): string =>
  values.map(value => Number(value.toFixed(4))).join(' ')
