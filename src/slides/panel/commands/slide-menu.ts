// The menu of the right button on slides, in the panel and in the sorter.

import { beginsSection } from '../../../deck/slides/sections'
import { LAYOUTS } from '../../../deck/themes/layouts'
import type { MenuEntry } from '../../../shell/frame/command'
import { _t } from '../../../shell/texts/translate'
import { menu } from '../../../shell/ui/menu'
import { menuItems, run } from '../../stage/commands'
import type { Stage } from '../../stage/stage'
import type { PickedSlides } from '../picked-slides'

/** Commands that no feature has added yet are left out. */
function rows(stage: Stage, { several, positions }: PickedSlides): MenuEntry[] {
  const { deck, cur } = stage
  // The same test as in the hideSlide command, so the label tells what it will do: with one
  // visible slide among the picked it hides, otherwise it shows. The positions are never empty, as
  // the current slide stands in when fewer than two are picked.
  const allHidden = positions.every(at => deck.slides[at]?.hidden)
  return [
    'newSlide',
    {
      cmd: 'dupSlide',
      label: several ? _t('Tanlangan slaydlar nusxasi') : _t('Slayd nusxasini yaratish'),
    },
    several
      ? { cmd: 'delSlide', label: _t('Tanlangan slaydlarni oʻchirish ({n})', { n: positions.length }) }
      : 'delSlide',
    allHidden ? { cmd: 'hideSlide', label: _t('Slaydni koʻrsatish') } : 'hideSlide',
    '-',
    { cmd: 'copySlide', label: _t('Nusxa olish') },
    'paste',
    '-',
    'slideUp',
    'slideDown',
    '-',
    'addSection',
    ...(beginsSection(deck, cur) ? ['renameSection'] : []),
    '-',
    { header: _t('Maket') },
    ...LAYOUTS.map(({ key, name }) => ({
      label: _t(name),
      // Goes through the command table with the layout's key as the value, and so reaches the
      // current slide only.
      action: () => run(stage, 'applyLayout', { value: key }),
    })),
    '-',
    'showFromCurrent',
  ]
}

export function showSlideMenu(
  stage: Stage,
  picked: PickedSlides,
  { clientX: x, clientY: y }: MouseEvent,
): void {
  // There is no element to hang the menu on, so it opens at the pointer. The rows are built at
  // each opening and fit the slides picked then.
  menu(null, menuItems(stage, rows(stage, picked)), { x, y })
}
