/*
 * Puts the tools for data through their work on the page: filters, rules for entries and for
 * colours, find and replace, duplicates, sorting and pivot tables. Each test fills a sheet, works
 * it by keys and clicks or runs a command by its name, then compares what the cells show or what
 * is stored. Much of it is about what must stay untouched: hidden rows, rows of totals, formulas,
 * and rules already there when a new one is refused. Undo is checked by its number of steps, so
 * the order and number of the actions before it matter.
 */
import { expect, test } from 'vitest'
import type { CellRecord } from '../../src/workbook/workbook'
import { type Cells, startSheetSuite } from './sheet-suite'

const suite = startSheetSuite()

/**
 * The headings are bold and the data below them are not. The marks 5, 3 and 4 are all different,
 * so a filter or a sum tells which rows it took.
 */
const journal: Cells = {
  ...{ A1: { v: 'Ism', s: { b: true } }, B1: { v: 'Baho', s: { b: true } } },
  ...{ A2: 'Olim', B2: '5', A3: 'Oʻktam', B3: '3', A4: 'Olima', B4: '4' },
}

test('random numbers that are computed anew have a new sum', async () => {
  // A2 repeats A1 and A3 is empty, so the average of the selection is the very number in A1. An
  // average that still came from the old numbers would differ from it. Eight places keep the
  // number short enough to compare as text.
  const { page, keys, goTo, shown } = await suite.sheet({ cells: { A1: '=ROUND(RAND(),8)', A2: '=A1' } })
  await goTo('A1:A3')
  const [before] = await shown('A1')
  await keys('F9')
  const [now] = await shown('A1')
  expect(now).not.toBe(before)
  expect(await page.textContent('#stAgg')).toContain(`Oʻrtacha: ${now}`)
})

test('a filter hides rows from the grid, the totals and the cursor, and undo takes it back', async () => {
  const { page, keys, goTo, where } = await suite.sheet({ cells: journal })
  // Texts of invisible elements are read as well, so a row that is filtered out has to be gone
  // from the table, not merely unseen.
  const rows = () => page.locator('#grid tr[data-r] td[data-c="0"] .cv').allTextContents()
  await goTo('A3')
  await keys('Control+Shift+L')
  await page.locator('.fbtn').nth(1).click()
  await page.getByText('Shart boʻyicha filtr...').click()
  await page.locator('.modal select').nth(1).selectOption('ge')
  await keys('"4"', 'Enter')
  // The second button belongs to the marks, and the condition keeps those of 4 and more. Oʻktam
  // has 3 and goes.
  await expect.poll(rows).toEqual(['Ism', 'Olim', 'Olima'])
  await goTo('B2')
  await keys('ArrowDown')
  // One step down passes over the hidden B3.
  expect(await where()).toBe('B4')
  await keys('Shift+ArrowUp')
  // The selection B2:B4 spans the hidden row, yet the sum is 5 + 4. With the 3 it would be 12.
  expect(await page.textContent('#stAgg')).toContain('Yigʻindi: 9')
  await page.locator('.fbtn').first().click()
  await page.locator('.filter-texts .choice', { hasText: 'Olima' }).click()
  await page.click('.filter-buttons .primary')
  expect(await rows()).toEqual(['Ism', 'Olim'])
  // A search alone says enough.
  await page.locator('.fbtn').first().click()
  await page.fill('.filter-choice .inp', 'olima')
  await keys('Enter')
  // Olima was unticked a moment ago. The search takes the place of that choice rather than adding
  // to it, and it doesn't mind capitals.
  expect(await rows()).toEqual(['Ism', 'Olima'])
  // The condition, the unticked name and the search are a step each, so three undos lead back to
  // the whole list.
  await keys('Control+z', 'Control+z', 'Control+z')
  expect(await rows()).toEqual(['Ism', 'Olim', 'Oʻktam', 'Olima'])
  // What was searched for is left, without what is unticked then.
  await page.locator('.fbtn').first().click()
  await page.fill('.filter-choice .inp', 'olim')
  await page.locator('.filter-texts .choice:visible', { hasText: 'Olima' }).click()
  await keys('Enter')
  // Both Olim and Olima match the search, and the second is unticked. Oʻktam doesn't match, so it
  // goes though nobody unticked it.
  expect(await rows()).toEqual(['Ism', 'Olim'])
})

test('what a filter hides is neither emptied nor filled nor deleted with the rows around it', async () => {
  // Rows and columns count from 0 here: the headings are in row 1, the filter covers A and B, and
  // the value 3 in column B is left out. That hides row 3, Oʻktam.
  const filter = { r: 0, c1: 0, c2: 1, ex: { 1: ['3'] } }
  const { keys, goTo, stored } = await suite.sheet({ cells: journal, filter })
  const left = async () => {
    const { cells } = (await stored()).sheets[0] ?? { cells: {} }
    // Only the contents are kept for comparing. A cell that was emptied has to be missing
    // altogether.
    return Object.fromEntries(Object.entries<CellRecord>(cells).map(([key, { v }]) => [key, v]))
  }
  await goTo('A2:A4')
  await keys('Delete')
  expect(await left()).toMatchObject({ A3: 'Oʻktam', B2: '5' })
  expect((await left()).A2).toBeUndefined()
  // Control+Enter puts the entry into the whole selection, here A2 and A4 but not the hidden A3
  // between them.
  await keys('"yangi"', 'Control+Enter')
  expect(await left()).toMatchObject({ A2: 'yangi', A3: 'Oʻktam', A4: 'yangi' })
  await keys('Shift+Space', 'Control+-')
  // Rows 2 and 4 were deleted around the hidden one, which moves up from row 3 to row 2.
  expect(await left()).toEqual({ A1: 'Ism', B1: 'Baho', A2: 'Oʻktam', B2: '3' })
  await keys('Control+z')
  // The two rows didn't lie side by side, yet one undo brings both back.
  expect(await left()).toMatchObject({ A2: 'yangi', A3: 'Oʻktam', B4: '4' })
})

test('a rule keeps wrong entries out, its list offers the right ones, and rings show what came another way', async () => {
  const dv = [
    { sqref: 'B2:B9', type: 'whole' as const, f1: '2', f2: '5', showErr: true as const, error: 'Baho 2–5' },
    { sqref: 'C2:C9', type: 'list' as const, f1: '"Ha,Yoʻq"' },
  ]
  // The 9 in B4 breaks the rule from the start. It was never typed, so nothing refused it.
  const { page, keys, goTo, shown } = await suite.sheet({ cells: { ...journal, B4: '9' }, dv })
  await goTo('B2')
  await keys('"7"', 'Enter')
  expect(await page.textContent('.modal')).toContain('Baho 2–5')
  // Enter answers the message and leads back to the entry, where the refused 7 is selected and
  // typed over.
  await keys('Enter', 'Control+a', '"4"', 'Enter')
  await goTo('C2')
  // The list opens on the keyboard, and one step down leads to the second choice.
  await keys('Alt+ArrowDown', 'ArrowDown', 'Enter')
  expect(await shown('B2', 'C2')).toEqual(['4', 'Yoʻq'])
  await page.click('.tabs :text("Maʼlumotlar")')
  await page.locator('.ribbon [data-cmd="dvMenu"]').click()
  await page.getByText('Notoʻgʻri qiymatlarni belgilash').click()
  // The 4 and the 3 keep the rule. The empty cells under both rules get no ring either.
  expect(await page.locator('td.marked').allTextContents()).toEqual(['9'])
})

test('rules colour cells as they change, and find and replace reaches every sheet', async () => {
  const cf = [
    { sqref: 'B2:B9', type: 'cellIs' as const, op: 'lessThan' as const, f: ['4'], style: { bg: '#ffc7ce' } },
  ]
  const { page, keys, goTo, shown, where } = await suite.sheet([
    { cells: journal, cf },
    { cells: { A1: 'olma', A2: '=Varaq1!B2&" ball"' } },
  ])
  const red = () => page.locator('td[style*="ffc7ce"]').allTextContents()
  // The rule reaches down to B9, but the empty cells from B5 on are not taken for 0, which would
  // be less than 4.
  expect(await red()).toEqual(['3'])
  await goTo('B2')
  await keys('"2"', 'Enter')
  expect(await red()).toEqual(['2', '3'])
  await goTo('A2:A4')
  await page.evaluate(`KelvaraCommands.run('cfMenu')`)
  await page.getByText('Matn boʻyicha...').click()
  await keys('"olima"', 'Enter')
  await expect.poll(red).toEqual(['2', '3', 'Olima'])
  await goTo('B2')

  await keys('Control+f', '"ol"', 'Enter', 'Enter')
  // Starting from B2, the next match is Olima in A4, and the second Enter comes round to Olim in
  // A2.
  expect([await where(), await page.textContent('#findCount')]).toEqual(['A2', '2 ta'])
  await page.check('#findAll')
  // Ticking the box took the focus, and Enter searches on only from the input. The two presses
  // lead to A4 and then to "olma" on the other sheet.
  await page.focus('#findInput')
  await keys('Enter', 'Enter')
  expect([await where(), await page.textContent('.sheet-tab.active')]).toEqual(['A1', 'Varaq2'])
  await page.fill('#findInput', 'ball')
  await page.fill('#replaceInput', 'baho')
  await page.click('#replaceAll')
  // The word replaced stands inside the formula, and the 2 before it is the mark typed into the
  // first sheet above.
  expect(await shown('A2')).toEqual(['2 baho'])
})

test('ranges, formulas and lists that cannot be read are told and change nothing', async () => {
  const dv = [{ sqref: 'A2:A4', type: 'list' as const, f1: '"Ha,Yoʻq"' }]
  const { page, keys, goTo } = await suite.sheet({ cells: journal, dv })
  // Runs a command, picks a row of its menu, fills the fields and presses Enter. It then makes
  // sure that the dialog has closed and the rules are as they were, and gives back the message
  // shown. The dialog has to be gone first, or the rules might be compared before the answer was
  // dealt with.
  const refused = async (command: string, row: string, fields: Record<string, string>) => {
    await page.evaluate(`KelvaraCommands.run('${command}')`)
    await page.locator('.menu .mi', { hasText: row }).click()
    for (const [field, text] of Object.entries(fields)) await page.fill(`.modal ${field}`, text)
    await keys('Enter')
    await page.locator('.modal').waitFor({ state: 'detached' })
    expect(
      await page.evaluate('[KelvaraSheetView.wb.sheets[0].cf, KelvaraSheetView.wb.sheets[0].dv]'),
    ).toEqual([undefined, dv])
    return page.textContent('.toast')
  }
  await goTo('A2')
  expect(await refused('cfMenu', 'Formula bilan', { '.rule-condition input': '=A1+' })).toContain(
    'Formulada xato',
  )
  expect(await refused('cfMenu', 'Katta / kichik', {})).toBe('Qiymatni kiriting')
  // The first field is the range that the rule is for. The condition itself is fine here, so only
  // the range can be the reason for the refusal.
  const nowhere = { '.field >> nth=0 >> input': 'salom', '.rule-condition input >> nth=0': '5' }
  expect(await refused('cfMenu', 'Katta / kichik', nowhere)).toBe('Maydon notoʻgʻri: salom')
  // Nothing but a comma and spaces makes a list without a single choice.
  expect(await refused('dvMenu', 'Tekshirish qoidasi', { '.tool-part input >> nth=0': ' , ' })).toBe(
    'Roʻyxat boʻsh',
  )
})

test('duplicates go, texts are parted into columns and change their alphabet, each as one step', async () => {
  const { page, keys, goTo, shown, raw } = await suite.sheet({
    cells: { A1: 'Shahar;=x;007;"Non; choy";12,5', A2: 'Choy', A3: 'Choy', A4: "'12", A5: '=$A$2&"!"' },
  })
  const press = (command: string) => page.evaluate(`KelvaraCommands.run('${command}')`)
  await press('dedupe')
  // The second Choy went and the rows below it moved up by one. The formula, now in A4, still
  // points at A2.
  expect(await shown('A3', 'A4')).toEqual(['12', 'Choy!'])
  await goTo('A1')
  // Not awaited, since the command first asks in a dialog, which is answered only below.
  void press('textToCols')
  await page.locator('.modal input').waitFor()
  await keys('Enter')
  // The quoted semicolon doesn't part the text. What looks like a formula stays a text, and 007
  // keeps its zeros.
  expect(await shown('A1', 'B1', 'C1', 'D1', 'E1')).toEqual(['Shahar', '=x', '007', 'Non; choy', '12,5'])
  await press('toCyr')
  expect(await shown('A1', 'B1', 'A2', 'A3', 'A4')).toEqual(['Шаҳар', '=х', 'Чой', '12', 'Чой!'])
  // Only typed texts change their letters. The formula is as it was and shows Cyrillic because A2
  // does.
  expect(await raw('A4')).toBe('=$A$2&"!"')
  // One undo for each of the three commands, however many cells it changed.
  await keys('Control+z', 'Control+z', 'Control+z')
  expect(await shown('A1', 'A3', 'A5')).toEqual(['Shahar;=x;007;"Non; choy";12,5', 'Choy', 'Choy!'])
})

test('a filter is opened from its heading and set by keys alone', async () => {
  const { page, keys, goTo, shown } = await suite.sheet({
    cells: { A1: 'Boʻlim', A2: 'Savdo', A3: 'Ombor', A4: 'Savdo' },
    filter: { r: 0, c1: 0, c2: 0, ex: {} },
  })
  await goTo('A1')
  await keys('Alt+ArrowDown')
  // The search has to have the focus before typing begins, or the letters would go into the cell.
  await page.locator('.menu input:focus').waitFor()
  await keys('"Ombor"', 'Enter')
  await page.locator('.menu').waitFor({ state: 'detached' })
  // The sign after the heading is the filter's button, whose text is read along with the cell.
  expect(await shown('A1', 'A3')).toEqual(['Boʻlim▼', 'Ombor'])
  expect(await page.locator('#grid tr[data-r="1"]').isVisible()).toBe(false)
})

test('a pivot table leaves out the row of totals, not the amounts of a column with that name', async () => {
  const { page, keys, goTo, shown } = await suite.sheet({
    cells: {
      ...{
        A1: 'Mahsulot',
        B1: 'Soni',
        C1: 'Jami',
        A2: 'Choy',
        B2: '2',
        C2: '10',
        A3: 'Non',
        B3: '1',
        C3: '5',
      },
      ...{ A4: 'Choy', B4: '3', C4: '15', A5: 'Jami', C5: '=SUM(C2:C4)' },
    },
  })
  await goTo('A2')
  await page.evaluate(`void KelvaraCommands.run('pivot')`)
  // Summed up is the column called Jami, the same word that marks the row of totals, so the name
  // alone can't decide what is left out.
  await page.locator('.modal select').nth(2).selectOption({ label: 'Jami' })
  await keys('Enter')
  await page.getByText('Yigʻma jadval tayyor').waitFor()
  // Choy makes 10 + 15 and Non 5. With row 5 counted as data the total would be 60 instead of 30.
  expect(await shown('A4', 'B4', 'A5', 'B5', 'B6')).toEqual(['Non', '5', 'Choy', '25', '30'])
})

test('a replacement is taken back from where it was made, and hidden cells are left alone', async () => {
  // Hides row 4, whose mark is set to 5 below, the same as the one in B2 that gets replaced.
  const filter = { r: 0, c1: 0, c2: 1, ex: { 0: ['Olima'] } }
  const { page, keys, shown } = await suite.sheet({ cells: { ...journal, B4: '5' }, filter })
  await keys('Control+H')
  await page.fill('#findInput', '5')
  await page.fill('#replaceInput', '6')
  await page.click('#replaceAll')
  expect(await shown('B2')).toEqual(['6'])
  // The button that was clicked still has the focus, not the grid, and the undo must reach the
  // cells all the same.
  await keys('Control+Z')
  expect(await shown('B2')).toEqual(['5'])
  await page.click('#replaceAll')
  await page.click('.fbtn >> nth=0')
  await page.getByText('Filtrni tozalash').click()
  // The replacement was made while row 4 was hidden. Once the filter is cleared, B4 still has its
  // 5.
  expect(await shown('B2', 'B4')).toEqual(['6', '5'])
})

test('a rule that cannot be read is refused, and Enter makes one of colours alone', async () => {
  const { page, keys, stored } = await suite.sheet({ cells: journal })
  const rules = async () => (await stored()).sheets[0]?.cf ?? []
  const ask = async (kind: string) => {
    await page.click('[data-cmd="cfMenu"]')
    await page.getByText(kind, { exact: true }).click()
  }
  await ask('Katta / kichik / teng...')
  await keys('"=$A$9+"', 'Enter')
  expect(await page.textContent('.toast')).toContain('Formulada xato')
  await ask('Maʼlumot chiziqlari')
  await page.waitForTimeout(60)
  await keys('Enter')
  // Exactly one rule is there, so the refused formula left nothing behind.
  expect(await rules()).toMatchObject([{ type: 'dataBar' }])
})

test('a payroll with numbered columns and totals of departments is sorted and filtered by its people alone', async () => {
  // Row 2 numbers the columns and looks like data, and rows 5, 8 and 9 are made of formulas over
  // the people. None of them may move when the people are sorted.
  const rows = [
    ['T/r', 'Ism', 'Boʻlim', 'Maosh'],
    ['1', '2', '3', '4'],
    ['1', 'Vali', 'Ombor', '300'],
    ['2', 'Ali', 'Ombor', '100'],
    ['', 'Ombor jami', '', '=SUM(D3:D4)'],
    ['3', 'Soli', 'Savdo', '50'],
    ['4', 'Guli', 'Savdo', '20'],
    ['', 'JAMI', '', '=D5+SUM(D6:D7)'],
    ['', 'Soliq', '', '=D8*12%'],
  ]
  // Turns the rows into cells by address, so "Vali" in the third row and second column becomes B3.
  // Empty texts make no cell at all.
  const cells = Object.fromEntries(
    rows.flatMap((row, r) => row.flatMap((v, c) => (v ? [[`${'ABCD'[c]}${r + 1}`, v]] : []))),
  )
  const { page, keys, goTo, shown } = await suite.sheet({ cells })
  await goTo('B3')
  await page.evaluate(`void KelvaraCommands.run('sortAsc')`)
  // The dialog names two ranges, one for each department, with the row of totals between them left
  // out.
  await page.getByText('A3:D4, A6:D7').waitFor()
  await keys('Enter')
  await page.getByText('Oʻsish tartibida saralandi').waitFor()
  // Each department is sorted within itself. Were all four people sorted together, Guli would come
  // before Vali and the sums would belong to the wrong people.
  expect(await shown('B2', 'B3', 'B4', 'B5', 'B6', 'B7', 'B8')).toEqual([
    ...['2', 'Ali', 'Vali', 'Ombor jami', 'Guli', 'Soli', 'JAMI'],
  ])
  // 300 + 100 makes 400, the second department adds 70, and 12% of 470 is 56,4.
  expect(await shown('D5', 'D8', 'D9')).toEqual(['400', '470', '56,4'])

  await page.evaluate(`KelvaraCommands.run('filter')`)
  await page.click('.fbtn[data-fc="2"]')
  // The list has to end with the two departments. An entry for the empty cells in the rows of
  // totals may not follow them.
  expect(await page.locator('.filter-texts').innerText()).toMatch(/Ombor\s+Savdo$/)
})
