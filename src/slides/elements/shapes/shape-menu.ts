// The library of shapes, and connectors between two of them.

import { newShape } from '../../../deck/elements/new-elements'
import { LIBRARY } from '../../../deck/shapes/library'
import { h } from '../../../shell/base/dom'
import { _t } from '../../../shell/texts/translate'
import { closeMenu, type MenuItem } from '../../../shell/ui/menu'
import { type CommandTable, run } from '../../stage/commands'
import type { Stage } from '../../stage/stage'
import { addEls } from '../add-elements'
import { shapeIcon } from './shape-icon'
import { shapeNamer } from './shape-names'

export const shapeCommands: CommandTable = {
  shapeMenu: {
    label: 'Shakllar',
    icon: 'shapes',
    // Each group of the library becomes two items, its header and a grid of tiles. A shape's tile
    // creates the element and adds it to the slide at once; only the group of lines also gets the
    // connector tiles.
    menu(stage) {
      const nameOf = shapeNamer()
      return LIBRARY.flatMap(([group, shapes]): MenuItem[] => [
        { header: nameOf(group) },
        {
          el: h(
            'div',
            { class: 'shape-grid' },
            shapes.map(shape =>
              tile(shape, nameOf(shape), () => addEls(stage, [newShape(stage.deck, shape)])),
            ),
            group === 'lines' && connectors(stage),
          ),
        },
      ])
    },
  },
}

/**
 * These add nothing themselves but run the command of the same name, which works on the shapes
 * already selected. Their icons are drawn by hand in shapeIcon under these names too.
 */
const connectors = (stage: Stage): HTMLElement[] => [
  tile('connectStraight', _t('Ikki shaklni ulash (toʻgʻri) — avval ikki shaklni tanlang'), () =>
    run(stage, 'connectStraight'),
  ),
  tile('connectElbow', _t('Ikki shaklni ulash (burchakli) — avval ikki shaklni tanlang'), () =>
    run(stage, 'connectElbow'),
  ),
]

const tile = (icon: string, name: string, choose: () => void): HTMLElement =>
  h('button', {
    type: 'button',
    class: 'shape-tile',
    role: 'menuitem',
    title: name,
    'aria-label': name,
    html: shapeIcon(icon),
    // Keeps the focus where it was, as pressing a button would otherwise take it.
    onmousedown: (event: Event) => event.preventDefault(),
    // The menu is closed first, so that the choice acts on the stage without it.
    onclick: () => {
      closeMenu()
      choose()
    },
  })
