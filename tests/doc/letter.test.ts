// The road of a letter: begun on the home screen, written, formatted, saved as a Word file, opened again, printed.
import { execFileSync, spawnSync } from 'node:child_process'
import { expect, test } from 'vitest'
import { readZip } from '../../src/shell/zip/read'
import { desktopShell } from '../stand-ins/shells'
import { startSuite } from '../suite'

const suite = startSuite()
/**
 * `spawnSync` doesn't throw when a program is missing but puts that into `error`. Without
 * pdftotext, only the part about paper at the end is left out.
 */
const canReadPdf = spawnSync('pdftotext', ['-v']).error === undefined
const letter = 'C:\\Hujjatlar\\Taklifnoma.docx'

test('a letter goes from the home screen to a file, to another day and to paper', async () => {
  const shell = desktopShell()
  const page = await suite.open('index.html', { prepare: shell.install })
  await page.click('#newDoc')
  await page.waitForURL(/doc\.html/)
  await page.click('#docName')
  await page.keyboard.type('Taklifnoma')
  await page.press('#docName', 'Enter')

  // Written with keys and ribbon
  await page.keyboard.press('Control+e')
  // Bold is switched on here and off again after the heading. Later the bold text must be exactly
  // the heading, so the new paragraph must not carry it on.
  await page.keyboard.press('Control+b')
  await page.keyboard.type('TAKLIFNOMA')
  await page.keyboard.press('Enter')
  await page.click('[data-cmd="justifyFull"]')
  await page.keyboard.press('Control+b')
  await page.keyboard.type('Hurmatli hamkasb, sizni ')
  await page.click('[data-cmd="italic"]')
  await page.keyboard.type('ochiq darsga')
  await page.click('[data-cmd="italic"]')
  await page.keyboard.type(' taklif qilamiz.')
  // Starts a second page, which the page count and the PDF rely on below.
  await page.keyboard.press('Control+Enter')
  await page.keyboard.type('Dastur')

  await page.keyboard.press('Control+s')
  await page.getByText('DOCX fayl tayyor').waitFor()
  expect([...shell.files.keys()]).toEqual([letter])
  const parts = await readZip(new Uint8Array(shell.files.get(letter) ?? []))
  const xml = new TextDecoder().decode(parts.get('word/document.xml') as Uint8Array)
  // With the `s` flag the dots also cross line breaks. The order matters: centred before the
  // heading, justified after it.
  expect(xml).toMatch(/<w:jc w:val="center"\/>.*TAKLIFNOMA.*<w:jc w:val="both"\/>/s)

  // Saved again without a question
  await page.keyboard.type('i')
  await page.keyboard.press('Control+s')
  await page.getByText('Saqlandi', { exact: true }).waitFor()
  // Still one file, so the second save wrote to the known path and didn't make a copy.
  expect(shell.files.size).toBe(1)

  // Opened from the disk as another person would
  shell.picks = letter
  await page.goto(suite.address('index.html'))
  await page.click('#openBtn')
  await page.waitForURL(/doc\.html\?id=/)
  // Italic may come back as a tag or as a style, and either will do. The same holds for bold
  // below.
  await page.locator('#editor i, #editor [style*="italic"]').getByText('ochiq darsga').waitFor()
  expect(await page.inputValue('#docName')).toBe('Taklifnoma')
  expect(await page.locator('#editor b, #editor [style*="bold"]').allTextContents()).toEqual(['TAKLIFNOMA'])
  await page.locator('#stPage', { hasText: '1-sahifa, jami 2' }).waitFor()

  if (!canReadPdf) return
  const pdf = await page.pdf({ preferCSSPageSize: true })
  // pdftotext ends every page with a form feed, so two pages split into three pieces, the last one
  // empty. A third page would make `more` longer.
  const [first, second, ...more] = execFileSync('pdftotext', ['-layout', '-', '-'], { input: pdf })
    .toString()
    .split('\f')
  expect(first).toContain('taklif qilamiz.')
  expect(second?.trim()).toBe('Dasturi')
  expect(more).toEqual([''])
})
