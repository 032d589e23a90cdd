/*
 * Runs the element helpers on small hand-made slides and compares the geometry, stacking order and
 * links they leave behind. Most helpers change the elements they are given, so the steps of a test
 * build on one another and their order matters. The expected numbers can be worked out by hand: a
 * slide is 1280 by 720 unless the format changes, and a box is 100 by 50 unless a test says
 * otherwise. Deck, slide and id modules are the real ones, nothing is mocked, so generated ids are
 * compared with each other and never with fixed values.
 */
import { expect, test } from 'vitest'
import type { ImageElement, ShapeElement, SlideElement } from '../elements'
import { makeSlide, newDeck } from '../new-slide'
import type { Slide } from '../types'
import { alignEls, distribute, flipEls, rotateEls, sameSize } from './arrange'
import { bboxOf } from './boxes'
import { cleanClip, clipOfEls, clipOfSlides, unpackClip } from './clipboard'
import { type Connector, connGeom, sidesOf, syncConn } from './connectors'
import { cloneEls, cloneSlide } from './copies'
import { type Crop, cropImage } from './crop'
import { freeRoom, moveToFreePlace, newImage, newShape, newTable } from './new-elements'
import { resizeDeck } from './resize-deck'
import { groupEls, removeEls, ungroupEls, zOrder } from './stacking'

const box = (id: string, x = 0, y = 0, more: Partial<ShapeElement> = {}): ShapeElement => ({
  ...{ id, type: 'shape', x, y, w: 100, h: 50, fill: '#ff0000', paras: [] },
  ...more,
})
/**
 * The id is 'line' each time, so a slide with two of these must rename one. An end that isn't
 * named is left out altogether, and the size is that of a box until connGeom or syncConn lays the
 * line out.
 */
const line = (from?: string, to?: string, conn?: string): Connector =>
  box('line', 0, 0, {
    shape: 'line',
    ...(conn && { conn }),
    ...(from && { from: { id: from, side: 'auto' } }),
    ...(to && { to: { id: to, side: 'auto' } }),
  })
const slideOf = (els: SlideElement[], more: Partial<Slide> = {}): Slide => ({
  ...{ id: 's', layout: 'blank', bg: null, notes: '', els },
  ...more,
})
const ids = (...names: string[]) => new Set(names)
const order = (slide: Slide) => slide.els.map(el => el.id).join('')
const stage = { x: 0, y: 0, w: 1280, h: 720 }

// The first row runs from the middle of a's right edge, (100, 25), to the middle of b's left edge,
// (300, 35), hence 200 by 10. The last one goes from (50, 50) to (150, 300), 100 across and 250
// down. Its box is kept unturned, 250 by 100 around the same middle (100, 175), so x is 100 - 125
// = -25 and y is 175 - 50 = 125.
test.each([
  ['beside', 300, 10, undefined, { x: 100, y: 25, w: 200, h: 10 }],
  ['on the left', -300, 0, undefined, { x: -200, y: 25, w: 200, h: 0, flipH: true }],
  ['below', 20, 300, undefined, { x: 50, y: 50, w: 20, h: 250 }],
  ['beside, as an elbow', 300, 100, 'bentConnector3', { x: 100, y: 25, w: 200, h: 100 }],
  // Turned a quarter, the box that is 250 wide runs down.
  [
    'below, as an elbow',
    100,
    300,
    'bentConnector3',
    { x: -25, y: 125, w: 250, h: 100, rot: 90, flipV: true },
  ],
])('a connector to a shape %s joins the edges that face each other', (_, x, y, conn, expected) => {
  const connector = line('a', 'b', conn)
  connGeom(connector, box('a'), box('b', x, y))
  // An angle of 0 or a mirror that is false counts as none here, so the table names only those
  // that are set.
  const { rot, flipH, flipV, ...rest } = connector
  expect({
    x: rest.x,
    y: rest.y,
    w: rest.w,
    h: rest.h,
    ...(rot && { rot }),
    ...(flipH && { flipH }),
    ...(flipV && { flipV }),
  }).toEqual(expected)
})

test('connectors follow a shape that moves, and let go of one that is gone', () => {
  const slide = slideOf([box('a'), box('b', 300), line('a', 'b')])
  Object.assign(slide.els[1] ?? {}, { x: 500 })
  // The line starts at a's right edge, 100, and b now begins at 500. Only the ids of what moved
  // are passed; the answer holds the connectors that were laid out again.
  expect(syncConn(slide, ids('b')).map(el => el.w)).toEqual([400])
  removeEls(slide, ids('a'))
  // With a gone the line has index 1. It keeps the place and width it had and only loses the end
  // that pointed to a.
  expect(slide.els[1]).toMatchObject({ x: 100, w: 400, to: { id: 'b' } })
  expect(slide.els[1]).not.toHaveProperty('from')
})

// Single steps begin at the end the elements move towards, so chosen neighbours don't swap with
// each other. Forward with b and c: c passes d (abdce), then b passes d (adbce). With c and e
// backward, c passes b and e passes d. At the very end there is no neighbour, and e stays.
test.each([
  ['front', 'bd', 'acebd'],
  ['back', 'bd', 'bdace'],
  ['fwd', 'bc', 'adbce'],
  ['fwd', 'e', 'abcde'],
  ['bwd', 'bc', 'bcade'],
  ['bwd', 'ce', 'acbed'],
] as const)('stacking "%s" moves %s to %s', (move, chosen, expected) => {
  const slide = slideOf([...'abcde'].map(id => box(id)))
  zOrder(slide, ids(...chosen), move)
  expect(order(slide)).toBe(expected)
})

test('groups stand together, take in other groups, and hand their animations on', () => {
  const appear = { cls: 'in', fx: 'appear' } as const
  const slide = slideOf([box('a', 0, 0, { g: 'old' }), box('b'), box('c', 0, 0, { g: 'old' }), box('d')], {
    anims: [{ el: 'old', ...appear }],
  })
  // The members gather where the topmost of them, d, was, so b drops to the bottom. The animation
  // of the dissolved group 'old' now targets the new key.
  groupEls(slide, ids('a', 'c', 'd'))
  const key = slide.els.at(-1)?.g ?? ''
  expect(order(slide)).toBe('bacd')
  expect(slide.anims?.[0]?.el).toBe(key)
  // Naming one member is enough to dissolve the whole group. Its animation falls to the lowest
  // member, a, and ends when a is removed; an empty list isn't kept, the property goes.
  ungroupEls(slide, ids('d'))
  expect(slide.els.every(el => !el.g)).toBe(true)
  expect(slide.anims?.[0]?.el).toBe('a')
  removeEls(slide, ids('a'))
  expect(slide).not.toHaveProperty('anims')
})

test('a copy points to itself: groups, connectors and animations', () => {
  const source = slideOf(
    [
      box('a', 0, 0, { g: 'g' }),
      box('b', 0, 0, { g: 'g', lock: true }),
      line('a', 'b'),
      { ...line('a', 'other'), id: 'half' },
    ],
    {
      section: 'Kirish',
      anims: [
        { el: 'g', cls: 'in', fx: 'fade' },
        { el: 'a', cls: 'in', fx: 'fade' },
      ],
    },
  )
  const copy = cloneSlide(source)
  const [a, b, joined, half] = copy.els as Connector[]
  // Four sources and four copies; one shared id would make the set smaller than 8.
  expect(new Set([...source.els, ...copy.els].map(el => el.id)).size).toBe(8)
  expect(a?.g).toBe(b?.g)
  expect(a?.g).not.toBe('g')
  expect([joined?.from?.id, joined?.to?.id, half?.to?.id]).toEqual([a?.id, b?.id, 'other'])
  expect(copy.anims?.map(({ el }) => el)).toEqual([a?.g, a?.id])
  // Copying a slide keeps its locks, while cloneEls drops them from the copies.
  expect([copy.section, b?.lock]).toEqual([undefined, true])
  expect(cloneEls(source.els, 20)[1]).toMatchObject({ x: 20, y: 20 })
  expect(cloneEls(source.els)[1]).not.toHaveProperty('lock')
})

test('aligning and spreading move groups as one and leave locked elements', () => {
  const els = [
    box('a', 40),
    box('b', 300, 0, { g: 'g' }),
    box('c', 420, 0, { g: 'g' }),
    box('d', 700, 0, { lock: true }),
  ]
  const places = () => els.map(el => el.x)
  // Without the last argument the elements line up with each other: the leftmost edge is 40, and
  // the group goes left by 260 as one, from 300 and 420 to 40 and 160.
  alignEls(els, 'l', stage)
  expect(places()).toEqual([40, 40, 160, 700])
  // Now the stage counts. The group spans 40 to 260, so its right edge reaches 1280 after a shift
  // of 1020, which puts b at 1060 and c at 1180.
  alignEls(els, 'r', stage, true)
  expect(places()).toEqual([1180, 1060, 1180, 700])
  // Apart from the locked d there are two units, a and the group, and the answer is false. In the
  // row below, the outer boxes stay and the middle one moves until both gaps are 200.
  expect(distribute(els, 'h')).toBe(false)
  const row = [box('a', 0), box('b', 100), box('c', 600)]
  expect(distribute(row, 'h')).toBe(true)
  expect(row.map(el => el.x)).toEqual([0, 300, 600])
})

test('sizes, angles and mirrors', () => {
  const [a, b] = [box('a', 0, 0, { w: 70, h: 80, rot: 350 }), box('b', 0, 0, { flip: true })]
  sameSize([a, b], a, 'w')
  expect([b.w, b.h]).toEqual([70, 50])
  // Angles wrap at 360: 350 + 15 gives 5. An angle that comes back to 0 is removed, not stored.
  rotateEls([a, b], 15)
  expect([a.rot, b.rot]).toEqual([5, 15])
  rotateEls([b], -15)
  expect(b).not.toHaveProperty('rot')
  // The element came with `flip`, which ends up as flipV once flipEls has rewritten it; the new
  // horizontal mirror is added to it.
  flipEls([b], 'h')
  expect(b).toMatchObject({ flipH: true, flipV: true })
  expect(b).not.toHaveProperty('flip')
  // The box turns around its middle, (50, 25), so it spans 25 to 75 across and -25 to 75 down. The
  // cosine of a right angle isn't exactly 0 in floating point, hence closeTo.
  expect(bboxOf({ x: 0, y: 0, w: 100, h: 50, rot: 90 })).toMatchObject({
    x: expect.closeTo(25),
    y: expect.closeTo(-25),
    w: expect.closeTo(50),
    h: expect.closeTo(100),
  })
})

test('a connector ends at the edges that are seen, however its elements are turned', () => {
  const [a, b] = [box('a', 0, 0, { rot: 90 }), box('b', 300, 0, { flipH: true })]
  const own = line('a', 'b')
  connGeom(own, a, b)
  // Turned a quarter, a is seen from 25 to 75 across, so the line starts at 75 and not at 100.
  expect(own).toMatchObject({ x: 75, y: 25, w: 225, h: 0 })
  // Of the elements themselves these are the upper and the right edge.
  expect(sidesOf(own, a, b)).toEqual(['t', 'r'])
})

test('groups turn and are mirrored as a whole; what files know no angle for stays upright', () => {
  const house = () => [box('wall', 0, 50, { g: 'a' }), box('roof', 0, 0, { g: 'a' })]
  const [wall, roof] = house()
  if (!wall || !roof) throw new Error('There is no house')
  // Together they are 100 by 100 around (50, 50). The middle of the wall goes from (50, 75) to
  // (25, 50), which is x -25 and y 25 for its unturned box.
  expect(rotateEls([wall, roof], 90)).toBe(true)
  expect([wall, roof]).toMatchObject([
    { x: -25, y: 25, rot: 90 },
    { x: 25, y: 25, rot: 90 },
  ])
  // With the last argument set, the angle is the one to reach and not one to add, so 0 stands the
  // house up again, places included.
  rotateEls([wall, roof], 0, true)
  expect([wall, roof]).toEqual(house())
  flipEls([wall, roof], 'v')
  expect([wall, roof]).toMatchObject([
    { y: 0, flipV: true },
    { y: 50, flipV: true },
  ])
  const chart: SlideElement = {
    ...{ id: 'c', type: 'chart', x: 0, y: 0, w: 9, h: 9, g: 'a' },
    chart: { type: 'col', cats: [], series: [] },
  }
  // One member that can't turn stops the whole group: the wall stays as it was too.
  expect(rotateEls([wall, chart], 90)).toBe(false)
  expect(wall).not.toHaveProperty('rot')
})

// The first matching pattern decides the size. A quadArrow is caught by the list of square shapes
// before the pattern for names ending in Arrow; the cloud matches none but the last. The place is
// counted from the middle, so x is 640 - 90 = 550 for the quadArrow and 640 - 150 = 490 for the
// elbow.
test.each([
  ['quadArrow', 550, 180, 180],
  ['rightArrow', 520, 240, 120],
  ['upArrow', 520, 140, 200],
  ['leftBrace', 520, 60, 200],
  ['elbow', 490, 300, 120],
  ['cloud', 520, 240, 160],
])('a new %s stands at %d and measures %d × %d', (kind, x, w, h) => {
  expect(newShape(newDeck(), kind)).toMatchObject({ x, w, h })
})

test('what is added again lies beside what is there, and pictures fit the slide', () => {
  const slide = slideOf([])
  for (let count = 0; count < 3; count++) {
    const shape = newShape(newDeck(), 'rect')
    // Moving comes before adding, or the shape would find itself in its own place. The third one
    // starts at 520, finds it and 540 taken, and stops at 560.
    moveToFreePlace(slide, [shape])
    slide.els.push(shape)
  }
  expect(slide.els.map(({ x, y }) => [x, y])).toEqual([
    [520, 280],
    [540, 300],
    [560, 320],
  ])
  const content = makeSlide(newDeck(), 'content')
  const table = newTable(newDeck(), content, { rows: 3, columns: 3 })
  // The table lies exactly on the content place, but that place is still empty and so doesn't
  // count as covered.
  moveToFreePlace(content, [table])
  expect(table).toMatchObject({ x: content.els[1]?.x, y: content.els[1]?.y, w: content.els[1]?.w })
  // The most is three fifths of the slide, 768 by 432. The height decides here: 432 / 600 = 0.72,
  // and 800 × 0.72 = 576. Smaller pictures aren't enlarged.
  expect(newImage(newDeck(), 'm', { w: 800, h: 600 })).toMatchObject({ w: 576, h: 432 })
  expect(newImage(newDeck(), 'm', { w: 80, h: 60 })).toMatchObject({ w: 80, h: 60 })
})

test('pictures come one after the other where a text was awaited, then to the middle', () => {
  const slide = makeSlide(newDeck(), 'two')
  const left = slide.els.find(el => el.type === 'text' && el.role === 'body')
  // Too low for anything but a heading.
  if (left) slide.els.unshift({ ...left, id: 'heading', h: 60 })
  // A new array is assigned, so the heading copied above keeps its empty text and is passed over
  // for its height alone.
  if (left?.type === 'text') left.paras = [{ runs: [{ t: 'Tulki' }] }]
  const middles = [1, 2].map(() => {
    // The free room is looked up anew for each picture. The first one puts its middle into the
    // right place and so takes it; the second finds none and goes to 640, the middle of the slide.
    const image = newImage(newDeck(), 'm', { w: 400, h: 900 }, freeRoom(slide))
    slide.els.push(image)
    return Math.round(image.x + image.w / 2)
  })
  const right = slide.els.findLast(el => el.type === 'text')
  expect(middles).toEqual([Math.round((right?.x ?? 0) + (right?.w ?? 0) / 2), 640])
})

test('the clipboard brings known elements with their media, and nothing else', () => {
  const png = 'data:image/png;base64,AA=='
  const clip = cleanClip({
    kind: 'els',
    data: [
      { type: 'image', media: 'm', x: Number.NaN, onload: 'alert(1)', link: 'javascript:alert(1)' },
      { type: 'image', media: 'page' },
      { type: 'iframe' },
    ],
    media: { m: png, page: 'data:text/html,<script>', unused: png },
  })
  // Media stay only when they are of a known kind and an element uses them. The element that asked
  // for 'page' is kept without its data, numbers that are missing or NaN become 0, and unknown
  // fields are dropped.
  expect(clip?.media).toEqual({ m: png })
  expect(clip?.data).toEqual([
    { id: expect.any(String), type: 'image', media: 'm', x: 0, y: 0, w: 0, h: 0 },
    { id: expect.any(String), type: 'image', media: 'page', x: 0, y: 0, w: 0, h: 0 },
  ])
  expect([null, 'matn', {}, { kind: 'slide' }, { kind: 'els', data: [{}] }].map(cleanClip)).toEqual(
    Array(5).fill(undefined),
  )
})

test('slides from a wide deck fit into a narrow one', () => {
  const from = newDeck()
  const slide = slideOf([box('a', 1000, 10, { w: 200 })])
  const clip = cleanClip(structuredClone(clipOfSlides(from, [slide])))
  const pasted = clip && unpackClip({ ...newDeck(), size: '4:3' }, clip)
  // The width shrinks by 0.75. The middle goes from 1100 to 825 and the width from 200 to 150, so
  // x is 825 - 75 = 750.
  expect(pasted).toMatchObject({ els: [{ x: 750, y: 10, w: 150, h: 50 }] })
})

test('a picture from another deck never takes the place of one with the same name', () => {
  const from = { ...newDeck(), media: { m: 'data:image/png,1' } }
  const to = { ...newDeck(), media: { m: 'data:image/png,2' } as Record<string, string> }
  const [pasted] = unpackClip(to, clipOfEls(from, [newImage(from, 'm', { w: 1, h: 1 })])) as ImageElement[]
  // Both decks call their picture 'm' but hold different data. The pasted element has to carry a
  // new name for its own data, and the old entry stays untouched.
  expect([to.media.m, to.media[pasted?.media ?? '']]).toEqual(['data:image/png,2', 'data:image/png,1'])
})

test('what is left of a cropped picture stays in its place, also when it is mirrored and turned', () => {
  const picture = (more: Partial<ImageElement> = {}): ImageElement => ({
    ...{ id: 'i', type: 'image', x: 100, y: 100, w: 400, h: 200 },
    ...more,
  })
  const cut = (more: Partial<ImageElement>, ...crops: Crop[]) => {
    const el = picture(more)
    for (const crop of crops) cropImage(el, crop)
    return el
  }
  // Sides are cut as shares of the whole picture: 400 × 0.5 is left of the width and 200 × 0.75 of
  // the height, and x moves by 40.
  expect(cut({}, [0.1, 0, 0.4, 0.25])).toMatchObject({ x: 140, y: 100, w: 200, h: 150 })
  // Mirrored, the left side of the picture is seen on the right, so the box gets narrower and x
  // stays.
  expect(cut({ flipH: true }, [0.1, 0, 0, 0])).toMatchObject({ x: 100, w: 360 })
  // The middle moves by 100 along the picture's own width, which points down here, from (300, 200)
  // to (300, 300).
  expect(cut({ rot: 90 }, [0.5, 0, 0, 0])).toMatchObject({ x: 200, y: 200, w: 200, h: 200 })
  // Each crop replaces the one before instead of adding to it, so zeros bring the whole picture
  // back and remove the property.
  expect(cut({}, [0.3, 0.2, 0.1, 0], [0, 0, 0, 0])).toEqual(
    picture({ x: expect.closeTo(100), w: expect.closeTo(400) }),
  )
})

test('slides change their format and back, and connectors, pictures and the master go along', () => {
  const deck = newDeck()
  const [slide] = deck.slides as [Slide]
  const picture: ImageElement = { id: 'i', type: 'image', x: 200, y: 100, w: 400, h: 200 }
  slide.els = [
    box('a', 640, 10, { w: 320 }),
    box('b', 640, 500),
    picture,
    box('t', 0, 0, { rot: 90 }),
    line('a', 'b'),
  ]
  // Lays the line out before the deck is copied and resized; until then it has the size of a plain
  // box.
  syncConn(slide, new Set(['a', 'b']))
  deck.master = { els: [box('logo', 1000)] }
  const before = structuredClone(deck)
  expect(resizeDeck(deck, '4:3')).toBe(true)
  const [a, , image, turned, connector] = slide.els
  expect(a).toMatchObject({ x: 480, w: 240, y: 10, h: 50 })
  // A picture shrinks both ways around its scaled middle: 200 high becomes 150, and y goes from
  // 100 to 125.
  expect(image).toMatchObject({ x: 150, y: 125, w: 300, h: 150 })
  // On its side the box is as wide as its height, so the height takes the factor: 37.5, rounded to
  // 38.
  expect(turned).toMatchObject({ w: 100, h: 38 })
  expect(connector).toMatchObject({ y: 60, h: 440 })
  // The line reaches from a's middle at 600 to b's near 518. A precision of -1 allows a difference
  // below 5, enough for the rounding of the boxes.
  expect(connector?.x).toBeCloseTo(518, -1)
  expect(deck.master.els[0]).toMatchObject({ x: 750 })
  expect(resizeDeck(deck, '4:3')).toBe(false)
  resizeDeck(deck, '16:9')
  expect(slide.els[2]).toEqual(picture)
  expect(slide.els[0]).toEqual(before.slides[0]?.els[0])
})
