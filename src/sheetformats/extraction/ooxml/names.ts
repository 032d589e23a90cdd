// The defined names of a workbook, as it writes them.
import { attributeOf, unescaped } from '../../../office/tags'
import type { RawName } from '../raw-book'

/**
 * Quoted values may hold a ">" without ending the tag. The space demanded after the word keeps the
 * enclosing definedNames from matching.
 */
const NAME = /<(?:\w+:)?definedName(?=\s)((?:[^<>"']|"[^"]*"|'[^']*')*)>([^<]*)<\/(?:\w+:)?definedName\s*>/g

const OTHERS = [
  ...['hidden', 'description', 'customMenu', 'help', 'statusBar'],
  ...['function', 'vbProcedure', 'xlm', 'functionGroupId', 'shortcutKey'],
  ...['publishToServer', 'workbookParameter'],
]

export const readNames = (workbook: string): RawName[] =>
  Array.from(workbook.matchAll(NAME), ([, attributes = '', reference = '']) => {
    // The number is still a text here, so "0" counts as present and a name of the first sheet gets
    // Sheet: 0. Without the attribute the field is left out.
    const sheet = attributeOf(attributes, 'localSheetId')
    // Only attributes that are switched on or hold a text remain: hidden="1" is kept as a pair,
    // while hidden="0" and empty values are dropped.
    const others = OTHERS.flatMap(name => {
      const value = attributeOf(attributes, name)
      return value && !/^(?:0|false)$/.test(value) ? [[name, value]] : []
    })
    return {
      Name: attributeOf(attributes, 'name'),
      Ref: unescaped(reference),
      ...(sheet && { Sheet: Number(sheet) }),
      Comment: attributeOf(attributes, 'comment'),
      ...(others.length > 0 && { attributes: Object.fromEntries(others) }),
    }
  })
