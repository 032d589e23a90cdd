// The colour menu: the shared palette, the platform's own picker for any other colour, and a row for none.

import { h } from '../base/dom'
import { _t } from '../texts/translate'
import { colourName } from './colour-names'
import { closeMenu, type MenuItem, menu } from './menu'

/** Ten to a row: greys, pure colours, then tints from the lightest to the darkest. */
export const COLORS: readonly string[] = `
  #000000 #434343 #666666 #999999 #b7b7b7 #cccccc #d9d9d9 #efefef #f3f3f3 #ffffff
  #980000 #ff0000 #ff9900 #ffff00 #00ff00 #00ffff #4a86e8 #0000ff #9900ff #ff00ff
  #e6b8af #f4cccc #fce5cd #fff2cc #d9ead3 #d0e0e3 #c9daf8 #cfe2f3 #d9d2e9 #ead1dc
  #dd7e6b #ea9999 #f9cb9c #ffe599 #b6d7a8 #a2c4c9 #a4c2f4 #9fc5e8 #b4a7d6 #d5a6bd
  #cc4125 #e06666 #f6b26b #ffd966 #93c47d #76a5af #6d9eeb #6fa8dc #8e7cc3 #c27ba0
  #a61c00 #cc0000 #e69138 #f1c232 #6aa84f #45818e #3c78d8 #3d85c6 #674ea7 #a64d79
  #5b0f00 #660000 #783f04 #7f6000 #274e13 #0c343d #1c4587 #073763 #20124d #4c1130`
  .trim()
  .split(/\s+/)

/** Opens the palette under the anchor. With a label for no colour, that row passes null. */
export function colorMenu(
  anchor: Element | null,
  pick: (colour: string | null) => void,
  noneLabel?: string,
): HTMLElement {
  const choose = (colour: string) => {
    closeMenu()
    pick(colour)
  }
  const palette = h(
    'div',
    { class: 'palette', role: 'group' },
    COLORS.map(colour =>
      h('button', {
        type: 'button',
        title: colourName(colour),
        'aria-label': colourName(colour),
        style: { background: colour },
        onmousedown: (event: Event) => event.preventDefault(),
        onclick: () => choose(colour),
      }),
    ),
  )
  const other = h('input', {
    type: 'color',
    onchange: () => choose(other.value),
  })
  const none: MenuItem[] = noneLabel ? [{ label: noneLabel, action: () => pick(null) }, '-'] : []
  const row = h('label', { class: 'other-colour' }, other, _t('Boshqa rang'))
  return menu(anchor, [...none, { el: palette }, '-', { el: row }])
}
