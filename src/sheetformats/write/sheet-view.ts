// How a sheet is looked at and what may be changed in it: frozen panes, grid lines, the tab's colour, protection.
import { addr, parseAddr } from '../../formula/addresses'
import type { SheetModel } from '../../workbook/workbook'
import { argb } from '../looks/argb'
import { FROZEN, SELECTED, SPLIT } from '../read/luggage/sheet-luggage'
import type { SheetElements } from '../sheet-elements'
import { withAttributes } from './luggage/attributes'

/**
 * Keys with nothing to write stay undefined, and writeSheet spreads the result into its own
 * elements. fitsPages puts fitToPage on pageSetUpPr even when no such attributes were kept from
 * the file.
 */
export function viewElements(sheet: SheetModel, isActive: boolean, fitsPages: boolean): SheetElements {
  const { gridOff, protect, protRanges, luggage } = sheet
  const { outlinePr: outline, pageSetUpPr: pages } = luggage?.attributes ?? {}
  const view = `<sheetView${gridOff ? ' showGridLines="0"' : ''}${isActive ? ' tabSelected="1"' : ''} workbookViewId="0"`
  // Frozen panes win over a split kept from the file, which goes in only when nothing is frozen.
  // The pane has to stand before the selections, as the format orders them.
  const inside = (paneXml(sheet) || (luggage?.elements?.[SPLIT] ?? '')) + selectionsXml(sheet)
  const properties = [
    tabXml(sheet),
    outline && withAttributes('<outlinePr/>', 'outlinePr', outline),
    (fitsPages || pages) &&
      withAttributes(`<pageSetUpPr${fitsPages ? ' fitToPage="1"' : ''}/>`, 'pageSetUpPr', pages),
  ].filter(Boolean)
  return {
    sheetPr: properties.length > 0 ? `<sheetPr>${properties.join('')}</sheetPr>` : undefined,
    sheetViews: `<sheetViews>${inside ? `${view}>${inside}</sheetView>` : `${view}/>`}</sheetViews>`,
    sheetProtection: protect?.on
      ? (protect.raw ?? '<sheetProtection sheet="1" objects="1" scenarios="1"/>')
      : undefined,
    protectedRanges: protRanges,
  }
}

/**
 * The file's own colour element goes back while the colour is still the one it was kept for; any
 * other colour is written as plain rgb.
 */
export const tabXml = ({ tab, luggage }: SheetModel): string | undefined =>
  tab && (luggage?.tab?.of === tab ? luggage.tab.xml : `<tabColor rgb="${argb(tab)}"/>`)

/** The panes into which frozen rows and columns part a sheet, the one that scrolls last. */
const panesOf = ({ freezeR, freezeC }: SheetModel): readonly string[] => [
  ...(freezeC ? ['topRight'] : []),
  ...(freezeR ? ['bottomLeft'] : []),
  ...(freezeR && freezeC ? ['bottomRight'] : []),
]

function paneXml(sheet: SheetModel): string {
  const { freezeR, freezeC, luggage } = sheet
  const pane = panesOf(sheet).at(-1)
  if (!pane) return ''
  const split = `${freezeC ? ` xSplit="${freezeC}"` : ''}${freezeR ? ` ySplit="${freezeR}"` : ''}`
  const scrolled = parseAddr(/\stopLeftCell="(\w+)"/.exec(luggage?.elements?.[FROZEN] ?? '')?.[1] ?? '')
  // The kept scroll position counts, but never above or left of the freeze. With one frozen row
  // and a kept topLeftCell of A20 the pane starts at A20; with 25 frozen rows it starts at A26.
  const first = addr(Math.max(freezeR, scrolled?.r ?? 0), Math.max(freezeC, scrolled?.c ?? 0))
  return `<pane${split} topLeftCell="${first}" activePane="${pane}" state="frozen"/>`
}

/** What was selected in the file, in the panes that are there now. */
function selectionsXml(sheet: SheetModel): string {
  const { [SELECTED]: selected = '', [SPLIT]: split } = sheet.luggage?.elements ?? {}
  const panes = panesOf(sheet)
  const active = panes.at(-1)
  const paneOf = (selection: string) => /\spane="(\w+)"/.exec(selection)?.[1] ?? 'topLeft'
  // With frozen panes, only selections of panes that panesOf names stay, so those of topLeft go.
  // With a split all stay; with neither, only those of topLeft, which is also what a selection
  // without a pane means.
  const fitting = (selected.match(/<selection\b[^>]*>/g) ?? []).filter(selection =>
    active ? panes.includes(paneOf(selection)) : split || paneOf(selection) === 'topLeft',
  )
  // The pane that paneXml names as active gets a bare selection when none from the file belongs to
  // it.
  const isSaid = !active || fitting.some(selection => paneOf(selection) === active)
  return fitting.join('') + (isSaid ? '' : `<selection pane="${active}"/>`)
}
