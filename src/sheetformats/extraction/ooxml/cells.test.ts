/*
 * Feeds the row reader 200,000 cells, only the last of them closed, which must land in column 0.
 */
import { expect, test } from 'vitest'
import { createRowReader } from './cells'

test('cells without an end end at once, and the last one is read', () => {
  const text = `<row r="1">${'<c><v>1'.repeat(200_000)}</v></c></row>`
  const rows = createRowReader({ strings: [], codes: [] }).read(text, 0, text.length)
  expect(rows).toMatchObject([{ r: 0, row: [{ v: 1 }] }])
})
