/*
 * Builds small metafiles byte by byte and compares the SVG that `metafileToSvg` makes of them.
 * `short`, `long` and `letters` turn values into bytes, `old` and `record` wrap them as commands
 * of the two kinds, and `wmf` and `emf` add head and end. The tests then cover windows, saved
 * states, tools, text, bitmaps and damaged data.
 */
import { expect, test } from 'vitest'
import { metafileToSvg } from './metafile'

/**
 * The low byte comes first. Negative numbers work as well: -20 becomes 236, 255.
 */
const short = (...numbers: number[]) => numbers.flatMap(number => [number & 255, (number >> 8) & 255])
const long = (...numbers: number[]) => numbers.flatMap(number => short(number & 0xffff, number >>> 16))
const letters = (text: string) => [...text].map(sign => sign.charCodeAt(0))
/**
 * Only the first svg tag is shortened to its viewBox, so one nested for a bitmap stays readable in
 * the result.
 */
const drawn = (bytes: number[]) =>
  metafileToSvg(Uint8Array.from(bytes))?.replace(/<svg[^>]*viewBox="([^"]*)"[^>]*>/, '[$1]')

/**
 * The size counts 16-bit units, three of them for size and name: 4 bytes of content give 5. The
 * content must have an even number of bytes.
 */
const old = (name: number, ...content: number[]) => [
  ...long(3 + content.length / 2),
  ...short(name),
  ...content,
]
const wmf = (...records: number[][]) => [
  ...short(1, 9, 0x300),
  ...Array<number>(12).fill(0),
  ...records.flat(),
  ...old(0),
]

// The window starts at (100, 50), so the corner (300, 150) lands on (200, 100).
test('an old drawing: its window, tools that are chosen, shapes and Cyrillic text', () => {
  const font = [...short(-20, 0, 0, 0, 700), 0, 0, 0, 204, 0, 0, 0, 0, ...letters('Arial\0')]
  expect(
    drawn(
      wmf(
        old(0x20b, ...short(50, 100)),
        old(0x20c, ...short(200, 400)),
        old(0x2fc, ...short(0), ...long(0x0000ff), ...short(0)),
        old(0x2fb, ...font),
        old(0x12d, ...short(0)),
        old(0x12d, ...short(1)),
        old(0x41b, ...short(150, 300, 50, 100)),
        old(0x521, ...short(2), 0xd2, 0xee, ...short(60, 110)),
      ),
    ),
  ).toBe(
    '[0 0 400 200]<path d="M0 0L200 0L200 100L0 100Z" fill="#ff0000" fill-rule="evenodd" stroke="#000000" stroke-width="1"/>' +
      '<text xml:space="preserve" x="10" y="10" dy="16" font-size="20" fill="#000000" font-family="Arial, Arial, sans-serif" font-weight="bold">То</text></svg>',
  )
})

// The part is 40 / 400 of the width and 100 / 200 of the height. A window of 10 × 10 then makes
// (10, 10) into (40, 100), until the restore undoes it.
test('an old drawing may hold others, each in a part of the picture', () => {
  const line = [old(0x214, ...short(0, 0)), old(0x213, ...short(10, 10))]
  expect(
    drawn(
      wmf(
        old(0x20c, ...short(200, 400)),
        ...[old(0x1e), old(0x412, ...short(200, 100, 400, 40)), old(0x20c, ...short(10, 10)), ...line],
        ...[old(0x127, ...short(-1)), old(0x20b, ...short(-50, -100)), ...line],
      ),
    ),
  ).toBe(
    '[0 0 400 200]<path d="M0 0L40 100" fill="none" stroke="#000000" stroke-width="1"/>' +
      '<path d="M100 50L110 60" fill="none" stroke="#000000" stroke-width="1"/></svg>',
  )
})

test('of the mask and the picture that an icon keeps above each other only the named part is shown', () => {
  const bitmap = [...long(40, 2, 4), ...short(1, 1), ...Array<number>(24 + 8 + 16).fill(0)]
  const icon = old(0xb41, ...long(0x8800c6), ...short(2, 2, 0, 0, 32, 32, 0, 0), ...bitmap)
  expect(drawn(wmf(old(0x20c, ...short(32, 32)), icon))).toMatch(
    /<svg x="0" y="0" width="32" height="32" viewBox="0 0 2 2" [^>]*><image width="2" height="4"/,
  )
})

/**
 * Here the size counts bytes and includes the 8 of name and size.
 */
const record = (name: number, ...content: number[]) => [...long(name, content.length + 8), ...content]
/** A picture of 100 × 50 mm on a device with 10 points in a millimetre. */
const emf = (...records: number[][]) => [
  ...record(
    1,
    ...long(0, 0, 0, 0, 0, 0, 10_000, 5000, 0x464d4520),
    ...Array<number>(28).fill(0),
    ...long(1000, 1000, 100, 100),
    ...Array<number>(12).fill(0),
  ),
  ...records.flat(),
  ...record(14, ...long(0, 0, 0)),
]

// The view is ten times the window, so the first line ends at (1000, 500); the second shows that
// the restore brings the old scale back.
test('a newer drawing: places pass window and view; saved states come back', () => {
  const bounds = long(0, 0, 0, 0)
  const line = record(87, ...bounds, ...long(2), ...short(0, 0, 100, 50))
  expect(
    drawn(
      emf(
        record(33),
        record(9, ...long(100, 50)),
        record(11, ...long(1000, 500)),
        record(37, ...long(0x80000005)),
        line,
        record(34, ...long(-1)),
        line,
      ),
    ),
  ).toBe(
    '[0 0 1000 500]<path d="M0 0L1000 500" fill="none" stroke="#000000" stroke-width="1"/>' +
      '<path d="M0 0L100 50" fill="none" stroke="#000000" stroke-width="1"/></svg>',
  )
})

test('other files are none, and damaged ones end', () => {
  expect(drawn(letters('GIF89a'))).toBeUndefined()
  const file = emf(record(87, ...long(0, 0, 0, 0, 0xffffffff), ...short(0, 0, 1, 1)), [...long(87, 0)])
  expect(drawn(file)).toContain('M0 0L1 1')
  // Each number in turn is made huge; a loop that trusted one would break the time limit.
  const start = performance.now()
  for (let at = 0; at < file.length; at += 4)
    drawn(
      file
        .with(at, 0xff)
        .with(at + 1, 0xff)
        .with(at + 3, 0x7f),
    )
  expect(performance.now() - start).toBeLessThan(3000)
})
