// The whole work of the reading worker: bytes of a workbook in; sheets, names and batches of cells out.

import { MAXC } from '../../formula/addresses'
import { kind as formatKind } from '../../formula/number-format/decimals'
import { readZip } from '../../shell/zip/read'
import { areasAmong } from '../formulas/formulas'
import { isOoxml, isOpenDocument, type WorkbookKind } from '../kinds'
import { FOUR_YEARS } from '../read/tools/days-since-1904'
import { readParts } from './archive'
import { mendFormulas, readBinaryFormulas } from './binary/formulas'
import { withOldLooks } from './binary/looks'
import { hasWholeRecords } from './binary/records'
import { unreadInParts } from './binary/unread'
import { computedHere } from './cells/computed'
import { keepNamesApart } from './cells/names-like-cells'
import { rowsAhead, type SheetRow } from './cells/rows-ahead'
import { createSharedTexts } from './cells/shared-texts'
import { type CellReader, cellReader } from './cells/texts'
import { extractSheet } from './extract-sheet'
import { type CellBatch, type Extraction, TOO_LARGE } from './extracted-book'
import { type LibraryCell, readWithLibrary, rowsOf, workbookStream } from './library'
import { createLooks } from './looks'
import { readWebPage, readXml2003 } from './markup-files'
import { extractNames } from './names'
import { readOoxml } from './ooxml/read-ooxml'
import { readOpenDocument } from './open-document/read-open-document'
import { type BookSource, sheetsOf } from './source'

export async function extractBook(bytes: Uint8Array, kind: WorkbookKind): Promise<Extraction> {
  const source = await sourceOf(bytes, kind)
  if (!isOoxml(kind) && kind !== 'xlsb') keepNamesApart(source.book)
  const { book, sheets: sources, tables = [], files = [], keepsArrays, ...asItCame } = source
  const { Sheets: states = [], WBProps: settings } = book.Workbook ?? {}
  const sheets = sources.map((source, i) => extractSheet(source, Boolean(states[i]?.Hidden)))
  const sheetNames = sources.map(({ name }) => name)
  const names = extractNames(book, sheetNames, tables, files)
  const isArea = areasAmong(names)
  const isComputed = computedHere(sheetNames, names)
  const tableFormulas = new Set<string>()
  const readers = sources.map(({ name, cells, rows }): SheetReader => {
    const ahead = rowsAhead(() => rows?.() ?? rowsOf(cells))
    const text = cellReader({
      sheet: name,
      sheets: sheetNames,
      isArea,
      keepsArrays,
      isComputed,
      tables,
      files,
      tableFormulas,
      cellAt: ahead.cellAt,
    })
    return { rows: ahead.rows, text }
  })
  return {
    book: {
      sheets,
      names,
      ...asItCame,
      ...(settings?.date1904 && { from1904: true as const }),
      links: sources.map(({ links = [] }) => links),
    },
    batches: batchesOf(readers, tableFormulas, settings?.date1904 ?? false),
  }
}

async function sourceOf(bytes: Uint8Array, kind: WorkbookKind): Promise<BookSource> {
  if (isOoxml(kind)) return readOoxml(bytes)
  if (isOpenDocument(kind)) return readOpenDocument(bytes)
  if (kind === 'xlshtml') return readWebPage(bytes)
  if (kind === 'xmlss') return readXml2003(bytes)
  if (kind === 'xlsb') {
    const parts = await readZip(bytes)
    const book = await readParts(parts)
    return { book, sheets: sheetsOf(book), unread: unreadInParts(parts.keys()) }
  }
  const formulas = readBinaryFormulas(workbookStream(bytes) ?? new Uint8Array())
  const book = readWithLibrary(formulas.stream ?? bytes)
  mendFormulas(book, formulas)
  return {
    book,
    ...withOldLooks(sheetsOf(book), bytes, book.Workbook?.Names),
    ...(!hasWholeRecords(bytes) && { damaged: [] }),
  }
}

interface SheetReader {
  rows: Iterable<SheetRow>
  text: CellReader
}

/** Cells in a batch: the page places them in some hundredths of a second. */
const BATCH = 10_000
/** Letters of all cells together. A long text that thousands of cells share takes no room in the file. */
const MOST_LETTERS = 100_000_000

function* batchesOf(
  readers: readonly SheetReader[],
  tableFormulas: ReadonlySet<string>,
  from1904: boolean,
): Generator<CellBatch> {
  let told = 0
  const looks = createLooks()
  const shared = createSharedTexts()
  const isDay = ({ t, z }: LibraryCell): boolean =>
    t === 'n' && typeof z === 'string' && ['date', 'datetime'].includes(formatKind(z))
  let letters = 0
  for (const [sheet, { rows, text: textOf }] of readers.entries()) {
    const begun = (): CellBatch => ({
      sheet,
      rows: [],
      columns: [],
      texts: [],
      newTexts: [],
      tableFormulas: [],
      parts: [],
      looks: [],
      newLooks: [],
    })
    const finished = (batch: CellBatch): CellBatch => ({
      ...batch,
      tableFormulas: [...tableFormulas].slice(told, (told = tableFormulas.size)),
      newLooks: looks.takeNew(),
      newTexts: shared.takeNew(),
    })
    let batch = begun()
    for (const { r, row } of rows) {
      row.forEach((cell, c) => {
        if (!cell || c > MAXC) return
        if (from1904 && isDay(cell)) cell.v = Number(cell.v) + FOUR_YEARS
        batch.rows.push(r)
        batch.columns.push(c)
        const text = textOf(cell, r, c)
        letters += text?.length ?? 0
        if (letters > MOST_LETTERS) throw new Error(TOO_LARGE)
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
