// Pulling the handles of the frame: other sizes, and turning.

import { type Box, isLine, type SlideElement } from '../../../deck/elements'
import { bbox } from '../../../deck/elements/boxes'
import { syncConn } from '../../../deck/elements/connectors'
import { h } from '../../../shell/base/dom'
import { follow } from '../../../shell/input/drag'
import { drawFrame, type HandleSide } from '../selection-frame'
import type { Stage } from '../stage'
import { resizedBox, scaledWith, turnedTo } from './resize-box'

/**
 * Resizing takes every unlocked element of the selection, turning just the first of them. The
 * elements are changed in place during the gesture, and stage.changed is called once, at the
 * release.
 */
export function pullHandle(stage: Stage, press: PointerEvent, side: HandleSide | 'rot'): void {
  const els = stage.selection.els.filter(el => !el.lock)
  const [first] = els
  if (!first) return
  // Connectors that were adjusted at any moment of the gesture, so that the final change names
  // them too.
  const followers = new Set<SlideElement>()
  const ids = new Set(els.map(el => el.id))
  const change = side === 'rot' ? turning(stage, first) : resizing(stage, press, els, side)
  const before = els.map(el => ({ ...el }))
  let moved = false
  const draw = () => {
    const lines = syncConn(stage.slide, ids)
    for (const line of lines) followers.add(line)
    stage.view.redraw([...els, ...lines])
    drawFrame(stage)
  }
  follow(press, {
    move(event) {
      moved = true
      change(event)
      draw()
      if (side === 'rot') showAngle(stage, first)
    },
    end(_, cancelled) {
      stage.view.layer.querySelector('.angle')?.remove()
      // A press without a move leaves nothing to record or restore.
      if (!moved) return
      if (cancelled) {
        els.forEach((el, at) => {
          // Assigning alone would leave behind what the gesture added, such as a rot on an element
          // that had none. The object itself stays, since the slide and the selection refer to it.
          for (const name of Object.keys(el)) Reflect.deleteProperty(el, name)
          Object.assign(el, before[at])
        })
        draw()
        return
      }
      if (side !== 'rot') stage.hooks.fitBoxes(els)
      stage.changed([...els, ...followers])
    },
  })
}

const LEAST = 8

function resizing(stage: Stage, press: PointerEvent, els: readonly SlideElement[], side: HandleSide) {
  // Every move is worked out from these copies and not from the last result, so rounding doesn't
  // add up.
  const starts = els.map(el => ({ ...el }))
  const [only] = starts
  const around = bbox(els)
  const single = els.length === 1 && only ? only : undefined
  // Pictures keep their shape unless they are told not to; everything else the other way round.
  const picture = single?.type === 'image' || single?.type === 'media'
  // A line may be quite flat or upright, which takes a side of 0.
  const least = single && isLine(single) ? 0 : LEAST
  const from = stage.view.toSlide(press)

  return (event: PointerEvent) => {
    const to = stage.view.toSlide(event)
    // Shift turns the habit round: a picture keeps its ratio without it, other elements with it.
    const rules = { least, keepRatio: event.shiftKey !== picture }
    const box = resizedBox(single ?? around, side, { x: to.x - from.x, y: to.y - from.y }, rules)
    els.forEach((el, at) => {
      const start = starts[at]
      // With several elements the least size holds for the box around them; a small one inside may
      // come out smaller.
      if (start) setBox(el, single ? box : scaledWith(start, around, box))
      // Done before the caller's draw runs syncConn, which then finds a line without ties.
      if (single && isLine(el)) {
        delete el.from
        delete el.to
      }
    })
  }
}

function setBox(el: SlideElement, { x, y, w, h: height }: Box): void {
  Object.assign(el, { x: Math.round(x), y: Math.round(y), w: Math.round(w), h: Math.round(height) })
}

function turning({ view }: Stage, el: SlideElement) {
  // Taken once: turning changes neither place nor size, so the centre holds for the whole gesture.
  const centre = { x: el.x + el.w / 2, y: el.y + el.h / 2 }
  return (event: PointerEvent) => {
    const angle = turnedTo(centre, view.toSlide(event), event.shiftKey)
    // An upright element has no rot at all, instead of a 0.
    if (angle) el.rot = angle
    else delete el.rot
  }
}

function showAngle({ view }: Stage, el: SlideElement): void {
  view.layer.querySelector('.angle')?.remove()
  const style = { left: `${el.x + el.w / 2}px`, top: `${el.y}px` }
  view.layer.append(h('span', { class: 'angle', style }, `${Math.round(el.rot ?? 0)}°`))
}
