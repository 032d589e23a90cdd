// A contract that arrives as a protected PDF is marked, signed and saved under the same password.
import { readFileSync } from 'node:fs'
import { PDFDict, PDFDocument, PDFName } from '@cantoo/pdf-lib'
import { expect, test } from 'vitest'
import { decryptPdf } from '../../src/pdf/crypt/decrypt'
import { encryptPdf } from '../../src/pdf/crypt/encrypt'
import { EVERYTHING } from '../../src/pdf/crypt/permissions'
import { startSuite } from '../suite'
import { drop, pdf } from './files'

/**
 * Takes one protected contract through the same work on a desktop and on a phone: open it with the
 * password, highlight some words, place a typed signature, save. The steps are shared, and `press`
 * hides how each layout reaches a command. The end is judged by the annotations in the downloaded
 * file, which has to open with the first password.
 */
const suite = startSuite()

/**
 * Lists the kinds of annotation on the first page, in the order of the file. Where decryption
 * gives nothing the bytes are loaded as they are, and a page without annotations gives an empty
 * list.
 */
async function kindsIn(bytes: Uint8Array, password: string): Promise<string[]> {
  const document = await PDFDocument.load((await decryptPdf(bytes, password)) ?? bytes)
  const annotations = document.getPage(0).node.Annots()?.asArray() ?? []
  return annotations.map(one => `${document.context.lookup(one, PDFDict).get(PDFName.of('Subtype'))}`)
}

test.each([
  ['on a desktop', {}],
  ['on a phone', { viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true }],
])('a protected contract is marked, signed and saved %s', async (_where, device) => {
  const before = () => {
    Object.assign(window, { showSaveFilePicker: undefined })
  }
  const page = await suite.open('index.html', { before, ...device })
  const isPhone = 'hasTouch' in device
  // A desktop has tabs with buttons found by command; a phone opens a menu for the group and finds
  // the entry by its label. That is why callers pass both.
  const press = async (group: string, command: string, label: string) => {
    if (!isPhone) {
      await page.click(`[data-tab="${group}"]`)
      return page.click(`[data-cmd="${command}"]`)
    }
    await page.tap(`[data-mgroup="${group}"]`)
    await page.locator('.menu .mi', { hasText: label }).tap()
  }
  const contract = await pdf(['Ijara haqi 3 500 000'])
  await drop(
    page,
    await encryptPdf(contract, { user: 'salom', owner: 'egasi', permissions: EVERYTHING }),
    'ijara.pdf',
  )
  await page.locator('.modal').getByLabel('Parol', { exact: true }).fill('salom')
  await page.keyboard.press('Enter')
  // The selection below needs a text node, so the first span has to be there.
  await page.locator('.textLayer span').first().waitFor()
  if (isPhone) await page.getByRole('button', { name: 'Tahrirlash' }).tap()

  await page.evaluate(() => {
    const text = document.querySelector('.textLayer span')?.firstChild as Node
    // Offsets 0 to 10 cover `Ijara haqi`, the first ten characters of the line.
    getSelection()?.setBaseAndExtent(text, 0, text, 10)
  })
  await press('annot', 'highlight', 'Marker (belgilash)')
  await page.locator('.mark-highlight').waitFor()

  await press('sign', 'signature', 'Imzo qoʻyish')
  await page.getByRole('tab', { name: 'Yozish' }).click()
  await page.getByLabel('Imzo matni').fill('Malika')
  await page.getByRole('button', { name: 'Joylashtirish' }).click()
  const { x, y, width, height } = (await page.locator('.pdf-page').boundingBox()) ?? expect.fail()
  // The signature goes where the page is pressed, here its middle, far from the highlighted line
  // near the top.
  const [left, top] = [x + width / 2, y + height / 2]
  await (isPhone ? page.touchscreen.tap(left, top) : page.mouse.click(left, top))
  await page.locator('.mark-sign').waitFor()

  const download = page.waitForEvent('download')
  if (isPhone) {
    await page.tap('[data-cmd="more"]')
    await page.getByRole('menuitem', { name: 'Saqlash', exact: true }).tap()
  } else await page.click('[data-cmd="save"]')
  const saved = new Uint8Array(readFileSync(await (await download).path()))
  // The highlight was made first and comes first. The signature is stored as a stamp.
  expect(await kindsIn(saved, 'salom')).toEqual(['/Highlight', '/Stamp'])
  // After saving, the marks are part of the file and no longer lie over the page as separate
  // elements.
  await expect.poll(() => page.locator('.marks .mark').count()).toBe(0)
  await page.context().close()
})
