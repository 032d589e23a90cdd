// A field for decimal numbers. The browser's own number field drops the comma that Uzbek and Russian write:
// "1,5" would become 15.

import { type Attributes, h } from '../../shell/base/dom'
import { showDecimal } from '../../shell/texts/decimals'
import { icon } from '../../shell/ui/icons'

export interface Steps {
  /** What an arrow key or a press on an arrow adds. */
  step: number
  /** The arrows stop here; typed numbers may go further. */
  min: number
  max: number
}

export const round = (value: number, digits = 2): number => Number(value.toFixed(digits))

/** What is no number counts as 0. */
export const readDecimal = (text: string): number => round(Number.parseFloat(text.replace(',', '.')) || 0)

export function decimalField({ step, min, max }: Steps, attributes: Attributes) {
  const input = h('input', { class: 'inp', inputmode: 'decimal', autocomplete: 'off', ...attributes })
  const turn = (direction: 1 | -1) => {
    if (input.disabled) return
    input.value = showDecimal(
      round(Math.min(max, Math.max(min, readDecimal(input.value) + direction * step))),
    )
  }
  input.addEventListener('keydown', event => {
    if (event.key !== 'ArrowUp' && event.key !== 'ArrowDown') return
    event.preventDefault()
    turn(event.key === 'ArrowUp' ? 1 : -1)
  })
  const arrow = (direction: 1 | -1) =>
    h('button', {
      type: 'button',
      tabindex: -1,
      'aria-hidden': 'true',
      html: icon('caret', 'caret'),
      onclick: () => turn(direction),
    })
  return { input, element: h('span', { class: 'decimal' }, input, arrow(1), arrow(-1)) }
}
