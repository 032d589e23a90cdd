// By how much texts are shrunk to fit their boxes, for files: other programs believe what a file says.
import { hasParagraphs } from '../../deck/elements'
import { parasText } from '../../deck/text/paragraphs'
import type { Deck, Slide } from '../../deck/types'
import { h } from '../../shell/base/dom'
import { fitTexts } from './fit-texts'
import { renderSlide } from './render-slide'

/** The factors of a slide by the ids of its elements; those that fit as they are aren't among them. */
export function shrunkTexts(deck: Deck, slide: Slide): Map<string, number> {
  const factors = new Map<string, number>()
  const els = slide.els.filter(
    el => hasParagraphs(el) && el.autofit === 'shrink' && parasText(el.paras ?? []).trim(),
  )
  if (!els.length) return factors
  const desk = h(
    'div',
    { style: { position: 'fixed', left: '-99999px', visibility: 'hidden' } },
    renderSlide(deck, { els }),
  )
  document.body.append(desk)
  fitTexts(desk)
  for (const el of els) {
    const region = desk.querySelector<HTMLElement>(`[data-id="${CSS.escape(el.id)}"] .txt`)
    const factor = Number(/scale\(([\d.]+)\)/.exec(region?.style.transform ?? '')?.[1] ?? 1)
    if (factor < 1) factors.set(el.id, factor)
  }
  desk.remove()
  return factors
}
