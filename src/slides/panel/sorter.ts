// All slides as a large table in place of the stage, to put them in order.

import type { Slide } from '../../deck/types'
import { h } from '../../shell/base/dom'
import { onBack } from '../../shell/input/back'
import { letter, mod } from '../../shell/input/keys'
import { isPhone } from '../../shell/input/phone-layout'
import { _t } from '../../shell/texts/translate'
import { type CommandTable, run } from '../stage/commands'
import type { Stage } from '../stage/stage'
import { sectionHead } from './commands/sections'
import { showSlideMenu } from './commands/slide-menu'
import type { PickedSlides } from './picked-slides'
import { createPictures } from './pictures'
import { startSlideList } from './slide-list'
import { markSlides, movesMark } from './slide-marks'

/**
 * CELL is 24 more than this. The arrow keys work out the length of a row from CELL, so the two
 * have to change together.
 */
const WIDTH = 220
/** From one cell to the next. */
const CELL = 244

/**
 * Builds the table once, hidden, and gives back the command that shows and hides it. The cells
 * exist only while it is open: toggle fills and empties the box, and the listeners below do their
 * work only in between.
 */
export function startSorter(stage: Stage, picked: PickedSlides, desk: HTMLElement): CommandTable {
  const sorter = h('div', {
    id: 'sorter',
    hidden: true,
    tabindex: '0',
    role: 'listbox',
    'aria-multiselectable': 'true',
    'aria-label': _t('Slaydlar saralagichi'),
  })
  desk.append(sorter)
  const pictures = createPictures(stage, () => WIDTH)

  function build(): void {
    const rows: HTMLElement[] = []
    for (const [at, slide] of stage.deck.slides.entries()) {
      const head = sectionHead(stage, picked, at)
      if (head) rows.push(head)
      // A section head closes the grid before it and opens a new one, and the first slide opens
      // one even without a head. So the last row is a grid whenever a cell is appended. With heads
      // at 0 and 3, five slides give head, grid of three, head, grid of two.
      if (head || at === 0) rows.push(h('div', { class: 'sorter-grid', role: 'group' }))
      rows.at(-1)?.append(cell(slide, at))
    }
    sorter.replaceChildren(...rows)
    mark()
  }
  const cell = (slide: Slide, at: number): HTMLElement =>
    h(
      'div',
      {
        class: slide.hidden ? 'sorter-cell hidden-slide' : 'sorter-cell',
        id: `sorter-${at}`,
        role: 'option',
        draggable: 'true',
        'data-at': at,
      },
      pictures.of(slide.id, at),
      h('span', { class: 'thumb-number' }, at + 1),
      movesMark(slide),
      slide.hidden && h('span', null, _t('yashirin')),
    )
  // The function is handed over without its object, so it must not depend on `this`.
  const mark = () => markSlides(sorter, stage, picked.has)

  function toggle(on: boolean): void {
    // Events below ask for closing without looking first, so a call that changes nothing has to
    // end here, before it takes the focus or ends a text.
    if (on === !sorter.hidden) return
    stage.hooks.endText()
    if (on && stage.master) stage.showMaster(false)
    // Nobody sees what would be selected.
    if (on && stage.selection.els.length) stage.goTo(stage.cur)
    // Comes after the steps on the stage: slide events that those raise still find the sorter
    // closed and build nothing.
    sorter.hidden = !on
    desk.classList.toggle('sorter-on', on)
    if (on) {
      // Set before build, which marks the cells by it. The focus comes last, since a hidden
      // element can't take it.
      picked.set([stage.cur])
      build()
      sorter.focus({ preventScroll: true })
    } else {
      sorter.replaceChildren()
      stage.focus()
    }
    stage.showStates()
  }

  // The check is made at each event, not when the listener is added.
  const whenOn = (work: () => void) => () => {
    if (!sorter.hidden) work()
  }
  stage.on('change', ({ typing }) => typing || whenOn(build)())
  // The sorter has no entry for the master, so it gives way once the master is edited.
  stage.on('slide', () => (stage.master ? toggle(false) : whenOn(mark)()))
  // Something new on the slide, or what undo brought back there: it is seen where it lies.
  stage.on('select', () => stage.selection.els.length > 0 && toggle(false))
  picked.onChange(whenOn(mark))
  startSlideList({
    stage,
    picked,
    box: sorter,
    direction: 'across',
    showMenu: event => showSlideMenu(stage, picked, event),
  })
  const openSlide = () => {
    picked.set([])
    toggle(false)
  }
  for (const press of ['click', 'dblclick'])
    sorter.addEventListener(press, ({ type, target }) => {
      // On a phone one tap opens the slide; elsewhere a single click does nothing here and a
      // double click opens it. Clicks outside a cell are passed over.
      const onCell = target instanceof Element && target.closest('[data-at]')
      if (onCell && (type === 'dblclick' || isPhone())) openSlide()
    })

  sorter.addEventListener('keydown', event => {
    if (take(event)) event.preventDefault()
  })
  function take(event: KeyboardEvent): boolean {
    // At a width of 1000 this is 4, so the up and down arrows move by four slides. In a box
    // narrower than one cell the division gives 0, and the steps would vanish without the 1.
    const across = Math.max(1, Math.floor(sorter.clientWidth / CELL))
    const step = { ArrowLeft: -1, ArrowRight: 1, ArrowUp: -across, ArrowDown: across }[event.key]
    if (mod(event)) {
      const key = letter(event)
      if (key === 'a') picked.set([...stage.deck.slides.keys()])
      if (key === 'd') run(stage, 'dupSlide')
      return key === 'a' || key === 'd'
    }
    if (step) {
      // The sum may lie outside the deck, such as -1 on the first slide. That is why stage.cur is
      // read again for the pick, instead of using the sum.
      stage.goTo(stage.cur + step)
      picked.set([stage.cur])
    } else if (event.key === 'Escape' || event.key === 'Enter') openSlide()
    else if (event.key === 'Delete' || event.key === 'Backspace') run(stage, 'delSlide')
    else return false
    return true
  }
  onBack(() => {
    // Claims the back action only while there is a sorter to close.
    if (sorter.hidden) return false
    toggle(false)
    return true
  })

  return {
    sorter: {
      label: 'Slaydlar saralagichi',
      short: 'Slaydlar\nsaralagichi',
      tip: 'Hamma slaydlar katta jadvalda: tartiblash, boʻlimlar',
      icon: 'sorter',
      inReadOnly: true,
      on: () => !sorter.hidden,
      run: () => toggle(Boolean(sorter.hidden)),
    },
  }
}
