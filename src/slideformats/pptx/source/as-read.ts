// The slides of a deck's source once more as they were when they were read. Prints tell that something changed since; this
// tells what.
import type { SlideElement } from '../../../deck/elements'
import type { Deck, Slide } from '../../../deck/types'
import type { ColorScheme } from '../../../office/colors/drawing-colors'
import { pictureAddress } from '../../../office/pictures/shown-pictures'
import { type ReadAgain, readAgain } from '../read/read-pptx'
import type { SourceFile } from './open-source'
import { type ElementOrigin, type PageName, slidesByNumber } from './origins'

export interface AsRead extends ReadAgain {
  element(origin: ElementOrigin): SlideElement | undefined
}

/**
 * Nothing is read again until something is asked for; from then on one reading serves every
 * question, and slides, elements and colours are kept once found.
 */
export function sourceAsRead(deck: Deck, source: SourceFile): AsRead {
  // From a slide's part in the file to its id in the deck, so that the reader can give the slide
  // the same id again.
  const ids = new Map(
    [...slidesByNumber(deck, source.key)].map(([number, { id }]) => [source.slides[number]?.part, id]),
  )
  let opened: ReadAgain | undefined
  const read = () => {
    opened ??= readAgain(source.office, part => ids.get(part), mediaOf(deck, source))
    return opened
  }
  const slides = new Map<number, Slide | undefined>()
  const elements = new Map<number, ReadonlyMap<string, SlideElement>>()
  const colors = new Map<PageName, ColorScheme>()
  const slideAt = (index: number) => {
    // Asks with has, since undefined is an answer too: a slide that gave nothing isn't read a
    // second time.
    if (!slides.has(index)) slides.set(index, read().slide(index))
    return slides.get(index)
  }
  return {
    slide: slideAt,
    get theme() {
      return read().theme
    },
    tableStyle: id => read().tableStyle(id),
    styles: page => read().styles(page),
    colors(page) {
      const found = colors.get(page) ?? read().colors(page)
      colors.set(page, found)
      return found
    },
    element({ page, shape, part }) {
      // The index picks the slide to look in, while placeIn keeps just the letter: page 's2' with
      // shape 7 and part 0 is sought in slide 2 as 's.7.0'.
      const index = Number(page.slice(1))
      const known = elements.get(index) ?? byPlace(slideAt(index))
      elements.set(index, known)
      return known.get(placeIn(page, shape, part))
    },
  }
}

/** Pictures that browsers can't show stand in the deck as what was made of them. */
function mediaOf({ media, source: from }: Deck, { office }: SourceFile): (part: string) => string {
  const known = new Map(Object.entries(from?.media ?? {}))
  return part => {
    const bytes = known.has(part) ? undefined : office.bytes(part)
    const address = bytes && pictureAddress(bytes)
    // An id recorded in the deck's source wins, then a medium with the same address, then the
    // part's own name. The answer is kept for the next time.
    const id = known.get(part) ?? Object.keys(media).find(each => media[each] === address) ?? part
    known.set(part, id)
    return id
  }
}

/** Slides share what their layouts draw, whichever of them it was read for. */
const placeIn = (page: PageName | string, shape: number, part: number): string =>
  `${page.slice(0, 1)}.${shape}.${part}`

/**
 * Elements of one shape are numbered by their order on the slide: two with the origin 's2.7'
 * become 's.7.0' and 's.7.1'. The part in an ElementOrigin has to follow the same count. Elements
 * without an origin are left out.
 */
function byPlace(slide: Slide | undefined): ReadonlyMap<string, SlideElement> {
  const found = new Map<string, SlideElement>()
  for (const el of slide?.els ?? []) {
    const [page = '', shape = ''] = el.origin?.split('.') ?? []
    let part = 0
    while (found.has(placeIn(page, Number(shape), part))) part++
    if (el.origin) found.set(placeIn(page, Number(shape), part), el)
  }
  return found
}
