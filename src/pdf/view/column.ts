// The pages one below the other, as numbers: which of them a stretch of the column shows, and the scale at which a
// page fits. Nothing here asks the browser, so thousands of pages cost no layout.
import type { Size } from './geometry'

/** Pixels for each point at 100 %: paper has its true size. */
export const TRUE_SIZE = 96 / 72

/** Distances in pixels: above the first page, between two, and beside them. */
export interface Spacing {
  edge: number
  gap: number
  side: number
}
export const DESK: Spacing = { edge: 18, gap: 12, side: 36 }
export const PHONE: Spacing = { edge: 8, gap: 8, side: 6 }

export interface Column {
  /** The upper edge of each page. */
  readonly tops: readonly number[]
  readonly sizes: readonly Size[]
  /** Of the whole column. */
  readonly width: number
  readonly height: number
}

export function columnOf(sizes: readonly Size[], { edge, gap, side }: Spacing): Column {
  const tops: number[] = []
  let top = edge
  let width = 0
  for (const size of sizes) {
    tops.push(top)
    top += size.height + gap
    width = Math.max(width, size.width)
  }
  return { tops, sizes, width: width + 2 * side, height: top - gap + edge }
}

/** The last page that begins at or above a height; the first one when there is none. */
export function pageAbove({ tops }: Column, y: number): number {
  let [low, high] = [0, tops.length - 1]
  while (low < high) {
    const middle = (low + high + 1) >> 1
    if ((tops[middle] ?? 0) <= y) low = middle
    else high = middle - 1
  }
  return low
}

/** The pages of which some part lies between two heights: the first, and the one after the last. */
export function pagesBetween(column: Column, top: number, bottom: number): [from: number, to: number] {
  const { tops, sizes } = column
  if (tops.length === 0) return [0, 0]
  const first = pageAbove(column, top)
  const from = (tops[first] ?? 0) + (sizes[first]?.height ?? 0) < top ? first + 1 : first
  return [from, Math.max(from, pageAbove(column, bottom) + 1)]
}

/** "auto" shows upright pages in a readable width and lying ones whole; a number is a part of the true size. */
export type Zoom = 'auto' | 'width' | 'page' | number

/** The pixels for each point, when a page of this size (at scale 1) has that much room. */
export function fittingScale(zoom: Zoom, { width, height }: Size, room: Size): number {
  const wide = room.width / width
  const whole = Math.min(wide, room.height / height)
  const scale =
    typeof zoom === 'number'
      ? zoom * TRUE_SIZE
      : zoom === 'width'
        ? Math.min(wide, 4 * TRUE_SIZE)
        : zoom === 'page' || height < width
          ? whole
          : Math.min(wide, 1.25 * TRUE_SIZE)
  return Math.min(10, Math.max(0.1, scale))
}

const STEPS = [0.25, 0.33, 0.5, 0.67, 0.75, 0.8, 0.9, 1, 1.1, 1.25, 1.5, 1.75, 2, 2.5, 3, 4, 5]

/** The next step of the zoom, up or down, from what is shown now. */
export function nextZoom(now: number, direction: 1 | -1): number {
  if (direction > 0) return STEPS.find(step => step > now + 0.005) ?? 5
  return STEPS.findLast(step => step < now - 0.005) ?? 0.25
}
