// The word processor without a mouse: Tab belongs to the document, so another key leads out of it.
import { expect, test } from 'vitest'
import { startSuite } from '../suite'

const suite = startSuite()

test('F6 goes from the text to the bars, Escape back to the caret', async () => {
  const page = await suite.open('doc.html')
  await page.click('#editor')
  await page.keyboard.type('ab')
  await page.keyboard.press('ArrowLeft')
  await page.keyboard.press('F6')
  expect(await page.evaluate(() => document.activeElement?.closest('.tabs') !== null)).toBe(true)
  await page.keyboard.press('Escape')
  await page.keyboard.type('-')
  expect(await page.textContent('#editor')).toBe('a-b')
})
