// The names over groups of slides, and the commands that give and take them.

import { beginsSection, removeSection, slidesOfSection, startSection } from '../../../deck/slides/sections'
import { h } from '../../../shell/base/dom'
import { _t } from '../../../shell/texts/translate'
import { menu } from '../../../shell/ui/menu'
import { prompt } from '../../../shell/ui/modal'
import type { CommandTable } from '../../stage/commands'
import type { Stage } from '../../stage/stage'
import type { PickedSlides } from '../picked-slides'

/**
 * A function, so that the text is translated when it is needed and not when the module loads. It
 * also heads a section whose first slide has no name of its own.
 */
const firstName = () => _t('Boʻlim')

async function addSection(stage: Stage, at: number): Promise<void> {
  const label = _t('Boʻlim nomi (shu slayddan boshlanadi)')
  const name = await prompt(_t('Yangi boʻlim'), label, _t('Yangi boʻlim'))
  // Null means that the prompt was given up. An empty answer goes on and gets the fallback name in
  // setName.
  if (name !== null) setName(stage, at, name)
}

async function renameSection(stage: Stage, at: number): Promise<void> {
  const title = _t('Boʻlim nomi')
  const name = await prompt(title, title, stage.deck.slides[at]?.section)
  if (name !== null) setName(stage, at, name)
}

/**
 * Adding and renaming both end here: startSection writes the name at the slide, and the stage is
 * told that the list changed.
 */
function setName(stage: Stage, at: number, name: string): void {
  startSection(stage.deck, at, name.trim() || _t('Nomsiz boʻlim'), firstName())
  stage.changed('slides')
}

export const sectionCommands: CommandTable = {
  addSection: {
    label: 'Shu slayddan yangi boʻlim...',
    short: 'Boʻlim\nqoʻshish',
    icon: 'section',
    // In the master view this yields false and asks nothing, since no slide is current there.
    run: stage => !stage.master && addSection(stage, stage.cur),
  },
  renameSection: {
    label: 'Boʻlim nomini oʻzgartirish...',
    run: stage => !stage.master && renameSection(stage, stage.cur),
  },
}

/** The name of the section that begins at this slide; none when it goes on. */
export function sectionHead(stage: Stage, picked: PickedSlides, at: number): HTMLElement | undefined {
  const { deck, hooks } = stage
  if (!beginsSection(deck, at)) return undefined
  // The slides and the position are fixed when the head is built, so it must be built anew after
  // slides come, go or move.
  const slides = slidesOfSection(deck, at)
  const remove = () => {
    removeSection(deck, at)
    stage.changed('slides')
  }
  const actions = (event: MouseEvent) => {
    // The head itself stays visible in a read-only deck; only its menu doesn't open.
    if (hooks.readOnly()) return
    const rows = [
      { label: _t('Boʻlim nomini oʻzgartirish...'), action: () => void renameSection(stage, at) },
      { label: _t('Boʻlimni olib tashlash'), action: remove },
      { label: _t('Boʻlim slaydlarini tanlash'), action: () => picked.set(slides) },
    ]
    menu(event.currentTarget as HTMLElement, rows)
  }
  return h(
    'button',
    {
      type: 'button',
      class: 'section-head',
      title: _t('Boʻlim: bosib nomini oʻzgartirish yoki olib tashlash'),
      onclick: actions,
    },
    h('b', null, deck.slides[at]?.section ?? firstName()),
    ` (${slides.length})`,
  )
}
