// One sheet of an OOXML workbook: its cells go on while it is unpacked, and what stands around them follows.
import { type OfficePackage, plainName } from '../../../office/package/package'
import type { PartInPieces, ZipPackage } from '../../../shell/zip/read'
import type { LineFormat } from '../../looks/line-looks'
import type { Batches } from '../cells/batches'
import { countFrom1900 } from '../cells/from-1904'
import { waitingRows } from '../cells/rows-ahead'
import { cellReader, type TextSource } from '../cells/texts'
import type { CellPiece } from '../extracted-book'
import { formatProperties } from '../sheet-sizes'
import type { SheetSource } from '../source'
import { readAround } from './around-cells'
import { type CellSources, createRowReader } from './cells'
import { readNotes } from './notes'
import type { SheetPart } from './sheet-parts'
import { readSheetText } from './sheet-text'
import { textPieces } from './text-pieces'

/** What all sheets of a workbook share. */
export interface OpenWorkbook {
  office: OfficePackage
  /** Its parts but for most sheets, which are unpacked when their turn comes. */
  parts: ZipPackage
  /** Those sheets, by the plain names of their parts. */
  apart: ReadonlyMap<string, { name: string; part: PartInPieces }>
  /** Takes the parts that turn out to be damaged. */
  unreadable: Set<string>
  cells: CellSources
  texts: Omit<TextSource, 'sheet' | 'cellAt'>
  from1904: boolean
  /** See `SheetSource`. */
  digit: number
  batches: Batches
}

export interface SheetRead {
  source: SheetSource
  /** Those of whole rows. */
  formats?: LineFormat[]
}

/** However the archive spells the name of a part. */
export const nameIn = (parts: ZipPackage, part: string): string =>
  parts.has(part) ? part : ([...parts.keys()].find(one => plainName(one) === plainName(part)) ?? part)

/** Leaves in the package what stands around the cells. */
export async function readSheet(
  workbook: OpenWorkbook,
  { name, path, isLeftover }: SheetPart,
  index: number,
  give: (piece: CellPiece) => unknown,
): Promise<SheetRead> {
  if (isLeftover) return { source: { name, cells: {}, more: { hidden: true } } }
  if (!path) return { source: { name, cells: {} } }
  const { office, parts, apart, unreadable, batches, from1904, digit } = workbook
  const rows = createRowReader(workbook.cells)
  const waiting = waitingRows()
  const textOf = cellReader({ ...workbook.texts, sheet: name, cellAt: waiting.cellAt })
  const goOn = async (isLast: boolean): Promise<void> => {
    for (const { r, row } of waiting.take(isLast)) {
      row.forEach((cell, c) => {
        if (from1904) countFrom1900(cell)
        batches.add(cell, textOf, r, c)
      })
      if (batches.isFull()) await give({ batch: batches.take(index) })
    }
  }

  const own = apart.get(plainName(path))
  const pieces = own ? own.part() : [office.bytes(path) ?? new Uint8Array()]
  const text = textPieces(pieces, () => unreadable.add(path))
  const around = await readSheetText(text, async (text, from, end) => {
    waiting.add(rows.read(text, from, end))
    await goOn(false)
  })
  await goOn(true)
  await give({ batch: batches.take(index) })
  parts.set(own?.name ?? nameIn(parts, path), new TextEncoder().encode(around))
  const cells = { ...rows.sheet, ...readAround(around) }
  const source = { name, cells, notes: readNotes(office, path), properties: formatProperties(around), digit }
  return { source, formats: rows.formats }
}
