// Moving what is selected.

import { type Box, isLine, type SlideElement } from '../../../deck/elements'
import { bbox, bboxOf } from '../../../deck/elements/boxes'
import { syncConn } from '../../../deck/elements/connectors'
import { dims } from '../../../deck/size'
import { h } from '../../../shell/base/dom'
import { drawFrame } from '../selection-frame'
import type { Point, Stage } from '../stage'
import { type Guide, snap } from './snap'

/**
 * In screen px. Divided by the zoom it feels the same at any size: at 0.5 it is 12 px of the
 * slide.
 */
const REACH = 6

/**
 * Call `to` as often as the pointer moves, then either `end` or `takeBack`.
 */
export interface Move {
  /** To so far from the start, in px of the slide. */
  to(offset: Point, how: { straight: boolean; free: boolean }): void
  /** Records the move. */
  end(): void
  takeBack(): void
}

export function startMove(stage: Stage): Move {
  const { view, slide, selection } = stage
  const els = selection.els.filter(el => !el.lock)
  const ids = new Set(els.map(el => el.id))
  const starts = els.map(({ x, y }) => ({ x, y }))
  const around = bbox(els)
  const [width, height] = dims(stage.deck)
  // What is dragged is left out, or it would stick to its own old place. Locked elements stay
  // behind and so are among the targets.
  const targets: Box[] = [
    { x: 0, y: 0, w: width, h: height },
    ...slide.els.filter(el => !ids.has(el.id)).map(bboxOf),
  ]
  const followers = new Set<SlideElement>()

  const show = () => {
    // The dragged elements are just moved; the connectors that follow them are redrawn.
    view.move(els)
    const lines = syncConn(slide, ids)
    for (const line of lines) followers.add(line)
    view.redraw(lines)
    drawFrame(stage)
  }

  return {
    to({ x, y }, { straight, free }) {
      // Straight keeps the longer direction: (30, 12) becomes (30, 0). When both are equal it goes
      // up or down.
      const sideways = Math.abs(x) > Math.abs(y)
      const [dx, dy] = straight ? [sideways ? x : 0, sideways ? 0 : y] : [x, y]
      const box = { ...around, x: around.x + dx, y: around.y + dy }
      // The box around everything snaps, not each element, so their distances to each other hold
      // apart from rounding.
      const snapped = free ? { dx: 0, dy: 0, guides: [] } : snap(box, targets, REACH / view.zoom)
      els.forEach((el, at) => {
        // Offsets count from the start, so a repeated call replaces the last one and doesn't add
        // to it.
        el.x = Math.round((starts[at]?.x ?? 0) + dx + snapped.dx)
        el.y = Math.round((starts[at]?.y ?? 0) + dy + snapped.dy)
      })
      show()
      drawGuides(view.layer, snapped.guides)
    },
    end() {
      drawGuides(view.layer, [])
      // A connector goes with its elements or lets go of them.
      for (const line of els.filter(isLine)) {
        // A tie survives if the element at that end was dragged along.
        if (line.from && !ids.has(line.from.id)) delete line.from
        if (line.to && !ids.has(line.to.id)) delete line.to
      }
      stage.changed([...els, ...followers])
    },
    takeBack() {
      // To the hair: files place things between the px.
      els.forEach((el, at) => {
        Object.assign(el, starts[at])
      })
      // With the old places back, the connectors have to be fitted again as well.
      show()
      drawGuides(view.layer, [])
    },
  }
}

function drawGuides(layer: HTMLElement, guides: readonly Guide[]): void {
  // The old guides go first, so an empty list clears them.
  for (const old of layer.querySelectorAll('.guide')) old.remove()
  for (const { axis, at } of guides)
    layer.append(h('i', { class: `guide ${axis}`, style: { [axis === 'x' ? 'left' : 'top']: `${at}px` } }))
}
