// What a letter and new looks for all cost in a document of 200 pages, and that pages are counted only when a line has
// moved, and only those that it moved.
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { startSuite } from '../../tests/suite'

const suite = startSuite()

/** Opens a document of so many paragraphs of twelve lines, with the caret in the middle one. */
async function openLong(paragraphs: number): Promise<Page> {
  const page = await suite.open('doc.html', {
    // Counting pages asks each block of the document whether it is shown; nothing else does.
    before: () => {
      const { getClientRects } = Element.prototype
      Object.assign(window, { asked: 0 })
      Element.prototype.getClientRects = function () {
        Object.assign(window, { asked: Number(Reflect.get(window, 'asked')) + 1 })
        return getClientRects.call(this)
      }
    },
  })
  await page.evaluate(count => {
    const editor = document.querySelector<HTMLElement>('#editor') as HTMLElement
    editor.innerHTML = `<p>${'kitob maktab uchun yangi va katta boʻladi '.repeat(22)}</p>`.repeat(count)
    editor.dispatchEvent(new InputEvent('input', { bubbles: true }))
    const middle = editor.children[count >> 1] as HTMLElement
    middle.scrollIntoView({ block: 'center' })
    editor.focus()
    getSelection()?.collapse(middle.firstChild, (middle.textContent ?? '').length)
  }, paragraphs)
  await page.waitForTimeout(3000)
  return page
}

/** Types and takes back a letter many times; the ms that the page works for each, the browser's part included. */
async function costOfLetter(page: Page): Promise<number> {
  const session = await page.context().newCDPSession(page)
  // Processor time: what other programs take of the machine doesn't count.
  await session.send('Performance.enable', { timeDomain: 'threadTicks' })
  const spent = async () => {
    const { metrics } = await session.send('Performance.getMetrics')
    return (metrics.find(({ name }) => name === 'TaskDuration')?.value ?? 0) * 1000
  }
  let best = Number.POSITIVE_INFINITY
  for (let run = 0; run < 20; run++) {
    const before = await spent()
    for (let key = 0; key < 10; key++) {
      await page.keyboard.press(key % 2 ? 'Backspace' : 'i')
      await page.waitForTimeout(20)
    }
    best = Math.min(best, ((await spent()) - before) / 10)
  }
  return best
}

test('a letter that moves no line costs at most twice as much in 200 pages as in 2', async () => {
  const costs: number[] = []
  for (const paragraphs of [8, 800]) {
    const page = await openLong(paragraphs)
    costs.push(await costOfLetter(page))
    await page.context().close()
  }
  const [short = 0, long = 0] = costs
  console.log(`${short.toFixed(2)} ms -> ${long.toFixed(2)} ms: ${(long / short).toFixed(2)} times`)
  expect(long / short).toBeLessThan(2)
})

/** From the key that makes all text bold or plain to the frame that shows it, in ms. */
async function timeToLook(page: Page): Promise<number> {
  await page.keyboard.press('Control+A')
  let best = Number.POSITIVE_INFINITY
  for (let run = 0; run < 6; run++) {
    await page.waitForTimeout(3000)
    await page.evaluate(() => {
      const look = () => {
        const begun = performance.now()
        requestAnimationFrame(() =>
          setTimeout(() => Object.assign(window, { took: performance.now() - begun })),
        )
      }
      Object.assign(window, { took: undefined })
      addEventListener('keydown', ({ key }) => key !== 'Control' && look(), true)
    })
    await page.keyboard.press('Control+B')
    const took = await page.waitForFunction(() => Reflect.get(window, 'took') as number | undefined)
    best = Math.min(best, (await took.jsonValue()) ?? best)
  }
  return best
}

test('new looks for all are seen in 200 pages after at most three times as long as in 20', async () => {
  const times: number[] = []
  for (const paragraphs of [80, 800]) {
    const page = await openLong(paragraphs)
    times.push(await timeToLook(page))
    await page.context().close()
  }
  const [short = 0, long = 0] = times
  console.log(`${short.toFixed(1)} ms -> ${long.toFixed(1)} ms: ${(long / short).toFixed(2)} times`)
  expect(long / short).toBeLessThan(3)
})

/** The processor time, in ms, from the key that makes all text bold or plain until all is laid out, on a slow processor. */
async function workOfLook(page: Page): Promise<number> {
  const session = await page.context().newCDPSession(page)
  await session.send('Performance.enable', { timeDomain: 'threadTicks' })
  await session.send('Emulation.setCPUThrottlingRate', { rate: 6 })
  const spent = async () => {
    const { metrics } = await session.send('Performance.getMetrics')
    return (metrics.find(({ name }) => name === 'TaskDuration')?.value ?? 0) * 1000
  }
  const untilQuiet = async () => {
    let before = Number.NEGATIVE_INFINITY
    for (let now = await spent(); now - before > 50; now = await spent()) {
      before = now
      await page.waitForTimeout(2000)
    }
  }
  await page.keyboard.press('Control+A')
  let best = Number.POSITIVE_INFINITY
  for (let run = 0; run < 3; run++) {
    await untilQuiet()
    const before = await spent()
    await page.keyboard.press('Control+B')
    await untilQuiet()
    best = Math.min(best, (await spent()) - before)
  }
  return best
}

test('new looks for all take less work for each page of 200 than of 20 on a slow processor', async () => {
  const works: number[] = []
  for (const paragraphs of [80, 800]) {
    const page = await openLong(paragraphs)
    works.push(await workOfLook(page))
    await page.context().close()
  }
  const [short = 0, long = 0] = works
  console.log(`${short.toFixed(0)} ms -> ${long.toFixed(0)} ms: ${(long / short).toFixed(2)} times`)
  expect(long / short).toBeLessThan(9)
})

test('only a letter that wraps a line has pages counted, from its own on, when typing rests', async () => {
  const page = await openLong(800)
  const counts = async (text: string) => {
    await page.evaluate(() => Object.assign(window, { asked: 0 }))
    await page.keyboard.type(text, { delay: 30 })
    await page.waitForTimeout(1500)
    return Number(await page.evaluate(() => Reflect.get(window, 'asked'))) / 800
  }
  expect(await counts('abc')).toBeLessThan(0.1)
  const wrapped = await counts(' yangi kitob maktab uchun katta va yangi boʻladi, bolalar uchun yangi kitob')
  console.log(`${(wrapped * 100).toFixed(0)} % of the blocks are looked at`)
  expect(wrapped).toBeGreaterThan(0)
  expect(wrapped).toBeLessThan(0.75)
})
