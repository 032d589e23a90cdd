// What a workbook's file keeps of the files that its formulas look into: values and names.
import { mainPart, type OfficePackage, relationshipsOf } from '../../office/package/package'
import { attr, kid, kids, num } from '../../office/xml'
import type {
  KeptFile,
  KnownValue,
  NameElsewhere,
  SheetElsewhere,
  ValuesElsewhere,
} from '../../workbook/workbook'
import { bracketed } from '../formulas/other-files'

/** Nothing when formulas stay within the workbook. */
export function knownElsewhere(office: OfficePackage): Pick<KeptFile, 'elsewhere' | 'namesElsewhere'> {
  const found: ValuesElsewhere = {}
  const names: NonNullable<KeptFile['namesElsewhere']> = {}
  for (const { type, target } of relationshipsOf(office, mainPart(office) ?? '').values()) {
    if (type !== 'externalLink') continue
    const book = kid(office.xml(target), 'externalBook')
    // The address of the other workbook stands in the relationships of the link's own part, as the
    // one that points outside the package. Without it there is no key to file the values under, so
    // the link is skipped.
    const path = [...relationshipsOf(office, target).values()].find(({ external }) => external)?.target
    if (!book || !path) continue
    const sheets = kids(kid(book, 'sheetNames')).map(sheet => attr(sheet, 'val') ?? '')
    // Keyed by `sheetId` as text, which counts positions in `sheetNames` from zero: the second
    // name finds its cells under "1".
    const data = new Map(kids(kid(book, 'sheetDataSet')).map(sheet => [attr(sheet, 'sheetId'), sheet]))
    // A sheet without data still gets an entry, an empty one. Should two links give the same path,
    // the later replaces the earlier.
    found[bracketed(path)] = Object.fromEntries(
      sheets.map((name, i) => [name, valuesIn(data.get(String(i)))] as const),
    )
    const named = kids(kid(book, 'definedNames')).map(element => nameIn(element, sheets))
    if (named.length > 0) names[bracketed(path)] = named
  }
  return {
    ...(Object.keys(found).length > 0 && { elsewhere: found }),
    ...(Object.keys(names).length > 0 && { namesElsewhere: names }),
  }
}

function nameIn(element: Element, sheets: readonly string[]): NameElsewhere {
  const refersTo = attr(element, 'refersTo')
  // A name without `sheetId` looks at position -1, finds nothing and so carries no sheet.
  const sheet = sheets[num(element, 'sheetId') ?? -1]
  return { name: attr(element, 'name') ?? '', ...(refersTo && { refersTo }), ...(sheet && { sheet }) }
}

const valuesIn = (sheet: Element | undefined): SheetElsewhere =>
  Object.fromEntries(
    kids(sheet).flatMap(row =>
      kids(row).map(cell => [attr(cell, 'r') ?? '', valueIn(attr(cell, 't'), cell.textContent ?? '')]),
    ),
  )

/**
 * Without a type a cell holds a number, and an empty text then becomes 0. Other types, errors
 * among them, stay texts.
 */
const valueIn = (type: string | undefined, text: string): KnownValue =>
  type === 'b' ? text === '1' : type === undefined || type === 'n' ? Number(text) : text
