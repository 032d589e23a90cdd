// The pad on which a signature is written by hand.
import { h } from '../../../shell/base/dom'
import { takesHold } from '../../../shell/input/drag'
import type { Colour } from '../../screen/mark'
import { type Picture, penOf, trimmed } from './pictures'

/**
 * Strokes are kept as lists of points, and the whole canvas is drawn again from them after each
 * change. That is why the colour or size can change without losing what was written. The owner has
 * to call redraw with a colour once the canvas is visible, since its pixel size comes from its
 * size on the page.
 */
const WIDTH = 2.6

export interface Pad {
  element: HTMLCanvasElement
  readonly isEmpty: boolean
  /** Once it has its size, and in another colour. */
  redraw(color: Colour): void
  clear(): void
  picture(): Picture | undefined
}

export function createPad(label: string): Pad {
  const element = h('canvas', { class: 'sign-pad', role: 'img', 'aria-label': label })
  // Points are in CSS pixels from the canvas corner, so they hold at any density.
  let lines: [x: number, y: number][][] = []
  let isDown = false
  let color: Colour = ''

  function redraw(): void {
    const density = Math.min(2, devicePixelRatio || 1)
    const { clientWidth, clientHeight } = element
    // Setting the size wipes the canvas and resets the pen, so scale and style must follow. At
    // least 1, because pixels cannot be read from a canvas without width.
    element.width = Math.max(1, clientWidth * density)
    element.height = Math.max(1, clientHeight * density)
    const pen = penOf(element)
    pen.scale(density, density)
    Object.assign(pen, { strokeStyle: color, lineWidth: WIDTH, lineCap: 'round', lineJoin: 'round' })
    for (const line of lines) {
      pen.beginPath()
      for (const [i, [x, y]] of line.entries()) {
        // The last point gets a neighbour 0.1 to the right, so a single tap still leaves a dot.
        const [nextX, nextY] = line[i + 1] ?? [x + 0.1, y]
        // Through the middles between the points the line runs smoothly.
        if (i === 0) pen.moveTo(x, y)
        pen.quadraticCurveTo(x, y, (x + nextX) / 2, (y + nextY) / 2)
      }
      pen.stroke()
    }
  }

  const add = (event: PointerEvent) => {
    const { left, top } = element.getBoundingClientRect()
    // One move event can bundle several positions; using them all keeps quick strokes from turning
    // angular.
    const all = event.getCoalescedEvents?.() ?? []
    for (const { clientX, clientY } of all.length > 0 ? all : [event])
      lines.at(-1)?.push([clientX - left, clientY - top])
    redraw()
  }
  element.addEventListener('pointerdown', event => {
    event.preventDefault()
    // The hand that rests on the screen draws nothing.
    if (!takesHold(event)) return
    // Moves keep coming to the canvas when the pointer leaves it in mid-stroke.
    element.setPointerCapture(event.pointerId)
    isDown = true
    lines.push([])
    add(event)
  })
  element.addEventListener('pointermove', event => {
    if (isDown && takesHold(event)) add(event)
  })
  for (const event of ['pointerup', 'pointercancel'])
    element.addEventListener(event, () => {
      isDown = false
    })

  return {
    element,
    get isEmpty() {
      return lines.length === 0
    },
    redraw(wanted) {
      color = wanted
      redraw()
    },
    clear() {
      lines = []
      redraw()
    },
    picture: () => trimmed(element),
  }
}
