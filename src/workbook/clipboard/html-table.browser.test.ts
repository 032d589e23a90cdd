/*
 * Reads pieces of pasted HTML through readTable and readTables and compares the texts, merges and
 * looks that come out. It relies on the DOM of a browser, since the markup goes through DOMParser
 * and names of colours through a canvas.
 */
import { expect, test } from 'vitest'
import { readTable, readTables } from './html-table'

test('the first table is read as it is seen', () => {
  const html = `<meta charset="utf-8"><table><tr><td>Uzun matn
    davomi</td><td>bir<br>ikki</td></tr><tr><td>1&nbsp;500 </td><td><p>a</p><p>b</p></td></tr></table><table></table>`
  expect(readTable(html)?.rows.map(row => row.map(({ text }) => text))).toEqual([
    ['Uzun matn davomi', 'bir\nikki'],
    ['1 500', 'a\nb'],
  ])
  expect(readTable('<b>jadval emas</b>')).toBeNull()
})

test('texts around tables come along, each line in a row of its own', () => {
  const html = `<style>p { margin: 0 }</style><h1>Hisobot</h1><p>Yanvar<br>2026</p>
    <div><table><tr><td colspan="2">A</td></tr></table></div><p>Imzo</p><table><tr><td>1</td><td>2</td></tr></table><p><br></p>`
  const found = readTables(html)
  expect(found?.rows.map(row => row.map(({ text }) => text).join('|'))).toEqual([
    'Hisobot',
    'Yanvar',
    '2026',
    'A|',
    'Imzo',
    '1|2',
  ])
  // The merge begins in row 0 of its own table and moves down by the three lines of text above it.
  // The last paragraph holds only a break, and its empty row is cut off.
  expect(found?.merges).toEqual([{ r1: 3, c1: 0, r2: 3, c2: 1 }])
})

test('words that were struck out and marks behind numbers are no part of a value', () => {
  const html =
    '<table><tr><td><del>50</del><ins>60</ins></td><td>300<sup>2</sup></td><td>m<sup>2</sup></td></tr></table>'
  expect(readTable(html)?.rows[0]?.map(({ text }) => text)).toEqual(['60', '300', 'm2'])
})

test('cells keep their places, merges and looks', () => {
  const html = `<style>.t { font-weight: 700; background: #DDEBF7; color: windowtext }</style>
    <table><tr><td class="t" rowspan="2">A</td><td colspan="2" align="right"><b>B</b></td></tr>
    <tr><td style="color:red">1</td><td bgcolor="white"><b>2</b>3</td></tr></table>`
  // The white background and the colour windowtext leave no trace, and 23 isn't bold because only
  // a part of it is. For cells without looks, toEqual passes over a style that is undefined.
  expect(readTable(html)).toEqual({
    rows: [
      [
        { text: 'A', style: { b: true, bg: '#ddebf7' } },
        { text: 'B', style: { b: true, al: 'right' } },
        { text: '' },
      ],
      [{ text: '' }, { text: '1', style: { fc: '#ff0000' } }, { text: '23' }],
    ],
    merges: [
      { r1: 0, c1: 0, r2: 1, c2: 0 },
      { r1: 0, c1: 1, r2: 0, c2: 2 },
    ],
  })
})

test('nothing in pasted markup runs', async () => {
  Object.assign(window, { ran: false })
  readTable('<table><tr><td><img src="x:1" onerror="ran=true"><script>ran=true</script></td></tr></table>')
  // An image reports its failure only after the parsing, so a handler that ran would set the mark
  // later than readTable returns.
  await new Promise(resolve => setTimeout(resolve, 50))
  expect(window).toHaveProperty('ran', false)
})
