// The pen. A line under way is drawn in short pieces, so that a long one costs no more than a short one; released, it
// becomes part of the drawing on its page.

import { type InkMark, newId } from '../../screen/mark'
import { seenSize } from '../../view/geometry'
import type { PageBox } from '../../view/view'
import { pathOf, placeOver, svg } from '../drawing/draw-mark'
import { rounded } from '../drawing/shapes'
import type { MarkEditor } from '../editor'
import type { Gesture } from './gestures'

/** Closer to the last point, in pixels, a new one is left out. */
const STEP = 0.9
const PIECE = 64

export function createPen(editor: MarkEditor): (event: PointerEvent, page: PageBox) => Gesture {
  const { screen, looks } = editor
  const { view } = screen
  /** The drawing that the next line belongs to. */
  let open: string | undefined
  screen.on('chosen', () => {
    if (editor.tool !== 'ink') open = undefined
  })
  screen.on('opened', () => {
    open = undefined
  })

  const openMark = (page: PageBox) =>
    screen.unsaved.marks.find(
      (mark): mark is InkMark => mark.id === open && mark.type === 'ink' && mark.page === page.n,
    )

  return (event, page) => {
    const shape = view.shapeOf(page)
    const before = openMark(page)
    const look = { color: looks.colorOf('ink'), width: rounded(looks.width / shape.unit) }
    const goesOn = before?.color === look.color && before.width === look.width
    const points: number[] = []
    const trace = svg('svg', { class: 'mark mark-trace' })
    const { width, height } = seenSize(shape, 1)
    trace.setAttribute('viewBox', `0 0 ${width} ${height}`)
    placeOver(trace, { x: 0, y: 0, width, height }, shape)
    page.element.append(trace)
    let piece: SVGPathElement | undefined
    let from = 0

    function add({ clientX, clientY }: MouseEvent): void {
      const point = view.pointAt({ x: clientX, y: clientY }, page)
      if (!point) return
      const [x, y] = [rounded(point.x), rounded(point.y)]
      const [lastX, lastY] = points.slice(-2)
      const isNear =
        lastX !== undefined &&
        lastY !== undefined &&
        Math.hypot(x - lastX, y - lastY) * shape.unit * view.scale < STEP
      if (isNear) return
      points.push(x, y)
      if (!piece || points.length - from > 2 * PIECE) {
        // The next piece begins where the last one ends.
        from = Math.max(0, points.length - 4)
        piece = svg('path', { stroke: look.color, 'stroke-width': look.width * shape.unit })
        trace.append(piece)
      }
      piece.setAttribute('d', pathOf(points.slice(from), shape))
    }

    add(event)
    return {
      move(event) {
        const all = event.getCoalescedEvents?.() ?? []
        for (const one of all.length > 0 ? all : [event]) add(one)
      },
      end() {
        trace.remove()
        if (points.length === 0) return
        if (before && goesOn && editor.replace({ ...before, paths: [...before.paths, points] })) return
        open = newId()
        editor.add({ id: open, page: page.n, type: 'ink', ...look, paths: [points] })
      },
      // A second finger came to zoom.
      left: () => trace.remove(),
    }
  }
}
