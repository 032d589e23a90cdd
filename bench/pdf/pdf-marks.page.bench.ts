// Marks on a PDF cost what they are, not what the document is: a long line of the pen only itself, a signature on many pages
// one picture, a mark on a large protected file no encryption.
import { randomBytes } from 'node:crypto'
import { readFileSync } from 'node:fs'
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { encryptPdf } from '../../src/pdf/crypt/encrypt'
import { EVERYTHING } from '../../src/pdf/crypt/permissions'
import { drop, pdf } from '../../tests/pdf/files'
import { startSuite } from '../../tests/suite'

const suite = startSuite()
/**
 * Runs in the page, so it can use nothing from this module. Without the picker a save has to come
 * as a download, which a test can wait for.
 */
const before = () => {
  Object.assign(window, { showSaveFilePicker: undefined })
}

/**
 * Drops the file on the home page and returns once a layer for marks is attached and the tab with
 * the pen is open. A `prepare` of one's own replaces `before`, so it has to hide the picker itself
 * if the test saves.
 */
async function open(file: Uint8Array, prepare = before): Promise<Page> {
  const page = await suite.open('index.html', { before: prepare })
  await drop(page, file, 'hujjat.pdf')
  await page.locator('.marks').first().waitFor({ state: 'attached' })
  await page.click('[data-tab="annot"]')
  return page
}

test('the last points of a long line cost what the first ones did, and nothing else is drawn anew', async () => {
  const page = await open(await pdf(['Chizma']))
  await page.click('[data-cmd="ink"]')
  // The whole line is drawn inside the page with events sent synchronously, so the times hold the
  // work of the handlers and no round trips to the browser.
  const [first = 0, last = 0, touched] = await page.evaluate(() => {
    const area = document.querySelector('#area') as HTMLElement
    const { left, top } = (document.querySelector('.pdf-page') as HTMLElement).getBoundingClientRect()
    // The point swings across 200 px and drifts on slowly, by point 5000 another 50 px to the
    // right and 250 px down, so that the line doesn't run over itself again and again.
    const send = (type: string, i: number) => {
      const clientX = left + 40 + 200 * Math.abs(Math.sin(i / 50)) + i / 100
      const event = { clientX, clientY: top + 40 + i / 20, pointerId: 1, isPrimary: true, bubbles: true }
      area.dispatchEvent(new PointerEvent(type, event))
    }
    const line = (from: number, count: number) => {
      for (let i = from; i < from + count; i++) send('pointermove', i)
    }
    // Other marks lie on the page.
    for (let other = 0; other < 20; other++) {
      send('pointerdown', other * 10)
      line(other * 10, 10)
      send('pointerup', other * 10)
    }
    let changed = 0
    const watch = new MutationObserver(list => {
      // Counts changes in or on a layer of marks. The expected 0 means that the unfinished line is
      // drawn elsewhere and leaves the twenty finished ones alone.
      changed += list.filter(({ target }) => (target as Element).closest('.marks')).length
    })
    watch.observe(area, { subtree: true, childList: true, attributes: true })
    send('pointerdown', 0)
    const times: number[] = []
    for (let lot = 0; lot < 10; lot++) {
      const start = performance.now()
      line(lot * 500, 500)
      times.push(performance.now() - start)
    }
    // Nothing here awaits, so the observer's callback has had no turn and the records still wait.
    // They must be taken before disconnecting, which discards them, and before the pen is lifted,
    // since a finished line may well change the marks.
    changed += watch.takeRecords().filter(({ target }) => (target as Element).closest('.marks')).length
    watch.disconnect()
    send('pointerup', 5000)
    // The first lot is left out, as it pays for warming up. The best of points 500 to 1999 stands
    // against the best of 3500 to 4999.
    return [Math.min(...times.slice(1, 4)), Math.min(...times.slice(-3)), changed]
  })
  console.log(`500 points: ${first.toFixed(1)} ms at first, ${last.toFixed(1)} ms after 4,500 others`)
  // The 2 ms keep a tiny first time from making the limit too tight: 0.5 ms allows 3 ms.
  expect(last).toBeLessThan(2 * first + 2)
  expect(touched).toBe(0)
})

test('a signature on 200 pages adds its picture once', async () => {
  const { writeMarks } = await import('../../src/pdf/marks/writing/write-marks')
  const { publish } = await import('../../src/shell/base/publish')
  // `writeMarks` isn't handed the library, so it is published before the first call.
  publish({ KelvaraPdfWriter: await import('@cantoo/pdf-lib') })
  const page = await open(await pdf(['Rasm']))
  const url = await page.evaluate(() => {
    const canvas = document.createElement('canvas')
    canvas.width = canvas.height = 200
    const pen = canvas.getContext('2d') as CanvasRenderingContext2D
    const pixels = pen.createImageData(200, 200)
    // Noise hardly compresses, so the picture is large and a second copy would show clearly in the
    // size of the file.
    for (let i = 0; i < pixels.data.length; i++) pixels.data[i] = 256 * Math.random()
    pen.putImageData(pixels, 0, 0)
    return canvas.toDataURL()
  })
  const file = await pdf(Array.from({ length: 200 }, (_, i) => `${i + 1}`))
  // With no marks it gives the size to subtract, so that only what the signatures add is compared.
  const size = async (count: number) => {
    const marks = Array.from({ length: count }, (_, i) => ({
      ...{ id: `kv-${i}`, page: i + 1, type: 'sign' as const, url, text: 'Imzo' },
      m: [150, 0, 0, 60, 20, 20] as const,
    }))
    return (await writeMarks(file, marks)).length
  }
  const [none, one, all] = [await size(0), await size(1), await size(200)]
  console.log(`one signature: ${one - none} bytes, on 200 pages: ${all - none}`)
  // The 199 further pages together may add half of what the first signature did; a second copy of
  // the picture would already be too much.
  expect(all - none).toBeLessThan(1.5 * (one - none))
})

test('marks on a protected file of 50 MB are kept without encrypting it', async () => {
  const { PDFDocument } = await import('@cantoo/pdf-lib')
  const document = await PDFDocument.load(await pdf(['Katta fayl']))
  // Registered but used by no page: it makes the file heavy, not the page.
  document.context.register(document.context.stream(randomBytes(50 * 1024 * 1024)))
  const plain = await document.save({ useObjectStreams: false })
  const file = await encryptPdf(plain, { user: '', owner: 'egasi', permissions: EVERYTHING })
  const page = await open(file, () => {
    const { encrypt } = SubtleCrypto.prototype
    Object.assign(window, { showSaveFilePicker: undefined, encrypted: 0 })
    // Adds up the bytes and passes the call on with its own `this`, which the built-in method
    // requires. The sum lives on `window`, where `megabytes` can read it from outside.
    SubtleCrypto.prototype.encrypt = function (algorithm, key, data) {
      Object.assign(window, { encrypted: Number(Reflect.get(window, 'encrypted')) + data.byteLength })
      return encrypt.call(this, algorithm, key, data)
    }
  })
  const megabytes = async () =>
    (await page.evaluate(() => Number(Reflect.get(window, 'encrypted')))) / 1024 / 1024
  // Its key takes some to open.
  const opened = await megabytes()
  await page.click('[data-tab="sign"]')
  await page.click('[data-cmd="checkMark"]')
  for (let i = 0; i < 4; i++) {
    await page.mouse.click(600 + 30 * i, 300)
    // Gives each mark time to be kept before the next one comes.
    await page.waitForTimeout(2000)
  }
  const kept = (await megabytes()) - opened
  const start = performance.now()
  // Waiting starts before the keys are pressed, or a quick download could be missed.
  const download = page.waitForEvent('download')
  await page.keyboard.press('Control+s')
  const saved = readFileSync(await (await download).path())
  const time = performance.now() - start
  console.log(
    `kept: ${kept.toFixed(1)} MB encrypted; saved in ${time.toFixed(0)} ms: ${(await megabytes()).toFixed(1)} MB`,
  )
  expect(kept).toBe(0)
  expect(saved.length).toBeGreaterThan(50 * 1024 * 1024)
})
