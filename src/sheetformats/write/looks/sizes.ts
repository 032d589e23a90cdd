// Sizes as files have them: widths in digits of the standard font, heights in points. Where a workbook came from a file, they are
// written as they stood there, however they were rounded to px.
import { usualHeight, usualWidth } from '../../../workbook/cells'
import type { KeptLooks, SheetModel } from '../../../workbook/workbook'
import { digitWidth, plainUsual, pxToPoints, pxToWidth } from '../../looks/sizes'

export interface SizeWriter {
  width(px: number): string
  height(px: number): string
  /** The attributes that size all lines of a sheet that have no size of their own. */
  usual(sheet: SheetModel): Readonly<Record<string, string>>
}

export function sizeWriter({ named, sizes = {} }: KeptLooks = {}): SizeWriter {
  const font = named?.[0]?.look
  const digit = digitWidth(font?.ff, font?.fs)
  const { widths = {}, heights = {}, usual = {} } = sizes
  const width = (px: number): string => widths[px] ?? String(pxToWidth(px, digit))
  const height = (px: number): string => heights[px] ?? String(pxToPoints(px))
  return {
    width,
    height,
    usual(sheet) {
      const own = sheet.luggage?.attributes?.sheetFormatPr
      if (own?.defaultRowHeight) return own
      const plain = plainUsual(usualWidth(sheet), usualHeight(sheet), digit, font?.fs)
      return usual[JSON.stringify(plain)] ?? plain
    },
  }
}
