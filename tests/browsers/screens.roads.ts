// The main roads of each screen, the same in every browser.
import { expect, test } from 'vitest'
import { pdf } from '../pdf/files'
import { inEachBrowser, keepDownloads, rest, savedFile, write, written } from './roads'

/**
 * The part of the sheet's global object that the large workbook below needs; the window's own type
 * doesn't know it.
 */
interface SheetWindow {
  KelvaraSheetView: {
    ready: boolean
    loadWb(workbook: unknown): void
    build(ext: string): Promise<Blob>
    open(ext: string, bytes: Uint8Array): Promise<void>
    text(address: string): string
  }
}

inEachBrowser(page => {
  test('text is typed, formatted, replaced over several lines and taken back', async () => {
    await write(page)
    await page.type('Ariza')
    await page.press('Enter', 'Tab')
    await page.type('Sizdan ')
    await page.press('Control+b')
    await page.type('tatil')
    await page.press('Control+b', 'Enter')
    await page.type('Sana')
    // The pause sets the coming replacement apart from the typing before it, so that undo can stop
    // at `before`.
    await rest()
    const before = await written(page)
    // Browsers write bold either as an element or as a styled span; both are taken.
    expect(before).toMatch(
      /^<p>Ariza<\/p><p><span><\/span>Sizdan <(b|span style="font-weight: bold;")>tatil<\/(b|span)><\/p><p>Sana<\/p>$/,
    )
    // Selects from the end of the third paragraph to the start of the first, so a single paragraph
    // must be left.
    await page.press('Control+Shift+Home')
    await page.type('yangi')
    expect(await written(page)).toBe('<p>yangi</p>')
    await rest()
    // Letters that come slowly are steps of their own.
    await page.press('Control+z')
    // One undo is already done. At most four more follow, one for each remaining letter of
    // "yangi", and they stop as soon as the old text is back, so that nothing older is undone.
    for (let letter = 1; letter < 'yangi'.length && (await written(page)) !== before; letter++)
      await page.press('Control+z')
    expect(await written(page)).toBe(before)
  })

  test('a row behind a line break is replaced, and the break stays', async () => {
    await write(page)
    await page.type('kimdan')
    await page.press('Shift+Enter')
    await page.type('____')
    // Home goes to the start of the row, not of the paragraph, so only the underscores are
    // selected and "kimdan" stays.
    await page.press('Shift+Home')
    await page.type('Malika')
    expect(await written(page)).toBe('<p>kimdan<br>Malika</p>')
  })

  test('text goes on behind a note, and below a table', async () => {
    await write(page)
    await page.type('Qonun')
    await page.press('Control+Alt+f')
    await page.type('izoh')
    // Brings the caret from the note back to the end of the paragraph, so " bor" has to land
    // behind the mark.
    await page.click('#editor p', { place: [0.9, 0.5] })
    await page.type(' bor')
    await page.press('Enter')
    // "izoh" is missing here because `written` cuts off the notes.
    expect(await written(page)).toBe('<p>Qonun<sup></sup> bor</p><p><br></p>')
    await page.click('[data-tab="insert"]')
    await page.click('[data-cmd="tableMenu"]')
    await page.click('.tgrid button:nth-child(12)')
    await page.type('katak')
    // Leaves the table for the paragraph below it; otherwise "pastda" would end up in a cell.
    await page.press('Control+End')
    await page.type('pastda')
    expect(await written(page)).toMatch(/katak.*<\/table><p>pastda<\/p>$/)
  })

  test('what is copied comes back by the keys', async () => {
    await write(page)
    await page.type('nusxa')
    // End drops the selection and Enter opens a second paragraph. The pasted paragraph must fill
    // that one and not add a third.
    await page.press('Control+a', 'Control+c', 'End', 'Enter', 'Control+v')
    await expect.poll(() => written(page)).toBe('<p>nusxa</p><p>nusxa</p>')
  })

  test('a saved document opens again', async () => {
    await write(page)
    await page.type('Saqlangan xat')
    // Must be in place before Control+s, since it catches only files offered after it.
    await page.run(keepDownloads)
    await page.press('Control+s')
    // Fetched before the next page opens, because the saved bytes live in this page's window.
    const file = await savedFile(page)
    await page.open('index.html')
    await page.until(() => document.querySelector('#openBtn'))
    await page.drop('xat.docx', file)
    await page.until(() => document.querySelector('#editor')?.textContent === 'Saqlangan xat')
  })

  test('a large sheet is written beside the page, and opens again', async () => {
    await page.open('sheet.html?new=1')
    // The global may not be there yet while the scripts load, hence the optional step.
    await page.until(() => (window as unknown as SheetWindow).KelvaraSheetView?.ready)
    // Building and opening again happen in one call: 60,000 cells stay in the page and only two
    // texts come back.
    const found = await page.run(async () => {
      const view = (window as unknown as SheetWindow).KelvaraSheetView
      const cells: Record<string, { v: string }> = {}
      for (let r = 1; r <= 30_000; r++)
        Object.assign(cells, { [`A${r}`]: { v: `Gʻisht ${r}` }, [`B${r}`]: { v: `=LEN(A${r})` } })
      view.loadWb({
        sheets: [{ name: 'Ombor', cells, colW: {}, rowH: {}, merges: [], charts: [] }],
        active: 0,
      })
      const file = await new Response(await view.build('xlsx')).arrayBuffer()
      await view.open('xlsx', new Uint8Array(file))
      return [view.text('A30000'), view.text('B30000')]
    })
    // "Gʻisht 30000" has 6 signs, a space and 5 digits, so LEN gives 12. The last row shows that
    // the file came back to its end.
    expect(found).toEqual(['Gʻisht 30000', '12'])
  })

  test('a formula counts', async () => {
    await page.open('sheet.html?new=1')
    await page.until(() => document.querySelector('#grid [data-c]'))
    // Enter moves down, so 12 and 30 land in A1 and A2 and the formula in A3, outside its own
    // range: 12 + 30 = 42.
    for (const text of ['12', '30', '=SUM(A1:A2)']) {
      await page.type(text)
      await page.press('Enter')
    }
    await page.until(() =>
      [...document.querySelectorAll('#grid [data-c]')].some(({ textContent }) => textContent === '42'),
    )
  })

  test('a slide takes text, also over several lines', async () => {
    await page.open('slides.html?new=1')
    // A double press opens the text at that place for typing.
    await page.click('#stage .slide', { place: [0.5, 0.45], times: 2 })
    await page.type('Ipak')
    await page.press('Enter')
    await page.type('yoli')
    // Inside the text this selects both lines. The exact comparison below fails if anything of
    // "Ipak" or "yoli" is left.
    await page.press('Control+a')
    await page.type('Dars')
    await page.press('Escape')
    await page.until(() =>
      [...document.querySelectorAll('#stage .el')].some(({ textContent }) => textContent === 'Dars'),
    )
  })

  test('a PDF shows its text and fields, is marked and saved', async () => {
    await page.open('index.html')
    await page.until(() => document.querySelector('#openBtn'))
    // One page with a line of text and a form field named "ism".
    await page.drop('ijara.pdf', await pdf(['Ijara haqi'], 'ism'))
    await page.until(() => document.querySelector('.textLayer span')?.firstChild)
    await page.run(keepDownloads)
    await page.click('.annotationLayer input')
    await page.press('Control+a')
    await page.type('Malika')
    // Selects the first five letters, "Ijara", by script, so the place doesn't hang on how a
    // browser sets its fonts.
    await page.run(() => {
      const text = document.querySelector('.textLayer span')?.firstChild
      if (text) getSelection()?.setBaseAndExtent(text, 0, text, 5)
    })
    await page.click('[data-tab="annot"]')
    await page.click('[data-cmd="highlight"]')
    // Saving waits for the mark, or the file might be written without it.
    await page.until(() => document.querySelector('.mark-highlight'))
    await page.press('Control+s')
    const { PDFDocument } = await import('@cantoo/pdf-lib')
    const saved = await PDFDocument.load(await savedFile(page))
    expect(saved.getForm().getTextField('ism').getText()).toBe('Malika')
    // The two annotations are the form field and the new highlight.
    expect(saved.getPage(0).node.Annots()?.size()).toBe(2)
  })
})
