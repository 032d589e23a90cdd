// Pictures of an OpenDocument spreadsheet with the cells on which their corners stand.

import type { OfficePackage } from '../../../office/package/package'
import { DEFAULT_HEIGHT, DEFAULT_WIDTH } from '../../../workbook/cells'
import type { PictureCorner, SheetPicture } from '../../xls/sheet-pictures'

/** In px from the corner of its cell, or of the sheet. */
export interface Frame {
  r: number
  c: number
  x: number
  y: number
  w: number
  h: number
  /** The part of the picture. */
  href?: string
}

interface Sizes {
  widths: readonly number[]
  heights: readonly number[]
}

export function placedPictures(
  frames: readonly Frame[],
  { widths, heights }: Sizes,
  office: OfficePackage,
): SheetPicture[] {
  const width = (c: number): number => widths[c] ?? DEFAULT_WIDTH
  const height = (r: number): number => heights[r] ?? DEFAULT_HEIGHT
  return frames.flatMap(({ r, c, x, y, w, h, href }): SheetPicture[] => {
    const data = href === undefined ? undefined : office.bytes(href.replace(/^\.\//, ''))
    if (!data) return []
    const corner = (right: number, down: number): PictureCorner => {
      const [column, row] = [lineAt(width, c, right), lineAt(height, r, down)]
      return { c: column.line, x: column.part, r: row.line, y: row.part }
    }
    return [{ data, from: corner(x, y), to: corner(x + w, y + h), moves: 'oneCell' }]
  })
}

/** No picture reaches further; a damaged file may say so. */
const FARTHEST = 10_000

function lineAt(size: (line: number) => number, first: number, px: number): { line: number; part: number } {
  let [line, left] = [first, Math.max(0, px)]
  while (left >= size(line) && line < first + FARTHEST) left -= size(line++)
  return { line, part: Math.min(1, left / Math.max(1, size(line))) }
}
