// Another format for all slides. Their height stays, so everything moves and stretches sideways; pictures and films keep
// their proportions.
import { isLine, type SlideElement } from '../elements'
import { dims } from '../size'
import type { Deck, DeckMaster, DeckSize, Slide } from '../types'
import { syncConn } from './connectors'

/** False when the deck has that size already. */
export function resizeDeck(deck: Deck, size: DeckSize): boolean {
  if (deck.size === size) return false
  const [before] = dims(deck)
  deck.size = size
  const scale = dims(deck)[0] / before
  for (const holder of [...deck.slides, ...(deck.master ? [deck.master] : [])]) resizeSlide(holder, scale)
  return true
}

/** `scale`: the new width as a factor of the old one. */
function resizeSlide(holder: DeckMaster & Partial<Slide>, scale: number): void {
  for (const el of [...holder.els, ...(holder.aside?.els ?? [])]) stretch(el, scale)
  syncConn(holder, new Set(holder.els.filter(el => !isLine(el)).map(({ id }) => id)))
}

/** Slides of a deck of one size as those of another have them. */
export function fitSlides(slides: readonly Slide[], from: DeckSize, to: DeckSize): void {
  const scale = dims({ size: to })[0] / dims({ size: from })[0]
  if (scale !== 1) for (const slide of slides) resizeSlide(slide, scale)
}

function stretch(el: SlideElement, scale: number): void {
  const [across, down] = [(el.x + el.w / 2) * scale, el.y + el.h / 2]
  const whole = el.type === 'image' || el.type === 'media'
  // What lies on its side is as wide as it is high.
  const upended = Math.abs(((el.rot ?? 0) % 180) - 90) < 45
  const [w, h] = [upended && !whole ? el.w : el.w * scale, whole || upended ? el.h * scale : el.h]
  Object.assign(el, {
    x: Math.round(across - w / 2),
    y: Math.round(down - h / 2),
    w: Math.round(w),
    h: Math.round(h),
  })
}
