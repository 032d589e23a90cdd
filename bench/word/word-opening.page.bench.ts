// What a phone works from a Word file on the home page to a text that can be written on, beside what it works for the start
// of the page alone. It is six times slower: nothing that can wait may run before.
import { readFileSync } from 'node:fs'
import { expect, test } from 'vitest'
import { p, r, v, wordFile } from '../../src/wordformats/docx/fixture'
import { drop } from '../../tests/pdf/files'
import { startSuite } from '../../tests/suite'

const suite = startSuite()

const sentence = 'Oʻzbekiston Respublikasi Vazirlar Mahkamasining qarori bilan tasdiqlangan tartib. '
const page = p(r(sentence, '<w:b/>') + r(sentence.repeat(3)) + r(sentence, v('color', 'FF0000'))).repeat(9)

/** The processor time of all pages so far, in ms (Linux tells it). */
async function spent(): Promise<number> {
  const session = await suite.browser().newBrowserCDPSession()
  const { processInfo } = await session.send('SystemInfo.getProcessInfo')
  await session.detach()
  const times = processInfo
    .filter(({ type }) => type === 'renderer')
    .map(({ id }) => Number(readFileSync(`/proc/${id}/task/${id}/schedstat`, 'utf8').split(' ')[0]) / 1e6)
  return times.reduce((sum, time) => sum + time, 0)
}

/** The least of several openings. */
async function opening(pages: number): Promise<number> {
  const file = await wordFile(page.repeat(pages))
  let best = Number.POSITIVE_INFINITY
  for (let run = 0; run < 5; run++) {
    const home = await suite.open('index.html', {
      viewport: { width: 360, height: 740 },
      isMobile: true,
      hasTouch: true,
    })
    await home.waitForTimeout(2000)
    const before = await spent()
    await drop(home, file, 'hujjat.docx')
    await home.waitForURL(/doc\.html/, { waitUntil: 'commit' })
    await home.waitForFunction(
      () => document.querySelector('#editor')?.textContent && !document.querySelector('main')?.inert,
    )
    best = Math.min(best, (await spent()) - before)
    await home.context().close()
  }
  return best
}

test('sixty pages can be written on after at most 2.5 times the work of a single one', async () => {
  const [one, sixty] = [await opening(1), await opening(60)]
  console.log(`${one.toFixed(0)} ms -> ${sixty.toFixed(0)} ms: ${(sixty / one).toFixed(2)} times`)
  expect(sixty / one).toBeLessThan(2.5)
})
