// The tables of a document. One that goes on over several pages is one table, with one head.
import type { PdfDocument } from '../lib/engine'
import { readPage } from './page-content'
import { partsOf, type Table, type TableCell } from './page-parts'

export interface TableOptions {
  /** Indexes from 0. */
  pages: readonly number[]
  onProgress(done: number, all: number): void
  signal: AbortSignal
}

export async function findTables(
  pdf: PdfDocument,
  { pages, onProgress, signal }: TableOptions,
): Promise<Table[]> {
  const tables: Table[] = []
  /** The page on which the last table ended. */
  let end = -1
  for (const [done, index] of pages.entries()) {
    onProgress(done + 1, pages.length)
    signal.throwIfAborted()
    const page = await pdf.getPage(index + 1)
    const found = partsOf(await readPage(page))
      .flatMap(({ blocks }) => blocks)
      .filter(block => block.kind === 'table')
    page.cleanup()
    const [last, first] = [tables.at(-1), found[0]]
    if (last && first && end === index - 1 && goesOn(last, first)) {
      found.shift()
      const head = textOf(first.rows[0])
      const rows = first.rows.slice(head === textOf(last.rows[0]) ? 1 : 0)
      last.rows.push(...rows)
      end = index
    }
    if (found.length > 0) end = index
    tables.push(...found)
  }
  return tables
}

const textOf = (row: readonly TableCell[] = []): string => row.map(cellText).join('\t')

export const cellText = ({ lines }: TableCell): string =>
  lines.map(({ text }) => text.replaceAll('\t', ' ')).join(' ')

/** The same columns at the same places. */
const goesOn = (last: Table, next: Table): boolean =>
  last.isDrawn === next.isDrawn &&
  last.widths.length === next.widths.length &&
  last.widths.every((width, i) => Math.abs(width - (next.widths[i] ?? 0)) < (last.isDrawn ? 4 : 30))
