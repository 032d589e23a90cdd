// Links that lead to a slide of the same deck: "#" and the slide's id.
import type { Slide } from '../types'

export const slideLink = (id: string): string => `#${id}`

/** The place of the slide that a link leads to; undefined for other links, and when the slide is gone. */
export function linkedSlide(link: string | undefined, slides: readonly Slide[]): number | undefined {
  const at = link?.startsWith('#') ? slides.findIndex(({ id }) => slideLink(id) === link) : -1
  return at < 0 ? undefined : at
}
