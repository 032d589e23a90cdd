// OOXML workbooks. The library reads the cells; the XML around and in them says what it leaves out.
import { damagedParts } from '../../../office/package/damage'
import type { OfficePackage } from '../../../office/package/package'
import { plainName } from '../../../office/package/package'
import { attributeOf, tagsIn } from '../../../office/tags'
import { createBreath } from '../../../shell/base/breath'
import { readZip, type ZipPackage } from '../../../shell/zip/read'
import type { LineFormat } from '../../looks/line-looks'
import { BUILT_IN } from '../../looks/number-formats'
import { digitWidth } from '../../looks/sizes'
import { readParts, replacePart } from '../archive'
import { formatProperties } from '../sheet-sizes'
import { type BookSource, type SheetSource, whole } from '../source'
import { readRows } from './cells'
import { otherFiles } from './other-files'
import { packageSheets } from './package-sheets'
import { linksOf, type SheetPart, workbookPart } from './sheet-parts'
import { tablesOf } from './tables'
import { sharedTexts } from './xml-texts'

/** Parts that nobody needs once the cells are read. */
const READ = /(?:sharedStrings|calcChain)\.xml$/i

/**
 * The package is unpacked and split, the library reads a lightened copy, and then each sheet's own
 * XML adds what the library leaves out. Steps that change the parts stand between steps that read
 * them, so their order matters.
 */
export async function readOoxml(bytes: Uint8Array): Promise<BookSource> {
  // Where no worker runs, the page waits for this.
  const breath = createBreath()
  const unreadable = new Set<string>()
  const parts = await readZip(bytes, unreadable)
  await breath()
  // Damage must be judged before packageSheets, which replaces each sheet's bytes in these parts
  // with the XML around its cells.
  const broken = new Set(damagedParts(parts, unreadable))
  const { office, sheets: found, texts: sheetTexts, forLibrary } = packageSheets(parts)
  // Broken sheets are emptied only in the copy for the library, and before it reads that copy.
  // Where nothing is broken, damaged stays undefined.
  const damaged = broken.size > 0 ? withoutBrokenSheets(forLibrary, found, broken) : undefined
  const texts = linksOf(office, workbookPart(office)).find(({ type }) => type === 'sharedStrings')
  // Cells point into this list by number, so without it their texts would be lost in every sheet
  // that uses it. The whole read fails instead.
  if (texts && broken.has(plainName(texts.target))) throw new Error('sharedStrings buzilgan')

  await breath()
  // Some programs forget the link to the list.
  const list = texts?.target ?? [...parts.keys()].find(name => /sharedStrings\.xml$/i.test(name))
  const strings = sharedTexts((list && office.text(list)) ?? '')
  // The library gets an empty list, as the texts have just been read here and go to readRows along
  // with the format codes.
  if (list) replacePart(forLibrary, list, '<sst/>')
  await breath()
  const book = await readParts(forLibrary)
  await breath()
  const tables = tablesOf(office, found)
  const rowFormats: LineFormat[][] = []
  const digit = standardDigit(office)
  const sources = { strings, codes: formatCodes(office) }
  // One sheet is finished at a time, and i is its place in the workbook, in sheetTexts and in
  // rowFormats alike.
  const sheets = found.map(({ name, path = '', isLeftover }, i): SheetSource => {
    if (isLeftover) return { name, cells: {}, more: { hidden: true } }
    // The library knows the sheets by the numbers that packageSheets gave them, counted from 1:
    // the sheet at index 0 is under "1".
    const cells = whole(book.Sheets[i + 1])
    const { rest = '', data = '' } = sheetTexts[i] ?? {}
    // The list lets go of this sheet's XML, so that the texts of all sheets needn't stay until the
    // end. Deleting leaves a hole and doesn't move the sheets behind it.
    delete sheetTexts[i]
    // Without XML, or with a broken part, the sheet has just what the library gave, and rowFormats
    // has a hole at its index.
    if (!rest || broken.has(plainName(path))) return { name, cells }
    const { formats, rows } = readRows(data, cells, sources)
    rowFormats[i] = formats
    return { name, cells, rows, properties: formatProperties(rest), digit }
  })
  // Taking entries out of a map while walking over its keys is allowed; the walk goes on with
  // those that are left.
  for (const name of parts.keys()) if (READ.test(name)) parts.delete(name)
  const files = otherFiles(office)
  return {
    book,
    sheets,
    tables,
    files,
    parts,
    sheetParts: found.map(({ path }) => path),
    rowFormats,
    damaged,
    keepsArrays: /<(?:\w+:)?Application>LibreOffice/.test(office.text('docProps/app.xml') ?? ''),
  }
}

const stylesOf = (office: OfficePackage): string =>
  office.text(linksOf(office, workbookPart(office)).find(({ type }) => type === 'styles')?.target ?? '') ?? ''

/** The codes of number formats, by the numbers of cell formats. */
function formatCodes(office: OfficePackage): (string | undefined)[] {
  // The built-in codes go in first, so a numFmt of the file with the same number takes their
  // place.
  const codes = new Map(Object.entries(BUILT_IN))
  const formats: (string | undefined)[] = []
  // An xf may also stand in cellStyleXfs, and counting those would shift the numbers that cells
  // use. With a numFmt 164 of "0.000", a third xf in cellXfs that names 164 makes formats[2]
  // "0.000".
  let inCells = false
  for (const { name, kind, attributes } of tagsIn(stylesOf(office), 'numFmt|cellXfs|xf')) {
    const get = (attribute: string): string => attributeOf(attributes, attribute) ?? ''
    if (name === 'cellXfs') inCells = kind === 'start'
    else if (kind === 'end') continue
    else if (name === 'numFmt') codes.set(get('numFmtId'), get('formatCode'))
    else if (inCells) formats.push(codes.get(get('numFmtId')))
  }
  return formats
}

/** The first font is that of cells without a style, and the measure of widths. */
function standardDigit(office: OfficePackage): number {
  // The tag must close right after the word, so the enclosing fonts doesn't match, and the search
  // ends at the first font.
  const font = /<(?:\w+:)?font>[\s\S]*?<\/(?:\w+:)?font>/.exec(stylesOf(office))?.[0] ?? ''
  const value = (name: string): string | undefined => {
    for (const { attributes } of tagsIn(font, name)) return attributeOf(attributes, 'val')
    return undefined
  }
  // A size that is missing, zero or not a number becomes undefined, so NaN never reaches
  // digitWidth.
  return digitWidth(value('name'), Number(value('sz')) || undefined)
}

/** Puts an empty sheet in the place of each damaged one, and names them. Fails when no sheet is left. */
function withoutBrokenSheets(
  parts: ZipPackage,
  sheets: readonly SheetPart[],
  broken: ReadonlySet<string>,
): string[] {
  // A sheet without a path counts as damaged unless it is a leftover. Leftovers stay out of the
  // list of names, but they do count in the total below.
  const gone = sheets.filter(({ path, isLeftover }) => (path ? broken.has(plainName(path)) : !isLeftover))
  if (gone.length === sheets.length) throw new Error('Varaqlar buzilgan')
  for (const { path } of gone) if (path) replacePart(parts, path, '<worksheet><sheetData/></worksheet>')
  return gone.map(({ name }) => name)
}
