import { expect, test } from 'vitest'
import { bytesOf } from '../../office/binary/bytes'
import { compoundFile } from '../../office/binary/compound-fixture'
import { recordsIn } from '../../office/binary/drawing/records'
import { noLosses } from '../losses'
import { atom, container, letters, long, presentation, shape } from './fixture'
import { hasHoles } from './holes'
import { readPpt } from './read-ppt'
import { listedNumbering } from './text/numbering'
import { readLevels } from './text/text-sets'

const text = (content: string, ...looks: number[][]) =>
  container(0xf00d, [atom(0x0f9f, long(4)), atom(0x0fa0, letters(content)), ...looks])
const [FILLED, LINE_OFF] = [
  [447, 0x100010],
  [511, 0x80000],
] as const

test('texts, shapes and lines stand at their places, in their colours', () => {
  // Five letters plain, then bold, 32 points and the colour of titles.
  const looks = atom(0x0fa1, [
    ...long(11),
    0,
    0,
    ...long(1 << 11),
    1,
    0,
    ...long(6),
    ...long(0),
    ...long(5),
    ...long((1 << 0) | (1 << 17) | (1 << 18)),
    1,
    0,
    32,
    0,
    ...long(0x03000000),
  ])
  const { size, slides } = readPpt(
    presentation([
      [
        shape(202, [576, 288, 2880, 864], [[447, 0x100000], LINE_OFF], text('Salom\rUzoq', looks)),
        shape(3, [0, 0, 576, 576], [FILLED, [385, 0x0000ff], LINE_OFF]),
        shape(20, [0, 0, 576, 0], [[448, 0xff0000]]),
        shape(20, [0, 0, 576, 0], [LINE_OFF]),
      ],
    ]),
  )
  expect(size).toBe('4:3')
  expect(slides).toMatchObject([
    {
      bg: '#ffffff',
      els: [
        {
          ...{ type: 'text', x: 96, y: 48, w: 384, h: 96, fs: 18 },
          paras: [
            { align: 'c', runs: [{ t: 'Salom' }] },
            { runs: [{ t: 'Uzoq', b: true, sz: 32, c: '#332211' }] },
          ],
        },
        { type: 'shape', shape: 'ellipse', fill: '#ff0000' },
        { type: 'shape', shape: 'line', stroke: '#0000ff', w: 96, h: 0 },
      ],
    },
  ])
})

test('each end of a gradient lets through what it does, and a line as well', () => {
  const fading = [FILLED, [384, 7], [385, 0x0000ff], [387, 0x0000ff], [388, 0], [449, 0x8000]] as const
  const { slides } = readPpt(presentation([[shape(3, [0, 0, 576, 576], [...fading])]]))
  expect(slides[0]?.els).toMatchObject([{ grad: { c1: '#ff000000', c2: '#ff0000' }, stroke: '#00000080' }])
})

test.each([
  ['half as dark', 0x108001f0, '#804020'],
  ['nearly white', 0x101a02f0, '#fff2ec'],
])('a gradient of one colour ends %s', (_, ground, c1) => {
  const colours = [FILLED, [384, 7], [385, 0x4080ff], [387, ground]] as const
  const { slides } = readPpt(presentation([[shape(3, [0, 0, 576, 576], [...colours])]]))
  expect(slides[0]?.els).toMatchObject([{ grad: { c1, c2: '#ff8040' } }])
})

test('a group that is turned and mirrored carries its members along', () => {
  const head = (flags: number) => atom(0xf00a, long(8, flags))
  const frame = (type: number, ...edges: number[]) => atom(type, long(...edges))
  const turned = atom(0xf00b, [4, 0, ...long(30 << 16)], 1)
  const group = container(0xf003, [
    container(0xf004, [frame(0xf009, 0, 0, 600, 600), head(0x40), turned, frame(0xf010, 0, 0, 600, 600)]),
    container(0xf004, [head(0), atom(0xf00b, [], 0), frame(0xf00f, 0, 270, 60, 330), text('a')]),
  ])
  const [el] = readPpt(presentation([[group]])).slides[0]?.els ?? []
  expect(el).toMatchObject({ x: 84, y: 68, w: 10, h: 10, rot: 30, flipH: true })
})

test('tabs lead to the stops of the paragraph, or to those of the ruler', () => {
  const stops = (...places: number[]) => [places.length, 0, ...places.flatMap(place => [...long(place)])]
  const looks = atom(0x0fa1, [...long(5), 0, 0, ...long(1 << 20), ...stops(288), ...long(5), 0, 0])
  const ruler = atom(0x0fa6, [...long(5), 64, 2, ...stops(576, 1152)])
  const { slides } = readPpt(
    presentation([[shape(202, [0, 0, 2880, 864], [], text('bir\t\rikki\t', looks, ruler))]]),
  )
  expect(slides[0]?.els[0]).toMatchObject({ paras: [{ tabs: [48] }, { tabs: [96, 192] }] })
})

test('in the middle of a box one line is centred, and several begin below each other', () => {
  const box = (words: string) => shape(202, [0, 0, 2880, 864], [[135, 3]], text(words))
  const { slides } = readPpt(presentation([[box('Salom'), box('Salom\rAssalomu alaykum')]]))
  const [one, several] = slides[0]?.els ?? []
  expect(one).toMatchObject({ ins: [10, 5, 10, 5], paras: [{ align: 'c' }] })
  expect(several).toMatchObject({ ins: [expect.any(Number), 5, expect.any(Number), 5], paras: [{}, {}] })
  const [left = 0, , right] = (several && 'ins' in several && several.ins) || []
  expect(left).toBe(right)
  expect(left).toBeGreaterThan(100)
  expect(JSON.stringify(several)).not.toContain('align')
})

test.each([
  ['brighter and stronger', 0x1aaaa, 0x199a, { bright: 20, contrast: 40 }],
  ['washed out', 0x4ccd, 0x599a, { fa: 0.3 }],
])('a picture may be %s', (_, contrast, brightness, look) => {
  const png = [0x89, 0x50, 0x4e, 0x47, 0x0d, 0x0a, 0x1a, 0x0a]
  const picture = atom(0xf01e, [...Array<number>(17).fill(0), ...png], 0x6e0)
  const more = [container(0x040b, [container(0xf000, [container(0xf001, [picture])])])]
  const looks = [
    [260, 1],
    [264, contrast],
    [265, brightness],
  ] as const
  const { slides } = readPpt(presentation([[shape(75, [0, 0, 9, 9], looks)]], { more }))
  expect(slides[0]?.els).toMatchObject([{ type: 'image', ...look }])
})

test('a font of signs shows its own, whichever font the text has for other signs', () => {
  const font = (name: string, charset: number, number: number) =>
    atom(0x0fb7, [...letters(name.padEnd(32, '\0')), charset, 0, 0, 0], number)
  const more = [container(0x03f2, [container(0x07d5, [font('Arial', 0, 0), font('Symbol', 2, 1)])])]
  const looks = atom(0x0fa1, [...long(2), 0, 0, ...long(0, 2, (1 << 16) | (1 << 23)), 1, 0, 0, 0])
  const { slides } = readPpt(presentation([[shape(202, [0, 0, 90, 90], [], text('g', looks))]], { more }))
  expect(slides[0]?.els).toMatchObject([{ paras: [{ runs: [{ t: 'γ' }] }] }])
})

test('a date that is always that of today is shown', () => {
  const more = [container(0x0fd9, [atom(0x0fda, [0, 0, 3, 0])], 3)]
  const dated = shape(202, [0, 0, 900, 90], [], text('*', atom(0x0ff7, long(0, 0))))
  expect(JSON.stringify(readPpt(presentation([[dated]], { more })).slides)).toMatch(/"\d\d\.\d\d\.\d{4}"/)
})

test('lists stand where the ruler says, with their own signs: a blank is none', () => {
  // A bullet with this sign, then the levels of the letters.
  const item = (count: number, level: number, sign: number) => [
    ...long(count),
    ...[level, 0],
    ...long(1 | (1 << 7)),
    ...[1, 0, sign & 255, sign >> 8],
  ]
  const looks = atom(0x0fa1, [...item(4, 0, 0x20), ...item(5, 1, 0x2022)])
  const ruler = atom(0x0fa6, [
    ...long((1 << 3) | (1 << 4) | (1 << 8) | (1 << 9)),
    60,
    0,
    60,
    0,
    180,
    0,
    120,
    0,
  ])
  const { slides } = readPpt(
    presentation([[shape(202, [0, 0, 2880, 864], [], text('bir\rikki', looks, ruler))]]),
  )
  expect(slides[0]?.els[0]).toMatchObject({
    paras: [
      { runs: [{ t: 'bir' }], ind: [10, 10] },
      { list: 'bullet', lvl: 1, bu: '•', ind: [20, 30] },
    ],
  })
  expect(slides[0]?.els[0]).not.toHaveProperty('paras.0.list')
})

test('free forms have their curves, also where the file counts their points without the head', () => {
  const points = [0, 0, 100, 0, 100, 200, 0, 200].flatMap(place => long(place))
  const segments = [
    ...long(3 | (3 << 16)),
    2,
    0,
    ...[0x4000, 0x2001, 0x8000].flatMap(kind => [kind & 255, kind >> 8]),
  ]
  const property = (name: number, value: number) => [name & 255, name >> 8, ...long(value)]
  const path = atom(
    0xf121,
    [
      ...property(322, 100),
      ...property(323, 200),
      ...property(0x8000 | 325, points.length),
      ...property(0x8000 | 326, segments.length),
      ...long(4 | (4 << 16)),
      8,
      0,
      ...points,
      ...segments,
    ],
    4,
  )
  const { slides } = readPpt(presentation([[shape(100, [0, 0, 576, 576], [], path)]]))
  expect(slides[0]?.els[0]).toMatchObject({
    ...{ type: 'shape', shape: 'path' },
    geom: [
      {
        cmds: [
          ['M', 0, 0],
          ['C', 1, 0, 1, 1, 0, 1],
        ],
      },
    ],
  })
})

test('a free form as wide as the slide reaches its edge, though its points have only 16 bits', () => {
  const points = [
    [0, 0],
    [0x7fff, 0],
    [0x7fff, 1270],
    [0, 1270],
  ]
    .flat()
    .flatMap(at => [at & 255, at >> 8])
  const properties = [
    ...[322, 323, 0x8000 | 325].flatMap(name => [name & 255, name >> 8, ...long(name > 999 ? 22 : 0)]),
  ]
  const path = atom(0xf121, [...properties, 4, 0, 4, 0, 0xf0, 0xff, ...points], 3)
  const { slides } = readPpt(presentation([[shape(100, [0, 0, 7680, 288], [], path)]]))
  expect(slides[0]?.els[0]).toMatchObject({
    geom: [
      {
        cmds: [
          ['M', 0, 0],
          ['L', 1, 0],
          ['L', 1, 1],
          ['L', 0, 1],
        ],
      },
    ],
  })
})

test('switches of a second table leave those of the first as they are', () => {
  const switches = (value: number) => atom(0xf122, [447 & 255, 447 >> 8, ...long(value)], 1)
  const box = [0, 0, 576, 576] as const
  const { slides } = readPpt(
    presentation([
      [
        shape(1, [...box], [[447, 0x100000]], switches(0x600000)),
        shape(1, [...box], [FILLED], switches(0x600000)),
        shape(1, [...box], [FILLED], switches(0x100000)),
      ],
    ]),
  )
  expect(slides[0]?.els.map(el => 'fill' in el && Boolean(el.fill))).toEqual([false, true, false])
})

test('the letters of a table are as large as most of them are, whatever its first row has', () => {
  const cell = (row: number, content: string, size: number) => {
    const count = long(content.length + 1)
    const looks = atom(0x0fa1, [...count, 0, 0, ...long(0), ...count, ...long(1 << 17), size, 0])
    return shape(1, [0, row, 1, row + 1], [], text(content, looks))
  }
  const table = container(0xf003, [
    shape(0, [0, 0, 576, 576], [[927, 1]]),
    ...[cell(0, 'Daryo', 30), cell(1, 'Sirdaryo', 12), cell(2, 'Amudaryo', 12)],
  ])
  const [el] = readPpt(presentation([[table]])).slides[0]?.els ?? []
  expect(el).toMatchObject({ type: 'table', rows: [['Daryo'], ['Sirdaryo'], ['Amudaryo']], fs: 12 })
})

test('numbers of texts that stand in the list of slides are found by slide and text', () => {
  const sets = atom(0x0fac, [...long(3 << 24), 1, 0, 1, 0, 5, 0, ...long(0, 0)])
  const all = container(0x0fae, [atom(0x0faf, long(256, 1), 2), sets])
  const added = container(0x1388, [container(0x138a, [atom(0x0fba), container(0x138b, [all])])])
  const bytes = bytesOf(Uint8Array.from(container(0x03e8, [container(0x07d0, [added])])))
  const [document] = recordsIn(bytes, 0)
  expect(document && listedNumbering(bytes, document).get(256)?.get(2)).toEqual([
    { list: 'number', num: 'alphaUcPeriod', start: 5 },
  ])
})

test('a level of a text style says only what differs from the one before', () => {
  const size = (points: number) => [...long(1 << 17), points, 0]
  const levels = [
    2,
    0,
    ...long(1 | (1 << 7)),
    1,
    0,
    0x22,
    0x20,
    ...size(32),
    ...long(1 << 7),
    0x13,
    0x20,
    ...size(28),
  ]
  expect(readLevels(bytesOf(Uint8Array.from(levels)), 0, levels.length, 1)).toEqual([
    { paragraph: { bullet: true, sign: 0x2022 }, characters: { size: 32 } },
    { paragraph: { bullet: true, sign: 0x2013 }, characters: { size: 28 } },
  ])
})

test('words and shapes lead where their links say, to another slide too', () => {
  const link = (number: number, instance: number, place: string) =>
    container(0x0fd7, [atom(0x0fd3, long(number)), atom(0x0fba, letters(place), instance)])
  const more = [
    container(0x0409, [
      link(1, 1, 'https://misol.uz/'),
      link(2, 3, '257,2,Ikkinchi'),
      link(3, 0, 'info@misol.uz'),
    ]),
  ]
  const click = (number: number) =>
    container(0x0ff2, [atom(0x0ff3, [...long(0, number), 4, 0, 0, 0, 0, 0, 0, 0])])
  const { slides } = readPpt(
    presentation(
      [
        [
          shape(202, [0, 0, 900, 90], [], text('Bu yerga', click(1), atom(0x0fdf, long(3, 8)))),
          shape(1, [0, 0, 90, 90], [FILLED], container(0xf011, [click(2)])),
          shape(1, [0, 0, 90, 90], [FILLED], container(0xf011, [click(3)])),
        ],
        [],
      ],
      { more },
    ),
  )
  expect(slides[0]?.els).toMatchObject([
    { paras: [{ runs: [{ t: 'Bu ' }, { t: 'yerga', link: 'https://misol.uz/' }] }] },
    { link: `#${slides[1]?.id}` },
    { link: 'mailto:info@misol.uz' },
  ])
})

test('a file for 95 and later versions gives the slides of the later ones; one for 95 alone says what it is', () => {
  const both = presentation([[shape(202, [0, 0, 9, 9], [], text('a'))]], { folder: 'PP97_DUALSTORAGE' })
  expect(readPpt(both).slides).toHaveLength(1)
  expect(hasHoles(both)).toBe(false)
  const old = compoundFile({ 'PersistentStorage Directory': new Uint8Array(9) })
  expect(() => readPpt(old)).toThrow('PowerPoint 95')
})

test('protected files say so; edits that lead in a circle still give the slides, perhaps not the last ones', () => {
  const slides = [[shape(202, [0, 0, 9, 9], [], text('a'))]]
  expect(() => readPpt(presentation(slides, { encrypted: true }))).toThrow('parol')
  const ring = presentation(slides, { ring: true })
  expect(readPpt(ring).slides).toHaveLength(1)
  expect(hasHoles(ring)).toBe(true)
  expect(() => readPpt(Uint8Array.of(1))).toThrow()
})

test.each([
  ['zeros', 0],
  ['ones', 0xff],
])('%s of an unreadable spot are never taken for an empty part of a slide', (_name, byte) => {
  const slides = ['Birinchi', 'Ikkinchi', 'Uchinchi'].map(words => [
    shape(202, [0, 0, 9, 9], [FILLED], text(words.repeat(90))),
  ])
  const file = presentation(slides)
  const seen = (bytes: Uint8Array) =>
    JSON.stringify(readPpt(bytes).slides.map(({ els }) => els.map(el => 'paras' in el && el.paras)))
  expect(hasHoles(file)).toBe(false)
  const places = container(0xf003, [atom(0xf006, Array<number>(200).fill(0)), shape(1, [0, 0, 9, 9], [])])
  expect(hasHoles(presentation([[places]]))).toBe(false)
  const silent: number[] = []
  for (let at = 512; at < file.length; at += 512) {
    const holed = file.slice().fill(byte, at, at + 512)
    try {
      if (!hasHoles(holed) && seen(holed) !== seen(file)) silent.push(at)
    } catch {
      // It is refused.
    }
  }
  expect(silent).toEqual([])
})

test('damage anywhere ends at once', () => {
  const file = presentation([[shape(202, [0, 0, 9, 9], [FILLED], text('Salom'))]])
  const start = performance.now()
  for (let at = 512; at < file.length; at += 16)
    try {
      readPpt(file.slice().fill(0xff, at, at + 16))
    } catch {
      // One message is what a damaged file may bring.
    }
  expect(performance.now() - start).toBeLessThan(10_000)
})

test('comments, sounds and films, which a deck has no place for, pictures that nobody draws and slides that move are counted', () => {
  const comment = container(0x2ee0, [])
  const beside = [
    container(0x1388, [container(0x138a, [atom(0x0fba, []), container(0x138b, [comment, comment])])]),
  ]
  const losses = noLosses()
  const pictures = container(0x040b, [container(0xf000, [container(0xf001, [atom(0xf01c)])])])
  const shown = [shape(75, [0, 0, 9, 9], [[260, 1]])]
  // The sound of the slide is the one that the file holds.
  const played = [container(0x0409, [container(0x100f, []), container(0x1006, [])])]
  const sounds = container(0x07e4, [atom(0x07e5, long(1)), container(0x07e6, [])])
  readPpt(presentation([shown, shown], { beside, more: [pictures, sounds, ...played] }), losses)
  expect(losses).toMatchObject({ comments: 4, ole: 1, moving: 0, media: 2 })
  const show = atom(0x03f9, [...long(0, 0), 0, 6, ...long(0, 0)])
  readPpt(presentation([[], []], { beside: [show] }), losses)
  expect(losses.moving).toBe(2)
})
