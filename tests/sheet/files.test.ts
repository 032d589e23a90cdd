// Workbook files on the spreadsheet's page: what opens, what goes back, and what survives a page that went away.
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { writeWorkbook } from '../../src/sheetformats/write-workbook'
import { readZip } from '../../src/shell/zip/read'
import { writeZip } from '../../src/shell/zip/write'
import { bookOf } from '../../src/workbook/testing'
import { openFromHome } from '../stand-ins/open-file'
import { desktopShell, type ShellStandIn } from '../stand-ins/shells'
import { slowDisk } from '../stand-ins/slow-disk'
import { startSheetSuite } from './sheet-suite'

const suite = startSheetSuite()
/**
 * Rows and columns count from 0, so 2 and 0 mean A3.
 */
const cell = (page: Page, r: number, c: number) => page.locator(`#grid tr[data-r="${r}"] td[data-c="${c}"]`)

const openFile = (shell: ShellStandIn, name: string, data?: Uint8Array) =>
  openFromHome(suite, shell, name, data)

test('a workbook opens from its file, and Ctrl+S writes it back there', async () => {
  const { workbook, evaluation } = bookOf({ A1: '2', A2: '3', A3: '=SUM(A1:A2)' }, { B2: '=Varaq1!A3' })
  const shell = desktopShell()
  let page = await openFile(shell, 'hisob.xlsx', (await writeWorkbook(workbook, evaluation)).bytes)
  await cell(page, 2, 0).getByText('5').waitFor()
  // A1 is selected when the file opens, so the number replaces the 2 there, and the sum becomes 10
  // + 3.
  await page.keyboard.type('10')
  await page.keyboard.press('Enter')
  await page.keyboard.press('Control+s')
  await page.getByText('Saqlandi', { exact: true }).waitFor()

  // No bytes are given this time, so what opens is what Ctrl+S left in the shell's files. The
  // second sheet takes its 13 from the first.
  page = await openFile(shell, 'hisob.xlsx')
  await cell(page, 2, 0).getByText('13').waitFor()
  await page.click('.sheet-tab >> nth=1')
  expect(await cell(page, 1, 1).textContent()).toBe('13')
  // A single path shows that saving made no other file beside the one that was opened.
  expect([...shell.files.keys()]).toEqual(['C:\\Hujjatlar\\hisob.xlsx'])
})

test('what Kelvara can’t write is told, also when it goes to another file', async () => {
  const { workbook, evaluation } = bookOf({ A1: '2' })
  const parts = await readZip((await writeWorkbook(workbook, evaluation)).bytes)
  const sheet = new TextDecoder().decode(parts.get('xl/worksheets/sheet1.xml'))
  // In the replacement `$&` stands for the matched tag itself, so the object is put right after
  // the closing tag and the cells stay as they were.
  parts.set(
    'xl/worksheets/sheet1.xml',
    new TextEncoder().encode(
      sheet.replace('</sheetData>', '$&<oleObjects><oleObject link="[1]!x" shapeId="1"/></oleObjects>'),
    ),
  )
  const shell = desktopShell()
  const page = await openFile(shell, 'rangli.xlsx', await writeZip([...parts]))
  await cell(page, 0, 0).getByText('2').waitFor()
  // Set before the keys are pressed, because the place is asked for while the file is being saved.
  shell.places = 'C:\\Hujjatlar\\yangi.xlsx'
  await page.keyboard.press('Control+s')
  await page.click('button:text-is("Yangi fayl sifatida")')
  await page.getByText('XLSX fayl tayyor. Faylga kirmadi: diagrammalar, rasmlar va shakllar').waitFor()
  expect([...shell.files.keys()]).toEqual(['C:\\Hujjatlar\\rangli.xlsx', 'C:\\Hujjatlar\\yangi.xlsx'])
})

test('a damaged file tells why, and nothing is ever written over it', async () => {
  const shell = desktopShell()
  // The archive itself can be read, and the workbook's XML in it breaks off.
  const broken = await writeZip([['xl/workbook.xml', '<workbook']])
  const page = await openFile(shell, 'buzilgan.xlsx', broken)
  await page.getByText('Faylni ochib boʻlmadi').waitFor()
  await page.keyboard.press('Enter')
  // The address no longer names a workbook, so what is typed next belongs to a new one, and saving
  // it asks for a place.
  expect(new URL(page.url()).search).toBe('')
  await page.keyboard.type('yangi')
  await page.keyboard.press('Enter')
  shell.places = 'C:\\Hujjatlar\\yangi.xlsx'
  await page.keyboard.press('Control+s')
  await page.getByText('XLSX fayl tayyor').waitFor()
  expect(shell.files.get('C:\\Hujjatlar\\buzilgan.xlsx')).toEqual(Buffer.from(broken))
})

// What is typed, what the cell then shows, and what is still open in the editor. A finished number
// goes into its cell, while an unfinished formula waits in the editor and leaves the cell empty.
test.each([
  ['12,5', '12,5', ''],
  // What isn't a formula yet goes on being typed.
  ['=SUM(B1', '', '=SUM(B1'],
])('%s, half typed when the page went away, is back', async (typed, shown, open) => {
  const { page, keys } = await suite.sheet({ cells: { A1: '1' } })
  await keys('ArrowDown', `"${typed}"`)
  // Without this wait the page could be closed before it had taken note of the edit.
  await page.waitForFunction(() => document.querySelector('#saveStatus')?.textContent === 'Tahrirlanmoqda...')
  // Opened before the first page closes and in the same context, so both share what the browser
  // keeps for the site.
  const again = await page.context().newPage()
  page.on('dialog', dialog => dialog.accept())
  // Closing this way runs the page's own leaving code and doesn't wait for the end, so the event
  // is awaited too. A question on leaving is accepted above, or the page would stay open.
  await Promise.all([page.waitForEvent('close'), page.close({ runBeforeUnload: true })])
  await again.goto(suite.address('sheet.html?id=sinov'))
  await again.getByText('Tugallanmagan katak tahriri tiklandi: A2').waitFor()
  expect(await cell(again, 1, 0).textContent()).toBe(shown)
  expect(await again.inputValue('#cellEditor')).toBe(open)
})

test('whoever sees a file writes in it, and keeps that however slow the disk is', async () => {
  const { workbook, evaluation } = bookOf({ B2: '2' })
  const shell = desktopShell()
  shell.picks = 'C:\\Hujjatlar\\hisob.xlsx'
  shell.files.set(shell.picks, Buffer.from((await writeWorkbook(workbook, evaluation)).bytes))
  const page = await suite.open('index.html', { before: slowDisk, prepare: shell.install })
  await page.click('#openBtn')
  await cell(page, 1, 1).getByText('2').waitFor()
  await page.keyboard.type('yangi')
  await page.keyboard.press('Enter')
  // The page is reloaded right after Enter, with no wait for a sign that anything was saved. A
  // question on leaving must not stop the reload.
  page.on('dialog', dialog => dialog.accept())
  await page.reload()
  await cell(page, 0, 0).getByText('yangi').waitFor()
  // The file's own cell has to be there too, not just the entry typed over it.
  expect(await cell(page, 1, 1).textContent()).toBe('2')
})
