/*
 * Measures how long a document on the screen takes to be written as docx, and judges only ratios
 * of two such times, so that the limits don't depend on the speed of the machine. Small builders
 * repeat HTML to the wanted length, and `saving` puts it on a live page and times the writer
 * there. One test doubles the text, the other hands the writer the bytes of an earlier save of the
 * same text.
 */
import { expect, test } from 'vitest'
import { exportSettings, freshSettings } from '../../src/richtext/model/page-settings'
import { livePage } from '../../src/wordformats/docx/write/fixture'
import { writeDocx } from '../../src/wordformats/docx/write/write-docx'
import { fastest } from '../measure'

const sentence = 'Oʻzbekiston Respublikasi Vazirlar Mahkamasining qarori bilan tasdiqlangan tartib. '
const table = (rows: number) =>
  `<table><tbody>${Array.from({ length: rows }, (_, row) => `<tr><td>${row}</td><td>Nomi</td><td><b>Soni</b></td><td>Narxi</td></tr>`).join('')}</tbody></table>`

/**
 * Bold, plain and coloured pieces in one paragraph make the writer deal with several looks and not
 * with one long run.
 */
const text = `<p style="text-align:justify"><b>${sentence}</b>${sentence.repeat(3)}<span style="color:#ff0000">${sentence}</span></p>`
/** Seven paragraphs of several looks, a list and a small table fill a page. */
const page = `${text.repeat(7)}<ol><li>${sentence}</li></ol>${table(4)}`

/** The fastest of several savings of a document that is on the screen. */
async function saving(html: string, source?: Uint8Array): Promise<number> {
  const live = await livePage(html)
  const save = () => writeDocx(live, exportSettings(freshSettings(), 'Hujjat'), { source })
  // A first save outside the measurement keeps work that is done only once out of the timed runs.
  await save()
  return fastest(save, 7)
}

test.each([
  ['200 pages and 100', page.repeat(200), page.repeat(100)],
  ['tables of 2,000 rows and 1,000', table(2000), table(1000)],
])('twice as much takes at most 2.5 times as long: %s', async (_, large, small) => {
  const [half, whole] = [await saving(small), await saving(large)]
  console.log(`${half.toFixed(1)} ms -> ${whole.toFixed(1)} ms: ${(whole / half).toFixed(2)} times`)
  // Twice the text gives about 2 when the time grows in proportion and about 4 when it grows with
  // the square.
  expect(whole / half).toBeLessThan(2.5)
})

test('a document that came from a file is saved again as quickly as a new one', async () => {
  const html = page.repeat(200)
  // Written without a source, from the same HTML that both measurements use, so the source is all
  // that differs between them.
  const source = await writeDocx(await livePage(html), exportSettings(freshSettings(), 'Hujjat'))
  const [fresh, opened] = [await saving(html), await saving(html, source)]
  console.log(`${fresh.toFixed(1)} ms -> ${opened.toFixed(1)} ms: ${(opened / fresh).toFixed(2)} times`)
  expect(opened / fresh).toBeLessThan(1.2)
})
