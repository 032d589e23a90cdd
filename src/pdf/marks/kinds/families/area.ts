// Boxes that are drawn from corner to corner, with the sides of their page.
import type { AreaMark, Colour, Rect } from '../../../screen/mark'
import type { Points } from '../../drawing/shapes'
import type { Lying, MarkTool } from '../kind'

export const area = {
  outline: ({ rect }) => [rect],
  carried(mark, to) {
    const [x1, y1, x2, y2] = mark.rect
    return { ...mark, rect: [...to(x1, y1), ...to(x2, y2)] }
  },
  grows: 'freely',
} satisfies Lying<AreaMark>

export const areaTool = (type: AreaMark['type'], color: Colour, hint: () => string): MarkTool<AreaMark> => ({
  hand: 'area',
  hint,
  across: (own, rect) => ({ ...own, type, color, rect }),
})

export const around = ([x1, y1, x2, y2]: Rect): Points => [x1, y1, x2, y1, x2, y2, x1, y2]
