// The bars of the editors on a phone: every tool is there, has its name in the language of the interface, and works.
import { expect, test } from 'vitest'
import { startSuite } from '../suite'

const suite = startSuite()
const phone = { viewport: { width: 360, height: 640 }, hasTouch: true, isMobile: true }

test.each([
  ['doc', 'uz', [12, 12, 14, 7, 2, 3, 4, 3]],
  ['sheet', 'ru', [13, 7, 9, 4, 6, 6, 8, 2, 3, 4]],
  ['slides', 'en', [12, 2, 3, 4, 7, 8, 21, 13, 7]],
] as const)('no tool of %s is dead or without a text in %s', async (kind, language, counts) => {
  const untranslated: string[] = []
  const page = await suite.open('index.html', { ...phone, language })
  page.on('console', message => message.text().startsWith('No ') && untranslated.push(message.text()))
  await page.goto(suite.address(`${kind}.html?new=1`))
  const categories = page.locator('.m-cats button')
  await categories.first().waitFor()
  const found: number[] = []
  for (const category of await categories.all()) {
    await category.tap()
    const names = await page.locator('.m-row .m-name').allTextContents()
    expect(names.filter(name => !name.trim())).toEqual([])
    expect(await page.locator('.m-row .m-face:empty, .m-row .ico:empty').count()).toBe(0)
    found.push(names.length)
  }
  expect(found).toEqual(counts)
  expect(untranslated).toEqual([])
})
