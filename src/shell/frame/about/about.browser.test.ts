/*
 * Opens the About box and reads what its pane shows on three kinds of page: one with only licences
 * published, one with a changelog, and one with a native bridge. Each test publishes its objects
 * before it calls about(), because the sections look for them while they are built or first shown.
 * The promise of about() is left alone, as it settles only when the box closes. The hook after
 * each test takes the objects back and closes the box.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { $, $$, need } from '../../base/dom'
import type { NativeBridge } from '../../base/native'
import { publish } from '../../base/publish'
import { readSetting } from '../../base/settings-store'
import { APP } from '../../start/config'
import { frame } from '../../texts/dictionary/frame'
import { shared } from '../../texts/dictionary/shared'
import { addRows, settleLanguage } from '../../texts/translate'
import { about } from './about'

addRows(frame, shared)
const text = () => need('.about-pane').textContent ?? ''
/**
 * Counted from zero in the order of the tabs in about(): 1 is the changelog, 2 privacy, 3 the
 * legal tab.
 */
const openTab = (position: number) => $$('.about-tabs button')[position]?.click()

beforeEach(() => document.body.replaceChildren())
afterEach(() => {
  publish({ mavrenNative: undefined, CHANGELOG: undefined, kelvaraLicences: undefined })
  settleLanguage('uz')
  need('.mfoot .primary').click()
})

test('in a plain browser nothing is shown that is not set', async () => {
  publish({ kelvaraLicences: [{ name: 'fflate', version: '1', licence: 'MIT', text: 'Permission' }] })
  void about()
  expect(text()).toContain(APP.version)
  expect([$('.about-banner'), text().includes('Ishlab chiquvchi va aloqa')]).toEqual([null, false])
  openTab(2)
  expect($('.about-pane input')).toBeNull()
  openTab(3)
  // Nothing separates the elements in textContent, so the next heading directly after the author
  // proves that no developer line or page links stand between.
  expect(text()).toMatch(new RegExp(`^© ${APP.year} ${APP.author}Uchinchi`))
  await expect.poll(text).toContain('MIT')
})

test('releases tell which one is installed, in the language of the interface where they can', async () => {
  settleLanguage('ru')
  publish({
    CHANGELOG: [
      { version: '99.0.0', date: '2030-01-02', notes: ['Yangi'], notes_ru: ['Новое'] },
      { version: APP.version, notes: ['Faqat oʻzbekcha'] },
    ],
  })
  void about()
  openTab(1)
  // The first title is version 99.0.0 with its date joined on.
  await expect
    .poll(() => $$('.about-pane h4').map(title => title.textContent))
    .toEqual(['Версия 99.0.02030-01-02', `Версия ${APP.version} (установлена)`])
  expect($$('.about-pane li').map(line => line.textContent)).toEqual(['Новое', 'Faqat oʻzbekcha'])
})

test('a shell adds its parts to the table and a switch for its statistics', async () => {
  const setEnabled = vi.fn(async () => true)
  const shell: NativeBridge = {
    appInfo: async () => ({ node: '22.1', platform: 'win32', os: '11', portable: true }),
    telemetry: { getEnabled: async () => true, setEnabled },
  }
  publish({ mavrenNative: shell })
  void about()
  await expect.poll(text).toContain('Node22.1')
  expect(text()).toContain('Windows 11')
  openTab(2)
  need('.about-pane input').click()
  expect([setEnabled.mock.calls, readSetting('kelvara.telemetry')]).toEqual([[[false]], '0'])
})
