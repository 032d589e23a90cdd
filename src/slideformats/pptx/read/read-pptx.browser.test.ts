/*
 * Builds small files from pieces of XML, reads them with readPresentation and compares the
 * resulting deck with expected elements. The fixture's pptxFile puts the pieces together, so a
 * test names just the shapes, templates or parts that matter to it. Some tests write the deck
 * again, to see that what was read survives that way too. Lengths given to frame are px of 9525
 * EMU.
 */
import { expect, test } from 'vitest'
import type { SlideElement } from '../../../deck/elements'
import type { Deck } from '../../../deck/types'
import { openPackage } from '../../../office/package/package'
import { readPresentation } from '../../read-presentation'
import { frame, type Pieces, pptxFile, preset, solid, sp } from '../fixture'
import { writePptx } from '../write/write-pptx'

const read = async (pieces: Pieces) => readPresentation(await pptxFile(pieces))
const elements = async (content: string, more: Partial<Pieces> = {}): Promise<SlideElement[]> =>
  (await read({ slides: [content], ...more })).deck.slides[0]?.els ?? []
/**
 * The number in the tag counts levels from 1, but lvl on a paragraph counts from 0: a paragraph
 * with lvl 1 takes its look from lvl2pPr.
 */
const level = (number: number, attributes: string, content = '') =>
  `<a:lvl${number}pPr ${attributes}>${content}</a:lvl${number}pPr>`

test('a place takes from layout, master and text styles what it doesn’t say itself', async () => {
  const els = await elements(
    sp({ place: 'type="title"', text: 'Mavzu' }) +
      sp({
        place: 'idx="7"',
        text: '<a:p><a:r><a:t>birinchi</a:t></a:r></a:p><a:p><a:pPr lvl="1"/><a:r><a:t>ikki</a:t></a:r></a:p>',
      }),
    {
      layout:
        sp({ place: 'type="title"' }) +
        sp({ place: 'idx="7"', look: frame(10, 200, 500, 300), list: level(1, 'algn="r"') }),
      master:
        sp({ place: 'type="title"', look: frame(10, 20, 900, 90) + solid('accent2') }) +
        sp({
          place: 'type="body" idx="1"',
          look: frame(0, 0, 1, 1),
          list: level(2, '', '<a:defRPr sz="1400" b="1"/>'),
        }),
      styles: `<p:titleStyle>${level(1, 'algn="ctr"', `<a:defRPr sz="4400">${solid('accent1')}<a:latin typeface="+mj-lt"/></a:defRPr>`)}</p:titleStyle>
        <p:bodyStyle>${level(1, '', '<a:buChar char="•"/><a:defRPr sz="2800"/>')}${level(2, '', '<a:buChar char="–"/><a:defRPr sz="2400"/>')}</p:bodyStyle>`,
      letters: level(1, '', '<a:defRPr i="1"/>'),
    },
  )
  // The title has its frame and fill from the master, since the layout says neither, and its 44
  // from the 4400 hundredths of the title style. The body stands where the layout puts idx 7. Its
  // second level gets 14 from the list of the master's place, which beats the 24 of the body
  // style, and the run says so because the element has 28.
  expect(els).toMatchObject([
    { role: 'title', x: 10, y: 20, fill: '#ed7d31', fs: 44, paras: [{ align: 'c', runs: [{ t: 'Mavzu' }] }] },
    {
      ...{ role: 'body', x: 10, y: 200, fs: 28 },
      paras: [
        { align: 'r', list: 'bullet', runs: [{ t: 'birinchi' }] },
        { list: 'bullet', lvl: 1, runs: [{ t: 'ikki', sz: 14, b: true }] },
      ],
    },
  ])
  // The theme says so already, and another theme may say otherwise.
  expect(els[0]).not.toHaveProperty('color')
  // What the presentation says is for texts outside of places.
  expect(JSON.stringify(els)).not.toContain('"i":true')
})

test('a place that is filled with a picture of its layout shows that one, whatever the slide calls by its name', async () => {
  const picture = (sign: number): readonly [string, Uint8Array] => [
    'image',
    Uint8Array.from([0x89, 0x50, 0x4e, 0x47, sign]),
  ]
  // Slide and layout both call a picture rId2, each in a list of its own: a.png ends in the byte
  // 1, b.png in 2. The fill comes from the layout, so the layout's list must resolve the name.
  const { deck } = await read({
    slides: [sp({ place: 'type="title"', text: 'Mavzu' })],
    parts: { 'ppt/media/a.png': picture(1) },
    layout: sp({
      place: 'type="title"',
      look: `${frame(10, 20, 900, 90)}<a:blipFill><a:blip r:embed="rId2"/></a:blipFill>`,
    }),
    layoutParts: { 'ppt/media/b.png': picture(2) },
  })
  const [el] = deck.slides[0]?.els ?? []
  expect(el && 'imgFill' in el && deck.media[el.imgFill ?? '']).toBe(
    `data:image/png;base64,${btoa('\x89PNG\x02')}`,
  )
})

const group = (own: string, inside: string, members: string) =>
  `<p:grpSp><p:nvGrpSpPr><p:cNvPr id="9" name=""/></p:nvGrpSpPr><p:grpSpPr>${own.replace('</a:xfrm>', `${inside}</a:xfrm>`)}</p:grpSpPr>${members}</p:grpSp>`
const space = (w: number, h: number) => `<a:chOff x="0" y="0"/><a:chExt cx="${w * 9525}" cy="${h * 9525}"/>`
const square = (x: number, y: number, attributes = '') =>
  sp({ look: frame(x, y, 10, 10, attributes) + preset('rect') })

// Twice the size takes x 90 to 100 + 2 × 90 = 280 and the width to 20. The quarter turn goes round
// the middle of the group: a square with its middle at 5, 5 lands with it at 95, 5, so its corner
// is at 190, 100. Mirroring takes x 0 to 90, and 30° become 330°.
test.each([
  [
    'larger than its space',
    frame(100, 100, 200, 200),
    [square(0, 0), square(90, 0)],
    [
      [100, 100, 20, 0],
      [280, 100, 20, 0],
    ],
  ],
  [
    'turned',
    frame(100, 100, 100, 100, ' rot="5400000"'),
    [square(0, 0), square(90, 0)],
    [
      [190, 100, 10, 90],
      [190, 190, 10, 90],
    ],
  ],
  [
    'mirrored',
    frame(100, 100, 100, 100, ' flipH="1"'),
    [square(0, 0, ' rot="1800000"'), square(90, 0)],
    [
      [190, 100, 10, 330],
      [100, 100, 10, 0],
    ],
  ],
])('members of a group that is %s stand where they are seen', async (_, own, members, places) => {
  const els = await elements(group(own, space(100, 100), members.join('')))
  expect(els.map(({ x, y, w, rot = 0 }) => [x, y, w, rot])).toEqual(places)
  expect(new Set(els.map(el => el.g)).size).toBe(1)
})

test('groups in groups are one, and a group of one is none', async () => {
  // The factors multiply: 0.5 for the inner group and 2 for the outer one leave the inner squares
  // 10 wide, and x 20 becomes (50 + 20 × 0.5) × 2 = 120. The square that lies directly in the
  // outer group is 20 wide.
  const inner = group(frame(50, 50, 50, 50), space(100, 100), square(0, 0) + square(20, 20))
  const els = await elements(
    group(frame(0, 0, 200, 200), space(100, 100), inner + square(0, 0)) +
      group(frame(0, 0, 9, 9), space(9, 9), square(0, 0)),
  )
  expect(els.map(({ x, w }) => [x, w])).toEqual([
    [100, 10],
    [120, 10],
    [0, 20],
    [0, 10],
  ])
  expect([new Set(els.slice(0, 3).map(el => el.g)).size, els[3]?.g]).toEqual([1, undefined])
})

const style = (fill: number, line: number) =>
  `<p:style><a:lnRef idx="${line}"><a:schemeClr val="accent2"/></a:lnRef><a:fillRef idx="${fill}"><a:schemeClr val="accent1"/></a:fillRef><a:fontRef idx="minor"><a:schemeClr val="lt1"/></a:fontRef></p:style>`

test('colours come from the theme with their changes, and style 0 is none', async () => {
  const look = frame(0, 0, 9, 9) + preset('star5')
  const els = await elements(
    sp({ look, style: style(1, 1), text: 'a' }) +
      sp({ look, style: style(0, 0) }) +
      sp({
        look: look + solid('accent1', '<a:lumMod val="75000"/><a:alpha val="40000"/>'),
        style: style(1, 0),
      }),
  )
  // A fill of style 0 is stated as null, while a line of style 0 leaves no stroke at all. The
  // third shape's own colour wins over its style: #4472c4 at 75% luminance is #2f5597, and the
  // alpha of 40000 is 0.4.
  expect(els).toMatchObject([
    { shape: 'star5', fill: '#4472c4', stroke: '#ed7d31', paras: [{ runs: [{ t: 'a' }] }] },
    { fill: null },
    { fill: '#2f5597', fa: 0.4 },
  ])
  expect(els[1]).not.toHaveProperty('stroke')
})

test('fills, lines and letters let through what their colours do, each end of a gradient by itself', async () => {
  const stop = (at: number, alpha: number) =>
    `<a:gs pos="${at}000"><a:srgbClr val="FF0000"><a:alpha val="${alpha}000"/></a:srgbClr></a:gs>`
  const gradient = (...stops: string[]) => `<a:gradFill><a:gsLst>${stops.join('')}</a:gsLst></a:gradFill>`
  const half = solid('accent1', '<a:alpha val="50000"/>')
  const look = frame(0, 0, 9, 9) + preset('ellipse')
  const els = await elements(
    sp({ look: look + gradient(stop(0, 100), stop(100, 0)) }) +
      sp({ look: look + gradient(stop(0, 40), stop(100, 40)) }) +
      sp({
        look: `${look}<a:ln>${half}</a:ln>`,
        text: `<a:p><a:r><a:rPr>${half}</a:rPr><a:t>a</a:t></a:r></a:p>`,
      }) +
      // Letters have one colour: that of the most of them.
      sp({
        look,
        text: `<a:p><a:r><a:rPr><a:gradFill><a:gsLst><a:gs pos="0"><a:srgbClr val="000000"/></a:gs><a:gs pos="20000"><a:srgbClr val="FFFFFF"/></a:gs></a:gsLst></a:gradFill></a:rPr><a:t>a</a:t></a:r></a:p>`,
      }),
  )
  // An alpha that both ends share becomes fa; different ones stay in the colours as their last two
  // digits, 00 for nothing and 80 for a half. The gradient of the letters goes from black to white
  // in its first fifth and stays white: 0.2 × 0.5 + 0.8 = 0.9, which is e6 of ff.
  expect(els).toMatchObject([
    { grad: { c1: '#ff0000', c2: '#ff000000' } },
    { grad: { c1: '#ff0000', c2: '#ff0000' }, fa: 0.4 },
    { stroke: '#4472c480', color: '#4472c480' },
    { color: '#e6e6e6' },
  ])
})

test('free forms are computed from their formulas, and a damaged one keeps its place', async () => {
  const path = (commands: string) =>
    `<a:custGeom><a:avLst><a:gd name="adj" fmla="val 25000"/></a:avLst><a:gdLst><a:gd name="x" fmla="*/ w adj 100000"/></a:gdLst><a:pathLst><a:path>${commands}</a:path></a:pathLst></a:custGeom>`
  const point = (x: string, y: string) => `<a:pt x="${x}" y="${y}"/>`
  // At a width of 100 the guide x is 100 × 25000 / 100000 = 25, a quarter. The arc swings far
  // beyond a full turn and must stop there: its start and four pieces make five commands. A line
  // without a point can't be drawn, so a rectangle stands in its place.
  const els = await elements(
    [
      `<a:moveTo>${point('x', 't')}</a:moveTo><a:lnTo>${point('r', 'vc')}</a:lnTo><a:close/>`,
      `<a:moveTo>${point('l', 'vc')}</a:moveTo><a:arcTo wR="wd2" hR="hd2" stAng="cd2" swAng="99999999999999"/>`,
      '<a:lnTo/>',
    ]
      .map(commands => sp({ look: frame(0, 0, 100, 100) + path(commands) }))
      .join(''),
  )
  expect(els).toMatchObject([
    { geom: [{ cmds: [['M', 0.25, 0], ['L', 1, 0.5], ['Z']] }] },
    { geom: [{ cmds: { length: 5 } }] },
    { shape: 'rect' },
  ])
})

test('lines are glued to the shapes that they name, and those without a colour aren’t there', async () => {
  const line =
    '<p:cxnSp><p:nvCxnSpPr><p:cNvPr id="4" name=""/><p:cNvCxnSpPr><a:stCxn id="2" idx="3"/><a:endCxn id="3" idx="0"/></p:cNvCxnSpPr><p:nvPr/></p:nvCxnSpPr>'
  // The line stands before shapes 2 and 3, so its ends can't become ids of elements until the
  // shapes after it are read.
  const els = await elements(
    `${line}<p:spPr>${frame(0, 0, 9, 9)}${preset('bentConnector3')}</p:spPr></p:cxnSp>` +
      sp({ id: 2, look: frame(0, 0, 9, 9) + preset('rect') }) +
      sp({ id: 3, look: frame(0, 0, 9, 9) + preset('ellipse') }) +
      sp({ id: 5, look: `${frame(0, 0, 9, 0) + preset('line')}<a:ln><a:noFill/></a:ln>` }),
  )
  expect(els).toHaveLength(3)
  expect(els[0]).toMatchObject({
    ...{ conn: 'bentConnector3', from: { id: els[1]?.id, side: 'r' }, to: { id: els[2]?.id, side: 't' } },
  })
})

test('what can’t be held is counted, a broken shape too, and the rest of the slide opens', async () => {
  const uri = 'http://schemas.openxmlformats.org/drawingml/2006'
  const box = frame(0, 0, 9, 9).replaceAll('a:xfrm', 'p:xfrm')
  const graphic = (kind: string) =>
    `<p:graphicFrame>${box}<a:graphic><a:graphicData uri="${uri}/${kind}"/></a:graphic></p:graphicFrame>`
  const { deck, losses, foreign } = await read({
    slides: [
      graphic('diagram') +
        graphic('ole') +
        graphic('chart') +
        '<p:contentPart/><p:constructor/>' +
        sp({ place: '', look: frame(0, 0, 9, 9), text: 'qoldi' }),
    ],
    parts: {
      'ppt/comments/a.xml': [
        'comments',
        '<p:cmLst xmlns:p="http://schemas.openxmlformats.org/presentationml/2006/main"><p:cm/><p:cm/></p:cmLst>',
      ],
    },
  })
  // The chart that refers to no part and the unknown tag are the two under other; contentPart
  // counts as ink. Plain JavaScript objects answer to the name constructor, so looking up tags in
  // such an object would find a function there.
  expect(losses).toMatchObject({ smart: 1, ole: 1, ink: 1, comments: 2, moving: 0, other: 2 })
  expect(deck.slides[0]?.els).toMatchObject([{ paras: [{ runs: [{ t: 'qoldi' }] }] }])
  expect(foreign).toBe(true)
})

test.each([['id="_x0000_s1026"'], ['id="Object_x0020_2" o:spid="_x0000_s1026"']])(
  'the picture of an object that an older file keeps in a drawing is found by %s',
  async named => {
    // The object itself carries no picture. Its spid leads to a shape in the drawing, whose relid
    // is looked up in the drawing's own relationships and ends at a.png.
    const { deck } = await read({
      slides: [
        `<p:graphicFrame>${frame(0, 0, 9, 9).replaceAll('a:xfrm', 'p:xfrm')}<a:graphic><a:graphicData uri="http://schemas.openxmlformats.org/presentationml/2006/ole"><p:oleObj spid="_x0000_s1026"/></a:graphicData></a:graphic></p:graphicFrame>`,
      ],
      parts: {
        'ppt/drawings/a.vml': [
          'vmlDrawing',
          `<xml xmlns:v="urn:schemas-microsoft-com:vml" xmlns:o="urn:schemas-microsoft-com:office:office"><v:shape ${named}><v:imagedata o:relid="rId1"/></v:shape></xml>`,
        ],
        'ppt/drawings/_rels/a.vml.rels': [
          'other',
          '<Relationships xmlns="http://schemas.openxmlformats.org/package/2006/relationships"><Relationship Id="rId1" Type="http://schemas.openxmlformats.org/officeDocument/2006/relationships/image" Target="../media/a.png"/></Relationships>',
        ],
        'ppt/media/a.png': ['image', Uint8Array.from([0x89, 0x50, 0x4e, 0x47])],
      },
    })
    expect(deck.slides[0]?.els).toMatchObject([{ type: 'image' }])
  },
)

test('a sign of a symbol font is the one that others know', async () => {
  // Symbol fonts keep their signs from U+F000 on, so F0DE is the sign DE, a double arrow in
  // Symbol. The letters x and y of the same run lie outside of that range and stay.
  const text = '<a:p><a:r><a:rPr><a:sym typeface="Symbol"/></a:rPr><a:t>x \uf0de y</a:t></a:r></a:p>'
  const els = await elements(sp({ look: frame(0, 0, 9, 9) + preset('rect'), text }))
  expect(els).toMatchObject([{ paras: [{ runs: [{ t: 'x ⇒ y' }] }] }])
})

test('a diagram turns the text of a turned shape back', async () => {
  const shape = sp({ look: frame(0, 0, 90, 30, ' rot="10800000"') + preset('rect'), text: 'bir' })
  // The text gets a frame of its own with another 180°. Together with those of the shape they make
  // a full turn, so the text reads upright; the deck counts from the shape and says 'over'.
  const inner = frame(0, 0, 90, 30, ' rot="10800000"').replaceAll('a:xfrm', 'p:txXfrm')
  expect(await elements(shape.replace('</p:sp>', `${inner}</p:sp>`))).toMatchObject([
    { rot: 180, vert: 'over' },
  ])
})

test('rows without a height are as high as their text, whatever the frame of their table says', async () => {
  const box = frame(0, 0, 90, 300).replaceAll('a:xfrm', 'p:xfrm')
  const table = '<a:tbl><a:tblGrid><a:gridCol w="9"/></a:tblGrid><a:tr h="0"><a:tc/></a:tr></a:tbl>'
  const els = await elements(
    `<p:graphicFrame>${box}<a:graphic><a:graphicData>${table}</a:graphicData></a:graphic></p:graphicFrame>`,
  )
  expect(els).toMatchObject([{ h: 300, least: [300, 0] }])
})

test('slides keep their proportions, whatever size they have', async () => {
  const shape = sp({ look: frame(0, 0, 100, 100) + preset('ellipse') })
  // At 9525 EMU to the px the file is 720 by 960. The deck's 540 by 720 is three quarters of that
  // both ways, so a circle of 100 becomes 75 and stays round.
  const { deck } = await read({ slides: [shape], size: [6_858_000, 9_144_000] })
  const [circle] = deck.slides[0]?.els ?? []
  expect([deck.size, circle?.w, circle?.h]).toEqual(['540:720', 75, 75])
})

// Without a speed the duration is 600 ms, and fast means 300. A transition that names no effect is
// a cut when it says how the show advances, and none when it gives just a speed. An unknown effect
// becomes a fade.
test.each([
  ['<p:transition spd="fast"><p:wipe dir="r"/></p:transition>', { t: 'wipe', dir: 'r', dur: 300 }],
  ['<p:transition advClick="0" advTm="3000"/>', { t: 'cut', dur: 600, after: 3000, noClick: true }],
  ['<p:transition spd="slow"/>', undefined],
  ['<p:transition><p:constructor/></p:transition>', { t: 'fade', dur: 600 }],
  ['<p:transition><p:split orient="vert" dir="in"/></p:transition>', { t: 'split', dir: 'vin', dur: 600 }],
])('%s is read', async (behind, transition) => {
  const { deck } = await read({ slides: [''], behind })
  expect(deck.slides[0]?.tr).toEqual(transition)
})

test('the first slide, which is shown before the others are unpacked, looks as it will in the deck', async () => {
  const pixel = Uint8Array.from([0x89, 0x50, 0x4e, 0x47])
  const picture = `<p:pic><p:nvPicPr><p:cNvPr id="5" name="a"/></p:nvPicPr><p:blipFill><a:blip r:embed="rId2"/></p:blipFill><p:spPr>${frame(1, 2, 30, 40)}</p:spPr></p:pic>`
  const place = sp({ place: 'type="title"', look: frame(10, 20, 900, 90) + solid('accent2') })
  const file = await pptxFile({
    slides: [sp({ place: 'type="title"', text: 'Mavzu' }) + picture, sp({ text: 'ikki' })],
    master: place + sp({ look: frame(5, 5, 20, 20) + preset('rect') + solid('accent1') }),
    parts: { 'ppt/media/a.png': ['image', pixel] },
  })
  // Ids are made anew at each reading, so they are left out with the origins, and a picture is
  // compared by its data instead of its media id.
  const seen = ({ slides, media }: Deck) =>
    slides[0]?.els.map(({ id: _, origin: _origin, ...el }) =>
      el.type === 'image' ? { ...el, media: media[el.media ?? ''] } : el,
    )
  const shown: unknown[] = []
  const { deck } = await readPresentation(file, undefined, async beginning => {
    shown.push(beginning.slides.length, seen(beginning))
  })
  // The callback must run just once, with a deck of one slide although the file has two. The
  // master's rectangle comes first because it lies under the slide's own elements; the master's
  // title place isn't shown itself.
  expect(shown).toEqual([1, seen(deck)])
  expect(seen(deck)?.map(el => el.type)).toEqual(['shape', 'text', 'image'])
})

test('a picture in several forms is the one that everybody can show, and goes back so when it was changed', async () => {
  const fill = (id: string) => `<p:blipFill><a:blip r:embed="${id}"/></p:blipFill>`
  // The choice for programs that know 'ma' is a PDF, which doesn't work as a picture here; the
  // fallback is a PNG.
  const picture = `<p:pic><p:nvPicPr><p:cNvPr id="5" name="a"/><p:cNvPicPr/><p:nvPr/></p:nvPicPr><mc:AlternateContent><mc:Choice Requires="ma">${fill('rId2')}</mc:Choice><mc:Fallback>${fill('rId3')}</mc:Fallback></mc:AlternateContent><p:spPr>${frame(1, 2, 30, 40)}</p:spPr></p:pic>`
  const { deck } = await read({
    slides: [picture],
    attributes: ' xmlns:mc="http://schemas.openxmlformats.org/markup-compatibility/2006"',
    parts: {
      'ppt/media/a.pdf': ['image', '%PDF-1.4'],
      'ppt/media/a.png': ['image', Uint8Array.from([0x89, 0x50, 0x4e, 0x47])],
    },
  })
  const [el] = deck.slides[0]?.els ?? []
  if (el?.type !== 'image') throw new Error('There is no picture')
  expect(deck.media[el.media ?? '']).toMatch(/^data:image\/png/)
  // A change to the picture has to reach the file in the form that was read. With both forms kept,
  // a program that takes the PDF would show it without the gray.
  el.gray = true
  const slide = (await openPackage((await writePptx(deck)).bytes)).text('ppt/slides/slide1.xml')
  expect(slide).toMatch(/<a:grayscl\/>/)
  expect(slide).not.toMatch(/AlternateContent/)
})

// The usual step is 914400 EMU, or 96 px, and needs no tabs on a slide of the usual width. A step
// of 5000000 EMU is 524.9 px. The slide of 320 px grows four times to 1280, and its step to 384;
// after 1152 the next would be 1536, beyond the slide.
test.each([
  ['as wide as usual', [12_192_000, 6_858_000], '', undefined],
  ['with a step of its own', [12_192_000, 6_858_000], 'defTabSz="5000000"', [524.9, 1049.9]],
  ['narrower than usual', [3_048_000, 1_714_500], '', [384, 768, 1152]],
] as const)('on a slide %s tabs lead from step to step of the file', async (_, size, step, tabs) => {
  const text = `<a:p><a:pPr ${step}/><a:r><a:t>a\tb</a:t></a:r></a:p>`
  const [el] = await elements(sp({ look: frame(0, 0, 300, 100) + preset('rect'), text }), { size })
  expect(el && 'paras' in el && el.paras?.[0]?.tabs).toEqual(tabs)
})

// The direction counts from the shape. Mirroring downwards turns the text by 180°, so another 180°
// of its own make it flat, and lines that run down, at 90°, come to 270°. A turned shape takes its
// text along, so there just the text's own 180° count.
test.each([
  ['mirrored downwards', ' flipV="1"', '', 'over'],
  ['mirrored downwards, whose text is turned back', ' flipV="1"', 'rot="10800000"', 'flat'],
  ['turned round, whose text is turned back', ' rot="10800000"', 'rot="10800000"', 'over'],
  ['mirrored downwards, with lines that run down', ' flipV="1"', 'vert="vert"', 'vert270'],
])(
  'the text of a shape that is %s runs as in other programs, also from a file that the suite wrote or kept',
  async (_, sides, body, vert) => {
    const shape = sp({ look: frame(10, 10, 90, 90, sides) + preset('triangle'), text: 'bir' })
    const { deck } = await read({ slides: [shape.replace('<a:bodyPr', `<a:bodyPr ${body}`)] })
    // Without its source the deck has to be written from its elements alone; with it the writer
    // can draw on the file that was read. Both results must give the same direction as the first
    // reading, which opens the list.
    const { source: _source, ...own } = deck
    const decks = [deck]
    for (const each of [own, deck]) decks.push((await readPresentation((await writePptx(each)).bytes)).deck)
    const directions = decks.map(({ slides }) => {
      const el = slides[0]?.els[0]
      return (el && 'vert' in el && el.vert) || 'flat'
    })
    expect(directions).toEqual([vert, vert, vert])
  },
)
