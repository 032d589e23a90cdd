// The word processor on a phone: the page and what is needed most are seen without scrolling sideways.
import { expect, test } from 'vitest'
import { startSuite } from '../suite'

const suite = startSuite()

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
