// OOXML workbooks, read from their own XML. All but the sheets is small and comes first; then each sheet goes by while it is
// unpacked, and its cells go on to the page at once.
import { damagedParts } from '../../../office/package/damage'
import { packageOf, plainName } from '../../../office/package/package'
import { inUsualForm } from '../../../office/package/usual-form'
import { attributeOf, tagsIn } from '../../../office/tags'
import { type PartInPieces, readZip } from '../../../shell/zip/read'
import { areasAmong } from '../../formulas/formulas'
import { createBatches } from '../cells/batches'
import { computedHere } from '../cells/computed'
import { extractSheet } from '../extract-sheet'
import type { Extraction } from '../extracted-book'
import { extractNames, lostNames } from '../names'
import { heightsInPoints } from '../sheet-sizes'
import { formatCodes, partsOfLooks, standardDigit } from './looks'
import { readNames } from './names'
import { otherFiles } from './other-files'
import { nameIn, type OpenWorkbook, readSheet, type SheetRead } from './read-sheet'
import { linksOf, type SheetPart, sheetParts, workbookPart } from './sheet-parts'
import { tablesOf } from './tables'
import { sharedTexts } from './xml-texts'

/** Nearly all programs put their sheets here. */
const SHEET = /\bworksheets[\\/][^\\/]*\.xml$/i
/** Parts that nobody needs once the cells are read. */
const READ = /(?:sharedStrings|calcChain)\.xml$/i

/**
 * The small parts are read first, since each sheet needs what they hold: texts, number formats,
 * names, tables. The sheets follow one by one, and only then is damage judged and the result put
 * together. What goes out through give along the way can't be taken back, so the looks go first.
 */
export const extractOoxml: Extraction = async ({ bytes }, give) => {
  const unreadable = new Set<string>()
  const apart = new Map<string, { name: string; part: PartInPieces }>()
  // Sheets are set apart under their plain names, and the name as the archive writes it stays
  // beside the part. A map's set returns the map, whose size is then at least 1, so the callback
  // answers true for each sheet and false for the rest.
  const parts = await readZip(bytes, unreadable, {
    apart: (name, part) => SHEET.test(name) && apart.set(plainName(name), { name, part }).size > 0,
  })
  const office = packageOf(parts)
  await give({ looks: partsOfLooks(office) })

  const main = office.text(workbookPart(office)) ?? ''
  const found = sheetParts(office)
  const sheets = found.map(({ name }) => name)
  // Some programs forget the link to the list.
  const list =
    linksOf(office, workbookPart(office)).find(({ type }) => type === 'sharedStrings')?.target ??
    [...parts.keys()].find(name => /sharedStrings\.xml$/i.test(name))
  // The set of table formulas starts empty and is one object for the names, the sheets' texts and
  // the batches. A copy for one of them would miss what another adds.
  const [tables, files, tableFormulas] = [tablesOf(office, found), otherFiles(office), new Set<string>()]
  const stored = readNames(main)
  // Names come before the sheets, because the tests isArea and isComputed are built from them.
  const names = extractNames(stored, sheets, tables, files, tableFormulas)
  const from1904 = isFrom1904(main)
  const workbook: OpenWorkbook = {
    ...{ office, parts, apart, unreadable, from1904 },
    cells: { strings: sharedTexts((list && office.text(list)) ?? ''), codes: formatCodes(office) },
    texts: {
      ...{ sheets, tables, files, tableFormulas },
      isArea: areasAmong(names),
      isComputed: computedHere(sheets, names),
      keepsArrays: /<(?:\w+:)?Application>LibreOffice/.test(office.text('docProps/app.xml') ?? ''),
    },
    digit: standardDigit(office),
    batches: createBatches(tableFormulas),
  }
  const read: SheetRead[] = []
  // Each sheet is awaited before the next begins, so read[i] belongs to found[i]. The steps below
  // rely on these equal indexes.
  for (const [i, sheet] of found.entries()) read.push(await readSheet(workbook, sheet, i, give))
  // Sheets that the workbook doesn't name aren't missing.
  for (const { name } of apart.values())
    if (!parts.has(name)) parts.set(name, new TextEncoder().encode('<worksheet></worksheet>'))

  // This waits for the loop, as readSheet gets both the parts and the set of unreadable names
  // through the workbook.
  const broken = new Set(damagedParts(parts, unreadable))
  if (list && broken.has(plainName(list))) {
    // Some programs name a list that they never write, and give each cell its own text.
    const isNeeded = office.bytes(list) !== undefined || workbook.cells.lacksTexts
    if (isNeeded) throw new Error('sharedStrings buzilgan')
    // Without this, a list that was never written would count as damage, and the result would
    // carry the fields damaged and gone.
    broken.delete(plainName(list))
  }
  // A sheet with a path is gone when its part is broken or absent. One without a path is gone
  // unless it is a leftover.
  const isGone = ({ path, isLeftover }: SheetPart): boolean =>
    path ? broken.has(plainName(path)) || !parts.has(nameIn(parts, path)) : !isLeftover
  const gone = found.flatMap((sheet, i) => (isGone(sheet) ? i : []))
  // A workbook that lists no sheets fails here too, since 0 equals 0.
  if (gone.length === found.length) throw new Error('Varaqlar buzilgan')
  // A gone sheet keeps its place, name and notes but loses its cells. Its formats go as well, so
  // its entry in rowFormats becomes an empty list and the other indexes don't move.
  for (const i of gone) {
    const { name = '', notes } = read[i]?.source ?? {}
    read[i] = { source: { name, notes, cells: {} } }
  }
  for (const name of parts.keys()) if (READ.test(name)) parts.delete(name)
  return {
    sheets: read.map(({ source }, i) => extractSheet(source, found[i]?.isHidden ?? false)),
    names,
    lostNames: lostNames(stored),
    parts: inUsualForm(parts),
    sheetParts: found.map(({ path }) => path),
    heights: heightsInPoints(read.map(({ source }) => source.cells)),
    rowFormats: read.map(({ formats = [] }) => formats),
    ...(from1904 && { from1904: true as const }),
    ...(broken.size > 0 && { damaged: gone.flatMap(i => sheets[i] ?? []), gone }),
  }
}

/**
 * The first workbookPr decides, as the loop returns at once. A date1904 of "1" or "true" gives
 * true; "0", another word or no attribute gives false.
 */
const isFrom1904 = (workbook: string): boolean => {
  for (const { attributes } of tagsIn(workbook, 'workbookPr'))
    return /^(?:1|true)$/.test(attributeOf(attributes, 'date1904') ?? '')
  return false
}
