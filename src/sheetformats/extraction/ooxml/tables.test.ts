import { expect, test } from 'vitest'
import { readTable, type Table, withoutTables } from './tables'

// Headings in the first row, totals in the ninth.
const table: Table = {
  ...{ name: 'savdo', sheet: 'Yanvar', r1: 0, c1: 0, r2: 8, c2: 2, headers: 1, totals: 1 },
  columns: ['soni', 'narxi', 'jami, soʻm'],
}

test.each([
  ['SUM(Savdo[Narxi])', 'SUM($B$2:$B$8)'],
  ['Savdo[[#This Row],[Soni]]*2', '$A3*2'],
  ['Savdo[@Soni]*Savdo[@[jami, soʻm]]', '$A3*$C3'],
  ['SUM(Savdo[[#This Row],[Soni]:[Narxi]])', 'SUM($A3:$B3)'],
  ['Savdo[[#Headers],[Soni]]', '$A$1'],
  // As it is written within the table.
  ['SUBTOTAL(109,[Narxi])', 'SUBTOTAL(109,$B$2:$B$8)'],
  ['[@Soni]+[[#This Row],Narxi]', '$A3+$B3'],
  // Other files, texts and names of sheets.
  [`[1]Soni!A1&"[Soni]"&'[1]Soni'!A1&[1]!Soni`, `[1]Soni!A1&"[Soni]"&'[1]Soni'!A1&[1]!Soni`],
])('%s means %s', (stored, own) => {
  expect(withoutTables(stored, [table], { sheet: 'Yanvar', r: 2, c: 1 })).toBe(own)
})

test('a table with a description is one', () => {
  const described =
    '<table displayName="T" ref="A1:A3"><tableColumn name="B"/><ext><x14:table altText="Narxlar"/></ext></table>'
  expect(readTable(described, 'Yanvar')).toMatchObject({ name: 't', r2: 2, columns: ['b'] })
})
