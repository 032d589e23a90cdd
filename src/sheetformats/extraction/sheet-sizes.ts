// Widths of columns and heights of rows in px, by their places. Files say them in many ways, and for more of the sheet
// than anybody uses.
import { MAXC, MAXR, parseAddr } from '../../formula/addresses'
import { attributeOf, tagsIn } from '../../office/tags'
import { DEFAULT_HEIGHT, DEFAULT_WIDTH } from '../../workbook/cells'
import type { CellArea, SheetModel } from '../../workbook/workbook'
import { pointsToPx, pxToPoints, widthToPx } from '../looks/sizes'
import type { RawSheet } from './raw-book'
import type { SheetSource } from './source'

const FAR_COLUMN = 255
const FAR_FROM_DATA = 64

/** Files may speak of all columns up to the last one; only those around the data count, and those that somebody has set. */
export const isNear = (cells: RawSheet, c: number): boolean =>
  c <= FAR_COLUMN ||
  (c <= MAXC &&
    (cells['!cols']?.[c]?.fixed === true || c <= (areaOf(cells['!ref'])?.c2 ?? 0) + FAR_FROM_DATA))

type Sizes = Pick<SheetModel, 'usualW' | 'usualH' | 'colW' | 'grownW' | 'rowH' | 'fittedH'>

/** The sizes of a sheet as it keeps them: what all lines have that have none of their own, and the others. */
export function sizesOf(source: SheetSource): Sizes {
  const [told, toldHeight] = toldSizes(source)
  const isNew = source.properties !== undefined
  const width = isNew ? near(told, DEFAULT_WIDTH, SAME_WIDTH) : told
  const height = isNew ? near(toldHeight, DEFAULT_HEIGHT, SAME_HEIGHT) : toldHeight
  const widths = widthsOf(source)
  const ownHeights = heightsOf(source)
  // What only comes near to the usual width in its file is told apart from it there.
  const grownW: Record<string, number> = {}
  const colW = unusual(widths, told === width ? width : undefined)
  source.cells['!cols']?.forEach((column, c) => {
    if (column?.fixed && widths[c]) colW[c] = widths[c]
    if (column?.grown && colW[c]) grownW[c] = colW[c]
  })
  // Some programs tell the usual height again with every row.
  const heights = ownHeights.map(size => (size === toldHeight ? height : size))
  const fittedH: Record<string, number> = {}
  const rowH = unusual(heights, height)
  source.cells['!rows']?.forEach((row, r) => {
    const size = heights[r]
    // Where somebody has set it, a row stays so whatever comes into it.
    if (row?.fixed && ownHeights[r]) rowH[r] = ownHeights[r]
    if (row?.fitted && size && size !== height) fittedH[r] = size
  })
  return {
    ...(width !== DEFAULT_WIDTH && { usualW: width }),
    ...(height !== DEFAULT_HEIGHT && { usualH: height }),
    colW,
    ...(Object.keys(grownW).length > 0 && { grownW }),
    rowH,
    ...(Object.keys(fittedH).length > 0 && { fittedH }),
  }
}

function unusual(sizes: readonly number[], usual?: number): Record<string, number> {
  const kept: Record<string, number> = {}
  sizes.forEach((size, i) => {
    if (size > 0 && size !== usual) kept[i] = size
  })
  return kept
}

/** Other programs' empty sheets differ by so much from those of the suite. */
const [SAME_WIDTH, SAME_HEIGHT] = [2, 1]
const near = (size: number, own: number, same: number): number => (Math.abs(size - own) <= same ? own : size)

function toldSizes({ properties, digit = 7, usual }: SheetSource): [width: number, height: number] {
  if (properties === undefined) return [usual?.width ?? DEFAULT_WIDTH, usual?.height ?? DEFAULT_HEIGHT]
  const [width, base] = [number(properties, 'defaultColWidth'), number(properties, 'baseColWidth')]
  const column = width ? widthToPx(width, digit) : Math.ceil(((base || 8) * digit + 5) / 8) * 8
  const row = rowHeight(properties) ?? 0
  return [column, row]
}

const rowHeight = (properties: string | undefined): number | undefined =>
  properties === undefined ? undefined : pointsToPx(number(properties, 'defaultRowHeight')) || 20

function widthsOf({ cells, widths = [], digit = 7 }: SheetSource): number[] {
  const found: number[] = []
  cells['!cols']?.forEach((column, c) => {
    if (!column || !isNear(cells, c)) return
    const { width, wpx, wch } = column
    // Of a hidden one nothing may be said but that.
    const size = width ? widthToPx(width, digit) : (wpx ?? (wch && Math.round(wch * digit + 5)))
    if (size) found[c] = size
  })
  return Object.assign(found, widths)
}

function heightsOf({ cells, heights = [] }: SheetSource): number[] {
  const found: number[] = []
  cells['!rows']?.forEach((row, r) => {
    // Spacers may be thinner than a pixel.
    if (row && r <= MAXR)
      found[r] = row.hpt === undefined ? (row.hpx ?? 0) : pointsToPx(row.hpt) || (row.hpt * 4) / 3
  })
  heights.forEach((height, r) => {
    found[r] ||= height
  })
  return found
}

/** Points that px only come near to, by these px. Of several the first ones stand for all. */
export function heightsInPoints(sheets: readonly RawSheet[]): Record<string, string> {
  const found: Record<string, string> = {}
  for (const { '!rows': rows } of sheets)
    rows?.forEach(row => {
      const px = pointsToPx(row?.hpt ?? 0)
      if (row?.hpt && px > 0 && pxToPoints(px) !== row.hpt) found[px] ??= String(row.hpt)
    })
  return found
}

const number = (attributes: string, name: string): number => Number(attributeOf(attributes, name)) || 0

/** What the XML of a sheet says of sizes in general. */
export function formatProperties(text: string): string {
  for (const { attributes } of tagsIn(text, 'sheetFormatPr')) return attributes
  return ''
}

export function areaOf(reference: string | undefined): CellArea | undefined {
  const [start, end = start] = (reference ?? '').split(':').map(parseAddr)
  return start && end ? { r1: start.r, c1: start.c, r2: end.r, c2: end.c } : undefined
}
