// Width, height and angle of what is selected, as numbers in the ribbon.

import { isLine, type SlideElement } from '../../deck/elements'
import { rotateEls } from '../../deck/elements/arrange'
import { syncConn } from '../../deck/elements/connectors'
import type { TabGroup } from '../../editor/ribbon'
import { withControl } from '../../shell/frame/late-panels'
import { _t } from '../../shell/texts/translate'
import type { Stage } from '../stage/stage'

/**
 * `least` only fills the input's `min`, which doesn't stop a smaller number from being typed;
 * `set` has to hold the limit itself.
 */
interface SizeField {
  id: string
  label: string
  least: number
  get(el: SlideElement): number
  set(el: SlideElement, value: number): void
}

/**
 * Built on each call, so labels are translated then. The ribbon and startSizeFields both use it,
 * and the ids tie their inputs together.
 */
const fields = (): SizeField[] => [
  {
    id: 'elW',
    label: _t('Kenglik'),
    least: 1,
    get: el => el.w,
    set(el, value) {
      el.w = Math.max(1, value)
    },
  },
  {
    id: 'elH',
    label: _t('Balandlik'),
    least: 0,
    get: el => el.h,
    // Only a line may lie flat.
    set(el, value) {
      el.h = Math.max(isLine(el) ? 0 : 1, value)
    },
  },
  {
    id: 'elRot',
    label: _t('Burchak'),
    least: -360,
    get: el => el.rot ?? 0,
    set: (el, value) => rotateEls([el], value, true),
  },
]

export const sizeGroup = (): TabGroup => ({
  label: _t('Oʻlcham (px)'),
  blocks: [
    {
      column: fields().map(({ id, label, least }) => ({
        label,
        field: { input: id, title: label, width: 72, attributes: { type: 'number', min: String(least) } },
      })),
    },
  ],
})

/**
 * Each input is wired when withControl hands it over, not necessarily at this call.
 */
export function startSizeFields(stage: Stage): void {
  for (const field of fields())
    withControl<HTMLInputElement>(`#${field.id}`, input => start(stage, field, input))
}

function start(stage: Stage, { get, set }: SizeField, field: HTMLInputElement): void {
  // Shows the primary element alone, rounded; without one the field is empty and disabled, even
  // while it has the focus.
  const show = () => {
    const el = stage.selection.primary
    field.disabled = !el
    // What is being written stays until it is done.
    if (document.activeElement !== field || !el) field.value = el ? String(Math.round(get(el))) : ''
  }
  stage.on('states', show)
  show()
  field.addEventListener('change', () => {
    const el = stage.selection.primary
    if (!el || el.lock || stage.hooks.readOnly()) return
    // An empty field gives NaN and counts as 0: the angle becomes 0, the width 1, the height 1 or,
    // for a line, 0.
    set(el, Number.isFinite(field.valueAsNumber) ? field.valueAsNumber : 0)
    // Fitting may change the size again, so the field is read back afterwards. It must be written
    // here, as `show` skips a field that has the focus.
    stage.hooks.fitBoxes([el])
    field.value = String(Math.round(get(el)))
    // Connectors that follow from the new box are reported in the same change.
    stage.changed([el, ...syncConn(stage.slide, new Set([el.id]))])
  })
  field.addEventListener('keydown', event => {
    // Handing the focus to the stage ends the writing, so `show` may fill the field again.
    if (event.key === 'Enter') stage.focus()
  })
}
