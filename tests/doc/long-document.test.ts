// While someone types in a long document, text far from the window is invisible. Nothing that follows may miss it.
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { startSuite } from '../suite'

const suite = startSuite()

/** Types a letter into the first of 400 paragraphs; those near the end can't be seen now. */
async function typeAtTop(): Promise<Page> {
  const page = await suite.open('doc.html')
  await page.evaluate(() => {
    const editor = document.querySelector<HTMLElement>('#editor') as HTMLElement
    editor.innerHTML = '<p>bir ikki uch<br>toʻrt besh olti</p>'.repeat(400)
    editor.dispatchEvent(new InputEvent('input', { bubbles: true }))
  })
  // The eleventh page mark shows that the text has been divided into pages. It only has to be
  // attached, since it may lie far outside the window.
  await page.locator('.pm').nth(10).waitFor({ state: 'attached' })
  await page.locator('#editor p').first().click()
  await page.keyboard.type('a')
  await page.keyboard.press('Enter')
  // Checked here because otherwise the tests below could pass without anything ever having been
  // hidden.
  expect(await farIsVisible(page)).toBe(false)
  return page
}

/**
 * Looks at the ninth paragraph from the end. By default `checkVisibility` ignores the CSS property
 * `visibility`, so it has to be asked for. A missing paragraph gives undefined, which passes for
 * neither true nor false.
 */
const farIsVisible = (page: Page) =>
  page.evaluate(() =>
    document.querySelector('#editor > p:nth-last-child(9)')?.checkVisibility({ visibilityProperty: true }),
  )

test.each<[after: string, act: (page: Page) => Promise<unknown>]>([
  ['scrolling', page => page.evaluate(() => document.querySelector('#docArea')?.scrollBy(0, 9000))],
  [
    'a selection that reaches it',
    page =>
      page.evaluate(() => getSelection()?.selectAllChildren(document.querySelector('#editor') as Element)),
  ],
  ['a pause', page => page.waitForTimeout(4000)],
])('it is back after %s', async (_after, act) => {
  const page = await typeAtTop()
  await act(page)
  await expect.poll(() => farIsVisible(page)).toBe(true)
})

test('the end is reached and typed in, and all is selected and counted', async () => {
  const page = await typeAtTop()
  await page.keyboard.press('Control+End')
  await page.keyboard.type(' yetti')
  // A `<br>` adds nothing to `textContent`, hence "uchtoʻrt" in one piece.
  expect(await page.locator('#editor > p').last().textContent()).toBe('bir ikki uchtoʻrt besh olti yetti')
  await page.keyboard.press('Control+A')
  // 400 paragraphs of 6 words make 2400, and "yetti" is one more. The "a" typed at the top joins a
  // word and adds none.
  await expect.poll(() => page.locator('#stWords').textContent()).toBe('2401 / 2401 soʻz')
})

test('typing goes on behind a suggested word, which comes without a key', async () => {
  const page = await typeAtTop()
  await page.keyboard.press('Control+End')
  // `Input.insertText` puts text in without key events, as a keyboard with suggestions does. Code
  // that only listens for keys would not notice it.
  const keyboard = await page.context().newCDPSession(page)
  await keyboard.send('Input.insertText', { text: ' yetti' })
  await page.keyboard.type(' sak')
  await keyboard.send('Input.insertText', { text: 'kiz' })
  await page.keyboard.type('!')
  expect(await page.locator('#editor > p').last().textContent()).toBe(
    'bir ikki uchtoʻrt besh olti yetti sakkiz!',
  )
})
