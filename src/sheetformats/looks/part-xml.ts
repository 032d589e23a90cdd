// A part of a text that looks different from its cell, as workbook files have it.
import { xmlText } from '../../office/xml-text'
import type { CellStyle } from '../../workbook/workbook'

/** Without a look of its own the part has that of the cell. */
export const partXml = (text: string, look?: CellStyle): string =>
  `<r>${look ? `<rPr>${lettersXml(look)}</rPr>` : ''}<t xml:space="preserve">${xmlText(text)}</t></r>`

function lettersXml({ b, i, st, u, fc, fs = 11, ff = 'Calibri', file }: CellStyle): string {
  const { u: line, vertAlign } = file?.font ?? {}
  return [
    `<rFont val="${xmlText(ff)}"/>`,
    b && '<b/>',
    i && '<i/>',
    st && '<strike/>',
    fc && `<color rgb="FF${fc.slice(1).toUpperCase()}"/>`,
    `<sz val="${fs}"/>`,
    u && (line ? `<u val="${xmlText(line)}"/>` : '<u/>'),
    vertAlign && `<vertAlign val="${xmlText(vertAlign)}"/>`,
  ]
    .filter(Boolean)
    .join('')
}
