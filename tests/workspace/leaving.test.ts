// Every way out of an editor saves first, and none of them is taken for a crash.
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { desktopShell } from '../stand-ins/shells'
import { slowDisk } from '../stand-ins/slow-disk'
import { crash, ready, sibling, startEditorSuite, status } from './editor-suite'

const suite = startEditorSuite()
const paper = '#paper'
/**
 * Counting doesn't wait for the banner, so callers let the document finish loading first.
 */
const recovery = (page: Page) => page.locator('#recoveryBanner').count()

/**
 * Takes the first record of the list, so a test with two documents relies on the order of list().
 * With an empty store both fields are undefined.
 */
async function stored(page: Page): Promise<{ html?: string; open?: boolean }> {
  const record = await page.evaluate(async () => {
    const [item] = await window.kit.Store.list()
    return item && window.kit.Store.get(item.id, 'doc')
  })
  return { html: record?.html, open: record?.session?.open }
}

test('closing a tab right after typing warns; staying and typing on is guarded again', async () => {
  const page = await suite.editor('?new=1')
  // Key presses count as user activation, without which a browser may show no question on leaving.
  await page.locator(paper).pressSequentially('Birinchi')
  const asked = new Promise<string>(resolve =>
    page.once('dialog', async dialog => {
      // Dismissing means staying on the page, which the second half of the test needs.
      await dialog.dismiss()
      resolve(dialog.type())
    }),
  )
  // By default close() skips the beforeunload handlers; with this option it runs them and doesn't
  // wait for the page to be gone.
  await page.close({ runBeforeUnload: true })
  expect(await asked).toBe('beforeunload')
  await status(page, 'Qurilmada saqlandi')
  // The attempt to leave has already marked the session as closed, although the page is still
  // there.
  expect(await stored(page)).toEqual({ html: 'Birinchi', open: false })

  // Typing on must mark the session as open again. If it stayed closed, the crash below would pass
  // for a normal exit and no recovery banner would appear.
  await page.locator(paper).pressSequentially(' va ikkinchi')
  await status(page, 'Qurilmada saqlandi')
  const address = page.url()
  await crash(page)
  const reopened = await sibling(page, address)
  await ready(reopened)
  expect(await reopened.inputValue(paper)).toBe('Birinchi va ikkinchi')
  expect(await recovery(reopened)).toBe(1)
})

test.each([
  ['a reload', (page: Page) => page.reload()],
  [
    'another interface language',
    async (page: Page) => {
      // The wait for the navigation starts first, and void keeps evaluate from waiting for a
      // promise in a page that is about to go away.
      await Promise.all([page.waitForNavigation(), page.evaluate(() => void window.kit.chooseLanguage('ru'))])
    },
  ],
])('%s keeps what was just typed and is no crash', async (_title, leave) => {
  // The test's own context would put the language back before each load.
  const page = await suite.editor('?new=1', {
    language: null,
    // Runs before each load, so it sets the language only if none is stored. A plain assignment
    // would undo the change to 'ru'.
    before: () => (localStorage['kelvara.lang'] ??= 'uz'),
  })
  await page.fill(paper, 'Bir')
  await status(page, 'Qurilmada saqlandi')
  // 'Bir' is stored by now, but nobody waits for 'Ikki'. It can survive only if leaving itself
  // saves it.
  await page.fill(paper, 'Ikki')
  page.on('dialog', dialog => dialog.accept())
  await leave(page)
  await ready(page)
  expect(await page.inputValue(paper)).toBe('Ikki')
  expect(await recovery(page)).toBe(0)
})

test('what was typed while an earlier write was still on its way is kept as well', async () => {
  const page = await suite.editor('?new=1', { before: slowDisk })
  await page.fill(paper, 'Bir')
  // Gives autosave time to begin writing 'Bir' to the slowed disk, so that the next edit falls
  // into a write that is still under way.
  await page.waitForTimeout(600)
  await page.fill(paper, 'Bir, ikki')
  page.on('dialog', dialog => dialog.accept())
  await page.reload()
  await ready(page)
  expect(await page.inputValue(paper)).toBe('Bir, ikki')
})

test.each([
  ['the way home', /index/, (page: Page) => page.click('.titlebar .home')],
  [
    'a recent file',
    /id=eski/,
    async (page: Page) => {
      // A second document has to exist before the File menu opens, or there would be no recent
      // file to click.
      await page.evaluate(() => window.kit.Store.put({ id: 'eski', type: 'doc', name: 'Eski xat' }))
      await page.evaluate(() => window.kit.showFileMenu())
      await page.click('text=Eski xat')
    },
  ],
])('%s saves the record, the file and a version first', async (_title, address, leave) => {
  const shell = desktopShell()
  // The picture in the File menu belongs to the suite.
  const page = await suite.editor('?new=1', { prepare: shell.install, expected: /404/ })
  // Gives the document a file of its own first, so that leaving has a file to write as well as a
  // record.
  await page.evaluate(() => window.kit.save())
  await page.fill(paper, 'Uyga')
  await leave(page)
  await page.waitForURL(address)
  // The suite writes the same editor page under doc.html and index.html, which is why the kit can
  // be used after the way home too.
  await ready(page)
  expect(await stored(page)).toEqual({ html: 'Uyga', open: false })
  expect([...shell.files.values()].map(String)).toEqual(['Uyga'])
  const versions = await page.evaluate(async () =>
    window.kit.Store.listVersions((await window.kit.Store.list())[0]?.id ?? ''),
  )
  // Exactly one version is expected, as the length of the array counts too. The label comes from
  // the word count: 'Uyga' is one word.
  expect(versions).toMatchObject([{ reason: 'Yopilganda', label: '1 soʻz' }])
})

test('a desktop window closes once all is saved, even when its disk hangs', async () => {
  const shell = desktopShell()
  const page = await suite.editor('?new=1', { prepare: shell.install })
  await page.evaluate(() => window.kit.save())
  await page.fill(paper, 'Oxirgi')
  // Silent only after the first save, so the document already has a file and closing has to deal
  // with a write that gets no answer.
  shell.mood = 'silent'
  // The browser's own closing is turned down, so that the window can end only through the shell,
  // which counts the requests in closings.
  page.on('dialog', dialog => dialog.dismiss())
  const start = Date.now()
  await page.close({ runBeforeUnload: true })
  await page.waitForSelector('.saving-layer')
  await expect.poll(() => shell.closings, { timeout: 9000 }).toBeGreaterThan(0)
  expect(Date.now() - start).toBeLessThan(9000)
  // index.html carries no id, so this window loads no record and leaves the session mark as it
  // finds it.
  const other = await sibling(page, suite.address('index.html'))
  expect(await stored(other)).toEqual({ html: 'Oxirgi', open: false })
})
