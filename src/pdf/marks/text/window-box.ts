// Where a mark is seen in the window, for what floats beside it.

import type { Mark } from '../../screen/mark'
import type { PdfScreen } from '../../screen/screen'
import { boxOf } from '../drawing/place'

/** Undefined while its page is far away. */
export function windowBox({ view }: PdfScreen, mark: Mark): DOMRect | undefined {
  const page = view.pages[mark.page - 1]
  if (!page?.element.isConnected) return undefined
  const { left, top } = page.element.getBoundingClientRect()
  const { x, y, width, height } = boxOf(mark, view.shapeOf(page))
  const { scale } = view
  return new DOMRect(left + x * scale, top + y * scale, width * scale, height * scale)
}
