// What a drawing needs to know beside the element itself.

import { groundOf } from '../../deck/themes/ground'
import { themeOf } from '../../deck/themes/theme-of'
import type { DeckTheme } from '../../deck/themes/types'
import type { Deck, Slide } from '../../deck/types'

/**
 * "edit" is the stage, with hints in empty places; "static" is what lies still, such as thumbnails and paper; in "show"
 * films and sounds play.
 */
export type RenderMode = 'edit' | 'static' | 'show'

/** What a slide needs to be drawn; the master is drawn as one. */
export type Drawable = Pick<Slide, 'els'> & Partial<Slide>

export interface Drawing {
  media: Deck['media']
  theme: DeckTheme
  /** The colour under most of the slide. */
  ground: string
  mode: RenderMode
  /** What number fields show. */
  slideNumber: number
}

/** For one element on its own; the stage draws so. */
export function drawingOf(deck: Deck, slide: Drawable, mode: RenderMode = 'edit'): Drawing {
  const theme = themeOf(deck)
  return {
    media: deck.media,
    theme,
    ground: groundOf(theme, slide.bg),
    mode,
    slideNumber: Math.max(0, deck.slides.indexOf(slide as Slide)) + 1,
  }
}

let drawings = 0
/** A prefix for the ids inside one drawing, so that they never clash on a page. */
export const drawingId = (): string => `s${++drawings}`
