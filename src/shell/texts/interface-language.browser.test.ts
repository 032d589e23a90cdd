/*
 * Runs the start and the choice of the language against the browser's real document and
 * localStorage, with a mock as the shell's `setLang`. The tests share one loaded module and one
 * page, so the stored key decides what `startLanguage` does: without it the picker opens, with it
 * the page starts at once. No test chooses a valid language other than the page's, because that
 * would reload the page the tests run in.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { publish } from '../base/publish'
import { shared } from './dictionary/shared'
import { chooseLanguage, I18N, languageControl, languageReady, startLanguage } from './interface-language'
import { pageLanguage } from './languages'
import { addRows } from './translate'

const KEY = 'kelvara.lang'
const setLang = vi.fn()
beforeAll(() => addRows(shared))
beforeEach(() => publish({ mavrenNative: { setLang } }))
afterEach(() => {
  localStorage.clear()
  setLang.mockReset()
  publish({ mavrenNative: undefined, KelvaraFlush: undefined })
})

/**
 * Tells whether a handler cancelled the key. Without `cancelable`, `preventDefault` would have no
 * effect and the answer would be false throughout.
 */
const press = (key: string, more: KeyboardEventInit = {}) => {
  const event = new KeyboardEvent('keydown', { key, bubbles: true, cancelable: true, ...more })
  const target = document.activeElement ?? document.body
  target.dispatchEvent(event)
  return event.defaultPrevented
}

test('a new user chooses first, and until then no shortcut reaches the page', async () => {
  const pageKey = vi.fn()
  document.addEventListener('keydown', pageKey, true)
  startLanguage()
  const picker = document.querySelector('.lang-pick')
  const focused = () => document.activeElement?.getAttribute('lang')
  await vi.waitFor(() => expect(focused()).toBe('uz'))
  // Enter keeps its default action, since that is what presses the focused button.
  expect([press('Escape'), press('s', { ctrlKey: true }), press('Enter')]).toEqual([true, true, false])
  // From the first of three buttons, up gives (0 - 1 + 3) % 3 = 2, and Tab then (2 + 1 + 3) % 3 =
  // 0.
  press('ArrowUp')
  expect(focused()).toBe('en')
  press('Tab')
  expect(focused()).toBe('uz')
  expect([pageKey.mock.calls.length, picker?.isConnected]).toEqual([0, true])

  picker?.querySelector<HTMLElement>('[type=button][lang=uz]')?.click()
  expect(await languageReady).toBe('uz')
  expect([picker?.isConnected, localStorage.getItem(KEY), I18N.chosen()]).toEqual([false, 'uz', true])
  expect(setLang.mock.calls).toEqual([['uz']])
  // The picker's key handler outlives it by one press: it finds no layer, removes itself and lets
  // the key through.
  expect([press('a'), pageKey.mock.calls.length]).toEqual([false, 1])
  document.removeEventListener('keydown', pageKey, true)
})

test('a page in the chosen language says so to the browser and to the shell', () => {
  localStorage.setItem(KEY, 'ru')
  setLang.mockImplementation(() => {
    throw new Error('old shell')
  })
  startLanguage()
  const { lang, dataset } = document.documentElement
  expect([lang, dataset['lang'], I18N.lang, document.querySelector('.lang-pick')]).toEqual([
    'ru',
    'ru',
    'ru',
    null,
  ])
  expect(setLang.mock.calls).toEqual([['ru']])
  expect(languageControl().querySelector('select')?.value).toBe('ru')
  expect(I18N.list().find(row => row.active)?.code).toBe('ru')
})

test('edits are stored before the choice, however that ends', async () => {
  localStorage.setItem(KEY, 'uz')
  startLanguage()
  const order: (string | null)[] = []
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {})
  publish({
    KelvaraFlush: async () => {
      order.push(localStorage.getItem(KEY))
      throw new Error('disk full')
    },
  })
  // Removed only after the start, so no picker opens, and the null that the flush reads proves
  // that it ran before the write.
  localStorage.removeItem(KEY)
  await chooseLanguage('xx')
  expect(order).toEqual([])
  await chooseLanguage('uz')
  expect([...order, localStorage.getItem(KEY)]).toEqual([null, 'uz'])
  warn.mockRestore()
})

test.each([
  [['de-DE', 'ru-RU', 'en'], 'ru'],
  [['de-DE'], 'en'],
  [['UZ'], 'uz'],
])('a web site answers %j in %s', (languages, expected) => {
  // Tags count by their first two letters in lower case, so `de-DE` is passed over and `ru-RU`
  // gives `ru`.
  vi.spyOn(navigator, 'languages', 'get').mockReturnValue(languages)
  expect([pageLanguage(true), pageLanguage(false)]).toEqual([expected, 'uz'])
  localStorage.setItem(KEY, 'en')
  expect(pageLanguage(true)).toBe('en')
  vi.restoreAllMocks()
})
