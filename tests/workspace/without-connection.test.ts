// Pages that stand already, after the connection has gone.
import { expect, test } from 'vitest'
import { startSuite } from '../suite'

const suite = startSuite()

const today = () => Object.assign(window, { showSaveFilePicker: undefined })
/** Browsers of 2022 pack nothing by themselves. */
const ofOldBrowsers = () =>
  Object.assign(window, { showSaveFilePicker: undefined, CompressionStream: undefined })

test.each([
  ['doc', 'docx', '-formats', today],
  ['slides', 'pptx', '-formats', today],
  ['doc', 'docx', 'deflate-in-code', ofOldBrowsers],
])('%s.html saves a file (%s) all the same once it has %s', async (name, ext, script, before) => {
  const page = await suite.open(`${name}.html`, { before, expected: /ERR_INTERNET_DISCONNECTED/ })
  // What the page loads in its first quiet moments has come.
  await page.waitForFunction(
    script => performance.getEntriesByType('resource').some(({ name }) => name.includes(script)),
    script,
  )
  await page.context().setOffline(true)
  const download = page.waitForEvent('download')
  await page.keyboard.press('Control+s')
  expect((await download).suggestedFilename()).toContain(`.${ext}`)
})
