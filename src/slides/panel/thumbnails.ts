// The panel beside the slide: all slides in order, small, under the names of their sections.
import { letter, mod } from '../../shell/input/keys'
import { _t } from '../../shell/texts/translate'
import { $$, h } from '../../shell/ui/dom'
import type { Slide } from '../model/deck/types'
import { run } from '../stage/commands'
import type { Stage } from '../stage/stage'
import type { PickedSlides } from './picked-slides'
import { createPictures } from './pictures'
import { startSlideList } from './slide-list'
import { showSlideMenu } from './slide-menu'

const WIDTH = 150

export function startThumbnails(stage: Stage, picked: PickedSlides, panel: HTMLElement): void {
  const list = h('div', {
    id: 'thumbs',
    tabindex: '0',
    role: 'listbox',
    'aria-multiselectable': 'true',
    'aria-label': _t('Slaydlar'),
  })
  const add = h(
    'button',
    { type: 'button', class: 'add-slide', 'data-cmd': 'newSlide' },
    `+ ${_t('Yangi slayd')}`,
  )
  panel.append(list, add)
  const pictures = createPictures(stage, WIDTH)

  let shown = stage.deck
  function build(): void {
    shown = stage.deck
    list.replaceChildren(...stage.deck.slides.map(entry))
    mark()
  }
  const entry = (slide: Slide, at: number): HTMLElement =>
    h(
      'div',
      {
        class: slide.hidden ? 'thumb hidden-slide' : 'thumb',
        id: `thumb-${at}`,
        role: 'option',
        draggable: 'true',
        'data-at': at,
        'aria-label': _t('{n}-slayd', { n: at + 1 }),
      },
      h('span', { class: 'thumb-number' }, at + 1),
      pictures.of(slide.id, at),
    )

  /** Shows which slide is current, and which are picked. */
  function mark(): void {
    const { several } = picked
    for (const [at, thumb] of $$('.thumb', list).entries()) {
      const active = at === stage.cur
      thumb.classList.toggle('active', active)
      thumb.classList.toggle('picked', several && picked.has(at))
      thumb.ariaSelected = String(several ? picked.has(at) : active)
      if (!active) continue
      list.setAttribute('aria-activedescendant', thumb.id)
      thumb.scrollIntoView({ block: 'nearest', inline: 'nearest' })
    }
  }

  stage.on('change', ({ typing }) => typing || build())
  stage.on('slide', () => (stage.deck === shown ? mark() : build()))
  picked.onChange(mark)
  startSlideList({
    stage,
    picked,
    box: list,
    direction: 'down',
    showMenu: event => showSlideMenu(stage, picked, event),
  })
  list.addEventListener('keydown', event => {
    if (slideKey(stage, event)) event.preventDefault()
  })
  build()
}

/** Keys that mean slides while the panel has the focus. */
function slideKey(stage: Stage, event: KeyboardEvent): boolean {
  const step = { ArrowUp: -1, ArrowLeft: -1, ArrowDown: 1, ArrowRight: 1 }[event.key]
  if (mod(event)) {
    const key = letter(event)
    if (key === 'd') run(stage, 'dupSlide')
    // All slides or all elements: nobody could tell.
    return key === 'd' || key === 'a'
  }
  if (step) stage.goTo(stage.cur + step)
  else if (event.key === 'Delete' || event.key === 'Backspace') run(stage, 'delSlide')
  else if (event.key === 'Enter') run(stage, 'newSlide')
  else return false
  return true
}
