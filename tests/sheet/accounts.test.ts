/*
 * Keeps a small table of income and expenses by keys alone, once on a Latin and once on a Cyrillic
 * keyboard. It is one long session: rows are filled in, formatted and totalled, then a row is
 * inserted, undone in part and sorted. Each step starts from the cells and the selection that the
 * one before has left, so the order of the key presses can't be changed freely.
 */
import { expect, test } from 'vitest'
import { cyrillicKeyboard, type Press } from './keyboard'
import { startSheetSuite } from './sheet-suite'

const suite = startSheetSuite()

test.each([
  ['a Latin', ['Sana', 'Kimdan', 'Kirim', 'Chiqim'], ['Savdo', 'Ijara', 'Oylik']],
  ['a Cyrillic', ['Сана', 'Кимдан', 'Кирим', 'Чиқим'], ['Савдо', 'Ижара', 'Ойлик']],
])(
  'a month’s accounts are kept without a mouse on %s keyboard',
  async (layout, titles, names) => {
    const { page, shown, where } = await suite.sheet()
    const press: Press = layout === 'a Latin' ? key => page.keyboard.press(key) : await cyrillicKeyboard(page)
    const keys = async (...list: string[]) => {
      for (const key of list) {
        // An entry in quotes is typed as text, others are pressed as keys: '"="' writes an equals
        // sign, 'Enter' confirms.
        const text = /^"(.*)"$/.exec(key)?.[1]
        if (text === undefined) await press(key)
        else await page.keyboard.type(text)
      }
    }
    /** Opens the menu of the active cell and walks to an entry. */
    const choose = async (label: string) => {
      await keys('Shift+F10')
      while ((await page.evaluate(() => document.activeElement?.textContent)) !== label)
        await keys('ArrowDown')
      await keys('Enter')
    }
    const line = async (...fields: string[]) => {
      // An empty field gets only its Tab, so in the second line the amount skips the income and
      // lands in D3.
      for (const field of fields) await keys(...(field ? [`"${field}"`] : []), 'Tab')
      await keys('Enter')
    }

    await line(...titles)
    await line('02.09.2026', names[0] ?? '', '1500000')
    await line('01.09.2026', names[1] ?? '', '', '900000')
    // Titles in bold, money as money.
    await keys('Control+Home', 'Shift+End', 'Control+b', 'Home', 'ArrowDown', 'ArrowRight', 'ArrowRight')
    await keys('Shift+ArrowRight', 'Shift+ArrowDown', 'Control+Shift+Digit4')
    expect(await shown('A2', 'C2', 'D3')).toEqual(['02.09.2026', '1 500 000 soʻm', '900 000 soʻm'])

    // Totals, and what is left of them.
    await keys('Alt+Equal', 'Control+Home', 'Control+End', 'ArrowRight')
    expect(await where()).toBe('E4')
    // The arrows point at cells while the formula is written, each time starting from E4: two to
    // the left is C4, one is D4. The result is 1 500 000 - 900 000.
    await keys('"="', 'ArrowLeft', 'ArrowLeft', '"-"', 'ArrowLeft', 'Enter')
    expect(await shown('C4', 'D4', 'E4')).toEqual(['1 500 000 soʻm', '900 000 soʻm', '600 000 soʻm'])

    // A forgotten payment comes in between, copied from another one: the totals take it along.
    await keys('Control+Home', 'ArrowDown', 'ArrowDown', 'Shift+Space', 'Control+Equal')
    // The old payment has moved to row 4. It is copied into the new row 3 and then gets another
    // name, so the expenses are 900 000 twice.
    await keys('Home', 'ArrowDown', 'Shift+End', 'Control+c', 'Home', 'ArrowUp', 'Control+v')
    await keys('Home', 'ArrowRight', `"${names[2]}"`, 'Enter')
    expect(await shown('B3', 'D3', 'D5', 'E5')).toEqual([
      names[2],
      '900 000 soʻm',
      '1 800 000 soʻm',
      '-300 000 soʻm',
    ])
    // The undos take back the name and then the paste; the redo brings back only the paste, with
    // the name of the copied payment.
    await keys('Control+z', 'Control+z', 'Control+y')
    expect(await shown('B3')).toEqual([names[1]])

    // Selects rows 1 to 4 and leaves out the totals in row 5.
    await keys('Control+Home', 'Shift+ArrowDown', 'Shift+ArrowDown', 'Shift+ArrowDown', 'Shift+End')
    await choose('Saralash: A → Z')
    expect(await shown('A1', 'A2', 'A4')).toEqual([titles[0], '01.09.2026', '02.09.2026'])
  },
  60_000,
)
