// A letter on a phone: it opens to be read, is changed after one press, and is sent as the same file in every view.
import { unzipSync } from 'fflate'
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { p, wordFile } from '../../src/wordformats/docx/fixture'
import { startSuite } from '../suite'

const suite = startSuite()
const phone = { viewport: { width: 360, height: 640 }, hasTouch: true, isMobile: true }

/**
 * Runs in the page, where the app publishes its Back handler on window. The boolean tells whether
 * Back still had something to close or to end: the tests get true for an open menu, an open panel
 * and running editing.
 */
const goBack = (page: Page) =>
  page.evaluate(() => (window as unknown as { KelvaraBack(): boolean }).KelvaraBack())
/**
 * Gives undefined while there is no #editor yet, which is neither true nor false. After a load it
 * is therefore polled until the page has settled on one of the two.
 */
const isEditable = (page: Page) =>
  page.evaluate(() => document.querySelector<HTMLElement>('#editor')?.isContentEditable)

/** The text of the file that the share sheet gets, as it stands in the package. */
async function send(page: Page): Promise<string> {
  // Taps the menu and its sharing entry as a user would, so it works the same while reading and
  // while editing. Playwright matches names by substring, so the entry's name can stop after its
  // first words.
  await page.getByRole('button', { name: 'Yana' }).tap()
  await page.getByRole('menuitem', { name: 'Yuborish (Telegram' }).tap()
  // Polls until the share stub has left its bytes on window, and deletes them in the same step.
  // Without the delete, a second call would return the bytes of the first file at once.
  const sent = await page.waitForFunction(() => {
    const { sent } = window as unknown as { sent?: number[] }
    delete (window as unknown as { sent?: number[] }).sent
    return sent
  })
  const files = unzipSync(Uint8Array.from((await sent.jsonValue()) ?? []))
  return new TextDecoder().decode(files['word/document.xml'])
}

test('a letter is read, changed, and sent from either view as the same file', async () => {
  // Both sends come after the reload further down, so the stub set up in before has to be in place
  // on the reloaded page too.
  const page = await suite.open('doc.html?tpl=ariza', {
    ...phone,
    before: () => {
      const share = async (_name: string, data: ArrayBuffer) => {
        // Plain numbers pass from the page to the test as JSON; send turns them back into bytes
        // before unzipping.
        Object.assign(window, { sent: [...new Uint8Array(data)] })
        return 'sent'
      }
      Object.assign(window, { mavrenNative: { share } })
    },
  })
  // A new document is there to be written.
  await expect.poll(() => isEditable(page)).toBe(true)
  // The reload has to open the stored document and not start the template afresh. So the test
  // first waits for an id in the address and then for the message that the device has saved it.
  await page.waitForURL(/id=/)
  await page.getByText('Qurilmada saqlandi').waitFor()

  await page.reload()
  await page.locator('.m-edit-fab').waitFor()
  // The same document that was editable when new now opens for reading, until the edit button is
  // tapped.
  await expect.poll(() => isEditable(page)).toBe(false)
  // The whole width of the paper is seen.
  expect(await page.locator('.dm-chip span').allTextContents()).toEqual(['1 / 1', '43%'])
  // Taken while reading. It is the baseline which shows that the typed word was not in the letter
  // before.
  const before = await send(page)

  await page.locator('.m-edit-fab').tap()
  await page.getByRole('button', { name: 'Tushundim' }).tap()
  expect(await isEditable(page)).toBe(true)
  await page.locator('#editor p').last().tap()
  await page.keyboard.type('Salom')
  const changed = await send(page)
  expect(changed).toContain('Salom')
  expect(before).not.toContain('Salom')

  await page.locator('.dm-chip').tap()
  await page.getByRole('menuitemcheckbox', { name: 'Matn ekranga moslashsin' }).tap()
  await page.locator('.dm-chip').tap()
  await page.getByRole('menuitemcheckbox', { name: 'Matn: 150%' }).tap()
  // The menu entries change how the text is laid out on the screen, not the document. Comparing
  // the whole XML as a string catches even a stray attribute or size that the view would leave in
  // the file.
  expect(await send(page)).toBe(changed)
  // Even at 150% the reflowed text has to wrap within the 360 pixels of the window instead of
  // making the area scroll sideways.
  const width = await page.evaluate(() => document.querySelector('#docArea')?.scrollWidth)
  expect(width).toBeLessThanOrEqual(360)

  // Back closes what is open, then ends editing.
  await page.getByRole('button', { name: 'Yana' }).tap()
  // The order matters: one press of Back undoes one layer. Here it takes the menu and leaves
  // editing on; the next one takes the comments, and only the third ends editing.
  expect(await goBack(page)).toBe(true)
  expect(await page.locator('.menu').count()).toBe(0)
  expect(await isEditable(page)).toBe(true)
  // So it does with what a feature has opened.
  await page.getByRole('tab', { name: 'Tekshirish' }).tap()
  await page.getByRole('button', { name: 'Sharhlar', exact: true }).tap()
  await page.locator('#cmtList').waitFor()
  expect(await goBack(page)).toBe(true)
  await page.locator('#cmtList').waitFor({ state: 'hidden' })
  expect(await isEditable(page)).toBe(true)
  expect(await goBack(page)).toBe(true)
  expect(await isEditable(page)).toBe(false)
})

test('who reads the end of a letter still sees it when the phone is turned', async () => {
  const page = await suite.open('doc.html?new=1', phone)
  await page.getByRole('button', { name: 'Tushundim' }).tap()
  await page.locator('#editor p').tap()
  // Thirty new lines and the break after them put the last word far below the first screen, so it
  // can be in sight only if the scroll position is kept.
  for (let line = 0; line < 30; line++) await page.keyboard.press('Enter')
  await page.keyboard.press('Control+Enter')
  await page.keyboard.type('Direktor')
  // The typed text must be stored before the reload, which then shows the letter in its reading
  // view.
  await page.getByText('Qurilmada').waitFor()
  await page.reload()
  await page.locator('.m-edit-fab').waitFor()
  await page.locator('#docArea').evaluate(area => area.scrollTo(0, area.scrollHeight))
  // Gives the page time to take note of the new scroll position before the window changes its
  // size.
  await page.waitForTimeout(300)
  await page.setViewportSize({ width: 640, height: 360 })
  const end = page.getByText('Direktor')
  // A missing box counts as -1, so the poll goes on until the word is drawn. With the next check
  // its top must lie between 56 and 360: 200 passes, 40 or 400 would not.
  await expect.poll(async () => Math.round((await end.boundingBox())?.y ?? -1)).toBeGreaterThan(56)
  expect((await end.boundingBox())?.y).toBeLessThan(360)
  // Held sideways, too, it is only read.
  expect(await page.locator('.m-tools').isVisible()).toBe(false)
})

test('a chosen picture has its own tools, and nothing lies over them', async () => {
  const page = await suite.open('doc.html?new=1', phone)
  await page.getByRole('button', { name: 'Tushundim' }).tap()
  await page.getByRole('tab', { name: 'Qoʻshish' }).tap()
  await page.locator('.m-row').getByRole('button', { name: 'Rasm', exact: true }).tap()
  // Listening starts before the tap that opens the chooser and is awaited only afterwards; an
  // event that fires before anyone listens would be missed.
  const chooser = page.waitForEvent('filechooser')
  await page.getByRole('menuitem', { name: 'Galereyadan tanlash' }).tap()
  // A screenshot of the page serves as the picture, so no image file is needed.
  const buffer = await page.screenshot()
  await (await chooser).setFiles({ name: 'rasm.png', mimeType: 'image/png', buffer })
  await page.locator('#editor img').tap()
  // What belongs to selected text comes a moment later.
  await page.waitForTimeout(500)
  // The tap is a check in itself: Playwright waits until the button would receive it, so a bar
  // lying over the button would make this time out.
  await page.getByRole('button', { name: '50%' }).tap()
  expect(await page.locator('.dm-sel').isVisible()).toBe(false)
})

test('the layout comes and goes with the window, and a narrow window of a desktop is always written in', async () => {
  // Without the phone settings there is no touch, only a window that gets narrow. The document is
  // stored and reloaded first, because on a phone that is what leads to the reading view.
  const page = await suite.open('doc.html?tpl=ariza', { viewport: { width: 1200, height: 800 } })
  await page.waitForURL(/id=/)
  await page.getByText('Qurilmada saqlandi').waitFor()
  await page.reload()
  await page.locator('#autoFileBtn').waitFor({ state: 'attached' })
  const order = () =>
    page.evaluate(() =>
      [...(document.querySelector('.titlebar')?.children ?? [])].map(({ id, className }) => id || className),
    )
  // Remembers the order of the title bar's children. The document name moves into the narrow bar
  // and back, and the comparison at the end shows that it returned to its old place among its
  // neighbours.
  const wide = await order()
  await page.setViewportSize({ width: 700, height: 800 })
  await page.locator('.m-bar #docName').waitFor()
  expect(await page.evaluate(() => document.documentElement.className)).not.toMatch(/m-view|m-editing/)
  await expect.poll(() => isEditable(page)).toBe(true)
  await page.setViewportSize({ width: 1200, height: 800 })
  await page.locator('.titlebar #docName').waitFor()
  expect(await order()).toEqual(wide)
})

test('an order is filled in by thumb: all blanks are in sight, and nothing lies over the next one', async () => {
  const page = await suite.open('doc.html?tpl=buyruq', phone)
  await page.getByRole('button', { name: 'Tushundim' }).tap()
  expect(await page.evaluate(() => document.querySelector('#docArea')?.scrollWidth)).toBe(360)
  await page.locator('#editor p').first().tap()
  // One tap selects the whole blank, so that typing replaces it. The pattern accepts "____" but
  // not "No ____", where other text would be selected with it.
  await expect.poll(() => page.evaluate(() => getSelection()?.toString())).toMatch(/^_+$/)
  // What belongs to selected text comes a moment later.
  await page.waitForTimeout(500)
  expect(await page.locator('.dm-sel').isVisible()).toBe(false)
})

test('a document begun on a phone held sideways has letters one can read when it is held upright', async () => {
  const page = await suite.open('doc.html?new=1', { ...phone, viewport: { width: 740, height: 360 } })
  await page.locator('#editor p').tap()
  await page.keyboard.type('Salom')
  await page.setViewportSize({ width: 360, height: 740 })
  // The bounding box is measured in pixels of the screen, so it includes the scale of the page and
  // tells how large the line really looks.
  const lineHeight = () => page.getByText('Salom').evaluate(line => line.getBoundingClientRect().height)
  await expect.poll(lineHeight).toBeGreaterThan(14)
})

test('a file on paper that lies on its side opens as wide as the screen', async () => {
  const page = await suite.open('index.html', {
    ...phone,
    // Without this function the page has to fall back to an ordinary file input, whose chooser
    // Playwright can catch and answer.
    before: () => Object.assign(window, { showOpenFilePicker: undefined }),
  })
  // WordprocessingML counts in twentieths of a point: 16838 / 20 is about 842 and 11906 / 20 about
  // 595, an A4 sheet on its side.
  const paper = '<w:sectPr><w:pgSz w:w="16838" w:h="11906" w:orient="landscape"/></w:sectPr>'
  const chooser = page.waitForEvent('filechooser')
  await page.locator('.m-open').tap()
  const buffer = Buffer.from(await wordFile(p('Dars jadvali') + paper))
  // The MIME type is left empty, so the page can go only by the name and the content.
  await (await chooser).setFiles({ name: 'jadval.docx', mimeType: '', buffer })
  await page.getByText('Dars jadvali').waitFor()
  const box = await page.locator('#editor').boundingBox()
  // The right edge is x plus width: a paper at 8 that is 344 wide ends at 352 and fits into 360.
  expect((box?.x ?? 0) + (box?.width ?? 0)).toBeLessThan(360)
})
