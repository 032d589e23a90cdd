/*
 * Sets limits on writing and reading pptx files in the browser: time may grow little faster than
 * size, the page must get its turns, the first slide must come early, and a shared picture must be
 * stored once. Decks come from deckOf, go through writePptx, and their bytes go to
 * readPresentation. The test of one very long slide builds its files from markup instead.
 */
import { expect, test } from 'vitest'
import { makeSlide, newDeck } from '../../src/deck/new-slide'
import type { Deck } from '../../src/deck/types'
import { readZip } from '../../src/shell/zip/read'
import { frame, pptxFile, preset, sp } from '../../src/slideformats/pptx/fixture'
import { writePptx } from '../../src/slideformats/pptx/write/write-pptx'
import { readPresentation } from '../../src/slideformats/read-presentation'
import { pauseRatio, ratio, shareBeforeShown } from '../measure'

/** A picture of so many bytes that can't be packed. */
function picture(size: number): string {
  // With the first product alone the bytes would repeat every 256 and could be packed well. The
  // second moves each block on: 104,729 & 255 is 25, so the second block starts with 25 where the
  // first has 0.
  const bytes = Uint8Array.from({ length: size }, (_, at) => (at * 7919 + (at >> 8) * 104_729) & 255)
  // The start of the PNG signature; what follows is no real image data.
  bytes.set([0x89, 0x50, 0x4e, 0x47])
  let text = ''
  // 3072 is divisible by 3, so each piece becomes exactly 4096 characters without padding, and the
  // pieces can simply be joined. Short pieces also keep the number of arguments to fromCharCode
  // within what a call can take.
  for (let at = 0; at < size; at += 3072) text += btoa(String.fromCharCode(...bytes.subarray(at, at + 3072)))
  return `data:image/png;base64,${text}`
}

const logo = picture(300_000)
const lines = Array.from({ length: 8 }, (_, at) => `${at + 1}. Suvni tejash haqida bir necha soʻz`)

function deckOf(count: number): Deck {
  const deck = newDeck()
  deck.media = { logo }
  deck.slides = Array.from({ length: count }, () => {
    const slide = makeSlide(deck, 'content', ['Paxta dalasida suv', lines])
    // Each slide has an element of its own, but all of them name the same entry in deck.media.
    slide.els.push({ id: `logo${Math.random()}`, type: 'image', media: 'logo', x: 0, y: 0, w: 90, h: 90 })
    return slide
  })
  return deck
}

test('400 slides are written and read in at most 2.3 times the time of 200', async () => {
  const [small, large] = [deckOf(200), deckOf(400)]
  expect(
    await ratio(
      () => writePptx(small),
      () => writePptx(large),
    ),
  ).toBeLessThan(2.3)
  const [smallFile, largeFile] = [(await writePptx(small)).bytes, (await writePptx(large)).bytes]
  expect(
    await ratio(
      () => readPresentation(smallFile),
      () => readPresentation(largeFile),
    ),
  ).toBeLessThan(2.3)
})

test('a long deck leaves the page its turns while it is read or written, as work in slices of 40 ms would', async () => {
  const long = deckOf(3200)
  const { bytes } = await writePptx(long)
  expect(await pauseRatio(() => readPresentation(bytes), 40)).toBeLessThan(2)
  expect(await pauseRatio(() => writePptx(long), 40)).toBeLessThan(2)
})

test('the first of 400 slides is there after a tenth of the reading', async () => {
  const { bytes } = await writePptx(deckOf(400))
  // The file is written before the measurement, so the tenth refers to the reading alone, up to
  // the call of show.
  expect(await shareBeforeShown(show => readPresentation(bytes, undefined, show))).toBeLessThan(0.1)
})

test('one logo on 200 slides is stored once, in the file and in the deck', async () => {
  const { bytes } = await writePptx(deckOf(200))
  // Two hundred elements share one media key, so writing may produce only one file for it, and
  // reading has to bring all of them back to one entry.
  expect([...(await readZip(bytes)).keys()].filter(name => name.startsWith('ppt/media/'))).toHaveLength(1)
  expect(Object.keys((await readPresentation(bytes)).deck.media)).toHaveLength(1)
})

test('a slide of 10 MB is read in at most 2.3 times the time of one of 5 MB', async () => {
  const shape = sp({
    look: frame(10, 10, 100, 100) + preset('roundRect'),
    text: 'Paxta dalasida suv tejaldi'.repeat(8),
  })
  // Repeats the markup of one shape up to the wanted number of characters. Rounding up makes a
  // slide longer by less than one shape.
  const fileOf = (size: number) => pptxFile({ slides: [shape.repeat(Math.ceil(size / shape.length))] })
  const [small, large] = [await fileOf(5e6), await fileOf(10e6)]
  expect(
    await ratio(
      () => readPresentation(small),
      () => readPresentation(large),
      3,
    ),
  ).toBeLessThan(2.3)
})
