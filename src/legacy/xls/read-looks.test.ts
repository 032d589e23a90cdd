/*
 * Builds small binary workbooks byte by byte and checks what `readLooks` finds in them. The
 * helpers nest: numbers become bytes, bytes become records, records become parts, and `workbook`
 * joins a head and one sheet named A in a compound file. The expected values therefore follow from
 * the numbers passed in each test.
 */
import { expect, test } from 'vitest'
import { compoundFile } from '../../ooxml/compound-fixture'
import { readLooks } from './read-looks'

/**
 * The low byte comes first: 0x600 becomes 0, 6.
 */
const short = (...numbers: number[]) => numbers.flatMap(number => [number & 255, (number >> 8) & 255])
const long = (number: number) => short(number & 0xffff, number >>> 16)
/**
 * The length in front is counted from the content, so a record can't disagree with itself.
 */
const record = (type: number, ...content: number[]) => [...short(type, content.length), ...content]
const part = (kind: number, ...records: number[][]) =>
  [record(0x809, ...short(0x600, kind)), ...records, record(0x0a)].flat()
const letters = (text: string) => [...text].map(sign => sign.charCodeAt(0))

/**
 * Sizes are kept in twentieths, so 11 is written as 220; the 5 before the letters is the length of
 * "Arial".
 */
const font = (size: number, flags: number, colour: number, weight: number) =>
  record(0x31, ...short(size * 20, flags, colour, weight, 0), 0, 0, 0, 0, 5, 0, ...letters('Arial'))
/** A cell format: its font, alignment, the styles of its lines, its pattern and colours. */
const format = (number: number, alignment = 0x20, lines = 0, pattern = 0, ground = 0) =>
  record(
    0xe0,
    ...short(number, 0, 1),
    alignment,
    0,
    0,
    0,
    ...long(lines),
    ...long(pattern << 26),
    ...short(ground),
  )

function workbook(fonts: number[][], formats: number[][], sheet: number[][]): Uint8Array {
  // The head names the place where the sheet begins, which is its own length. `long` takes four
  // bytes for any number, so a head made with 0 has the right length to measure.
  const head = (at: number) =>
    part(5, ...fonts, ...formats, record(0x85, ...long(at), 0, 0, 1, 0, ...letters('A')))
  return compoundFile({ Workbook: Uint8Array.from([...head(head(0).length), ...part(0x10, ...sheet)]) })
}

test('cells have their fonts, colours, lines and alignment; columns their widths; rows and columns a style', () => {
  // The file format skips font number 4, so the fifth font is number 5, the one that `format(5,
  // …)` asks for.
  const fonts = [0, 1, 2, 3, 5].map(number =>
    font(number === 5 ? 14 : 11, number === 5 ? 2 : 0, 10, number === 5 ? 700 : 400),
  )
  const looks = readLooks(
    workbook(
      fonts,
      [format(0), format(5, 0x1a, 0x0621, 1, 13)],
      [
        record(0x201, ...short(0, 1, 1)),
        record(0xbe, ...short(2, 0, 1, 0, 1, 2)),
        record(0x7d, ...short(0, 1, 2560, 1, 0)),
        record(0x208, ...short(4, 0, 0, 300, 0, 0, 0x180, 1)),
        record(0x208, ...short(5, 0, 0, 300, 0, 0, 0x100, 1)),
        record(0x23e, ...short(0x0a)),
        record(0x41, ...short(1, 2)),
      ],
    ),
  )
  expect(looks?.styles).toEqual([
    { fc: '#ff0000', ff: 'Arial' },
    {
      ...{ b: true, i: true, fs: 14, ff: 'Arial', fc: '#ff0000', bg: '#ffff00' },
      ...{ al: 'center', va: 'm', wrap: true, bd: { l: 1, r: 2, t: 3 } },
    },
  ])
  const [sheet] = looks?.sheets ?? []
  // Row 5 differs from row 4 in lacking the bit 0x80, without which its format doesn't count.
  // `frozen` turns round the two numbers of record 0x41.
  expect(sheet).toMatchObject({
    ...{ name: 'A', widths: [70, 70], frozen: [2, 1] },
    columns: [{ first: 0, last: 1, format: 1 }],
    rows: [{ first: 4, last: 4, format: 1 }],
  })
  expect([sheet?.cells[0]?.[1], sheet?.cells[2]]).toEqual([1, [1, 0, 1]])
})

test('links lead to web addresses and to places in the workbook, never to scripts', () => {
  const utf16 = (text: string) => letters(text).flatMap(code => [code, 0])
  // The length here counts characters, 5 with the closing zero, while `web` counts bytes.
  const place = [...long(2), ...long(8), ...long(5), ...utf16('B!A1\0')]
  const web = (address: string) => {
    const text = utf16(`${address}\0`)
    return [
      ...long(2),
      ...long(3),
      ...long(0x79eac9e0),
      ...Array<number>(12).fill(0),
      ...long(text.length),
      ...text,
    ]
  }
  const link = (content: number[]) =>
    record(0x1b8, ...short(0, 1, 2, 2), ...Array<number>(16).fill(0), ...content)
  const looks = readLooks(
    workbook([], [], [link(web('https://a.uz')), link(place), link(web('javascript:alert(1)'))]),
  )
  // The script link is left out whole, and a place gets a # in front.
  expect(looks?.sheets[0]?.links).toEqual([
    { r1: 0, r2: 1, c1: 2, c2: 2, address: 'https://a.uz' },
    { r1: 0, r2: 1, c1: 2, c2: 2, address: '#B!A1' },
  ])
})

test('protected and other files have no looks', () => {
  // Record 0x2f in the head is enough to give up the whole file.
  expect(readLooks(compoundFile({ Workbook: Uint8Array.from(part(5, record(0x2f, 0, 0))) }))).toBeUndefined()
  expect(readLooks(Uint8Array.of(1, 2))).toBeUndefined()
})
