// What keeping documents costs an editor: memory for lists of large documents, time while typing.
import { readFileSync } from 'node:fs'
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { startEditorSuite } from '../tests/workspace/editor-suite'

const suite = startEditorSuite()

/** The most memory that the page's process ever held, in MB (Linux tells it). */
async function peakMemory(page: Page): Promise<number> {
  expect(page.context().pages()).toHaveLength(1)
  const browser = await suite.browser().newBrowserCDPSession()
  const { processInfo } = await browser.send('SystemInfo.getProcessInfo')
  const peaks = processInfo
    .filter(({ type }) => type === 'renderer')
    .map(({ id }) => /VmHWM:\s+(\d+)/.exec(readFileSync(`/proc/${id}/status`, 'utf8'))?.[1])
  return Math.max(...peaks.map(Number)) / 1024
}

test.each([
  ['', false, 1 / 4],
  // Each is read once, and waits for the page to clear up after it.
  [' from an older database', true, 1 / 3],
])('a list of fifty documents of 20 MB%s holds one at a time', async (_title, older, share) => {
  const writer = await suite.editor('?new=1')
  const context = writer.context()
  await writer.evaluate(async older => {
    const size = 20 * 1024 * 1024
    for (let n = 0; n < 50; n++) {
      const content =
        n % 2 ? { html: String(n).padEnd(size, 'matn ') } : { importData: new ArrayBuffer(size) }
      await window.kit.Store.put({ id: `katta${n}`, type: 'doc', updated: n, ...content })
    }
    if (!older) return
    // Such a database has no short forms beside its records.
    const opening = indexedDB.open('mavren-ofis')
    await new Promise(resolve => Object.assign(opening, { onsuccess: resolve }))
    const clearing = opening.result.transaction('versions', 'readwrite').objectStore('versions').clear()
    await new Promise(resolve => Object.assign(clearing, { onsuccess: resolve }))
  }, older)
  const page = await context.newPage()
  await writer.close()
  await page.goto(suite.address('doc.html?new=1'))
  await page.evaluate(() => window.kit.loaded)
  const before = await peakMemory(page)
  const start = Date.now()
  expect(await page.evaluate(async () => (await window.kit.Store.list()).length)).toBe(50)
  const time = Date.now() - start
  const grown = (await peakMemory(page)) - before
  console.log(`listed in ${time} ms, the page grew by ${grown.toFixed(0)} MB`)
  expect(grown).toBeLessThan(50 * 20 * share)
  await context.close()
})

/** Types a letter every 100 ms; gives the record writes and the share of the time that the page was held up. */
const typing = (page: Page, seconds: number) =>
  page.evaluate(async seconds => {
    const paper = document.querySelector<HTMLTextAreaElement>('#paper')
    const { put } = IDBObjectStore.prototype
    let writes = 0
    IDBObjectStore.prototype.put = function (value, key) {
      if (this.name === 'docs') writes++
      return put.call(this, value, key)
    }
    const start = performance.now()
    let heldUp = 0
    for (let at = start; at < start + seconds * 1000; at = performance.now()) {
      if (paper) paper.value += 'a'
      paper?.dispatchEvent(new Event('input'))
      await new Promise(resolve => setTimeout(resolve, 100))
      heldUp += Math.max(0, performance.now() - at - 150)
    }
    IDBObjectStore.prototype.put = put
    return { writes, share: heldUp / (performance.now() - start) }
  }, seconds)

test('steady typing costs a write every two seconds, in a document of 30 MB fewer', async () => {
  const page = await suite.editor('?new=1')
  const small = await typing(page, 12)
  await page.evaluate(() => {
    const record = window.kit.record()
    if (record?.type === 'doc') record.srcDocx = new Uint8Array(30 * 1024 * 1024).fill(7).buffer
  })
  await typing(page, 4)
  const large = await typing(page, 24)
  console.log(small, large)
  expect(small.writes).toBeLessThanOrEqual(6)
  expect(large.writes).toBeLessThanOrEqual(12)
  expect(large.share - small.share).toBeLessThan(0.1)
})
