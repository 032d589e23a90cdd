/*
 * Draws small decks with renderSlide and checks the markup, the computed styles and the measured
 * places. Each slide is put on the page, because sizes and computed styles can be had only there,
 * and the page is emptied after each test. Tests that depend on fitted texts or tabs call fitTexts
 * themselves once the slide stands. One test may leave several slides side by side, so most look
 * inside the box that draw() gave them.
 */
import { afterEach, expect, test, vi } from 'vitest'
import './slide.css'
import type { SlideElement } from '../../deck/elements'
import { newDeck } from '../../deck/new-slide'
import { themeOf } from '../../deck/themes/theme-of'
import type { Deck, Slide } from '../../deck/types'
import type { RenderMode } from './drawing'
import { fitTexts } from './fit-texts'
import { renderSlide } from './render-slide'

const PNG =
  'data:image/png;base64,iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAQAAAC1HAwCAAAAC0lEQVR42mNkYAAAAAYAAjCB0C8AAAAASUVORK5CYII='

afterEach(() => document.body.replaceChildren())

/** Elements as a test writes them: the rest of their fields doesn't matter. */
function draw(els: object[], { mode = 'static' as RenderMode, slide = {}, deck = {} } = {}) {
  // The deck of the test is spread last and so wins over the new deck and its media; the same
  // holds for the fields of an element over the place below, and for those of the slide. The list
  // of slides is set afterwards and is always the one slide made here.
  const own: Deck = { ...newDeck(), media: { png: PNG, film: 'data:video/mp4;base64,AAAA' }, ...deck }
  const place = { id: 'a', x: 10, y: 20, w: 200, h: 100, paras: [{ runs: [{ t: 'Matn' }] }] }
  own.slides = [
    {
      id: 's',
      layout: 'blank',
      bg: null,
      notes: '',
      els: els.map(el => ({ ...place, ...el }) as SlideElement),
      ...slide,
    },
  ]
  const box = renderSlide(own, own.slides[0] as Slide, mode)
  document.body.append(box)
  return box
}
/**
 * Throws with the selector in the message, so a missing element isn't taken for a wrong style or
 * size further on.
 */
const one = (root: ParentNode, selector: string) => {
  const found = root.querySelector<HTMLElement>(selector)
  if (!found) throw new Error(`Nothing matches ${selector}`)
  return found
}

test('no colour, gradient or font of a deck gets out of its style or loads anything', () => {
  // One string for every kind of place: it holds a second declaration for a style, a quote that
  // would end an attribute, and a tag of its own. Wherever a value is written out as it came, one
  // of the checks below finds its trace.
  const evil = 'red;background:url(https://misol.uz/a)"/><img src=x onerror=alert(1)>'
  const gradient = {
    c1: evil,
    c2: evil,
    stops: [
      [0, evil],
      [100, evil],
    ],
  }
  const paint = { fill: evil, grad: gradient, stroke: evil, color: evil, font: evil, fs: 20, dash: evil }
  const run = { t: evil, c: evil, f: evil, hl: evil, link: evil }
  const box = draw(
    [
      { type: 'text', ...paint, paras: [{ runs: [run], list: 'bullet', bu: evil }] },
      { type: 'shape', ...paint, shape: 'ellipse' },
      { type: 'shape', ...paint, shape: 'line', arrowEnd: evil },
      { type: 'table', ...paint, rows: [[evil]], cs: { '0,0': { f: evil, c: evil } } },
      {
        type: 'chart',
        chart: { type: 'col', series: [{ vals: [1], color: evil, name: evil }], title: evil },
      },
    ],
    { slide: { bg: gradient } },
  )
  // All five must be there, for on an empty slide the checks that follow would pass without
  // proving a thing.
  expect(box.querySelectorAll('.el')).toHaveLength(5)
  expect(box.querySelector('img, image, [onerror]')).toBeNull()
  const styles = [...box.querySelectorAll('[style],[fill]')].map(
    each => `${each.getAttribute('style')}${each.getAttribute('fill')}`,
  )
  // Addresses that begin with #s are let through, as they point to something within the page; any
  // other url( fails, and so does http anywhere in a style or fill.
  expect([box.getAttribute('style'), ...styles].join()).not.toMatch(/url\((?!#s)|https?:/)
})

test('an element that can’t be drawn doesn’t take the others with it', () => {
  // Silenced and counted at once. Rows that are a number can't be drawn as a table, so one report
  // is expected, and the text after it must still appear.
  const report = vi.spyOn(console, 'error').mockImplementation(() => {})
  const box = draw([{ type: 'table', rows: 7 }, { type: 'text' }])
  expect(box.querySelectorAll('.el')).toHaveLength(1)
  expect(report).toHaveBeenCalledOnce()
})

test('a gradient runs the same way behind a slide, in a text box and in a shape', () => {
  const grad = { c1: '#ff0000', c2: '#0000ff', ang: 0 }
  const box = draw(
    [
      { type: 'text', grad },
      { type: 'shape', grad },
    ],
    { slide: { bg: grad } },
  )
  // Angle 0 runs from left to right. CSS counts from upwards and clockwise, so the same direction
  // is 90deg there; SVG says it with x1 at 0 and x2 at 1.
  expect(box.style.background).toContain('linear-gradient(90deg')
  expect(one(box, '.text .ground .ground').style.background).toContain('linear-gradient(90deg')
  const { x1, x2 } = one(box, 'linearGradient') as unknown as SVGLinearGradientElement
  expect([x1.baseVal.value, x2.baseVal.value]).toEqual([0, 1])
})

test('a half-transparent box keeps its text solid', () => {
  const box = draw([{ type: 'text', fill: '#ff0000', fa: 0.5 }])
  // Opacity takes in everything inside an element, so it must sit on a ground of its own beside
  // the text. On a common parent the words would fade too, even though their own computed value
  // stayed 1.
  expect(one(box, '.ground .ground').style.opacity).toBe('0.5')
  expect(getComputedStyle(one(box, '.txt')).opacity).toBe('1')
})

test('lines without height are drawn with their ends, and mirrored lines run the other way', () => {
  const line = { type: 'shape', shape: 'line', h: 0, stroke: '#112233', sw: 4, arrowEnd: true }
  const box = draw([line, { ...line, h: 50, flipH: true }])
  const [flat, mirrored] = [...box.querySelectorAll('.line')]
  // The box of the line has no height at all, yet its arrowhead needs room above and below; the
  // drawing must therefore be higher than the element.
  expect(flat?.getBoundingClientRect().height).toBeGreaterThan(30)
  expect(flat?.querySelector('marker')).not.toBeNull()
  // The box is 200 wide and 50 high. Mirrored, the line starts at the right end, x 200, and goes
  // down to x 0; unmirrored it would go from 0 0 to 200 50.
  expect(mirrored?.querySelector('path[stroke]')?.getAttribute('d')).toBe('M200 0L0 50')
})

test('tables have a header, bands and merged cells', () => {
  // The second row is one cell short on purpose: it must be filled up with an empty one.
  const rows = [['a', 'b'], ['c'], ['e', 'f']]
  const cells = (more: object) =>
    [...draw([{ type: 'table', rows, ...more }]).querySelectorAll('td')].map(cell => [
      cell.textContent,
      cell.style.background,
    ])
  const [accent, alt, body] = ['rgb(217, 119, 6)', 'rgb(253, 246, 233)', 'rgb(255, 255, 255)']
  // Three rows of two make six cells; the merge, from row 0 and column 0 over one row and two
  // columns, swallows 'b' and leaves five. Below the header the bands begin with the plain colour,
  // so 'c' is plain and 'e' and 'f' are tinted.
  expect(cells({ merge: [[0, 0, 1, 2]] })).toEqual([
    ['a', accent],
    ['c', body],
    ['', body],
    ['e', alt],
    ['f', alt],
  ])
  // Without a header the bands begin at the very first row, and with the tinted colour.
  expect(cells({ header: false })[0]).toEqual(['a', alt])
  // Nothing is merged here, so the third row starts at place 4. The key '2,1' means row 2, column
  // 1, both counted from 0, and its own fill wins over the row's.
  expect(cells({ band: false, cs: { '2,1': { f: '#ff0000' } } }).slice(4)).toEqual([
    ['e', body],
    ['f', 'rgb(255, 0, 0)'],
  ])
})

test('a table fills its box, but is as high as its text where no row has a height', () => {
  const table = { type: 'table', rows: [['Suv'], ['Non']], fs: 18, h: 300 }
  const heightOf = (more: object) => one(draw([{ ...table, ...more }]), 'table').offsetHeight
  expect(heightOf({})).toBeGreaterThanOrEqual(300)
  expect(heightOf({ least: [300, 0, 0] })).toBeLessThan(150)
})

test('a cropped picture shows the part that is left, stretched over its box', () => {
  const box = draw([{ type: 'image', media: 'png', crop: [0.25, 0, 0.25, 0] }])
  const { left, width } = one(box, 'img').getBoundingClientRect()
  const frame = one(box, '.pic').getBoundingClientRect()
  // A quarter is cut off on the left and on the right, so half the picture fills the box of 200.
  // The whole is then 200 / 0.5 = 400 wide and begins 0.25 × 400 = 100 to the left of the frame.
  expect([left - frame.left, width]).toEqual([-100, 400])
})

test('films play in the show only', () => {
  const film = { type: 'media', kind: 'video', media: 'film' }
  expect(draw([film], { mode: 'edit' }).querySelector('video')).toBeNull()
  // The film is kept as a data address in the deck but must reach the player as a blob. One that
  // has an address on the web and no media of its own gets no player, even in the show.
  expect(draw([film], { mode: 'show' }).querySelector('video')?.src).toMatch(/^blob:/)
  expect(
    draw([{ ...film, media: null, url: 'https://misol.uz/a.mp4' }], { mode: 'show' }).querySelector('video'),
  ).toBeNull()
})

test('hints in empty places are for the stage', () => {
  const place = { type: 'text', role: 'body', paras: [{ runs: [], list: 'bullet' }] }
  // The hint is a pseudo-element, which no selector finds, so its computed display is asked for.
  // That rests on the style sheet imported at the top.
  const hint = (mode: RenderMode) => getComputedStyle(one(draw([place], { mode }), '.txt'), '::after').display
  expect([hint('edit'), hint('static'), hint('show')]).toEqual(['block', 'none', 'none'])
})

test('lines begin and tabs lead where the paragraph says, however long the text before them is', () => {
  const paragraph = (t: string, more = {}) => ({ runs: [{ t }], tabs: [50, 100, 300], ...more })
  // Each case has its line in the result below. In the second, the words start at 48 and run past
  // the stops at 50 and 100, so the tab leads to 300. In the third they start at 40 behind the
  // bullet and pass 50, hence 100. In the last two there are no stops, and the tab leads to the
  // indent of the further lines, 250 and 130.
  const paras = [
    paragraph('a\tb'),
    paragraph('Toshkent\tb', { lvl: 1 }),
    paragraph('a\tb', { list: 'bullet', ind: [10, 40] }),
    paragraph('a\tb', { ind: [0, 250] }),
    paragraph('a\tb', { ind: [0, 250], tabs: undefined }),
    paragraph('Toshkent\tb', { ind: [0, 130], tabs: undefined }),
  ]
  const box = draw([{ type: 'text', w: 600, fs: 18, ins: [0, 0, 0, 0], paras }])
  fitTexts(box)
  const left = one(box, '.txt').getBoundingClientRect().left
  // Each paragraph holds the words, the tab and the words after it, so children 0 and 2 are
  // measured. A range is used because it also gives the place of a bare text node.
  const places = [...box.querySelectorAll('p')].map(({ childNodes }) => {
    return [childNodes[0], childNodes[2]].map(words => {
      const range = document.createRange()
      range.selectNodeContents(words as Node)
      return Math.round(range.getBoundingClientRect().left - left)
    })
  })
  expect(places).toEqual([
    [0, 50],
    [48, 300],
    [40, 100],
    [0, 50],
    [0, 250],
    [0, 130],
  ])
})

test('paragraphs stand as far apart, and begin as far inside, whichever way their lines run', () => {
  const paras = ['bir', 'ikki'].map(t => ({ runs: [{ t, b: true }], sa: 9, ind: [30, 50] }))
  const placesIn = (vert?: string) => {
    const box = draw([{ type: 'text', vert, w: 200, h: 200, ins: [1, 2, 3, 4], paras }])
    const text = one(box, '.txt').getBoundingClientRect()
    const [first, second] = [...box.querySelectorAll('span')].map(span => span.getBoundingClientRect())
    if (!first || !second) throw new Error('Nothing is written there')
    // With lines that run upwards, paragraphs follow each other along x, and a line begins at the
    // bottom; so both distances are taken on the other axis.
    return vert
      ? { apart: second.x - first.x, inside: text.bottom - first.bottom }
      : { apart: second.y - first.y, inside: first.x - text.x }
  }
  const flat = placesIn()
  // The inset on the left, 1, and the indent of the first line, 30. For upright lines the inset at
  // the bottom, 4, takes the place of the left one.
  expect(flat.inside).toBeCloseTo(1 + 30)
  // Lines that run upwards begin at the lower side of the box.
  expect(placesIn('vert270')).toEqual({ apart: flat.apart, inside: 4 + 30 })
})

test('tabs in the middle of a line stay where they are when the text is fitted again', () => {
  const paras = [{ runs: [{ t: 'Toshkent\t' }], align: 'c', tabs: [50, 100, 290, 330, 500] }]
  const box = draw([{ type: 'text', w: 600, fs: 18, paras }])
  // Fits again at every call. In a centred line the width given to the tab moves the words too, so
  // a later fit meets a line that an earlier one has already altered.
  const place = () => {
    fitTexts(box)
    return one(box, '.tab').offsetLeft
  }
  expect([place(), place()]).toEqual([place(), place()])
})

test('a line too long for a box that doesn’t break it sticks out on the side that it doesn’t begin at', () => {
  const line = { runs: [{ t: 'Qishloq xoʻjaligi va suv taʼminoti' }] }
  const sides = ['l', 'c', 'r'].map(align => {
    const box = draw([{ type: 'text', nowrap: true, fs: 30, paras: [{ ...line, align }] }])
    const [text, frame] = ['p', '.el'].map(each => one(box, each).getBoundingClientRect())
    // The first tells whether the line sticks out on the left, the second whether on the right. A
    // centred line must do both.
    return [(text?.left ?? 0) < (frame?.left ?? 0), (text?.right ?? 0) > (frame?.right ?? 0)]
  })
  expect(sides).toEqual([
    [false, true],
    [true, true],
    [true, false],
  ])
})

test('a text that shrinks fits its box, wherever it is anchored', () => {
  const paras = Array.from({ length: 9 }, () => ({ runs: [{ t: 'Paxta dalasida suv tejaldi' }] }))
  const box = draw(
    ['t', 'm', 'b'].map(va => ({ type: 'text', va, paras, autofit: 'shrink', h: 160, fs: 18 })),
  )
  fitTexts(box)
  // Text that is too high sticks out at the bottom when anchored to the top, at the top when
  // anchored to the bottom, and at both ends in the middle. So both ends are measured for all
  // three; the one pixel allows for rounding.
  for (const element of box.querySelectorAll('.el')) {
    const frame = element.getBoundingClientRect()
    const [first, last] = [element.querySelector('p'), element.querySelector('p:last-child')]
    expect(first?.getBoundingClientRect().top).toBeGreaterThanOrEqual(frame.top)
    expect(last?.getBoundingClientRect().bottom).toBeLessThanOrEqual(frame.bottom + 1)
  }
})

test('a text is shrunk as far as its words need, and no further when it was saved in between', () => {
  const paras = Array.from({ length: 60 }, () => ({ runs: [{ t: 'Paxta dalasida suv tejaldi' }] }))
  const scaleOf = (more: object) => {
    const box = draw([{ type: 'text', paras, autofit: 'shrink', h: 60, fs: 18, ...more }])
    fitTexts(box)
    // The scale is read from the transform. Without one the pattern finds nothing and the answer
    // is NaN, which stands for a text that wasn't shrunk.
    return Number(/scale\(([\d.]+)\)/.exec(one(box, '.txt').style.transform)?.[1])
  }
  const fit = scaleOf({})
  // The saved scale goes in with the element, and the same one must come out. If a fit were worked
  // out on top of the saved one, the text would get smaller each time.
  expect(scaleOf({ fit })).toBeCloseTo(fit, 3)
  // Empty lines at its end may stick out.
  const empty = Array.from({ length: 9 }, () => ({ runs: [] }))
  // One line of words and nine empty ones are higher than 90, but only the words count, so there
  // must be no scale at all.
  expect(scaleOf({ h: 90, va: 'm', paras: [...paras.slice(0, 1), ...empty] })).toBeNaN()
  // Each draw adds its slide at the end of the page, so the last one is the case just measured.
  // Its words must still stand below the top and not be pushed out by the empty lines.
  expect(one(document, '.slide:last-child .txt > p').offsetTop).toBeGreaterThan(0)
})

test('an item without words has its bullet only where somebody may write them', () => {
  const list = { type: 'text', paras: ['Suv', ''].map(t => ({ runs: [{ t }], list: 'bullet' })) }
  const bullets = (mode: RenderMode) => draw([list], { mode }).querySelectorAll('[data-m]').length
  // Two items, the second without words: on the stage both have a bullet, elsewhere only the
  // first.
  expect([bullets('edit'), bullets('static'), bullets('show')]).toEqual([2, 1, 1])
})

test('the master lies under a slide that wants it and over what its file draws there, the footer over both', () => {
  const deck = {
    master: { els: [{ id: 'm', type: 'text', x: 0, y: 0, w: 9, h: 9, paras: [] }] },
    footer: { num: true },
  }
  const order = (slide: object) =>
    [...draw([{ type: 'image', deco: true }, { type: 'text' }], { deck, slide }).querySelectorAll('.el')].map(
      el => el.classList.item(2) ?? el.classList.item(1),
    )
  expect(order({})).toEqual(['image', 'mst', 'text', 'ftr'])
  // noMaster takes away the master's elements, while the footer stays.
  expect(order({ noMaster: true })).toEqual(['image', 'text', 'ftr'])
})

test('the colour of a link goes by the background of its own slide, not by that of the theme', () => {
  const colour = (bg: string, deck: object) => {
    const box = draw([{ type: 'text', paras: [{ runs: [{ t: 'lex.uz', link: 'https://lex.uz' }] }] }], {
      slide: { bg },
      deck,
    })
    return getComputedStyle(one(box, '.lnk')).color
  }
  // The default theme with nothing but its ground made dark. A white slide in it must show links
  // as a white slide in the default theme does, and a dark slide in the default theme must show
  // them otherwise.
  const night = { theme: 'custom', customTheme: { ...themeOf(newDeck()), bg: { c1: '#101020' } } }
  expect(colour('#ffffff', night)).toBe(colour('#ffffff', {}))
  expect(colour('#101020', {})).not.toBe(colour('#ffffff', {}))
})
