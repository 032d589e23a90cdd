/*
 * Exercises delimited text in both directions: the guesses made from raw bytes, the cells that
 * fields become, and the bytes that a sheet is written as. Bytes go through readCsv, which leaves
 * the notation in the workbook's keep.text and the source spelling in a cell's r; writeCsv uses
 * both to give untouched fields back unchanged. The tests share no workbook, so a cell changed in
 * one can't reach another.
 */
import { expect, test } from 'vitest'
import { setText } from '../../workbook/cells'
import { guessDelimiter } from '../../workbook/clipboard/delimiter'
import { createEvaluation } from '../../workbook/evaluation/evaluation'
import { bookOf } from '../../workbook/testing'
import { type CsvOptions, readCsv } from './csv'
import { decode, encode } from './encodings'
import { writeCsv } from './write-csv'

const utf8 = (text: string) => new TextEncoder().encode(text)
/** What the cells are; how their fields were written is seen when they are written again. */
const cells = async (bytes: Uint8Array, options?: CsvOptions) => {
  const [sheet] = (await readCsv(bytes, options)).workbook.sheets
  return Object.fromEntries(Object.entries(sheet?.cells ?? {}).map(([key, { r: _, ...cell }]) => [key, cell]))
}

// Counting signs is not enough: "1,5;2,5;3,5" has three commas against two semicolons, yet the
// commas are decimal marks. Where a lone column holds commas, the semicolon is expected although
// the text has none, so that 12,5 stays one field.
test.each([
  ['a;b;c\n1,5;2;3', ';'],
  ['a,b\n"c,d",e', ','],
  ['a\tb;c\nd\te', '\t'],
  ['a,b\nc;d', ';'],
  ['1,5;2,5;3,5', ';'],
  ['1,2\n3,4', ','],
  ['Hisob raqam\nDavr: mart, 2026\nSana,Kimga,Summa\n01.03,Ali,5\n02.03,Vali,7\nJami', ','],
  ['Summa\n12,5\n13,5\n14,5', ';'],
  ['Meva\nOlma, anor\nNok\nUzum', ';'],
  ['Ism;Manzil\nAli;Toshkent, Olmazor, 5\nVali;Buxoro, Gʻijduvon, 7', ';'],
  ['Mijozlar\nAli;Toshkent, Olmazor, 5\nVali;Buxoro, Gʻijduvon, 7\nSoli;Xiva, Dishan, 9', ';'],
])('%j is parted by "%s"', (text, delimiter) => {
  expect(guessDelimiter(text)).toBe(delimiter)
})

// The byte counts decide. "Nomi" in UTF-16 has 4 zeros at odd places among 8 bytes, more than a
// quarter. The two Cyrillic rows are no valid UTF-8: the Windows one has 3 bytes typical of its
// page and none of DOS, the DOS one 2 against none. In "café a b" one high byte against 5 plain
// letters stays under a third, so it is taken for Latin.
test.each<[string, number[] | Uint8Array, string]>([
  ['UTF-8 with its mark', utf8('\ufeffOʻzbekiston'), 'Oʻzbekiston'],
  ['UTF-16 without a mark', [...'Nomi'].flatMap(sign => [sign.charCodeAt(0), 0]), 'Nomi'],
  ['Windows Cyrillic', [0xcd, 0xe0, 0xf0, 0xf5], 'Нарх'],
  ['DOS Cyrillic', [0x8d, 0xa0, 0xe0, 0xe5], 'Нарх'],
  [
    'a number sign among Latin letters',
    [...'Chek '].map(sign => sign.charCodeAt(0)).concat(0xb9, 0x37),
    'Chek №7',
  ],
  ['Windows Latin', [0x63, 0x61, 0x66, 0xe9, 0x20, 0x61, 0x20, 0x62], 'café a b'],
])('the encoding is guessed: %s', async (_, bytes, text) => {
  expect((await cells(Uint8Array.from(bytes)))?.A1).toEqual({ v: text })
})

// A leading apostrophe in v marks a text that would otherwise read as something else, so a field
// that begins with one gets a second. Without `dot` the comma is the decimal mark and 1,234 is
// 1.234; with it the same comma parts thousands.
test.each<[string, CsvOptions, object]>([
  ['007', {}, { v: "'007" }],
  ['20208000900123456789', {}, { v: "'20208000900123456789" }],
  ['12,5', {}, { v: '12.5' }],
  ['05.03.2024', {}, { v: '45356', s: { fmt: 'date' } }],
  ['$100', {}, { v: '100', s: { fmt: 'currency', cur: '$' } }],
  ['=1+1', {}, { v: "'=1+1" }],
  ["'12", {}, { v: "''12" }],
  ['1 234 567,5', {}, { v: '1234567.5' }],
  ['10 12', {}, { v: '10 12' }],
  ['90 123 45 67', {}, { v: '90 123 45 67' }],
  ['12E5', {}, { v: "'12E5" }],
  ['18500,50', {}, { v: '18500.5', s: { fmt: 'number', dec: 2 } }],
  ['1,500.00', { dot: true }, { v: '1500', s: { fmt: 'number', dec: 2 } }],
  ['1,500,000', { dot: true }, { v: '1500000' }],
  ['1,234', {}, { v: '1.234' }],
  ['-1,234', { dot: true }, { v: '-1234' }],
  ['1,234.50 soʻm', { dot: true }, { v: '1234.5', s: { fmt: 'currency', dec: 2, cur: 'soʻm' } }],
  ['1,234 dona', { dot: true }, { v: '1,234 dona' }],
  ['TRUE', { text: true }, { v: "'TRUE" }],
  ['12.5', { text: true }, { v: "'12.5" }],
])('the field %s with %j is %j', async (field, options, expected) => {
  // The delimiter is fixed, as a guess could split 1,500.00 at its comma.
  expect((await cells(utf8(field), { delimiter: ';', ...options }))?.A1).toEqual(expected)
})

// All fields are seen before the first is read, so a later one can settle an earlier: 1,500.75 can
// only have a decimal point, which makes the 1,234 before it 1234. The date 12.05.2026 is read day
// first, as 46154, whichever mark wins.
test.each([
  ['1,234;1,500.75;-2,000', ['1234', '1500.75', '-2000']],
  ['1,234;1,500,000;12.05.2026', ['1234', '1500000', '46154']],
  ['1.234,56;1.500.000;12.05.2026;0.500', ['1234.56', '1500000', '46154', '0.5']],
  // Where the numbers disagree or leave it open, a comma is the decimal mark.
  ['1,234;1,500,000;12,5', ['1.234', '1500000', '12.5']],
  ['1,234;1.234', ['1.234', '1.234']],
])('the numbers of a file tell how their neighbours are grouped: %s', async (line, values) => {
  expect(Object.values((await cells(utf8(line), { delimiter: ';' })) ?? {}).map(({ v }) => v)).toEqual(values)
})

test('a sheet written as CSV holds its texts as they are, and its values', async () => {
  const { workbook, evaluation } = bookOf({
    A1: 'Nomi',
    B1: 'a;"b"\nc, d ',
    A2: '0.1',
    B2: "'12",
    C2: "'007",
    D2: '=A2*3',
    A4: 'TRUE',
    B4: "'=1",
    C4: '=SEQUENCE(2)',
  })
  const bytes = await writeCsv(workbook, 0, evaluation)
  // A decoder drops the mark unless told to ignore it, and the expected text begins with one.
  const text = new TextDecoder('utf-8', { ignoreBOM: true }).decode(bytes)
  // D2 makes four columns, so shorter lines are filled up to three delimiters, the empty third row
  // too. The product 0.30000000000000004 is rounded to 15 digits before it is written, and the
  // second value of SEQUENCE gets a line of its own.
  expect(text).toBe(`\ufeffNomi;"a;""b""\nc, d ";;\r\n0,1;12;007;0,3\r\n;;;\r\nTRUE;=1;1;\r\n;;2;\r\n`)
  // Formulas come back as values. The text 12 comes back as a number, since its apostrophe isn't
  // written; 007 and =1 get theirs again from the reader.
  expect(await cells(bytes)).toEqual({
    A1: { v: 'Nomi' },
    B1: { v: 'a;"b"\nc, d ' },
    A2: { v: '0.1' },
    B2: { v: '12' },
    C2: { v: "'007" },
    D2: { v: '0.3' },
    A4: { v: 'TRUE' },
    B4: { v: "'=1" },
    C4: { v: '1' },
    C5: { v: '2' },
  })
})

// These rest on the notation and on r together. In the last case two empty fields stand behind the
// data of each filled line, which r.behind counts, and the absent final break is kept as an empty
// `end`.
test.each([
  'Summa;Sana\r\n18500,50;01.03.2026\r\n7800,00;\r\n',
  'Soat;Ism\r\n-16:00;Ali\r\n168:30;Vali\r\n',
  'Summa,Sana\n18500.50,2026-03-01\n0.125,2026-03-02\n',
  'a;$100;1 234,50;rost;5 %;5.3.2026;007;+7;1.50;"bir";"a;b";"a""b";" x"\r\n',
  '"Ism","","Summa"\n"Ali","","1,500.00"\n',
  'a;"ikki\r\nqator"\r\nb;"bir\nqator"\r\n',
  'Bank koʻchirmasi\r\nSana,Summa\r\n',
  '"Ism";"Manzil";Summa\n"Ali";"a, ""b""";1\nVali;;2,50\n',
  'Koʻchirma\r\n\r\nSana;Summa;Izoh\r\n01.03.2026;5\r\n02.03.2026;7;\r\nJami;12;ha\r\n\r\n',
  'Ism;Summa;;\nAli;5;;\n;;;\nVali;7;;',
])('what nobody has changed is written as it came: %j', async text => {
  const { workbook } = await readCsv(utf8(text))
  const bytes = await writeCsv(workbook, 0, createEvaluation({ workbook: () => workbook }))
  expect(new TextDecoder().decode(bytes)).toBe(text)
})

test('a changed cell is written anew', async () => {
  const { workbook } = await readCsv(utf8('$100;1 234,50\r\n'))
  const [sheet] = workbook.sheets
  if (sheet) setText(sheet, 0, 1, '1300')
  const bytes = await writeCsv(workbook, 0, createEvaluation({ workbook: () => workbook }))
  // The new value no longer equals r.of, so the old spelling with its space is dropped, while the
  // two decimals of the look remain.
  expect(new TextDecoder().decode(bytes)).toBe('$100;1300,00\r\n')
})

test('a file whose fields were all taken for texts is written as it came', async () => {
  const text = "STIR;Summa\n301234567;1500.50\nTRUE;'90\n"
  const { workbook } = await readCsv(utf8(text), { text: true })
  const bytes = await writeCsv(workbook, 0, createEvaluation({ workbook: () => workbook }))
  expect(new TextDecoder().decode(bytes)).toBe(text)
})

test('a text is written back as it came: encoding, delimiter, decimal mark', async () => {
  const came = 'sep=,\r\nНарх,12.5\r\n20208000900123456001,"a,b"\r\n'
  const bytes = encode(came, 'windows-1251') ?? new Uint8Array()
  const { workbook } = await readCsv(bytes)
  const [sheet] = workbook.sheets
  // The account number has 20 digits, at 8 each with 12 of padding: 172. The sep line is no row,
  // so the data begins in A1.
  expect([sheet?.cells.A1?.v, sheet?.cells.B1?.v, sheet?.colW]).toEqual(['Нарх', '12.5', { 0: 172 }])
  const write = () => writeCsv(workbook, 0, createEvaluation({ workbook: () => workbook }))
  expect(decode(await write(), 'windows-1251')).toBe(came)
  // A letter that the old encoding lacks is not lost.
  if (sheet) setText(sheet, 0, 0, 'Oʻrik')
  // One sign without a place in the code page makes encodeAll give up, and the whole file is
  // written as UTF-8 with a mark.
  expect(decode(await write(), 'utf-8')).toContain('Oʻrik')
})

test('columns are as wide as the amounts in them', async () => {
  const text = 'Nomi;Summa;Narx\nOlma;"100 136 441,60";12,50\n'
  const [sheet] = (await readCsv(new TextEncoder().encode(text))).workbook.sheets
  // 11 digits at 8 make 88, the two spaces and the comma at half of that 12, and the padding 12:
  // 112 in all. The short price needs no more than the default width, so its column has no entry.
  expect([sheet?.colW, sheet?.grownW]).toEqual([{ 1: 112 }, { 1: 112 }])
})
