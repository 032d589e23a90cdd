/*
 * Checks how text set side by side is read: a contract's two sides, told apart by the heights of
 * their lines, and a column that continues alone. Texts go through `side` and `line`, which build
 * measured lines for `inColumns` and `goingOn`.
 */
import { expect, test } from 'vitest'
import { goingOn, inColumns } from './columns'
import type { TextItem } from './lines'

/**
 * Five units of width for each letter and a fixed size of 10, so lengths and heights in the tests
 * can be reckoned by hand.
 */
const line = (s: string, x: number, y: number) => {
  const item: TextItem = {
    ...{ s, x, y, w: 5 * s.length, size: 10, rot: false, font: '', b: false, n: s.replace(/\s/g, '').length },
  }
  return { items: [item], x, right: x + item.w, y: y - 8, bottom: y + 2 }
}

const seller = [
  'SOTUVCHI',
  '«Nur» MCHJ',
  'Toshkent shahri, Navoiy',
  'koʻchasi, 5-uy',
  'STIR 301',
  '______ A. Karimov',
]
const buyer = ['OLUVCHI', '12-maktab', 'Urgut tumani', 'STIR 456', '______ Sh. Oripova']
const side = (texts: readonly string[], x: number, step: number) =>
  texts.map((text, i) => line(text, x, 20 + step * i))

// With a step of 17 the buyer's second line is at 37, and the seller's nearest at 34. The gap of 3
// isn't below 0.3 * 10, so these are no rows.
test.each([
  ['at heights of their own stay beside one another', 17, [true]],
  ['at the same heights are read line by line', 14, [false]],
])('the sides of a contract %s', (_, step, areBeside) => {
  const parts = inColumns([...side(seller, 0, 14), ...side(buyer, 200, step)])
  expect(parts.map(({ sides }) => Boolean(sides))).toEqual(areBeside)
})

test('a column that goes on alone on the next page is known by its width', () => {
  const columns = [
    { left: 0, right: 150 },
    { left: 180, right: 330 },
  ]
  // At most 26 letters, so 130 wide in a column of 150; `across` is 300 wide and must stay out.
  const texts = ['matn ustun boʻylab davom', 'etadi va sahifadan oʻtadi,', 'oxirida tugaydi.']
  const pieces = side(texts, 0, 12)
  const across = line('Bu xatboshi ustunlardan keyin butun sahifa boʻylab yoziladi.', 0, 80)
  expect(goingOn([...pieces, across], columns)).toEqual([{ column: columns[0], pieces }])
  expect(goingOn(side(['Ism', 'Sana', 'Imzo'], 0, 12), columns)).toEqual([])
})
