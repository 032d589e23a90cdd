// Texts in two languages change their script and come back, with the page closed in between.
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { startSuite } from '../suite'

declare const KelvaraCommands: { run(id: string): unknown }

const suite = startSuite()

/**
 * Each entry shares a table row with the entry at the same index in `russian`, so both lists need
 * the same length. The Latin names inside the Cyrillic lines are there on purpose: on the way back
 * they must not become Cyrillic.
 */
const uzbek = [
  'ОЛДИ-СОТДИ ШАРТНОМАСИ № 15',
  '2026 йил 12 март',
  '1.1. Сотувчи товарни топширади, Харидор эса ҳақини тўлайди.',
  'Товар: цемент',
  '«Юность» кинотеатри учун Canon LBP-6030 ва Samsung Galaxy A54 олинди.',
  'Телефон: +998 71 200 00 00',
  'Директор ________ А. Каримов',
]
const russian = [
  'ДОГОВОР КУПЛИ-ПРОДАЖИ № 15',
  '12 марта 2026 г.',
  '1.1. ООО «Baraka Savdo» передаёт товар, а Покупатель оплачивает его стоимость.',
  'Товар: цемент',
  'Для кинотеатра «Юность» приобретены Canon LBP-6030 и Samsung Galaxy A54.',
  'Телефон: +998 71 200 00 00',
  'Директор ________ А. Каримов',
]

/**
 * Turns rows into columns: the first list holds the left cells from top to bottom, the second the
 * right ones. A row without such a cell gives an empty string, so the positions still match.
 */
const columns = (page: Page): Promise<string[][]> =>
  page.$$eval('#editor tr', rows =>
    [0, 1].map(at => rows.map(row => (row as HTMLTableRowElement).cells[at]?.textContent ?? '')),
  )

/**
 * The click puts the caret into the table before the command runs. The message about text in
 * another language is the sign that the command has finished, so the columns may be read after it.
 */
async function turn(page: Page, command: string): Promise<void> {
  await page.click('#editor td')
  await page.evaluate(id => void KelvaraCommands.run(id), command)
  await page.getByText('Boshqa tildagi matn oʻzgarmadi').waitFor()
}

test('the Russian half of a contract keeps every letter while the Uzbek half turns Latin and back', async () => {
  const page = await suite.open('doc.html?new=1')
  await page.evaluate(
    ([left = [], right = []]) => {
      const editor = document.querySelector('#editor')
      const rows = left.map((text, at) => `<tr><td>${text}</td><td>${right[at]}</td></tr>`)
      if (editor) editor.innerHTML = `<table><tbody>${rows.join('')}</tbody></table><p><br></p>`
      // Setting `innerHTML` fires no input event, so the editor is told of the change by hand.
      editor?.dispatchEvent(new InputEvent('input', { bubbles: true }))
    },
    [uzbek, russian],
  )
  await turn(page, 'toLat')
  const [latin = [], same] = await columns(page)
  expect([latin.slice(0, 2), latin.at(-1), same]).toEqual([
    ['OLDI-SOTDI SHARTNOMASI № 15', '2026-yil 12-mart'],
    'Direktor ________ A. Karimov',
    russian,
  ])
  // The reload has to wait for the stored state, otherwise the Latin text could be lost and the
  // way back would start from something else.
  await page.getByText('Qurilmada saqlandi').waitFor()
  await page.reload()
  await page.getByText('Sotuvchi tovarni').waitFor()
  await turn(page, 'toCyr')
  expect(await columns(page)).toEqual([uzbek, russian])
})
