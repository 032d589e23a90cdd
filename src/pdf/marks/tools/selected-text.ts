// Turns selected text into marks: one for each page, with a quad for each line.
import { $$ } from '../../../shell/base/dom'
import type { Quad } from '../../screen/mark'
import type { PdfScreen } from '../../screen/screen'
import { addTurn, type PageShape, type Turn, toPage, toSeen } from '../../view/geometry'
import type { PageBox } from '../../view/view'
import { rounded } from '../drawing/shapes'

interface Line {
  left: number
  top: number
  right: number
  bottom: number
}

export interface SelectedText {
  quote: string
  pages: ReadonlyMap<PageBox, readonly Quad[]>
}

/**
 * The quote has its line breaks and runs of spaces folded to single spaces. Undefined stands for
 * no selection, for one of blanks only, and for one that touches no text on a page, so callers
 * never get an empty map.
 */
export function selectedText({ view }: PdfScreen): SelectedText | undefined {
  const selection = getSelection()
  const quote = `${selection ?? ''}`.replace(/\s+/g, ' ').trim()
  if (!selection?.rangeCount || selection.isCollapsed || !quote) return undefined
  const range = selection.getRangeAt(0)
  const pages = new Map<PageBox, readonly Quad[]>()
  for (const page of view.pages) {
    // Pages that are not in the document at the moment have no place to measure and are left out.
    if (!page.element.isConnected || !range.intersectsNode(page.element)) continue
    const quads = quadsOn(page, range, view.shapeOf(page), view.scale)
    if (quads.length > 0) pages.set(page, quads)
  }
  return pages.size > 0 ? { quote, pages } : undefined
}

/** Lines are found as they are read, however the page and the view are turned. */
function quadsOn(page: PageBox, range: Range, shape: PageShape, scale: number): Quad[] {
  const origin = page.element.getBoundingClientRect()
  const byTurn = new Map<Turn, Line[]>()
  for (const piece of $$('.textLayer span', page.element)) {
    // Only the innermost spans count; one that wraps others would give the same text twice.
    if (piece.firstElementChild || !range.intersectsNode(piece)) continue
    const angle = Number.parseFloat(piece.style.getPropertyValue('--rotate') || '0')
    // Rounded to quarter turns: text at 88 degrees counts as 90 and is read with a turn of -90, in
    // which its lines run level.
    const turn = addTurn(0, -90 * Math.round(angle / 90))
    const reading = { ...shape, turn }
    for (const rect of rectsIn(piece, range)) {
      // From the window to the page, and from there to the page turned for reading, at a scale of
      // 1, so that zoom has no part in the result.
      const corner = (x: number, y: number) =>
        toSeen(reading, ...toPage(shape, x - origin.left, y - origin.top, scale), 1)
      // Turning can swap the corners, so left, top, right and bottom are sorted out anew.
      const [[x1, y1], [x2, y2]] = [corner(rect.left, rect.top), corner(rect.right, rect.bottom)]
      const box = {
        left: Math.min(x1, x2),
        top: Math.min(y1, y2),
        right: Math.max(x1, x2),
        bottom: Math.max(y1, y2),
      }
      // Kept apart by turn, as boxes can be compared only within the same reading direction.
      byTurn.set(turn, [...(byTurn.get(turn) ?? []), box])
    }
  }
  return [...byTurn].flatMap(([turn, boxes]) => {
    const reading = { ...shape, turn }
    // Back from the reading direction into the space of the page, where quads are kept.
    const point = (x: number, y: number) => toPage(reading, x, y, 1).map(rounded)
    return joinedLines(boxes).map(
      ({ left, top, right, bottom }) =>
        [
          ...point(left, top),
          ...point(right, top),
          ...point(left, bottom),
          ...point(right, bottom),
        ] as unknown as Quad,
    )
  })
}

/** Where the selected part of a piece of text is seen. */
function rectsIn(piece: HTMLElement, range: Range): DOMRect[] {
  const part = document.createRange()
  part.selectNodeContents(piece)
  // The first and the last piece are often selected in part only, so the piece is cut to where the
  // selection begins and ends.
  if (part.compareBoundaryPoints(Range.START_TO_START, range) < 0)
    part.setStart(range.startContainer, range.startOffset)
  if (part.compareBoundaryPoints(Range.END_TO_END, range) > 0)
    part.setEnd(range.endContainer, range.endOffset)
  if (!`${part}`.trim()) return []
  // Slivers under half a pixel would only become stray quads.
  return [...part.getClientRects()].filter(({ width, height }) => width >= 0.5 && height >= 0.5)
}

/** Pieces that stand beside each other are one line. */
function joinedLines(boxes: readonly Line[]): Line[] {
  const lines: Line[] = []
  for (const box of [...boxes].sort((a, b) => a.top - b.top || a.left - b.left)) {
    const height = box.bottom - box.top
    // Two boxes 10 high with tops at 100 and 104 share 6, more than half of 10, and join; at 106
    // they share 4 and do not. Sideways, a gap of up to 1.2 heights, here 12, is bridged.
    const line = lines.find(other => {
      const shared = Math.min(other.bottom, box.bottom) - Math.max(other.top, box.top)
      const reach = 1.2 * height
      return (
        shared > Math.min(height, other.bottom - other.top) / 2 &&
        box.left <= other.right + reach &&
        box.right >= other.left - reach
      )
    })
    // A copy, because the line grows in place as further boxes join it.
    if (!line) lines.push({ ...box })
    else {
      line.left = Math.min(line.left, box.left)
      line.top = Math.min(line.top, box.top)
      line.right = Math.max(line.right, box.right)
      line.bottom = Math.max(line.bottom, box.bottom)
    }
  }
  return lines
}
