// What a workbook takes along from its file beside its sheets: what it says of itself, its theme, and data of other programs.
import type { PartKeeper } from '../../../office/package/kept-parts'
import { mainPart, type OfficePackage, relatedPart, relationshipsOf } from '../../../office/package/package'
import { attr, kid, kids } from '../../../office/xml'
import type { KeptFile } from '../../../workbook/workbook'
import { isPivotPart } from '../../pivot-part'
import { readTableStyles } from './parts'
import { readAttributes } from './sheet-luggage'

const ATTRIBUTES: readonly [path: readonly string[], names: readonly string[]][] = [
  [['workbookPr'], ['codeName']],
  [
    ['workbookProtection'],
    [
      'workbookPassword',
      'revisionsPassword',
      'lockStructure',
      'lockWindows',
      'lockRevision',
      'workbookAlgorithmName',
      'workbookHashValue',
      'workbookSaltValue',
      'workbookSpinCount',
    ],
  ],
  [
    ['calcPr'],
    ['calcMode', 'refMode', 'iterate', 'iterateCount', 'iterateDelta', 'fullPrecision', 'forceFullCalc'],
  ],
]

/** Authors, titles and the like. */
const OF_FILE = /^(?:core|extended|custom)-properties$/
const OF_WORKBOOK = /^(?:theme|customXml|xmlMaps|connections)$/

/** Those of the whole workbook. */
const brokenNames = (workbook: Element | undefined): Record<string, string> =>
  Object.fromEntries(
    kids(kid(workbook, 'definedNames')).flatMap(element => {
      const [name, text] = [attr(element, 'name') ?? '', element.textContent ?? '']
      const isOwn = !name.startsWith('_xl') && attr(element, 'localSheetId') === undefined
      return isOwn && text.includes('#REF!') ? [[name, text.replace(LOST, '#REF!')]] : []
    }),
  )
/** Its sheet may be gone, too. */
const LOST = /(?:'(?:[^']|'')*'|[\w.\u0080-\uffff]+)!#REF!/g

export function bookLuggage(office: OfficePackage, keeper: PartKeeper): KeptFile {
  const main = mainPart(office) ?? ''
  const attributes = readAttributes(office.xml(main), ATTRIBUTES)
  const ofFile = keeper.links('', ({ type }) => OF_FILE.test(type))
  const ofWorkbook = keeper.links(main, link => OF_WORKBOOK.test(link.type) && !isPivotPart(office, link))
  const styles = relatedPart(relationshipsOf(office, main), 'styles')
  const tableStyles = readTableStyles(office.xml(styles ?? ''))
  const lostNames = brokenNames(office.xml(main))
  return {
    ...(Object.keys(lostNames).length > 0 && { lostNames }),
    ...(tableStyles && { tableStyles }),
    ...(Object.keys(attributes).length > 0 && { attributes }),
    ...(ofFile.length > 0 && { ofFile }),
    ...(ofWorkbook.length > 0 && { ofWorkbook }),
    ...(keeper.parts.length > 0 && { parts: keeper.parts }),
  }
}
