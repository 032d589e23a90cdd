// Selecting with a rectangle that is drawn around elements.

import type { Box, SlideElement } from '../../../deck/elements'
import { bboxOf } from '../../../deck/elements/boxes'
import { h } from '../../../shell/base/dom'
import { follow, hasTravelled } from '../../../shell/input/drag'
import type { Stage } from '../stage'

export function startMarquee(stage: Stage, press: PointerEvent): void {
  const { selection, view } = stage
  // With one of these keys the band adds to what was selected. Without them the selection is
  // emptied at the press, so a mere click on the empty slide deselects.
  const kept = press.shiftKey || press.ctrlKey || press.metaKey ? selection.els : []
  if (!kept.length) selection.select(null)
  const from = view.toSlide(press)
  const band = h('div', { class: 'marquee' })
  follow(press, {
    move(event) {
      // The threshold counts until the band is shown. After that it follows the pointer even back
      // to where it began.
      if (!band.isConnected && !hasTravelled(press, event)) return
      const to = view.toSlide(event)
      const box = {
        x: Math.min(from.x, to.x),
        y: Math.min(from.y, to.y),
        w: Math.abs(to.x - from.x),
        h: Math.abs(to.y - from.y),
      }
      Object.assign(band.style, {
        left: `${box.x}px`,
        top: `${box.y}px`,
        width: `${box.w}px`,
        height: `${box.h}px`,
      })
      if (!band.isConnected) view.layer.append(band)
      // Built anew on every move, so what the band no longer covers drops out again. Decoration is
      // filtered after elsInside, so it still counts as a member of its group there.
      selection.set([
        ...kept,
        ...elsInside(stage.slide.els, box).filter(el => !el.deco && !kept.includes(el)),
      ])
    },
    // A cancelled gesture ends like a release: the selection of the last move stays.
    end: () => band.remove(),
  })
}

/** Those that lie wholly inside, groups with all their members. */
export function elsInside(els: readonly SlideElement[], band: Box): SlideElement[] {
  const inside = els.filter(el => {
    const { x, y, w, h: height } = bboxOf(el)
    return x >= band.x && y >= band.y && x + w <= band.x + band.w && y + height <= band.y + band.h
  })
  const ids = new Set(inside.map(el => el.id))
  // Members are looked up among all elements, not just those inside, so one member outside drops
  // the whole group.
  return inside.filter(el => !el.g || els.every(other => other.g !== el.g || ids.has(other.id)))
}
