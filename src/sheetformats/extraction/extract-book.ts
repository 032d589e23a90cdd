// The whole work of the reading worker: bytes of a workbook in; sheets, names and batches of cells out.
import { MAXC } from '../../formula/addresses'
import { kind as formatKind } from '../../formula/number-format/decimals'
import { packageOf } from '../../ooxml/package'
import { readZip } from '../../shell/zip/read'
import { writeZip } from '../../shell/zip/write'
import { areasAmong } from '../formulas'
import { isOoxml, isOpenDocument, isPackage, type WorkbookKind } from '../kinds'
import { pointsToPx } from '../sizes'
import { readField } from '../text/fields'
import { decodeMarkup } from '../text/markup'
import { type CellReader, cellReader } from './cell-texts'
import { extractSheet, formatProperties, notesOf, setSizes } from './extract-sheet'
import type { CellBatch, Extraction } from './extracted-book'
import { type LibraryBook, type LibraryCell, type LibrarySheet, readWithLibrary, rowsOf } from './library'
import { createLooks } from './looks'
import { extractNames } from './names'
import { dressCells, readTables } from './open-document'
import { markCells, packageSheets, replacePart, splitSheet } from './package-sheets'
import { type Table, tablesOf } from './tables'

export async function extractBook(bytes: Uint8Array, kind: WorkbookKind): Promise<Extraction> {
  if (isOoxml(kind)) return extractOoxml(bytes)
  if (kind === 'xlshtml') return extractWebPage(bytes)
  if (isOpenDocument(kind)) return extractOpenDocument(bytes)

  if (kind === 'xmlss') return extractXml2003(bytes)
  const book = readWithLibrary(isPackage(kind) ? await rebuilt(bytes) : bytes)
  return extraction(book, sheetsOf(book))
}

interface SheetSource {
  name: string
  cells: LibrarySheet
  /** What the file says of the sizes of rows and columns in general. */
  sizes?: string
}

/** Archives reach the library only as the suite's own reader understood them. */
const rebuilt = async (bytes: Uint8Array): Promise<Uint8Array> =>
  writeZip(await readZip(bytes), { storeUpTo: Number.POSITIVE_INFINITY })

const sheetsOf = (book: LibraryBook): SheetSource[] =>
  book.SheetNames.map(name => ({ name, cells: whole(book.Sheets[name]) }))

/** Half a workbook is never given. A sheet that is one chart has no cells of its own. */
function whole(sheet: LibrarySheet | undefined): LibrarySheet {
  if (!sheet) throw new Error('Varaq buzilgan')
  return sheet['!type'] === 'chart' ? {} : sheet
}

async function extractOoxml(bytes: Uint8Array): Promise<Extraction> {
  const parts = await readZip(bytes)
  const { office, sheets, forLibrary } = packageSheets(parts)
  const book = readWithLibrary(await writeZip(forLibrary, { storeUpTo: Number.POSITIVE_INFINITY }))
  const tables = tablesOf(office, sheets)
  const sources = sheets.map(({ name, path = '' }, i): SheetSource => {
    const cells = whole(book.Sheets[i + 1])
    const text = office.text(path)
    if (!text) return { name, cells }
    const { rest, data } = splitSheet(text)
    markCells(data, cells)
    replacePart(parts, path, rest)
    return { name, cells, sizes: formatProperties(rest) }
  })
  for (const name of parts.keys()) if (/sharedStrings\.xml$|calcChain\.xml$/i.test(name)) parts.delete(name)
  const { book: extracted, batches } = extraction(book, sources, tables)
  return { book: { ...extracted, parts, sheetParts: sheets.map(({ path }) => path) }, batches }
}

async function extractOpenDocument(bytes: Uint8Array): Promise<Extraction> {
  const parts = await readZip(bytes)
  const office = packageOf(parts)
  if (/encrypt/.test(office.text('META-INF/manifest.xml') ?? '')) throw new Error('password')
  const content = office.text('content.xml') ?? ''
  const tables = readTables(content, office.text('styles.xml'))
  for (const name of parts.keys()) if (/^(?:Pictures|Thumbnails|Object)/.test(name)) parts.delete(name)
  // Parts that simple programs leave out, and the library insists on.
  for (const name of ['META-INF/manifest.xml', 'styles.xml'])
    if (!office.text(name)) replacePart(parts, name, '<office:document/>')
  // The text of a shape would be taken for that of the cell under it.
  replacePart(
    parts,
    'content.xml',
    content.replace(/<draw:([\w-]+)(?=[\s>])[^>]*[^/]>[\s\S]*?<\/draw:\1>/g, ''),
  )
  const book = readWithLibrary(await writeZip(parts, { storeUpTo: Number.POSITIVE_INFINITY }))
  const sources = sheetsOf(book)
  for (const [i, { cells }] of sources.entries()) {
    const table = tables[i]
    if (table) dressCells(cells, table)
  }
  const { book: extracted, batches } = extraction(book, sources)
  for (const [i, { widths, heights }] of tables.entries()) {
    const sheet = extracted.sheets[i]
    if (sheet) setSizes(sheet, widths, heights)
  }
  return { book: extracted, batches }
}

function extractXml2003(bytes: Uint8Array): Extraction {
  const book = readWithLibrary(decodeMarkup(bytes))
  const sources = sheetsOf(book)
  // All sizes are told in points; the library takes them for pixels.
  for (const { cells } of sources) {
    cells['!cols'] = cells['!cols']?.map(
      column => column && { ...column, width: 0, wpx: pointsToPx(column.wpx ?? 0) },
    )
    cells['!rows'] = cells['!rows']?.map(row => row && { ...row, hpt: row.hpx })
  }
  return extraction(book, sources)
}

function extractWebPage(bytes: Uint8Array): Extraction {
  const book = readWithLibrary(decodeMarkup(bytes), true)
  for (const name of book.SheetNames)
    for (const { row } of rowsOf(whole(book.Sheets[name])))
      row.forEach(cell => {
        const { v, s } = readField(String(cell?.v ?? ''))
        Object.assign(cell, { text: v ?? '', style: s })
      })
  return extraction(book, sheetsOf(book))
}

function extraction(
  book: LibraryBook,
  sources: readonly SheetSource[],
  tables: readonly Table[] = [],
): Extraction {
  const sheets = sources.map(({ name, cells, sizes }, i) => {
    const sheet = extractSheet(name, cells, sizes)
    if (book.Workbook?.Sheets?.[i]?.Hidden) sheet.hidden = true
    sheet.cells = notesOf(cells)
    return sheet
  })
  const sheetNames = sources.map(({ name }) => name)
  const names = extractNames(book, sheetNames, tables)
  const isArea = areasAmong(names)
  const readers = sources.map(({ name }) => cellReader({ sheet: name, sheets: sheetNames, isArea, tables }))
  const from1904 = book.Workbook?.WBProps?.date1904 ?? false
  return { book: { sheets, names }, batches: batchesOf(sources, readers, from1904) }
}

/** Cells in a batch: the page places them in some hundredths of a second. */
const BATCH = 10_000
/** Days between the two beginnings of the calendar that workbooks know. */
const FOUR_YEARS = 1462

function* batchesOf(
  sources: readonly SheetSource[],
  readers: readonly CellReader[],
  from1904: boolean,
): Generator<CellBatch> {
  const looks = createLooks()
  const isDay = ({ t, z }: LibraryCell): boolean =>
    t === 'n' && typeof z === 'string' && ['date', 'datetime'].includes(formatKind(z))
  for (const [sheet, { cells }] of sources.entries()) {
    const begun = (): CellBatch => ({ sheet, rows: [], columns: [], texts: [], looks: [], newLooks: [] })
    const finished = (batch: CellBatch): CellBatch => ({ ...batch, newLooks: looks.takeNew() })
    let batch = begun()
    for (const { r, row } of rowsOf(cells)) {
      row.forEach((cell, c) => {
        if (!cell || c > MAXC) return
        if (from1904 && isDay(cell)) cell.v = Number(cell.v) + FOUR_YEARS
        batch.rows.push(r)
        batch.columns.push(c)
        batch.texts.push(readers[sheet]?.(cell, r, c))
        batch.looks.push(looks.of(cell))
      })
      if (batch.rows.length < BATCH) continue
      yield finished(batch)
      batch = begun()
    }
    yield finished(batch)
  }
}
