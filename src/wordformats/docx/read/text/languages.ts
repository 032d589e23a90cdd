// Languages that a file gives its text. Uzbek needs no mark: which of its scripts a text is in shows by itself.
import type { RunProps } from '../parts/properties'

export const foreignLanguage = ({ lang }: RunProps): string | undefined =>
  lang && !/^uz\b/i.test(lang) ? lang : undefined

export const hasLetters = ({ textContent }: Node): boolean => /\p{L}/u.test(textContent ?? '')

/** Letters that stand in no run which says its language. */
const hasUnmarked = (element: Element): boolean =>
  [...element.childNodes].some(node =>
    node instanceof Element ? !node.hasAttribute('lang') && hasUnmarked(node) : hasLetters(node),
  )

/** A paragraph whose whole text is in one language says so itself, in place of its runs. */
export function liftLanguage(block: HTMLElement): void {
  const marked = [...block.querySelectorAll<HTMLElement>('[lang]')]
  const lang = marked[0]?.lang
  if (!lang || marked.some(run => run.lang !== lang)) return
  if (hasUnmarked(block)) return
  block.lang = lang
  for (const run of marked) {
    run.removeAttribute('lang')
    if (run.attributes.length === 0) run.replaceWith(...run.childNodes)
  }
}
