// The whole work of the reading worker: bytes of a workbook in; sheets, names and batches of cells out.
import { MAXC } from '../../formula/addresses'
import { kind as formatKind } from '../../formula/number-format/decimals'
import { readZip } from '../../shell/zip/read'
import { areasAmong } from '../formulas'
import { isOoxml, isOpenDocument, type WorkbookKind } from '../kinds'
import { readParts } from './archive'
import { hasWholeRecords } from './binary-records'
import { type CellReader, cellReader } from './cell-texts'
import { extractSheet } from './extract-sheet'
import type { CellBatch, Extraction } from './extracted-book'
import { type LibraryCell, readWithLibrary, rowsOf } from './library'
import { createLooks } from './looks'
import { readWebPage, readXml2003 } from './markup-files'
import { extractNames } from './names'
import { withOldLooks } from './old-looks'
import { readOoxml } from './ooxml/read-ooxml'
import { readOpenDocument } from './open-document/read-open-document'
import { createSharedTexts } from './shared-texts'
import { type BookSource, type SheetSource, sheetsOf } from './source'
import { unreadInRecords } from './unread'

export async function extractBook(bytes: Uint8Array, kind: WorkbookKind): Promise<Extraction> {
  const source = await sourceOf(bytes, kind)
  const { book, sheets: sources, tables = [], parts, sheetParts, rowFormats, unread, damaged } = source
  const { Sheets: states = [], WBProps: settings } = book.Workbook ?? {}
  const sheets = sources.map((source, i) => extractSheet(source, Boolean(states[i]?.Hidden)))
  const sheetNames = sources.map(({ name }) => name)
  const names = extractNames(book, sheetNames, tables)
  const isArea = areasAmong(names)
  const readers = sheetNames.map(sheet => cellReader({ sheet, sheets: sheetNames, isArea, tables }))
  return {
    book: { sheets, names, parts, sheetParts, rowFormats, unread, damaged },
    batches: batchesOf(sources, readers, settings?.date1904 ?? false),
  }
}

async function sourceOf(bytes: Uint8Array, kind: WorkbookKind): Promise<BookSource> {
  if (isOoxml(kind)) return readOoxml(bytes)
  if (isOpenDocument(kind)) return readOpenDocument(bytes)
  if (kind === 'xlshtml') return readWebPage(bytes)
  if (kind === 'xmlss') return readXml2003(bytes)
  if (kind === 'xlsb') {
    const book = await readParts(await readZip(bytes))
    return { book, sheets: sheetsOf(book) }
  }
  const book = readWithLibrary(bytes)
  return {
    book,
    sheets: withOldLooks(sheetsOf(book), bytes),
    unread: unreadInRecords(bytes),
    ...(!hasWholeRecords(bytes) && { damaged: [] }),
  }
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
  const shared = createSharedTexts()
  const isDay = ({ t, z }: LibraryCell): boolean =>
    t === 'n' && typeof z === 'string' && ['date', 'datetime'].includes(formatKind(z))
  for (const [sheet, { cells, rows }] of sources.entries()) {
    const begun = (): CellBatch => ({
      sheet,
      rows: [],
      columns: [],
      texts: [],
      newTexts: [],
      parts: [],
      looks: [],
      newLooks: [],
    })
    const finished = (batch: CellBatch): CellBatch => ({
      ...batch,
      newLooks: looks.takeNew(),
      newTexts: shared.takeNew(),
    })
    let batch = begun()
    for (const { r, row } of rows?.() ?? rowsOf(cells)) {
      row.forEach((cell, c) => {
        if (!cell || c > MAXC) return
        if (from1904 && isDay(cell)) cell.v = Number(cell.v) + FOUR_YEARS
        batch.rows.push(r)
        batch.columns.push(c)
        const text = readers[sheet]?.(cell, r, c)
        batch.texts.push(text && cell.t === 's' && !cell.f ? shared.of(text) : text)
        if (cell.r && !cell.f && /<(?:\w+:)?r[\s>]/.test(cell.r))
          batch.parts.push([batch.texts.length - 1, cell.r])
        batch.looks.push(looks.of(cell))
      })
      if (batch.rows.length < BATCH) continue
      yield finished(batch)
      batch = begun()
    }
    yield finished(batch)
  }
}
