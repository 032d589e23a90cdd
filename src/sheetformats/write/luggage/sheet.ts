// The luggage of a sheet goes back into its elements.
import type { KeptLink } from '../../../office/package/kept-parts'
import type { PackageDraft } from '../../../office/package/package-draft'
import { FILTER_ORDER } from '../../../workbook/luggage/file-order'
import type { Luggage } from '../../../workbook/luggage/luggage'
import { FROZEN, LATER_RULES, SELECTED, SPLIT } from '../../read/luggage/sheet-luggage'
import type { SheetElements } from '../../sheet-elements'
import { withAttributes, withIds } from './attributes'

/** The path of a kept part in the new file. */
export type Restored = (place: number) => string | undefined

/** Relates a part to kept ones; the answer has the new ids by the old ones. */
export function relateLinks(
  file: PackageDraft,
  from: string,
  links: readonly KeptLink[],
  restored: Restored,
): Map<string, string> {
  return new Map(
    links.flatMap(({ id, type, to, inside }): [string, string][] => {
      const target = typeof to === 'string' ? to : restored(to)
      return target === undefined
        ? []
        : [[id, file.relate(from, type, target, typeof to === 'string' && !inside)]]
    }),
  )
}

/** What has to be there for attributes to stand in. */
const NEEDED: SheetElements = {
  sheetPr: '<sheetPr/>',
  printOptions: '<printOptions/>',
  pageSetup: '<pageSetup/>',
  headerFooter: '<headerFooter/>',
}
/** Elements that are written among others. */
const ELSEWHERE = new Set([
  LATER_RULES,
  FILTER_ORDER,
  SPLIT,
  FROZEN,
  SELECTED,
  'extLst',
  'hyperlinks',
  'outlinePr',
  'pageSetUpPr',
])

/** Somebody has put cells on a chart sheet: what only such a sheet may say would damage the file. */
export function luggageWithCells(luggage: Luggage): Luggage {
  if (!luggage.chartSheet) return luggage
  const { sheetView = {}, ...attributes } = luggage.attributes ?? {}
  const { zoomToFit: _, ...view } = sheetView
  const { sheetProtection: _protection, customSheetViews: _views, ...elements } = luggage.elements ?? {}
  return { ...luggage, attributes: { ...attributes, sheetView: view }, elements }
}

/** `own` are the elements that the suite wrote; the answer has those that luggage adds or changes. */
export function luggageElements(
  { attributes = {}, elements = {} }: Luggage,
  own: SheetElements,
  ids: ReadonlyMap<string, string>,
): SheetElements {
  const result: SheetElements = {}
  for (const [name, values] of Object.entries(attributes)) {
    if (ELSEWHERE.has(name)) continue
    const holder = (name === 'sheetView' ? 'sheetViews' : name) as keyof SheetElements
    const before = own[holder] ?? NEEDED[holder]
    // Frozen rows and the view with margins rule each other out, and frozen are the rows from where the view begins.
    const { view, topLeftCell, ...others } = values
    const withPanes = view && view !== 'pageLayout' ? { view, ...others } : others
    const fitting = before?.includes('<pane') ? withPanes : values
    if (before) result[holder] = withAttributes(before, name, fitting)
  }
  for (const [name, text] of Object.entries(elements)) {
    if (ELSEWHERE.has(name)) continue
    const key = name as keyof SheetElements
    if (own[key] && name !== 'headerFooter') continue
    result[key] = name === 'headerFooter' ? withPages(result[key] ?? own[key], text) : withIds(text, ids)
  }
  return result
}

/** Headers and footers of first and even pages come after those of all pages. */
const withPages = (element = '<headerFooter/>', pages: string): string =>
  element.replace(
    /^<headerFooter([^>]*?)(?:\/>|>([\s\S]*)<\/headerFooter>)$/,
    (_, start: string, content = '') => `<headerFooter${start}>${content}${pages}</headerFooter>`,
  )
