// The menu of the right button on slides, in the panel and in the sorter.
import { _t } from '../../shell/texts/translate'
import { menu } from '../../shell/ui/menu'
import { menuItems } from '../stage/commands'
import type { Stage } from '../stage/stage'
import type { PickedSlides } from './picked-slides'

/** Commands that no feature has added yet are left out. */
const rows = ({ several, positions }: PickedSlides) => [
  'newSlide',
  several ? { cmd: 'dupSlide', label: _t('Tanlangan slaydlar nusxasi') } : 'dupSlide',
  several
    ? { cmd: 'delSlide', label: _t('Tanlangan slaydlarni oʻchirish ({n})', { n: positions.length }) }
    : 'delSlide',
  ...['hideSlide', '-', 'copySlide', 'paste', '-', 'slideUp', 'slideDown', '-'],
  ...['addSection', 'renameSection', '-', 'layoutMenu', '-', 'showFromCurrent'],
]

export function showSlideMenu(
  stage: Stage,
  picked: PickedSlides,
  { clientX: x, clientY: y }: MouseEvent,
): void {
  menu(null, menuItems(stage, rows(picked)), { x, y })
}
