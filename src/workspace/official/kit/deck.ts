// A deck of slides, described by layouts and texts; the presentation editor builds the slides from it.
import type { DeckRecord, SlideDescription } from '../records'
import { fillIn } from './marks'

const filled = (slide: SlideDescription): SlideDescription => ({
  ...slide,
  t: slide.t.map(text => (typeof text === 'string' ? fillIn(text) : text.map(fillIn))),
  ...(slide.chart && {
    labels: { cats: [1, 2, 3, 4].map(n => `${n}-chorak`), series: ['1-qator', '2-qator'] },
  }),
  ...(slide.table && { table: slide.table.map(row => row.map(fillIn)) }),
})

export const deck = (name: string, theme: string, slides: readonly SlideDescription[]): DeckRecord => ({
  kind: 'slides',
  name,
  deck: { title: name, theme, slides: slides.map(filled) },
})
