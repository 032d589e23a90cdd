/*
 * Covers the changes to a deck's list of slides and the switch of a slide's layout. Slides have
 * single letters as ids, so an order can be compared as a word, and the returned choice is checked
 * along with it. Later tests look into the elements: which texts find a place in the new layout,
 * what formatting they keep, and what a new slide takes from a foreign one.
 */
import { expect, test } from 'vitest'
import type { TextElement } from '../elements'
import { makeSlide, newDeck } from '../new-slide'
import type { Deck, Slide } from '../types'
import { applyLayout } from './apply-layout'
import { addSlide, deleteSlides, duplicateSlides, moveSlides } from './slide-list'

const deckOf = (names: string, sections: Record<string, string> = {}): Deck => ({
  ...newDeck(),
  slides: [...names].map(id => ({
    ...makeSlide({ size: '16:9' }, 'blank'),
    id,
    ...(sections[id] && { section: sections[id] }),
  })),
})
const order = (deck: Deck) => deck.slides.map(slide => slide.id).join('')

// The blank slide has no places, origin or bgDeco, so modelSlide finds no model and the layout
// decides here too.
test.each([
  ['title', 'content'],
  ['section', 'content'],
  ['two', 'two'],
  ['blank', 'blank'],
])('after a slide "%s" comes one more of "%s"', (layout, next) => {
  const deck = { ...newDeck(), slides: [makeSlide(newDeck(), layout)] }
  expect(addSlide(deck, 0)).toEqual({ cur: 1, picked: [] })
  expect(deck.slides[1]?.layout).toBe(next)
})

// The target is counted before the move: for [0] to 5, one moved slide stood before it, so the
// block starts at 4. Only a single slide can give undefined; [1, 2] to 3 changes no order but
// still returns the choice.
test.each([
  [[1, 3], 0, 'BDACE', { cur: 0, picked: [0, 1] }],
  [[1, 2], 3, 'ABCDE', { cur: 1, picked: [1, 2] }],
  [[0], 5, 'BCDEA', { cur: 4, picked: [] }],
  [[2], 2, 'ABCDE', undefined],
  [[2], 3, 'ABCDE', undefined],
])('slides %j moved to %d give %s', (positions, to, expected, chosen) => {
  const deck = deckOf('ABCDE')
  expect(moveSlides(deck, positions, to)).toEqual(chosen)
  expect(order(deck)).toBe(expected)
})

test('copies stand after the last of their sources', () => {
  const deck = deckOf('ABCDE')
  expect(duplicateSlides(deck, [3, 1])).toEqual({ cur: 4, picked: [4, 5] })
  // A copy has a new, longer id, which is shown as a dot.
  expect(deck.slides.map(({ id }) => (id.length === 1 ? id : '·')).join('')).toBe('ABCD··E')
})

// Slides are taken out from the last to the first, so the earlier positions stay valid. With [2,
// 3], D goes first, and then C finds E behind it as heir to the name.
test.each([
  [[2, 3], 'ABEF', { E: 'Asosiy' }, 2],
  [[2], 'ABDEF', { D: 'Asosiy' }, 2],
  [[5], 'ABCDE', { C: 'Asosiy' }, 4],
])('without the slides %j the section begins at the next one', (positions, expected, sections, cur) => {
  const deck = deckOf('ABCDEF', { C: 'Asosiy' })
  expect(deleteSlides(deck, positions).cur).toBe(cur)
  expect(order(deck)).toBe(expected)
  expect(
    Object.fromEntries(deck.slides.flatMap(({ id, section }) => (section ? [[id, section]] : []))),
  ).toEqual(sections)
})

test('a deck whose slides are all deleted has one blank slide', () => {
  const deck = deckOf('AB', { A: 'Kirish' })
  deleteSlides(deck, [0, 1])
  expect(deck.slides).toMatchObject([{ layout: 'blank', els: [] }])
  expect(deck.slides[0]).not.toHaveProperty('section')
})

/**
 * The change is made before the layout is applied, as if someone had edited the slide by hand.
 */
const laidOut = (from: string, texts: string[], to: string, change: (slide: Slide) => void = () => {}) => {
  const deck = newDeck()
  const slide = makeSlide(deck, from, texts)
  change(slide)
  applyLayout(deck, slide, to)
  return slide.els as TextElement[]
}

// A subtitle may fill a body place, so 'Izoh' goes to the left one; nothing is left for the right
// one, which gets a new empty text.
test('another layout moves the texts to the places of their roles', () => {
  const [title, left, right] = laidOut('title', ['Sarlavha', 'Izoh'], 'two')
  expect(title).toMatchObject({
    role: 'title',
    y: 36,
    fs: 36,
    va: 'm',
    paras: [{ runs: [{ t: 'Sarlavha' }] }],
  })
  // An align equal to that of the old place is replaced by the new place's, and the field is
  // deleted when that has none.
  expect(title?.paras[0]).not.toHaveProperty('align')
  expect(left).toMatchObject({ role: 'body', x: 77, paras: [{ runs: [{ t: 'Izoh' }], list: 'bullet' }] })
  expect(right).toMatchObject({ role: 'body', x: 653, paras: [{ runs: [] }] })
})

test('what was formatted by hand stays so', () => {
  const [title] = laidOut('title', ['Sarlavha'], 'content', ({ els }) => {
    const [paragraph] = (els[0] as TextElement).paras
    if (paragraph) paragraph.align = 'r'
  })
  // 'r' differs from the align of the old place, so it counts as chosen by hand.
  expect(title?.paras[0]?.align).toBe('r')
})

// The blank layout takes neither text. The title loses its role, and since its size came from that
// role, leavePlace writes the 40 into fs.
test('texts without a place stay as boxes, empty ones go with their animations', () => {
  const rest = laidOut('content', ['Sarlavha'], 'blank', slide => {
    delete (slide.els[0] as TextElement).fs
    slide.anims = [{ el: slide.els[1]?.id ?? '', cls: 'in', fx: 'fade' }]
  })
  expect(rest).toHaveLength(1)
  // As large as a title is that says no size.
  expect(rest[0]).toMatchObject({ y: 36, fs: 40, paras: [{ runs: [{ t: 'Sarlavha' }] }] })
  expect(rest[0]).not.toHaveProperty('role')
})

test('in a deck from elsewhere a new slide takes after one with a text: its ground, what stands everywhere, empty places', () => {
  const deck = deckOf('ABC')
  const place = (role: 'title' | 'body', t: string): TextElement => ({
    ...{ id: role + t, type: 'text', role, x: 9, y: 9, w: 9, h: 9 },
    paras: [{ runs: [{ t, b: true }], list: 'bullet' }],
  })
  // Without a role it is no place, so it is copied only if another slide has its like. Ids are
  // ignored in that comparison: l1 matches l2, while 'own' at x 50 matches nothing and is dropped.
  const logo = (id: string): TextElement => ({ ...place('title', id), role: undefined, id, paras: [] })
  const [title, text, last] = deck.slides as [Slide, Slide, Slide]
  title.els = [place('title', 'a')]
  text.els = [logo('l1'), place('title', 'b'), place('body', 'c'), { ...logo('own'), x: 50 }]
  last.els = [logo('l2')]
  text.bg = '#112233'
  // The first slide has a title but no body, so the search goes on to the second, which has both.
  addSlide(deck, 0)
  const added = deck.slides[1]
  expect(added).toMatchObject({ bg: '#112233', layout: 'blank' })
  expect(added?.els).toMatchObject([
    { x: 9, paras: [] },
    { role: 'title', paras: [{ list: 'bullet', runs: [{ t: '', b: true }] }] },
    { role: 'body' },
  ])
  // Also after one that only shows pictures on the file's ground.
  last.bgDeco = true
  // The last slide has no places itself; bgDeco alone makes it look for a model among the others,
  // where a plain blank slide would follow.
  addSlide(deck, deck.slides.indexOf(last))
  expect(deck.slides.at(-1)?.els).toHaveLength(3)
})
