// Boxes that are drawn from corner to corner: white over old text, and places that will be removed.

import { type AreaMark, newId, type Point } from '../../screen/mark'
import type { PageBox } from '../../view/view'
import { drawMark } from '../drawing/draw-mark'
import { rectBetween } from '../drawing/place'
import type { MarkEditor } from '../editor'
import type { Gesture } from './gestures'

/** Smaller ones, in points, were not meant. */
const SMALLEST = 3

const COLORS = { white: '#ffffff', redact: '#dc2626' } as const

export function drawArea(
  editor: MarkEditor,
  type: AreaMark['type'],
  event: PointerEvent,
  page: PageBox,
): Gesture | undefined {
  const { view } = editor.screen
  const pointAt = ({ clientX: x, clientY: y }: PointerEvent): Point => {
    const point = view.pointAt({ x, y }, page)
    return [point?.x ?? 0, point?.y ?? 0]
  }
  const from = pointAt(event)
  const id = newId()
  const markTo = (event: PointerEvent): AreaMark => ({
    id,
    page: page.n,
    type,
    color: COLORS[type],
    rect: rectBetween(from, pointAt(event)),
  })
  let shown: Element | undefined
  return {
    move(event) {
      const picture = drawMark(markTo(event), view.shapeOf(page))
      shown?.remove()
      page.element.append(picture)
      shown = picture
    },
    end(event) {
      shown?.remove()
      const mark = markTo(event)
      const [x1, y1, x2, y2] = mark.rect
      const { unit } = page.shape
      if ((x2 - x1) * unit <= SMALLEST || (y2 - y1) * unit <= SMALLEST) return
      editor.add(mark)
      editor.select(id)
    },
    left: () => shown?.remove(),
  }
}
