// A sheet whose cells stand beside its record: nothing typed into it is lost, and its history leads back.
import { expect, test } from 'vitest'
import { startSheetSuite } from './sheet-suite'

const suite = startSheetSuite()

test('a large sheet keeps what was typed right before a reload, and goes back to its earlier versions', async () => {
  // The cells of column A hold 1 from row 1 to row 21000, so the total equals the number of rows
  // and a single lost cell would show in it.
  const cells: Record<string, string> = { C1: '=SUM(A1:A21000)' }
  for (let r = 1; r <= 21_000; r++) cells[`A${r}`] = '1'
  const { page, shown, keys, goTo } = await suite.sheet({ cells })
  expect(await shown('A1', 'C1')).toEqual(['1', '21000'])
  // The first version is kept when the document was opened.
  await page.waitForFunction(async () => {
    // Without a version number the database opens as it is. The function is run again until it
    // returns true, so it closes its connection on each pass.
    const opening = indexedDB.open('mavren-ofis')
    await new Promise(resolve => Object.assign(opening, { onsuccess: resolve }))
    const counting = opening.result.transaction('versions').objectStore('versions').index('docId').count()
    await new Promise(resolve => Object.assign(counting, { onsuccess: resolve }))
    opening.result.close()
    return counting.result === 1
  })

  await goTo('A15000')
  // A15000 goes from 1 to 5, which adds 4 to the total: 21000 becomes 21004.
  await keys('"5"', 'Enter')
  // The listener must stand before the reload begins, because a question on leaving holds the page
  // until it is answered. Nothing waits for saving between the typing and the reload.
  page.once('dialog', dialog => dialog.accept())
  await page.reload()
  await page.waitForSelector('#grid [data-c]')
  await expect.poll(() => shown('A1', 'C1')).toEqual(['1', '21004'])

  await goTo('A1')
  // A1 goes from 1 to 7, so the total grows by 6, from 21004 to 21010.
  await keys('"7"', 'Enter')
  await expect.poll(() => shown('C1')).toEqual(['21010'])
  await page.evaluate(() => {
    const { KelvaraSheetView } = globalThis as unknown as { KelvaraSheetView: { cmd(name: string): void } }
    KelvaraSheetView.cmd('versions')
  })
  // The last entry is the version kept at opening, which has neither the 5 nor the 7.
  await page.locator('.version').last().getByText('Tiklash').click()
  await page.locator('.modal').last().getByText('Tiklash', { exact: true }).last().click()
  await expect.poll(() => shown('A1', 'C1')).toEqual(['1', '21000'])
  await page.waitForSelector('.modal', { state: 'detached' })
  await goTo('A1')
  // Restoring is itself a step that can be undone: one undo brings back both the 7 and the 5 in
  // A15000.
  await keys('Control+z')
  await expect.poll(() => shown('A1', 'C1')).toEqual(['7', '21010'])
})
