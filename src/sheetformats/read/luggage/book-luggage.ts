// What a workbook takes along from its file beside its sheets: what it says of itself, its theme, and data of other programs.
import type { KeptLink, PartKeeper } from '../../../office/package/kept-parts'
import { mainPart, type OfficePackage, relatedPart, relationshipsOf } from '../../../office/package/package'
import { kids } from '../../../office/xml'
import type { KeptFile } from '../../../workbook/workbook'
import { isPivotPart } from '../../pivot-part'
import { isHelpless } from '../losses'
import { readTableStyles } from './parts'
import { idsIn, rawXml } from './raw-xml'
import { NOTHING, type OwnAttributes, otherAttributes } from './sheet-luggage'

/** What the suite itself says of the workbook. */
const OWN_ATTRIBUTES: OwnAttributes = [
  [['workbookPr'], /^date/],
  [['workbookProtection'], NOTHING],
  [['bookViews', 'workbookView'], /^(?:activeTab|firstSheet)$/],
  // Who computed the values, and whether they are up to date.
  [['calcPr'], /^(?:calcId|calcCompleted|fullCalcOnLoad)$/],
]

/** What belongs to the file and is written anew, shows it as it was, or holds no longer. */
const NOT_OF_FILE = /^(?:officeDocument|thumbnail|origin)$/
/** Parts of the workbook that the suite writes itself, or that can be computed again. */
const NOT_OF_WORKBOOK =
  /^(?:worksheet|chartsheet|styles|sharedStrings|vbaProject|externalLink\w*|calcChain|volatileDependencies|pivotCacheDefinition|sheetMetadata)$/

/** Pictures in cells, shares and the like. */
const BEHIND_VALUES = /^(?:rd[A-Z]\w*|richValueRel)$/

/** Elements of the workbook that go back as they are. */
const ELEMENTS =
  /^(?:fileSharing|functionGroups|oleSize|customWorkbookViews|smartTag\w+|webPublish\w+|fileRecoveryPr|extLst)$/

function readElements(main: Element | undefined, links: readonly KeptLink[]): Record<string, string> {
  const isWhole = (xml: string): boolean => idsIn(xml).every(id => links.some(link => link.id === id))
  const found = kids(main)
    .filter(({ nodeName }) => ELEMENTS.test(nodeName))
    .map(element => {
      const isList = element.nodeName === 'extLst'
      const parts = (isList ? kids(element) : [element]).map(rawXml).filter(isWhole)
      const xml = parts.join('')
      return [element.nodeName, isList && xml ? `<extLst>${xml}</extLst>` : xml]
    })
  return Object.fromEntries(found.filter(([, xml]) => xml))
}

/** It needs all parts beside it. */
function valuesPart(office: OfficePackage, main: string, kept: readonly KeptLink[]): string | undefined {
  const links = relationshipsOf(office, main)
  const text = office.text(relatedPart(links, 'sheetMetadata') ?? '')
  const isWhole = [...links].every(
    ([id, { type }]) => !BEHIND_VALUES.test(type) || kept.some(link => link.id === id),
  )
  return text && isWhole && /<(?:\w+:)?valueMetadata[\s>]/.test(text) ? text : undefined
}

export function bookLuggage(office: OfficePackage, keeper: PartKeeper): KeptFile {
  const main = mainPart(office) ?? ''
  const root = office.xml(main)
  const attributes = otherAttributes(root, OWN_ATTRIBUTES)
  const ofFile = keeper.links('', ({ type }) => !NOT_OF_FILE.test(type))
  const ofWorkbook = keeper.links(
    main,
    link => !NOT_OF_WORKBOOK.test(link.type) && !isHelpless(link.type) && !isPivotPart(office, link),
  )
  const elements = readElements(root, ofWorkbook)
  const values = valuesPart(office, main, ofWorkbook)
  const styles = relatedPart(relationshipsOf(office, main), 'styles')
  const tableStyles = readTableStyles(office.xml(styles ?? ''))
  return {
    ...(tableStyles && { tableStyles }),
    ...(Object.keys(attributes).length > 0 && { attributes }),
    ...(Object.keys(elements).length > 0 && { elements }),
    ...(values && { values }),
    ...(ofFile.length > 0 && { ofFile }),
    ...(ofWorkbook.length > 0 && { ofWorkbook }),
    ...(keeper.parts.length > 0 && { parts: keeper.parts }),
  }
}
