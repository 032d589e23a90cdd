// How a text stands in its box, and what happens when it doesn't fit.

import type { TextSettings } from '../../../deck/elements'
import { _t } from '../../../shell/texts/translate'
import { ANCHORS } from '../../drawing/elements/text-region'
import type { CommandTable } from '../../stage/commands'
import type { Stage } from '../../stage/stage'
import { growBoxes } from '../grow-box'
import type { Formatting, TextEl } from './targets'

export function boxCommands({ texts }: Formatting): CommandTable {
  const fit = (stage: Stage, autofit: TextSettings['autofit']) => {
    // Ending the typing first has the text read into the deck one last time, so the boxes are
    // measured with what was really written.
    stage.hooks.endText()
    const els = texts(stage)
    if (!els.length) return
    for (const el of els) {
      // The entry that fits nothing comes with undefined, and then the field goes away altogether.
      if (autofit) el.autofit = autofit
      else delete el.autofit
      // It is measured anew from here on.
      if (autofit === 'shrink') el.fit = 1
      else delete el.fit
    }
    // Comes before the change is announced, so that whatever it does to the boxes belongs to the
    // same change.
    growBoxes(stage, els)
    stage.changed(els)
  }
  /** The text only moves in its box, so typing goes on. */
  const anchor = (stage: Stage, side: keyof typeof ANCHORS) => {
    const els = texts(stage)
    if (!els.length) return
    for (const el of els) {
      el.va = side
      // The drawn region is moved by hand, because the change below names no element, just as in
      // typing: the region with the caret in it stays in place.
      const region = stage.view.nodeOf(el.id)?.querySelector<HTMLElement>('.txt')
      if (region) region.style.justifyContent = ANCHORS[side]
    }
    stage.changed([])
  }
  /** Marks what all of them have. */
  const entry = <Value>(
    stage: Stage,
    label: string,
    value: Value,
    now: (el: TextEl) => Value,
    choose: (stage: Stage, value: Value) => void,
  ) => {
    const els = texts(stage)
    // Without the check of the length an empty selection would mark each entry, since every()
    // holds for no elements. With two texts at 't' and one at 'm', no entry is marked.
    const chosen = els.length > 0 && els.every(el => now(el) === value)
    return { label, on: chosen, action: () => choose(stage, value) }
  }
  return {
    valignMenu: {
      label: 'Matnni vertikal tekislash',
      icon: 'valign',
      duringEdit: true,
      // An element without va counts as 'm' if it is a shape and as 't' otherwise, so a text that
      // was never aligned still has its entry marked.
      menu: stage =>
        (
          [
            ['t', _t('Yuqoriga##obj')],
            ['m', _t('Oʻrtaga##obj')],
            ['b', _t('Pastga##obj')],
          ] as const
        ).map(([side, label]) =>
          entry<typeof side>(stage, label, side, el => el.va ?? (el.type === 'shape' ? 'm' : 't'), anchor),
        ),
    },
    autofitMenu: {
      label: 'Matnni sigʻdirish',
      icon: 'autofit',
      // The last entry stands for a missing autofit, so it is marked for elements from which fit
      // deleted the field.
      menu: stage =>
        (
          [
            ['shrink', _t('Matn sigʻmasa — shriftni kichraytirish')],
            ['grow', _t('Qutini matnga moslash')],
            [undefined, _t('Sigʻdirmaslik')],
          ] as const
        ).map(([autofit, label]) =>
          entry(stage, label, autofit as TextSettings['autofit'], el => el.autofit, fit),
        ),
    },
  }
}
