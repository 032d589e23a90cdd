/*
 * Drives the dialogs of `./modal` in a real browser and checks what their promises resolve to,
 * where the focus lands and what happens to text behind. A test opens a dialog without awaiting
 * it, sends keys or a pointer event, and only then awaits the answer, since the promise stays
 * pending until something closes the dialog. Most keys go to whatever has the focus, so the order
 * of focusing and typing matters.
 */
import { beforeEach, expect, test } from 'vitest'
import { userEvent } from 'vitest/browser'
import { h } from '../base/dom'
import { confirm, type ModalButton, modal, prompt } from './modal'

// Emptying the page closes no dialog: the stack in `./modal` lives on between tests. Each test
// therefore has to end its own dialogs, or the same question asked again would get null at once.
beforeEach(() => document.body.replaceChildren())

const field = (selector: string) => document.querySelector<HTMLElement>(selector)
/**
 * The order counts: the first Tab from the dialog box reaches "drop", while Enter on the box
 * itself takes "save".
 */
const choices: ModalButton<string>[] = [
  { label: 'Saqlamaslik', value: 'drop', danger: true },
  { label: 'Saqlash', value: 'save', primary: true },
]

// Three Tabs go to "drop", "save" and round to "drop" again.
test.each([
  ['Enter takes the primary button', '{Enter}', 'save'],
  ['a button with the focus wins over it', '{Tab}{Enter}', 'drop'],
  ['Tab goes round inside the dialog', '{Tab}{Tab}{Tab}{Enter}', 'drop'],
  ['Escape dismisses', '{Escape}', null],
])('%s', async (_, keys, expected) => {
  // Closing gives the focus back during keydown, so an Enter that was not cancelled there would
  // press this button and fail the run.
  const outside = h('button', { onclick: () => expect.unreachable() }, 'sahifa')
  document.body.append(outside)
  outside.focus()
  const answer = modal('Saqlansinmi?', h('p', null, 'matn'), choices)
  await userEvent.keyboard(keys)
  expect(await answer).toBe(expected)
  expect(document.activeElement).toBe(outside)
})

test('Ctrl+Z on a button takes nothing back in the text behind', async () => {
  const text = h('div', { contenteditable: 'true' })
  document.body.append(text)
  text.focus()
  await userEvent.keyboard('abc')
  const answer = modal('Saqlansinmi?', h('p', null, 'matn'), choices)
  await userEvent.keyboard('{Tab}{Control>}z{/Control}')
  expect(text.textContent).toBe('abc')
  await userEvent.keyboard('{Enter}')
  expect(await answer).toBe('drop')
})

test('Ctrl+A marks the text of a field, and on a slider nothing of the page behind', async () => {
  document.body.append(h('p', null, 'sahifa'))
  const [slider, name] = [h('input', { type: 'range' }), h('input', { value: 'nom' })]
  const answer = modal('Rasm', h('div', null, slider, name), choices)
  // The slider counts as a first field too.
  slider.focus()
  await userEvent.keyboard('{Control>}a{/Control}')
  expect(String(getSelection())).toBe('')
  name.focus()
  await userEvent.keyboard('{Control>}a{/Control}x{Enter}')
  expect([await answer, name.value]).toEqual(['save', 'x'])
})

test('letters that come right behind the command are in the first field, in place of what stands there', async () => {
  const answer = prompt('Nomi', '', 'eski')
  document.execCommand('insertText', false, 'ya')
  // Outlasts the second choice of a field after 30 ms. If that selected "ya" again, "ngi" would
  // replace it and the answer would be "ngi".
  await new Promise(resolve => setTimeout(resolve, 50))
  await userEvent.keyboard('ngi{Enter}')
  expect(await answer).toBe('yangi')
})

test('Enter stays with text of several lines, which Ctrl+Enter ends, and with a dialog that has no primary button', async () => {
  const text = h('textarea')
  const answer = modal('Izoh', text, choices)
  text.focus()
  await userEvent.keyboard('bir{Enter}ikki{Control>}{Enter}{/Control}')
  expect([await answer, text.value]).toEqual(['save', 'bir\nikki'])
  const plain = modal('Xabar', h('p'), [{ label: 'Yopish', value: 1 }])
  await userEvent.keyboard('{Enter}')
  // Had Enter closed the dialog, the answer would be 1 instead of null.
  field('.modal-back')?.dispatchEvent(new PointerEvent('pointerdown', { bubbles: true }))
  expect(await plain).toBeNull()
})

test('of two dialogs only the upper one hears the keyboard', async () => {
  const lower = confirm('Birinchi', '')
  // Needs another title, as a repeated question resolves to null without opening.
  const upper = confirm('Ikkinchi', '')
  await userEvent.keyboard('{Enter}')
  expect(await upper).toBe(true)
  expect(document.querySelectorAll('.modal-back')).toHaveLength(1)
  await userEvent.keyboard('{Escape}')
  expect(await lower).toBe(false)
})

test.each([
  ['a letter in a field', () => h('input'), (it: HTMLElement) => userEvent.type(it, 'a')],
  ['a tick', () => h('input', { type: 'checkbox' }), (it: HTMLElement) => userEvent.click(it)],
  ['a stroke of the pen', () => h('canvas'), (it: HTMLElement) => userEvent.click(it)],
])('after %s a press beside the dialog changes nothing', async (_, make, enter) => {
  const control = make()
  const answer = modal('Imzo', control)
  await enter(control)
  field('.modal-back')?.dispatchEvent(new PointerEvent('pointerdown', { bubbles: true }))
  expect(control.isConnected).toBe(true)
  // Escape still dismisses after an entry; only the press beside is ignored.
  await userEvent.keyboard('{Escape}')
  expect(await answer).toBeNull()
})

test('a question for a line of text selects what stands there', async () => {
  const answer = prompt('Nomi', 'Yangi nom', 'Varaq1')
  await expect.poll(() => document.activeElement).toBe(field('.inp'))
  await userEvent.keyboard('Hisobot{Enter}')
  expect(await answer).toBe('Hisobot')
  const dismissed = prompt('Nomi')
  await userEvent.keyboard('{Escape}')
  expect(await dismissed).toBeNull()
})

test('an edited text gets its caret back', async () => {
  const text = h('p', { contenteditable: 'true' }, 'matn')
  document.body.append(text)
  text.focus()
  // Between "ma" and "tn", where the x must land later.
  getSelection()?.collapse(text.firstChild, 2)
  const answer = prompt('Nomi')
  await expect.poll(() => document.activeElement).toBe(field('.inp'))
  await userEvent.keyboard('{Escape}')
  await answer
  await userEvent.keyboard('x')
  expect(text.textContent).toBe('maxtn')
})

test('a text gets back the caret where the dialog has put it', async () => {
  const text = h('p', { contenteditable: 'true' }, 'salom')
  document.body.append(text)
  text.focus()
  const answer = confirm('Maydon', '')
  // Moved while the dialog is open, so this place must win over the one held at opening.
  getSelection()?.collapse(text.firstChild, 3)
  await userEvent.keyboard('{Escape}')
  await answer
  expect(getSelection()?.anchorOffset).toBe(3)
})

test('a dialog that is asked for twice while it is on its way comes once', async () => {
  const ask = () => prompt('Nomi', '', 'bir')
  // Both count as one question, made of title and body text.
  const [first, second] = [ask(), ask()]
  expect(await second).toBeNull()
  await userEvent.keyboard('{Enter}')
  expect(await first).toBe('bir')
})
