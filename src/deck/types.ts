// A deck: slides from the first to the last, the look they share, and the pictures, sounds and films they show.
// Plain data that is stored whole. Lengths are slide pixels at 96 to the inch; letter sizes, spacing and line
// heights are points; colours are "#rrggbb"; angles are degrees, clockwise.

import type { Gradient, SlideElement } from './elements'
import type { DeckTheme } from './themes/types'

/** Width to height. The editor offers the first two; files bring others. */
export type DeckSize = '16:9' | '4:3' | `${number}:${number}`

export interface Deck {
  size: DeckSize
  /** The key of a built-in theme, or "custom" for the deck's own. */
  theme: string
  /** Kept while a built-in theme is chosen, so that it can be chosen again. */
  customTheme?: DeckTheme
  footer?: DeckFooter
  /** Elements under those of every slide that doesn't refuse them. */
  master?: DeckMaster
  /** Never empty. */
  slides: Slide[]
  /** Media id → data address. Slides and elements name what they show by its id. */
  media: Record<string, string>
  source?: DeckSource
}

/** The file of another program that the deck came from. What nobody changed goes back as the file had it. */
export interface DeckSource {
  /** The origins of slides and elements begin with it. */
  key: string
  /** The media id of the file's own parts, packed, without the pictures that the deck holds anyway. */
  parts: string
  /** The media ids of those pictures, by the names of their parts. */
  media: Record<string, string>
  /** A print of the looks that all slides share, as they were in the file. */
  looks: string
}

export interface DeckMaster {
  els: SlideElement[]
}

export interface DeckFooter {
  /** Slides show their number. */
  num?: boolean
  /** Empty: none; "auto": the day on which the slide is drawn; anything else as written. */
  date?: string
  text?: string
  /** Slides with the layout "title" have no footer. */
  skipTitle?: boolean
  /** 12 when absent. */
  fs?: number
}

export interface Slide {
  id: string
  /** The key of a layout; "blank" for slides from files. */
  layout: string
  /** Null: the theme's. */
  bg: string | Gradient | null
  /** The media id of a picture stretched over the whole background. */
  bgImg?: string
  notes: string
  /** The first lies at the bottom. */
  els: SlideElement[]
  /** The show passes it over. */
  hidden?: boolean
  noMaster?: boolean
  /** Which slide of the deck's source it was, with prints of what it was like. */
  origin?: string
  /** It only took after that slide. */
  like?: boolean
  /** The background is that of its file's layout or master. */
  bgDeco?: boolean
  /** The background came with the slide from its file, and goes with the file's theme: nobody chose it here. */
  bgFile?: boolean
  /** What the file's theme gave it, put aside while the deck has another one. */
  aside?: PutAside
  /** The name of a section that begins here. */
  section?: string
  tr?: SlideTransition
  anims?: SlideAnimation[]
}

export interface PutAside extends Pick<Slide, 'els' | 'bg' | 'bgImg'> {
  /** Of texts that couldn't be read on the other theme, by the ids of their elements. */
  colors?: Record<string, string>
}

export type TransitionKind = 'fade' | 'push' | 'wipe' | 'split' | 'cover' | 'uncover' | 'zoom' | 'cut'

export interface SlideTransition {
  t: TransitionKind
  /** A side for push, wipe, cover and uncover, a way of parting for split, a way of scaling for zoom. */
  dir?: 't' | 'b' | 'l' | 'r' | 'hout' | 'hin' | 'vout' | 'vin' | 'in' | 'out'
  /** In ms. */
  dur?: number
  /** Goes on by itself after so many ms. */
  after?: number
  /** A click doesn't go on. */
  noClick?: boolean
}

export type AnimationStart = 'click' | 'with' | 'after'

export interface SlideAnimation {
  /** An element's id, or a group's key. */
  el: string
  cls: 'in' | 'out' | 'emph' | 'play'
  /** Spin and grow are for emphasis, play for films and sounds, the others for coming and going. */
  fx: 'appear' | 'fade' | 'fly' | 'wipe' | 'zoom' | 'split' | 'spin' | 'grow' | 'play'
  dir?: 't' | 'r' | 'b' | 'l'
  /** Both in ms. */
  dur?: number
  delay?: number
  /** A click when absent. */
  start?: AnimationStart
  /** Paragraph by paragraph, the later ones started so; true means a click for each. */
  para?: true | AnimationStart
}
