// How high the rows of a table are. Text makes them higher than they are meant to be; what they are meant to be is remembered for
// as long as nobody gives the table another height.
import type { TableElement } from '../elements'

type Heights = Pick<TableElement, 'rows' | 'rowH' | 'least' | 'h'>

/** In px. */
export function leastHeights({ rows, rowH, least, h }: Heights): number[] {
  const [whole = 0, ...heights] = least ?? []
  if (heights.length === rows.length && Math.abs(whole - h) < 0.5) return heights
  const shares = rowH?.length === rows.length ? rowH : rows.map(() => 1 / rows.length)
  return shares.map(share => share * h)
}

/** The table is as high as its text needs, and remembers how high its rows are meant to be. */
export function grow(el: TableElement, drawn: readonly number[], height: number): void {
  const meant = leastHeights(el).map(each => Math.round(each * 10) / 10)
  const sum = drawn.reduce((all, each) => all + each, 0)
  el.rowH = drawn.map(each => Math.round((10_000 * each) / sum) / 10_000)
  el.h = height
  el.least = [height, ...meant]
}
