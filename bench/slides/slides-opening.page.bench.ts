// From a presentation on a phone's home page to slides that can be edited.
import { expect, test } from 'vitest'
import { frame, pptxFile, preset, sp } from '../../src/slideformats/pptx/fixture'
import { startSuite } from '../../tests/suite'
import { phoneOpening } from '../phone-opening'

/**
 * The suite is started once, while the module loads, and both openings below go through it.
 */
const suite = startSuite()

/**
 * A shape is 36 high and sits 40 below the one before, so none overlap: the twelfth begins at 10 +
 * 11 * 40 = 450 and ends at 486.
 */
const shape = (at: number) =>
  sp({ look: frame(10, 10 + at * 40, 600, 36) + preset('roundRect'), text: 'Paxta dalasida suv tejaldi' })
const slide = Array.from({ length: 12 }, (_, at) => shape(at)).join('')

const opening = async (slides: number) =>
  phoneOpening(suite, await pptxFile({ slides: Array(slides).fill(slide) }), 'taqdimot.pptx', () => {
    // The desk has to exist, but a missing main counts as open, since `!undefined` is true.
    const desk = document.querySelector<HTMLElement>('.slides-desk')
    return Boolean(desk && !desk.inert && !document.querySelector('main')?.inert)
  })

test('150 slides can be edited after at most 1.8 times the work of a single one', async () => {
  // The entries are awaited in turn, so the two openings never compete for the processor.
  const [one, many] = [await opening(1), await opening(150)]
  console.log(`${one.toFixed(0)} ms -> ${many.toFixed(0)} ms: ${(many / one).toFixed(2)} times`)
  expect(many / one).toBeLessThan(1.8)
})
