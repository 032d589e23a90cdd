/*
 * Small sheets are written as texts, the table around one cell is read from them, and the result
 * is put into one line of words to compare. `rowsOf` turns the rows of a case into addresses;
 * `readingOf` builds a workbook of them, sets the merges, asks `tableAt` and counts the rows from
 * 1 again. An empty field makes no cell at all, and there are letters for eight columns only.
 */
import { expect, test } from 'vitest'
import { area, at, bookOf, type Texts } from '../testing'
import { tableAt } from './table-at'

/** Rows of texts, parted by bars; the first one is row 1. */
const rowsOf = (...rows: string[]): Texts =>
  Object.fromEntries(
    rows.flatMap((row, r) =>
      row.split('|').flatMap((text, c) => (text ? [[`${'ABCDEFGH'[c]}${r + 1}`, text]] : [])),
    ),
  )

/** "title 1, heading 2-4, numbers 5, records 6-17 19" with rows as people count them. */
function readingOf(texts: Texts, merges: string[] = [], place = 'B3') {
  const { sheet, evaluation } = bookOf(texts)
  // Must be set before `tableAt` runs, as `tableIn` passes `sheet.merges` on. "A2:C2" becomes r1
  // 1, c1 0, r2 1, c2 2.
  sheet.merges = merges.map(area)
  const { r, c } = at(place)
  // Values come from the evaluation, so a total counts with its result; what its formula reads is
  // still taken from the raw text.
  const { titles, heading, records, unsure } = tableAt(sheet, r, c, (row, column) =>
    evaluation.value(0, row, column),
  )
  const rows = (one: { first: number; last: number }) =>
    one.first === one.last ? `${one.first + 1}` : `${one.first + 1}-${one.last + 1}`
  // Parts that are null or false drop out, so an expected line also tells what must be absent. A
  // heading with `last` 3 and a smaller `names` adds "not names 4".
  return [
    titles && `titles ${rows(titles)}`,
    heading && `${heading.isGuess ? 'perhaps ' : ''}heading ${rows(heading)}`,
    heading && heading.last > heading.names && `not names ${heading.last + 1}`,
    `records ${records.map(rows).join(' ')}`,
    unsure && `perhaps ${rows(unsure)}`,
  ]
    .filter(Boolean)
    .join(', ')
}

/**
 * Rows 2 to 4 under a heading of one line. Formulas in the cases name C2:C4 and the total in C5,
 * so another person here would shift the rows away from them.
 */
const people = ['Vali|Savdo|300', 'Ali|Ombor|100', 'Soli|Savdo|200']

// Name, rows, merges and expected reading. Between totals the records fall into runs: with rows 4,
// 7 and 8 taken out of 2 to 8, "2-3 5-6" is left, and the neighbours 7 and 8 make no empty run.
// "=C2+C3+C4" in row 5 is a sum even without a word, since its references all stand in its own
// column. "=C2+A3-B3" in row 3 isn't, because it also reads its own row. A row typed below the
// total appears twice, among the records and after "perhaps".
test.each<[string, string[], string[], string]>([
  ['plain', ['Ism|Boʻlim|Maosh', ...people], [], 'heading 1, records 2-4'],
  [
    'with a total and what hangs on it',
    [
      'Ism|Boʻlim|Maosh',
      ...people,
      'Jami||=SUM(C2:C4)',
      'Oʻrtacha||=C5/3',
      'Soliq||=C5*12%',
      'Qoʻlga||=C5-C7',
      'Bosh hisobchi|Valiyev',
    ],
    [],
    'heading 1, records 2-4',
  ],
  [
    'with an average alone',
    ['Исм|Баҳо', 'Алиев|3', 'Валиева|5', 'Ўртача|=AVERAGE(B2:B3)'],
    [],
    'heading 1, records 2-3',
  ],
  [
    'with names of groups, the first one right below the heading',
    ['№|Nomi|Narxi', 'Mevalar', '1|Olma|5', '2|Nok|7', 'Sabzavotlar', '3|Sabzi|4'],
    ['A2:C2', 'A5:C5'],
    'heading 1, records 3-4 6',
  ],
  [
    'with a total without a word',
    ['Ism|Boʻlim|Maosh', ...people, '||=C2+C3+C4'],
    [],
    'heading 1, records 2-4',
  ],
  [
    'with totals of groups',
    [
      'Ism|Boʻlim|Maosh',
      'a|x|1',
      'b|x|2',
      'x jami||=SUBTOTAL(9;C2:C3)',
      'c|y|3',
      'd|y|4',
      'y jami||=SUBTOTAL(9;C5:C6)',
      'Jami||=SUBTOTAL(9;C2:C7)',
    ],
    [],
    'heading 1, records 2-3 5-6',
  ],
  [
    'with two lines of heading and numbered columns',
    [
      'Qaydnoma',
      'T/r|Ism|Hisoblandi||Qoʻlga',
      '||Oklad|Mukofot',
      '1|2|3|4|5',
      '1|Ali|5|1|=C5+D5',
      '2|Vali|6|2|=C6+D6',
      '|JAMI|=SUM(C5:C6)',
    ],
    ['A1:E1', 'A2:A3', 'B2:B3', 'C2:D2', 'E2:E3'],
    'titles 1, heading 2-4, not names 4, records 5-6',
  ],
  ['under years', ['Hudud|2024|2025', 'Buxoro|10|30', 'Andijon|20|15'], [], 'heading 1, records 2-3'],
  [
    'under one year, or without a heading',
    ['Hudud|2024', 'Buxoro|10', 'Andijon|20'],
    [],
    'perhaps heading 1, records 2-3',
  ],
  ['of numbers without a heading', ['Ali|5|3', 'Vali|4|4', 'Soli|2|5'], [], 'records 1-3'],
  [
    'whose first record looks like a numbering',
    ['T/r|Soni|Narxi', '1|2|3', '2|7|1', '3|5|2'],
    [],
    'heading 1, records 2-4',
  ],
  [
    'with balances',
    ['Kirim|Chiqim|Qoldiq', '5|1|=A2-B2', '4|2|=C2+A3-B3', '7|1|=C3+A4-B4'],
    [],
    'heading 1, records 2-4',
  ],
  [
    'with places among all',
    ['Ism|Ball|Oʻrni', 'a|5|=RANK(B2;B$2:B$4)', 'b|4|=RANK(B3;B$2:B$4)', 'c|7|=RANK(B4;B$2:B$4)'],
    [],
    'heading 1, records 2-4',
  ],
  [
    'with something typed below the total',
    ['Ism|Maosh', 'Ali|1', 'Vali|2', 'Jami|=SUM(B2:B3)', 'Soli|4'],
    [],
    'heading 1, records 2-3 5, perhaps 5',
  ],
  [
    'on which the total stands',
    ['Hudud|Summa', 'JAMI|=SUM(B3:B4)', 'Xorazm|5', 'Buxoro|7'],
    [],
    'heading 1, records 3-4',
  ],
  [
    'with names of groups',
    ['Nomi|Narxi|Soni', 'Ichimliklar', 'Suv|2|3', 'Choy|4|5', 'Taomlar', 'Osh|6|7'],
    ['A2:C2', 'A5:C5'],
    'heading 1, records 3-4 6',
  ],
  [
    'that begins and ends with balances',
    [
      'Sana|Hujjat|Debet',
      '|Saldo 01.01.2026|900',
      '1|Yuk xati|5',
      '2|Toʻlov|7',
      '|Davr aylanmasi|=SUM(C3:C4)',
      '|Davr oxiridagi qoldiq|=C2+C5',
    ],
    [],
    'heading 1, records 3-4',
  ],
  [
    'of another program, with typed balances',
    [
      'Дата|Документ|Дебет',
      'Сальдо на 01.01.2026||900',
      '1|Продажа|5',
      '2|Остаток на складе|7',
      'Обороты за период||12',
      'Сальдо конечное||912',
    ],
    [],
    'heading 1, records 3-4',
  ],
  ['with a typed average', ['Исм|Баҳо', 'Валиева|5', 'Алиев|4', 'Ўртача|4.5'], [], 'heading 1, records 2-3'],
  ['of three that count on', ['Ism|Baho', 'Ali|1', 'Vali|2', 'Soli|3'], [], 'heading 1, records 2-4'],
  [
    'with units under the names',
    ['Nomi|Soni|Narxi', '|dona|soʻm', 'Qalam|10|5', 'Daftar|3|9'],
    [],
    'heading 1-2, not names 2, records 3-4',
  ],
  [
    'of days, with marks below them',
    ['Ism|Kunlar', '|1|2|3|4', 'Ali|8|8|8|B', 'Vali|K|8|8|B'],
    ['A1:A2', 'B1:E1'],
    'heading 1-2, records 3-4',
  ],
  [
    'signed without a total',
    ['Sana|Tur|Summa', '1|kirim|100', '2|chiqim|200', 'Kassir:|Valiyev A.'],
    [],
    'heading 1, records 2-3',
  ],
])('a table %s', (_, rows, merges, reading) => {
  expect(readingOf(rowsOf(...rows), merges)).toBe(reading)
})
