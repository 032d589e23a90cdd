/*
 * Checks how aligned texts become a table and when the line above them is taken in as its heads.
 * `piece` makes the items, `groupLines` makes lines of them and `withAlignedTables` finds the
 * tables. `tableOf` then reduces the result to strings, with a slash between the texts of one
 * cell, so that a wrong cut shows up.
 */
import { expect, test } from 'vitest'
import { withAlignedTables } from './aligned'
import { groupLines, type TextItem } from './lines'

/** Letters are 5 points wide. Texts that the library joins, each with its own place, are given as one piece. */
const piece = (y: number, ...texts: readonly (readonly [x: number, text: string])[]): TextItem => {
  const s = texts.map(([, text]) => text).join(' ')
  const [[x] = [0], [last, end] = [0, '']] = [texts[0], texts.at(-1)]
  let letter = 0
  // Places are counted in letters without spaces. For '12' at 188 and '90 101' at 200 the start
  // kept is letter 2 at x 200; the first text needs none, as x of the piece already says it.
  const starts = texts.map(([at, text]) => {
    const start = { letter, x: at }
    letter += text.replace(/\s/g, '').length
    return start
  })
  return {
    ...{ s, x, y, w: last + 5 * end.length - x, size: 10, rot: false, font: '', b: false, n: letter },
    starts: starts.slice(1),
  }
}

const tableOf = (items: readonly TextItem[]) =>
  withAlignedTables(groupLines(items)).map(one =>
    'rows' in one ? one.rows.map(row => row.map(cell => cell.map(({ text }) => text).join('/'))) : one.text,
  )

/** A name, an amount at the right of its column, and a telephone number close behind it. */
const row = (y: number, name: string, amount: string) => [
  piece(y, [0, name]),
  piece(y, [198 - 5 * amount.length, amount], [200, '90 101']),
]
/**
 * Amounts end at 198 and telephone numbers begin at 200, too close for a wide gap. The amounts
 * begin at 188, 178 and 178, and that difference is what shows a column.
 */
const rows = [...row(12, 'Olma', '12'), ...row(24, 'Nok', '1250'), ...row(36, 'Uzum', '(45)')]
const cells = [
  ['Olma', '12', '90 101'],
  ['Nok', '1250', '90 101'],
  ['Uzum', '(45)', '90 101'],
]

test('heads that lie over nothing, or over two columns, find their own when there is one for each', () => {
  const heads = [piece(0, [0, 'Mahsulot']), piece(0, [120, 'Summa'], [200, 'Telefon'])]
  expect(tableOf([...heads, ...rows])).toEqual([[['Mahsulot', 'Summa', 'Telefon'], ...cells]])
})

test('a head beside the amounts under it makes no column of its own', () => {
  const apart = ['12', '1250', '(45)'].flatMap((amount, i) => [
    piece(12 + 12 * i, [0, 'Olma']),
    piece(12 + 12 * i, [200 - 5 * amount.length, amount]),
    piece(12 + 12 * i, [230, 'dona']),
  ])
  const heads = [piece(0, [0, 'Mahsulot']), piece(0, [120, 'Summa']), piece(0, [230, 'Birlik'])]
  expect(tableOf([...heads, ...apart])[0]?.slice(0, 2)).toEqual([
    ['Mahsulot', 'Summa', 'Birlik'],
    ['Olma', '12', 'dona'],
  ])
})

test('a head over two columns that nothing divides keeps them together', () => {
  // This head is a single text from 150 to 230 without a start inside, so it runs across 200,
  // where the telephone numbers begin.
  const heads = [piece(0, [0, 'Mahsulot']), piece(0, [150, 'Summa va telefon'])]
  expect(tableOf([...heads, ...rows])[0]?.slice(0, 2)).toEqual([
    ['Mahsulot', 'Summa va telefon'],
    ['Olma', '12 90 101'],
  ])
})

test('groups of digits that are set one by one are no columns', () => {
  // Three rows would be enough for a column at 125, but '+998' runs from 100 to 120 in each of
  // them and no head begins there.
  const phones = [0, 12, 24].flatMap(y => [
    piece(y, [0, 'Ali']),
    piece(y, [100, '+998'], [125, '90'], [140, '1']),
  ])
  expect(tableOf(phones)).toEqual([Array(3).fill(['Ali', '+998 90 1'])])
})
