/*
 * Builds small Word files from bytes and checks what the reader makes of them: the HTML of the
 * page, the converted Word file and the list of losses. A source mostly goes through wordFile to
 * readDoc, and its HTML is then cleaned and compared, in full or only in its structure. What the
 * page doesn't show is looked up in the XML of the package that asDocx gives. The last tests
 * damage finished files on purpose, to see that reading ends in time and that no loss goes
 * unmentioned.
 */
import { expect, test } from 'vitest'
import { compoundFile } from '../../office/binary/compound-fixture'
import { openPackage } from '../../office/package/package'
import { sanitizeHtml } from '../../richtext/foreign/sanitize'
import { written } from '../docx/write/fixture'
import { property, type Source, wordFile } from './fixture'
import { readDoc } from './read-doc'

const html = (source: Source) => sanitizeHtml(readDoc(wordFile(source)).html)
/**
 * Takes out column widths, data elements and styles, so that a test compares structure and text
 * and doesn't break when a look changes.
 */
const bare = (source: Source) =>
  html(source).replace(
    /<colgroup>.*?<\/colgroup>|<\/?data\b[^>]*>| (style|contenteditable|data-own|data-below)="[^"]*"/g,
    '',
  )

const [BOLD, IN_TABLE, ROW_END] = [property(0x0835, 1), property(0x2416, 1), property(0x2417, 1)]

test('text has the looks of its runs, whatever the order of its pieces in the file', () => {
  const source = {
    text: 'Салом dunyo\rikki\r',
    runs: [
      [0, []],
      [6, BOLD],
      [11, []],
    ] as const,
  }
  const expected = /^<p[^>]*>Салом <span style="font-weight:bold">dunyo<\/span><\/p><p[^>]*>ikki<\/p>$/
  expect(html(source)).toMatch(expected)
  // The pieces are cut at 6 and 11, just where the bold run begins and ends, and the result must
  // be the same as without them.
  expect(html({ ...source, pieces: [6, 11] })).toMatch(expected)
})

test('the header of an empty first section goes on in the next one', () => {
  // The first section ends at 0 and so has no text of its own to carry a header. The second \r is
  // the extra mark that headerTexts cuts off.
  const { hf } = readDoc(wordFile({ text: 'a\r', sections: [0, 2], header: 'Maktab\r\r' }))
  expect(hf?.header).toContain('Maktab')
})

test('the end of a paragraph may be inserted or deleted', () => {
  // The run at 1 covers only the \r behind a, so just the end of that paragraph is inserted. The
  // run at 4 lasts to the end of the text: the \r behind bc, then d with its own \r, which is why
  // the last del holds both text and end.
  const runs = [
    [0, []],
    [1, property(0x0801, 1)],
    [2, []],
    [4, property(0x0800, 1)],
  ] as const
  expect(bare({ text: 'a\rbc\rd\r', runs }).replaceAll(' data-a=""', '')).toBe(
    '<p>a<ins data-end="1"></ins></p><p>bc<del data-end="1"></del></p><p><del data-end="1">d</del></p>',
  )
})

// The characters \x13, \x14 and \x15 open, divide and close a field, of which only the result is
// shown; HYPERLINK makes a link of it. Marks without their partners vanish, and the text around
// them stays. The page breaks differ by where \f stands: within a paragraph, at the start of one,
// or right before a \r, which leaves an empty paragraph.
test.each([
  ['a\tb\vc\x1ed\r', '<p>a<span class="tab"></span>b<br>c\u2011d</p>'],
  [
    '\x13 HYPERLINK "https://a.uz" \x14havola\x15 va \x13 AUTHOR \x14Ali\x15\r',
    '<p><a href="https://a.uz">havola</a> va Ali</p>',
  ],
  ['a\x13 b\r', '<p>a b</p>'],
  ['a\x15b\x14c\r', '<p>abc</p>'],
  // Of the two parts of a paragraph only one has its number.
  ['a\fb\r', '<p>a</p><div data-before="within" class="page-break"></div><p>b</p>'],
  ['a\r\fb\r', '<p>a</p><div data-before="text" class="page-break"></div><p>b</p>'],
  ['a\f\rb\r', '<p>a</p><div class="page-break"></div><p><br></p><p>b</p>'],
])('%j', (text, expected) => {
  expect(bare({ text })).toBe(expected)
})

test('inserted signs are read, whether their runs are called special or not', () => {
  // The first two bytes choose font 0, Wingdings, and the last two the character 0xf0fc. The text
  // itself has only a bracket in these places.
  const sign = property(0x6a09, 0, 0, 0xfc, 0xf0)
  // The runs at 2 and 4 cover three brackets, and only the second of them has 0x0855. The bracket
  // before b belongs to the run at 5 and must stay one.
  const runs = [
    [0, []],
    [2, sign],
    [4, [...property(0x0855, 1), ...sign]],
    [5, []],
  ] as const
  const fonts = ['Wingdings']
  expect(bare({ text: 'a ((( (b)\r', runs, fonts })).toBe('<p>a ✓✓✓ (b)</p>')
})

test('cells span the columns between their edges, and go on from the row above', () => {
  // Two bytes for each edge, the lower first: 3000 becomes 184, 11.
  const edges = (...places: number[]) => places.flatMap(place => [place & 255, place >> 8])
  const row = (cells: number, places: number[], flags: number[] = []) => {
    // The number of cells, one edge more than there are cells, and 20 bytes for each cell with
    // flags. The length before all this is one more than the bytes it counts.
    const value = [
      cells,
      ...edges(...places),
      ...flags.flatMap(flag => [flag, 0, ...Array<number>(18).fill(0)]),
    ]
    return [...IN_TABLE, ...ROW_END, ...property(0xd608, value.length + 1, 0, ...value)]
  }
  // The rows share the edges 0, 1000 and 3000, and only the lower one has 2000, so b spans two
  // columns. The empty first cell below carries on from a, which therefore gets two rows.
  const [begins, goesOn] = [3 << 5, 1 << 5]
  expect(
    bare({
      text: 'a\x07b\x07\x07\x07c\x07d\x07\x07',
      paragraphs: [
        IN_TABLE,
        IN_TABLE,
        row(2, [0, 1000, 3000], [begins, 0]),
        IN_TABLE,
        IN_TABLE,
        IN_TABLE,
        row(3, [0, 1000, 2000, 3000], [goesOn, 0, 0]),
      ],
    }),
  ).toBe(
    '<table class="dx nb"><tbody><tr><td rowspan="2"><p>a</p></td><td colspan="2"><p>b</p></td></tr>' +
      '<tr><td><p>c</p></td><td><p>d</p></td></tr></tbody></table>',
  )
})

test('the Word file made of it says what the page shows in a simpler way', async () => {
  const places = [0, 0, 0xe8, 3]
  const row = property(0xd608, places.length + 2, 0, 1, ...places)
  // 0xff38 is -200, and the minus makes it an exact height of 200. The indent of the first
  // paragraph, 0xff9c, is -100 in the same way.
  const exact = [...IN_TABLE, ...ROW_END, ...row, ...property(0x9407, 0x38, 0xff), ...property(0x3403, 1)]
  const source = wordFile({
    text: 'a yashirin\x07\x07b\r',
    runs: [
      [0, []],
      [2, property(0x083c, 1)],
      [10, []],
    ],
    paragraphs: [[...IN_TABLE, ...property(0x840e, 0x9c, 0xff)], exact, []],
  })
  const office = await openPackage((await readDoc(source).asDocx?.()) ?? source)
  const text = office.text('word/document.xml')
  expect(text).toContain('<w:cantSplit/><w:trHeight w:val="200" w:hRule="exact"/>')
  expect(text).toContain('<w:ind w:right="-100"/>')
  expect(text).toMatch(/<w:vanish\/><\/w:rPr><w:t[^>]*>yashirin</)
  expect(office.text('word/settings.xml')).toContain('<w:doNotUseHTMLParagraphAutoSpacing/>')
})

test('a picture becomes a whole drawing, which goes back to the Word file as it is', async () => {
  const long = (number: number) => [number & 255, number >> 8, 0, 0]
  const png = [0x89, 0x50, 0x4e, 0x47]
  // The length covers the 17 bytes before the picture and the picture itself, of which the first
  // four bytes are enough here.
  const record = [0x00, 0x6e, 0x1e, 0xf0, ...long(17 + png.length), ...Array<number>(17).fill(0), ...png]
  // 1440 by 720 twips, then 1000 thousandths as the scale of each. That is one inch by half an
  // inch: 96 by 48 px on the page, 914400 by 457200 EMU in the Word file.
  const size = [0xa0, 5, 0xd0, 2, 0xe8, 3, 0xe8, 3]
  // These are 64 bytes; with the four of the length before them they make 68, the 0x44 at the
  // start.
  const head = [0x44, 0, 0x64, 0, ...Array<number>(20).fill(0), ...size, ...Array<number>(32).fill(0)]
  const file = wordFile({
    text: '\x01\r',
    runs: [[0, [...property(0x0855, 1), ...property(0x6a03, 0, 0, 0, 0)]]],
    data: [...long(4 + head.length + record.length), ...head, ...record],
  })
  const { html, asDocx } = readDoc(file)
  expect(html).toContain('width:96px;height:48px')
  // The way back: the HTML is written into a Word file again, with the converted file as its
  // source.
  const office = await written(sanitizeHtml(html), {}, { source: await asDocx?.() })
  expect(office.text('word/document.xml')).toMatch(
    /<wp:extent cx="914400" cy="457200"\/>.*<wp:docPr id="\d+" .*<a:graphic\b.*<pic:nvPicPr>.*<pic:blipFill>.*<pic:spPr>/,
  )
})

test('the colour behind the pages goes along', async () => {
  // Eight bytes of head, then the content. Only the lowest byte of the length is filled in, so
  // content has to stay below 256 bytes.
  const record = (type: number, content: number[], head = 15) => [
    head,
    0,
    type,
    0xf0,
    content.length,
    0,
    0,
    0,
    ...content,
  ]
  // Two properties of six bytes, a number and its value. 385 is the colour with red in the lowest
  // byte, hence 99CCFF, and 447 turns the filling on with bit 4.
  const fill = [0x81, 1, 0x99, 0xcc, 0xff, 0, 0xbf, 1, 0x10, 0, 0x10, 0]
  const behind = record(0x02, record(0x04, record(0x0b, fill, 0x23)))
  const file = wordFile({ text: 'a\r', drawings: [...record(0x00, []), 0, ...behind] })
  const office = await openPackage((await readDoc(file).asDocx?.()) ?? file)
  expect(office.text('word/document.xml')).toContain('<w:background w:color="99CCFF"/>')
  // Without this setting Word keeps the background in the file but doesn't show it on the page.
  expect(office.text('word/settings.xml')).toContain('<w:displayBackgroundShape/>')
})

test.each([
  ['a look that nobody knows', { runs: [[0, property(0x2899, 1)]] }, ['ayrim bezaklar']],
  ['the same turned off', { runs: [[0, property(0x2899, 0)]] }, []],
  ['a habit of the program', { runs: [[0, property(0x6816, 1, 2, 3, 4)]] }, []],
  ['a place that nobody knows', { paragraphs: [property(0x2499, 1)] }, ['ayrim bezaklar']],
] as const)('%s is named as lost, or not', (_what, source, losses) => {
  // An unknown property is a loss with 1 and none with 0. The one with 0x6816 isn't named although
  // it has a value.
  expect(readDoc(wordFile({ text: 'a\r', ...source })).losses).toEqual(losses)
})

test('objects of other programs stay as their picture, and are named as lost', () => {
  // Only the EMBED field is named; the PAGE field beside it adds nothing to the list.
  const file = wordFile({ text: '\x13 EMBED Excel.Sheet.8 \x14\x15a\x13 PAGE \x141\x15\r' })
  expect(readDoc(file).losses).toEqual(['joylashtirilgan obyektlar'])
})

test('the tables of Word 6 and 95 are tables, also with several lines in a cell', () => {
  const text = 'x\ra\rb\x07c\x07\x07y\r'
  // The text begins at 0x200 with one byte a letter, and the page of paragraph properties at
  // 0x400.
  const [start, page] = [0x200, 0x400]
  const main = new Uint8Array(0x600)
  const view = new DataView(main.buffer)
  view.setUint16(0, 0xa5dc, true)
  view.setUint32(0x18, start, true)
  view.setUint32(0x34, text.length, true)
  main.set(
    [...text].map(letter => letter.charCodeAt(0)),
    start,
  )
  // The places of one page with the properties of all paragraphs
  view.setUint32(0xc0, 0x300, true)
  // Ten bytes: two places of four bytes and one page number of two, which is 0x400 / 512 = 2.
  view.setUint32(0xc4, 10, true)
  view.setUint16(0x308, page / 512, true)
  const line = [24, 1]
  const edges = [0, 0, 0xe8, 3, 0xd0, 7]
  // Property numbers have one byte here. The length 28 is again one more than what it counts: 1
  // for the number of cells, 6 for the edges and 20 for the two cells.
  const row = [...line, 25, 1, 190, 28, 0, 2, ...edges, ...Array<number>(20).fill(0)]
  const lists = [[], line, line, line, row, []]
  // Six paragraphs lie between seven places, the first of which is the start of the text.
  const ends = [0, ...[...text.matchAll(/[\r\x07]/g)].map(({ index }) => index + 1)]
  for (const [index, end] of ends.entries()) view.setUint32(page + index * 4, start + end, true)
  let free = 508
  for (const [index, list] of lists.entries()) {
    // The lists fill the page from its end downwards. They begin at even places because the page
    // keeps half of each place, which has to fit into one byte: 504 is kept as 252.
    free = (free - list.length - 4) & ~1
    main.set([Math.ceil((list.length + 2) / 2), 0, 0, ...list], page + free)
    main[page + ends.length * 4 + index * 7] = free / 2
  }
  // The last byte of the page is the number of its paragraphs.
  main[page + 511] = lists.length
  const { html } = readDoc(compoundFile({ WordDocument: main }))
  expect(html.replace(/<colgroup>.*?<\/colgroup>| style="[^"]*"/g, '')).toBe(
    '<p>x</p><table class="dx nb"><tbody><tr><td><p>a</p><p>b</p></td><td><p>c</p></td></tr></tbody></table><p>y</p>',
  )
})

test('protected files say so, others fail; rings and numbers beyond the file end at once', () => {
  expect(() => readDoc(wordFile({ text: 'a\r', flags: 0x100 }))).toThrow('parol')
  expect(() => readDoc(Uint8Array.of(0xdb, 0xa5, 45, 0))).toThrow('juda eski')
  expect(() => readDoc(compoundFile({ Workbook: new Uint8Array(9) }))).toThrow()
  expect(() => readDoc(Uint8Array.of(1, 2, 3))).toThrow()
  const file = wordFile({ text: 'Salom\r', runs: [[0, BOLD]] })
  // Lengths, counts and references become huge in turn. An error is accepted, but no loop or ring
  // may keep the reader busy. The first 512 bytes, the head of the container, stay whole.
  const start = performance.now()
  // Every part of the file is once full of the largest numbers.
  for (let at = 512; at < file.length; at += 64) {
    const damaged = file.slice().fill(0xff, at, at + 64)
    try {
      readDoc(damaged)
    } catch {
      // One message is what a damaged file may bring.
    }
  }
  expect(performance.now() - start).toBeLessThan(10_000)
})

test('zeros of an unreadable spot never pass for a whole document', () => {
  const text = `${'Salom dunyo '.repeat(200)}\r`
  const file = wordFile({ text, runs: [[6, BOLD]] })
  const { html } = readDoc(file)
  // Places where the page came out different without a word about damage. A refusal, a damage mark
  // or an unchanged page is accepted.
  const silent: number[] = []
  for (let at = 512; at < file.length; at += 512)
    try {
      const result = readDoc(file.slice().fill(0, at, at + 512))
      if (!result.damaged && result.html !== html) silent.push(at)
    } catch {
      // It is refused.
    }
  expect(silent).toEqual([])
})

test('a file whose table of sectors was lost in part says so, and none opens as an empty page', () => {
  const file = wordFile({ text: `${'Salom '.repeat(400)}\r` })
  expect(readDoc(file).damaged).toBeUndefined()
  expect(() => readDoc(file.slice(0, -1024))).toThrow()
  const results = new Set<string>()
  // The sector behind the head holds the table of sectors with four bytes for each entry, so every
  // round wipes out one entry.
  for (let at = 512; at < 1024; at += 4) {
    const damaged = file.slice().fill(0, at, at + 4)
    try {
      const result = readDoc(damaged)
      const words = result.html.split('Salom').length - 1
      // A page with none of the words counts as silent even if it is marked as damaged.
      results.add(words === 400 ? 'whole' : words > 0 && result.damaged ? 'a part' : 'silent')
    } catch {
      results.add('refused')
    }
  }
  // Each of the three must have come up at least once, and 'silent' not at all.
  expect([...results].sort()).toEqual(['a part', 'refused', 'whole'])
})
