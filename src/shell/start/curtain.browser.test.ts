/*
 * Drives the curtain through its life with fake timers and a faked loading state: down at the
 * start, held, lifted by the last release or by the safety timer. The state is read from the class
 * of the root element, where "boot" means hidden and "boot-wait" adds the spinner.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { published } from '../base/publish'
import { type Curtain, holdCurtain, leaveBehindCurtain, startCurtain } from './curtain'

const root = document.documentElement
const state = () => root.className

beforeEach(() => {
  vi.useFakeTimers()
  // With any other readyState startCurtain would count the page as loaded and lift at once, before
  // a test could take a hold.
  vi.spyOn(document, 'readyState', 'get').mockReturnValue('loading')
  startCurtain()
})
afterEach(() => {
  vi.restoreAllMocks()
  vi.useRealTimers()
  root.className = ''
  // Each start appends its own style element; the name of its keyframes tells it from other
  // styles.
  for (const style of document.querySelectorAll('head style'))
    if (style.textContent?.includes('boot-turn')) style.remove()
})
const markupParsed = () => document.dispatchEvent(new Event('DOMContentLoaded'))

test('the page is invisible, but for dialogs and the like, until its modules have run', () => {
  document.body.innerHTML = '<p>a</p><div class="modal-back">b</div>'
  const visibility = () => [...document.body.children].map(element => getComputedStyle(element).visibility)
  expect(visibility()).toEqual(['hidden', 'visible'])
  markupParsed()
  expect(visibility()).toEqual(['visible', 'visible'])
  expect(published<Curtain>('KelvaraBoot')?.shown).toBe(true)
})

test('it lifts when the last hold is released, and each hold counts once', () => {
  const [first, second] = [holdCurtain(true), holdCurtain()]
  markupParsed()
  first()
  // Two holds are open. Were the second call counted, the number would fall from 1 to 0 and the
  // curtain would lift while the other hold still stands.
  first()
  expect(state()).toBe('boot boot-wait')
  second()
  expect(state()).toBe('')
  // After the lift a hold changes nothing, so not even the spinner class comes back.
  holdCurtain(true)()
  expect(state()).toBe('')
})

test('a hold that nobody releases ends after six seconds, unless the page is being left', () => {
  const release = holdCurtain(true)
  vi.advanceTimersByTime(5999)
  expect(state()).toBe('boot boot-wait')
  vi.advanceTimersByTime(1)
  expect(state()).toBe('')
  release()

  startCurtain()
  const second = holdCurtain()
  markupParsed()
  // Leaving clears the safety timer, so a whole minute passes without a lift; releasing the hold
  // still works.
  leaveBehindCurtain()
  vi.advanceTimersByTime(60_000)
  expect(state()).toBe('boot')
  second()
  expect(state()).toBe('')
})

test('a key of the page that is pressed behind the curtain is heard when it lifts', () => {
  const heard: string[] = []
  const hear = ({ code }: KeyboardEvent) => heard.push(code)
  document.addEventListener('keydown', hear)
  const press = (code: string) => {
    const event = new KeyboardEvent('keydown', { code, ctrlKey: true, bubbles: true, cancelable: true })
    document.body.dispatchEvent(event)
    return event.defaultPrevented
  }
  expect([press('KeyS'), press('KeyO'), heard]).toEqual([true, true, []])
  markupParsed()
  // Only the last key is kept, so KeyO replaces KeyS and is dispatched anew on the lift.
  expect(heard).toEqual(['KeyO'])
  expect(press('KeyS')).toBe(false)
  document.removeEventListener('keydown', hear)
})
