// The numbers of headings, as the page draws them.
import { signWith } from './list-markers'

/** 1 to 6; the title of the document is 0. */
export const levelOf = (heading: Element): number =>
  heading.matches('h1.title') ? 0 : Number(heading.tagName.charAt(1))

/** The numbers that the page draws before headings, for whoever names them elsewhere. */
export function numbersOf(headings: readonly HTMLElement[]): (heading: HTMLElement) => string {
  const numbers = new Map<HTMLElement, string>()
  const path: number[] = []
  for (const heading of headings) {
    const sign = heading.dataset['num']
    const level = levelOf(heading)
    if (!sign || !level) continue
    path.length = level
    for (let at = 0; at < level; at++) path[at] ??= 0
    path[level - 1] = (path[level - 1] ?? 0) + 1
    numbers.set(heading, `${signWith(sign, path)} `)
  }
  return heading => numbers.get(heading) ?? ''
}
