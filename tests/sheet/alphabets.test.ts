/*
 * Turns sheets between the Latin and the Cyrillic alphabet and checks what must change with the
 * words and what must stay. The tests open a workbook, run the command by its id and read the
 * cells as shown or as stored. As the command is started without waiting for its end, they first
 * wait for the message it shows; reading earlier could still find the old words.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import type { PublishedCommands } from '../../src/editor/commands'
import { startSheetSuite } from './sheet-suite'

const suite = startSheetSuite()
/** The command may wait for an answer, so nobody waits for the command. */
const turn = (page: Page, command = 'toCyr') =>
  page.evaluate(id => {
    const { KelvaraCommands } = window as unknown as { KelvaraCommands: PublishedCommands }
    void KelvaraCommands.run(id)
  }, command)

test('in another alphabet formulas count the same, and lists offer the turned words', async () => {
  const { page, shown, stored } = await suite.sheet([
    {
      cells: {
        ...{
          A1: 'Olma',
          A2: 'Nok',
          A3: 'Olma',
          B1: '=COUNTIF(A1:A3;"Olma")',
          B2: '=IF(A2="Nok";"bor";"yoʻq")',
        },
      },
      dv: [{ sqref: 'A1:A9', type: 'list', f1: '"Olma,Nok"' }],
    },
    { cells: { A1: '=SUMIF(Varaq1!A1:A3;"<>Nok";Varaq1!B1:B3)' } },
  ])
  await turn(page)
  await page.getByText('katak kirillga').waitFor()
  // The word inside COUNTIF has to turn together with the cells. Left as "Olma" it would match
  // none of them, and the 2 would become 0.
  expect(await shown('A1', 'B1', 'B2')).toEqual(['Олма', '2', 'бор'])
  const { sheets } = await stored()
  expect(sheets[0]?.dv?.[0]?.f1).toBe('"Олма,Нок"')
  // This criterion is on the second sheet but is compared with words of the first. Its word turns,
  // its operator stays.
  expect(sheets[1]?.cells.A1?.v).toContain('"<>Нок"')
})

test('notes, charts and the lines around pages turn with their sheet; the series of a passport stays', async () => {
  const { page, stored } = await suite.sheet({
    cells: { A1: { v: 'Olma', n: { a: 'Ali', t: 'Yangi' } }, B1: 'AB', C1: '1234567' },
    print: { header: { c: '&"Arial,Bold"Narxlar &P' } },
    charts: [{ type: 'col', ref: 'A1:C1', title: 'Narxlar', x: 300, y: 100, w: 300, h: 200 }],
  })
  await turn(page)
  await page.getByText('katak kirillga').waitFor()
  const [sheet] = (await stored()).sheets
  // The text of the note turns while its author's name stays. "AB" next to a number of seven
  // digits is taken as a passport's series and kept.
  expect([sheet?.cells.A1, sheet?.cells.B1?.v]).toEqual([{ v: 'Олма', n: { a: 'Ali', t: 'Янги' } }, 'AB'])
  // Only the words of the header turn; the codes for the font and the page number would no longer
  // work in other letters.
  expect([sheet?.print?.header?.c, sheet?.charts[0]?.title]).toEqual(['&"Arial,Bold"Нархлар &P', 'Нархлар'])
})

test('formulas that compare with words left in the other alphabet are named, and the words can stay', async () => {
  // The lookup searches the second sheet, whose words stay as they are. A turned A1 would no
  // longer be found there, so the command asks before it changes anything.
  const { page, shown } = await suite.sheet([
    { cells: { A1: 'Nok', B1: '=VLOOKUP(A1;Varaq2!A1:B2;2;FALSE)' } },
    { cells: { A1: 'Nok', B1: '500' } },
  ])
  await turn(page)
  await page.getByText('1 ta formula endi boshqa natija beradi').waitFor()
  await page.getByRole('button', { name: 'Bekor qilish' }).last().click()
  // After cancelling, the word and the result of the lookup are the old ones.
  expect(await shown('A1', 'B1')).toEqual(['Nok', '500'])
})

test('rows that a filter hides stay hidden, and keep their words', async () => {
  const { page, shown, stored } = await suite.sheet({
    cells: { A1: 'Lavozim', B1: 'Boʻlim', A2: 'haydovchi', B2: 'ombor', A3: 'hisobchi', B3: 'idora' },
    filter: { r: 0, c1: 0, c2: 1, ex: { 0: ['haydovchi'] }, cond: { 1: { op: 'ne', v: 'ombor' } } },
  })
  await turn(page)
  await page.getByText('katak kirillga').waitFor()
  expect(await shown('A3', 'B3')).toEqual(['ҳисобчи', 'идора'])
  // Rows count from 0 here, so this is row 2. The filter hides it by its value in the first column
  // and by the condition on the second, and must still do so after the other rows have turned.
  expect(await page.locator('#grid tr[data-r="1"]').count()).toBe(0)
  expect((await stored()).sheets[0]?.cells.A2?.v).toBe('haydovchi')
})

test('cells in another language stay, and short ones go with their column', async () => {
  const { page, shown } = await suite.sheet({
    cells: {
      A1: 'Нархи',
      B1: 'Цена товара с учётом скидки',
      A2: 'Телефон',
      B2: 'Телефон',
      A3: 'Жами',
      B3: 'Итого',
    },
  })
  await turn(page, 'toLat')
  await page.getByText('Boshqa tildagi matn oʻzgarmadi').waitFor()
  // "Телефон" is written alike in both languages, so its neighbours decide: in column A it turns
  // with them, in column B, which is Russian, it stays.
  expect(await shown('A1', 'A2', 'A3')).toEqual(['Narxi', 'Telefon', 'Jami'])
  expect(await shown('B1', 'B2', 'B3')).toEqual(['Цена товара с учётом скидки', 'Телефон', 'Итого'])
})
