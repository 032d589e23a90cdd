// A field of the ribbon that shows something of the current slide and changes it.

import type { Slide } from '../../deck/types'
import { withControl } from '../../shell/frame/late-panels'
import type { Stage } from '../stage/stage'

export interface SlideField {
  /** Undefined: there is nothing to change, and the field is off. */
  value(slide: Slide): string | undefined
  set(slide: Slide, text: string): void
}

type Field = HTMLInputElement | HTMLSelectElement

export const startField = (stage: Stage, id: string, what: SlideField): void =>
  withControl<Field>(`#${id}`, field => start(stage, field, what))

function start(stage: Stage, field: Field, { value, set }: SlideField): void {
  /** The master moves nothing. */
  const slide = () => (stage.master ? undefined : stage.deck.slides[stage.cur])
  const show = () => {
    const current = slide()
    const text = current && value(current)
    field.disabled = text === undefined
    // What is being written stays until it is done.
    if (document.activeElement !== field || field instanceof HTMLSelectElement || text === undefined)
      field.value = text ?? (field instanceof HTMLSelectElement ? 'click' : '')
  }
  stage.on('states', show)
  stage.on('change', show)
  show()
  field.addEventListener('change', () => {
    const current = slide()
    if (!current || stage.hooks.readOnly()) return
    set(current, field.value)
    field.value = value(current) ?? ''
    stage.changed([])
  })
  field.addEventListener('keydown', event => {
    if ((event as KeyboardEvent).key === 'Enter') stage.focus()
  })
}
