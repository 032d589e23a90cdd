// Fields with a list of choices. The library knows only what stands in the list; forms may hold other values, and many let people
// write one of their own.
import { h } from '../../../shell/base/dom'

export interface ChoiceField {
  id: string
  combo?: boolean
  readOnly?: boolean
  fieldFlags?: number
  fieldValue?: unknown
  options?: readonly Option[]
}

interface Option {
  exportValue: string
  displayValue: string
}

const TAKES_OWN = 1 << 18

const valuesIn = (value: unknown): string[] =>
  (Array.isArray(value) ? value : [value]).filter(
    (one): one is string => typeof one === 'string' && one.trim() !== '',
  )

/** The list with the value that the field has, wherever that came from. */
export function withOwnValue({ combo, options = [], fieldValue }: ChoiceField, typed?: unknown): Option[] {
  const own = combo ? valuesIn(typed ?? fieldValue) : []
  const missing = own.filter(value => !options.some(({ exportValue }) => exportValue === value))
  return [...options, ...missing.map(value => ({ exportValue: value, displayValue: value }))]
}

/** Lists that take other texts become fields to write in, which offer what is in the list. */
export function takeOwnTexts(layer: HTMLElement, fields: readonly ChoiceField[]): void {
  for (const { id, combo, readOnly, fieldFlags = 0, options = [] } of fields) {
    if (!combo || readOnly || !(fieldFlags & TAKES_OWN)) continue
    const select = layer.querySelector<HTMLSelectElement>(`select[data-element-id="${CSS.escape(id)}"]`)
    if (!select) continue
    const list = h(
      'datalist',
      { id: `choices-${id}` },
      options.map(({ exportValue, displayValue }) =>
        h('option', { value: displayValue, 'data-value': exportValue }),
      ),
    )
    const chosen = select.selectedOptions[0]
    const field = h('input', {
      type: 'text',
      value: chosen?.value.trim() ? (chosen.getAttribute('display-value') ?? chosen.text) : '',
    })
    for (const { name, value } of select.attributes) field.setAttribute(name, value)
    field.setAttribute('list', list.id)
    select.replaceWith(field, list)
  }
}

/** What the file gets for the text in a field: the list may have a short name for it. */
export const valueWritten = (field: HTMLInputElement | HTMLTextAreaElement): string =>
  [...((field instanceof HTMLInputElement && field.list?.options) || [])].find(
    ({ value }) => value === field.value,
  )?.dataset['value'] ?? field.value
