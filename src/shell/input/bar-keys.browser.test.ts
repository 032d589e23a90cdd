/*
 * Drives the bar walk with keydown events sent from whatever has the focus, and reads the text of
 * the element focused afterwards.
 */
import { expect, test } from 'vitest'
import { startBarKeys } from './bar-keys'

test('F6 walks from the document around the bars and back, Escape returns at once', () => {
  document.body.innerHTML = `<div class="tabs"><button>Fayl</button><button class="active">Bosh</button></div>
    <div class="ribbon"><button hidden>yashirin</button><button>Qalin</button></div><textarea></textarea>`
  const text = document.querySelector('textarea')
  text?.focus()
  startBarKeys(() => text?.focus())
  const press = (key: string, shiftKey = false) => {
    const event = new KeyboardEvent('keydown', { key, shiftKey, bubbles: true, cancelable: true })
    document.activeElement?.dispatchEvent(event)
    return document.activeElement?.textContent
  }
  // The first F6 goes from index -1 to 0, and there to the .active button; the third reaches index
  // 2, past both bars, hence the textarea.
  expect([press('F6'), press('F6'), press('F6')]).toEqual(['Bosh', 'Qalin', ''])
  expect([press('F6', true), press('F6', true), press('Escape')]).toEqual(['Qalin', 'Bosh', ''])
})
