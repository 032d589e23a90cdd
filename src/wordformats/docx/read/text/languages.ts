// Languages that a file gives its text. Uzbek needs no mark: which of its scripts a text is in shows by itself.
import type { RunProps } from '../parts/properties'

export const foreignLanguage = ({ lang }: RunProps): string | undefined =>
  lang && !/^uz\b/i.test(lang) ? lang : undefined

const letters = (text: string | null): number => text?.match(/\p{L}/gu)?.length ?? 0

export const hasLetters = ({ textContent }: Node): boolean => /\p{L}/u.test(textContent ?? '')

/** A paragraph whose whole text is in one language says so itself, in place of its runs. */
export function liftLanguage(block: HTMLElement): void {
  const marked = [...block.querySelectorAll<HTMLElement>('[lang]')]
  const lang = marked[0]?.lang
  if (!lang || marked.some(run => run.lang !== lang)) return
  if (letters(block.textContent) !== marked.reduce((sum, run) => sum + letters(run.textContent), 0)) return
  block.lang = lang
  for (const run of marked) {
    run.removeAttribute('lang')
    if (run.attributes.length === 0) run.replaceWith(...run.childNodes)
  }
}
