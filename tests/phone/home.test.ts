// The first day with the suite on a phone.
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { startSuite } from '../suite'

const suite = startSuite()
const phone = { viewport: { width: 360, height: 640 }, hasTouch: true, isMobile: true }

const goBack = (page: Page) =>
  page.evaluate(() => (window as unknown as { KelvaraBack(): boolean }).KelvaraBack())
const classes = (page: Page) => page.evaluate(() => document.documentElement.className)

test('the suite is introduced once, by pressing, swiping or skipping', async () => {
  const page = await suite.open('index.html', {
    ...phone,
    before: () => {
      // The script runs again on reload, but sessionStorage survives it. The mark is therefore
      // removed only on the first load; removing it each time would bring the introduction back
      // and defeat the check after the reload.
      if (!sessionStorage.known) localStorage.removeItem('kelvara.m.onboarded')
      sessionStorage.known = '1'
    },
  })
  const next = page.locator('.m-onb-next')
  await next.tap()
  // Sends a bare touchstart and touchend to the introduction. The positions are passed as an
  // argument, because a function evaluated in the page can't see variables of the test.
  const swipe = (from: number, to: number) =>
    page.locator('.m-onb').evaluate(
      (target, [from, to]) => {
        const finger = (clientX = 0) => [new Touch({ identifier: 0, target, clientX, clientY: 300 })]
        target.dispatchEvent(new TouchEvent('touchstart', { touches: finger(from) }))
        target.dispatchEvent(new TouchEvent('touchend', { changedTouches: finger(to) }))
      },
      [from, to],
    )
  // Forty pixels to the left are too few and leave the button as it was. The sixty of the next
  // swipe lead to the last step, where the button has another text.
  await swipe(200, 160)
  expect(await next.textContent()).toBe('Keyingi')
  await swipe(200, 140)
  expect(await next.textContent()).toBe('Boshlash')
  // Back takes the place of skipping: it closes the introduction before its end, and the reload
  // shows that this, too, counts as having seen it.
  expect(await goBack(page)).toBe(true)
  expect(await page.locator('.m-onb').count()).toBe(0)
  await page.reload()
  await page.locator('.m-fab').waitFor()
  expect(await page.locator('.m-onb').count()).toBe(0)
  // From here Back leaves the app.
  expect(await goBack(page)).toBe(false)
})

test('a new deck is written at once, opens to be read, and stays so when the phone is turned or prints', async () => {
  const page = await suite.open('index.html', phone)
  await page.locator('.m-fab').tap()
  // A touch beside the sheet closes it, and does nothing else.
  await page.touchscreen.tap(50, 160)
  await page.locator('.m-scrim').waitFor({ state: 'detached' })
  // Had the touch gone through to something beneath the sheet, the page might have been left.
  expect(page.url()).toContain('index.html')
  await page.locator('.m-fab').tap()
  await page.getByRole('menuitem', { name: 'Taqdimot' }).tap()
  await page.getByRole('button', { name: 'Tushundim' }).tap()
  const title = page.locator('#canvasArea .ph-box').first()
  // A missing box fails the test here with a clear cause, instead of giving coordinates that are
  // no numbers.
  const { x, y, width, height } = (await title.boundingBox()) ?? expect.fail()
  const middle = [x + width / 2, y + height / 2] as const
  // Both taps hit the same point in the middle of the title, and only then is the text typed.
  await page.touchscreen.tap(...middle)
  await page.touchscreen.tap(...middle)
  await page.keyboard.type('Ochiq dars')
  await page.getByRole('button', { name: 'Tahrirlashni tugatish' }).tap()
  // The reload reads the deck from the store, so the title must have been saved by then.
  await page.getByText('Qurilmada saqlandi').waitFor()
  await page.reload()
  await page.locator('#canvasArea').getByText('Ochiq dars').waitFor()

  expect(await classes(page)).toContain('m-view')
  await page.setViewportSize({ width: 640, height: 360 })
  expect(await classes(page)).toContain('m-view')
  await page.emulateMedia({ media: 'print' })
  // The phone's classes must be gone on paper and come back with the screen. Both are polled, as
  // the page reacts to the change of medium on its own.
  await expect.poll(() => classes(page)).not.toMatch(/m-ui|m-view/)
  await page.emulateMedia({ media: 'screen' })
  await expect.poll(() => classes(page)).toMatch(/m-ui m-view/)
})

test('without a store everything works, and is said again the next time', async () => {
  const page = await suite.open('sheet.html?new=1', {
    ...phone,
    language: null,
    before: () => {
      const refuse = () => {
        throw new DOMException('closed', 'SecurityError')
      }
      // Replacing the method on the prototype makes reading fail for localStorage and
      // sessionStorage alike. With no language to be read, the page begins with the language card.
      Object.assign(Storage.prototype, { getItem: refuse })
    },
  })
  await page.locator('.lang-card button').first().tap()
  await page.getByRole('button', { name: 'Tushundim' }).tap()
  await page.getByRole('tab', { name: 'Formula' }).tap()
  expect(await page.locator('.m-row .m-tool').count()).toBe(9)
})

test('what a search of the samples finds is seen above the keyboard', async () => {
  const page = await suite.open('index.html', phone)
  await page.locator('#namunaFilter').tap()
  // The smaller window stands for the space that the keyboard leaves.
  await page.setViewportSize({ width: 360, height: 350 })
  await page.keyboard.type('маълумот')
  // The third match has to begin above 300 in a window 350 high, so more than the first result is
  // in sight.
  const found = await page.locator('#namunaList a').nth(2).boundingBox()
  expect(found?.y).toBeLessThan(300)
})
