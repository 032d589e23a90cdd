// An OOXML package made ready for the library, and what the library leaves out. Sheets go in under their
// numbers: names such as "__proto__", or two that are equal, can't lead anywhere then.
import { MAXC } from '../../../formula/addresses'
import { type OfficePackage, packageOf } from '../../../office/package/package'
import { tagsIn } from '../../../office/tags'
import type { ZipPackage } from '../../../shell/zip/read'
import { replacePart } from '../archive'
import { type SheetPart, sheetParts, workbookPart } from './sheet-parts'

/** Parts that no cell depends on. */
const HEAVY = /\/(?:media|embeddings|drawings|charts|printersettings|activex|ctrlprops)\/|^docprops\//i

/** A sheet's XML in two: what stands around the cells, and the cells. Empty where there is none. */
export interface SheetText {
  rest: string
  data: string
}

export interface PackageSheets {
  office: OfficePackage
  sheets: SheetPart[]
  texts: SheetText[]
  /** Without the cells and their texts, which are read here: the package as the library gets it. */
  forLibrary: ZipPackage
}

export function packageSheets(parts: ZipPackage): PackageSheets {
  const office = packageOf(parts)
  const workbook = workbookPart(office)
  const forLibrary: ZipPackage = new Map([...parts].filter(([name]) => !HEAVY.test(name)))
  const text = office.text(workbook)
  if (text) replacePart(forLibrary, workbook, numbered(text))
  const sheets = sheetParts(office)
  const texts = sheets.map(({ path = '' }): SheetText => {
    const text = office.text(path)
    if (!text) return { rest: '', data: '' }
    const split = splitSheet(text)
    // Once it is a text, nobody needs the bytes of so many cells.
    replacePart(parts, path, split.rest)
    keepColumnsInside(forLibrary, path, split.rest)
    return split
  })
  return { office, sheets, texts, forLibrary }
}

/** The library visits every column that a sheet speaks of, and a few bytes may speak of a thousand million. */
function keepColumnsInside(parts: ZipPackage, path: string, sheet: string): void {
  const columns = sheet.replace(/(\bm(?:in|ax)\s*=\s*["'])\d{6,}/g, `$1${MAXC + 1}`)
  replacePart(parts, path, columns)
}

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

function splitSheet(text: string): SheetText {
  const found = SHEET_DATA.exec(text)
  if (!found) return { rest: text, data: '' }
  return { rest: text.slice(0, found.index) + text.slice(found.index + found[0].length), data: found[0] }
}
