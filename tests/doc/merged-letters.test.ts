// Letters to many people stand in one document, and each begins with page 1 and note 1: on the screen, on paper and in
// the file, also when that is opened again.
import { execFileSync, spawnSync } from 'node:child_process'
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { desktopShell } from '../stand-ins/shells'
import { startSuite } from '../suite'

const suite = startSuite()
const canReadPdf = spawnSync('pdftotext', ['-v']).error === undefined

/** The text of each sheet. */
async function printed(page: Page): Promise<string[]> {
  // Each sheet ends with a form feed, so the piece after the last one is empty and is cut off.
  // Runs of white space become one space, so the layout's gaps don't matter to the comparison.
  const pdf = await page.pdf({ preferCSSPageSize: true })
  const sheets = execFileSync('pdftotext', ['-layout', '-', '-'], { input: pdf }).toString().split('\f')
  return sheets.slice(0, -1).map(sheet => sheet.replace(/\s+/g, ' ').trim())
}

test.skipIf(!canReadPdf)('each letter counts its own pages and notes', async () => {
  const shell = desktopShell()
  const page = await suite.open('doc.html?new=1', { prepare: shell.install })
  await page.keyboard.type('Hurmatli ')
  await page.click('[data-tab="insert"]')
  await page.click('[data-cmd="pageNumbers"]')
  await page.getByText('Pastda: Sahifa 1 / 10').click()

  const list = 'C:\\Hujjatlar\\azolar.csv'
  shell.picks = list
  // Two people below the heading line, and a letter of two pages: the merged document must have
  // four.
  shell.files.set(list, Buffer.from('Ism,Yosh\nAli,12\nVali,15\n'))
  await page.keyboard.press('Control+End')
  await page.click('[data-cmd="mailMerge"]')
  await page.getByText('Maʼlumot faylini tanlash').click()
  await page.getByRole('button', { name: '«Ism»' }).click()
  await page.getByRole('button', { name: 'Yopish' }).click()
  await page.keyboard.press('Control+End')
  await page.keyboard.press('Control+Enter')
  await page.keyboard.type('Ilova')
  // Typing a note leaves the caret in the note, so each round goes back to the end of the first
  // line. The footnote's mark comes first and the endnote's after it, which gives the "1 i"
  // expected on paper.
  for (const [keys, note] of [
    ['Control+Alt+f', 'ostida'],
    ['Control+Alt+d', 'oxirida'],
  ] as const) {
    await page.getByText('Hurmatli').click()
    await page.keyboard.press('End')
    await page.keyboard.press(keys)
    await page.keyboard.type(note)
  }
  await page.click('[data-cmd="mailMerge"]')
  await page.getByRole('button', { name: 'Birlashtirib' }).click()
  await page.waitForURL(/doc\.html\?id=/)

  // Runs twice, on the merged document and on the file opened again, so both must meet the same
  // expectations.
  const expectLetters = async () => {
    await page.locator('#stPage', { hasText: 'jami 4' }).waitFor()
    // Marks stand between pages, so four pages have three. The middle one says 1, because the
    // second letter begins there.
    expect(await page.locator('.pm').allTextContents()).toEqual(['2-sahifa', '1-sahifa', '2-sahifa'])
    expect(await printed(page)).toEqual(
      ['Ali', 'Vali'].flatMap(name => [
        `Hurmatli ${name} 1 i 1 ostida Sahifa 1 / 2`,
        'Ilova i oxirida Sahifa 2 / 2',
      ]),
    )
  }
  await expectLetters()
  await page.keyboard.press('Control+s')
  await page.getByText('DOCX fayl tayyor').waitFor()
  // Whatever isn't the list of people is the saved document. `flatMap` unpacks only real arrays,
  // so the Buffer stays whole.
  const [written] = [...shell.files].flatMap(([path, data]) => (path === list ? [] : data))
  // The bytes get another name, so the file is opened from a path that the first document never
  // used.
  shell.picks = 'C:\\Hujjatlar\\boshqa.docx'
  shell.files.set(shell.picks, written ?? Buffer.from(''))
  await page.goto(suite.address('index.html'))
  await page.click('#openBtn')
  await page.waitForURL(/doc\.html\?id=/)
  await expectLetters()
})
