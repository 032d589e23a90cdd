// A lesson: effects are chosen, the show runs, and the class sees what the speaker drives.
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { startSuite } from '../suite'

const suite = startSuite()

/** Two slides with a title each; that of the second flies in. */
async function makeDeck(page: Page): Promise<void> {
  // A locator looks the element up anew at each use. After Control+m the same one therefore finds
  // the title of the second slide.
  const title = page.locator('#stage .txt.title').first()
  await page.waitForSelector('.slides-desk:not([inert])')
  await title.dblclick()
  await page.keyboard.type('Suv')
  await page.keyboard.press('Control+m')
  await title.dblclick()
  await page.keyboard.type('Daryo')
  await page.keyboard.press('Escape')
  await page.click('.tabs [data-tab=anim]')
  await page.click('[data-cmd=inFly]')
  // Choosing the effect plays it on the slide, and the callers go on once that is over.
  await page.waitForSelector('.move-preview', { state: 'detached' })
}

/** What can be read on the show of a window. */
const shown = (page: Page) =>
  page.evaluate(() => {
    // Reads the last layer alone, so a slide under it adds nothing. A title still waiting for its
    // effect is in the page but hidden, and reads as an empty string.
    const texts = document.querySelectorAll<HTMLElement>('.show-stage .play-layer:last-child .txt.title > p')
    return [...texts]
      .map(text => (getComputedStyle(text).visibility === 'visible' ? text.textContent : ''))
      .join()
  })
const now = (page: Page, text: string) => expect.poll(() => shown(page)).toBe(text)

test('keys and clickers lead through a show; the editor goes on where it ended', async () => {
  const page = await suite.open('slides.html')
  await makeDeck(page)
  await page.keyboard.press('F5')
  await now(page, 'Suv')
  await page.keyboard.press('PageDown')
  await now(page, '')
  await page.keyboard.press('.')
  // After the "." this press takes no step: had it done so, "Daryo" would show already. The next
  // PageDown brings it in.
  await page.keyboard.press('PageDown')
  await now(page, '')
  await page.keyboard.press('PageDown')
  await now(page, 'Daryo')
  await page.keyboard.press('PageUp')
  await now(page, '')
  await page.keyboard.press('1')
  await page.keyboard.press('Enter')
  await now(page, 'Suv')
  // Neither Control+p nor the first Escape ends the show; the second Escape does.
  await page.keyboard.press('Control+p')
  await page.keyboard.press('Escape')
  await now(page, 'Suv')
  await page.keyboard.press('Escape')
  expect(await page.locator('.show').count()).toBe(0)
  // The deck was left on its second slide before F5, so the first one here comes from where the
  // show ended.
  expect(await page.textContent('#stSlide')).toBe('1-slayd, jami 2')
})

/** Three seconds of silence. */
function sound(): Buffer {
  // A WAV header of 44 bytes, then 24,000 samples at 8000 a second. Silence is 128 in unsigned
  // 8-bit sound, not 0.
  const data = Buffer.alloc(44 + 24_000, 128)
  data.write('RIFF....WAVEfmt ')
  // The size at 4 leaves out the first eight bytes of the file: 44 + 24,000 - 8 = 24,036. It
  // overwrites the dots.
  for (const [at, value] of [
    [4, 24_036],
    [16, 16],
    [24, 8000],
    [28, 8000],
    [40, 24_000],
  ] as const)
    data.writeUInt32LE(value, at)
  for (const [at, value] of [
    [20, 1],
    [22, 1],
    [32, 1],
    [34, 8],
  ] as const)
    data.writeUInt16LE(value, at)
  data.write('data', 36)
  return data
}

test('the second screen follows the speaker, however fast the steps come, and asks for its own', async () => {
  const page = await suite.open('slides.html', {
    before: () => Object.defineProperty(Screen.prototype, 'isExtended', { get: () => true }),
  })
  await makeDeck(page)
  await page.click('.tabs [data-tab=insert]')
  // The wait begins before the click, or the event could pass unheard.
  const choosing = page.waitForEvent('filechooser')
  await page.click('[data-cmd=media]')
  await (await choosing).setFiles({ name: 'qoʻngʻiroq.wav', mimeType: 'audio/wav', buffer: sound() })
  await page.waitForSelector('#stage .audio')
  // The sound stays on the second slide; the show is to start from the first.
  await page.locator('.thumb').first().click()
  const [audience] = await Promise.all([page.waitForEvent('popup'), page.keyboard.press('Alt+F5')])
  // Before it is ready
  await page.keyboard.press('b')
  await audience.waitForSelector('.show-blank.black')
  await page.keyboard.press('b')
  await now(audience, 'Suv')
  // The first press leads to the second slide, the next one brings in its title.
  for (let press = 0; press < 2; press++) await page.keyboard.press('ArrowRight')
  await now(audience, 'Daryo')
  await page.click('.show-stage .sign', { position: { x: 5, y: 5 } })
  // The class window plays along muted. An element that has ended counts as paused, so the poll
  // must catch it within the three seconds.
  const plays = () =>
    audience.locator('.show-stage audio').evaluate((one: HTMLAudioElement) => !one.paused && one.muted)
  await expect.poll(plays).toBe(true)
  // Pressed in the class window, yet both windows must step back.
  await audience.keyboard.press('ArrowLeft')
  await now(page, '')
  await now(audience, '')
  const closed = audience.waitForEvent('close')
  await page.keyboard.press('Escape')
  await closed
})
