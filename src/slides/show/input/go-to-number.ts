// The number of a slide, typed during the show: Enter goes there.
import { h } from '../../../shell/base/dom'
import type { Show } from '../show'

export interface GoToNumber {
  readonly shown: boolean
  type(digit: string): void
  go(): void
}

/** After so many ms without a digit the number is forgotten. */
const PATIENCE = 2500
const MOST_DIGITS = 5

export function createGoToNumber({ stage, deck, act, onStop }: Omit<Show, 'tools'>): GoToNumber {
  const box = h('div', { class: 'show-number', role: 'status' })
  stage.append(box)
  let timer: ReturnType<typeof setTimeout> | undefined
  const show = (digits: string) => {
    clearTimeout(timer)
    box.textContent = digits
  }
  onStop(() => clearTimeout(timer))
  return {
    get shown() {
      return box.textContent !== ''
    },
    type(digit) {
      show(`${box.textContent}${digit}`.slice(0, MOST_DIGITS))
      timer = setTimeout(show, PATIENCE, '')
    },
    go() {
      const wanted = Number(box.textContent)
      show('')
      if (wanted >= 1 && wanted <= deck.slides.length) act(`go${wanted - 1}`)
    },
  }
}
