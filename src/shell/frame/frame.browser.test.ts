/*
 * Builds a small page from the real title bar, ribbon and status bar, and checks in a browser how
 * they act together. Before each test the page is made anew, the services are connected and
 * `initTabs` ties the tabs to `onFile`. The tests then click, type or resize and read the result
 * from the DOM. What the frame does later, after a resize, a changed text or a promise, is polled
 * for instead of read at once.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { $, h, need } from '../base/dom'
import { initTabs } from './chrome'
import { setFormatBadge } from './chrome/format-badge'
import { backstage } from './file-menu'
import { withControl } from './late-panels'
import { type RibbonPanel, ribbon, ribbonTabs } from './ribbon'
import { connectFrame } from './services'
import { statusBar } from './status-bar'
import { titleBar } from './title-bar'
import '../ui/shell.css'

const words = ['Topish', 'Almashtirish', 'Tozalash']
/**
 * The label serves as the command too, so `[data-cmd=Topish]` finds a button of the home panel.
 */
const small = { column: words.map(label => ({ cmd: label, icon: 'search', label, title: label })) }
const panels: RibbonPanel[] = [
  {
    tab: 'home',
    label: 'Bosh sahifa',
    // One group object four times, which does no harm as the ribbon only reads it and makes new
    // elements. The 4 × 3 buttons give the panel the width that the test of the narrow window
    // needs.
    groups: () => Array(4).fill({ label: 'Tahrirlash', blocks: [small] }),
  },
  {
    tab: 'script',
    label: 'Yozuv',
    groups: () => [
      {
        label: 'Oʻgirish',
        blocks: ['toCyr', 'toLat'].map(cmd => ({ cmd, big: true, icon: 'translit', label: cmd })),
      },
    ],
  },
]

const onFile = vi.fn()
const classes = (selector: string) => [...need(selector).classList]

beforeEach(async () => {
  await page.viewport(1000, 500)
  // `saveFormat` reads the kind from this class, and so picks `formats.doc`.
  document.body.className = 'theme-doc'
  // `ribbon` also calls `keepUnbuilt`, which drops the panels and waiting starts of the test
  // before. At this width the home panel is built at once, while the script panel stays empty
  // until it is asked for.
  document.body.replaceChildren(
    titleBar({ icon: 'doc', name: 'Ariza', nameTitle: 'Nomi', commands: [] }),
    ribbonTabs(panels, 'Fayl'),
    ribbon(panels),
    h('main', { style: 'flex:1' }),
    statusBar({ facts: [{ id: 'stLang', text: 'Oʻzbek (lotin)' }] }),
  )
  connectFrame({
    formats: { doc: { name: 'Word hujjati', ext: 'docx', img: 'data:,', apps: 'hamma joyda ochiladi' } },
    recentFiles: async () => [{ id: '7', type: 'sheet', name: 'Byudjet', updated: 0 }],
  })
  setFormatBadge('docm')
  initTabs(onFile)
})

test('a tab shows its panel alone; badge and File tab open the File menu', () => {
  need('[data-tab=script]').click()
  expect([$('.panel.active')?.dataset.panel, $('.tabs .active')?.dataset.tab]).toEqual(['script', 'script'])
  expect(need('.fmt-badge').textContent).toBe('.docm')
  need('.fmt-badge').click()
  expect(onFile).toHaveBeenCalledOnce()
})

test('what lives in a control starts when its panel is built, with its tab', () => {
  const started: string[] = []
  // Topish is on the page already and starts at once; toLat belongs to the script panel and has to
  // wait.
  for (const name of ['Topish', 'toLat'])
    withControl(`[data-cmd=${name}]`, ({ dataset }) => started.push(dataset.cmd ?? ''))
  expect(started).toEqual(['Topish'])
  need('[data-tab=script]').click()
  need('[data-tab=home]').click()
  // The second visit must not start toLat again: `buildPanel` forgets both the panel and the start
  // once they are used.
  need('[data-tab=script]').click()
  expect(started).toEqual(['Topish', 'toLat'])
})

test('a ribbon that is too wide becomes compact first, then it scrolls', async () => {
  // Gives only the classes that come and go, sorted, so the order in which they were added doesn't
  // matter.
  const state = () =>
    classes('.ribbon-wrap')
      .filter(name => name !== 'ribbon-wrap' && name !== 'no-print')
      .sort()
  expect(state()).toEqual([])
  await page.viewport(420, 500)
  await expect.poll(state).toEqual(['compact'])
  await page.viewport(110, 500)
  await expect.poll(state).toEqual(['compact', 'ov-r'])
  // More than there is to scroll, so the browser stops at the right end: nothing is hidden there
  // any more, and `ov-r` gives way to `ov-l`.
  need('.ribbon').scrollLeft = 1000
  await expect.poll(state).toEqual(['compact', 'ov-l'])
  await page.viewport(1000, 500)
  await expect.poll(state).toEqual([])
})

test('the save status takes its colour from each new text', async () => {
  const status = need('#saveStatus')
  // Only the text is written; the state has to follow from that alone.
  status.textContent = 'Saqlanmoqda...'
  await expect.poll(() => status.dataset.state).toBe('busy')
  status.textContent = 'Qurilmada saqlandi'
  await expect.poll(() => status.dataset.state).toBe('ok')
})

test('the script label converts by pressing the ribbon’s own buttons', () => {
  const pressed = vi.fn()
  need('#stLang').click()
  // Must come after the click on the label. The script tab is never opened here, so it is that
  // click that has the panel built; before it there is no toLat button to listen to.
  need('[data-cmd=toLat]').addEventListener('click', pressed)
  const rows = [...document.querySelectorAll<HTMLElement>('.menu .mi')]
  rows[1]?.click()
  expect([rows.length, pressed.mock.calls.length]).toEqual([2, 1])
})

test('the File menu lists recent files, closes on Escape, and before its action runs', async () => {
  const openRecent = vi.fn()
  // Replaces the services as a whole: with `formats` gone, this menu has no card.
  connectFrame({ recentFiles: async () => [{ id: '7', type: 'sheet', name: 'Byudjet' }], openRecent })
  // Returns what is left of the menu while the action runs; null proves that it was closed before.
  const action = vi.fn(() => $('.backstage'))
  const open = () =>
    backstage({ items: ['-', { header: 'Saqlash' }, { icon: 'save', label: 'Saqlash', action }] })
  open()
  await expect.poll(() => $('.backstage .ri-name')?.textContent).toBe('Byudjet')
  need('.recent-item').focus()
  // A row is a div, so Enter works through its own key handler. Opening a file doesn't close the
  // menu, which leaves it there for Escape.
  await userEvent.keyboard('{Enter}')
  expect(openRecent).toHaveBeenCalledOnce()
  await userEvent.keyboard('{Escape}')
  expect($('.backstage')).toBeNull()
  open()
  // The last button is the action, because it is the last of the items.
  need('.bs-side button:last-child').click()
  expect(action).toHaveReturnedWith(null)
})
