// Which rows and columns stand on which page. It is worked out from the sizes alone, so the breaks can be shown before
// anything is printed.
import type { SheetPrintSettings } from '../tool-records'
import { type Paper, paperOf } from './paper'

/** Rows or columns that are printed, in order, with their sizes in px. */
export type Lines = readonly (readonly [line: number, size: number])[]

export interface Together {
  /** Lines that stay on one page when they have room there: merged cells, and what a chart covers. */
  rows: readonly (readonly [first: number, last: number])[]
  cols: readonly (readonly [first: number, last: number])[]
  /** Lines that begin a page, unless all have to fit on so many pages. */
  begins?: { rows: readonly number[]; cols: readonly number[] }
}

export interface SheetPage {
  rows: Lines
  cols: Lines
  /** Rows and columns of the head that are repeated above and beside the others. */
  titles: Lines
  titleCols: Lines
}

export interface PagePlan {
  paper: Paper
  scale: number
  /** From top to bottom, then the columns further right. */
  pages: SheetPage[]
}

const [SMALLEST, LARGEST] = [0.1, 4]
/** How much of a page has to be filled for the rest to go to the next one. */
const LEAST_FILLED = 0.25
/** What rounding may add. */
const HAIR = 0.5

const sum = (lines: Lines): number => lines.reduce((total, [, size]) => total + size, 0)

/** Settings that say neither a scale nor a number of pages print at the sheet's own size; without any it fits across. */
function fitOf(settings: SheetPrintSettings | undefined): { across: number; down: number } | null {
  if (!settings || Object.keys(settings).length === 0) return { across: 1, down: 0 }
  const { scale, fit, land, margins, fitW = 1, fitH = 0 } = settings
  if (scale) return null
  if (fit) return fitW || fitH ? { across: fitW, down: fitH } : null
  return land === undefined && !margins ? { across: 1, down: 0 } : null
}

export function pagePlan(
  settings: SheetPrintSettings | undefined,
  rows: Lines,
  cols: Lines,
  together: Together = { rows: [], cols: [] },
  head: Lines = [],
  side: Lines = [],
): PagePlan {
  const own = settings ?? {}
  const [width, height] = [Math.max(1, sum(cols)), Math.max(1, sum(rows))]
  const paper = paperOf(own, own.land ?? width > paperOf(own, false).room.w + HAIR)
  const fit = fitOf(settings)
  const between = (scale: number) => Math.min(LARGEST, Math.max(SMALLEST, scale))

  /** The room that repeated lines take. The head itself stands on the page where it belongs; later pages repeat it. */
  const repeated = (lines: Lines) => (first: number) => ((lines[0]?.[0] ?? first) < first ? sum(lines) : 0)

  const cut = (scale: number) => {
    const begins = {
      rows: fit?.down ? [] : together.begins?.rows,
      cols: fit?.across ? [] : together.begins?.cols,
    }
    const down = breaks(
      rows,
      paper.room.h / scale + HAIR,
      { kept: together.rows, begins: begins.rows },
      repeated(head),
    )
    const across = breaks(
      cols,
      paper.room.w / scale + HAIR,
      { kept: together.cols, begins: begins.cols },
      repeated(side),
    )
    return { down, across }
  }

  let scale = between(own.scale ? own.scale / 100 : 1)
  if (fit) {
    if (fit.across) scale = Math.min(scale, (paper.room.w * fit.across) / width)
    if (fit.down) scale = Math.min(scale, (paper.room.h * fit.down) / height)
    scale = between(scale)
    // Rows can't be parted: on several pages they need a little more room than their sum.
    const isTooMuch = () => {
      const { across, down } = cut(scale)
      return (fit.across && across.length > fit.across) || (fit.down && down.length > fit.down)
    }
    while (scale > SMALLEST && isTooMuch()) scale = between(scale * 0.98)
  }
  const { across, down } = cut(scale)
  const pages = across.flatMap(columns =>
    down.map((part): SheetPage => {
      const [first, left] = [part[0]?.[0] ?? 0, columns[0]?.[0] ?? 0]
      return {
        rows: part,
        cols: columns,
        titles: head.filter(([row]) => row < first),
        titleCols: side.filter(([column]) => column < left),
      }
    }),
  )
  return { paper, scale, pages }
}

interface Held {
  kept: readonly (readonly [number, number])[]
  begins?: readonly number[] | undefined
}

/** Parts the lines into pages; `taken` is the room that a page needs for other things. */
function breaks(
  lines: Lines,
  room: number,
  { kept: together, begins = [] }: Held,
  taken: (first: number) => number = () => 0,
): Lines[] {
  /** Px before each line, and after the last one. */
  const starts = [0]
  for (const [at, [, size]] of lines.entries()) starts.push((starts[at] ?? 0) + size)
  const startOf = (at: number) => starts[at] ?? 0
  /** The place of a line, or of the next one that is printed. */
  const placeOf = (line: number): number => {
    let [low, high] = [0, lines.length]
    while (low < high) {
      const middle = (low + high) >> 1
      if ((lines[middle]?.[0] ?? 0) < line) low = middle + 1
      else high = middle
    }
    return low
  }
  const kept = together
    .map(([first, last]) => [placeOf(first), placeOf(last + 1)] as const)
    .filter(([first, end]) => end - first > 1 && startOf(end) - startOf(first) <= room)

  const places = begins.map(placeOf).sort((a, b) => a - b)

  /** Moves a break in front of what would be parted by it. */
  const earlier = (start: number, end: number): number => {
    let at = end
    for (let found = true; found; ) {
      const parted = kept.find(([first, next]) => first < at && at < next)
      found = parted !== undefined
      if (parted) at = parted[0]
    }
    // What would leave a page nearly empty is parted all the same.
    return startOf(at) - startOf(start) >= room * LEAST_FILLED ? at : end
  }

  const pages: Lines[] = []
  for (let start = 0; start < lines.length; ) {
    const limit = startOf(start) + room - taken(lines[start]?.[0] ?? 0)
    // A line that is higher than the page gets one of its own.
    let end = start + 1
    while (end < lines.length && startOf(end + 1) <= limit) end++
    const next = places.find(at => at > start)
    if (next !== undefined && next <= end) end = next
    else if (end < lines.length) end = earlier(start, end)
    pages.push(lines.slice(start, end))
    start = end
  }
  return pages
}
