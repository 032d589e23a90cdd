// How a sheet is printed, from the XML around its cells and two names that programs keep for it.
import { colName, MAXR } from '../../formula/addresses'
import { refsIn } from '../../formula/rewriting/names'
import { attr, kid, num } from '../../office/xml'
import { areaText } from '../../workbook/areas/areas'
import type { Luggage } from '../../workbook/luggage/luggage'
import { splitPageTexts } from '../../workbook/print/page-texts'
import type { PageTexts, SheetPrintSettings } from '../../workbook/tool-records'
import { isOn } from './flags'

/** What `names` says of print areas and repeated rows, by the place of the sheet. */
export type PrintNames = ReadonlyMap<string, string>

export function printNames(workbook: Element | undefined): PrintNames {
  const found = new Map<string, string>()
  for (const name of kid(workbook, 'definedNames')?.children ?? []) {
    const kind = /^(?:_xlnm\.)?(Print_Area|Print_Titles)$/i.exec(attr(name, 'name') ?? '')?.[1]
    const sheet = attr(name, 'localSheetId')
    if (kind && sheet) found.set(`${kind.toLowerCase()}:${sheet}`, name.textContent ?? '')
  }
  return found
}

/** Undefined when the file says nothing that every empty sheet doesn't say. */
export function readPrint(
  root: Element | undefined,
  names: PrintNames,
  index: number,
): SheetPrintSettings | undefined {
  const [setup, options] = [kid(root, 'pageSetup'), kid(root, 'printOptions')]
  const [paper, scale] = [num(setup, 'paperSize'), num(setup, 'scale')]
  const orientation = attr(setup, 'orientation')
  const fit = isOn(kid(kid(root, 'sheetPr'), 'pageSetUpPr'), 'fitToPage')
  const texts = kid(root, 'headerFooter')
  const [header, footer] = [pageTexts(texts, 'oddHeader'), pageTexts(texts, 'oddFooter')]
  const said: SheetPrintSettings = {
    ...((orientation === 'landscape' || orientation === 'portrait') && { land: orientation === 'landscape' }),
    ...(paper && paper !== 9 && { paper }),
    ...(fit && { fit, fitW: num(setup, 'fitToWidth') ?? 1, fitH: num(setup, 'fitToHeight') ?? 1 }),
    ...(!fit && scale && scale !== 100 && { scale }),
    ...printPlaces(names.get(`print_area:${index}`), names.get(`print_titles:${index}`)),
    ...(header && { header }),
    ...(footer && { footer }),
    ...(isOn(options, 'gridLines') && { grid: true }),
    ...(isOn(options, 'horizontalCentered') && { hc: true }),
    ...(isOn(options, 'headings') && { heads: true }),
  }
  const margins = marginsOf(kid(root, 'pageMargins'))
  const usual = !margins || Object.entries(USUAL).every(([side, inches]) => margins[side as Side] === inches)
  if (usual && Object.keys(said).length === 0) return undefined
  return { ...said, ...(margins && { margins }) }
}

/** Every new sheet of the most common program has these. */
const USUAL = { left: 0.7, right: 0.7, top: 0.75, bottom: 0.75, header: 0.3, footer: 0.3 }
type Side = keyof typeof USUAL

function marginsOf(element: Element | undefined): SheetPrintSettings['margins'] {
  if (!element) return undefined
  return Object.fromEntries(Object.entries(USUAL).map(([side, usual]) => [side, num(element, side) ?? usual]))
}

function pageTexts(holder: Element | undefined, name: string): PageTexts | undefined {
  const text = kid(holder, name)?.textContent
  return text ? splitPageTexts(text) : undefined
}

/** The part of the sheet that is printed and the rows that every page repeats, from the names that programs keep for them. */
export function printPlaces(area = '', titles = ''): Pick<SheetPrintSettings, 'area' | 'titleRows'> {
  const [printed] = refsIn(area)
  const rows = refsIn(titles).find(({ r1, r2, c1, c2 }) => c2 > c1 && c1 === 0 && !(r1 === 0 && r2 === MAXR))
  return {
    ...(rows && { titleRows: `${rows.r1 + 1}:${rows.r2 + 1}` }),
    ...(printed && { area: areaText(printed) }),
  }
}

/** What the suite's own settings have no place for: several printed parts, and columns that every page repeats. */
export function otherPlaces(area = '', titles = ''): Pick<Luggage, 'printed'> {
  const areas = refsIn(area).map(areaText)
  const columns = refsIn(titles).find(({ r1, r2 }) => r1 === 0 && r2 === MAXR)
  const printed = {
    ...(areas.length > 1 && { areas: areas.join(' ') }),
    ...(columns && { columns: `${colName(columns.c1)}:${colName(columns.c2)}` }),
  }
  return Object.keys(printed).length > 0 ? { printed } : {}
}
