// What the browser's own dialog gets to print: every page, each on a sheet of its own.
import { PDFDocument } from '@cantoo/pdf-lib'
import { expect, test } from 'vitest'
import { pdf } from '../pdf/files'
import { inEachBrowser, write } from './roads'

inEachBrowser(page => {
  /** A browser whose driver can't tell what is printed only has to open its dialog. */
  const prints = async (sheets: number) => {
    await page.run(() => {
      window.print = () => void (document.documentElement.dataset['asked'] = '1')
    })
    await page.press('Control+p')
    await page.until(() => document.documentElement.dataset['asked'])
    const paper = await page.paper?.()
    if (paper) expect((await PDFDocument.load(paper)).getPageCount()).toBe(sheets)
  }

  test('a PDF', async () => {
    await page.open('index.html')
    await page.until(() => document.querySelector('#openBtn'))
    await page.drop('ijara.pdf', await pdf(['Ijara haqi', 'Muddat']))
    await page.until(() => document.querySelector('.textLayer span')?.firstChild)
    await prints(2)
  })

  test('a document', async () => {
    await write(page)
    await page.type('Ariza')
    await page.press('Control+Enter')
    await page.type('Ilova')
    await prints(2)
  })
})
