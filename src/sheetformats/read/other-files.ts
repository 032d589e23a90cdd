// The values that a workbook's file keeps of the files that its formulas look into.
import { mainPart, type OfficePackage, relationshipsOf } from '../../office/package/package'
import { attr, kid, kids } from '../../office/xml'
import type { KnownValue, SheetElsewhere, ValuesElsewhere } from '../../workbook/workbook'
import { bracketed } from '../formulas/other-files'

/** Undefined when formulas stay within the workbook. */
export function valuesElsewhere(office: OfficePackage): ValuesElsewhere | undefined {
  const found: ValuesElsewhere = {}
  for (const { type, target } of relationshipsOf(office, mainPart(office) ?? '').values()) {
    if (type !== 'externalLink') continue
    const book = kid(office.xml(target), 'externalBook')
    const path = [...relationshipsOf(office, target).values()].find(({ external }) => external)?.target
    if (!book || !path) continue
    const sheets = kids(kid(book, 'sheetNames')).map(sheet => attr(sheet, 'val') ?? '')
    const data = new Map(kids(kid(book, 'sheetDataSet')).map(sheet => [attr(sheet, 'sheetId'), sheet]))
    found[bracketed(path)] = Object.fromEntries(
      sheets.map((name, i) => [name, valuesIn(data.get(String(i)))] as const),
    )
  }
  return Object.keys(found).length > 0 ? found : undefined
}

const valuesIn = (sheet: Element | undefined): SheetElsewhere =>
  Object.fromEntries(
    kids(sheet).flatMap(row =>
      kids(row).map(cell => [attr(cell, 'r') ?? '', valueIn(attr(cell, 't'), cell.textContent ?? '')]),
    ),
  )

const valueIn = (type: string | undefined, text: string): KnownValue =>
  type === 'b' ? text === '1' : type === undefined || type === 'n' ? Number(text) : text
