// Where a drawing that stands apart from the text has its place: files count it from the paper, its margins or the paragraph.
import { EMU_PER_PX } from '../../../../office/units'
import { attr, kid } from '../../../../office/xml'
import type { Paper } from '../story'
import type { PictureLook } from './image'

/** What a drawing says of its place along one side of the paper. */
export interface Position {
  /** What the place counts from, such as "page" or "paragraph". */
  readonly from: string
  readonly align: string
  readonly offset: number
  /** The size of the drawing in this direction. */
  readonly size: number
}

type Positions = readonly [across: Position, down: Position]

export function positionsOf(anchor: Element, width = 0, height = 0): Positions {
  const along = (name: string, size: number): Position => {
    const position = kid(anchor, name)
    return {
      from: attr(position, 'relativeFrom') ?? '',
      align: kid(position, 'wp:align')?.textContent ?? '',
      offset: Number.parseFloat(kid(position, 'wp:posOffset')?.textContent ?? '') / EMU_PER_PX || 0,
      size,
    }
  }
  return [along('wp:positionH', width), along('wp:positionV', height)]
}

export const OF_PARAGRAPH = /^(paragraph|line|text)$/

export function placeOf(
  paper: Paper,
  isMargin: boolean | undefined,
  [across, down]: Positions,
): Pick<PictureLook, 'place' | 'fromPage'> {
  const [left, top] = [
    placeBetween(edgesOf(paper, true, across.from), across),
    placeBetween(edgesOf(paper, false, down.from), down),
  ]
  if (isMargin) return { place: [left, top] }
  const [marginTop, , , marginLeft] = paper.margins
  const fromPage = !OF_PARAGRAPH.test(down.from)
  return { place: [left - marginLeft, fromPage ? top - marginTop : down.offset], fromPage }
}

type Edges = readonly [start: number, end: number]

export function edgesOf({ width, height, margins }: Paper, isAcross: boolean, from = ''): Edges {
  const [top, right, bottom, left] = margins
  const [whole, start, end] = isAcross ? [width, left, width - right] : [height, top, height - bottom]
  if (from === 'page') return [0, whole]
  if (/^(left|top|inside)Margin/.test(from)) return [0, start]
  if (/^(right|bottom|outside)Margin/.test(from)) return [end, whole]
  // The text of a header begins above that of the page.
  if (!isAcross && OF_PARAGRAPH.test(from)) return [Math.min(start, HEADER_DISTANCE), end]
  return [start, end]
}

/** The usual one, in px. */
const HEADER_DISTANCE = 47

export function placeBetween(
  [start, end]: Edges,
  { align, offset, size }: { align: string; offset: number; size: number },
): number {
  if (align === 'center') return (start + end - size) / 2
  if (/^(right|bottom|outside)$/.test(align)) return end - size
  return start + (align ? 0 : offset || 0)
}
