// The pages as the user arranges them. Nothing is written meanwhile: each change gives another list, and the way back is
// the list before.
import { writtenRange } from '../../../print/page-range'
import type { PdfDocument } from '../../lib/engine'

/** A file whose pages stand in the list. */
export interface Source {
  pdf: PdfDocument
  /** Of a file that was added; the open document has none here. */
  bytes?: Uint8Array
  /** Pictures and empty pages have none. */
  name?: string
}

export interface Sheet {
  readonly id: number
  readonly source: Source
  /** Counts from 0. */
  readonly page: number
  /** In degrees, on top of the turn that the page has. */
  readonly turn: number
}

let lastId = 0

export const sheetsOf = (source: Source): Sheet[] =>
  Array.from({ length: source.pdf.numPages }, (_, page) => ({ id: ++lastId, source, page, turn: 0 }))

export type Picked = ReadonlySet<number>

/** The picked sheets side by side, the first of them at the place `at` of the new list. */
export function moved(sheets: readonly Sheet[], picked: Picked, at: number): Sheet[] {
  const rest = sheets.filter(({ id }) => !picked.has(id))
  const place = Math.max(0, Math.min(at, rest.length))
  return [...rest.slice(0, place), ...sheets.filter(({ id }) => picked.has(id)), ...rest.slice(place)]
}

export const turned = (sheets: readonly Sheet[], picked: Picked, degrees: number): Sheet[] =>
  sheets.map(sheet => (picked.has(sheet.id) ? { ...sheet, turn: (sheet.turn + degrees + 360) % 360 } : sheet))

/** New sheets behind the last picked one; at the end when none is. */
export function inserted(sheets: readonly Sheet[], picked: Picked, added: readonly Sheet[]): Sheet[] {
  const last = sheets.findLastIndex(({ id }) => picked.has(id))
  const at = last < 0 ? sheets.length : last + 1
  return [...sheets.slice(0, at), ...added, ...sheets.slice(at)]
}

/** Whether the file has its pages just like this. */
export const isUnchanged = (sheets: readonly Sheet[], open: Source): boolean =>
  sheets.length === open.pdf.numPages &&
  sheets.every(({ source, page, turn }, index) => source === open && page === index && turn === 0)

/** Pages as people write them: "1-3, 7". */
export const rangeOf = (sheets: readonly Sheet[], picked: Picked): string =>
  writtenRange(sheets.flatMap(({ id }, index) => (picked.has(id) ? [index + 1] : [])))
