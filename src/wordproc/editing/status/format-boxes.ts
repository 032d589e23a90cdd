// The lists of the ribbon that show and set fonts, sizes and spacing. They are found by their ids, wherever the
// ribbon puts them. A list takes the focus, so the choice applies to the selection remembered before.

import { SIZES, setFontSize } from '../../../richtext/format/font-size'
import { exec } from '../../../richtext/format/letters'
import { styleBlocks } from '../../../richtext/surface/primitives'
import { h } from '../../../shell/base/dom'
import { withControl } from '../../../shell/frame/late-panels'
import { fontStack } from '../../../shell/ui/fonts'
import { FONTS, SPACINGS } from '../choices'
import type { Editor } from '../editor'

interface FormatBox {
  choices: readonly (string | number)[]
  choose(editor: Editor, value: string): void
}

const boxes: Readonly<Record<string, FormatBox>> = {
  fontFamily: { choices: FONTS, choose: (editor, font) => exec(editor, 'fontName', font) },
  fontSize: { choices: SIZES, choose: (editor, size) => setFontSize(editor, Number(size)) },
  spBefore: {
    choices: SPACINGS,
    choose: (editor, space) => styleBlocks(editor, block => (block.style.marginTop = `${space}pt`)),
  },
  spAfter: {
    choices: SPACINGS,
    choose: (editor, space) => styleBlocks(editor, block => (block.style.marginBottom = `${space}pt`)),
  },
}

/** Fills the lists and puts them to work when the ribbon has them. */
export function startFormatBoxes(editor: Editor): void {
  for (const [id, { choices, choose }] of Object.entries(boxes))
    withControl<HTMLSelectElement>(`#${id}`, select => {
      for (const choice of choices)
        select.append(
          h('option', { style: { fontFamily: id === 'fontFamily' ? fontStack(choice) : '' } }, `${choice}`),
        )
      select.addEventListener('change', () => choose(editor, select.value))
    })
}
