/*
 * Writes decks with writePptx and checks the bytes from two sides: a deck read back by
 * readPresentation shows what was lost on the way, and the XML of single parts shows what other
 * programs get. The large deck below carries elements, effects and slide settings through one
 * round trip, with comparable taking the new ids out of the comparison. Tests of lines, shrinking
 * text and charts build small decks of their own.
 */
import { expect, test } from 'vitest'
import type { SlideElement } from '../../deck/elements'
import { newConnector, newShape } from '../../deck/elements/new-elements'
import { makeSlide, newDeck } from '../../deck/new-slide'
import type { Deck, Slide } from '../../deck/types'
import { openPackage } from '../../office/package/package'
import { readZip } from '../../shell/zip/read'
import { readPresentation } from '../read-presentation'
import { writePptx } from './write/write-pptx'

const PNG =
  'data:image/png;base64,iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAQAAAC1HAwCAAAAC0lEQVR42mNkYAAAAAYAAjCB0C8AAAAASUVORK5CYII='
const FILM = 'data:video/mp4;base64,AAAAGGZ0eXA='

const again = async (deck: Deck) => (await readPresentation((await writePptx(deck)).bytes)).deck

/** Ids are new in each deck: here they count in the order in which they come. */
function comparable(deck: Deck): unknown {
  const names = new Map<string, string>()
  // The key of a group is added too, or just the id again for an element outside of groups. A text
  // is renamed only when the whole of it is in this set, so a word such as 'Dars' is compared as
  // it is.
  const known = new Set([
    ...Object.keys(deck.media),
    ...deck.slides.flatMap(slide => [slide.id, ...slide.els.flatMap(el => [el.id, el.g ?? el.id])]),
    ...(deck.master?.els ?? []).map(el => el.id),
  ])
  const rename = (text: string) => {
    if (!known.has(text)) return text
    // The size before the insertion is the number: the first id met becomes #0, the second #1. One
    // met again keeps its number, so references between elements are compared too.
    if (!names.has(text)) names.set(text, `#${names.size}`)
    return names.get(text) ?? text
  }
  // Ids of media are keys, and the function given to JSON.parse changes values, not keys, so media
  // is taken out and renamed by hand below.
  const { media, ...rest } = deck
  const plain = JSON.parse(JSON.stringify(rest), (_, value) =>
    typeof value === 'string' ? rename(value) : value,
  )
  // Media come after the rest, when the ids that slides use have their numbers already. Sorting
  // the pairs makes the order in which they were stored irrelevant.
  return {
    ...plain,
    media: Object.entries(media)
      .map(([id, data]) => [rename(id), data])
      .sort(),
  }
}

const box = (id: string, x: number) => ({ id, x, y: 100, w: 200, h: 100 })
const els: SlideElement[] = [
  {
    ...{ type: 'text', ...box('@title', 0), role: 'title', va: 'b', fs: 36, autofit: 'shrink' },
    paras: [{ runs: [{ t: 'Paxta & gʻalla' }], align: 'c' }],
  },
  {
    ...{
      type: 'text',
      ...box('@text', 10),
      fill: '#ffeeaa',
      fa: 0.5,
      rot: 15,
      ins: [1, 2, 3, 4],
      link: 'https://misol.uz/?a=1&b=2',
    },
    paras: [
      {
        runs: [
          { t: 'Qalin ', b: true },
          { t: 'va\nqiya', i: true, sz: 10.5, c: '#112233', f: 'Georgia' },
        ],
        sb: 6,
        ls: 1.5,
      },
      { runs: [{ t: 'bir' }], list: 'bullet', lvl: 1, bu: '✓', bc: '#00aa00' },
      { runs: [{ t: 'ikki' }], list: 'number', num: 'alphaLcParenR', start: 3 },
      { runs: [] },
      { runs: [{ t: 'H' }, { t: '2', va: 'sub' }, { t: 'O', u: true, s: true, hl: '#ffff00' }] },
    ],
  },
  {
    ...{
      type: 'shape',
      ...box('@star', 20),
      shape: 'star5',
      av: { adj: 30_000 },
      stroke: '#ff0000',
      sw: 3,
      dash: 'dash',
      va: 'm',
    },
    ...{ fill: '#00ff00', grad: { c1: '#00ff00', c2: '#0000ff', ang: 45 }, flipH: true, lock: true, g: 'g1' },
    paras: [{ runs: [{ t: 'Yulduz' }] }],
  },
  {
    ...{
      type: 'shape',
      ...box('@free', 30),
      shape: 'path',
      fill: null,
      stroke: '#000000',
      sw: 1,
      va: 'm',
      g: 'g1',
      paras: [{ runs: [] }],
    },
    geom: [{ cmds: [['M', 0, 0], ['C', 0.1, 0.2, 0.3, 0.4, 1, 1], ['Z']], fill: false, stroke: true }],
  },
  { type: 'shape', ...box('@ball', 500), shape: 'ellipse', fill: '#123456', va: 'm', paras: [{ runs: [] }] },
  {
    ...{
      type: 'shape',
      ...box('@line', 300),
      shape: 'line',
      stroke: '#445566',
      sw: 2,
      arrowEnd: 'stealth',
      conn: 'bentConnector3',
    },
    ...{ from: { id: '@star', side: 'r' }, to: { id: '@ball', side: 't' } },
  },
  {
    type: 'image',
    ...box('@picture', 40),
    media: '@png',
    crop: [0.1, 0, 0, 0.25],
    mask: 'ellipse',
    gray: true,
    bright: 20,
    fa: 0.8,
  },
  {
    ...{
      type: 'table',
      ...box('@table', 50),
      rows: [
        ['a', 'b'],
        ['c\nd', ''],
      ],
      colW: [0.25, 0.75],
      merge: [[1, 0, 1, 2]],
      ins: [1, 2, 3, 0],
    },
    cs: { '1,0': { f: '#aabbcc', c: '#ff0000', b: true, al: 'r', va: 'b' } },
  },
  {
    ...{ type: 'chart', ...box('@chart', 60) },
    chart: {
      type: 'line',
      legend: 'b',
      cats: ['1', '2'],
      series: [{ name: 'Suv', vals: [1, null], color: '#aa0000' }],
    },
  },
  { type: 'media', ...box('@film', 70), kind: 'video', media: '@mp4', mime: 'video/mp4', poster: '@png' },
]

/**
 * Effects with the usual duration must name none here, because readEffect leaves out 500 ms, or
 * 1000 for 'emph'; the 700 on 'g1' is kept. The 'with' of para comes from the second paragraph:
 * findAnimations sets true at the first and replaces it by the start of the next.
 */
const deck: Deck = {
  ...{
    size: '16:9',
    theme: 'tun',
    media: { '@png': PNG, '@mp4': FILM },
    footer: { num: true, date: 'auto', text: 'Dars' },
  },
  master: { els: [{ type: 'text', ...box('@logo', 900), paras: [{ runs: [{ t: 'Maktab' }] }] }] },
  slides: [
    {
      ...{
        id: 's1',
        layout: 'content',
        bg: { c1: '#ffffff', c2: '#000000', ang: 90 },
        notes: 'Birinchi\n\nikkinchi',
        els,
      },
      tr: { t: 'push', dir: 'l', dur: 1750, after: 2000, noClick: true },
      anims: [
        { el: '@text', cls: 'in', fx: 'fly', dir: 'l', start: 'click', para: 'with' },
        { el: 'g1', cls: 'emph', fx: 'spin', start: 'after', dur: 700, delay: 100 },
        { el: '@picture', cls: 'out', fx: 'wipe', dir: 't', start: 'with' },
        { el: '@film', cls: 'play', fx: 'play', start: 'click' },
      ],
    },
    {
      ...{ id: 's2', layout: 'blank', bg: '#eeeeee', bgDeco: true, notes: '', hidden: true, noMaster: true },
      els: [{ type: 'image', ...box('@ground', 0), media: '@png', deco: true }],
      section: 'Ikkinchi qism',
    },
  ],
}

test('a deck comes back from its own file as it was', async () => {
  // The second slide opens a section and the first names none, yet the first comes back with a
  // section too. Its index 0 is the one case that is changed here.
  expect(comparable(await again(deck))).toEqual(
    comparable({
      ...deck,
      slides: deck.slides.map((slide, at) => (at ? slide : { ...slide, section: 'Boʻlim' })),
    }),
  )
})

test('places in which nothing is written yet are still there, over and under what they were', async () => {
  const slides = ['title', 'two'].map(key => makeSlide(deck, key))
  // The rectangle goes between the first place and the next, the ellipse under all of them, so a
  // place that is lost or moved changes the order that is compared.
  for (const { els } of slides) {
    els.splice(1, 0, newShape(deck, 'rect'))
    els.unshift({ ...newShape(deck, 'ellipse'), deco: true })
  }
  const read = await again({ ...deck, slides })
  const order = ({ layout, els }: Slide) => [layout, ...els.map(el => ('role' in el && el.role) || el.type)]
  expect(read.slides.map(order)).toEqual(slides.map(order))
})

test('a line that chooses its sides itself is glued to the sides that face each other', async () => {
  const deck = newDeck()
  const [slide] = deck.slides as [Slide]
  slide.els = [newShape(deck, 'rect'), newShape(deck, 'ellipse')]
  const [left, right] = slide.els as [SlideElement, SlideElement]
  // The line starts at the ellipse, now far to the right, and ends at the rectangle, so the left
  // of the one faces the right of the other. Places count from 0 at the top, against the clock:
  // the left is 2 of eight, the right 3 of four.
  right.x = left.x + 600
  slide.els.push(newConnector(deck, right, left))
  const parts = await readZip((await writePptx(deck)).bytes)
  const xml = new TextDecoder().decode(parts.get('ppt/slides/slide1.xml'))
  // The left one of eight places, and the right one of four.
  expect(/<a:stCxn id="\d+" idx="(\d)"\/><a:endCxn id="\d+" idx="(\d)"/.exec(xml)?.slice(1)).toEqual([
    '2',
    '3',
  ])
})

test('a text that shrinks to fit tells other programs by how much, and keeps its own size here', async () => {
  const deck = newDeck()
  const title = { ...box('@title', 0), type: 'text', role: 'title', fs: 36, autofit: 'shrink' } as const
  deck.slides = [{ ...makeSlide(deck, 'blank'), els: [{ ...title, paras: [{ runs: [{ t: 'Uzun' }] }] }] }]
  // The third argument gives the factor by which a text shrinks, by the id of its element. The
  // file holds it in thousandths of a percent, so 0.625 becomes 62500, while the size must stay 36
  // and not turn into 22.5.
  const { bytes } = await writePptx(deck, {}, () => new Map([['@title', 0.625]]))
  expect((await openPackage(bytes)).text('ppt/slides/slide1.xml')).toContain(
    '<a:normAutofit fontScale="62500"/>',
  )
  expect((await readPresentation(bytes)).deck.slides[0]?.els).toMatchObject([{ fs: 36, autofit: 'shrink' }])
})

test('a line that arrives at the left of a hexagon names the place there', async () => {
  const deck = newDeck()
  const [start, hexagon] = ['rect', 'hexagon'].map(
    (name, at): SlideElement => ({ ...box(`@${name}`, 400 * at), type: 'shape', shape: name, paras: [] }),
  )
  if (!start || !hexagon) throw new Error('There are no shapes')
  const line: SlideElement = {
    ...{ ...box('@line', 200), h: 0, type: 'shape', shape: 'line' },
    ...{ from: { id: start.id, side: 'r' }, to: { id: hexagon.id, side: 'l' } },
  }
  deck.slides = [{ ...makeSlide(deck, 'blank'), els: [start, hexagon, line] }]
  const { bytes } = await writePptx(deck)
  // Both ends say 3 but mean different sides: a rectangle counts from its top, which makes 3 the
  // right one, and a hexagon from its right corner, which makes 3 the left one.
  expect((await openPackage(bytes)).text('ppt/slides/slide1.xml')).toMatch(
    /<a:stCxn id="\d+" idx="3"\/><a:endCxn id="\d+" idx="3"\/>/,
  )
  expect((await readPresentation(bytes)).deck.slides[0]?.els[2]).toMatchObject({ to: { side: 'l' } })
})

test('a new chart has a workbook with its numbers behind it, for other programs to change them', async () => {
  const deck = newDeck()
  // The '2,5' has a decimal comma, and the workbook must hold it as the number 2.5.
  const chart = { type: 'scatter' as const, cats: ['1', '2,5'], series: [{ name: 'Hosil', vals: [3, null] }] }
  deck.slides = [{ ...makeSlide(deck, 'blank'), els: [{ ...box('@chart', 0), type: 'chart', chart }] }]
  const office = await openPackage((await writePptx(deck)).bytes)
  // The chart points to cells of the workbook: the name in B1, the categories from A2 and the
  // values from B2 on.
  expect(office.text('ppt/charts/chart1.xml')).toMatch(
    /Sheet1!\$B\$1<.*Sheet1!\$A\$2:\$A\$3<.*Sheet1!\$B\$2:\$B\$3<.*<c:externalData r:id="rId1">/,
  )
  const workbook = await openPackage(office.bytes('ppt/embeddings/workbook1.xlsx') ?? new Uint8Array())
  expect(workbook.text('xl/worksheets/sheet1.xml')).toMatch(/r="B1".*Hosil.*r="A2"><v>1<.*r="B2"><v>3<.*2\.5/)
})
