// The part that cells refer to for what their values don't say. Those with the mark cm="1" have an array that takes the room that
// it needs: without the mark it would stay in the area that it had when the file was saved. Behind other values there are
// pictures and the like, of which only the file knows.
import type { PackageDraft } from '../../../office/package/package-draft'
import { elementsIn } from '../../../office/tags'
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

const KIND = `<metadataType name="XLDAPR" minSupportedVersion="120000" ${FLAGS.map(flag => `${flag}="1"`).join(' ')}/>`
const ARRAY = `<futureMetadata name="XLDAPR" count="1"><bk><extLst><ext uri="{bdbb8cdc-fa1e-496e-a857-3c3f30c029c3}"><xda:dynamicArrayProperties xmlns:xda="${ARRAYS}" fDynamic="1" fCollapsed="0"/></ext></extLst></bk></futureMetadata>`
/** `kind` is the place of the kind in its list, counted from 1. */
const marks = (kind: number): string =>
  `<cellMetadata count="1"><bk><rc t="${kind}" v="0"/></bk></cellMetadata>`

/** `known` is the part of the workbook's file, where it tells what stands behind values. */
export function addValuePart(file: PackageDraft, workbook: string, known?: string, hasArrays = false): void {
  const plain = `${XML_DECLARATION}<metadata xmlns="${MAIN}"><metadataTypes count="1">${KIND}</metadataTypes>${ARRAY}${marks(1)}</metadata>`
  file.add('xl/metadata.xml', known ? withArrays(known, hasArrays) : plain, TYPE)
  file.relate(workbook, 'sheetMetadata', 'xl/metadata.xml')
}

/** The marks of the file are those of its arrays, which are made anew. */
function withArrays(known: string, hasArrays: boolean): string {
  const xml = known.replace(/<cellMetadata[\s>][\s\S]*?<\/cellMetadata>/, '')
  if (!hasArrays) return xml
  const kinds = [...elementsIn(xml, 'metadataType')]
  const at = kinds.findIndex(({ attributes }) => attributes.includes('"XLDAPR"'))
  const whole =
    at < 0
      ? xml
          .replace(/<metadataTypes[^>]*>/, `<metadataTypes count="${kinds.length + 1}">`)
          .replace('</metadataTypes>', `${KIND}</metadataTypes>`)
          .replace('<valueMetadata', `${ARRAY}<valueMetadata`)
      : xml
  return whole.replace('<valueMetadata', `${marks(at < 0 ? kinds.length + 1 : at + 1)}<valueMetadata`)
}
