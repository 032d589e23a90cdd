// The defined names of an OpenDocument spreadsheet. Those that stand inside a table belong to its sheet.

import { attributeOf, tagsIn } from '../../../office/tags'
import type { RawName } from '../raw-book'
import { fromOpenFormula } from './formula'

export function readNames(content: string): RawName[] {
  if (!content.includes(':named-')) return []
  const names: RawName[] = []
  let tables = 0
  let inTable = false
  for (const { name, kind, attributes } of tagsIn(content, 'table|named-range|named-expression')) {
    if (name === 'table') {
      inTable = kind === 'start'
      if (kind !== 'end') tables++
      continue
    }
    const range = attributeOf(attributes, 'cell-range-address')
    const expression = attributeOf(attributes, 'expression') ?? ''
    const formula = range === undefined ? expression.replace(/^(?!\w+:=)=?/, '=') : `=[${range}]`
    names.push({
      Name: attributeOf(attributes, 'name'),
      Ref: fromOpenFormula(formula),
      ...(inTable && { Sheet: tables - 1 }),
    })
  }
  return names
}
