// Widths of columns and heights of rows in px, by their places. Files say them in many ways, and for more of the sheet
// than anybody uses.
import { MAXC, MAXR, parseAddr } from '../../formula/addresses'
import { attributeOf, tagsIn } from '../../ooxml/tags'
import type { CellArea } from '../../sheet/model/workbook'
import { pointsToPx, widthToPx } from '../sizes'
import type { LibrarySheet } from './library'
import type { SheetSource } from './source'

/** Sizes that differ by no more from the usual ones are those of other programs' empty sheets. */
export const SAME_WIDTH = 2
export const SAME_HEIGHT = 1

const FAR_COLUMN = 255
const FAR_FROM_DATA = 64
/** How far beyond the data, and how far at all, a sheet's own default size is followed. */
const BEYOND_DATA = 5
const LAST_ROW = 5000

/** The sizes worth keeping, as a sheet keeps them. */
export function unusual(sizes: readonly number[], usual: number, same: number): Record<string, number> {
  const kept: Record<string, number> = {}
  sizes.forEach((size, i) => {
    if (size > 0 && Math.abs(size - usual) > same) kept[i] = size
  })
  return kept
}

/** Files may speak of all columns up to the last one; only those around the data count. */
export const isNear = (cells: LibrarySheet, c: number): boolean =>
  c <= FAR_COLUMN || (c <= MAXC && c <= (areaOf(cells['!ref'])?.c2 ?? 0) + FAR_FROM_DATA)

export function widthsOf({ cells, properties, widths = [], digit = 7 }: SheetSource): number[] {
  const found: number[] = []
  cells['!cols']?.forEach((column, c) => {
    if (!column || !isNear(cells, c)) return
    const { width, wpx, wch = 0 } = column
    found[c] = width ? widthToPx(width, digit) : (wpx ?? Math.round(wch * digit + 5))
  })
  const last = areaOf(cells['!ref'])?.c2
  if (properties && last !== undefined) {
    const [width, base] = [number(properties, 'defaultColWidth'), number(properties, 'baseColWidth')]
    const usual = width
      ? widthToPx(width, digit)
      : base
        ? Math.round(base * digit + 8)
        : Math.ceil((8 * digit + 5) / 8) * 8
    for (let c = 0; c <= Math.min(last + BEYOND_DATA, FAR_COLUMN); c++) found[c] ||= usual
  }
  return Object.assign(found, widths)
}

export function heightsOf({ cells, properties, heights = [] }: SheetSource): number[] {
  const found: number[] = []
  cells['!rows']?.forEach((row, r) => {
    if (row && r <= MAXR) found[r] = row.hpt === undefined ? (row.hpx ?? 0) : pointsToPx(row.hpt)
  })
  const last = areaOf(cells['!ref'])?.r2
  if (properties && last !== undefined) {
    const usual = pointsToPx(number(properties, 'defaultRowHeight')) || 20
    for (let r = 0; r <= Math.min(last + BEYOND_DATA, LAST_ROW); r++) found[r] ||= usual
  }
  heights.forEach((height, r) => {
    found[r] ||= height
  })
  return found
}

const number = (attributes: string, name: string): number => Number(attributeOf(attributes, name)) || 0

/** What the XML of a sheet says of sizes in general. */
export function formatProperties(text: string): string | undefined {
  for (const { attributes } of tagsIn(text, 'sheetFormatPr')) return attributes || ' '
  return undefined
}

export function areaOf(reference: string | undefined): CellArea | undefined {
  const [start, end = start] = (reference ?? '').split(':').map(parseAddr)
  return start && end ? { r1: start.r, c1: start.c, r2: end.r, c2: end.c } : undefined
}
