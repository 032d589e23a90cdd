// The controls that dialogs are made of: labelled fields, lists and boxes to tick.
import { type Attributes, type Child, h } from '../base/dom'

/** A label above its control. With several controls it belongs to the first one. */
export const field = (label: string, ...controls: Child[]): HTMLElement =>
  controls.length > 1
    ? h('div', { class: 'field', role: 'group', 'aria-label': label }, h('span', null, label), controls)
    : h('label', { class: 'field' }, h('span', null, label), controls)

/** A drop-down list of values with what is shown for them; the first one is chosen unless another is named. */
export function dropDown<Value extends string>(
  options: readonly (readonly [value: Value, label: string])[],
  value?: NoInfer<Value>,
  attributes: Attributes = {},
): HTMLSelectElement {
  const element = h(
    'select',
    { class: 'sel', ...attributes },
    options.map(([key, label]) => h('option', { value: key }, label)),
  )
  if (value !== undefined) element.value = value
  return element
}

export interface Tick {
  box: HTMLInputElement
  /** The box with its label. */
  element: HTMLElement
}

export function tick(label: string, on: boolean, attributes: Attributes = {}): Tick {
  const box = h('input', { type: 'checkbox', checked: on })
  return { box, element: h('label', { class: 'choice', ...attributes }, box, label) }
}
