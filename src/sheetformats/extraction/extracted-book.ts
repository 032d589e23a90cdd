// What the reading worker hands to the page. The cells come first, in batches, while the file is still being read: the page puts
// them in their places meanwhile, and never stands still for long. The book around them follows.

import type { KeptPart } from '../../office/package/kept-parts'
import type { ZipPackage } from '../../shell/zip/read'
import type { CellStyle, DefinedName, KeptFile, KeptLooks, SheetModel } from '../../workbook/workbook'
import type { Feature } from '../features'
import type { WorkbookKind } from '../kinds'
import type { LineFormat } from '../looks/line-looks'
import type { AreaLink } from '../read/links'

/** Everything that decides a cell's style; most cells of a book share a few. */
export interface CellLook {
  /** The number of its format in the styles part of an OOXML package. */
  format?: number
  /** The code of its number format. */
  code?: string
  /** What other formats say directly. */
  style?: CellStyle
}

export interface ExtractedBook {
  /** Complete but for the cells that went before; only notes stand in them. */
  sheets: SheetModel[]
  names: DefinedName[]
  /** See `KeptFile`. */
  lostNames?: Record<string, string>
  /** The parts of an OOXML package, its sheets without their cells, and which part is which sheet. */
  parts?: ZipPackage
  sheetParts?: (string | undefined)[]
  /** Those of its rows, by sheet. */
  rowFormats?: LineFormat[][]
  /** Heights of its rows that no px says exactly: their points by the px. */
  heights?: Record<string, string>
  /** Links of other formats, by sheet. */
  links?: AreaLink[][]
  /** What the cells of other formats share in their looks. */
  looks?: KeptLooks
  /** What other formats say of the workbook, by the names of elements. */
  attributes?: KeptFile['attributes']
  /** What the luggage of other formats refers to. */
  kept?: KeptPart[]
  /** Rules count days from 1904 on; the cells no longer do. */
  from1904?: true
  /** What other formats hold that isn't read. */
  unread?: Feature[]
  /** The file is damaged and this is only what could be read of it. Names the sheets that are gone, if any are. */
  damaged?: string[]
  /** The places of these sheets: the cells that came from them don't count. */
  gone?: number[]
}

/** Cells of one sheet in reading order, in columns: those cross over to the page without being copied. */
export interface CellBatch {
  sheet: number
  rows: Uint32Array<ArrayBuffer>
  columns: Uint16Array<ArrayBuffer>
  /** For each cell the place of its look in the list of all looks. */
  looks: Uint32Array<ArrayBuffer>
  /** For each cell the place of its raw text in the list of all shared ones; or it has one of its own, or none. */
  texts: Int32Array<ArrayBuffer>
  /**
   * The raw texts that cells have of their own, in their order. An empty text keeps the look of a cell that an array
   * covers.
   */
  ownTexts: TextList
  /** Texts that join the list of the shared ones with this batch. */
  newTexts: TextList
  /** Looks that join the list with this batch. */
  newLooks: CellLook[]
  /** Formulas that name tables, as the file has them; each text comes once. */
  tableFormulas: string[]
  /** The XML of texts whose parts look different, by their places in the batch. */
  parts: [at: number, xml: string][]
  /** The numbers of what stands behind values, by their places in the batch. */
  behind: [at: number, number: string][]
}

export const [OWN_TEXT, NO_TEXT] = [-1, -2]

/** Many short texts as one long text, and where each of them ends. */
export interface TextList {
  text: string
  ends: Uint32Array<ArrayBuffer>
}

export function textList(texts: readonly string[]): TextList {
  let end = 0
  const ends = new Uint32Array(texts.length)
  for (let i = 0; i < texts.length; i++) ends[i] = end += texts[i]?.length ?? 0
  return { text: texts.join(''), ends }
}

export function textsOf({ text, ends }: TextList): string[] {
  let start = 0
  return Array.from(ends, end => text.slice(start, (start = end)))
}

/** What goes before the book. */
export type CellPiece =
  /** The parts that say how the cells of an OOXML package look. */
  { looks: ZipPackage } | { batch: CellBatch }

export interface ReadingRequest {
  bytes: Uint8Array
  kind: WorkbookKind
}

/** Takes a file apart. Whoever is given a piece may answer with a promise, and is waited for. */
export type Extraction = (
  request: ReadingRequest,
  give: (piece: CellPiece) => unknown,
) => Promise<ExtractedBook>

/** What the worker says, in this order: it runs, the pieces, the book; or what went wrong. */
export type ReadingAnswer = { running: true } | CellPiece | { book: ExtractedBook } | { error: string }

/** Workbooks are taken apart by one script of two, each under the name by which the page finds its function. */
export const READERS = {
  ooxml: { script: 'scripts/xlsx-reader.js', name: 'KelvaraExtractXlsx' },
  other: { script: 'scripts/workbook-reader.js', name: 'KelvaraExtractBook' },
} as const

/** The reason for refusing a file whose few bytes ask for more cells than memory holds. */
export const TOO_LARGE = 'too large'
