// Fits the ribbon to the window: a panel that is too wide becomes compact, and what is still too wide scrolls,
// with an arrow on each side where something is hidden.

import { $, $$, h } from '../../base/dom'
import { _t } from '../../texts/translate'
import { wheelSideways } from '../../ui/wheel'
import { buildPanel } from '../late-panels'

/** Less than this is rounding, not overflow. */
const SLACK = 2

export function startRibbonFit(): void {
  const ribbon = $('.ribbon')
  if (!ribbon || ribbon.closest('.ribbon-wrap')) return
  const wrap = h('div', { class: 'ribbon-wrap no-print' })
  ribbon.replaceWith(wrap)
  wrap.append(
    ribbon,
    arrow('l', '‹', _t('Lentani chapga surish'), () => scroll(ribbon, -1)),
    arrow('r', '›', _t('Lentani oʻngga surish'), () => scroll(ribbon, 1)),
  )

  const hidden = () => ribbon.scrollWidth - ribbon.clientWidth
  const mark = () => {
    wrap.classList.toggle('ov-l', ribbon.scrollLeft > SLACK)
    wrap.classList.toggle('ov-r', hidden() - ribbon.scrollLeft > SLACK)
  }
  let width = 0
  const measure = (forced: boolean) => {
    const now = ribbon.clientWidth
    if (now && (forced || now !== width)) {
      width = now
      buildPanel($('.panel.active', ribbon))
      wrap.classList.remove('compact')
      wrap.classList.toggle('compact', hidden() > SLACK)
    }
    mark()
  }

  ribbon.addEventListener('scroll', mark, { passive: true })
  wheelSideways(ribbon)
  // It also tells the first width, once the page has been laid out anyway. Asking here would lay it out for that alone.
  new ResizeObserver(() => measure(false)).observe(ribbon)
  window.addEventListener('resize', () => measure(false))
  for (const tab of $$('.tabs [data-tab]'))
    tab.addEventListener('click', () => {
      ribbon.scrollLeft = 0
      measure(true)
    })
  // Some parts are filled late, such as the gallery of styles.
  for (const delay of [50, 1200]) setTimeout(measure, delay, true)
}

function arrow(side: string, sign: string, label: string, onclick: () => void): HTMLElement {
  return h(
    'button',
    {
      type: 'button',
      class: `rb-arrow ${side}`,
      tabindex: -1,
      title: label,
      'aria-label': label,
      onmousedown: (event: Event) => event.preventDefault(),
      onclick,
    },
    sign,
  )
}

function scroll(ribbon: HTMLElement, direction: number): void {
  const calm = matchMedia('(prefers-reduced-motion: reduce)').matches
  ribbon.scrollBy({
    left: direction * Math.max(160, ribbon.clientWidth * 0.6),
    behavior: calm ? 'auto' : 'smooth',
  })
}
