// The Russian and English texts of a page are a script of their own. A page in Uzbek, whose texts are the keys, does without it.
import { publish, published } from '../base/publish'
import { pageLanguage } from './languages'
import type { Dictionary } from './translate'

/** Called by that script, before the page starts. */
export const bringTexts = (...dictionaries: readonly Dictionary[]): void =>
  publish({ KelvaraTexts: dictionaries })

export const broughtTexts = (): readonly Dictionary[] => published('KelvaraTexts') ?? []

/**
 * Called in the head of the page, which names the script. Only what is written into the markup waits in line with the
 * page's own script.
 */
export function askForTexts(): void {
  const script = document.querySelector<HTMLMetaElement>('meta[name="texts"]')?.content
  if (script && pageLanguage() !== 'uz') document.write(`<script defer src="${script}"></script>`)
}
