// What a workbook takes along from its file beside its sheets: what it says of itself, its theme, and data of other programs.
import type { PartKeeper } from '../../../office/package/kept-parts'
import { mainPart, type OfficePackage, relatedPart, relationshipsOf } from '../../../office/package/package'
import type { KeptFile } from '../../../workbook/workbook'
import { isPivotPart } from '../../pivot-part'
import { readTableStyles } from './parts'
import { readAttributes } from './sheet-luggage'

const ATTRIBUTES: readonly [path: readonly string[], names: readonly string[]][] = [
  [['workbookPr'], ['codeName', 'filterPrivacy', 'updateLinks', 'backupFile', 'hidePivotFieldList']],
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

export function bookLuggage(office: OfficePackage, keeper: PartKeeper): KeptFile {
  const main = mainPart(office) ?? ''
  const attributes = readAttributes(office.xml(main), ATTRIBUTES)
  const ofFile = keeper.links('', ({ type }) => OF_FILE.test(type))
  const ofWorkbook = keeper.links(main, link => OF_WORKBOOK.test(link.type) && !isPivotPart(office, link))
  const styles = relatedPart(relationshipsOf(office, main), 'styles')
  const tableStyles = readTableStyles(office.xml(styles ?? ''))
  return {
    ...(tableStyles && { tableStyles }),
    ...(Object.keys(attributes).length > 0 && { attributes }),
    ...(ofFile.length > 0 && { ofFile }),
    ...(ofWorkbook.length > 0 && { ofWorkbook }),
    ...(keeper.parts.length > 0 && { parts: keeper.parts }),
  }
}
