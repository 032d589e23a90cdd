// Pen and laser pointer. One of them is on, or none; choosing it again switches it off.
import { h } from '../../../shell/base/dom'
import { hear, type Show } from '../show'
import type { Stroke } from './ink'

export type Tool = 'pen' | 'laser'

export interface Tools {
  readonly tool: Tool | undefined
  color: string
  toggle(tool: Tool): void
  /** Empties the current slide of what was drawn on it. */
  erase(): void
  /** Puts the laser's dot on a point of the slide, or takes it away. */
  point(at: readonly [number, number] | null): void
}

export const PEN_COLORS = ['#e11d48', '#facc15', '#22c55e', '#3b82f6', '#ffffff', '#111827'] as const

export function createTools(show: Omit<Show, 'tools'>, changed: () => void): Tools {
  const { stage, player, ink } = show
  const dot = h('div', { class: 'show-laser' })
  stage.append(dot)
  let tool: Tool | undefined
  let color: string = PEN_COLORS[0]
  let drawn: Stroke | undefined

  const place = ({ clientX, clientY }: MouseEvent): [number, number] => {
    const { left, top, width, height } = player.frame.getBoundingClientRect()
    return [(clientX - left) / width, (clientY - top) / height]
  }

  const tools: Tools = {
    get tool() {
      return tool
    },
    get color() {
      return color
    },
    set color(chosen) {
      color = chosen
      changed()
    },
    toggle(chosen) {
      tool = tool === chosen ? undefined : chosen
      if (tool !== 'laser') {
        tools.point(null)
        show.send({ t: 'laser', p: null })
      }
      changed()
    },
    erase() {
      ink.clear(player.at)
      show.send({ t: 'clear', i: player.at })
    },
    point(at) {
      dot.classList.toggle('on', at !== null)
      if (!at) return
      // The dot alone moves: the slide under it stays as it is painted.
      const { offsetLeft, offsetTop, offsetWidth, offsetHeight } = player.frame
      const [x, y] = [offsetLeft + at[0] * offsetWidth, offsetTop + at[1] * offsetHeight]
      dot.style.transform = `translate(${x}px, ${y}px)`
    },
  }

  const startStroke = (event: PointerEvent) => {
    if (tool !== 'pen' || event.button !== 0 || !event.isPrimary) return
    event.preventDefault()
    event.stopPropagation()
    stage.setPointerCapture(event.pointerId)
    drawn = { c: color, pts: [place(event)] }
    ink.add(player.at, drawn)
  }
  const move = (event: PointerEvent) => {
    if (drawn) {
      // Fast hands draw between two frames as well.
      const steps = event.getCoalescedEvents?.() ?? []
      drawn.pts.push(...(steps.length > 0 ? steps : [event]).map(place))
      ink.draw()
    } else if (tool === 'laser') {
      const at = place(event)
      tools.point(at)
      show.send({ t: 'laser', p: at })
    }
  }
  const endStroke = () => {
    if (drawn && drawn.pts.length > 1) show.send({ t: 'ink', i: player.at, s: drawn })
    drawn = undefined
  }
  hear(show, stage, 'pointerdown', startStroke)
  hear(show, stage, 'pointermove', move)
  hear(show, stage, 'pointerup', endStroke)
  hear(show, stage, 'pointercancel', endStroke)
  return tools
}
