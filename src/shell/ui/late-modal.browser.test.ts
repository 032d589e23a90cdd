/*
 * Types into an editable text while a late dialog comes up, and checks who gets the keys. The
 * typing watch and the dialog share the time of the last letter, which outlives a single test, so
 * the second one ends the typing itself with a command.
 */
import { beforeAll, expect, test, vi } from 'vitest'
import { userEvent } from 'vitest/browser'
import { h } from '../base/dom'
import { lateModal, startTypingWatch } from './late-modal'

// Without the watch that time stays at minus infinity, and the first Enter would be left to the
// dialog.
beforeAll(startTypingWatch)

test('a dialog that comes while one types takes no key, and is answered in the next pause', async () => {
  const text = h('div', { contenteditable: 'true' })
  document.body.append(text)
  text.focus()
  const heard: string[] = []
  document.addEventListener('keydown', ({ key, target }) => target === text && heard.push(key))
  const ask = () =>
    lateModal('Yozilsinmi?', h('p'), [
      { label: 'Yoʻq', value: 'no' },
      { label: 'Ha', value: 'yes', primary: true },
    ])
  const shown = () => document.querySelectorAll('.modal').length

  // Enter ends the line that is being written, and is no answer yet.
  await userEvent.keyboard('a{Backspace}')
  // Forgets the warm-up keys, which only served to set the time of typing.
  heard.length = 0
  // However long the key takes on a busy machine, it comes before the dialog was read.
  const clock = vi.spyOn(performance, 'now').mockReturnValueOnce(0).mockReturnValue(Number.MAX_VALUE)
  const answer = ask()
  await userEvent.keyboard('{Enter}a')
  clock.mockRestore()
  expect([shown(), heard]).toEqual([0, ['Enter', 'a']])
  await expect.poll(shown).toBe(1)
  // Longer than READ (600 ms), yet the letter b still sends the dialog away: letters do so at any
  // time.
  await new Promise(resolve => setTimeout(resolve, 800))
  await userEvent.keyboard('bx{Backspace}')
  expect([shown(), text.textContent]).toEqual([0, 'ab'])
  await expect.poll(shown).toBe(1)
  await new Promise(resolve => setTimeout(resolve, 800))
  await userEvent.keyboard('{Enter}')
  expect([await answer, shown(), text.textContent]).toEqual(['yes', 0, 'ab'])
})

test('whoever has just given a command answers at once', async () => {
  // Ctrl+S resets the time that a has set, so Enter needs no 600 ms wait.
  await userEvent.keyboard('a{Control>}s{/Control}')
  const answer = lateModal('Yozilsinmi?', h('p'), [{ label: 'Ha', value: 'yes', primary: true }])
  await expect.poll(() => document.querySelectorAll('.modal').length).toBe(1)
  await userEvent.keyboard('{Enter}')
  expect(await answer).toBe('yes')
})
