// What find bars are made of, in every editor.
import { type Attributes, h } from '../../shell/ui/dom'
import { type Tick, tick } from '../../shell/ui/fields'
import { icon } from '../../shell/ui/icons'

/**
 * The placeholder serves as the accessible name too, since the field gets no other label here.
 */
export const findField = (id: string, placeholder: string): HTMLInputElement =>
  h('input', {
    id,
    class: 'inp',
    placeholder,
    'aria-label': placeholder,
    autocomplete: 'off',
    spellcheck: 'false',
  })

export const findButton = (id: string, name: string, title: string): HTMLButtonElement =>
  h('button', { type: 'button', class: 'btn', id, title, 'aria-label': title, html: icon(name) })

export function findOption(id: string, label: string, more?: Attributes): Tick {
  // The id is set afterwards and on the box itself, so that a lookup by id gives the element that
  // holds `checked`.
  const option = tick(label, false, more)
  option.box.id = id
  return option
}
