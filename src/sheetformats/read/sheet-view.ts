// How a sheet is looked at and what may be changed in it, as the XML around its cells says.
import { attr, find, kid, kids, num } from '../../office/xml'
import type { Luggage } from '../../workbook/luggage/luggage'
import type { SheetModel } from '../../workbook/workbook'
import type { LineFormat } from '../looks/line-looks'
import type { ColorReader } from './looks/colors'
import { rawXml } from './luggage/raw-xml'
import { writtenXml } from './written-xml'

/** The formats of whole columns. */
export const columnFormats = (root: Element | undefined): LineFormat[] =>
  kids(kid(root, 'cols')).map(column => ({
    first: (num(column, 'min') ?? 0) - 1,
    last: (num(column, 'max') ?? 0) - 1,
    format: num(column, 'style') ?? 0,
  }))

const is = (element: Element | undefined, name: string, ...values: string[]): boolean =>
  values.includes(attr(element, name) ?? '')

/** What the colour of its tab is called, where it has more of a name than its parts. */
export function readTab({ tab }: SheetModel, root: Element | undefined): Pick<Luggage, 'tab'> {
  const said = kid(kid(root, 'sheetPr'), 'tabColor')
  return tab && said && !attr(said, 'rgb') ? { tab: { of: tab, xml: rawXml(said) } } : {}
}

export function readView(sheet: SheetModel, root: Element | undefined, color: ColorReader): void {
  const view = find(kid(root, 'sheetViews'), 'sheetView')
  const pane = kid(view, 'pane')
  if (attr(pane, 'state')?.includes('frozen')) {
    sheet.freezeR = Math.trunc(num(pane, 'ySplit') ?? 0)
    sheet.freezeC = Math.trunc(num(pane, 'xSplit') ?? 0)
  }
  if (is(view, 'showGridLines', '0', 'false')) sheet.gridOff = true
  const tab = color(kid(kid(root, 'sheetPr'), 'tabColor'))
  if (tab) sheet.tab = tab

  const protection = kid(root, 'sheetProtection')
  if (protection && is(protection, 'sheet', '1', 'true'))
    sheet.protect = { on: true, raw: writtenXml(protection) }
  const ranges = kid(root, 'protectedRanges')
  if (ranges) sheet.protRanges = writtenXml(ranges)
}
