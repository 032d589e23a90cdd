// What a press on the slide means: selecting, moving, typing, or pulling a handle.

import { hasParagraphs, type SlideElement } from '../../../deck/elements'
import { SLIDE_HEIGHT } from '../../../deck/size'
import { follow, hasTravelled, takesHold } from '../../../shell/input/drag'
import { isReading } from '../../../shell/input/phone-layout'
import { closeMenu } from '../../../shell/ui/menu'
import { isEmptyPlace } from '../../drawing/elements/text-region'
import type { HandleSide } from '../selection-frame'
import type { Stage } from '../stage'
import { pullHandle } from './handles'
import { startMarquee } from './marquee'
import { startMove } from './move-elements'

/** Elements in which one types. */
export const isTextual = (el: SlideElement): boolean => el.type === 'table' || hasParagraphs(el)

export function startPointer(stage: Stage): void {
  const { area, layer } = stage.view
  area.addEventListener('pointerdown', event => {
    if (isReading() || event.button === 1 || !takesHold(event) || !(event.target instanceof Element)) return
    // Inside a text that is being edited a press sets the caret.
    if (event.target.closest('[contenteditable]')) return
    if (event.pointerType !== 'mouse') closeMenu()
    const side = event.target.closest<HTMLElement>('.handle')?.dataset.side
    stage.hooks.endText()
    stage.focus()
    if (side && event.button === 0) pullHandle(stage, event, side as HandleSide | 'rot')
    else if (!layer.contains(event.target)) pressOn(stage, event, elementAt(stage, event.target))
  })
  // The focus is on the slide already; the browser would move it, or select texts.
  area.addEventListener('mousedown', event => {
    if (event.target instanceof Element && !event.target.closest('[contenteditable]') && !isReading())
      event.preventDefault()
  })
  area.addEventListener('dblclick', event => {
    if (isReading() || !(event.target instanceof Element) || event.target.closest('[contenteditable]')) return
    const el = elementAt(stage, event.target)
    if (!el) return
    stage.selection.select(el, 'only')
    if (isTextual(el)) stage.hooks.editText(el, { x: event.clientX, y: event.clientY })
    else stage.hooks.openElement(el)
  })
}

export function elementAt({ slide }: Stage, target: Element): SlideElement | undefined {
  const id = target.closest<HTMLElement>('.el')?.dataset.id
  return slide.els.find(el => el.id === id && !isBackdrop(el))
}

/** What a file's layout draws over most of the slide is meant as its background: nobody takes hold of it. */
const isBackdrop = ({ deco, w, h }: SlideElement): boolean => deco === true && w * h > SLIDE_HEIGHT ** 2 / 2

function pressOn(stage: Stage, press: PointerEvent, el: SlideElement | undefined): void {
  const { selection } = stage
  const main = press.button === 0
  if (!el) {
    if (main && press.pointerType === 'mouse') startMarquee(stage, press)
    else selection.select(null)
    return
  }
  if (main && (press.shiftKey || press.ctrlKey || press.metaKey)) {
    selection.select(el, 'toggle')
    return
  }
  const before = selection.els
  const wasSelected = selection.has(el)
  const wasAlone = wasSelected && selection.els.length === 1
  if (!wasSelected) selection.select(el)
  if (!main || stage.hooks.readOnly()) return

  const move = startMove(stage)
  let moving = false
  follow(press, {
    move(event) {
      moving ||= hasTravelled(press, event)
      if (!moving) return
      const { zoom } = stage.view
      const offset = { x: (event.clientX - press.clientX) / zoom, y: (event.clientY - press.clientY) / zoom }
      move.to(offset, { straight: event.shiftKey, free: event.altKey })
    },
    end(event, cancelled) {
      if (cancelled) {
        if (moving) move.takeBack()
        selection.set(before)
      } else if (moving) move.end()
      else click(stage, el, event, wasSelected, wasAlone)
    },
  })
}

/** The first click selects, the second goes further in: to a member of its group, then to its text. */
function click(
  stage: Stage,
  el: SlideElement,
  event: PointerEvent,
  wasSelected: boolean,
  wasAlone: boolean,
): void {
  const { selection, hooks } = stage
  const { els } = selection
  if (wasSelected && els.length > 1) {
    if (el.g && els.every(other => other.g === el.g)) selection.select(el, 'only')
    return
  }
  const invites = els.length === 1 && hasParagraphs(el) && isEmptyPlace(el)
  if (isTextual(el) && (wasAlone || invites)) hooks.editText(el, { x: event.clientX, y: event.clientY })
}
