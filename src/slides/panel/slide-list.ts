// What the panel and the sorter have in common: entries for slides that are pressed, picked, dragged to another place
// and asked for their menu.

import { moveSlides } from '../../deck/slides/slide-list'
import { $$ } from '../../shell/base/dom'
import type { Stage } from '../stage/stage'
import type { PickedSlides } from './picked-slides'

export interface SlideList {
  stage: Stage
  picked: PickedSlides
  /** Holds the entries, each with its position in `data-at`. */
  box: HTMLElement
  /** The way in which the entries follow each other. */
  direction: 'down' | 'across'
  showMenu(event: MouseEvent): void
}

export function startSlideList({ stage, picked, box, direction, showMenu }: SlideList): void {
  const entryOf = ({ target }: Event) =>
    target instanceof Element ? target.closest<HTMLElement>('[data-at]') : null
  const positionOf = (entry: HTMLElement) => Number(entry.dataset.at)

  box.addEventListener('mousedown', event => {
    const entry = entryOf(event)
    if (event.button !== 0 || !entry) return
    const at = positionOf(entry)
    if (picked.press(at, event)) return
    // Several slides stay picked, since they may be dragged now.
    if (!picked.several || !picked.has(at)) picked.set([at])
    goTo(at)
  })
  box.addEventListener('click', event => {
    const entry = entryOf(event)
    if (entry && !event.shiftKey && !event.ctrlKey && !event.metaKey) picked.set([positionOf(entry)])
  })
  box.addEventListener('contextmenu', event => {
    event.preventDefault()
    if (stage.master) return
    const entry = entryOf(event)
    if (entry) {
      const at = positionOf(entry)
      if (!picked.has(at)) picked.set([at])
      goTo(at)
    }
    showMenu(event)
  })

  /** Commands and keys mean the slide now, and no longer what was selected on it. */
  function goTo(at: number): void {
    if (at !== stage.cur) stage.goTo(at)
    else if (stage.selection.els.length || stage.hooks.editing()) stage.selection.select(null)
    stage.hooks.endText()
  }

  let dragged: number | undefined
  const clearMarks = () => {
    for (const entry of $$('.drop-before, .drop-after', box))
      entry.classList.remove('drop-before', 'drop-after')
  }
  /** The pointer is over the second half of the entry. */
  const isPast = (entry: HTMLElement, { clientX, clientY }: MouseEvent): boolean => {
    const { left, top, width, height } = entry.getBoundingClientRect()
    return direction === 'down' ? clientY > top + height / 2 : clientX > left + width / 2
  }
  box.addEventListener('dragstart', event => {
    const entry = entryOf(event)
    if (!entry || !event.dataTransfer || stage.hooks.readOnly()) return event.preventDefault()
    dragged = positionOf(entry)
    entry.classList.add('dragged')
    event.dataTransfer.effectAllowed = 'move'
    event.dataTransfer.setData('text/plain', 'slide')
  })
  box.addEventListener('dragover', event => {
    if (dragged === undefined) return
    event.preventDefault()
    clearMarks()
    const entry = entryOf(event)
    entry?.classList.add(isPast(entry, event) ? 'drop-after' : 'drop-before')
  })
  box.addEventListener('drop', event => {
    if (dragged === undefined) return
    event.preventDefault()
    const entry = entryOf(event)
    const to = entry ? positionOf(entry) + Number(isPast(entry, event)) : stage.deck.slides.length
    const moving = picked.several && picked.has(dragged) ? picked.positions : [dragged]
    const chosen = moveSlides(stage.deck, moving, to)
    if (!chosen) return
    picked.set(chosen.picked)
    stage.changed('slides', { cur: chosen.cur })
  })
  box.addEventListener('dragend', () => {
    dragged = undefined
    clearMarks()
    for (const entry of $$('.dragged', box)) entry.classList.remove('dragged')
  })
}
