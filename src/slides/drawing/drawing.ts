// What a drawing needs to know beside the element itself.

import { themeOf } from '../../deck/themes/theme-of'
import type { DeckTheme } from '../../deck/themes/types'
import type { Deck } from '../../deck/types'

/**
 * "edit" is the stage, with hints in empty places; "static" is what lies still, such as thumbnails and paper; in "show"
 * films and sounds play.
 */
export type RenderMode = 'edit' | 'static' | 'show'

export interface Drawing {
  media: Deck['media']
  theme: DeckTheme
  mode: RenderMode
  /** What number fields show. */
  slideNumber: number
}

/** For one element on its own; the stage draws so. */
export const drawingOf = (deck: Deck, slideNumber: number, mode: RenderMode = 'edit'): Drawing => ({
  media: deck.media,
  theme: themeOf(deck),
  mode,
  slideNumber,
})

let drawings = 0
/** A prefix for the ids inside one drawing, so that they never clash on a page. */
export const drawingId = (): string => `s${++drawings}`
