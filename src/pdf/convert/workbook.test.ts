/*
 * Checks which texts of a PDF's table become numbers or dates in a workbook and which stay as
 * written. `table` builds one row with a cell for each text, `workbookOf` turns it into a sheet,
 * and the tests look at the cells by their names.
 */
import { expect, test } from 'vitest'
import type { Table } from './page-parts'
import { groupLines } from './text/lines'
import { workbookOf } from './workbook'

/** A text's lines stand below one another. */
const table = (...texts: string[]): Table => ({
  ...{ kind: 'table', isDrawn: false, x: 0, y: 0, right: 100, bottom: 20, widths: [50, 50], heights: [20] },
  rows: [
    texts.map((s, column) => ({
      ...{ x: 50 * column, right: 50 * column + 50, y: 0, bottom: 20, column, rows: 1, columns: 1 },
      lines: groupLines(
        s.split('\n').map((s, i) => ({
          ...{
            s,
            x: 50 * column,
            y: 10 + 12 * i,
            w: 40,
            size: 10,
            rot: false,
            n: s.length,
            font: '',
            b: false,
          },
        })),
      ),
    })),
  ],
})

/** Other programs take it for a text, too. */
const QUOTED = { file: { marks: ['quotePrefix'] } }

// Each text stands in B1, behind a heading, so the rule for clause numbers in the first column
// doesn't touch it. Dates become a count of days: 5 March 2026 is 46086.
test.each([
  ['1 250,50', '1250.5', { fmt: 'number', th: true, dec: 2 }],
  ['05.03.2026', '46086', { fmt: 'date' }],
  ['007', "'007", QUOTED],
  ['1 500\n12 000\n900', '1 500\n12 000\n900', { wrap: true }],
  ['=1+1', "'=1+1", QUOTED],
  ['-Toshkent', '-Toshkent', undefined],
  ['(45.50)', '-45.5', { fmt: 'number', dec: 2 }],
])('%s in a table of a PDF is %s in the workbook', (text, value, style) => {
  // As the store of documents takes it.
  const [sheet] = structuredClone(workbookOf([table('Nomi', text)], ['1-jadval'])).sheets
  expect(sheet?.cells['B1']).toEqual({ v: value, ...(style && { s: style }) })
})

// As a number 1.10 would become 1.1, the same as another clause. The leading apostrophe keeps it a
// text.
test('the numbers of clauses stay as they are written', () => {
  expect(workbookOf([table('1.10', 'Ish')], ['1-jadval']).sheets[0]?.cells['A1']?.v).toBe("'1.10")
})

test('numbers are read as the others of their table are written', () => {
  const values = (...texts: string[]) => {
    const cells = workbookOf([table('Jami', ...texts)], ['1-jadval']).sheets[0]?.cells
    return texts.map((_, i) => cells?.[`${'BCD'[i]}1`]?.v)
  }
  // Alone, the comma is taken for a decimal sign.
  expect(values('804,006')).toEqual(['804.006'])
  // 2,236,457 has two commas, so commas separate thousands in the whole table and 804,006 has no
  // decimals. 0.5 doesn't fit that pattern and stays.
  expect(values('804,006', '2,236,457', '0.5')).toEqual(['804006', '2236457', '0.5'])
})
