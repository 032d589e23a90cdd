// The web build without a connection: a small site stands for it.
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import type { Page } from 'playwright-core'
import { afterAll, expect, test } from 'vitest'
import { writeOffline } from '../tools/write-offline.js'
import { startSuite } from './suite'

/**
 * Writes a tiny site to a temporary folder, has `writeOffline` prepare it, and follows a service
 * worker through two releases. The first release is written before the suite starts on the folder,
 * and the second goes over it while a page is open. The page title tells which release was served.
 */
const folder = mkdtempSync(join(tmpdir(), 'kelvara-site-'))
afterAll(() => rmSync(folder, { recursive: true }))

/**
 * The version stands only in `a.js`, so a title of `Ikki` proves that the script came from the new
 * release too, not just the page.
 */
function release(version: string): void {
  writeFileSync(join(folder, 'index.html'), `<link rel="icon" href="data:,"><script src="a.js"></script>`)
  writeFileSync(join(folder, 'a.js'), `document.title = '${version}'`)
  writeOffline(folder)
}
release('Bir')
const suite = startSuite(folder)

/**
 * On a second call `register` gives back the same registration, so `update` is what looks for a
 * new worker. The loop ends once nothing is installing: a new worker is then active or waiting for
 * its turn.
 */
const registered = (page: Page) =>
  page.evaluate(async () => {
    const registration = await navigator.serviceWorker.register('offline.js')
    await navigator.serviceWorker.ready
    await registration.update()
    while (registration.installing) await new Promise(resolve => setTimeout(resolve, 50))
  })

test('pages open without a connection, and a new version comes once none of the old one is open', async () => {
  const page = await suite.open('')
  const context = page.context()
  await registered(page)
  await context.setOffline(true)
  await page.goto(suite.address('index.html?id=1'))
  expect(await page.title()).toBe('Bir')

  await context.setOffline(false)
  release('Ikki')
  await registered(page)
  // A reload doesn't let the waiting worker in, as the page remains under the old one.
  await page.reload()
  expect(await page.title()).toBe('Bir')
  await page.close()
  // The new worker takes over some time after the last page closes, hence the polling. Each try
  // closes its own page, which would otherwise keep the old worker in use.
  await expect
    .poll(async () => {
      const next = await context.newPage()
      await next.goto(suite.address(''))
      const title = await next.title()
      await next.close()
      return title
    })
    .toBe('Ikki')
})
