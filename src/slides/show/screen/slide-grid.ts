// All slides at a glance, to jump to one of them.

import { $, $$, h } from '../../../shell/base/dom'
import { _t } from '../../../shell/texts/translate'
import { nameOfSlide } from '../../drawing/names'
import { thumbBox } from '../../drawing/render-slide'
import type { Show } from '../show'

const WIDTH = 150

export function openSlideGrid(show: Show): void {
  // The same call opens and closes: a grid that is already there is taken away and no second one
  // is built.
  if (closeSlideGrid(show.root)) return
  const { deck, player, root } = show
  const grid = h(
    'div',
    { class: 'show-grid', role: 'dialog', 'aria-label': _t('Barcha slaydlar') },
    deck.slides.map((slide, at) =>
      h(
        'button',
        {
          type: 'button',
          class: `show-thumb${slide.hidden ? ' hidden-slide' : ''}`,
          'aria-current': at === player.at && 'true',
          'aria-label': nameOfSlide(slide, at),
          // The action counts from 0 and the label from 1, so the button marked 3 asks for "go2".
          // The grid goes first, which puts the focus back on the root before the show moves.
          onclick: () => {
            closeSlideGrid(root)
            show.act(`go${at}`)
          },
        },
        h('b', null, at + 1),
      ),
    ),
  )
  grid.addEventListener('click', ({ target }) => target === grid && closeSlideGrid(root))
  root.append(grid)
  // A long deck opens at once: only what is near is drawn.
  const watcher = new IntersectionObserver(
    entries => {
      for (const { target, isIntersecting } of entries) {
        const slide = deck.slides[$$('button', grid).indexOf(target as HTMLElement)]
        if (!isIntersecting || !slide) continue
        // Once near, a button needs no more watching; without this, scrolling away and back would
        // prepend a second picture.
        watcher.unobserve(target)
        target.prepend(thumbBox(deck, slide, WIDTH))
      }
    },
    { root: grid, rootMargin: '300px' },
  )
  for (const button of $$('button', grid)) watcher.observe(button)
  const current = $('[aria-current]', grid) ?? $$('button', grid)[0]
  current?.scrollIntoView({ block: 'center' })
  current?.focus({ preventScroll: true })
}

/** True when there was one. */
export function closeSlideGrid(root: HTMLElement): boolean {
  const grid = $('.show-grid', root)
  grid?.remove()
  // The focused button goes away with the grid, so the root takes the focus.
  if (grid) root.focus({ preventScroll: true })
  return Boolean(grid)
}

/** Moves the focus among the slides with the arrows; false for other keys, and while there is no grid. */
export function walkSlideGrid(root: HTMLElement, key: string): boolean {
  const grid = $('.show-grid', root)
  if (!grid) return false
  const slides = $$('button', grid)
  // Buttons in the first row share one offsetTop, so their count is the width of a row, whatever
  // the window's size.
  const across = slides.filter(({ offsetTop }) => offsetTop === slides[0]?.offsetTop).length
  const steps: Readonly<Record<string, number>> = {
    ArrowLeft: -1,
    ArrowRight: 1,
    ArrowUp: -across,
    ArrowDown: across,
    Home: -slides.length,
    End: slides.length,
  }
  const step = Object.hasOwn(steps, key) ? steps[key] : undefined
  if (!step) return false
  const at = slides.indexOf(document.activeElement as HTMLButtonElement)
  // With 10 slides, 4 in a row, ArrowDown on index 7 gives 11, which is held at 9; Home gives 7 -
  // 10, held at 0. With no slide focused the count starts from -1, so ArrowRight lands on the
  // first.
  slides[Math.min(slides.length - 1, Math.max(0, at + step))]?.focus()
  return true
}
