/*
 * Opens the shortcut list with F1, filters it through its search field and closes it again. The
 * open list is module state, so each test has to close it, which the clean-up does even after a
 * failure.
 */
import { afterEach, expect, test } from 'vitest'
import { KelvaraKeys, showShortcuts, startShortcutHelp } from './shortcut-help'

const sections = () =>
  [
    {
      title: 'Fayl',
      rows: [
        ['Ctrl+S', 'Saqlash'],
        ['Ctrl+Shift+Z / Ctrl+Y', 'Qaytarish'],
      ],
    },
    { title: 'Matn', rows: [['Ctrl+D', 'Oʻchirish']] },
  ] as const

/**
 * Gives the first combination of each visible row, so "Ctrl+Shift+Z / Ctrl+Y" shows up as its
 * first half.
 */
const shown = () =>
  [...document.querySelectorAll('.keys-sec:not([hidden]) tr:not([hidden])')].map(
    row => row.querySelector('kbd')?.textContent,
  )
const close = () => document.querySelector<HTMLElement>('.mfoot button')?.click()
const press = (key: string) => {
  const event = new KeyboardEvent('keydown', { key, code: key, bubbles: true, cancelable: true })
  document.body.dispatchEvent(event)
  return event.defaultPrevented
}

afterEach(close)

test('F1 opens one searchable list', async () => {
  startShortcutHelp(sections)
  expect(press('F1')).toBe(true)
  expect(showShortcuts([])).toBeUndefined()
  expect(shown()).toHaveLength(3)
  const search = document.querySelector<HTMLInputElement>('.keys-q')
  if (!search) throw new Error('no search field')
  const find = (text: string) => {
    search.value = text
    search.dispatchEvent(new Event('input'))
    return shown()
  }
  // Each word must occur somewhere in the row's text, in any order and case; the section title
  // belongs to that text, as "fayl saq" shows.
  expect(find('ctrl QAYT')).toEqual(['Ctrl+Shift+Z'])
  expect(find('fayl saq')).toEqual(['Ctrl+S'])
  expect(find("o'chir")).toEqual(['Ctrl+D'])
  expect(find('zzz')).toEqual([])
  expect(document.querySelector<HTMLElement>('.keys-empty')?.hidden).toBe(false)
  expect(find('')).toHaveLength(3)
  // With a dialog open the key belongs to the browser again.
  expect(press('F1')).toBe(false)
  close()
  // The flag is cleared in a `finally` on the dialog's promise, a few microtasks after the click.
  await Promise.resolve()
  await Promise.resolve()
  expect(KelvaraKeys.open).toBe(false)
})
