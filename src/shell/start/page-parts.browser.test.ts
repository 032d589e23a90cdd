/*
 * Types while a part of the page is still loading and checks where the held keys land: in the
 * dialog's field, in the text behind, or nowhere.
 */
import { expect, test, vi } from 'vitest'
import { userEvent } from 'vitest/browser'
import { h } from '../base/dom'
import { published } from '../base/publish'
import { startPageParts } from './page-parts'

test.each([
  ['in the dialog that it brings', 'modal', ['', 'bir']],
  ['in the text, where it brings none', '', ['bir', '']],
  ['nowhere, where the dialog has no field', 'modal', ['', '']],
])('what is typed while a part of the page comes stands %s', async (title, dialog, expected) => {
  // No script really loads; the test keeps the element and fires its onload when it chooses.
  const append = vi.spyOn(document.head, 'append').mockReturnValue()
  startPageParts()
  const text = h('div', { contenteditable: 'true' })
  const field = title.startsWith('nowhere') ? h('button') : h('input')
  document.body.replaceChildren(text, h('div', { class: dialog }, field))
  text.focus()
  // The title makes a new part name for each row, since keys are held only until a part has loaded
  // once.
  const part = published<(parts: string[]) => Promise<unknown>>('kelvaraPart')?.([`${title}-later`])
  // Replayed in order this gives "io", "i", "bi" with the caret at the end, and the later "r"
  // makes "bir".
  await userEvent.keyboard('io{Backspace}{Home}b{End}')
  const [script] = append.mock.lastCall ?? []
  if (script instanceof HTMLScriptElement) script.onload?.(new Event('load'))
  await part
  if (dialog) field.focus()
  await userEvent.keyboard('r')
  // A press there comes after all that was typed.
  dispatchEvent(new PointerEvent('pointerdown'))
  expect([text.textContent, field.value]).toEqual(expected)
  append.mockRestore()
})
