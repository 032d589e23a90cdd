// OOXML workbooks. The library reads the cells; the XML around and in them says what it leaves out.
import { readZip } from '../../../shell/zip/read'
import { readParts, replacePart } from '../archive'
import { formatProperties } from '../sheet-sizes'
import { type BookSource, type SheetSource, whole } from '../source'
import { markCells, packageSheets, splitSheet } from './package-sheets'
import { tablesOf } from './tables'

/** Parts that nobody needs once the cells are read. */
const READ = /(?:sharedStrings|calcChain)\.xml$/i

export async function readOoxml(bytes: Uint8Array): Promise<BookSource> {
  const parts = await readZip(bytes)
  const { office, sheets: found, forLibrary } = packageSheets(parts)
  const book = await readParts(forLibrary)
  const tables = tablesOf(office, found)
  const sheets = found.map(({ name, path = '' }, i): SheetSource => {
    const cells = whole(book.Sheets[i + 1])
    const text = office.text(path)
    if (!text) return { name, cells }
    const { rest, data } = splitSheet(text)
    markCells(data, cells)
    replacePart(parts, path, rest)
    return { name, cells, properties: formatProperties(rest) }
  })
  for (const name of parts.keys()) if (READ.test(name)) parts.delete(name)
  return { book, sheets, tables, parts, sheetParts: found.map(({ path }) => path) }
}
