// What a list of slides shows beside their pictures: the current one, the picked ones, and those that move.

import type { Slide } from '../../deck/types'
import { $, $$, h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { nameOfSlide } from '../drawing/names'
import type { Stage } from '../stage/stage'

/** Marks the entries of a list, and brings the current one into view. */
export function markSlides(list: HTMLElement, { cur, deck }: Stage, isPicked: (at: number) => boolean): void {
  const entries = $$('[data-at]', list)
  const several = entries.some((_, at) => isPicked(at))
  for (const [at, entry] of entries.entries()) {
    const active = at === cur
    const slide = deck.slides[at]
    if (slide) entry.ariaLabel = nameOfSlide(slide, at)
    entry.classList.toggle('active', active)
    entry.classList.toggle('picked', isPicked(at))
    entry.ariaSelected = String(several ? isPicked(at) : active)
    if (!active) continue
    // A new list begins with the first slide anyway, and the page that is being built isn't laid out for it.
    if (at > 0 || list.hasAttribute('aria-activedescendant'))
      entry.scrollIntoView({ block: 'nearest', inline: 'nearest' })
    list.setAttribute('aria-activedescendant', entry.id)
  }
}

/** Puts the star of one slide right. */
export function showMoves(list: HTMLElement, at: number, slide: Slide): void {
  const number = $(`[data-at="${at}"] > .thumb-number`, list)
  if (number && Boolean($('small', number)) !== Boolean(movesMark(slide)))
    number.replaceChildren(`${at + 1}`, movesMark(slide) || '')
}

/** A star for a slide with a transition or animations. */
export const movesMark = ({ tr, anims }: Slide): HTMLElement | false =>
  Boolean(tr || anims?.length) &&
  h('small', { title: _t('Oʻtish effekti yoki animatsiya bor'), 'aria-hidden': 'true' }, '★')
