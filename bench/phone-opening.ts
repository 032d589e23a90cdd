// What a phone works from a file on the home page to a document that can be edited: six times slower than here, so it is the
// work that is measured, not the time. Nothing that can wait may run before.
import { readFileSync } from 'node:fs'
import { drop } from '../tests/pdf/files'
import type { Suite } from '../tests/suite'

/** The processor time of all pages so far, in ms (Linux tells it). */
async function spent(suite: Suite): Promise<number> {
  const session = await suite.browser().newBrowserCDPSession()
  const { processInfo } = await session.send('SystemInfo.getProcessInfo')
  await session.detach()
  const times = processInfo
    .filter(({ type }) => type === 'renderer')
    .map(({ id }) => Number(readFileSync(`/proc/${id}/task/${id}/schedstat`, 'utf8').split(' ')[0]) / 1e6)
  return times.reduce((sum, time) => sum + time, 0)
}

/** The least of several openings, in ms. `isOpen` looks at the page of the editor. */
export async function phoneOpening(
  suite: Suite,
  file: Uint8Array,
  name: string,
  isOpen: () => boolean,
): Promise<number> {
  let best = Number.POSITIVE_INFINITY
  for (let run = 0; run < 5; run++) {
    const home = await suite.open('index.html', {
      viewport: { width: 360, height: 740 },
      isMobile: true,
      hasTouch: true,
    })
    await home.waitForTimeout(2000)
    const before = await spent(suite)
    await drop(home, file, name)
    await home.waitForURL(/(?:doc|slides)\.html/, { waitUntil: 'commit' })
    await home.waitForFunction(isOpen)
    best = Math.min(best, (await spent(suite)) - before)
    await home.context().close()
  }
  return best
}
