/*
 * Presses Back by calling `goBack` on pages made of markup and real menus and dialogs, and checks
 * which step takes the press. Each test starts with an empty body marked `page-home`, which keeps
 * the last step from leaving the test page. Handlers given to `onBack` are never removed, so those
 * of earlier tests are still there, behind the newer ones.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { menu } from '../ui/menu'
import { confirm } from '../ui/modal'
import { goBack, onBack } from './back'

beforeEach(() => {
  document.body.replaceChildren()
  document.body.className = 'page-home'
})

const add = (markup: string) => document.body.insertAdjacentHTML('beforeend', markup)
const count = (selector: string) => document.querySelectorAll(selector).length

test('Back closes what is open from the top down, then leaves the editor', async () => {
  const address = location.href
  // Changes the path without loading anything: `leaveForHome` refuses on an index page. The link
  // home is only a hash, so following it doesn't unload the test.
  history.replaceState(null, '', '/doc.html')
  document.body.className = ''
  add('<div class="titlebar"><a class="home" href="#home"></a></div>')
  add('<div class="findbar">find</div>')
  const bar = document.querySelector<HTMLElement>('.findbar')
  bar?.addEventListener('keydown', ({ key }) => {
    bar.hidden = key === 'Escape'
  })
  const answer = confirm('Savol', 'Matn')
  menu(document.body, [{ label: 'a' }])
  // Returns false, so it is asked but passes the press on: one press reaches both it and the find
  // bar.
  const handler = vi.fn(() => false)
  onBack(handler)

  expect(goBack()).toBe(true)
  expect([count('.menu'), count('.modal-back')]).toEqual([0, 1])
  expect(goBack()).toBe(true)
  expect(await answer).toBe(false)
  expect(handler).not.toHaveBeenCalled()
  expect(goBack()).toBe(true)
  expect([handler.mock.calls.length, count('.findbar[hidden]')]).toEqual([1, 1])
  expect(goBack()).toBe(true)
  expect(location.hash).toBe('#home')
  history.replaceState(null, '', address)
  // The body still lacks `page-home`, so this refusal rests on the restored address alone.
  expect(goBack()).toBe(false)
})

test('a dialog that ignores Escape is left by its harmless button', () => {
  const clicked: (string | null)[] = []
  add(
    '<div class="modal-back"><div class="mfoot"><b class="pbtn primary">ok</b><b class="pbtn">no</b></div></div>',
  )
  // The buttons only record the click and nothing handles Escape, so the dialog stays and `goBack`
  // has to choose a button. The primary one stands first, which shows that the order doesn't
  // decide.
  for (const button of document.querySelectorAll<HTMLElement>('.pbtn'))
    button.onclick = () => clicked.push(button.textContent)
  goBack()
  expect(clicked).toEqual(['no'])
})

test('the newest step of a page is asked first, and one that fails is passed over', () => {
  const report = vi.spyOn(console, 'error').mockImplementation(() => {})
  const older = vi.fn(() => true)
  onBack(older)
  // Added last, so asked first; its error must be reported once and the press still reach `older`.
  onBack(() => {
    throw new Error('broken')
  })
  expect(goBack()).toBe(true)
  expect(older).toHaveBeenCalledOnce()
  expect(report).toHaveBeenCalledOnce()
  report.mockRestore()
})
