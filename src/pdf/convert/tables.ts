// The tables of a document. One that goes on over several pages is one table, with one head.
import type { PdfDocument } from '../lib/engine'
import { readPage } from './page-content'
import { type Block, type PagePart, partsOf, type Table, type TableCell } from './page-parts'
import type { TextLine } from './text/lines'

/** Within this part of a page, at the top and at the bottom, stand its number and what all pages say. */
const MARGIN = 0.08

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
  /** The page on which the last table ended, with no text behind it. */
  let end = -1
  let parts: PagePart[] = []
  for (const [done, index] of pages.entries()) {
    onProgress(done + 1, pages.length)
    signal.throwIfAborted()
    const page = await pdf.getPage(index + 1)
    const content = await readPage(page)
    parts = partsOf(content, parts)
    const blocks = parts.flatMap(part => part.blocks.map(withoutSides))
    const found = blocks.filter(block => block.kind === 'table')
    const linesOf = (block: Block): TextLine[] =>
      block.kind === 'text'
        ? block.lines.filter(({ y }) => y > MARGIN * content.height && y < (1 - MARGIN) * content.height)
        : []
    const isText = (block: Block): boolean => linesOf(block).length > 0
    const start = blocks.findIndex(({ kind }) => kind === 'table')
    const above = blocks.slice(0, Math.max(start, 0)).flatMap(linesOf)
    const isLast = !blocks.slice(blocks.findLastIndex(({ kind }) => kind === 'table') + 1).some(isText)
    page.cleanup()
    const [last, first] = [tables.at(-1), found[0]]
    if (last && first && end === index - 1 && goesOn(last, first) && takesRest(last, first, above)) {
      found.shift()
      const head = textOf(first.rows[0])
      const rows = first.rows.slice(head === textOf(last.rows[0]) ? 1 : 0)
      last.rows.push(...rows)
      end = isLast ? index : -1
    }
    if (found.length > 0) end = isLast ? index : -1
    tables.push(...found)
  }
  return tables
}

/**
 * False when there is text between the tables. The lines above the second one may also be the rest of a cell, when the last row
 * didn't fit on its page: then they go there.
 */
function takesRest(last: Table, next: Table, above: readonly TextLine[]): boolean {
  if (above.length === 0) return true
  const [left, right] = [Math.min(...above.map(({ x }) => x)), Math.max(...above.map(line => line.right))]
  const column = next.isDrawn
    ? undefined
    : next.rows[0]?.find(cell => cell.column > 0 && left > cell.x && right < cell.right + 1)?.column
  const cell = last.rows.at(-1)?.find(one => one.column === column)
  if (!cell || cell.lines.length === 0) return false
  cell.lines.push(...above)
  return true
}

/** The two sides of a letter are text, and no table of values. */
const withoutSides = (block: Block): Block =>
  block.kind === 'table' && block.isSides
    ? { kind: 'text', lines: block.rows.flat().flatMap(({ lines }) => lines) }
    : block

const textOf = (row: readonly TableCell[] = []): string => row.map(cellText).join('\t')

export const cellText = ({ lines }: TableCell): string =>
  lines.map(({ text }) => text.replaceAll('\t', ' ')).join(' ')

/** The same columns at the same places. */
const goesOn = (last: Table, next: Table): boolean =>
  last.isDrawn === next.isDrawn &&
  last.widths.length === next.widths.length &&
  last.widths.every((width, i) => Math.abs(width - (next.widths[i] ?? 0)) < (last.isDrawn ? 4 : 30))
