// The defined names of a workbook, as it writes them.
import { attributeOf, unescaped } from '../../../office/tags'
import type { RawName } from '../raw-book'

const NAME = /<(?:\w+:)?definedName(?=\s)((?:[^<>"']|"[^"]*"|'[^']*')*)>([^<]*)<\/(?:\w+:)?definedName\s*>/g

export const readNames = (workbook: string): RawName[] =>
  Array.from(workbook.matchAll(NAME), ([, attributes = '', reference = '']) => {
    const sheet = attributeOf(attributes, 'localSheetId')
    return {
      Name: attributeOf(attributes, 'name'),
      Ref: unescaped(reference),
      ...(sheet && { Sheet: Number(sheet) }),
      Comment: attributeOf(attributes, 'comment'),
    }
  })
