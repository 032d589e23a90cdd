// What a sheet takes along from its file: see `workbook/luggage`.
import type { PartKeeper } from '../../../office/package/kept-parts'
import { attr, deep, find, kid, kids, num } from '../../../office/xml'
import type { Luggage } from '../../../workbook/luggage/luggage'
import { withoutLost } from '../../../workbook/luggage/move-luggage'
import type { SheetModel } from '../../../workbook/workbook'
import { rangesFromFile } from '../../rule-ranges'
import { rawXml } from './raw-xml'

/** What isn't known of elements that are, by the way to each. */
const ATTRIBUTES: readonly [path: readonly string[], names: readonly string[]][] = [
  [['sheetPr'], ['codeName']],
  [
    ['sheetPr', 'outlinePr'],
    ['applyStyles', 'summaryBelow', 'summaryRight', 'showOutlineSymbols'],
  ],
  [
    ['sheetViews', 'sheetView'],
    [
      'showFormulas',
      'showRowColHeaders',
      'showZeros',
      'rightToLeft',
      'showOutlineSymbols',
      'view',
      'zoomScale',
      'zoomScaleNormal',
      'zoomScalePageLayoutView',
      'zoomScaleSheetLayoutView',
    ],
  ],
  [['sheetFormatPr'], ['zeroHeight']],
  [['printOptions'], ['verticalCentered']],
  [
    ['pageSetup'],
    [
      'pageOrder',
      'blackAndWhite',
      'draft',
      'cellComments',
      'errors',
      'copies',
      'useFirstPageNumber',
      'firstPageNumber',
    ],
  ],
  [['headerFooter'], ['differentOddEven', 'differentFirst', 'scaleWithDoc', 'alignWithMargins']],
]

/** Elements that go back as they are. */
const ELEMENTS = [
  'scenarios',
  'dataConsolidate',
  'customProperties',
  'cellWatches',
  'ignoredErrors',
  'legacyDrawingHF',
  'picture',
]
const OTHER_PAGES = ['evenHeader', 'evenFooter', 'firstHeader', 'firstFooter']
/** Newer rules stand together, and icons of several sets are nothing that the suite draws. */
export const LATER_RULES = 'laterRules'
/** Extensions whose rules are read with the others. */
const RULES = /^<ext\b[^>]*>\s*<(?:\w+:)?(?:conditionalFormattings|dataValidations)\b/
/** Extensions that need parts of their own, which know the sheets by numbers. */
const OF_PIVOTS = /<(?:\w+:)?(?:slicerList|timelineRefs)\b/

export function readLuggage(part: string, root: Element | undefined, keeper: PartKeeper): Luggage {
  const elements: Record<string, string> = {}
  for (const name of ELEMENTS) {
    const element = kid(root, name)
    if (element) elements[name] = withoutLost(rawXml(element))
  }
  const pages = kids(kid(root, 'headerFooter')).filter(({ nodeName }) => OTHER_PAGES.includes(nodeName))
  if (pages.length > 0) elements.headerFooter = pages.map(rawXml).join('')
  const extensions = kids(kid(root, 'extLst'))
    .map(extension => withoutLost(rawXml(extension)))
    .filter(text => !RULES.test(text) && !OF_PIVOTS.test(text))
  if (extensions.length > 0) elements.extLst = extensions.join('')
  const mixed = deep(root, 'x14:conditionalFormatting').filter(
    block =>
      find(block, 'x14:iconSet')?.hasAttribute('custom') &&
      rangesFromFile(kid(block, 'xm:sqref')?.textContent ?? ''),
  )
  if (mixed.length > 0) elements[LATER_RULES] = mixed.map(rawXml).join('')

  const texts = Object.values(elements).join('')
  const links = texts.includes('r:id="')
    ? keeper.links(part, ({ type }) => /^(?:vmlDrawing|image|customProperty)$/.test(type))
    : []
  const attributes = readAttributes(root, ATTRIBUTES)
  return {
    ...(Object.keys(attributes).length > 0 && { attributes }),
    ...(texts && { elements }),
    ...(links.length > 0 && { links: links.filter(({ id }) => texts.includes(`"${id}"`)) }),
  }
}

export function readAttributes(
  root: Element | undefined,
  wanted: readonly (readonly [path: readonly string[], names: readonly string[]])[],
): NonNullable<Luggage['attributes']> {
  const found: NonNullable<Luggage['attributes']> = {}
  for (const [path, names] of wanted) {
    const element = path.reduce<Element | undefined>(kid, root)
    const own = names.flatMap(name => {
      const value = attr(element, name)
      return value === undefined ? [] : [[name, value] as const]
    })
    if (own.length > 0) found[path.at(-1) ?? ''] = Object.fromEntries(own)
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
