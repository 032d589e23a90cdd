// Pages that stand already, after the connection has gone.
import { expect, test } from 'vitest'
import { startSuite } from '../suite'

const suite = startSuite()

test.each([
  ['doc', 'docx'],
  ['slides', 'pptx'],
])('%s.html saves a file all the same', async (name, ext) => {
  const page = await suite.open(`${name}.html`, {
    before: () => Object.assign(window, { showSaveFilePicker: undefined }),
    expected: /ERR_INTERNET_DISCONNECTED/,
  })
  // What the page loads in its first quiet moments has come.
  await page.waitForFunction(() =>
    performance.getEntriesByType('resource').some(({ name }) => name.includes('-formats')),
  )
  await page.context().setOffline(true)
  const download = page.waitForEvent('download')
  await page.keyboard.press('Control+s')
  expect((await download).suggestedFilename()).toContain(`.${ext}`)
})
