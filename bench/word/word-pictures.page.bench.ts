// What forty pictures add to a letter and to a save in a document of 100 pages: they are looked at, stored and copied once,
// and the rest of the document hardly notices them.
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { startSuite } from '../../tests/suite'

const suite = startSuite()

/** A document with so many photos of some 150 KB. */
async function openWithPhotos(photos: number): Promise<Page> {
  const page = await suite.open('doc.html', {
    before: () => Object.assign(window, { showSaveFilePicker: undefined }),
  })
  await page.evaluate(count => {
    const canvas = Object.assign(document.createElement('canvas'), { width: 480, height: 320 })
    const context = canvas.getContext('2d') as CanvasRenderingContext2D
    const photo = () => {
      const image = context.createImageData(canvas.width, canvas.height)
      image.data.forEach((_, at) => {
        image.data[at] = Math.random() * 255
      })
      context.putImageData(image, 0, 0)
      return `<p><img src="${canvas.toDataURL('image/jpeg')}"></p>`
    }
    const editor = document.querySelector<HTMLElement>('#editor') as HTMLElement
    const text = `<p>${'kitob maktab uchun yangi va katta boʻladi '.repeat(22)}</p>`
    editor.innerHTML = text.repeat(400) + Array.from({ length: count }, photo).join('')
    editor.dispatchEvent(new InputEvent('input', { bubbles: true }))
    editor.focus()
    getSelection()?.collapse(editor.firstElementChild?.firstChild ?? null, 5)
  }, photos)
  await page.waitForTimeout(4000)
  return page
}

/** The least processor time of the page, in ms, from the beginning of the work until all that it has set off is done. */
async function leastWork(page: Page, work: () => Promise<unknown>): Promise<number> {
  const session = await page.context().newCDPSession(page)
  await session.send('Performance.enable', { timeDomain: 'threadTicks' })
  const spent = async () => {
    const { metrics } = await session.send('Performance.getMetrics')
    return (metrics.find(({ name }) => name === 'TaskDuration')?.value ?? 0) * 1000
  }
  let best = Number.POSITIVE_INFINITY
  for (let run = 0; run < 6; run++) {
    const before = await spent()
    await work()
    await page.waitForTimeout(2500)
    best = Math.min(best, (await spent()) - before)
  }
  return best
}

test('forty photos make neither a letter nor a save dearer by half', async () => {
  const costs: { letter: number; save: number }[] = []
  for (const photos of [0, 40]) {
    const page = await openWithPhotos(photos)
    const letter = await leastWork(page, () => page.keyboard.type('a'))
    const save = await leastWork(page, async () => {
      const download = page.waitForEvent('download')
      await page.keyboard.press('Control+S')
      await download
    })
    costs.push({ letter, save })
    await page.context().close()
  }
  console.log(costs)
  const [plain, rich] = costs as [(typeof costs)[number], (typeof costs)[number]]
  expect(rich.letter / plain.letter).toBeLessThan(1.5)
  expect(rich.save / plain.save).toBeLessThan(1.5)
})
