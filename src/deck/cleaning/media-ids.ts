// Which media slides show.
import type { SlideElement } from '../elements'
import type { Slide } from '../types'

export function mediaIdsOf(holders: readonly (Pick<Slide, 'els'> & Partial<Slide>)[]): Set<string> {
  // An aside holds elements of its own; were it skipped, normalizing would delete pictures that
  // only it shows.
  const all = holders.flatMap(holder => (holder.aside ? [holder, holder.aside] : [holder]))
  const ids = all.flatMap(holder => [holder.bgImg, ...holder.els.flatMap(shownBy)])
  // Missing backgrounds and posters arrive here as undefined or null, and a picture shown twice
  // counts once.
  return new Set(ids.filter(id => typeof id === 'string'))
}

function shownBy(el: SlideElement): (string | null | undefined)[] {
  if (el.type === 'image') return [el.media]
  if (el.type === 'media') return [el.media, el.poster]
  return el.type === 'text' || el.type === 'shape' ? [el.imgFill] : []
}
