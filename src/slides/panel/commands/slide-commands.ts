// Commands on whole slides. They act on the slides that are picked in the list, or on the current one.

import { applyLayout } from '../../../deck/slides/apply-layout'
import {
  addSlide,
  type ChosenSlides,
  deleteSlides,
  duplicateSlides,
  moveSlides,
} from '../../../deck/slides/slide-list'
import { _t } from '../../../shell/texts/translate'
import { colorMenu } from '../../../shell/ui/color-menu'
import type { CommandTable } from '../../stage/commands'
import type { Stage } from '../../stage/stage'
import type { PickedSlides } from '../picked-slides'
import { layoutGrid } from './layout-grid'

/**
 * The commands share one set of picked slides with the caller, read at the moment a command runs.
 */
export function slideCommands(picked: PickedSlides): CommandTable {
  /** Changes the list of slides. The master is none. */
  function change(stage: Stage, work: () => ChosenSlides | undefined): void {
    // The work changes the deck and returns the new pick and current slide, or undefined when
    // there was nothing to do; then no change is reported.
    const chosen = stage.master ? undefined : work()
    if (!chosen) return
    // Picking looks up ids by position in the deck, so it has to follow the work, whose positions
    // belong to the new order.
    picked.set(chosen.picked)
    stage.changed('slides', { cur: chosen.cur })
  }
  const insert = (stage: Stage, layout?: string) =>
    change(stage, () => addSlide(stage.deck, stage.cur, layout))
  const move = (stage: Stage, step: 1 | -1) =>
    change(stage, () => {
      const { positions } = picked
      // The target is a gap between slides, counted before the move. With positions 1 and 2
      // picked, up gives gap 0 and down gives gap 4, just behind slide 3.
      const to = step < 0 ? (positions[0] ?? 0) - 1 : (positions.at(-1) ?? 0) + 2
      // In a deck of six, slide 0 moved up gives -1 and slide 5 moved down gives 7; both are
      // outside the gaps 0 to 6, so nothing happens.
      return to < 0 || to > stage.deck.slides.length ? undefined : moveSlides(stage.deck, positions, to)
    })

  return {
    newSlide: {
      label: 'Yangi slayd',
      icon: 'newslide',
      keys: 'Ctrl+M',
      run: stage => insert(stage),
    },
    newSlideMenu: {
      label: 'Yangi slayd',
      short: 'Yangi\nslayd',
      icon: 'newslide',
      menu: stage => [{ header: _t('Yangi slayd') }, { el: layoutGrid(key => insert(stage, key)) }],
    },
    layoutMenu: {
      label: 'Slayd maketi',
      short: 'Maket',
      icon: 'layout',
      // Unlike copying or deleting, a layout goes to the current slide alone, even when several
      // are picked.
      menu: stage => [{ header: _t('Joriy slayd maketi') }, { el: layoutGrid(key => layOut(stage, key)) }],
    },
    applyLayout: { label: 'Slayd maketi', run: (stage, { value = '' }) => layOut(stage, value) },
    dupSlide: {
      label: 'Slayd nusxasi',
      short: 'Nusxa',
      icon: 'dupslide',
      run: stage => change(stage, () => duplicateSlides(stage.deck, picked.positions)),
    },
    delSlide: {
      label: 'Slaydni oʻchirish',
      short: 'Oʻchirish',
      icon: 'trash',
      run: stage => change(stage, () => deleteSlides(stage.deck, picked.positions)),
    },
    bgMenu: {
      label: 'Fon rangi',
      short: 'Fon\nrangi',
      icon: 'fill',
      opensMenu: true,
      run: (stage, { anchor = null }) =>
        colorMenu(anchor, color => setBackground(stage, color), _t('Mavzu foni')),
    },
    slideUp: { label: 'Yuqoriga surish', run: stage => move(stage, -1) },
    slideDown: { label: 'Pastga surish', run: stage => move(stage, 1) },
    hideSlide: {
      label: 'Slaydni yashirish',
      short: 'Slaydni\nyashirish',
      icon: 'hideSlide',
      // The button follows the current slide, while run looks at all that are picked.
      on: ({ master, deck, cur }) => !master && Boolean(deck.slides[cur]?.hidden),
      run(stage) {
        if (stage.master) return
        const slides = picked.positions.flatMap(at => stage.deck.slides[at] ?? [])
        // One visible slide is enough to hide them all: with one of three hidden, the first run
        // hides all three and the next shows them again.
        const hide = slides.some(slide => !slide.hidden)
        for (const slide of slides)
          if (hide) slide.hidden = true
          else delete slide.hidden
        stage.changed('slides')
      },
    },
  }
}

/**
 * Colours the current slide only. A null colour is stored as it is, and the older background is
 * dropped in either case.
 */
function setBackground(stage: Stage, color: string | null): void {
  const slide = stage.deck.slides[stage.cur]
  if (stage.master || !slide) return
  slide.bg = color
  // It takes the place of whatever the file had there, under its own theme too.
  delete slide.bgImg
  delete slide.bgDeco
  delete slide.bgFile
  // The slide's aside holds a background of its own, which must get the same colour or the old one
  // would remain there.
  if (slide.aside) {
    slide.aside.bg = color
    delete slide.aside.bgImg
  }
  stage.changed('slide')
}

function layOut(stage: Stage, layout: string): void {
  const slide = stage.deck.slides[stage.cur]
  if (stage.master || !slide) return
  applyLayout(stage.deck, slide, layout)
  stage.changed('slide')
}
