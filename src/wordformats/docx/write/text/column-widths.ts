// How wide the columns of a table are written: as the page draws them.
import { columnWidths, type TableGrid } from '../../../../richtext/model/table-grid'
import { type Draft, px, type Story, twips } from '../story'

export const sum = (numbers: readonly number[]): number =>
  numbers.reduce((total, number) => total + number, 0)

/** How wide a table may be that ends on the paper, also one that begins in the margin; as the source had it, or now. */
export const roomFor = ({ widestAt }: Draft, table: HTMLTableElement, inSource = false): number =>
  widestAt(table, inSource) - Math.min(0, px(getComputedStyle(table).marginLeft))

/** Columns in twips, as drawn but never beyond the edge of the paper. */
export function widthsOf({ draft }: Story, table: HTMLTableElement, grid: TableGrid): number[] {
  const drawn = withRoom(table, grid, columnWidths(table, draft.scale, grid), draft)
  const total = sum(drawn)
  const scale = total > 0 ? Math.min(1, roomFor(draft, table) / total) : 0
  return drawn.map(width => Math.max(1, twips(scale ? width * scale : draft.column / grid.columns)))
}

/** Other programs set text a little wider: so much more room it needs, as a part of its width and in px. */
const WIDER = 0.02
const LEAST_ROOM = 2
/** Measuring more cells would take too long; long tables have other cells that wrap. */
const MOST_CELLS = 400

/**
 * A table that fits its columns to their text leaves none to spare, and the text would wrap elsewhere. Such columns get a
 * little more, from the room beside the table or from columns that have enough.
 */
function withRoom(
  table: HTMLTableElement,
  { pos }: TableGrid,
  widths: readonly number[],
  { column, scale }: Pick<Draft, 'column' | 'scale'>,
): readonly number[] {
  if (pos.size > MOST_CELLS || getComputedStyle(table).tableLayout === 'fixed') return widths
  const spare = widths.map(() => Number.POSITIVE_INFINITY)
  for (const [cell, place] of pos) {
    if (cell.colSpan > 1) continue
    const css = getComputedStyle(cell)
    const text = textWidth(cell) / scale
    const room = (widths[place.column] ?? 0) - px(css.paddingLeft) - px(css.paddingRight) - text
    const left = text > 0 ? room - text * WIDER - LEAST_ROOM : Number.POSITIVE_INFINITY
    spare[place.column] = Math.min(spare[place.column] ?? 0, left)
  }
  const lacks = spare.map(room => Math.max(0, -room))
  const lack = sum(lacks)
  if (lack === 0) return widths
  const beside = Math.max(0, column - sum(widths))
  const rest = Math.max(0, lack - beside)
  const free = spare.map((room, index) => Math.max(0, Math.min(room, (widths[index] ?? 0) / 2)))
  const given = Math.min(1, rest / (sum(free) || 1))
  const got = (beside + Math.min(rest, sum(free))) / lack
  return widths.map(
    (width, index) => width + (lacks[index] ?? 0) * Math.min(1, got) - (free[index] ?? 0) * given,
  )
}

/** How wide the lines in an element are drawn. */
function textWidth(element: HTMLElement): number {
  const texts = document.createTreeWalker(element, NodeFilter.SHOW_TEXT)
  const range = document.createRange()
  let [left, right] = [Number.POSITIVE_INFINITY, Number.NEGATIVE_INFINITY]
  while (texts.nextNode()) {
    range.selectNodeContents(texts.currentNode)
    for (const box of range.getClientRects()) {
      if (!box.width) continue
      left = Math.min(left, box.left)
      right = Math.max(right, box.right)
    }
  }
  return Math.max(0, right - left)
}
