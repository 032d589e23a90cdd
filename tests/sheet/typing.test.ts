/*
 * Checks what becomes of typed text, from the first key to the stored record: entering, giving up,
 * going on, undoing, composing and filling. The tests send lists of keys and then read the cells,
 * the formula bar, the name box or the record. Each test opens its own workbook, and typing starts
 * in A1. From there each step counts on the active cell that the step before it left behind.
 */
import { expect, test } from 'vitest'
import { startSheetSuite } from './sheet-suite'

const suite = startSheetSuite()

test('accounts are kept with the keyboard alone, saved, and there again after a reload', async () => {
  const { page, keys, shown, where, raw } = await suite.sheet()
  // After a run of Tabs, Enter goes back to the column where the run began, so the next row starts
  // in A2.
  await keys('"Mahsulot"', 'Tab', '"Soni"', 'Tab', '"Narxi"', 'Enter')
  expect(await where()).toBe('A2')
  await keys('"Non"', 'Tab', '"12"', 'Tab', '"4500"', 'Tab')
  // The arrows point at cells while a formula is typed.
  await keys('"="', 'ArrowLeft', 'ArrowLeft', '"*"', 'ArrowLeft', 'Enter')
  expect(await where()).toBe('A3')
  expect(await shown('A1', 'D2')).toEqual(['Mahsulot', '54000'])
  expect(await raw('D2')).toBe('=B2*C2')

  // The reload waits until the status tells of saving, so that the check below reads what was
  // stored.
  await page.waitForFunction(() => document.querySelector('#saveStatus')?.textContent?.includes('saqlandi'))
  await page.reload()
  await page.waitForSelector('#grid [data-c]')
  expect(await shown('A2', 'D2')).toEqual(['Non', '54000'])
})

test('an edit that changes nothing writes nothing, whatever the cell shows', async () => {
  // Three values whose display differs from what is stored: a long fraction, a date with a time in
  // it, and digits kept as text by an apostrophe.
  const cells = {
    A1: { v: '0.123456789012345' },
    A2: { v: '46086.604166666664', s: { fmt: 'date' as const } },
    A3: { v: "'007" },
  }
  const { keys, raw, stored } = await suite.sheet({ cells })
  await keys('F2', 'Enter', 'F2', 'Enter', 'F2', 'Enter')
  // The bar writes the fraction with a comma, while the record must keep its point.
  expect(await raw('A1')).toBe('0,123456789012345')
  expect(await raw('A3')).toBe("'007")
  expect((await stored()).sheets[0]?.cells).toEqual(cells)
})

test('Escape gives the cell its text back, Backspace begins anew, F2 goes on', async () => {
  const { keys, shown } = await suite.sheet({ cells: { A1: 'olma' } })
  await keys('"nok"', 'Escape')
  expect(await shown('A1')).toEqual(['olma'])
  // F2 puts the cursor behind the text. Enter leaves for A2, so ArrowUp is needed to come back to
  // A1.
  await keys('F2', '"lar"', 'Enter', 'ArrowUp')
  expect(await shown('A1')).toEqual(['olmalar'])
  await keys('Backspace', '"uzum"', 'Enter')
  expect(await shown('A1')).toEqual(['uzum'])
  // Two undos lead back to "olmalar" and not to "olma", so Backspace and the new text are two
  // steps.
  await keys('Control+z', 'Control+z')
  expect(await shown('A1')).toEqual(['olmalar'])
})

test('after presses beside the cells, and right presses, typing goes on in the active cell', async () => {
  const { page, keys, shown, spot } = await suite.sheet()
  const { x, y } = await spot('B2')
  await page.mouse.click(x, y, { button: 'right' })
  // Escape closes the menu of the right press; B2 has become the active cell by then.
  await keys('Escape', '"ol"')
  // A press on the status bar in the middle of an edit neither ends it nor takes the focus, so
  // "ol" and "ma" make one word.
  await page.click('#stMode')
  await keys('"ma"', 'Enter')
  expect(await shown('B2')).toEqual(['olma'])
})

test('a composed letter begins an edit whole', async () => {
  const { page, keys, shown } = await suite.sheet()
  const session = await page.context().newCDPSession(page)
  // The keyboard of the test library can't compose, so the browser is told of each stage directly.
  // The inserted text takes the place of the composed one, and none of its letters may appear
  // twice.
  await session.send('Input.imeSetComposition', { text: 'ў', selectionStart: 1, selectionEnd: 1 })
  await session.send('Input.imeSetComposition', { text: 'ўз', selectionStart: 2, selectionEnd: 2 })
  await session.send('Input.insertText', { text: 'ўзбек' })
  await keys('Enter')
  expect(await shown('A1')).toEqual(['ўзбек'])
})

test('a formula that can’t be read stays open with its text', async () => {
  const { page, keys, shown, where } = await suite.sheet()
  await keys('"=1+"', 'Enter')
  expect(await page.textContent('.toast')).toContain('Formulada xato')
  // The editor still holds "=1+", so the 2 completes it to 3, and only now does Enter move on to
  // A2.
  await keys('"2"', 'Enter')
  expect([await shown('A1'), await where()]).toEqual([['3'], 'A2'])
})

test('Ctrl+Enter fills the selection, formulas follow their cells', async () => {
  const { keys, shown } = await suite.sheet({ cells: { A1: '1', A2: '2', A3: '3' } })
  // B1:B3 is selected with B1 active. The formula is written for B1 and shifts by row: B2 gets
  // A2*10 and B3 gets A3*10.
  await keys('ArrowRight', 'Shift+ArrowDown', 'Shift+ArrowDown', '"=A1*10"', 'Control+Enter')
  expect(await shown('B1', 'B2', 'B3')).toEqual(['10', '20', '30'])
})

test('lines broken with Alt+Enter survive the formula bar', async () => {
  const { page, keys, raw } = await suite.sheet()
  await keys('"bir"', 'Alt+Enter', '"ikki"', 'Enter')
  await page.click('#fxInput')
  await keys('Escape', 'ArrowUp')
  await page.click('#fxInput')
  // Control+End reaches the end of the last line, so the sign lands behind "ikki" and the break
  // before it has to survive.
  await keys('Control+End', '"!"', 'Enter')
  expect(await raw('A1')).toBe('bir\nikki!')
})

test('an edit in the formula bar is written when the user goes on to another field, which keeps the keys', async () => {
  const { page, keys, shown } = await suite.sheet()
  await page.click('#fxInput')
  await keys('"olma"')
  await page.click('#docName')
  // The write is awaited in the cell itself before typing goes on in the name field.
  await page.waitForFunction(() => document.querySelector('#grid .pane-main td')?.textContent === 'olma')
  await keys('Control+a', '"Mevalar"', 'Enter')
  expect([await page.inputValue('#docName'), await shown('A1')]).toEqual(['Mevalar', ['olma']])
  // The key that goes back to the cells writes nothing there.
  expect(await page.textContent('#stMode')).toBe('Tayyor')
})

test('typed apostrophes become the official ones in texts and stay in formulas', async () => {
  const { keys, shown, raw } = await suite.sheet([{}, { name: "Yig'ma", cells: { A1: '7' } }])
  // The apostrophe after o and the one after n become two different letters. In the formula the
  // doubled apostrophe stands for one in the sheet name and must stay as typed; 7 + 1 is 8.
  await keys('"so\'z san\'at"', 'Enter', `"='Yig''ma'!A1+1"`, 'Enter')
  expect(await shown('A1', 'A2')).toEqual(['soʻz sanʼat', '8'])
  expect(await raw('A2')).toBe("='Yig''ma'!A1+1")
})

test('a comma parts arguments; where it could begin decimals, both results are shown once', async () => {
  const { page, keys, goTo, shown, raw } = await suite.sheet({ cells: { A1: '60000000' } })
  await goTo('B1')
  await keys('"=ROUND(A1/12,2)"', 'Enter', '"=LOG(8,2)"', 'Enter')
  await page.getByText('Vergul nimani bildiradi?').waitFor()
  // With two arguments it is the logarithm of 8 to base 2, which is 3; read as the decimal 8,2 it
  // is the one to base 10. The ROUND before it raised no question.
  expect(await page.locator('.comma-readings b').allInnerTexts()).toEqual(['3', '0,913813852384'])
  await keys('Enter')
  expect(await shown('B1', 'B2')).toEqual(['5000000', '3'])
  // Enter takes the first reading, and the formula is kept with a semicolon, which can't be taken
  // for decimals.
  expect(await raw('B2')).toBe('=LOG(8;2)')
})
