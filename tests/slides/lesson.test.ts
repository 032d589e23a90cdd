// A deck from the home screen to the stored document, as a teacher makes it.
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { startSuite } from '../suite'

const suite = startSuite()

/** A place of the slide, as parts of its width and height. */
async function dblclickSlide(page: Page, x: number, y: number) {
  // Fractions keep the callers independent of the zoom: 0.5 and 0.45 on a slide 800 by 450 pixels
  // in size land 400 to the right and 202.5 down from its corner. The box is null when the slide
  // isn't visible.
  const box = await page.locator('#stage .slide').boundingBox()
  if (!box) throw new Error('There is no slide')
  await page.mouse.dblclick(box.x + x * box.width, box.y + y * box.height)
}
const texts = (page: Page) => page.locator('#stage .el').evaluateAll(els => els.map(el => el.textContent))

test('what is typed into a new deck is there when it is opened again', async () => {
  const page = await suite.open('index.html')
  await page.click('#newSlides')
  await dblclickSlide(page, 0.5, 0.45)
  // Typed with a plain apostrophe on purpose of the check below, which expects the Uzbek letter oʻ
  // with its own sign.
  await page.keyboard.type("Buyuk ipak yo'li")
  await page.keyboard.press('Control+m')
  await dblclickSlide(page, 0.3, 0.12)
  await page.keyboard.type('Dars maqsadlari')
  await page.locator('#notes').fill('Xarita kerak')
  await page.fill('#docName', 'Ipak yoʻli')
  await page.keyboard.press('Enter')
  await page.waitForURL(/id=/)
  // The id in the address comes with the document, but the last edits may still be on their way.
  // Leaving before the state is ok could open a stored copy without them.
  await page.waitForSelector('#saveStatus[data-state=ok]')

  await page.goto(suite.address('index.html'))
  await page.getByText('Ipak yoʻli').first().click()
  await page.waitForSelector('#stage .el')
  expect(await texts(page)).toContainEqual('Buyuk ipak yoʻli')
  expect(await page.locator('.thumb').count()).toBe(2)
  // The text and the notes checked next belong to the second slide, while the deck opens on the
  // first.
  await page.keyboard.press('PageDown')
  expect(await texts(page)).toContainEqual('Dars maqsadlari')
  expect(await page.inputValue('#notes')).toBe('Xarita kerak')
})

test('a busy evening: words made bold from the ribbon, a table, a chart, another theme, and all is there tomorrow', async () => {
  const page = await suite.open('slides.html?new=1')
  const use = (command: string) => page.locator(`[data-cmd="${command}"]:visible`).first().click()
  const tab = (name: string) => page.click(`[data-tab="${name}"]`)
  await dblclickSlide(page, 0.5, 0.45)
  await page.keyboard.type('Buyuk ipak yoʻli')
  // Selects just the last word, so bold and the size reach "yoʻli" and not the words before it.
  // End then drops the selection; otherwise the "!" would replace the word.
  await page.keyboard.press('Control+Shift+ArrowLeft')
  await use('bold')
  await page.selectOption('#fontSize', '60')
  await page.keyboard.press('End')
  await page.keyboard.type('!')

  await page.keyboard.press('Control+m')
  await tab('insert')
  await use('tableMenu')
  await page.click('.tgrid button:nth-child(12)')
  // Tab carries the typing from cell to cell in reading order. "Xiva" ends up in the first cell of
  // the third row, which leaves the last cell empty for the click below.
  for (const text of ['Shahar', 'Kun', 'Buxoro']) {
    await page.keyboard.type(text)
    await page.keyboard.press('Tab')
  }
  await page.keyboard.type('15')
  await page.keyboard.press('Tab')
  await page.keyboard.type('Xiva')
  await page.keyboard.press('Escape')
  await page.keyboard.press('Escape')
  // The first click on a cell selects the table; a letter comes to the cell all the same.
  await page.locator('#stage td').last().click()
  await page.keyboard.type('10')
  await use('chart')
  await page.click('.modal .primary')
  await tab('design')
  await page.locator('.theme-tile').nth(1).click()
  const shown = () => page.locator('.thumb').allInnerTexts()
  // Taken after the table, the chart and the theme, so it is the state that the two undo steps
  // must bring back.
  const before = await shown()
  // Moves the focus from the slide to the thumbnails, so that cutting takes the whole slide and
  // not something on it.
  await page.locator('.thumb').first().click()
  await page.keyboard.press('Control+x')
  expect(await shown()).toHaveLength(before.length - 1)
  await page.keyboard.press('Control+v')
  // The pictures of slides are drawn a moment later.
  await expect.poll(async () => (await shown()).join()).toContain('Buyuk ipak yoʻli!')
  // One step takes back the paste and the other the cut. The comparison is polled because
  // thumbnails are redrawn late.
  for (let step = 0; step < 2; step++) await page.keyboard.press('Control+z')
  await expect.poll(shown).toEqual(before)

  await page.hover('[data-cmd="undo"]')
  expect((await page.getByRole('tooltip').boundingBox())?.height).toBeLessThan(60)
  await page.waitForURL(/id=/)
  await page.waitForSelector('#saveStatus[data-state=ok]')

  await page.reload()
  await page.waitForSelector('#stage .el')
  const bold = page.locator('#stage span', { hasText: 'yoʻli' })
  // The ribbon counts in points and the style in pixels: 60 × 96 / 72 = 80.
  expect(await bold.evaluate(span => [span.style.fontWeight, span.style.fontSize])).toEqual(['700', '80px'])
  await page.keyboard.press('PageDown')
  // `innerText` of a row puts a tab between its cells, so each string is a row of two.
  expect(await page.locator('#stage tr').allInnerTexts()).toEqual(['Shahar\tKun', 'Buxoro\t15', 'Xiva\t10'])
  expect(await page.locator('#stage .chart svg').count()).toBe(1)
  expect(await page.locator('#stTheme').textContent()).toContain('Tun')
})
