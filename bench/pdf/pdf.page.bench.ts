// A PDF of a thousand pages opens, scrolls and is searched like one of ten; a large protected file isn't encrypted again
// for every word that is typed.
import { randomBytes } from 'node:crypto'
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { encryptPdf } from '../../src/pdf/crypt/encrypt'
import { EVERYTHING } from '../../src/pdf/crypt/permissions'
import { drop, pdf } from '../../tests/pdf/files'
import { startSuite } from '../../tests/suite'

const suite = startSuite()
/**
 * Each text occurs once: a search for page 2 doesn't match page 12, as the number follows a space.
 */
const lines = (count: number) => Array.from({ length: count }, (_, i) => `Sahifa ${i + 1} matni`)

/**
 * The page's clock starts with its navigation, so the value returned is already the time since
 * loading began, whether by a first visit or a reload.
 */
const firstPicture = (page: Page) =>
  page.evaluate(async () => {
    while (!document.querySelector('.picture')) await new Promise(requestAnimationFrame)
    return performance.now()
  })

/** From the start of the page to its first picture, in ms, at its best. */
async function timeToOpen(file: Uint8Array): Promise<[number, Page]> {
  const page = await suite.open('index.html')
  await drop(page, file, 'hujjat.pdf')
  await page.waitForURL(/pdf\.html/)
  let best = await firstPicture(page)
  // Each reload has to bring the document back by itself, as the file isn't dropped again.
  for (let run = 0; run < 6; run++) {
    await page.reload()
    best = Math.min(best, await firstPicture(page))
  }
  return [best, page]
}

test('a thousand pages open like ten, draw only what is near, and are searched from where one is', async () => {
  const [short] = await timeToOpen(await pdf(lines(10)))
  const [long, page] = await timeToOpen(await pdf(lines(1000)))
  console.log(`first picture after ${short.toFixed(0)} ms of 10 pages, ${long.toFixed(0)} ms of 1000`)
  expect(long).toBeLessThan(2 * short)

  const most = await page.evaluate(async () => {
    const area = document.querySelector('#area') as HTMLElement
    let most = 0
    // The steps cover up to 210,000 px, some 420 pages, and the pictures are counted one frame
    // after each.
    for (let step = 0; step < 300; step++) {
      area.scrollTop += 700
      await new Promise(requestAnimationFrame)
      most = Math.max(most, document.querySelectorAll('.picture').length)
    }
    return most
  })
  // A window of 600 px and 3000 px on both sides of it, on pages of 500 px.
  console.log(`at most ${most} pictures at a time`)
  // 6600 px are 13.2 pages, which can touch 15 at most when the first and last are cut.
  expect(most).toBeLessThan(16)

  // Back at the top the match on page 2 is near, while the other pages still have to be searched
  // before the total is known.
  await page.keyboard.press('Home')
  await page.keyboard.press('Control+f')
  const shares = await page.evaluate(async () => {
    const input = document.querySelector('#searchInp') as HTMLInputElement
    const count = document.querySelector('#searchCount') as HTMLElement
    input.value = 'sahifa 2 matni'
    input.dispatchEvent(new Event('input'))
    const start = performance.now()
    const until = async (done: () => boolean) => {
      while (!done()) await new Promise(resolve => setTimeout(resolve))
      return performance.now() - start - 250
    }
    // The count begins with 1 from the first find on; the full text is taken as the sign that the
    // search is through.
    const first = await until(() => /^1/.test(count.textContent ?? ''))
    const all = await until(() => count.textContent === '1 / 1')
    return [first, all]
  })
  console.log(`first find after ${shares.map(time => time.toFixed(0)).join(' of ')} ms`)
  // The first find may take a twentieth of the whole search: 100 ms of 2000.
  expect(shares[0]).toBeLessThan(0.05 * (shares[1] ?? 0))
})

test('unsaved work on a protected file of 50 MB is encrypted once', async () => {
  const { PDFDocument } = await import('@cantoo/pdf-lib')
  const document = await PDFDocument.load(await pdf(['Katta fayl'], 'ism'))
  document.context.register(document.context.stream(randomBytes(50 * 1024 * 1024)))
  const plain = await document.save({ useObjectStreams: false })
  const file = await encryptPdf(plain, { user: '', owner: 'egasi', permissions: EVERYTHING })
  const page = await suite.open('index.html', {
    before: () => {
      const { encrypt } = SubtleCrypto.prototype
      Object.assign(window, { encrypted: 0 })
      // Counts the bytes handed to encryption and passes the call on unchanged, with the `this`
      // that the built-in method needs.
      SubtleCrypto.prototype.encrypt = function (algorithm, key, data) {
        Object.assign(window, { encrypted: Number(Reflect.get(window, 'encrypted')) + data.byteLength })
        return encrypt.call(this, algorithm, key, data)
      }
    },
  })
  const megabytes = async () =>
    (await page.evaluate(() => Number(Reflect.get(window, 'encrypted')))) / 1024 / 1024
  await drop(page, file, 'katta.pdf')
  await page.locator('.annotationLayer input').waitFor()
  // Joining a second PDF changes the document, so there is unsaved work before any word is typed.
  // The total of two pages shows that the joining is done.
  await drop(page, await pdf(['Ilova']), 'ilova.pdf')
  await page.getByText('Shu PDFʼga qoʻshish').click()
  await page.getByText('/ 2', { exact: true }).waitFor()
  // More than 50 MB means that the large stream has gone through encryption; the sum at that
  // moment is what the typing is measured against.
  await expect.poll(megabytes, { timeout: 60_000 }).toBeGreaterThan(50)
  const once = await megabytes()
  for (let word = 0; word < 4; word++) {
    await page.locator('.annotationLayer input').fill(`soʻz ${word}`)
    // A pause after each word lets its keeping run on its own, instead of the four being kept
    // together at the end.
    await page.waitForTimeout(3000)
  }
  // Equal to the byte: the four words may not send anything more through this function, not even a
  // small part.
  expect(await megabytes()).toBe(once)
})
