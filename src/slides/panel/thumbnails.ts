// The panel beside the slide: all slides in order, small, under the names of their sections. While the master is edited
// it shows the master alone.

import type { Slide } from '../../deck/types'
import { h } from '../../shell/base/dom'
import { letter, mod } from '../../shell/input/keys'
import { _t } from '../../shell/texts/translate'
import { run } from '../stage/commands'
import { typeOn } from '../stage/keys'
import type { Stage } from '../stage/stage'
import { sectionHead } from './commands/sections'
import { showSlideMenu } from './commands/slide-menu'
import type { PickedSlides } from './picked-slides'
import { createPictures, MASTER } from './pictures'
import { startSlideList } from './slide-list'
import { markSlides, movesMark, showMoves } from './slide-marks'

const WIDTH = 150
/** In narrow windows the panel lies under the slide; the style sheet says the same. */
const STRIP = '(max-width: 760px), (max-height: 500px) and (pointer: coarse)'
const STRIP_WIDTH = 132

/**
 * Builds the whole list at the start and again when its order, its deck, the master view or the
 * width changes. For smaller changes the entries stay, and only their marks or stars are renewed.
 */
export function startThumbnails(stage: Stage, picked: PickedSlides, panel: HTMLElement): void {
  const list = h('div', {
    id: 'thumbs',
    tabindex: '0',
    role: 'listbox',
    'aria-multiselectable': 'true',
    'aria-label': _t('Slaydlar'),
  })
  const foot = h('button', { type: 'button', class: 'add-slide' })
  panel.append(list, foot)
  const strip = matchMedia(STRIP)
  // The width is a function, so that a build after the window has changed asks for it anew.
  const pictures = createPictures(stage, () => (strip.matches ? STRIP_WIDTH : WIDTH))

  // What the last build drew: the MASTER key or the deck object itself. The slide listener
  // compares by identity to tell a mere move from a list that no longer fits.
  let shown: unknown
  function build(): void {
    const { deck, master } = stage
    shown = master ? MASTER : deck
    panel.parentElement?.classList.toggle('master-on', master)
    // An entry gives one or two elements, the head of a section and the slide, and flatMap lays
    // them in one row.
    list.replaceChildren(...(master ? masterEntry() : deck.slides.flatMap(entry)))
    // One button serves both views. Its command and its label have to change together.
    foot.dataset.cmd = master ? 'masterView' : 'newSlide'
    foot.textContent = master ? _t('Namunani yopish') : `+ ${_t('Yangi slayd')}`
    mark()
  }
  const masterEntry = () => [
    h('div', { class: 'section-head' }, _t('Namuna (hamma slaydlar uchun)')),
    h('div', { class: 'thumb active' }, h('span', { class: 'thumb-number' }, '★'), pictures.of(MASTER, 0)),
  ]
  const entry = (slide: Slide, at: number): HTMLElement[] => {
    const head = sectionHead(stage, picked, at)
    const thumb = h(
      'div',
      {
        class: slide.hidden ? 'thumb hidden-slide' : 'thumb',
        id: `thumb-${at}`,
        role: 'option',
        draggable: 'true',
        'data-at': at,
      },
      h('span', { class: 'thumb-number' }, at + 1, movesMark(slide)),
      pictures.of(slide.id, at),
    )
    return head ? [head, thumb] : [thumb]
  }

  function mark(): void {
    // The master's entry has no data-at, so there would be nothing to mark by position.
    if (stage.master) return
    const { several } = picked
    // A single picked slide isn't shown as picked; markSlides then takes the current one as
    // selected. From two on, each picked entry is marked.
    markSlides(list, stage, at => several && picked.has(at))
  }

  stage.on('change', ({ typing, list: moved, slides }) => {
    if (typing) return
    // A new order shifts the numbers, the ids and the section heads, so the list is built anew.
    // For single slides only the star can differ here; one that isn't in the deck gives -1, for
    // which no entry is found.
    if (moved || slides === 'all') build()
    // The entries stay, since one of them may be pressed now.
    else for (const slide of slides) showMoves(list, stage.deck.slides.indexOf(slide), slide)
  })
  // Going to another slide only moves the mark. Entering or leaving the master, or a deck that is
  // another object, needs a new build.
  stage.on('slide', () => (shown === (stage.master ? MASTER : stage.deck) ? mark() : build()))
  picked.onChange(mark)
  strip.addEventListener('change', build)
  startSlideList({
    stage,
    picked,
    box: list,
    direction: 'down',
    showMenu: event => showSlideMenu(stage, picked, event),
  })
  // Titles may have been written since.
  list.addEventListener('focus', mark)
  list.addEventListener('keydown', event => {
    // While the master is shown, no key is taken here.
    if (!stage.master && slideKey(stage, picked, event)) event.preventDefault()
  })
  build()
}

/**
 * Both pairs of arrows lead the same way, since the panel may be a column or a strip. The page
 * keys go one slide too, not a screenful.
 */
const STEPS: Readonly<Record<string, 1 | -1>> = {
  ...({ ArrowUp: -1, ArrowLeft: -1, PageUp: -1 } as const),
  ...({ ArrowDown: 1, ArrowRight: 1, PageDown: 1 } as const),
}

/** Keys that mean slides while the panel has the focus. */
function slideKey(stage: Stage, picked: PickedSlides, event: KeyboardEvent): boolean {
  // Undefined for other keys. With the modifier held it isn't used, so those presses never move
  // the slide.
  const step = STEPS[event.key]
  if (mod(event)) {
    const key = letter(event)
    if (key === 'd') run(stage, 'dupSlide')
    // All slides or all elements: nobody could tell.
    return key === 'd' || key === 'a'
  }
  if (step) {
    // The sum may pass either end of the deck, so the pick is taken from stage.cur afterwards.
    stage.goTo(stage.cur + step)
    picked.set([stage.cur])
  } else if (event.key === 'Delete' || event.key === 'Backspace') run(stage, 'delSlide')
  else if (event.key === 'Enter') run(stage, 'newSlide')
  else return typeOn(stage, event)
  return true
}
