// New elements on the slide.
import type { SlideElement } from '../../deck/elements'
import { moveToFreePlace, newTextbox } from '../../deck/elements/new-elements'
import type { CommandTable } from '../stage/commands'
import type { Stage } from '../stage/stage'

/** Puts them on top, beside what lies at the same place, and selects them. New texts are as high as what is written there. */
export function addEls(stage: Stage, els: readonly SlideElement[]): void {
  if (!els.length) return
  moveToFreePlace(stage.slide, els)
  stage.slide.els.push(...els)
  stage.hooks.fitBoxes(els.filter(el => el.type === 'text' && !el.origin && el.paras.length > 0))
  stage.changed(els)
  stage.selection.set(els)
  stage.focus()
}

/**
 * For what takes time to read: call it before the wait, and the answer after it. The elements come to the slide for which
 * they were meant. Who has gone on to another one or types by then isn't disturbed.
 */
export function addsLater(stage: Stage): (els: readonly SlideElement[]) => void {
  const { deck, master, slide } = stage
  return els => {
    // Another deck may have been opened meanwhile.
    if (stage.deck !== deck) return
    const meant = master ? undefined : deck.slides.find(({ id }) => id === slide.id)
    const isElsewhere = meant !== undefined && meant !== stage.slide
    if (!isElsewhere && !stage.hooks.editing()) return addEls(stage, els)
    const holder = meant ?? stage.slide
    moveToFreePlace(holder, els)
    holder.els.push(...els)
    stage.changed(isElsewhere ? meant : els)
  }
}

export const textboxCommands: CommandTable = {
  textbox: {
    label: 'Matn maydoni',
    short: 'Matn\nmaydoni',
    icon: 'textbox',
    run(stage) {
      const box = newTextbox(stage.deck)
      addEls(stage, [box])
      stage.hooks.editText(box, 'all')
      // Where no slide can be typed on, nobody would see it.
      if (stage.hooks.editing() !== box.id) {
        stage.slide.els = stage.slide.els.filter(el => el !== box)
        stage.changed('slide')
      }
    },
  },
}
