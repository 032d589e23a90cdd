// Boxes that are drawn from corner to corner: white over old text, and places that will be removed.

import { type Mark, newId, type Point, type Rect } from '../../screen/mark'
import type { PageBox } from '../../view/view'
import { drawMark } from '../drawing/draw-mark'
import { rectBetween } from '../drawing/shapes'
import type { MarkEditor } from '../editor'
import type { MarkTool } from '../kinds/kind'
import type { Gesture } from './gestures'

/** Smaller ones, in points, were not meant. */
const SMALLEST = 3

export type AreaTool = MarkTool<Mark> & Required<Pick<MarkTool<Mark>, 'across'>>

/**
 * Having `across` is what makes a tool draw boxes; the check also narrows the type, so callers can
 * pass the tool to drawArea.
 */
export const isAreaTool = (tool: MarkTool<Mark> | undefined): tool is AreaTool => tool?.across !== undefined

export function drawArea(
  editor: MarkEditor,
  { across, caution }: AreaTool,
  event: PointerEvent,
  page: PageBox,
): Gesture {
  const { view } = editor.screen
  // The page of the press is passed each time, so both corners are measured on it wherever the
  // pointer goes.
  const pointAt = ({ clientX: x, clientY: y }: PointerEvent): Point => {
    const point = view.pointAt({ x, y }, page)
    return [point?.x ?? 0, point?.y ?? 0]
  }
  const from = pointAt(event)
  // One id for the whole gesture: each preview and the finished mark carry it, and it is what gets
  // selected at the end.
  const id = newId()
  const rectTo = (event: PointerEvent) => rectBetween(from, pointAt(event))
  const markIn = (rect: Rect) => across({ id, page: page.n }, rect)
  let shown: Element | undefined
  return {
    move(event) {
      const picture = drawMark(markIn(rectTo(event)), view.shapeOf(page))
      shown?.remove()
      page.element.append(picture)
      shown = picture
    },
    end(event) {
      shown?.remove()
      const rect = rectTo(event)
      const [x1, y1, x2, y2] = rect
      const { unit } = page.shape
      // One short side is enough to drop the box: with a unit of 1, 40 by 3 adds nothing, 40 by 4
      // does.
      if ((x2 - x1) * unit <= SMALLEST || (y2 - y1) * unit <= SMALLEST) return
      editor.add(markIn(rect))
      editor.select(id)
      if (caution) editor.warn(caution())
    },
    // A gesture broken off takes its preview along and adds no mark.
    left: () => shown?.remove(),
  }
}
