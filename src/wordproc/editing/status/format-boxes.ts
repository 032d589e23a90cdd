// The lists of the ribbon that show and set fonts, sizes and spacing. They are found by their ids, wherever the
// ribbon puts them. A list takes the focus, so the choice applies to the selection remembered before.

import { SIZES, setFontSize } from '../../../richtext/format/font-size'
import { exec, styleBlocks } from '../../../richtext/surface/primitives'
import { $, h } from '../../../shell/ui/dom'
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

/** Fills the lists and puts them to work; the ribbon must stand. */
export function startFormatBoxes(editor: Editor): void {
  for (const [id, { choices, choose }] of Object.entries(boxes)) {
    const select = $<HTMLSelectElement>(`#${id}`)
    if (!select) continue
    for (const choice of choices)
      select.append(
        h('option', { style: { fontFamily: id === 'fontFamily' ? fontStack(choice) : '' } }, `${choice}`),
      )
    select.addEventListener('change', () => choose(editor, select.value))
  }
}

/** Shows a value in a list, as an entry of its own when the list doesn't have it. */
export function setSelectValue(id: string, value: string): void {
  const select = $<HTMLSelectElement>(`#${id}`)
  if (!select || select.value === value) return
  if (![...select.options].some(option => option.value === value)) {
    const extra = $<HTMLOptionElement>('[data-extra]', select) ?? h('option', { 'data-extra': true })
    extra.value = extra.textContent = value
    select.append(extra)
  }
  select.value = value
}
