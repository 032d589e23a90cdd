// Pages that stand already, after the connection has gone.
import type { BrowserContext, Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { startSuite } from '../suite'

/**
 * Cuts the network after a page has loaded and checks that saving and dialogs still work, because
 * the scripts they need were fetched while the page was idle. The order matters: hasCome() must
 * see the script among the loaded resources before setOffline(). The last test blocks such a
 * script instead and expects a message, then success on a second try.
 */
const suite = startSuite()

/**
 * Without the save picker the file comes as a download, which the test can catch.
 */
const today = () => Object.assign(window, { showSaveFilePicker: undefined })
/** Browsers of 2022 pack nothing by themselves. */
const ofOldBrowsers = () =>
  Object.assign(window, { showSaveFilePicker: undefined, CompressionStream: undefined })

/** What the page loads in its first quiet moments. */
const hasCome = (page: Page, script: string) =>
  page.waitForFunction(
    script => performance.getEntriesByType('resource').some(({ name }) => name.includes(script)),
    script,
  )

test.each([
  ['doc', 'docx', '-formats', today],
  ['slides', 'pptx', '-formats', today],
  ['doc', 'docx', 'deflate-in-code', ofOldBrowsers],
])('%s.html saves a file (%s) all the same once it has %s', async (name, ext, script, before) => {
  const page = await suite.open(`${name}.html`, { before, expected: /ERR_INTERNET_DISCONNECTED/ })
  await hasCome(page, script)
  await page.context().setOffline(true)
  // Listening starts before the key press, so that a quick download isn't missed.
  const download = page.waitForEvent('download')
  await page.keyboard.press('Control+s')
  expect((await download).suggestedFilename()).toContain(`.${ext}`)
})

/**
 * void drops the command's result, so evaluate() doesn't wait for the dialog.
 */
const openAbout = (page: Page) => page.evaluate(`void KelvaraCommands.run('about')`)

test('a dialog that comes on need opens all the same once the page was quiet', async () => {
  // Its pictures come from the server.
  const page = await suite.open('doc.html', { expected: /ERR_INTERNET_DISCONNECTED/ })
  await hasCome(page, 'doc-later')
  await page.context().setOffline(true)
  await openAbout(page)
  await page.locator('.modal .about').waitFor()
})

test('one that can’t come says so, and comes with the next press', async () => {
  const script = '**/doc-later.js'
  const prepare = (context: BrowserContext) => context.route(script, route => route.abort())
  const page = await suite.open('doc.html', { prepare, expected: /ERR_FAILED|Dasturning bu qismini/ })
  await openAbout(page)
  await page.getByText('Dasturning bu qismini yuklab boʻlmadi').waitFor()
  // The page isn't reloaded, so the second press succeeds only if the failed load wasn't kept as
  // final.
  await page.context().unroute(script)
  await openAbout(page)
  await page.locator('.modal .about').waitFor()
})
