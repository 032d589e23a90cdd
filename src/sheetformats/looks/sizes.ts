// Column widths and row heights. Files count widths in digits of the workbook's own standard font, with some pixels
// around them, and heights in points. What is written has the font whose digits take 7 px.

import { DEFAULT_HEIGHT } from '../../workbook/cells'

/** The width of a digit as a part of the font's size. Others are about as wide as Calibri's. */
const DIGITS: Readonly<Record<string, number>> = {
  arial: 0.556,
  helvetica: 0.556,
  'liberation sans': 0.556,
  'microsoft sans serif': 0.556,
  'arial cyr': 0.556,

  'times new roman': 0.5,
  'times new roman cyr': 0.5,
  'liberation serif': 0.5,
  calibri: 0.507,
  cambria: 0.554,

  'courier new': 0.6,
  consolas: 0.55,
  verdana: 0.636,
  tahoma: 0.546,
  'segoe ui': 0.539,
  'aptos narrow': 0.5,
}

/** The px that a digit takes in a font of so many points. */
export const digitWidth = (font = 'Calibri', points = 11): number =>
  Math.max(1, Math.round((DIGITS[font.toLowerCase()] ?? 0.507) * points * (4 / 3)))

export const widthToPx = (width: number, digit = 7): number =>
  Math.trunc(digit * width + (Math.trunc(128 / digit) / 256) * digit)
export const pxToWidth = (px: number, digit = 7): number => Math.trunc((px / digit) * 256) / 256

/** About as high as programs make a row for a line of so many points. */
const lineToPx = (points: number): number => Math.round(points * 1.56) + 2

/** How the suite says the sizes of lines that have none of their own. `points` are those of the standard font. */
export function plainUsual(
  width: number,
  height: number,
  digit: number,
  points = 11,
): Record<string, string> {
  const isUsual = height === DEFAULT_HEIGHT
  return {
    baseColWidth: '10',
    defaultColWidth: String(pxToWidth(width, digit)),
    defaultRowHeight: isUsual ? '15' : String(pxToPoints(height)),
    // Else programs would go by the font.
    ...(!isUsual && Math.abs(height - lineToPx(points)) > 1 && { customHeight: '1' }),
  }
}

export const pointsToPx = (points: number): number => Math.round((points * 4) / 3)
export const pxToPoints = (px: number): number => px * 0.75
