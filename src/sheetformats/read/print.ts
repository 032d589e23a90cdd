// How a sheet is printed, from the XML around its cells and two names that programs keep for it.
import { refsIn } from '../../formula/rewriting/names'
import { attr, kid, num } from '../../ooxml/xml'
import { areaText } from '../../sheet/model/areas/areas'
import type { PageTexts, SheetPrintSettings } from '../../sheet/model/tool-records'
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
  const [area] = refsIn(names.get(`print_area:${index}`) ?? '')
  const rows = refsIn(names.get(`print_titles:${index}`) ?? '').find(({ c1, c2 }) => c2 > c1 && c1 === 0)
  const said: SheetPrintSettings = {
    ...((orientation === 'landscape' || orientation === 'portrait') && { land: orientation === 'landscape' }),
    ...(paper && paper !== 9 && { paper }),
    ...(fit && { fit, fitW: num(setup, 'fitToWidth') ?? 1, fitH: num(setup, 'fitToHeight') ?? 1 }),
    ...(!fit && scale && scale !== 100 && { scale }),
    ...(rows && { titleRows: `${rows.r1 + 1}:${rows.r2 + 1}` }),
    ...(area && { area: areaText(area) }),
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

/** One text holds all three: "&LLeft&CCentre&RRight". What comes before them belongs to the centre. */
function pageTexts(holder: Element | undefined, name: string): PageTexts | undefined {
  const text = kid(holder, name)?.textContent
  if (!text) return undefined
  const parts = { l: '', c: '', r: '' }
  let part: keyof typeof parts = 'c'
  for (const [piece] of text.matchAll(/&[\s\S]|[^&]+|&/g)) {
    const next = /^&([LCR])$/i.exec(piece)?.[1]?.toLowerCase()
    if (next === 'l' || next === 'c' || next === 'r') part = next
    else parts[part] += piece
  }
  return parts
}
