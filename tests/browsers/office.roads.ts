// Sheets and slides beyond the first steps, the same in every browser.
import { expect, test } from 'vitest'
import { inEachBrowser } from './roads'

/** What the first column shows, up to its first empty cell. */
const firstColumn = () =>
  [...document.querySelectorAll('#grid tr[data-r] [data-c="0"]')]
    .map(cell => cell.textContent)
    .join(' ')
    .trim()

inEachBrowser(page => {
  const openBook = async () => {
    await page.open('sheet.html?new=1')
    await page.until(() => document.querySelector('#grid [data-c]'))
  }

  test('cells are added up, filled down, copied into another workbook and filtered', async () => {
    await openBook()
    // Enter moves down, so the heading and the numbers fill A1 to A3 and the sum lands in A4: 2 +
    // 4 = 6, the heading left out.
    for (const text of ['Soni', '2', '4']) {
      await page.type(text)
      await page.press('Enter')
    }
    await page.click('[data-cmd="autoSum"]')
    await page.press('Enter')
    await expect.poll(() => page.run(firstColumn)).toBe('Soni 2 4 6')
    // From A5 two steps up lead to A3, and Shift+ArrowUp adds A2. The selected 2 and 4 set the
    // step of the series.
    await page.press('ArrowUp', 'ArrowUp', 'Shift+ArrowUp')
    // The pull reaches three rows further, to 6, 8 and 10; the 6 of the series takes the place of
    // the sum.
    await page.drag('#fillHandle', 0, 62)
    await expect.poll(() => page.run(firstColumn)).toBe('Soni 2 4 6 8 10')
    await page.press('Control+c')
    // The copy has to outlive its page: the new workbook gets it from the clipboard, without
    // "Soni", which was not selected.
    await openBook()
    await page.press('Control+v')
    await expect.poll(() => page.run(firstColumn)).toBe('2 4 6 8 10')
    await page.press('Control+Shift+l')
    await page.until(() => document.querySelector('.fbtn'))
  })

  test('a table on a slide takes text, and the show opens a second window for the audience', async () => {
    await page.open('slides.html?new=1')
    // The desk must no longer be inert, or presses on it would have no effect.
    await page.until(() => document.querySelector('.slides-desk:not([inert]) .thumb'))
    await page.click('[data-tab="insert"]')
    await page.click('[data-cmd="tableMenu"]')
    await page.click('.tgrid button:nth-child(12)')
    await page.click('#stage .el table td', { times: 2 })
    await page.type('a')
    await page.press('Tab')
    await page.type('b')
    await page.press('Escape')
    // Four cells joined by commas: "a", "b" and two empty ones give "a,b,,".
    const table = () => [...document.querySelectorAll('#stage table td')].map(cell => cell.textContent).join()
    expect(await page.run(table)).toBe('a,b,,')
    await page.run(() => {
      // Pretends that a second screen is connected, which a test machine need not have.
      Object.defineProperty(Screen.prototype, 'isExtended', { get: () => true })
      const open = window.open.bind(window)
      // A window can't be handed out of the page as JSON, so it is kept on the first window for
      // later calls to look into.
      window.open = (...place) => {
        const second = open(...place)
        Object.assign(window, { second })
        return second
      }
    })
    await page.press('Escape', 'Escape', 'Alt+F5')
    await page.until(() =>
      (window as unknown as { second?: Window }).second?.document.querySelector('.show-stage table'),
    )
    await page.run(() => (window as unknown as { second?: Window }).second?.close())
  })
})
