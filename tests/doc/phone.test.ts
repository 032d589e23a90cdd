// The word processor on a phone: the page and what is needed most are seen without scrolling sideways.
import { expect, test } from 'vitest'
import { startSuite } from '../suite'

const suite = startSuite()

test('a page fits a phone, with saving and zoom in reach', async () => {
  const page = await suite.open('doc.html', {
    // Its texts are the longest.
    language: 'ru',
    viewport: { width: 360, height: 740 },
    hasTouch: true,
    isMobile: true,
  })
  await page.tap('#editor')
  await page.keyboard.type('Salom')
  for (const selector of ['#editor', '[data-cmd=save]', '#zoomIn']) {
    const box = await page.locator(selector).boundingBox()
    expect((box?.x ?? 0) + (box?.width ?? 999), selector).toBeLessThanOrEqual(360)
  }
  expect(await page.textContent('#editor')).toBe('Salom')
})
