// What a new user meets first, on the built pages: from a web server and opened straight from the disk.
import { join } from 'node:path'
import { pathToFileURL } from 'node:url'
import { expect, test } from 'vitest'
import { distFolder, startSuite } from './suite'

const suite = startSuite()

test.each([
  ['a web server', () => suite.address('index.html')],
  ['the disk', () => pathToFileURL(join(distFolder, 'index.html')).href],
])('from %s the choice of a language loads the page in it, for good', async (_, address) => {
  const page = await suite.open(address(), { language: null })
  await page.getByRole('dialog').waitFor()
  await Promise.all([page.waitForNavigation(), page.getByRole('button', { name: 'Русский' }).click()])
  const state = () =>
    page.evaluate(() => [
      document.documentElement.lang,
      document.querySelectorAll('.lang-pick, .boot').length,
    ])
  expect(await state()).toEqual(['ru', 0])
  await page.reload()
  expect(await state()).toEqual(['ru', 0])
})
