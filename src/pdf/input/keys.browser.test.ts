/*
 * Checks that Ctrl+Z in a form field reaches the registered command only when the field had
 * nothing to undo. An `input` event after the key plays the browser's own undo.
 */
import { expect, test, vi } from 'vitest'
import { h } from '../../shell/base/dom'
import { emptyPages, openScreen } from '../testing'
import { startReadingKeys } from './keys'

test('a field of a form takes back its own typing first, then the step before on the pages comes', async () => {
  const screen = await openScreen(await emptyPages(1))
  const undo = vi.fn()
  startReadingKeys(screen)('Ctrl+Z', undo)
  const field = h('input')
  screen.area.append(h('div', { class: 'annotationLayer' }, field))
  const press = () =>
    field.dispatchEvent(new KeyboardEvent('keydown', { key: 'z', ctrlKey: true, bubbles: true }))

  press()
  field.dispatchEvent(new InputEvent('input', { inputType: 'historyUndo', bubbles: true }))
  // The decision falls in a timeout after the key, so an earlier look would prove nothing.
  await new Promise(resolve => setTimeout(resolve, 20))
  expect(undo).not.toHaveBeenCalled()
  // No `input` follows this time, so the command runs.
  press()
  await expect.poll(() => undo.mock.calls.length).toBe(1)
})
