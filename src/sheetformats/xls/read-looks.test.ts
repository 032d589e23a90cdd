/*
 * Builds small binary workbooks number by number and checks what `readLooks` tells of them, from
 * fonts and widths to links, locks, rules, pictures and filters. Small helpers turn numbers and
 * texts into bytes, `record` frames them with a type and a length, and `workbook` puts the records
 * into a shared part and one sheet named A. The tests hand in raw records and compare the result
 * with plain objects. The helpers keep no state between tests, but their byte offsets must agree
 * with those that the readers use.
 */
import { expect, test } from 'vitest'
import { compoundFile } from '../../office/binary/compound-fixture'
import { readLooks } from './read-looks'
import { printOf } from './sheet-setup'

/**
 * Two bytes for each number, the lower one first: 0xc001 becomes 1, 0xc0.
 */
const short = (...numbers: number[]) => numbers.flatMap(number => [number & 255, (number >> 8) & 255])
const long = (number: number) => short(number & 0xffff, number >>> 16)
/**
 * The length counts bytes, so the content must already be split by `short`, `long` or `letters`; a
 * number above 255 would be cut when the file is put together.
 */
const record = (type: number, ...content: number[]) => [...short(type, content.length), ...content]
/**
 * Kind 5 opens the part that all sheets share, 0x10 a sheet. The record 0x0a closes either.
 */
const part = (kind: number, ...records: number[][]) =>
  [record(0x809, ...short(0x600, kind)), ...records, record(0x0a)].flat()
/**
 * The typed array uses the byte order of the machine, which has to be little-endian to agree with
 * `short` and `long`.
 */
const double = (value: number) => [...new Uint8Array(new Float64Array([value]).buffer)]
/**
 * One byte for each letter, so only signs with codes below 256 fit; wide texts get their second
 * bytes where they are made.
 */
const letters = (text: string) => [...text].map(sign => sign.charCodeAt(0))

/**
 * Sizes are kept in twentieths of a point, so 11 is written as 220. The 5 near the end is the
 * length of 'Arial'.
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
  // The shared part tells where the sheet begins, which is right behind itself. The place takes
  // four bytes whatever its value, so a first build with 0 gives the length that the second one
  // needs.
  const head = (at: number) =>
    part(5, ...fonts, ...formats, record(0x85, ...long(at), 0, 0, 1, 0, ...letters('A')))
  return compoundFile({ Workbook: Uint8Array.from([...head(head(0).length), ...part(0x10, ...sheet)]) })
}

test('cells have their fonts, colours, lines and alignment; columns their widths; rows and columns a style', () => {
  // Font number 4 is skipped in these files, so the fifth font in the list is the one that formats
  // call 5. It alone is large, bold and italic, which shows a reader that counts without the gap.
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
  // Both row records name format 1, but only row 4 has the bit 0x80 that makes it count. The
  // pane's 1, 2 come back as 2, 1.
  expect(sheet).toMatchObject({
    ...{ name: 'A', widths: [70, 70], frozen: [2, 1] },
    columns: [{ first: 0, last: 1, format: 1 }],
    rows: [{ first: 4, last: 4, format: 1 }],
  })
  // The first cell has a record of its own; the other three share one that lists the formats 1, 0,
  // 1 for columns 0 to 2.
  expect([sheet?.cells[0]?.[1], sheet?.cells[2]]).toEqual([1, [1, 0, 1]])
})

test('cells follow named styles, as newer programs call them', () => {
  // It stands third in the list below, so its look is found at `styles[2]`.
  const styled = format(0)
  // A cell whose style is the first format, with a hidden formula.
  styled.splice(4 + 4, 2, ...short(0x13))
  const name = letters('Yaxshi').flatMap(code => [code, 0])
  // The record 0x293 names format 1 'Bad', and the 0x892 right behind it belongs to the same
  // format and replaces that name. Their order matters, as the second one doesn't say which format
  // it means.
  const looks = readLooks(
    workbook(
      [],
      [
        format(0),
        format(0),
        styled,
        record(0x293, ...short(1, 3), 0, ...letters('Bad')),
        record(0x892, ...Array<number>(12).fill(0), 1, 0, 26, 0, ...short(6), ...name),
      ],
      [],
    ),
  )
  expect(looks?.styles[2]?.file).toEqual({ style: 'Yaxshi', marks: ['hidden'] })
  expect(looks?.named(looks.styles)).toMatchObject([{ name: 'Yaxshi', attributes: { builtinId: '26' } }])
})

test('links lead to web addresses and to places in the workbook, never to scripts', () => {
  const utf16 = (text: string) => letters(text).flatMap(code => [code, 0])
  // Flag 8 announces a place in the workbook, with its length in letters, the closing zero
  // included. The web address below gives its length in bytes instead.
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
  // The script address leaves no entry at all, not one with an empty address.
  expect(looks?.sheets[0]?.links).toEqual([
    { r1: 0, r2: 1, c1: 2, c2: 2, address: 'https://a.uz' },
    { r1: 0, r2: 1, c1: 2, c2: 2, address: '#B!A1' },
  ])
})

test('dashed lines, patterns and turned texts are told in the words of newer files', () => {
  // Dashed red on the left, a pattern, and a text that goes upwards, indented by two.
  const dressed = format(0, 0x21, 3 | (10 << 16), 4, 13 | (12 << 7))
  // Past the four bytes of the record's head, bytes 7 and 8 of the format hold the turn and the
  // indent.
  dressed.splice(4 + 7, 2, 90, 2)
  const [style] = readLooks(workbook([], [dressed], []))?.styles ?? []
  expect(style?.file).toEqual({
    border: {
      of: '{"l":1}',
      xml: '<border><left style="dashed"><color rgb="FFFF0000"/></left><right/><top/><bottom/><diagonal/></border>',
    },
    fill: {
      of: '',
      xml: '<fill><patternFill patternType="lightGray"><fgColor rgb="FFFFFF00"/><bgColor rgb="FF0000FF"/></patternFill></fill>',
    },
    alignment: { textRotation: '90', indent: '2' },
  })
})

/** Areas of a locked sheet that may be changed. */
const opened = (people: number, password: number, ...areas: number[][]) =>
  record(
    0x868,
    ...Array<number>(12).fill(0),
    ...[2, 0, 0, 0, 0, 0, 0, ...short(areas.length, 0, 0, 0), ...areas.flatMap(area => short(...area))],
    ...[...long(people), ...long(password), ...short(4), 0, ...letters('Narx')],
  )

test('a sheet says how it is printed and locked, where pages begin, and whether circles are gone round', () => {
  // The first two numbers come back as the paper, 8, and the scale, 80.
  const setup = [8, 80, 1, 1, 0, 1, 600, 600].flatMap(number => short(number))
  const [sheet] =
    readLooks(
      workbook(
        [],
        [],
        [
          record(0x14, ...short(4), 0, ...letters('&RUz')),
          record(0x26, ...double(0.5)),
          record(0xa1, ...setup, ...double(0.3), ...double(0.4), ...short(1)),
          record(0x12, ...short(1)),
          record(0x13, ...short(0xcc1a)),
          record(0x1b, ...short(1, 7, 0, 255)),
          record(0x11, ...short(1)),
          opened(0, 0xcc1a, [0, 2, 0, 1], [4, 4, 3, 3]),
          // Open to chosen people only.
          opened(1, 0, [0, 2, 0, 1]),
        ],
      ),
    )?.sheets ?? []
  // Only the area without chosen people is told. Its password is written as hexadecimal digits,
  // and its two ranges are joined by a space.
  expect(sheet?.setup).toMatchObject({
    ...{ locked: true, password: 0xcc1a, calculation: { iterate: '1' } },
    free: ['<protectedRange password="CC1A" sqref="A1:B3 D5" name="Narx"/>'],
  })
  // Only the left margin has a record here; the right, top and bottom ones are the values that
  // hold when a file says nothing.
  expect(sheet && [printOf(sheet.setup), sheet.setup.breakR, sheet.setup.attributes]).toEqual([
    {
      ...{ header: { l: '', c: '', r: 'Uz' }, paper: 8, scale: 80, land: true },
      margins: { left: 0.5, right: 0.75, top: 1, bottom: 1, header: 0.3, footer: 0.4 },
    },
    [7],
    { pageSetup: { pageOrder: 'overThenDown' } },
  ])
})

const text = (letter: string) => [...short(letter.length), 0, ...letters(letter)]
/**
 * Four texts follow the flags, and a lone zero sign stands for an empty one. Behind the formula
 * come an empty second one and a single area, rows 4 to 8 of column 2, which is C5:C9.
 */
const rule = (flags: number, title: string, ...formula: number[]) =>
  record(
    0x1be,
    ...long(flags),
    ...[title, '\0', '\0', '\0'].flatMap(text),
    ...short(formula.length, 0),
    ...formula,
    ...short(0, 0, 1, 4, 8, 2, 2),
  )

test('what may be typed into cells: lists, ranges and limits; what else there is, is reported', () => {
  // A text token of three letters; `formulaAt` turns the zero between the choices into a comma.
  const list = [0x17, 3, 0, ...letters('a\0b')]
  // The lowest bits of the flags choose the type, 3 for a list and 1 for whole numbers, and the 4
  // shifted by 20 is 'greaterThan'. In the second rule 0xc001 marks row and column as moving, so
  // the area ends in B10 without dollar signs.
  const [sheet] =
    readLooks(
      workbook(
        [],
        [],
        [
          rule(0x80183, 'Tur', ...list),
          rule(3, '\0', 0x45, ...short(0, 9, 1, 0xc001)),
          rule(1 | (4 << 20), '\0', 0x1e, ...short(18)),
        ],
      ),
    )?.sheets ?? []
  expect(sheet?.validation).toEqual([
    { sqref: 'C5:C9', type: 'list', f1: '"a,b"', blank: true, showErr: true, promptTitle: 'Tur' },
    { sqref: 'C5:C9', type: 'list', f1: '$B$1:B10' },
    { sqref: 'C5:C9', type: 'whole', op: 'greaterThan', f1: '18' },
  ])
  expect(sheet?.unread.size).toBe(0)
  // A cell of another sheet.
  const other = readLooks(workbook([], [], [rule(7, '\0', 0x5a, ...short(0, 1, 0))]))
  // No record here lists sheets for references, so the formula can't be told. The rule is dropped,
  // but the sheet reports it under `unread`.
  expect(other?.sheets[0]).toMatchObject({ validation: [], unread: new Set(['validation']) })
})

test('conditional formats have their formulas and colours; what else they change is reported', () => {
  // Behind twelve bytes comes one area, rows 2 to 5 of column 2. Its corner C3 is what the
  // formulas below are reckoned from.
  const cells = record(0x1b0, ...short(1, 0, 2, 5, 2, 2, 1, 2, 5, 2, 2))
  const pattern = [...short(0, 13 << 7)]
  // Twelve bytes of head, then the look, then the formula at the very end, as `conditionAt`
  // expects.
  const condition = (type: number, op: number, flags: number, look: number[], ...formula: number[]) =>
    record(0x1b1, type, op, ...short(formula.length, 0), ...long(flags), 0, 0, ...look, ...formula)
  // Weight 700 makes bold, and ink 10 is red. The marks at 88 leave striking out unchanged, and
  // the 1 at 96 does the same for underlining, so neither is in the expected style, while italic
  // is there as false.
  const font = Array<number>(118).fill(0)
  font.splice(72, 2, ...short(700))
  font.splice(80, 4, ...long(10))
  font.splice(88, 12, ...long(0x80), ...long(1), ...long(1))
  // MOD(B3;2)=1
  const odd = [0x4c, ...short(0, 0xc0ff), 0x1e, ...short(2), 0x41, ...short(39), 0x1e, ...short(1), 0x0b]
  const [sheet] =
    readLooks(
      workbook(
        [],
        [],
        [
          cells,
          condition(1, 5, 0x2403ffff, [...font, ...pattern], 0x1e, ...short(5)),
          condition(2, 0, 0x3003ffff, [...Array<number>(8).fill(0), ...pattern], ...odd),
        ],
      ),
    )?.sheets ?? []
  const common = { sqref: 'C3:C6', stop: true }
  expect(sheet?.conditions).toEqual([
    {
      ...{ ...common, type: 'cellIs', op: 'greaterThan', f: ['5'] },
      style: { fc: '#ff0000', b: true, i: false, bg: '#ffff00' },
    },
    { ...common, type: 'expression', f: ['MOD(B3;2)=1'], style: { bg: '#ffff00' } },
  ])
  // The second rule also changes lines, which are passed over; its colour is still told, but the
  // rule isn't whole.
  expect([...(sheet?.unread ?? [])]).toEqual(['conditions'])
})

test('pictures stand over their cells, also those whose drawing comes in pieces', () => {
  // Pieces of a drawing have a head of eight bytes, with the length of the content last. Content
  // may be further pieces, which is how the calls below nest.
  const drawn = (type: number, instance: number, ...content: number[]) => [
    ...short((instance << 4) | 15, type),
    ...long(content.length),
    ...content,
  ]
  // Only the opening signs of a picture and three more bytes: enough to be known as one and to
  // show that the bytes before it are cut off exactly.
  const png = [...letters('\x89PNG'), 1, 2, 3]
  const entry = drawn(
    0xf007,
    6,
    ...Array<number>(36).fill(0),
    ...drawn(0xf01e, 0x6e0, ...Array<number>(17).fill(0), ...png),
  )
  const common = record(0xeb, ...drawn(0xf000, 0, ...drawn(0xf001, 1, ...entry)))
  // Property 260 names the picture by number, counted from 1. In the anchor, 512 and 128 are parts
  // of a cell in 1024ths of its width and 256ths of its height, so both come out as 0.5.
  const shape = drawn(
    0xf004,
    0,
    ...drawn(0xf00a, 75, ...long(1), ...long(0)),
    ...drawn(0xf00b, 1, ...short(260), ...long(1)),
    ...drawn(0xf010, 0, ...short(2, 1, 512, 4, 128, 3, 0, 9, 0)),
  )
  const drawing = drawn(0xf002, 0, ...drawn(0xf003, 0, ...shape))
  // Byte 30 lies inside the head of a nested piece, so the parts must be joined before anything is
  // read.
  const [first, second] = [drawing.slice(0, 30), drawing.slice(30)]
  const looks = readLooks(
    workbook([common], [], [record(0xec, ...first), record(0x5d, 0), record(0xec, ...second)]),
  )
  expect(looks?.sheets[0]?.pictures).toEqual([
    {
      data: Uint8Array.from(png),
      ...{ from: { c: 1, x: 0.5, r: 4, y: 0.5 }, to: { c: 3, x: 0, r: 9, y: 0 }, moves: 'oneCell' },
    },
  ])
})

test('protected and other files have no looks', () => {
  // The record 0x2f in the shared part marks a file locked by a password; the second case isn't a
  // compound file at all.
  expect(readLooks(compoundFile({ Workbook: Uint8Array.from(part(5, record(0x2f, 0, 0))) }))).toBeUndefined()
  expect(readLooks(Uint8Array.of(1, 2))).toBeUndefined()
})

test('what a filter asks for: comparisons, the largest values, or what its hidden rows tell', () => {
  // Filled up with zeros to ten bytes, since the second comparison is looked for at a fixed
  // distance from the first.
  const comparison = (type: number, operator: number, ...value: number[]) => [
    type,
    operator,
    ...value,
    ...Array.from({ length: 8 - value.length }, () => 0),
  ]
  const none = comparison(0, 0)
  // The fifth byte of the value is the length of the text; the text itself follows both
  // comparisons.
  const named = (name: string) => comparison(6, 2, 0, 0, 0, 0, name.length)
  const filters = [
    record(0x9e, ...short(1, 1), ...named('un'), ...named('tuz'), 0, ...letters('un'), 0, ...letters('tuz')),
    // 12,5 and a whole number that stands for a hundredth.
    record(
      0x9e,
      ...short(2, 0),
      ...comparison(4, 6, ...double(12.5)),
      ...comparison(2, 1, ...long((1999 << 2) | 3)),
    ),
    record(0x9e, ...short(3, (5 << 7) | 0x30), ...none, ...none),
  ]
  // Two plain equalities are taken for a cut list of choices, so column 1 is told by its hidden
  // rows. In column 2, (1999 << 2) | 3 is the whole number 1999 as hundredths, 19.99. In column 3,
  // 0x30 asks for the largest and the bits above give 5.
  expect(readLooks(workbook([], [], filters))?.sheets[0]?.filter).toEqual([
    { id: 1, hidden: [] },
    {
      id: 2,
      and: true,
      custom: [
        { op: 'greaterThanOrEqual', v: '12.5' },
        { op: 'lessThan', v: '19.99' },
      ],
    },
    { id: 3, top: { n: 5 } },
  ])
  // Newer programs add lists of choices and colours.
  const added = (id: number, kind: number) =>
    record(0x87e, ...short(0, 0, 0, 0, 0, 0, id, 0, 0), ...long(kind))
  const filterOf = (...records: number[][]) => readLooks(workbook([], [], records))?.sheets[0]?.filter
  expect(filterOf(added(4, 0))).toEqual([{ id: 4, hidden: [] }])
  // One column that filters by colour leaves the whole filter untold, even though column 4 alone
  // could be told.
  expect(filterOf(added(4, 0), added(5, 1))).toBeUndefined()
})

test('a word that looks different keeps its look, also where its text goes on in the next record', () => {
  const fonts = [font(11, 0, 0x7fff, 400), font(14, 0, 10, 700)]
  // The second text has six letters, four in the first record and two in the next, which begins
  // with its own mark for wide letters. The run 3, 1 counts letters from zero, so font 1 starts at
  // the space behind 'Ali'.
  const texts = [
    record(0xfc, ...long(2), ...long(2), ...short(1), 0, 65, ...short(6), 8, ...short(1), ...letters('Ali ')),
    // The rest has wide letters; the run begins at the third one.
    record(0x3c, 1, ...short(0x49, 0x416), ...short(3, 1)),
  ]
  // The last number picks the second shared text; the plain 'A' stands first so that a wrong count
  // would show.
  const cell = record(0xfd, ...short(2, 1, 0), ...long(1))
  const looks = readLooks(workbook([...fonts, ...texts], [format(0)], [cell]))
  // The part before the run has no properties of its own, as it keeps the font of the cell.
  expect(looks?.sheets[0]?.rich).toEqual([
    {
      ...{ r: 2, c: 1 },
      xml: '<r><t xml:space="preserve">Ali</t></r><r><rPr><rFont val="Arial"/><b/><color rgb="FFFF0000"/><sz val="14"/></rPr><t xml:space="preserve"> IЖ</t></r>',
    },
  ])
})
