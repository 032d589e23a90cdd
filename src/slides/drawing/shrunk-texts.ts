// By how much texts are shrunk to fit their boxes, for files: other programs believe what a file says.
import { hasParagraphs } from '../../deck/elements'
import { parasText } from '../../deck/text/paragraphs'
import type { Deck } from '../../deck/types'
import { h } from '../../shell/base/dom'
import { fitTexts } from './fit-texts'
import { renderSlide } from './render-slide'

/** The factors by the ids of elements; those that fit as they are aren't among them. */
export function shrunkTexts(deck: Deck): Map<string, number> {
  const factors = new Map<string, number>()
  const desk = h('div', { style: { position: 'fixed', left: '-99999px', visibility: 'hidden' } })
  document.body.append(desk)
  for (const slide of deck.slides) {
    const els = slide.els.filter(
      el => hasParagraphs(el) && el.autofit === 'shrink' && parasText(el.paras ?? []).trim(),
    )
    if (!els.length) continue
    desk.replaceChildren(renderSlide(deck, { els }))
    fitTexts(desk)
    for (const el of els) {
      const region = desk.querySelector<HTMLElement>(`[data-id="${CSS.escape(el.id)}"] .txt`)
      const factor = Number(/scale\(([\d.]+)\)/.exec(region?.style.transform ?? '')?.[1] ?? 1)
      if (factor < 1) factors.set(el.id, factor)
    }
  }
  desk.remove()
  return factors
}
