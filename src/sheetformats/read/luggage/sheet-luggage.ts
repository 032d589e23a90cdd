// What a sheet takes along from its file: see `workbook/luggage`.
import { addr } from '../../../formula/addresses'
import type { PartKeeper } from '../../../office/package/kept-parts'
import { attr, deep, find, kid, kids, num } from '../../../office/xml'
import { FILTER_ORDER } from '../../../workbook/luggage/file-order'
import type { Luggage } from '../../../workbook/luggage/luggage'
import { withoutLost } from '../../../workbook/luggage/move-luggage'
import type { SheetModel } from '../../../workbook/workbook'
import { rangesFromFile } from '../../rule-ranges'
import { isSheetElement, type SheetElement } from '../../sheet-elements'
import { isOn } from '../flags'
import { formatsIn } from './parts'
import { idsIn, rawXml } from './raw-xml'

/** By the way to an element: what the suite itself reads and writes there. All else that the file says goes along. */
export type OwnAttributes = readonly (readonly [path: readonly string[], own: RegExp])[]

export const NOTHING = /^$/
const OWN_ATTRIBUTES: OwnAttributes = [
  // Windows that scroll together are nothing without each other.
  [['sheetPr'], /^(?:filterMode|sync\w+)$/],
  [['sheetPr', 'outlinePr'], NOTHING],
  [['sheetPr', 'pageSetUpPr'], /^fitToPage$/],
  [['sheetViews', 'sheetView'], /^(?:showGridLines|tabSelected|workbookViewId)$/],
  // Sizes are in `looks/kept-sizes`.
  [['sheetFormatPr'], /^(?!zeroHeight$)/],
  [['dataValidations'], /^count$/],
  [['printOptions'], /^(?:headings|gridLines|horizontalCentered)$/],
  // Of the scale and the number of pages only one counts; the other waits until somebody chooses it.
  [['pageSetup'], /^(?:paper\w+|orientation)$/],
  [['headerFooter'], NOTHING],
]

/** The elements that the suite itself reads and writes. Each other one that a sheet may have goes back as it is. */
const OWN_ELEMENTS: ReadonlySet<string> = new Set<SheetElement>([
  ...(['sheetPr', 'dimension', 'sheetViews', 'sheetFormatPr', 'cols', 'sheetData'] as const),
  ...(['protectedRanges', 'autoFilter', 'mergeCells', 'conditionalFormatting'] as const),
  ...(['dataValidations', 'hyperlinks', 'printOptions', 'pageMargins', 'pageSetup', 'headerFooter'] as const),
  ...(['rowBreaks', 'colBreaks', 'drawing', 'legacyDrawing', 'tableParts', 'extLst'] as const),
])
/** Elements that live from parts which know the sheet and its drawing by numbers. */
const HELPLESS: ReadonlySet<string> = new Set<SheetElement>(['oleObjects', 'controls'])
/** Whether an element can be taken along as it is. */
const isCarried = (name: string): boolean =>
  isSheetElement(name) && !OWN_ELEMENTS.has(name) && !HELPLESS.has(name)
/** A window that is split and not frozen. */
export const SPLIT = 'split'
/** Where frozen panes were scrolled to, and what was selected in each. */
export const FROZEN = 'frozen'
export const SELECTED = 'selection'
const OTHER_PAGES = ['evenHeader', 'evenFooter', 'firstHeader', 'firstFooter']
/** Newer rules stand together, and icons of several sets are nothing that the suite draws. */
export const LATER_RULES = 'laterRules'
/** Extensions whose rules are read with the others. */
const RULES = /^<ext\b[^>]*>\s*<(?:\w+:)?(?:conditionalFormattings|dataValidations)\b/

export function readLuggage(
  part: string,
  root: Element | undefined,
  keeper: PartKeeper,
  formats: readonly Element[],
): Luggage {
  const found: [name: string, xml: string][] = kids(root)
    .filter(({ nodeName }) => isCarried(nodeName))
    // While a sheet is protected, the suite says so.
    .filter(element => element.nodeName !== 'sheetProtection' || !isOn(element, 'sheet'))
    .map(element => [element.nodeName, rawXml(element)])
  const order = kid(kid(root, 'autoFilter'), 'sortState')
  if (order) found.push([FILTER_ORDER, rawXml(order)])
  const view = kid(kid(root, 'sheetViews'), 'sheetView')
  const pane = kid(view, 'pane')
  if (pane && !attr(pane, 'state')?.startsWith('frozen')) found.push([SPLIT, rawXml(pane)])
  else if (pane && isScrolled(pane)) found.push([FROZEN, rawXml(pane)])
  // Which of several areas is meant holds no longer once one is gone.
  for (const selection of kids(view, 'selection'))
    if (attr(selection, 'sqref') && !num(selection, 'activeCellId')) found.push([SELECTED, rawXml(selection)])
  const pages = kids(kid(root, 'headerFooter')).filter(({ nodeName }) => OTHER_PAGES.includes(nodeName))
  if (pages.length > 0) found.push(['headerFooter', pages.map(rawXml).join('')])
  const extensions = kids(kid(root, 'extLst'))
    .map(rawXml)
    .filter(text => !RULES.test(text))
  found.push(...extensions.map((text): [string, string] => ['extLst', text]))
  const mixed = deep(root, 'x14:conditionalFormatting').filter(
    block =>
      find(block, 'x14:iconSet')?.hasAttribute('custom') &&
      rangesFromFile(kid(block, 'xm:sqref')?.textContent ?? ''),
  )
  if (mixed.length > 0) found.push([LATER_RULES, mixed.map(rawXml).join('')])

  const wanted = new Set(found.flatMap(([, text]) => idsIn(text)))
  const links = wanted.size > 0 ? keeper.links(part, (_, id) => wanted.has(id)) : []
  const elements: Record<string, string> = {}
  for (const [name, text] of found) {
    // An element without its parts counts as damage.
    const isWhole = idsIn(text).every(id => links.some(link => link.id === id))
    const own = isWhole && withoutLost(text)
    if (own) elements[name] = (elements[name] ?? '') + own
  }
  const attributes = otherAttributes(root, OWN_ATTRIBUTES)
  const sorted = [elements.sortState, elements[FILTER_ORDER]].join('')
  return {
    ...(Object.keys(attributes).length > 0 && { attributes }),
    ...(Object.keys(elements).length > 0 && { elements }),
    ...(links.length > 0 && { links }),
    ...formatsIn(sorted, formats),
  }
}

const isScrolled = (pane: Element): boolean => {
  const first = attr(pane, 'topLeftCell')
  return first !== undefined && first !== addr(num(pane, 'ySplit') ?? 0, num(pane, 'xSplit') ?? 0)
}

export function otherAttributes(
  root: Element | undefined,
  wanted: OwnAttributes,
): NonNullable<Luggage['attributes']> {
  const found: NonNullable<Luggage['attributes']> = {}
  for (const [path, own] of wanted) {
    const element = path.reduce<Element | undefined>(kid, root)
    const others = [...(element?.attributes ?? [])].filter(
      ({ name }) => /^(?!xmlns)\w+$/.test(name) && !own.test(name),
    )
    if (others.length > 0)
      found[path.at(-1) ?? ''] = Object.fromEntries(others.map(({ name, value }) => [name, value]))
  }
  return found
}

/** Where new pages begin by hand. */
export function readBreaks(sheet: SheetModel, root: Element | undefined): void {
  for (const [name, key] of [
    ['rowBreaks', 'breakR'],
    ['colBreaks', 'breakC'],
  ] as const) {
    const places = kids(kid(root, name), 'brk').flatMap(line => num(line, 'id') || [])
    if (places.length > 0) sheet[key] = Object.fromEntries(places.map(place => [place, true as const]))
  }
}
