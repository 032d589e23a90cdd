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

test('the touch view sets the first zoom, and hears when the document stands', async () => {
  const page = await suite.open('doc.html', {
    before: () => {
      let view: Record<string, unknown>
      Object.defineProperty(window, 'KelvaraDocView', {
        get: () => view,
        set: hooks => {
          view = Object.assign(hooks, { initialZoom: () => 0.4 })
        },
      })
      document.addEventListener('kelvara:docready', () => {
        const { ready, zoom, editor } = view as { ready: boolean; zoom: number; editor: HTMLElement }
        document.title = `${ready} ${zoom} ${editor.childElementCount}`
      })
    },
  })
  await expect.poll(() => page.title()).toBe('true 0.4 1')
})
