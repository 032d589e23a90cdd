// A field that shows the number of the slide it stands on.

import type { TextElement } from '../../deck/elements'
import { uid } from '../../deck/ids'
import { dims } from '../../deck/size'
import type { Deck } from '../../deck/types'
import { insertContent } from '../../richtext/input/insert-content'
import { h } from '../../shell/base/dom'
import type { CommandTable } from '../stage/commands'
import type { TextEditing } from '../text/edit-text'
import { addEls } from './add-elements'

export const slideNumberCommands = (typing: TextEditing): CommandTable => ({
  slideNum: {
    label: 'Slayd raqami',
    tip: 'Slayd raqami maydoni',
    icon: 'slidenum',
    duringEdit: true,
    // While text is being edited the number goes into it at the cursor; otherwise a box of its own
    // is added to the slide.
    run(stage) {
      if (typing.open) {
        // Not editable, so that the field stays one piece within the text around it.
        const number = { class: 'fld', 'data-fld': 'num', contenteditable: 'false' }
        // `cur` counts from 0, so the first slide shows 1.
        insertContent(typing.open.surface, h('span', number, `${stage.cur + 1}`).outerHTML)
        stage.changed([])
      } else {
        stage.hooks.endText()
        addEls(stage, [numberBox(stage.deck)])
      }
    },
  },
})

/** In the lower right corner. */
function numberBox(deck: Deck): TextElement {
  const [width, height] = dims(deck)
  return {
    id: uid(),
    type: 'text',
    x: width - 150,
    y: height - 56,
    w: 110,
    h: 40,
    va: 'm',
    fs: 14,
    paras: [{ align: 'r', runs: [{ t: '#', fld: 'num' }] }],
  }
}
