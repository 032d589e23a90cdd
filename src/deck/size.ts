// How large a slide is. The height never changes, so that only widths follow the format.
import type { Deck, DeckSize } from './types'

export const SLIDE_HEIGHT = 720

/** Slides are at most so many times wider than high, or higher than wide. */
const MOST_STRETCHED = 5

/** Width and height of the deck's slides in px. */
export function dims({ size }: Pick<Deck, 'size'>): [width: number, height: number] {
  const [across = 16, down = 9] = size.split(':').map(Number)
  return [Math.round((SLIDE_HEIGHT * across) / down), SLIDE_HEIGHT]
}

/** The size of slides with these sides, in any unit. Almost the same as a usual size is that size. */
export function sizeOf(width: number, height: number): DeckSize {
  const ratio = width / height
  if (!(ratio > 0 && ratio < Number.POSITIVE_INFINITY)) return '16:9'
  if (Math.abs(ratio - 4 / 3) < 0.05) return '4:3'
  if (Math.abs(ratio - 16 / 9) < 0.05) return '16:9'
  const held = Math.min(MOST_STRETCHED, Math.max(1 / MOST_STRETCHED, ratio))
  return `${Math.round(held * SLIDE_HEIGHT)}:${SLIDE_HEIGHT}`
}

/** A size from outside; anything that isn't one is the widescreen. */
export function safeSize(size: unknown): DeckSize {
  const [, across, down] = /^(\d{1,8}):(\d{1,8})$/.exec(String(size)) ?? []
  return sizeOf(Number(across), Number(down))
}

export const pt2px = (points: number): number => Math.round((points * 400) / 3) / 100
/** To the nearest half point. */
export const px2pt = (pixels: number): number => Math.round(pixels * 1.5) / 2
