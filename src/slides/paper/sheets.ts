// How slides lie on paper. Lengths are px at 96 to the inch.

export const PRINT_MODES = ['slides', 'notes', 'h2', 'h3', 'h6', 'h9'] as const
/** One slide a page, a page with its notes, or so many slides on a handout. */
export type PrintMode = (typeof PRINT_MODES)[number]

/** A hair lower than the paper: browsers round, and would add an empty sheet. */
export const A4 = { width: 794, height: 1122 }

export interface Place {
  x: number
  y: number
  w: number
  h: number
}

export type SlideSize = readonly [width: number, height: number]

const NOTES = { slide: 600, top: 70, gap: 30, bottom: 60 }

/** The slide over its notes. */
export function notesPage([width, height]: SlideSize): { slide: Place; notes: Place } {
  const x = (A4.width - NOTES.slide) / 2
  // However high a slide is, half of the page is for what is said.
  const w = Math.min(NOTES.slide, ((A4.height / 2 - NOTES.top) * width) / height)
  const slide = { x: x + (NOTES.slide - w) / 2, y: NOTES.top, w, h: Math.round((w * height) / width) }
  const y = slide.y + slide.h + NOTES.gap
  return { slide, notes: { x, y, w: NOTES.slide, h: A4.height - NOTES.bottom - y } }
}

/** Columns and rows of a handout. */
const GRIDS = { h2: [1, 2], h3: [1, 3], h6: [2, 3], h9: [3, 3] } as const

export function slidesOnPage(mode: PrintMode): number {
  if (mode === 'slides' || mode === 'notes') return 1
  const [columns, rows] = GRIDS[mode]
  return columns * rows
}

const MARGIN = { side: 50, top: 60, bottom: 50 }
const GAP = 22
/** Three slides stand on the left, with lines to write on beside them. */
const BESIDE_LINES = 330
const LINES_GAP = 30

export type Handout = keyof typeof GRIDS

/** The places of slides on a handout, row by row, with the lines beside each where there are some. */
export function handoutPlaces(mode: Handout, [width, height]: SlideSize): { slide: Place; lines?: Place }[] {
  const [columns, rows] = GRIDS[mode]
  const across = A4.width - 2 * MARGIN.side
  const withLines = mode === 'h3'
  const cellW = withLines ? BESIDE_LINES : (across - GAP * (columns - 1)) / columns
  const cellH = (A4.height - MARGIN.top - MARGIN.bottom - GAP * (rows - 1)) / rows
  const w = Math.min(cellW, (cellH * width) / height)
  const h = (w * height) / width
  return Array.from({ length: columns * rows }, (_, at) => {
    const [column, row] = [at % columns, Math.floor(at / columns)]
    const x = MARGIN.side + (withLines ? 0 : column * (cellW + GAP) + (cellW - w) / 2)
    const y = MARGIN.top + row * (cellH + GAP) + (cellH - h) / 2
    const right = x + w + LINES_GAP
    return {
      slide: { x, y, w, h },
      ...(withLines && { lines: { x: right, y, w: A4.width - MARGIN.side - right, h } }),
    }
  })
}
