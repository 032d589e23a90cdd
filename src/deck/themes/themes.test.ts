/*
 * Checks that themes keep slides readable and that a change of theme can be undone. The first two
 * tests run over all built-in themes and measure contrast and colour distance. The others build
 * small decks, pass them to changeTheme or settleSlide, which change the slides in place, and look
 * at the same objects afterwards. Their order of calls matters, since what one change puts aside
 * is what a later one gives back.
 */
import { expect, test } from 'vitest'
import { colorDistance, contrast } from '../../office/colors/contrast'
import type { TextElement } from '../elements'
import { newShape } from '../elements/new-elements'
import { footerEls } from '../footer'
import { makeSlide, newDeck } from '../new-slide'
import type { Slide } from '../types'
import { THEMES } from './built-in'
import { changeTheme, settleSlide } from './change-theme'
import { groundAt, groundOf } from './ground'
import { palette } from './palette'
import { themeOf } from './theme-of'

/** Large letters and drawings; small text. */
const [LARGE, SMALL] = [3, 4.5]

test.each(Object.values(THEMES))('$name: everything that it shows can be read', theme => {
  const { title, text, muted, onAccent, accent, tableBody, tableAlt } = theme.colors
  // The points follow the layouts: a heading at y 36 with height 110 has its middle at 91 of 720
  // px, about 0.13, and the subtitle of the title layout has it at 435, about 0.6.
  const pairs: [string, string, number][] = [
    [title, groundAt(theme, 0.5, 0.13), LARGE],
    [text, groundAt(theme, 0.5, 0.5), SMALL],
    [muted, groundAt(theme, 0.5, 0.6), LARGE],
    [onAccent, accent, LARGE],
    [text, tableBody, SMALL],
    [text, tableAlt, SMALL],
  ]
  const deck = { ...newDeck(), theme: theme.key, footer: { num: true, date: 'auto', text: 'Dars' } }
  for (const { x, y, w, h, color = '' } of footerEls(deck, 0))
    pairs.push([color, groundAt(theme, (x + w / 2) / 1280, (y + h / 2) / 720), SMALL])
  // Comparing the failing pairs with an empty list makes a failure show which colours clash, and
  // on what ground.
  expect(pairs.filter(([ink, ground, least]) => contrast(ink, ground) < least)).toEqual([])
})

test.each(Object.values(THEMES))('$name: no two colours of a chart are taken for each other', theme => {
  const colors = palette(theme)
  // Accents from a scheme would be six at most, so eight means that enough candidates were at
  // least 0.1 apart from those chosen before them.
  expect(colors).toHaveLength(8)
  const alike = colors.flatMap((one, at) =>
    colors.slice(at + 1).filter(other => colorDistance(one, other) < 0.1),
  )
  const lost = colors.filter(color => contrast(color, groundOf(theme)) < 2)
  expect({ alike, lost }).toEqual({ alike: [], lost: [] })
})

test('a diagram has the colours of its theme, also under the next one; other colours stay', () => {
  const deck = newDeck()
  const [slide] = deck.slides as [Slide]
  slide.els = [newShape(deck, 'rect'), newShape(deck, 'line'), { ...newShape(deck, 'rect'), fill: '#ff0000' }]
  // A copy, because changeTheme recolours these very elements.
  const before = structuredClone(slide.els)
  changeTheme(deck, 'tun')
  const { accent, text } = themeOf(deck).colors
  expect(slide.els).toMatchObject([{ fill: accent }, { stroke: text }, { fill: '#ff0000' }])
  changeTheme(deck, 'toza')
  expect(slide.els).toEqual(before)
})

test('what the theme of a file draws goes with it, and comes back with it', () => {
  const deck = newDeck()
  const box = { type: 'text' as const, x: 0, y: 0, w: 9, h: 9, paras: [] }
  Object.assign(deck, { theme: 'custom', customTheme: THEMES.toza })
  deck.slides = [{ ...makeSlide(deck, 'blank'), bg: '#123456', bgDeco: true }]
  const [slide] = deck.slides
  // A new object for each call: taking lost colours deletes c from the run itself, which would
  // also empty a shared expected value.
  const word = (): TextElement['paras'] => [{ runs: [{ t: 'soʻz', c: '#101010' }] }]
  slide?.els.push({ ...box, id: 'a', deco: true }, { ...box, id: 'b', x: 5, color: '#223344', paras: word() })
  changeTheme(deck, 'tun')
  // The slide already has an aside here, so putAside returns at once. Otherwise the null ground
  // left by the first change would replace the stored '#123456'.
  changeTheme(deck, 'sahro')
  expect(slide).toMatchObject({ bg: null, els: [{ id: 'b' }] })
  // Nobody could read it on the dark ground.
  expect(slide?.els[0]).not.toHaveProperty('color')
  expect(slide?.els[0]).toMatchObject({ paras: [{ runs: [{ t: 'soʻz' }] }] })
  expect(JSON.stringify(slide?.els)).not.toContain('#101010')
  // Colours return by key: "b" for the element and "b soʻz" for its run, so the word must still be
  // the same.
  changeTheme(deck, 'custom')
  expect(slide).toMatchObject({
    bg: '#123456',
    els: [
      { x: 0, deco: true },
      { color: '#223344', paras: word() },
    ],
  })
  expect(slide).not.toHaveProperty('aside')
  // So does a picture behind a single slide, and the plain ground that its file gave it, but not one that the user chose.
  const pictured: Slide = { ...makeSlide(deck, 'blank'), bgImg: 'p' }
  const plain: Slide = { ...makeSlide(deck, 'blank'), bg: '#fffff0', bgFile: true }
  // Without bgFile the ground counts as the user's. The origin still gets the slide an aside, but
  // with bg null, so '#fffff0' stays where it is.
  const chosen: Slide = { ...makeSlide(deck, 'blank'), bg: '#fffff0', origin: 'a.0' }
  deck.slides = [pictured, plain, chosen]
  changeTheme(deck, 'tun')
  expect(pictured).not.toHaveProperty('bgImg')
  expect([plain.bg, chosen.bg]).toEqual([null, '#fffff0'])
  changeTheme(deck, 'custom')
  // Its ground was null before too; the stored bgImg alone is enough for takeBack to restore the
  // background.
  expect(pictured).toMatchObject({ bg: null, bgImg: 'p' })
  expect(plain.bg).toBe('#fffff0')
})

test('a slide from another deck has the ground and the decorations of this one, and its own words', () => {
  const box: Omit<TextElement, 'id'> = {
    type: 'text',
    x: 0,
    y: 0,
    w: 9,
    h: 9,
    paras: [{ runs: [{ t: 'a' }] }],
  }
  const foreign = (name: string, bg: string): Slide => ({
    ...makeSlide(newDeck(), 'blank'),
    ...{ bg, bgDeco: true, origin: `${name}.0` },
    els: [
      { ...box, id: `${name} bar`, fill: bg, deco: true },
      { ...box, id: name, role: 'title', color: '#111111' },
    ],
  })
  const settled = (slides?: Slide[]) => {
    const deck = newDeck()
    if (slides) deck.slides = slides
    const slide = foreign('a', '#ffffff')
    settleSlide(deck, slide, 0)
    return slide
  }
  // Arrays must match in length, so this also proves that the slide's own bar is gone.
  expect(settled()).toMatchObject({ bg: null, els: [{ id: 'a' }] })
  // Now slide b is the model: its bar is copied in below the title, and its ground and origin
  // replace those of a.
  expect(settled([foreign('b', '#000011')])).toMatchObject({
    ...{ bg: '#000011', bgDeco: true, origin: 'b.0', like: true },
    els: [{ fill: '#000011', deco: true }, { id: 'a' }],
  })
})
