// What a reading script gives, put together for tests.
import type { WorkbookKind } from '../kinds'
import { extractBook } from './extract-book'
import { type CellLook, type ExtractedBook, OWN_TEXT, textsOf } from './extracted-book'

/** Sheet, row and column of a cell, its raw text and how it looks. */
type TakenCell = [place: string, text: string | undefined, look: object]

export async function extracted(
  bytes: Uint8Array,
  kind: WorkbookKind,
): Promise<{ book: ExtractedBook; cells: TakenCell[]; parts: string[] }> {
  const looks: CellLook[] = []
  const shared: string[] = []
  const cells: TakenCell[] = []
  /** The XML of texts whose parts look different. */
  const parts: string[] = []
  const book = await extractBook({ bytes, kind }, piece => {
    if (!('batch' in piece)) return
    const { sheet, rows, columns, texts, ownTexts, newTexts, newLooks, looks: numbers } = piece.batch
    looks.push(...newLooks)
    parts.push(...piece.batch.parts.map(([, xml]) => xml))
    shared.push(...textsOf(newTexts))
    const own = textsOf(ownTexts)
    for (const [i, r] of rows.entries()) {
      const text = texts[i] === OWN_TEXT ? own.shift() : shared[texts[i] ?? -1]
      const { style, code } = looks[numbers[i] ?? 0] ?? {}
      cells.push([`${sheet}:${r}:${columns[i]}`, text || undefined, { ...style, ...(code && { code }) }])
    }
  })
  return { book, cells, parts }
}
