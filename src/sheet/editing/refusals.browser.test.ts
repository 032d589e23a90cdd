/*
 * Checks how a typed value that validation refuses is dealt with under each of the three styles. A
 * screen with a limit of 10 gets its text through real key presses, and the dialog is answered by
 * clicking a button by its label. What counts afterwards is the value in the first cell and, where
 * a question was asked, where the active cell ends up.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { userEvent } from 'vitest/browser'
import { $, h, need } from '../../shell/base/dom'
import type { Refusal } from '../screen/hooks'
import type { SheetScreen } from '../screen/screen'
import { createScreen } from '../start/create-screen'
import { formulaBar } from './formula-bar'

afterEach(() => document.body.replaceChildren())

/** A screen whose cells take no more than 10. */
function screenWith(style: Refusal['style']): SheetScreen {
  const box = h('div', { style: { width: '800px', height: '400px', overflow: 'auto' } })
  document.body.append(formulaBar(), box)
  const screen = createScreen(box)
  screen.open(screen.workbook)
  screen.join({
    validate: (_si, _place, value) =>
      Number(value) > 10 ? { style, title: 'Xato', message: 'Juda katta.' } : null,
  })
  screen.focus()
  return screen
}

/**
 * The dialog comes up some time after the key press, so the search is repeated as long as it
 * throws.
 */
const press = (label: string) =>
  vi.waitFor(() => {
    const button = [...document.querySelectorAll<HTMLElement>('.pbtn')].find(one => one.textContent === label)
    if (!button) throw new Error(`There is no button ${label}`)
    button.click()
  })

const firstValue = (screen: SheetScreen) => screen.evaluation.value(0, 0, 0)

test('a stop keeps the edit open until the text is right', async () => {
  const screen = screenWith('stop')
  await userEvent.keyboard('50{Enter}')
  expect(screen.edit.text).toBe('50')
  await press('Qayta kiritish')
  await vi.waitFor(() => expect(document.activeElement?.id).toBe('cellEditor'))
  // Backspace turns the refused 50 into 5, which is within the limit, so this Enter writes it and
  // moves down to row index 1.
  await userEvent.keyboard('{Backspace}{Enter}')
  expect([firstValue(screen), screen.active]).toEqual([5, { r: 1, c: 0 }])
})

// The first answer keeps 50 and finishes the step down; the second leaves the cell empty and the
// active cell where it was.
test.each([
  ['Ha', 50, { r: 1, c: 0 }],
  ['Bekor qilish', null, { r: 0, c: 0 }],
])('a warning answered with %s leaves %s in the cell', async (answer, value, active) => {
  const screen = screenWith('warning')
  await userEvent.keyboard('50{Enter}')
  await press(answer)
  await vi.waitFor(() => expect($('.modal')).toBe(null))
  await vi.waitFor(() => expect([firstValue(screen), screen.active]).toEqual([value, active]))
})

test('an information only tells', async () => {
  const screen = screenWith('information')
  await userEvent.keyboard('50{Enter}')
  // The value is stored without a question, and the toast joins title and message with a colon.
  expect([firstValue(screen), need('.toast').textContent]).toEqual([50, 'Xato: Juda katta.'])
})
