/*
 * Works the sheet's page by keys, clicks and clipboard events, and checks what the cells show,
 * what was typed into them and what is stored. Each test gets its own page from the suite, filled
 * with one sheet or a list of them, which are named Varaq1, Varaq2 and so on in their order. The
 * shown text and the typed one are read apart, since a format or a formula makes them differ.
 * Steps within a test build on each other: later ones count on the sheets, the selection and the
 * undo history that earlier ones left.
 */
import { expect, test } from 'vitest'
import { startSheetSuite } from './sheet-suite'

const suite = startSheetSuite()

test('cells go to other programs as texts and come from them as if typed', async () => {
  const cells = { A1: { v: '0.5', s: { fmt: 'percent' as const } }, B1: '=A1*2' }
  // The browser tells of the script that it didn't run.
  const { page, keys, goTo, shown, raw } = await suite.sheet({ cells }, { expected: /inline event handler/ })
  /** What the page puts on the clipboard, or takes from it. */
  const clipboard = (type: 'copy' | 'paste', content: Record<string, string> = {}) =>
    page.evaluate(
      ([name, given]) => {
        // The event is made by hand with its own content, so the system's clipboard plays no part.
        // It goes to the focused element and bubbles, as a real one would, and the text is read
        // back after the page's listeners have run.
        const clipboardData = new DataTransfer()
        for (const [kind, text] of Object.entries(given)) clipboardData.setData(kind, text)
        const event = new ClipboardEvent(name, { clipboardData, bubbles: true, cancelable: true })
        document.activeElement?.dispatchEvent(event)
        return clipboardData.getData('text/plain')
      },
      [type, content] as const,
    )
  await keys('Shift+ArrowRight')
  const text = await clipboard('copy')
  // The text has what is seen, 0.5 as 50%, and a tab between the columns.
  expect(text).toBe('50%\t1')
  await goTo('C3')
  await clipboard('paste', { 'text/plain': text })
  // The text is the one this page has just given out, so the cells themselves come back, not the
  // text "1". The formula moved two columns and two rows along with them, from A1 to C3.
  expect(await raw('D3')).toBe('=C3*2')

  await goTo('A5')
  // Both kinds are offered and the table wins over the plain text. Its cells and rows are left
  // unclosed, which HTML allows.
  await clipboard('paste', {
    'text/plain': 'other',
    'text/html': '<table><tr><td>007<td>1 250,5<tr><td><img src=x onerror="alert(1)">a&lt;b</table>',
  })
  // 007 stays a text and keeps its zeros, which the apostrophe in its raw form tells. The space in
  // 1 250,5 only parts the thousands, so that one becomes a number.
  expect(await shown('A5', 'B5', 'A6')).toEqual(['007', '1250,5', 'a<b'])
  expect(await raw('A5')).toBe("'007")
})

test('the buttons copy and paste what the keys do', async () => {
  const cells = { A1: { v: '1234.5678', s: { fmt: 'number' as const } } }
  const { page, goTo, raw } = await suite.sheet({ cells })
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write'])
  // Not awaited here: the promise is settled by the copy event, which comes only with the click
  // below.
  const copied = page.evaluate(
    () =>
      new Promise(resolve =>
        document.addEventListener('copy', event => resolve(event.clipboardData?.types.length)),
      ),
  )
  await page.click('[data-cmd="copy"]')
  expect(await copied).toBe(3)
  await goTo('B1')
  await page.click('[data-cmd="paste"]')
  // The cell gets the whole number, not the rounded one that its format shows.
  expect(await raw('B1')).toBe('1234,5678')
  // Something else is copied in another window.
  await page.evaluate(async () => {
    await navigator.clipboard.writeText('yangi')
    // Writing to the clipboard from within the page doesn't take the focus from the window, so the
    // page is told by hand that it was left. After that the button has to take the new text, not
    // the cells copied before.
    window.dispatchEvent(new Event('blur'))
  })
  await goTo('C1')
  await page.click('[data-cmd="paste"]')
  await expect.poll(() => raw('C1')).toBe('yangi')
})

test('sheets are renamed, hidden and deleted with what refers to them; one stays in sight', async () => {
  const { page, keys, goTo, where, raw, shown, stored } = await suite.sheet([
    { cells: { A1: '=Varaq2!A1&"!"' } },
    { cells: { A1: 'salom' } },
  ])
  // The name is looked for anywhere in the tab's text, so once there is a copy, "Varaq1" finds
  // "Varaq1 (2)" as well.
  const tab = (name: string) => page.locator('.sheet-tab', { hasText: name })
  const choose = async (name: string, label: string) => {
    await tab(name).click({ button: 'right' })
    await page.locator('.menu .mi', { hasText: label }).click()
  }
  await tab('Varaq2').dblclick()
  await keys('"Yil \'yakuni"', 'Enter')
  await tab('Varaq1').click()
  // A name with a space or an apostrophe is quoted in a formula, and an apostrophe within it is
  // doubled.
  expect(await raw('A1')).toBe(`='Yil ''yakuni'!A1&"!"`)
  await choose('Varaq1', 'Nusxa olish')
  expect(await page.locator('.sheet-tab.active').textContent()).toBe('Varaq1 (2)')

  await tab('yakuni').click()
  await goTo('C5')
  await choose('Varaq1 (2)', 'Oʻchirish')
  await page.click('.modal .primary')
  // Another sheet went, this one stays as it was.
  expect([await page.textContent('.sheet-tab.active'), await where()]).toEqual(["Yil 'yakuni", 'C5'])
  // Brings the deleted copy back, which is needed below as the sheet that gets hidden.
  await keys('Control+z')
  await choose('yakuni', 'Oʻchirish')
  await page.click('.modal .primary')
  // Both the sheet and its copy match here, and a click on two elements would fail, so the first
  // is taken.
  await tab('Varaq1').first().click()
  expect(await shown('A1')).toEqual(['#REF!'])
  await choose('Varaq1 (2)', 'Varaqni yashirish')
  // The copy is hidden by now, which leaves a single tab with this name. It is also the last one
  // in sight, so hiding it is refused.
  await choose('Varaq1', 'Varaqni yashirish')
  expect(await page.textContent('.toast')).toBe('Kamida bitta varaq koʻrinib turishi kerak')
  expect((await stored()).sheets.map(({ name, hidden }) => [name, hidden])).toEqual([
    ['Varaq1', undefined],
    ['Varaq1 (2)', true],
  ])
})

test('a protected sheet lets only its free cells change, and stays so while its password can’t be checked', async () => {
  const raw =
    '<sheetProtection sheet="1" algorithmName="MD2" hashValue="AA==" saltValue="AA==" spinCount="1"/>'
  // Only A1 may be changed. The hash is of a kind that the page can't compute, so no password can
  // be shown to be right.
  const { page, keys, goTo, shown } = await suite.sheet({
    cells: { A1: { v: '1', s: { unlocked: true } }, B1: '2' },
    protect: { on: true, raw },
  })
  const toast = () => page.textContent('.toast')
  await keys('"5"', 'Enter')
  await goTo('A1:B1')
  // The selection holds the locked B1, so cutting it empties neither cell, not even the free A1.
  // A2 is locked too and takes neither the paste nor the deletion.
  await keys('Control+x', 'ArrowDown', 'Control+v', 'Delete')
  expect(await toast()).toContain('Varaq himoyalangan')
  expect(await shown('A1', 'B1', 'A2')).toEqual(['5', '2', ''])
  await page.click('[data-tab="data"]')
  await page.click('[data-cmd="protect"]')
  await page.locator('.modal input').fill('parol')
  await keys('Enter')
  await page.getByText('Bu parolni tekshirib boʻlmaydi').waitFor()
  expect(await page.locator('[data-cmd=protect]').getAttribute('aria-pressed')).toBe('true')
})

test('undo that leads to another sheet selects its first cell', async () => {
  const { keys, where, shown } = await suite.sheet([{ cells: { A1: '1' } }, { cells: { A1: '2' } }])
  await keys('ArrowDown', '"5"', 'Enter', 'Control+PageDown', 'ArrowDown', 'ArrowRight', 'Control+z')
  // The cursor stood at B2 on the second sheet and the change was made in A2 of the first. Neither
  // is selected, but A1.
  expect([await where(), await shown('A1', 'A2')]).toEqual(['A1', ['1', '']])
})

test('a sum through several sheets reads as it was typed, and counts a sheet that comes between', async () => {
  const { page, keys, goTo, shown } = await suite.sheet([
    { cells: { A1: '5' } },
    { cells: { A1: '2' } },
    { cells: {} },
  ])
  await page.locator('.sheet-tab', { hasText: 'Varaq3' }).click()
  await goTo('B1')
  await keys('"=SUM(Varaq1:Varaq2!A1)"', 'Enter')
  // The copy is put right after Varaq1 and so lies within the range. The sum grows from 5 + 2 to 5
  // + 5 + 2, though the formula's text stays the same.
  await page.locator('.sheet-tab', { hasText: 'Varaq1' }).click({ button: 'right' })
  await page.locator('.menu .mi', { hasText: 'Nusxa olish' }).click()
  await page.locator('.sheet-tab', { hasText: 'Varaq3' }).click()
  await goTo('B1')
  expect(await shown('B1')).toEqual(['12'])
  expect(await page.inputValue('#fxInput')).toBe('=SUM(Varaq1:Varaq2!A1)')
})
