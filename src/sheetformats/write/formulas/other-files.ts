// Other files that formulas look into. In a workbook's file they have numbers, [1]Aprel!B1, and parts of their own, which
// also hold the values that were seen there: programs compute with these until they may open the other file.
import { parseAddr } from '../../../formula/addresses'
import { writtenFormula } from '../../../formula/rewriting/stored-form'
import { isErr, type Scalar } from '../../../formula/values'
import type { PackageDraft } from '../../../office/package/package-draft'
import { XML_DECLARATION, xmlText } from '../../../office/xml-text'
import { everyFormula } from '../../../workbook/cells'
import type { Evaluation } from '../../../workbook/evaluation/evaluation'
import type { KnownValue, NameElsewhere, SheetElsewhere, Workbook } from '../../../workbook/workbook'
import { pathOf, sheetElsewhere, splitElsewhere } from '../../formulas/other-files'

/**
 * The two share one list of files, in which a file's place is its number. `add` has to come after
 * the last formula: a file first named later would have a number but no part.
 */
export interface OtherFiles {
  /** A formula with the numbers of the files that it names. */
  inFormula(text: string): string
  /** Adds the files that formulas named and those that the workbook knew, and gives what the workbook part says of them. */
  add(file: PackageDraft, workbook: string): string
}

/** Texts, and what stands in quotes before "!" with what is named there. */
const QUOTED = /"[^"]*"|'((?:[^']|'')*)'!([^\s()[\],;+*/&=<>^%"-]*)/g
/**
 * Matches a formula that is nothing but one cell of another file, with or without "$" and a
 * leading "+". From $B$1 it takes "B" and "1".
 */
const ONE_CELL = /^\+?'((?:[^']|'')*\[(?:[^']|'')*)'!\$?([A-Z]+)\$?(\d+)$/
/**
 * Within quotes an apostrophe is written twice.
 */
const unquoted = (name: string): string => name.replaceAll("''", "'")

/**
 * The order of `sheets` matters: a sheet's place in it is the sheetId by which values and names
 * refer to it.
 */
interface Book {
  sheets: Map<string, SheetElsewhere>
  names: NameElsewhere[]
}

export function otherFiles(workbook: Workbook, evaluation: Evaluation): OtherFiles {
  const { elsewhere = {}, namesElsewhere = {} } = workbook.keep ?? {}
  // Taken once, before any formula is written, so all books get values of the same evaluation.
  const seen = valuesSeen(workbook, evaluation)
  const books = new Map<string, Book>()
  // The first question for a file puts it at the end of `books` and so fixes its number. Nothing
  // is ever removed, since numbers already written into formulas would then point to other files.
  const bookOf = (file: string): Book => {
    const known = books.get(file)
    if (known) return known
    const sheets = new Map(Object.entries(elsewhere[file] ?? {}))
    // Values seen now go over those that the workbook kept, address by address; kept ones that no
    // cell fetches any more stay.
    for (const [sheet, values] of seen.get(file) ?? []) sheets.set(sheet, { ...sheets.get(sheet), ...values })
    // The list is copied because `addName` adds to it, and the workbook's own must not change by
    // being saved.
    const book: Book = { sheets, names: [...(namesElsewhere[file] ?? [])] }
    books.set(file, book)
    return book
  }
  return {
    // Texts in double quotes are matched as well, only to be given back whole: a bracket or an
    // apostrophe in them must not be taken for a file.
    inFormula: text =>
      text.includes('[')
        ? text.replace(QUOTED, (whole, quoted?: string, named = '') => {
            const place = quoted === undefined ? undefined : splitElsewhere(unquoted(quoted))
            if (!place) return whole
            const { sheets, names } = bookOf(place.file)
            // Without a sheet, what is named is a defined name of the other file. Otherwise the
            // sheet is listed even if no value of it is known, so that the reference has something
            // to point to.
            if (!place.sheet) addName(names, named)
            else if (!sheets.has(place.sheet)) sheets.set(place.sheet, {})
            // Numbers start at 1, so the first file that was asked for is [1].
            const number = [...books.keys()].indexOf(place.file) + 1
            // A sheet like Aprel goes without quotes, as [1]Aprel!B1; one with a space or another
            // sign in its name is left to `sheetElsewhere`.
            const plain = /^[\p{L}_][\p{L}\p{N}_.]*$/u.test(place.sheet) || !place.sheet
            return plain
              ? `[${number}]${place.sheet}!${named}`
              : `${sheetElsewhere(`[${number}]`, place.sheet)}${named}`
          })
        : text,
    add(file, workbookPart) {
      // Links stay when no formula uses them.
      for (const path of Object.keys(elsewhere)) bookOf(path)
      // A number in a formula means a place in this list, so it must have the very order of
      // `books`.
      const references = [...books].map(([path, book], i) => {
        const part = `xl/externalLinks/externalLink${i + 1}.xml`
        const id = file.relate(part, 'externalLinkPath', pathOf(path), true)
        file.add(part, bookXml(book, id), `${TYPES}.externalLink+xml`)
        return `<externalReference r:id="${file.relate(workbookPart, 'externalLink', part)}"/>`
      })
      return references.length > 0 ? `<externalReferences>${references.join('')}</externalReferences>` : ''
    },
  }
}

/**
 * Names that differ only in case are one name, and the spelling that came first stays.
 */
function addName(names: NameElsewhere[], name: string): void {
  if (!names.some(known => known.name.toLowerCase() === name.toLowerCase())) names.push({ name })
}

/** What cells show that only fetch a value, by file and sheet. */
function valuesSeen(
  { sheets }: Workbook,
  evaluation: Evaluation,
): Map<string, Map<string, Record<string, KnownValue>>> {
  const seen = new Map<string, Map<string, Record<string, KnownValue>>>()
  for (const [si, sheet] of sheets.entries())
    everyFormula(sheet, (v, r, c) => {
      // A quick test that spares most formulas the costly steps below.
      if (!v.includes('[')) return
      const [, quoted = '', column = '', row = ''] = ONE_CELL.exec(writtenFormula(v.slice(1))) ?? []
      const place = splitElsewhere(unquoted(quoted))
      const value = knownValue(evaluation.value(si, r, c) ?? null)
      if (!place || value === undefined) return
      const file = seen.get(place.file) ?? new Map<string, Record<string, KnownValue>>()
      // The key has no "$", so $B$1 and B1 are one entry; if several cells fetch it, the last one
      // counts.
      seen.set(place.file, file.set(place.sheet, { ...file.get(place.sheet), [column + row]: value }))
    })
  return seen
}

/**
 * Errors are kept as their texts, which `typeOf` knows again by their form. An empty value and
 * #NAME? count as not known, so a value that the workbook kept isn't overwritten by them.
 */
const knownValue = (value: Scalar): KnownValue | undefined =>
  value === null ? undefined : isErr(value) ? (value.err === '#NAME?' ? undefined : value.err) : value

const TYPES = 'application/vnd.openxmlformats-officedocument.spreadsheetml'
const NAMESPACES =
  'xmlns="http://schemas.openxmlformats.org/spreadsheetml/2006/main" xmlns:r="http://schemas.openxmlformats.org/officeDocument/2006/relationships"'

/**
 * The format wants these elements in this order: sheets, names, values. Empty ones are left out.
 */
function bookXml({ sheets, names }: Book, id: string): string {
  const list = [...sheets]
  const parts = [
    list.length > 0 &&
      `<sheetNames>${list.map(([name]) => `<sheetName val="${xmlText(name)}"/>`).join('')}</sheetNames>`,
    names.length > 0 &&
      `<definedNames>${names.map(name => nameXml(name, [...sheets.keys()])).join('')}</definedNames>`,
    list.length > 0 &&
      `<sheetDataSet>${list.map(([, values], i) => `<sheetData sheetId="${i}">${rowsXml(values)}</sheetData>`).join('')}</sheetDataSet>`,
  ]
  return `${XML_DECLARATION}<externalLink ${NAMESPACES}><externalBook r:id="${id}">${parts.filter(Boolean).join('')}</externalBook></externalLink>`
}

/**
 * A name without a sheet, or with one that isn't listed, gets no sheetId. 0 is a real place, hence
 * the test against -1 and not for truth.
 */
function nameXml({ name, refersTo, sheet }: NameElsewhere, sheets: readonly string[]): string {
  const number = sheet === undefined ? -1 : sheets.indexOf(sheet)
  const attributes = [refersTo && ` refersTo="${xmlText(refersTo)}"`, number >= 0 && ` sheetId="${number}"`]
  return `<definedName name="${xmlText(name)}"${attributes.filter(Boolean).join('')}/>`
}

/**
 * Addresses come in any order, but files want rows and cells ascending, so they are gathered by
 * row first. Keys that are no address are passed over.
 */
function rowsXml(values: SheetElsewhere): string {
  const rows = new Map<number, { c: number; xml: string }[]>()
  for (const [address, value] of Object.entries(values)) {
    const place = parseAddr(address)
    if (!place) continue
    const row = rows.get(place.r) ?? []
    rows.set(place.r, row)
    row.push({ c: place.c, xml: `<cell r="${address}"${typeOf(value)}><v>${textOf(value)}</v></cell>` })
  }
  return [...rows]
    .sort(([a], [b]) => a - b)
    .map(([r, cells]) => {
      // Sorted by number, since by letters AA would come before B.
      const inOrder = cells.sort((a, b) => a.c - b.c).map(({ xml }) => xml)
      return `<row r="${r + 1}">${inOrder.join('')}</row>`
    })
    .join('')
}

/**
 * Numbers need no type. "#DIV/0!" gives "e", a plain word gives "str".
 */
const typeOf = (value: KnownValue): string =>
  typeof value === 'number'
    ? ''
    : ` t="${typeof value === 'boolean' ? 'b' : /^#[A-Z/\d]+[!?]?$/.test(value) ? 'e' : 'str'}"`

/**
 * Files have true and false as 1 and 0.
 */
const textOf = (value: KnownValue): string =>
  typeof value === 'boolean' ? String(Number(value)) : xmlText(String(value))
