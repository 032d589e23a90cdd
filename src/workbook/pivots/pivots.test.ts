/*
 * Builds pivot tables on a second sheet from a small source of regions, months and amounts, and
 * checks the texts they write, the values these compute and the definition they leave behind. Most
 * tests start from `built`, which makes a fresh workbook and builds the table once; they then
 * change cells and call `refresh`, or only invalidate the evaluation where the formulas have to
 * follow by themselves. A refresh answers with the table, with the area that is in its way, or
 * with null. The later tests remove the definition and let `knowPivots` find it again from the
 * cells.
 */
import { expect, test } from 'vitest'
import { setText } from '../cells'
import { shiftAxis } from '../references/lines'
import { bookOf, put, textsOf } from '../testing'
import type { PivotDefinition } from '../tool-records'
import type { CellStyle } from '../workbook'
import { buildPivot, isOutdated } from './build'
import { knowPivots } from './known-by-cells'

/**
 * Toshkent comes in two spellings and sums to 10 + 7 + 2 = 19, Samarqand to 8. Buxoro has no
 * amount, so the total is 27 from five numbers in six records.
 */
const rows = [
  ['Hudud', 'Oy', 'Summa'],
  ['Toshkent', 'Yan', '10'],
  ['Samarqand', 'Yan', '5'],
  ['toshkent', 'Fev', '7'],
  ['Samarqand', 'Fev', '3'],
  ['Buxoro', 'Yan', ''],
  ['Toshkent', 'Fev', '2'],
]
/**
 * Empty texts get no cell at all, so C6 is missing from the sheet rather than holding an empty
 * text.
 */
const source = Object.fromEntries(
  rows.flatMap((row, r) => row.flatMap((v, c) => (v ? [[`${'ABC'[c]}${r + 1}`, v]] : []))),
)

function built(fields: Partial<PivotDefinition> = {}) {
  const book = bookOf(source, {})
  const pivot: PivotDefinition = { src: 'Varaq1!A1:C7', row: 0, col: 1, val: 2, at: 'A3', ...fields }
  const target = book.sheetAt(1)
  target.pivots = [pivot]
  // The first invalidation lets the build read what a test has just written to the source, the
  // second lets `values` compute the formulas that the build has just written.
  const refresh = () => {
    book.evaluation.invalidate()
    const result = buildPivot(book.workbook, book.evaluation, pivot, target)
    book.evaluation.invalidate()
    return result
  }
  const first = refresh()
  // Reads the second sheet, and only columns of one letter: 'B6' becomes row 5, column 1.
  const values = (...keys: string[]) =>
    keys.map(key => book.evaluation.value(1, Number(key.slice(1)) - 1, key.charCodeAt(0) - 65))
  return { ...book, pivot, target, refresh, first, values }
}

test('labels are fixed, everything else is a formula that follows the source', () => {
  const { target, pivot, values, write, evaluation } = built()
  const own = textsOf(target)
  expect(own).toMatchObject({
    ...{ A3: "'Hudud", B3: "'Fev", C3: "'Yan", D3: "'Jami" },
    ...{ A4: "'Buxoro", A5: "'Samarqand", A6: "'Toshkent", A7: "'Jami" },
    B4: '=SUMIFS(Varaq1!$C$2:$C$7,Varaq1!$A$2:$A$7,$A4,Varaq1!$B$2:$B$7,B$3)',
    D4: '=SUMIFS(Varaq1!$C$2:$C$7,Varaq1!$A$2:$A$7,$A4)',
    B7: '=SUMIFS(Varaq1!$C$2:$C$7,Varaq1!$B$2:$B$7,B$3)',
    D7: '=SUM(Varaq1!$C$2:$C$7)',
  })
  // Five rows are the heading, three regions and the total; four columns are the labels, two
  // months and the total.
  expect(pivot.size).toEqual({ h: 5, w: 4 })
  // B6 is Toshkent in Fev, 7 + 2 = 9, so the condition has to match both spellings.
  expect(values('B6', 'D6', 'D7')).toEqual([9, 19, 27])
  // No refresh follows here: the new amount reaches B6 through its formula alone, 7 + 3 = 10.
  write({ C7: '3' })
  evaluation.invalidate()
  expect(values('B6')).toEqual([10])
})

test('a table is out of date once the source has rows that it does not count', () => {
  const { workbook, target, pivot, write, evaluation, refresh } = built({ grows: true })
  const outdated = () => {
    evaluation.invalidate()
    return isOutdated(workbook, evaluation, pivot, target)
  }
  // A changed amount within the counted rows is no reason to rebuild, for the formulas read it.
  // Row 8 lies below their ranges, which end at row 7.
  write({ C7: '3' })
  expect(outdated()).toBe(false)
  write({ A8: 'Toshkent', B8: 'Yan', C8: '4' })
  expect(outdated()).toBe(true)
  refresh()
  expect(outdated()).toBe(false)
})

// Buxoro's empty amount tells these functions apart: COUNT finds 5 numbers in 6 records, and the
// average is 27 / 5 = 5.4, not 27 / 6.
test.each<[string, Partial<PivotDefinition>, Record<string, unknown>]>([
  [
    'numbers without empty cells, as the total does',
    { fn: 'COUNT', col: null },
    { A4: 'Buxoro', B4: 0, B6: 3, B7: 5 },
  ],
  ['averages; where there is nothing they stay empty', { fn: 'AVERAGE' }, { B4: '', C6: 10, D7: 5.4 }],
  ['the largest', { fn: 'MAX', col: null }, { B3: 'Eng katta: Summa', B6: 10, B7: 10 }],
])('counts %s', (_, fields, expected) => {
  const { values } = built(fields)
  expect(Object.fromEntries(Object.keys(expected).map(key => [key, values(key)[0]]))).toEqual(expected)
})

test('labels look like their field, and a text that reads as a condition is taken literally', () => {
  const { workbook, evaluation, sheet, target, pivot, refresh, values } = built({ col: null, row: 1 })
  // Read as conditions, '>3' would match the date number 46086 and give 10 instead of 5, and 'F*'
  // would take in Fev too and give 12 instead of 7.
  put(sheet, { B2: { v: '46086', s: { fmt: 'date', bg: '#ff0000' } }, B3: { v: '>3' }, B4: { v: 'F*' } })
  refresh()
  expect(target.cells['A4']).toMatchObject({ v: '46086', s: { fmt: 'date', b: true } })
  expect(target.cells['A4']?.s).not.toHaveProperty('bg')
  const label = Object.entries(textsOf(target)).filter(([key]) => key.startsWith('A'))
  // The rows are looked up by their labels, so the test doesn't depend on how these kinds of text
  // are sorted.
  for (const [text, sum] of [
    ["'>3", 5],
    ["'F*", 7],
    ["'Fev", 5],
  ] as const)
    expect(values(`B${label.find(([, v]) => v === text)?.[0].slice(1)}`)).toEqual([sum])
  // A source on a sheet that doesn't exist gives null.
  expect(buildPivot(workbook, evaluation, { ...pivot, src: 'Yoq!A1:C7' }, target)).toBeNull()
})

test('rows added to the table belong to it after a refresh, its total does not', () => {
  const { write, refresh, values, pivot, evaluation } = built({ col: null, grows: true })
  // Row 9 is a total of the source. Counted as a record it would double the sum, 254 instead of
  // 127, so the source must end at row 8.
  write({ A8: 'Andijon', C8: '100', A9: 'Jami', C9: '=SUM(C2:C8)' })
  refresh()
  expect(pivot.src).toBe('Varaq1!A1:C8')
  evaluation.invalidate()
  expect(values('A4', 'B4', 'B8')).toEqual(['Andijon', 100, 127])
})

test('a row inserted right below the heading is counted after a refresh', () => {
  const { workbook, sheet, write, refresh, values } = built({ col: null, grows: true })
  // Inserting at index 1 moves the records to rows 3 to 8, and the formulas move with them. Row 2
  // is then read by none of them, yet the old cells must still be known as the table's own, or the
  // refresh would find its place taken.
  shiftAxis(workbook, sheet, 'row', 1, 1)
  write({ A2: 'Buxoro', C2: '100' })
  expect(refresh()).toHaveProperty('table')
  expect(values('B4', 'B7')).toEqual([100, 127])
})

test('totals that went with a row or a column come back after a refresh', () => {
  const { workbook, target, refresh, values } = built()
  // Index 6 is row 7 with the totals of the months, index 3 is column D with those of the regions.
  shiftAxis(workbook, target, 'row', 6, -1)
  shiftAxis(workbook, target, 'col', 3, -1)
  expect(refresh()).toHaveProperty('table')
  expect(values('A7', 'D3', 'D6', 'D7')).toEqual(['Jami', 'Jami', 19, 27])
})

test('charts, formulas, notes and remarks follow the labels of a table that is built anew', () => {
  const { sheetAt, target, write, refresh, values, evaluation } = built()
  write({ H1: '=D7', H2: '=SUM(D4:D6)', H3: '=VLOOKUP("Toshkent",A4:D6,4,FALSE)', H4: '=SUM(D5:D5)' }, 1)
  write({ E3: 'Ulush', E4: '=D4/D$7', E5: '=D5/D$7', E6: '=D6/D$7', E7: '=SUM(E4:E6)', F6: 'poytaxt' }, 1)
  write({ E1: '=Varaq2!B7' })
  put(target, { A6: { v: "'Toshkent", n: { a: '', t: 'eslatma' } } })
  const chart = { type: 'col', x: 0, y: 0, w: 1, h: 1 } as const
  const series = (c: string, last: number) => ({
    name: `=Varaq2!$${c}$3`,
    cat: `Varaq2!$A$4:$A$${last}`,
    val: `Varaq2!$${c}$4:$${c}$${last}`,
  })
  // The first chart shows an area, the second names its series one by one. Both leave out the
  // totals and must still do so when the table has grown.
  target.charts = [
    { ...chart, ref: 'A3:C6' },
    { ...chart, series: [series('B', 6), series('C', 6)] },
  ]
  // Two regions and a month more, a region less.
  write({ A3: 'Xorazm', A6: 'Andijon', B6: 'Apr' })
  // Andijon takes the row of Buxoro, Xorazm adds one and Apr adds a column, so the grand total
  // goes from D7 to E8. The remarks in E and F move on by one column, while the formulas in H keep
  // their place and only their references change.
  refresh()
  expect(textsOf(target)).toMatchObject({
    ...{ A4: "'Andijon", A5: "'Samarqand", A6: "'Toshkent", A7: "'Xorazm", B3: "'Apr", E3: "'Jami" },
    ...{ H1: '=E8', H2: '=SUM(E4:E7)', H3: '=VLOOKUP("Toshkent",A4:E7,5,FALSE)', H4: '=SUM(E5:E5)' },
    ...{ F3: 'Ulush', F5: '=E5/E$8', F6: '=E6/E$8', F7: '=E7/E$8', F8: '=SUM(F4:F7)', G6: 'poytaxt' },
  })
  expect(target.charts).toEqual([
    { ...chart, ref: 'A3:D7' },
    { ...chart, series: [series('B', 7), series('C', 7), series('D', 7)] },
  ])
  expect(target.cells['A6']?.n?.t).toBe('eslatma')
  expect(textsOf(sheetAt())['E1']).toBe('=Varaq2!C8')
  evaluation.invalidate()
  // H3 still finds Toshkent's 19 because its column number went from 4 to 5 with the total. The
  // shares add up to 1 again only if the new row of Xorazm has got one as well.
  expect(values('H1', 'H2', 'H3', 'F8')).toEqual([27, 27, 19, 1])
})

test('a refresh replaces the table alone: what others have written there stays', () => {
  const { workbook, sheet, target, write, refresh } = built({ col: null })
  write({ F9: 'izoh' }, 1)
  // These are the source's rows 3, 5 and 7; with the two records of Samarqand renamed, that key is
  // gone and the table needs one row less.
  for (const r of [2, 4, 6]) setText(sheet, r, 0, 'Toshkent')
  expect(refresh()).toHaveProperty('table')
  // One key less, and no row of the old table is left.
  expect(textsOf(target)).toMatchObject({ A4: "'Buxoro", A5: "'Toshkent", A6: "'Jami", F9: 'izoh' })
  expect(target.cells['A7']).toBeUndefined()

  write({ A7: 'Tekshirdim' }, 1)
  setText(sheet, 6, 0, 'Andijon')
  const before = textsOf(target)
  // Andijon is a third key, so the total would need row 7, where a remark stands now. The refresh
  // reports that cell and changes nothing.
  expect(refresh()).toEqual({ taken: { r1: 6, c1: 0, r2: 6, c2: 0 } })
  expect(textsOf(target)).toEqual(before)

  // With a row of its own inside the table it is in the way as well.
  shiftAxis(workbook, target, 'row', 4, 1)
  write({ A5: 'eslatma' }, 1)
  expect(target.pivots?.[0]).toMatchObject({ at: 'A3', size: { h: 5, w: 2 } })
  expect(refresh()).toEqual({ taken: { r1: 4, c1: 0, r2: 4, c2: 0 } })
})

test('a code that came once as a number and once as a text is one row', () => {
  const { workbook, evaluation, sheetAt } = bookOf(
    { A1: 'Kod', B1: 'Summa', A2: '5', B2: '32', A3: "'5", B3: '16' },
    {},
  )
  buildPivot(workbook, evaluation, { src: 'Varaq1!A1:B3', row: 0, val: 1 }, sheetAt(1))
  evaluation.invalidate()
  // Without `at` the table begins at A1. Its only key and its total both give 32 + 16 = 48.
  expect([1, 2].map(r => evaluation.value(1, r, 1))).toEqual([48, 48])
  expect(sheetAt(1).cells.A3?.v).toBe("'Jami")
})

test('a computed number and the same one typed are one row', () => {
  const { write, refresh, target } = built({ col: null })
  // The computed sum is 0.30000000000000004 as a double. The three cells left in column A are the
  // heading, one key and the total.
  write({ A2: '=0.1+0.2', A3: '0.3', A4: '=0.1+0.2', A5: '0.3', A6: '0.3', A7: '0.3' })
  refresh()
  expect(Object.keys(textsOf(target)).filter(address => address.startsWith('A'))).toHaveLength(3)
})

test.each<[string, CellStyle, CellStyle, string]>([
  ['hours', { fmt: 'time' }, { fmt: 'time' }, '[hh]:mm'],
  ['dollars and soʻm', { nf: '0 "soʻm"' }, { fmt: 'currency', cur: '$' }, ''],
  ['soʻm', { nf: '0 "soʻm"' }, {}, '0 "soʻm"'],
])('sums of %s are shown as what they are', (_, first, others, nf) => {
  const { sheet, target, refresh } = built()
  // Five times 0.75 of a day are 90 hours, which a plain time of day would show as 18:00. Mixed
  // currencies get no format, while cells without one don't stand against the format of the
  // others.
  for (const row of [2, 3, 4, 5, 7]) put(sheet, { [`C${row}`]: { v: '0.75', s: row === 2 ? first : others } })
  refresh()
  expect(target.cells['D7']?.s?.nf ?? '').toBe(nf)
})

test('records without a key have a row of their own, and totals between the records are none', () => {
  const { workbook, write, refresh, values, target, pivot } = built({ col: null, grows: true, fn: 'SUM' })
  // With A2 and B4 empty, no field is filled by the records alone, so the total in row 5 can only
  // be left out by its name.
  write({ A2: '', B4: '', A5: 'Jami Samarqand', B5: '', C5: '=SUM(C2:C4)' })
  refresh()
  expect(values('A4', 'A5', 'A6', 'A7')).toEqual(['Buxoro', 'Samarqand', 'toshkent', '(boʻsh)'])
  expect(pivot.only).toEqual([[0, '<>Jami Samarqand']])
  // Toshkent 7 and 2, Samarqand 5, and 10 that belong to nobody.
  expect(values('B5', 'B6', 'B7', 'B8')).toEqual([5, 9, 10, 24])
  // A second refresh must know its own output again, the row of the empty key included, and write
  // the same.
  const before = textsOf(target)
  refresh()
  expect(textsOf(target)).toEqual(before)
  delete target.pivots
  knowPivots(workbook)
  const { col: _, ...known } = pivot
  expect(target.pivots).toEqual([known])
})

test.each<Partial<PivotDefinition>>([
  { col: null, grows: true, fn: 'SUM' },
  { grows: true, fn: 'SUM' },
  { grows: true, fn: 'COUNT' },
  { grows: true, fn: 'AVERAGE' },
  { col: null, grows: true, fn: 'MAX' },
])('a table that came back without its definition is known by its cells: %j', fields => {
  const { workbook, target, pivot, write } = built(fields)
  const definition = { ...pivot }
  delete target.pivots
  // As old files write it.
  for (const [place, text] of Object.entries(textsOf(target)))
    write({ [place]: text.replaceAll('Varaq1!', "'Varaq1'!") }, 1)
  knowPivots(workbook)
  // `toEqual` tells null from a missing property, and a definition that is known by its cells has
  // no `col` where the table has no columns.
  const { col, ...others } = definition
  expect(target.pivots).toEqual([col === null ? others : definition])
  // Who has written a formula of his own has made a table of his own.
  write({ B4: '=1' }, 1)
  delete target.pivots
  knowPivots(workbook)
  expect(target.pivots).toBeUndefined()
})
