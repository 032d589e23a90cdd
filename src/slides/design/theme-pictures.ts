// Small slides that show what a theme looks like. They are drawn from a deck of their own, which shares the size and the
// master of the real one: that one never takes part.

import type { ShapeElement, SlideElement, TextElement } from '../../deck/elements'
import { dims } from '../../deck/size'
import type { DeckTheme } from '../../deck/themes/types'
import type { Deck, Slide } from '../../deck/types'
import { h } from '../../shell/base/dom'
import { fitTexts } from '../drawing/fit-texts'
import { renderSlide } from '../drawing/render-slide'

type Sample = (width: number, theme: DeckTheme) => SlideElement[]

/** As wide as it is told; texts that must fit are fitted when it stands on the page. */
export function themePicture(deck: Deck, theme: DeckTheme, sample: Sample, width: number): HTMLElement {
  const [slideWidth, slideHeight] = dims(deck)
  const scale = width / slideWidth
  const slide: Slide = { id: '', layout: 'blank', bg: null, notes: '', els: sample(slideWidth, theme) }
  const { size, master, media } = deck
  const drawn = renderSlide({ size, master, media, theme: 'custom', customTheme: theme, slides: [] }, slide)
  Object.assign(drawn.style, { transform: `scale(${scale})`, transformOrigin: '0 0' })
  requestAnimationFrame(() => fitTexts(drawn))
  const height = Math.round(slideHeight * scale)
  return h(
    'div',
    { class: 'theme-picture', 'aria-hidden': 'true', style: { width: `${width}px`, height: `${height}px` } },
    drawn,
  )
}

const text = (t: string, place: Omit<TextElement, 'id' | 'type' | 'paras'>): TextElement => ({
  id: '',
  type: 'text',
  paras: t.split('\n').map(line => ({ runs: [{ t: line }] })),
  ...place,
})
const block = (place: Omit<ShapeElement, 'id' | 'type'>): ShapeElement => ({
  id: '',
  type: 'shape',
  ...place,
})

/** Two letters and two colours: all that can be seen in the size of a stamp. */
export const stamp: Sample = (w, { colors }) => [
  text('Aa', { role: 'title', x: 0.08 * w, y: 130, w: 0.84 * w, h: 250, va: 'b', fs: 130 }),
  block({ x: 0.1 * w, y: 420, w: 0.25 * w, h: 40, fill: colors.accent }),
  block({ x: 0.38 * w, y: 420, w: 0.25 * w, h: 40, fill: colors.accent2 }),
]

/** A slide with a title, a list and two shapes. */
export const specimen =
  (title: string, lines: readonly string[]): Sample =>
  (w, { colors }) => {
    const list = text(lines.join('\n'), { role: 'body', x: 0.08 * w, y: 300, w: 0.5 * w, h: 220, fs: 26 })
    for (const paragraph of list.paras) paragraph.list = 'bullet'
    return [
      text(title, { role: 'title', x: 0.08 * w, y: 120, w: 0.84 * w, h: 160, va: 'b', fs: 54 }),
      list,
      block({
        shape: 'roundRect',
        x: 0.64 * w,
        y: 320,
        w: 0.26 * w,
        h: 90,
        fill: colors.accent,
        paras: [{ runs: [{ t: 'Aa' }] }],
      }),
      block({ shape: 'roundRect', x: 0.64 * w, y: 430, w: 0.26 * w, h: 90, fill: colors.accent2 }),
    ]
  }
