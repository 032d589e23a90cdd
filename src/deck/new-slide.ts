// New slides: a text box for each place of a layout.

import type { TextElement } from './elements'
import { uid } from './ids'
import { dims } from './size'
import type { TextParagraph } from './text/types'
import { LAYOUTS, type LayoutPlace, layoutOf } from './themes/layouts'
import type { Deck, Slide } from './types'

/** One text, or one for each paragraph. */
export type PlaceText = string | readonly string[] | null | undefined

/** The place of a layout on a slide of that width. */
export const placeBox = ({ x, y, w, h }: LayoutPlace, width: number) => ({
  x: Math.round(x * width),
  y,
  w: Math.round(w * width),
  h,
})

/** The text box of a place. `list` overrules the kind of list that the place has. */
export function makeText(
  place: LayoutPlace,
  width: number,
  texts?: PlaceText,
  list?: TextParagraph['list'],
): TextElement {
  const lines = typeof texts === 'string' ? [texts] : texts?.length ? texts : ['']
  const kind = list ?? place.list
  const { align, sa } = place
  const style = { ...(kind && { list: kind }), ...(align && { align }), ...(sa && { sa }) }
  return {
    id: uid(),
    type: 'text',
    role: place.role,
    ...placeBox(place, width),
    va: place.va ?? 't',
    fs: place.fs,
    // A long title gets smaller before it runs over what stands below.
    autofit: 'shrink',
    paras: lines.map(t => ({ runs: t ? [{ t }] : [], ...style })),
  }
}

/** A slide of the layout, or of "content" when there is no such layout. The texts go to its places in order. */
export function makeSlide(
  deck: Pick<Deck, 'size'>,
  layoutKey: string,
  texts: readonly PlaceText[] = [],
  list?: TextParagraph['list'],
): Slide {
  const layout = layoutOf(layoutKey) ?? (LAYOUTS[1] as (typeof LAYOUTS)[number])
  const [width] = dims(deck)
  return {
    id: uid(),
    layout: layout.key,
    bg: null,
    notes: '',
    els: layout.ph.map((place, at) =>
      makeText(place, width, texts[at], place.role === 'body' ? list : undefined),
    ),
  }
}

export function newDeck(): Deck {
  const deck: Deck = { size: '16:9', theme: 'toza', slides: [], media: {} }
  deck.slides.push(makeSlide(deck, 'title'))
  return deck
}
