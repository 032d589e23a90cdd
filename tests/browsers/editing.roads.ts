// Less trodden ways through a document, the same in every browser.
import { strToU8, zipSync } from 'fflate'
import { expect, test } from 'vitest'
import { inEachBrowser, rest, write, written } from './roads'

const PACKAGE = 'http://schemas.openxmlformats.org/package/2006'
const OFFICE = 'http://schemas.openxmlformats.org/officeDocument/2006'

/** A Word file with nothing but paragraphs. */
const longLetter = (count: number): Uint8Array => {
  // Numbered from 1, so a test can tell the first paragraph, "Band 1", by its text.
  const lines = Array.from({ length: count }, (_, n) => `<w:p><w:r><w:t>Band ${n + 1}</w:t></w:r></w:p>`)
  const main = 'application/vnd.openxmlformats-officedocument.wordprocessingml.document.main+xml'
  // The parts a reader needs to find the text: the content types, the relationship that points to
  // the main document, and that document itself.
  const files = {
    '[Content_Types].xml': `<Types xmlns="${PACKAGE}/content-types"><Default Extension="rels" ContentType="application/vnd.openxmlformats-package.relationships+xml"/><Override PartName="/word/document.xml" ContentType="${main}"/></Types>`,
    '_rels/.rels': `<Relationships xmlns="${PACKAGE}/relationships"><Relationship Id="a" Type="${OFFICE}/relationships/officeDocument" Target="word/document.xml"/></Relationships>`,
    'word/document.xml': `<w:document xmlns:w="http://schemas.openxmlformats.org/wordprocessingml/2006/main"><w:body>${lines.join('')}</w:body></w:document>`,
  }
  return zipSync(Object.fromEntries(Object.entries(files).map(([name, text]) => [name, strToU8(text)])))
}

inEachBrowser(page => {
  test('a long file opens whole, and takes letters as soon as it shows itself', async () => {
    await page.open('index.html')
    await page.until(() => document.querySelector('#openBtn'))
    await page.drop('uzun.docx', longLetter(3000))
    // Waits only for the first paragraph to be editable; the others may still be on their way
    // while the letters are typed.
    await page.until(
      () => document.querySelector('#editor[contenteditable="true"] p')?.textContent === 'Band 1',
    )
    await page.click('#editor p')
    await page.press('Control+Home')
    await page.type('Yangi ')
    // Only when all 3000 paragraphs stand is the first one read, so the check also shows that
    // loading the rest did not overwrite what was typed.
    await page.until(() => document.querySelectorAll('#editor p').length === 3000)
    expect(await page.run(() => document.querySelector('#editor p')?.textContent)).toBe('Yangi Band 1')
  })

  test('the button pastes what was copied', async () => {
    await write(page)
    await page.type('nusxa')
    // End gives up the selection made by Control+a. Without it the paste would replace the word,
    // and the text would read "nusxa" once instead of twice.
    await page.press('Control+a', 'Control+c', 'End')
    await page.click('[data-cmd="paste"]')
    await expect.poll(() => written(page)).toBe('<p>nusxanusxa</p>')
  })

  test('steps go back one by one, and forth again', async () => {
    await write(page)
    // The untouched document comes first; with the four rounds below that makes five states.
    const states = [await written(page)]
    for (const key of ['Tab', 'Enter', 'Enter', 'Backspace']) {
      await page.type('so')
      await page.press(key)
      await rest()
      states.push(await written(page))
    }
    const back: string[] = []
    // Undoes until the untouched document is back and notes each state on the way, the last one
    // included and the first one not.
    for (let now = states.at(-1); now !== states[0]; now = await written(page)) {
      back.push(now ?? '')
      await page.press('Control+z')
    }
    // Undo may stop at more places than were noted, such as between the letters and the key after
    // them, so the four noted states only have to be among those passed.
    expect(back).toEqual(expect.arrayContaining(states.slice(1)))
    // `back` has one entry for each undo, so as many redos must lead to the last state again.
    for (const _ of back) await page.press('Control+y')
    expect(await written(page)).toBe(states.at(-1))
  })

  test('a selection with a note in it gives way to letters, and deletions join paragraphs', async () => {
    await write(page)
    await page.type('Qonun')
    await page.press('Control+Alt+f')
    await page.type('izoh')
    // A press near the right end of the paragraph brings the caret out of the note and back into
    // the text.
    await page.click('#editor p', { place: [0.9, 0.5] })
    await page.press('Shift+ArrowRight', 'Enter')
    await page.type('ikki')
    await page.press('Enter')
    await page.type('uch')
    // Backspace at the start of "uch" joins it to the paragraph before: "ikkiuch".
    await page.press('Home', 'Backspace')
    expect(await written(page)).toBe('<p>Qonun<sup></sup></p><p>ikkiuch</p>')
    // Delete takes the Q at the very start; then everything up to the end is selected and gives
    // way to Enter, which leaves an empty paragraph and one for "yangi".
    await page.press('Control+Home', 'Delete', 'Control+Shift+End', 'Enter')
    await page.type('yangi')
    expect(await written(page)).toBe('<p><br></p><p>yangi</p>')
    // Backspace in a document already emptied must still leave a paragraph that takes letters.
    await page.press('Control+a', 'Delete', 'Backspace')
    await page.type('a')
    expect(await written(page)).toBe('<p>a</p>')
  })

  test('keys go through a table, before and behind it, and through the levels of a list', async () => {
    await write(page)
    await page.click('[data-tab="insert"]')
    await page.click('[data-cmd="tableMenu"]')
    // The twelfth button gives two rows of two cells, as the expected text shows.
    await page.click('.tgrid button:nth-child(12)')
    await page.type('a')
    await page.press('Tab')
    await page.type('b')
    // Back from "b" to the first cell, then right and down: "c" must land in the second cell of
    // the second row.
    await page.press('Shift+Tab', 'ArrowRight', 'ArrowDown')
    await page.type('c')
    // Enter at the start of a document that begins with a table makes room above it, the empty
    // paragraph in the expected text.
    await page.press('Control+Home', 'Enter')
    await page.press('Control+End')
    await page.type('x')
    await page.click('[data-tab="home"]')
    await page.click('[data-cmd="insertUnorderedList"]')
    // Tab puts the new item one level deeper, so "y" sits in a list inside that of "x"; Shift+Tab
    // below brings "z" out again.
    await page.press('Enter', 'Tab')
    await page.type('y')
    await page.press('Enter', 'Shift+Tab')
    await page.type('z')
    // The second Enter falls on an empty item and ends the list, so "oxir" is a plain paragraph.
    await page.press('Enter', 'Enter')
    await page.type('oxir')
    // Styles are cut out, so only the structure is compared.
    expect((await written(page)).replace(/ style="[^"]*"/g, '')).toBe(
      '<p><br></p><table><tbody><tr><td>a</td><td>b</td></tr><tr><td><br></td><td>c</td></tr></tbody></table><ul><li>x<ul><li>y</li></ul></li><li>z</li></ul><p>oxir</p>',
    )
  })

  test('recorded changes keep what was struck out', async () => {
    await page.run(() => localStorage.setItem('kelvara.author', 'Aziza'))
    await write(page)
    await page.type('Narxi 500 som')
    // Four steps left from the end pass " som"; the next three, with Shift, select "500".
    await page.press('Control+Shift+e', ...Array(4).fill('ArrowLeft'), ...Array(3).fill('Shift+ArrowLeft'))
    await page.type('400')
    await page.press('End', 'Backspace')
    const marked = () =>
      [...document.querySelectorAll('#editor :is(ins,del)')].map(
        ({ tagName, textContent }) => tagName + textContent,
      )
    // The replaced "500" stays as struck out beside the new "400", and Backspace at the end marks
    // the "m" instead of removing it.
    expect(await page.run(marked)).toEqual(['DEL500', 'INS400', 'DELm'])
  })
})
