// Sizes in the words of a file. The sheet has them in px, which only come near.
import { attr, kid, kids, num } from '../../../office/xml'
import { usualHeight, usualWidth } from '../../../workbook/cells'
import type { CellStyle, KeptSizes, SheetModel } from '../../../workbook/workbook'
import { digitWidth, plainUsual, pxToWidth, widthToPx } from '../../looks/sizes'

const SIZES = /^(?:baseColWidth|defaultColWidth|defaultRowHeight|customHeight|thickTop|thickBottom)$/

/** `heights` are known by the px already. A sheet that sizes its lines in a way of its own keeps that as its luggage. */
export function keptSizes(
  sheets: readonly (readonly [SheetModel, Element | undefined])[],
  heights: Record<string, string>,
  font: Pick<CellStyle, 'ff' | 'fs'> = {},
): KeptSizes | undefined {
  const digit = digitWidth(font.ff, font.fs)
  const widths: Record<string, string> = {}
  const usual: Record<string, Record<string, string>> = {}
  for (const [sheet, root] of sheets) {
    for (const column of kids(kid(root, 'cols'))) {
      const width = num(column, 'width') ?? 0
      const px = widthToPx(width, digit)
      if (width > 0 && pxToWidth(px, digit) !== width) widths[px] ??= String(width)
    }
    const element = kid(root, 'sheetFormatPr')
    if (element && !attr(element, 'defaultRowHeight')) continue
    const own = Object.fromEntries(
      [...(element?.attributes ?? [])].flatMap(({ name, value }) =>
        SIZES.test(name) && /^[\w.]+$/.test(value) ? [[name, value]] : [],
      ),
    )
    const plain = plainUsual(usualWidth(sheet), usualHeight(sheet), digit, font.fs)
    const key = JSON.stringify(plain)
    usual[key] ??= own
    if (own.defaultRowHeight && JSON.stringify(usual[key]) !== JSON.stringify(own))
      sheet.luggage = {
        ...sheet.luggage,
        attributes: {
          ...sheet.luggage?.attributes,
          sheetFormatPr: { ...sheet.luggage?.attributes?.sheetFormatPr, ...own },
        },
      }
    if (JSON.stringify(usual[key]) === key) delete usual[key]
  }
  const found = Object.entries({ widths, heights, usual }).filter(
    ([, words]) => Object.keys(words).length > 0,
  )
  return found.length > 0 ? Object.fromEntries(found) : undefined
}
