// How a sheet is looked at and what may be changed in it: frozen panes, grid lines, the tab's colour, protection.
import { addr } from '../../formula/addresses'
import type { SheetModel } from '../../workbook/workbook'
import { argb } from '../looks/argb'
import { SPLIT } from '../read/luggage/sheet-luggage'
import type { SheetElements } from '../sheet-elements'
import { withAttributes } from './luggage/attributes'

export function viewElements(sheet: SheetModel, isActive: boolean, fitsPages: boolean): SheetElements {
  const { gridOff, tab, protect, protRanges, luggage } = sheet
  const { outlinePr: outline, pageSetUpPr: pages } = luggage?.attributes ?? {}
  const view = `<sheetView${gridOff ? ' showGridLines="0"' : ''}${isActive ? ' tabSelected="1"' : ''} workbookViewId="0"`
  const pane = paneXml(sheet) || luggage?.elements?.[SPLIT]
  const properties = [
    tab && `<tabColor rgb="${argb(tab)}"/>`,
    outline && withAttributes('<outlinePr/>', 'outlinePr', outline),
    (fitsPages || pages) &&
      withAttributes(`<pageSetUpPr${fitsPages ? ' fitToPage="1"' : ''}/>`, 'pageSetUpPr', pages),
  ].filter(Boolean)
  return {
    sheetPr: properties.length > 0 ? `<sheetPr>${properties.join('')}</sheetPr>` : undefined,
    sheetViews: `<sheetViews>${pane ? `${view}>${pane}</sheetView>` : `${view}/>`}</sheetViews>`,
    sheetProtection: protect?.on
      ? (protect.raw ?? '<sheetProtection sheet="1" objects="1" scenarios="1"/>')
      : undefined,
    protectedRanges: protRanges,
  }
}

function paneXml({ freezeR, freezeC }: SheetModel): string {
  if (!freezeR && !freezeC) return ''
  const pane = freezeR && freezeC ? 'bottomRight' : freezeR ? 'bottomLeft' : 'topRight'
  const split = `${freezeC ? ` xSplit="${freezeC}"` : ''}${freezeR ? ` ySplit="${freezeR}"` : ''}`
  return `<pane${split} topLeftCell="${addr(freezeR, freezeC)}" activePane="${pane}" state="frozen"/><selection pane="${pane}"/>`
}
