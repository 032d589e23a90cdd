// The part that cells with the mark cm="1" refer to. It says that their array takes the room that it needs: without it the
// array would stay in the area that it had when the file was saved.
import type { PackageDraft } from '../../../office/package/package-draft'
import { XML_DECLARATION } from '../../../office/xml-text'

const MAIN = 'http://schemas.openxmlformats.org/spreadsheetml/2006/main'
const ARRAYS = 'http://schemas.microsoft.com/office/spreadsheetml/2017/dynamicarray'
const TYPE = 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheetMetadata+xml'

const FLAGS = [
  'copy',
  'pasteAll',
  'pasteValues',
  'merge',
  'splitFirst',
  'rowColShift',
  'clearFormats',
  'clearComments',
  'assign',
  'coerce',
  'cellMeta',
]

const XML = `${XML_DECLARATION}<metadata xmlns="${MAIN}" xmlns:xda="${ARRAYS}"><metadataTypes count="1"><metadataType name="XLDAPR" minSupportedVersion="120000" ${FLAGS.map(flag => `${flag}="1"`).join(' ')}/></metadataTypes><futureMetadata name="XLDAPR" count="1"><bk><extLst><ext uri="{bdbb8cdc-fa1e-496e-a857-3c3f30c029c3}"><xda:dynamicArrayProperties fDynamic="1" fCollapsed="0"/></ext></extLst></bk></futureMetadata><cellMetadata count="1"><bk><rc t="1" v="0"/></bk></cellMetadata></metadata>`

export function addArrayPart(file: PackageDraft, workbook: string): void {
  file.add('xl/metadata.xml', XML, TYPE)
  file.relate(workbook, 'sheetMetadata', 'xl/metadata.xml')
}
