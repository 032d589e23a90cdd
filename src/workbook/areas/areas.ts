// Rectangles of cells.
import { addr, MAXC, MAXR } from '../../formula/addresses'
import type { Extent } from '../cells'
import type { CellArea } from '../workbook'

export const overlap = (a: CellArea, b: CellArea): boolean =>
  a.r1 <= b.r2 && b.r1 <= a.r2 && a.c1 <= b.c2 && b.c1 <= a.c2

/** Whether `inner` lies wholly inside `outer`. */
export const encloses = (outer: CellArea, inner: CellArea): boolean =>
  inner.r1 >= outer.r1 && inner.r2 <= outer.r2 && inner.c1 >= outer.c1 && inner.c2 <= outer.c2

export const sameArea = (a: CellArea, b: CellArea): boolean => encloses(a, b) && encloses(b, a)

/** Whether an area is one of whole rows or columns. */
export const isWholeLines = ({ r1, c1, r2, c2 }: CellArea): boolean =>
  (r1 === 0 && r2 === MAXR) || (c1 === 0 && c2 === MAXC)

export const isOneCell = ({ r1, c1, r2, c2 }: CellArea): boolean => r1 === r2 && c1 === c2

/** "A1:B5", or "A1" for one cell. */
export const areaText = (area: CellArea): string =>
  addr(area.r1, area.c1) + (isOneCell(area) ? '' : `:${addr(area.r2, area.c2)}`)

/** What is left of an area without some rows, from above. */
export function withoutRows(area: CellArea, rows: ReadonlySet<number>): CellArea[] {
  const gaps = [...rows].filter(r => r >= area.r1 && r <= area.r2).sort((a, b) => a - b)
  let r1 = area.r1
  return [...gaps, area.r2 + 1].flatMap(gap => {
    const part = { ...area, r1, r2: gap - 1 }
    r1 = gap + 1
    return part.r1 <= part.r2 ? part : []
  })
}

/** The area without what lies below and beside everything used; its first row and column always stay. */
export const usedPart = ({ r1, c1, r2, c2 }: CellArea, used: Extent): CellArea => ({
  r1,
  c1,
  r2: Math.min(r2, Math.max(used.rows - 1, r1)),
  c2: Math.min(c2, Math.max(used.cols - 1, c1)),
})

/** Whole rows and columns end at the used area; an area that ends before the sheet does stays as it is. */
export function wholeLinesUsed(area: CellArea, used: Extent): CellArea {
  const part = usedPart(area, used)
  return { ...area, r2: area.r2 >= MAXR ? part.r2 : area.r2, c2: area.c2 >= MAXC ? part.c2 : area.c2 }
}
