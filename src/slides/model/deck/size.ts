// How large a slide is. The height never changes, so that only widths follow the format.
import type { Deck } from './types'

export const SLIDE_HEIGHT = 720

/** Width and height of the deck's slides in px. */
export const dims = (deck: Pick<Deck, 'size'>): [width: number, height: number] => [
  deck.size === '4:3' ? 960 : 1280,
  SLIDE_HEIGHT,
]

export const pt2px = (points: number): number => Math.round((points * 400) / 3) / 100
/** To the nearest half point. */
export const px2pt = (pixels: number): number => Math.round(pixels * 1.5) / 2
