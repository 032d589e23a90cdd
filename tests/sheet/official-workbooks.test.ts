// Official forms in the spreadsheet: one opens ready to fill in, and in all of them nothing is cut.
import { expect, test } from 'vitest'
import { addr, parseAddr } from '../../src/formula/addresses'
import type { PaperSheet } from '../../src/workspace/official/records'
import { allTemplates } from '../../src/workspace/official/templates'
import { startSheetSuite } from './sheet-suite'

const suite = startSheetSuite()

/**
 * One stretch of text that has to fit on a single line, with the width it may take in pixels. The
 * place is carried along only so that a failure names the form and the cell.
 */
interface Line {
  where: string
  text: string
  font: string
  room: number
}

/** A text is cut by the edge of its column, or runs on to the next text and no further than the printed page. */
function linesOf(id: string, { cells, colW, merges }: PaperSheet): Line[] {
  const lastColumn = Object.keys(colW).length - 1
  return Object.entries(cells).flatMap(([address, { v = '', s = {} }]) => {
    const place = parseAddr(address)
    // Formulas, texts that begin with a digit and empty cells are passed over; the pattern needs
    // at least one character.
    if (!place || !/^[^=\d]/.test(v)) return []
    const { r, c } = place
    let end = merges.find(area => area.r1 === r && area.c1 === c)?.c2 ?? c
    // Only a text with neither alignment nor wrapping runs over its empty neighbours, at most 14
    // columns on. With text in B1 and the next in E1, the end moves from 1 to 3, and the room is
    // that of B, C and D.
    if (!s.al && !s.wrap) while (end < Math.min(lastColumn, c + 14) && !cells[addr(r, end + 1)]?.v) end++
    // The slice takes a place in the list for a column index, so colW needs an entry for each
    // column from 0 on.
    const widths = Object.values(colW).slice(c, end + 1)
    const font = `${s.b ? 'bold ' : ''}${s.fs ?? 11}pt Carlito`
    const room = widths.reduce((sum, width) => sum + width, 0)
    // A wrapped text breaks at spaces, so each word has to fit by itself; otherwise the whole text
    // is one line.
    return (s.wrap ? v.split(' ') : [v]).map(text => ({ where: `${id} ${address}`, text, font, room }))
  })
}

test('a form opens filled with its sample, and every text of every form has room', async () => {
  const page = await suite.open('sheet.html?tpl=n:ombor-hisobi')
  await page.getByText('2 135 000').waitFor()
  expect(await page.inputValue('#docName')).toBe('Ombor hisobi')

  const lines = [...allTemplates()].flatMap(([id, record]) =>
    record.kind === 'sheet' ? record.wb.sheets.flatMap(sheet => linesOf(id, sheet)) : [],
  )
  const cut = await page.evaluate(async all => {
    // Each script is a file of its own.
    const fonts = [...new Set(all.map(line => line.font))]
    // The fonts must be loaded before measuring, or the canvas would take the widths of a fallback
    // font. The sample holds Latin and Cyrillic letters so that the files for both are fetched.
    await Promise.all(fonts.map(font => document.fonts.load(font, 'Oʻ Ўқ')))
    const pen = document.createElement('canvas').getContext('2d')
    return all.filter(({ text, font, room }) => {
      // Without a canvas each text counts as cut, so the test fails instead of passing unmeasured.
      if (!pen) return true
      pen.font = font
      // Six pixels of the room are held back: in a column of 80 a text may be 74 wide.
      return pen.measureText(text).width > room - 6
    })
  }, lines)
  expect(cut).toEqual([])
  // An empty list would also have nothing cut, so the number of texts is checked too.
  expect(lines.length).toBeGreaterThan(500)
})

test('every form is printed on one page', async () => {
  const ids = [...allTemplates()].flatMap(([id, record]) => (record.kind === 'sheet' ? id : []))
  const page = await suite.open('sheet.html?new=1')
  const records = ids.map(id => {
    const record = allTemplates().get(id)
    return record?.kind === 'sheet' ? { id, wb: record.wb } : null
  })
  const pages = await page.evaluate(all => {
    const { KelvaraSheetView: view } = globalThis as unknown as {
      KelvaraSheetView: { loadWb(wb: unknown): void; cmd(name: string): unknown }
    }
    // Replaced before the first print command, so that no print dialog opens while the forms are
    // gone through.
    window.print = () => {}
    return all.map(form => {
      view.loadWb(form?.wb)
      void view.cmd('print')
      // The pages are counted without a wait, so the print command must have laid them out by the
      // time it returns.
      return [form?.id, document.querySelectorAll('.paper-page').length]
    })
  }, records)
  expect(pages.length).toBeGreaterThanOrEqual(12)
  // What is left over names each form that fails, with its number of pages.
  expect(pages.filter(([, count]) => count !== 1)).toEqual([])
})
