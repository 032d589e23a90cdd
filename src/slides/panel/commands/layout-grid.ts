// The choice of a layout, each drawn as the blocks of its places.

import { SLIDE_HEIGHT } from '../../../deck/size'
import { LAYOUTS, type LayoutPlace } from '../../../deck/themes/layouts'
import { h } from '../../../shell/base/dom'
import { _t } from '../../../shell/texts/translate'
import { closeMenu } from '../../../shell/ui/menu'

export const layoutGrid = (choose: (key: string) => void): HTMLElement =>
  h(
    'div',
    { class: 'layout-grid' },
    LAYOUTS.map(({ key, name, ph }) =>
      h(
        'button',
        {
          type: 'button',
          class: 'layout-card',
          role: 'menuitem',
          onmousedown: (event: Event) => event.preventDefault(),
          onclick: () => {
            closeMenu()
            choose(key)
          },
        },
        h('span', { class: 'layout-picture', 'aria-hidden': 'true' }, ph.map(block)),
        _t(name),
      ),
    ),
  )

/** The text of a title fills a part of its place, at the side where it stands. */
function block({ role, x, w, y, h: tall, va }: LayoutPlace): HTMLElement {
  const share = role === 'title' ? 0.45 : 0.8
  const top = va === 'b' ? y + tall * (1 - share) : y
  const percent = (part: number) => `${(part * 100).toFixed(1)}%`
  return h('i', {
    class: role,
    style: {
      left: percent(x),
      width: percent(w),
      top: percent(top / SLIDE_HEIGHT),
      height: percent((tall * share) / SLIDE_HEIGHT),
    },
  })
}
