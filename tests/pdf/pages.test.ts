// Pages put in order by dragging, and what is in the saved file.
import { readFileSync } from 'node:fs'
import { PDFDocument } from '@cantoo/pdf-lib'
import { expect, test } from 'vitest'
import { startSuite } from '../suite'
import { drop, pdf } from './files'

/**
 * Puts four pages in a new order in the organiser, turns one, deletes one, and compares the saved
 * file with the order that should result. Each page has its own width, so the file itself tells
 * which page ended up where.
 */
const suite = startSuite()
/** Files are downloaded: there is no dialog to answer. */
const before = () => Object.assign(window, { showSaveFilePicker: undefined })

test('pages are dragged, turned and deleted', async () => {
  const page = await suite.open('index.html', { before })
  const file = await PDFDocument.load(await pdf(['Bir', 'Ikki', 'Uch', 'Besh']))
  // The widths run from 300 to 303 and serve as names for the pages.
  for (const [index, sheet] of file.getPages().entries()) sheet.setSize(300 + index, 400)
  await drop(page, await file.save(), 'ijara.pdf')
  await page.locator('.textLayer').first().waitFor()
  await page.click('[data-tab="pages"]')
  await page.click('[data-cmd="organize"]')
  const cells = page.locator('.org-cell')
  await cells.nth(3).locator('canvas').waitFor()
  // A point well inside a cell, measured from its corner at the moment of the call, since cells
  // move during the test.
  const middle = async (index: number) => {
    const box = await cells.nth(index).boundingBox()
    return [(box?.x ?? 0) + 80, (box?.y ?? 0) + 100] as const
  }
  await page.mouse.move(...(await middle(3)))
  await page.mouse.down()
  // The drag goes by way of a neighbour and in small steps, so the page gets moves in between and
  // not one jump.
  await page.mouse.move(...(await middle(2)), { steps: 4 })
  await page.mouse.move(...(await middle(0)), { steps: 4 })
  await page.mouse.up()
  const bar = page.locator('.org')
  // The dragged page is still the selected one, so it gets the turn: width 303, angle 90.
  await bar.getByText('Oʻngga', { exact: true }).click()
  // The order is now 303, 300, 301, 302, so the third cell is the page of width 301. Delete, undo
  // and redo leave it deleted.
  await cells.nth(2).click()
  await page.keyboard.press('Delete')
  await page.keyboard.press('Control+z')
  await page.keyboard.press('Control+y')
  expect(await cells.count()).toBe(3)
  await bar.getByText('Orqaga').click()
  await page.getByText('/ 3', { exact: true }).waitFor()

  const download = page.waitForEvent('download')
  await page.keyboard.press('Control+s')
  const saved = await PDFDocument.load(readFileSync(await (await download).path()))
  expect(saved.getPages().map(sheet => [sheet.getWidth(), sheet.getRotation().angle])).toEqual([
    [303, 90],
    [300, 0],
    [302, 0],
  ])
})
