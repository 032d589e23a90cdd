// From the home screen to an official paper that is a document of its own.
import { expect, test } from 'vitest'
import type { Store } from '../../src/workspace/published'
import { startSuite } from '../suite'

declare const window: Window & { Store: typeof Store }

const suite = startSuite()

test('a paper found on the home screen opens as a new document each time', async () => {
  const page = await suite.open('index.html')
  // Two rounds leave two entries only if each opening ended at an address of its own. A paper that
  // opened its earlier document again would give the same address twice, and the set would stay at
  // size 1.
  const stored = new Set<string>()
  for (const word of ['ishdan boshash', 'Ishdan boʻsh']) {
    await page.fill('#namunaFilter', word)
    await page.getByRole('link', { name: 'Ishdan boʻshash arizasi' }).click()
    await page.getByText('oʻz xohishimga koʻra').waitFor()
    // The address is read only once it carries an id. Before that it may still be the one both
    // rounds have in common.
    await page.waitForURL(/[?&]id=/)
    stored.add(page.url())
    await page.goto(suite.address('index.html'))
  }
  expect(stored.size).toBe(2)
  const [record] = await page.evaluate(async () => {
    const [first] = await window.Store.list()
    return [await window.Store.get(first?.id ?? '')]
  })
  expect(record).toMatchObject({
    name: 'Ishdan boʻshash arizasi',
    settings: { margins: [76, 57, 76, 113], font: 'Times New Roman', fontSize: 14, pageNumbers: false },
  })
})

// The first id is in no catalogue, the second is a property that plain objects inherit, so a bare
// lookup by key would find a function, and the third exists but is a sheet asked for in the word
// processor.
test.each(['yoq-namuna', 'constructor', 'jadval'])('%s gives a notice and a blank document', async id => {
  const page = await suite.open(`doc.html?tpl=n:${id}`, {
    before: () => {
      Object.assign(window, {
        KELVARA_NAMUNA: { jadval: { kind: 'sheet', name: 'Jadval', wb: { sheets: [] } } },
      })
    },
    expected: /Failed to load resource/,
  })
  await page.getByText('Namunani ochib boʻlmadi').waitFor()
  expect(await page.inputValue('#docName')).toBe('Nomsiz hujjat')
  await page.click('#editor')
  await page.keyboard.type('Salom')
  await page.getByText('Salom').waitFor()
})
