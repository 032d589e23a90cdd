// Where pages lie on the sides of sheets. Plain numbers in points, counted from the lower left corner as PDF files do.

export type Size = readonly [width: number, height: number]

export interface Place {
  /** Counted from 0. */
  page: number
  x: number
  y: number
  width: number
  height: number
}

/** One side of a sheet. */
export interface Side {
  size: Size
  places: readonly Place[]
  /** The whole side stands on its head. */
  turned?: boolean
}

/** So many pages on a side, or two of them in the order in which folded sheets are read. */
export const PER_SIDE = ['1', '2', '4', '6', '9', '16', 'booklet'] as const
export type PerSide = (typeof PER_SIDE)[number]

export interface SheetLayout {
  /** The pages to print, in their order, counted from 0. */
  pages: readonly number[]
  perSide: PerSide
  /** Without one sheets are as large as the pages themselves. */
  paper?: Size | undefined
  /** Without it sheets lie where pages come out larger that way. */
  lying?: boolean | undefined
  /** Leaves the edge free that printers can't reach. */
  safeEdge?: boolean
}

const POINTS_PER_MM = 72 / 25.4
const SAFE_EDGE = 5 * POINTS_PER_MM
/** Between pages that share a side. */
const GAP = 4 * POINTS_PER_MM

/** Columns and rows. */
type Grid = readonly [columns: number, rows: number]

const GRIDS: Readonly<Record<Exclude<PerSide, 'booklet'>, Grid>> = {
  1: [1, 1],
  2: [1, 2],
  4: [2, 2],
  6: [2, 3],
  9: [3, 3],
  16: [4, 4],
}

export const lies = ([width, height]: Size): boolean => width > height

const laid = ([a, b]: Size, lying: boolean): Size =>
  lying ? [Math.max(a, b), Math.min(a, b)] : [Math.min(a, b), Math.max(a, b)]

/** `sizes` are those of all pages of the document, as they are seen. */
export function layOut(sizes: readonly Size[], layout: SheetLayout): Side[] {
  const { pages, perSide, paper, lying, safeEdge } = layout
  const sizeOf = (page: number): Size => sizes[page] ?? [0, 0]
  const edge = safeEdge ? SAFE_EDGE : 0
  if (perSide === '1')
    return pages.map(page => {
      const own = sizeOf(page)
      const size = paper ? laid(paper, lying ?? lies(own)) : own
      return sideOf(size, [1, 1], edge, [page], sizeOf)
    })

  const first = sizeOf(pages[0] ?? 0)
  const sheet = paper ?? first
  if (perSide === 'booklet') {
    const size = laid(sheet, true)
    return bookletOrder(pages).map(pair => sideOf(size, [2, 1], edge, pair, sizeOf, 0))
  }

  const [size, grid] = largest(sheet, GRIDS[perSide], first, edge, lying)
  const count = grid[0] * grid[1]
  return Array.from({ length: Math.ceil(pages.length / count) }, (_, side) =>
    sideOf(size, grid, edge, pages.slice(side * count, (side + 1) * count), sizeOf),
  )
}

/** The way to lay sheet and grid in which a page comes out largest. */
function largest(
  sheet: Size,
  [columns, rows]: Grid,
  page: Size,
  edge: number,
  lying: boolean | undefined,
): [Size, Grid] {
  const grids: Grid[] = [
    [columns, rows],
    [rows, columns],
  ]
  const ways = (lying === undefined ? [false, true] : [lying]).flatMap(way =>
    grids.map((grid): [Size, Grid] => [laid(sheet, way), grid]),
  )
  const scale = ([size, grid]: [Size, Grid]) => scaleInto(cellSize(size, grid, edge, GAP), page)
  // A hair more is no reason to turn the sheet.
  return ways.reduce((best, way) => (scale(way) > scale(best) * 1.001 ? way : best))
}

const cellSize = ([width, height]: Size, [columns, rows]: Grid, edge: number, gap: number): Size => [
  (width - 2 * edge - (columns - 1) * gap) / columns,
  (height - 2 * edge - (rows - 1) * gap) / rows,
]

const scaleInto = ([width, height]: Size, [w, h]: Size): number => Math.min(width / w, height / h)

/** Each page in the middle of its cell, as large as it can be; -1 leaves a cell empty. */
function sideOf(
  size: Size,
  grid: Grid,
  edge: number,
  pages: readonly number[],
  sizeOf: (page: number) => Size,
  gap = GAP,
): Side {
  const [cellWidth, cellHeight] = cellSize(size, grid, edge, gap)
  const places = pages.flatMap((page, at): Place[] => {
    if (page < 0) return []
    const own = sizeOf(page)
    const scale = scaleInto([cellWidth, cellHeight], own)
    const [width, height] = [own[0] * scale, own[1] * scale]
    const [column, row] = [at % grid[0], Math.floor(at / grid[0])]
    const x = edge + column * (cellWidth + gap) + (cellWidth - width) / 2
    const top = edge + row * (cellHeight + gap) + (cellHeight - height) / 2
    return [{ page, x, y: size[1] - top - height, width, height }]
  })
  return { size, places }
}

/** Left and right page of each side. Four pages make a sheet: empty ones (-1) fill the last places of the book. */
function bookletOrder(pages: readonly number[]): [number, number][] {
  const count = Math.ceil(pages.length / 4) * 4
  const page = (at: number) => pages[at] ?? -1
  return Array.from({ length: count / 2 }, (_, side) => {
    const other = count - 1 - side
    return side % 2 === 0 ? [page(other), page(side)] : [page(side), page(other)]
  })
}

export interface TwoRuns {
  fronts: Side[]
  backs: Side[]
}

/**
 * The sides for a printer that prints one at a time, with sheets put back by hand. There are as many backs as fronts, so
 * that every sheet passes. Sheets are turned over along their long edge: where they lie, the backs stand on their heads
 * to be read like a book.
 */
export function byHand(sides: readonly Side[]): TwoRuns {
  const fronts = sides.filter((_, at) => at % 2 === 0)
  const backs = fronts.map(({ size }, at): Side => {
    const back = sides[2 * at + 1] ?? { size, places: [] }
    return lies(back.size) ? { ...back, turned: true } : back
  })
  return { fronts, backs }
}
