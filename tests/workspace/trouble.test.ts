// What is typed survives a full disk, a newer or locked database, a deletion elsewhere and the first seconds.
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { ready, sibling, startEditorSuite, status } from './editor-suite'

const suite = startEditorSuite()
const paper = '#paper'
/**
 * Matches a part of the text, so a test can name just the words that matter to it.
 */
const notice = (page: Page, text: string) => page.locator('.notice-bar', { hasText: text })

/** From now on the device has no room, until `freeDisk` is called. */
const fillDisk = (page: Page) =>
  page.evaluate(() => {
    // The original method stays in this closure, and freeDisk puts it back. The change lives in
    // this one page and is gone after a reload.
    const { put } = IDBObjectStore.prototype
    IDBObjectStore.prototype.put = () => {
      throw new DOMException('Full', 'QuotaExceededError')
    }
    Object.assign(window, { freeDisk: () => Object.assign(IDBObjectStore.prototype, { put }) })
  })

test('with a full disk nothing leaves the page quietly', async () => {
  const page = await suite.editor('?new=1', {
    expected: /could not be saved|closing failed|404/,
    // Without a dialog for places the file goes to the downloads.
    before: () => Object.assign(window, { showSaveFilePicker: undefined }),
  })
  // Filled only after the editor has opened, so the failure hits the typed text and not the start.
  await fillDisk(page)
  await page.fill(paper, 'Matn')
  await status(page, 'Saqlashda xato: qurilmada joy yoʻq')
  await notice(page, 'Oʻzgarishlar saqlanmayapti. Qurilmada joy qolmagan').waitFor()

  const leaving = [
    () => page.click('.titlebar .home'),
    () => page.evaluate(() => void window.kit.chooseLanguage('ru')),
  ]
  // Both ways out must stop at the same question, and staying must leave the text as it was. The
  // page is still there for the second round.
  for (const leave of leaving) {
    await leave()
    await page.getByRole('button', { name: 'Shu yerda qolish' }).click()
    expect(await page.inputValue(paper)).toBe('Matn')
  }
  // The third attempt takes the other way: with the text in a downloaded file, the page may leave
  // although the record was never stored.
  await page.click('.titlebar .home')
  const file = page.waitForEvent('download')
  await page.locator('.modal').getByRole('button', { name: 'Faylga saqlash' }).click()
  expect((await file).suggestedFilename()).toBe('Nomsiz hujjat.docx')
  await page.waitForURL(/index/)
})

test('who waits for a store that another window holds learns of it', async () => {
  const page = await suite.editor('?new=1')
  await page.fill(paper, 'Matn')
  await status(page, 'Qurilmada saqlandi')
  const other = await sibling(page, new URL('index.html', page.url()).href)
  await other.evaluate(
    () =>
      new Promise<void>(held => {
        const opening = indexedDB.open('mavren-ofis')
        opening.onsuccess = () => {
          // A readwrite transaction makes every other one on the same stores wait, so the reloaded
          // page can't read its document.
          const docs = opening.result.transaction(['docs', 'versions'], 'readwrite').objectStore('docs')
          const hold = () => {
            held()
            // A transaction ends once it has no request left, so each answer issues the next one.
            // As soon as isFree is set the chain stops and the store is released. Calling held
            // again does nothing, as a promise resolves only once.
            if (!('isFree' in window)) docs.get('-').onsuccess = hold
          }
          hold()
        }
      }),
  )
  // Waits only until the navigation has begun, since the notice has to be seen while the page is
  // still waiting for the store.
  await page.reload({ waitUntil: 'commit' })
  await notice(page, 'Hujjatlar ombori band').waitFor()
  await other.evaluate(() => void Object.assign(window, { isFree: true }))
  await notice(page, 'Hujjatlar ombori band').waitFor({ state: 'detached' })
  expect(await page.inputValue(paper)).toBe('Matn')
})

test('a page that is loaded anew on a full disk still has the last words, and says that they are not saved', async () => {
  const page = await suite.editor('?new=1', {
    expected: /could not be saved|No version was kept|Full/,
    // Runs before every load, so the disk is still full after the reload, which the change made by
    // fillDisk would not survive. The flag lies in localStorage and is read on each put, so the
    // test can switch it on later.
    before: () => {
      const { put } = IDBObjectStore.prototype
      // A function and not an arrow, because the original put needs the object store as its this.
      IDBObjectStore.prototype.put = function (...record) {
        if (localStorage.getItem('full')) throw new DOMException('Full', 'QuotaExceededError')
        return put.apply(this, record)
      }
    },
  })
  await page.fill(paper, 'Birinchi')
  await status(page, 'Qurilmada saqlandi')
  await page.evaluate(() => localStorage.setItem('full', '1'))
  // The store still holds 'Birinchi' and can't take this text, so what the reloaded page shows
  // must have been kept somewhere else.
  await page.fill(paper, 'Birinchi va ikkinchi')
  page.on('dialog', dialog => dialog.accept())
  await page.reload()
  await status(page, 'Saqlashda xato: qurilmada joy yoʻq')
  expect(await page.inputValue(paper)).toBe('Birinchi va ikkinchi')
})

test('once the disk has room again, everything is stored', async () => {
  const page = await suite.editor('?new=1', { expected: /could not be saved/ })
  await fillDisk(page)
  await page.fill(paper, 'Matn')
  await notice(page, 'saqlanmayapti').waitFor()
  await page.evaluate('freeDisk()')
  // Nothing is typed after the room is back: autosave has to try again by itself.
  await status(page, 'Qurilmada saqlandi')
  expect(await notice(page, 'saqlanmayapti').count()).toBe(0)
  // The failed attempts must not have left further records behind.
  expect(await page.evaluate(() => window.kit.Store.list())).toHaveLength(1)
})

test.each([
  ['a reload', async (page: Page) => void (await page.reload())],
  [
    'the way back',
    async (page: Page) => {
      await page.goBack()
      await page.goForward()
    },
  ],
])('%s right after the first key keeps it', async (_, leave) => {
  // Gives the tab an earlier entry in its history, without which the way back would not lead to a
  // page of the suite.
  const page = await suite.open('index.html')
  page.on('dialog', dialog => dialog.accept())
  await page.goto(suite.address('doc.html?new=1'))
  await ready(page)
  // One key and no wait for the status, so leaving comes before the new document is known to be
  // stored.
  await page.locator(paper).pressSequentially('B')
  await leave(page)
  await ready(page)
  expect(await page.inputValue(paper)).toBe('B')
})

test('a document that another window deletes is no longer called saved, and the next change keeps it', async () => {
  const page = await suite.editor('?new=1')
  await page.fill(paper, 'Matn')
  await status(page, 'Qurilmada saqlandi')
  const other = await sibling(page, suite.address('index.html'))
  // The other window runs the same editor page, so it can delete through its own kit.
  await other.evaluate(async () => window.kit.Store.del((await window.kit.Store.list())[0]?.id ?? ''))
  await status(page, 'Boshqa oynada oʻchirilgan')
  // Leaving doesn't bring it back, a change does.
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')))
  expect(await other.evaluate(() => window.kit.Store.list())).toEqual([])
  // A real change stores the document again, as exactly one record.
  await page.fill(paper, 'Matn davomi')
  await status(page, 'Qurilmada saqlandi')
  expect(await other.evaluate(() => window.kit.Store.list())).toHaveLength(1)
})

test('an old window stores its last words and says that it must be reloaded', async () => {
  const page = await suite.editor('?new=1', { expected: /could not be saved/ })
  await page.fill(paper, 'Oxirgi soʻz')
  const other = await sibling(page, suite.address('index.html'))
  const stored = await other.evaluate(
    () =>
      new Promise(resolve => {
        // A version above the current one can open only when all older connections are closed. The
        // editor is told of it and must store its text before it lets go, though the test never
        // waited for a save.
        const opening = indexedDB.open('mavren-ofis', 99)
        opening.onsuccess = () => {
          const reading = opening.result.transaction('docs').objectStore('docs').getAll()
          reading.onsuccess = () => resolve(reading.result.map(({ html }) => html))
        }
      }),
  )
  expect(stored).toEqual(['Oxirgi soʻz'])
  await notice(page, 'Dastur yangilangan').waitFor()
  // The old page can no longer write to the newer database, so the status must ask for a reload
  // instead of claiming a save.
  await page.fill(paper, 'Keyin yozilgan')
  await status(page, 'Saqlashda xato: sahifani qayta yuklang')
})

test('a file that finds no room says so, whoever opened it', async () => {
  const page = await suite.editor('?new=1')
  await fillDisk(page)
  await page.evaluate(() => {
    // Not awaited, since the test is only after the notice, and the import may not settle while
    // that is shown.
    void window.kit.importAndOpen({ name: 'xat.txt', data: new TextEncoder().encode('Salom') })
  })
  await notice(page, 'Qurilmada joy qolmagan').waitFor()
})
