/*
 * Plays imports that end, that die and that are refused, with the marks in localStorage as the
 * only trace between attempts. A crash is imitated by leaving a mark in place and moving the clock
 * on. The last test covers the script loader instead.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { loadScriptOnce } from '../base/load-script'
import { importEnd, importGuard } from './import-guard'

const KEY = 'kelvara.importing'
afterEach(() => {
  localStorage.clear()
  vi.useRealTimers()
})
/** Nobody waits for a frozen page much longer. */
const aMinuteLater = () => vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 60_000 })

/**
 * Presses the dialog button with this label. The dialog comes some time after the call, so the
 * error makes waitFor try again until the button is there.
 */
const answer = (label: string) =>
  vi.waitFor(() => {
    const button = [...document.querySelectorAll('.mfoot button')].find(one => one.textContent === label)
    if (!(button instanceof HTMLElement)) throw new Error('no question')
    button.click()
  })

test('an import that ends leaves no trace, and the marks of others stay', async () => {
  // Unreadable content under the key must not stop an import.
  localStorage.setItem(KEY, 'not JSON')
  await importGuard('a')
  await importGuard('b')
  importEnd('a')
  expect(Object.keys(JSON.parse(localStorage.getItem(KEY) ?? ''))).toEqual(['b'])
  importEnd('b')
  // Ending twice is harmless: without a mark nothing is written.
  importEnd('b')
  expect(localStorage.getItem(KEY)).toBeNull()
})

test('a file that brought the page down is opened only when the user wants it again', async () => {
  await importGuard('a')
  await importGuard('a') // In another window at the same moment.
  // The mark is now 60 seconds old, well over the 6 that pass for another window, so the next call
  // asks.
  aMinuteLater()
  const again = importGuard('a')
  await answer('Qayta urinish')
  await again
  // Agreeing has renewed the mark, so it has to grow old once more before the question returns.
  aMinuteLater()
  const refused = importGuard('a')
  await answer('Bekor qilish')
  await expect(refused).rejects.toMatchObject({ quiet: true })
  // The refusal took the mark away, so this attempt begins without a question.
  await importGuard('a')
})

test('in the hidden frame that syncs documents nobody is asked', async () => {
  const address = location.href
  await importGuard('a')
  aMinuteLater()
  history.replaceState(null, '', '?bgsync=1')
  await expect(importGuard('a')).rejects.toMatchObject({ quiet: true })
  history.replaceState(null, '', address)
  expect(localStorage.getItem(KEY)).toBeNull()
})

test('a script is loaded once, and again only after a failure', async () => {
  const good = `data:text/javascript,window.runs=(window.runs||0)+1`
  await Promise.all([loadScriptOnce(good), loadScriptOnce(good)])
  await loadScriptOnce(good)
  expect((window as unknown as { runs: number }).runs).toBe(1)
  const bad = '/nothing-here.js?x'
  const append = vi.spyOn(document.head, 'append')
  await expect(loadScriptOnce(bad)).rejects.toThrow(bad)
  await expect(loadScriptOnce(bad)).rejects.toThrow(bad)
  // Two appends show that a failed script is requested afresh instead of repeating the first
  // failure.
  expect(append).toHaveBeenCalledTimes(2)
  append.mockRestore()
})
