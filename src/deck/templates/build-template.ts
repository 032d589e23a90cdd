// Decks made of a description: the ready-made ones, and official ones that come as data.
import { newChartData } from '../chart-data'
import type { ChartElement, TableElement } from '../elements'
import { uid } from '../ids'
import { makeSlide, type PlaceText } from '../new-slide'
import { dims } from '../size'
import type { Deck, Slide } from '../types'

export interface DeckTemplate {
  /** The document's name. */
  title: string
  theme: string
  slides: TemplateSlide[]
}

export interface TemplateSlide {
  layout: string
  /** For the layout's places in order; a list gives paragraphs. */
  t?: PlaceText[]
  list?: 'number'
  /** Rows of cell texts. */
  table?: string[][]
  /** A chart with sample values. */
  chart?: boolean
  /** Its labels, where the deck has a language of its own. */
  labels?: { cats: string[]; series: string[] }
}

export function buildTemplate(template: DeckTemplate): Deck {
  const deck: Deck = { size: '16:9', theme: template.theme, slides: [], media: {} }
  deck.slides = template.slides.map(description => templateSlide(deck, description))
  return deck
}

function templateSlide(deck: Deck, { layout, t, list, table, chart, labels }: TemplateSlide): Slide {
  const slide = makeSlide(deck, layout, t, list)
  const [width, height] = dims(deck)
  const across = (share: number) => Math.round(share * width)
  if (table)
    slide.els.push({
      id: uid(),
      type: 'table',
      x: across(0.06),
      y: 170,
      w: across(0.88),
      h: 60 * table.length,
      rows: structuredClone(table),
    } satisfies TableElement)
  if (chart)
    slide.els.push({
      id: uid(),
      type: 'chart',
      x: across(0.1),
      y: 165,
      w: across(0.8),
      h: height - 215,
      chart: newChartData(labels),
    } satisfies ChartElement)
  return slide
}
