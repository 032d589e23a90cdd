// A contract that two parties correct in turn, each on a computer of their own, with a Word file between them.
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { desktopShell } from '../stand-ins/shells'
import { startSuite } from '../suite'

const suite = startSuite()
const contract = 'C:\\Hujjatlar\\Shartnoma.docx'

test('two parties correct a contract in turn', async () => {
  const shell = desktopShell()
  // Both paths name the same file, so what one party saves is what the next one opens.
  shell.places = contract
  shell.picks = contract
  // Each party gets a fresh page with a name of its own in local storage. As save closes the whole
  // context, nothing but the file in the shell passes from one to the next.
  const sitDown = async (name: string) => {
    const page = await suite.open('doc.html?new=1', { prepare: shell.install })
    await page.evaluate(author => localStorage.setItem('kelvara.author', author), name)
    await page.click('#editor')
    return page
  }
  const openContract = async (page: Page) => {
    await page.keyboard.press('Control+o')
    // The cursor is placed only after the text of the contract has arrived. The click gives the
    // editor the focus, and Control+Home then makes the position independent of where the click
    // landed.
    await page.locator('#editor', { hasText: 'Ijara haqi' }).waitFor()
    await page.click('#editor p:first-of-type')
    await page.keyboard.press('Control+Home')
  }
  const save = async (page: Page) => {
    // The buffers are compared by identity, so a new buffer counts as a save even if its bytes are
    // equal. Before the first save this is undefined.
    const before = shell.files.get(contract)
    await page.keyboard.press('Control+s')
    await expect.poll(() => shell.files.get(contract)).not.toBe(before)
    await page.context().close()
  }
  // Text marked as deleted counts here like the rest, so the result reads as a clean sentence only
  // once all changes are decided.
  const text = (page: Page) => page.locator('#editor > :is(p,ol)').allTextContents()

  const first = await sitDown('Aziza')
  await first.keyboard.type('Ijara haqi 500 soʻm.')
  await first.keyboard.press('Enter')
  await first.keyboard.type('Muddat bir yil.')
  await save(first)

  const second = await sitDown('Bobur')
  await openContract(second)
  await second.keyboard.press('Control+Shift+e')
  // Eleven steps lead to just before "500", and three more with Shift select it, so typing
  // replaces the sum.
  for (let letter = 0; letter < 'Ijara haqi '.length; letter++) await second.keyboard.press('ArrowRight')
  for (let digit = 0; digit < 3; digit++) await second.keyboard.press('Shift+ArrowRight')
  await second.keyboard.type('400')
  // From the end of the first line, Enter puts the new paragraph between the two old ones, which
  // is where the accepted text has it.
  await second.keyboard.press('End')
  await second.keyboard.press('Enter')
  await second.keyboard.type('Toʻlov naqd.')
  await second.keyboard.press('Control+Alt+m')
  await second.locator('.cmt-text').fill('Kartaga emas')
  await save(second)

  const third = await sitDown('Aziza')
  await openContract(third)
  expect(await third.inputValue('.cmt-text')).toBe('Kartaga emas')
  // In document order: the old sum as deleted, the new one as inserted, then the added paragraph,
  // all under the name of the second party.
  expect(await third.locator('#editor [data-a="Bobur"]:is(ins,del)').allTextContents()).toEqual([
    '500',
    '400',
    'Toʻlov naqd.',
  ])
  await third.click('[data-tab="review"]')
  await third.click('[data-cmd="revReject"]')
  await third.getByText('Hammasini rad etish').click()
  expect(await text(third)).toEqual(['Ijara haqi 500 soʻm.', 'Muddat bir yil.'])
  // Undo has to bring back the changes with their marks, otherwise there would be nothing left to
  // accept.
  await third.click('[data-cmd="undo"]')
  await third.click('[data-cmd="revAccept"]')
  await third.getByText('Hammasini qabul qilish').click()
  expect(await text(third)).toEqual(['Ijara haqi 400 soʻm.', 'Toʻlov naqd.', 'Muddat bir yil.'])
})
