/*
 * Paints short texts on a white slide and measures where their ink lies, to prove that the page's
 * font gets into the picture and that forbidden characters don't spoil it. Each test goes through
 * inkOf, which makes a deck, paints it, decodes the PNG and returns the outer dark columns. The
 * font rule stands in the page's head for all tests and is removed after them.
 */
import face from '@fontsource/cousine/files/cousine-latin-400-normal.woff2?url'
import { afterAll, expect, test } from 'vitest'
import { h } from '../../../shell/base/dom'
import '../../drawing/slide.css'
import type { SlideElement } from '../../../deck/elements'
import { makeSlide, newDeck } from '../../../deck/new-slide'
import '../paper.css'
import { createPainter } from './slide-picture'

// A name that no device has: the letters can only come out of the page's own file.
const style = h('style', null, `@font-face { font-family: Sinov; src: url(${face}) }`)
document.head.append(style)
afterAll(() => style.remove())

const text = (t: string): SlideElement => ({
  ...{ id: 'a', type: 'text', x: 100, y: 100, w: 1000, h: 100, fs: 48, font: 'Sinov', color: '#000000' },
  paras: [{ runs: [{ t }] }],
})

/** The first and the last column of the picture with ink, in slide px. */
async function inkOf(t: string): Promise<[number, number]> {
  const deck = newDeck()
  deck.slides = [{ ...makeSlide(deck, 'blank'), bg: '#ffffff', els: [text(t)] }]
  const painter = createPainter({ ...deck, customTheme: undefined })
  const [slide] = deck.slides
  const png = slide && (await painter.png(slide))
  painter.close()
  const picture = await createImageBitmap(new Blob(png ? [png] : []))
  expect([picture.width, picture.height]).toEqual([1920, 1080])
  const pen = new OffscreenCanvas(1920, 300).getContext('2d')
  pen?.drawImage(picture, 0, 0)
  // Rows 150 to 299 of the picture are rows 100 to 200 of the slide, where the text box lies.
  const { data } = pen?.getImageData(0, 150, 1920, 150) ?? { data: new Uint8ClampedArray() }
  // Black on white, so the red channel alone tells ink from paper.
  const columns = Array.from({ length: 1920 }, (_, x) => x).filter(x =>
    Array.from({ length: 150 }, (_, y) => data[(y * 1920 + x) * 4] ?? 255).some(red => red < 128),
  )
  // The picture is 1920 wide for a slide of 1280, hence 1.5. Without any ink both ends are 0, and
  // the tests fail.
  return [(columns[0] ?? 0) / 1.5, (columns.at(-1) ?? 0) / 1.5]
}

test('a picture has the faces of its slide: thin letters are as wide as broad ones in a typewriter face', async () => {
  // In a fallback font of varying widths, ten i would end far before ten m.
  const [[left, right], [, broad]] = [await inkOf('iiiiiiiiii'), await inkOf('mmmmmmmmmm')]
  expect(left).toBeGreaterThan(100)
  expect(Math.abs(right - broad)).toBeLessThan(15)
})

test('signs that no XML may hold are left out, and the slide is painted', async () => {
  // A vertical tab, a null and half a surrogate pair stand between the two letters.
  const [left, right] = await inkOf('a\u000b\u0000\ud800b')
  expect(right).toBeGreaterThan(left + 30)
})
