/*
 * Feeds hand-made records of old binary workbooks to `readBinaryFormulas` and checks both the
 * changed stream meant for the library and what `mendFormulas` then puts into cells and names. The
 * two work as a pair: the first gives sheets of other files marked names and collects what-if
 * tables, the second turns the marks back into paths and fills the tables. The books are bare
 * objects with just the fields that mending reads.
 */
import { expect, test } from 'vitest'
import type { RawBook, RawCell } from '../raw-book'
import { mendFormulas, readBinaryFormulas } from './formulas'

const word = (number: number): number[] => [number & 255, number >> 8]
const record = (kind: number, ...data: number[]): number[] => [...word(kind), ...word(data.length), ...data]
/**
 * The length counts signs and the 0 says one byte for each, so the text must be ASCII.
 */
const text = (value: string): number[] => [...word(value.length), 0, ...new TextEncoder().encode(value)]

test('a damaged workbook keeps its formulas and its theme from the library, which would never come back', () => {
  const array = (...data: number[]) => record(0x221, ...data)
  // The first array has just enough room for its length at byte 12, so only that length is zeroed.
  // The second is too short to hold one, and it gets a kind that the library steps over, as does
  // the theme.
  const records = [...array(...Array<number>(12).fill(7), 99, 0), ...array(7, 7), ...record(0x896, 7, 7)]
  const { stream } = readBinaryFormulas(Uint8Array.from(records), 'all')
  expect([...(stream ?? [])]).toEqual([
    ...array(...Array<number>(12).fill(7), 0, 0),
    ...[...record(0xffff, 7, 7), ...record(0xffff, 7, 7)],
  ])
})

test('old workbooks tell sheets of other files from their own, and fill what-if tables', () => {
  const globals = (start: number): number[] => [
    ...record(0x809, 0, 6, 5, 0),
    ...record(0x85, ...word(start), 0, 0, 0, 0, 4, 0, 0x4a, 0x61, 0x6d, 0x69),
    ...record(0x1ae, ...word(1), ...text('\x01\x01Dhisob\x03Narx 1.xls'), ...text('Jami')),
    ...record(10),
  ]
  // The offset of the sheet takes the same bytes whatever its value, so a first run with 0
  // measures where the sheet will begin. A table counts for a sheet only if that offset meets its
  // beginning record.
  const start = globals(0).length
  const records = Uint8Array.from([
    ...globals(start),
    ...record(0x809, 0, 6, 16, 0),
    // C3:D3 with values from above for A1 and from the left for F1.
    ...record(0x236, ...word(2), ...word(2), 2, 3, ...word(12), 0, 0, 0, 0, 0, 0, 5, 0),
    ...record(10),
  ])
  const found = readBinaryFormulas(records)
  const [marked = ''] = found.elsewhere.keys()
  expect(marked).toHaveLength('Jami'.length)
  // The library reads names with their marks.
  expect(new TextDecoder().decode(found.stream)).toContain(marked)

  // The marked name stands for the other file, the plain Jami for the workbook's own sheet, which
  // must stay as it is.
  const cell = (f?: string): RawCell => ({ t: 'n', v: 1, ...(f && { f }) })
  const rows = [[cell(`SUM('${marked}'!A1:A3)+Jami!A1`)], [], [undefined, undefined, cell(), cell()]]
  const book = { SheetNames: ['Jami'], Sheets: { Jami: { '!data': rows } } } as unknown as RawBook
  mendFormulas(book, found)
  expect(rows.flat().map(one => one?.f)).toEqual([
    "SUM('D:\\hisob\\[Narx 1.xls]Jami'!A1:A3)+Jami!A1",
    undefined,
    undefined,
    'MULTIPLE.OPERATIONS($B$2,$F$1,$B3,$A$1,C$2)',
    'MULTIPLE.OPERATIONS($B$2,$F$1,$B3,$A$1,D$2)',
  ])
})

test.each([
  ['\x01\x01Dhisob\x03a.xls', 'D:\\hisob\\[a.xls]'],
  ['\x01\x01@server\x03papka\x03a.xls', '\\\\server\\papka\\[a.xls]'],
  ['\x01\x04a.xls', '..\\[a.xls]'],
  ['\x01\x05\x12http://a.uz/a.xls', 'http://a.uz/[a.xls]'],
])('the path %j of another file is %s', (path, file) => {
  // No sheet is needed here: names from other files are gathered wherever their record stands.
  const records = Uint8Array.from(record(0x1ae, ...word(1), ...text(path), ...text('Jami')))
  expect([...readBinaryFormulas(records).elsewhere.values()]).toEqual([{ file, sheet: 'Jami' }])
})

test('areas from edge to edge of an old sheet are whole columns and rows', () => {
  // `A1:A$65536` stays an area because its first row has no "$", and the text in quotes is passed
  // over. `$A3:$IV$4` runs over all columns and becomes `3:$4`, each row keeping its own "$" or
  // lack of it.
  const rows = [[{ t: 'n', f: 'SUM(Kassa!$D$1:E$65536,$A3:$IV$4,A1:A$65536)&"A$1:A$65536"' }]]
  const names = [{ Name: 'mijozlar', Ref: 'Jami!$A$1:$A$65536' }]
  const book = {
    SheetNames: ['Jami'],
    Sheets: { Jami: { '!data': rows } },
    Workbook: { Names: names },
  } as unknown as RawBook
  mendFormulas(book, { elsewhere: new Map(), tables: [] })
  expect(names[0]?.Ref).toBe('Jami!$A:$A')
  expect(rows[0]?.[0]?.f).toBe('SUM(Kassa!$D:E,3:$4,A1:A$65536)&"A$1:A$65536"')
})
