// The bars of the editors on a phone: every tool is there, has its name in the language of the interface, and works.
import { expect, test } from 'vitest'
import { drop, pdf } from '../pdf/files'
import { startSuite } from '../suite'

const suite = startSuite()
const phone = { viewport: { width: 360, height: 640 }, hasTouch: true, isMobile: true }

/** Names that are wider than their button or take a third line. */
const cutNames = (names: Element[]) =>
  names
    .filter(name => {
      // Runs inside the page. A name from 10 to 75 in a button from 12 to 72 is reported, as it
      // sticks out on both sides; a name without a parent is reported as well.
      const [text, button] = [name.getBoundingClientRect(), name.parentElement?.getBoundingClientRect()]
      return !button || text.left < button.left || text.right > button.right || text.height > 30
    })
    .map(name => name.textContent)

// Each row gives an editor, a language and the number of tools in each category, in the order of
// the bar: the document editor has eight categories, the first with 12 tools. A tool that is
// added, lost or moved to another category changes these numbers, which then have to be updated
// here.
test.each([
  ['doc', 'uz', [12, 12, 14, 7, 2, 3, 4, 3]],
  ['sheet', 'ru', [13, 7, 9, 4, 6, 6, 8, 2, 3, 4]],
  ['slides', 'en', [14, 21, 8, 13, 7, 4, 7, 2, 3]],
] as const)('no tool of %s is dead or without a text in %s', async (kind, language, counts) => {
  const untranslated: string[] = []
  const page = await suite.open('index.html', { ...phone, language })
  // The listener is set on the start page, before the editor is opened, so that messages logged
  // while the editor loads are caught as well. Those that start with "No " are gathered and have
  // to be none at the end.
  page.on('console', message => message.text().startsWith('No ') && untranslated.push(message.text()))
  await page.goto(suite.address(`${kind}.html?new=1`))
  const categories = page.locator('.m-cats button')
  // all() doesn't wait for elements, so the first category must be there before the list is taken.
  await categories.first().waitFor()
  const found: number[] = []
  for (const category of await categories.all()) {
    await category.tap()
    const names = await page.locator('.m-row .m-name').allTextContents()
    expect(names.filter(name => !name.trim())).toEqual([])
    expect(await page.locator('.m-row .m-name').evaluateAll(cutNames)).toEqual([])
    // An icon element without content is a picture that was not found.
    expect(await page.locator('.m-row .m-face:empty, .m-row .ico:empty').count()).toBe(0)
    found.push(names.length)
  }
  expect(found).toEqual(counts)
  expect(untranslated).toEqual([])
})

test('a form and a workbook that are only read offer nothing that changes them', async () => {
  const page = await suite.open('index.html', phone)
  await drop(page, await pdf(['Ariza'], 'ism'), 'ariza.pdf')
  const field = page.locator('.annotationLayer input')
  await field.waitFor()
  // Two quick taps on one place zoom while one reads.
  const touch = async (x: number) => {
    const box = await field.boundingBox()
    if (box) await page.touchscreen.tap(box.x + x, box.y + box.height / 2)
    await page.keyboard.type('!')
    return field.inputValue()
  }
  // While reading, the typed mark doesn't arrive and the old value stays.
  expect(await touch(60)).toBe('Eski')
  await page.getByRole('button', { name: 'Tahrirlash', exact: true }).tap()
  await page.getByText('Bu PDFʼda toʻldiriladigan maydonlar bor (1 ta)').waitFor()
  // Another place than the 60 before, so that this tap can't pair with the earlier one as a double
  // tap.
  expect(await touch(180)).toContain('!')
  // Two quick taps in a field are meant for its text, and don't zoom the page.
  const { width } = (await field.boundingBox()) ?? {}
  // Repeats the tap at the place of the last one. A zoom would change the width of the field,
  // which must equal the one measured just before.
  await touch(180)
  expect(await field.boundingBox()).toMatchObject({ width })

  await page.goto(suite.address('sheet.html?new=1'))
  // Counts how many of three known entries the menu offers. Escape closes the menu again, so that
  // the next call starts from the same state.
  const rows = async () => {
    await page.getByRole('button', { name: 'Yana', exact: true }).tap()
    const names = await page.getByRole('menuitem').allTextContents()
    await page.keyboard.press('Escape')
    return names.filter(name => /Yangi varaq|Sahifa sozlamalari|Topish/.test(name)).length
  }
  expect(await rows()).toBe(3)
  await page.getByRole('button', { name: 'Tahrirlashni tugatish' }).tap()
  // Of the three entries one is left once editing has ended.
  expect(await rows()).toBe(1)
})

test('held sideways beside the keyboard, a phone shows the cell that one writes in', async () => {
  const page = await suite.open('sheet.html?new=1', { ...phone, viewport: { width: 640, height: 360 } })
  const cell = page.locator('#grid tr[data-r="2"] td[data-c="0"]')
  // The first tap chooses the cell and the second opens it for writing; the two words only name
  // the rounds.
  for (const _ of ['chosen', 'written in']) await cell.tap()
  await page.keyboard.type('12')
  // The window gives way to the keyboard.
  await page.setViewportSize({ width: 640, height: 165 })
  await expect
    .poll(() =>
      page.locator('#cellEditor').evaluate(field => {
        // Asks which element is on top near the upper and the lower edge of the field. For a field
        // from 60 to 84 it looks at 62 and 82. If a bar covers one of them, or the point is
        // outside the window, the answer is not the field and the poll goes on.
        const { left, top, bottom } = field.getBoundingClientRect()
        return [top, bottom].map(y => document.elementFromPoint(left + 9, y + (y === top ? 2 : -2)) === field)
      }),
    )
    .toEqual([true, true])
})

test('the page stays as wide as the phone when it is turned and when the keyboard comes', async () => {
  const page = await suite.open('doc.html?new=1', { ...phone, viewport: { width: 360, height: 740 } })
  await page.locator('#editor p').tap()
  // First only the height shrinks, as with a keyboard, then the phone is turned.
  for (const [width, height] of [
    [360, 400],
    [740, 360],
  ] as const) {
    await page.setViewportSize({ width, height })
    // Content that sticks out would make the scroll width larger than the window.
    await expect.poll(() => page.evaluate(() => document.documentElement.scrollWidth)).toBe(width)
  }
})

test('a keyboard that lies over a PDF leaves the whole page above it', async () => {
  const page = await suite.open('index.html', phone)
  await drop(page, await pdf(['Ariza'], 'ism'), 'ariza.pdf')
  await page.locator('.annotationLayer input').waitFor()
  const height = await page.evaluate(() => {
    // Here the keyboard covers the page without resizing the window, so only the visual viewport
    // reports less height. The property on the object itself hides the one it inherits.
    Object.defineProperty(visualViewport, 'height', { get: () => 300 })
    // Listeners run before dispatchEvent returns, so the height of the body can be read right
    // after it.
    visualViewport?.dispatchEvent(new Event('resize'))
    return document.body.clientHeight
  })
  expect(height).toBe(300)
})
