// What the reading worker hands to the page. The book comes first, then its cells in batches, so that the page
// can put them in their places without ever standing still for long.

import type { KeptPart } from '../../office/package/kept-parts'
import type { ZipPackage } from '../../shell/zip/read'
import type { CellStyle, DefinedName, SheetModel } from '../../workbook/workbook'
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
  /** Complete but for their cells; only notes stand there already. */
  sheets: SheetModel[]
  names: DefinedName[]
  /** The parts of an OOXML package, its sheets without their cells, and which part is which sheet. */
  parts?: ZipPackage
  sheetParts?: (string | undefined)[]
  /** Those of its rows, by sheet. */
  rowFormats?: LineFormat[][]
  /** Links of other formats, by sheet. */
  links?: AreaLink[][]
  /** What the luggage of other formats refers to. */
  kept?: KeptPart[]
  /** Rules count days from 1904 on; the cells no longer do. */
  from1904?: true
  /** What other formats hold that isn't read. */
  unread?: Feature[]
  /** The file is damaged and this is only what could be read of it. Names the sheets that are gone, if any are. */
  damaged?: string[]
}

/** Cells of one sheet in reading order. */
export interface CellBatch {
  sheet: number
  rows: number[]
  columns: number[]
  /**
   * Raw texts, or their places in the list of all shared ones. An empty text keeps the look of a cell that an array
   * covers.
   */
  texts: (string | number | undefined)[]
  /** Texts that join the list with this batch. */
  newTexts: string[]
  /** Formulas that name tables, as the file has them; each text comes once. */
  tableFormulas: string[]
  /** The XML of texts whose parts look different, by their places in the batch. */
  parts: [at: number, xml: string][]
  /** For each cell the place of its look in the list of all looks. */
  looks: number[]
  /** Looks that join the list with this batch. */
  newLooks: CellLook[]
}

/** The result where the script runs in the page itself. */
export interface Extraction {
  book: ExtractedBook
  batches: Iterable<CellBatch>
}

/** The name under which the page finds the function `extractBook` of the script. */
export const EXTRACT = 'KelvaraExtractBook'

export interface ReadingRequest {
  bytes: Uint8Array
  kind: WorkbookKind
}

/** What the worker says, in this order: it runs, the book, its cells, the end; or what went wrong. */
export type ReadingAnswer =
  { running: true } | { book: ExtractedBook } | { batch: CellBatch } | { done: true } | { error: string }

/** The reason for refusing a file whose few bytes ask for more cells than memory holds. */
export const TOO_LARGE = 'too large'
