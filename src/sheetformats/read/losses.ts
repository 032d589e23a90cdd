// What a workbook file holds that is neither read nor goes along, and would be gone once the file is written over. What isn't
// known to stay counts as lost.
import {
  isSigned,
  mainPart,
  type OfficePackage,
  type Relationship,
  relationshipsOf,
} from '../../office/package/package'
import { find, kids } from '../../office/xml'
import type { Feature } from '../features'
import { isSheetElement } from '../sheet-elements'

/**
 * Parts that know the cells, or each other, by numbers that a new file gives anew. By the ends of the types of the relationships
 * that lead to them.
 */
const HELPLESS: ReadonlyMap<string, Feature> = new Map<string, Feature>([
  ...(['dialogsheet', 'xlMacrosheet', 'xlIntlMacrosheet'] as const).map(type => [type, 'macros'] as const),
  ...(['revisionHeaders', 'usernames', 'FeaturePropertyBag'] as const).map(type => [type, 'others'] as const),
])

/** Whether a part may not go along by itself. */
export const isHelpless = (type: string): boolean => HELPLESS.has(type)

/** Parts of sheets that are read or go along, and those that an element names, with which they go. */
const OF_SHEETS =
  /^(?:hyperlink|drawing|vmlDrawing|comments|threadedComment|table|pivotTable|tableSingleCells|queryTable|printerSettings|image|customProperty|control|slicer|timeline|ctrlProp|oleObject|package)$/

/** Sums of numbers as they are shown give other results here. */
const CALCULATION = /<(?:\w+:)?calcPr\b[^>]*\sfullPrecision="(?:0|false)"/

export function unreadFeatures(office: OfficePackage): Feature[] {
  const workbook = mainPart(office) ?? ''
  const links = relationshipsOf(office, workbook)
  const found: Feature[] = []
  for (const link of links.values()) {
    found.push(...lostWith(office, link))
    if (link.type === 'worksheet') found.push(...lostOfSheet(office, link.target))
  }
  if (CALCULATION.test(office.text(workbook) ?? '')) found.push('calculation')
  if (isSigned(office)) found.push('signature')
  return found
}

function lostWith(office: OfficePackage, { type, target }: Relationship): Feature[] {
  const isLive = type === 'externalLink' && /<(?:\w+:)?(?:dde|ole)Link[\s>]/.test(office.text(target) ?? '')
  return isLive ? ['otherFiles'] : isHelpless(type) ? [HELPLESS.get(type) ?? 'others'] : []
}

function lostOfSheet(office: OfficePackage, part: string): Feature[] {
  const elements = kids(office.xml(part)).some(
    element =>
      !isSheetElement(element.nodeName) &&
      !(
        element.nodeName === 'mc:AlternateContent' &&
        (find(element, 'controls') ?? find(element, 'oleObjects'))
      ),
  )
  const links = [...relationshipsOf(office, part).values()]
  return [
    ...(elements ? (['others'] as const) : []),
    ...links.flatMap(link => (OF_SHEETS.test(link.type) ? [] : (HELPLESS.get(link.type) ?? 'others'))),
  ]
}
