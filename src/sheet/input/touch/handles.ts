// The two dots at the corners of the selection, or of what a formula points at. A finger pulls one and the area
// follows; in fill mode the lower one fills the cells that it is pulled over, once.

import { MAXC, MAXR } from '../../../formula/addresses'
import { h } from '../../../shell/base/dom'
import { isTouch } from '../../../shell/base/pointer-kind'
import { haptic } from '../../../shell/input/haptics'
import { isPhone } from '../../../shell/input/phone-layout'
import { hideToast } from '../../../shell/ui/toast'
import { HEAD_H, HEAD_W } from '../../../workbook/places/geometry'
import type { CellArea } from '../../../workbook/workbook'
import type { Place, SheetScreen } from '../../screen/screen'
import { fillTarget } from '../mouse'

/** Near the edge of the grid the cells scroll on under the finger, in px. */
const EDGE = 36
/** With each frame so far at most, and slower the less far the finger has gone: one wants to stop at the last row. */
const STEP = 12
const stepAt = (depth: number): number => Math.min(STEP, Math.ceil(depth / 6))

export interface Handles {
  /** The lower dot fills instead of selecting, for one pull. */
  fills: boolean
  readonly dragging: boolean
  draw(): void
}

/** A finger that moved less has only tapped, in px. */
const STILL = 8

interface Pull {
  x: number
  y: number
  readonly from: { x: number; y: number }
  /** Where it began, as long as it stands there. */
  tapped?: { clientX: number; clientY: number } | undefined
  to(place: Place): void
  end(): void
  takeBack(): void
}

/** A dot taken near an edge is on its way there only when it comes nearer: one may pull it along the edge. */
function wayOn(at: number, from: number, start: number, end: number): number {
  const before = Math.min(start + EDGE, (from + start) / 2) - at
  const behind = at - Math.max(end - EDGE, (from + end) / 2)
  if (before > 0) return -stepAt(before)
  return behind > 0 ? stepAt(behind) : 0
}

export function startHandles(screen: SheetScreen, isPinching: () => boolean): Handles {
  const { grid } = screen
  const target = grid.frame('fill-target')
  const first = h('div', { class: 't-handle ta', 'aria-hidden': 'true' })
  const last = h('div', { class: 't-handle tb', 'aria-hidden': 'true' })
  const layer = h('div', { class: 't-handles no-print', hidden: true }, first, last)
  grid.inner.append(layer)
  let fills = false
  let pull: Pull | undefined
  /** While a file is being read there are no cells that the dots could belong to. */
  let hasCells = false

  const held = () => (screen.edit.open === null ? screen.selection : screen.edit.pointed)

  const handles: Handles = {
    get fills() {
      return fills
    },
    set fills(on) {
      fills = on
      handles.draw()
    },
    get dragging() {
      return pull !== undefined
    },
    draw() {
      const isCoarse = isTouch() || isPhone()
      const area = held()
      layer.hidden = !hasCells || !isCoarse || area === null || isPinching()
      if (layer.hidden || !area) return
      const { r1, c1, r2, c2 } = area
      const { x, y, w, h: high } = grid.rectOf(area)
      put(first, { r: r1, c: c1 }, x, y)
      // Whole rows and columns end out of reach.
      if (r2 === MAXR || c2 === MAXC) last.hidden = true
      else put(last, { r: r2, c: c2 }, x + w, y + high)
      last.classList.toggle('fill', fills)
    },
  }

  /** The dots lie over the headers, half of one may stand there; what is scrolled behind them has none. */
  function put(dot: HTMLElement, { r, c }: Place, x: number, y: number): void {
    const { view, geometry } = grid
    const { frozen, edge } = geometry
    const [fromX, fromY] = [c < frozen.cols ? HEAD_W : edge.x, r < frozen.rows ? HEAD_H : edge.y]
    dot.hidden = x - view.x < fromX - 2 || y - view.y < fromY - 2
    if (!dot.hidden) grid.place(dot, { x, y, w: 0, h: 0 })
  }

  function selecting(from: Place): Pick<Pull, 'to' | 'end' | 'takeBack'> {
    const { anchor, selection } = screen
    screen.anchor = from
    return {
      takeBack() {
        screen.anchor = anchor
        const { r1, c1, r2, c2 } = selection
        screen.select({ r: r1, c: c1 }, { r: r2, c: c2 }, { keepActive: true })
      },
      to: place => screen.select(screen.anchor, place, { keepActive: true }),
      end: () => screen.hooks.areaPicked(),
    }
  }
  function pointing(from: Place, { r1, c1, r2, c2 }: CellArea): Pick<Pull, 'to' | 'end' | 'takeBack'> {
    return {
      takeBack: () => screen.edit.pointAt({ r: r1, c: c1 }, { r: r2, c: c2 }),
      to: place => screen.edit.pointAt(from, place),
      end() {},
    }
  }
  function filling(): Pick<Pull, 'to' | 'end' | 'takeBack'> {
    const source = { ...screen.selection }
    let wanted: ReturnType<typeof fillTarget> = null
    // It has said how to fill, and lies over the last rows.
    hideToast()
    return {
      to(place) {
        wanted = fillTarget(source, place)
        if (wanted) target.show(wanted)
        else target.hide()
      },
      takeBack: () => target.hide(),
      end() {
        target.hide()
        fills = false
        if (wanted) screen.hooks.fill(source, wanted)
        haptic('confirm')
      },
    }
  }

  /** The cells as they are seen, without the headers. */
  function room() {
    const { left, top } = grid.box.getBoundingClientRect()
    const { clientWidth, clientHeight } = grid.box
    const [headW, headH] = [HEAD_W * grid.zoom, HEAD_H * grid.zoom]
    return { left: left + headW, top: top + headH, right: left + clientWidth, bottom: top + clientHeight }
  }
  function follow(): void {
    if (!pull) return
    const { left, top, right, bottom } = room()
    const x = Math.min(right - 2, Math.max(left + 1, pull.x))
    const y = Math.min(bottom - 2, Math.max(top + 1, pull.y))
    const place = grid.cellAt(x, y)
    if (place) pull.to(place)
  }
  function scrollOn(): void {
    if (!pull) return
    const { left, top, right, bottom } = room()
    const { from } = pull
    const dx = wayOn(pull.x, from.x, left, right)
    const dy = wayOn(pull.y, from.y, top, bottom)
    if ((dx || dy) && !pull.tapped) {
      grid.box.scrollBy(dx, dy)
      follow()
    }
    requestAnimationFrame(scrollOn)
  }

  const stop = (): Pull | undefined => {
    const ended = pull
    pull = undefined
    grid.busy = false
    for (const handle of [first, last]) handle.classList.remove('drag')
    return ended
  }
  // Heard before the fingers on the grid: a second one zooms, and nothing else has happened.
  document.addEventListener(
    'touchstart',
    ({ touches }) => {
      if (pull && touches.length > 1) stop()?.takeBack()
    },
    { capture: true, passive: true },
  )

  for (const handle of [first, last]) {
    handle.addEventListener('touchstart', event => {
      const [finger, second] = event.touches
      const area = held()
      if (!finger || second || pull || !area) return
      event.preventDefault()
      event.stopPropagation()
      const fixed = handle === first ? { r: area.r2, c: area.c2 } : { r: area.r1, c: area.c1 }
      const select = () => (handle === last && fills ? filling() : selecting(fixed))
      const act = screen.edit.open === null ? select() : pointing(fixed, area)
      const { clientX, clientY } = finger
      const from = { x: clientX, y: clientY }
      pull = { ...act, ...from, from, tapped: { clientX, clientY } }
      grid.busy = true
      handle.classList.add('drag')
      haptic('tick')
      requestAnimationFrame(scrollOn)
    })
    handle.addEventListener('touchmove', event => {
      const [finger] = event.touches
      if (!pull || !finger) return
      event.preventDefault()
      Object.assign(pull, { x: finger.clientX, y: finger.clientY })
      const { tapped } = pull
      if (tapped && Math.hypot(pull.x - tapped.clientX, pull.y - tapped.clientY) < STILL) return
      pull.tapped = undefined
      follow()
    })
    for (const lift of ['touchend', 'touchcancel'])
      handle.addEventListener(lift, () => {
        const ended = stop()
        if (ended?.tapped && lift === 'touchend' && !fills) {
          ended.takeBack()
          tapBelow(ended.tapped)
        } else ended?.end()
        handles.draw()
      })
  }
  /** The dots reach over the cells beside them, and over buttons that stand there: a tap is meant for those. */
  function tapBelow(place: { clientX: number; clientY: number }): void {
    const below = document
      .elementsFromPoint(place.clientX, place.clientY)
      .find(element => !layer.contains(element))
    // No formula means its own cell.
    if (!below || below.matches('.cell-editor:not(.sink)')) return
    for (const type of ['mousedown', 'mouseup', 'click'])
      below.dispatchEvent(new MouseEvent(type, { ...place, bubbles: true, cancelable: true }))
  }
  screen.on('drawn', () => {
    hasCells = true
    handles.draw()
  })
  for (const event of ['selection', 'edit', 'typing'] as const) screen.on(event, handles.draw)
  grid.box.addEventListener('scroll', () => pull || handles.draw(), { passive: true })
  return handles
}
