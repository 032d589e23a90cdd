// Merged areas as the grid needs them: which one a cell belongs to, and selections that don't cut any.
import { isOneCell, isWholeLines, overlap, sameArea } from '../../../workbook/areas/areas'
import type { CellArea } from '../../../workbook/workbook'
import type { Place, SheetScreen } from '../../screen/screen'

export const areaBetween = (a: Place, b: Place): CellArea => ({
  r1: Math.min(a.r, b.r),
  c1: Math.min(a.c, b.c),
  r2: Math.max(a.r, b.r),
  c2: Math.max(a.c, b.c),
})

export const oneCell = ({ r, c }: Place): CellArea => ({ r1: r, c1: c, r2: r, c2: c })

export const contains = ({ r1, c1, r2, c2 }: CellArea, { r, c }: Place): boolean =>
  r >= r1 && r <= r2 && c >= c1 && c <= c2

export const mergeAt = (merges: readonly CellArea[], place: Place): CellArea | undefined =>
  merges.find(merge => contains(merge, place))

/** The cell that stands for a place: the first one of its merge, or itself. */
export function anchorOf(merges: readonly CellArea[], place: Place): Place {
  const merge = mergeAt(merges, place)
  return merge ? { r: merge.r1, c: merge.c1 } : place
}

/** The smallest area around the given one that cuts no merge. */
export function wholeMerges(merges: readonly CellArea[], area: CellArea): CellArea {
  let grown = area
  for (let before: CellArea | null = null; before !== grown; ) {
    before = grown
    for (const merge of merges) {
      if (!overlap(merge, grown)) continue
      const both = {
        r1: Math.min(merge.r1, grown.r1),
        c1: Math.min(merge.c1, grown.c1),
        r2: Math.max(merge.r2, grown.r2),
        c2: Math.max(merge.c2, grown.c2),
      }
      if (!sameArea(both, grown)) grown = both
    }
  }
  return grown
}

/** What is selected between two places: no merge is cut, except by whole rows and columns, which are meant alone. */
export function selectedBetween(merges: readonly CellArea[], a: Place, b: Place): CellArea {
  const area = areaBetween(a, b)
  return isWholeLines(area) ? area : wholeMerges(merges, area)
}

/** Whether anything of a cell or its merge is there to be seen, scrolled to or not. */
export function isSeen({ grid }: SheetScreen, place: Place): boolean {
  const { w, h } = grid.rectOf(oneCell(place))
  return w > 0 && h > 0
}

/** One cell, or exactly one merge. */
export const isSingle = (merges: readonly CellArea[], area: CellArea): boolean =>
  isOneCell(area) || merges.some(merge => sameArea(merge, area))
