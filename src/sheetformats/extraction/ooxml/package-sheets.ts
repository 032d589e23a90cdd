// An OOXML package made ready for the library, and what the library leaves out. Sheets go in under their
// numbers: names such as "__proto__", or two that are equal, can't lead anywhere then.
import { MAXC } from '../../../formula/addresses'
import { type OfficePackage, packageOf } from '../../../ooxml/package'
import { tagsIn, unescaped } from '../../../ooxml/tags'
import type { ZipPackage } from '../../../shell/zip/read'
import type { LineFormat } from '../../line-looks'
import { replacePart } from '../archive'
import type { LibraryCell, LibrarySheet } from '../library'
import { type CellTag, eachCellTag } from './cell-tags'
import { type SheetPart, sheetParts, workbookPart } from './sheet-parts'

/** Parts that no cell depends on. */
const HEAVY = /\/(?:media|embeddings|drawings|charts|printersettings|activex|ctrlprops)\/|^docprops\//i

export interface PackageSheets {
  office: OfficePackage
  sheets: SheetPart[]
  /** The package as the library gets it. */
  forLibrary: ZipPackage
}

export function packageSheets(parts: ZipPackage): PackageSheets {
  const office = packageOf(parts)
  const workbook = workbookPart(office)
  const forLibrary: ZipPackage = new Map([...parts].filter(([name]) => !HEAVY.test(name)))
  const text = office.text(workbook)
  if (text) replacePart(forLibrary, workbook, numbered(text))
  const sheets = sheetParts(office)
  for (const { path = '' } of sheets) keepColumnsInside(forLibrary, path, office.bytes(path))
  for (const [name, bytes] of forLibrary)
    if (/sharedStrings|worksheets\//i.test(name)) tellSigns(forLibrary, name, bytes)
  return { office, sheets, forLibrary }
}

/** The library takes the numbers of signs for short ones: emoji have to come as themselves. */
function tellSigns(parts: ZipPackage, path: string, bytes: Uint8Array): void {
  const [and, number] = [0x26, 0x23]
  let at = bytes.indexOf(and)
  while (at >= 0 && bytes[at + 1] !== number) at = bytes.indexOf(and, at + 1)
  if (at < 0) return
  const text = new TextDecoder().decode(bytes)
  const told = text.replace(/&#(?:x[\da-f]{5,6}|\d{5,7});/gi, sign => {
    const character = unescaped(sign)
    return character.length > 1 ? character : sign
  })
  if (told !== text) replacePart(parts, path, told)
}

/** The library visits every column that a sheet speaks of, and a few bytes may speak of a thousand million. */
function keepColumnsInside(parts: ZipPackage, path: string, sheet = new Uint8Array()): void {
  const head = new TextDecoder('latin1').decode(sheet.subarray(0, HEAD))
  const end = head.search(/<(?:\w+:)?sheetData/)
  const columns = head.slice(0, end < 0 ? undefined : end)
  const far = [...columns.matchAll(/(\bm(?:in|ax)\s*=\s*["'])(\d{6,})/g)]
  if (far.length === 0) return
  const kept = sheet.slice()
  for (const { 1: before = '', 2: digits = '', index } of far)
    kept.set(new TextEncoder().encode(`${MAXC + 1}`.padStart(digits.length, '0')), index + before.length)
  replacePart(parts, path, kept)
}

/** Where the columns of a sheet stand, before its cells: room for every column that it can have. */
const HEAD = 4_000_000

function numbered(workbook: string): string {
  let result = ''
  let end = 0
  let number = 0
  for (const { attributes, from, to } of tagsIn(workbook, 'sheet')) {
    const tag = workbook.slice(from, to)
    const named = attributes.replace(/(\sname\s*=\s*)("[^"]*"|'[^']*')/, `$1"${++number}"`)
    result += workbook.slice(end, from) + tag.replace(attributes, () => named)
    end = to
  }
  return result + workbook.slice(end)
}

const SHEET_DATA = /<(?:\w+:)?sheetData(?=[\s/>])[^>]*?(?:\/>|>[\s\S]*?<\/(?:\w+:)?sheetData\s*>)/

/** A sheet's XML in two: what stands around the cells, and the cells. */
export function splitSheet(text: string): { rest: string; data: string } {
  const found = SHEET_DATA.exec(text)
  if (!found) return { rest: text, data: '' }
  return { rest: text.slice(0, found.index) + text.slice(found.index + found[0].length), data: found[0] }
}

/** Adds to the cells what only the XML says of them, and gives the formats of rows. */
export function markCells(data: string, source: LibrarySheet): LineFormat[] {
  const groups = new Map<string, NonNullable<LibraryCell['shared']>>()
  const rows: LineFormat[] = []
  const mark = ({ r, c, format, group }: CellTag): void => {
    const cell = source['!data']?.[r]?.[c]
    if (!cell) return
    if (format > 0) cell.format = format
    if (group === undefined) return
    const first = groups.get(group)
    if (first) cell.shared = first
    else if (cell.f) groups.set(group, { formula: cell.f, r, c })
  }
  eachCellTag(data, mark, (r, format) => {
    const before = rows.at(-1)
    if (before?.format === format && before.last === r - 1) before.last = r
    else rows.push({ first: r, last: r, format })
  })
  return rows
}
