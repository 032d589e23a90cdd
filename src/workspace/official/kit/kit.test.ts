/*
 * Follows the kit from marked text to finished record: first `inline` alone, then the blocks, then
 * whole papers and workbooks passed through `written` with the Cyrillic converter. The expected
 * strings are exact, so a changed order of replacements in the marks shows up here.
 */
import { expect, test } from 'vitest'
import { toCyrillic } from '../../../language/scripts/latin-cyrillic'
import { centred, sections, table } from './blocks'
import { inline } from './marks'
import { paper } from './paper'
import { written } from './scripts'
import { workbook } from './workbook'

const small = (text: string) => `<span style="font-size:10pt">${text}</span>`

test.each([
  ['{4}-sinf, {tel}', '____-sinf, +998 __ ___ __ __'],
  ['{sana} yildan', '«___» __________ 20__ yildan'],
  ['{5} ni [[F.I.Sh.,\n{4}-xona]]', `_____ ni ${small('(F.I.Sh.,<br>____-xona)')}`],
  ['**{10}\n[[imzo]]** *eslatma*', `<b>__________<br>${small('(imzo)')}</b> <i>eslatma</i>`],
  [
    '{24: **REFERAT**} ~ [STIR: {4}]',
    `<span style="font-size:24pt"><b>REFERAT</b></span> &nbsp; ${small('STIR: ____')}`,
  ],
  ['A & B < C', 'A &amp; B &lt; C'],
])('%s on paper', (text, html) => {
  expect(inline(text)).toBe(html)
})

test('sections number their clauses, rows fill their cells', () => {
  // With the tags stripped, only numbers and texts are compared. A section without clauses gives
  // its heading alone.
  const texts = sections(['NARX', 'Bir.', 'Ikki.'], ['IMZOLAR']).map(block => block.replace(/<[^>]*>/g, ''))
  expect(texts).toEqual(['1. NARX', '1.1. Bir.', '1.2. Ikki.', '2. IMZOLAR'])
  const columns = [['№', 10] as const, ['Nomi', 90] as const]
  expect(table({ columns, rows: [['1']], empty: '~' })).toContain(
    '<tr><td style="width:10%">1</td><td style="width:90%">&nbsp;</td></tr>',
  )
})

test('the Cyrillic twin changes texts and nothing else', () => {
  // `{=Excel}` stays Latin because of its mark; the web address has none and is left alone by the
  // converter itself.
  const latin = paper('Xat', [centred('{=Excel} va **xat** ~ ijara.soliq.uz')])
  expect(written(latin, toCyrillic)).toMatchObject({
    name: 'Хат',
    doc: '<p style="text-align:center">Excel ва <b>хат</b> &nbsp; ijara.soliq.uz</p>',
  })
})

test('areas of a workbook take texts in reading order, and formulas the place of their cell', () => {
  // Three texts for the four cells of A1:B2 leave B2 empty. In the formula, `@` and `#` give
  // column A and row 3 for A3, and only the marked letter is converted.
  const latin = workbook({
    name: 'Tabel',
    sheet: 'Tabel',
    widths: [40, 60],
    merges: ['A4:B4'],
    areas: [
      ['A1:B2', 'centred', ['Kun', 'K', '5']],
      ['A3:B3', 'plain', '=COUNTIF(@1:@2,"{~K}")+#'],
    ],
  })
  const { cells, merges } = written(latin, toCyrillic).wb.sheets[0] ?? {}
  expect(Object.values(cells ?? {}).map(({ v }) => v)).toEqual([
    'Кун',
    'К',
    '5',
    '',
    '=COUNTIF(A1:A2,"К")+3',
    '=COUNTIF(B1:B2,"К")+3',
  ])
  expect(merges).toEqual([{ r1: 3, c1: 0, r2: 3, c2: 1 }])
})
