/*
 * Checks the way from a sheet to the finished letters without the dialog or a file. Plain rows go
 * through the spreadsheet's own readTable, whose record indices listOf turns into columns and
 * rows; headsOf proposes the heads. The later tests hand markup straight to unfilled and
 * mergedLetters and read the result as elements. They run in a browser because templates and
 * selectors do the work there.
 */
import { expect, test } from 'vitest'
import { clauseNumbers } from '../../richtext/model/clauses'
import { h } from '../../shell/base/dom'
import { rowsIn } from '../../workbook/tables/contents'
import { readTable } from '../../workbook/tables/table'
import { headsOf, listOf } from './merge-data'
import { mergedLetters, unfilled } from './merge-fields'

/** The list that a sheet of plain texts and numbers holds. */
function mergeTable(rows: string[][], head = headsOf(rows).at(-1), hidden: number[] = []) {
  // Both ends are inclusive and count from 0; the longest row sets the width, as rows may differ
  // in length.
  const area = { r1: 0, c1: 0, r2: rows.length - 1, c2: Math.max(...rows.map(row => row.length)) - 1 }
  const valueAt = (r: number, c: number) => {
    const text = rows[r]?.[c] ?? ''
    // Digits become numbers, as cells of a sheet would hold them; an empty text stays a text.
    return /^\d+$/.test(text) ? Number(text) : text
  }
  const records = [...rowsIn(readTable({ area, valueAt }).records)]
  // The head has to be one of the row objects themselves, since listOf finds it with indexOf. An
  // equal copy would not be found, and the records would then be taken from row 0 on.
  return listOf({ name: '', isOpen: true, rows, records, hidden }, head ?? [])
}

test('the first row names the columns, cleaned for the fields that carry them; blank rows are none', () => {
  // The widest row fills 3 cells, so the head is the first with more than 1.5: the second row,
  // with 2. It has three columns, hence the empty third text for Ali and the loss of "z" for Vali.
  const table = mergeTable([
    ['', ''],
    ['Ism "A"', '', 'x'],
    ['Ali', '12'],
    [' ', ''],
    ['Vali', '', 'y', 'z'],
  ])
  expect(table).toEqual({
    cols: ['Ism A', 'Ustun 2', 'x'],
    rows: [
      ['Ali', '12', ''],
      ['Vali', '', 'y'],
    ],
  })
  expect(mergeTable([['Ism'], ['']])).toBeNull()
})

test('titles above a payroll, its totals and the signatures below are no part of the list', () => {
  // The widest row fills 4 cells and a head needs more than 2, so the row with two texts is still
  // a title. Totals and signatures are filled rows below the head: listOf would keep them, were
  // they among the records of readTable.
  const table = mergeTable([
    ['«Anor» MCHJ, dekabr', '', '', ''],
    ['', '', 'Ish kunlari', '22'],
    ['T/r', 'F.I.Sh.', 'Oklad', 'Summa'],
    ['1', 'Ali', '5', '4'],
    ['', 'Jami', '5', '4'],
    ['2', 'Vali', '', ''],
    ['', 'Jami', '', ''],
    ['', 'Direktor', '', '____ A.'],
  ])
  expect(table?.cols).toEqual(['T/r', 'F.I.Sh.', 'Oklad', 'Summa'])
  expect(table?.rows.map(([, name]) => name)).toEqual(['Ali', 'Vali'])
})

test('a single text above a list of two columns may name one of them, or be its title', () => {
  const list = [
    ['Ism', ''],
    ['Ali', '12'],
    ['Vali', '15'],
  ]
  // With a width of 2 a head needs more than one filled cell, which Ali's row is the first to
  // have. The row above it is kept as a candidate because the width is exactly 2.
  expect(headsOf(list)).toEqual([
    ['Ism', ''],
    ['Ali', '12'],
  ])
  // The default would be the last candidate, Ali's row; the head is passed here as a user would
  // choose it.
  expect(mergeTable(list, list[0])?.rows).toEqual([
    ['Ali', '12'],
    ['Vali', '15'],
  ])
  expect(
    headsOf([
      ['Roʻyxat', '', ''],
      ['Ism', 'Oklad', 'Summa'],
      ['Ali', '5', '4'],
    ]),
  ).toHaveLength(1)
})

test('what a list leaves as it is gets named: fields without a column, columns that are only text', () => {
  // The field shows its name in the same quotes as typed text, so it must not count as typed.
  // «Anor» is quoted but names no column, and is left out.
  const root = h('div', {
    html: '<p>Hurmatli <span class="mf" data-mf="Oʻquvchi">«Oʻquvchi»</span>, «Sinf» va «Anor» MCHJ</p>',
  })
  expect(unfilled({ root }, ['Ism', 'Sinf'])).toEqual({ missing: ['Oʻquvchi'], typed: ['Sinf'] })
})

test('who is hidden in the list gets no letter, and is counted', () => {
  // Hidden rows are given by their index in the sheet, head included: 2 is Vali.
  const rows = [['Ism'], ['Ali'], ['Vali'], ['Soli']]
  expect(mergeTable(rows, rows[0], [2])).toEqual({ cols: ['Ism'], rows: [['Ali'], ['Soli']], hidden: 1 })
})

test('each letter has its own texts and notes, and none of the comments', () => {
  const field = (name: string) => `<span class="mf" data-mf="${name}">«${name}»</span>`
  const html =
    `<p>Hurmatli ${field('Ism')}<sup class="fn-ref" data-fn="fn1"></sup>, <span class="cmt" data-cid="c1">salom</span>${field('yoq')}</p>` +
    '<div class="cmt-store">x</div>' +
    `<div class="notes fn-area"><div class="fn-body" data-fn="fn1"><p>${field('Ism')} haqida</p></div></div>`
  const letters = h('div', {
    html: mergedLetters(html, { name: '', cols: ['Ism'], rows: [['A<b>'], ['Vali']] }),
  })
  const texts = (selector: string) => Array.from(letters.querySelectorAll(selector), one => one.textContent)
  // Two elements for each letter and the empty page break between them. "A<b>" comes back as text,
  // not as a tag, and the field without a column leaves nothing.
  expect(texts(':scope > *')).toEqual([
    'Hurmatli A<b>, salom',
    'A<b> haqida',
    '',
    'Hurmatli Vali, salom',
    'Vali haqida',
  ])
  // Both clauses come from the same list "a"; the suffix of each copy parts them, so the second
  // does not go on with 2.
  const contract = '<p data-list="a" data-level="0" data-num="%11.">x</p>'
  const copies = h('div', { html: mergedLetters(contract, { name: '', cols: [], rows: [[], []] }) })
  expect([...clauseNumbers(copies).values()]).toEqual(['1.', '1.'])
  const ids = (selector: string) =>
    Array.from(letters.querySelectorAll(selector), one => one.getAttribute('data-fn'))
  // Mark and text of a note must get the same suffix, or they would lose each other: fn1-0 in the
  // first letter, fn1-1 in the second.
  expect(ids('sup')).toEqual(ids('.fn-body'))
  expect(new Set(ids('sup')).size).toBe(2)
})
