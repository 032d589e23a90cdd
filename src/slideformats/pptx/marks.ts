// What the suite leaves in its files to know them again, since no standard part can hold it: the deck's theme by its key,
// footers, layouts, grounds that go with the theme, and places in which nothing is written yet. On their way back the marks are input like any other:
// they may have been changed, so they go through `normalizeDeck` with the rest.

import type { Deck, Slide } from '../../deck/types'
import type { OfficePackage } from '../../office/package/package'
import { attr, kids } from '../../office/xml'
import { isRecord } from '../../shell/safe/records'
import { pairSlides, type SlideText, textOf } from './known-slides'
import type { SlidePart } from './slide-parts'
import { isEmptyPlace } from './write/shapes/tree'

const CATEGORY = 'kelvara-theme:'
export const PROPERTY = 'KelvaraDeck'
export const CORE_PART = 'docProps/core.xml'
export const CUSTOM_PART = 'docProps/custom.xml'

/** The number by which a file names its first slide. Most programs keep these numbers when they move slides. */
export const FIRST_SLIDE = 256

export const categoryOf = ({ theme }: Deck): string => CATEGORY + theme

/** Programs differ in the prefix that they give it. */
export const categoryIn = (core: Element | undefined): Element | undefined =>
  kids(core).find(({ localName }) => localName === 'category')

/**
 * What of other programs' work is in a file: looks that all slides share, or shapes alone. Such a file is kept beside the
 * deck when it is read again.
 */
export type Foreign = 'looks' | 'shapes'

/** As JSON; undefined when there is nothing to remember. `numbers` are those of the slides in the file, `xmlOf` gives their XML. */
export function marksOf(
  { theme, customTheme, footer, slides }: Deck,
  numbers: readonly number[],
  xmlOf: (index: number) => string,
  foreign?: Foreign,
): string | undefined {
  const marked = slides.flatMap((slide, at) => {
    const mark = slideMark(slide, foreign)
    return mark ? [[numbers[at], { ...mark, text: textOf(xmlOf(at)).join(' ') }] as const] : []
  })
  const marks = {
    ...(foreign && { foreign }),
    ...(theme === 'custom' && customTheme && foreign !== 'looks' && { theme: customTheme }),
    ...(footer && { footer }),
    ...(marked.length && { slides: Object.fromEntries(marked) }),
  }
  return Object.keys(marks).length ? JSON.stringify(marks) : undefined
}

function slideMark({ layout, els, bgDeco }: Slide, foreign?: Foreign): object | undefined {
  const own = els.filter(el => !el.deco)
  const empty = own.filter(isEmptyPlace)
  const above = empty.map(place => own.slice(0, own.indexOf(place)).filter(el => !isEmptyPlace(el)).length)
  // Where the looks are another program's, the ground stands in its layouts.
  const more = { ...(empty.length && { empty, above }), ...(bgDeco && foreign !== 'looks' && { bgDeco }) }
  return layout === 'blank' && !Object.keys(more).length ? undefined : { layout, ...more }
}

export interface SlideMark {
  layout?: unknown
  /** Places in which nothing is written yet, and above how many of the slide's own elements each lies. */
  empty: unknown[]
  above: unknown[]
  bgDeco?: boolean
}

export interface Marks {
  foreign?: Foreign
  /** The key of the deck's theme. */
  theme: string
  customTheme: unknown
  footer: unknown
  slide(part: string): SlideMark
}

/** Undefined for a file of another program. In steps: the text of each listed slide is looked at. */
export function* readMarks(
  office: OfficePackage,
  listed: readonly SlidePart[] = [],
): Generator<void, Marks | undefined> {
  const category = categoryIn(office.xml(CORE_PART))?.textContent ?? ''
  const marks = storedMarks(office)
  const foreign = (['looks', 'shapes'] as const).find(known => known === marks.foreign)
  if (!category.startsWith(CATEGORY) && foreign !== 'looks') return undefined
  const noted = isRecord(marks.slides) ? noticesIn(marks.slides) : []
  const slides: (SlidePart & { text: SlideText })[] = []
  for (const { part, number } of noted.length ? listed : []) {
    slides.push({ part, number, text: textOf(office.text(part) ?? '') })
    yield
  }
  const known = new Map([...pairSlides(noted, slides)].map(([{ part }, { mark }]) => [part, mark]))
  return {
    ...(foreign && { foreign }),
    theme: category.slice(CATEGORY.length),
    customTheme: marks.theme,
    footer: marks.footer,
    slide(part) {
      const mark = known.get(part)
      return mark
        ? {
            layout: mark.layout,
            empty: Array.isArray(mark.empty) ? mark.empty : [],
            above: Array.isArray(mark.above) ? mark.above : [],
            bgDeco: mark.bgDeco === true,
          }
        : { empty: [], above: [] }
    },
  }
}

const noticesIn = (slides: Readonly<Record<string, unknown>>) =>
  Object.entries(slides).flatMap(([number, mark]) => {
    if (!isRecord(mark)) return []
    const [first, all] = String(mark.text ?? '').split(' ')
    const text: SlideText | undefined = first && all ? [first, all] : undefined
    return [{ number, mark, ...(text && { text }) }]
  })

function storedMarks(office: OfficePackage): Record<string, unknown> {
  const property = kids(office.xml(CUSTOM_PART)).find(each => attr(each, 'name') === PROPERTY)
  try {
    const marks: unknown = JSON.parse(property?.textContent || '{}')
    return isRecord(marks) ? marks : {}
  } catch {
    return {} // Somebody cut it; the slides themselves are all there.
  }
}
