// Workbooks of all kinds but OOXML: bytes in; batches of cells, sheets and names out.

import { MAXC } from '../../formula/addresses'
import { openCompoundFile } from '../../office/binary/compound-file'
import { safeHref } from '../../shell/safe/links'
import { readZip } from '../../shell/zip/read'
import { areasAmong } from '../formulas/formulas'
import { isOpenDocument, type WorkbookKind } from '../kinds'
import { readParts } from './archive'
import { type BinaryFormulas, mendFormulas, readBinaryFormulas } from './binary/formulas'
import { withOldLooks } from './binary/looks'
import { hasWholeRecords } from './binary/records'
import { unreadInParts } from './binary/unread'
import { createBatches } from './cells/batches'
import { computedHere } from './cells/computed'
import { countFrom1900 } from './cells/from-1904'
import { keepNamesApart } from './cells/names-like-cells'
import { rowsAhead } from './cells/rows-ahead'
import { cellReader } from './cells/texts'
import { extractSheet } from './extract-sheet'
import type { Extraction } from './extracted-book'
import { readWithLibrary, workbookStream } from './library'
import { readWebPage, readXml2003 } from './markup-files'
import { extractNames, lostNames } from './names'
import { readOpenDocument } from './open-document/read-open-document'
import { type RawBook, rowsOf } from './raw-book'
import { type BookSource, sheetsOf } from './source'

/**
 * Cells leave through `give` while the sheets are read, one sheet after another and row by row;
 * what concerns whole sheets and the workbook is returned at the end. Names come first, because
 * reading formulas needs to know which of them are areas and what can be computed.
 */
export const extractBook: Extraction = async ({ bytes, kind }, give) => {
  const source = await sourceOf(bytes, kind)
  // It works on the book in place, so it must run before the names and cells are read below.
  if (kind !== 'xlsb') keepNamesApart(source.book)
  const { book, sheets: sources, keepsArrays, ...asItCame } = source
  const { Sheets: states = [], WBProps: settings } = book.Workbook ?? {}
  const sheetNames = sources.map(({ name }) => name)
  const names = extractNames(book.Workbook?.Names ?? [], sheetNames)
  const from1904 = settings?.date1904 ?? false
  const isArea = areasAmong(names)
  const isComputed = computedHere(sheetNames, names)
  const batches = createBatches(new Set())
  for (const [i, { name, cells }] of sources.entries()) {
    // The rows and `cellAt` have to come from the same reader: for an array formula the cell
    // reader looks up results in rows below the current one.
    const ahead = rowsAhead(() => rowsOf(cells))
    const textOf = cellReader({
      sheet: name,
      sheets: sheetNames,
      isArea,
      keepsArrays,
      isComputed,
      cellAt: ahead.cellAt,
    })
    for (const { r, row } of ahead.rows) {
      row.forEach((cell, c) => {
        if (!cell || c > MAXC) return
        // The cell itself is changed, so this must come before its text is taken.
        if (from1904) countFrom1900(cell)
        batches.add(cell, textOf, r, c)
      })
      // Checked between rows, so a batch may run over by up to a row. Waiting for `give` keeps
      // further rows from being read until the taker is done.
      if (batches.isFull()) await give({ batch: batches.take(i) })
    }
    // Given even when nothing is left, so a sheet without cells sends a batch too.
    await give({ batch: batches.take(i) })
  }
  return {
    sheets: sources.map((source, i) => extractSheet(source, Boolean(states[i]?.Hidden))),
    names,
    lostNames: lostNames(book.Workbook?.Names ?? []),
    ...asItCame,
    ...(from1904 && { from1904: true as const }),
    // These files are never written over, and nothing that could run goes into a new one.
    links: sources.map(({ links = [] }) => links.filter(({ link }) => !link.to || safeHref(link.to))),
  }
}

/**
 * Each kind ends in the same form, whatever read it. An old binary workbook takes the longest way:
 * its stream is found, checked for damage, read, and then given its formulas and looks.
 */
async function sourceOf(bytes: Uint8Array, kind: WorkbookKind): Promise<BookSource> {
  if (isOpenDocument(kind)) return readOpenDocument(bytes)
  if (kind === 'xlshtml') return readWebPage(bytes)
  if (kind === 'xmlss') return readXml2003(bytes)
  if (kind === 'xlsb') {
    const parts = await readZip(bytes)
    const book = await readParts(parts)
    return { book, sheets: sheetsOf(book), unread: unreadInParts(parts.keys()) }
  }
  const records = workbookStream(bytes)
  if (!records) throw new Error('Workbook')
  const isDamaged = !hasWholeRecords(bytes) || openCompoundFile(bytes)?.isDamaged()
  // Without its beginning the library takes it for something much older, and is busy for long.
  if (isDamaged && records[0] === 0) throw new Error('Workbook')
  const [book, formulas] = readBinary(records, isDamaged)
  // Where not every formula could be mended, "others" joins the unread, so that the loss is told.
  const isWhole = mendFormulas(book, formulas)
  const { unread = [], ...looks } = withOldLooks(sheetsOf(book), bytes, book.Workbook?.Names)
  return {
    book,
    ...looks,
    unread: isWhole ? unread : [...unread, 'others'],
    ...(isDamaged && { damaged: [] }),
  }
}

/**
 * Formulas are gone through before the library reads the records, since that step may supply a
 * changed stream for it. The `try` covers both steps: if either throws on an undamaged file, both
 * run again with "headings".
 */
function readBinary(records: Uint8Array, isDamaged = false): [RawBook, BinaryFormulas] {
  const read = (formulas: BinaryFormulas): [RawBook, BinaryFormulas] => [
    readWithLibrary(formulas.stream ?? records),
    formulas,
  ]
  try {
    return read(readBinaryFormulas(records, isDamaged ? 'all' : undefined))
  } catch {
    return read(readBinaryFormulas(records, isDamaged ? 'all' : 'headings'))
  }
}
